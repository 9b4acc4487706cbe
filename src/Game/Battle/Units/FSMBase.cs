using Engine;

namespace Game;

/// <summary>The states of a unit, and the rules by which they change. The figure plays the clip of each state.</summary>
public abstract class FSMBase : Node
{
    /// <summary>Clear and Cere are victory poses, Cere that of the arena.</summary>
    public enum eState { Idle, Move, Attack, Damage, Die, Clear, Skill, Stun, Cere }

    /// <summary>Name of the unit's art.</summary>
    public string charPath = "";
    public bool bCanMove = true, bCanAttack = true;

    /// <summary>The unit is dying or dead.</summary>
    protected bool bDead;

    /// <summary>The unit is being revived, and nothing can happen to it.</summary>
    protected bool bRevive;

    /// <summary>Seconds since the unit died.</summary>
    protected float fDeadTick;

    protected readonly Animator animator = new();

    public eState state { get; private set; }

    /// <summary>Units act before anything is animated, so that all of them see the same frame.</summary>
    protected override int FrameOrder => -1;

    public virtual bool IsDead() => bDead;

    /// <summary>The unit is in its victory pose.</summary>
    public bool IsClear() => state is eState.Clear or eState.Cere;

    /// <summary>Changes the state if the unit is able to. A dead unit stays dead. One that is being revived can only stand or walk.</summary>
    public void SetState(eState newstate)
    {
        var isAllowed = !bRevive || newstate is eState.Idle or eState.Move;
        if (!Active || bDead || !isAllowed)
            return;
        var isAble = newstate switch { eState.Move => bCanMove, eState.Attack => bCanAttack, _ => true };
        if (!isAble)
            newstate = eState.Idle;
        if (newstate != state)
            Enter(newstate);
    }

    /// <summary>Changes the state in any case. Only this ends the state of a dead unit.</summary>
    public void SetStateForce(eState newstate) => Enter(newstate, restarts: newstate == eState.Idle);

    /// <param name="restarts">Whether the clip begins anew if the unit is in this state already.</param>
    void Enter(eState newstate, bool restarts = false)
    {
        state = newstate;
        bDead = newstate == eState.Die;
        fDeadTick = 0;
        animator.SetState((int)newstate, restarts);
    }
}
