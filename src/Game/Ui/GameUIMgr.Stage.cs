namespace Game;

/// <summary>The operations of the screen that the stage loop calls.</summary>
public partial class GameUIMgr
{
    public static void SSetGold() => curMgr?.SetGold();
    public static void SSetReinPoint() => curMgr?.SetReinPoint();

    /// <inheritdoc cref="EfcEBoxCheck"/>
    public static void SEfcEBoxCheck(bool bget) => curMgr?.EfcEBoxCheck(bget);

    /// <summary>Lets gold climb on its counter, which adds it at the end. False without a game screen: the caller then has to add the gold.</summary>
    public static bool SSetGoldInc(float fdelay, int icount, BigInteger biadd, BigInteger biaddtotal)
    {
        curMgr?.SetGoldInc(fdelay, icount, biadd, biaddtotal);
        return curMgr != null;
    }

    /// <inheritdoc cref="IsAvailAutoRein"/>
    public static bool SIsAvailAutoRein() => curMgr is { } screen && screen.IsAvailAutoRein();

    /// <summary>Whether the home screen is open, which covers the battle.</summary>
    public static bool SIsIndex => curMgr is { iCurMenu: Menu_Index };

    /// <inheritdoc cref="OpenPopupMsgTime"/>
    public static void SOpenPopupMsgTime(long itime, long endstage, long maxstage, float stagemin, string questgold, string goldhour, string gold48)
        => curMgr?.OpenPopupMsgTime(itime, endstage, maxstage, stagemin, questgold, goldhour, gold48);
}
