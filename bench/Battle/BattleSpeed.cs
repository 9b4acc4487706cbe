using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>Measures how fast a full battle runs without drawing, and how much garbage it makes.</summary>
static class BattleSpeed
{
    /// <summary>Numbers of frames. The first ones aren't measured, since their code isn't fully compiled yet.</summary>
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
