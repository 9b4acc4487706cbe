using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Measures frames of the game screen without a graphics card, in the menus and with a fight above them: in a window of the game's own size,
/// and in a smaller one, where every picture has to be scaled.
/// </summary>
static class ScreenSpeed
{
    const int Frames = 600;

    public static void Run(string part)
    {
        Log.Sink = (_, _) => { };
        Memory.ReturnFreedMemory();
        LocalContent.InstallAll();
        foreach (var shot in ScreenShots.All.Concat(BattlePictures.All).Concat(DungeonSamples.All).Concat(BossSamples.All).Concat(SpDgSamples.All).Where(shot => shot.Name.Contains(part)))
            foreach (var share in new[] { 1, 0.92f })
                Measure(shot, (int)(World.Width * share), (int)(World.Height * share));
    }

    static void Measure(Shot shot, int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        using var strips = new ParallelCanvas(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        World.Reset();
        _ = shot.Make();
        List<(double Step, double Draw, long Bytes)> frames = [];
        for (var frame = 0; frame < Frames; frame++)
        {
            var (begun, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            World.Frame();
            var stepped = Stopwatch.GetTimestamp();
            World.Draw(strips.Begin(), width, height);
            strips.End();
            frames.Add((Stopwatch.GetElapsedTime(begun, stepped).TotalMilliseconds, Stopwatch.GetElapsedTime(stepped).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes));
            World.EndFrame();
        }
        frames.RemoveRange(0, 60); // the first frames still compile code and fill caches
        double Of(Func<(double Step, double Draw, long Bytes), double> what, double share)
            => frames.Select(what).Order().ElementAt((int)((frames.Count - 1) * share));
        Console.WriteLine($"{shot.Name,-18} {width,4} wide: draw {Of(f => f.Draw, 0.5):0.0} ms (99 of 100 within {Of(f => f.Draw, 0.99):0.0}), "
            + $"step {Of(f => f.Step, 0.5):0.00} ms ({Of(f => f.Step, 0.99):0.00}), {Of(f => f.Bytes, 0.5):0} bytes (worst tenth {Of(f => f.Bytes, 0.9):0})");
    }
}
