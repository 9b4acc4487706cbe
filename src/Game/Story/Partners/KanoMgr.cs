using Engine;

namespace Game;

/// <summary>Partners.</summary>
public partial class KanoMgr : Node, IScreenMgr
{
    public static KanoMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization() { } // a change of language ends the game
    public static void SCheckKano() => curMgr?.CheckKano();
    public static void SCloseKanoCur() => curMgr?.CloseKanoCur();
    public static void SUnloadAssetKano() => curMgr?.UnloadAssetKano();
    public static void SStopShowKanoSayoForce() => curMgr?.StopShowKanoSayoForce();

    /// <summary>A new hero, by the place in the table.</summary>
    public static void SAddKanoChar(int icharindex) => curMgr?.AddKanoChar(icharindex);

    /// <summary>A hero has risen by a star.</summary>
    public static void SReInitKanoChar(int icharindex)
    {
        curMgr?.SetReInitKano();
        curMgr?.ReInitKanoChar(icharindex);
    }

    /// <summary>The ceremony still plays.</summary>
    public static bool SbShowing => curMgr is { bShowing: true };

    bool bShowing { get; set; }
}
