using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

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

    /// <summary>A hit by the enemy, and the health that it is expected to take from its target.</summary>
    public record Case(string Name, int Damage, int DamageInArena)
    {
        /// <summary>Changes the target's data.</summary>
        public Action<sCharData>? ChangeTarget { get; init; }

        /// <summary>Changes the target in the battle, before the hit.</summary>
        public Action<CharFSM>? BeforeHit { get; init; }

        public int Kind { get; init; } = Global.CTYPE_NONE;
        public int Element { get; init; }

        /// <summary>In thousandths.</summary>
        public int CriticalChance { get; init; }

        /// <summary>The hit takes this share of the health. If 0, it is a hit of 1,000 against a defence of 500.</summary>
        public float HealthShare { get; init; }

        /// <summary>Whether it is a share of the full health, not of what is left.</summary>
        public bool IsShareOfFull { get; init; }

        public override string ToString() => Name;
    }

    /// <param name="health">The share of the unit's health that the shield takes; -1 for a shield that takes everything.</param>
    /// <param name="reduction">The share by which it reduces the damage instead.</param>
    static Action<CharFSM> Shield(float health = 0, float reduction = 0, int skill = NoSkill)
        => unit => unit.ShieldProtect(health, ftime: 5, freflect: 0, skill, reduction);

    // A hit of 1,000 against a defence of 500 takes 1,000 * 1,000 / (1,000 + 500) = 667. Affinities (1.1 for magic against physical, 1.2 for water
    // against fire), critical hits and the health of a shield change the 1,000. Reductions and immunities change the 667, and so does an affinity in
    // the arena. DamDec = 0.25 divides it by 1.25.
    static readonly Case[] Cases =
    [
        new("plain", 667, 667),
        new("critical", 1600, 1600) { CriticalChance = 1000 },
        new("magic against physical", 757, 734) { Kind = Global.CTYPE_MAGIC },
        new("water against fire", 848, 800) { Element = Global.ATYPE_WATER, ChangeTarget = row => row.AType = Global.ATYPE_FIRE },
        new("fire against water", 667, 667) { Element = Global.ATYPE_FIRE, ChangeTarget = row => row.AType = Global.ATYPE_WATER },
        new("less damage taken", 533, 533) { ChangeTarget = row => row.DamDec = 0.25f },
        new("a small shield", 409, 409) { BeforeHit = Shield(health: 0.03f) },
        new("a large shield", 0, 0) { BeforeHit = Shield(health: 0.2f) },
        new("a shield that takes all", 0, 0) { BeforeHit = Shield(health: -1) },
        new("a shield that only weakens", 466, 466) { BeforeHit = Shield(reduction: 0.3f, skill: Global.Actv_CollTa1) },
        new("only two skills weaken", 667, 667) { BeforeHit = Shield(reduction: 0.3f, skill: Global.Actv_GuardBarrier) },
        new("so much weaker that nothing is left", 1, 0) // a reduction takes the whole damage only in the arena
        {
            BeforeHit = Shield(reduction: 0.6f, skill: Global.Actv_CollTa3) + Shield(reduction: 0.6f, skill: Global.Actv_CollTa3), // together 120 %
        },
        new("immune by half", 333, 333) { Kind = Global.CTYPE_PHYSIC, ChangeTarget = row => row.PassiveSkill = Global.Pasv_ImPhysic },
        new("immune to the other kind", 757, 734) { Kind = Global.CTYPE_MAGIC, ChangeTarget = row => row.PassiveSkill = Global.Pasv_ImPhysic },
        new("more defence", 500, 500) { BeforeHit = unit => unit.IncDef(1, ftime: 5, NoSkill) },
        new("a share of what is left", 4000, 4000) { HealthShare = 0.5f, BeforeHit = unit => unit.SetCharHpForce(0.8f) },
        new("a share of all", 5000, 5000) { HealthShare = 0.5f, IsShareOfFull = true, BeforeHit = unit => unit.SetCharHpForce(0.8f) },
        new("a critical share", 2000, 2000) { HealthShare = 0.1f, CriticalChance = 1000 },
        new("a share behind a shield", 700, 700) { HealthShare = 0.1f, BeforeHit = Shield(health: 0.03f) },
        new("a share of magic against physical", 1100, 1100) { HealthShare = 0.1f, Kind = Global.CTYPE_MAGIC },
    ];

    [Test]
    public void A_hit_causes_the_exact_damage([ValueSource(nameof(Cases))] Case hit, [Values] bool arena)
    {
        var duel = Duel(hit.ChangeTarget, arena);
        SetSkillRow(Global.Pasv_ImPhysic, f0: 0.5f);
        var target = duel.Friends.Slots[0];
        hit.BeforeHit?.Invoke(target);
        var healthBefore = target.GetCharHpBattle();
        var attack = Hit(1000) with { iCType = hit.Kind, iAType = hit.Element, iCrtRate = hit.CriticalChance, fCrtPow = 2 };
        if (hit.HealthShare > 0)
            duel.Battle.SetTargetDamageHpRate(attack, itarget: 0, hit.HealthShare, hit.IsShareOfFull);
        else
            duel.Battle.SetTargetDamage(attack, itarget: 0);
        var damage = healthBefore - target.GetCharHpBattle();
        Assert.That(damage, Is.EqualTo((BigInteger)(arena ? hit.DamageInArena : hit.Damage)));
    }
}
