using Engine;

namespace Game;

/// <summary>
/// Manages the save file, and synchronises the player's state with the server. Each scene has its own manager; all use the same file.
/// This class is that of the game screen.
/// </summary>
public partial class ConnectDBMgr : Node
{
    public static ConnectDBMgr? curMgr { get => field.Alive(); private set; }

    const int SecondsBetweenSaves = 60;

    /// <summary>Seconds since the last complete save.</summary>
    int iSubCnt;

    /// <summary>Seconds between two attendance checks, each with an upload of the whole state.</summary>
    const int I_TIME_UNIT = 300;

    /// <summary>Seconds until the next attendance check.</summary>
    int iNextCnt = I_TIME_UNIT;

    public static void SLoopShopEvent() => curMgr?.LoopShowEvent(); // every second
    public static void SProcessAtQuit() => curMgr?.ProcessAtQuit();
    public static void SProcessAtResume() => curMgr?.CheckAgain();
    public static void SProcessAttendSelf() => SProcessAtResume(); // the player has pressed the button that repeats the check
    public static void SSignOut(int itype) => curMgr?.SignOut(itype);

    protected override int CreateOrder => -1; // before the managers of the scene, which read the save file when they are created

    protected override void OnCreated()
    {
        curMgr = this;
        DataMgr.SetDBMgr(this);
    }

    /// <summary>Called every second while a player is signed in.</summary>
    protected virtual void LoopShowEvent()
    {
        DataMgr.playData.EpisodeTime++;
        iNextCnt--;
        var isCheckDue = iNextCnt < 1;
        if (isCheckDue)
            iNextCnt = I_TIME_UNIT;
        var isDayOver = TimeUtils.NextDaySec < 1; // true for one second, as the countdown then starts anew
        if (isCheckDue || isDayOver)
            CheckLatestConnect();
        SaveChanges();
        iSubCnt++;
        if (iSubCnt >= SecondsBetweenSaves)
        {
            iSubCnt = 0;
            Run(CoSaveData());
        }
        if (isCheckDue)
            Run(SvPostAllPlayData());
    }
}
