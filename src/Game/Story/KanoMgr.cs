/*
 * Passes static calls on to the current manager of the partners; without one they do nothing, so
 * callers needn't check first.
 */
using Engine;

namespace Game;

/// <summary>Partners.</summary>
public partial class KanoMgr : Node
{
    public static KanoMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization() => curMgr?.Localization();
    public static void SKanoPenPressed() => curMgr?.KanoPenPressed();

    partial void Localization();
    partial void KanoPenPressed();
}
