using Engine;

namespace Game;

/// <summary>
/// What is heard: only what both the player and the screen want. The player's mutes last; the screen turns music and battle off
/// and on around its own scenes.
/// </summary>
public sealed class SoundSwitches
{
    const float Silence = -80, Normal = -5, Lowered = -20;

    bool isMasterOn = true, isMusicOn, isBattleOn, isMusicLow;

    static bool IsMuted(string key) => SettingsMgr.IsMuted(key);

    public void Master(bool on) => Switch(ref isMasterOn, on, SetMaster);
    public void Music(bool on) => Switch(ref isMusicOn, on, SetMusic);

    /// <summary>Blows and voices.</summary>
    public void Battle(bool on) => Switch(ref isBattleOn, on, SetBattle);

    /// <summary>Music steps back while voices are listened to.</summary>
    public void Lower(bool on)
    {
        if (isMusicOn && !IsMuted(Global.PREFS_BGMMute))
            Switch(ref isMusicLow, on, () => Mixer.Set("bgmvolume", on ? Lowered : Normal));
    }

    /// <summary>Several callers may ask for the same: one "on" undoes any number of "off".</summary>
    static void Switch(ref bool sound, bool on, Action set)
    {
        if (sound == on)
            return;
        sound = on;
        set();
    }

    /// <summary>The player's mutes may have changed.</summary>
    public void Apply()
    {
        isMusicLow = false;
        SetMaster();
        SetMusic();
        SetBattle();
    }

    void SetMaster() => Set("mastervolume", isMasterOn, 0);

    void SetMusic() => Set("bgmvolume", isMusicOn && !IsMuted(Global.PREFS_BGMMute), Normal);

    void SetBattle()
    {
        bool effects = !IsMuted(Global.PREFS_SEMute), voices = !IsMuted(Global.PREFS_VoiceMute);
        Set("efmvolume", isBattleOn && effects, -8);
        Set("voicevolume", isBattleOn && voices, 0);
        Set("uimvolume", effects, 2);
        Set("voicespvolume", voices, 0);
    }

    static void Set(string volume, bool on, float decibels) => Mixer.Set(volume, on ? decibels : Silence);
}
