using Content.Tables;
using Game;

namespace Server;

/// <summary>The game's tables, read once. Nothing in play changes them.</summary>
static class Master
{
    public static readonly JsonSystemData Tables = GameTables.SystemData();
    public static readonly JsonConstData Constants = NewConstants();

    public static readonly Dictionary<int, dCharData> Characters = Tables.charDatas!.ToDictionary(row => row.ID);
    public static readonly Dictionary<int, dGearData> Gear = Tables.gearDatas!.ToDictionary(row => row.ID);
    public static readonly Dictionary<int, dBootyData> Relics = Tables.bootyDatas!.ToDictionary(row => row.ID);
    public static readonly Dictionary<int, dShopData> Shop = Tables.shopDatas!.ToDictionary(row => row.ID);

    /// <summary>A new player has one character of each part in the party, besides those that the table marks.</summary>
    public static readonly int[] FirstCharacters =
    [
        .. Tables.charDatas!.Where(row => row.Level >= 1)
            .Union(Tables.charDatas!.Where(row => row.BaseStar == 1).DistinctBy(row => row.PType))
            .Select(row => row.ID),
    ];

    /// <summary>The balance numbers anew, to be sent with a time of today.</summary>
    public static JsonConstData NewConstants() => GameTables.ConstData();

    /// <summary>The row that a request names.</summary>
    public static T Named<T>(this Dictionary<int, T> rows, int id) where T : class
        => rows.GetValueOrDefault(id) ?? throw new Refusal(Unknown);
}
