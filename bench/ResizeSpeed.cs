using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Measures frames while the player drags an edge or corner of the window, so that the layout changes in each of them. Drawn without a graphics card.
/// </summary>
static class ResizeSpeed
{
    const int FramesPerDrag = 45;

    const int MaxFrameMilliseconds = 50;

    /// <summary>Size of the window at each step. It begins at the game's own size, and for the corner at the widest shape of the game.</summary>
    static readonly (string Name, Func<int, (int Width, int Height)> SizeAt)[] Drags =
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
            _ = shot.Make(); // the screen adds itself to the world
            Memory.PromoteObjects(); // the game does this when a scene has begun
            foreach (var (name, sizeAt) in Drags)
            {
                for (var frame = 0; frame < World.FrameRate; frame++)
                    Frame(sizeAt(0));
                FrameTime[] frames = [.. Enumerable.Range(1, FramesPerDrag).Select(step => Frame(sizeAt(step)))];
                var longest = frames.Max(frame => frame.Elapsed);
                var allCores = Array.ConvertAll(frames, frame => frame.AllCores);
                Console.WriteLine($"{shot.Name,-18} {name}: most {longest:0.0} ms (at most {MaxFrameMilliseconds}){(longest > MaxFrameMilliseconds ? " TOO MUCH" : "")}, "
                    + $"on all cores together {allCores.Max():0.0} ms, half of the frames {allCores.Median():0.0} ms");
            }
        }
    }

    static FrameTime Frame((int Width, int Height) size)
    {
        using OffscreenWindow window = new(size.Width, size.Height);
        return window.Frame(() => World.Fit(size.Width, size.Height));
    }
}
