using System.Collections;
using Engine;

namespace Game;

sealed partial class Mine
{
    public Turns Turns = new();
}

/// <summary>A request whose answer got lost.</summary>
interface IUnheard
{
    bool IsHeard { get; }

    /// <summary>Sends the same once more, while the player does something else.</summary>
    IEnumerator Again();
}

/// <summary>
/// Sends the player's requests that pay, claim or change something one after the other. One whose answer got lost is sent again every few seconds,
/// and always before the next one. So the server gets them in the order in which the player has pressed, has to remember its last answers only,
/// and the game gets every answer. "Unheard" is here what has no answer yet.
/// </summary>
sealed class Turns
{
    /// <summary>How often a request looks whether it is its turn, and the time until unheard ones are sent again.</summary>
    static readonly Wait Poll = new WaitForRealSeconds(0.1f), Pause = new WaitForRealSeconds(5);

    /// <summary>The oldest first. Only that one may have reached the server; the others wait behind it and were never sent.</summary>
    readonly List<IUnheard> unheard = [];

    Work? asking;

    /// <summary>A request is under way, and all others wait.</summary>
    public bool IsTaken { get; private set; }

    public bool AreHeard => unheard.Count == 0;

    public IUnheard? Last => unheard.LastOrDefault();

    /// <summary>
    /// Whether late answers may be used now. They can open a window, so not over a price, which they may change, nor below a message, in a run, a story
    /// or a rebirth, nor while the player presses something or waits for another request.
    /// </summary>
    public static bool MayHear => GameUIMgr.curMgr is { IsPriceOpen: false, IsDialogOpen: false, IsPlayView: false } && !AdvConnectMgr.SIsPlaying && !ReinMgr.SIsRein
        && Input.Touch == null && !CoverMgr.IsCoverOn();

    /// <summary>Waits for the turn of a request.</summary>
    /// <param name="isPressed">The player waits for it. Requests that the game sends by itself also wait until late answers may be used, as those come first.</param>
    public IEnumerator Wait(bool isPressed)
    {
        while (IsTaken || !AreHeard && !isPressed && !MayHear)
            yield return Poll;
    }

    /// <summary>Takes the turn: until it is disposed of, no other request goes out.</summary>
    public Turn Take()
    {
        IsTaken = true;
        return new(this);
    }

    public readonly struct Turn(Turns turns) : IDisposable
    {
        public void Dispose() => turns.IsTaken = false;
    }

    /// <summary>Whether no older request is unheard.</summary>
    public bool IsNext(IUnheard request) => AreHeard || unheard[0] == request;

    /// <summary>Sends the unheard requests again, the oldest first, until one gets no answer again.</summary>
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

    /// <summary>To be called after each try: remembers a request that is unheard, and sends it again until its answer comes.</summary>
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
