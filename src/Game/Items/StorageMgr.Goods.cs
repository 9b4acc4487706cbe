namespace Game;

/// <summary>Goods that the player holds: boxes, tickets, and tokens of the event.</summary>
public partial class StorageMgr
{
    void ReInitGoods()
    {
        if (IsOpen && iCurVTab == Goods)
            ReInitExGoods();
    }

    public void ReInitExGoods() => Window.Goods.Show(new GoodsView[]
    {
        new(Global.TYPE_EBOX, LocalizationText.GetText("all_haveebox"), StringMgr.GetItemDesc(Global.TYPE_EBOX, -1), DataMgr.GetHaveEBox(), BtnEBoxPressed), // of all kinds
        new(-1, LocalizationText.GetText("goods_evtoken"), LocalizationText.GetText("evdg_con1"), DataMgr.playEvDgData?.MatCount ?? 0, null),
        Good(Global.TYPE_NSUMMON, DataMgr.playData.NSummons, BtnExGoodsItemNSummonPressed),
        Good(Global.TYPE_SSUMMON, DataMgr.playData.SSummons, BtnExGoodsItemSSummonPressed),
    }.Where(good => good.Count > 0));

    static GoodsView Good(int type, long count, Action press)
        => new(type, StringMgr.GetItemName(type, 0), StringMgr.GetItemDesc(type, 0), count, press);

    public void BtnExGoodsItemNSummonPressed() => Screen.OpenPopupGoodsInfo(Global.TYPE_NSUMMON, 0, DataMgr.playData.NSummons, null);
    public void BtnExGoodsItemSSummonPressed() => Screen.OpenPopupGoodsInfo(Global.TYPE_SSUMMON, 0, DataMgr.playData.SSummons, null);
}
