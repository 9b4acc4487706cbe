namespace Game;

sealed partial class Mine
{
    public DgClearData[] dgClearList = [];
    public int iHighestDgDiff = -1;
    public jPlayEvDgData? playEvDgData;
}
