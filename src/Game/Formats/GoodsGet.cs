namespace Game;

/// <summary>Goods that the player gets or may get. Their amount is <see cref="ItemCount"/>. If that is below 0, it is <see cref="biItemCount"/>.</summary>
public class GoodsGet : IWireText
{
    public int ItemType = -1, SubType = -1;
    /// <summary>The relic of a relic mail, otherwise -1.</summary>
    public int Selected = -1;
    public long ItemCount;
    public BigInteger biItemCount = 0;
    [TextOf(nameof(biItemCount))] public string strItemCount = "0";

    /// <summary><see cref="ItemCount"/> of an entry whose amount is in <see cref="biItemCount"/>.</summary>
    const long InBigCount = -1;

    public GoodsGet() { }

    public GoodsGet(int itemType, int subType, long count, int selected = -1)
        => (ItemType, SubType, ItemCount, Selected) = (itemType, subType, count, selected);

    public GoodsGet(int itemType, int subType, BigInteger count, int selected = -1) : this(itemType, subType, count: InBigCount, selected)
        => biItemCount = count;

    /// <summary>Merges entries of the same kind and adds up their amounts, which have to be in <see cref="ItemCount"/>.</summary>
    public static List<GoodsGet> Merge(IEnumerable<GoodsGet> goods) => [.. goods.GroupBy(good => (good.ItemType, good.SubType))
        .Select(kind => new GoodsGet(kind.Key.ItemType, kind.Key.SubType, kind.Sum(good => good.ItemCount)))];

    /// <summary>The received goods in display order. Replies don't contain gold and rebirth points, so the caller adds them.</summary>
    public static List<GoodsGet> RecvGoods(jAllGoodsData goods, params GoodsGet[] goldAndReinPoints)
    {
        List<GoodsGet> entries =
        [
            new(Global.TYPE_DIA, 0, BigInteger.ToInt64(goods.GameDia)),
            .. goldAndReinPoints,
            new(Global.TYPE_ARTF, 0, goods.GameArtfPoint),
            new(Global.TYPE_NSUMMON, 0, goods.NSummons),
            new(Global.TYPE_SSUMMON, 0, goods.SSummons),
            new(Global.TYPE_CHALLENGE_COIN, 0, goods.ChallengeCoin),
            new(Global.TYPE_DREAM_COIN, 0, goods.DreamCoin),
            new(Global.TYPE_PVP_JOIN, 0, goods.PvpJoin),
            new(Global.TYPE_ARENA_COIN, 0, goods.ArenaCoin),
            .. goods.EBoxes.Select((count, kind) => new GoodsGet(Global.TYPE_EBOX, kind, count)),
        ];
        entries.RemoveAll(entry => entry.ItemCount <= 0 && entry.biItemCount <= 0);
        return entries;
    }
}
