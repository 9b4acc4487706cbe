/*
 * Adds the player's slot machine data, null until it is assigned.
 */
namespace Game;

sealed partial class PlayerState
{
    public sDreamSlotPlayData? playDreamSlotData;
}
