namespace Game;

/// <summary>Asks before diamonds or tickets are spent. The caller has to check whether the player has enough.</summary>
public partial class GameUIMgr
{
    public Popup<PlainQuestion> goPopupConfirm => field ??= MakePopup(
        () => new PlainQuestion("all_confirm", yes: ("all_yes", ClosePopupConfirmOK), no: ("all_cancel", ClosePopupConfirm)),
        back: ClosePopupConfirm, closedWithAll: () => actionCancelConfirm?.Invoke());
    public Popup<UseDiaPopup> goPopupUseDia => field ??= MakePopup(
        () => new UseDiaPopup(yes: ClosePopupUseDiaOK, no: ClosePopupUseDia),
        back: ClosePopupUseDia, closedWithAll: () => actionCancelDia?.Invoke());
    public Popup<UseDiaShopPopup> goPopupUseDiaShop => field ??= MakePopup(
        () => new UseDiaShopPopup(yes: ClosePopupUseDiaOK, no: ClosePopupUseDia),
        back: ClosePopupUseDia, closedWithAll: () => actionCancelDia?.Invoke());
    public Popup<UseTicketPopup> goPopupUseTicket
        => field ??= MakePopup(() => new UseTicketPopup(ClosePopupUseTicket), Closing.NotWithOthers | Closing.AllowsRebirth);

    /// <summary>Whether a question is open whose price can rise with each purchase.</summary>
    public bool IsPriceOpen => goPopupUseDia.Active || goPopupUseDiaShop.Active || goPopupSoulUse.Active;

    /// <summary>Closes the questions with a price, as that may have changed. If the player still wants to pay, he reads the new one.</summary>
    public void ClosePrices()
    {
        if (goPopupUseDia.Active || goPopupUseDiaShop.Active)
            ClosePopupUseDia();
        if (goPopupSoulUse.Active)
            ClosePopupSoulUse();
    }

    /// <summary>Actions of the answers. Both questions about diamonds share theirs.</summary>
    Action? actionConfirm, actionCancelConfirm, actionUseDia, actionCancelDia;

    /// <param name="question">The question. It has to say what the diamonds are for, as the popup hides the button that the player has pressed.</param>
    /// <param name="strsubcon">What to show below the price, such as a condition or the goods; null for nothing.</param>
    public void OpenPopupUseDia(string question, BigInteger bivalue, Action action, Action? actioncancel = null, string? strsubcon = null)
        => OpenPopupUseDiaMsg(question, LocalizationText.GetText("all_usedia"), bivalue, action, actioncancel, strsubcon);

    public void OpenPopupUseDiaMsg(string strmsg, string stryes, BigInteger bivalue, Action action, Action? actioncancel = null, string? strsubcon = null) => RunAsBusy(() =>
    {
        (actionUseDia, actionCancelDia) = (action, actioncancel);
        goPopupUseDia.Window.Show(strmsg, stryes, bivalue, strsubcon);
        goPopupUseDia.Active = true;
    });

    /// <param name="ishoptype">The tab of the shop; <paramref name="ishopindex"/> is the row in it.</param>
    /// <param name="iitemtype">The kind of goods in this row, its <c>ItemType</c>.</param>
    /// <param name="isubtype">Not used, as <paramref name="itemName"/> and <paramref name="itemDesc"/> are ready texts.</param>
    /// <param name="itemDesc">Description of the goods. For gold and boosts the shop's own text is shown.</param>
    /// <param name="strprice">The price as a ready text, if it isn't shown as the digits of <paramref name="bivalue"/>.</param>
    public void OpenPopupUseDiaShop(
        BigInteger bivalue, Action action, Action? actioncancel, int ishoptype, int ishopindex, int iitemtype, int isubtype,
        string iconName, string itemName, string itemDesc, string? strprice = null) => RunAsBusy(() =>
    {
        (actionUseDia, actionCancelDia) = (action, actioncancel);
        var row = DataMgr.shopDataWList[ishoptype][ishopindex];
        var window = goPopupUseDiaShop.Window;
        if (ishoptype is Global.SHOP_TYPE_DIA or Global.SHOP_TYPE_PACK)
        {
            var question = LocalizationText.GetText("msg_confirmbuy", strprice ?? $"{bivalue}", LocalizationText.GetText(row.Name));
            window.Show(question, price: null, iconName, itemName, itemDesc); // the question names the price
        }
        else
        {
            var effect = iitemtype is Global.TYPE_GOLD or Global.TYPE_BOOST ? ProductRules.EffectOf(row, level: 0) : itemDesc; // gold and boosts have no levels
            window.Show(LocalizationText.GetText("msg_usedia"), bivalue, iconName, itemName, effect);
        }
        if (ishoptype == Global.SHOP_TYPE_PREMIUM)
        {
            var level = row.BuyCount;
            var currentEffect = level > 0 ? ProductRules.EffectOf(row, level) : "-";
            window.Compare(level, currentEffect, nextEffect: ProductRules.EffectOf(row, level + 1));
        }
        goPopupUseDiaShop.Active = true;
    });

    public void ClosePopupUseDiaOK() => Answer(actionUseDia, goPopupUseDia, goPopupUseDiaShop);
    public void ClosePopupUseDia() => Answer(actionCancelDia, goPopupUseDia, goPopupUseDiaShop);

    public void OpenPopupConfirm(Action action, Action? actioncancel = null)
        => OpenPopupConfirmMsg(LocalizationText.GetText("msg_usedia"), LocalizationText.GetText("all_yes"), action, actioncancel);

    /// <summary>Asks without showing a price, for example when something is free.</summary>
    public void OpenPopupConfirmMsg(string strmsg, string stryes, Action action, Action? actioncancel = null) => RunAsBusy(() =>
    {
        (actionConfirm, actionCancelConfirm) = (action, actioncancel);
        goPopupConfirm.Window.Show(strmsg, stryes);
        goPopupConfirm.Active = true;
    });

    public void ClosePopupConfirmOK() => Answer(actionConfirm, goPopupConfirm);
    public void ClosePopupConfirm() => Answer(actionCancelConfirm, goPopupConfirm);

    static void Answer(Action? action, params Popup[] popups) => RunUnlessBusy(() =>
    {
        foreach (var popup in popups)
            Hide(popup);
        action?.Invoke();
    });

    public void OpenPopupUseTicketNormal() => OpenTickets(CharMgr.SSetNomalTicketBtnSet, Global.SIMG_NSUMMON, DataMgr.playData.NSummons);
    public void OpenPopupUseTicketSpecial() => OpenTickets(CharMgr.SSetSpecialTicketBtnSet, Global.SIMG_SSUMMON, DataMgr.playData.SSummons);
    public void ClosePopupUseTicket() => Hide(goPopupUseTicket);

    void OpenTickets(Action setButtons, string ticketPicture, int held) => RunAsBusy(() =>
    {
        setButtons();
        goPopupUseTicket.Window.Show(ticketPicture, held);
        goPopupUseTicket.Active = true;
    });
}
