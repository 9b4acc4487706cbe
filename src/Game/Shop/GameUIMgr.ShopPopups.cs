namespace Game;

/// <summary>Packs on offer, and boosts for the battle.</summary>
public partial class GameUIMgr
{
    public Popup goPopupSpPack => field ??= Frame("sppack_name", ClosePopupSpPack);
    public Popup goPopupSpInfo => field ??= Frame("sppack_name", ClosePopupSpInfo, 900);
    public Popup goPopupSpLvUp => field ??= Frame("sppack_lvupsup", ClosePopupSpLvUp);
    public Popup goPopupTimePack => field ??= Frame("timepack_title", ClosePopupTimePack);
    public Popup goPopupPackBuy => field ??= Frame("sppack_name", ClosePopupPackBuy, 900);
    public Popup goPopupTimeDeal => field ??= Frame("timepack_title", ClosePopupTimeDeal, 900);
    public Popup<BoostPopup> goPopupSpdGold => field ??= Place(() => new BoostPopup(ClosePopupSpdGold));

    /// <summary>The list of timed packs comes back when what was opened from it closes; a purchase hides its popup, which comes back when it fails.</summary>
    bool bBefTimePack, bBefPackBuy;

    public bool IsOpenSpPack() => goPopupSpPack.Active;
    public void ShowPpSpPackOnly(bool bshow) => goPopupSpPack.Active = bshow;

    public void OpenPopupSpPack() => Show(goPopupSpPack, then: () =>
    {
        ShopMgr.SReCalcSizeSp(0);
        ShopMgr.SBtnTabSpecialDay();
    });

    public void ClosePopupSpPack() => HideThenRein(goPopupSpPack);
    public void OpenPopupSpInfo() => Show(goPopupSpInfo);
    public void ClosePopupSpInfo() => HideThenRein(goPopupSpInfo);
    public void OpenPopupSpLvUp() => Show(goPopupSpLvUp);
    public void ClosePopupSpLvUp() => HideThenRein(goPopupSpLvUp);

    public void OpenPopupTimePack() => Framed(() =>
    {
        bBefTimePack = true;
        ShopMgr.SSetTimePackUI();
        goPopupTimePack.Active = true;
    });

    public void ClosePopupTimePack() => Hide(goPopupTimePack, then: () =>
    {
        ShopMgr.SInitTimePack();
        CheckAutoRein();
        bBefTimePack = false;
    });

    public void OpenPopupTimePackTemp() => goPopupTimePack.Active |= bBefTimePack;
    public void ClosePopupTimePackTemp() => goPopupTimePack.Active &= !bBefTimePack;

    public void OpenPopupPackBuy() => Framed(() =>
    {
        bBefPackBuy = goPopupPackBuy.Active = true;
        ClosePopupTimePackTemp();
    });

    public void ClosePopupPackBuy() => Hide(goPopupPackBuy, then: () =>
    {
        OpenPopupTimePackTemp();
        bBefPackBuy = false;
    });

    public void OpenPopupPackBuyTemp() => goPopupPackBuy.Active |= bBefPackBuy;
    public void ClosePopupPackBuyTemp() => goPopupPackBuy.Active &= !bBefPackBuy;

    /// <summary>Bought: the list doesn't come back.</summary>
    public void ClosePopupPackBuyComp()
    {
        if (bBefPackBuy)
            goPopupPackBuy.Active = bBefTimePack = bBefPackBuy = false;
    }

    public void OpenPopupTimeDeal() => Show(goPopupTimeDeal, then: () =>
    {
        ShopMgr.SOnTimeDealPopup();
        ClosePopupTimePackTemp();
    });

    public void ClosePopupTimeDeal() => Hide(goPopupTimeDeal, then: () =>
    {
        ShopMgr.SOffTimeDealPopup();
        OpenPopupTimePackTemp();
        CheckAutoRein();
    });

    public void OpenPopupTimeDealTemp()
    {
        ShopMgr.SOnTimeDealPopup();
        goPopupTimeDeal.Active = true;
    }

    public void OpenPopupSpd() => OpenBoost(goPopupSpdGold.Window.ShowSpd, ShopMgr.SOpenSpdPopup);
    public void OpenPopupGold() => OpenBoost(goPopupSpdGold.Window.ShowGold, ShopMgr.SOpenGoldPopup);
    public void OpenPopupDia() => OpenBoost(goPopupSpdGold.Window.ShowDia, ShopMgr.SOpenDiaPopup);
    public void ClosePopupSpdGold() => Hide(goPopupSpdGold, then: ShopMgr.SCloseSpdGoldPopup);

    void OpenBoost(Action show, Action fill) => Framed(() =>
    {
        show();
        fill();
        goPopupSpdGold.Active = true;
    });
}
