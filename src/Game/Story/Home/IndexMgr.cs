using Engine;

namespace Game;

/// <summary>The home screen: who waits there, where, and what both can be changed for.</summary>
public partial class IndexMgr : Node, IScreenMgr
{
    public static IndexMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool bdetail) { } // a change of language ends the game
    public static void SSetIndexImage() => curMgr?.SetIndexImage();
    public static void SShowIndexPattern() => curMgr?.ShowIndexPattern();
    public static void SOpenIndexChar() => curMgr?.OpenIndexChar();
    public static void SOpenIndexBg() => curMgr?.OpenIndexBg();
    public static void SUnloadSpine() => curMgr?.UnloadSpine();

    /// <summary>Other backgrounds are open now. The chooser reads them anew each time it opens.</summary>
    public static void SSetReInitBg() => curMgr?.SetReInitBg();

    /// <summary>A new hero, by the place in the table.</summary>
    public static void SAddIndexChar(int icharindex) => curMgr?.AddIndexChar(icharindex);

    /// <summary>One of the two heroes whom the home screen announces for the summons.</summary>
    public static void SSetBuyChar(int index, int icharindex) => curMgr?.SetBuyChar(index, icharindex);

    bool bLoading;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static sPlayData Player => DataMgr.playData;

    protected override void OnCreated()
    {
        curMgr = this;
        Attach(asIndex);
    }
}
