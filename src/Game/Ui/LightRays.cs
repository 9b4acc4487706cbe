using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Turning rays of light behind the prize of a window.</summary>
public sealed class LightRays : Sprite
{
    const int Rays = 14;

    /// <summary>PERF: the largest size that turns. A turned picture is drawn point by point; a larger one would take a third of the frame.</summary>
    const float LargestTurning = 480;

    public LightRays(float size)
    {
        (Width, Height, Art) = (size, size, Shine);
        if (size <= LargestTurning)
            Attach(new Rotation(degreesASecond: 4));
    }

    static void Shine(SKCanvas canvas, SKRect r)
    {
        var middle = new SKPoint(r.MidX, r.MidY);
        var radius = r.Width / 2;
        canvas.Fill(r, Paints.Spot(middle.X, middle.Y, radius, Palette.Gold.Fade(0.5f), Palette.Gold.Fade(0.16f), Palette.Gold.Fade(0)));
        for (var i = 0; i < Rays; i++)
        {
            var angle = i * 360f / Rays;
            using var ray = Shapes.Polygon(radius: 0, middle, middle + Shapes.Polar(angle - 5, radius), middle + Shapes.Polar(angle + 5, radius));
            canvas.Fill(ray, Paints.Spot(middle.X, middle.Y, radius, Palette.Cream.Fade(0.5f), Palette.Gold.Fade(0.22f), Palette.Gold.Fade(0)));
        }
    }
}
