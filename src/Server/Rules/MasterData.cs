using Content.Tables;
using Game;

namespace Server;

/// <summary>The game's tables, read once. They never change.</summary>
static class MasterData
{
    public static readonly JsonSystemData Tables = GameTables.SystemData();
    public static readonly JsonConstData Constants = NewConstants();

    public static readonly Dictionary<int, dCharData> Characters = Tables.charDatas!.ToDictionary(row => row.ID);
    public static readonly Dictionary<int, dGearData> Gear = Tables.gearDatas!.ToDictionary(row => row.ID);
    public static readonly Dictionary<int, dBootyData> Relics = Tables.bootyDatas!.ToDictionary(row => row.ID);
    public static readonly Dictionary<int, dPlayerskillData> Skills = Tables.playerSkillDatas!.ToDictionary(row => row.ID);
    public static readonly Dictionary<int, dShopData> Shop = Tables.shopDatas!.ToDictionary(row => row.ID);

    /// <summary>The characters of a new player: those that the table marks, and one for each role (<c>PType</c>).</summary>
    public static readonly int[] FirstCharacters =
    [
        .. Tables.charDatas!.Where(row => row.Level >= 1)
            .Union(Tables.charDatas!.Where(row => row.BaseStar == 1).DistinctBy(row => row.PType))
            .Select(row => row.ID),
    ];

    /// <summary>A new copy of the balance numbers, to which the reply can add times.</summary>
    public static JsonConstData NewConstants() => GameTables.ConstData();

    public static T GetOrRefuse<T>(this Dictionary<int, T> rows, int id) where T : class
        => rows.GetValueOrDefault(id) ?? throw new RefusedException(Unknown);
}
