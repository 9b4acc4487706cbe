using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The background of all menus: a dark sky with a net of hexagons. Nothing below it can be touched.</summary>
public sealed class NightSky : Cover
{
    /// <summary>Draws the same picture for menus of all heights: painting one takes a whole frame, for which each menu would have to wait.</summary>
    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var size = PictureSize;
        var picture = SKRect.Create(Box.MidX - size.Width / 2, Box.Bottom - size.Height, size.Width, size.Height);
        canvas.Save();
        canvas.ClipRect(Box);
        canvas.DrawCached("night", picture, border: 0, Paint);
        canvas.Restore();
    }

    /// <summary>Paints the picture in advance, before the first menu is opened.</summary>
    public static void Prepare(SKCanvas canvas) => canvas.CacheSoon("night", PictureSize, Paint);

    /// <summary>
    /// The size of the picture. A window that is wider or taller than usual gets the largest picture that any window needs, so that no new one is painted
    /// while the player drags the window's edge.
    /// </summary>
    static SKSize PictureSize
    {
        get
        {
            // Shapes are width divided by height.
            var greatestWidth = MathF.Ceiling(Theme.Height * World.WidestShape);
            var greatestHeight = MathF.Ceiling(Theme.Width / World.TallestShape);
            return new(World.Width > Theme.Width ? greatestWidth : Theme.Width, World.Height > Theme.Height ? greatestHeight : Theme.Height);
        }
    }

    static void Paint(SKCanvas canvas, SKRect r, string key)
    {
        canvas.Fill(r, Paints.Down(r, Palette.C(0x1B2756), Palette.C(0x0B1130)));
        canvas.Net(r);
    }
}
