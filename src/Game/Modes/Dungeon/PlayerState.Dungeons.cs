namespace Game;

sealed partial class PlayerState
{
    /// <summary>The hardest difficulty that the player has cleared in each daily dungeon.</summary>
    public DgClearData[] dgClearList = [];
    /// <summary>
    /// The hardest difficulty cleared in any daily dungeon; -1 for none. At a start only those count that the server knows, as it pays the achievement for
    /// them.
    /// </summary>
    public int iHighestDgDiff = -1;
    public jPlayEvDgData? playEvDgData;
}
