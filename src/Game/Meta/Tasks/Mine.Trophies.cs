/*
 * Adds trophy data to Mine: nullable entries and DataMgr.Stars zeroed counters.
 */
namespace Game;

sealed partial class Mine
{
    public dCharAchPlayData?[]? charAchList;
    public int[] arITrophyCnt = new int[DataMgr.Stars];
}
