using Engine;

namespace Game;

/// <summary>
/// The save file, and the player's state between here and the server. Each scene has a manager of its own; they share the file.
/// This one is the game's.
/// </summary>
public partial class ConnectDBMgr : Node
{
    public static ConnectDBMgr? curMgr { get => field.Alive(); private set; }

    int iSubCnt;

    public static void SLoopShopEvent() => curMgr?.LoopShowEvent();
    public static void SProcessAtQuit() => curMgr?.ProcessAtQuit();
    public static void SProcessAtResume() => curMgr?.CheckAgain();
    public static void SProcessAttendSelf() => SProcessAtResume();
    public static void SSignOut(int itype) => curMgr?.SignOut(itype);

    protected override int CreateOrder => -1;

    protected override void OnCreated()
    {
        curMgr = this;
        DataMgr.SetDBMgr(this);
    }

    /// <summary>Each second while a player is signed in.</summary>
    protected virtual void LoopShowEvent()
    {
        DataMgr.playData.EpisodeTime++;
        var isDue = --iNextCnt < 1;
        if (isDue)
            iNextCnt = I_TIME_UNIT;
        if (isDue || TimeUtils.NextDaySec < 1)
            CheckLatestConnect();
        SaveNews();
        if (++iSubCnt >= SaveTime)
        {
            iSubCnt = 0;
            Run(CoSaveData());
        }
        if (isDue)
            Run(SvPostAllPlayData());
    }
}
