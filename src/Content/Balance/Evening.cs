/*
 * Simulates a player's progress from a seed, all within the constructor; the public properties
 * then hold the result. Each round fights one stage with newly built fighters, lets the fight's
 * time pass second by second, and moves a stage up or down. In each second errands pay out, and
 * Spend buys at most one offer for errands and one hero level. Both feed back into the fights:
 * levels strengthen the heroes, and errands raise the gold of monsters. Tables and constants are
 * shared but only read, and what changes belongs to the instance, so evenings can run on several
 * threads.
 */
using Content.Tables;
using Game;

namespace Content.Balance;

/// <summary>
/// A new player's first evening, played by the tables: the three first heroes and one from the special ticket,
/// half of the gold into errands, half into levels.
/// </summary>
sealed class Evening
{
    /// <summary>Preparing a stage, with its cover.</summary>
    const double Change = 3;
    /// <summary>How long a finished errand waits for the player's tap, in the mean.</summary>
    const double Tap = 10;

    static readonly JsonSystemData Tables = GameTables.SystemData();
    static readonly sConstData Constants = GameTables.ConstData().ToSConstData();

    /// <summary>The heroes of a new player, and Mikka.</summary>
    static readonly int[] Party = [0, 6, 7, 52];

    readonly Random chance;
    /// <summary>
    /// Heroes and levels share the index of Party. First throws if the tables lack one of the ids.
    /// </summary>
    readonly dCharData[] heroes = [.. Party.Select(id => Tables.charDatas!.First(hero => hero.ID == id))];
    readonly int[] levels = [.. Party.Select(_ => 1)];
    /// <summary>
    /// By index in questDatas: 0 while the errand isn't bought, otherwise its level. Bought errands
    /// form an unbroken run from index 0, on which the loops in Pass and Offers rely.
    /// </summary>
    readonly long[] errands = new long[Tables.questDatas!.Length];
    readonly bool[] running = new bool[Tables.questDatas!.Length];
    readonly double[] waits = new double[Tables.questDatas!.Length];
    double forErrands, forLevels, lastJoy;

    /// <summary>Minutes at which a stage was reached first, by stage.</summary>
    public SortedDictionary<int, double> Reached { get; } = new() { [1] = 0 };
    public double Seconds { get; private set; }
    public int Fights { get; private set; }
    public int Lost { get; private set; }
    /// <summary>The longest time in seconds without a new errand, a new automation or a level, in the first half hour.</summary>
    public double LongestWait { get; private set; }
    public SortedDictionary<int, double> LevelAt { get; } = [];

    public Evening(int seed, double minutes)
    {
        chance = new(seed);
        errands[0] = 1;
        int stage = 1;
        // Seconds until the lantern strikes. Only Fight.Win counts it down, so it carries over
        // from fight to fight and stands still during the change of stages.
        double lantern = 20;
        while (Seconds < minutes * 60)
        {
            Fight fight = new(chance, Constants);
            // The fighters are made anew for each fight, because Win changes their health, place
            // and gold.
            bool won = fight.Win([.. heroes.Select(Hero)], Wave(stage), Growth(stage) * (double)(long)Number(Constants.SpawnHp), ref lantern);
            Pass(fight.Seconds + Change, fight.Gold);
            Fights++;
            if (!won)
                Lost++;
            stage = won ? stage + 1 : Math.Max(1, stage - 1);
            // TryAdd refuses a stage that was reached before, so falling back and returning keeps
            // the first time and level.
            if (Reached.TryAdd(stage, Seconds / 60))
                LevelAt[stage] = levels.Average();
        }
    }

    static double Number(BigInteger number) => double.Parse(number.ToString());

    /// <summary>The same for near and far monsters and for their attack, defence and health, as the constants stand.</summary>
    static double Growth(int stage)
        => Math.Pow(Constants.F_MonHpNear1, stage - 1) * Math.Pow(Constants.F_MonHpConst2, stage / 50) * Math.Pow(Constants.F_MonHpConst3, stage / 250);

    Fighter Hero(dCharData hero, int at)
    {
        double growth = Math.Pow(Constants.F_CharLvConst1, levels[at] - 1) * (1 + Constants.EFC_OpBonus3 / 100);
        var skill = Tables.skillDatas![hero.ActiveSkill];
        // A value of 250 becomes 2.5, a hit with 2.5 times the attack. A value of 30 becomes 0.3:
        // a heal of 0.3 of full health if the hero is of PTYPE_BACK, otherwise nothing.
        double first = skill.BaseValueF[0] / 100;
        return new()
        {
            Attack = Number(hero.BaseAtk) * growth,
            Defence = Number(hero.BaseDef) * growth,
            Health = Number(hero.BaseHp) * growth,
            FullHealth = Number(hero.BaseHp) * growth,
            Interval = Interval(hero.AtkTime),
            Reach = Reach(hero.AtkRange),
            Speed = 0.04 * hero.MoveSpd,
            CriticalRate = hero.CrtRate / 1000.0,
            CriticalPower = hero.CrtPow / 100,
            Evasion = hero.AvoidRate / 1000.0,
            Hardness = hero.DamDec / 100,
            Kind = hero.CType,
            // What hits has a large first value; of the others only the healers' are heals.
            Hit = first >= 1 ? first : 0,
            Heal = first < 1 && hero.PType == Global.PTYPE_BACK ? first : 0,
            Rest = skill.ReuseTime,
        };
    }

    /// <summary>
    /// A larger table value strikes faster: 4 gives 1.2 s, and from 10 on it stays at 0.6 s.
    /// </summary>
    static double Interval(float time) => Math.Max(0.6, 1.6 - 0.1 * time);
    static double Reach(float range) => 0.07 + 0.07 * range;

    Fighter[] Wave(int stage)
    {
        // The two don't exclude each other: a stage divisible by both constants gets both
        // monsters, the boss last, so that it also comes out last.
        bool middle = stage % Constants.STAGE_UnitMiddle == 0, boss = stage % Constants.STAGE_UnitBoss == 0;
        var group = Tables.enemyDatas!.Where(monster => monster.StageType == 0).ToLookup(monster => monster.MType);
        var normals = group[Global.MTYPE_Normal].ToArray();
        // Next excludes its upper bound, so there are 8 to 10 normal monsters, or 9 to 11 on a
        // middle stage.
        List<Fighter> wave = [.. Enumerable.Range(0, chance.Next(middle ? 9 : 8, middle ? 12 : 11)).Select(_ => Monster(normals[chance.Next(normals.Length)], stage, 1, 1, 1))];
        if (middle)
        {
            bool half = stage % 50 == 0 && !boss;
            wave.Add(Monster(group[Global.MTYPE_Middle].First(), stage, half ? Constants.F_MonAtkMiddle2 : Constants.F_MonAtkMiddle1,
                half ? Constants.F_MonHpMiddle2 : Constants.F_MonHpMiddle1, Constants.F_MonGoldMiddle1));
        }
        if (boss)
            wave.Add(Monster(group[Global.MTYPE_Boss].First(), stage, Constants.F_MonAtkBoss1, Constants.F_MonHpBoss1, Constants.F_MonGoldBoss1));
        return [.. wave];
    }

    /// <summary>
    /// The factors are 1 for normal monsters; the one for attack scales defence too. The gold
    /// factor multiplies a sum: a base that grows with the stage, and a ten-thousandth of what all
    /// bought errands pay in one round.
    /// </summary>
    Fighter Monster(dEnemyData monster, int stage, double attack, double health, double gold)
    {
        double growth = Growth(stage), full = Number(monster.BaseHp) * growth * health;
        return new()
        {
            Attack = Number(monster.BaseAtk) * growth * attack,
            Defence = Number(monster.BaseDef) * growth * attack,
            Health = full,
            FullHealth = full,
            Interval = Interval(monster.AtkTime),
            Reach = Reach(monster.AtkRangeMin + (monster.AtkRangeMax - monster.AtkRangeMin) * chance.NextSingle()),
            Speed = 0.04 * monster.MoveSpd,
            CriticalRate = monster.CrtRate / 1000.0,
            CriticalPower = monster.CrtPow / 100,
            Evasion = monster.AvoidRate / 1000.0,
            Kind = monster.CType,
            Gold = gold * (Number(Constants.BI_MonGoldBase) * Math.Pow(Constants.F_MonGold1, stage - 1) + errands.Select((level, i) => Reward(i, level)).Sum() / 10000),
        };
    }

    /// <summary>Lets time pass second by second: errands pay, gold is spent.</summary>
    void Pass(double seconds, double gold)
    {
        // Comes before the loop, so that the fight's gold can be spent from the first second on.
        Earn(gold);
        // Seconds advances only here, in whole steps. As Change is part of the time passed in,
        // each round moves the clock on and the constructor's loop comes to its end.
        for (int second = 0; second < (int)Math.Round(seconds); second++, Seconds++)
        {
            for (int i = 0; i < errands.Length && errands[i] > 0; i++)
            {
                // An errand of 60 s pays in the 70th second while the player must tap, and in the
                // 60th once it runs by itself.
                if (++waits[i] < Tables.questDatas![i].RewardTime + (running[i] ? 0 : Tap))
                    continue;
                waits[i] = 0;
                Earn(Reward(i, errands[i]));
            }
            Spend();
        }
    }

    void Earn(double gold) => (forErrands, forLevels) = (forErrands + gold / 2, forLevels + gold / 2);

    /// <summary>
    /// Level 0 must give 0, because Monster also sums over errands that aren't bought.
    /// </summary>
    static double Reward(int errand, long level)
        => level == 0 ? 0 : Number(Tables.questDatas![errand].BaseReward) * (1 + (level - 1) / Constants.QUEST_RewConst) * (1 + Constants.EFC_OpBonus2 / 100);

    void Spend()
    {
        // Price divided by gain is the payback time in seconds. If the best offer is still too
        // dear, nothing cheaper is bought instead, so the gold adds up for it.
        var (price, _, buy) = Offers().MinBy(offer => offer.Price / offer.Gain);
        if (forErrands >= price)
        {
            forErrands -= price;
            buy();
        }

        // IndexOf finds the first of equal levels, so the heroes rise in turn and are never more
        // than one level apart.
        int weakest = Array.IndexOf(levels, levels.Min());
        price = Number(Constants.arPRICE_CharLvBase[heroes[weakest].BaseStar]) * Math.Pow(Constants.F_CharLvPriceConst1, levels[weakest] - 1);
        if (forLevels >= price)
        {
            levels[weakest]++;
            forLevels -= price;
            Joy();
        }
    }

    /// <summary>What can be had for the errands, with what it brings in a second. The player saves for what pays back soonest.</summary>
    IEnumerable<(double Price, double Gain, Action Buy)> Offers()
    {
        for (int i = 0; i < errands.Length; i++)
        {
            // A copy for the lambdas: the loop has a single i for all its rounds, and the chosen
            // purchase runs only after MinBy has moved it on.
            int errand = i;
            var quest = Tables.questDatas![errand];
            double time = quest.RewardTime, patient = time + Tap, price = Number(quest.BasePrice);
            if (errands[errand] == 0)
            {
                // The first errand that isn't bought ends the offers, so errands open in order.
                // Joy returns 1, which becomes the level of the new errand.
                yield return (price, Reward(errand, 1) / patient, () => errands[errand] = Joy());
                break;
            }
            double now = Reward(errand, errands[errand]);
            yield return (price * errands[errand] / Constants.QUEST_PriceConst, (Reward(errand, errands[errand] + 1) - now) / (running[errand] ? time : patient), () => errands[errand]++);
            // Automation saves the wait for the tap: an errand that pays 100 every 10 s gains
            // 100/10 - 100/20 = 5 a second.
            if (!running[errand])
                yield return (Number(Constants.PRICE_QuestAutoGold) * Number(quest.BaseReward), now / time - now / patient, () => running[errand] = Joy() > 0);
        }
    }

    /// <summary>Something good happened.</summary>
    int Joy()
    {
        // A wait counts if it ends within the first 1800 s; the first one starts at 0. Raising the
        // level of an errand doesn't end a wait, as that purchase doesn't call this.
        if (Seconds < 1800)
            LongestWait = Math.Max(LongestWait, Seconds - lastJoy);
        lastJoy = Seconds;
        return 1;
    }
}
