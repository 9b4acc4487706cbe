namespace Game;

sealed partial class Mine
{
    public int iQuestAuto;
    public BigInteger biCurQuestGold = 0;

    /// <summary>Seconds left of each cycle when the player went to another scene; none before.</summary>
    public float[] ErrandsLeft = [];
}
