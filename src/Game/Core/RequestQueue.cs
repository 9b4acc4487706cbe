using System.Collections;
using Engine;

namespace Game;

sealed partial class PlayerState
{
    public RequestQueue Requests = new();
}

/// <summary>A request that still needs a reply: the reply got lost, or the request couldn't be sent.</summary>
interface IPendingRequest
{
    bool IsPending { get; }

    /// <summary>Sends the request again in the background.</summary>
    IEnumerator Retry();
}

/// <summary>
/// A queue for the player's requests that pay, claim or change something. They are sent one after the other. A request whose reply got lost
/// is pending. It is repeated every few seconds, and always before the next one. So the server gets all requests in the order of the player's presses,
/// needs to remember only its last replies, and the game gets every reply.
/// </summary>
sealed class RequestQueue
{
    /// <summary>Wait between two checks for the turn.</summary>
    static readonly Wait Poll = new WaitForRealSeconds(0.1f);
    /// <summary>Wait between two retries of pending requests.</summary>
    static readonly Wait Pause = new WaitForRealSeconds(5);

    /// <summary>The pending requests, oldest first. Only the oldest may have reached the server; the others have never been sent.</summary>
    readonly List<IPendingRequest> pending = [];

    Work? retrying;

    /// <summary>True while a request is under way. All others wait.</summary>
    public bool IsSending { get; private set; }

    public bool AreAllAnswered => pending.Count == 0;

    public IPendingRequest? LastPending => pending.LastOrDefault();

    /// <summary>
    /// Whether late replies may be used now. They can open a window, so not over a price, which they may change, nor below a message,
    /// not during a run, a story or a rebirth, and not while the player presses something or waits for another request.
    /// </summary>
    public static bool CanShowLateReply
    {
        get
        {
            var isScreenFree = GameUIMgr.curMgr is { IsPriceOpen: false, IsDialogOpen: false, IsSideFightOpen: false };
            var isStoryOrRebirth = AdvConnectMgr.SIsPlaying || ReinMgr.SIsRein;
            var isPlayerBusy = Input.Touch != null || CoverMgr.IsCoverOn();
            return isScreenFree && !isStoryOrRebirth && !isPlayerBusy;
        }
    }

    /// <param name="isPlayerWaiting">
    /// True when the player waits for it. Others wait until late replies may be used: before a request is sent, the pending ones are repeated, and their
    /// replies can open windows.
    /// </param>
    public IEnumerator WaitForTurn(bool isPlayerWaiting)
    {
        while (!MaySend())
            yield return Poll;

        bool MaySend() => !IsSending && (isPlayerWaiting || AreAllAnswered || CanShowLateReply);
    }

    /// <summary>Takes the turn. No other request is sent until the result is disposed of.</summary>
    public Turn Lock()
    {
        IsSending = true;
        return new(this);
    }

    public readonly struct Turn(RequestQueue queue) : IDisposable
    {
        public void Dispose() => queue.IsSending = false;
    }

    /// <summary>True when no older request is pending.</summary>
    public bool IsNext(IPendingRequest request) => AreAllAnswered || pending[0] == request;

    /// <summary>Repeats the pending requests, oldest first, until one gets no reply again.</summary>
    /// <param name="before">The request at which to stop, as its sender is about to send it.</param>
    public IEnumerator RetryPending(IPendingRequest? before = null)
    {
        while (Network.IsReachable && !AreAllAnswered && pending[0] != before)
        {
            var first = pending[0];
            yield return SingleMgr.Instance.Run(first.Retry());
            if (first.IsPending)
                yield break;
            pending.Remove(first);
        }
    }

    /// <summary>To be called after each try. Adds or removes the request, and starts the retries if any are pending.</summary>
    public void UpdatePending(IPendingRequest request)
    {
        if (!request.IsPending)
            pending.Remove(request);
        else if (!pending.Contains(request))
            pending.Add(request);
        var isRetrying = retrying is { IsDone: false };
        if (!AreAllAnswered && !isRetrying)
            retrying = SingleMgr.Instance.Run(RetryPendingLater());
    }

    IEnumerator RetryPendingLater()
    {
        while (!AreAllAnswered && DataMgr.PlayerState.Requests == this)
        {
            yield return Pause;
            if (IsSending || !CanShowLateReply)
                continue;
            using (Lock())
                yield return RetryPending();
        }
    }
}
