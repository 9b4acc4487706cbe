using Engine;

namespace Game;

/// <summary>The states of a unit, and the rules by which they change.</summary>
public abstract partial class FSMBase : Node
{
    public enum eState { Idle, Move, Attack, Damage, Die, Clear, Skill, Stun, Cere }

    /// <summary>Name of the unit's art.</summary>
    public string charPath = "";
    public bool bCanMove = true, bCanAttack = true;

    public eState state { get; protected set; }

    public virtual bool IsDead() => false;
}
