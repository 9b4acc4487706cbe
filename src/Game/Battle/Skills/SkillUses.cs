/*
 * Describes skills as data: each entry of one table joins a skill's number to an effect name, a
 * targeting that places the effect, and any side effects, with a few options set in braces. The
 * side effects are shared objects holding a lambda, which does nothing when the table is built and
 * only runs when it is given an effect and the skill in use. It then reads the level's numbers and
 * the caster's values from that skill and presets them on the effect. Because the lambdas keep no
 * state of their own, many skills can use the same one. Static fields are set from top to bottom,
 * so the state groups must stay above the side effects, and these above the table.
 */
using static Game.Global;
using static Game.SkillTargetings;

namespace Game;

/// <summary>All skills with an effect, by their row of the skill table; the operator's skills by their number. All others change units at once.</summary>
static class SkillUses
{
    /// <summary>Strength of a push. It is passed in place of a duration, as its direction is in place of the damage.</summary>
    const float PushStrength = 30;

    /// <summary>Number of effects for a skill of three shots, enough for eight uses at once.</summary>
    const int ShotPoolSize = 24;

    /// <summary>
    /// These groups are handed to the States of the side effects below, so one side effect can
    /// serve skills that cause different states: Hold covers a stun, a silence or a freeze, and its
    /// lambda only sets chance and duration. Which state of the group a skill causes isn't decided
    /// here. The fields must be set before the side effects that use them. Moved below those, they
    /// would still be null when States is assigned, without any compile error. The arrays are
    /// shared by all side effects of a group, so a changed element would affect every skill that
    /// uses it.
    /// </summary>
    static readonly eSkillSubEfcType[]
        Holds = [eSkillSubEfcType.Stun, eSkillSubEfcType.Silence, eSkillSubEfcType.Frozen],
        Wounds = [eSkillSubEfcType.Burn, eSkillSubEfcType.Poison, eSkillSubEfcType.Blood],
        Pushes = [eSkillSubEfcType.Push];

    /// <summary>
    /// Each lambda picks the numbers that its skills keep in their row, so similar side effects
    /// aren't interchangeable. Wound takes its duration from Time, WoundForI0 from I0, while
    /// MayWound needs I0 as the chance and reads its damage from F0 instead of F1. WoundTenth
    /// ignores the row's damage values: a power of 1000 gives about 100. Share multiplies F1 by the
    /// caster's fmulpow, so 0.1 becomes 0.15 when CharFSM.Cast passes 1.5; ShareByF0 ignores that
    /// factor. Push2 is the same as Push but uses the second state, which lets it stand beside
    /// WoundTenth in one skill without both presetting the first.
    /// </summary>
    static readonly SkillSideEffect
        // Stats, raised or lowered for a time
        ChangeStat = new((effect, skill) => effect.PresetBuff(1, skill.Values.Time, skill.Values.F1), "SetBuff1"),
        ChangeStatByF0 = new((effect, skill) => effect.PresetBuff(1, skill.Values.Time, skill.Values.F0), "SetBuff1"),
        ChangeTwoStats = new((effect, skill) =>
        {
            // Both changes get the same duration and the same F1, so a skill can't give its two
            // stats different strengths with this side effect. The numbers grow with the level,
            // which counts from 0: a BaseTime of 3 and an IncTime of 0.5 give 4 at level 2, for
            // both calls. The first argument tells the two changes apart and matches the names
            // SetBuff1 and SetBuff2 passed below. Which stats change isn't chosen here.
            effect.PresetBuff(1, skill.Values.Time, skill.Values.F1);
            effect.PresetBuff(2, skill.Values.Time, skill.Values.F1);
        }, "SetBuff1", "SetBuff2"),

        // States: certain ones, those with a chance, and those with damage each second
        Hold = new((effect, skill) => effect.PresetSubEfc(1, irate: 100, skill.Values.Time), "SetSubEfc1") { States = Holds },
        MayHold = new((effect, skill) => effect.PresetSubEfc(1, skill.Values.I0, skill.Values.Time), "SetSubEfc1") { States = Holds },
        Wound = new((effect, skill) => effect.PresetSubEfc(1, irate: 100, skill.Values.Time, skill.AttackTimes(skill.Values.F1)), "SetSubEfc1") { States = Wounds },
        WoundForI0 = new((effect, skill) => effect.PresetSubEfc(1, irate: 100, skill.Values.I0, skill.AttackTimes(skill.Values.F1)), "SetSubEfc1") { States = Wounds },
        MayWound = new((effect, skill) => effect.PresetSubEfc(1, skill.Values.I0, skill.Values.Time, skill.AttackTimes(skill.Values.F0)), "SetSubEfc1") { States = Wounds },
        WoundTenth = new((effect, skill) => effect.PresetSubEfc(1, irate: 100, skill.Values.Time, BigInteger.MultiplyFloat(skill.Power, 0.1f)), "SetSubEfc1") { States = Wounds },
        Push = new((effect, skill) => effect.PresetSubEfc(1, irate: 100, PushStrength, Ahead(skill)), "SetSubEfc1") { States = Pushes },
        Push2 = new((effect, skill) => effect.PresetSubEfc(2, irate: 100, PushStrength, Ahead(skill)), "SetSubEfc2") { States = Pushes },

        // Additional damage: a share of the full health, or a second hit for targets with at most half of their health.
        Share = new((effect, skill) => effect.PresetSubDam(skill.Values.F1 * skill.Caster.fmulpow), "SetSubdamage"),
        ShareByF0 = new((effect, skill) => effect.PresetSubDam(skill.Values.F0), "SetSubdamage"),
        HitWeakenedAgain = new((effect, skill) => effect.PresetSubDam(skill.AttackTimes(skill.Values.F1), fhpfrom: 0, fhpto: 0.5f), "SetSubdamageBtwHp"),

        // Each target takes the whole damage with a chance, otherwise another amount.
        FullDamageByChance = new((effect, skill) => effect.PresetDamRate(skill.Values.I0, skill.AttackTimes(skill.Values.F1 + skill.Caster.faddpow))),

        Heal = new((effect, skill) => effect.PresetHeal(skill.Values.F0), "SetHeal");

    /// <summary>Direction of a push: away from the caster's side.</summary>
    static BigInteger Ahead(SkillInUse skill) => skill.Team == BattleMgr.TEAM_FRIENDLY ? 1 : -1;

    /// <summary>
    /// The entries are set through the indexer, so a second entry with the same key would silently
    /// replace the first instead of throwing. This matters because skill rows and the operator's
    /// numbers share the keys and must not overlap. Several skills reuse another's effect name,
    /// such as DeepAtk with DeepPoke, so names aren't unique. The two EX entries are passive skills
    /// that CharFSM.Cast passes in place of the active one. SearchDestroyEX is used only if the
    /// product of the F0 values exceeds 1: 1.5 selects it, 0.8 keeps the plain skill. SupernovaEX
    /// replaces both Supernova skills and has no FullDamageByChance.
    /// </summary>
    public static readonly Dictionary<int, SkillUse> All = new()
    {
        [Pasv_Lightning] = new("Lightning", AtTarget),
        [Actv_TripleLaser] = new("TripleLaser", MarkThree),
        [Actv_CarrotBomb] = new("CarrotBomb", AtTarget, MayHold),
        [Actv_UncleanProtect] = new("UncleanProtect", AtCaster, ChangeStat) { Strikes = false },
        [Actv_DeathScythe] = new("DeathScythe", AtTarget, Share),
        [Actv_WrathOfGod] = new("WrathOfGod", AtTarget, Hold),
        [Actv_HeadShot] = new("HeadShot", ToTarget),
        [Actv_VitalSong] = new("VitalSong", AtWeakestFriend, Heal, ChangeStat) { Strikes = false },
        [Actv_VitalSea] = new("VitalSea", AtCaster) { Strikes = false },
        [Actv_CallAngel] = new("CallAngel", AtCaster) { Strikes = false },
        [Actv_SurpriseAttack] = new("SurpriseAttack", AtTarget, Wound),
        [Actv_SwordWave] = new("SwordWave", AtCaster, ChangeStat),
        [Actv_DivineJudge] = new("DivineJudge", MarkFour, Hold),
        [Actv_FlameExplos] = new("FlameExplos", ToTarget, Wound),
        [Actv_BoundShot] = new("BoundShot", ToTarget, ChangeStat),
        [Actv_FreezShot] = new("FreezShot", AtTarget, ChangeTwoStats),
        [Actv_PhotonShot] = new("PhotonShot", ToTarget, HitWeakenedAgain),
        [Actv_PenetBeam] = new("PenetBeam", AtCaster, Push),
        [Actv_SpearRetribut] = new("SpearRetribute", AtNearest),
        [Actv_ElecStorm] = new("ElecStorm", AtCaster, ChangeStat),
        [Actv_DeclareDeath] = new("DeclareDeath", ToTarget, MayHold),
        [Actv_LavaErupt] = new("LavaErupt", MarkFiveNear),
        [Actv_Throwing] = new("Throwing", AtCaster) { Strikes = false },
        [Actv_Cutting] = new("Cutting", AtCaster, ChangeStat),
        [Actv_Noise] = new("Noise", AtCaster, Hold),
        [Actv_ContFiring] = new("ContFiring", ToTarget) { ShotInterval = 0.15f, PoolSize = ShotPoolSize },
        [Actv_ChargeLaser] = new("ChargeLaser", AtTarget),
        [Actv_Wield] = new("Wield", AtTarget),
        [Actv_DeepPoke] = new("DeepPoke", AtTarget, Wound),
        [Actv_DeathGrip] = new("DeathGrip", AtWeakest, ChangeStat),
        [Actv_SawWave] = new("SawWave", ToTarget, Wound),
        [Actv_DamSwing] = new("DamSwing", AtCaster),
        [Actv_IceBomb] = new("IceBomb", AtTarget, ChangeTwoStats),
        [Actv_FlashExplo] = new("FlashExplos", AtTarget),
        [Actv_Terror] = new("Terror", AtCaster) { Strikes = false },
        [Actv_Swing] = new("Swing", AtCaster),
        [Actv_FlameAmulet] = new("FlameAmulet", ToTarget, Wound),
        [Actv_CruelWield] = new("CruelWield", AtTarget, Hold),
        [Actv_SummDagger] = new("SummDagger", MarkThree, MayHold),
        [Actv_FireShot] = new("FireShot", AtTarget, ChangeStat),
        [Actv_MagicExplos] = new("MagicExplos", AtTarget, Wound),
        [Actv_SwordTechnique] = new("SwordTechnique", AtTarget, Share),
        [Actv_LightningTofu] = new("LightningTofu", OverTarget),
        [Actv_DeepAtk] = new("DeepPoke", AtTarget, Wound),
        [Actv_MonFiring] = new("ContFiring", ToTarget) { ShotInterval = 0.15f, PoolSize = ShotPoolSize },
        [Actv_DarkStorm] = new("DarkStorm", AtCaster, ChangeStat),
        [Actv_WhiteSpear] = new("WhiteSpear", AtCaster, Push),
        [Actv_Ghost] = new("Ghost", AtTarget, MayHold),
        [Actv_PoisonSwamp] = new("PoisonSwamp", AtAnybody, MayWound) { Strikes = false },
        [Actv_ElectSonic] = new("ElectSonic", AtTarget, Hold),
        [Actv_CollAt1] = new("CollAt1", AtTarget),
        [Actv_CollAt2] = new("CollAt2", AtNearest, ChangeStat) { PoolSize = BattleMgr.I_MON_CREATE }, // BattleMgr.StrikeEach aims one at each opponent
        [Actv_CollSu3] = new("CollSu3", AtCaster) { Strikes = false },
        [Actv_CollAt3] = new("CollAt3", AtTarget, WoundForI0),
        [Actv_PhotonShot2] = new("PhotonShot", ToTarget, HitWeakenedAgain),
        [Actv_Basket] = new("Basket", AtTarget, Hold),
        [Actv_Lady] = new("Lady", AtCaster, Push),
        [Pasv_WonderReturn] = new("WonderReturn", AtReturn) { Strikes = false },
        [Actv_BeachServe] = new("BeachServe", FromRacket),
        [Actv_TunaRain] = new("TunaRain", AtCaster) { Strikes = false },
        [Actv_GlassRain] = new("GlassRain", AtTarget),
        [Pasv_TunaGhost] = new("TunaGhost", ToTarget),
        [Pasv_TunaLaser] = new("TunaLaser", AtCaster, Push),
        [Actv_DishKnock] = new("DishKnock", FromHand, Hold),
        [Actv_CoconutBomb] = new("CoconutBomb", AtCaster) { Strikes = false },
        [Actv_LeafAttack] = new("LeafAttack", MarkEight),
        [Actv_SearchDestroy] = new("SearchDestroy", MarkAnybody, Share),
        [Pasv_SearchDestroyEX] = new("SearchDestroyEX", MarkAnybody, Share) { Row = Actv_SearchDestroy, Cause = Actv_SearchDestroy },
        [Actv_Supernova] = new("Supernova", AtTarget, FullDamageByChance),
        [Pasv_SupernovaEX] = new("SupernovaEX", AtTarget) { Cause = Actv_Supernova },
        [Actv_Geyser] = new("Geyser", AtTarget),
        [Actv_SnowWillow] = new("SnowWillow", MarkMany) { CType = CTYPE_PHYSIC },
        [Actv_CamelliaPurse] = new("CamelliaPurse", MarkMany) { CType = CTYPE_MAGIC },
        [Actv_Rutabaga] = new("DeathScythe", AtTarget, Share),
        [Actv_BatBlood] = new("BatBlood", AtCaster, ChangeStatByF0) { Strikes = false },
        [Actv_Twilight] = new("Twilight", InMiddleLane, ChangeStatByF0) { Strikes = false },
        [Actv_DarkSwordKill] = new("DarkSwordKill", AtAnyButBoss, ShareByF0) { Strikes = false },
        [Actv_SurpBox] = new("SurpBox", AtCaster),
        [Actv_Supernova2] = new("Supernova", AtTarget, FullDamageByChance),

        [Actv_Heri] = new("PlayerHeli", AtFront),
        [Actv_Volcano] = new("PlayerVolcano", FromFront, WoundTenth),
        [Actv_Thunder] = new("PlayerThunderstroke", FromFront),
        [Actv_Tornado] = new("PlayerTornado", AtFront, Push),
        [Actv_SwordSummons] = new("PlayerSwordSummons", AtFront, WoundTenth, Push2),
        [Actv_PhysicalUp] = new("PlayerPhysicalUp", AtFight) { Strikes = false },
        [Actv_OffrnsePower] = new("PlayerOffensePower", AtFight) { Strikes = false },
        [Actv_OffenseSpeed] = new("PlayerOffenseSpeed", AtFight) { Strikes = false },
    };
}
