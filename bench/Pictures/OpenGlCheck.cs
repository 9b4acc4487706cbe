using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Compares pictures that the real window draws through OpenGL, as for nearly every player, with the same ones drawn in memory. Without a graphics card
/// OpenGL emulates one.
/// </summary>
static class OpenGlCheck
{
    /// <summary>Pictures that are compared if none is asked for. They have figures, texts, glows, clips, crosses and arrows.</summary>
    static readonly string[] Usual = ["screen/home", "screen/battle", "summons/eleven-cards", "stories/speaks", "events/month-exchange"];

    const string Folder = "out/opengl";

    /// <param name="args">A part of the pictures' names.</param>
    public static int Run(string[] args)
    {
        GameWindow.AllowsEmulatedGpu = true;
        using GameWindow window = new("OpenGL");
        if (Device.Graphics.Name == "none")
            return 1; // the log says why
        Console.WriteLine($"{Device.Graphics}");
        LocalContent.InstallAll();
        Downloads.OpensAtOnce = true;
        Pictures.SetLanguage("EN");
        Pictures.Register();
        var shots = args.Length > 0 ? Gallery.Find(args[0]) : Array.ConvertAll(Usual, name => Gallery.Find(name)[0]);
        var different = shots.Count(shot => IsDifferent(shot, window));
        Console.WriteLine($"{different} of {shots.Length} pictures differ. Those of OpenGL are in {Folder}");
        return different == 0 ? 0 : 1;
    }

    static bool IsDifferent(Shot shot, GameWindow window)
    {
        // Of 255. Edges of turned pictures differ by up to 6, squares with a missing cross or arrow by more than 30.
        const int allowed = 12;
        var difference = 0;
        Gallery.Show(shot);
        window.Drawn = () =>
        {
            using var photo = window.TakePhoto();
            AtomicFile.Write(Path.Combine(Folder, shot.Name + ".png"), photo.Encode(SKEncodedImageFormat.Png, 100).ToArray());
            using SKBitmap picture = new(photo.Width, photo.Height);
            photo.ReadPixels(picture.Info, picture.GetPixels(), picture.RowBytes, 0, 0);
            difference = LargestDifference(picture);
            World.Quit();
        };
        window.Run();
        Console.WriteLine($"{shot.Name}: {difference}");
        return difference > allowed;
    }

    /// <summary>
    /// Returns the mean difference from the world's picture in the square where it is largest. A small shape that is missing would hardly change the mean of
    /// the whole picture.
    /// </summary>
    static int LargestDifference(SKBitmap picture)
    {
        const int square = 16;
        using (SKCanvas canvas = new(picture))
        using (SKPaint subtract = new() { BlendMode = SKBlendMode.Difference })
        {
            canvas.SaveLayer(subtract);
            World.Draw(canvas, picture.Width, picture.Height);
            canvas.Restore();
        }
        using var means = picture.Resize(new SKSizeI(picture.Width / square, picture.Height / square), new SKSamplingOptions(SKFilterMode.Nearest, SKMipmapMode.Nearest));
        return means.Pixels.Max(mean => Math.Max(mean.Red, Math.Max(mean.Green, mean.Blue)));
    }
}
