using System.Collections;
using Engine;

namespace Game;

sealed partial class Mine
{
    /// <summary>The last request in turn, as long as nobody knows whether the server has booked it.</summary>
    public IDoubt? Doubt;

    /// <summary>A request in turn is under way.</summary>
    public bool IsTurnTaken;
}

/// <summary>A request whose answer got lost.</summary>
interface IDoubt
{
    string Question { get; }

    /// <summary>By now the server has done it.</summary>
    bool IsDone { get; }

    /// <summary>Asks the same once more, unseen.</summary>
    IEnumerator Again();
}

/// <summary>
/// Requests that pay, claim or change something. One whose answer got lost is asked again before the next, and every few seconds by
/// itself. So the server books them in the order in which the player pressed, and the game hears of each.
/// </summary>
public partial class Request<T> : IDoubt
{
    public bool IsInTurn { get; init; }

    /// <summary>Tells whether it is the same again, where the body also says how things stand.</summary>
    public string? Deed { get; init; }

    /// <summary>Nobody knows whether the server has booked it.</summary>
    bool IsInDoubt => isAsked && !isHeard;

    string IDoubt.Question => Deed ?? Exchanges.QuestionOf(path, Bytes);
    bool IDoubt.IsDone => end == End.Done;

    IEnumerator InTurn()
    {
        var (mine, cover) = (DataMgr.mine, CoverMgr.Take());
        Busy?.Invoke(true);
        var isTaken = false;
        try
        {
            while (mine.IsTurnTaken)
                yield return Poll;
            mine.IsTurnTaken = isTaken = true;
            var before = mine.Doubt;
            if (before != null)
            {
                DataPassManager.Instance.CheckNetwork();
                yield return before.Again();
            }
            if (mine.Doubt != null)
                end = Fail(Words.Transport);
            else if (before is { IsDone: true } && before.Question == ((IDoubt)this).Question)
                end = End.Done; // who presses again gets what he pressed for
            if (end == null)
                yield return Exchange();
            else
                Ended?.Invoke(end.Value);
            if (IsInDoubt)
                mine.Doubt = this;
        }
        finally
        {
            if (isTaken)
                mine.IsTurnTaken = false;
            cover.Release();
            if (end != End.Fatal)
                Busy?.Invoke(false);
        }
        if (mine.Doubt == this)
            SingleMgr.Instance.Run(Clear(mine));
    }

    IEnumerator IDoubt.Again()
    {
        var mine = DataMgr.mine;
        isUnseen = true;
        yield return Exchange();
        if (!IsInDoubt)
            mine.Doubt = null;
    }

    /// <summary>
    /// Not while the player reads a price, which would be another one by the time he agrees; nor in a run, a story or a rebirth: what has come may open
    /// a window.
    /// </summary>
    static bool MayHear => GameUIMgr.curMgr is { IsPriceOpen: false, IsPlayView: false } && !AdvConnectMgr.SIsPlaying && !ReinMgr.SIsRein;

    /// <summary>Until it is heard, or the next one takes it over.</summary>
    IEnumerator Clear(Mine mine)
    {
        while (mine.Doubt == this && mine == DataMgr.mine)
        {
            yield return Pause;
            if (mine.Doubt != this || mine.IsTurnTaken || !Network.IsReachable || !MayHear)
                continue;
            mine.IsTurnTaken = true;
            try { yield return ((IDoubt)this).Again(); }
            finally { mine.IsTurnTaken = false; }
            if (!IsInDoubt)
                GameUIMgr.curMgr?.ClosePrices(); // he may have begun to read meanwhile
        }
    }
}
