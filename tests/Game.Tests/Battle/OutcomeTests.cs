using Engine;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>Who wins a battle, and what each death gives.</summary>
public class OutcomeTests
{
    const int FriendlyBase = 8, EnemyBase = 19, Nobody = -1;

    /// <param name="foeSlot">The enemy that dies first.</param>
    /// <param name="friendSlot">The friendly unit that dies then.</param>
    [TestCase("won", EnemyBase, Nobody)]
    [TestCase("lost", Nobody, FriendlyBase)]
    [TestCase("won", EnemyBase, FriendlyBase, TestName = "Both bases fall")]
    [TestCase("lost", 0, 0, TestName = "A stage is lost when only the bases are left")]
    public void A_stage_ends_with_a_base(string end, int foeSlot, int friendSlot)
    {
        var duel = Duel();
        if (foeSlot != Nobody)
            Kill(duel.Foes.Slots[foeSlot]);
        Assert.That(duel.Ends, Is.Empty);
        if (friendSlot != Nobody)
            Kill(duel.Friends.Slots[friendSlot]);
        Wait(2);
        Assert.That(duel.Ends, Is.EqualTo(new[] { end }));
        Assert.That(duel.GoldDrops, Is.EqualTo(foeSlot != Nobody ? 1 : 0), "enemies that fall with their base drop gold too");
    }

    [Test]
    public void Enemies_that_never_entered_also_drop_gold()
    {
        BattleFixture stage = new();
        for (var played = 1; played <= 2; played++) // in the second stage the slots still hold the dead units of the first
        {
            stage.BeginStage(heroes: 1, Foe(), Foe(), Foe());
            Kill(stage.Foes.Slots[EnemyBase]);
            Wait(2);
            Assert.That(stage.GoldDrops, Is.EqualTo(3 * played));
        }
    }

    [Test]
    public void Pasv_ForceImpr_also_strengthens_units_that_enter_later()
    {
        BattleFixture stage = new();
        SetSkillRow(Global.Pasv_ForceImpr, f0: 0.1f);
        var heroes = Party(5);
        foreach (var hero in heroes)
            (hero.CurAtk, hero.MoveSpd, hero.PasvLevel) = (1000, 0, 1);
        heroes[0].PassiveSkill = Global.Pasv_ForceImpr;
        heroes[2].PassiveSkill = Global.Pasv_ForceImpr;
        stage.BeginStage(heroes: 5, Foe());
        Wait(5); // until all have entered
        // Each of the two skills gives 10 % for each of the five units. The last to enter gets all of it, the first only what there was when it entered.
        Assert.That(stage.Friends.Slots[..5].Max(unit => BigInteger.ToInt64(unit.GetCharAtkBattle())), Is.EqualTo(2000));
    }

    [Test]
    public void Cheering_after_a_stage_ends_when_the_arena_begins()
    {
        var duel = Duel();
        World.Root.Add(new BattleView(duel.Battle));
        Kill(duel.Foes.Slots[EnemyBase]);
        Wait(2);
        Assert.That(IsHopping());
        sBattleCharInfo[] party = [ArenaHero()];
        duel.Finish(duel.Battle.SetBattlePvp(party, party));
        Wait(1);
        Assert.That(IsHopping(), Is.False);

        bool IsHopping() => duel.Friends.Slots[0].Tree().OfType<Actor>().Any(figure => figure.Y != 0);
    }
}
