/*
 * Keeps the player's arena data, which starts with IDs of -1.
 */
namespace Game;

sealed partial class PlayerState
{
    public jPvpData pvpData = new() { ID = -1 };
    public jPvpPlayData pvpPlayData = EmptyPvpPlayData();

    public static jPvpPlayData EmptyPvpPlayData() => new() { CharID = -1 };
}
