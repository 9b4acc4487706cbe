using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Measures the frames of the full-screen moments, drawn without a graphics card, from the press that begins them: in
/// elapsed time, and in processor time of all cores, which a busy machine changes little.
/// </summary>
static class MomentSpeed
{
    const int Times = 4;

    public static void Run(string part)
    {
        Log.Sink = (_, _) => { };
        Memory.ReturnFreedMemory();
        LocalContent.InstallAll();
        foreach (var (name, _, play) in MomentShots.Films.Where(film => film.Name.Contains(part)))
        {
            var runs = Enumerable.Range(0, Times).Select(_ => Frames(play)).ToArray();
            var frames = runs[0].Select((_, frame) => (Ms: runs.Min(run => run[frame].Cores), Number: frame)).OrderDescending().ToArray();
            var longest = runs[0].Select((_, frame) => runs.Min(run => run[frame].Clock)).Max();
            var slowest = frames.Take(4).Select(frame => $"{frame.Ms:0.0} ms (frame {frame.Number})");
            Console.WriteLine($"{name,-9} most {longest:0.0} ms (at most 33); on all cores together half of the frames {frames[frames.Length / 2].Ms:0.0} ms, most {string.Join(", ", slowest)}");
        }
    }

    static (double Clock, double Cores)[] Frames(Action<GameUIMgr> play)
    {
        using var bitmap = new SKBitmap(World.Width, World.Height);
        using var strips = new ParallelCanvas(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        World.Reset();
        PictureCache.Clear();
        var screen = (GameUIMgr)ScreenShots.All.First().Make();
        for (var frame = 0; frame < World.FrameRate; frame++)
            Next();
        play(screen);
        return [.. Enumerable.Range(0, 3 * World.FrameRate).Select(_ => Next())];

        (double, double) Next()
        {
            var (begun, before) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
            World.Frame();
            World.Draw(strips.Begin(), bitmap.Width, bitmap.Height);
            strips.End();
            World.EndFrame();
            return (Stopwatch.GetElapsedTime(begun).TotalMilliseconds, (Environment.CpuUsage.TotalTime - before).TotalMilliseconds);
        }
    }
}
