using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>How fast a full battle runs when nobody looks, and what it costs the collector.</summary>
static class BattleSpeed
{
    /// <summary>Frames. The first ones run before the compiler has seen what matters.</summary>
    const int Warm = 9000, Measured = 90000;

    public static void Run()
    {
        var fight = Fight.Endless(seed: 7);
        World.RunFrames(Warm);
        var (watch, bytes) = (Stopwatch.StartNew(), GC.GetAllocatedBytesForCurrentThread());
        World.RunFrames(Measured);
        var seconds = watch.Elapsed.TotalSeconds;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Console.WriteLine($"8 against 19: {Measured / World.FrameRate / seconds:N0} times real time, {seconds / Measured * 1e6:0.0} us and {bytes / (double)Measured:0} bytes a frame, "
            + $"{fight.Battle.Own(0).iCnt} against {fight.Battle.Own(1).iCnt} left");
    }
}
