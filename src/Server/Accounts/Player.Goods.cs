using Game;

namespace Server;

/// <summary>The player's currencies, boxes, purchases and countdowns.</summary>
sealed partial class Player
{
    /// <summary>The totals of all currencies. Nearly every reply ends with them, and the game reads a missing one as 0.</summary>
    public jGoodsData Goods() => RecordMapper.To<jGoodsData>(CompletePlayData());

    /// <summary>Completes the player's main record for sending, and returns it.</summary>
    public dPlayData CompletePlayData()
    {
        // Nothing is sold for money, so all diamonds count as free ones.
        (Play._FreeGameDia, Play._FreeUseDia) = (Play.GameDia.ToString(), Play.UseDia.ToString());
        (Play._PreGameDia, Play._PreUseDia) = ("0", "0");
        return Play;
    }

    /// <summary>Boxes hold only the first pieces in the table of gear. The others are composed.</summary>
    const int PiecesInBoxes = 15;

    /// <summary>Adds the player's stock of the gear that comes out of boxes to the record of all boxes, and returns it.</summary>
    public dEquipData CompleteEquipData()
    {
        Boxes.Pieces = [.. Gear.Take(PiecesInBoxes).Select(gear => gear.IHave)];
        return Boxes;
    }

    /// <summary>The counts of all purchases.</summary>
    public JsonShopData ShopData() => new() { items = Shop, purchases = Purchases, adsDiaCnt = Day.AdsDiaCnt };

    /// <summary>The end of a countdown. The same record is returned each time; one that was never set has ended.</summary>
    public jLimitTimeData GetOrAddTimer(int type, int number)
    {
        if (Array.Find(Timers, timer => timer.TYPE == type && timer.NUM == number) is { } known)
            return known;
        var timer = jLimitTimeData.Expired(type, number);
        Timers = [.. Timers, timer];
        return timer;
    }

    /// <summary>Goods that only the game counts. They stay here until an upload shows that the game has added them.</summary>
    public jOwnGoods[] OwnGoods = [];
    public int OwnGoodsCount;

    public void LetGameAdd(jOwnGoods goods)
    {
        OwnGoodsCount++;
        goods.ID = OwnGoodsCount;
        OwnGoods = [.. OwnGoods, goods];
    }

    public void PayDiamonds(BigInteger price)
    {
        Require(Play.GameDia >= price, NotEnough);
        Play.GameDia -= price;
        Play.UseDia += price;
    }

    /// <summary>
    /// Pays a price in rebirth points (embers). The game counts them, so it may have more than this copy, which its next upload replaces. A price above the copy
    /// leaves 0.
    /// </summary>
    public void PayRebirthPoints(BigInteger price)
    {
        var paid = price < Play.GameReinPoint ? price : Play.GameReinPoint;
        Play.GameReinPoint -= paid;
        Play.UseReinPoint += paid;
    }
}
