/*
 * Feeds DataMgr's static formulas with chosen constants and compares the results digit by digit.
 * LoadBuiltInConstants assigns the constants before each test, and a test then overwrites those on
 * which its expected numbers depend, before it calls a formula. Some formulas also read lists and
 * totals from DataMgr's static state, so these must be set first too, and two tests put such a
 * value back at their end.
 */
using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>Results of the balance formulas, calculated by hand. Every product is rounded down, so the last digits depend on the order of the steps.</summary>
public class FormulaTests
{
    static sConstData Constants => DataMgr.constData;

    [SetUp]
    public void LoadBuiltInConstants()
    {
        // Tests change single constants of this object, so it is assigned again before each of
        // them.
        DataMgr.constData = sConstData.LocalConstData();
        DataMgr.ResetAllValuemgr();
    }

    /// <summary>
    /// Compares texts because many results are longer than an integer literal can be. The compiler
    /// fills in the source text of the first argument as the formula, so a failure names the call
    /// that was wrong.
    /// </summary>
    static void Expect(BigInteger value, string expected, [CallerArgumentExpression(nameof(value))] string formula = "")
        => Assert.That(value.ToString(), Is.EqualTo(expected), formula);

    /// <summary>
    /// The results fit a growth of 5% for each level above the first and for each rebirth step, and
    /// a bonus for each star gained that is looked up by the base star. In the first case two stars
    /// at 0.4 turn 100 into 180, two levels make it 198, and two rebirth steps 218. Level 0 divides
    /// by 1.05 instead: 1000 becomes 952. With nine stars only five gained ones count: 1000 × (1 +
    /// 5 × 0.3) = 2500.
    /// </summary>
    static readonly TestCaseData[] Characters =
    [
        Character("Two levels, two rebirth steps, two stars gained", start: 100, level: 3, rein: 2, baseStar: 3, star: 5, "218"),
        Character("Level 0 is weaker than level 1", start: 1000, level: 0, rein: 0, baseStar: 1, star: 1, "952"),
        Character("There are six stars", start: 1000, level: 1, rein: 0, baseStar: 1, star: 9, "2500"),
        Character("No stars are lost", start: 1000, level: 1, rein: 0, baseStar: 5, star: 3, "1000"),
        Character("Twenty levels and ten rebirth steps", start: 1_000_000, level: 21, rein: 10, baseStar: 1, star: 1, "4321942"),
    ];

    static TestCaseData Character(string name, long start, int level, int rein, int baseStar, int star, string expected)
        => new TestCaseData(start, level, rein, baseStar, star, expected).SetName(name);

    /// <summary>
    /// Attack, defence and health share one expected number, so their growth must stay the same.
    /// </summary>
    [TestCaseSource(nameof(Characters))]
    public void A_characters_stat(long start, int level, int rein, int baseStar, int star, string expected)
    {
        Constants.ar_FGradeConst = [0, 0.3f, 0.3f, 0.4f, 0.5f, 0.5f, 0.5f];
        Expect(DataMgr.CalcCharAtk(start, level, rein, baseStar, star), expected);
        Expect(DataMgr.CalcCharDef(start, level, rein, baseStar, star), expected);
        Expect(DataMgr.CalcCharHp(start, level, rein, baseStar, star), expected);
    }

    /// <summary>
    /// One star allows 1,000 levels and 7,100 rebirth steps; more must give the same attack as
    /// exactly these limits.
    /// </summary>
    [Test]
    public void Levels_and_rebirth_steps_are_capped_by_the_stars()
        => Expect(AttackOfOneStar(100, level: 5000, rein: 9000), AttackOfOneStar(100, level: 1000, rein: 7100).ToString());

    /// <summary>
    /// Equal base and current stars leave out the star bonus, so only levels and rebirth steps
    /// count.
    /// </summary>
    static BigInteger AttackOfOneStar(long start, int level, int rein) => DataMgr.CalcCharAtk(start, level, rein, basestar: 1, curstar: 1);

    [Test]
    public void Stats_beyond_the_range_of_double_are_calculated()
    {
        Constants.F_CharLvConst1 = 2;
        // This is 3 × 2^500 × 1.05, about 1.03 × 10^151. The leading 17 digits are compared, and
        // the other 135 places are zeros.
        Expect(AttackOfOneStar(3, level: 501, rein: 1), "10311180414872841" + new string('0', 135));
        // With the usual limit of 7,100 steps both calls below would be capped alike, and their
        // ratio would be 1.
        Constants.ar_CharMaxRein = [.. Enumerable.Repeat(20000, 7)];
        var beforeSplit = AttackOfOneStar(100, level: 1, rein: 9999);
        var afterSplit = AttackOfOneStar(100, level: 1, rein: 10001);
        Assert.That(BigInteger.DivideToFloat(afterSplit, beforeSplit), Is.EqualTo(1.1025f).Within(0.0002f), "two steps of 5% each, also where the calculation is split");
    }

    /// <param name="effect">The kind of bonus, an index into <see cref="sConstData.arF_AbilBaseValue"/>. Only the fifth ability uses it.</param>
    [TestCase(0, 3, 0, 3f)]
    [TestCase(0, 99, 0, 15f, TestName = "Beyond the last level of an ability")]
    [TestCase(4, 15, 1, 0.075f, TestName = "The fifth rounds its base value down to tenths")]
    [TestCase(4, 20, 61, 0f, TestName = "An effect that is newer than the table gives nothing")]
    [TestCase(5, 20, 1, 0f, TestName = "There is no sixth ability")]
    public void An_abilitys_value(int ability, int level, int effect, float expected)
    {
        // Index 1 is the last entry, so effect 61 lies outside the table. The 0.127 is cut to 0.1,
        // of which level 15 gives 0.075; without the cut it would be more.
        Constants.arF_AbilBaseValue = [0, 0.127f];
        Assert.That(DataMgr.CalcCharAbilValue(ability, level, effect, ibasestar: 5), Is.EqualTo(expected));
    }

    /// <summary>
    /// The group reports all wrong prices of one run together instead of stopping at the first.
    /// </summary>
    [Test]
    public void Prices_of_hero_upgrades() => Assert.Multiple(() =>
    {
        Expect(DataMgr.CalcCharLvUpPrice(icurstar: 0, level: 0), "900");
        Expect(DataMgr.CalcCharLvUpPrice(icurstar: 0, level: 2), "999");
        Expect(DataMgr.CalcCharLvUpPrice(icurstar: 6, level: 10), "3581");
        Expect(DataMgr.CalcCharLvUpPriceAccum(icurstar: 0, curlevel: 1, addlevel: 1), "1800");
        Expect(DataMgr.CalcCharLvUpPriceAccum(icurstar: 2, curlevel: 10, addlevel: 10), "43775");
        Expect(DataMgr.CalcCharLvUpPriceAccum(icurstar: 0, curlevel: 0, addlevel: 5), "0");
        Expect(DataMgr.CalcCharReinPrice(icurstar: 0, reinstep: 0, addrein: 2), "10");
        Expect(DataMgr.CalcCharReinPrice(icurstar: 0, reinstep: 10, addrein: 100), "7768");
        Expect(DataMgr.CalcCharReinPrice(icurstar: 0, reinstep: 7100, addrein: -1), "0"); // -1 asks for all steps up to the limit
        // From step 7,099 only one step is left, so a wish for 50 is cut to it and costs the same
        // as all remaining steps.
        Expect(DataMgr.CalcCharReinPrice(icurstar: 0, reinstep: 7099, addrein: 50), DataMgr.CalcCharReinPrice(icurstar: 0, reinstep: 7099, addrein: -1).ToString());
        Expect(DataMgr.CalcCharReinPriceAccum(reinstep: 1, fgetper: 0.5), "2");
        Expect(DataMgr.CalcCharReinPriceAccum(reinstep: 50, fgetper: 0.5), "345");
        Expect(DataMgr.CalcCharAbilPriceAccum(iabilindex: 0, iabillevel: 3), "600");
        Expect(DataMgr.CalcCharAbilPriceAccum(iabilindex: 4, iabillevel: 3), "1500");
        Expect(DataMgr.CalcCharSlotPrice(islot: 5), "800");
    });

    /// <summary>
    /// Growth starts at stage 1, so stage 50 has 49 steps: 1000 × 1.05^49 × 1.1 = 12013. Each 50
    /// stages add a factor of 1.1, and stage 250 adds 1.2 as well, which gives 1.05^250 × 1.1^5 ×
    /// 1.2 at stage 251. A middle boss multiplies by 1.15, but by 3 at stage 150; a boss multiplies
    /// by 4. For both, attack grows by 1.04 and defence by 1.05.
    /// </summary>
    [TestCase(1, Global.MTYPE_Normal, Global.PTYPE_FRONT, "1000", "1000", TestName = "Stage 1")]
    [TestCase(49, Global.MTYPE_Normal, Global.PTYPE_FRONT, "10401", "10401", TestName = "Before the first step of 50")]
    [TestCase(50, Global.MTYPE_Normal, Global.PTYPE_FRONT, "12013", "12013", TestName = "At the first step of 50")]
    [TestCase(251, Global.MTYPE_Normal, Global.PTYPE_FRONT, "383238771", "383238771", TestName = "After the step of 250")]
    [TestCase(50, Global.MTYPE_Normal, Global.PTYPE_MID, "7516", "7516", TestName = "Far fighters grow in their own way")]
    [TestCase(50, Global.MTYPE_LastBoss, Global.PTYPE_FRONT, "12013", "12013", TestName = "A last boss grows like a normal monster")]
    [TestCase(120, Global.MTYPE_Middle, Global.PTYPE_FRONT, "148064", "462391", TestName = "Middle boss: attack grows as of far fighters, defence as of near ones")]
    [TestCase(150, Global.MTYPE_Middle, Global.PTYPE_FRONT, "1378055", "5734622", TestName = "Middle boss of a half hundred")]
    [TestCase(200, Global.MTYPE_Middle, Global.PTYPE_FRONT, "4129553", "27729312", TestName = "Middle boss of a full hundred")]
    [TestCase(200, Global.MTYPE_Boss, Global.PTYPE_MID, "14363664", "96449781", TestName = "Boss, whatever its place")]
    public void A_monsters_stats(long stage, int kind, int place, string attack, string defence)
    {
        // Attack and defence get the same factors, so where their results differ, only the choice
        // between near and far growth can be the cause. The factors differ from each other, so a
        // mix-up changes the numbers.
        Constants.F_MonAtkNear1 = Constants.F_MonDefNear1 = 1.05;
        Constants.F_MonAtkFar1 = Constants.F_MonDefFar1 = 1.04;
        Constants.F_MonAtkConst2 = Constants.F_MonDefConst2 = 1.1;
        Constants.F_MonAtkConst3 = Constants.F_MonDefConst3 = 1.2;
        Constants.F_MonAtkMiddle1 = Constants.F_MonDefMiddle1 = 1.15;
        Constants.F_MonAtkMiddle2 = Constants.F_MonDefMiddle2 = 3;
        Constants.F_MonAtkBoss1 = Constants.F_MonDefBoss1 = 4;
        Expect(DataMgr.CalcMonAtk(stage, 1000, kind, place), attack);
        Expect(DataMgr.CalcMonDef(stage, 1000, kind, place), defence);
    }

    [Test]
    public void Monster_stats_beyond_the_range_of_double_are_calculated()
    {
        Constants.F_MonHpNear1 = 2;
        // About 3 × 2^500 × 1.1^12: at stage 501 there have been ten steps of 50 and two of 250.
        Expect(DataMgr.CalcMonHp(501, basevalue: 3, Global.MTYPE_Normal, Global.PTYPE_FRONT), "308199051623263477102860" + new string('0', 128));
    }

    [TestCase(5, Global.MTYPE_Normal)]
    [TestCase(100, Global.MTYPE_Boss)]
    [TestCase(110, Global.MTYPE_Middle)]
    public void The_strongest_monster_of_a_stage(long stage, int kind) => Assert.That(DataMgr.GetHighestMon(stage), Is.EqualTo(kind));

    [Test]
    public void Gold_of_monsters_and_of_the_shop()
    {
        Constants.BI_MonGoldBase = 1000000;
        DataMgr.biCurQuestGold = 123456789;
        // GetCurGold is given only a rank, so the stage has to be set by this call first. A middle
        // boss then brings 2.5 times the gold of a normal monster and a boss 3.5 times, both
        // rounded down.
        DataMgr.CalcCurGold(101);
        Expect(DataMgr.GetCurGold(Global.MTYPE_Normal), "2230835");
        Expect(DataMgr.GetCurGold(Global.MTYPE_Middle), "5577087");
        Expect(DataMgr.GetCurGold(5), "7807922"); // any other rank counts as a boss
        DataMgr.playData.Stage = 100;
        // 50 × 7,807,922 + 61,728,394 = 452,124,494; the half of the quest gold is rounded down as
        // well.
        Expect(DataMgr.GetShopGold(50), "452124494"); // 50 bosses and half of the quests
        // The field is static, so its value would outlive this test.
        DataMgr.biCurQuestGold = 0;
    }

    [Test]
    public void Dungeons()
    {
        // Fields left out are 0: the first row is type 0 with difficulty 0, and the second differs
        // from it only in difficulty. Lookups without a matching row fall back to the first,
        // whether the numbers are too large or negative.
        DataMgr.LoadBaseDungeonData([new() { biArtfPoint = 500, RewEBoxCnt = 7 }, new() { DgDiff = 1, biArtfPoint = 900 }, new() { Type = 2, biArtfPoint = 1 }]);
        DataMgr.eventDungeon = new() { DgMonConst1 = 1.2f };
        DataMgr.evDgStageList = [new() { DgDiffConst = 1.3f }];
        Expect(DataMgr.CalcDgMonStat(idgdiff: 0, 1000), "1158");
        Expect(DataMgr.CalcDgMonStat(idgdiff: 3, 1000), "8761863");
        Expect(DataMgr.CalcEvDgMonStat(idgtype: 9, idgdiff: 0, 1000), "1360");
        Expect(DataMgr.GetDgRewArtf(idgtype: 0, idgdiff: 1), "900");
        Expect(DataMgr.GetDgRewArtf(idgtype: 99, idgdiff: 99), "500"); // an unknown dungeon counts as the first
        Assert.That(DataMgr.GetDgRewEBox(idgtype: -1, idgdiff: 99), Is.EqualTo(7));
    }

    [Test]
    public void Relics()
    {
        // It returns nothing, so its results can reach the calls below only through DataMgr's
        // state.
        DataMgr.CalcAllBootyLvUpPrice();
        Assert.Multiple(() =>
        {
            Expect(DataMgr.CalcBootyPrice(ibasestar: 3, ilevel: 0), "734");
            Expect(DataMgr.CalcBootyPrice(ibasestar: 3, ilevel: 2), "210");
            Expect(DataMgr.CalcBootyPrice(ibasestar: 3, ilevel: 20), "734"); // nothing can be bought at the highest level, so the price isn't shown
            Expect(DataMgr.CalcBootyPrice(ibasestar: -1, ilevel: 0), "423000"); // an unknown grade counts as the fifth
            Expect(DataMgr.CalcBootyPriceAccum(ibasestar: 3, ilevel: 2), "419"); // each payment is halved alone: 367 + 52
            Expect(DataMgr.CalcBootyPriceAccum(ibasestar: 3, ilevel: 21), "0");
            Assert.That(DataMgr.CalcBootyBaseEfc(Global.EFC_IndexIncQGold, ibasestar: 1, iproper: 10), Is.EqualTo(0.07f));
            Assert.That(DataMgr.CalcBootyCurEfc(Global.EFC_IndexIncQGold, ibasestar: 1, iproper: 10, ilevel: 1), Is.EqualTo(0.07f));
            // Level 1 gives just the base value of 0.07, and the four levels above it add 0.04.
            // Level 0 gives nothing at all.
            Assert.That(DataMgr.CalcBootyCurEfc(Global.EFC_IndexIncQGold, ibasestar: 1, iproper: 10, ilevel: 5), Is.EqualTo(0.11f));
            Assert.That(DataMgr.CalcBootyCurEfc(Global.EFC_IndexIncQGold, ibasestar: 3, iproper: 10, ilevel: 20), Is.EqualTo(0.78f).Within(1e-7f));
            Assert.That(DataMgr.CalcBootyCurEfc(Global.EFC_IndexIncQGold, ibasestar: 1, iproper: 10, ilevel: 0), Is.Zero);
        });
    }

    [Test]
    public void Errands()
    {
        Constants.QUEST_PriceConst = 10;
        Assert.Multiple(() =>
        {
            Expect(DataMgr.CalcQuestReward(100, level: 0), "0");
            Expect(DataMgr.CalcQuestReward(100, level: 3), "138");
            Expect(DataMgr.CalcQuestPrice(100, level: 0), "100");
            // From level 1 on the price is base × level / 10, here 100 × 5 / 10; level 0 costs the
            // whole base.
            Expect(DataMgr.CalcQuestPrice(100, level: 5), "50");
            // 1 × 5 / 10 would round down to 0, but a price is at least 1.
            Expect(DataMgr.CalcQuestPrice(1, level: 5), "1");
            // The steps from levels 3 and 4 cost 30 + 40.
            Expect(DataMgr.CalcQuestPriceAccum(100, curlevel: 3, addlevel: 2), "70");
            Expect(DataMgr.CalcQuestPriceAccum(100, curlevel: 3, addlevel: 0), "0");
        });
    }

    /// <summary>No kind of <see cref="ReinPlan"/>: asks for the points of the stage alone.</summary>
    const int WithoutBonuses = 0;

    /// <summary>
    /// Stage 60 gives 102 + 10 × 691 = 7012 points. The bonus of 50% makes 10518, and a rebirth for
    /// diamonds doubles that. The tutorial adds its 3,000 before the bonus: (7012 + 3000) × 1.5 =
    /// 15018. Stage 2000 counts as 1500: 1000000 + 500 × 2.
    /// </summary>
    [TestCase(48, ReinPlan.Normal, "5", TestName = "Too early for a rebirth, which always gives 5 points")]
    [TestCase(48, ReinPlan.Tutorial, "3005", TestName = "The tutorial's early rebirth gives 3,000 points more")]
    [TestCase(49, WithoutBonuses, "0")]
    [TestCase(50, WithoutBonuses, "102")]
    [TestCase(60, WithoutBonuses, "7012")]
    [TestCase(60, ReinPlan.Normal, "10518", TestName = "Rebirth points with all bonuses")]
    [TestCase(60, ReinPlan.OnlyBonus, "3506", TestName = "The part of the bonuses alone")]
    [TestCase(60, ReinPlan.ForDiamonds, "21036", TestName = "Rebirth points of a rebirth for diamonds")]
    [TestCase(60, ReinPlan.Tutorial, "15018", TestName = "Rebirth points of the tutorial")]
    [TestCase(2000, WithoutBonuses, "1001000", TestName = "A world map ends at its last stage")]
    public void Rebirth_points(long stage, int kind, string points)
    {
        Constants.ReinResetAbail = 49;
        // The expected points contain this bonus once, so it must not pile up from case to case.
        ReinPointMgr.Instance.InsertAbilAdd(0.5f);
        DataMgr.reinDataList = [new(), new() { ReinStage = 50, BaseRein = 102, AddStageRein = 691 }, new() { ReinStage = 1000, BaseRein = 1000000, AddStageRein = 2 }];
        // The list is static and LoadBuiltInConstants doesn't assign it, so the test keeps it and
        // puts it back.
        var worlds = DataMgr.worldDataList;
        DataMgr.worldDataList = [new() { MaxStage = 1500 }];
        Expect(DataMgr.GetAvailReinPoint(iworldmap: 1, stage, kind), points);
        DataMgr.worldDataList = worlds;
    }

    [Test]
    public void Partners()
    {
        (Constants.EFC_KanoBonus1, Constants.EFC_KanoBonus4) = (2.5f, 20);
        DataMgr.LoadBaseCharData([new() { ID = 1 }, new() { ID = 2 }, new() { ID = 3 }]);
        // The partners are given by hero ID, with -1 for an empty place, while the calls below
        // take an index into the hero list. So IDs 1 and 3 are the indexes 0 and 2, and two
        // partners count.
        DataMgr.kanoData = new([1, -1, 3]);
        Assert.Multiple(() =>
        {
            Assert.That(DataMgr.CalcKanoEfc(Global.EFC_IndexIncQGold), Is.EqualTo(2.5f * 2 * 0.01f));
            Assert.That(DataMgr.CalcKanoEfcSet(Global.EFC_IndexIncQGold, icharindex: 1), Is.EqualTo(2.5f * 3 * 0.01f), "the bonus if this hero became a partner too");
            Assert.That(DataMgr.CalcKanoEfc(Global.EFC_IndexStage2), Is.EqualTo(40), "in thousandths");
            Assert.That(DataMgr.CalcKanoEfcCur(Global.EFC_IndexStage2, icharindex: 1), Is.EqualTo(20 * 0.001f));
            Assert.That(DataMgr.CalcKanoEfcCur(Global.EFC_IndexStage2, icharindex: -1), Is.Zero);
            Assert.That(DataMgr.CalcKanoEfc(Global.EFC_IndexIncAtkAll), Is.Zero);
            Assert.That(Enumerable.Range(-1, 4).Select(DataMgr.IsNowKano), Is.EqualTo(new[] { false, true, false, true }));
        });
    }

    /// <summary>
    /// Gold is sent as a number and its count of zeros: 25 with 3 zeros is 25,000. For the other
    /// type the zeros are ignored.
    /// </summary>
    [TestCase(Global.TYPE_GOLD, 3, "25000")]
    [TestCase(Global.TYPE_GOLD, 0, "25")]
    [TestCase(Global.TYPE_PROM, 3, "25")]
    public void The_amount_in_a_mail(int type, int zeros, string amount) => Expect(DataMgr.MailItemCount(type, zeros, 25), amount);
}
