using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>Measures each frame of a summon on a single core, drawn without a graphics card. None may take longer than 33 ms.</summary>
static class RevealSpeed
{
    /// <summary>How often each film is played. Of each frame the fastest time counts: the machine does other things too.</summary>
    const int Rounds = 3;

    public static void Run(string part)
    {
        Log.Sink = (_, _) => { };
        LocalContent.InstallAll();
        foreach (var film in RevealShots.Films.Where(film => film.Name.Contains(part)))
            MeasureFilm(film.Name, film.Seconds, film.Open());
        foreach (var (name, seconds, open) in SummonShots.Played.Where(summon => summon.Name.Contains(part)))
            MeasureInGame(name, seconds, open);
    }

    /// <summary>Milliseconds that a frame takes to be calculated and to be drawn.</summary>
    readonly record struct StepAndDraw(double Step, double Draw)
    {
        public double Sum => Step + Draw;
    }

    /// <summary>Measures a summon in the whole game, from the moment when the server has answered.</summary>
    static void MeasureInGame(string name, float seconds, Action<GameUIMgr> open)
    {
        using var bitmap = new SKBitmap(World.Width, World.Height);
        using SKCanvas canvas = new(bitmap);
        World.Reset();
        var screen = SummonShots.OpenPanel();
        var fastest = new StepAndDraw[(int)(seconds * World.FrameRate)];
        for (var round = 0; round < Rounds; round++)
        {
            World.RunFrames(World.FrameRate); // a second of the panel before each summon
            open(screen);
            for (var frame = 0; frame < fastest.Length; frame++)
            {
                var begun = Stopwatch.GetTimestamp();
                World.Frame();
                var stepped = Stopwatch.GetTimestamp();
                World.Draw(canvas, World.Width, World.Height);
                World.EndFrame();
                StepAndDraw time = new(Stopwatch.GetElapsedTime(begun, stepped).TotalMilliseconds, Stopwatch.GetElapsedTime(stepped).TotalMilliseconds);
                if (round == 0 || time.Sum < fastest[frame].Sum)
                    fastest[frame] = time;
                Thread.Sleep(5); // other threads read pictures meanwhile
            }
        }
        var slowest = SlowestFrames(Array.ConvertAll(fastest, frame => frame.Sum))
            .Select(frame => $"{fastest[frame].Step:0.0} + {fastest[frame].Draw:0.0} at {SecondOf(frame)}");
        Console.WriteLine($"{name,-10} {fastest.Average(frame => frame.Sum):0.0} ms a frame in the game, most (step + draw) {string.Join(", ", slowest)}");
    }

    /// <summary>Measures the film of a summon alone, without a game behind it.</summary>
    static void MeasureFilm(string name, float seconds, Action<SKCanvas, float> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        var fastest = new double[(int)(seconds * World.FrameRate)];
        PlayFilm(); // not measured: compiles the code and fills the caches
        Array.Fill(fastest, double.MaxValue);
        var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        for (var round = 0; round < Rounds; round++)
            PlayFilm();
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - bytesBefore) / Rounds / fastest.Length;
        var slowest = SlowestFrames(fastest).Select(frame => $"{fastest[frame]:0.0} at {SecondOf(frame)}");
        Console.WriteLine($"{name,-10} {fastest.Average():0.0} ms a frame, most {string.Join(", ", slowest)}; {bytes} bytes a frame");

        void PlayFilm()
        {
            for (var frame = 0; frame < fastest.Length; frame++)
            {
                var begun = Stopwatch.GetTimestamp();
                draw(surface.Canvas, frame / (float)World.FrameRate);
                fastest[frame] = Math.Min(fastest[frame], Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
            }
        }
    }

    static IEnumerable<int> SlowestFrames(double[] times)
        => Enumerable.Range(0, times.Length).OrderByDescending(frame => times[frame]).Take(4);

    static string SecondOf(int frame) => $"{frame / (float)World.FrameRate:0.00} s";
}
