using System.Collections;
using Engine;

namespace Game;

/// <summary>Saving: a part every few frames once a minute, and all at once when the program goes away.</summary>
public partial class ConnectDBMgr
{
    const int SaveTime = 60;

    /// <summary>Seconds between two checks of the day, each with an upload of all.</summary>
    protected const int I_TIME_UNIT = 300;

    protected int iNextCnt = I_TIME_UNIT;
    bool bSaveRoutine;

    /// <summary>Seconds since the last check.</summary>
    public int GetConnectTime() => I_TIME_UNIT - iNextCnt;

    static void Stamp() => DataMgr.playData.LatestConnect = DataMgr.playData.LatestConnectN = TimeUtils.DT_Now;

    /// <summary>All that one sitting changes, each part small enough for a frame.</summary>
    static readonly Action<bool>[] Parts =
    [
        now => { Stamp(); UpdatePlayData(DataMgr.playData, now); },
        now => UpdateStageData(DataMgr.stageDatas, now),
        now => UpdateEquipData(DataMgr.equipData, now),
        now => UpdateKanoData(DataMgr.kanoData, now),
        now => UpdateDailyData(DataMgr.dailyData, now),
    ];

    public IEnumerator CoSaveData()
    {
        if (bSaveRoutine || !DataMgr.bLoad)
            yield break;
        bSaveRoutine = true;
        foreach (var save in Parts)
        {
            save(false);
            yield return null;
            yield return null;
        }
        bSaveRoutine = false;
    }

    /// <summary>What an entry into a dungeon has changed.</summary>
    public void SaveDataSimple()
    {
        Log.Message("C_SaveDataSimple");
        if (bSaveRoutine || !DataMgr.bLoad)
            return;
        Parts[0](false);
        Parts[1](false);
        Parts[4](false);
    }

    public static void UpdateDataAndTime()
    {
        if (!DataMgr.bLoad)
            return;
        Log.Message("C_UpdateDataAndTime");
        Db.Together(() =>
        {
            foreach (var save in Parts)
                save(true);
        });
    }

    public void ProcessAtQuit()
    {
        Log.Message("C_ProcessAtQuit");
        UpdateDataAndTime();
    }

    protected override void OnHidden()
    {
        if (!DataMgr.bLoad)
            return;
        UpdatePlayData(DataMgr.playData, true);
        UpdateEquipData(DataMgr.equipData, true);
        UpdateDailyData(DataMgr.dailyData, true);
    }

    /// <summary>Leaves a new player's file behind.</summary>
    public void SignOut(int itype)
    {
        LogoutMgr.SetLogoutType(itype);
        Services.SignIn.SignOut();
        Global.ResetPrefs();
        DataMgr.ResetSpDgPrefs();
        DataMgr.ForgetPlayer();
        DropAllTable();
        CreateAllTable();
        Services.SignIn.ShutDown();
    }
}
