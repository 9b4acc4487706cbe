using Engine;
using Game;
using static Game.Global;

namespace Play.Tests;

/// <summary>Uses every skill of the game in a battle whose units stand still.</summary>
public class SkillTests
{
    /// <summary>Time scale, higher than the game's highest speed.</summary>
    const float Speed = 8;

    /// <summary>Frames in which every skill has ended.</summary>
    const int FramesOfSkill = (int)(60 * World.FrameRate / Speed);

    /// <summary>Changes to units, and the skills that must cause them. A skill may stand in several rows.</summary>
    static readonly (string Change, int[] Skills)[] ExpectedChanges =
    [
        ("foe hurt",
        [
            Pasv_Lightning, Actv_TripleLaser, Actv_CarrotBomb, Actv_DeathScythe, Actv_WrathOfGod, Actv_HeadShot, Actv_SurpriseAttack, Actv_SwordWave,
            Actv_DivineJudge, Actv_FlameExplos, Actv_BoundShot, Actv_FreezShot, Actv_PhotonShot, Actv_PenetBeam, Actv_SpearRetribut, Actv_ElecStorm,
            Actv_DeclareDeath, Actv_LavaErupt, Actv_Cutting, Actv_Noise, Actv_ContFiring, Actv_ChargeLaser, Actv_Wield, Actv_DeepPoke, Actv_DashMow,
            Actv_DeathGrip, Actv_SawWave, Actv_DamSwing, Actv_IceBomb, Actv_FlashExplo, Actv_Swing, Actv_FlameAmulet, Actv_CruelWield, Actv_SummDagger,
            Actv_FireShot, Actv_MagicExplos, Actv_SwordTechnique, Actv_LightningTofu, Actv_DeepAtk, Actv_MonFiring, Actv_DarkStorm, Actv_WhiteSpear,
            Actv_Ghost, Actv_PoisonSwamp, Actv_ElectSonic, Actv_CollAt1, Actv_CollAt2, Actv_CollAt3, Actv_PhotonShot2, Actv_Basket, Actv_Lady, Actv_Acid,
            Actv_BeachServe, Actv_TunaRain, Actv_GlassRain, Pasv_TunaGhost, Pasv_TunaLaser, Actv_DishKnock, Actv_LeafAttack, Actv_SearchDestroy,
            Pasv_SearchDestroyEX, Actv_Supernova, Pasv_SupernovaEX, Actv_Geyser, Actv_SnowWillow, Actv_CamelliaPurse, Actv_Rutabaga, Actv_SurpBox,
            Actv_Supernova2, Actv_Heri, Actv_Volcano, Actv_Thunder, Actv_Tornado, Actv_SwordSummons,
        ]),
        ("foe weaker",
        [
            Actv_SwordWave, Actv_BoundShot, Actv_FreezShot, Actv_ElecStorm, Actv_Cutting, Actv_DeathGrip, Actv_IceBomb, Actv_Terror, Actv_FireShot,
            Actv_DarkStorm, Actv_CollAt2, Actv_TunaRain, Actv_CoconutBomb, Actv_BatBlood,
        ]),
        ("foe disabled",
        [
            Actv_CarrotBomb, Actv_WrathOfGod, Actv_DivineJudge, Actv_DeclareDeath, Actv_Noise, Actv_CruelWield, Actv_SummDagger, Actv_Ghost, Actv_ElectSonic,
            Actv_Basket, Actv_DishKnock, Actv_CoconutBomb, Pasv_FrozenTime,
        ]),
        ("foe damaged over time",
        [
            Actv_SurpriseAttack, Actv_FlameExplos, Actv_DeepPoke, Actv_SawWave, Actv_FlameAmulet, Actv_MagicExplos, Actv_DeepAtk, Actv_PoisonSwamp, Actv_CollAt3,
            Actv_Volcano, Actv_SwordSummons,
        ]),
        ("foe pushed", [Actv_PenetBeam, Actv_WhiteSpear, Actv_Lady, Pasv_TunaLaser, Actv_Tornado, Actv_SwordSummons]),
        ("foe killed", [Actv_DarkSwordKill, Actv_Thunder]),
        ("friend healed",
        [
            Actv_FirstAid, Actv_RecoveryLight, Actv_NaturalForce, Actv_VitalSong, Actv_UncleanForce, Actv_VitalSea, Actv_CallAngel, Actv_SustainRecovery,
            Actv_SustainRecoveryUp, Actv_CollSu1, Actv_CollSu3, Actv_CollTa3, Pasv_Vacance,
        ]),
        ("friend revived", [Actv_CallAngel, Actv_CollSu2, Pasv_WonderReturn]),
        ("friend protected from death", [Pasv_MagicCocoon]),
        ("friend shielded",
        [
            Actv_HdProtectedBarrier, Actv_ReflectBarrier, Actv_GuardBarrier, Actv_CollTa1, Actv_CollTa2, Actv_CollTa3, Actv_ReflectBarrier2,
        ]),
        ("friend stronger",
        [
            Actv_UncleanProtect, Actv_ProtectiveBarrier, Actv_VitalSong, Actv_UncleanForce, Actv_VitalSea, Actv_SwordAura, Actv_Throwing, Actv_BayoCharge,
            Pasv_SeaFreg, Actv_Twilight, Actv_PhysicalUp, Actv_OffrnsePower, Actv_OffenseSpeed,
            Pasv_SummSun, Pasv_Parfait, // these two trigger the skill of the other friend
        ]),
    ];

    static IEnumerable<int> AllSkills => ExpectedChanges.SelectMany(row => row.Skills).Distinct().Order();

    /// <summary>Lantern skills are the last of the table. The player uses them himself, without a unit.</summary>
    static bool IsLanternSkill(int skill) => skill >= Actv_Heri;

    [Test]
    public void Each_skill_has_its_expected_effects([Values(0, 1)] int side)
    {
        List<string> faults = [];
        foreach (var skill in AllSkills)
        {
            if (IsLanternSkill(skill) && side == 1)
                continue; // the enemy has none
            var expected = ExpectedChanges.Where(row => row.Skills.Contains(skill)).Select(row => row.Change).ToHashSet();
            HashSet<string> seen = [];
            for (var seed = 1; seed <= 8; seed++) // some effects only have a chance
            {
                var practice = Prepare();
                GameRandom.Seed(seed);
                if (skill == Pasv_WonderReturn) // this skill revives its own user
                    practice.Battle.SideOf(side).Slots[0].DieChar(iskillindex: -1);
                Snapshot before = new(practice.Battle, side);
                practice.Use(skill, side);
                for (var frame = 0; frame < FramesOfSkill; frame++)
                {
                    World.RunFrames(1);
                    seen.UnionWith(before.ChangesSince());
                }
                faults.AddRange(PlayingEffects(practice).Select(name => $"skill {skill}: {name} is never free again"));
                if (expected.IsSubsetOf(seen))
                    break;
            }
            if (!expected.IsSubsetOf(seen))
                faults.Add($"skill {skill}: not {string.Join(", ", expected.Except(seen))}; but {string.Join(", ", seen)}");
        }
        Assert.That(string.Join("\n", faults), Is.Empty);
    }

    [Test]
    public void Effect_objects_can_be_reused_after_any_target([Values(0, 1)] int side)
    {
        List<string> faults = [];
        foreach (var skill in AllSkills.Where(skill => !IsLanternSkill(skill)))
        {
            var practice = Prepare();
            var foes = practice.Battle.Foes(side);
            const int Dead = 2, None = -1, Unknown = 99;
            var secondTarget = side == 0 ? Practice.Boss : 1; // only the enemy has a boss
            foreach (var target in new[] { 0, secondTarget, foes.BaseSlot, Dead, None, Unknown })
                for (var times = 0; times < 30; times++) // more than there are effect objects
                    practice.UseOn(target, skill, side);
            World.RunFrames(FramesOfSkill);
            faults.AddRange(PlayingEffects(practice).Select(name => $"skill {skill}: {name}"));
        }
        Assert.That(string.Join("\n", faults), Is.Empty);
    }

    [TestCase(Pasv_SearchDestroyEX, Actv_SearchDestroy)]
    [TestCase(Pasv_SupernovaEX, Actv_Supernova)]
    public void A_stronger_form_counts_as_its_skill(int form, int skill)
    {
        var practice = Prepare();
        practice.UseOn(itarget: 0, form, iteam: 0);
        Assert.That(practice.Battle.Tree().OfType<SkillController>().Where(effect => effect.bPlaying).Select(effect => effect.iSkillIndex), Does.Contain(skill).And.Not.Contain(form));
    }

    /// <summary>Whether a skill has a second damage is in the data of its effect (<c>SubDam</c>). Without it the cue does nothing.</summary>
    [TestCase("DeathScythe", true)]
    [TestCase("GlassRain", false, TestName = "A skill without second damage causes none")]
    public void Only_a_skill_with_second_damage_causes_it(string effectName, bool hurts)
    {
        var battle = Prepare().Battle;
        var foe = battle.SideOf(1).Slots[0];
        var effect = battle.Add(new SkillController(battle, EffectBook.Skills, effectName));
        effect.PresetSubDam(fsubdam: 0.1f); // a tenth of the full health
        effect.PlaySkill(default(Attack), new(foe), fdelay: 0); // an attack without damage, so that only the second damage counts
        var before = foe.GetCharHpBattle();
        effect.HandleCue("SetSubdamage", 0);
        Assert.That(foe.GetCharHpBattle() < before, Is.EqualTo(hurts));
    }

    /// <summary>
    /// On each side the unit in slot 2 is dead, and those in the slots 0 and 1 are wounded, so that a healing is seen. The one in slot 1 has a skill that
    /// strengthens its friends. It isn't ready during the test unless another skill makes it ready.
    /// </summary>
    static Practice Prepare()
    {
        World.Reset();
        Practice practice = new();
        foreach (var team in new[] { practice.Battle.SideOf(BattleMgr.TEAM_FRIENDLY), practice.Battle.SideOf(BattleMgr.TEAM_ENEMY) })
        {
            team.Slots[1].SetSkill(
                ipassive: -1, ipassivelevel: 0, fpsvreuse: 0, Actv_BayoCharge, iactivelevel: 1, factivereuse: 1000, iactivereuse: 1000, fsrtimeadd: 0);
            team.Slots[1].iPType = PTYPE_BACK; // a healer: Pasv_Parfait makes only the skills of healers ready
            team.Slots[1].SetCharHpForce(0.4f);
            team.Slots[0].SetCharHpForce(0.9f);
            team.Slots[2].DieChar(iskillindex: -1);
        }
        World.RunFrames(2 * World.FrameRate); // until the dead units have left the field
        Clock.Scale = Speed;
        return practice;
    }

    static IEnumerable<string> PlayingEffects(Practice practice)
        => practice.Battle.Tree().OfType<SkillController>().Where(effect => effect.bPlaying).Select(effect => effect.Name);

    /// <summary>The state of both sides before a skill is used.</summary>
    sealed class Snapshot(BattleMgr battle, int side)
    {
        readonly record struct Unit(float Health, float X);

        readonly Unit[] friends = Read(battle.SideOf(side)), foes = Read(battle.Foes(side));
        readonly int fallenFriends = battle.SideOf(side).DeadSlots.Count, fallenFoes = battle.Foes(side).DeadSlots.Count;

        static Unit[] Read(Team team) => Array.ConvertAll(team.Slots, unit => new Unit(unit.GetCharHpFloat(), unit.X));

        /// <summary>Lists what has changed, in the words of <see cref="ExpectedChanges"/>.</summary>
        public IEnumerable<string> ChangesSince()
        {
            var (own, other) = (battle.SideOf(side), battle.Foes(side));
            if (Any(other, foes, (now, then) => now.GetCharHpFloat() < then.Health))
                yield return "foe hurt";
            if (Any(other, foes, (now, _) => SumOfStatChanges(now) < 0))
                yield return "foe weaker";
            if (Any(other, foes, (now, _) => now.subEfcList.Any(state => state.subEfcType is eSkillSubEfcType.Stun or eSkillSubEfcType.Silence or eSkillSubEfcType.Frozen)))
                yield return "foe disabled";
            if (Any(other, foes, (now, _) => now.subEfcList.Any(state => state.subEfcType is eSkillSubEfcType.Burn or eSkillSubEfcType.Poison or eSkillSubEfcType.Blood)))
                yield return "foe damaged over time";
            if (Any(other, foes, (now, then) => side == 0 ? now.X > then.X : now.X < then.X)) // the player's side is on the left
                yield return "foe pushed";
            if (other.DeadSlots.Count > fallenFoes)
                yield return "foe killed";
            if (Any(own, friends, (now, then) => now.GetCharHpFloat() > then.Health))
                yield return "friend healed";
            if (own.DeadSlots.Count < fallenFriends)
                yield return "friend revived";
            if (Any(own, friends, (now, _) => now.autoReviveList.Count > 0))
                yield return "friend protected from death";
            if (Any(own, friends, (now, _) => now.protectionList.Count > 0))
                yield return "friend shielded";
            if (Any(own, friends, (now, _) => SumOfStatChanges(now) > 0))
                yield return "friend stronger";
        }

        static bool Any(Team team, Unit[] before, Func<CharFSM, Unit, bool> has)
        {
            foreach (var unit in team.Living)
                if (has(unit, before[unit.iIndex]))
                    return true;
            return false;
        }

        static float SumOfStatChanges(CharFSM unit) => unit.changes.Sum(stat => stat.Sum(change => change.fIncRate));
    }
}
