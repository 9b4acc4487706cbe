using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Measures the frames of the full-screen moments, drawn without a graphics card, from the press that begins them: in
/// elapsed time, and in processor time of all cores, which a busy machine changes little.
/// </summary>
static class MomentSpeed
{
    /// <summary>How often each moment is played. Of each frame the fastest time counts.</summary>
    const int Rounds = 4;

    const int MeasuredFrames = 3 * World.FrameRate;

    public static void Run(string part)
    {
        Log.Sink = (_, _) => { };
        Memory.ReturnFreedMemory();
        LocalContent.InstallAll();
        foreach (var (name, _, play) in MomentShots.Films.Where(film => film.Name.Contains(part)))
        {
            var rounds = Enumerable.Range(0, Rounds).Select(_ => Measure(play)).ToArray();
            var frames = Enumerable.Range(0, MeasuredFrames).ToArray();
            var longest = frames.Max(frame => rounds.Min(round => round[frame].Elapsed));
            var allCores = Array.ConvertAll(frames, frame => rounds.Min(round => round[frame].AllCores));
            var slowest = frames.OrderByDescending(frame => allCores[frame]).Take(4)
                .Select(frame => $"{allCores[frame]:0.0} ms (frame {frame})");
            Console.WriteLine($"{name,-9} most {longest:0.0} ms (at most 33); "
                + $"on all cores together half of the frames {allCores.Median():0.0} ms, most {string.Join(", ", slowest)}");
        }
    }

    static FrameTime[] Measure(Action<GameUIMgr> play)
    {
        using OffscreenWindow window = new();
        World.Reset();
        PictureCache.Clear();
        var screen = (GameUIMgr)ScreenShots.All.First(shot => shot.Name == "screen/home").Make();
        for (var frame = 0; frame < World.FrameRate; frame++)
            window.Frame();
        play(screen);
        return [.. Enumerable.Range(0, MeasuredFrames).Select(_ => window.Frame())];
    }
}
