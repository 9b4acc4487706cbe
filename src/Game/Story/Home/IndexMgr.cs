using Engine;

namespace Game;

/// <summary>The home screen: its hero, its place, and the choice of both.</summary>
public partial class IndexMgr : Node, IScreenMgr
{
    public static IndexMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SSetIndexImage() => curMgr?.SetIndexImage();
    public static void SShowIndexPattern() => curMgr?.ShowIndexPattern();
    public static void SOpenIndexChar() => curMgr?.OpenIndexChar();
    public static void SOpenIndexBg() => curMgr?.OpenIndexBg();
    public static void SUnloadSpine() => curMgr?.UnloadSpine();

    /// <summary>To be called when more places can be chosen. The chooser is updated if it is open.</summary>
    public static void SSetReInitBg() => curMgr?.SetReInitBg();

    /// <summary>To be called for a new hero. An open chooser lists all heroes anew, so it doesn't need the index.</summary>
    public static void SAddIndexChar(int icharindex) => curMgr?.AddIndexChar();

    /// <summary>Sets one of the two heroes whom the home screen announces for the summons.</summary>
    /// <param name="index">0 or 1: the place on the <see cref="SummonCard"/>.</param>
    public static void SSetBuyChar(int index, int icharindex) => curMgr?.SetBuyChar(index, icharindex);

    /// <summary>Whether a request of this manager is under way.</summary>
    bool bLoading;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static sPlayData Player => DataMgr.playData;

    protected override void OnCreated()
    {
        curMgr = this;
        Attach(asIndex);
    }
}
