namespace Game;

sealed partial class PlayerState
{
    public jPvpData pvpData = new() { ID = -1 };
    public jPvpPlayData pvpPlayData = NoArena();

    /// <summary>The player's results and parties in the arena before he has any.</summary>
    public static jPvpPlayData NoArena() => new() { CharID = -1 };
}
