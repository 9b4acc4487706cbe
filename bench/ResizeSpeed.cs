using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Measures frames while the player drags an edge or corner of the window, so that the layout changes in each of them. Drawn without a graphics card.
/// </summary>
static class ResizeSpeed
{
    const int Steps = 45, Most = 50;

    static readonly (string Name, Func<int, (int, int)> SizeAt)[] Drags =
    [
        ("right edge", step => (720 + 9 * step, 1280)),
        ("lower edge", step => (720, 1280 - 9 * step)),
        ("corner", step => (1138 - 9 * step, 1280 - 9 * step)),
    ];

    public static void Run(string part)
    {
        Log.Sink = (_, _) => { };
        Memory.ReturnFreedMemory();
        LocalContent.InstallAll();
        foreach (var shot in ScreenShots.All.Where(shot => shot.Name.Contains(part)))
        {
            World.Reset();
            World.Fit(720, 1280);
            _ = shot.Make();
            Memory.Settle(); // the game does this when a scene has begun
            foreach (var (name, sizeAt) in Drags)
            {
                for (var frame = 0; frame < World.FrameRate; frame++)
                    Frame(sizeAt(0));
                var frames = Enumerable.Range(1, Steps).Select(step => Frame(sizeAt(step))).ToArray();
                var (ms, cores) = (frames.Max(frame => frame.Ms), frames.Max(frame => frame.Cores));
                Console.WriteLine($"{shot.Name,-18} {name}: most {ms:0.0} ms (at most {Most}){(ms > Most ? " TOO MUCH" : "")}, " +
                    $"on all cores together {cores:0.0} ms, half of the frames {frames.Select(frame => frame.Cores).Order().ElementAt(Steps / 2):0.0} ms");
            }
        }
    }

    static (double Ms, double Cores) Frame((int Width, int Height) size)
    {
        using var bitmap = new SKBitmap(size.Width, size.Height);
        using var strips = new ParallelCanvas(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        var (begun, before) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        World.Fit(size.Width, size.Height);
        World.Frame();
        World.Draw(strips.Begin(), size.Width, size.Height);
        strips.End();
        World.EndFrame();
        return (Stopwatch.GetElapsedTime(begun).TotalMilliseconds, (Environment.CpuUsage.TotalTime - before).TotalMilliseconds);
    }
}
