using Engine;

namespace Game;

/// <summary>The arena: a season, its players, and fights against their parties. This file has the operations that other areas call.</summary>
public partial class PvpMgr : Node, IScreenMgr
{
    /// <summary>Results of a fight, as the server and the records have them.</summary>
    internal const int RECORD_WIN = 2, RECORD_LOSE = 1;

    public static PvpMgr? curMgr { get => field.Alive(); private set; }

    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SBtnPvpOpen() => curMgr?.BtnPvpOpen();
    public static void SBtnPvpShop() => curMgr?.BtnPvpShop();
    public static void SClosePvp(bool bmsgpopup) => curMgr?.ClosePvp(bmsgpopup);
    public static void SSetHaveGoods() => curMgr?.SetHaveGoods();
    public static void SSetHomeBtn() => curMgr?.SetHomeBtn();
    public static void SUnloadResources() => curMgr?.UnloadResources();

    /// <summary>Notes whether today's party was uploaded.</summary>
    public static void SSetPartyUpdateState(bool done) => curMgr?.SetPartyUpdateState(done);

    // Called by the party screen

    public static void SSetParty(int[] charids) => curMgr?.SetParty(charids);
    public static void SChangeParty(int index, int charid) => curMgr?.ChangeParty(index, charid);
    public static void SSetMyMatchInfo() => curMgr?.SetMyMatchInfo();
    public static void SSavePreset(int ipreset) => curMgr?.SavePreset(ipreset);
    public static void SSelectPreset(int ipreset) => curMgr?.SelectPreset(ipreset);

    public static int SCalcFriendlyBattlePow() => curMgr?.CalcFriendlyBattlePow() ?? 0;

    /// <summary>The player's party in the arena, a record for each place.</summary>
    public static sBattleCharInfo[] SGetFriendlyData() => curMgr?.battleCharFriendly ?? [];

    static ArenaRun? CurrentRun => GameMgr.curMgr?.CurrentRun as ArenaRun;

    // Called by the battle, which passes on more than the arena needs

    public static void SAddDeal(int iteam, int index, BigInteger bidam) => CurrentRun?.AddDeal(iteam, bidam);
    public static void SUpdateTeamHp(int iteam, int index, long ihpbattle, float fhp) => CurrentRun?.UpdateTeamHp(iteam, index, ihpbattle, fhp);

    /// <param name="ftick">Seconds until the skill is ready again.</param>
    public static void SUpdateCharSkill(int index, int iskilltype, float ftick, float ftime) => CurrentRun?.UpdateCharSkill(index, iskilltype, ftick);

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static sPlayData Player => DataMgr.playData;
    /// <summary>The player's results and parties in the arena.</summary>
    static jPvpPlayData Own => DataMgr.pvpPlayData;

    protected override void OnCreated()
    {
        curMgr = this;
        Attach(asGo);
    }

    protected override void OnStarted()
    {
        asGo.Track = DataMgr.GetSound("versusgo");
        GTimeMgr.Instance.SetPvp(bable: false, fbase: 1); // the last game screen may have been closed during a fight
        SetHomeBtn();
    }
}
