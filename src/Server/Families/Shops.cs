using Game;
using static Server.Operation;

namespace Server;

/// <summary>The shop, its packs and its offers that last a short time.</summary>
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

    static jShopData CountOf(Player player, int id) => Array.Find(player.Shop, row => row.ID == id) ?? throw new RefusedException(Unknown);

    static object Buy(RequestContext request, int id)
    {
        var (player, row) = (request.Player, MasterData.Shop.Named(id));
        Require(IsSold(request, row), NotSold);
        JsonShopBuyData reply = new();
        reply.buyCount = Charge(request, row);
        if (row.ReBuyTime > 0 && (row.BuyType == ForAdvertisement || reply.buyCount >= row.BuyMulti))
        {
            reply.itemTimeData = player.Timer(Global.LT_SHOP, row.ID);
            reply.itemTimeData.LimitTime = request.Now.AddSeconds(row.ReBuyTime);
        }
        var eventGoods = MonthEvent.GoodsWith(row.ID);
        if (eventGoods > 0)
        {
            request.Give(Global.TYPE_PAYEVENT_ITEM, subType: 0, eventGoods);
            reply.payEventGoods = new() { getGoods = eventGoods };
        }
        Deliver(request, row, reply);
        reply.logId = ++player.Purchases;
        (reply.recvGoods, reply.goods) = (request.Received, player.Goods());
        if (request.Received.EBoxes.Any(count => count > 0))
            reply.equipData = player.EquipData();
        return reply;
    }

    static bool IsSold(RequestContext request, dShopData row)
    {
        if (PackRules.FirstDays.TryGetValue(row.SubType, out var days) && request.Now >= request.Player.SignIn.AddDays(days))
            return false;
        if (row.ShopType == Global.SHOP_TYPE_TIME_DEAL && !Array.Exists(request.Player.Deals, deal => deal.ID == row.ID && deal.EndAt > request.Now))
            return false;
        return row.IsVisible;
    }

    /// <summary>
    /// Checks limit and waiting time, and takes the price. Goods for diamonds can be bought up to their limit, then there is a wait, and the limit starts
    /// again. For advertisements there is a wait after each one, and the limit is that of the day.
    /// </summary>
    /// <returns>How often it has been bought, this time included.</returns>
    static int Charge(RequestContext request, dShopData row)
    {
        var (player, count) = (request.Player, CountOf(request.Player, row.ID));
        Require(row.ReBuyTime == 0 || player.Timer(Global.LT_SHOP, row.ID).LimitTime <= request.Now, StateDiffers);
        if (row is { ReBuyTime: > 0, BuyType: ForDiamonds } && count.BuyCount >= row.BuyMulti)
            count.BuyCount = 0;
        Require(row.BuyType is ForDiamonds or ForAdvertisement, Unknown);
        if (row is { BuyType: ForAdvertisement, ItemType: Global.TYPE_DIA })
        {
            Require(player.Day.AdsDiaCnt < MasterData.Constants.LimitAdsDia, StateDiffers);
            return ++player.Day.AdsDiaCnt;
        }
        Require(row.BuyMulti == 0 || count.BuyCount < row.BuyMulti, StateDiffers);
        if (row.BuyType == ForDiamonds)
            player.PayDiamonds(row.BuyPriceKO);
        return ++count.BuyCount;
    }

    static void Deliver(RequestContext request, dShopData row, JsonShopBuyData reply)
    {
        var player = request.Player;
        switch (row.ItemType)
        {
            case Global.TYPE_PACKAGE:
                SendPack(player, row, request.Now);
                if (PackRules.Boosts.TryGetValue(row.SubType, out var boost))
                    reply.leftTimeData = Prolong(request, boost.Boost, TimeSpan.FromDays(boost.Days));
                break;
            case Global.TYPE_BOOST:
                var isSlowBoostForAd = row.BuyType == ForAdvertisement && row.SubType == Global.LT_B_Accel2;
                var hasFastBoost = player.Timer(Global.LT_BOOST, Global.LT_B_Accel3).LimitTime > request.Now;
                // An advertisement can't bring the slower boost while the faster one runs.
                Require(!isSlowBoostForAd || !hasFastBoost, StateDiffers);
                reply.leftTimeData = Prolong(request, row.SubType, TimeSpan.FromSeconds(row.ItemCount1));
                break;
            case Global.TYPE_DUNGEON:
                player.Play.AddDgJoin += (int)row.ItemCount1;
                player.Play.DgJoin = Math.Max(player.Play.DgJoin, Dungeons.MaxEntries(player.Play));
                reply.playData = player.PlayData();
                reply.playDreamSlotData = SlotMachine.StateOf(player); // older versions of the game take over both, even if this one is missing
                break;
            case Global.TYPE_GOLD:
                player.LeaveToGame(new() { ItemType = Global.TYPE_GOLD, ShopCount = row.ItemCount1 });
                reply.ownGoods = player.OwnGoods;
                break;
            case Global.TYPE_INCEFC or Global.TYPE_SPECIAL:
                break; // the game computes these from the number of purchases
            default:
                var isMonthly = row.SubType == Global.STYPE_DIA_MONTHLY; // a mark for the limit, and no kind of diamonds
                request.Give(row.ItemType, isMonthly ? 0 : row.SubType, row.ItemCount1, row.Name);
                break;
        }
    }

    static jLimitTimeData Prolong(RequestContext request, int boost, TimeSpan time)
    {
        var timer = request.Player.Timer(Global.LT_BOOST, boost);
        timer.LimitTime = (timer.LimitTime > request.Now ? timer.LimitTime : request.Now) + time;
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
            var isBought = Array.Exists(player.Shop, count => count.ID == pack.ID && count.BuyCount > 0);
            if (!isBought || !PackRules.Levels.TryGetValue(pack.SubType, out var levels))
                continue;
            var sent = Array.Find(player.LevelParts, row => row.ID == pack.ID); // its BuyCount is the number of parts sent
            if (sent == null)
            {
                sent = new() { ID = pack.ID };
                player.LevelParts = [.. player.LevelParts, sent];
            }
            var parts = PartsOf(pack);
            for (; sent.BuyCount < parts.Length && player.Play.OperatorLevel >= levels[sent.BuyCount]; sent.BuyCount++)
            {
                var part = parts[sent.BuyCount];
                Mailbox.Add(player, now, part.ItemType, part.SubType, part.ItemCount, pack.Name);
            }
        }
    }

    /// <summary>Resets the limits that apply for a day, a week or a month.</summary>
    public static void Renew(Player player, bool isNewWeek, bool isNewMonth)
    {
        foreach (var count in player.Shop)
        {
            var row = MasterData.Shop[count.ID];
            var isDaily = row.ShopType == Global.SHOP_TYPE_DAY || row.ReBuyTime > 0;
            var isWeekly = row.ShopType == Global.SHOP_TYPE_WEEK;
            var isMonthly = row.SubType is Global.STYPE_DIA_MONTHLY or Global.STYPE_PACK_Monthly;
            if (isDaily || isNewWeek && isWeekly || isNewMonth && isMonthly)
                count.BuyCount = 0;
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
