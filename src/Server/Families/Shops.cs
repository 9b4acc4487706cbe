using Game;
using static Server.Operation;

namespace Server;

static class Shops
{
    public static readonly Operation[] Operations =
    [
        Post(Global.URL_ShopBuy, Buy),
        Post(Global.URL_ShopGet, _ => Ok), // the game confirms a purchase, which has no effect here
        Post(Global.URL_TimeDeal, OpenDeal),
    ];

    const int ForDiamonds = 1, ForAdvertisement = 2;

    static readonly TimeSpan DealTime = TimeSpan.FromHours(24);

    static jShopData PurchasesOf(Player player, int id) => Array.Find(player.Shop, purchase => purchase.ID == id) ?? throw new RefusedException(Unknown);

    static object Buy(RequestContext request, int id)
    {
        var (player, product) = (request.Player, MasterData.Shop.GetOrRefuse(id));
        Require(IsSold(request, product), NotSold);
        JsonShopBuyData reply = new() { buyCount = PayAndCount(request, product) };
        var isLimitReached = reply.buyCount >= product.BuyMulti;
        var startsWait = product.ReBuyTime > 0 && (product.BuyType == ForAdvertisement || isLimitReached);
        if (startsWait)
        {
            reply.itemTimeData = player.GetOrAddTimer(Global.LT_SHOP, product.ID);
            reply.itemTimeData.LimitTime = request.Now.AddSeconds(product.ReBuyTime);
        }
        var eventGoods = MonthEvent.GoodsCountFor(product.ID);
        if (eventGoods > 0)
        {
            request.Give(Global.TYPE_PAYEVENT_ITEM, subType: 0, eventGoods);
            reply.payEventGoods = new() { getGoods = eventGoods };
        }
        Deliver(request, product, reply);
        player.Purchases++;
        reply.logId = player.Purchases;
        reply.recvGoods = request.Received;
        reply.goods = player.Goods();
        if (request.Received.EBoxes.Any(count => count > 0))
            reply.equipData = player.CompleteEquipData();
        return reply;
    }

    static bool IsSold(RequestContext request, dShopData product)
    {
        if (PackRules.FirstDays.TryGetValue(product.SubType, out var days) && request.Now >= request.Player.SignIn.AddDays(days))
            return false;
        var isDealRunning = Array.Exists(request.Player.Deals, deal => deal.ID == product.ID && deal.EndAt > request.Now);
        if (product.ShopType == Global.SHOP_TYPE_TIME_DEAL && !isDealRunning)
            return false;
        return product.IsVisible;
    }

    /// <summary>
    /// Checks limit and waiting time, takes the price and counts the purchase. Goods for diamonds can be bought up to their limit, then there is a wait, and
    /// the limit starts again. For advertisements there is a wait after each one, and the limit is that of the day.
    /// </summary>
    /// <returns>How often it has been bought, this time included.</returns>
    static int PayAndCount(RequestContext request, dShopData product)
    {
        var player = request.Player;
        var purchases = PurchasesOf(player, product.ID);
        var limit = product.BuyMulti; // 0 for none
        Require(product.ReBuyTime == 0 || player.GetOrAddTimer(Global.LT_SHOP, product.ID).LimitTime <= request.Now, StateDiffers);
        if (product is { ReBuyTime: > 0, BuyType: ForDiamonds } && purchases.BuyCount >= limit)
            purchases.BuyCount = 0; // the wait after the last purchase is over
        Require(product.BuyType is ForDiamonds or ForAdvertisement, Unknown);
        if (product is { BuyType: ForAdvertisement, ItemType: Global.TYPE_DIA })
            return CountDiamondAd(player);
        Require(limit == 0 || purchases.BuyCount < limit, StateDiffers);
        if (product.BuyType == ForDiamonds)
            player.PayDiamonds(product.BuyPriceKO);
        purchases.BuyCount++;
        return purchases.BuyCount;
    }

    /// <summary>Counts an advertisement that brings diamonds. All products of this kind share one limit a day.</summary>
    static int CountDiamondAd(Player player)
    {
        Require(player.Day.AdsDiaCnt < MasterData.Constants.LimitAdsDia, StateDiffers);
        player.Day.AdsDiaCnt++;
        return player.Day.AdsDiaCnt;
    }

    static void Deliver(RequestContext request, dShopData product, JsonShopBuyData reply)
    {
        var player = request.Player;
        switch (product.ItemType)
        {
            case Global.TYPE_PACKAGE:
                SendPack(player, product, request.Now);
                if (PackRules.Boosts.TryGetValue(product.SubType, out var boost))
                    reply.leftTimeData = Prolong(request, boost.Boost, TimeSpan.FromDays(boost.Days));
                break;
            case Global.TYPE_BOOST:
                var isSlowBoostForAd = product.BuyType == ForAdvertisement && product.SubType == Global.LT_B_Accel2;
                var hasFastBoost = player.GetOrAddTimer(Global.LT_BOOST, Global.LT_B_Accel3).LimitTime > request.Now;
                // An advertisement can't bring the slower boost while the faster one runs.
                Require(!(isSlowBoostForAd && hasFastBoost), StateDiffers);
                reply.leftTimeData = Prolong(request, product.SubType, TimeSpan.FromSeconds(product.ItemCount1));
                break;
            case Global.TYPE_DUNGEON:
                player.Play.AddDgJoin += (int)product.ItemCount1;
                player.Play.DgJoin = Math.Max(player.Play.DgJoin, Dungeons.MaxEntries(player.Play));
                reply.playData = player.CompletePlayData();
                reply.playDreamSlotData = SlotMachine.StateOf(player); // without it, older versions of the game would lose this state
                break;
            case Global.TYPE_GOLD:
                // The game calculates the gold from this count, because it depends on the player's stage.
                player.LetGameAdd(new() { ItemType = Global.TYPE_GOLD, ShopCount = product.ItemCount1 });
                reply.ownGoods = player.OwnGoods;
                break;
            case Global.TYPE_INCEFC or Global.TYPE_SPECIAL:
                break; // the game computes these from the number of purchases
            default:
                var isMonthly = product.SubType == Global.STYPE_DIA_MONTHLY; // a mark for the limit, and no kind of diamonds
                var subType = isMonthly ? 0 : product.SubType;
                request.Give(product.ItemType, subType, product.ItemCount1, product.Name);
                break;
        }
    }

    static jLimitTimeData Prolong(RequestContext request, int boost, TimeSpan time)
    {
        var timer = request.Player.GetOrAddTimer(Global.LT_BOOST, boost);
        var isRunning = timer.LimitTime > request.Now;
        timer.LimitTime = (isRunning ? timer.LimitTime : request.Now) + time;
        return timer;
    }

    static void SendPack(Player player, dShopData pack, DateTime now)
    {
        if (PackRules.Levels.ContainsKey(pack.SubType))
            SendLevelParts(player, now);
        else
            foreach (var part in PartsOf(pack))
                Mailbox.Add(player, now, part.ItemType, part.SubType, part.ItemCount, pack.Name);
    }

    static GoodsGet[] PartsOf(dShopData pack)
    {
        GoodsGet[] parts =
        [
            new(pack.RewType1, pack.RewSubType1, pack.ItemCount1), new(pack.RewType2, pack.RewSubType2, pack.ItemCount2),
            new(pack.RewType3, pack.RewSubType3, pack.ItemCount3), new(pack.RewType4, pack.RewSubType4, pack.ItemCount4),
        ];
        return Array.FindAll(parts, part => part.ItemType >= 0);
    }

    /// <summary>Sends the parts of bought level packs whose level the player has reached.</summary>
    public static void SendLevelParts(Player player, DateTime now)
    {
        foreach (var pack in MasterData.Tables.shopDatas!)
        {
            var isBought = Array.Exists(player.Shop, purchases => purchases.ID == pack.ID && purchases.BuyCount > 0);
            if (!isBought || !PackRules.Levels.TryGetValue(pack.SubType, out var levels))
                continue;
            var sent = Array.Find(player.LevelParts, part => part.ID == pack.ID); // its BuyCount is the number of parts sent
            if (sent == null)
            {
                sent = new() { ID = pack.ID };
                player.LevelParts = [.. player.LevelParts, sent];
            }
            var parts = PartsOf(pack);
            while (sent.BuyCount < parts.Length && player.Play.OperatorLevel >= levels[sent.BuyCount])
            {
                var part = parts[sent.BuyCount];
                Mailbox.Add(player, now, part.ItemType, part.SubType, part.ItemCount, pack.Name);
                sent.BuyCount++;
            }
        }
    }

    public static void ResetLimits(Player player, bool isNewWeek, bool isNewMonth)
    {
        foreach (var purchases in player.Shop)
        {
            var product = MasterData.Shop[purchases.ID];
            var isDaily = product.ShopType == Global.SHOP_TYPE_DAY || product.ReBuyTime > 0;
            var isWeekly = product.ShopType == Global.SHOP_TYPE_WEEK;
            var isMonthly = product.SubType is Global.STYPE_DIA_MONTHLY or Global.STYPE_PACK_Monthly;
            if (isDaily || (isNewWeek && isWeekly) || (isNewMonth && isMonthly))
                purchases.BuyCount = 0;
        }
    }

    static object OpenDeal(RequestContext request, int id)
    {
        Require(Array.Exists(MasterData.Tables.timeDealDatas!, deal => deal.ID == id), Unknown);
        if (!Array.Exists(request.Player.Deals, deal => deal.ID == id))
            request.Player.Deals = [.. request.Player.Deals, new() { ID = id, EndAt = request.Now + DealTime }];
        return new dTimeDealReturnData { timeDealDatas = request.Player.Deals };
    }
}
