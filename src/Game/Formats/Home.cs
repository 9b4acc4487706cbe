namespace Game;

/// <summary>A background for the home screen.</summary>
public class sIndexBgData
{
    public int ID;
    public string Name = "", Path = "";
    /// <summary><c>TargetCond</c> is the stage that unlocks it, or its price in diamonds.</summary>
    public int SortOrder, CondType, TargetCond;
    /// <summary><see cref="Global.IHAVE_HAVE"/> when the player owns it. A property, so that JSON leaves it out of the table.</summary>
    public int IHave { get; set; }

    /// <summary>Values of <see cref="CondType"/>. A background is unlocked by reaching a stage, or by a purchase, which only the server can confirm.</summary>
    public const int ByStage = 0, ByPurchase = -1;

    static readonly (int ID, string Path, int SortOrder, int CondType, int TargetCond)[] BuiltInRows =
    [
        (1, "bg0", 0, ByStage, 0),
        (2, "glow_desert", 1, ByStage, 50),
        (3, "volcanic", 3, ByStage, 100),
        (4, "forest", 5, ByStage, 200),
        (5, "grassland", 6, ByStage, 300),
        (6, "snow_field", 8, ByStage, 400),
        (7, "school", 9, ByStage, 500),
        (8, "school2", 11, ByStage, 600),
        (9, "cyber", 12, ByStage, 700),
        (10, "cyber2", 14, ByStage, 800),
        (11, "east", 15, ByStage, 900),
        (12, "east2", 17, ByStage, 1000),
        (13, "purple_forest", 18, ByStage, 1200),
        (14, "purple_forest_2", 20, ByStage, 1400),
        (15, "hellroad", 21, ByStage, 1600),
        (16, "darkworld", 23, ByStage, 1800),
        (17, "darkworld_temple", 25, ByStage, 2000),
        (18, "waterfall", 27, ByStage, 2500),
        (19, "waterfall_dawn", 29, ByStage, 3000),
        (20, "waterfall_night", 31, ByStage, 3500),
        (21, "waterfall_sunset", 33, ByStage, 4000),
        (22, "temple", 35, ByStage, 4500),
        (23, "temple2", 36, ByStage, 5000),
        (24, "temple3", 37, ByStage, 6000),
        (25, "dungeon", 2, ByPurchase, 50),
        (26, "underground_dungeon2", 4, ByPurchase, 100),
        (27, "vacationspot_day", 7, ByPurchase, 500),
        (28, "vacationspot_night", 10, ByPurchase, 500),
        (29, "vacationspot_sunset", 13, ByPurchase, 500),
        (30, "halfanniversary", 16, ByPurchase, 300),
        (31, "bamboo", 19, ByPurchase, 300),
        (32, "cherryblossoms_day", 22, ByPurchase, 500),
        (33, "cherryblossoms_night", 24, ByPurchase, 500),
        (34, "citynight", 26, ByPurchase, 300),
        (35, "yard", 28, ByPurchase, 500),
        (36, "bg_kano", 30, ByPurchase, 1000),
        (37, "bg_sayo", 32, ByPurchase, 1000),
        (38, "pvp00", 34, ByPurchase, 300),
        (39, "img_pvpbg", 38, ByPurchase, 1000),
    ];

    /// <summary>Built-in rows, used when the server sends none. The player owns the first.</summary>
    public static sIndexBgData[] LocalDatas() => [.. BuiltInRows.Select(row => new sIndexBgData
    {
        ID = row.ID,
        Name = $"bgname{row.ID - 1:000}",
        Path = row.Path,
        SortOrder = row.SortOrder,
        CondType = row.CondType,
        TargetCond = row.TargetCond,
        IHave = row.ID == 1 ? Global.IHAVE_HAVE : Global.IHAVE_LOCK,
    })];
}

/// <summary>A home background as the server sends it.</summary>
public class dIndexBgData : sIndexBgData
{
    public static sIndexBgData[] ToSIndexBgDatas(dIndexBgData[] rows) => RecordMapper.ToArray<sIndexBgData>(rows);
}

/// <summary>A voice line of the home character.</summary>
public class sIndexData
{
    /// <summary>Number of the movement that goes with the line.</summary>
    public int Pattern;
    /// <summary>Name of the sound.</summary>
    public string Voice = "";

    /// <summary>The lines of each character, grouped by world map.</summary>
    public static Dictionary<string, List<List<sIndexData>>> ToIndexDic(JsonIndexData[] rows)
        => rows.GroupBy(row => row.Path).ToDictionary(lines => lines.Key, ByWorldmap);

    static List<List<sIndexData>> ByWorldmap(IEnumerable<JsonIndexData> lines)
        => Worldmaps.Group(lines, line => line.WorldMap, line => new sIndexData { Pattern = line.Pattern, Voice = line.Voice });
}

/// <summary>A background in the list of the home screen's settings.</summary>
public class rIndexBgData(
    int bgIndex, string name, string path, int sortOrder, int condType, int targetCond, int have, bool used, bool selected) : ListRow
{
    public int BgIndex = bgIndex;
    public string Name = name, Path = path;
    public int SortOrder = sortOrder, CondType = condType, TargetCond = targetCond, IHave = have;
    /// <summary>True when the home screen shows it now.</summary>
    public bool bIndex = used;
    public bool bSelected = selected;

    public void ChangeHave(int ihave) => IHave = ihave;
    public void ChangeInfo(bool bindex, bool bselect) => (bIndex, bSelected) = (bindex, bselect);
}

/// <summary>A character in the list of the home screen's settings.</summary>
public class rIndexCharData(int charIndex, string name, string path, int sortOrder, bool used, bool selected) : ListRow
{
    public int CharIndex = charIndex;
    public string Name = name, Path = path;
    public int SortOrder = sortOrder;
    /// <summary>True when the home screen shows it now.</summary>
    public bool bIndex = used;
    public bool bSelected = selected;

    public void ChangeInfo(bool bindex, bool bselect) => (bIndex, bSelected) = (bindex, bselect);
}

/// <summary>A voice line of the home character <c>Path</c>, used while the player is at that world map (from 1).</summary>
public class JsonIndexData
{
    public string Path = "";
    public int WorldMap, Pattern;
    public string Voice = "";

    /// <summary>Built-in rows, used when the server sends none: eight lines for each world map. Two maps in a row share theirs.</summary>
    public static JsonIndexData[] LocalIndexDatas()
    {
        const string hero = "114283";
        // The sounds are EP1_01 to EP1_08 for maps 1 and 2, EP3_09 to EP3_16 for 3 and 4, and EP5_17 to EP5_24 for 5 and 6.
        int[] voiceNumbers = [1, 7, 3, 5, 2, 8, 4, 6]; // in the order of the lines
        return
        [
            .. from map in Enumerable.Range(0, 6)
               let pair = map / 2
               let firstMap = pair * 2 + 1
               from line in Enumerable.Range(0, voiceNumbers.Length)
               let voice = pair * voiceNumbers.Length + voiceNumbers[line]
               select new JsonIndexData
               {
                   Path = hero,
                   WorldMap = map + 1,
                   Pattern = line % 4,
                   Voice = $"{hero}_EP{firstMap}_{voice:00}",
               },
        ];
    }
}

public class JsonIndexBgData : JsonItems<jIndexBgData>;
