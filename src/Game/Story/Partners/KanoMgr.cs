using Engine;

namespace Game;

/// <summary>Partners: heroes who stay with the player and give bonuses to the whole account.</summary>
public partial class KanoMgr : Node, IScreenMgr
{
    public static KanoMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SCheckKano() => curMgr?.CheckKano();
    public static void SCloseKanoCur() => curMgr?.CloseKanoCur();
    public static void SUnloadAssetKano() => curMgr?.UnloadAssetKano();
    public static void SStopShowKanoSayoForce() => curMgr?.StopShowKanoSayoForce();

    /// <summary>To be called for a new hero. An open list is made anew with all heroes, so it doesn't need the index.</summary>
    public static void SAddKanoChar(int icharindex) => curMgr?.AddKanoChar();

    /// <summary>To be called when a hero has got a star. It doesn't need the index either.</summary>
    public static void SReInitKanoChar(int icharindex)
    {
        curMgr?.SetReInitKano(); // the partners on the home screen
        curMgr?.ReInitKanoChar(); // the heroes in the open list
    }

    /// <summary>Whether a ceremony plays.</summary>
    public static bool SbShowing => curMgr is { bShowing: true };

    bool bShowing { get; set; }
}
