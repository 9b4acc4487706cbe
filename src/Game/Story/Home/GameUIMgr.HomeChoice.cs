namespace Game;

/// <summary>The popups that choose the hero and the place of the home screen.</summary>
public partial class GameUIMgr
{
    public Popup<HomeChooser> goPopupIndexChar => field ??= MakePopup(() => new HomeChooser(
        title: "index_charchange", text: "index_charmsg", IndexMgr.ChoiceOfHero,
        close: ClosePopupIndexChar, choose: IndexMgr.SCharSelected, apply: IndexMgr.SBtnIndexCharApplyPressed));
    public Popup<HomeChooser> goPopupIndexBg => field ??= MakePopup(() => new HomeChooser(
        title: "index_bgchange", text: "index_bgmsg", IndexMgr.ChoiceOfPlace,
        close: ClosePopupIndexBg, choose: IndexMgr.SBgSelected, apply: IndexMgr.SBtnIndexBgApplyPressed));
    public Popup<PlaceOffer> goPopupIndexBgBuy
        => field ??= MakePopup(() => new PlaceOffer("index_bgbuymsg", close: ClosePopupIndexBgBuy, buy: IndexMgr.SBtnIndexBgBuyPressed));
    public Popup<PlaceOffer> goPopupIndexBgBuyed => field ??= MakePopup(() => new PlaceOffer("index_bgbuyedmsg", close: ClosePopupIndexBgBuyed));

    public void OpenPopupIndexChar() => Show(goPopupIndexChar, then: ClosePopupOpInfoOnly);
    public void ClosePopupIndexChar() => Hide(goPopupIndexChar, then: ReturnToOpInfo);

    /// <summary>Closes the choice after a new hero was set. The profile doesn't open again.</summary>
    public void ClosePopupIndexCharOnly() => Hide(goPopupIndexChar, then: () => bReturnOpInfo = false);

    public void OpenPopupIndexBg() => Show(goPopupIndexBg, then: ClosePopupOpInfoOnly);
    public void ClosePopupIndexBg() => Hide(goPopupIndexBg, then: ReturnToOpInfo);

    /// <summary>
    /// Closes the choice after a new place was set. The profile doesn't open again. Unlike after the choice of a hero, <see cref="bReturnOpInfo"/> isn't cleared,
    /// so the profile may still open when the player closes the next choice.
    /// </summary>
    public void ClosePopupIndexBgOnly() => Hide(goPopupIndexBg);

    public void OpenPopupIndexBgBuy() => Show(goPopupIndexBgBuy);
    public void ClosePopupIndexBgBuy() => Hide(goPopupIndexBgBuy);
    public void OpenPopupIndexBgBuyed() => Show(goPopupIndexBgBuyed);
    public void ClosePopupIndexBgBuyed() => Hide(goPopupIndexBgBuyed);
}
