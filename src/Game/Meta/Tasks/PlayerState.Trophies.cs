namespace Game;

sealed partial class PlayerState
{
    /// <inheritdoc cref="DataMgr.charAchList"/>
    public dCharAchPlayData?[]? charAchList;

    /// <summary>The number of trophies earned, by the grade of the characters.</summary>
    public int[] arITrophyCnt = new int[DataMgr.HighestTrophyGrade + 1];
}
