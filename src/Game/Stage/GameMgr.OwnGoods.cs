namespace Game;

/// <summary>
/// Gold and rebirth points from mails and the shop. Only the game counts them, so each has a number: that way a lost reply neither loses them nor
/// adds them twice.
/// </summary>
public partial class GameMgr
{
    /// <summary>Adds the goods that haven't been added yet.</summary>
    /// <param name="given">The player's grants that no upload has confirmed yet, the newest last.</param>
    /// <param name="offered">
    /// The amount of the newest grant, if the player has read it: it depends on his stage, which may be another one when the reply comes.
    /// </param>
    /// <returns>What was added, for the player to see: one entry for each kind.</returns>
    public static List<GoodsGet> AddOwnGoods(jOwnGoods[] given, BigInteger? offered = null)
    {
        BigInteger gold = 0, reinPoints = 0;
        foreach (var goods in given.Where(goods => goods.ID > Player.OwnGoods))
        {
            var isNewest = goods == given[^1];
            var count = CountOf(goods, isNewest ? offered : null);
            if (goods.ItemType == Global.TYPE_GOLD)
                gold += count;
            else
                reinPoints += count;
        }
        var newestId = given.LastOrDefault()?.ID ?? 0;
        Player.OwnGoods = Math.Max(Player.OwnGoods, newestId);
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

    static BigInteger CountOf(jOwnGoods goods, BigInteger? offered)
    {
        if (goods.Count != "")
            return new(goods.Count);
        return offered ?? DataMgr.GetShopGold(goods.ShopCount); // gold from the shop has no fixed amount: it depends on the player's stage
    }
}
