using Engine;

namespace Game;

/// <summary>Relics: the player owns some in a limited number of places, raises them with shards, buys new ones from offers, and gives them back.</summary>
public partial class BootyMgr : Node, IScreenMgr
{
    public static BootyMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLoopShopEvent() => curMgr?.ReInitTime(); // called each second
    public static void SReCalcSize() => curMgr?.OpenRelics(); // called when the menu opens; no size changes here, in spite of the name
    public static void SMoveToLast() => curMgr?.page?.ToEnd();
    public static void SShowBootyInfoLv1(int ibootyindex) => curMgr?.ShowBootyInfoLv1Pp(ibootyindex);
    public static void SSuccRefreshBootyAds() => curMgr?.SuccRefreshBootyAds();
    public static void SFailRefreshBootyAds() => curMgr?.FailRefreshBootyAds();
    public static void SSetBtnRefreshAds() => curMgr?.SetBtnRefreshAds(); // called when a new day brings new refreshes

    /// <summary>Refreshes the prices after the number of shards has changed.</summary>
    public static void SReInitPrices() => curMgr?.ReInitPrices();

    RelicPage? page;

    /// <summary>A request is running.</summary>
    bool bLoading;

    /// <summary>Index of the relic whose window was opened last from the list or from the offers. <see cref="BtnSellBootyPressed"/> gives it back.</summary>
    int iCurBooty = -1;

    protected override void OnCreated() => curMgr = this;

    /// <summary>The manager of the current screen, which shows the result of a reply. It can be another one than the manager that sent the request.</summary>
    BootyMgr CurrentMgr => curMgr ?? this;

    /// <summary>The game screen, for code that runs only while it is open. A reply can arrive later, so it uses <c>GameUIMgr.curMgr?</c>.</summary>
    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static sPlayData Player => DataMgr.playData;
    static sConstData Rules => DataMgr.constData;

    static sBootyData RelicOf(int id) => DataMgr.bootyDataList[DataMgr.BootyIDToIndex(id)];

    /// <summary>Shows the page of the relics when their menu opens. Creates it when it is first needed.</summary>
    void OpenRelics()
    {
        if (page == null)
        {
            page = new(
                Rules.BOOTY_SlotMax,
                showInfo: ShowBootyInfo,
                levelUp: LvUpItem,
                openOffers: BtnNewBootyPressed,
                buyPlace: BtnBootySlotPressed);
            Screen.MenuPanels[GameUIMgr.Menu_Booty].Content = page;
            ReInitBootyItem();
            page.ToNext(); // later the list stays where the player left it
        }
        else
            ReInitBootyItem();
    }

    void ReInitPrices()
    {
        if (page is { IsLive: true })
            ReInitBootyItem();
        if (offers is { IsLive: true })
            SetBuyItemInfo();
    }

    /// <summary>Refreshes the page after the relics or the number of their places have changed.</summary>
    void ReInitBootyItem()
    {
        var shown = DataMgr.iHaveBootyList.Take(Rules.BOOTY_SlotMax); // the page has no more rows
        page?.Show([.. shown.Select(id => RelicView.Of(RelicOf(id)))],
            Player.BootySlot, price: DataMgr.CalcBootySlotPrice(Player.BootySlot).ToStringFormatComma());
        ReinMgr.SUpdateRelicBanner();
    }
}
