using System.Collections;
using System.Security.Cryptography;
using Engine;

namespace Game;

/// <summary>Its place among the player's other requests, see <see cref="Turns"/>.</summary>
public partial class Request<T> : IUnheard
{
    readonly bool? isInTurn;

    /// <summary>For whatever pays, claims or changes something. All that keeps the player waiting is, unless it says otherwise.</summary>
    public bool IsInTurn { get => isInTurn ?? Covers; init => isInTurn = value; }

    /// <summary>It has happened here. The server hears of it whenever it can, if need be from the next run of the program.</summary>
    public bool MustBeTold { get; init; }

    /// <summary>Who hears nothing for too long doesn't want it any more: asked again, the server undoes what it may have done.</summary>
    public bool TakesBack { get; init; }

    /// <summary>Tells whether it is the same again, where the body also says how things stand.</summary>
    public string? Deed { get; init; }

    /// <summary>By this the server knows one that is asked again, and answers as before. Without a number nobody asks for a lost answer.</summary>
    public string Number { get => field ??= IsInTurn ? RandomNumberGenerator.GetHexString(16) : ""; init; }

    bool IsUnheard => !isAnswered && (MustBeTold || isAsked && Number != "");

    bool IUnheard.IsHeard => !IsUnheard;

    /// <summary>It outlives the program: the next start tells it, or takes an entry back of which nobody heard.</summary>
    bool IsKept => MustBeTold || TakesBack;

    /// <summary>What he asked for comes later, by itself.</summary>
    bool Follows => IsInTurn && IsUnheard && !TakesBack;

    string Question => Deed ?? path + Convert.ToBase64String(Bytes ?? []);

    IEnumerator InTurn(bool isLast)
    {
        var turns = asker!.Turns;
        var last = turns.Last; // it may be heard while this one waits
        yield return turns.Wait(isPressed: Covers || Busy != null);
        using (turns.Take())
        {
            yield return turns.Hear(before: this);
            if (end != null)
                yield break; // whoever came between two tries has heard it
            if (!turns.IsNext(this) || !Network.IsReachable)
                end = isLast || !Network.IsReachable ? Unheard(Words.Transport) : null;
            else if (last is Request<T> { end: End.Done, TakesBack: false } same && same.Question == Question)
                (end, Reply) = (End.Done, same.Reply); // who presses again gets what he pressed for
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
