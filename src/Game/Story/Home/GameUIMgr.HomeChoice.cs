namespace Game;

/// <summary>The popups that choose the hero and the place of the home screen.</summary>
public partial class GameUIMgr
{
    public Popup<HomeChooser> goPopupIndexChar => field ??= MakePopup(() => new HomeChooser(
        "index_charchange", "index_charmsg", IndexMgr.LookOfHero, ClosePopupIndexChar, IndexMgr.SCharSelected, IndexMgr.SBtnIndexCharApplyPressed));
    public Popup<HomeChooser> goPopupIndexBg => field ??= MakePopup(() => new HomeChooser(
        "index_bgchange", "index_bgmsg", IndexMgr.LookOfPlace, ClosePopupIndexBg, IndexMgr.SBgSelected, IndexMgr.SBtnIndexBgApplyPressed));
    public Popup<PlaceOffer> goPopupIndexBgBuy
        => field ??= MakePopup(() => new PlaceOffer("index_bgbuymsg", ClosePopupIndexBgBuy, IndexMgr.SBtnIndexBgBuyPressed));
    public Popup<PlaceOffer> goPopupIndexBgBuyed => field ??= MakePopup(() => new PlaceOffer("index_bgbuyedmsg", ClosePopupIndexBgBuyed));

    public void OpenPopupIndexChar() => Show(goPopupIndexChar, then: ClosePopupOpInfoOnly);
    public void ClosePopupIndexChar() => Hide(goPopupIndexChar, then: ReturnToOpInfo);

    /// <summary>Closes the choice of a hero without returning to the profile, and forgets that it was opened from there.</summary>
    public void ClosePopupIndexCharOnly() => Hide(goPopupIndexChar, then: () => bReturnOpInfo = false);

    public void OpenPopupIndexBg() => Show(goPopupIndexBg, then: ClosePopupOpInfoOnly);
    public void ClosePopupIndexBg() => Hide(goPopupIndexBg, then: ReturnToOpInfo);

    /// <summary>Closes the choice of a place without returning to the profile. <see cref="bReturnOpInfo"/> keeps its value.</summary>
    public void ClosePopupIndexBgOnly() => Hide(goPopupIndexBg);

    public void OpenPopupIndexBgBuy() => Show(goPopupIndexBgBuy);
    public void ClosePopupIndexBgBuy() => Hide(goPopupIndexBgBuy);
    public void OpenPopupIndexBgBuyed() => Show(goPopupIndexBgBuyed);
    public void ClosePopupIndexBgBuyed() => Hide(goPopupIndexBgBuyed);
}
