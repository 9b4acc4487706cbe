using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>What each frame of a summon costs in software, on a single core: none may be late.</summary>
static class RevealSpeed
{
    public static void Run(string part)
    {
        Log.Sink = (_, _) => { };
        Craft.InstallAll();
        foreach (var film in RevealShots.Films.Where(film => film.Name.Contains(part)))
            Measure(film.Name, film.Seconds, film.Open());
    }

    static void Measure(string name, float seconds, Action<SKCanvas, float> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        var frames = (int)(seconds * World.FrameRate);
        var spent = new double[frames];
        long bytes = 0;
        // Each as often as it takes to rule out what else the machine did meanwhile; the first round compiles.
        for (var round = 0; round < 6; round++)
            for (var i = 0; i < frames; i++)
            {
                var (begun, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
                draw(surface.Canvas, i / (float)World.FrameRate);
                var took = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
                spent[i] = round == 1 ? took : Math.Min(spent[i], took);
                bytes = round == 0 ? 0 : bytes + GC.GetAllocatedBytesForCurrentThread() - before;
            }
        var worst = spent.Index().OrderByDescending(frame => frame.Item).Take(4).Select(frame => $"{frame.Item:0.0} at {frame.Index / (float)World.FrameRate:0.00} s");
        Console.WriteLine($"{name,-10} {spent.Average():0.0} ms a frame, most {string.Join(", ", worst)}; {bytes / 5 / frames} bytes a frame");
    }
}
