using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>Measures each frame of a summon on a single core, drawn without a graphics card. None may take longer than 33 ms.</summary>
static class RevealSpeed
{
    /// <summary>Number of runs, of which the fastest counts: the machine does other things too.</summary>
    const int Rounds = 3;

    public static void Run(string part)
    {
        Log.Sink = (_, _) => { };
        LocalContent.InstallAll();
        foreach (var film in RevealShots.Films.Where(film => film.Name.Contains(part)))
            Measure(film.Name, film.Seconds, film.Open());
        foreach (var (name, seconds, open) in SummonShots.Played.Where(play => play.Name.Contains(part)))
            Play(name, seconds, open);
    }

    /// <summary>Measures a summon in the whole game, from the moment when the server has answered.</summary>
    static void Play(string name, float seconds, Action<GameUIMgr> open)
    {
        using var bitmap = new SKBitmap(World.Width, World.Height);
        using SKCanvas canvas = new(bitmap);
        World.Reset();
        SummonShots.Ready(out var screen);
        var spent = new (double Step, double Draw)[(int)(seconds * World.FrameRate)];
        for (var round = 0; round < Rounds; round++)
        {
            World.RunFrames(30);
            open(screen);
            for (var frame = 0; frame < spent.Length; frame++)
            {
                var begun = Stopwatch.GetTimestamp();
                World.Frame();
                var stepped = Stopwatch.GetTimestamp();
                World.Draw(canvas, World.Width, World.Height);
                World.EndFrame();
                var (step, draw) = (Stopwatch.GetElapsedTime(begun, stepped).TotalMilliseconds, Stopwatch.GetElapsedTime(stepped).TotalMilliseconds);
                if (round == 0 || step + draw < spent[frame].Step + spent[frame].Draw)
                    spent[frame] = (step, draw);
                Thread.Sleep(5); // other threads read pictures meanwhile
            }
        }
        var worst = spent.Index().OrderByDescending(frame => frame.Item.Step + frame.Item.Draw).Take(4)
            .Select(frame => $"{frame.Item.Step:0.0} + {frame.Item.Draw:0.0} at {frame.Index / (float)World.FrameRate:0.00} s");
        Console.WriteLine($"{name,-10} {spent.Average(frame => frame.Step + frame.Draw):0.0} ms a frame in the game, most (step + draw) {string.Join(", ", worst)}");
    }

    static void Measure(string name, float seconds, Action<SKCanvas, float> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        var frames = (int)(seconds * World.FrameRate);
        var spent = new double[frames];
        long bytes = 0;
        for (var round = 0; round < 2 * Rounds; round++)
            for (var i = 0; i < frames; i++)
            {
                var (begun, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
                draw(surface.Canvas, i / (float)World.FrameRate);
                var took = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
                spent[i] = round == 1 ? took : Math.Min(spent[i], took);
                bytes = round == 0 ? 0 : bytes + GC.GetAllocatedBytesForCurrentThread() - before;
            }
        var worst = spent.Index().OrderByDescending(frame => frame.Item).Take(4)
            .Select(frame => $"{frame.Item:0.0} at {frame.Index / (float)World.FrameRate:0.00} s");
        Console.WriteLine($"{name,-10} {spent.Average():0.0} ms a frame, most {string.Join(", ", worst)}; {bytes / (2 * Rounds - 1) / frames} bytes a frame");
    }
}
