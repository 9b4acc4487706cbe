using System.Collections;
using Engine;

namespace Game;

/// <summary>Loads the player's state: from the server, or from the save file where that is newer.</summary>
public sealed partial class MainMgr
{
    /// <summary>Maximum seconds to wait for the token of push messages, which is sent with the request for the player's state.</summary>
    const float PushTime = 10;

    /// <summary>Loads the tables. A new player sees the opening story meanwhile. If it couldn't be played, the next start tries again.</summary>
    IEnumerator LoadSystemDataDuringStory()
    {
        var isOpeningUnseen = Preferences.Has(Global.PREFS_Opening); // set by an earlier start, and deleted once the story has been shown
        if (bNewLogin || isOpeningUnseen)
            PlayOpening();
        return LoadSystemData();
    }

    void PlayOpening()
    {
        Preferences.SetInt(Global.PREFS_Opening, 1);
        Preferences.Save();
        advConnectMgr.PlayScenario("MainDownload", bforce: false);
    }

    IEnumerator LoadPlayData()
    {
        StatusKey = "loading_data";
        var end = Clock.TimeWithPauses + PushTime; // also counts the time while the program is suspended
        while (strPushToken == "" && Clock.TimeWithPauses < end)
            yield return null;
        fProgress = 0.22f;
        var request = PlayDataRequest(FailureTexts.StartUp(FinishGame));
        yield return UnconfirmedRequests.Send(request.FailureTexts, StopIfFatal); // first, so that the state includes what the last run has left to report
        if (!bError)
            yield return request.Send();
        var state = request.Reply;
        if (state == null)
            yield break;
        if (SavedUser.WasDeleted(state.authData?.UserCode))
            BeginAnew();
        SavedUser.ClearDeletionNote();
        TimeUtils.SetNetworkTime(state.ServerDateTime);
        fProgress = 0.24f;
        var isSaveFileNewer = false;
        yield return RunWithProgress(DataMgr.LoadPlayData(state, ignoresSaveFile: false, isNewer => isSaveFileNewer = isNewer), progress: 0.04f);
        SavedUser.IsLinked = SettingsMgr.IsLinked;
        Services.Attribution.SetUser(DataMgr.PlayerCode);
        yield return SvGetCharAchAll();
        if (isSaveFileNewer && !bError)
        {
            fProgress = 0.5f;
            Log.Message("Send Local Data to Server");
            yield return SvPostMainData();
        }
        fProgress = 0.76f;
        yield return SvGetMailAll(isRequired: false);
        fProgress = 0.8f;
        if (!bError)
            AnalyticsMgr.EventLoadPlayData();
    }

    /// <summary>Deletes the local data of a deleted account, as the server has created a new one for this user.</summary>
    void BeginAnew()
    {
        ConnectDBMgr.ForgetAccount();
        Global.ResetPrefs();
        SavedUser.Save(DataMgr.Instance.UserId, SavedUser.Unknown); // ResetPrefs has deleted the user too
        PlayOpening();
    }

    /// <summary>Uploads progress that the server doesn't have yet.</summary>
    IEnumerator SvPostMainData() => new Request<ErrorCodeMsg>(Global.URL_MainDaily)
    {
        Body = ConnectDBMgr.StateForUpload(),
        Tries = 3,
        FailureTexts = FailureTexts.StartUp(FinishGame) with { Parse = "", Data = "" }, // an unreadable reply doesn't matter: the game uploads regularly
        QuitActions = FatalExits,
        IsComplete = reply => reply.code == 0,
        Done = _ => AnalyticsMgr.EventPostMainData(),
        Ended = StopIfFatal,
    }.Send();
}
