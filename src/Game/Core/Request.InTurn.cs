using System.Collections;
using System.Security.Cryptography;
using Engine;

namespace Game;

/// <summary>Order and retries of the player's requests (see <see cref="Turns"/>).</summary>
public partial class Request<T> : IUnheard
{
    readonly bool? isInTurn;

    /// <summary>True for requests that pay, claim or change something: they are sent one after the other. By default those that cover the screen.</summary>
    public bool IsInTurn { get => isInTurn ?? Covers; init => isInTurn = value; }

    /// <summary>True for a report of what has already happened in the game, such as the end of a run. It is sent until the server has it.</summary>
    public bool MustBeTold { get; init; }

    /// <summary>True when the player doesn't want the result any more after a missing reply. A retry then asks the server to undo the first try.</summary>
    public bool TakesBack { get; init; }

    /// <summary>Identifies what the player has asked for, if the body can differ although he asks for the same again.</summary>
    public string? Deed { get; init; }

    /// <summary>
    /// Identifies the request. When the server gets the same number again, it repeats its reply instead of doing the work twice.
    /// Without a number a lost reply isn't requested again.
    /// </summary>
    public string Number { get => field ??= IsInTurn ? RandomNumberGenerator.GetHexString(16) : ""; init; }

    bool IsUnheard => !isAnswered && (MustBeTold || isAsked && Number != "");

    bool IUnheard.IsHeard => !IsUnheard;

    /// <summary>True when the save file keeps the request until it is answered, for the next start (see <see cref="Untold"/>).</summary>
    bool IsKept => MustBeTold || TakesBack;

    /// <summary>True when a lost reply will be requested again in the background, so that the result comes later by itself.</summary>
    bool Follows => IsInTurn && IsUnheard && !TakesBack;

    string Question => Deed ?? path + Convert.ToBase64String(Bytes ?? []);

    IEnumerator InTurn(bool isLast)
    {
        var turns = asker!.Turns;
        var last = turns.Last; // read before the wait, as its reply may arrive meanwhile
        yield return turns.Wait(isPressed: Covers || Busy != null);
        using (turns.Take())
        {
            yield return turns.Hear(before: this);
            if (end != null)
                yield break; // another request was sent between two tries, and has requested this reply first
            if (!turns.IsNext(this) || !Network.IsReachable)
                end = isLast || !Network.IsReachable ? Unheard(Words.Transport) : null;
            else if (last is Request<T> { end: End.Done, TakesBack: false } same && same.Question == Question)
                (end, Reply) = (End.Done, same.Reply); // the player has pressed the same again, and the reply to the first press has just come
            else
                yield return Try(isLast);
            turns.Note(this);
        }
    }

    IEnumerator IUnheard.Again()
    {
        end = null;
        try { yield return Try(isLast: isLate); }
        finally
        {
            if (isLate && !IsUnheard)
            {
                Finish();
                GameUIMgr.curMgr?.ClosePrices(); // they may have changed
            }
        }
    }
}
