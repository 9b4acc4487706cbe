using static Game.Global;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>Exact effects of passive skills, and of reflected damage, on hits, deaths and time.</summary>
public class PassiveTests
{
    /// <param name="Row">Sets the skill's row in the table.</param>
    /// <param name="Happens">Acts on the unit with the skill. All units begin with 10,000 health and 1,000 attack; a plain hit takes 667.</param>
    public record Case(string Name, int Skill, Action<int> Row, Action<BattleMgr> Happens, int Health = 10000, int Attack = 1000, int FoesHealth = 10000)
    {
        public override string ToString() => Name;
    }

    static readonly Case[] Cases =
    [
        new("strikes back with half of the damage", Pasv_PhReinforce, skill => Skill(skill, i0: 100, f1: 0.5f), Blows(1), Health: 9333, FoesHealth: 9667),
        new("a mirror shield returns half of a hit", -1, _ => { }, Mirror + Blows(1), Health: 9333, FoesHealth: 9500),
        new("blocks the hit", Pasv_Impotent, skill => Skill(skill, i0: 100), Blows(1)),
        new("heals before the hit lands", Pasv_AbsorpDam, skill => Skill(skill, i0: 100, f0: 0.01f), Blows(2), Health: 10000 - 667 + 100 - 667),
        new("raises attack and defence of its side, with a cooldown", Pasv_ProtectSword, skill => Skill(skill, i0: 100, f0: 0.2f, time: 9, reuse: 5), Blows(2), Health: 10000 - 667 - 625, Attack: 1200),
        new("takes no damage for a time once it is weak", Pasv_Heroine, skill => Skill(skill, f0: 0.95f, time: 9, reuse: 5), Blows(3), Health: 9333),
        new("heals and is shielded once it is weak", Pasv_ProtectGodns, skill => Skill(skill, i0: 100, f0: 0.01f, f1: 0.95f, time: 9, reuse: 5), Blows(3), Health: 9433),
        new("gains attack with each avoided hit, up to a limit", Pasv_Dash, skill => Skill(skill, i0: 2, f0: 0.1f), Misses(4), Attack: 1200),
        new("trades health for attack at each dead foe, while it can", Pasv_EqualExchange, skill => Skill(skill, f0: 0.3f, f1: 0.2f), FoesDie(5), Health: 1000, Attack: 1600),
        new("gains attack with each dead foe, up to a limit", Pasv_ContractDevil, skill => Skill(skill, i0: 3, f0: 0.1f, time: 2), FoesDie(5), Attack: 1300),
        new("loses that attack after a time", Pasv_ContractDevil, skill => Skill(skill, i0: 3, f0: 0.1f, time: 2), FoesDie(5) + Waits(2.5f)),
        new("is healed more", Pasv_SereneMind, skill => Skill(skill, f0: 1.5f), Blows(3) + Heals(0.1f), Health: 10000 - 3 * 667 + 1500),
        new("heals by itself", Pasv_NaturalHeal, skill => Skill(skill, f0: 0.01f, reuse: 2), Blows(3) + Waits(4.2f), Health: 10000 - 3 * 667 + 200),
    ];

    static CharFSM UnitOf(BattleMgr battle) => battle.SideOf(BattleMgr.TEAM_FRIENDLY).Slots[0];

    static Action<BattleMgr> Blows(int count) => battle =>
    {
        for (var i = 0; i < count; i++)
            battle.SetTargetDamage(Hit(1000), 0);
    };

    static Action<BattleMgr> Mirror => battle => UnitOf(battle).ShieldProtect(0, 9, 0.5f, Actv_CollTa2, 0);
    static Action<BattleMgr> Misses(int count) => (battle => UnitOf(battle).IncAvd(100, 9, -1)) + Blows(count);
    static Action<BattleMgr> Heals(float share) => battle => UnitOf(battle).SetHeal(share, -1);
    static Action<BattleMgr> Waits(float seconds) => _ => Wait(seconds);
    static Action<BattleMgr> FoesDie(int count) => battle =>
    {
        for (var i = 0; i < count; i++)
            UnitOf(battle).OnPasvEnemyDie();
    };

    [Test]
    public void A_passive_skill_has_its_exact_effect([ValueSource(nameof(Cases))] Case passive, [Values] bool arena)
    {
        var duel = Duel(row =>
        {
            row.PassiveSkill = passive.Skill;
            passive.Row(passive.Skill);
        }, arena);
        Wait(5.5f); // the unit has found its enemy, and its cooldown is over
        passive.Happens(duel.Battle);
        var unit = UnitOf(duel.Battle);
        Assert.That($"{unit.GetCharHpBattle()} health, {unit.GetCharAtkBattle()} attack, the foe {duel.Foes.Slots[0].GetCharHpBattle()}",
            Is.EqualTo($"{passive.Health} health, {passive.Attack} attack, the foe {passive.FoesHealth}"));
    }

    /// <summary>Damage of three hits in a row.</summary>
    [TestCase(-1, -1, "667 667 667")]
    [TestCase(Pasv_AddDamage, -1, "667 1125 1125", TestName = "A hit strengthens the next ones")]
    [TestCase(Pasv_PenetForce, -1, "1125 1125 1125", TestName = "Targets with little health are hit harder")]
    [TestCase(-1, Pasv_PenetForce, "1125 1600 2084", TestName = "The partner's bonus against weak targets adds up")]
    [TestCase(Pasv_CursedHand, -1, "667 800 1000", TestName = "A hit weakens the defence")]
    public void Passive_skills_change_the_damage_of_hits(int own, int partners, string taken)
    {
        const float Late = -50; // delays the first attack by some seconds, so that nothing changes before
        var duel = Duel(row =>
        {
            (row.PassiveSkill, row.KanoSkill, row.AtkRange, row.AtkTime) = (own, partners, 60, Late);
            foreach (var skill in new[] { own, partners })
                if (skill >= 0)
                    Skill(skill, i0: 100, f0: 0.5f, f1: 1, time: 9);
        });
        var (unit, foe) = (UnitOf(duel.Battle), duel.Foes.Slots[0]);
        for (var i = 0; i < 200 && unit.state != FSMBase.eState.Attack; i++)
            Wait(0.1f);
        Assert.That(string.Join(" ", Enumerable.Range(0, 3).Select(_ =>
        {
            var before = foe.GetCharHpBattle();
            unit.HandleCue("attack", 0);
            return before - foe.GetCharHpBattle();
        })), Is.EqualTo(taken));
    }
}
