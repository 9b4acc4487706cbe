namespace Game;

sealed partial class PlayerState
{
    /// <summary>The hardest difficulty that the player has cleared in each daily dungeon.</summary>
    public DgClearData[] dgClearList = [];
    /// <summary>The hardest of all that the server knows of; -1 for none.</summary>
    public int iHighestDgDiff = -1;
    public jPlayEvDgData? playEvDgData;
}
