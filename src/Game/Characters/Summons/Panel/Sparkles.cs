using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Small stars that rise slowly. Each one lights up, fades, and lights up again elsewhere.</summary>
public sealed class Sparkles : Node
{
    const int Count = 22;

    /// <summary>Seconds between two lights of the fastest star.</summary>
    const float Pause = 2.6f;

    static readonly SKPath Star = Shapes.Star(0, 0, 1, 0.16f, 4);

    float time;

    public Sparkles() => Fill = 0;

    /// <summary>Area without stars, so that none lies on a face.</summary>
    public SKRect Face { get; init; }

    protected override void OnMotion()
    {
        time += Clock.RealStep;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var box = Box;
        for (var i = 0; i < Count; i++)
        {
            var pause = Pause * (1 + Fraction(i * 0.618f));
            // How often the star has lit up, and how much of its present light has passed.
            var lights = time / pause + i * 0.382f;
            var passed = Fraction(lights);
            var brightness = MathF.Sin(passed * MathF.PI);
            // Each light gets a new place. The fractions are chosen so that lights never form rows.
            var seed = i + 5 * (int)lights;
            var (x, y) = (Fraction(seed * 0.7549f) * box.Width, Fraction(seed * 0.5698f) * box.Height);
            if (Face.Contains(x, y))
                continue;
            canvas.Save();
            canvas.Translate(box.Left + x, box.Top + y - 14 * passed);
            var size = 5 + Fraction(i * 0.414f) * 7;
            canvas.Scale(size * (0.5f + 0.5f * brightness));
            canvas.DrawPath(Star, Paints.Paint(Palette.White.Fade(0.85f * brightness * alpha)));
            canvas.Restore();
        }
    }

    static float Fraction(float value) => value % 1;
}
