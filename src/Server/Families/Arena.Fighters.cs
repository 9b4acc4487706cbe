using Game;

namespace Server;

/// <summary>
/// How the neighbours fight. Each is as strong as his score says, so they grow from day to day with their scores, and by nothing that the
/// player does. Who gets stronger climbs until those around him are his match.
/// </summary>
partial class Arena
{
    /// <summary>More would not fit into a damage number.</summary>
    const long MostHealth = 900_000_000_000_000;

    /// <summary>How much of a member's strength luck gives or takes.</summary>
    const float Luck = 0.12f;

    /// <summary>At this score neighbours are a match for who has just come. A season begins lower, so the first fights are won more often.</summary>
    const int Even = Global.PVP_WinLoseBase + 50;

    /// <summary>So many points higher, a neighbour is twice as strong.</summary>
    const double Doubling = 180;

    /// <summary>So many times as strong as his score says a player may be, or the other way round, to be met.</summary>
    const double Tolerance = 1.25;

    /// <summary>How strong somebody with this score is, beside the player's measure.</summary>
    static double StrengthAt(int score) => Math.Pow(2, (score - Even) / Doubling);

    static jBattleCharInfo[] FightersOf(Player player, Entry rival)
    {
        var measure = MeasureOf(player);
        Random random = new(rival.Rival + player.ArenaSeason * 1000);
        var strength = StrengthAt(rival.Score);
        return [.. rival.Party.Select((id, place) =>
        {
            if (place >= measure.Length)
                return new jBattleCharInfo();
            var fighter = Copy.To<jBattleCharInfo>(measure[place]);
            var share = strength * (1 + Luck * (2 * random.NextSingle() - 1));
            (fighter.ID, fighter.CurStar) = (id, Math.Max(fighter.CurStar, Master.Characters[id].BaseStar));
            (fighter.CurAtk, fighter.CurDef, fighter.CurHp) = (Scale(fighter.CurAtk), Scale(fighter.CurDef), Scale(fighter.CurHp));
            return fighter;

            long Scale(long stat) => (long)Math.Clamp(stat * share, 1, MostHealth);
        })];
    }

    /// <summary>Whether another player's party is about as strong as a neighbour with its score. Who has climbed past weaker ones elsewhere may not be.</summary>
    static bool IsMatch(Player player, jBattleCharInfo[] party, int score)
        => Sum(party) / (Sum(MeasureOf(player)) * StrengthAt(score)) is >= 1 / Tolerance and <= Tolerance;

    /// <summary>Luck brings an honest player so far once in a million fights.</summary>
    const double MostDoubt = 6;

    /// <summary>
    /// The game fights by itself and only tells who won. Of equals each wins every other time, against twice as much one in thirty; a game that
    /// was changed wins nine of ten, whoever the rival is.
    /// </summary>
    static double DoubtAfter(Visit visit, int result)
    {
        const double changed = 0.9;
        var player = visit.Player;
        var rival = Array.Find(player.Rivals, rival => rival.ID == player.ArenaRival)!;
        var honest = Math.Min(changed, 1 / (1 + Math.Pow(Sum(rival.BattleCharInfoEnemy) / (Tolerance * visit.Most.ForAll * Sum(BestOf(player))), 5))); // also the strongest may leave a fight
        return Math.Max(0, player.ArenaDoubt + Math.Log10(result == Won ? changed / honest : (1 - changed) / (1 - honest)));
    }

    /// <summary>Twice as much is twice as strong, also when fewer have it. Power grows more slowly.</summary>
    static double Sum(jBattleCharInfo[] party) => party.Where(one => one.ID >= 0).Sum(one => one.CurAtk + one.CurDef + one.CurHp / 10.0);

    /// <summary>
    /// Players differ by many powers of ten, and a season has to be worth its fights for each. So its neighbours are measured once, by the
    /// best heroes whom the player has when he first meets them.
    /// </summary>
    static jBattleCharInfo[] MeasureOf(Player player)
    {
        if (player.ArenaMeasure is [])
            player.ArenaMeasure = BestOf(player);
        return player.ArenaMeasure;
    }

    static jBattleCharInfo[] BestOf(Player player)
        => [.. player.Characters.Where(hero => hero.Level > 0).Select(AsFighter).OrderByDescending(one => PowerOf([one])).Take(PartyChar.Size)];

    /// <summary>As the game counts a hero for the arena, but for what others add to him. It sends a party only when there is one.</summary>
    static jBattleCharInfo AsFighter(jCharData hero)
    {
        var (row, rules) = (Master.Characters[hero.ID], Master.Constants);
        return new()
        {
            ID = hero.ID,
            CurStar = hero.CurStar,
            PasvLevel = hero.PasvLevel,
            CurAtk = StatOf(row.BaseAtk, rules.F_ReinAtkConstPvp, rules.arF_AbilValueAtk[hero.AbilLevel1]),
            CurDef = StatOf(row.BaseDef, rules.F_ReinDefConstPvp, rules.arF_AbilValueDef[hero.AbilLevel2]),
            CurHp = StatOf(row.BaseHp, rules.F_ReinHpConstPvp, rules.arF_AbilValueHp[hero.AbilLevel3]),
        };

        long StatOf(BigInteger born, float kindled, float ability)
            => (long)(BigInteger.ToInt64(born) * rules.arW_GradeConstPvp[row.BaseStar][hero.CurStar] * (1 + kindled * hero.ReinStep)
                * (1 + ability + rules.arF_AbilValuePrime[hero.AbilLevel4]));
    }

    /// <summary>In the ranking they look as they would fight.</summary>
    static Entry Armed(Player player, Entry rival)
    {
        var fighters = FightersOf(player, rival);
        return rival with { Power = PowerOf(fighters), Party = [.. fighters.Select(one => one.ID)], Stars = [.. fighters.Select(one => one.CurStar)] };
    }

    static int PowerOf(IEnumerable<jBattleCharInfo> fighters) => BattlePower.Of(fighters.Select(one => new sBattleCharInfo(one)), Master.Constants.BattlePowConstPvp);
}
