namespace Game;

/// <summary>Gold and rebirth points that came from mails and shop: the server can't count them for us, and a lost answer must not lose them.</summary>
public partial class GameMgr
{
    /// <summary>Adds what hasn't been added yet.</summary>
    /// <returns>That, for the player to see: one entry for each kind.</returns>
    public static List<GoodsGet> AddOwnGoods(jOwnGoods[] given)
    {
        BigInteger gold = 0, reinPoints = 0;
        foreach (var goods in given.Where(goods => goods.ID > Player.OwnGoods))
        {
            var count = goods.Count == "" ? DataMgr.GetShopGold(goods.ShopCount) : new BigInteger(goods.Count);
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
