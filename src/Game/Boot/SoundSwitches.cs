using Engine;

namespace Game;

/// <summary>
/// Switches the sounds. A group is audible only if both the player and the scene allow it: the player's mutes are stored,
/// while scenes switch music and battle off and on for a time.
/// </summary>
public sealed class SoundSwitches
{
    /// <summary>The volume in decibels of what is switched off.</summary>
    public const float Silence = -80;

    /// <summary>Volumes of the music in decibels.</summary>
    const float Normal = -5, Lowered = -20;

    /// <summary>Music and battle are off until a scene switches them on.</summary>
    bool isMasterOn = true, isMusicOn, isBattleOn, isMusicLow;

    static bool IsMuted(string key) => SettingsMgr.IsTurnedOff(key);

    public void SwitchMaster(bool on) => Switch(ref isMasterOn, on, SetMaster);
    public void SwitchMusic(bool on) => Switch(ref isMusicOn, on, SetMusic);

    /// <summary>Switches the sounds of battles: effects and voices.</summary>
    public void SwitchBattle(bool on) => Switch(ref isBattleOn, on, SetBattle);

    /// <summary>Lowers the music while voices are played, or gives it back its volume.</summary>
    public void SetMusicLow(bool isLow)
    {
        if (isMusicOn && !IsMuted(Global.PREFS_BGMMute))
            Switch(ref isMusicLow, isLow, () => Mixer.SetVolume("bgmvolume", isLow ? Lowered : Normal));
    }

    /// <summary>Changes a switch. Calls aren't counted: one "on" undoes any number of "off".</summary>
    /// <param name="apply">Sets the volumes that depend on the switch. Called only when it has changed.</param>
    static void Switch(ref bool isOn, bool on, Action apply)
    {
        if (isOn == on)
            return;
        isOn = on;
        apply();
    }

    /// <summary>Applies the player's mutes after a change.</summary>
    public void Apply()
    {
        isMusicLow = false;
        SetMaster();
        SetMusic();
        SetBattle();
    }

    void SetMaster() => Set("mastervolume", isMasterOn, decibels: 0);

    void SetMusic() => Set("bgmvolume", isMusicOn && !IsMuted(Global.PREFS_BGMMute), Normal);

    void SetBattle()
    {
        bool areEffectsOn = !IsMuted(Global.PREFS_SEMute), areVoicesOn = !IsMuted(Global.PREFS_VoiceMute);
        Set("efmvolume", isBattleOn && areEffectsOn, decibels: -8);
        Set("voicevolume", isBattleOn && areVoicesOn, decibels: 0);
        // Sounds of buttons and events, and voices in stories and on the home screen, are also heard while the battle is silent.
        Set("uimvolume", areEffectsOn, decibels: 2);
        Set("voicespvolume", areVoicesOn, decibels: 0);
    }

    static void Set(string volume, bool on, float decibels) => Mixer.SetVolume(volume, on ? decibels : Silence);
}
