using static Game.Global;

namespace Game;

/// <summary>What a row of the shop says about itself.</summary>
static class ShopRow
{
    /// <summary>Upgrades tell their level and how many there are.</summary>
    public static string NameOf(sShopData row) => LocalizationText.GetText(row.Name, row.BuyCount, row.BuyMulti);

    /// <param name="level">How often it was bought, for what grows with each time.</param>
    public static string EffectOf(sShopData row, int level)
    {
        var (text, count) = (LocalizationText.GetText(row.Desc), row.ItemCount);
        return row.ItemType switch
        {
            TYPE_GOLD => StringMgr.Fill(text, DataMgr.GetShopGold(count[0]).ToStringFormat(0)),
            TYPE_BOOST => StringMgr.Fill(text, count[0] / 60, count[1], count[2], count[3]),
            // The quests' helper starts at a time and gets faster.
            TYPE_SPECIAL when row.SubType == STYPE_SPECIAL_Quest => StringMgr.GetShopEfcText(row.ItemType, row.SubType, text, (int)count[0], -10, level, row.BuyMulti, false),
            TYPE_SPECIAL or TYPE_INCEFC => StringMgr.GetShopEfcText(row.ItemType, row.SubType, text, 0, (int)count[0], level, row.BuyMulti, false),
            _ => StringMgr.Fill(text, count[0]),
        };
    }
}
