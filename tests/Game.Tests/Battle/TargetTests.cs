using System.Numerics;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>Which targets skills and hits find among three enemies of different rank, distance and health.</summary>
public class TargetTests
{
    BattleFixture stage = null!;

    BattleMgr Battle => stage.Battle;

    [SetUp]
    public void Place()
    {
        stage = new();
        sEnemyData[] wave = [.. Enumerable.Range(0, 3).Select(rank => Foe(rank))];
        foreach (var foe in wave)
            foe.MoveSpd = 0;
        foreach (var friend in Party(2))
            friend.MoveSpd = 0;
        stage.Stage(2, wave);
        Wait(2.5f);
        for (var slot = 0; slot < 3; slot++)
        {
            stage.Foes.Slots[slot].SetLocalPosition(new(0.5f - slot * 0.1f, 0, 0));
            stage.Foes.Slots[slot].SetCharHpForce(0.4f + slot * 0.1f);
        }
    }

    [Test]
    public void Targets_are_found_by_distance_and_health()
    {
        Assert.That(Battle.GetTarget(0, default), Is.EqualTo(2));
        Assert.That(Battle.GetTargets(0, default, 5), Is.EqualTo(new[] { 2, 1, 0, 19, -1 }), "the base comes after all others");
        Assert.That(Battle.GetTargets(0, default, 4, 0.4f), Is.EqualTo(new[] { 2, 1, -1, -1 }));
        Assert.That(Battle.GetTeamsLowHp(1, 4), Is.EqualTo(new[] { 0, 1, 2, 19 }));
        Assert.That((Battle.GetEnemyLowHp(0), Battle.GetTeamLowHpValue(1)), Is.EqualTo((0, 0.4f)));
        Assert.That(Battle.GetTeamHighAtk(0), Is.EqualTo((BigInteger)100));
        for (var i = 0; i < 20; i++)
            Assert.That(Battle.GetTargetRandom(0, bspawn: false, iboss: 0), Is.Zero, "targets of a higher rank are left out");
        Assert.That(Battle.GetTargetRandom(0, 5, bspawn: true, iboss: 3), Is.EquivalentTo(new[] { 0, 1, 2, 19, -1 }));
        Assert.That(Battle.GetTargetPos(0, -1), Is.EqualTo(new Vector3(0.65f, 0.061f, 0.061f)));
        Assert.That(Battle.GetFrontestTeamPos(1).X, Is.EqualTo(-0.65f), "no front lies behind the friendly base");
    }

    [Test]
    public void Skills_never_target_a_base_in_the_arena()
    {
        var arena = Duel(arena: true).Battle;
        Assert.That(arena.GetTargetRandom(0, 2, bspawn: true, iboss: 3), Is.EqualTo(new[] { 0, -1 }));
        Assert.That(arena.GetTeamsRandom(0, 2, bspawn: true), Is.EqualTo(new[] { 0, -1 }));
    }

    [Test]
    public void An_unknown_side_has_no_targets()
    {
        Assert.That((Battle.GetTarget(5, default), Battle.GetTargetAlive(5, 0), BattleMgr.SGetTargetHp(0, -1)), Is.EqualTo((-1, false, 0f)));
        Battle.SetTargetDamageAll(new(5, 0, 0, 0, 0, 1, 1, 1000));
        Assert.That(stage.Friends.Slots[0].GetCharHpFloat(), Is.EqualTo(1));
    }

    /// <summary>Hits find only units inside their box and within their range of health. Bonuses on all stats go to the other side.</summary>
    [Test]
    public void Damage_can_be_limited_to_a_box_or_a_range_of_health()
    {
        Attack blow = new(0, 0, -1, 0, 0, 1, 0, 10);
        var before = Health();
        Battle.SetTargetDamageInside(blow, new(new(0.35f, 0, 0), new(0.1f, 1, 1)));
        Assert.That(Lost(), Is.EqualTo(new[] { 0, 10, 10 }));
        Battle.SetTargetDamageAll(blow, 0, 0.4f);
        Assert.That(Lost(), Is.EqualTo(new[] { 10, 10, 10 }));
        Battle.IncPrimeAll(0, 1, 5, -1);
        Assert.That((stage.Foes.Slots[0].GetCharAtkBattle(), stage.Friends.Slots[0].GetCharAtkBattle()), Is.EqualTo(((BigInteger)200, (BigInteger)100)));
        Battle.AllDamZero(true);
        Assert.That(Battle.SetTargetDie(0, 1, 1, 1, 3, -1), Is.False, "nobody dies in a story scene");
        Battle.AllDamZero(false);
        Assert.That(Battle.SetTargetDie(0, 1, 1, 1, imtypelimit: 0, -1), Is.False, "a unit of a higher rank can't be killed at once");
        Assert.That(Battle.SetTargetDie(0, 1, 1, 1, imtypelimit: 1, -1));

        long[] Health() => [.. stage.Foes.Slots[..3].Select(unit => unit.GetCharHpBattleL())];
        long[] Lost() => [.. before.Zip(Health(), (old, now) => old - now)];
    }
}
