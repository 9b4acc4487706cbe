namespace Game;

/// <summary>A background for the home screen.</summary>
public class sIndexBgData
{
    public int ID;
    public string Name = "", Path = "";
    public int SortOrder, CondType, TargetCond;
    /// <summary>The player's; a property, so that it doesn't travel with the table.</summary>
    public int IHave { get; set; }
}

/// <summary>A home background as the server sends it.</summary>
public class dIndexBgData : sIndexBgData;

/// <summary>Something the home character says, and how it moves to it.</summary>
public class sIndexData
{
    public int Pattern;
    public string Voice = "";

    /// <summary>The lines of each character by world map.</summary>
    public static Dictionary<string, List<List<sIndexData>>> ToIndexDic(JsonIndexData[] rows) => rows
        .GroupBy(row => row.Path)
        .ToDictionary(
            lines => lines.Key,
            lines => Worldmaps.Group(lines, row => row.WorldMap, row => new sIndexData { Pattern = row.Pattern, Voice = row.Voice }));
}

/// <summary>A background in the home screen's chooser.</summary>
public class rIndexBgData(
    int bgIndex, string name, string path, int sortOrder, int condType, int targetCond, int have, bool used, bool selected) : ListRow
{
    public int BgIndex = bgIndex;
    public string Name = name, Path = path;
    public int SortOrder = sortOrder, CondType = condType, TargetCond = targetCond, IHave = have;
    /// <summary>On the home screen now.</summary>
    public bool bIndex = used;
    public bool bSelected = selected;

    public void ChangeHave(int ihave) => IHave = ihave;
    public void ChangeInfo(bool bindex, bool bselect) => (bIndex, bSelected) = (bindex, bselect);
}

/// <summary>A character in the home screen's chooser.</summary>
public class rIndexCharData(int charIndex, string name, string path, int sortOrder, bool used, bool selected) : ListRow
{
    public int CharIndex = charIndex;
    public string Name = name, Path = path;
    public int SortOrder = sortOrder;
    /// <summary>On the home screen now.</summary>
    public bool bIndex = used;
    public bool bSelected = selected;

    public void ChangeInfo(bool bindex, bool bselect) => (bIndex, bSelected) = (bindex, bselect);
}

/// <summary>A line of the home character <c>Path</c>, said while the player is at that world map (from 1).</summary>
public class JsonIndexData
{
    public string Path = "";
    public int WorldMap, Pattern;
    public string Voice = "";

    /// <summary>For a game without a server's table: eight lines a world map, where every second map keeps the lines of the one before.</summary>
    public static JsonIndexData[] LocalIndexDatas()
    {
        int[] order = [1, 7, 3, 5, 2, 8, 4, 6];
        return
        [
            .. from map in Enumerable.Range(0, 6)
               from line in Enumerable.Range(0, order.Length)
               select new JsonIndexData
               {
                   Path = "114283",
                   WorldMap = map + 1,
                   Pattern = line % 4,
                   Voice = $"114283_EP{map / 2 * 2 + 1}_{order[line] + map / 2 * 8:00}",
               },
        ];
    }
}
