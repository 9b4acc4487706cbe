using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Saving: what was played within a second, since nobody asks a program before it is killed; all of it once a minute, a part every few frames,
/// and at once when the program goes away.
/// </summary>
public partial class ConnectDBMgr
{
    const int SaveTime = 60;

    /// <summary>Seconds between two checks of the day, each with an upload of all.</summary>
    const int I_TIME_UNIT = 300;

    int iNextCnt = I_TIME_UNIT;
    bool bSaveRoutine;

    /// <summary>
    /// The save file and the server compare this time to see whose state is newer. It grows with each save, also within the same second and when the
    /// device's clock is set back. Otherwise the older state could win, and what was played last would be lost.
    /// </summary>
    static void StampConnect()
    {
        var next = DataMgr.playData.LatestConnect.AddSeconds(1); // the file holds whole seconds
        DataMgr.playData.LatestConnect = TimeUtils.DT_Now > next ? TimeUtils.DT_Now : next;
    }

    static SqlStatement[] Player()
    {
        StampConnect();
        return [Counted];
    }

    /// <summary>
    /// The row with gold and embers. It is written in one transaction with whatever was bought: after a crash the player has both or neither. It also
    /// says which of the server's <see cref="jOwnGoods"/> it contains, so that none is added twice, and up to when errands and battles are paid.
    /// </summary>
    static SqlStatement Counted
    {
        get
        {
            DataMgr.playData.LatestConnectN = TimeUtils.At(DataMgr.mine.Paid.Time);
            return SqlDatabase.UpsertOf(DataMgr.playData.ToPlayData());
        }
    }

    static SqlStatement[] Stages() => [.. DataMgr.stageDatas.Select(SqlDatabase.UpdateOf)];
    static SqlStatement[] Boxes() => [SqlDatabase.UpsertOf(DataMgr.equipData.ToEquipData())];
    static SqlStatement[] Partners() => [SqlDatabase.UpsertOf(DataMgr.kanoData.ToKanoData())];

    static SqlStatement[] Today() => [SqlDatabase.UpdateOf(DataMgr.dailyData)];

    /// <summary>A write has failed: the disk was full, or the file couldn't be changed.</summary>
    static volatile bool isBehind;

    /// <summary>Levels are usually written when they are bought. After a failed write all of them are written again, together with the gold.</summary>
    static SqlStatement[] Missed()
    {
        if (!isBehind || DataMgr.charDataList is not { } heroes || DataMgr.questDataList is not { } errands)
            return [];
        isBehind = false;
        return [.. Rows(heroes), .. Rows(errands)];
    }

    /// <summary>As they were when <see cref="SaveNews"/> last wrote.</summary>
    static sPlayData savedPlayer = new();
    static DailyData savedDay = new();

    static IEnumerable<SqlStatement> ThisLand => DataMgr.stageDatas.Where(map => map.ID == DataMgr.playData.CurWorldmap).Select(SqlDatabase.UpdateOf);

    /// <summary>Writes what was played since the last time. That time passes is no news: where nothing happens, nothing is written.</summary>
    public static void SaveNews()
    {
        if (!DataMgr.bLoad)
            return;
        var player = DataMgr.playData;
        (savedPlayer.PlayTime, savedPlayer.EpisodeTime, savedPlayer.LatestConnectN) = (player.PlayTime, player.EpisodeTime, player.LatestConnectN);
        if (savedPlayer == player && savedDay == DataMgr.dailyData && !isBehind)
            return;
        Write(false, [Counted, .. ThisLand, .. Today(), .. Missed()]);
        (savedPlayer, savedDay) = (player with { }, DataMgr.dailyData with { });
    }

    /// <summary>All that one sitting changes, each part small enough for a frame.</summary>
    static readonly Func<SqlStatement[]>[] Parts = [Player, Stages, Boxes, Partners, Today];

    static void SaveNow(params Func<SqlStatement[]>[] parts)
    {
        if (DataMgr.bLoad)
            Write(true, [.. parts.SelectMany(part => part())]);
    }

    public IEnumerator CoSaveData()
    {
        if (bSaveRoutine)
            yield break;
        bSaveRoutine = true;
        try
        {
            foreach (var part in Parts)
            {
                if (!DataMgr.bLoad)
                    yield break; // signed out meanwhile
                Write(false, part());
                yield return null;
                yield return null;
            }
        }
        finally { bSaveRoutine = false; }
    }

    /// <summary>What the entry into a run has changed.</summary>
    public void SaveDataSimple()
    {
        Log.Message("C_SaveDataSimple");
        if (DataMgr.bLoad && !bSaveRoutine)
            Write(false, [.. Player(), .. Stages(), .. Today()]);
    }

    public static void UpdateDataAndTime()
    {
        Log.Message("C_UpdateDataAndTime");
        SaveNow([.. Parts, Missed]);
    }

    public void ProcessAtQuit()
    {
        Log.Message("C_ProcessAtQuit");
        UpdateDataAndTime();
    }

    protected override void OnHidden() => SaveNow(() => [Counted], Boxes, Today);

    /// <summary>Leaves a new player's file behind.</summary>
    /// <param name="itype">Why.</param>
    /// <param name="keepsFile">It holds what no server has heard of, and waits for its player (<see cref="SaveFile.GiveTo"/>).</param>
    public void SignOut(int itype, bool keepsFile = false)
    {
        if (keepsFile)
            UpdateDataAndTime();
        LogoutMgr.SetLogoutType(itype);
        Services.SignIn.SignOut(forGood: itype != LogoutMgr.LOGOUT_SELF);
        Global.ResetPrefs();
        DataMgr.ResetSpDgPrefs();
        DataMgr.ForgetPlayer();
        if (!keepsFile)
            Try(RenewAllTable);
        Services.SignIn.ShutDown();
    }
}
