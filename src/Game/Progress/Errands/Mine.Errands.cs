namespace Game;

sealed partial class Mine
{
    public int iQuestAuto;
    public BigInteger biCurQuestGold = 0;
}
