using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Draws every shape of the figures in the same style: coloured line, flat fill, one hard shadow, one rim light.</summary>
public sealed class CelPainter(SKCanvas canvas)
{
    /// <summary>Direction to the key light in figure space: to the front and up.</summary>
    static readonly SKPoint KeyLight = new(0.5f, -0.87f);
    /// <summary>Direction to the rim light in figure space: to the back.</summary>
    static readonly SKPoint RimLight = new(-0.95f, -0.3f);

    /// <summary>Matrix of the whole figure. Later the canvas also has those of the bones.</summary>
    readonly SKMatrix figure = canvas.TotalMatrix;

    public SKCanvas Canvas => canvas;
    /// <summary>Whether this is the first pass, which draws only the thick line round the whole figure.</summary>
    public bool OutlineOnly { get; set; }
    /// <summary>Whether to draw small details too. Large figures have them; at the size of a battle they would be noise.</summary>
    public bool Detailed { get; init; }
    public float LineWidth { get; init; } = 1.7f;
    public float OuterWidth { get; init; } = 3.6f;
    /// <summary>Stretches the shapes to other proportions, while their lines keep their width.</summary>
    public SKMatrix Stretch { get; set; } = SKMatrix.Identity;

    public void Shape(string svg, SKColor color, float shadowDepth = -1, SKColor? lowerColor = null) => Shape(Shapes.Svg(svg), color, shadowDepth, lowerColor);

    /// <summary>Draws a part with its own line, shadow and rim light.</summary>
    /// <param name="shadowDepth">Depth of the shadow; 0 for none. By default it depends on the size of the part.</param>
    /// <param name="lowerColor">Colour at the lower end, for parts that blend from one colour to another.</param>
    /// <param name="joint">Area where the part joins the one below. No line separates them there.</param>
    public void Shape(SKPath source, SKColor color, float shadowDepth = -1, SKColor? lowerColor = null, SKPath? joint = null)
    {
        var path = Fit(source);
        if (OutlineOnly)
        {
            canvas.Line(path, OuterWidth * 2, Palette.Ink); // the part will cover the inner half
            return;
        }
        canvas.Save();
        if (joint is not null)
            canvas.ClipPath(Fit(joint), SKClipOperation.Difference, antialias: true);
        canvas.Line(path, LineWidth * 2, color.Line()); // the fill will cover the inner half
        canvas.Restore();
        var box = path.Bounds;
        if (GradientOf(box, color, lowerColor) is { } gradient)
            canvas.Fill(path, gradient);
        else
            canvas.Fill(path, color);
        var usualDepth = Math.Clamp(MathF.Min(box.Width, box.Height) * 0.17f, 1.2f, 9);
        var depth = shadowDepth >= 0 ? shadowDepth : usualDepth;
        // On a part that blends from one colour to another, the shadow is half transparent, so that both remain visible.
        var shadow = lowerColor is { } end ? color.Mix(end, 0.5f).Shade().Fade(0.55f) : color.Shade();
        canvas.Save();
        canvas.ClipPath(path, SKClipOperation.Intersect, antialias: true);
        if (depth > 0)
            DrawCrescent(path, KeyLight, isLitSide: false, depth, shadow);
        DrawCrescent(path, RimLight, isLitSide: true, Math.Clamp(depth * 0.32f, 0.7f, 1.8f), color.Light().Fade(0.75f));
        canvas.Restore();
    }

    /// <summary>Draws a flat mark, without line and shadow, on a part that is already drawn. <paramref name="inside"/> clips it to that part.</summary>
    public void Mark(string svg, SKColor color, SKPath? inside = null) => Mark(Shapes.Svg(svg), color, inside);

    public void Mark(SKPath path, SKColor color, SKPath? inside = null)
    {
        if (OutlineOnly)
            return;
        canvas.Save();
        if (inside is not null)
            canvas.ClipPath(Fit(inside), SKClipOperation.Intersect, antialias: true);
        canvas.Fill(Fit(path), color);
        canvas.Restore();
    }

    public void Line(string svg, SKColor color, float width = 1.2f, SKPath? inside = null) => Line(Shapes.Svg(svg), color, width, inside);

    public void Line(SKPath path, SKColor color, float width = 1.2f, SKPath? inside = null)
    {
        if (OutlineOnly)
            return;
        canvas.Save();
        if (inside is not null)
            canvas.ClipPath(Fit(inside), SKClipOperation.Intersect, antialias: true);
        canvas.Line(Fit(path), width, color);
        canvas.Restore();
    }

    /// <summary>Draws a line with an outline, for thin things such as ropes, tails and rings.</summary>
    public void OutlinedLine(SKPath path, SKColor color, float width, SKColor outline, float outlineWidth)
    {
        Line(path, outline, outlineWidth);
        Line(path, color, width);
    }

    /// <summary>Draws the shadow that one part throws on another.</summary>
    public void CastShadow(SKPath caster, float dx, float dy, SKPath onto, SKColor ontoColor)
    {
        if (OutlineOnly)
            return;
        canvas.Save();
        canvas.ClipPath(Fit(onto), SKClipOperation.Intersect, antialias: true);
        canvas.Translate(dx, dy);
        canvas.Fill(Fit(caster), ontoColor.Shade());
        canvas.Restore();
    }

    public void Glow(float x, float y, float radius, SKColor color, float strength = 0.8f)
    {
        if (OutlineOnly)
            return;
        var middle = Stretch.MapPoint(x, y);
        canvas.Glow(middle.X, middle.Y, radius * Stretch.ScaleX, color, strength);
    }

    /// <summary>The gradient of a part: hair can have another colour at its ends, and detailed figures get soft light on every part. Null for a flat colour.</summary>
    SKShader? GradientOf(SKRect box, SKColor color, SKColor? lowerColor)
    {
        if (lowerColor is { } end)
            return SKShader.CreateLinearGradient(new(0, box.Top + box.Height * 0.35f), new(0, box.Bottom), [color, end], SKShaderTileMode.Clamp);
        if (!Detailed)
            return null;
        var toLight = LocalDirection(KeyLight);
        var radius = MathF.Max(box.Width, box.Height) / 2;
        SKPoint bright = new(box.MidX + toLight.X * radius, box.MidY + toLight.Y * radius);
        SKPoint dark = new(box.MidX - toLight.X * radius, box.MidY - toLight.Y * radius);
        return SKShader.CreateLinearGradient(bright, dark, [color.Mix(color.Light(), 0.28f), color, color.Mix(color.Shade(), 0.45f)], [0, 0.45f, 1],
            SKShaderTileMode.Clamp);
    }

    /// <summary>Colours one side of the path: the one that faces the light, or the opposite one, which is in shadow.</summary>
    /// <remarks>The canvas must be clipped to the path.</remarks>
    void DrawCrescent(SKPath path, SKPoint light, bool isLitSide, float depth, SKColor color)
    {
        var toLight = LocalDirection(light);
        // A copy of the path moves away from the side to colour. What it no longer covers there is the crescent.
        var shift = isLitSide ? -depth : depth;
        canvas.Save();
        using var moved = new SKPath(path);
        moved.Offset(toLight.X * shift, toLight.Y * shift);
        canvas.ClipPath(moved, SKClipOperation.Difference, antialias: true);
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <summary>Direction of a light as seen from the turned bone, so that it comes from the same side for all parts.</summary>
    SKPoint LocalDirection(SKPoint light)
    {
        if (!canvas.TotalMatrix.TryInvert(out var toBone))
            return light;
        var direction = toBone.MapVector(figure.MapVector(light));
        var length = MathF.Max(0.0001f, direction.Length);
        return new(direction.X / length, direction.Y / length);
    }

    /// <summary>The path in the proportions of the figure.</summary>
    SKPath Fit(SKPath path) => Stretch.IsIdentity ? path : path.Transformed(Stretch);
}
