/*
 * Opens and closes the list of all characters' trophies, which trades places with goPopupOpInfo,
 * and the popup with one character's trophies. CharAchMgr fills both and handles their claims.
 */
namespace Game;

public partial class GameUIMgr
{
    public Popup<TrophiesWindow> goPopupTrophy => field ??= MakePopup(() => new TrophiesWindow(
        ClosePopupTrophy,
        open: hero => CharAchMgr.curMgr?.OpenCharInfoTrophy(hero),
        takeAll: () => CharAchMgr.curMgr?.TakeAll()));

    public bool IsOpenPopupTrophy() => goPopupTrophy.Active;

    public void OpenPopupTrophy() => RunAsBusy(() =>
    {
        // Must come first: CharAchMgr.ShowTrophies does nothing unless this popup is active.
        Swap(goPopupOpInfo, goPopupTrophy);
        CharAchMgr.SOpenPopupTrophy();
    });

    public void ClosePopupTrophy() => Swap(goPopupTrophy, goPopupOpInfo);

    public Popup<HeroTrophies> goPopupCharAch
        => field ??= MakePopup(() => new HeroTrophies(ClosePopupCharAch, () => CharAchMgr.curMgr?.CharAchGetAll()));

    public void OpenPopupCharAch() => Show(goPopupCharAch, then: CharAchMgr.SOpenPopupCharAch);
    public void ClosePopupCharAch() => Hide(goPopupCharAch);
}
