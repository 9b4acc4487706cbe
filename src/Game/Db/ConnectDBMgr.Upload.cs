using System.Collections;
using Engine;

namespace Game;

/// <summary>Sends the whole state to the server: every five minutes, after an absence, and at once when the server asks for it.</summary>
public partial class ConnectDBMgr
{
    bool bSendAllData;

    /// <summary>All of the player for the server. Whatever gets into the save file after it is newer.</summary>
    /// <param name="password">Under which another device fetches him.</param>
    internal static JsonMainDailyData TellState(jIdDescBody? password = null)
    {
        var (player, stages, boxes, day, heroes, errands) = (DataMgr.playData, DataMgr.stageDatas, DataMgr.equipData, DataMgr.dailyData, DataMgr.charDataList!, DataMgr.questDataList!);
        var state = password == null ? new JsonMainDailyData(player, stages, boxes, day, heroes, errands)
            : new JsonSaveAllData(password, player, stages, boxes, day, heroes, errands);
        StampConnect();
        return state;
    }

    public IEnumerator SvPostAllPlayData()
    {
        if (Global.bForceQuit || bSendAllData || !DataMgr.bLoad)
            yield break;
        bSendAllData = true;
        try
        {
            yield return CoSaveData();
            if (HasNews)
                yield return Upload(forced: false);
        }
        finally { bSendAllData = false; }
    }

    /// <summary>Before the program has to end. The manager's routines were stopped, wherever they stood.</summary>
    public IEnumerator SendAllDataRealtime()
    {
        yield return new WaitForRealSeconds(1);
        bSendAllData = bSaveRoutine = false;
        GTimeMgr.Instance.PauseTime();
        CoverMgr.CoverReset();
        CoverMgr.CoverHold();
        UpdateDataAndTime();
        if (HasNews)
            yield return Upload(forced: true);
        CoverMgr.CoverRelease();
    }

    /// <summary>For a server that can be reached. Who was signed out meanwhile has none.</summary>
    static bool HasNews => Network.IsReachable && DataMgr.bLoad;

    static IEnumerator Upload(bool forced) => new Request<ErrorCodeMsg>(Global.URL_MainDaily)
    {
        Body = TellState(),
        Tries = 3,
        AsksForNetwork = false,
        Words = RequestWords.None,
        IsForced = forced,
        IsComplete = reply => reply.code == 0,
        Done = _ => Log.Message("SvPostAllPlayData Finished"),
    }.Send();

    /// <summary>The present for a player who comes back after a long time.</summary>
    static IEnumerator SvGetComeback() => new Request<jComeback>(Global.URL_Comeback)
    {
        Tries = 3,
        Words = RequestWords.None with
        {
            Token = new("msg_invaliduser", SingleMgr.Instance.GameFinishWithSave),
            Transport = new("msg_networkrestart", SingleMgr.Instance.GameFinishWithSave),
        },
        Done = _ =>
        {
            DataMgr.IsComeback = DataMgr.playData.IsComeback = false;
            GameUIMgr.SOpenPopupComeback();
            MailMgr.SLoadMailFake();
        },
    }.Send();
}
