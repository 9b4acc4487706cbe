namespace Game;

/// <summary>The central data store: the master tables and the player's state. This file holds what nearly all others read.</summary>
public partial class DataMgr
{
    /// <summary>The server's numbers, and the built-in ones until they are there.</summary>
    public static sConstData constData = sConstData.LocalConstData();

    public static sPlayData playData = new();

    /// <summary>What the player did on this game day.</summary>
    public static DailyData dailyData = new();

    /// <summary>All characters, owned or not. A character's place here is its index everywhere; absent until a table is loaded.</summary>
    public static sCharData[]? charDataList;

    /// <summary>The characters' skills by their numbers (<see cref="Global.Pasv_ImPhysic"/> and its kind); absent until a table is loaded.</summary>
    public static sSkillData[]? skillDataList;
}
