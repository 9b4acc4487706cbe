/*
 * Opens and closes the popups for changing the hero and place of the home screen, each created at
 * its first use and then kept. Both lists replace the profile popup, and a plain close goes
 * through ReturnToOpInfo.
 */
namespace Game;

/// <summary>Who greets at home, and where.</summary>
public partial class GameUIMgr
{
    public Popup goPopupIndexChar => field ??= Frame("index_charchange", ClosePopupIndexChar);
    public Popup goPopupIndexBg => field ??= Frame("index_bgchange", ClosePopupIndexBg);
    public Popup goPopupIndexBgBuy => field ??= Frame("index_bg", ClosePopupIndexBgBuy, 900);
    public Popup goPopupIndexBgBuyed => field ??= Frame("index_bg", ClosePopupIndexBgBuyed, 900);

    public void OpenPopupIndexChar() => Show(goPopupIndexChar, then: ClosePopupOpInfoOnly);
    public void ClosePopupIndexChar() => Hide(goPopupIndexChar, then: ReturnToOpInfo);
    /// <summary>
    /// Runs once the server has accepted the new hero; clearing the flag replaces the
    /// ReturnToOpInfo step of a plain close.
    /// </summary>
    public void ClosePopupIndexCharOnly() => Hide(goPopupIndexChar, then: () => bReturnOpInfo = false);
    public void OpenPopupIndexBg() => Show(goPopupIndexBg, then: ClosePopupOpInfoOnly);
    public void ClosePopupIndexBg() => Hide(goPopupIndexBg, then: ReturnToOpInfo);
    /// <summary>
    /// Skips ReturnToOpInfo too, but leaves bReturnOpInfo as it was.
    /// </summary>
    public void ClosePopupIndexBgOnly() => Hide(goPopupIndexBg);

    /// <summary>
    /// The list of places stays open beneath, so closing the offer needs no further step.
    /// </summary>
    public void OpenPopupIndexBgBuy() => Show(goPopupIndexBgBuy);
    public void ClosePopupIndexBgBuy() => Hide(goPopupIndexBgBuy);
    public void OpenPopupIndexBgBuyed() => Show(goPopupIndexBgBuyed);
    public void ClosePopupIndexBgBuyed() => Hide(goPopupIndexBgBuyed);
}
