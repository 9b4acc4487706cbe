using System.Numerics;

namespace Game;

/// <summary>Uses the unit's active skills, and the passive skills that react to that.</summary>
public partial class CharFSM
{
    /// <summary>Seconds from a cast until the unit acts again.</summary>
    const float CastTime = 0.7f;

    /// <summary>Distance ahead of the unit at which skills start that hit the area in front of it.</summary>
    const float CastAhead = 0.2f;

    /// <summary>Range of <see cref="Global.Actv_DashMow"/>, the skill with which the unit runs to its target.</summary>
    const float DashRange = 10;

    /// <summary>Skills whose sound plays on the caster, and the effect that has this sound.</summary>
    static readonly Dictionary<int, string> CastSounds = new()
    {
        [Global.Actv_ReflectBarrier] = "ReflectBarrier",
        [Global.Actv_ReflectBarrier2] = "ReflectBarrier",
        [Global.Actv_GuardBarrier] = "GuardBarrier",
        [Global.Actv_CollTa1] = "CollTa1",
        [Global.Actv_CollTa2] = "CollTa2",
        [Global.Actv_CollTa3] = "CollTa3",
        [Global.Actv_CollSu1] = "CollSu1",
        [Global.Actv_CollSu2] = "CollSu2",
    };

    /// <summary>Uses a skill that is ready, if the unit can and has a target in reach.</summary>
    void CheckSkill(SkillSlot skill)
    {
        if (!skill.IsReady || skill.UsableSkill < 0)
            return;
        if (!IsFighting || IsClear() || IsStunned || HasState(Global.eSkillSubEfcType.Silence))
            return;
        var hasLimitedUses = skill.Index is Global.Actv_CollSu2 or Global.Actv_CallAngel or Global.Actv_Acid or Global.Actv_DarkSwordKill;
        if (hasLimitedUses && skill.TimesUsed >= skill.Values.I0)
            return;
        if (skill.Index == Global.Actv_CollSu2) // revives, so it needs dead friends instead of a target
        {
            if (battleMgr.GetDeadCharNum(iTeam) > 0)
                UseSkill(skill);
            return;
        }
        if (iTargetIndex < 0)
            SearchTarget(); // attacks at once if a target is in range, and SetAttack then uses this skill
        if (!skill.IsReady || iTargetIndex < 0)
            return;
        var range = skill.Index == Global.Actv_DashMow ? DataMgr.CalcAtkRange(DashRange) : fAtkRange;
        if (IsTargetNear(range))
            UseSkill(skill);
    }

    void UseSkill(SkillSlot skill)
    {
        skill.TimesUsed++;
        SetState(eState.Skill);
        if (CastSounds.TryGetValue(skill.Index, out var mark))
            marks.PlaySound(mark);
        Cast(skill);
        RestartCooldown(skill);
        if (iTeam == BattleMgr.TEAM_FRIENDLY)
            battleMgr.PlaySkillVoice(iIndex);
        foreach (var pasv in passives)
            OnPasvCast(pasv);
        Later(EndSkill, CastTime);
    }

    /// <summary>Applies a skill: some change the caster itself, all others go through <see cref="BattleMgr.UseSkill"/>.</summary>
    void Cast(SkillSlot skill)
    {
        var index = skill.Index;
        var values = skill.Values;
        var caster = CasterValuesFor(skill) with { faddpow = GetCharAcPow() };
        switch (index)
        {
            case Global.Actv_DashMow: // hits when the unit has reached its target
                break;
            case Global.Actv_ProtectiveBarrier:
                IncDef(values.F0, values.Time, index);
                break;
            case Global.Actv_FirstAid:
                SetHeal(values.F0, index);
                break;
            case Global.Actv_HdProtectedBarrier:
                ShieldProtect(values.F0, values.Time, freflect: 0, index, fdamdec: 0);
                break;
            case Global.Actv_SwordAura:
                IncAtk(values.F0, values.Time, index);
                break;
            case Global.Actv_UncleanProtect:
                battleMgr.UseSkill(index, caster);
                IncDef(values.F0, values.Time, index);
                break;
            case Global.Actv_Throwing:
                IncSpd(values.F0, values.Time, index);
                IncMov(values.F0, values.Time, index);
                battleMgr.UseSkill(index, caster);
                break;
            case Global.Actv_Cutting or Global.Actv_Noise:
                var ahead = new Vector3(iTeam == BattleMgr.TEAM_FRIENDLY ? CastAhead : -CastAhead, 0, 0);
                battleMgr.UseSkill(index, caster with { v3pos = caster.v3pos + ahead });
                break;
            case Global.Actv_Acid: // starts at the target, and hits the whole other side
                battleMgr.UseSkill(index, caster with { v3pos = battleMgr.GetTargetPos(iTeam, iTargetIndex) });
                break;
            case Global.Actv_CollSu2:
                battleMgr.UseSkill(index, caster);
                marks.Play("CollSu2");
                break;
            case Global.Actv_SearchDestroy:
                var power = 1f;
                foreach (var pasv in passives)
                    if (pasv.UsableSkill == Global.Pasv_SearchDestroyEX)
                        power *= pasv.Values.F0;
                if (power > 1)
                    battleMgr.UseSkill(Global.Pasv_SearchDestroyEX, caster with { fmulpow = power });
                else
                    battleMgr.UseSkill(index, caster); // passive skills can't weaken this one
                break;
            case Global.Actv_Supernova or Global.Actv_Supernova2:
                battleMgr.UseSkill(HasPassive(Global.Pasv_SupernovaEX) ? Global.Pasv_SupernovaEX : index, caster);
                break;
            default:
                battleMgr.UseSkill(index, caster);
                break;
        }
    }

    CasterValues CasterValuesFor(SkillSlot skill) => new(AttackWith(biAtk), skill.Level, GetPosition(), iTargetIndex);

    void EndSkill()
    {
        if (IsFighting && !IsStunned)
            SetState(eState.Idle);
    }

    /// <summary>
    /// Lets a passive skill react when the unit has used an active one. PromFraud, PromMon and FightCharge share the cooldown of the unit's own passive
    /// skill, even as partner skills.
    /// </summary>
    void OnPasvCast(SkillSlot pasv)
    {
        if (pasv.UsableSkill < 0)
            return;
        var values = pasv.Values;
        switch (pasv.UsableSkill)
        {
            case Global.Pasv_FastCharge when Roll.Percent(values.BaseI1) && !ownActive.IsCooldownOver:
                ShowSkill(pasv);
                DecActiveReuseTime(values.I0, bforce: false, bincludedead: false, NoMark);
                break;
            case Global.Pasv_InnerStrength when Roll.Percent(values.BaseI0):
                ShowSkill(pasv);
                IncAtk(values.F0, values.Time, NoMark);
                IncDef(values.F0, values.Time, NoMark);
                break;
            case Global.Pasv_PowerSea or Global.Pasv_PowerIce when Roll.Percent(values.BaseI1):
                ShowSkill(pasv);
                battleMgr.DecActiveReuseTimeAll(iTeam, values.I0, NoMark);
                break;
            case Global.Pasv_PromFraud or Global.Pasv_PromMon when Roll.Percent(values.BaseI0) && ownPassive.IsCooldownOver:
                RestartCooldown(ownPassive);
                ShowSkill(pasv);
                battleMgr.IncSpdAll(iTeam, values.F0, values.Time, NoMark);
                battleMgr.IncMovAll(iTeam, values.F0, values.Time, NoMark);
                break;
            case Global.Pasv_FightCharge when ownPassive.IsCooldownOver:
                RestartCooldown(ownPassive);
                ShowSkill(pasv);
                battleMgr.IncAtkAll(iTeam, values.F0, values.Time, NoMark);
                battleMgr.IncAvdAll(iTeam, values.F1, values.Time, NoMark);
                break;
            case Global.Pasv_DrugInject:
                IncAtk(values.F0, values.Time, Global.Pasv_DrugInject);
                ShowSkill(pasv);
                break;
        }
    }
}
