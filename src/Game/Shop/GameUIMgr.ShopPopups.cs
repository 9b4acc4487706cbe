namespace Game;

/// <summary>
/// The popups of packs and of boosts for the battle. <c>SpPack</c> is the caravan: the window with daily packs, weekly packs, and packs that
/// can be bought once. <c>PackBuy</c> is the window of a pack for a player's first days, <c>TimeDeal</c> that of a deal, and <c>TimePack</c> the
/// list of both. <c>SpdGold</c> is the popup of boosts.
/// </summary>
public partial class GameUIMgr
{
    public Popup<PacksWindow> goPopupSpPack
        => field ??= MakePopup(() => new PacksWindow(ClosePopupSpPack, ShopMgr.SBtnTabSpecialDay, ShopMgr.SBtnTabSpecialWeek, ShopMgr.SBtnTabSpecialSpecial));
    public Popup<PackInfoWindow> goPopupSpInfo => field ??= MakePopup(() => new PackInfoWindow(ClosePopupSpInfo));
    public Popup<LevelPackWindow> goPopupSpLvUp => field ??= MakePopup(() => new LevelPackWindow(ClosePopupSpLvUp));
    public Popup<TimePacksWindow> goPopupTimePack => field ??= MakePopup(() => new TimePacksWindow(ClosePopupTimePack));
    public Popup<TimeDealWindow> goPopupPackBuy
        => field ??= MakePopup(() => new TimeDealWindow(ClosePopupPackBuy, pictureHeight: 560, maxGoods: 4), back: ClosePopupPackBuy);
    public Popup<TimeDealWindow> goPopupTimeDeal
        => field ??= MakePopup(() => new TimeDealWindow(ClosePopupTimeDeal, pictureHeight: 426, maxGoods: 3), Closing.BeforeStory, back: ClosePopupTimeDeal);
    public Popup<BoostPopup> goPopupSpdGold => field ??= MakePopup(() => new BoostPopup(ClosePopupSpdGold));

    /// <summary>
    /// The player has opened the list of timed packs, and hasn't closed it. While the window of a pack or deal is open, the list is hidden; then it comes back.
    /// </summary>
    bool bBefTimePack;

    /// <summary>The popup of a pack was opened, and the player has neither closed it nor bought the pack.</summary>
    bool bBefPackBuy;

    public bool IsOpenSpPack() => goPopupSpPack.Active;

    /// <summary>Shows or hides the caravan without choosing a tab. Nothing calls it at the moment.</summary>
    public void ShowPpSpPackOnly(bool bshow) => goPopupSpPack.Active = bshow;

    /// <summary>Opens the caravan with its daily packs. Nothing calls it at the moment: the ways into it choose a tab themselves.</summary>
    public void OpenPopupSpPack() => Show(goPopupSpPack, then: ShopMgr.SBtnTabSpecialDay);

    public void ClosePopupSpPack() => Hide(goPopupSpPack);
    public void OpenPopupSpInfo() => Show(goPopupSpInfo);
    public void ClosePopupSpInfo() => Hide(goPopupSpInfo);
    public void OpenPopupSpLvUp() => Show(goPopupSpLvUp);
    public void ClosePopupSpLvUp() => Hide(goPopupSpLvUp);

    public void OpenPopupTimePack() => RunAsBusy(() =>
    {
        bBefTimePack = true;
        ShopMgr.SSetTimePackUI();
        goPopupTimePack.Active = true;
    });

    public void ClosePopupTimePack() => Hide(goPopupTimePack, then: () => bBefTimePack = false);

    /// <summary>Shows the list of timed packs again when the window of a pack or deal closes, if the player came from the list.</summary>
    public void OpenPopupTimePackTemp()
    {
        if (bBefTimePack)
            goPopupTimePack.Active = true;
    }

    /// <summary>Hides the list of timed packs while the window of a pack or deal is open.</summary>
    public void ClosePopupTimePackTemp()
    {
        if (bBefTimePack)
            Hide(goPopupTimePack);
    }

    public void OpenPopupPackBuy() => RunAsBusy(() =>
    {
        bBefPackBuy = true;
        goPopupPackBuy.Active = true;
        ClosePopupTimePackTemp();
    });

    public void ClosePopupPackBuy() => Hide(goPopupPackBuy, then: () =>
    {
        OpenPopupTimePackTemp();
        bBefPackBuy = false;
    });

    /// <summary>Called when a purchase has failed. Shows the popup of a pack again, if it was hidden meanwhile.</summary>
    public void OpenPopupPackBuyTemp()
    {
        if (bBefPackBuy)
            goPopupPackBuy.Active = true;
    }

    /// <summary>Hides the popup of a pack until its purchase has ended. Nothing calls it at the moment: the popup stays open.</summary>
    public void ClosePopupPackBuyTemp()
    {
        if (bBefPackBuy)
            goPopupPackBuy.Active = false;
    }

    /// <summary>Called after the purchase of a pack. Closes the popups that led to it; the list of timed packs doesn't come back.</summary>
    public void ClosePopupPackBuyComp()
    {
        goPopupSpInfo.Active = goPopupSpLvUp.Active = false;
        // A pack that was bought elsewhere, such as in the caravan, leaves the list of timed packs as it is.
        if (bBefPackBuy || goPopupTimeDeal.Active)
        {
            goPopupPackBuy.Active = goPopupTimeDeal.Active = false;
            bBefTimePack = bBefPackBuy = false;
        }
    }

    void ClosePackPopups()
    {
        HidePopups(popup => popup is Popup<PacksWindow> or Popup<PackInfoWindow> or Popup<LevelPackWindow> or Popup<TimePacksWindow> or Popup<TimeDealWindow>);
        bBefTimePack = bBefPackBuy = false;
    }

    public void OpenPopupTimeDeal() => Show(goPopupTimeDeal, then: ClosePopupTimePackTemp);

    public void ClosePopupTimeDeal() => Hide(goPopupTimeDeal, then: OpenPopupTimePackTemp);

    /// <summary>Opens the window of a deal that has just begun. Here the player doesn't come from the list of timed packs, so there is no list to hide.</summary>
    public void OpenPopupTimeDealTemp() => goPopupTimeDeal.Active = true;

    public void OpenPopupSpd() => OpenBoost(goPopupSpdGold.Window.ShowSpd, ShopMgr.SOpenSpdPopup);
    public void OpenPopupGold() => OpenBoost(goPopupSpdGold.Window.ShowGold, ShopMgr.SOpenGoldPopup);
    public void OpenPopupDia() => OpenBoost(goPopupSpdGold.Window.ShowDia, ShopMgr.SOpenDiaPopup);
    public void ClosePopupSpdGold() => Hide(goPopupSpdGold, then: ShopMgr.SCloseSpdGoldPopup);

    /// <param name="show">Chooses which of the popup's boosts are visible. <paramref name="fill"/> then sets their prices and times.</param>
    void OpenBoost(Action show, Action fill) => RunAsBusy(() =>
    {
        show();
        fill();
        goPopupSpdGold.Active = true;
    });
}
