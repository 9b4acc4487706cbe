using Engine;
using SkiaSharp;

namespace Desktop;

/// <summary>Pictures of the running window, for people who review a change.</summary>
static class Pictures
{
    /// <summary>Closes the window after some frames and keeps the last picture.</summary>
    public static void Watch(GameWindow window, int frames, string? file)
    {
        var left = frames;
        window.Drawn = canvas =>
        {
            if (--left > 0)
                return;
            if (file != null)
                Keep(canvas, file);
            window.Close();
        };
    }

    static void Keep(SKCanvas canvas, string file)
    {
        using var picture = canvas.Surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        SafeFile.Write(file, data.ToArray());
        Console.WriteLine($"{Path.GetFileName(file)}: {picture.Width} x {picture.Height}");
    }
}
