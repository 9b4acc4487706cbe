namespace Game;

/// <summary>What characters achieve, and the trophies that it pays.</summary>
public partial class GameUIMgr
{
    public Popup goPopupTrophy => field ??= Frame("goods_trophy", ClosePopupTrophy);

    public bool IsOpenPopupTrophy() => goPopupTrophy.Active;

    public void OpenPopupTrophy() => Framed(() =>
    {
        Swap(goPopupOpInfo, goPopupTrophy);
        CharAchMgr.SOpenPopupTrophy();
    });

    public void ClosePopupTrophy() => Swap(goPopupTrophy, goPopupOpInfo);
    public Popup goPopupCharAch => field ??= Frame("char_ach", ClosePopupCharAch);

    public void OpenPopupCharAch() => Show(goPopupCharAch, then: CharAchMgr.SOpenPopupCharAch);
    public void ClosePopupCharAch() => Hide(goPopupCharAch);
}
