using Engine;

namespace Game;

/// <summary>The arena.</summary>
public partial class PvpMgr : Node
{
    public static PvpMgr? curMgr { get => field.Alive(); private set; }

    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SBtnPvpOpen() => curMgr?.BtnPvpOpen();
    public static void SBtnPvpShop() => curMgr?.BtnPvpShop();
    public static void SClosePvp(bool bmsgpopup) => curMgr?.ClosePvp(bmsgpopup);
    public static void SPvpJoinSuccess() => curMgr?.PvpJoinSuccess();
    public static void SFinishPvp(bool bwin) => curMgr?.FinishPvp(bwin);
    public static void SAddDeal(int iteam, int index, BigInteger bidam) => curMgr?.AddDeal(iteam, index, bidam);
    public static void SUpdateTeamHp(int iteam, int index, long ihpbattle, float fhp) => curMgr?.UpdateTeamHp(iteam, index, ihpbattle, fhp);
    public static void SUpdateCharSkill(int index, int iskilltype, float ftick, float ftime) => curMgr?.UpdateCharSkill(index, iskilltype, ftick, ftime);
    public static void SSetHaveGoods() => curMgr?.SetHaveGoods();
    public static void SSetHomeBtn() => curMgr?.SetHomeBtn();
    public static void SSetPartyUpdateState(bool done) => curMgr?.SetPartyUpdateState(done);
    public static void SUnloadResources() => curMgr?.UnloadResources();
    public static void SReInitTime() => curMgr?.ReInitTime();

    partial void LoopShopEvent();
    partial void BtnPvpOpen();
    partial void BtnPvpShop();
    partial void ClosePvp(bool bmsgpopup);
    partial void PvpJoinSuccess();
    partial void FinishPvp(bool bwin);
    partial void AddDeal(int iteam, int index, BigInteger bidam);
    partial void UpdateTeamHp(int iteam, int index, long ihpbattle, float fhp);
    partial void UpdateCharSkill(int index, int iskilltype, float ftick, float ftime);
    partial void SetHaveGoods();
    partial void SetHomeBtn();
    partial void SetPartyUpdateState(bool done);
    partial void UnloadResources();
    partial void ReInitTime();
}
