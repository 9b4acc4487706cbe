using Engine;
using Game;
using Server;

namespace Players;

/// <summary>
/// Checks that the game goes on after a restart from a state that it had shortly before, and that its gold is neither lost nor paid twice.
/// </summary>
sealed class RestartCheck
{
    /// <summary>Most frames of play that a restart may cost.</summary>
    const int Loss = 2 * World.FrameRate;

    /// <summary>States of the game since the last start (<see cref="Holdings.GameCounted"/>), each with the last frame in which it was seen.</summary>
    readonly Dictionary<string, long> states = [];

    /// <summary>Gold ever earned, for each of the last frames. Only a rebirth reduces it.</summary>
    readonly Queue<BigInteger> gold = [];

    long end, rebirths;
    int given;

    public void NoteFrame()
    {
        states[Holdings.GameCounted] = Clock.Frame;
        if (gold.Count > 0 && Holdings.GoldEver < gold.Last())
            gold.Clear();
        gold.Enqueue(Holdings.GoldEver);
        if (gold.Count > Loss)
            gold.Dequeue();
    }

    /// <summary>Notes what a restart is compared with, besides the frames.</summary>
    public void NoteEnd() => (end, rebirths, given) = (Clock.Frame, DataMgr.playData.ReinCount, DataMgr.playData.OwnGoods);

    /// <summary>Whether the restart has brought a rebirth: the server had carried it out, but its reply was lost.</summary>
    public bool HasBroughtRebirth => DataMgr.playData.ReinCount > rebirths;

    /// <summary>Describes what is wrong after the restart.</summary>
    /// <param name="onServer">The player's state on the server.</param>
    public IEnumerable<string> Faults(Player onServer)
    {
        if (!HasBroughtRebirth)
        {
            if (!states.TryGetValue(Holdings.GameCounted, out var seen))
                yield return $"the player has a state that never existed: {states.Keys.Select(state => Holdings.Compare(Holdings.GameCounted, state)).MinBy(text => text.Length)}";
            else if (end - seen > Loss)
                yield return $"{(end - seen) / World.FrameRate} seconds of play are gone: {Holdings.Compare(Holdings.GameCounted, states.MaxBy(state => state.Value).Key)}";
        }
        if (Holdings.GoldEver > gold.Last() && onServer.OwnGoodsCount == given)
            yield return $"there was more gold than ever: {Holdings.GoldEver} after {gold.Last()}";
        if (Holdings.GoldEver < gold.Peek() && DataMgr.playData.ReinCount == rebirths)
            yield return $"gold is gone: {Holdings.GoldEver} after {gold.Peek()}";
    }

    public void Forget()
    {
        states.Clear();
        gold.Clear();
    }
}
