namespace Game;

/// <summary>Gold and rebirth points that came from mails and shop: the server can't count them for us, and a lost answer must not lose them.</summary>
public partial class GameMgr
{
    /// <summary>Adds what hasn't been added yet.</summary>
    /// <param name="offered">What the last of them is worth, if the player has read it: he may stand in another stage when it comes.</param>
    /// <returns>That, for the player to see: one entry for each kind.</returns>
    public static List<GoodsGet> AddOwnGoods(jOwnGoods[] given, BigInteger? offered = null)
    {
        BigInteger gold = 0, reinPoints = 0;
        foreach (var goods in given.Where(goods => goods.ID > Player.OwnGoods))
        {
            var count = goods.Count != "" ? new BigInteger(goods.Count) : (goods == given[^1] ? offered : null) ?? DataMgr.GetShopGold(goods.ShopCount);
            (gold, reinPoints) = goods.ItemType == Global.TYPE_GOLD ? (gold + count, reinPoints) : (gold, reinPoints + count);
        }
        Player.OwnGoods = Math.Max(Player.OwnGoods, given.LastOrDefault()?.ID ?? 0);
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
}
