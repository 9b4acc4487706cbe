using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>The four heroes that summons bring more often, and their regular change.</summary>
public partial class CharMgr
{
    /// <summary>Seconds until a failed refresh is repeated. Without the pause it would be each second.</summary>
    const float PickupPause = 60;

    double pickupFailedAt = double.MinValue;
    bool isRefreshing;

    void LoopShopEvent()
    {
        CalcRefreshTime4Pickup();
        ReleaseReveal();
    }

    /// <summary>Shows the time until the four heroes change, and asks the server for new ones when it is over.</summary>
    void CalcRefreshTime4Pickup()
    {
        var timeLeft = DataMgr.constData.CharPickupRefreshTime - TimeUtils.DT_Now;
        panel.TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeStringDay(timeLeft));
        if (timeLeft.TotalSeconds <= 0 && Clock.TimeWithPauses - pickupFailedAt >= PickupPause)
            ActionRefreshChar();
    }

    /// <summary>Asks the server for the four heroes, in the background. If that fails, the old ones stay.</summary>
    void ActionRefreshChar()
    {
        if (!bLoading && !isRefreshing && Network.IsReachable)
            Run(SvGetRefreshList(isAsked: false));
    }

    void RefreshNow() => Run(SvGetRefreshList(isAsked: true));

    /// <param name="isAsked">The player has asked for new heroes. Otherwise he neither waits for the reply nor reads of a failure.</param>
    IEnumerator SvGetRefreshList(bool isAsked) => new Request<JsonCharRefreshData>(Global.URL_CharPickupRefresh)
    {
        Covers = isAsked,
        IsQueued = false, // it only reads
        AsksForNetwork = isAsked,
        FailureTexts = isAsked ? new() : FailureTexts.None,
        Busy = on =>
        {
            isRefreshing = on;
            if (isAsked)
                bLoading = on;
        },
        IsComplete = reply => reply.generalPickupDatas?.items != null,
        ErrorTexts = isAsked ? new() { [ERROR_503_INVALID_REQUEST] = "msg_norefresh" } : [],
        ErrorActions = isAsked ? new() { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds } : [],
        Done = reply =>
        {
            DataMgr.LoadCharPickData(reply.generalPickupDatas!.items);
            DataMgr.constData.CharPickupRefreshTime = WireText.ParseDate(reply.CharPickupRefreshTime);
            // Heroes, shop and pictures change at the same time. The next screen that shows them loads them.
            TimeUtils.bRenewChar = TimeUtils.bRenewShop = TimeUtils.bRenewImg = true;
            TimeUtils.SetNetworkTime(reply.ServerDateTime);
            TimeUtils.SetRenewTime(reply.RenewDateTime);
            if (!IsRemoved)
                SetBuyItemInfo();
        },
        Ended = outcome =>
        {
            pickupFailedAt = outcome == RequestOutcome.Done ? double.MinValue : Clock.TimeWithPauses;
            if (!IsRemoved)
                CalcRefreshTime4Pickup();
        },
    }.Send();

    /// <summary>Shows the four heroes. A list that is too short is replaced by four empty places.</summary>
    internal void SetBuyItemInfo()
    {
        if (DataMgr.charPickDataList is not { Length: >= SummonPanel.PickCount })
        {
            ConnectDBMgr.ResetCharBuyData();
            DataMgr.LoadCharPickData(null);
        }
        for (var slot = 0; slot < panel.Picks.Length; slot++)
        {
            var index = PickAt(slot);
            if (index < 0)
                continue;
            IndexMgr.SSetBuyChar(slot, index); // the home screen shows the first two of them
            panel.Picks[slot].SetInfo(DataMgr.charDataList[index]);
        }
    }

    /// <summary>Index of the hero in one of the four places; -1 until the server has sent him.</summary>
    static int PickAt(int slot)
    {
        var id = DataMgr.charPickDataList[slot].CharIndex; // an ID, in spite of its name
        return id > 0 ? DataMgr.CharIDToIndex(id) : -1; // 0 in an empty place: the hero with this ID is never among the four
    }

    /// <summary>Updates the copies that the player has of a hero, if he is one of the four.</summary>
    void ReInitPickItemInfo(sCharData character)
    {
        for (var slot = 0; slot < panel.Picks.Length; slot++)
            if (DataMgr.CharAt(PickAt(slot)) == character)
                panel.Picks[slot].SetHave(character.Level > 0, character.CharCount);
    }

    void BuyNewCharInfo(int slot)
    {
        if (!bLoading)
            BtnCharInfoLv1PickupPressed(PickAt(slot));
    }

    /// <summary>
    /// Refreshes the four heroes before their time, if one of two flags allows it. Nothing sets these flags, so the player only sees a message.
    /// With <c>IsCharRefreshD</c> he would be asked for diamonds, but the server takes none for this request.
    /// </summary>
    void BtnRefreshPressed()
    {
        var price = DataMgr.constData.PRICE_CharRefresh;
        var question = LocalizationText.GetText("msg_refresh");
        var yes = LocalizationText.GetText("all_refresh");
        if (bLoading)
            return;
        if (DataMgr.IsCharRefreshF) // for free
            Screen.OpenPopupConfirmMsg(question, yes, RefreshNow);
        else if (!DataMgr.IsCharRefreshD) // not for diamonds either
            GameUIMgr.SShowText("msg_norefresh");
        else if (DataMgr.playData.GameDia < price)
            PurchaseChecks.OfferDiamonds();
        else
            Screen.OpenPopupUseDiaMsg(question, yes, price, RefreshNow);
    }
}
