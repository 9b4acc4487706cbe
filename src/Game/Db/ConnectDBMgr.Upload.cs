using System.Collections;
using Engine;

namespace Game;

/// <summary>Uploads the whole state to the server: every five minutes, after an absence, and at once when the server asks for it.</summary>
public partial class ConnectDBMgr
{
    /// <summary>True while <see cref="SvPostAllPlayData"/> runs.</summary>
    bool bSendAllData;

    /// <param name="password">Password with which another device can fetch the state; null for a usual upload.</param>
    internal static JsonMainDailyData StateForUpload(jIdDescBody? password = null)
    {
        var player = DataMgr.playData;
        var stages = DataMgr.stageDatas;
        var boxes = DataMgr.equipData;
        var day = DataMgr.dailyData;
        var characters = DataMgr.charDataList;
        var quests = DataMgr.questDataList;
        var state = password == null
            ? new JsonMainDailyData(player, stages, boxes, day, characters, quests)
            : new JsonSaveAllData(password, player, stages, boxes, day, characters, quests);
        RenewLatestConnect(); // the state above has copied the old time, so later saves count as newer than this upload
        return state;
    }

    /// <summary>Saves and uploads everything.</summary>
    public IEnumerator SvPostAllPlayData()
    {
        if (Global.bForceQuit || bSendAllData || !DataMgr.bLoad)
            yield break;
        bSendAllData = true;
        try
        {
            yield return CoSaveData();
            if (CanUpload)
                yield return Upload(forced: false);
        }
        finally { bSendAllData = false; }
    }

    /// <summary>Uploads before the program has to end. Resets the flags, as the routines that had set them were stopped.</summary>
    public IEnumerator SendAllDataRealtime()
    {
        yield return new WaitForRealSeconds(1); // lets transfers end that are still under way
        bSendAllData = bSaveRoutine = false;
        // Time and input are stopped once more: an animation or an operation that ended meanwhile may have released them.
        GTimeMgr.Instance.PauseTime();
        CoverMgr.CoverReset();
        CoverMgr.CoverHold();
        UpdateDataAndTime();
        if (CanUpload)
            yield return Upload(forced: true);
        CoverMgr.CoverRelease();
    }

    static bool CanUpload => Network.IsReachable && DataMgr.bLoad;

    /// <param name="forced">True to send it even while the program is ending.</param>
    static IEnumerator Upload(bool forced) => new Request<ErrorCodeMsg>(Global.URL_MainDaily)
    {
        Body = StateForUpload(),
        Tries = 3,
        AsksForNetwork = false,
        FailureTexts = FailureTexts.None,
        IsForced = forced,
        IsComplete = reply => reply.code == 0,
        Done = _ => Log.Message("SvPostAllPlayData Finished"),
    }.Send();

    /// <summary>Requests the gifts for a player who returns after a long time. Without a connection the game ends, and the next start requests them.</summary>
    static IEnumerator SvGetComeback() => new Request<jComeback>(Global.URL_Comeback)
    {
        Tries = 3,
        FailureTexts = FailureTexts.None with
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
