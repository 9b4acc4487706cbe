using System.Collections;
using Engine;

namespace Game;

/// <summary>The player's state: the server's, or the save file's where it is newer.</summary>
public sealed partial class MainMgr
{
    /// <summary>The longest wait for the name under which the server can push messages to this device.</summary>
    const float PushTime = 10;

    /// <summary>A new player hears how it all began meanwhile; whom it didn't reach hears it at the next start.</summary>
    protected override IEnumerator LoadSystemData()
    {
        if (bNewLogin || Preferences.GetInt(Global.PREFS_Opening) == Agreed)
            TellOpening();
        return base.LoadSystemData();
    }

    void TellOpening()
    {
        Keep(Global.PREFS_Opening, true);
        advConnectMgr.PlayScenario("MainDownload", false);
    }

    IEnumerator LoadPlayData()
    {
        Status = "loading_data";
        for (var end = Clock.TrueTime + PushTime; strPushToken == "" && Clock.TrueTime < end;)
            yield return null;
        fProgress = 0.22f;
        var request = PlayData(RequestWords.StartUp(FinishGame));
        yield return Untold.Tell(request.Words, Stop); // what the last run brought is in the state
        if (!bError)
            yield return request.Send();
        if (request.Reply is not { } state)
            yield break;
        if (SavedUser.HasLost(state.authData?.UserCode))
            BeginAnew();
        SavedUser.EndDoubt();
        TimeUtils.SetNetworkTime(state.ServerDateTime);
        fProgress = 0.24f;
        var isLocal = false;
        yield return Filling(DataMgr.LoadPlayData(state, bserver: false, local => isLocal = local), 0.04f);
        SavedUser.IsLinked = SettingsMgr.IsLinked;
        Services.Attribution.SetUser(DataMgr.diubf ?? "");
        yield return SvGetCharAchAll();
        if (isLocal && !bError)
        {
            fProgress = 0.5f;
            Log.Message("Send Local Data to Server");
            yield return SvPostMainData();
        }
        fProgress = 0.76f;
        yield return SvGetMailAll(isTold: false);
        fProgress = 0.8f;
        if (!bError)
            AnalyticsMgr.EventLoadPlayData();
    }

    /// <summary>Nothing here is of the account that the server has begun for this user.</summary>
    void BeginAnew()
    {
        ConnectDBMgr.ForgetAccount();
        Global.ResetPrefs();
        SavedUser.Save(DataMgr.Instance.strUserToken, way: -1);
        TellOpening();
    }

    /// <summary>What was played here while the server didn't hear of it.</summary>
    IEnumerator SvPostMainData() => new Request<ErrorCodeMsg>(Global.URL_MainDaily)
    {
        Body = ConnectDBMgr.TellState(),
        Tries = 3,
        Words = RequestWords.StartUp(FinishGame) with { Parse = "", Data = "" },
        Quits = FatalExits,
        IsComplete = reply => reply.code == 0,
        Done = _ => AnalyticsMgr.EventPostMainData(),
        Ended = Stop,
    }.Send();
}
