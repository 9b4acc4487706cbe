using Engine;

namespace Game;

/// <summary>How the unit falls, and how it comes back.</summary>
public partial class CharFSM
{
    /// <summary>Seconds until a unit that came back can act, and be hit.</summary>
    const float ReviveTime = 0.2f;

    /// <summary>How far above or below its place it comes back.</summary>
    const float ReviveScatter = 0.02f;

    /// <summary>Charms that bring it back, the oldest first.</summary>
    internal readonly List<Global.sAutoRevive> autoReviveList = [];

    /// <summary>Seconds that its figure takes to fall.</summary>
    float fDeadTime = 1;

    /// <summary>This death has been counted.</summary>
    bool bDeadFirst;

    /// <summary>Kills at one blow.</summary>
    public void DieChar(int iskillindex)
    {
        if (bRevive || !Fights)
            return;
        biBtlHp = 0;
        hpBar.SetValue(0);
        ReportLoss();
        SetDead(false);
    }

    /// <param name="bforce">Also while it comes back to life.</param>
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
            if (skill.Held == Global.Pasv_TunaLaser)
                battleMgr.UseSkill(Global.Pasv_TunaLaser, CastOf(skill));
        ReportHealth();
    }

    /// <summary>Takes the fallen unit off the field, if nothing brings it back.</summary>
    void DisableSelf()
    {
        marks.Stop(UnitMarks.TunaRain);
        hpBar.Node.Active = Active = false;
        foreach (var skill in passives)
            if (skill.Held == Global.Pasv_WonderReturn && autoReviveList.Count == 0 && skill.iStageCnt < skill.Values.I0)
            {
                skill.iStageCnt++;
                battleMgr.UseSkill(Global.Pasv_WonderReturn, CastOf(skill));
            }
        CheckAutoRevive();
    }

    /// <summary>Gives the unit a charm that brings it back once.</summary>
    /// <param name="fpercent">The share of health that it comes back with.</param>
    /// <param name="bkeep">The charm stays from battle to battle.</param>
    public void AutoRevive(float fpercent, float ftime, bool bkeep, int iskillindex)
    {
        if (!Fights)
            return;
        autoReviveList.Add(new() { fTime = ftime, fHp = fpercent, bKeep = bkeep, iSkillIndex = iskillindex });
        marks.Add(Cause.Charm, iskillindex);
    }

    void CheckAutoRevive()
    {
        // After the battle it would come back into the set-up of the next one.
        if (!battleMgr.bBattle || autoReviveList is not [var charm, ..])
            return;
        SetRevive(charm.fHp, battleMgr.GetRevivePosX(iTeam), charm.iSkillIndex);
        marks.Take(Cause.Charm, charm.iSkillIndex);
        autoReviveList.RemoveAt(0);
    }

    /// <summary>Brings the fallen unit back with a share of its health.</summary>
    public void SetRevive(float fhealrate, float fposx, int iskillindex)
    {
        if (!IsDead())
            return;
        Position = new(fposx, Y + Chance.Range(-ReviveScatter, ReviveScatter), Z);
        hpBar.Node.Active = Active = true;
        (bRevive, bBattleNow, bAttackable, fAttackTick, iTargetIndex) = (true, false, false, 0, -1);
        trfRig.Alpha = 0;
        biBtlHp = Times(biHp, fhealrate);
        hpBar.SetValue(fhealrate);
        ShowHeal(biBtlHp);
        battleMgr.AddTeamCnt(iTeam, iIndex);
        SetStateForce(eState.Idle);
        marks.Add(Cause.Revival, iskillindex);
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
