using Engine;

namespace Game;

/// <summary>The inventory of gear, goods and souls.</summary>
public partial class StorageMgr : Node, IScreenMgr
{
    public static StorageMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SReInitGoods() => curMgr?.ReInitGoods();
    public static void SOpenStorage() => curMgr?.OpenStorage();
    public static void SBtnVtabPressed(int itab) => curMgr?.BtnVtabPressed(itab);
    public static void SBtnTabPressed(int itab) => curMgr?.BtnTabPressed(itab);

    partial void Localization(bool detail);
    partial void ReInitGoods();
    partial void OpenStorage();
    partial void BtnVtabPressed(int itab);
    partial void BtnTabPressed(int itab);
}
