/*
 * Checks how damage over time, stuns, changed stats, shields, heals, revival and skill cooldowns
 * begin, overlap and run out on one friendly unit. A new duel is set up before each test, and
 * tests that need other hero data or skill rows call BeginDuel again, which replaces both shared
 * fields. A test then applies effects, either directly to the unit or through the battle, lets
 * time pass with Wait and compares health, attack, state or cooldown. The expected numbers rest on
 * 10,000 health, 1,000 attack and a plain hit that takes 667.
 */
using Engine;
using static Game.Tests.Battle.BattleFixture;

namespace Game.Tests.Battle;

/// <summary>Effects that act on a unit for some time, counted in ticks of 0.2 seconds.</summary>
public class LastingEffectTests
{
    BattleFixture duel = null!;
    CharFSM unit = null!;

    [SetUp]
    public void Begin() => BeginDuel();

    /// <param name="change">Changes the friendly unit's data, and may set rows of skills.</param>
    void BeginDuel(Action<sCharData>? change = null)
    {
        // The unit has to be fetched again with each duel, or HealthLost and the checks would
        // still read the one from the duel before.
        duel = Duel(change);
        unit = duel.Friends.Slots[0];
    }

    /// <summary>The health that the unit has lost, of 10,000.</summary>
    long HealthLost => 10000 - BigInteger.ToInt64(unit.GetCharHpBattle());

    /// <summary>Lets the enemy put an effect on the unit.</summary>
    void Afflict(Global.eSkillSubEfcType type, float seconds, int damage = 0)
        => duel.Battle.SetTargetSubEfc(Hit(damage), itarget: 0, type, irate: 100, seconds, NoSkill);

    [Test]
    public void Each_burn_or_poison_hurts_once_a_second()
    {
        Afflict(Global.eSkillSubEfcType.Burn, seconds: 0.5f, damage: 7); // ends before it hurts
        Afflict(Global.eSkillSubEfcType.Burn, seconds: 3, damage: 100);
        Afflict(Global.eSkillSubEfcType.Poison, seconds: 2, damage: 10);
        // Burn and poison hurt independently: 100 + 10 in each of the first two seconds, then only
        // the burn's 100. The last second adds nothing, as both are over.
        foreach (var expected in new[] { 110, 220, 320, 320 })
        {
            Wait(1);
            Assert.That(HealthLost, Is.EqualTo(expected));
        }
    }

    [Test]
    public void A_unit_acts_again_after_its_last_stun_or_freeze()
    {
        Afflict(Global.eSkillSubEfcType.Stun, seconds: 1);
        Afflict(Global.eSkillSubEfcType.Frozen, seconds: 2);
        // The stun is over by now, but the freeze goes on. Both show as eState.Stun, so the end of
        // the shorter effect must not free the unit.
        Wait(1.5f);
        Assert.That(unit.state, Is.EqualTo(FSMBase.eState.Stun));
        Wait(0.7f);
        Assert.That(unit.state, Is.Not.EqualTo(FSMBase.eState.Stun));
    }

    [Test]
    public void A_unit_with_Pasv_Impotent_is_never_stunned()
    {
        // Afflict passes a rate of 100, so it is the passive skill that prevents the stun, not
        // chance.
        BeginDuel(row => row.PassiveSkill = Global.Pasv_Impotent);
        Afflict(Global.eSkillSubEfcType.Stun, seconds: 9);
        Assert.That(unit.state, Is.Not.EqualTo(FSMBase.eState.Stun));
    }

    [Test]
    public void Equal_attack_changes_add_up_and_end_one_by_one()
    {
        unit.IncAtk(0.2f, ftime: 1, Global.Actv_SwordAura);
        unit.IncAtk(0.2f, ftime: 3, Global.Actv_SwordAura);
        unit.IncAtk(-0.1f, ftime: 3, NoSkill);
        // All three changes are shares of the base attack of 1,000 and are summed, even the two
        // from the same skill: 1 + 0.2 + 0.2 - 0.1 gives 1300. After 1.8 seconds the first is over
        // (1100), after 3.6 seconds all are.
        foreach (var attack in new[] { 1300, 1100, 1000 })
        {
            Assert.That(unit.GetCharAtkBattle(), Is.EqualTo((BigInteger)attack));
            Wait(1.8f);
        }
    }

    /// <summary>At a higher game speed frames are longer, and their ends don't match the ticks.</summary>
    [TestCase(1)]
    [TestCase(1.9f)]
    public void An_effect_lasts_equally_long_at_every_game_speed(float speed)
    {
        var begun = Clock.Time;
        Clock.Scale = speed;
        unit.IncAtk(0.2f, ftime: 20, NoSkill);
        while (unit.GetCharAtkBattle() > 1000)
            World.RunFrames(1);
        // An effect may end up to a tick of 0.2 seconds late, plus a part of a frame, hence the
        // tolerance. If the attack had never risen, the loop would not run and the difference
        // would be 0.
        Assert.That(Clock.Time - begun, Is.EqualTo(20).Within(0.3));
    }

    /// <summary>The campaign's units use the heroes' own data; other modes have copies.</summary>
    [TestCase(false, 7000)]
    [TestCase(true, 1000)]
    public void UpdateCharStat_changes_units_only_in_the_campaign(bool isDungeon, int attack)
    {
        if (isDungeon)
            duel.Finish(duel.Battle.SetBattleDg(Party(1), [Foe()], Base, Base, bevdg: false, bresetstate: true));
        // The row changes after the battle has begun, so UpdateCharStat can bring the 7000 only to
        // a unit that uses this very row. A copy keeps its 1000.
        DataMgr.charDataList[0].CurAtk = 7000;
        duel.Battle.UpdateCharStat(0);
        Assert.That(duel.Friends.Slots[0].GetCharAtkBattle(), Is.EqualTo((BigInteger)attack));
    }

    [Test]
    public void A_heal_acts_at_once_and_then_each_second()
    {
        unit.SetCharHpForce(0.2f);
        // Five seconds give five heals of 1,000, the first of them at once: 2,000 + 1,000 = 3,000
        // health now, and 7,000 in the end. The long wait also shows that no sixth heal follows.
        unit.AutoIncHp(0.1f, ftime: 5, Global.Actv_SustainRecovery);
        Assert.That(HealthLost, Is.EqualTo(7000));
        Wait(9);
        Assert.That(HealthLost, Is.EqualTo(3000));
    }

    [Test]
    public void A_passive_heal_comes_with_the_tick_after_its_cooldown()
    {
        BeginDuel(row =>
        {
            row.PassiveSkill = Global.Pasv_NaturalHeal;
            SetSkillRow(Global.Pasv_NaturalHeal, f0: 0.01f, reuse: 0.5f); // over after three ticks, so that every fourth one heals
        });
        unit.SetCharHpForce(0.5f);
        // Every fourth of the forty ticks heals 1 % of 10,000, which makes ten heals of 100. The
        // extra 0.05 seconds make sure that the last tick is included.
        Wait(8.05f); // forty ticks
        Assert.That(HealthLost, Is.EqualTo(5000 - 10 * 100));
    }

    [Test]
    public void The_health_bar_appears_at_every_change_and_heal()
    {
        Wait(1);
        // The limit falls back during the next wait. A bar shown by that would still be visible at
        // the first check, as it needs 0.6 seconds to hide.
        unit.IncHP(0.5f, ftime: 0.5f, NoSkill); // changes only the limit, not the share of health, so it doesn't show the bar
        Wait(1);
        ExpectBarAfter(() => unit.SetCharHpForce(0.9f));
        ExpectBarAfter(() => unit.SetHeal(0.5f, NoSkill));
        ExpectBarAfter(() => unit.SetHeal(0.5f, NoSkill)); // the unit has full health already
        ExpectBarAfter(() => Kill(unit));

        // Each call checks first that the bar is hidden, so that only the change itself can have
        // shown it. This relies on the final wait of the call before.
        void ExpectBarAfter(Action change)
        {
            Assert.That(IsBarVisible(), Is.False, "the bar is hidden while nothing changes");
            change();
            Wait(0.1f);
            Assert.That(IsBarVisible());
            Wait(0.7f); // the bar hides after 0.6 seconds without a change
        }

        bool IsBarVisible() => unit.hpBar.Node.Children[0].Alpha > 0;
    }

    /// <summary>The shield takes 1,500 of all hits, each of which has 1,000 before the defence counts.</summary>
    /// <param name="seconds">Time between the shield and the first hit.</param>
    /// <param name="damages">The expected damage of each hit.</param>
    [TestCase(0, new[] { 0, 250, 667 }, TestName = "A shield wears out by hits")]
    [TestCase(4, new[] { 667, 667, 667 }, TestName = "A shield wears out by time")]
    public void A_shield_reduces_damage_until_it_wears_out(int seconds, int[] damages)
    {
        unit.ShieldProtect(fprotecthp: 0.15f, ftime: 3, freflect: 0, NoSkill, fdamdec: 0);
        Wait(seconds);
        // The shield of 1,500 swallows the first hit and 500 of the second. The other 500 meet a
        // defence of 500: 500 * 500 / (500 + 500) = 250. No time passes between the hits, so only
        // they can use up the shield here.
        foreach (var damage in damages)
        {
            var before = HealthLost;
            duel.Battle.SetTargetDamage(Hit(1000), itarget: 0);
            Assert.That(HealthLost - before, Is.EqualTo(damage));
        }
    }

    [Test]
    public void A_raised_health_limit_keeps_the_share_of_health()
    {
        unit.SetCharHpForce(0.5f);
        unit.IncHP(1, ftime: 1, NoSkill); // doubles the limit
        // Half of the doubled limit of 20,000 is 10,000. When the limit falls back, the half is
        // kept again, which gives 5,000.
        Assert.That(unit.GetCharHpBattle(), Is.EqualTo((BigInteger)10000));
        Wait(1.5f);
        Assert.That(unit.GetCharHpBattle(), Is.EqualTo((BigInteger)5000));
    }

    [Test]
    public void AutoRevive_revives_a_unit_once()
    {
        unit.AutoRevive(fpercent: 0.3f, ftime: 60, bkeep: false, NoSkill);
        Kill(unit);
        Assert.That((unit.IsOnField, duel.Friends.LivingCount), Is.EqualTo((false, 1)), "only the base lives");
        Wait(2);
        Assert.That((unit.GetCharHpFloat(), duel.Friends.LivingCount), Is.EqualTo((0.3f, 2)));
        // The effect was set for 60 seconds and would still be running, so it is the first revival
        // that used it up.
        Kill(unit);
        Wait(2);
        Assert.That((unit.GetCharHpFloat(), duel.Friends.LivingCount), Is.EqualTo((0f, 1)));
    }

    /// <summary>
    /// Both cases have the same cooldown of 10 seconds in their row; only the choice of the skill
    /// makes the difference.
    /// </summary>
    [TestCase(Global.Actv_TripleLaser, 5, TestName = "A skill begins with half of its cooldown")]
    [TestCase(Global.Actv_Acid, 10, TestName = "The strongest skill begins with its whole cooldown")]
    public void Cooldowns_at_the_start(int skill, int seconds)
    {
        BeginDuel(row =>
        {
            row.ActiveSkill = skill;
            SetSkillRow(skill, reuse: 10, isActive: true);
        });
        Assert.That(unit.GetReuseActive(), Is.EqualTo(seconds));
    }

    [Test]
    public void GetReuseKano_returns_the_cooldown_of_the_partners_current_skill()
    {
        // The expected value is iskillreuse, the time left, and not fskillreuse, the whole
        // cooldown of 20.
        unit.SetKanoSkill(Global.SKILL_ACTV, Global.Actv_TripleLaser, iskilllevel: 1, fskillreuse: 20, iskillreuse: 5);
        Assert.That(unit.GetReuseKano(), Is.EqualTo(5));
        unit.SetKanoSkill(Global.SKILL_PASV, Global.Pasv_Picnic, iskilllevel: 1, fskillreuse: 20, iskillreuse: 8);
        unit.SetKanoSkillLv(1); // a new level must not start the cooldown again
        Assert.That(unit.GetReuseKano(), Is.EqualTo(8));
    }

    [Test]
    public void A_cooldown_cut_can_trigger_active_but_not_passive_skills()
    {
        // With the whole field in reach, the distance to the enemy can't keep the skill from
        // starting as soon as its cooldown is gone.
        BeginDuel(row =>
        {
            (row.PassiveSkill, row.ActiveSkill, row.AtkRange) = (Global.Pasv_Picnic, Global.Actv_TripleLaser, WholeField);
            SetSkillRow(Global.Pasv_Picnic, reuse: 20);
            SetSkillRow(Global.Actv_TripleLaser, reuse: 20, isActive: true);
        });
        // The cooldown begins at 20 / 2 = 10, so a cut of 3 leaves 7. The later cut of 99 is far
        // more than that, and its surplus must be lost.
        unit.DecActiveReuseTime(3, bforce: false, bincludedead: false, NoSkill);
        Assert.That(unit.GetReuseActive(), Is.EqualTo(7), "a fight begins with half of the cooldown");
        Assert.That(unit.state, Is.Not.EqualTo(FSMBase.eState.Skill));
        unit.DecActiveReuseTime(99, bforce: false, bincludedead: false, NoSkill);
        Assert.That(unit.state, Is.EqualTo(FSMBase.eState.Skill));
        Assert.That(unit.GetReuseActive(), Is.EqualTo(20), "what is left of the reduction doesn't shorten the next cooldown");

        BeginDuel(row =>
        {
            (row.PassiveSkill, row.AtkRange) = (Global.Pasv_Picnic, WholeField);
            SetSkillRow(Global.Pasv_Picnic, reuse: 20);
        });
        unit.DecActiveReuseTime(99, bforce: false, bincludedead: false, NoSkill);
        Assert.That(unit.state, Is.Not.EqualTo(FSMBase.eState.Skill), "a passive skill waits for the next hit");
    }

    [Test]
    public void A_passive_partner_skill_also_counts_in_the_next_stage()
    {
        BeginDuel(row =>
        {
            row.KanoSkill = Global.Pasv_QuickMove;
            SetSkillRow(Global.Pasv_QuickMove, f0: 1); // avoids every hit
        });
        duel.Battle.StopBattleFlag();
        // Only enemies are passed, and the friendly side fights on. HealthLost still reads the
        // unit fetched before, so this test needs the same object to stay in use.
        duel.Finish(duel.Battle.SetBattle([Foe()], Base, Base, bresetstate: false)); // as after each win
        Wait(0.1f);
        duel.Battle.SetTargetDamage(Hit(1000), itarget: 0);
        Assert.That(HealthLost, Is.Zero);
    }

    [Test]
    public void Of_two_passives_in_one_group_only_the_partners_counts()
    {
        BeginDuel(row =>
        {
            (row.PassiveSkill, row.KanoSkill) = (Global.Pasv_StrAttack, Global.Pasv_Hatred);
            SetSkillRow(Global.Pasv_StrAttack, f0: 0.1f);
            SetSkillRow(Global.Pasv_Hatred, f0: 0.15f);
        });
        // Only the partner's 15 % count; with both skills the attack would be at least 1250.
        Assert.That(unit.GetCharAtkBattle(), Is.EqualTo((BigInteger)1150));
        unit.SetKanoSkillLv(0); // the hero is no partner any more
        // The attack is worked out again after the change of level, so that the hero's own 10 %
        // replace the partner's 15 %.
        unit.UpdateCharAtk();
        Assert.That(unit.GetCharAtkBattle(), Is.EqualTo((BigInteger)1100));
    }
}
