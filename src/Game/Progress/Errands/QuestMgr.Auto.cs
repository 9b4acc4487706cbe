using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Automated errands. They are bought in order, for gold, diamonds or an advertisement.</summary>
public partial class QuestMgr
{
    /// <summary>False from the request for an advertisement until <see cref="AdsPause"/> after its end.</summary>
    bool bAutoQuestAds = true;

    /// <summary>Real seconds after an advertisement, in which the next one loads.</summary>
    const float AdsPause = 7;

    QuestItem? NextToAutomate => questItemList.ElementAtOrDefault(DataMgr.iQuestAuto);

    static BigInteger AutoPrice => DataMgr.CalcQuestAutoPrice(DataMgr.iQuestAuto);
    static BigInteger AutoPriceInDiamonds => DataMgr.constData.PRICE_QuestAutoDia;

    /// <summary>Updates the bar above the errands.</summary>
    void SetQuestAuto()
    {
        panel?.Auto.Show(NextToAutomate?.Data, AutoPriceText, $"{AutoPriceInDiamonds}");
        ReInitQuestAuto();
    }

    string AutoPriceText => NextToAutomate == null ? "" : AutoPrice.ToStringFormat(0);

    public bool CanAutomate => NextToAutomate is { IsOpen: true };

    /// <summary>Enables the buttons. While the next errand is locked, the one for gold needs no gold: a press only says what is missing.</summary>
    void ReInitQuestAuto() => panel?.Auto.EnableButtons(
        isUnlocked: CanAutomate,
        canWatchAd: NextToAutomate != null && bAutoQuestAds,
        canPayGold: NextToAutomate != null && (!CanAutomate || Player.GameGold >= AutoPrice));

    /// <summary>Runs the purchase if the next errand is unlocked, otherwise shows what is missing.</summary>
    void BuyQuestAuto(Action buy)
    {
        if (bLoading)
            return;
        if (NextToAutomate is not { } next)
            Dialogs.ShowText(Global.STR_NoQuest);
        else if (!next.IsOpen)
            Dialogs.ShowText(Global.STR_NewQuest);
        else
            buy();
    }

    /// <summary>The manager of the open screen. When a reply arrives it may be another one than the manager that sent the request.</summary>
    QuestMgr CurrentMgr => curMgr ?? this;

    void AutomateNext()
    {
        if (NextToAutomate is not { } item)
            return;
        item.Data.AutoReward = true;
        item.Timer.SetAuto(true);
        item.Changed();
        ConnectDBMgr.UpdateQuestData(item.Data.ID, autoreward: true);
        DataMgr.iQuestAuto++;
        SetQuestAuto();
    }

    public void BuyQuestAutoGold() => BuyQuestAuto(() =>
    {
        var price = AutoPrice;
        if (Player.GameGold < price)
            return;
        GameMgr.SubGold(price);
        AutomateNext();
    });

    public void BuyQuestAutoDia() => BuyQuestAuto(() =>
    {
        if (!PurchaseChecks.RequirePayable(AutoPriceInDiamonds))
            return;
        var question = LocalizationText.GetText("msg_usedia_errand", LocalizationText.GetText(NextToAutomate!.Data.Name));
        GameUIMgr.curMgr?.OpenPopupUseDia(question, AutoPriceInDiamonds, ActionBuyQuestAuto);
    });

    void ActionBuyQuestAuto()
    {
        if (PurchaseChecks.RequirePayable(AutoPriceInDiamonds))
            Run(SvPostQuestAuto(DataMgr.iQuestAuto, BigInteger.ToInt64(AutoPriceInDiamonds)));
    }

    /// <summary>
    /// Pays diamonds for an automated errand. If the reply comes late, it automates the errand that is next by then: the requested one may have been
    /// bought for gold meanwhile, or a rebirth may have reset all.
    /// </summary>
    IEnumerator SvPostQuestAuto(int index, long iprice) => new Request<jGoodsData>(Global.URL_QuestAutoDia)
    {
        Body = new jIdLvBody { dataId = questItemList[index].Data.ID, dataLv = (int)iprice }, // the "level" is the price here, which the server ignores
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        ErrorActions =
        {
            [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds,
            // The player has paid for this errand before, and only the reply got lost. So the errand is automated now, unless that has happened meanwhile.
            [ERROR_503_DISCREPANT_DETAIL] = () =>
            {
                var isStillNext = index == DataMgr.iQuestAuto;
                if (isStillNext)
                    CurrentMgr.AutomateNext();
            },
        },
        IsComplete = reply => reply.HasDiamonds,
        Done = reply =>
        {
            GameMgr.SetGoods(reply);
            CurrentMgr.AutomateNext();
        },
    }.Send();

    public void BuyQuestAutoAds() => BuyQuestAuto(() =>
    {
        bAutoQuestAds = false;
        ReInitQuestAuto();
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_AUTO_QUEST, AdsMgr.ZN_AUTO_QUEST);
    });

    void SuccQuestAutoAds()
    {
        if (CanAutomate) // a rebirth may have locked it while the advertisement ran
            AutomateNext();
        EnableAdsLater();
    }

    void FailQuestAutoAds() => EnableAdsLater();

    void EnableAdsLater() => LaterInRealTime(QuestAutoBtnEnable, AdsPause);

    void QuestAutoBtnEnable()
    {
        bAutoQuestAds = true;
        SetQuestAuto();
    }
}
