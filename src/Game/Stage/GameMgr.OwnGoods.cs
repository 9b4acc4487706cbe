namespace Game;

/// <summary>Gold and rebirth points that came from mails and shop: the server can't count them for us, and a lost answer must not lose them.</summary>
public partial class GameMgr
{
    /// <summary>Adds what hasn't been added yet.</summary>
    /// <param name="offered">What the last of them is worth, if the player has read it: he may stand in another stage when it comes.</param>
    /// <returns>That, for the player to see: one entry for each kind.</returns>
    public static List<GoodsGet> AddOwnGoods(jOwnGoods[] given, BigInteger? offered = null)
    {
        var (gold, reinPoints) = SumOfNew(given, offered);
        List<GoodsGet> added = [];
        if (gold > 0)
        {
            AddGold(gold);
            added.Add(new(Global.TYPE_GOLD, 0, gold));
        }
        if (reinPoints > 0)
        {
            AddReinPoint(reinPoints);
            added.Add(new(Global.TYPE_REIN, 0, reinPoints));
        }
        return added;
    }

    /// <summary>The same while the player is loaded, before any screen can show it.</summary>
    internal static void LoadOwnGoods(jOwnGoods[] given)
    {
        var (gold, reinPoints) = SumOfNew(given);
        Player.GameGold += gold;
        Player.GameReinPoint += reinPoints;
    }

    static (BigInteger Gold, BigInteger ReinPoints) SumOfNew(jOwnGoods[] given, BigInteger? offered = null)
    {
        (BigInteger Gold, BigInteger ReinPoints) sum = (0, 0);
        foreach (var goods in given.Where(goods => goods.ID > Player.OwnGoods))
        {
            var count = goods.Count != "" ? new BigInteger(goods.Count) : (goods == given[^1] ? offered : null) ?? DataMgr.GetShopGold(goods.ShopCount);
            sum = goods.ItemType == Global.TYPE_GOLD ? (sum.Gold + count, sum.ReinPoints) : (sum.Gold, sum.ReinPoints + count);
        }
        Player.OwnGoods = Math.Max(Player.OwnGoods, given.LastOrDefault()?.ID ?? 0);
        return sum;
    }
}
