using Engine;
using static Game.Global;

namespace Game;

/// <summary>The popups for goods that the player has got, or asks about.</summary>
public partial class GameUIMgr
{
    public Popup<GoodsGetPopup> goPpGoodsGet => field ??= MakePopup(() => new GoodsGetPopup(ClosePopupGoodsGet), back: ClosePopupGoodsGet, closedWithAll: () =>
    {
        waitingGoods.Clear();
        ClosePopupGoodsGet();
    });
    public Popup<GoodsInfoPopup> goPpGoodsInfo => field ??= MakePopup(() => new GoodsInfoPopup(ClosePopupGoodsInfo, goToGet: BtnGoToGoodsGet, goToUse: BtnGoToGoodsUse));

    /// <summary>Whether <see cref="goPpGoodsGet"/> is open, in spite of the name.</summary>
    public bool bPnGoodsInfo;

    /// <summary>
    /// Goods that came while the popup for received goods was open: each action opens it again with some of them. This happens when a late reply arrives just
    /// before the next one.
    /// </summary>
    readonly Queue<Action> waitingGoods = [];

    /// <param name="gettype">The screen that gave them: some send them by mail.</param>
    public void OpenPopupGoodsGet(List<GoodsGet> goods, int gettype)
    {
        bPnGoodsInfo = true;
        var remarkKey = RemarkKeyOf(gettype, goods);
        if (remarkKey != null)
            MailMgr.SLoadMailFake(); // marks the mailbox
        if (goPpGoodsGet.Active)
        {
            waitingGoods.Enqueue(() => OpenPopupGoodsGet(goods, gettype));
            return;
        }
        if (gettype == MOVE_SHOP_ITEM_SUB && BoughtRow(goods[0]) is { } row)
            goPpGoodsGet.Window.Show(ProductRules.NameOf(row), ProductRules.EffectOf(row, row.BuyCount), row.Path);
        else
        {
            var remark = remarkKey == null ? null : LocalizationText.GetText(remarkKey);
            goPpGoodsGet.Window.Show(goods, remark);
        }
        goPpGoodsGet.Active = true;
    }

    /// <summary>The key of the remark that the goods are in the mail; null if they aren't.</summary>
    static string? RemarkKeyOf(int gettype, List<GoodsGet> goods) => gettype switch
    {
        MOVE_SHOP_PACK or MOVE_BSCH_SHOP or MOVE_DREAMSLOT or MOVE_SPSHOP_DAY or MOVE_SPSHOP_WEEK or MOVE_SPSHOP_SPECIAL
            or MOVE_ARENA or MOVE_ARENA_SHOP or MOVE_EVENT_MAYDAY => "msg_confirmmailget",
        MOVE_SPSHOP_SPECIALLV => "msg_confirmmaillv",
        MOVE_ACHIEVE when goods.Exists(good => GoodsWays.AreMailed(good.ItemType, good.SubType)) => "msg_confirmmailget", // not all goods of achievements are mailed
        _ => null,
    };

    /// <summary>
    /// The shop's row of a bought boost or upgrade, for which <c>ItemType</c> is the tab of the shop and <c>SubType</c> the row in it. Null for other goods.
    /// </summary>
    static sShopData? BoughtRow(GoodsGet good)
    {
        var (tab, index) = (good.ItemType, good.SubType);
        // Gold doesn't come here, as the shop sends it with MOVE_SHOP_ITEM. If it did, its type, 0, would be taken for the tab SHOP_TYPE_ITEM.
        var isGold = good.biItemCount != 0; // only gold has its amount there
        var isBoostOrUpgrade = !isGold && (tab is SHOP_TYPE_ITEM or SHOP_TYPE_PREMIUM);
        return isBoostOrUpgrade ? DataMgr.shopDataWList?.ElementAtOrDefault(tab)?.ElementAtOrDefault(index) : null;
    }

    public void ClosePopupGoodsGet()
    {
        Hide(goPpGoodsGet);
        bPnGoodsInfo = false;
        if (!waitingGoods.TryDequeue(out var open))
            return;
        open();
        Input.MarkNewContent();
    }

    public void OpenPopupGoodsInfo(int itype, int isubtype, long icnt, string? strcnt)
    {
        goPpGoodsInfo.Window.Show(itype, isubtype, icnt, strcnt);
        goPpGoodsInfo.Active = true;
    }

    public void ClosePopupGoodsInfo() => Hide(goPpGoodsInfo);

    public void BtnGoToGoodsGet() => GoToGoods(goPpGoodsInfo.Window.iGoodsGetGo);
    public void BtnGoToGoodsUse() => GoToGoods(goPpGoodsInfo.Window.iGoodsUseGo);

    void GoToGoods(int move)
    {
        if (move >= 0)
            Go(CloseAllAndGo);

        void CloseAllAndGo() => RunUnlessBusy(() =>
        {
            CloseAllPopup();
            GoToMove(move);
        });
    }
}
