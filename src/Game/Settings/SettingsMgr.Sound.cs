using Engine;

namespace Game;

/// <summary>Sounds: what the player has turned off, and what the screens turn on and off.</summary>
public partial class SettingsMgr
{
    internal SoundSwitches Sounds { get; } = new();

    internal static bool IsTurnedOff(string key) => Preferences.GetInt(key) == 1;
    internal static bool IsNotibarOn => Preferences.GetInt(Global.PREFS_NotibarOnOff, 1) == 1;

    void MasterSoundOn() => Sounds.SwitchMaster(true);
    void MasterSoundOff() => Sounds.SwitchMaster(false);
    void BgmSoundOn() => Sounds.SwitchMusic(true);
    void BgmSoundOff() => Sounds.SwitchMusic(false);
    void BattleSoundOn() => Sounds.SwitchBattle(true);
    void BattleSoundOff() => Sounds.SwitchBattle(false);

    /// <summary>Lowers the music while the player listens to voices.</summary>
    void BgmSoundSmall() => Sounds.SetMusicLow(true);
    void BgmSoundLarge() => Sounds.SetMusicLow(false);

    public void SetBGMMute() => ToggleMute(Global.PREFS_BGMMute);
    public void SetSEMute() => ToggleMute(Global.PREFS_SEMute);
    public void SetVoiceMute() => ToggleMute(Global.PREFS_VoiceMute);

    void ToggleMute(string key)
    {
        TogglePreference(key);
        Sounds.Apply();
    }

    /// <summary>Turns notifications off, or on again. The topics of push messages stay subscribed.</summary>
    public void SetPushOff() => TogglePreference(Global.PREFS_PushOff);

    public void SetNotibarOnOff()
    {
        TogglePreference(Global.PREFS_NotibarOnOff, defaultValue: 1);
        ShowOrHideNotibar();
    }

    static void ShowOrHideNotibar() => PpNotibar.SNotibarOnOff(off: !IsNotibarOn);

    static void TogglePreference(string key, int defaultValue = 0)
    {
        Preferences.SetInt(key, 1 - Preferences.GetInt(key, defaultValue));
        Preferences.Save();
    }
}
