using static Game.Global;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>Exact effects of passive skills, and of reflected damage, on hits, deaths and time.</summary>
public class PassiveTests
{
    /// <summary>A passive skill, what happens to its unit, and the expected values afterwards.</summary>
    /// <param name="SetRow">Sets the skill's row in the table.</param>
    /// <param name="Events">
    /// Acts on the unit with the skill. Events that are joined by + happen one after the other. All units begin with 10,000 health and 1,000 attack; a
    /// plain hit takes 667.
    /// </param>
    public record Case(string Name, int Skill, Action<int> SetRow, Action<BattleMgr> Events, int Health = 10000, int Attack = 1000, int FoesHealth = 10000)
    {
        public override string ToString() => Name;
    }

    // "i0" is a chance in percent, or the highest number of gains. "f0" and "f1" are shares.
    static readonly Case[] Cases =
    [
        new("strikes back with half of the damage", Pasv_PhReinforce, skill => SetSkillRow(skill, i0: 100, f1: 0.5f), Hits(1), Health: 9333, FoesHealth: 9667),
        new("a mirror shield returns half of a hit", NoSkill, SetRow: _ => { }, MirrorShield + Hits(1), Health: 9333, FoesHealth: 9500),
        new("blocks the hit", Pasv_Impotent, skill => SetSkillRow(skill, i0: 100), Hits(1)),
        new("heals before the hit lands", Pasv_AbsorpDam, skill => SetSkillRow(skill, i0: 100, f0: 0.01f), Hits(2), Health: 10000 - 667 + 100 - 667),
        new("raises attack and defence of its side, with a cooldown", Pasv_ProtectSword, skill => SetSkillRow(skill, i0: 100, f0: 0.2f, time: 9, reuse: 5), Hits(2), Health: 10000 - 667 - 625, Attack: 1200),
        new("takes no damage for a time once it is weak", Pasv_Heroine, skill => SetSkillRow(skill, f0: 0.95f, time: 9, reuse: 5), Hits(3), Health: 9333),
        new("heals and is shielded once it is weak", Pasv_ProtectGodns, skill => SetSkillRow(skill, i0: 100, f0: 0.01f, f1: 0.95f, time: 9, reuse: 5), Hits(3), Health: 9433),
        new("gains attack with each avoided hit, up to a limit", Pasv_Dash, skill => SetSkillRow(skill, i0: 2, f0: 0.1f), Misses(4), Attack: 1200),
        new("trades health for attack at each dead foe, while it can", Pasv_EqualExchange, skill => SetSkillRow(skill, f0: 0.3f, f1: 0.2f), FoesDie(5), Health: 1000, Attack: 1600),
        new("gains attack with each dead foe, up to a limit", Pasv_ContractDevil, skill => SetSkillRow(skill, i0: 3, f0: 0.1f, time: 2), FoesDie(5), Attack: 1300),
        new("loses that attack after a time", Pasv_ContractDevil, skill => SetSkillRow(skill, i0: 3, f0: 0.1f, time: 2), FoesDie(5) + Waits(2.5f)),
        new("is healed more", Pasv_SereneMind, skill => SetSkillRow(skill, f0: 1.5f), Hits(3) + Heals(0.1f), Health: 10000 - 3 * 667 + 1500),
        new("heals by itself", Pasv_NaturalHeal, skill => SetSkillRow(skill, f0: 0.01f, reuse: 2), Hits(3) + Waits(4.2f), Health: 10000 - 3 * 667 + 200),
    ];

    static CharFSM UnitOf(BattleMgr battle) => battle.SideOf(BattleMgr.TEAM_FRIENDLY).Slots[0];

    static Action<BattleMgr> Hits(int count) => battle =>
    {
        for (var i = 0; i < count; i++)
            battle.SetTargetDamage(Hit(1000), itarget: 0);
    };

    static Action<BattleMgr> MirrorShield => battle => UnitOf(battle).ShieldProtect(fprotecthp: 0, ftime: 9, freflect: 0.5f, Actv_CollTa2, fdamdec: 0);

    /// <summary>The unit first becomes so quick that it avoids all hits.</summary>
    static Action<BattleMgr> Misses(int count) => (battle => UnitOf(battle).IncAvd(irate: 100, ftime: 9, NoSkill)) + Hits(count);

    static Action<BattleMgr> Heals(float share) => battle => UnitOf(battle).SetHeal(share, NoSkill);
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
            passive.SetRow(passive.Skill);
        }, arena);
        Wait(5.5f); // the unit has found its enemy, and its cooldown is over
        passive.Events(duel.Battle);
        var unit = UnitOf(duel.Battle);
        Assert.That($"{unit.GetCharHpBattle()} health, {unit.GetCharAtkBattle()} attack, the foe {duel.Foes.Slots[0].GetCharHpBattle()}",
            Is.EqualTo($"{passive.Health} health, {passive.Attack} attack, the foe {passive.FoesHealth}"));
    }

    /// <param name="damages">The expected damage of three hits in a row.</param>
    [TestCase(NoSkill, NoSkill, "667 667 667")]
    [TestCase(Pasv_AddDamage, NoSkill, "667 1125 1125", TestName = "A hit strengthens the next ones")]
    [TestCase(Pasv_PenetForce, NoSkill, "1125 1125 1125", TestName = "Targets with little health are hit harder")]
    [TestCase(NoSkill, Pasv_PenetForce, "1125 1600 2084", TestName = "The partner's bonus against weak targets adds up")]
    [TestCase(Pasv_CursedHand, NoSkill, "667 800 1000", TestName = "A hit weakens the defence")]
    public void Passive_skills_change_the_damage_of_hits(int ownSkill, int partnerSkill, string damages)
    {
        var duel = Duel(row =>
        {
            (row.PassiveSkill, row.KanoSkill, row.AtkRange) = (ownSkill, partnerSkill, WholeField);
            foreach (var skill in new[] { ownSkill, partnerSkill })
                if (skill != NoSkill)
                    SetSkillRow(skill, i0: 100, f0: 0.5f, f1: 1, time: 9); // f1: up to this share of health Pasv_PenetForce hits harder, so here always
        });
        var (unit, foe) = (UnitOf(duel.Battle), duel.Foes.Slots[0]);
        for (var i = 0; i < 200 && unit.state != FSMBase.eState.Attack; i++)
            Wait(0.1f);
        List<BigInteger> taken = [];
        for (var hit = 0; hit < 3; hit++)
        {
            var before = foe.GetCharHpBattle();
            unit.HandleCue("attack", value: 0);
            taken.Add(before - foe.GetCharHpBattle());
        }
        Assert.That(string.Join(" ", taken), Is.EqualTo(damages));
    }
}
