using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Raises relics, buys places for them, and gives them back.</summary>
public partial class BootyMgr
{
    /// <param name="iitem">Index in the list of owned relics.</param>
    public void LvUpItem(int iitem)
    {
        if (bLoading || !PurchaseChecks.RequireOnline())
            return;
        var relic = RelicOf(DataMgr.iHaveBootyList[iitem]);
        if (relic.Level >= Rules.I_BootyMaxLevel)
            GameUIMgr.SShowText("msg_maxlv");
        else if (RequireShards(DataMgr.CalcBootyPrice(relic.BaseStar, relic.Level)))
            Run(SvPostBootyLvUp(DataMgr.BootyIDToIndex(relic.ID), relic.Level));
    }

    /// <summary>Whether the player has enough shards. Otherwise he is told how many are missing.</summary>
    static bool RequireShards(BigInteger price)
    {
        if (Player.GameArtfPoint >= price)
            return true;
        GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_noartfnum", (price - Player.GameArtfPoint).ToStringFormat(0)), icon: Global.TYPE_ARTF);
        return false;
    }

    static void TellTooFewShards() => GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_noartf"), icon: Global.TYPE_ARTF);

    /// <param name="ilevel">The level before.</param>
    IEnumerator SvPostBootyLvUp(int index, int ilevel) => new Request<jGoodsData>(Global.URL_BootyLvUp)
    {
        Body = new jIdLvBody(DataMgr.bootyDataList[index].ID, ilevel),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = TellTooFewShards },
        IsComplete = goods => goods.HasDiamonds,
        Done = goods =>
        {
            GameMgr.SetGoods(goods);
            DataMgr.ChangeRelicLevel(index, ilevel + 1);
            CurrentMgr.ReInitBootyItem();
            CurrentMgr.page?.ShowFlash(DataMgr.iHaveBootyList.IndexOf(DataMgr.bootyDataList[index].ID));
        },
    }.Send();

    public void BtnBootySlotPressed()
    {
        if (bLoading)
            return;
        var price = DataMgr.CalcBootySlotPrice(Player.BootySlot);
        if (Player.BootySlot >= Rules.BOOTY_SlotMax)
            GameUIMgr.SShowText("msg_nobuy");
        else if (PurchaseChecks.RequirePayable(price))
            Screen.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_relicslot"), price, ActionAddBootySlotDia);
    }

    void ActionAddBootySlotDia()
    {
        if (PurchaseChecks.RequireOnline()) // the network may have been lost while the question was open
            Run(SvGetBuySlot());
    }

    IEnumerator SvGetBuySlot() => new Request<JsonCharGoodsData>(Global.URL_BootySlot)
    {
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        IsComplete = reply => reply is { charData: not null, goods.HasDiamonds: true },
        Done = reply =>
        {
            Player.BootySlot = reply.charData!.ID; // the reply has the number of places in this field
            var price = DataMgr.CalcBootySlotPrice(Player.BootySlot); // the same for each place
            AnalyticsMgr.EventUseDia("BootySlot", price);
            GameMgr.SetGoods(reply.goods);
            CurrentMgr.ReInitBootyItem();
            CurrentMgr.page?.ToEnd();
            AchieveStarterMgr.SAddOneProgress(Global.COND_BootySlot);
        },
    }.Send();

    public void BtnSellBootyPressed()
    {
        if (bLoading || !PurchaseChecks.RequirePayable(Rules.PRICE_BootySell))
            return;
        var relic = DataMgr.bootyDataList[iCurBooty];
        var refund = DataMgr.CalcBootyPriceAccum(relic.BaseStar, relic.Level).ToStringFormat(0);
        Screen.OpenPopupUseDia(GiveBackQuestion(relic), Rules.PRICE_BootySell, ActionSellBooty, strsubcon: LocalizationText.GetText("payback_artf", refund));
    }

    static string GiveBackQuestion(sBootyData relic) => LocalizationText.GetText("msg_confirmdump", LocalizationText.GetText(relic.Name));

    void ActionSellBooty() => Run(SvPostSellBooty(iCurBooty));

    IEnumerator SvPostSellBooty(int index) => new Request<jGoodsData>(Global.URL_BootySell)
    {
        Body = new jIdLvBody(DataMgr.bootyDataList[index].ID),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest", [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        IsComplete = goods => goods.HasDiamonds,
        Done = goods =>
        {
            AnalyticsMgr.EventUseDia("BootySell", Rules.PRICE_BootySell);
            GameMgr.SetGoods(goods);
            CurrentMgr.RemoveRelic(index);
        },
    }.Send();

    void RemoveRelic(int index)
    {
        const int notOwned = 0;
        AnalyticsMgr.EventBootyHave(DataMgr.bootyDataList[index].ID, notOwned);
        DataMgr.ChangeRelicLevel(index, notOwned);
        ReInitBootyItem();
        if (iCurBooty == index) // a late reply must not close the window of another relic
            GameUIMgr.curMgr?.ClosePopupBootyInfo();
    }

    /// <summary>
    /// Throws the relic away without a refund. Sends no request, so the relic comes back when the game next loads the server's state.
    /// Part of the manager's interface, although no button calls it.
    /// </summary>
    public void BtnDumpBootyPressed()
    {
        if (PurchaseChecks.RequireOnline())
            GameUIMgr.SOpenPopup2Button(GiveBackQuestion(DataMgr.bootyDataList[iCurBooty]), onYes: () => RemoveRelic(iCurBooty));
    }
}
