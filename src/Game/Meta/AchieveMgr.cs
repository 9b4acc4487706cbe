/*
 * Passes static calls on to the current achievement manager, so that callers need no reference;
 * while curMgr is null, a call does nothing and its arguments aren't evaluated.
 */
using Engine;

namespace Game;

/// <summary>Achievements that grow by levels.</summary>
public partial class AchieveMgr : Node, IScreenMgr
{
    public static AchieveMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SReInitItem(int condition) => curMgr?.ReInitItem(condition);

    partial void Localization(bool detail);
    partial void ReInitItem(int condition);
}
