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

    /// <summary>States of the game since the last start (<see cref="Holdings.GameCounted"/>), each with the last frame in which it was seen.</summary>
    readonly Dictionary<string, long> lastFrames = [];

    /// <summary>Gold ever earned, for each of the last frames. Only a rebirth reduces it.</summary>
    readonly Queue<BigInteger> gold = [];

    /// <summary>The last frame before the restart, with the numbers of rebirths and of the last grant of gold or embers then.</summary>
    long endFrame, rebirths;
    int lastGrant;

    public void NoteFrame()
    {
        lastFrames[Holdings.GameCounted] = Clock.Frame;
        if (gold.Count > 0 && Holdings.GoldEver < gold.Last())
            gold.Clear();
        gold.Enqueue(Holdings.GoldEver);
        if (gold.Count > MaxLostFrames)
            gold.Dequeue();
    }

    /// <summary>Notes what a restart is compared with, besides the frames.</summary>
    public void NoteEnd() => (endFrame, rebirths, lastGrant) = (Clock.Frame, DataMgr.playData.ReinCount, DataMgr.playData.OwnGoods);

    /// <summary>Whether the restart has brought a rebirth: the server had carried it out, but its reply was lost.</summary>
    public bool HasBroughtRebirth => DataMgr.playData.ReinCount > rebirths;

    /// <summary>Describes what is wrong after the restart.</summary>
    /// <param name="onServer">The player's state on the server.</param>
    public IEnumerable<string> Faults(Player onServer)
    {
        if (!HasBroughtRebirth)
        {
            var state = Holdings.GameCounted;
            if (!lastFrames.TryGetValue(state, out var lastFrame))
            {
                var smallestDifference = lastFrames.Keys.Select(known => Holdings.Compare(state, known)).MinBy(text => text.Length);
                yield return $"the player has a state that never existed: {smallestDifference}";
            }
            else if (endFrame - lastFrame > MaxLostFrames)
            {
                var lastState = lastFrames.MaxBy(known => known.Value).Key;
                yield return $"{(endFrame - lastFrame) / World.FrameRate} seconds of play are gone: {Holdings.Compare(state, lastState)}";
            }
        }
        var hasNewGrant = onServer.OwnGoodsCount != lastGrant;
        var (oldest, newest) = (gold.Peek(), gold.Last());
        if (Holdings.GoldEver > newest && !hasNewGrant)
            yield return $"there was more gold than ever: {Holdings.GoldEver} after {newest}";
        if (Holdings.GoldEver < oldest && DataMgr.playData.ReinCount == rebirths)
            yield return $"gold is gone: {Holdings.GoldEver} after {oldest}";
    }

    public void Forget()
    {
        lastFrames.Clear();
        gold.Clear();
    }
}
