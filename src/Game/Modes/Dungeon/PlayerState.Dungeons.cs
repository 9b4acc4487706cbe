namespace Game;

sealed partial class PlayerState
{
    public DgClearData[] dgClearList = [];
    public int iHighestDgDiff = -1;
    public jPlayEvDgData? playEvDgData;
}
