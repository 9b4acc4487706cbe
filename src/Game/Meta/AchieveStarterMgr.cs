/*
 * Lets other code reach the manager of the beginner chain through static calls, which are dropped
 * without an error while curMgr is null.
 */
using Engine;

namespace Game;

/// <summary>The beginner chain.</summary>
public partial class AchieveStarterMgr : Node, IScreenMgr
{
    public static AchieveStarterMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SAddOneProgress(int icondtype) => curMgr?.AddOneProgress(icondtype);

    partial void Localization(bool detail);
    partial void AddOneProgress(int icondtype);
}
