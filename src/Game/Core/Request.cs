using System.Collections;
using Engine;

namespace Game;

public enum RequestOutcome
{
    /// <summary>The reply was good and was used.</summary>
    Done,
    /// <summary>The request has failed, and the player may try again.</summary>
    Failed,
    /// <summary>The program has to end. Busy flags stay set.</summary>
    Fatal,
}

/// <summary>
/// A request to the game server: waits for the network and the sign-in token, sends, retries, checks for an error record, shows errors,
/// and always ends with <see cref="Ended"/>. Everything but the path has a default, so a feature only sets what is special about it.
/// With a <see cref="Body"/> it is a POST, otherwise a GET.
/// <code>
/// IEnumerator SvPostClaim(int id) => new Request&lt;jGoodsData&gt;(Global.URL_Claim)
/// {
///     Body = new jIdLvBody { dataId = id },
///     Covers = true,
///     Busy = on => bLoading = on,
///     ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_nomail" },
///     Done = GameMgr.SetGoods,
/// }.Send();
/// </code>
/// </summary>
public partial class Request<T>(string path) where T : class
{
    /// <summary>
    /// Wait between two tries; twice as long after a try without a token or a reply. In real time, like all waits here: at time scale 0 the cover would
    /// never disappear.
    /// </summary>
    static readonly Wait Pause = new WaitForRealSeconds(5);

    /// <summary>Wait between two checks of the network, and of a token that is being renewed.</summary>
    static readonly Wait Poll = new WaitForRealSeconds(0.1f);

    /// <summary>The record to send, or its bytes. It is encoded once, so that every try sends the same.</summary>
    public object? Body { get; init; }

    /// <summary>Creates the body when the request is sent, for bodies that earlier requests can still change. Needs a <see cref="DuplicateKey"/>.</summary>
    public Func<object>? CreateBody { get; init; }

    /// <summary>True for a POST without a body.</summary>
    public bool IsPost { get; init; }

    /// <summary>Headers in addition to the standard ones.</summary>
    public (string, string)[] Headers { get; init; } = [];

    /// <summary>False for requests without a signed-in user.</summary>
    public bool NeedsToken { get; init; } = true;

    public int Tries { get; init; } = 1;

    /// <summary>Whether a message tells the player that there is no network, while the request waits for one.</summary>
    public bool AsksForNetwork { get; init; } = true;

    /// <summary>True to send it even while the program is ending.</summary>
    public bool IsForced { get; init; }

    /// <summary>Blocks the player's input until the end of the request.</summary>
    public bool Covers { get; init; }

    /// <summary>Sets the feature's busy flag, and clears it at the end unless that is fatal.</summary>
    public Action<bool>? Busy { get; init; }

    /// <summary>Called last in every case, even when using the reply throws. Called once more if a lost reply arrives later.</summary>
    public Action<RequestOutcome>? Ended { get; init; }

    enum Progress
    {
        NotSent,
        /// <summary>The last try got no answer. The server may have done the work all the same.</summary>
        Sent,
        /// <summary>The server has answered with a problem of its own, such as a full disk.</summary>
        ServerFailed,
        /// <summary>The server has answered, with a reply or any other error.</summary>
        Answered,
    }

    Progress progress;

    /// <summary>The result; null until the last try has ended.</summary>
    RequestOutcome? outcome;

    /// <summary>True after <see cref="Send"/> has ended. Later tries run in the background and show no messages, except when a report is refused.</summary>
    bool isLate;

    /// <summary>The player who sent the request. After a change of the player it isn't sent again, and its reply isn't used.</summary>
    PlayerState? sender;

    bool IsOfPreviousPlayer => sender != DataMgr.PlayerState;

    /// <summary>What is sent; null for a GET.</summary>
    byte[]? Bytes
    {
        get
        {
            if (CreateBody != null)
                return AsteriskCode.EncodeJson(CreateBody());
            return field ??= Body switch
            {
                byte[] bytes => bytes,
                null when IsPost => [],
                null => null,
                _ => AsteriskCode.EncodeJson(Body),
            };
        }
    }

    bool IsStoppedByQuit => Global.bForceQuit && !IsForced;

    /// <summary>
    /// Sends the request. It runs independently of the caller, which only waits for it: even if the caller's screen closes, the reply is used,
    /// and cover and busy flag are released.
    /// </summary>
    public IEnumerator Send()
    {
        var sending = SingleMgr.Instance.Run(SendWithRetries());
        while (!sending.IsDone)
            yield return Wait.EndOfFrame; // a wait for the routine itself would end a frame later, and a start sends many requests one after another
    }

    IEnumerator SendWithRetries()
    {
        if (IsStoppedByQuit)
        {
            Ended?.Invoke(RequestOutcome.Fatal);
            yield break;
        }
        sender = DataMgr.PlayerState;
        if (IsKept)
            UnconfirmedRequests.Save(path, Body, IdempotencyKey, UndoneIfUnanswered);
        var hold = Covers ? CoverMgr.TakeHold() : default;
        CoverMgr.CountRequest(change: 1);
        Busy?.Invoke(true);
        try
        {
            if (!MustBeDelivered) // a report doesn't wait: it is pending until it can be sent
                yield return WaitForNetwork();
            for (var triesLeft = Tries - 1; outcome == null; triesLeft--)
            {
                var isLastTry = triesLeft <= 0;
                yield return IsQueued ? SendQueued(isLastTry) : Try(isLastTry);
                if (outcome == null)
                    yield return Pause;
            }
        }
        finally
        {
            CoverMgr.CountRequest(change: -1);
            hold.Release();
            if (outcome != RequestOutcome.Fatal)
                Busy?.Invoke(false);
            Finish();
            isLate = true;
        }
    }

    void Finish()
    {
        // Reports of fights in the special dungeon have the callback Failed, which undoes the fight here if the server can't store it. The next start must not
        // send such a report, otherwise the server would count the fight after all.
        var isUndoneHere = Failed != null;
        var isLeftToNextStart = MustBeDelivered && progress == Progress.ServerFailed && !isUndoneHere;
        var isSettled = !IsPending && !isLeftToNextStart && outcome != RequestOutcome.Fatal; // after a fatal end the next start tries again, too
        if (IsKept && isSettled && !IsOfPreviousPlayer)
            ConnectDBMgr.DeleteUnconfirmed(path);
        Ended?.Invoke(outcome ?? RequestOutcome.Failed);
    }

    IEnumerator WaitForNetwork()
    {
        if (AsksForNetwork)
            DataPassManager.Instance.CheckNetwork();
        while (!Network.IsReachable)
            yield return Poll;
    }

    IEnumerator Try(bool isLastTry)
    {
        if (NeedsToken && !DataMgr.Instance.HasFreshToken)
            DataMgr.Instance.RefreshUserToken(); // does nothing if a renewal is already under way
        while (NeedsToken && DataMgr.Instance.iRefreshUserToken == DataMgr.N_Loading) // the state of the token: being renewed
            yield return Poll;
        var isOutdated = IsOfPreviousPlayer && !IsForced; // the report of a sign-out is forced: it is still sent
        if (IsStoppedByQuit || isOutdated)
        {
            outcome = IsStoppedByQuit ? RequestOutcome.Fatal : RequestOutcome.Failed;
            yield break;
        }
        if (NeedsToken && !DataMgr.Instance.HasFreshToken)
        {
            Log.Warning($"{path}: token state {DataMgr.Instance.iRefreshUserToken}");
            var isOffline = DataMgr.Instance.iRefreshUserToken == DataMgr.N_Internet;
            if (isLastTry)
                outcome = FailUnanswered(isOffline ? FailureTexts.Transport : FailureTexts.Token);
            else
                yield return Pause; // in addition to the pause after each try
            yield break;
        }

        progress = Progress.Sent;
        (string, string)[] headers = [.. DataMgr.Instance.RequestHeaders(NeedsToken), .. Headers];
        if (IdempotencyKey != "")
            headers = [.. headers, (Global.HEADER_IdempotencyKey, IdempotencyKey)];
        if (isLate && UndoneIfUnanswered)
            headers = [.. headers, (Global.HEADER_Undo, "1")];
        var address = Global.PRE_URL + path;
        var bytes = Bytes;
        var transfer = bytes == null ? WebRequest.Get(address, headers) : WebRequest.Post(address, bytes, headers);
        yield return transfer;
        // A late reply waits until it disturbs nothing. Only behind the cover it is used at once, although CanShowLateReply is false then: the request that
        // covers the screen may wait for it.
        while (isLate && !RequestQueue.CanShowLateReply && !CoverMgr.IsCoverOn())
            yield return Poll;
        if (IsOfPreviousPlayer)
        {
            outcome = RequestOutcome.Failed;
            yield break;
        }
        if (transfer.Data == null)
        {
            Log.Warning("Error: RecvDataFromServer");
            if (isLastTry)
                outcome = FailUnanswered(FailureTexts.Transport);
            else
                yield return Pause; // in addition to the pause after each try
            yield break;
        }

        var replyOutcome = EvaluateReply(transfer.Text.Trim(), isLastTry);
        if (replyOutcome == RequestOutcome.Done && Reply == null)
            DoneWithoutData?.Invoke();
        else if (replyOutcome == RequestOutcome.Done)
        {
            Done?.Invoke(Reply!);
            if (Steps != null)
                yield return Steps(Reply!);
        }
        outcome = replyOutcome;
    }

    /// <summary>
    /// Ends the request when the last try got no usable reply. If a report will be sent again in the background, the message says so. For other requests
    /// it says so only when the reply is missing.
    /// </summary>
    RequestOutcome FailUnanswered(FailureText message)
    {
        if (isLate)
            return RequestOutcome.Failed;
        if (message.Text == "")
            return Fail(message); // a request without messages stays silent, also when it will be sent again
        var isReportPending = MustBeDelivered && IsPending;
        var isReplyMissing = message == FailureTexts.Transport; // this message is only used without a reply
        var isResultPending = IsRetriedInBackground && isReplyMissing;
        var isSentAgain = isReportPending || isResultPending;
        return Fail(isSentAgain ? "msg_networknst" : message);
    }
}
