using Engine;

namespace Game;

/// <summary>The states of a unit, and the rules by which they change. Its figure plays the clip of each.</summary>
public abstract class FSMBase : Node
{
    public enum eState { Idle, Move, Attack, Damage, Die, Clear, Skill, Stun, Cere }

    /// <summary>Name of the unit's art.</summary>
    public string charPath = "";
    public bool bCanMove = true, bCanAttack = true;

    /// <summary>It falls, or lies.</summary>
    protected bool bDead;

    /// <summary>It comes back to life, and nothing can happen to it.</summary>
    protected bool bRevive;

    /// <summary>Seconds that it has been falling.</summary>
    protected float fDeadTick;

    protected readonly Animator animator = new();

    public eState state { get; private set; }

    /// <summary>All units act before any figure moves on: none of them sees half a frame.</summary>
    protected override int FrameOrder => -1;

    public virtual bool IsDead() => bDead;

    /// <summary>It stands in the pose of the winner.</summary>
    public bool IsClear() => state is eState.Clear or eState.Cere;

    /// <summary>Changes the state if the unit is able to. Who lies stays there.</summary>
    public void SetState(eState newstate)
    {
        if (!Active || bDead || bRevive && newstate > eState.Move)
            return;
        if (newstate == eState.Move && !bCanMove || newstate == eState.Attack && !bCanAttack)
            newstate = eState.Idle;
        if (newstate != state)
            Enter(newstate);
    }

    /// <summary>Changes the state whatever the unit does; the only way back from death.</summary>
    public void SetStateForce(eState newstate)
    {
        if (newstate == eState.Idle)
            animator.Trigger("trgIdle");
        Enter(newstate);
    }

    void Enter(eState newstate)
    {
        (state, bDead, fDeadTick) = (newstate, newstate == eState.Die, 0);
        animator.Set("iState", (int)newstate);
    }
}
