using System.Globalization;
using Game;

namespace Server;

/// <summary>
/// Upper limits of what a player can have reached by now. The game plays by itself and only reports the results, so a manipulated one can report anything. The
/// limits follow from the tables, with everything in the player's favour: they stop values that are a thousand times too high, and an honest game never reaches
/// them.
/// </summary>
sealed class PlausibleLimits(RequestContext request)
{
    static readonly sConstData Constants = MasterData.Constants;
    static readonly JsonSystemData Tables = MasterData.Tables;

    /// <summary>Factor for boosts, partners, ads, skills and luck. Each of them doubles something now and then, but never all at once.</summary>
    const int LuckFactor = 10;

    readonly Player player = request.Player;

    // Time.

    /// <summary>Highest speed of the game in any mode.</summary>
    const double MaxSpeed = 5;

    /// <summary>
    /// Seconds since a moment. The server's time may go back by up to a day (<see cref="Store.ReadTime"/>). So a moment up to a day ahead has passed already,
    /// and counts as a day ago, in the player's favour. Further ahead lies only the mark of a won room (<see cref="Player.ArchiveEntered"/>), which counts as
    /// now.
    /// </summary>
    double SecondsSince(DateTime then)
    {
        var passed = (request.Now - then).TotalSeconds;
        if (passed >= 0)
            return passed;
        return passed >= -TimeSpan.SecondsPerDay ? TimeSpan.SecondsPerDay : 0;
    }

    /// <summary>Seconds of the game that can have passed since a moment.</summary>
    public double GameSecondsSince(DateTime then) => SecondsSince(then) * MaxSpeed;

    /// <summary>Seconds since the player's account was made, which is the time in <see cref="Player.SignIn"/>.</summary>
    double SecondsPlayed => SecondsSince(player.SignIn) + player.SecondsSetBack(request.Now);

    /// <summary>Speed of the campaign, if every win brings a burst of speed.</summary>
    double CampaignSpeed => GTimeMgr.BASE_SCALE + GTimeMgr.TimeScale5 + BonusOf(Global.EFC_IndexGameSpd);

    /// <summary>The chance that a win passes three stages, as far as it comes from the operator level, partners and a boost.</summary>
    const double OtherTripleWinChances = 0.05;

    /// <summary>How many stages can have been won by now, repeated ones included. Enemies come one after the other.</summary>
    double StagesWon
    {
        get
        {
            var secondsPerWin = Global.MCNT_NormalMin * SecondsPerEnemy;
            var tripleWinChance = BonusOf(Global.EFC_IndexStage2) + OtherTripleWinChances;
            var stagesPerWin = 1 + 2 * tripleWinChance;
            const int firstWin = 3; // it can pass three stages in the first moments
            return firstWin + SecondsPlayed * CampaignSpeed / secondsPerWin * stagesPerWin;
        }
    }

    /// <summary>The share of the best stage at which the player starts after a rebirth.</summary>
    double HeadStart
    {
        get
        {
            var ofLevel = Constants.HeadStart(sPlayData.OperatorLevelAt(player.Play.StageBest));
            var ofPartners = 0.01 * Constants.EFC_KanoBonus5 * player.Partners.arSlot.Count(hero => hero >= 0);
            var ofBonuses = Math.Min(ReinStageMgr.Limit, ofLevel + BonusOf(Global.EFC_IndexReinStage) + ofPartners);
            return Math.Max(ofBonuses, sConstData.EarlyHeadStart(player.Play.ReinCount));
        }
    }

    /// <summary>
    /// How many rebirths can have happened at this stage. <c>ReinCount</c> only counts requests, and a manipulated game can send any number of them. So there
    /// must also have been time for the wins: after each rebirth, all stages up to this one are won again, apart from the head start.
    /// </summary>
    double MaxRebirthsAt(long stage)
    {
        if (StagesWon < AdvConnectMgr.RebirthLessonStage)
            return 0;
        var stagesPerRebirth = (1 - HeadStart) * stage;
        return Math.Min(player.Play.ReinCount, 1 + StagesWon / stagesPerRebirth); // 1 for the first rebirth, before which no stage is won again
    }

    /// <summary>How many rebirths can have happened in all. They are quickest at the first stage that allows one.</summary>
    double MaxRebirths => MaxRebirthsAt(Constants.ReinResetAbail);

    /// <summary>Ads that a day offers in the shop, for relics, for dungeons and for the boss challenge.</summary>
    const int AdsPerDay = 40;

    /// <summary>
    /// How many ads can have been watched. Besides those of each day there are ads for curios, for each rebirth, and for the quests after it. A player who skips
    /// what can be skipped needs three seconds for one.
    /// </summary>
    double Ads
    {
        get
        {
            var runs = 1 + MaxRebirths; // a run lasts from one rebirth to the next
            var openQuests = QuestsPaidPerRun(runs) + 1; // the next one may be opened by an ad instead of gold
            var questAds = Tables.questDatas!.Take(openQuests).Sum(quest => quest.OpenAds ? 2 : 1); // one to open the quest, one to let it begin by itself
            var adsOfDays = AdsPerDay * (1 + player.Days);
            var adsForCurios = SecondsPlayed / Constants.FlyAppearMin;
            var adsOfRuns = runs * (1 + questAds);
            var offered = adsOfDays + adsForCurios + adsOfRuns;
            const int secondsPerAd = 3;
            return Math.Min(1 + SecondsPlayed / secondsPerAd, offered);
        }
    }

    /// <summary>How many quests can be opened with the gold of one run, if all runs are equally long.</summary>
    int QuestsPaidPerRun(double runs)
    {
        var lastStage = HeadStart * player.Play.StageBest + StagesWon / runs;
        return Earned(SecondsPlayed / runs, lastStage).Quests;
    }

    /// <summary>
    /// How many curios the server can have paid: diamonds a few times a day, and boxes, which one curio in five brings. With luck, one in three does.
    /// </summary>
    public double Curios
    {
        get
        {
            var diamondsPerDay = 2 * Constants.LimitCurioDia; // doubled in the player's favour
            var appeared = SecondsPlayed / Constants.FlyAppearMin;
            return diamondsPerDay * (1 + player.Days) + appeared / 3;
        }
    }

    // What the player owns.

    /// <summary>The special abilities of all heroes, each with its effect. 0.05 stands for 5 %.</summary>
    public IEnumerable<(int Effect, float Value)> HeroBonuses =>
        from hero in player.Characters
        where hero.Level > 0
        let row = MasterData.Characters[hero.ID]
        let effect = row.arAbilType[sConstData.SpecialAbility]
        select (effect, Constants.AbilityValue(sConstData.SpecialAbility, hero.AbilLevel5, effect, row.BaseStar));

    /// <summary>The bonuses of heroes, relics, sets of relics and purchases, each with its effect. 0.05 stands for 5 %.</summary>
    IEnumerable<(int Effect, float Value)> Bonuses
    {
        get
        {
            var relics = player.Relics.ToDictionary(relic => relic.ID, relic => relic.Level);
            return
            [
                .. HeroBonuses,
                .. from relic in Tables.bootyDatas
                   where relics.ContainsKey(relic.ID)
                   from effect in relic.arEfcType
                   select (effect, Constants.RelicValue(effect, relic.BaseStar, relic.Proper, relics[relic.ID])),
                .. from relicSet in Tables.bootySetDatas
                   where relicSet.arSetItem.All(relic => relic < 1 || relics.ContainsKey(relic)) // below 1 is an empty place
                   from effect in relicSet.arEfcType
                   select (effect, Constants.RelicValue(effect, relicSet.BaseStar, relicSet.Proper, ilevel: 1)),
                .. from ware in player.Shop
                   let row = MasterData.Shop.GetValueOrDefault(ware.ID)
                   where row?.ItemType == Global.TYPE_INCEFC
                   select (row.SubType, ware.BuyCount * row.ItemCount1 / 100f),
            ];
        }
    }

    double BonusOf(int effect) => Bonuses.Where(bonus => bonus.Effect == effect).Sum(bonus => bonus.Value);

    /// <summary>The bonus of the operator level, at this many percent for each level.</summary>
    double OperatorBonus(float percent) => percent * 0.01 * player.Play.OperatorLevel;

    /// <summary>
    /// The highest factor by which the operator level and special abilities strengthen each hero in the arena, where gear and relics don't count. All
    /// special abilities are added, whatever their effect is, in the player's favour.
    /// </summary>
    public double ArenaFactor => 1 + OperatorBonus(Constants.EFC_OpBonus3) + HeroBonuses.Sum(bonus => bonus.Value);

    /// <summary>The highest multiplier for the shards of a dungeon. A boost doubles it.</summary>
    public float ShardMultiplier => 2 * (float)(1 + BonusOf(Global.EFC_IndexIncArtfPoint)) + 0.01f; // the game may round differently

    // What has been earned.

    /// <summary>For each quest its first price, what it pays for a round, and the seconds of a round.</summary>
    static readonly (double Price, double Reward, int Round)[] Quests = [.. Tables.questDatas!.Select(quest => (ToDouble(quest.BasePrice), ToDouble(quest.BaseReward), quest.RewardTime))];

    static double ToDouble(BigInteger value) => double.Parse($"{value}", CultureInfo.InvariantCulture); // the type has no other conversion to double

    static BigInteger FromDouble(double value) => BigInteger.MultiplyDouble(1, value);

    /// <summary>
    /// The most gold that can have been earned. One monster comes each second and pays as much as a boss. A quest opens when its price can be paid. If everything
    /// that it pays goes into its levels, its pay grows evenly with time. For 100 diamonds the shop sells the gold of a thousand monsters, and of ten rounds of
    /// all quests.
    /// </summary>
    /// <returns>The gold, and how many quests it can have opened.</returns>
    (double Gold, int Quests) Earned(double seconds, double stage)
    {
        const double monstersPerDiamond = 1000 / 100.0, roundsPerDiamond = 10 / 100.0;
        var time = 1 + seconds * CampaignSpeed;
        var diamonds = ToDouble(player.Play.UseDia);
        var payFactor = (1 + OperatorBonus(Constants.EFC_OpBonus2) + BonusOf(Global.EFC_IndexIncQGold)) * (1 + BonusOf(Global.EFC_IndexDecQTime));
        var discountFactor = 1 + BonusOf(Global.EFC_IndexDecQPrice);
        var goldPerMonster = ToDouble(Constants.BI_MonGoldBase) * Constants.F_MonGoldBoss1 * Math.Pow(Constants.F_MonGold1, stage);
        var monsters = time + monstersPerDiamond * diamonds; // one comes each second
        var gold = (1 + BonusOf(Global.EFC_IndexIncAGold)) * monsters * goldPerMonster;
        var (longestRound, openQuests) = (0, 0);
        // The gold grows in the loop, so that each quest helps to open the next.
        foreach (var (price, reward, round) in Quests.TakeWhile(quest => gold >= quest.Price))
        {
            var payAtFirstLevel = payFactor * reward * time / round; // in the whole time
            var payPerLevel = payAtFirstLevel / Constants.QUEST_RewConst; // what each further level adds to it
            // Level n pays n * payPerLevel and costs n * price / QUEST_PriceConst / discountFactor. As both grow with n, the level rises evenly from 0 if all pay
            // buys levels.
            var payOfLevels = payPerLevel
                * payPerLevel * discountFactor * Constants.QUEST_PriceConst / price // the last level: the pay divided by the price
                / 2; // the average level is half of the last
            gold += payAtFirstLevel + payOfLevels;
            longestRound = round; // no later quest has a shorter one
            openQuests++;
        }
        // A bought round pays as much as the player earns now in the same time. Each counts like the longest, in his favour.
        var boughtSeconds = roundsPerDiamond * longestRound * diamonds;
        const int presentRate = 2; // relative to the average, because the pay rises evenly from 0
        var boughtShare = presentRate * boughtSeconds / time; // what these seconds pay, as a share of the gold so far
        return (LuckFactor * gold * (1 + boughtShare), openQuests);
    }

    public BigInteger Gold => player.Play.GameGold + FromDouble(Earned(SecondsPlayed, player.Play.StageBest).Gold);

    /// <summary>
    /// The most rebirth points (embers) that can have been earned. Only rebirths bring them. The one of the lesson brings more than its stage is worth.
    /// </summary>
    BigInteger RebirthPoints
    {
        get
        {
            var best = player.Play.StageBest;
            var rebirths = MaxRebirthsAt(best);
            var lesson = rebirths > 0 ? 3 * ReinPlan.TutorialPoints : 0; // more than twice, because a boost doubles it
            var points = lesson + LuckFactor * rebirths * ToDouble(JsonReinData.PointsAt(Tables.reinDatas!, best));
            return FromDouble(points * (1 + OperatorBonus(Constants.EFC_OpBonus1) + BonusOf(Global.EFC_IndexIncReinPoint)));
        }
    }

    /// <summary>The prices that were paid in rebirth points, for abilities and rebirth steps.</summary>
    IEnumerable<BigInteger> Payments
    {
        get
        {
            foreach (var hero in player.Characters)
            {
                for (var ability = 0; ability < sConstData.SpecialAbility; ability++)
                    for (var level = 0; level < hero.Ability(ability); level++)
                        yield return Constants.AbilityPrice(ability, level);
                yield return Constants.ReinPrice(Global.STAR_Max, reinstep: 0, hero.BestRein); // stars only limit the steps, and this is the highest limit
            }
        }
    }

    public BigInteger RebirthPointsLeft
    {
        get
        {
            var unspent = RebirthPoints;
            foreach (var price in Payments)
                unspent -= price;
            var accepted = player.Play.GameReinPoint; // was limited when it was reported
            return unspent > accepted ? unspent : accepted;
        }
    }

    /// <summary>The highest level of a hero, if he got all the gold.</summary>
    public int Level
    {
        get
        {
            var discountFactor = 1 + BonusOf(Global.EFC_IndexDecCPrice); // prices are divided by it, which is like having more gold
            var gold = BigInteger.MultiplyDouble(Gold, discountFactor);
            const int stars = 0; // heroes without stars pay least
            return Highest(Constants.ar_CharMaxLevel[^1], level => gold >= Constants.LevelPrice(stars, curlevel: 1, addlevel: level - 1));
        }
    }

    /// <summary>The highest rebirth step of this hero, if he gets all rebirth points that are left.</summary>
    public int StepOf(jCharData hero) => StepOf(hero, RebirthPointsLeft);

    static int StepOf(jCharData hero, BigInteger points)
    {
        return Highest(Constants.ar_CharMaxRein[^1], CanReach);

        bool CanReach(int step) => step <= hero.BestRein || points >= Constants.ReinPrice(Global.STAR_Max, hero.BestRein, step - hero.BestRein);
    }

    /// <summary>The highest possible number from 1 to the last one; 0 if none is. If a number is possible, all before it must be so too.</summary>
    static int Highest(int last, Predicate<int> isPossible)
    {
        var (lowest, highest) = (0, last);
        while (lowest < highest)
        {
            var middle = (lowest + highest + 1) / 2;
            if (isPossible(middle))
                lowest = middle;
            else
                highest = middle - 1;
        }
        return lowest;
    }

    // What can be won.

    /// <summary>Maximum of game seconds that a fight lasts.</summary>
    const int MaxFightSeconds = 3600;

    const int MaxBossFightSeconds = 120;

    /// <summary>Minimum of game seconds that each enemy takes, even if he falls with one blow. The command "room" in bench measures them.</summary>
    public const double SecondsPerEnemy = 0.9;

    static readonly BigInteger LowestHealth = Tables.enemyDatas!.Concat(Tables.dgEnemyDatas!).Concat(Tables.evDgEnemyDatas!)
        .Min(row => row.BaseHp);

    /// <summary>The most damage that the eight best heroes do in a fight, if each of them got all rebirth points that are left.</summary>
    BigInteger Damage(int level, int seconds)
    {
        var points = RebirthPointsLeft;
        var attack = PartyAttack(hero => AttackOf(hero, level, StepOf(hero, points)));
        return BigInteger.MultiplyDouble(attack, LuckFactor * seconds);
    }

    /// <summary>The attack of the eight best heroes together.</summary>
    BigInteger PartyAttack(Func<jCharData, BigInteger> attackOf)
    {
        var attacks = player.Characters.Where(hero => hero.Level > 0).Select(attackOf).OrderDescending().Take(PartyChar.Size);
        var gearBonus = player.Gear.Sum(gear => gear.EquipCount * MasterData.Gear[gear.ID].EfcValue1 * 0.01);
        // All bonuses count, whatever their effect is, in the player's favour.
        var bonusFactor = (1 + Bonuses.Sum(bonus => bonus.Value)) * (1 + gearBonus) * (1 + OperatorBonus(Constants.EFC_OpBonus3));
        return BigInteger.MultiplyDouble(attacks.Aggregate((BigInteger)0, (sum, attack) => sum + attack), bonusFactor);
    }

    static BigInteger AttackOf(jCharData hero, int level, int step)
    {
        var row = MasterData.Characters[hero.ID];
        var (attackBonus, primeBonus) = (AbilityBonus(ability: 0, hero.AbilLevel1), AbilityBonus(ability: 3, hero.AbilLevel4));
        return BigInteger.MultiplyFloat(Constants.HeroStat(row.BaseAtk, level, step, row.BaseStar, hero.CurStar), 1 + attackBonus + primeBonus);

        // Type and grade only matter for the special ability.
        static float AbilityBonus(int ability, int level) => Constants.AbilityValue(ability, level, iabiltype: 0, ibasestar: 0);
    }

    /// <summary>
    /// The highest stage that the time allows. New stages come ever more slowly, because each rebirth repeats the old ones. A player who played day and night
    /// with all boosts, and with 30,000 diamonds more, had 290 after an hour, 800 after eight, 1,300 after a day and 2,500 after 58 hours. That is less than
    /// three quarters of this limit.
    /// </summary>
    double MaxStageByTime => Math.Min(StagesWon, 3 * Math.Pow(SecondsPlayed, 0.6));

    /// <summary>The highest best stage: the time allows it, and the party could fell its weakest monster.</summary>
    public long Stage
    {
        get
        {
            var damage = Damage(Level, MaxFightSeconds);
            var last = (int)Math.Min(Uploads.LastStage, 1 + MaxStageByTime);
            var highest = Highest(last, stage => damage >= Constants.MonsterHp(stage, LowestHealth, Global.MTYPE_Normal, Global.PTYPE_FRONT));
            return Math.Max(player.Play.StageBest, highest);
        }
    }

    /// <summary>Whether a dungeon run can have been won by now. Heroes fight there as on their first day, but keep what rebirth points have bought.</summary>
    /// <param name="entered">When the run began.</param>
    /// <param name="enemies">The number of enemies of each kind.</param>
    /// <param name="hardness">The strength of its difficulty.</param>
    public bool CanClear(DateTime entered, int[] enemies, double hardness)
    {
        var hadTime = GameSecondsSince(entered) >= enemies.Sum() * SecondsPerEnemy;
        return hadTime && Damage(level: 1, MaxFightSeconds) >= Constants.DungeonStat(hardness, LowestHealth);
    }

    static readonly BigInteger LowestHealthInArchive = Tables.spDgEnemyDatas!.Min(row => row.BaseHp);

    /// <summary>
    /// Whether a room of the special dungeon (the Archive) can have been won. Heroes fight there as on their first day. Four players won 418 rooms in a month.
    /// In the hardest, the weakest enemy's health was as high as the party's attack, so three times as much is allowed.
    /// </summary>
    public bool CanWinRoom(float hardness)
    {
        const double margin = 3;
        var attack = PartyAttack(hero => AttackOf(hero, level: 1, step: 0));
        var health = BigInteger.MultiplyFloat(LowestHealthInArchive, hardness);
        return BigInteger.MultiplyDouble(attack, margin) >= health;
    }

    /// <summary>
    /// The highest score in the boss challenge, against one boss after the other, with heroes of the highest level. The last boss counts too, by the health that
    /// he lost.
    /// </summary>
    public int MaxScoreAgainst(jBsChGroupData group)
    {
        var damage = Damage(Constants.ar_CharMaxLevel[^1], MaxBossFightSeconds);
        var time = GameSecondsSince(player.BossEntered);
        // Each boss is compared with the whole damage, though the player has to share it among them.
        var felled = group.Stages.TakeWhile((stage, wave) => CanFell(stage, wave)).Count();
        return (felled + 1) * BossChallengeMgr.BSCH_SCORE_TRANS;

        bool CanFell(int stage, int wave) => time >= (wave + 1) * SecondsPerEnemy && damage >= HealthOf(group, stage, wave);
    }

    static BigInteger HealthOf(jBsChGroupData group, int stage, int wave)
    {
        var boss = Tables.bossEnemyDatas![group.Enemies[wave % group.Enemies.Length]];
        return Constants.MonsterHp(stage, boss.BaseHp, Global.MTYPE_LastBoss, Global.PTYPE_FRONT) * group.HpUp;
    }

    /// <summary>The hardest dungeon that was won, as its difficulty plus 1.</summary>
    int HardestDungeon
    {
        get
        {
            var ofOpenRun = player.DungeonType < 0 ? 0 : player.DungeonDifficulty + 1; // it may be won already, and its report on the way
            var ofReported = player.Dungeons.Max(best => HasWon(best) ? best.DgDiff + 1 : 0);
            return Math.Max(ofOpenRun, ofReported);

            static bool HasWon(jDgClearData best) => best.UpdatedTime > default(DateTime); // the time of the last win
        }
    }

    /// <summary>How often the player can have met a condition so far, by its "COND_" code.</summary>
    public BigInteger ProgressIn(int condition) => condition switch
    {
        Global.COND_ReinCnt => (long)MaxRebirths,
        Global.COND_ReinPoint => RebirthPoints,
        Global.COND_DungeonDiff => HardestDungeon,
        Global.COND_EBoxCnt => player.Boxes.AccumEBox, // boxes received; Progress counts only those opened
        Global.COND_CharLevel => Math.Max(Level, player.Characters.Max(hero => hero.BestLevel)),
        Global.COND_CharRein => StepOf(player.Characters.MaxBy(hero => hero.BestRein)!),
        Global.COND_EquipLevel => player.Gear.Max(gear => gear.IHave > 0 ? MasterData.Gear[gear.ID].BaseStar : 0),
        Global.COND_AdsCnt => (long)Ads,
        _ => KnownProgressIn(condition),
    };

    /// <summary>The progress that the server counts itself; without a limit for what only the game counts.</summary>
    long KnownProgressIn(int condition)
    {
        var progress = Progress.Of(player, condition);
        return progress >= 0 ? progress : long.MaxValue;
    }
}
