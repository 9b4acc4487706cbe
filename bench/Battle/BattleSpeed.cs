using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>Measures how fast a full battle runs without drawing, and how much garbage it makes.</summary>
static class BattleSpeed
{
    /// <summary>Frames before the measured ones, in which code is still compiled.</summary>
    const int WarmUpFrames = 9000;

    const int MeasuredFrames = 90000;

    public static void Run()
    {
        var fight = Fight.Endless(seed: 7);
        World.RunFrames(WarmUpFrames);
        var (watch, bytesBefore) = (Stopwatch.StartNew(), GC.GetAllocatedBytesForCurrentThread());
        World.RunFrames(MeasuredFrames);
        var seconds = watch.Elapsed.TotalSeconds;
        var bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        var secondsOfGame = MeasuredFrames / World.FrameRate;
        Console.WriteLine($"8 against 19: {secondsOfGame / seconds:N0} times real time, "
            + $"{seconds / MeasuredFrames * 1e6:0.0} us and {bytes / (double)MeasuredFrames:0} bytes a frame, "
            + $"{fight.Battle.SideOf(0).LivingCount} against {fight.Battle.SideOf(1).LivingCount} left");
    }
}
