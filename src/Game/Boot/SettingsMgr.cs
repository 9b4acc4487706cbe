using Engine;

namespace Game;

/// <summary>Settings and the account.</summary>
public partial class SettingsMgr : Node
{
    public static SettingsMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SUTCTimeSet() => curMgr?.UTCTimeSet();
    public static void SMasterSoundOn() => curMgr?.MasterSoundOn();
    public static void SMasterSoundOff() => curMgr?.MasterSoundOff();
    public static void SBattleSoundOn() => curMgr?.BattleSoundOn();
    public static void SSetIndexBtn() => curMgr?.SetIndexBtn();

    partial void UTCTimeSet();
    partial void MasterSoundOn();
    partial void MasterSoundOff();
    partial void BattleSoundOn();
    partial void SetIndexBtn();
}
