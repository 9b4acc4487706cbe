using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>Draws light in the style of the game: a thin dark edge, then three tones, each a smaller copy of the shape. No blur.</summary>
public static class LightArt
{
    /// <param name="shape">Makes the shape in a scale: 1 for the whole, less for its brighter parts.</param>
    /// <param name="edge">Width of the dark edge.</param>
    /// <param name="middle">Scale of the bright middle.</param>
    /// <param name="core">Scale of the brightest part.</param>
    public static void Light(this SKCanvas canvas, Func<float, SKPath> shape, Ramp ramp, float edge = 1.3f, float middle = 0.7f, float core = 0.4f)
    {
        using var whole = shape(1);
        canvas.Line(whole, edge * 2, ramp.Deep);
        canvas.Fill(whole, ramp.Main);
        using (var part = shape(middle))
            canvas.Fill(part, ramp.Light);
        using (var part = shape(core))
            canvas.Fill(part, ramp.Core);
    }

    /// <summary>Draws several shapes as one light: their edges lie below all of them.</summary>
    public static void Light(this SKCanvas canvas, IReadOnlyList<Func<float, SKPath>> shapes, Ramp ramp, float edge = 1.3f)
    {
        foreach (var shape in shapes)
        {
            using var part = shape(1);
            canvas.Line(part, edge * 2, ramp.Deep);
        }
        foreach (var (scale, color) in new[] { (1f, ramp.Main), (0.7f, ramp.Light), (0.4f, ramp.Core) })
            foreach (var shape in shapes)
            {
                using var part = shape(scale);
                canvas.Fill(part, color);
            }
    }

    public static void LightLine(this SKCanvas canvas, SKPath path, Ramp ramp, float width)
    {
        if (width < 0.2f)
            return;
        canvas.Line(path, width + 2.2f, ramp.Deep);
        canvas.Line(path, width, ramp.Main);
        canvas.Line(path, width * 0.4f, ramp.Core);
    }
}
