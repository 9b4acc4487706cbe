using Engine;

namespace Game;

/// <summary>Waits that routines share, so that a loop makes none of its own.</summary>
public static class YieldInstructionCache
{
    static readonly Dictionary<float, Wait> Times = [];

    public static Wait WaitForEndOfFrame => Wait.EndOfFrame;

    /// <summary>Game time: it stretches with the time scale and stands still at 0.</summary>
    public static Wait WaitForSeconds(float seconds)
        => Times.TryGetValue(seconds, out var wait) ? wait : Times[seconds] = new WaitForSeconds(seconds);
}
