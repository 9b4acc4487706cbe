namespace Game;

/// <summary>
/// A unit in battle, with all that its scene object needs. The battle makes each once, for one slot of a side, and dresses it
/// anew for every fight.
/// </summary>
public partial class CharFSM(BattleMgr battle, int team, int slot) : FSMBase
{
    protected readonly BattleMgr battleMgr = battle;
    public readonly int iTeam = team, iIndex = slot;

    /// <summary>Its place in the table of characters, -1 for others.</summary>
    public int iCharIndex = -1;
    /// <summary>Size and rank of a monster, <see cref="Global.MTYPE_Normal"/> to <see cref="Global.MTYPE_LastBoss"/>.</summary>
    public int iMType;
    public int iCType, iAType, iPType = -1;
    public bool bChallange, bPvp, bMoveAllAxis = true, bSpawnObject, bSubInc = true;
    /// <summary>Bar and numbers stand higher, over a base.</summary>
    public bool bTop;

    /// <summary>Follows the unit; the battle puts its object into the layer of the bars.</summary>
    public HpBar hpBar { get; } = HpBar.Make(team);

    /// <summary>On the field and alive. Asking lets a unit without health die.</summary>
    public bool Stands => Active && !IsDead();
}
