using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Saving. Changes are written within a second, as a killed program gets no chance to save. Everything is written once a minute, a part every
/// few frames, and at once when the program pauses or ends.
/// </summary>
public partial class ConnectDBMgr
{
    /// <summary>True while <see cref="CoSaveData"/> runs.</summary>
    bool bSaveRoutine;

    /// <summary>
    /// Raises <see cref="sPlayData.LatestConnect"/>. At a start, the state with the later one wins: that of the save file or that of the server. It rises with
    /// each call, even within the same second and when the device's clock is set back, otherwise the latest progress could be lost.
    /// <see cref="StateForUpload"/> raises it after each copy for the server, so whatever <see cref="SaveChanges"/> writes from then on is newer.
    /// </summary>
    static void RenewLatestConnect()
    {
        var next = DataMgr.playData.LatestConnect.AddSeconds(1); // the file stores whole seconds
        DataMgr.playData.LatestConnect = TimeUtils.DT_Now > next ? TimeUtils.DT_Now : next;
    }

    /// <summary>Makes the save file newer than the server's state, and returns the statement that writes the player's row.</summary>
    static SqlStatement[] RenewLatestConnectAndGetPlayer()
    {
        RenewLatestConnect();
        return [RenewPaidTimeAndGetPlayer()];
    }

    /// <summary>
    /// Renews <see cref="sPlayData.LatestConnectN"/>, until when errands and battles are paid, and returns the statement that writes the player's row. The row
    /// has gold and rebirth points (embers), so it has to be in the same transaction as whatever they paid for: after a crash the player has both or neither.
    /// It also says which of the server's <see cref="jOwnGoods"/> it contains, so that none is added twice.
    /// </summary>
    static SqlStatement RenewPaidTimeAndGetPlayer()
    {
        DataMgr.playData.LatestConnectN = TimeUtils.ServerTimeAt(DataMgr.PlayerState.PaidUntil.Time);
        return SqlDatabase.UpsertOf(DataMgr.playData.ToPlayData());
    }

    static SqlStatement[] Stages() => [.. DataMgr.stageDatas.Select(SqlDatabase.UpdateOf)];
    static SqlStatement[] GearBoxes() => [SqlDatabase.UpsertOf(DataMgr.equipData.ToEquipData())];
    static SqlStatement[] Partners() => [SqlDatabase.UpsertOf(DataMgr.kanoData.ToKanoData())];

    static SqlStatement[] DailyCounters() => [SqlDatabase.UpdateOf(DataMgr.dailyData)]; // the row was created with the table

    static volatile bool hasWriteFailed;

    /// <summary>Levels of characters and errands if a write has failed since the last call. Otherwise they are written when they are bought.</summary>
    static SqlStatement[] TakeMissedLevels()
    {
        var (characters, quests) = (DataMgr.charDataList, DataMgr.questDataList);
        if (!hasWriteFailed || characters == null || quests == null)
            return [];
        hasWriteFailed = false;
        return [.. UpdatesOf(characters), .. UpdatesOf(quests)];
    }

    /// <summary>The state that <see cref="SaveChanges"/> has written last.</summary>
    static sPlayData savedPlayer = new();
    static DailyData savedDay = new();

    static IEnumerable<SqlStatement> CurrentWorldmap
        => DataMgr.stageDatas.Where(map => map.ID == DataMgr.playData.CurWorldmap).Select(SqlDatabase.UpdateOf);

    /// <summary>Writes the player's changes since the last call. Nothing is written when only time has passed.</summary>
    public static void SaveChanges()
    {
        if (!DataMgr.bLoad)
            return;
        var player = DataMgr.playData;
        var savedWithPresentTimes = savedPlayer with
        {
            PlayTime = player.PlayTime,
            EpisodeTime = player.EpisodeTime,
            LatestConnectN = player.LatestConnectN,
        };
        if (savedWithPresentTimes == player && savedDay == DataMgr.dailyData && !hasWriteFailed)
            return;
        Write(waits: false, [RenewPaidTimeAndGetPlayer(), .. CurrentWorldmap, .. DailyCounters(), .. TakeMissedLevels()]);
        (savedPlayer, savedDay) = (player with { }, DataMgr.dailyData with { });
    }

    /// <summary>Everything that changes during play, in parts that are small enough for a frame.</summary>
    static readonly Func<SqlStatement[]>[] AllParts = [RenewLatestConnectAndGetPlayer, Stages, GearBoxes, Partners, DailyCounters];

    /// <summary>Writes all parts in one transaction, and waits for it.</summary>
    static void SaveNow(params Func<SqlStatement[]>[] parts)
    {
        if (DataMgr.bLoad)
            Write(waits: true, [.. parts.SelectMany(part => part())]);
    }

    /// <summary>Writes a part every second frame, so that no frame has to collect all rows.</summary>
    static IEnumerable SaveParts(params Func<SqlStatement[]>[] parts)
    {
        foreach (var part in parts)
        {
            if (!DataMgr.bLoad)
                yield break; // signed out meanwhile
            Write(waits: false, part());
            yield return null;
            yield return null;
        }
    }

    /// <summary>Saves everything, spread over several frames. Does nothing while such a save already runs.</summary>
    public IEnumerator CoSaveData()
    {
        if (bSaveRoutine)
            yield break;
        bSaveRoutine = true;
        try
        {
            foreach (var frame in SaveParts(AllParts))
                yield return frame;
        }
        finally { bSaveRoutine = false; }
    }

    /// <summary>Writes what the entry into a dungeon or the boss challenge has changed.</summary>
    public void SaveDataSimple()
    {
        Log.Message("C_SaveDataSimple");
        if (DataMgr.bLoad && !bSaveRoutine) // SaveChanges writes what a running complete save misses
            Write(waits: false, [.. RenewLatestConnectAndGetPlayer(), .. Stages(), .. DailyCounters()]);
    }

    /// <summary>Saves everything at once, for a pause or the end of the program.</summary>
    public static void UpdateDataAndTime()
    {
        Log.Message("C_UpdateDataAndTime");
        SaveNow([.. AllParts, TakeMissedLevels]);
    }

    public void ProcessAtQuit()
    {
        Log.Message("C_ProcessAtQuit");
        UpdateDataAndTime();
    }

    /// <summary>Saves when the scene is left, except stages and partners: they are written when they change.</summary>
    protected override void OnHidden() => SaveNow(() => [RenewPaidTimeAndGetPlayer()], GearBoxes, DailyCounters);

    /// <summary>Signs out and prepares the save file for a new player.</summary>
    /// <param name="itype">The reason, see <see cref="LogoutMgr"/>.</param>
    /// <param name="keepsFile">True to keep the file for this player, as it holds progress that the server lacks (<see cref="SaveFile.GiveTo"/>).</param>
    public void SignOut(int itype, bool keepsFile = false)
    {
        if (keepsFile)
            UpdateDataAndTime();
        LogoutMgr.SetLogoutType(itype);
        Services.SignIn.SignOut(forGood: itype != LogoutMgr.LOGOUT_SELF); // any other reason: the account is blocked, deleted, or used elsewhere
        Global.ResetPrefs();
        DataMgr.ResetSpDgPrefs();
        DataMgr.ForgetPlayer();
        if (!keepsFile)
            TryWrite(RenewAllTable);
        // After a fatal error in a transfer, the sign-out above only returns to the remembered account. MainMgr.AuthTransfer then signs out once more, which
        // would forget that account.
        Services.SignIn.IgnoreSignOuts();
    }
}
