using System.Collections;
using System.Diagnostics;

namespace Game;

/// <summary>Loads the balance numbers, the tables, the trophies and the mailbox.</summary>
public abstract partial class BootScreen
{
    protected IEnumerator LoadConstData()
    {
        StatusKey = "loading_system";
        // The price is 0 if the reply has no balance numbers.
        var request = StartUpRequest<JsonConstData>(Global.URL_ConstInfo, isComplete: reply => reply.PRICE_CharGacha != 0);
        yield return request.Send();
        var numbers = request.Reply;
        if (numbers == null)
            yield break;
        DataMgr.constData = numbers.ToSConstData();
        ReportStep(AnalyticsMgr.EventLoadConstData);
    }

    protected IEnumerator LoadSystemData()
    {
        // Checks only the first table: without it the reply is incomplete.
        var request = StartUpRequest<JsonSystemData>(Global.URL_SystemInfo, isComplete: reply => reply.reinDatas is [not null, ..]);
        yield return request.Send();
        var tables = request.Reply;
        if (tables == null)
            yield break;
        yield return RunWithProgress(DataMgr.LoadSystemData(tables), progress: 0.04f);
        ReportStep(AnalyticsMgr.EventLoadSysData);
    }

    /// <summary>Runs the steps of a load, several in a frame until <see cref="StepTime"/> is over.</summary>
    /// <param name="progress">What each step adds to the progress bar.</param>
    protected IEnumerator RunWithProgress(IEnumerator steps, float progress)
    {
        var begun = Stopwatch.GetTimestamp();
        while (steps.MoveNext())
        {
            fProgress += progress;
            if (steps.Current == null && Stopwatch.GetElapsedTime(begun).TotalMilliseconds < StepTime)
                continue;
            yield return steps.Current;
            begun = Stopwatch.GetTimestamp();
        }
    }

    /// <summary>Milliseconds of each frame for loading. A frame has 33, and drawing needs some of them.</summary>
    const double StepTime = 16;

    /// <summary>
    /// Messages for requests whose reply the game can start without. Only an error that the server reports ends the start, with a message.
    /// </summary>
    FailureTexts OnlyServerErrors => FailureTexts.None with { Code = FailureTexts.StartUp(FinishGame).Code };

    /// <summary>Loads the state of all trophies.</summary>
    protected IEnumerator SvGetCharAchAll() => new Request<JsonCharAchPlayData>(Global.URL_CharAchRefreshAll)
    {
        Tries = 3,
        HasEncryptedErrors = true,
        FailureTexts = OnlyServerErrors,
        QuitActions = FatalExits,
        IsComplete = reply => reply.items is { Length: > 0 },
        Done = reply => DataMgr.LoadCharAchPlayData(reply.items),
        Ended = outcome =>
        {
            DataMgr.LoadCharAchPlayData(null); // without a reply the game shows no trophies. After Done this does nothing, as only the first call counts
            StopIfFatal(outcome);
        },
    }.Send();

    /// <param name="isRequired">False if the game can start without the mailbox, which it loads again when it opens.</param>
    protected IEnumerator SvGetMailAll(bool isRequired) => new Request<JsonMailData>(Global.URL_MailGetAll)
    {
        Tries = 3,
        FailureTexts = isRequired ? FailureTexts.StartUp(FinishGame) : OnlyServerErrors,
        QuitActions = FatalExits,
        IsComplete = reply => reply.items is { Length: > 0 },
        Done = reply => DataMgr.LoadMailData(reply.items![0].ID < 0 ? null : reply.items), // an empty mailbox has a single row with a negative ID
        Ended = StopIfFatal,
    }.Send();
}
