using System.Diagnostics;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Measures frames of the game screen without a graphics card, in the menus and with a fight above them: in a window of the game's own size,
/// and in a smaller one, where every picture has to be scaled.
/// </summary>
static class ScreenSpeed
{
    /// <summary>Frames before the measured ones, which still compile code and fill caches.</summary>
    const int WarmUpFrames = 60;

    const int MeasuredFrames = 540;

    public static void Run(string part)
    {
        Log.Sink = (_, _) => { };
        Memory.ReturnFreedMemory();
        LocalContent.InstallAll();
        IEnumerable<Shot> shots = [.. ScreenShots.All, .. BattlePictures.All, .. DungeonSamples.All, .. BossSamples.All, .. SpDgSamples.All];
        foreach (var shot in shots.Where(shot => shot.Name.Contains(part)))
            foreach (var scale in new[] { 1, 0.92f })
                Measure(shot, (int)(World.Width * scale), (int)(World.Height * scale));
    }

    static void Measure(Shot shot, int width, int height)
    {
        using OffscreenWindow window = new(width, height);
        World.Reset();
        _ = shot.Make(); // screens and battles add themselves to the world
        List<double> stepping = [], drawing = [], allocated = [];
        for (var frame = 0; frame < WarmUpFrames + MeasuredFrames; frame++)
        {
            var (begun, bytesBefore) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            World.Frame();
            var stepped = Stopwatch.GetTimestamp();
            window.Draw();
            var drawn = Stopwatch.GetTimestamp();
            var bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
            World.EndFrame();
            if (frame < WarmUpFrames)
                continue;
            stepping.Add(Stopwatch.GetElapsedTime(begun, stepped).TotalMilliseconds);
            drawing.Add(Stopwatch.GetElapsedTime(stepped, drawn).TotalMilliseconds);
            allocated.Add(bytes);
        }
        Console.WriteLine($"{shot.Name,-18} {width,4} wide: draw {drawing.Median():0.0} ms (99 of 100 within {drawing.Percentile(99):0.0}), "
            + $"step {stepping.Median():0.00} ms ({stepping.Percentile(99):0.00}), {allocated.Median():0} bytes (worst tenth {allocated.Percentile(90):0})");
    }
}
