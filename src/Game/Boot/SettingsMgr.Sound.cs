using Engine;

namespace Game;

/// <summary>
/// What is heard: only what both the player and the screen want. The player's mutes last; the screen turns music and battle off
/// and on around its own scenes.
/// </summary>
public partial class SettingsMgr
{
    const float Silence = -80, Normal = -5, Lowered = -20;

    bool bMasterSound = true, bBgmSound, bBattleSound, bBgmSmall;

    internal static bool IsMuted(string key) => Preferences.GetInt(key) == 1;
    internal static bool IsNotibarOn => Preferences.GetInt(Global.PREFS_NotibarOnOff, 1) == 1;

    void MasterSoundOn() => Switch(ref bMasterSound, true, SetMaster);
    void MasterSoundOff() => Switch(ref bMasterSound, false, SetMaster);
    void BgmSoundOn() => Switch(ref bBgmSound, true, SetMusic);
    void BgmSoundOff() => Switch(ref bBgmSound, false, SetMusic);
    void BattleSoundOn() => Switch(ref bBattleSound, true, SetBattle);
    void BattleSoundOff() => Switch(ref bBattleSound, false, SetBattle);

    /// <summary>Voices are listened to.</summary>
    void BgmSoundSmall() => Lower(true);
    void BgmSoundLarge() => Lower(false);

    void Lower(bool on)
    {
        if (bBgmSound && !IsMuted(Global.PREFS_BGMMute))
            Switch(ref bBgmSmall, on, () => Mixer.Set("bgmvolume", on ? Lowered : Normal));
    }

    /// <summary>Several callers may ask for the same: one "on" undoes any number of "off".</summary>
    static void Switch(ref bool sound, bool on, Action set)
    {
        if (sound == on)
            return;
        sound = on;
        set();
    }

    public void SetBGMMute()
    {
        Flip(Global.PREFS_BGMMute);
        bBgmSmall = false;
        SetMusic();
    }

    public void SetSEMute()
    {
        Flip(Global.PREFS_SEMute);
        SetBattle();
    }

    public void SetVoiceMute()
    {
        Flip(Global.PREFS_VoiceMute);
        SetBattle();
    }

    /// <summary>Only noted: the topics stay subscribed.</summary>
    public void SetPushOff() => Flip(Global.PREFS_PushOff);

    public void SetNotibarOnOff()
    {
        Flip(Global.PREFS_NotibarOnOff, 1);
        PpNotibar.SNotibarOnOff(!IsNotibarOn);
    }

    static void Flip(string key, int usual = 0)
    {
        Preferences.SetInt(key, 1 - Preferences.GetInt(key, usual));
        Preferences.Save();
    }

    void SetMaster() => Set("mastervolume", bMasterSound, 0);

    void SetMusic() => Set("bgmvolume", bBgmSound && !IsMuted(Global.PREFS_BGMMute), Normal);

    void SetBattle()
    {
        bool effects = !IsMuted(Global.PREFS_SEMute), voices = !IsMuted(Global.PREFS_VoiceMute);
        Set("efmvolume", bBattleSound && effects, -8);
        Set("voicevolume", bBattleSound && voices, 0);
        Set("uimvolume", effects, 2);
        Set("voicespvolume", voices, 0);
    }

    static void Set(string volume, bool on, float decibels) => Mixer.Set(volume, on ? decibels : Silence);
}
