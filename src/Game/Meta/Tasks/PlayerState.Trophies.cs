namespace Game;

sealed partial class PlayerState
{
    public dCharAchPlayData?[]? charAchList;
    public int[] arITrophyCnt = new int[DataMgr.Grades];
}
