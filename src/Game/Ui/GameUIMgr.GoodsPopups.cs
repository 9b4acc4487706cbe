namespace Game;

/// <summary>Goods that the player got, or asks about.</summary>
public partial class GameUIMgr
{
    public Popup goPpGoodsGet => field ??= Frame(null, ClosePopupGoodsGet);
    public Popup goPpGoodsInfo => field ??= Frame("all_info", ClosePopupGoodsInfo, 700);

    /// <summary>What the player got is shown.</summary>
    public bool bPnGoodsInfo;

    public void ClosePopupGoodsGet() => goPpGoodsGet.Active = bPnGoodsInfo = false;
    public void ClosePopupGoodsInfo() => goPpGoodsInfo.Active = false;
}
