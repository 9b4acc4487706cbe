using Game;

namespace Server;

/// <summary>
/// The strength of bots. It depends on their score, so it grows from day to day, and nothing that the player does changes it. A player who gets stronger
/// climbs until those around him are equally strong.
/// </summary>
partial class Arena
{
    /// <summary>Upper limit of attack, defence and health, so that the damage, a 64-bit number, can't overflow.</summary>
    const long MaxStat = 900_000_000_000_000;

    /// <summary>The largest random share by which a member's strength is raised or lowered.</summary>
    const float MaxLuck = 0.12f;

    /// <summary>
    /// The score at which bots are as strong as the player was when he first met them. A season begins at a lower score, so the first fights are won more
    /// often.
    /// </summary>
    const int EvenScore = Global.PVP_WinLoseBase + 50;

    const double ScoreToDoubleStrength = 180;

    /// <summary>
    /// Other players are offered as rivals only if their strength differs from the player's by no more than this factor. At equal scores it can differ by much
    /// more, because each player's bots are scaled to his own heroes.
    /// </summary>
    const double Tolerance = 1.25;

    /// <summary>The strength of a bot with this score, relative to <see cref="GetOrCreateReferenceParty"/>.</summary>
    static double BotStrengthAt(int score) => Math.Pow(2, (score - EvenScore) / ScoreToDoubleStrength);

    static jBattleCharInfo[] FightersOf(Player player, Entry rival)
    {
        var referenceParty = GetOrCreateReferenceParty(player);
        Random random = new(rival.Bot + player.ArenaSeason * 1000); // the same luck in each fight of the season
        var strength = BotStrengthAt(rival.Score);
        return [.. rival.Party.Select((id, index) =>
        {
            if (index >= referenceParty.Length) // the player has fewer heroes than a party
                return new jBattleCharInfo();
            var fighter = RecordMapper.To<jBattleCharInfo>(referenceParty[index]);
            var luck = MaxLuck * (2 * random.NextSingle() - 1);
            var factor = strength * (1 + luck);
            fighter.ID = id;
            fighter.CurStar = Math.Max(fighter.CurStar, MasterData.Characters[id].BaseStar);
            fighter.CurAtk = Scale(fighter.CurAtk);
            fighter.CurDef = Scale(fighter.CurDef);
            fighter.CurHp = Scale(fighter.CurHp);
            return fighter;

            long Scale(long stat) => (long)Math.Clamp(stat * factor, 1, MaxStat);
        })];
    }

    /// <summary>Upper limit of <see cref="Player.ArenaDoubt"/>. By luck, an honest player reaches it once in a million fights.</summary>
    const double MaxDoubt = 6;

    /// <summary>
    /// The new <see cref="Player.ArenaDoubt"/> after a fight. The game computes fights itself and only reports who won. An honest player wins every second
    /// fight against an equal rival, and one in thirty against one that is twice as strong. A manipulated game wins nine of ten, whoever the rival is.
    /// </summary>
    static double DoubtAfter(RequestContext request, int result)
    {
        const double cheaterWinRate = 0.9;
        const double margin = 1.25; // in the player's favour
        const int steepness = 5; // against a rival of twice the strength an honest player wins one fight in 1 + 2^5
        var player = request.Player;
        var rival = Array.Find(player.Rivals, rival => rival.ID == player.ArenaRival)!;
        var maxPlayerStrength = margin * request.Limits.ArenaFactor * StrengthOf(BestOf(player));
        var relativeStrength = StrengthOf(rival.BattleCharInfoEnemy) / maxPlayerStrength;
        // A much stronger player wins even more often than a cheater. Without this limit, his defeats would raise the doubt, and each fight that he leaves
        // counts as a defeat.
        var honestWinRate = Math.Min(cheaterWinRate, 1 / (1 + Math.Pow(relativeStrength, steepness)));
        var likelihoodRatio = result == Won ? cheaterWinRate / honestWinRate : (1 - cheaterWinRate) / (1 - honestWinRate);
        // The ratios of several fights are multiplied, so their logarithms are added. The sum never falls below 0, otherwise honest fights would make up for
        // later cheating.
        return Math.Max(0, player.ArenaDoubt + Math.Log10(likelihoodRatio));
    }

    /// <summary>
    /// The strength of a party as the sum of its values: twice the sum is twice as strong, even with fewer members. Health counts a tenth, because it is about
    /// ten times as high as attack. <see cref="PowerOf"/> grows more slowly.
    /// </summary>
    static double StrengthOf(jBattleCharInfo[] party)
        => party.Where(fighter => fighter.ID >= 0).Sum(fighter => fighter.CurAtk + fighter.CurDef + fighter.CurHp / 10.0);

    /// <summary>
    /// The heroes by which the bots of a season are scaled: the player's best when he first meets them. Players differ by many powers of ten, and a
    /// season has to be worth its fights for each of them.
    /// </summary>
    static jBattleCharInfo[] GetOrCreateReferenceParty(Player player)
    {
        if (player.ArenaMeasure is [])
            player.ArenaMeasure = BestOf(player);
        return player.ArenaMeasure;
    }

    static jBattleCharInfo[] BestOf(Player player, params (int Effect, float Value)[] bonuses)
        => [.. player.Characters.Where(hero => hero.Level > 0).Select(hero => AsFighter(hero, bonuses))
            .OrderByDescending(fighter => PowerOf([fighter])).Take(PartyChar.Size)];

    /// <summary>What strengthens several heroes at once: the player's level and the special abilities of all his heroes.</summary>
    static (int Effect, float Value)[] SharedBonuses(RequestContext request)
    {
        var level = Math.Min(request.Player.Play.OperatorLevel, sPlayData.MaxOpLevel);
        return [.. request.Limits.HeroBonuses, (Global.EFC_IndexIncPrimeAll, MasterData.Constants.EFC_OpBonus3 * 0.01f * level)];
    }

    /// <summary>A hero's stats in the arena, as the game counts them. They are computed here because the game doesn't always send a party.</summary>
    /// <param name="bonuses">The <see cref="SharedBonuses"/>. The reference party of the bots leaves them out, so a player climbs when they grow.</param>
    static jBattleCharInfo AsFighter(jCharData hero, params (int Effect, float Value)[] bonuses)
    {
        var row = MasterData.Characters[hero.ID];
        var constants = MasterData.Constants;
        return new()
        {
            ID = hero.ID,
            CurStar = hero.CurStar,
            PasvLevel = hero.PasvLevel,
            CurAtk = StatOf(row.BaseAtk, constants.F_ReinAtkConstPvp, constants.arF_AbilValueAtk[hero.AbilLevel1],
                Global.EFC_IndexIncAtkAll, Global.EFC_IndexIncAtkPT),
            CurDef = StatOf(row.BaseDef, constants.F_ReinDefConstPvp, constants.arF_AbilValueDef[hero.AbilLevel2],
                Global.EFC_IndexIncDefAll, Global.EFC_IndexIncDefPT),
            CurHp = StatOf(row.BaseHp, constants.F_ReinHpConstPvp, constants.arF_AbilValueHp[hero.AbilLevel3],
                Global.EFC_IndexIncHpAll, Global.EFC_IndexIncHpPT),
        };

        long StatOf(BigInteger baseStat, float bonusPerStep, float abilityBonus, int effectOnAll, int effectOnFirstRole)
        {
            int[] effects = [effectOnAll, Global.EFC_IndexIncPrimeAll, effectOnFirstRole + row.PType, Global.EFC_IndexIncPrimePT + row.PType];
            var sharedBonus = bonuses.Where(bonus => effects.Contains(bonus.Effect)).Sum(bonus => bonus.Value);
            var starFactor = constants.arW_GradeConstPvp[row.BaseStar][hero.CurStar];
            var stepFactor = 1 + bonusPerStep * hero.ReinStep;
            var abilityFactor = 1 + sharedBonus + abilityBonus + constants.arF_AbilValuePrime[hero.AbilLevel4];
            return (long)(BigInteger.ToInt64(baseStat) * starFactor * stepFactor * abilityFactor);
        }
    }

    /// <summary>Adds the party with which a bot would fight, for the ranking.</summary>
    static Entry WithParty(Player player, Entry rival)
    {
        var fighters = FightersOf(player, rival);
        return rival with { Power = PowerOf(fighters), Party = [.. fighters.Select(fighter => fighter.ID)], Stars = [.. fighters.Select(fighter => fighter.CurStar)] };
    }

    static int PowerOf(IEnumerable<jBattleCharInfo> fighters)
        => BattlePower.Of(fighters.Select(fighter => new sBattleCharInfo(fighter)), MasterData.Constants.BattlePowConstPvp);
}
