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

    /// <summary>Between two looks at the network, at a token that is renewed, and at the request before this one.</summary>
    static readonly Wait Poll = new WaitForRealSeconds(0.1f);

    /// <summary>Encoded once, unless it is bytes; every try sends the same ones.</summary>
    public object? Body { get; init; }

    /// <summary>In place of a body that what stands before it in turn may still change; needs a <see cref="Deed"/>.</summary>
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
    /// Asks until somebody answers, because without an answer nobody knows how things stand. After the tries the player hears of it and
    /// gets the screen back; the busy flag stays set.
    /// </summary>
    public bool Insists { get; init; }

    /// <summary>Once the player has got the screen back, the answer comes too late for him: from then on the server is asked to undo what it may have done.</summary>
    public bool TakesBack { get; init; }

    /// <summary>Runs when the player gets the screen back before there is an answer.</summary>
    public Action? Late { get; init; }

    /// <summary>Runs last on every way out, also when using the reply throws.</summary>
    public Action<End>? Ended { get; init; }

    /// <summary>Nothing while it has to be tried again.</summary>
    End? end;

    CoverMgr.Hold hold;
    bool isLate;

    /// <summary>The server itself has spoken, whatever it said. What can't be read may come from somebody on the way.</summary>
    bool isHeard;

    /// <summary>It has gone out at least once.</summary>
    bool isAsked;

    /// <summary>Runs without cover, busy flag and dialogs: the player has heard of it already, and goes on meanwhile.</summary>
    bool isUnseen;

    /// <summary>Whose request it is: another player must neither ask for it nor get its reply.</summary>
    Mine? asker;

    bool IsOfAnother => asker != DataMgr.mine;

    byte[]? Bytes => Body as byte[] ?? ((BodyNow?.Invoke() ?? Body) is { } body ? AsteriskCode.EncodeJson(body) : Posts ? [] : null);

    bool IsTooLate => Global.bForceQuit && !IsForced;

    /// <summary>
    /// The caller only waits for it: whatever happens to the screen that asked, the exchange goes on, its reply is booked, and cover
    /// and busy flag are given back.
    /// </summary>
    public IEnumerator Send()
    {
        yield return SingleMgr.Instance.Run(IsInTurn ? InTurn() : Exchange());
    }

    IEnumerator Exchange()
    {
        if (IsTooLate)
        {
            Ended?.Invoke(End.Fatal);
            yield break;
        }
        (end, asker, isLate, isHeard) = (null, DataMgr.mine, false, false);
        hold = Covers && !isUnseen ? CoverMgr.Take() : default;
        CoverMgr.CountExchange(1);
        try
        {
            SetBusy(true);
            yield return WaitForLine();
            var bytes = Bytes;
            for (var left = Tries - 1; end == null; left--)
            {
                yield return Try(bytes, isLast: left <= 0);
                if (end == null)
                    yield return Pause;
            }
        }
        finally
        {
            CoverMgr.CountExchange(-1);
            hold.Release();
            if (end != End.Fatal)
                SetBusy(false);
            Ended?.Invoke(end ?? End.Failed);
        }
    }

    void SetBusy(bool on)
    {
        if (!isUnseen)
            Busy?.Invoke(on);
    }

    IEnumerator WaitForLine()
    {
        if (AsksForNetwork && !isUnseen)
            DataPassManager.Instance.CheckNetwork();
        while (!Network.IsReachable)
        {
            if (Insists && !TakesBack) // which has nothing to take back yet
                LetGo();
            yield return Poll;
        }
        if (NeedsToken && DataMgr.Instance.iRefreshUserToken == DataMgr.N_Internet)
            DataMgr.Instance.RefreshUserToken(); // only the network was missing
        while (NeedsToken && DataMgr.Instance.iRefreshUserToken == DataMgr.N_Loading)
            yield return Poll;
    }

    IEnumerator Try(byte[]? bytes, bool isLast)
    {
        if (IsTooLate || IsOfAnother && !IsForced)
        {
            end = IsTooLate ? End.Fatal : End.Failed;
            yield break;
        }
        if (NeedsToken && !DataMgr.Instance.HasFreshToken)
        {
            Log.Warning($"{path}: token state {DataMgr.Instance.iRefreshUserToken}");
            if (isLast && (end = Unheard(Words.Token)) != null)
                yield break;
            DataMgr.Instance.RefreshUserToken();
            yield return Pause;
            yield break;
        }

        var (question, number) = Exchanges.Begin(path, bytes);
        isAsked = true;
        (string, string)[] headers = [.. DataMgr.Instance.RequestHeaders(NeedsToken), (Global.HEADER_Exchange, number), .. Headers];
        if (isLate && TakesBack)
            headers = [.. headers, (Global.HEADER_Back, "1")];
        var address = Global.PRE_URL + path;
        var transfer = bytes == null ? WebRequest.Get(address, headers) : WebRequest.Post(address, bytes, headers);
        yield return transfer;
        if (IsOfAnother)
        {
            end = End.Failed;
            yield break;
        }
        if (transfer.Data == null)
        {
            Log.Warning("Error: RecvDataFromServer");
            if (!isLast || (end = Unheard(Words.Transport)) == null)
                yield return Pause;
            yield break;
        }

        var judged = Judge(transfer.Text.Trim(), isLast);
        if (isHeard)
            Exchanges.Answered(question);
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
    /// <returns>Nothing when it is asked again.</returns>
    End? Unheard(RequestWord word)
    {
        if (!Insists)
            return Fail(word);
        if (!isLate)
            Dialogs.Show(word.In(null));
        LetGo();
        return null;
    }

    void LetGo()
    {
        if (isLate)
            return;
        isLate = true;
        hold.Release();
        hold = default;
        Late?.Invoke();
    }
}
