using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>Errands that begin anew by themselves. They are bought one after the other, for gold, diamonds or a film.</summary>
public partial class QuestMgr
{
    /// <summary>Not since a film was asked for, and for a moment after it.</summary>
    bool bAutoQuestAds = true;

    /// <summary>Until a film may be asked for again: seven seconds for the player, whatever the speed of the battle.</summary>
    static float AdsPause => 7 * Clock.Scale;

    /// <summary>The errand that is next, if there is one.</summary>
    QuestItem? NextAuto => questItemList.ElementAtOrDefault(DataMgr.iQuestAuto);

    static BigInteger AutoPrice => DataMgr.CalcQuestAutoPrice(DataMgr.iQuestAuto);
    static BigInteger AutoDiamonds => DataMgr.constData.PRICE_QuestAutoDia;

    void SetQuestAuto()
    {
        panel?.Auto.Show(NextAuto?.Data, AutoPriceText, $"{AutoDiamonds}");
        ReInitQuestAuto();
    }

    string AutoPriceText => NextAuto == null ? "" : AutoPrice.ToStringFormat(0);

    void ReInitQuestAuto() => panel?.Auto.Allow(HasAuto, NextAuto != null && bAutoQuestAds, NextAuto != null && (!HasAuto || Player.GameGold >= AutoPrice));

    /// <summary>The next one has to be open before it can run by itself.</summary>
    void BuyQuestAuto(Action buy)
    {
        if (bLoading)
            return;
        if (NextAuto is not { } next)
            Dialogs.Tell(Global.STR_NoQuest);
        else if (!next.IsOpen)
            Dialogs.Tell(Global.STR_NewQuest);
        else
            buy();
    }

    /// <summary>The manager of the open screen, which lets the errand run when the answer comes. It may be another one than that which has asked.</summary>
    QuestMgr Shown => curMgr ?? this;

    void MakeAuto()
    {
        if (NextAuto is not { } item)
            return;
        item.Data.AutoReward = true;
        item.Timer.SetAuto(true);
        item.Changed();
        ConnectDBMgr.UpdateQuestData(item.Data.ID, autoreward: true, bnothread: false);
        DataMgr.iQuestAuto++;
        SetQuestAuto();
    }

    public void BuyQuestAutoGold() => BuyQuestAuto(() =>
    {
        var price = AutoPrice;
        if (Player.GameGold < price)
            return;
        GameMgr.SubGold(price);
        MakeAuto();
    });

    public void BuyQuestAutoDia() => BuyQuestAuto(() =>
    {
        if (Purse.CanPay(AutoDiamonds))
            GameUIMgr.curMgr?.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_errand", LocalizationText.GetText(NextAuto!.Data.Name)), AutoDiamonds, ActionBuyQuestAuto);
    });

    void ActionBuyQuestAuto()
    {
        if (Purse.CanPay(AutoDiamonds))
            Run(SvPostQuestAuto(DataMgr.iQuestAuto, BigInteger.ToInt64(AutoDiamonds)));
    }

    /// <summary>An answer may come late. Then the diamonds pay for the errand that is next by now: gold may have bought the other, or a rebirth come between.</summary>
    IEnumerator SvPostQuestAuto(int index, long iprice) => new Request<jGoodsData>(Global.URL_QuestAutoDia)
    {
        Body = new jIdLvBody { dataId = questItemList[index].Data.ID, dataLv = (int)iprice },
        Covers = true,
        Busy = on => bLoading = on,
        Says = { [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        Reacts =
        {
            [ERROR_503_NOT_ENOUGH_CURRENCY] = Purse.OfferDiamonds,
            // It was paid, and only the reply got lost.
            [ERROR_503_DISCREPANT_DETAIL] = () =>
            {
                if (index == DataMgr.iQuestAuto)
                    Shown.MakeAuto();
            },
        },
        IsComplete = reply => reply is { GameDia: not null, _GameDia: not "" },
        Done = reply =>
        {
            GameMgr.SetGoods(reply);
            Shown.MakeAuto();
        },
    }.Send();

    public void BuyQuestAutoAds() => BuyQuestAuto(() =>
    {
        bAutoQuestAds = false;
        ReInitQuestAuto();
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_AUTO_QUEST, AdsMgr.ZN_AUTO_QUEST, -1, "1", 0, 0);
    });

    void SuccQuestAutoAds()
    {
        if (NextAuto is { IsOpen: true })
            MakeAuto();
        FailQuestAutoAds();
    }

    void FailQuestAutoAds() => Later(QuestAutoBtnEnable, AdsPause);

    void QuestAutoBtnEnable()
    {
        bAutoQuestAds = true;
        SetQuestAuto();
    }
}
