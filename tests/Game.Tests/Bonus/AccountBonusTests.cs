namespace Game.Tests;

public class AccountBonusTests
{
    [SetUp]
    public void Start() => DataMgr.constData = new();

    [Test]
    public void More_gold_bonus_makes_more_gold()
    {
        AGoldMgr.Clear();
        DataMgr.playData = new() { Stage = 1 };
        DataMgr.CalcCurGold(1);
        var before = DataMgr.biCurGoldNormal;
        AGoldMgr.Instance.InsertAbilAdd(1);
        Assert.That(DataMgr.biCurGoldNormal.ToString(), Is.EqualTo((before * 2).ToString()));
    }

    [Test]
    public void The_relic_point_boost_multiplies_all()
    {
        ArtfPointMgr.Clear();
        var points = ArtfPointMgr.Instance;
        points.InsertAbilAdd(0.2f);
        points.AlterShopAdd(2, 25);
        points.SetBoost(true);
        Assert.That(points.fTotalPercent, Is.EqualTo(3.4f));
        points.SetBoost(false);
        Assert.That(points.fTotalPercent, Is.EqualTo(1.7f));
    }

    [TestCase(4, 0)]
    [TestCase(27, 0.5)]
    [TestCase(99, 1)]
    public void Every_five_operator_levels_raise_the_speed(int level, double share)
    {
        SSpdMgr.Clear();
        SSpdMgr.Instance.AlterOpAdd(level);
        Assert.That(SSpdMgr.Instance.fTotalPercent, Is.EqualTo(share).Within(1e-6));
    }

    [Test]
    public void Only_units_in_battle_raise_the_chance_to_skip_stages()
    {
        SRateMgr.Clear();
        var rate = SRateMgr.Instance;
        int absent = rate.InsertAbilAddRate(3), present = rate.InsertAbilAddRate(0.5f);
        rate.AlterAvailAbil(present, true);
        rate.AlterAvailAbil(present + 1, true);
        rate.SetBoost(true);
        rate.AlterOpAdd(45);
        Assert.That(rate.GetTotalPercent(), Is.EqualTo(50 + 20 + 10));
        rate.AlterAvailAbil(absent, true);
        rate.AlterAbilAddRate(absent, 7);
        Assert.That(rate.GetTotalPercent(), Is.EqualTo(600));
        rate.ResetAvailAbil();
        Assert.That(rate.GetTotalPercent(), Is.EqualTo(30));
    }

    [TestCase(2.95f, 100, 97)]
    [TestCase(2.85f, 100, 98)]
    [TestCase(10f, 5, 1, TestName = "never below stage 1")]
    public void Relics_lower_the_stage_that_monsters_count_as(float relic, long stage, long real)
    {
        MStageMgr.Clear();
        MStageMgr.Instance.InsertBootySub(relic);
        Assert.That(MStageMgr.Instance.GetRealStage(stage), Is.EqualTo(real));
    }

    [Test]
    public void Partners_multiply_rebirth_points_and_quest_gold()
    {
        ReinPointMgr.Clear();
        QGoldMgr.Clear();
        var (points, gold) = (ReinPointMgr.Instance, QGoldMgr.Instance);
        points.InsertBootyAdd(0.5f);
        points.AlterKanoAdd(0.2f);
        points.SetBoostPow(3);
        points.SetBoost(true);
        gold.AlterOpAdd(80);
        gold.AlterQChar(5);
        gold.AlterKanoAdd(1);
        Assert.Multiple(() =>
        {
            Assert.That(points.fTotalPercent, Is.EqualTo(1.5 * 1.2 * 3).Within(1e-4));
            Assert.That(gold.fTotalPercent, Is.EqualTo(2 * (25 + 1.5)).Within(1e-4));
        });
    }

    [TestCase(4, 0.1)]
    [TestCase(19, 0.25)]
    [TestCase(99, 0.3)]
    public void Operator_levels_raise_the_first_stage_after_a_rebirth(int level, double share)
    {
        ReinStageMgr.Clear();
        ReinStageMgr.Instance.AlterOpAdd(level);
        Assert.That(ReinStageMgr.Instance.fTotalPercent, Is.EqualTo(share).Within(1e-6));
        ReinStageMgr.Instance.InsertAbilAdd(0.95f);
        Assert.That(ReinStageMgr.Instance.fTotalPercent, Is.EqualTo(0.8f));
    }
}
