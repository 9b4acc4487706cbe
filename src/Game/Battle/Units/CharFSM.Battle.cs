using System.Numerics;

namespace Game;

/// <summary>The unit's start and end of a battle, and the reset of its effects.</summary>
public partial class CharFSM
{
    /// <summary>Seconds from <see cref="StartBattle"/> to the passive skills of <see cref="OnPasvStartBattle"/>.</summary>
    const float PassiveDelay = 0.7f;

    /// <summary>How far ahead the point lies to which the unit turns in its victory pose.</summary>
    const float PoseAhead = 0.65f;

    /// <summary>Passive skills whose counters are reset when a battle starts. ContractDevil isn't among them, because its bonus ends by itself.</summary>
    static readonly int[] ResetAtStart = [Global.Pasv_Dash, Global.Pasv_EqualExchange, Global.Pasv_WonderReturn];

    /// <summary>
    /// Passive skills whose counters are reset with the unit's effects, so also at its death. WonderReturn isn't among them, because it counts revivals.
    /// </summary>
    static readonly int[] ResetWithEffects = [Global.Pasv_Dash, Global.Pasv_EqualExchange, Global.Pasv_ContractDevil];

    readonly UnitMarks marks;

    protected override void OnShown()
    {
        bBattleNow = false;
        trfRig.Alpha = 1;
        Run(CheckTime()); // updates the unit five times a second, see Tick
    }

    /// <summary>Cancels a revival that still runs. Otherwise the unit could stand up in the next battle.</summary>
    protected override void OnHidden() => bRevive = false;

    public void StartBattle()
    {
        hpBar.Node.Active = bBattleNow = true;
        bDeadFirst = false; // its next death counts
        Later(OnPasvStartBattle, PassiveDelay);
        fAttackTick = 0;
        iTargetIndex = -1;
        foreach (var skill in passives)
            if (ResetAtStart.Contains(skill.Index))
                skill.ResetCounters();
        // This active skill is ready whenever a battle starts.
        foreach (var skill in actives)
            if (skill.Index == Global.Actv_DashMow)
            {
                skill.TimesUsed = 0;
                MakeReady(skill);
            }
        SearchTarget();
    }

    public void StopBattle()
    {
        if (IsDead())
            return;
        EndFight();
        SetState(eState.Idle);
    }

    /// <summary>Ends the fight of any unit. A dead one stands up again.</summary>
    public void ResetBattle()
    {
        EndFight();
        SetStateForce(eState.Idle);
    }

    void EndFight()
    {
        bBattleNow = false;
        iTargetIndex = -1;
        fAttackTick = 0;
    }

    /// <summary>Ends the fight in the victory pose.</summary>
    public void SetClear()
    {
        if (IsDead())
            return;
        bBattleNow = false;
        var ahead = iTeam == BattleMgr.TEAM_FRIENDLY ? PoseAhead : -PoseAhead;
        if (!bChallange) // in the boss challenge the unit looks at where its last target was
            v3TargetPos = GetPosition() + new Vector3(ahead, 0, 0);
        TurnTo(v3TargetPos);
        RestartLateCooldowns(); // from now on the screens show the whole cooldown
        SetState(bPvp ? eState.Cere : eState.Clear);
    }

    /// <summary>Removes the effects that last on the unit, and restarts cooldowns.</summary>
    /// <param name="bresetskill">Removes all effects, not only stuns, burns and the like.</param>
    /// <param name="bresetskillcool">Restarts the cooldowns of all active skills, not only of those with <see cref="SkillSlot.StartsLate"/>.</param>
    public void ResetStateSkill(bool bresetskill, bool bresetskillcool)
    {
        foreach (var skill in passives)
            if (ResetWithEffects.Contains(skill.Index))
                skill.ResetCounters();
        foreach (var slot in slots)
            slot.iAtkCntCur = 0;
        ResetCooldowns(bresetskillcool);

        foreach (var effect in subEfcList)
            marks.Remove(EffectKind.State, effect.iSkillIndex);
        subEfcList.Clear();
        UpdateIce();
        if (bresetskill)
        {
            autoIncHpList.Clear();
            autoDecHpList.Clear();
            protectionList.Clear();
            protectionRateList.Clear();
            marks.Clear();
            for (var stat = EffectKind.Atk; stat <= EffectKind.Mov; stat++)
            {
                changes[(int)stat].Clear();
                Recalculate(stat);
            }
        }
        // The marks of these passive skills always stay.
        marks.Show("ImPhysic", HasPassive(Global.Pasv_ImPhysic));
        marks.Show("ImMagic", HasPassive(Global.Pasv_ImMagic));
    }

    /// <param name="bresetskill">Also removes revival charms that are kept from battle to battle.</param>
    public void ResetStateRevive(bool bresetskill)
    {
        marks.Stop(UnitMarks.Cocoon);
        if (bresetskill)
            autoReviveList.Clear();
        else
            autoReviveList.RemoveAll(static charm => !charm.bKeep);
    }
}
