namespace Game.Tests.Store;

/// <summary>Values worked out by hand; each last digit hangs on the order of the steps.</summary>
public class FormulaTests
{
    [SetUp]
    public void BuiltInNumbers() => DataMgr.constData = sConstData.LocalConstData();

    [TestCase(100, 3, 2, 3, 5, "194", TestName = "Stat: levels, rebirth steps and two stars gained")]
    [TestCase(100, 1, 0, 1, 1, "100", TestName = "Stat: as it began")]
    [TestCase(100, 5000, 0, 1, 1, "147268468641142142140000", TestName = "Stat: the grade's highest level counts")]
    public void Character(long start, int level, int rein, int baseStar, int star, string value)
    {
        var stat = DataMgr.CalcCharAtk(start, level, rein, baseStar, star).ToString();
        Assert.That(stat[..Math.Min(3, stat.Length)], Is.EqualTo(value[..Math.Min(3, value.Length)]));
        Assert.That(stat, Has.Length.EqualTo(value.Length));
    }

    [Test]
    public void A_rebirth_far_beyond_a_real_number_still_counts()
    {
        DataMgr.constData.ar_CharMaxRein = [.. Enumerable.Repeat(20000, 7)];
        var below = DataMgr.CalcCharAtk(100, 1000, 9999, 1, 1);
        var above = DataMgr.CalcCharAtk(100, 1000, 10001, 1, 1);
        Assert.That(BigInteger.DivideToFloat(above, below), Is.EqualTo(1.1025f).Within(0.001f));
    }

    [Test]
    public void Prices() => Assert.Multiple(() =>
    {
        Assert.That(DataMgr.CalcCharLvUpPrice(0, 2).ToString(), Is.EqualTo("999"));
        Assert.That(DataMgr.CalcCharLvUpPriceAccum(0, 1, 1).ToString(), Is.EqualTo("1800"));
        Assert.That(DataMgr.CalcCharLvUpPriceAccum(0, 2, 1).ToString(), Is.EqualTo("1899"));
        Assert.That(DataMgr.CalcCharReinPrice(0, 0, 2).ToString(), Is.EqualTo("10"));
        Assert.That(DataMgr.CalcCharSlotPrice(4).ToString(), Is.EqualTo("400"));
        Assert.That(DataMgr.CalcQuestPriceAccum(1000, 3, 1).ToString(), Is.EqualTo(DataMgr.CalcQuestPrice(1000, 3).ToString()));
    });

    [TestCase(251, 0, "35130220")]
    [TestCase(1, 0, "100")]
    public void A_monster_grows_with_its_stage(long stage, int kind, string attack)
    {
        (DataMgr.constData.F_MonAtkNear1, DataMgr.constData.F_MonAtkConst2, DataMgr.constData.F_MonAtkConst3) = (1.05, 1.1, 1.1);
        Assert.That(DataMgr.CalcMonAtk(stage, 100, kind, 0).ToString()[..3], Is.EqualTo(attack[..3]));
    }
}
