/*
 * Checks the account-wide bonus managers, each of which gathers shares from several sources and
 * offers them as one factor, chance or stage. A test clears the singleton it uses, feeds it
 * through its Insert, Alter and Set methods and then reads the total. The managers outlive a test,
 * so without Clear the bonuses of one would count in the next.
 */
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
        DataMgr.CalcCurGold(istage: 1);
        var before = DataMgr.biCurGoldNormal;
        // The insert itself has to renew the gold, as nothing calls CalcCurGold again; a bonus of
        // 1 makes the factor 1 + 1 = 2.
        AGoldMgr.Instance.InsertAbilAdd(1);
        Assert.That(DataMgr.biCurGoldNormal.ToString(), Is.EqualTo((before * 2).ToString()));
    }

    [Test]
    public void The_relic_point_boost_multiplies_all()
    {
        ArtfPointMgr.Clear();
        var points = ArtfPointMgr.Instance;
        points.InsertAbilAdd(0.2f);
        // Two purchases of 25 % add 0.5 to the same sum as the ability's 0.2.
        points.AlterShopAdd(ibuycount: 2, iaddper: 25);
        Assert.That(points.fTotalPercent, Is.EqualTo(1 + 0.2f + 0.5f));
        points.SetBoost(true);
        Assert.That(points.fTotalPercent, Is.EqualTo(2 * 1.7f));
    }

    /// <summary>
    /// Each full step of five levels gives 0.1: level 27 has five steps, so 0.5, and 99 counts as
    /// 50, so 1.
    /// </summary>
    [TestCase(4, 0)]
    [TestCase(27, 0.5)]
    [TestCase(99, 1, TestName = "Operator levels above 50 don't raise the speed")]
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
        var strongAbility = rate.InsertAbilAddRate(3); // 300 thousandths
        var weakAbility = rate.InsertAbilAddRate(0.5f); // 50 thousandths
        // One past the last handle given out, so it belongs to no ability, and making it available
        // must add nothing.
        var unknownAbility = weakAbility + 1;
        rate.AlterAvailAbil(weakAbility, true);
        rate.AlterAvailAbil(unknownAbility, true);
        rate.SetBoost(true);
        rate.AlterOpAdd(45);
        const int WeakAbility = 50, Boost = 20, Operator = 10; // thousandths
        Assert.That(rate.GetTotalPercent(), Is.EqualTo(WeakAbility + Boost + Operator));
        rate.AlterAvailAbil(strongAbility, true);
        // The sum would now be 700 + 50 + 20 + 10 = 780 thousandths.
        rate.AlterAbilAddRate(strongAbility, 7);
        Assert.That(rate.GetTotalPercent(), Is.EqualTo(600), "600 is the upper limit of the sum");
        rate.ResetAvailAbil();
        Assert.That(rate.GetTotalPercent(), Is.EqualTo(Boost + Operator));
    }

    /// <summary>
    /// 2.95 counts as 3 stages but 2.85 as 2; in the last case 5 - 10 would fall below the first
    /// stage.
    /// </summary>
    [TestCase(2.95f, 100, 97, TestName = "a small rounding error doesn't count")]
    [TestCase(2.85f, 100, 98, TestName = "only whole stages count")]
    [TestCase(10f, 5, 1, TestName = "never below stage 1")]
    public void Relics_lower_the_stage_that_monsters_count_as(float relicStages, long stage, long monsterStage)
    {
        MStageMgr.Clear();
        MStageMgr.Instance.InsertBootySub(relicStages);
        Assert.That(MStageMgr.Instance.GetRealStage(stage), Is.EqualTo(monsterStage));
    }

    [Test]
    public void Partners_multiply_rebirth_points_and_quest_gold()
    {
        ReinPointMgr.Clear();
        var points = ReinPointMgr.Instance;
        points.InsertBootyAdd(0.5f);
        points.AlterKanoAdd(0.2f);
        points.SetBoostPow(3);
        points.SetBoost(true);
        Assert.That(points.fTotalPercent, Is.EqualTo(1.5 * 1.2 * 3).Within(1e-4));

        QGoldMgr.Clear();
        var gold = QGoldMgr.Instance;
        gold.AlterOpAdd(80); // counts as level 50, with 50 % for each
        gold.AlterQChar(5); // five characters on quests, with 10 % for each
        gold.AlterKanoAdd(1);
        // The partner's factor of 2 multiplies the sum of the other sources, 1 + 50 * 0.5 + 5 *
        // 0.1 = 26.5, which gives 53.
        Assert.That(gold.fTotalPercent, Is.EqualTo((1 + 1) * (1 + 25 + 0.5)).Within(1e-4));
    }

    /// <summary>The share of the stage reached is a tenth, and 5 % more for each five levels up to level 20.</summary>
    [TestCase(4, 0.1)]
    [TestCase(19, 0.25)]
    [TestCase(99, 0.3)]
    public void Operator_levels_raise_the_first_stage_after_a_rebirth(int level, double share)
    {
        ReinStageMgr.Clear();
        ReinStageMgr.Instance.AlterOpAdd(level);
        Assert.That(ReinStageMgr.Instance.fTotalPercent, Is.EqualTo(share).Within(1e-6));
        // Even at level 4 the sum would be 0.1 + 0.95 = 1.05, so the limit applies in each case.
        ReinStageMgr.Instance.InsertAbilAdd(0.95f);
        Assert.That(ReinStageMgr.Instance.fTotalPercent, Is.EqualTo(ReinStageMgr.Limit));
    }
}
