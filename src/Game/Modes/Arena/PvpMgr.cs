using Engine;

namespace Game;

/// <summary>The arena.</summary>
public partial class PvpMgr : Node, IScreenMgr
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

    public static void SSetParty(int[] charids) => curMgr?.SetParty(charids);
    public static void SChangeParty(int index, int charid) => curMgr?.ChangeParty(index, charid);
    public static void SSetMyMatchInfo() => curMgr?.SetMyMatchInfo();
    public static void SSavePreset(int ipreset) => curMgr?.SavePreset(ipreset, true);
    public static void SSelectPreset(int ipreset) => curMgr?.SelectPreset(ipreset);

    /// <summary>How strong the player's party is.</summary>
    public static int SCalcFriendlyBattlePow()
    {
        var power = 0;
        curMgr?.CalcFriendlyBattlePow(ref power);
        return power;
    }

    /// <summary>Both parties of the match, a record for each place.</summary>
    public static sBattleCharInfo[] SGetFriendlyData() => curMgr?.battleCharFriendly ?? [];
    public static sBattleCharInfo[] SGetEnemyData()
    {
        sBattleCharInfo[] party = SGetFriendlyData();
        curMgr?.GetEnemyData(ref party);
        return party;
    }

    public sBattleCharInfo[] battleCharFriendly { get; set; } = [];

    partial void GetEnemyData(ref sBattleCharInfo[] party);
    partial void SetParty(int[] charids);
    partial void ChangeParty(int index, int charid);
    partial void SetMyMatchInfo();
    partial void SavePreset(int ipreset, bool bsave);
    partial void SelectPreset(int ipreset);
    partial void CalcFriendlyBattlePow(ref int power);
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
