using Engine;

namespace Game;

/// <summary>A product as a tab of the shop shows it.</summary>
public sealed record ShopView : IRow
{
    public int Index { get; set; }

    public required int ID { get; init; }
    public required string Picture { get; init; }

    /// <summary>The colour of the picture's frame.</summary>
    public int Grade { get; init; }

    public required string Name { get; init; }

    /// <summary>What the product is or does. Upgrades also describe their next level.</summary>
    public required string About { get; init; }

    /// <summary>How often it can be bought, see <see cref="ProductRules.LimitOf"/>.</summary>
    public string Limit { get; init; } = "";

    public int EventGoods { get; init; }

    /// <summary>Why the product can't be bought any more, empty if it can.</summary>
    public string SoldOutText { get; init; } = "";

    public required ShopOffer Offer { get; init; }
}
