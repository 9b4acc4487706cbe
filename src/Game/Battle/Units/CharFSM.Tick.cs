using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Updates the unit every 0.2 seconds. Cooldowns and durations are counted down by subtraction. Keep it so: the
/// rounding decides in which tick they end.
/// </summary>
public partial class CharFSM
{
    const float F_SkillCheckTime = 0.2f;

    readonly bool[] mustRecalculate = new bool[(int)EffectKind.Mov + 1];

    IEnumerator CheckTime()
    {
        var left = F_SkillCheckTime;
        while (true)
        {
            yield return null;
            left -= Clock.Step;
            if (left > 1e-5f) // not 0, because of rounding errors
                continue;
            left += F_SkillCheckTime; // keeps the remainder: otherwise skills would be slower in a fast game
            if (IsFighting && !IsClear())
                Tick();
        }
    }

    /// <summary>Keep this order. A call in here can kill the unit or end the battle, which empties the lists while they are walked.</summary>
    void Tick()
    {
        TickActive(ownActive);
        TickPassive(ownPassive);
        TickActive(kanoActive);
        TickPassive(kanoPassive);
        TickSubEfcs();
        TickChanges();
        TickHeals();
        TickHarm();
        RemoveExpired(autoReviveList, EffectKind.Charm);
        RemoveExpired(protectionRateList, EffectKind.RateShield);
        RemoveExpired(protectionList, EffectKind.Shield);
    }

    void TickActive(SkillSlot skill)
    {
        if (skill.Index < 0)
            return;
        if (!skill.IsReady)
        {
            if (skill.IsCooldownOver)
                // Only happens after the use of a skill whose cooldown has the length 0. It never becomes ready again: a rule, though no skill is like that.
                skill.CooldownLeft = skill.Cooldown;
            else
            {
                skill.CooldownLeft -= F_SkillCheckTime;
                skill.IsReady = skill.IsCooldownOver;
            }
        }
        CheckSkill(skill);
        ReportCooldown(skill);
    }

    void TickPassive(SkillSlot skill)
    {
        if (skill.Index < 0)
            return;
        if (!skill.IsCooldownOver)
            skill.CooldownLeft -= F_SkillCheckTime; // the skill acts in the next tick at the earliest
        else
            switch (skill.UsableSkill)
            {
                case Global.Pasv_NaturalHeal or Global.Pasv_ForceHeal:
                    RestartCooldown(skill);
                    SetHeal(skill.Values.F0, NoMark);
                    break;
                case Global.Pasv_MagicCocoon when skill.TimesUsed < skill.Values.I0:
                    skill.TimesUsed++;
                    RestartCooldown(skill);
                    battleMgr.UseSkill(Global.Pasv_MagicCocoon, CasterValuesFor(skill));
                    break;
            }
        ReportCooldown(skill);
    }

    /// <summary>Removes changes that have ended. Each stat is recalculated once, however many of its changes end.</summary>
    void TickChanges()
    {
        for (var stat = EffectKind.Atk; stat <= EffectKind.Mov; stat++)
            mustRecalculate[(int)stat] = RemoveExpired(changes[(int)stat], stat);
        foreach (var skill in passives)
        {
            if (skill.Index != Global.Pasv_ContractDevil || skill.TimesUsed == 0)
                continue;
            skill.BonusTimeLeft -= F_SkillCheckTime;
            if (skill.BonusTimeLeft > 0)
                continue;
            skill.ResetCounters();
            mustRecalculate[(int)EffectKind.Atk] = mustRecalculate[(int)EffectKind.Mov] = true; // the stats that this skill raises
        }
        for (var stat = EffectKind.Atk; stat <= EffectKind.Mov; stat++)
            if (mustRecalculate[(int)stat])
                Recalculate(stat);
    }

    /// <summary>Counts the heals over time. Their marks end by themselves.</summary>
    void TickHeals()
    {
        for (var i = 0; i < autoIncHpList.Count; i++)
        {
            var heal = autoIncHpList[i];
            heal.fTime -= F_SkillCheckTime;
            var actsNow = heal.CountTick();
            if (actsNow)
                SetHeal(heal.fValue, heal.iSkillIndex);
            if (heal.fTime > 0)
                continue;
            autoIncHpList.RemoveAt(i);
            i--;
        }
    }

    void TickHarm()
    {
        for (var i = 0; i < autoDecHpList.Count; i++)
        {
            var harm = autoDecHpList[i];
            harm.fTime -= F_SkillCheckTime;
            if (harm.fTime <= 0)
            {
                // Removed before it acts, because its damage can kill the unit, which empties the list.
                autoDecHpList.RemoveAt(i);
                i--;
                marks.Remove(EffectKind.HarmOverTime, harm.iSkillIndex);
            }
            var actsNow = harm.CountTick();
            if (actsNow)
                SetDamagePureHpRate(harm.fValue);
        }
    }

    /// <summary>Removes the entries whose time is over. True when there were any.</summary>
    bool RemoveExpired<T>(List<T> list, EffectKind kind) where T : Global.sLasting
    {
        var count = list.Count;
        for (var i = 0; i < list.Count; i++)
        {
            var effect = list[i];
            effect.fTime -= F_SkillCheckTime;
            if (effect.fTime > 0)
                continue;
            marks.Remove(kind, effect.iSkillIndex);
            list.RemoveAt(i);
            i--;
        }
        return list.Count < count;
    }
}
