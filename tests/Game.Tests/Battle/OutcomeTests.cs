using Engine;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>Who wins a battle, and what each death gives.</summary>
public class OutcomeTests
{
    const int FriendlyBase = 8, EnemyBase = 19;

    [TestCase("won", EnemyBase, -1)]
    [TestCase("lost", -1, FriendlyBase)]
    [TestCase("won", EnemyBase, FriendlyBase, TestName = "Both bases fall")]
    [TestCase("lost", 0, 0, TestName = "Only the bases are left")]
    public void A_stage_ends_with_a_base(string end, int foe, int friend)
    {
        var duel = Duel();
        if (foe >= 0)
            duel.Foes.Slots[foe].DieChar(-1);
        Assert.That(duel.Ends, Is.Empty);
        if (friend >= 0)
            duel.Friends.Slots[friend].DieChar(-1);
        Wait(2);
        Assert.That(duel.Ends, Is.EqualTo(new[] { end }));
        Assert.That(duel.GoldDrops, Is.EqualTo(foe >= 0 ? 1 : 0), "enemies that fall with their base drop gold too");
    }

    [Test]
    public void Enemies_that_never_entered_also_drop_gold()
    {
        BattleFixture stage = new();
        for (var played = 1; played <= 2; played++)
        {
            stage.Stage(1, Foe(), Foe(), Foe());
            stage.Foes.Slots[EnemyBase].DieChar(-1);
            Wait(2);
            Assert.That(stage.GoldDrops, Is.EqualTo(3 * played));
        }
    }

    [Test]
    public void Pasv_ForceImpr_also_strengthens_units_that_enter_later()
    {
        BattleFixture stage = new();
        Skill(Global.Pasv_ForceImpr, f0: 0.1f);
        foreach (var row in Party(5))
            (row.CurAtk, row.MoveSpd, row.PasvLevel, row.PassiveSkill) = (1000, 0, 1, row.ID is 100 or 102 ? Global.Pasv_ForceImpr : -1);
        stage.Stage(5, Foe());
        Wait(5);
        // Two of the five units have the skill. It gives 10 % for each unit on the field.
        Assert.That(stage.Friends.Slots[..5].Max(unit => BigInteger.ToInt64(unit.GetCharAtkBattle())), Is.EqualTo(2000));
    }

    [Test]
    public void Cheering_after_a_stage_ends_when_the_arena_begins()
    {
        var duel = Duel();
        World.Root.Add(new BattleView(duel.Battle));
        duel.Foes.Slots[EnemyBase].DieChar(-1);
        Wait(2);
        Assert.That(Hops());
        sBattleCharInfo[] party = [ArenaHero()];
        duel.Finish(duel.Battle.SetBattlePvp(party, party));
        Wait(1);
        Assert.That(Hops(), Is.False);

        bool Hops() => duel.Friends.Slots[0].Tree().OfType<Actor>().Any(figure => figure.Y != 0);
    }
}
