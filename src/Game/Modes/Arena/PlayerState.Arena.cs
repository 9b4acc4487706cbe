namespace Game;

sealed partial class PlayerState
{
    public jPvpData pvpData = new() { ID = -1 };
    public jPvpPlayData pvpPlayData = NoArena();

    public static jPvpPlayData NoArena() => new() { CharID = -1 };
}
