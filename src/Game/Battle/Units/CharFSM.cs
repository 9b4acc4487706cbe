namespace Game;

/// <summary>A unit in battle, with all that its scene object needs. The battle makes each once and dresses it anew for every fight.</summary>
public partial class CharFSM : FSMBase
{
    public int iTeam, iIndex, iCharIndex;
    /// <summary>Size and rank of a monster, <see cref="Global.MTYPE_Normal"/> to <see cref="Global.MTYPE_LastBoss"/>.</summary>
    public int iMType;
    public int iCType, iAType, iPType = -1;
    public bool bChallange, bPvp, bMoveAllAxis = true, bSpawnObject, bSubInc = true;
    /// <summary>Bar and numbers stand higher, over a base.</summary>
    public bool bTop;

    /// <summary>The bar follows the unit; the battle puts its object into the layer of the bars.</summary>
    public HpBar? hpBar;
}
