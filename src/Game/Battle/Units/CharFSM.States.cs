using System.Numerics;
using Engine;

namespace Game;

/// <summary>What the unit does in each state, and how it finds its target.</summary>
public partial class CharFSM
{
    /// <summary>Seconds after which a walking unit looks for a nearer opponent.</summary>
    const float SearchTime = 1;

    /// <summary>From this attack on, the unit looks for a nearer opponent after each. Before that, it keeps its target.</summary>
    const int AttacksBeforeSearch = 6;

    /// <summary>Speed of a unit that runs to its target with <see cref="Global.Actv_DashMow"/>.</summary>
    const float DashSpeed = 1.25f;

    /// <summary>Slot of the target, -1 for none.</summary>
    int iTargetIndex = -1;

    /// <summary>Last known position of the target.</summary>
    Vector3 v3TargetPos;

    /// <summary>Seconds since the last attack began.</summary>
    float fAttackTick;

    /// <summary>The next attack may begin.</summary>
    bool bAttackable;

    /// <summary>Number of attacks so far. A rule: it is never reset, neither for a new battle nor for another character in the slot.</summary>
    int iAttackTimes;

    /// <summary>Seconds until a walking unit looks for a nearer opponent.</summary>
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
            case eState.Idle: UpdateIdle(); break;
            case eState.Move: UpdateMove(); break;
            case eState.Attack: EndWithClip(); break;
            case eState.Damage: UpdateDamage(); break;
            case eState.Die: UpdateDie(); break;
            case eState.Skill: UpdateSkill(); break;
        }
    }

    void UpdateIdle()
    {
        if (!bBattleNow)
            return;
        if (HasTarget)
            ProcessTargetAlive();
        else
            SearchTarget();
    }

    void UpdateMove()
    {
        fMoveTick -= Clock.Step;
        if (fMoveTick <= 0)
        {
            fMoveTick = SearchTime;
            SearchTarget();
            // If the target is in range, SearchTarget has started an attack already.
            if (state != eState.Move)
                return;
        }
        v3TargetPos = battleMgr.GetTargetPos(iTeam, iTargetIndex);
        TurnTo(v3TargetPos);
        var distanceLeft = MoveUtil.MoveFrame(this, v3TargetPos, fMoveSpd, bMoveAllAxis);
        if (distanceLeft <= fAtkRange)
        {
            if (bAttackable)
                SetAttack();
            else
                SetState(eState.Idle);
        }
        ReportFront();
    }

    /// <summary>Ends the state with its clip. The animator leaves attacks and hits by itself, and reports that for one frame only.</summary>
    void EndWithClip()
    {
        if (animator.Entering == (int)eState.Idle)
            SetState(eState.Idle);
    }

    void UpdateDamage()
    {
        if (bAttackable)
            SetAttack();
        EndWithClip();
    }

    void UpdateDie()
    {
        if (bRevive)
            return;
        fDeadTick += Clock.Step;
        if (fDeadTick < fDeadTime)
            return;
        fDeadTick = 0;
        ResetStateSkill(bresetskill: true, bresetskillcool: false); // again, because AttackFire may have raised iAtkCntCur after the death
        DisableSelf();
        if (bSpawnObject)
            battleMgr.CheckBattle();
    }

    /// <summary>Moves the caster of <see cref="Global.Actv_DashMow"/>, the only skill that does so.</summary>
    void UpdateSkill()
    {
        var dashes = ownActive.Index == Global.Actv_DashMow || kanoActive.Index == Global.Actv_DashMow;
        if (!dashes || IsTargetNear(fAtkRange))
            return;
        MoveUtil.MoveFrame(this, v3TargetPos, DashSpeed, ballaxis: true);
        ReportFront();
    }

    /// <summary>Looks for the nearest opponent, and walks to it or attacks it.</summary>
    void SearchTarget()
    {
        if (!IsFighting || IsClear())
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

    /// <summary>Walks to the target, or attacks it if it is in range.</summary>
    void ProcessTargetAlive()
    {
        v3TargetPos = battleMgr.GetTargetPos(iTeam, iTargetIndex);
        TurnTo(v3TargetPos);
        if (!IsTargetNear(fAtkRange))
            SetState(eState.Move);
        else if (bAttackable)
            SetAttack();
    }

    /// <summary>Starts an attack, and uses the skills that are ready.</summary>
    void SetAttack()
    {
        if (!IsFighting)
            return;
        if (HasTarget)
        {
            bAttackable = false;
            fAttackTick = 0;
            SetState(eState.Attack);
            CheckSkill(ownActive);
            CheckSkill(kanoActive);
            iAttackTimes++;
            var keepsTarget = iAttackTimes < AttacksBeforeSearch;
            if (keepsTarget)
                return;
        }
        SearchTarget();
    }

    /// <summary>
    /// Whether the target is in range on the X and Y axes. <see cref="UpdateMove"/> and <see cref="Push"/> measure the distance on other axes.
    /// </summary>
    bool IsTargetNear(float range) => BattleMgr.CalcDistance(GetPosition(), v3TargetPos) <= range;

    /// <summary>Reports the position to the camera, which follows the units that are farthest ahead.</summary>
    void ReportFront()
    {
        if (iTeam == BattleMgr.TEAM_FRIENDLY)
            battleMgr.SetFrontPos(GetPosition());
        else
            battleMgr.SetFrontEnemyPos(GetPosition());
    }
}
