using Engine;

namespace Game;

/// <summary>The beginner chain.</summary>
public partial class AchieveStarterMgr : Node
{
    public static AchieveStarterMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization() => curMgr?.Localization();
    public static void SAddOneProgress(int icondtype) => curMgr?.AddOneProgress(icondtype);

    partial void Localization();
    partial void AddOneProgress(int icondtype);
}
