/*
 * Checks how BattleMgr chooses targets and whom its hits, boosts and instant kills reach.
 * PlaceEnemies starts a battle of two heroes against three enemies and then sets the enemies'
 * places and health by hand, so that each query has a known answer. The queries return slot
 * numbers, with -1 for no target.
 */
using Engine;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>Which targets skills and hits find among three enemies of different rank, distance and health.</summary>
public class TargetTests
{
    BattleFixture stage = null!;

    BattleMgr Battle => stage.Battle;

    /// <summary>
    /// The three enemies have the slots 0 to 2, and their base has 19.
    /// </summary>
    const int Friendly = BattleMgr.TEAM_FRIENDLY, Enemy = BattleMgr.TEAM_ENEMY, EnemyBase = 19;

    [SetUp]
    public void PlaceEnemies()
    {
        stage = new();
        // The rank equals the slot: 0, 1 and 2.
        sEnemyData[] wave = [.. Enumerable.Range(0, 3).Select(rank => Foe(rank))];
        foreach (var foe in wave)
            foe.MoveSpd = 0;
        // Without speed the units stay where they are put. This must precede BeginStage, which
        // brings in the same heroes.
        foreach (var friend in Party(2))
            friend.MoveSpd = 0;
        stage.BeginStage(heroes: 2, wave);
        // One enemy enters each second, the first at once, so the third is there after two.
        Wait(2.5f); // until all three have entered
        // Gives X 0.5, 0.4, 0.3 and health 0.4, 0.5, 0.6 for slots 0 to 2. The nearest enemy is
        // thus the healthiest, and a mix-up of the two criteria would show as a reversed order.
        for (var slot = 0; slot < 3; slot++)
        {
            stage.Foes.Slots[slot].SetLocalPosition(new(0.5f - slot * 0.1f, 0, 0));
            stage.Foes.Slots[slot].SetCharHpForce(0.4f + slot * 0.1f);
        }
    }

    [Test]
    public void Targets_are_found_by_distance_and_health()
    {
        // The first argument is the side that attacks, except in the methods with "Team" in their names.
        Assert.That(Battle.GetTarget(Friendly, v3pos: default), Is.EqualTo(2));
        Assert.That(Battle.GetTargets(Friendly, v3pos: default, icnt: 5), Is.EqualTo(new[] { 2, 1, 0, EnemyBase, -1 }), "the base comes after all others");
        // Within 0.4 of the origin are slot 2 at 0.3 and slot 1 at 0.4, so the limit itself still
        // counts. The remaining places hold -1.
        Assert.That(Battle.GetTargets(Friendly, v3pos: default, icnt: 4, flimit: 0.4f), Is.EqualTo(new[] { 2, 1, -1, -1 }));
        Assert.That(Battle.GetTeamsLowHp(Enemy, icnt: 4), Is.EqualTo(new[] { 0, 1, 2, EnemyBase }));
        Assert.That(Battle.GetEnemyLowHp(Friendly), Is.Zero);
        Assert.That(Battle.GetTeamLowHpValue(Enemy), Is.EqualTo(0.4f));
        Assert.That(Battle.GetTeamHighAtk(Friendly), Is.EqualTo((BigInteger)100));
        // The choice is random, so a single call could hit slot 0 by luck even if all three were
        // allowed.
        for (var i = 0; i < 20; i++)
            Assert.That(Battle.GetTargetRandom(Friendly, bspawn: false, iboss: 0), Is.Zero, "targets of a higher rank are left out");
        // Now all ranks and the base qualify. The order is random, so only the members are
        // compared.
        Assert.That(Battle.GetTargetRandom(Friendly, icnt: 5, bspawn: true, iboss: 3), Is.EquivalentTo(new[] { 0, 1, 2, EnemyBase, -1 }));
        Assert.That(Battle.GetTargetPos(Friendly, itarget: -1), Is.EqualTo(stage.Foes.BaseUnit.GetPosition()), "without a target it is the base");
        Assert.That(Battle.GetFrontestTeamPos(Enemy).X, Is.EqualTo(-0.65f), "no enemy is farther left than the friendly base, where the search begins");
    }

    [Test]
    public void Skills_never_target_a_base_in_the_arena()
    {
        var arena = Duel(arena: true).Battle;
        // Each side has one unit, so the second place stays -1 although bspawn would let the base
        // in elsewhere.
        Assert.That(arena.GetTargetRandom(Friendly, icnt: 2, bspawn: true, iboss: 3), Is.EqualTo(new[] { 0, -1 }));
        Assert.That(arena.GetTeamsRandom(Friendly, icnt: 2, bspawn: true), Is.EqualTo(new[] { 0, -1 }));
    }

    [Test]
    public void An_unknown_side_has_no_targets()
    {
        const int Unknown = 5;
        Assert.That(Battle.GetTarget(Unknown, v3pos: default), Is.EqualTo(-1));
        Assert.That(Battle.GetTargetAlive(Unknown, 0), Is.False);
        Assert.That(BattleMgr.SGetTargetHp(Friendly, itarget: -1), Is.Zero);
        // Must neither throw nor hurt the friendly side, as it could if each side but one were
        // treated as the enemy.
        Battle.SetTargetDamageAll(Attack.Neutral(Unknown, iindex: 0, bidamage: 1000, defenceShare: 1));
        Assert.That(stage.Friends.Slots[0].GetCharHpFloat(), Is.EqualTo(1));
    }

    /// <summary>Hits find only units inside their box and within their range of health.</summary>
    [Test]
    public void Damage_can_be_limited_to_a_box_or_a_range_of_health()
    {
        var attack = Attack.Neutral(Friendly, iindex: 0, bidamage: 10, defenceShare: 0);
        var before = Health();
        // Reaches from X 0.25 to 0.45, so it holds the enemies at 0.4 and 0.3 but not the one at
        // 0.5.
        Bounds aroundSecondAndThird = new(Center: new(0.35f, 0, 0), HalfSize: new(0.1f, 1, 1));
        Battle.SetTargetDamageInside(attack, aroundSecondAndThird);
        Assert.That(HealthLost(), Is.EqualTo(new[] { 0, 10, 10 }));
        Battle.SetTargetDamageAll(attack, fhpfrom: 0, fhpto: 0.4f); // only the first has so little health
        Assert.That(HealthLost(), Is.EqualTo(new[] { 10, 10, 10 }));

        long[] Health() => [.. stage.Foes.Slots[..3].Select(unit => unit.GetCharHpBattleL())];
        // Compares with the health before both hits, so the losses add up.
        long[] HealthLost() => [.. before.Zip(Health(), (old, now) => old - now)];
    }

    /// <summary>All other methods that raise stats strengthen the own side. No skill uses this one.</summary>
    [Test]
    public void IncPrimeAll_strengthens_the_other_side()
    {
        // A share of 1 adds the whole attack again: 100 becomes 200.
        Battle.IncPrimeAll(Friendly, fpercent: 1, ftime: 5, NoSkill);
        Assert.That((stage.Foes.Slots[0].GetCharAtkBattle(), stage.Friends.Slots[0].GetCharAtkBattle()), Is.EqualTo(((BigInteger)200, (BigInteger)100)));
    }

    [Test]
    public void Instant_kills_are_limited_by_rank_and_forbidden_in_story_scenes()
    {
        Battle.AllDamZero(true); // as in a story scene
        Assert.That(KillSecond(highestRank: 3), Is.False);
        Battle.AllDamZero(false);
        Assert.That(KillSecond(highestRank: 0), Is.False, "its rank is 1");
        // Comes last, because this call really kills the enemy that the others need alive.
        Assert.That(KillSecond(highestRank: 1));

        bool KillSecond(int highestRank) => Battle.SetTargetDie(Friendly, itarget: 1, irate: 1, imaxrate: 1, highestRank, NoSkill);
    }
}
