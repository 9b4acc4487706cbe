namespace Game;

sealed partial class PlayerState
{
    public int iQuestAuto;
    public BigInteger biCurQuestGold = 0;

    /// <summary>Seconds left of each errand's cycle when the player left the game screen; empty before the first time.</summary>
    public float[] ErrandsLeft = [];
}
