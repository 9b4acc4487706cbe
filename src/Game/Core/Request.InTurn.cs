using System.Collections;
using System.Security.Cryptography;
using Engine;

namespace Game;

/// <summary>What happens when the answer gets lost, and in which order the player's requests go out (see <see cref="Turns"/>).</summary>
public partial class Request<T> : IUnheard
{
    readonly bool? isInTurn;

    /// <summary>For requests that pay, claim or change something: they are sent one after the other. Usually these are the ones that keep the player waiting.</summary>
    public bool IsInTurn { get => isInTurn ?? Covers; init => isInTurn = value; }

    /// <summary>It reports something that has already happened in the game, such as the end of a run. So the server has to get it, if need be at the next start.</summary>
    public bool MustBeTold { get; init; }

    /// <summary>A player who got no answer doesn't want it any more. Sent again, it asks the server to undo what the first try may have done.</summary>
    public bool TakesBack { get; init; }

    /// <summary>Names what the player has asked for, if the body can differ although he asks for the same again.</summary>
    public string? Deed { get; init; }

    /// <summary>By this number the server recognises a request that is sent again, and repeats its answer instead of doing it twice. Without one a lost answer isn't asked for.</summary>
    public string Number { get => field ??= IsInTurn ? RandomNumberGenerator.GetHexString(16) : ""; init; }

    bool IsUnheard => !isAnswered && (MustBeTold || isAsked && Number != "");

    bool IUnheard.IsHeard => !IsUnheard;

    /// <summary>It is noted in the save file until it is answered, for the next start (see <see cref="Untold"/>).</summary>
    bool IsKept => MustBeTold || TakesBack;

    /// <summary>The answer is lost for now, but will be asked for again: what the player wanted comes later, by itself.</summary>
    bool Follows => IsInTurn && IsUnheard && !TakesBack;

    string Question => Deed ?? path + Convert.ToBase64String(Bytes ?? []);

    IEnumerator InTurn(bool isLast)
    {
        var turns = asker!.Turns;
        var last = turns.Last; // before the wait, as its answer may come meanwhile
        yield return turns.Wait(isPressed: Covers || Busy != null);
        using (turns.Take())
        {
            yield return turns.Hear(before: this);
            if (end != null)
                yield break; // another request came between two tries, and asked for this answer first
            if (!turns.IsNext(this) || !Network.IsReachable)
                end = isLast || !Network.IsReachable ? Unheard(Words.Transport) : null;
            else if (last is Request<T> { end: End.Done, TakesBack: false } same && same.Question == Question)
                (end, Reply) = (End.Done, same.Reply); // the player has pressed the same again, and its answer has just come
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
