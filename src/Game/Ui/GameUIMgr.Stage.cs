namespace Game;

/// <summary>What the stage loop asks of the screen.</summary>
public partial class GameUIMgr
{
    public static void SSetGold() => curMgr?.SetGold();
    public static void SSetReinPoint() => curMgr?.SetReinPoint();
    public static void SEfcEBoxCheck(bool bounce) => curMgr?.EfcEBoxCheck(bounce);

    /// <summary>Runs gold up on its counter, which adds it at the end; false when there is no counter.</summary>
    public static bool SSetGoldInc(float fdelay, int icount, BigInteger biadd, BigInteger biaddtotal)
    {
        var isTaken = false;
        curMgr?.SetGoldInc(fdelay, icount, biadd, biaddtotal, ref isTaken);
        return isTaken;
    }

    /// <summary>Nothing is open that a rebirth would interrupt.</summary>
    public static bool SIsAvailAutoRein()
    {
        var isFree = false;
        curMgr?.IsAvailAutoRein(ref isFree);
        return isFree;
    }

    /// <summary>The home screen covers the battle.</summary>
    public static bool SIsIndex => curMgr is { iCurMenu: Menu_Index };

    /// <summary>The player comes back from the special dungeon's own scene: no absence.</summary>
    public static bool B_SubScene;

    /// <param name="itime">Seconds away.</param>
    /// <param name="stagemin">Stages a minute.</param>
    public static void SOpenPopupMsgTime(long itime, long endstage, long maxstage, float stagemin, string questgold, string goldhour, string gold48)
        => curMgr?.OpenPopupMsgTime(itime, endstage, maxstage, stagemin, questgold, goldhour, gold48);

    partial void OpenPopupMsgTime(long itime, long endstage, long maxstage, float stagemin, string questgold, string goldhour, string gold48);
    partial void SetGold();
    partial void SetReinPoint();
    partial void EfcEBoxCheck(bool bounce);
    partial void SetGoldInc(float fdelay, int icount, BigInteger biadd, BigInteger biaddtotal, ref bool isTaken);
    partial void IsAvailAutoRein(ref bool isFree);
}
