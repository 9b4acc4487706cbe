using Engine;

namespace Game;

/// <summary>Death and revival of the unit.</summary>
public partial class CharFSM
{
    /// <summary>Seconds until a revived unit can act and be hit.</summary>
    const float ReviveTime = 0.2f;

    /// <summary>Largest distance above or below its position at which a unit is revived.</summary>
    const float ReviveScatter = 0.02f;

    /// <summary>Charms that revive the unit, the oldest first.</summary>
    internal readonly List<Global.sAutoRevive> autoReviveList = [];

    /// <summary>Seconds that the clip of its death takes.</summary>
    float fDeadTime = 1;

    /// <summary>The unit's last death has been counted. It counts once, however often <see cref="SetDead"/> is called.</summary>
    bool bDeadFirst;

    /// <summary>Kills the unit at once.</summary>
    /// <param name="iskillindex">The skill that kills. Not used.</param>
    public void DieChar(int iskillindex)
    {
        if (bRevive || !IsFighting)
            return;
        biBtlHp = 0;
        hpBar.SetValue(0);
        ReportEnemyHealth();
        SetDead(bforce: false);
    }

    /// <summary>Lets the unit die, and counts its death once.</summary>
    /// <param name="bforce">Also kills a unit that is being revived.</param>
    public void SetDead(bool bforce)
    {
        if (bRevive && !bforce)
            return;
        bBattleNow = false;
        if (bforce)
        {
            bRevive = false;
            SetStateForce(eState.Die);
        }
        else
            SetState(eState.Die);
        if (bDeadFirst)
            return;
        bDeadFirst = true;
        battleMgr.SubTeamCnt(iTeam, iIndex);
        ResetStateSkill(bresetskill: true, bresetskillcool: false);
        foreach (var skill in passives)
            if (skill.UsableSkill == Global.Pasv_TunaLaser)
                battleMgr.UseSkill(Global.Pasv_TunaLaser, CasterValuesFor(skill));
        ReportHealth();
    }

    /// <summary>Takes the dead unit off the field, then revives it if it has a skill or charm for that.</summary>
    void DisableSelf()
    {
        marks.Stop(UnitMarks.TunaRain);
        hpBar.Node.Active = Active = false;
        var hasCharm = autoReviveList.Count > 0; // the charm revives the unit, and the skill is kept for another death
        foreach (var skill in passives)
            if (skill.UsableSkill == Global.Pasv_WonderReturn && !hasCharm && skill.TimesUsed < skill.Values.I0)
            {
                skill.TimesUsed++;
                battleMgr.UseSkill(Global.Pasv_WonderReturn, CasterValuesFor(skill));
            }
        CheckAutoRevive();
    }

    /// <summary>Gives the unit a charm that revives it once.</summary>
    /// <param name="fpercent">Share of health with which the unit comes back.</param>
    /// <param name="bkeep">The charm is kept from battle to battle.</param>
    public void AutoRevive(float fpercent, float ftime, bool bkeep, int iskillindex)
    {
        if (!IsFighting)
            return;
        autoReviveList.Add(new() { fTime = ftime, fHp = fpercent, bKeep = bkeep, iSkillIndex = iskillindex });
        marks.Add(EffectKind.Charm, iskillindex);
    }

    void CheckAutoRevive()
    {
        // After the battle, a revived unit would get into the set-up of the next one.
        if (!battleMgr.bBattle || autoReviveList.Count == 0)
            return;
        var charm = autoReviveList[0];
        SetRevive(charm.fHp, battleMgr.GetRevivePosX(iTeam), charm.iSkillIndex);
        marks.Remove(EffectKind.Charm, charm.iSkillIndex);
        autoReviveList.RemoveAt(0);
    }

    public void SetRevive(float fhealrate, float fposx, int iskillindex)
    {
        if (!IsDead())
            return;
        Position = new(fposx, Y + GameRandom.Range(-ReviveScatter, ReviveScatter), Z);
        hpBar.Node.Active = Active = true;
        bRevive = true;
        bBattleNow = bAttackable = false;
        fAttackTick = 0;
        iTargetIndex = -1;
        trfRig.Alpha = 0;
        biBtlHp = Times(biHp, fhealrate);
        hpBar.SetValue(fhealrate);
        ShowHeal(biBtlHp);
        battleMgr.AddTeamCnt(iTeam, iIndex);
        SetStateForce(eState.Idle);
        marks.Add(EffectKind.Revival, iskillindex);
        ReportHealth();
        Later(FinishRevive, ReviveTime);
    }

    void FinishRevive()
    {
        if (!bRevive)
            return;
        trfRig.Alpha = 1;
        bRevive = bDeadFirst = false;
        SetStateForce(eState.Idle);
        bBattleNow = battleMgr.bBattle;
    }
}
