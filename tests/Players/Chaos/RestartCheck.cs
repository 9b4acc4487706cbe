using Engine;
using Game;
using Server;

namespace Players;

/// <summary>
/// Checks that the game goes on after a restart from a state that it had shortly before, and that its gold is neither lost nor paid twice.
/// </summary>
sealed class RestartCheck
{
    /// <summary>Frames of play that a restart may cost.</summary>
    const int MaxLostFrames = 2 * World.FrameRate;

    /// <summary>States of the game since the last start (<see cref="Holdings.LocalState"/>), each with the last frame in which it was seen.</summary>
    readonly Dictionary<string, long> lastFrameOfState = [];

    /// <summary>Gold ever earned, for each of the last frames. Only a rebirth reduces it.</summary>
    readonly Queue<BigInteger> recentGold = [];

    /// <summary>The last frame before the restart, with the numbers of rebirths and of the last grant of gold or embers then.</summary>
    long endFrame, rebirthsAtEnd;
    int lastGrantAtEnd;

    public void NoteFrame()
    {
        lastFrameOfState[Holdings.LocalState] = Clock.Frame;
        if (recentGold.Count > 0 && Holdings.GoldEverEarned < recentGold.Last())
            recentGold.Clear();
        recentGold.Enqueue(Holdings.GoldEverEarned);
        if (recentGold.Count > MaxLostFrames)
            recentGold.Dequeue();
    }

    /// <summary>Notes what a restart is compared with, besides the frames.</summary>
    public void NoteEnd() => (endFrame, rebirthsAtEnd, lastGrantAtEnd) = (Clock.Frame, DataMgr.playData.ReinCount, DataMgr.playData.OwnGoods);

    /// <summary>Whether the restart has brought a rebirth: the server had carried it out, but its reply was lost.</summary>
    public bool HasBroughtRebirth => DataMgr.playData.ReinCount > rebirthsAtEnd;

    public IEnumerable<string> Faults(Player onServer)
    {
        if (!HasBroughtRebirth)
        {
            var state = Holdings.LocalState;
            if (!lastFrameOfState.TryGetValue(state, out var lastFrame))
            {
                var smallestDifference = lastFrameOfState.Keys.Select(known => Holdings.DescribeDifference(state, known)).MinBy(text => text.Length);
                yield return $"the player has a state that never existed: {smallestDifference}";
            }
            else if (endFrame - lastFrame > MaxLostFrames)
            {
                var lastState = lastFrameOfState.MaxBy(known => known.Value).Key;
                yield return $"{(endFrame - lastFrame) / World.FrameRate} seconds of play are gone: {Holdings.DescribeDifference(state, lastState)}";
            }
        }
        var hasNewGrant = onServer.OwnGoodsCount != lastGrantAtEnd;
        var (oldest, newest) = (recentGold.Peek(), recentGold.Last());
        if (Holdings.GoldEverEarned > newest && !hasNewGrant)
            yield return $"there was more gold than ever: {Holdings.GoldEverEarned} after {newest}";
        if (Holdings.GoldEverEarned < oldest && DataMgr.playData.ReinCount == rebirthsAtEnd)
            yield return $"gold is gone: {Holdings.GoldEverEarned} after {oldest}";
    }

    public void Forget()
    {
        lastFrameOfState.Clear();
        recentGold.Clear();
    }
}
