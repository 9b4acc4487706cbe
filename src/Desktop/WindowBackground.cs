using Content.Art;
using Engine;
using SkiaSharp;

namespace Desktop;

/// <summary>Draws the harbour town in the evening on both sides of the game when the window is wider than the game.</summary>
static class WindowBackground
{
    const int PictureWidth = 1600, PictureHeight = 900;

    /// <summary>
    /// Half of the game's width, and a little more, where the game is <see cref="PictureHeight"/> high. It has its widest shape whenever the window leaves room
    /// beside it.
    /// </summary>
    const float HalfGameWidth = PictureHeight * World.WidestShape / 2 + 8;

    static readonly IconArt Lantern = ObjectIcons.Lantern(IconMaterial.Gold, Palette.Amber);

    /// <summary>The picture, painted once on another thread. It is soft, so it can be scaled to any window.</summary>
    static volatile SKImage? picture;

    /// <summary>The picture scaled to the window, so that a frame only copies it.</summary>
    static SKImage? scaledPicture;

    static WindowBackground() => Task.Run(() => picture = Paint());

    public static void Draw(SKCanvas canvas, int width, int height)
    {
        var image = picture;
        if (image == null)
            return;
        if (scaledPicture == null || (scaledPicture.Width, scaledPicture.Height) != (width, height))
        {
            scaledPicture?.Dispose();
            scaledPicture = MakeScaledPicture(image, width, height);
        }
        canvas.DrawImage(scaledPicture, 0, 0, SKSamplingOptions.Default);
    }

    static SKImage MakeScaledPicture(SKImage image, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        var scale = Math.Max(width / (float)PictureWidth, height / (float)PictureHeight);
        var (scaledWidth, scaledHeight) = (PictureWidth * scale, PictureHeight * scale);
        var place = SKRect.Create((width - scaledWidth) / 2, (height - scaledHeight) / 2, scaledWidth, scaledHeight);
        surface.Canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear));
        Shade(surface.Canvas, width / 2f, height / (float)PictureHeight);
        return surface.Snapshot();
    }

    /// <summary>Draws a soft shadow along both edges of the game. The game is always as high as the window, the picture may be higher.</summary>
    static void Shade(SKCanvas canvas, float middle, float scale)
    {
        canvas.Translate(middle, 0);
        canvas.Scale(scale);
        const float begin = HalfGameWidth - 12, end = HalfGameWidth + 60;
        var (dark, clear) = (Palette.Abyss.Fade(0.85f), Palette.Abyss.Fade(0));
        SKRect left = new(-end, 0, -begin, PictureHeight), right = new(begin, 0, end, PictureHeight);
        canvas.Fill(left, Paints.Across(left, clear, dark));
        canvas.Fill(right, Paints.Across(right, dark, clear));
    }

    static SKImage Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo(PictureWidth, PictureHeight));
        var canvas = surface.Canvas;
        var all = new SKRect(0, 0, PictureWidth, PictureHeight);
        FieldArt.DrawView(canvas, all, new(Lands.Town, Hour.Dusk), PictureWidth / FieldArt.Size, x: 0, y: 215, blur: 3);
        canvas.Fill(all, Paints.Down(all, Palette.C(0x1B2756).Fade(0.55f), Palette.C(0x2B2466).Fade(0.35f), Palette.C(0x0B1130).Fade(0.9f)));
        foreach (var (distance, cordLength) in new[] { (70f, 200f), (160, 92), (250, 268), (340, 140) })
        {
            DrawLantern(canvas, PictureWidth / 2f - (HalfGameWidth + distance), cordLength);
            DrawLantern(canvas, PictureWidth / 2f + (HalfGameWidth + distance), cordLength);
        }
        return surface.Snapshot();
    }

    /// <summary>Draws a lantern that hangs from the upper edge, and its light.</summary>
    static void DrawLantern(SKCanvas canvas, float x, float cordLength)
    {
        canvas.Fill(Rects.Around(x, cordLength / 2, 2, cordLength), Palette.Abyss.Fade(0.8f));
        var light = Paints.Spot(x, cordLength + 30, 210, Palette.Lemon.Fade(0.5f), Palette.Amber.Fade(0.22f), Palette.Amber.Fade(0));
        canvas.Fill(Rects.Around(x, cordLength + 30, 420, 420), light);
        canvas.Icon(Lantern, x, cordLength + 28, 74);
    }
}
