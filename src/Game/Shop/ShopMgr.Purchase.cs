using System.Collections;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

/// <summary>The purchase itself. The server charges it once, however often its reply gets lost. Its result is taken over here.</summary>
public partial class ShopMgr
{
    void Order(sShopData row) => Run(SvPostBuyItem(row, offeredGold));

    /// <param name="gold">For a purchase of gold: the amount that the player has read.</param>
    IEnumerator SvPostBuyItem(sShopData row, BigInteger gold) => new Request<JsonShopBuyData>(URL_ShopBuy)
    {
        Body = new jIdLvBody(row.ID, dataLv: 1), // a single piece
        Tries = 2,
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts =
        {
            [ERROR_503_INVALID_REQUEST] = "error_invalidrequest",
            [ERROR_503_INVALID_DATA] = "error_noshop",
            [ERROR_503_DISCREPANT_DETAIL] = "error_nobuy",
            [ERROR_503_END_OF_SALE_PRODUCT] = "error_nobuyshop",
        },
        ErrorActions =
        {
            // A player who has watched an advertisement for diamonds isn't asked to buy some. At the moment the server
            // never sends this code for an advertisement.
            [ERROR_503_NOT_ENOUGH_CURRENCY] = row is { BuyType: TYPE_ADS, ItemType: TYPE_DIA }
                ? () => Dialogs.ShowText("error_nobuy")
                : PurchaseChecks.OfferDiamonds,
        },
        Failed = code =>
        {
            BlockAfterFailure(row);
            if (code is ERROR_503_END_OF_SALE_PRODUCT or ERROR_503_DISCREPANT_DETAIL)
                ReloadShop(); // the shop on the screen is out of date
        },
        IsComplete = reply => reply.goods is { HasDiamonds: true },
        Done = reply =>
        {
            var bought = PresentRowOf(row);
            ApplyBuyCount(bought, reply);
            ApplyReply(bought, reply);
            ReportPurchase(bought);
            ProcessShopBuyComp(bought, reply, gold);
            Renew();
            page?.ShowBuyEfc(bought.ID);
            ConnectDBMgr.UpdatePlayData(DataMgr.playData);
            SingleMgr.Instance.Run(SvPostGetItem(reply.logId)); // this manager may have been removed with its screen
        },
    }.Send();

    /// <summary>The same product in the present shop, which may have been reloaded since the request.</summary>
    static sShopData PresentRowOf(sShopData row) => RowAt(row.ShopType, IndexOf(row)) ?? row;

    static void ReloadShop()
    {
        TimeUtils.bRenewShop = true;
        DataPassManager.Instance.RenewCharShopImg(); // reloads what is marked as out of date
    }

    static void ApplyBuyCount(sShopData row, JsonShopBuyData reply)
    {
        if (row is { BuyType: TYPE_ADS, ItemType: TYPE_DIA })
        {
            DataMgr.AdsDiaCnt = reply.buyCount;
            return;
        }
        row.BuyCount = reply.buyCount;
        DataMgr.ApplyEffectOf(row);
        ConnectDBMgr.UpdateShopData(row.ID, row.BuyCount);
    }

    /// <summary>Updates what the server counts: goods, boxes, dungeon entries, waiting times and boosts.</summary>
    static void ApplyReply(sShopData row, JsonShopBuyData reply)
    {
        GameMgr.SetGoods(reply.goods);
        GameMgr.SetEquipBox(reply.equipData);
        if (reply.playData is { } player)
        {
            (DataMgr.playData.DgJoin, DataMgr.playData.AddDgJoin) = (player.DgJoin, player.AddDgJoin);
            DungeonMgr.curMgr?.SetDgJoin();
        }
        if (reply.playDreamSlotData != null)
            DataMgr.playDreamSlotData = reply.playDreamSlotData;
        if (reply.itemTimeData is { } wait)
            DataMgr.GetLimitTime(wait.TYPE, wait.NUM).LimitTime = wait.LimitTime;
        if (reply.leftTimeData is { TYPE: LT_BOOST } boost)
            UseTimeMgr.curMgr?.SetBoostTime(boost.NUM, boost.LimitTime, bads: row.BuyType == TYPE_ADS);
    }

    static void ReportPurchase(sShopData row)
    {
        if (row.BuyType == TYPE_DIA)
            AnalyticsMgr.EventUseDia($"ShopBuy_{row.ID}", row.BuyPriceInt);
        AnalyticsMgr.EventBuyShop(row.ID);
    }

    /// <summary>Shows what was bought. Gold is also added here, because only the game counts it. Packs arrive by mail.</summary>
    void ProcessShopBuyComp(sShopData row, JsonShopBuyData reply, BigInteger gold)
    {
        if (row.ItemType == TYPE_PACKAGE)
            Screen?.ClosePopupPackBuyComp();
        List<GoodsGet> addedGold = [];
        if (row.ItemType == TYPE_GOLD)
            addedGold = GameMgr.AddOwnGoods(reply.ownGoods, offered: gold);
        var goods = row.ItemType switch
        {
            TYPE_GOLD => addedGold,
            TYPE_PACKAGE => ProductRules.PartsOf(row),
            // The popup describes these by their row in the shop, which it finds by tab and index.
            TYPE_BOOST or TYPE_INCEFC or TYPE_SPECIAL or TYPE_DUNGEON => [new(itemType: row.ShopType, subType: IndexOf(row), count: 0L)],
            _ => GoodsGet.RecvGoods(reply.recvGoods ?? new()),
        };
        if (goods.Count > 0)
            GameUIMgr.SOpenPopupGoodsGet(goods, PlaceOf(row));
    }

    /// <summary>Where the product was bought. The popup for the goods depends on it, for example says that packs come by mail.</summary>
    static int PlaceOf(sShopData row) => (row.ShopType, row.ItemType) switch
    {
        (SHOP_TYPE_DAY, _) => MOVE_SPSHOP_DAY,
        (SHOP_TYPE_WEEK, _) => MOVE_SPSHOP_WEEK,
        (SHOP_TYPE_LIMIT, _) => PackRules.Levels.ContainsKey(row.SubType) ? MOVE_SPSHOP_SPECIALLV : MOVE_SPSHOP_SPECIAL,
        (_, TYPE_PACKAGE) => MOVE_SHOP_PACK,
        (_, TYPE_BOOST or TYPE_INCEFC or TYPE_SPECIAL or TYPE_DUNGEON) => MOVE_SHOP_ITEM_SUB,
        (_, TYPE_DIA) => MOVE_SHOP_DIA,
        _ => MOVE_SHOP_ITEM,
    };

    /// <summary>Tells the server that the purchase has arrived. The player sees no error if that fails.</summary>
    static IEnumerator SvPostGetItem(int logid) => new Request<ErrorCodeMsg>(URL_ShopGet)
    {
        Body = new jIdLvBody { dataId = logid },
        Tries = 2,
        AsksForNetwork = false,
        FailureTexts = FailureTexts.None,
        IsComplete = reply => reply.code == 0,
    }.Send();
}
