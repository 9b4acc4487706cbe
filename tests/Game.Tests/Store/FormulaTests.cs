using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>Results of the balance formulas, calculated by hand. Every product is rounded down, so the last digits depend on the order of the steps.</summary>
public class FormulaTests
{
    static sConstData Numbers => DataMgr.constData;

    [SetUp]
    public void BuiltInNumbers()
    {
        DataMgr.constData = sConstData.LocalConstData();
        DataMgr.ResetAllValuemgr();
    }

    static void Same(BigInteger value, string expected, [CallerArgumentExpression(nameof(value))] string formula = "")
        => Assert.That(value.ToString(), Is.EqualTo(expected), formula);

    [TestCase(100, 3, 2, 3, 5, "218", TestName = "Two levels, two rebirth steps, two stars gained")]
    [TestCase(1000, 0, 0, 1, 1, "952", TestName = "Level 0 is weaker than level 1")]
    [TestCase(1000, 1, 0, 1, 9, "2500", TestName = "There are six stars")]
    [TestCase(1000, 1, 0, 5, 3, "1000", TestName = "No stars are lost")]
    [TestCase(1000000, 21, 10, 1, 1, "4321942", TestName = "Twenty levels and ten rebirth steps")]
    public void A_characters_stat(long start, int level, int rein, int baseStar, int star, string expected)
    {
        Numbers.ar_FGradeConst = [0, 0.3f, 0.3f, 0.4f, 0.5f, 0.5f, 0.5f];
        Same(DataMgr.CalcCharAtk(start, level, rein, baseStar, star), expected);
        Same(DataMgr.CalcCharDef(start, level, rein, baseStar, star), expected);
        Same(DataMgr.CalcCharHp(start, level, rein, baseStar, star), expected);
    }

    [Test]
    public void Levels_and_rebirth_steps_are_capped_by_the_stars()
        => Same(DataMgr.CalcCharAtk(100, 5000, 9000, 1, 1), DataMgr.CalcCharAtk(100, 1000, 7100, 1, 1).ToString());

    [Test]
    public void Stats_beyond_the_range_of_double_are_calculated()
    {
        Numbers.F_CharLvConst1 = 2;
        Same(DataMgr.CalcCharAtk(3, 501, 1, 1, 1), "10311180414872841" + new string('0', 135));
        Numbers.ar_CharMaxRein = [.. Enumerable.Repeat(20000, 7)];
        var (last, first) = (DataMgr.CalcCharAtk(100, 1, 9999, 1, 1), DataMgr.CalcCharAtk(100, 1, 10001, 1, 1));
        Assert.That(BigInteger.DivideToFloat(first, last), Is.EqualTo(1.1025f).Within(0.0002f), "two steps of 5% each, also where the calculation is split");
    }

    [TestCase(0, 3, 0, 3f)]
    [TestCase(0, 99, 0, 15f, TestName = "Beyond the last level of an ability")]
    [TestCase(4, 15, 1, 0.075f, TestName = "The fifth counts in tenths of its base value")]
    [TestCase(4, 20, 61, 0f, TestName = "An effect that is newer than the table gives nothing")]
    [TestCase(5, 20, 1, 0f)]
    public void An_abilitys_value(int ability, int level, int effect, float expected)
    {
        Numbers.arF_AbilBaseValue = [0, 0.127f];
        Assert.That(DataMgr.CalcCharAbilValue(ability, level, effect, 5), Is.EqualTo(expected));
    }

    [Test]
    public void Prices_of_hero_upgrades() => Assert.Multiple(() =>
    {
        Same(DataMgr.CalcCharLvUpPrice(0, 0), "900");
        Same(DataMgr.CalcCharLvUpPrice(0, 2), "999");
        Same(DataMgr.CalcCharLvUpPrice(6, 10), "3581");
        Same(DataMgr.CalcCharLvUpPriceAccum(0, 1, 1), "1800");
        Same(DataMgr.CalcCharLvUpPriceAccum(2, 10, 10), "43775");
        Same(DataMgr.CalcCharLvUpPriceAccum(0, 0, 5), "0");
        Same(DataMgr.CalcCharReinPrice(0, 0, 2), "10");
        Same(DataMgr.CalcCharReinPrice(0, 10, 100), "7768");
        Same(DataMgr.CalcCharReinPrice(0, 7100, -1), "0");
        Same(DataMgr.CalcCharReinPrice(0, 7099, 50), DataMgr.CalcCharReinPrice(0, 7099, -1).ToString());
        Same(DataMgr.CalcCharReinPriceAccum(1, 0.5), "2");
        Same(DataMgr.CalcCharReinPriceAccum(50, 0.5), "345");
        Same(DataMgr.CalcCharAbilPriceAccum(0, 3), "600");
        Same(DataMgr.CalcCharAbilPriceAccum(4, 3), "1500");
        Same(DataMgr.CalcCharSlotPrice(5), "800");
    });

    [TestCase(1, 0, 0, "1000", "1000", TestName = "Stage 1")]
    [TestCase(49, 0, 0, "10401", "10401", TestName = "Before the first step of 50")]
    [TestCase(50, 0, 0, "12013", "12013", TestName = "At the first step of 50")]
    [TestCase(251, 0, 0, "383238771", "383238771", TestName = "After the step of 250")]
    [TestCase(50, 0, 1, "7516", "7516", TestName = "Far fighters grow in their own way")]
    [TestCase(50, 3, 0, "12013", "12013", TestName = "A last boss grows like a normal monster")]
    [TestCase(120, 1, 0, "148064", "462391", TestName = "Middle boss: attack grows as of far fighters, defence as of near ones")]
    [TestCase(150, 1, 0, "1378055", "5734622", TestName = "Middle boss of a half hundred")]
    [TestCase(200, 1, 0, "4129553", "27729312", TestName = "Middle boss of a full hundred")]
    [TestCase(200, 2, 1, "14363664", "96449781", TestName = "Boss, whatever its place")]
    public void A_monsters_stats(long stage, int kind, int place, string attack, string defence)
    {
        (Numbers.F_MonAtkNear1, Numbers.F_MonAtkFar1, Numbers.F_MonAtkConst2, Numbers.F_MonAtkConst3) = (1.05, 1.04, 1.1, 1.2);
        (Numbers.F_MonAtkMiddle1, Numbers.F_MonAtkMiddle2, Numbers.F_MonAtkBoss1) = (1.15, 3, 4);
        (Numbers.F_MonDefNear1, Numbers.F_MonDefFar1, Numbers.F_MonDefConst2, Numbers.F_MonDefConst3) = (1.05, 1.04, 1.1, 1.2);
        (Numbers.F_MonDefMiddle1, Numbers.F_MonDefMiddle2, Numbers.F_MonDefBoss1) = (1.15, 3, 4);
        Same(DataMgr.CalcMonAtk(stage, 1000, kind, place), attack);
        Same(DataMgr.CalcMonDef(stage, 1000, kind, place), defence);
    }

    [Test]
    public void Monster_stats_beyond_the_range_of_double_are_calculated()
    {
        Numbers.F_MonHpNear1 = 2;
        Same(DataMgr.CalcMonHp(501, 3, 0, 0), "308199051623263477102860" + new string('0', 128));
    }

    [TestCase(5, 0)]
    [TestCase(100, 2)]
    [TestCase(110, 1)]
    public void The_strongest_monster_of_a_stage(long stage, int kind) => Assert.That(DataMgr.GetHighestMon(stage), Is.EqualTo(kind));

    [Test]
    public void Gold_of_monsters_and_of_the_shop()
    {
        (Numbers.BI_MonGoldBase, DataMgr.biCurQuestGold) = (1000000, 123456789);
        DataMgr.CalcCurGold(101);
        Same(DataMgr.GetCurGold(0), "2230835");
        Same(DataMgr.GetCurGold(1), "5577087");
        Same(DataMgr.GetCurGold(5), "7807922");
        DataMgr.playData.Stage = 100;
        Same(DataMgr.GetShopGold(50), "452124494"); // 50 bosses and half of the quests
        DataMgr.biCurQuestGold = 0;
    }

    [Test]
    public void Dungeons()
    {
        DataMgr.LoadBaseDungeonData([new() { biArtfPoint = 500, RewEBoxCnt = 7 }, new() { DgDiff = 1, biArtfPoint = 900 }, new() { Type = 2, biArtfPoint = 1 }]);
        (DataMgr.eventDungeon, DataMgr.evDgStageList) = (new() { DgMonConst1 = 1.2f }, [new() { DgDiffConst = 1.3f }]);
        Same(DataMgr.CalcDgMonStat(0, 1000), "1158");
        Same(DataMgr.CalcDgMonStat(3, 1000), "8761863");
        Same(DataMgr.CalcEvDgMonStat(9, 0, 1000), "1360");
        Same(DataMgr.GetDgRewArtf(0, 1), "900");
        Same(DataMgr.GetDgRewArtf(99, 99), "500");
        Assert.That(DataMgr.GetDgRewEBox(-1, 99), Is.EqualTo(7));
    }

    [Test]
    public void Relics()
    {
        DataMgr.CalcAllBootyLvUpPrice();
        Assert.Multiple(() =>
        {
            Same(DataMgr.CalcBootyPrice(3, 0), "734");
            Same(DataMgr.CalcBootyPrice(3, 2), "210");
            Same(DataMgr.CalcBootyPrice(3, 20), "734");
            Same(DataMgr.CalcBootyPrice(-1, 0), "423000");
            Same(DataMgr.CalcBootyPriceAccum(3, 2), "419"); // each payment is halved alone: 367 + 52
            Same(DataMgr.CalcBootyPriceAccum(3, 21), "0");
            Assert.That(DataMgr.CalcBootyBaseEfc(13, 1, 10), Is.EqualTo(0.07f));
            Assert.That(DataMgr.CalcBootyCurEfc(13, 1, 10, 1), Is.EqualTo(0.07f));
            Assert.That(DataMgr.CalcBootyCurEfc(13, 1, 10, 5), Is.EqualTo(0.11f));
            Assert.That(DataMgr.CalcBootyCurEfc(13, 3, 10, 20), Is.EqualTo(0.78f).Within(1e-7f));
            Assert.That(DataMgr.CalcBootyCurEfc(13, 1, 10, 0), Is.Zero);
        });
    }

    [Test]
    public void Errands()
    {
        Numbers.QUEST_PriceConst = 10;
        Assert.Multiple(() =>
        {
            Same(DataMgr.CalcQuestReward(100, 0), "0");
            Same(DataMgr.CalcQuestReward(100, 3), "138");
            Same(DataMgr.CalcQuestPrice(100, 0), "100");
            Same(DataMgr.CalcQuestPrice(100, 5), "50");
            Same(DataMgr.CalcQuestPrice(1, 5), "1");
            Same(DataMgr.CalcQuestPriceAccum(100, 3, 2), "70");
            Same(DataMgr.CalcQuestPriceAccum(100, 3, 0), "0");
        });
    }

    [TestCase(48, -1, "5", TestName = "Too early for a rebirth")]
    [TestCase(48, 3, "3005", TestName = "Too early, but the tutorial wants one")]
    [TestCase(49, 0, "0")]
    [TestCase(50, 0, "102")]
    [TestCase(60, 0, "7012")]
    [TestCase(60, -1, "10518", TestName = "Rebirth points with all bonuses")]
    [TestCase(60, -3, "3506", TestName = "The part of the bonuses alone")]
    [TestCase(60, 1, "21036", TestName = "Rebirth points of a rebirth for diamonds")]
    [TestCase(60, 3, "15018", TestName = "Rebirth points of the tutorial")]
    [TestCase(2000, 0, "1001000", TestName = "A world map ends at its last stage")]
    public void Rebirth_points(long stage, int kind, string points)
    {
        Numbers.ReinResetAbail = 49;
        ReinPointMgr.Instance.InsertAbilAdd(0.5f);
        DataMgr.reinDataList = [new(), new() { ReinStage = 50, BaseRein = 102, AddStageRein = 691 }, new() { ReinStage = 1000, BaseRein = 1000000, AddStageRein = 2 }];
        var worlds = DataMgr.worldDataList;
        DataMgr.worldDataList = [new() { MaxStage = 1500 }];
        Same(DataMgr.GetAvailReinPoint(1, stage, kind), points);
        DataMgr.worldDataList = worlds;
    }

    [Test]
    public void Partners()
    {
        (Numbers.EFC_KanoBonus1, Numbers.EFC_KanoBonus4) = (2.5f, 20);
        DataMgr.LoadBaseCharData([new() { ID = 1 }, new() { ID = 2 }, new() { ID = 3 }]);
        DataMgr.kanoData = new([1, -1, 3]);
        Assert.Multiple(() =>
        {
            Assert.That(DataMgr.CalcKanoEfc(Global.EFC_IndexIncQGold), Is.EqualTo(2.5f * 2 * 0.01f));
            Assert.That(DataMgr.CalcKanoEfcSet(Global.EFC_IndexIncQGold, 1), Is.EqualTo(2.5f * 3 * 0.01f));
            Assert.That(DataMgr.CalcKanoEfc(Global.EFC_IndexStage2), Is.EqualTo(40), "in thousandths");
            Assert.That(DataMgr.CalcKanoEfcCur(Global.EFC_IndexStage2, 1), Is.EqualTo(20 * 0.001f));
            Assert.That(DataMgr.CalcKanoEfcCur(Global.EFC_IndexStage2, -1), Is.Zero);
            Assert.That(DataMgr.CalcKanoEfc(Global.EFC_IndexIncAtkAll), Is.Zero);
            Assert.That(Enumerable.Range(-1, 4).Select(DataMgr.IsNowKano), Is.EqualTo(new[] { false, true, false, true }));
        });
    }

    [TestCase(Global.TYPE_GOLD, 3, "25000")]
    [TestCase(Global.TYPE_GOLD, 0, "25")]
    [TestCase(Global.TYPE_PROM, 3, "25")]
    public void The_amount_in_a_mail(int type, int zeros, string amount) => Same(DataMgr.MailItemCount(type, zeros, 25), amount);
}
