using System.Collections;
using System.Diagnostics;

namespace Game;

/// <summary>Numbers and tables, and what belongs to the player besides the state itself.</summary>
public abstract partial class BootScreen
{
    protected IEnumerator LoadConstData()
    {
        Status = "loading_system";
        var request = StartUp<JsonConstData>(Global.URL_ConstInfo, reply => reply.PRICE_CharGacha != 0);
        yield return request.Send();
        if (request.Reply is not { } numbers)
            yield break;
        DataMgr.constData = numbers.ToSConstData();
        Count(AnalyticsMgr.EventLoadConstData);
    }

    protected virtual IEnumerator LoadSystemData()
    {
        var request = StartUp<JsonSystemData>(Global.URL_SystemInfo, reply => reply.reinDatas is [not null, ..]);
        yield return request.Send();
        if (request.Reply is not { } tables)
            yield break;
        yield return Filling(DataMgr.LoadSystemData(tables), 0.04f);
        Count(AnalyticsMgr.EventLoadSysData);
    }

    /// <summary>As many steps in a frame as it has time for, while the bar moves on.</summary>
    protected IEnumerator Filling(IEnumerator steps, float part)
    {
        for (var begun = Stopwatch.GetTimestamp(); steps.MoveNext();)
        {
            fProgress += part;
            if (steps.Current == null && Stopwatch.GetElapsedTime(begun).TotalMilliseconds < StepTime)
                continue;
            yield return steps.Current;
            begun = Stopwatch.GetTimestamp();
        }
    }

    /// <summary>Milliseconds of a frame's 33; the picture needs some too.</summary>
    const double StepTime = 16;

    /// <summary>Without trophies the game can still be played; only a server that refuses them has more to say.</summary>
    protected IEnumerator SvGetCharAchAll() => new Request<JsonCharAchPlayData>(Global.URL_CharAchRefreshAll)
    {
        Tries = 3,
        HasCodedErrors = true,
        Words = RequestWords.None with { Code = RequestWords.StartUp(FinishGame).Code },
        Quits = FatalExits,
        IsComplete = reply => reply.items is { Length: > 0 },
        Done = reply => DataMgr.LoadCharAchPlayData(reply.items),
        Ended = end =>
        {
            DataMgr.LoadCharAchPlayData(null); // counts only when none came
            Stop(end);
        },
    }.Send();

    /// <param name="isTold">Whether the player hears of a mailbox that can't be read. The game reads it again whenever it opens.</param>
    protected IEnumerator SvGetMailAll(bool isTold) => new Request<JsonMailData>(Global.URL_MailGetAll)
    {
        Tries = 3,
        Words = isTold ? RequestWords.StartUp(FinishGame) : RequestWords.StartUp(FinishGame) with { Token = "", Transport = "", Parse = "", Data = "" },
        Quits = FatalExits,
        IsComplete = reply => reply.items is { Length: > 0 },
        Done = reply => DataMgr.LoadMailData(reply.items![0].ID < 0 ? null : reply.items), // an empty mailbox has one row without a number
        Ended = Stop,
    }.Send();
}
