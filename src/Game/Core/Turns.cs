using System.Collections;
using Engine;

namespace Game;

sealed partial class Mine
{
    public Turns Turns = new();
}

/// <summary>A request whose reply got lost.</summary>
interface IUnheard
{
    bool IsHeard { get; }

    /// <summary>Sends the request again in the background.</summary>
    IEnumerator Again();
}

/// <summary>
/// A queue for the player's requests that pay, claim or change something. They are sent one after the other. A request whose reply got lost
/// ("unheard") is repeated every few seconds, and always before the next one. So the server gets all requests in the order of the player's presses,
/// needs to remember only its last replies, and the game gets every reply.
/// </summary>
sealed class Turns
{
    /// <summary>Wait between two checks for the turn, and between two retries of unheard requests.</summary>
    static readonly Wait Poll = new WaitForRealSeconds(0.1f), Pause = new WaitForRealSeconds(5);

    /// <summary>The unheard requests, oldest first. Only the oldest may have reached the server; the others have never been sent.</summary>
    readonly List<IUnheard> unheard = [];

    Work? asking;

    /// <summary>True while a request is under way. All others wait.</summary>
    public bool IsTaken { get; private set; }

    public bool AreHeard => unheard.Count == 0;

    public IUnheard? Last => unheard.LastOrDefault();

    /// <summary>
    /// Whether late replies may be used now. They can open a window, so not over a price, which they may change, nor below a message,
    /// not during a run, a story or a rebirth, and not while the player presses something or waits for another request.
    /// </summary>
    public static bool MayHear => GameUIMgr.curMgr is { IsPriceOpen: false, IsDialogOpen: false, IsPlayView: false } && !AdvConnectMgr.SIsPlaying && !ReinMgr.SIsRein
        && Input.Touch == null && !CoverMgr.IsCoverOn();

    /// <summary>Waits until a request may be sent.</summary>
    /// <param name="isPressed">True when the player waits for it. Other requests also wait until late replies may be used, as those come first.</param>
    public IEnumerator Wait(bool isPressed)
    {
        while (IsTaken || !AreHeard && !isPressed && !MayHear)
            yield return Poll;
    }

    /// <summary>Takes the turn. No other request is sent until the result is disposed of.</summary>
    public Turn Take()
    {
        IsTaken = true;
        return new(this);
    }

    public readonly struct Turn(Turns turns) : IDisposable
    {
        public void Dispose() => turns.IsTaken = false;
    }

    /// <summary>True when no older request is unheard.</summary>
    public bool IsNext(IUnheard request) => AreHeard || unheard[0] == request;

    /// <summary>Repeats the unheard requests, oldest first, until one gets no reply again.</summary>
    public IEnumerator Hear(IUnheard? before = null)
    {
        while (Network.IsReachable && unheard.FirstOrDefault() is { } first && first != before)
        {
            yield return SingleMgr.Instance.Run(first.Again());
            if (!first.IsHeard)
                yield break;
            unheard.Remove(first);
        }
    }

    /// <summary>To be called after each try. Adds or removes the request, and starts the retries if there are unheard ones.</summary>
    public void Note(IUnheard request)
    {
        if (request.IsHeard)
            unheard.Remove(request);
        else if (!unheard.Contains(request))
            unheard.Add(request);
        if (!AreHeard && asking is not { IsDone: false })
            asking = SingleMgr.Instance.Run(AskAgain());
    }

    IEnumerator AskAgain()
    {
        while (!AreHeard && DataMgr.mine.Turns == this)
        {
            yield return Pause;
            if (IsTaken || !MayHear)
                continue;
            using (Take())
                yield return Hear();
        }
    }
}
