/*
 * Fills the goods tab of the storage and opens the info of a kind of ticket. ReInitExGoods reads
 * the counts from DataMgr anew on each call, so whatever changes them must call it again;
 * RefreshGoodsIfOpen does so only while that tab is visible.
 */
namespace Game;

/// <summary>Goods that the player holds: boxes, tickets, and tokens of the event.</summary>
public partial class StorageMgr
{
    void RefreshGoodsIfOpen()
    {
        // IsOpen is tested first because the window is reached through Screen, which needs a live
        // game screen. Skipping a closed tab loses nothing, as choosing it fills the list again.
        if (IsOpen && iCurVTab == Goods)
            ReInitExGoods();
    }

    public void ReInitExGoods()
    {
        const int allKinds = -1;
        var boxText = StringMgr.GetItemDesc(Global.TYPE_EBOX, allKinds);
        GoodsView[] goods =
        [
            new(Global.TYPE_EBOX, LocalizationText.GetText("all_haveebox"), boxText, DataMgr.GetHaveEBox(), BtnEBoxPressed),
            new(GoodsView.Tokens, LocalizationText.GetText("goods_evtoken"), LocalizationText.GetText("evdg_con1"), DataMgr.playEvDgData?.MatCount ?? 0, Press: null),
            TicketsView(Global.TYPE_NSUMMON, DataMgr.playData.NSummons, BtnExGoodsItemNSummonPressed),
            TicketsView(Global.TYPE_SSUMMON, DataMgr.playData.SSummons, BtnExGoodsItemSSummonPressed),
        ];
        // Goods with a count of 0 get no row: with 0 boxes and 4 tickets, only the tickets appear.
        // Event tokens count as 0 while playEvDgData is null.
        Window.Goods.Show(goods.Where(row => row.Count > 0));
    }

    static GoodsView TicketsView(int type, long count, Action press)
        => new(type, StringMgr.GetItemName(type, isubtype: 0), StringMgr.GetItemDesc(type, isubtype: 0), count, press);

    /// <summary>
    /// Reads the count at the press, not the one from when the row was made.
    /// </summary>
    public void BtnExGoodsItemNSummonPressed() => OpenTicketsInfo(Global.TYPE_NSUMMON, DataMgr.playData.NSummons);
    public void BtnExGoodsItemSSummonPressed() => OpenTicketsInfo(Global.TYPE_SSUMMON, DataMgr.playData.SSummons);

    static void OpenTicketsInfo(int type, long count) => Screen.OpenPopupGoodsInfo(type, isubtype: 0, count, strcnt: null);
}
