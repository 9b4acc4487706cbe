using Engine;

namespace Game;

/// <summary>The home screen.</summary>
public partial class IndexMgr : Node, IScreenMgr
{
    public static IndexMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool bdetail) => curMgr?.Localization(bdetail);
    public static void SUnloadSpine() => curMgr?.UnloadSpine();

    /// <summary>Other backgrounds are open now.</summary>
    public static void SSetReInitBg() => curMgr?.SetReInitBg();

    /// <summary>A new hero, by the place in the table.</summary>
    public static void SAddIndexChar(int icharindex) => curMgr?.AddIndexChar(icharindex);

    /// <summary>One of the two heroes whom the home screen announces for the summons.</summary>
    public static void SSetBuyChar(int index, int icharindex) => curMgr?.SetBuyChar(index, icharindex);

    partial void Localization(bool bdetail);
    partial void UnloadSpine();
    partial void SetReInitBg();
    partial void AddIndexChar(int icharindex);
    partial void SetBuyChar(int index, int icharindex);
}
