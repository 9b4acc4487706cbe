using Engine;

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
        var duel = Arrangement.Duel();
        if (foe >= 0)
            duel.Foes.arChar[foe].DieChar(-1);
        Assert.That(duel.Ends, Is.Empty);
        if (friend >= 0)
            duel.Friends.arChar[friend].DieChar(-1);
        Arrangement.Wait(2);
        Assert.That(duel.Ends, Is.EqualTo(new[] { end }));
        Assert.That(duel.GoldDrops, Is.EqualTo(foe >= 0 ? 1 : 0), "enemies that fall with their base drop gold too");
    }

    [Test]
    public void Enemies_that_never_entered_also_drop_gold()
    {
        Arrangement stage = new();
        for (var played = 1; played <= 2; played++)
        {
            stage.Stage(1, Arrangement.Foe(), Arrangement.Foe(), Arrangement.Foe());
            stage.Foes.arChar[EnemyBase].DieChar(-1);
            Arrangement.Wait(2);
            Assert.That(stage.GoldDrops, Is.EqualTo(3 * played));
        }
    }

    [Test]
    public void Pasv_ForceImpr_also_strengthens_units_that_enter_later()
    {
        Arrangement stage = new();
        Arrangement.Skill(Global.Pasv_ForceImpr, f0: 0.1f);
        foreach (var row in Arrangement.Party(5))
            (row.CurAtk, row.MoveSpd, row.PasvLevel, row.PassiveSkill) = (1000, 0, 1, row.ID is 100 or 102 ? Global.Pasv_ForceImpr : -1);
        stage.Stage(5, Arrangement.Foe());
        Arrangement.Wait(5);
        // Each of the two skills counts five times, also for units that come in later.
        Assert.That(stage.Friends.arChar[..5].Max(unit => BigInteger.ToInt64(unit.GetCharAtkBattle())), Is.EqualTo(2000));
    }

    [Test]
    public void Cheering_after_a_stage_ends_when_the_arena_begins()
    {
        var duel = Arrangement.Duel();
        World.Root.Add(new BattleView(duel.Battle));
        duel.Foes.arChar[EnemyBase].DieChar(-1);
        Arrangement.Wait(2);
        Assert.That(Hops());
        sBattleCharInfo[] party = [new() { ID = 100, PasvLevel = 1, ActvLevel = 1, CurHp = 500 }];
        duel.Finish(duel.Battle.SetBattlePvp(party, party));
        Arrangement.Wait(1);
        Assert.That(Hops(), Is.False);

        bool Hops() => duel.Friends.arChar[0].Tree().OfType<Actor>().Any(figure => figure.Y != 0);
    }
}
