using Engine;

namespace Game;

/// <summary>Waits that routines share, so that loops don't create new ones.</summary>
public static class YieldInstructionCache
{
    static readonly Dictionary<float, Wait> WaitsBySeconds = [];

    public static Wait WaitForEndOfFrame => Wait.EndOfFrame;

    /// <summary>Waits in game time, which depends on the time scale and stops at 0.</summary>
    public static Wait WaitForSeconds(float seconds)
    {
        if (!WaitsBySeconds.TryGetValue(seconds, out var wait))
            WaitsBySeconds[seconds] = wait = new WaitForSeconds(seconds);
        return wait;
    }
}
