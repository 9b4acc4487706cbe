namespace Game;

/// <summary>Who fights, and what the battle asks about characters.</summary>
public partial class DataMgr
{
    /// <summary>The deployed characters by their places in the table, in the order of their slots; absent until a roster is built.</summary>
    public static List<int>? iCharBattleList;

    /// <summary>Level of the partner skill that a character brings into battle, by the character's <c>ID</c>.</summary>
    public static readonly Dictionary<int, int> kanoCharDic = [];

    /// <summary>How far the player is in the special dungeon.</summary>
    public static jPlaySpDgData? spDgPlayData;

    /// <summary>A character's place in the table, -1 for an unknown one.</summary>
    public static int CharIDToIndex(int id) => Array.FindIndex(charDataList ?? [], character => character.ID == id);

    /// <summary>From the range of the tables to the length on the field.</summary>
    public static float CalcAtkRange(float fatkrange) => 0.07f + fatkrange * 0.07f;
}
