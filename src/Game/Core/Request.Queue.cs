using System.Collections;
using System.Security.Cryptography;
using Engine;

namespace Game;

/// <summary>Order and retries of the player's requests (see <see cref="RequestQueue"/>).</summary>
public partial class Request<T> : IPendingRequest
{
    readonly bool? isQueued;

    /// <summary>True for requests that pay, claim or change something: they are sent one after the other. By default those that cover the screen.</summary>
    public bool IsQueued { get => isQueued ?? Covers; init => isQueued = value; }

    /// <summary>True for a report of what has already happened in the game, such as the end of a run. It is sent until the server has it.</summary>
    public bool MustBeDelivered { get; init; }

    /// <summary>True when the player doesn't want the result any more after a missing reply. A retry then asks the server to undo the first try.</summary>
    public bool UndoneIfUnanswered { get; init; }

    /// <summary>Identifies what the player has asked for, if the body can differ although he asks for the same again.</summary>
    public string? DuplicateKey { get; init; }

    /// <summary>
    /// Identifies the request. When the server gets the same key again, it repeats its reply instead of doing the work twice.
    /// Without a key a lost reply isn't requested again.
    /// </summary>
    public string IdempotencyKey { get => field ??= IsQueued ? RandomNumberGenerator.GetHexString(16) : ""; init; }

    /// <summary>True while the request still has to be sent, or sent again for its lost reply.</summary>
    bool IsPending => progress switch
    {
        Progress.NotSent => MustBeDelivered,
        Progress.Sent => MustBeDelivered || IdempotencyKey != "",
        _ => false, // also for a report that the server couldn't store: it is left to the next start, see Finish
    };

    bool IPendingRequest.IsPending => IsPending;

    /// <summary>True when the save file keeps the request until it is answered, for the next start (see <see cref="UnconfirmedRequests"/>).</summary>
    bool IsKept => MustBeDelivered || UndoneIfUnanswered;

    /// <summary>True when a lost reply will be requested again in the background, so that the result comes later by itself.</summary>
    bool IsRetriedInBackground => IsQueued && IsPending && !UndoneIfUnanswered;

    string DuplicateId => DuplicateKey ?? path + Convert.ToBase64String(Bytes ?? []);

    IEnumerator SendQueued(bool isLastTry)
    {
        var queue = sender!.Requests;
        // The player may have pressed the same before and got no reply. Read before the wait, because that reply may arrive meanwhile.
        var possibleFirstPress = queue.LastPending;
        var isPlayerWaiting = Covers || Busy != null; // others run without the player noticing
        yield return queue.WaitForTurn(isPlayerWaiting);
        using (queue.Lock())
        {
            yield return queue.RetryPending(before: this);
            if (outcome != null)
                yield break; // while this request waited, another one had its turn and has retried it
            var firstPress = FindAnsweredFirstPress(possibleFirstPress);
            if (!Network.IsReachable) // ends at once, also with tries left, so that the player isn't kept waiting
                outcome = FailUnanswered(FailureTexts.Transport);
            else if (!queue.IsNext(this)) // an older request still has no reply, so this one must not be sent
                outcome = isLastTry ? FailUnanswered(FailureTexts.Transport) : null;
            else if (firstPress != null)
            {
                // The callback Done isn't called again: the first press has already used this reply.
                outcome = RequestOutcome.Done;
                Reply = firstPress.Reply;
            }
            else
                yield return Try(isLastTry);
            queue.UpdatePending(this);
        }
    }

    /// <summary>
    /// A player who gets no reply presses the same again. If the reply to the first press has come meanwhile, it counts for both, and this returns the first
    /// request. Otherwise it returns null.
    /// </summary>
    Request<T>? FindAnsweredFirstPress(IPendingRequest? possibleFirstPress)
    {
        // The reply of an undone request says only that the server has undone it, so that can't be the result of a new press.
        if (possibleFirstPress is not Request<T> { outcome: RequestOutcome.Done, UndoneIfUnanswered: false } first)
            return null;
        return first.DuplicateId == DuplicateId ? first : null;
    }

    IEnumerator IPendingRequest.Retry()
    {
        outcome = null;
        // Send may only be pausing between two tries, and then tries again itself. So this is the last try only if Send has ended (isLate).
        try { yield return Try(isLastTry: isLate); }
        finally
        {
            if (isLate && !IsPending)
            {
                Finish();
                GameUIMgr.curMgr?.ClosePrices(); // they may have changed
            }
        }
    }
}
