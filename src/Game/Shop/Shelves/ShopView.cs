using Engine;

namespace Game;

/// <summary>A product on its shelf, ready to be shown.</summary>
public sealed record ShopView : IRow
{
    public int Index { get; set; }

    public required int ID { get; init; }
    public required string Picture { get; init; }

    /// <summary>The colour of the picture's frame.</summary>
    public int Grade { get; init; }

    public required string Name { get; init; }

    /// <summary>What it is or does; upgrades also tell their next level.</summary>
    public required string About { get; init; }

    /// <summary>How often it can be bought; empty without a limit.</summary>
    public string Limit { get; init; } = "";

    /// <summary>Event goods that come with it.</summary>
    public int EventGoods { get; init; }

    /// <summary>Why it can't be had any more; else empty.</summary>
    public string End { get; init; } = "";

    public required ShopOffer Offer { get; init; }
}
