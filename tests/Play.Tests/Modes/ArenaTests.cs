using Game;
using Server;

namespace Play.Tests.Modes;

class ArenaTests : Playing
{
    /// <summary>Far enough for the arena, with a party there.</summary>
    internal static void Ready(Player player)
    {
        player.Play.MaxWorldmap = 3;
        player.Arena.BattleChar0 = new PartyChar([.. player.Characters.Where(one => one.Level > 0).Select(one => one.ID)]).chars;
    }
}
