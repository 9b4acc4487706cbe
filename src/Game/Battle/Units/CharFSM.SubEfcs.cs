using System.Numerics;

namespace Game;

/// <summary>States such as stuns and burns. Each has its own duration, and several of a kind add up.</summary>
public partial class CharFSM
{
    internal readonly List<Global.sSubEfc> subEfcList = [];

    /// <summary>Puts a state on the unit, or pushes it.</summary>
    /// <param name="attack">Its damage is dealt each second. For a push its sign is the direction.</param>
    /// <param name="irate">Chance in percent that the state takes hold.</param>
    /// <param name="ftime">Seconds; for a push its strength.</param>
    public void SetUnusual(Attack attack, Global.eSkillSubEfcType subefctype, int irate, float ftime, int iskillindex)
    {
        if (bRevive || !IsFighting || subefctype == Global.eSkillSubEfcType.None || HasPassive(Global.Pasv_Impotent))
            return;
        if (irate < 100 && !Roll.Percent(irate)) // a certain state draws no random number
            return;
        if (subefctype == Global.eSkillSubEfcType.Push)
        {
            Push(left: attack.biDamage.IsNegative, strength: ftime);
            return;
        }
        subEfcList.Add(new() { subEfcType = subefctype, fTime = ftime, iSkillIndex = iskillindex, Attack = attack });
        marks.Add(EffectKind.State, iskillindex);
        if (subefctype != Global.eSkillSubEfcType.Damage) // repeated hits show their numbers instead
            battleMgr.ShowSubText(GetDmgTrfPos(), iTeam, Global.eSubText.Unusual);
        if (!IsStunned)
            return;
        SetState(eState.Stun);
        UpdateIce();
    }

    bool HasState(Global.eSkillSubEfcType type)
    {
        foreach (var effect in subEfcList)
            if (effect.subEfcType == type)
                return true;
        return false;
    }

    bool IsStunned => HasState(Global.eSkillSubEfcType.Stun) || HasState(Global.eSkillSubEfcType.Frozen);

    void Push(bool left, float strength)
    {
        if (!bCanMove)
            return;
        var place = MoveUtil.PushFrame(this, left, strength, bChallange);
        var isTargetInRange = iTargetIndex >= 0 && Vector3.Distance(place, v3TargetPos) <= fAtkRange;
        if (isTargetInRange && bAttackable && !IsStunned)
            SetAttack(); // at once, not only in the next frame
        ReportFront();
    }

    void UpdateIce()
    {
        marks.Show("goFrozen", HasState(Global.eSkillSubEfcType.Frozen));
        UpdateTint();
    }

    /// <summary>Counts the states down and applies their damage, which can kill the unit and so empty the list.</summary>
    void TickSubEfcs()
    {
        for (var i = 0; i < subEfcList.Count; i++)
        {
            var effect = subEfcList[i];
            effect.fTime -= F_SkillCheckTime;
            var isOver = effect.fTime <= 0;
            var actsNow = effect.CountTick();
            if (actsNow)
                DealDamage(effect);
            if (!isOver)
                continue;
            var wasListed = subEfcList.Remove(effect);
            if (wasListed)
            {
                i--;
                EndState(effect);
            }
        }
    }

    void DealDamage(Global.sSubEfc effect)
    {
        switch (effect.subEfcType)
        {
            case Global.eSkillSubEfcType.Burn or Global.eSkillSubEfcType.Poison or Global.eSkillSubEfcType.Blood:
                SetDamagePure(effect.Attack.biDamage);
                break;
            case Global.eSkillSubEfcType.Damage:
                SetDamage(effect.Attack);
                break;
        }
    }

    void EndState(Global.sSubEfc effect)
    {
        marks.Remove(EffectKind.State, effect.iSkillIndex);
        if (effect.subEfcType is not (Global.eSkillSubEfcType.Stun or Global.eSkillSubEfcType.Frozen))
            return;
        UpdateIce();
        if (IsStunned)
            return;
        SetState(eState.Idle);
        SearchTarget();
    }
}
