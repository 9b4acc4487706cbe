using System.Collections;
using Engine;

namespace Game;

/// <summary>Numbers, tables and the player's state, each from the server, and what has to follow them.</summary>
public sealed partial class MainMgr
{
    /// <summary>The longest wait for the name under which the server can push messages to this device.</summary>
    const float PushTime = 10;

    IEnumerator LoadConstData()
    {
        Status = "loading_system";
        var request = StartUp<JsonConstData>(Global.URL_ConstInfo, reply => reply.PRICE_CharGacha != 0);
        yield return request.Send();
        if (request.Reply is not { } numbers)
            yield break;
        DataMgr.constData = numbers.ToSConstData();
        AnalyticsMgr.EventLoadConstData();
    }

    IEnumerator LoadSystemData()
    {
        if (bNewLogin)
            advConnectMgr.PlayScenario("MainDownload", false);
        var request = StartUp<JsonSystemData>(Global.URL_SystemInfo, reply => reply.reinDatas is [not null, ..]);
        yield return request.Send();
        if (request.Reply is not { } tables)
            yield break;
        yield return Filling(DataMgr.LoadSystemData(tables, bsettime: true), 0.04f);
        AnalyticsMgr.EventLoadSysData();
    }

    IEnumerator LoadPlayData()
    {
        Status = "loading_data";
        for (var end = Clock.TrueTime + PushTime; strPushToken == "" && Clock.TrueTime < end;)
            yield return null;
        var request = PlayData(RequestWords.StartUp(FinishGame));
        yield return request.Send();
        if (request.Reply is not { } state)
            yield break;
        TimeUtils.SetNetworkTime(state.ServerDateTime);
        var isLocal = false;
        yield return Filling(DataMgr.LoadPlayData(state, bLoginFirst, local => isLocal = local), 0.06f);
        yield return SvGetCharAchAll();
        if (isLocal)
            yield return SvPostMainData();
        yield return SvGetMailAll();
        fProgress = 0.8f;
    }

    /// <summary>Steps of a frame each, while the bar moves on.</summary>
    IEnumerator Filling(IEnumerator steps, float part)
    {
        while (steps.MoveNext())
        {
            fProgress += part;
            yield return steps.Current;
        }
    }

    /// <summary>Without trophies the game can still be played.</summary>
    IEnumerator SvGetCharAchAll() => new Request<JsonCharAchPlayData>(Global.URL_CharAchRefreshAll)
    {
        Tries = 3,
        HasCodedErrors = true,
        Words = RequestWords.None,
        Quits = FatalExits,
        IsComplete = reply => reply.items is { Length: > 0 },
        Done = reply => DataMgr.LoadCharAchPlayData(reply.items),
        Ended = _ => DataMgr.LoadCharAchPlayData(null), // counts only when none came
    }.Send();

    /// <summary>What was played here while the server didn't hear of it.</summary>
    IEnumerator SvPostMainData() => new Request<ErrorCodeMsg>(Global.URL_MainDaily)
    {
        Body = ConnectDBMgr.State,
        Tries = 3,
        Words = RequestWords.StartUp(FinishGame) with { Parse = "", Data = "" },
        Quits = FatalExits,
        IsComplete = reply => reply.code == 0,
        Done = _ => AnalyticsMgr.EventPostMainData(),
        Ended = Stop,
    }.Send();

    /// <summary>The game reads the mailbox again whenever it opens.</summary>
    IEnumerator SvGetMailAll() => new Request<JsonMailData>(Global.URL_MailGetAll)
    {
        Tries = 3,
        Words = RequestWords.StartUp(FinishGame) with { Token = "", Transport = "", Parse = "", Data = "" },
        Quits = FatalExits,
        IsComplete = reply => reply.items is { Length: > 0 },
        Done = reply => DataMgr.LoadMailData(reply.items![0].ID < 0 ? null : reply.items), // an empty mailbox has one row without a number
        Ended = Stop,
    }.Send();
}
