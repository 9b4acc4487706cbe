using System.Numerics;
using Engine;

namespace Game;

/// <summary>What the unit does in each state, and whom it goes for.</summary>
public partial class CharFSM
{
    /// <summary>Seconds after which a walking unit looks for a nearer opponent.</summary>
    const float SearchTime = 1;

    /// <summary>From this attack on, the unit looks for a nearer opponent after each.</summary>
    const int Settled = 6;

    /// <summary>How fast the dashing skill moves.</summary>
    const float DashSpeed = 1.25f;

    /// <summary>The slot of its opponent, -1 for none, and where that one was last seen.</summary>
    int iTargetIndex = -1;
    Vector3 v3TargetPos;

    /// <summary>Seconds since the last attack began, and whether the next may.</summary>
    float fAttackTick;
    bool bAttackable;
    int iAttackTimes;
    float fMoveTick = SearchTime;

    bool HasTarget => battleMgr.GetTargetAlive(iTeam, iTargetIndex);

    protected override void OnFrame()
    {
        if (fAtkTime > fAttackTick)
            fAttackTick += Clock.Step;
        if (state != eState.Attack && fAtkTime <= fAttackTick)
            bAttackable = true;
        FadeFlash();
    }

    protected override void OnMotion()
    {
        switch (state)
        {
            case eState.Idle: Idle(); break;
            case eState.Move: Move(); break;
            case eState.Attack: EndWithClip(); break;
            case eState.Damage: Damage(); break;
            case eState.Die: Die(); break;
            case eState.Skill: Skill(); break;
        }
    }

    void Idle()
    {
        if (!bBattleNow)
            return;
        if (HasTarget)
            ProcessTargetAlive();
        else
            SearchTarget();
    }

    void Move()
    {
        if ((fMoveTick -= Clock.Step) <= 0)
        {
            fMoveTick = SearchTime;
            SearchTarget();
            // Whoever stands beside it by now is attacked already.
            if (state != eState.Move)
                return;
        }
        v3TargetPos = battleMgr.GetTargetPos(iTeam, iTargetIndex);
        TurnTo(v3TargetPos);
        if (MoveUtil.MoveFrame(this, v3TargetPos, fMoveSpd, bMoveAllAxis) <= fAtkRange)
        {
            if (bAttackable)
                SetAttack();
            else
                SetState(eState.Idle);
        }
        ReportFront();
    }

    /// <summary>The animator leads out of an attack and a hit by itself, and tells it for one frame.</summary>
    void EndWithClip()
    {
        if (animator.Entering == nameof(eState.Idle))
            SetState(eState.Idle);
    }

    void Damage()
    {
        if (bAttackable)
            SetAttack();
        EndWithClip();
    }

    void Die()
    {
        if (bRevive || (fDeadTick += Clock.Step) < fDeadTime)
            return;
        fDeadTick = 0;
        ResetStateSkill(bresetskill: true, bresetskillcool: false);
        DisableSelf();
        if (bSpawnObject)
            battleMgr.CheckBattle();
    }

    /// <summary>Only one skill moves its caster.</summary>
    void Skill()
    {
        if (active.iSkill != Global.Actv_DashMow && kanoActive.iSkill != Global.Actv_DashMow || IsNear(fAtkRange))
            return;
        MoveUtil.MoveFrame(this, v3TargetPos, DashSpeed, ballaxis: true);
        ReportFront();
    }

    void SearchTarget()
    {
        if (!Fights || IsClear())
            return;
        iTargetIndex = battleMgr.GetTarget(iTeam, GetPosition());
        if (iTargetIndex < 0 && battleMgr.IsBattleFinish())
            SetClear();
        else if (HasTarget)
            ProcessTargetAlive();
        else
        {
            iTargetIndex = -1;
            SetState(eState.Idle);
        }
    }

    void ProcessTargetAlive()
    {
        v3TargetPos = battleMgr.GetTargetPos(iTeam, iTargetIndex);
        TurnTo(v3TargetPos);
        if (!IsNear(fAtkRange))
            SetState(eState.Move);
        else if (bAttackable)
            SetAttack();
    }

    /// <summary>Each attack is also the moment at which a skill that is ready goes off.</summary>
    void SetAttack()
    {
        if (!Fights)
            return;
        if (HasTarget)
        {
            (bAttackable, fAttackTick) = (false, 0);
            SetState(eState.Attack);
            CheckSkill(active);
            CheckSkill(kanoActive);
            if (++iAttackTimes < Settled)
                return;
        }
        SearchTarget();
    }

    bool IsNear(float range) => BattleMgr.CalcDistance(GetPosition(), v3TargetPos) <= range;

    /// <summary>The camera follows those who are farthest ahead.</summary>
    void ReportFront()
    {
        if (iTeam == BattleMgr.TEAM_FRIENDLY)
            battleMgr.SetFrontPos(GetPosition());
        else
            battleMgr.SetFrontEnemyPos(GetPosition());
    }
}
