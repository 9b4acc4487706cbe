using Engine;

namespace Game;

/// <summary>Relics: held in a few places, raised with shards, found among offers, and given back.</summary>
public partial class BootyMgr : Node, IScreenMgr
{
    public static BootyMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) { } // a change of language ends the game
    public static void SLoopShopEvent() => curMgr?.ReInitTime();
    public static void SReCalcSize() => curMgr?.OpenRelics();
    public static void SMoveToLast() => curMgr?.page?.ToEnd();
    public static void SShowBootyInfoLv1(int ibootyindex) => curMgr?.ShowBootyInfoLv1Pp(ibootyindex);
    public static void SSuccRefreshBootyAds() => curMgr?.SuccRefreshBootyAds();
    public static void SFailRefreshBootyAds() => curMgr?.FailRefreshBootyAds();
    public static void SSetBtnRefreshAds() => curMgr?.SetBtnRefreshAds();

    /// <summary>The shards have changed: what can be bought with them?</summary>
    public static void SReInitPrices() => curMgr?.ReInitPrices();

    RelicPage? page;

    /// <summary>A question to the server is under way.</summary>
    bool bLoading;

    /// <summary>The relic in the window, by its place in the table.</summary>
    int iCurBooty = -1;

    protected override void OnCreated() => curMgr = this;

    /// <summary>The manager of the open screen, which shows what an answer has brought. It may be another one than that which has asked.</summary>
    BootyMgr Shown => curMgr ?? this;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static sPlayData Player => DataMgr.playData;
    static sConstData Rules => DataMgr.constData;

    static sBootyData RelicOf(int id) => DataMgr.bootyDataList![DataMgr.BootyIDToIndex(id)];

    /// <summary>The menu of the relics opens. Its page is made when it is first needed.</summary>
    void OpenRelics()
    {
        if (page == null)
            Screen.MenuPanels[GameUIMgr.Menu_Booty].Content = page = new(Rules.BOOTY_SlotMax, ShowBootyInfo, LvUpItem, BtnNewBootyPressed, BtnBootySlotPressed);
        ReInitBootyItem();
        page.ToStart();
    }

    void ReInitPrices()
    {
        if (page is { IsLive: true })
            ReInitBootyItem();
        if (offers is { IsLive: true })
            SetBuyItemInfo();
    }

    /// <summary>The relics have changed, or there is more room for them.</summary>
    void ReInitBootyItem()
    {
        page?.Show([.. DataMgr.iHaveBootyList.Take(Rules.BOOTY_SlotMax).Select(id => RelicView.Of(RelicOf(id)))],
            Player.BootySlot, DataMgr.CalcBootySlotPrice(Player.BootySlot).ToStringFormatComma());
        ReinMgr.SReInitOpInfoSub();
    }
}
