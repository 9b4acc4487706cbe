/*
 * Lets static code reach the current settings node: each forwarding S method calls its counterpart
 * on curMgr and does nothing when that is null, so callers need no check of their own. The view
 * mode is read the same way, with true as the answer when there is no node. The starting language
 * is chosen apart from any instance; Chinese from TW, HK or MO has to be matched before the
 * general Chinese case, which would otherwise take it.
 */
using Engine;

namespace Game;

/// <summary>Settings and the account.</summary>
public partial class SettingsMgr : Node
{
    /// <summary>
    /// Each read passes the stored node through Alive(), so the result can differ between reads;
    /// ask again instead of keeping it.
    /// </summary>
    public static SettingsMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>The language to begin with, an index into <see cref="Global.arStrLangName"/>: English, unless the device speaks one of East Asia.</summary>
    public static int GetSystemLanguage() => Array.IndexOf(Global.arStrLangName, Device.Locale switch
    {
        ("ko", _) => "KO",
        ("ja", _) => "JA",
        ("zh", "TW" or "HK" or "MO") => "TW",
        ("zh", _) => "CN",
        _ => "EN",
    });

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SUTCTimeSet() => curMgr?.UTCTimeSet();
    public static void SMasterSoundOn() => curMgr?.MasterSoundOn();
    public static void SMasterSoundOff() => curMgr?.MasterSoundOff();
    public static void SBgmSoundOn() => curMgr?.BgmSoundOn();
    public static void SBgmSoundOff() => curMgr?.BgmSoundOff();
    public static void SBattleSoundOn() => curMgr?.BattleSoundOn();
    public static void SBattleSoundOff() => curMgr?.BattleSoundOff();
    public static void SSetIndexBtn() => curMgr?.SetIndexBtn();
    public static void SBgmSoundSmall() => curMgr?.BgmSoundSmall();
    public static void SBgmSoundLarge() => curMgr?.BgmSoundLarge();
    public static void SCheckReview() => curMgr?.CheckReview();
    public static void SBtnViewModePressed() => curMgr?.BtnViewModePressed();
    public static void SCancelSettingsLang() => curMgr?.CancelSettingsLang();
    public static void SActionOpenDeleteAccount() => curMgr?.ActionOpenDeleteAccount();

    /// <summary>
    /// A partial void method may have no body; calls to it are then dropped, and its forwarder does
    /// nothing even while curMgr is set.
    /// </summary>
    partial void UTCTimeSet();
    partial void MasterSoundOn();
    partial void MasterSoundOff();
    partial void BgmSoundOn();
    partial void BgmSoundOff();
    partial void BattleSoundOn();
    partial void BattleSoundOff();
    partial void SetIndexBtn();
    partial void BgmSoundSmall();
    partial void BgmSoundLarge();
    partial void CheckReview();
    partial void BtnViewModePressed();
    partial void CancelSettingsLang();
    partial void ActionOpenDeleteAccount();

    /// <summary>The home screen shows its buttons, not only its picture.</summary>
    public static bool SIsIndexModeNormal => curMgr?.bIndexModeNormal ?? true;

    bool bIndexModeNormal { get; set; } = true;
}
