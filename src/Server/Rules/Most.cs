using System.Globalization;
using Game;

namespace Server;

/// <summary>
/// How far a player can have come by now. The game plays by itself and only tells what came of it, so a changed one can tell anything.
/// These limits follow from the tables, with everything in the player's favour: they stop thousandfolds, and an honest game never meets them.
/// </summary>
sealed class Most(Visit visit)
{
    static readonly sConstData Rules = Master.Constants;
    static readonly JsonSystemData Tables = Master.Tables;

    /// <summary>Boosts, partners, films, skills and luck each double something now and then, but never all of it at once.</summary>
    const int Luck = 10;

    readonly Player player = visit.Player;

    // Time.

    /// <summary>How fast the game runs at most, in whatever mode.</summary>
    const double Speed = 5;

    /// <summary>Seconds since then. The clock may have gone back by a day since; what lies further ahead hasn't begun.</summary>
    double Since(DateTime then) => (visit.Now - then).TotalSeconds switch
    {
        >= 0 and var passed => passed,
        >= -TimeSpan.SecondsPerDay => TimeSpan.SecondsPerDay,
        _ => 0,
    };

    /// <summary>So many seconds of the game have passed since then.</summary>
    public double Fought(DateTime then) => Since(then) * Speed;

    /// <summary>Seconds since the player began.</summary>
    double Age => Since(player.SignIn) + player.TakenBackBy(visit.Now);

    /// <summary>How fast the campaign runs, if every win brings a burst of speed.</summary>
    double Pace => GTimeMgr.BASE_SCALE + GTimeMgr.TimeScale5 + GiftsFor(Global.EFC_IndexGameSpd);

    /// <summary>What lantern, partners and a boost add to the chance that a win passes three stages.</summary>
    const double SmallChances = 0.05;

    /// <summary>So many stages can have been won by now, old ones too: foes come one after the other.</summary>
    double Wins => 3 + Age * Pace / (Global.MCNT_NormalMin * ForFoe) * (1 + 2 * (GiftsFor(Global.EFC_IndexStage2) + SmallChances));

    /// <summary>The share of a stage at which the next evening begins.</summary>
    double HeadStart => Math.Min(ReinStageMgr.Limit, Rules.HeadStart(sPlayData.OperatorLevelAt(player.Play.StageBest)) + GiftsFor(Global.EFC_IndexReinStage)
        + 0.01 * Rules.EFC_KanoBonus5 * player.Partners.arSlot.Count(hero => hero >= 0));

    /// <summary>So many evenings can have ended at this stage: but for the head start, all stages before it are fought for again.</summary>
    double Evenings(long stage) => Wins < AdvConnectMgr.StrongNight ? 0 : Math.Min(player.Play.ReinCount, 1 + Wins / ((1 - HeadStart) * stage));

    /// <summary>Those that a day offers in the shop, for relics, dungeons and the Long Night.</summary>
    const int FilmsOfDay = 40;

    /// <summary>
    /// There are more for gifts that fly by, for each rebirth, and for the errands of each evening. Whoever only presses on is through with one in
    /// three seconds.
    /// </summary>
    double Films
    {
        get
        {
            var evenings = 1 + Evenings(Rules.ReinResetAbail);
            var errands = Earned(Age / evenings, HeadStart * player.Play.StageBest + Wins / evenings).Errands;
            var films = Tables.questDatas!.Take(errands + 1).Sum(errand => errand.OpenAds ? 2 : 1); // one to open it, one to let it begin by itself
            return Math.Min(1 + Age / 3, FilmsOfDay * (1 + player.Days) + Age / Rules.FlyAppearMin + evenings * (1 + films));
        }
    }

    /// <summary>Gifts that flew by and are paid here: a few times a day diamonds, and boxes, which at most one in five brings.</summary>
    public double Curios => 10 * (1 + player.Days) + Age / Rules.FlyAppearMin / 3;

    // What the player owns.

    IEnumerable<(int Effect, float Value)> GiftsOfHeroes =>
        from hero in player.Characters
        where hero.Level > 0
        let row = Master.Characters[hero.ID]
        let effect = row.arAbilType[^1]
        select (effect, Rules.AbilityValue(row.arAbilType.Length - 1, hero.AbilLevel5, effect, row.BaseStar));

    /// <summary>What heroes, relics, sets of them and purchases add, 0.05 for 5 %, and to which effect.</summary>
    IEnumerable<(int Effect, float Value)> Gifts
    {
        get
        {
            var relics = player.Relics.ToDictionary(relic => relic.ID, relic => relic.Level);
            return
            [
                .. GiftsOfHeroes,
                .. from relic in Tables.bootyDatas
                   from effect in relic.arEfcType
                   select (effect, Rules.RelicValue(effect, relic.BaseStar, relic.Proper, relics.GetValueOrDefault(relic.ID))),
                .. from relicSet in Tables.bootySetDatas
                   where relicSet.arSetItem.All(relic => relic < 1 || relics.ContainsKey(relic))
                   from effect in relicSet.arEfcType
                   select (effect, Rules.RelicValue(effect, relicSet.BaseStar, relicSet.Proper, 1)),
                .. from ware in player.Shop
                   let row = Master.Shop.GetValueOrDefault(ware.ID)
                   where row?.ItemType == Global.TYPE_INCEFC
                   select (row.SubType, ware.BuyCount * row.ItemCount1 / 100f),
            ];
        }
    }

    double GiftsFor(int effect) => Gifts.Where(gift => gift.Effect == effect).Sum(gift => gift.Value);

    /// <summary>Percent for each level of the lantern.</summary>
    double Lantern(float percent) => percent * 0.01 * player.Play.OperatorLevel;

    /// <summary>So many times as strong lantern and special abilities make each hero in the arena at most. Gear and relics don't count there.</summary>
    public double ForAll => 1 + Lantern(Rules.EFC_OpBonus3) + GiftsOfHeroes.Sum(gift => gift.Value);

    /// <summary>What the shards of a dungeon are multiplied with: a boost doubles them.</summary>
    public float Shards => 2 * (float)(1 + GiftsFor(Global.EFC_IndexIncArtfPoint)) + 0.01f;

    // What has been earned.

    /// <summary>What each costs at first, what it pays for a round, and how long that lasts.</summary>
    static readonly (double Price, double Reward, int Round)[] Errands = [.. Tables.questDatas!.Select(errand => (Number(errand.BasePrice), Number(errand.BaseReward), errand.RewardTime))];

    static double Number(BigInteger value) => double.Parse($"{value}", CultureInfo.InvariantCulture);

    /// <summary>
    /// Monsters come one in a second. Each errand is open to who can pay it; if all that it pays goes into its levels, it pays more by the same
    /// from second to second. For 100 diamonds the shop sells the gold of a thousand monsters, and of ten rounds of all errands.
    /// </summary>
    /// <returns>The gold, and how many errands it has opened.</returns>
    (double Gold, int Errands) Earned(double seconds, double stage)
    {
        const double monsters = 1000 / 100, rounds = 10 / 100.0;
        var (time, diamonds) = (1 + seconds * Pace, Number(player.Play.UseDia));
        var faster = (1 + Lantern(Rules.EFC_OpBonus2) + GiftsFor(Global.EFC_IndexIncQGold)) * (1 + GiftsFor(Global.EFC_IndexDecQTime));
        var cheaper = 1 + GiftsFor(Global.EFC_IndexDecQPrice);
        var sum = (1 + GiftsFor(Global.EFC_IndexIncAGold)) * (time + monsters * diamonds)
            * Number(Rules.BI_MonGoldBase) * Rules.F_MonGoldBoss1 * Math.Pow(Rules.F_MonGold1, stage);
        var (longest, open) = (0, 0);
        foreach (var (price, reward, round) in Errands.TakeWhile(errand => sum >= errand.Price))
        {
            var first = faster * reward * time / round;
            sum += first + Math.Pow(first / Rules.QUEST_RewConst, 2) * cheaper * Rules.QUEST_PriceConst / price / 2;
            (longest, open) = (round, open + 1);
        }
        return (Luck * sum * (1 + 2 * rounds * longest * diamonds / time), open);
    }

    public BigInteger Gold => player.Play.GameGold + BigInteger.MultiplyDouble(1, Earned(Age, player.Play.StageBest).Gold);

    /// <summary>Rebirths alone bring embers, the one of the lesson more than its stage is worth.</summary>
    BigInteger Embers
    {
        get
        {
            var best = player.Play.StageBest;
            var evenings = Evenings(best);
            var lesson = evenings > 0 ? 3 * ReinPlan.LessonPoints : 0; // a boost doubles it
            var points = lesson + Luck * evenings * Number(JsonReinData.PointsAt(Tables.reinDatas!, best));
            return BigInteger.MultiplyDouble(1, points * (1 + Lantern(Rules.EFC_OpBonus1) + GiftsFor(Global.EFC_IndexIncReinPoint)));
        }
    }

    /// <summary>What has been paid in embers: abilities and kindlings.</summary>
    IEnumerable<BigInteger> Payments =>
        from hero in player.Characters
        from price in Enumerable.Range(0, sConstData.SpecialAbility)
            .SelectMany(ability => Enumerable.Range(0, hero.Ability(ability)).Select(level => Rules.AbilityPrice(ability, level)))
            .Append(Rules.ReinPrice(Global.STAR_Max, 0, hero.BestRein))
        select price;

    /// <summary>Those that have bought nothing yet.</summary>
    public BigInteger EmbersLeft
    {
        get
        {
            var left = Payments.Aggregate(Embers, (left, price) => left - price);
            return left > player.Play.GameReinPoint ? left : player.Play.GameReinPoint;
        }
    }

    /// <summary>Of a hero who got all the gold.</summary>
    public int Level
    {
        get
        {
            var gold = BigInteger.MultiplyDouble(Gold, 1 + GiftsFor(Global.EFC_IndexDecCPrice));
            return Highest(Rules.ar_CharMaxLevel[^1], level => gold >= Rules.LevelPrice(0, 1, level - 1));
        }
    }

    /// <summary>Of this hero, if all embers that are left go to him.</summary>
    public int StepOf(jCharData hero) => StepOf(hero, EmbersLeft);

    static int StepOf(jCharData hero, BigInteger embers)
        => Highest(Rules.ar_CharMaxRein[^1], step => step <= hero.BestRein || embers >= Rules.ReinPrice(Global.STAR_Max, hero.BestRein, step - hero.BestRein));

    /// <summary>The last number from 1 that is possible, as all before it are; 0 for none.</summary>
    static int Highest(int last, Predicate<int> isPossible)
    {
        var (from, to) = (0, last);
        while (from < to)
        {
            var middle = (from + to + 1) / 2;
            (from, to) = isPossible(middle) ? (middle, to) : (from, middle - 1);
        }
        return from;
    }

    // What can be won.

    /// <summary>How many seconds of the game a fight lasts at most, and one against the bosses.</summary>
    const int Longest = 3600, AgainstBosses = 120;

    /// <summary>Seconds of the game that each foe takes at least, also if he falls with one blow ("room" in bench measures them).</summary>
    public const double ForFoe = 0.9;

    static readonly BigInteger Weakest = Tables.enemyDatas!.Concat(Tables.dgEnemyDatas!).Concat(Tables.evDgEnemyDatas!).Min(row => row.BaseHp);

    /// <summary>What the eight best do to their foes in a fight, if each has been given all embers that are left.</summary>
    BigInteger Damage(int level, int seconds)
    {
        var embers = EmbersLeft;
        return BigInteger.MultiplyDouble(Strength(hero => AttackOf(hero, level, StepOf(hero, embers))), Luck * seconds);
    }

    /// <summary>Of the eight best together.</summary>
    BigInteger Strength(Func<jCharData, BigInteger> attackOf)
    {
        var attacks = player.Characters.Where(hero => hero.Level > 0).Select(attackOf).OrderDescending().Take(PartyChar.Size);
        var gear = player.Gear.Sum(gear => gear.EquipCount * Master.Gear[gear.ID].EfcValue1 * 0.01);
        var all = (1 + Gifts.Sum(gift => gift.Value)) * (1 + gear) * (1 + Lantern(Rules.EFC_OpBonus3)); // whatever a gift is for
        return BigInteger.MultiplyDouble(attacks.Aggregate((BigInteger)0, (sum, attack) => sum + attack), all);
    }

    static BigInteger AttackOf(jCharData hero, int level, int step)
    {
        var row = Master.Characters[hero.ID];
        return BigInteger.MultiplyFloat(Rules.HeroStat(row.BaseAtk, level, step, row.BaseStar, hero.CurStar),
            1 + Rules.AbilityValue(0, hero.AbilLevel1, 0, 0) + Rules.AbilityValue(3, hero.AbilLevel4, 0, 0));
    }

    /// <summary>
    /// New stages come ever slower: each evening fights for the old ones again. Who played day and night with all boosts, and 30,000 diamonds more,
    /// had 290 after an hour, 800 after eight, 1,300 after a day and 2,500 after 58 hours, which is two thirds of this at most.
    /// </summary>
    double StagesByNow => Math.Min(Wins, 3 * Math.Pow(Age, 0.6));

    /// <summary>The best stage: none whose plainest monster the party couldn't fell.</summary>
    public long Stage
    {
        get
        {
            var damage = Damage(Level, Longest);
            var last = (int)Math.Min(Uploads.LastStage, 1 + StagesByNow);
            return Math.Max(player.Play.StageBest, Highest(last, stage => damage >= Rules.MonsterHp(stage, Weakest, Global.MTYPE_Normal, 0)));
        }
    }

    /// <summary>A run through a dungeon until now. Heroes fight there as on their first day, but for their embers.</summary>
    /// <param name="entered">When it was entered.</param>
    /// <param name="foes">How many come, by their kinds.</param>
    /// <param name="hardness">Of its difficulty.</param>
    public bool CanClear(DateTime entered, int[] foes, double hardness)
        => Fought(entered) >= foes.Sum() * ForFoe && Damage(level: 1, Longest) >= Rules.DungeonStat(hardness, Weakest);

    static readonly BigInteger WeakestOfArchive = Tables.spDgEnemyDatas!.Min(row => row.BaseHp);

    /// <summary>
    /// A room of the Archive, where heroes fight as on their first day. Four players won 418 rooms in a month, the hardest with foes who had as
    /// much health as the party has strength.
    /// </summary>
    public bool CanWinRoom(float hardness)
    {
        const double atMost = 3;
        return BigInteger.MultiplyDouble(Strength(hero => AttackOf(hero, level: 1, step: 0)), atMost) >= BigInteger.MultiplyFloat(WeakestOfArchive, hardness);
    }

    /// <summary>Against one boss after the other, with heroes of the highest level. Also the last boss counts, by the health that he lost.</summary>
    public int ScoreOf(jBsChGroupData group)
    {
        var (damage, time) = (Damage(Rules.ar_CharMaxLevel[^1], AgainstBosses), Fought(player.BossEntered));
        var felled = group.Stages.TakeWhile((stage, wave) => time >= (wave + 1) * ForFoe && damage >= HealthOf(group, stage, wave)).Count();
        return (felled + 1) * BossChallengeMgr.BSCH_SCORE_TRANS;
    }

    static BigInteger HealthOf(jBsChGroupData group, int stage, int wave)
        => Rules.MonsterHp(stage, Tables.bossEnemyDatas![group.Enemies[wave % group.Enemies.Length]].BaseHp, Global.MTYPE_LastBoss, 0) * group.HpUp;

    /// <summary>Of the dungeons. The run that is open may be won already, and the game about to tell it.</summary>
    int Hardest => Math.Max(
        player.DungeonType < 0 ? 0 : player.DungeonDifficulty + 1,
        player.Dungeons.Max(best => best.UpdatedTime > default(DateTime) ? best.DgDiff + 1 : 0));

    /// <summary>How often the player can have met a condition, a "COND_" code, so far.</summary>
    public BigInteger Of(int condition) => condition switch
    {
        Global.COND_ReinCnt => (long)Evenings(Rules.ReinResetAbail),
        Global.COND_ReinPoint => Embers,
        Global.COND_DungeonDiff => Hardest,
        Global.COND_EBoxCnt => player.Boxes.AccumEBox,
        Global.COND_CharLevel => Math.Max(Level, player.Characters.Max(hero => hero.BestLevel)),
        Global.COND_CharRein => StepOf(player.Characters.MaxBy(hero => hero.BestRein)!),
        Global.COND_EquipLevel => player.Gear.Max(gear => gear.IHave > 0 ? Master.Gear[gear.ID].BaseStar : 0),
        Global.COND_AdsCnt => (long)Films,
        _ => Progress.Of(player, condition) is >= 0 and var known ? known : long.MaxValue,
    };
}
