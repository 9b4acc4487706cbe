using Game;

namespace Server;

/// <summary>What the player owns of each currency.</summary>
sealed partial class Player
{
    /// <summary>All totals, as nearly every reply ends with them: one that was left out would read as 0.</summary>
    public jGoodsData Goods() => Copy.To<jGoodsData>(PlayData());

    /// <summary>The player's main record, ready to travel.</summary>
    public dPlayData PlayData()
    {
        // Nothing is sold for money, so all diamonds are given ones.
        (Play._FreeGameDia, Play._FreeUseDia) = (Play.GameDia.ToString(), Play.UseDia.ToString());
        (Play._PreGameDia, Play._PreUseDia) = ("0", "0");
        return Play;
    }

    /// <summary>All boxes, and the stock of the gear that comes out of them.</summary>
    public dEquipData EquipData()
    {
        Boxes.Pieces = [.. Gear.Take(15).Select(gear => gear.IHave)];
        return Boxes;
    }

    /// <summary>How often each product was bought.</summary>
    public JsonShopData ShopData() => new() { items = Shop, purchases = Purchases, adsDiaCnt = Day.AdsDiaCnt };

    /// <summary>The end of a countdown, in a record that stays the same; one that was never set has ended.</summary>
    public jLimitTimeData Timer(int type, int number)
    {
        if (Array.Find(Timers, timer => timer.TYPE == type && timer.NUM == number) is { } known)
            return known;
        jLimitTimeData timer = new() { ID = type * 10000 + number, TYPE = type, NUM = number };
        Timers = [.. Timers, timer];
        return timer;
    }

    /// <summary>What the game adds to its own counters; it stays until an upload tells that it has.</summary>
    public jOwnGoods[] OwnGoods = [];
    public int OwnGoodsCount;

    public void LeaveToGame(jOwnGoods goods)
    {
        goods.ID = ++OwnGoodsCount;
        OwnGoods = [.. OwnGoods, goods];
    }

    public void PayDiamonds(BigInteger price)
    {
        Need(Play.GameDia >= price, TooLittle);
        Play.GameDia -= price;
        Play.UseDia += price;
    }

    /// <summary>The game counts embers and tells how many are left with its next upload; until then our copy follows.</summary>
    public void PayEmbers(BigInteger price)
    {
        var paid = price < Play.GameReinPoint ? price : Play.GameReinPoint;
        (Play.GameReinPoint, Play.UseReinPoint) = (Play.GameReinPoint - paid, Play.UseReinPoint + paid);
    }
}
