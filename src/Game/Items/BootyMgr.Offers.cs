using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The relics on offer. The server draws new ones: for free every few hours, for diamonds, or for an advertisement.</summary>
public partial class BootyMgr
{
    /// <summary>Seconds of real time until an advertisement can be asked for again.</summary>
    const float AdsPause = 7;

    /// <summary>Marks a sold offer. It stands in place of the relic's <c>ID</c>, and no relic has it.</summary>
    const int Sold = -1;

    RelicOffers? offers;

    /// <summary>When the next refresh is free.</summary>
    static sLimitTimeData ltBootyRefresh => DataMgr.GetLimitTime(Global.LT_BOOTY, Global.LT_BOOTY_Refresh);

    static bool IsRefreshFree => ltBootyRefresh.LimitTime <= TimeUtils.DT_Now;

    /// <summary>The relic of an offer. Null when it is sold, or when the player owns it by now.</summary>
    static sBootyData? RelicOnOffer(int place)
    {
        var id = DataMgr.bootyBuyDataList![place].BootyIndex; // the relic's ID, despite its name, or Sold
        var relic = DataMgr.bootyDataList.ElementAtOrDefault(DataMgr.BootyIDToIndex(id));
        return relic?.Level < 1 ? relic : null;
    }

    public void BtnNewBootyPressed()
    {
        if (bLoading)
            return;
        if (offers == null)
        {
            offers = new(
                Rules.BOOTY_BUYMax,
                close: Screen.CloseBootyBuy,
                showInfo: ShowBootyInfoBuy,
                buy: BuyNewBooty,
                refresh: BtnRefreshPressed,
                refreshForAd: BtnRefreshAdsPressed);
            Screen.goPanelBootyBuy.Add(offers);
        }
        Screen.OpenBootyBuy();
        Screen.CloseBootyBanner(); // the summary of bonuses belongs to the list of owned relics
        SetBuyItemInfo();
        ReInitTime();
        ShowAdsButton(canAsk: !IsAdsPause);
    }

    /// <summary>Marks offers as sold whose relic the player owns by now, and shows the rest.</summary>
    void SetBuyItemInfo()
    {
        foreach (var offer in DataMgr.bootyBuyDataList!.Where(offer => DataMgr.iHaveBootyList.Contains(offer.BootyIndex)))
            offer.BootyIndex = Sold; // otherwise it would be on offer again after the relic is given back
        sBootyData?[] relics = [.. Enumerable.Range(0, DataMgr.bootyBuyDataList!.Length).Select(RelicOnOffer)];
        // Without other relics a refresh would bring the same ones.
        var hasOthers = DataMgr.bootyDataList.Any(relic => relic.Level < 1 && !relics.Contains(relic));
        offers?.Show(Array.ConvertAll(relics, relic => relic == null ? null : RelicView.Of(relic)), hasOthers);
    }

    void ReInitTime()
    {
        if (offers is { IsLive: true })
            offers.ShowRefresh(StringMgr.GetTimeStringBracket(ltBootyRefresh.LimitTime), price: IsRefreshFree ? null : $"{Rules.PRICE_BootyRefresh}");
    }

    /// <summary>True during the <see cref="AdsPause"/> after an advertisement: the call that ends it is still to come.</summary>
    bool IsAdsPause => IsScheduled(SetBtnRefreshAds);

    void SetBtnRefreshAds() => ShowAdsButton(canAsk: true);

    /// <param name="canAsk">False during an advertisement and the pause after it.</param>
    void ShowAdsButton(bool canAsk)
        => offers?.ShowAdsButton($"{Player.BootyRefreshAds}/{Rules.I_BootyRefreshAdsMax}", canAsk && Player.BootyRefreshAds > 0);

    public void BuyNewBooty(int buyindex)
    {
        if (bLoading || !PurchaseChecks.RequireOnline())
            return;
        if (DataMgr.iHaveBootyList.Count >= Player.BootySlot)
        {
            GameUIMgr.SShowText("msg_noartfslot");
            return;
        }
        var relic = RelicOnOffer(buyindex);
        if (relic == null)
        {
            SetBuyItemInfo(); // hides the offer, which isn't there any more
            return;
        }
        var price = DataMgr.CalcBootyPrice(relic.BaseStar, relic.Level);
        if (RequireShards(price))
            GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_confirmbuybooty", LocalizationText.GetText(relic.Name), price.ToStringFormat(0)),
                icon: Global.TYPE_ARTF, onYes: () => ActionBuyBooty(relic));
    }

    /// <summary>
    /// Buys the relic after the player has confirmed the price. Looks for its offer again: the late reply of a refresh may have replaced all offers meanwhile.
    /// </summary>
    void ActionBuyBooty(sBootyData relic)
    {
        if (!bLoading && Array.Find(DataMgr.bootyBuyDataList!, offer => offer.BootyIndex == relic.ID) is { } offer)
            Run(SvPostBootyBuy(DataMgr.BootyIDToIndex(relic.ID), offer));
    }

    IEnumerator SvPostBootyBuy(int index, jBootyBuyData offer) => new Request<jGoodsData>(Global.URL_BootyBuy)
    {
        Body = new jIdLvBody(DataMgr.bootyDataList[index].ID),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "msg_cantbuybooty" },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = TellTooFewShards },
        IsComplete = goods => goods.HasDiamonds,
        Done = goods =>
        {
            GameMgr.SetGoods(goods);
            offer.BootyIndex = Sold; // otherwise it would be on offer again after the relic is given back
            GetNewBooty(index);
        },
    }.Send();

    /// <summary>Adds a relic that the server has given to the player, by purchase or by mail. Does nothing if he owns it already.</summary>
    /// <param name="index">Index in the table of relics.</param>
    public static void GetNewBooty(int index)
    {
        var relic = DataMgr.bootyDataList.ElementAtOrDefault(index);
        if (relic == null || relic.Level >= 1)
            return;
        DataMgr.ChangeRelicLevel(index, 1);
        AnalyticsMgr.EventBootyHave(relic.ID, 1);
        curMgr?.ShowNewBooty(relic);
    }

    void ShowNewBooty(sBootyData relic)
    {
        ReInitBootyItem();
        SetBuyItemInfo();
        Screen.goBootyBuySucc.Window.Show(relic);
        Screen.OpenPopupBootyBuySucc();
    }

    public void BtnRefreshPressed()
    {
        if (bLoading)
            return;
        if (IsRefreshFree)
            AskToRefresh(() => Run(SvGetRefreshFree()));
        else if (PurchaseChecks.RequirePayable(Rules.PRICE_BootyRefresh))
            Screen.OpenPopupUseDia(LocalizationText.GetText("msg_refresh"), Rules.PRICE_BootyRefresh, ActionRefreshBooty);
    }

    /// <summary>
    /// Refreshes the offers after the player has confirmed. Checks again whether that is free: it may have become so while the question was open.
    /// </summary>
    void ActionRefreshBooty() => Run(IsRefreshFree ? SvGetRefreshFree() : SvGetRefreshDia());

    public void BtnRefreshAdsPressed()
    {
        if (!bLoading && Player.BootyRefreshAds > 0)
            AskToRefresh(ActionRefreshBootyAds);
    }

    static void AskToRefresh(Action yes) => GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_refresh"), onYes: yes);

    void ActionRefreshBootyAds()
    {
        ShowAdsButton(canAsk: false);
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_BOOTY_REFRESH, AdsMgr.ZN_BOOTY_REFRESH);
    }

    // AdsMgr calls one of the next two after the advertisement.

    void SuccRefreshBootyAds()
    {
        EnableAdsButtonLater();
        Run(SvGetRefreshAds());
    }

    void FailRefreshBootyAds() => EnableAdsButtonLater();

    void EnableAdsButtonLater() => LaterInRealTime(SetBtnRefreshAds, AdsPause);

    IEnumerator SvGetRefreshFree() => Refresh(
        Global.URL_BootyRefreshFree,
        isComplete: reply => reply.leftTimeData != null,
        takeOver: reply => DataMgr.LoadLimitTimeData([reply.leftTimeData!]));

    IEnumerator SvGetRefreshAds() => Refresh(
        Global.URL_BootyRefreshAds,
        isComplete: _ => true,
        takeOver: reply =>
        {
            Player.BootyRefreshAds = reply.BootyRefreshAds;
            CurrentMgr.ShowAdsButton(canAsk: !IsAdsPause);
        },
        onRefused: () => GameUIMgr.SShowText("msg_norefresh"));

    IEnumerator SvGetRefreshDia() => Refresh(
        Global.URL_BootyRefreshDia,
        isComplete: reply => reply.goods is { HasDiamonds: true },
        takeOver: reply =>
        {
            AnalyticsMgr.EventUseDia("BootyRefresh", Rules.PRICE_BootyRefresh);
            GameMgr.SetGoods(reply.goods);
        },
        onRefused: PurchaseChecks.OfferDiamonds);

    /// <param name="takeOver">Takes over what else the reply contains.</param>
    /// <param name="onRefused">Called when the player can't pay for the refresh.</param>
    IEnumerator Refresh(string path, Predicate<JsonBootyBuyRefreshData> isComplete, Action<JsonBootyBuyRefreshData> takeOver, Action? onRefused = null)
        => new Request<JsonBootyBuyRefreshData>(path)
        {
            Covers = true,
            Busy = on => bLoading = on,
            ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest", [ERROR_503_INVALID_DATA] = "error_invalidrequest" }, // one text for both
            ErrorActions = onRefused == null ? [] : new() { [ERROR_503_NOT_ENOUGH_CURRENCY] = onRefused },
            IsComplete = reply => reply.bootyBuyDatas?.items is { Length: > 0 } && isComplete(reply),
            Done = reply =>
            {
                takeOver(reply);
                DataMgr.LoadBootyBuyData(reply.bootyBuyDatas!.items!);
                CurrentMgr.SetBuyItemInfo();
                CurrentMgr.ReInitTime();
            },
        }.Send();
}
