using System.Collections;
using Engine;

namespace Game;

/// <summary>How an exchange with the game server ended.</summary>
public enum End
{
    /// <summary>The reply was good and has been used.</summary>
    Done,
    /// <summary>Nothing changed; the player may try again.</summary>
    Failed,
    /// <summary>Only the end of the program is left. Busy flags stay set.</summary>
    Fatal,
}

/// <summary>
/// One exchange with the game server: waits for the network and the sign-in token, sends, tries again, reads the error
/// record first, shows what went wrong, and always ends with <see cref="Ended"/>. Everything but the path has a default;
/// a feature names only what is special about it. With a <see cref="Body"/> it posts, else it gets.
/// <code>
/// IEnumerator SvPostClaim(int id) => new Request&lt;jGoodsData&gt;(Global.URL_Claim)
/// {
///     Body = new jIdLvBody { dataId = id },
///     Covers = true,
///     Busy = on => bLoading = on,
///     Says = { [ERROR_503_INVALID_DATA] = "error_nomail" },
///     Done = GameMgr.SSetGoods,
/// }.Send();
/// </code>
/// </summary>
public partial class Request<T>(string path) where T : class
{
    /// <summary>Between two tries, and after a failed transfer once more. Real time, like all waits in here: at time scale 0 the cover would never go.</summary>
    static readonly Wait Pause = new WaitForRealSeconds(5);

    /// <summary>Between two looks at the network, and at a token that is renewed.</summary>
    static readonly Wait Poll = new WaitForRealSeconds(0.1f);

    /// <summary>Encoded once, unless it is bytes; every try sends the same ones.</summary>
    public object? Body { get; init; }

    /// <summary>Makes the body only when it is sent, if requests that go out before can still change it. Needs a <see cref="Deed"/>.</summary>
    public Func<object>? BodyNow { get; init; }

    /// <summary>Posts without a body record.</summary>
    public bool Posts { get; init; }

    /// <summary>Headers behind the standard ones.</summary>
    public (string, string)[] Headers { get; init; } = [];

    /// <summary>Without it nobody need be signed in, and the server doesn't hear who asks.</summary>
    public bool NeedsToken { get; init; } = true;

    public int Tries { get; init; } = 1;

    /// <summary>Tells the player when there is no network, and waits for it.</summary>
    public bool AsksForNetwork { get; init; } = true;

    /// <summary>Runs also while the program is ending.</summary>
    public bool IsForced { get; init; }

    /// <summary>Keeps the player's hands off the screen until the end.</summary>
    public bool Covers { get; init; }

    /// <summary>Sets the feature's busy flag, and clears it at the end unless that is fatal.</summary>
    public Action<bool>? Busy { get; init; }

    /// <summary>
    /// Runs last on every way out, also when using the reply throws. It runs once more if a lost answer arrives later.
    /// </summary>
    public Action<End>? Ended { get; init; }

    /// <summary>How it ended; null while it has to be tried again.</summary>
    End? end;

    /// <summary>The server has answered, if only with a refusal. What can't be read is no answer: it may come from something on the way, as the login page of a hotel's network.</summary>
    bool isAnswered;

    /// <summary>The server has answered that it can't do anything now, as with a full disk.</summary>
    bool hasServerFailed;

    /// <summary>It has gone out at least once.</summary>
    bool isAsked;

    /// <summary>The player has read that no answer came, and does something else by now: later tries show no messages.</summary>
    bool isLate;

    /// <summary>Whose request it is: another player must neither ask for it nor get its reply.</summary>
    Mine? asker;

    bool IsOfAnother => asker != DataMgr.mine;

    byte[]? Bytes => BodyNow != null ? AsteriskCode.EncodeJson(BodyNow()) : field ??= Body as byte[] ?? (Body != null ? AsteriskCode.EncodeJson(Body) : Posts ? [] : null);

    bool IsTooLate => Global.bForceQuit && !IsForced;

    /// <summary>
    /// The caller only waits for it: whatever happens to the screen that asked, the exchange goes on, its reply is booked, and cover
    /// and busy flag are given back.
    /// </summary>
    public IEnumerator Send()
    {
        yield return SingleMgr.Instance.Run(Ask());
    }

    IEnumerator Ask()
    {
        if (IsTooLate)
        {
            Ended?.Invoke(End.Fatal);
            yield break;
        }
        asker = DataMgr.mine;
        if (IsKept)
            Untold.Keep(path, Body, Number, TakesBack);
        var hold = Covers ? CoverMgr.Take() : default;
        CoverMgr.CountExchange(1);
        Busy?.Invoke(true);
        try
        {
            if (Network.IsReachable || !MustBeTold)
                yield return WaitForLine();
            for (var left = Tries - 1; end == null; left--)
            {
                yield return IsInTurn ? InTurn(isLast: left <= 0) : Try(isLast: left <= 0);
                if (end == null)
                    yield return Pause;
            }
        }
        finally
        {
            CoverMgr.CountExchange(-1);
            hold.Release();
            if (end != End.Fatal)
                Busy?.Invoke(false);
            Finish();
            isLate = true;
        }
    }

    void Finish()
    {
        var isLeftToTell = MustBeTold && hasServerFailed && Failed == null; // the next start tries once more, unless it was undone here
        if (IsKept && !IsUnheard && end != End.Fatal && !IsOfAnother && !isLeftToTell)
            ConnectDBMgr.ForgetUntold(path);
        Ended?.Invoke(end ?? End.Failed);
    }

    IEnumerator WaitForLine()
    {
        if (AsksForNetwork)
            DataPassManager.Instance.CheckNetwork();
        while (!Network.IsReachable)
            yield return Poll;
    }

    IEnumerator Try(bool isLast)
    {
        if (NeedsToken && !DataMgr.Instance.HasFreshToken)
            DataMgr.Instance.RefreshUserToken(); // unless that is under way
        while (NeedsToken && DataMgr.Instance.iRefreshUserToken == DataMgr.N_Loading)
            yield return Poll;
        if (IsTooLate || IsOfAnother && !IsForced)
        {
            end = IsTooLate ? End.Fatal : End.Failed;
            yield break;
        }
        if (NeedsToken && !DataMgr.Instance.HasFreshToken)
        {
            Log.Warning($"{path}: token state {DataMgr.Instance.iRefreshUserToken}");
            if (isLast)
                end = Unheard(DataMgr.Instance.iRefreshUserToken == DataMgr.N_Internet ? Words.Transport : Words.Token);
            else
                yield return Pause;
            yield break;
        }

        (isAsked, isAnswered) = (true, false);
        (string, string)[] headers = [.. DataMgr.Instance.RequestHeaders(NeedsToken), .. Headers];
        if (Number != "")
            headers = [.. headers, (Global.HEADER_Exchange, Number)];
        if (isLate && TakesBack)
            headers = [.. headers, (Global.HEADER_Back, "1")];
        var (address, bytes) = (Global.PRE_URL + path, Bytes);
        var transfer = bytes == null ? WebRequest.Get(address, headers) : WebRequest.Post(address, bytes, headers);
        yield return transfer;
        while (isLate && !Turns.MayHear && !CoverMgr.IsCoverOn())
            yield return Poll; // a late answer waits until it disturbs nothing. If the player waits for another request, it is used at once
        if (IsOfAnother)
        {
            end = End.Failed;
            yield break;
        }
        if (transfer.Data == null)
        {
            Log.Warning("Error: RecvDataFromServer");
            if (isLast)
                end = Unheard(Words.Transport);
            else
                yield return Pause;
            yield break;
        }

        var judged = Judge(transfer.Text.Trim(), isLast);
        if (judged == End.Done && Reply == null)
        {
            Nothing?.Invoke();
        }
        else if (judged == End.Done)
        {
            Done?.Invoke(Reply!);
            if (Steps != null)
                yield return Steps(Reply!);
        }
        end = judged;
    }

    /// <summary>No answer came, also to the last try.</summary>
    End Unheard(RequestWord word) => isLate ? End.Failed : Fail(MustBeTold && IsUnheard || Follows && word == Words.Transport && word.Text != "" ? "msg_networknst" : word);
}
