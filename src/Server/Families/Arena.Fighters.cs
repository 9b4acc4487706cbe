using Game;

namespace Server;

/// <summary>How the neighbours fight: with the strength of the player's own party, behind other faces.</summary>
partial class Arena
{
    /// <summary>More would not fit into a damage number.</summary>
    const long MostHealth = 900_000_000_000_000;

    /// <summary>How much of a member's strength luck gives or takes.</summary>
    const float Luck = 0.12f;

    /// <summary>So many points above the player, a neighbour is twice as strong.</summary>
    const float Slope = 600;

    /// <summary>
    /// What a win adds to the strength of all rivals, and a defeat takes from it; in a row it counts more and more. So half of the fights are
    /// won in the long run, whoever is in the party, and a better party is worth something until the others have caught up.
    /// </summary>
    const float Lesson = 0.02f;

    static void Learn(Player player, int result)
    {
        var step = 1 + Lesson * (1 + player.ArenaFights.TakeWhile(fight => fight.BattleResult == result).Count());
        player.RivalStrength = Math.Clamp(player.RivalStrength * (result == Won ? step : 1 / step), 0.1f, 10);
    }

    static float StrengthOf(Player player, Entry rival) => player.RivalStrength * Math.Clamp(1 + (rival.Score - player.Arena.Score) / Slope, 0.95f, 2);

    static jBattleCharInfo[] FightersOf(Player player, Entry rival)
    {
        Random random = new(rival.Rival + player.ArenaSeason * 1000);
        var strength = StrengthOf(player, rival);
        var own = PartyOf(player).Where(member => member.ID >= 0).ToArray();
        if (own is [])
            own = [.. Enumerable.Repeat(Beginner, Global.CNT_BattleMin)];
        return [.. rival.Party.Select((id, place) =>
        {
            if (place >= own.Length)
                return new jBattleCharInfo();
            var fighter = Copy.To<jBattleCharInfo>(own[place]);
            var share = strength * (1 + Luck * (2 * random.NextSingle() - 1));
            (fighter.ID, fighter.CurStar) = (id, Math.Max(fighter.CurStar, Master.Characters[id].BaseStar));
            (fighter.CurAtk, fighter.CurDef, fighter.CurHp) = (Scale(fighter.CurAtk), Scale(fighter.CurDef), Scale(fighter.CurHp));
            return fighter;

            long Scale(long stat) => Math.Clamp((long)(stat * share), 1, MostHealth);
        })];
    }

    /// <summary>In the ranking they look as they would fight.</summary>
    static Entry Armed(Player player, Entry rival)
    {
        var fighters = FightersOf(player, rival);
        return rival with { Power = PowerOf(fighters), Party = [.. fighters.Select(one => one.ID)], Stars = [.. fighters.Select(one => one.CurStar)] };
    }

    /// <summary>Of a player who has no party yet.</summary>
    static readonly jBattleCharInfo Beginner = new() { CurAtk = 80, CurDef = 30, CurHp = 500, AvdRate = 15, CrtRate = 15, CrtPow = 1.5f, Range = 1.5f, Mov = 4, Spd = 4, SRTime = 1, AcPow = 1 };

    static int PowerOf(IEnumerable<jBattleCharInfo> fighters) => BattlePower.Of(fighters.Select(one => new sBattleCharInfo(one)), Master.Constants.BattlePowConstPvp);
}
