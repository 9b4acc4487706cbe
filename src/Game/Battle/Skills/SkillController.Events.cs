using System.Numerics;
using Engine;

namespace Game;

/// <summary>The values of the skill, and the cues of the timeline that apply them.</summary>
public partial class SkillController
{
    // What the effect does is a part of its data: whom it reaches, and the kinds of damage, buffs and states.
    readonly Global.eSkillRangeType skillRangeType;
    readonly Global.eSkillSubDamType skillSubDamType;
    readonly Global.eSkillBuffType[] buffType = [];
    readonly Global.eSkillSubEfcType[] subEfcType = [];

    /// <summary>The skill that counts as the cause of heals, buffs and states.</summary>
    public int iSkillIndex = -1;

    Attack attack;

    /// <summary>Chance in percent that a target takes the whole damage, and the damage that it takes otherwise.</summary>
    (int Rate, BigInteger Other) damRate = (Rate: 100, Other: 0);

    /// <summary>Additional damage: a share of health or a fixed amount, for targets whose share of health lies between From and To.</summary>
    (float Share, BigInteger Amount, float From, float To) subDam = (Share: 0, Amount: 0, From: 0, To: 1);

    /// <summary>Share of the full health.</summary>
    float fHealValue;

    readonly (float Time, float Value)[] buffs = new (float, float)[2];

    /// <summary>Chances in percent, durations, and damage each second of the two states that an effect can have.</summary>
    readonly (int Rate, float Time, BigInteger Damage)[] subEfcs = [(Rate: 100, Time: 0, Damage: 0), (Rate: 100, Time: 0, Damage: 0)];

    // Skills store their values with these methods before the effect starts.

    public void PresetDamRate(int idamrate, BigInteger bidam2) => damRate = (idamrate, bidam2);

    /// <param name="fsubdam">Share of the full health.</param>
    public void PresetSubDam(float fsubdam) => subDam = (Share: fsubdam, Amount: 0, From: 0, To: 1);
    public void PresetSubDam(BigInteger bisubdam, float fhpfrom, float fhpto) => subDam = (Share: 0, Amount: bisubdam, From: fhpfrom, To: fhpto);

    public void PresetHeal(float fhealvalue) => fHealValue = fhealvalue;

    /// <param name="ibuffnum">1 or 2.</param>
    public void PresetBuff(int ibuffnum, float ftime, float fvalue) => buffs[ibuffnum - 1] = (ftime, fvalue);

    /// <param name="isubnum">1 or 2.</param>
    /// <param name="irate">Chance in percent that the state takes hold.</param>
    /// <param name="bidam">Damage each second. For a push its sign is the direction.</param>
    public void PresetSubEfc(int isubnum, int irate, float ftime, BigInteger? bidam = null)
        => subEfcs[isubnum - 1] = (irate, ftime, bidam ?? 0);

    public override bool HandleCue(string name, int value)
    {
        switch (name)
        {
            case "StopSkill": StopSkill(); break;
            case "PlaySkillSound": PlaySkillSound(); break;
            case "ShakeCamera": ShakeCamera(); break;
            case "SetDamage": SetDamage(); break;
            case "SetSubdamage" or "SetSubdamageBtwHp": SetSubDamage(); break;
            case "SetHeal": SetHeal(); break;
            case "SetBuff1": SetBuff(0); break;
            case "SetBuff2": SetBuff(1); break;
            case "SetSubEfc1": SetSubEfc(0); break;
            case "SetSubEfc2": SetSubEfc(1); break;
            default: return false;
        }
        return true;
    }

    void ShakeCamera() => battleMgr.camController?.Shake.DoShake();

    void SetDamage()
    {
        if (!bPlaying)
            return;
        if (damRate.Rate < 100)
            battleMgr.HitEither(TargetsOf(Foes), attack, damRate.Rate, damRate.Other);
        else
            battleMgr.Hit(TargetsOf(Foes), attack);
    }

    /// <summary>Deals the additional damage. It ignores defence and is never critical.</summary>
    void SetSubDamage()
    {
        if (!bPlaying || skillSubDamType == Global.eSkillSubDamType.None)
            return;
        var targets = TargetsOf(Foes).WithHp(subDam.From, subDam.To);
        var extra = Attack.Neutral(attack.iTeam, attack.iIndex, subDam.Amount, defenceShare: 0);
        if (skillSubDamType == Global.eSkillSubDamType.Rate)
            battleMgr.HitShare(targets, extra, subDam.Share, bfullhp: true);
        else
            battleMgr.Hit(targets, extra);
    }

    void SetHeal()
    {
        if (bPlaying)
            battleMgr.Heal(TargetsOf(battleMgr.SideOf(attack.iTeam)), fHealValue, iSkillIndex);
    }

    /// <summary>
    /// Applies a state. States and buffs don't ask for <see cref="bPlaying"/> as damage and heals do: they also act when the damage of the
    /// same frame has ended the battle, and so has stopped the effect.
    /// </summary>
    void SetSubEfc(int slot)
    {
        var (rate, time, damage) = subEfcs[slot];
        battleMgr.Afflict(TargetsOf(Foes), attack with { biDamage = damage }, subEfcType[slot], rate, time, iSkillIndex);
    }

    void SetBuff(int slot)
    {
        var kind = buffType[slot];
        var (time, value) = buffs[slot];
        BattleMgr.Change(kind, TargetsOf(battleMgr.ChangedSide(kind, attack.iTeam)), value, time, iSkillIndex);
    }

    Team Foes => battleMgr.Foes(attack.iTeam);

    /// <summary>The units of a side that the effect reaches now.</summary>
    LivingUnits TargetsOf(Team side) => skillRangeType switch
    {
        Global.eSkillRangeType.Single => side.LivingAt(aim.itarget),
        Global.eSkillRangeType.Count => side.LivingAt(aim.targets),
        Global.eSkillRangeType.All => side.Living,
        _ => side.Living.Inside(TargetBox),
    };

    /// <summary>The box that the effect covers now, mirrored for the enemy's side. Deep enough for all units, whose Z positions differ.</summary>
    Bounds TargetBox
    {
        get
        {
            if (data?.Box is not [var left, var top, var right, var bottom])
                return default;
            var direction = isMirrored ? -1 : 1;
            Vector3 middle = new(direction * (left + right) / 2, -(top + bottom) / 2, 0);
            Vector3 halfSize = new((right - left) / 2, (bottom - top) / 2, 0);
            Vector3 halfDepth = new(0, 0, 1000);
            return new(WorldPosition + middle * BattleField.FigureScale, halfSize * BattleField.FigureScale + halfDepth);
        }
    }
}
