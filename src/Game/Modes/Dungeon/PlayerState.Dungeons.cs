namespace Game;

sealed partial class PlayerState
{
    /// <summary>The hardest difficulty that the player has cleared in each daily dungeon.</summary>
    public DgClearData[] dgClearList = [];
    /// <summary>The hardest difficulty cleared in any daily dungeon; -1 for none. A start takes it from the server, which pays the achievement for it.</summary>
    public int iHighestDgDiff = -1;
    public jPlayEvDgData? playEvDgData;
}
