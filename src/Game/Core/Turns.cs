using System.Collections;
using Engine;

namespace Game;

sealed partial class Mine
{
    public Turns Turns = new();
}

/// <summary>A request that the server has to answer, and nobody has heard what it says.</summary>
interface IUnheard
{
    bool IsHeard { get; }

    /// <summary>Asks the same once more. The player has read that the line was cut, and does something else.</summary>
    IEnumerator Again();
}

/// <summary>
/// The player's requests that pay, claim or change something go out one after the other. One whose answer got lost is asked again every few
/// seconds by itself, and always before the next. So the server books them in the order in which he pressed and need only know the last, and
/// the game hears of each.
/// </summary>
sealed class Turns
{
    /// <summary>Between two looks at the request before, and before one is asked again by itself.</summary>
    static readonly Wait Poll = new WaitForRealSeconds(0.1f), Pause = new WaitForRealSeconds(5);

    /// <summary>The server may have done the first one. Of those behind it it has never heard.</summary>
    readonly List<IUnheard> unheard = [];

    Work? asking;

    /// <summary>One of them is under way.</summary>
    public bool IsTaken { get; private set; }

    public bool AreHeard => unheard.Count == 0;

    public IUnheard? Last => unheard.LastOrDefault();

    /// <summary>
    /// What comes late may open a window: never over a price, which may be another one by then, nor below a message, nor in a run, a story or a
    /// rebirth, nor while the player presses something or waits for it.
    /// </summary>
    public static bool MayHear => GameUIMgr.curMgr is { IsPriceOpen: false, IsDialogOpen: false, IsPlayView: false } && !AdvConnectMgr.SIsPlaying && !ReinMgr.SIsRein
        && Input.Touch == null && !CoverMgr.IsCoverOn();

    /// <param name="isPressed">The player waits for it. What the game asks by itself waits for a moment in which he may hear what is left.</param>
    public IEnumerator Wait(bool isPressed)
    {
        while (IsTaken || !AreHeard && !isPressed && !MayHear)
            yield return Poll;
    }

    /// <summary>Until it is disposed of, nobody else asks.</summary>
    public Turn Take()
    {
        IsTaken = true;
        return new(this);
    }

    public readonly struct Turn(Turns turns) : IDisposable
    {
        public void Dispose() => turns.IsTaken = false;
    }

    /// <summary>Nothing that came before it is unheard.</summary>
    public bool IsNext(IUnheard request) => AreHeard || unheard[0] == request;

    /// <summary>Asks once more for all that is unheard, up to the first that gets no answer again.</summary>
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

    /// <summary>One that is unheard keeps its place, and is asked for until somebody hears the answer.</summary>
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
