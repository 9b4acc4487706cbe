using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>Exact damage of single hits.</summary>
public class HitDamageTests
{
    [TestCase("123456789", "98765432", 1f, "68600000")]
    [TestCase("12345", "67890", 1f, "1897")]
    [TestCase("50000", "50009", 1f, "25000", TestName = "A defence with the same leading digits halves the damage")]
    [TestCase("5000000", "300", 1f, "4999700", TestName = "A small defence is subtracted")]
    [TestCase("100", "50", 1f, "67")]
    [TestCase("100", "50", 0.5f, "80", TestName = "Half of the defence is ignored")]
    [TestCase("1234", "1234567890", 1f, "1", TestName = "A huge defence leaves 1")]
    [TestCase("0", "0", 1f, "1")]
    [TestCase("12345678901234567890", "98765432109876543210", 1f, "1370618000000000000")]
    public void CalcDamage_compares_attack_and_defence(string attack, string defence, float defenceShare, string damage)
        => Assert.That(DamageFormula.CalcDamage(new BigInteger(attack), new(defence), defenceShare).ToString(), Is.EqualTo(damage));

    public record Case(string Name, int Lost, int LostInArena)
    {
        /// <summary>Changes the target's data.</summary>
        public Action<sCharData>? Row { get; init; }
        public Action<CharFSM>? Before { get; init; }
        public int Kind { get; init; } = Global.CTYPE_NONE;
        public int Element { get; init; }
        public int Critical { get; init; }

        /// <summary>The hit takes this share of the health. If 0, it is a hit of 1,000 against a defence of 500.</summary>
        public float Share { get; init; }
        public bool OfFull { get; init; }

        public override string ToString() => Name;
    }

    static readonly Case[] Cases =
    [
        new("plain", 667, 667),
        new("critical", 1600, 1600) { Critical = 1000 },
        new("magic against steel", 757, 734) { Kind = Global.CTYPE_MAGIC },
        new("water against fire", 848, 800) { Element = Global.ATYPE_WATER, Row = row => row.AType = Global.ATYPE_FIRE },
        new("fire against water", 667, 667) { Element = Global.ATYPE_FIRE, Row = row => row.AType = Global.ATYPE_WATER },
        new("less damage taken", 533, 533) { Row = row => row.DamDec = 0.25f },
        new("a small shield", 409, 409) { Before = unit => unit.ShieldProtect(0.03f, 5, 0, -1, 0) },
        new("a large shield", 0, 0) { Before = unit => unit.ShieldProtect(0.2f, 5, 0, -1, 0) },
        new("a shield that takes all", 0, 0) { Before = unit => unit.ShieldProtect(-1, 5, 0, -1, 0) },
        new("a shield that only weakens", 466, 466) { Before = unit => unit.ShieldProtect(0, 5, 0, Global.Actv_CollTa1, 0.3f) },
        new("only two skills weaken", 667, 667) { Before = unit => unit.ShieldProtect(0, 5, 0, Global.Actv_GuardBarrier, 0.3f) },
        new("so much weaker that nothing is left", 1, 0)
        {
            Before = unit =>
            {
                unit.ShieldProtect(0, 5, 0, Global.Actv_CollTa3, 0.6f);
                unit.ShieldProtect(0, 5, 0, Global.Actv_CollTa3, 0.6f);
            },
        },
        new("immune by half", 333, 333) { Kind = Global.CTYPE_PHYSIC, Row = row => row.PassiveSkill = Global.Pasv_ImPhysic },
        new("immune to the other kind", 757, 734) { Kind = Global.CTYPE_MAGIC, Row = row => row.PassiveSkill = Global.Pasv_ImPhysic },
        new("more defence", 500, 500) { Before = unit => unit.IncDef(1, 5, -1) },
        new("a share of what is left", 4000, 4000) { Share = 0.5f, Before = unit => unit.SetCharHpForce(0.8f) },
        new("a share of all", 5000, 5000) { Share = 0.5f, OfFull = true, Before = unit => unit.SetCharHpForce(0.8f) },
        new("a critical share", 2000, 2000) { Share = 0.1f, Critical = 1000 },
        new("a share behind a shield", 700, 700) { Share = 0.1f, Before = unit => unit.ShieldProtect(0.03f, 5, 0, -1, 0) },
        new("a share of magic against steel", 1100, 1100) { Share = 0.1f, Kind = Global.CTYPE_MAGIC },
    ];

    [Test]
    public void A_hit_causes_the_exact_damage([ValueSource(nameof(Cases))] Case blow, [Values] bool arena)
    {
        var duel = Duel(blow.Row, arena);
        Skill(Global.Pasv_ImPhysic, f0: 0.5f);
        var target = duel.Friends.Slots[0];
        blow.Before?.Invoke(target);
        var before = target.GetCharHpBattle();
        var attack = Hit(1000) with { iCType = blow.Kind, iAType = blow.Element, iCrtRate = blow.Critical, fCrtPow = 2 };
        if (blow.Share > 0)
            duel.Battle.SetTargetDamageHpRate(attack, 0, blow.Share, blow.OfFull);
        else
            duel.Battle.SetTargetDamage(attack, 0);
        Assert.That((before - target.GetCharHpBattle()).ToString(), Is.EqualTo($"{(arena ? blow.LostInArena : blow.Lost)}"));
    }
}
