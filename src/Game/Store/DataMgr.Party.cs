namespace Game;

/// <summary>What the battle asks about characters.</summary>
public partial class DataMgr
{
    /// <summary>How far the player is in the special dungeon.</summary>
    public static jPlaySpDgData? spDgPlayData;

    /// <summary>From the range of the tables to the length on the field.</summary>
    public static float CalcAtkRange(float fatkrange) => 0.07f + fatkrange * 0.07f;
}
