/*
 * Passes static calls on to the current manager of stage goals and drops them when there is none,
 * so callers need no check.
 */
using Engine;

namespace Game;

/// <summary>Rewards for stages reached.</summary>
public partial class GoalStageMgr : Node, IScreenMgr
{
    public static GoalStageMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SCheckGoal() => curMgr?.CheckGoal();

    partial void Localization(bool detail);
    partial void CheckGoal();
}
