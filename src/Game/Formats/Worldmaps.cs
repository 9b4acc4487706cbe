namespace Game;

static class Worldmaps
{
    /// <summary>Groups rows by world map; list 0 is world map 1. Rows without a world map are left out.</summary>
    public static List<List<TResult>> Group<T, TResult>(IEnumerable<T> rows, Func<T, int> worldmapOf, Func<T, TResult> make)
    {
        List<List<TResult>> groups = [];
        foreach (var row in rows.Where(row => worldmapOf(row) > 0))
        {
            while (groups.Count < worldmapOf(row))
                groups.Add([]);
            groups[worldmapOf(row) - 1].Add(make(row));
        }
        return groups;
    }
}

/// <summary>A world map with its last stage. A row with a negative <see cref="MaxStage"/> marks the end of the table.</summary>
public class JsonWorldmapData
{
    /// <summary>Not used.</summary>
    public string ScenarioName = "";
    public long MaxStage;
    public string BGMName = "";
    public string[] BGNames = [];

    public JsonWorldmapData() { }

    JsonWorldmapData(string scenario, long maxStage, string bgm, params string[] backgrounds)
        => (ScenarioName, MaxStage, BGMName, BGNames) = (scenario, maxStage, bgm, backgrounds);

    /// <summary>Built-in rows, used when the server sends none.</summary>
    public static JsonWorldmapData[] LocalWorldDatas() =>
    [
        new("World-001-001", 500, "battle3", "glow_desert", "volcanic", "glow_desert", "volcanic", "glow_desert", "forest"),
        new("World-002-001", 1000, "battle1", "grassland", "school", "school2"),
        new("World-003-001", 2000, "battle2", "cyber", "cyber2"),
        new("World-004-001", 3000, "battle4", "temple", "east"),
        new("World-005-001", 4000, "battle4", "east2", "east"),
        new("World-006-001", 5000, "battle5", "dungeon", "purple_forest"),
        new("World-006-001", 6500, "battle3", "snow_field", "grassland"),
        new("World-006-001", 8000, "battle1", "forest", "waterfall"),
        new() { MaxStage = -1 },
    ];
}

/// <summary>A story scene that follows a stage. World maps count from 1.</summary>
public class JsonScenarioData
{
    public int WorldMap;
    public long PostStage;
    public string ScenarioName = "";

    /// <summary>
    /// The stage and the number of each scene, one array for each world map. A scene with stage 0 plays before the next stage. The seventh map has no other
    /// stages here, so one scene plays before each of its first eight. The server's table has the right ones.
    /// </summary>
    static readonly (int Stage, int Scene)[][] BuiltInScenes =
    [
        [(99, 100), (100, 101), (200, 200), (300, 300), (400, 400), (500, 500)],
        [(1, 1), (250, 250), (500, 500), (750, 750), (1000, 1000)],
        [(0, 1), (100, 100), (300, 300), (500, 500), (1000, 1000), (1500, 1500), (1750, 1750), (2000, 2000)],
        [(0, 1), (300, 300), (600, 600), (1200, 1200), (1800, 1800), (2400, 2400), (2700, 2700), (3000, 3000)],
        [(0, 1), (800, 800), (1600, 1600), (2400, 2400), (3200, 3200), (4000, 4000)],
        [(0, 1), (1000, 1000), (2000, 2000), (3000, 3000), (4000, 4000), (5000, 5000)],
        [(0, 1), (0, 3500), (0, 4000), (0, 4500), (0, 5000), (0, 5500), (0, 6000), (0, 6500)],
    ];

    /// <summary>Built-in rows, used when the server sends none.</summary>
    public static List<List<JsonScenarioData>> LocalScenarioDatas() => [.. BuiltInScenes.Select(ScenesOf)];

    static List<JsonScenarioData> ScenesOf((int Stage, int Scene)[] scenes, int map)
        => [.. scenes.Select(scene => new JsonScenarioData { WorldMap = map + 1, PostStage = scene.Stage, ScenarioName = $"EP{map + 1}-{scene.Scene}" })];

    public static List<List<JsonScenarioData>> ToScenarioList(JsonScenarioData[] rows)
        => Worldmaps.Group(rows, row => row.WorldMap, row => row);
}

/// <summary>Rebirth points from <see cref="ReinStage"/> on: the points at that stage, and what each further stage adds.</summary>
public class JsonReinData : IWireText
{
    public int ReinStage;
    public BigInteger BaseRein = 0, AddStageRein = 0;
    public string _BaseRein = "", _AddStageRein = "";

    /// <summary>The points for a rebirth at a stage, before all bonuses.</summary>
    public static BigInteger PointsAt(JsonReinData[] rows, long stage)
    {
        // The last row whose stage is reached. Before all of them the first row counts.
        var reached = rows.Skip(1).TakeWhile(row => row.ReinStage <= stage).LastOrDefault(rows[0]);
        return reached.BaseRein + reached.AddStageRein * Math.Max(0, stage - reached.ReinStage);
    }

    /// <summary>Built-in rows, used when the server sends none.</summary>
    public static JsonReinData[] LocalReinDatas() =>
    [
        new() { ReinStage = 0 },
        new() { ReinStage = 50, BaseRein = 102, AddStageRein = 691 },
        new() { ReinStage = 1000, BaseRein = 1720663953, AddStageRein = 52565100000000 },
    ];
}

/// <summary>A list row for a world map. The map shows <see cref="WorldmapItem"/> instead.</summary>
public class rWorldmapData(int episode) : ListRow
{
    public int EpisodeIndex = episode;
}
