namespace Game;

sealed partial class PlayerState
{
    /// <summary>Number of automated errands, and so the index of the next one to automate.</summary>
    public int iQuestAuto;

    /// <summary>Gold for one cycle of each unlocked errand together, with all bonuses.</summary>
    public BigInteger biCurQuestGold = 0;

    /// <summary>Seconds left of each errand's cycle when the player left the game screen; empty before the first time.</summary>
    public float[] ErrandsLeft = [];
}
