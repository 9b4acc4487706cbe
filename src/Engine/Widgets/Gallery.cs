using System.Reflection;
using SkiaSharp;

namespace Engine;

/// <summary>A picture for the <see cref="Gallery"/>: a screen or a widget in one of its states.</summary>
/// <param name="Name">Also the name of its file; a "/" makes folders.</param>
/// <param name="Width">That of the screen, if none is given.</param>
public record Shot(string Name, Func<Node> Make, int Width = 0, int Height = 0)
{
    public int Width { get => field > 0 ? field : World.Width; } = Width;
    public int Height { get => field > 0 ? field : World.Height; } = Height;
}

/// <summary>The pictures of an area. The gallery finds every class with this interface, such as <c>abstract class MailShots : IShots</c>.</summary>
public interface IShots
{
    static abstract IEnumerable<Shot> All { get; }
}

/// <summary>Draws screens, popups and widgets to PNG files, without a window.</summary>
public static class Gallery
{
    /// <summary>How many frames run before a picture is taken, so that nothing is still opening.</summary>
    const int Frames = 12;

    static readonly List<Shot> Shots = [];

    public static void Add(params IEnumerable<Shot> shots) => Shots.AddRange(shots);

    public static void Add(Assembly assembly)
    {
        var areas = assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IShots)));
        foreach (var type in areas.OrderBy(type => type.FullName, StringComparer.Ordinal))
            Add((IEnumerable<Shot>)type.GetProperty(nameof(IShots.All))!.GetValue(null)!);
    }

    public static Shot[] Find(string part) => [.. Shots.Where(shot => shot.Name.Contains(part, StringComparison.OrdinalIgnoreCase))];

    public static void Draw(string folder, IEnumerable<Shot> shots)
    {
        List<Task> files = [];
        foreach (var shot in shots)
        {
            // There is only one world, so pictures are recorded one after the other. Drawing and compressing them uses all cores.
            var picture = Record(shot);
            files.Add(Task.Run(() => Write(picture, shot, folder)));
        }
        Task.WaitAll(files);
    }

    /// <summary>Shows the picture's content in the empty world, as it will be drawn.</summary>
    public static Node Show(Shot shot)
    {
        World.Reset();
        GameRandom.Seed(1); // the same seed for each run, so that a picture differs only if something was changed
        (World.Root.Width, World.Root.Height) = (shot.Width, shot.Height);
        World.Root.Add(shot.Make());
        World.RunFrames(Frames);
        return World.Root;
    }

    static SKPicture Record(Shot shot)
    {
        Show(shot);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new(0, 0, shot.Width, shot.Height));
        canvas.Clear(Palette.Midnight);
        canvas.Translate(shot.Width / 2f, shot.Height / 2f);
        World.Root.Render(canvas, alpha: 1);
        World.Reset();
        return recorder.EndRecording();
    }

    static void Write(SKPicture picture, Shot shot, string folder)
    {
        using var surface = SKSurface.Create(new SKImageInfo(shot.Width, shot.Height));
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 3))!;
        var file = Path.Combine(folder, shot.Name + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, png.ToArray());
        picture.Dispose();
    }
}
