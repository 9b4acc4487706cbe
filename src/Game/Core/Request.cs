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
    /// <summary>The game is frozen and only its end is left. Busy flags stay set.</summary>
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
///     Says = { [9] = "error_nomail" },
///     Done = GameMgr.SSetGoods,
///     Ended = end => { CoverMgr.CoverRelease(); bLoading = end == End.Fatal; },
/// }.Send();
/// </code>
/// </summary>
public sealed partial class Request<T>(string path) where T : class
{
    /// <summary>Between two tries, and after a failed transfer once more. Real time, like all waits in here: at time scale 0 the cover would never go.</summary>
    static readonly Wait Pause = new WaitForRealSeconds(5);

    /// <summary>Encoded once; every try sends the same bytes.</summary>
    public object? Body { get; init; }

    /// <summary>Posts without a body record.</summary>
    public bool Posts { get; init; }

    /// <summary>Headers behind the standard ones.</summary>
    public (string, string)[] Headers { get; init; } = [];

    public int Tries { get; init; } = 1;

    /// <summary>Seconds between two looks at the network and at a running token refresh.</summary>
    public float Poll { get; init; } = 0.1f;

    /// <summary>Tells the player when there is no network, and waits for it.</summary>
    public bool AsksForNetwork { get; init; } = true;

    /// <summary>Shows nothing to the player but what ends the game.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>Runs also while the program is ending.</summary>
    public bool IsForced { get; init; }

    /// <summary>The error record comes ciphered like a reply.</summary>
    public bool HasCodedErrors { get; init; }

    /// <summary>Whether all parts that the feature needs are there.</summary>
    public Func<T, bool>? IsComplete { get; init; }

    /// <summary>Uses the reply.</summary>
    public Action<T>? Done { get; init; }

    /// <summary>Runs last on every way out, also when <see cref="Done"/> throws: covers and busy flags are given back here.</summary>
    public Action<End>? Ended { get; init; }

    /// <summary>Runs before the dialog of every failure: what was paid in advance is given back here. 0 is a failure without a code.</summary>
    public Action<int>? Failed { get; init; }

    /// <summary>The reply, for a routine that goes on by itself after <c>yield return request.Send()</c>.</summary>
    public T? Reply { get; private set; }

    /// <summary>Runs as a part of the caller's routine.</summary>
    public IEnumerator Send()
    {
        if (Global.bForceQuit && !IsForced)
            yield break;
        var end = End.Failed;
        try
        {
            if (AsksForNetwork)
                DataPassManager.Instance.CheckNetwork();
            var poll = new WaitForRealSeconds(Poll);
            while (!Network.IsReachable)
                yield return poll;
            while (DataMgr.Instance.iRefreshUserToken == DataMgr.N_Loading)
                yield return poll;

            var bytes = Body != null ? AsteriskCode.EncodeJson(Body) : Posts ? [] : null;
            for (var left = Tries - 1; left >= 0; left--)
            {
                if (left < Tries - 1)
                    yield return Pause;

                if (!DataMgr.Instance.HasFreshToken)
                {
                    if (left == 0)
                    {
                        Log.Warning($"{path}: token state {DataMgr.Instance.iRefreshUserToken}");
                        Fail(0, Words.Token);
                        break;
                    }
                    DataMgr.Instance.RefreshUserToken();
                    yield return Pause;
                    continue;
                }

                var transfer = Start(bytes);
                yield return transfer;
                if (transfer.Data == null)
                {
                    Log.Warning("Error: RecvDataFromServer");
                    if (left > 0)
                        yield return Pause;
                    else
                        Fail(0, Words.Transport);
                    continue;
                }
                if (Judge(transfer.Text.Trim(), last: left == 0) is { } judged)
                {
                    end = judged;
                    break;
                }
            }
        }
        finally { Ended?.Invoke(end); }
    }

    WebRequest Start(byte[]? bytes)
    {
        (string, string)[] headers = [.. DataMgr.Instance.RequestHeaders, .. Headers];
        var address = Global.PRE_URL + path;
        return bytes == null ? WebRequest.Get(address, headers) : WebRequest.Post(address, bytes, headers);
    }
}
