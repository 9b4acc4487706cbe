using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>
/// Draws the light of great moments (<see cref="IMoment"/>) other than summons, which have a <see cref="LightPen"/>. Its soft shapes are small pictures, one
/// for each colour, painted once and then only copied: a glow, rays, a beam and a streak. Nothing here allocates while it draws. Everywhere <c>t</c> is the
/// time in seconds since the moment began, and <c>turn</c> an angle in degrees.
/// </summary>
public static partial class GlowShapes
{
    /// <summary>A hexagon one unit high, with which all others are drawn.</summary>
    static readonly SKPath Hexagon = Shapes.Hexagon(0, 0, 1, 0.035f).ThreadSafe();

    /// <summary>Makes a path safe for use by several threads: it computes its bounds when it is first asked for them, so that is done here.</summary>
    public static SKPath ThreadSafe(this SKPath path)
    {
        _ = path.Bounds;
        return path;
    }

    const float LargeGlow = 110;

    /// <summary>
    /// A soft round light. Small ones add to what is below; large ones cover it with their colour: on dark backgrounds that looks the same, and adding
    /// takes seven times as long, 17 ms over the whole screen.
    /// </summary>
    /// <param name="flat">The height as a share of the width.</param>
    public static void Glow(SKCanvas canvas, float x, float y, float radius, SKColor color, float strength, float flat = 1)
    {
        var paint = radius < LargeGlow ? Adding : Covering;
        Draw(canvas, Shape.Glow, new(x - radius, y - radius * flat, x + radius, y + radius * flat), color, strength, paint);
    }

    /// <summary>Multiplies all colours below by this one, which darkens them without greying them.</summary>
    public static void Dim(SKCanvas canvas, SKRect r, SKColor factor)
    {
        Multiplying.Color = factor;
        canvas.DrawRect(r, Multiplying);
    }

    /// <summary>A beam from (x, y); 0 degrees points down, turning clockwise.</summary>
    public static void Beam(SKCanvas canvas, float x, float y, float turn, float length, float width, SKColor color, float strength)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        Draw(canvas, Shape.Beam, new(-width / 2, 0, width / 2, length), color, strength, Covering);
        canvas.Restore();
    }

    /// <summary>Something fast: its bright head at (x, y), flying towards <paramref name="turn"/> (degrees, 0 is right).</summary>
    public static void Streak(SKCanvas canvas, float x, float y, float turn, float length, float width, SKColor color, float strength)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        Draw(canvas, Shape.Streak, new(-length, -width / 2, 0, width / 2), color, strength, Adding);
        canvas.Restore();
    }

    /// <summary>
    /// Draws rays in all directions, for backgrounds. They cover what is below with their colour. PERF: only the clip turns, and the light below it
    /// stays upright, as a turned picture takes five times as long.
    /// </summary>
    public static void Rays(SKCanvas canvas, float x, float y, float length, float turn, SKColor color, float strength)
    {
        canvas.Save();
        canvas.Translate(x, y);
        var upright = canvas.TotalMatrix;
        canvas.RotateDegrees(turn);
        canvas.ClipPath(Wheel, SKClipOperation.Intersect, antialias: true);
        canvas.SetMatrix(upright); // to turn back would leave a tiny angle, with which graphics cards cut off some of the rays
        Draw(canvas, Shape.LightOfRays, new(-length, -length, length, length), color, strength, Covering);
        canvas.Restore();
    }

    /// <param name="line">Width of its outline; 0 fills it.</param>
    /// <param name="shines">Adds its colour to what is below.</param>
    public static void Hex(SKCanvas canvas, float x, float y, float size, float turn, SKColor color, float line = 0, bool shines = false)
    {
        if (size <= 0 || color.Alpha == 0)
            return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        var paint = shines ? Adding : Plain;
        paint.Color = color;
        paint.IsStroke = line > 0;
        paint.StrokeWidth = line / size;
        canvas.DrawPath(Hexagon, paint);
        paint.IsStroke = false;
        canvas.Restore();
    }

    /// <summary>A hexagon of light that runs outwards and gets thinner.</summary>
    /// <param name="share">0 at the blow, 1 when it is gone.</param>
    public static void Ring(SKCanvas canvas, float x, float y, float from, float to, float share, SKColor color)
    {
        if (share is <= 0 or >= 1)
            return;
        var size = from + (to - from) * Ease.Out(share);
        var light = 1 - share;
        Hex(canvas, x, y, size, turn: 0, color.Fade(0.22f * light), line: 46 * light + 6, shines: true);
        Hex(canvas, x, y, size, turn: 0, color.Fade(0.6f * light), line: 16 * light + 2, shines: true);
        Hex(canvas, x, y, size, turn: 0, color.Lighter(0.7f).Fade(light), line: 5 * light + 1, shines: true);
    }

    public static void ClipToHexagon(SKCanvas canvas, float x, float y, float size, float turn = 0)
    {
        var matrix = canvas.TotalMatrix;
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.ClipPath(Hexagon, SKClipOperation.Intersect, antialias: true);
        canvas.SetMatrix(matrix); // what is drawn now is neither turned nor scaled
    }

    /// <summary>Splinters of glass: they burst from (x, y), turn, and fall. A third of them have the colour <paramref name="accent"/>.</summary>
    /// <param name="share">0 at the burst, 1 when they are gone.</param>
    /// <param name="flat">The height of the burst as a share of its width.</param>
    public static void Shards(SKCanvas canvas, float x, float y, float reach, int count, float share, SKColor mainColor, SKColor accent, float flat = 1)
    {
        if (share is <= 0 or >= 1)
            return;
        for (var i = 0; i < count; i++)
        {
            var angle = 360f * (i + Noise(i)) / count;
            var distance = reach * (0.4f + 0.6f * Noise(i, 1)) * (0.3f + 0.7f * Ease.Out(share));
            var place = Shapes.Polar(angle, distance, flat);
            var fall = 160 * share * share;
            var size = (8 + 26 * Noise(i, 2) * Noise(i, 3)) * (1 - share * share);
            var turn = angle + share * 400 * (Noise(i, 4) - 0.5f);
            var color = (i % 3 == 0 ? accent : mainColor).Fade(1.4f - share);
            Hex(canvas, x + place.X, y + place.Y + fall, size, turn, color, shines: i % 4 == 0);
        }
    }

    /// <summary>Draws small lights that rise without an end. A third of them have the colour <paramref name="accent"/>.</summary>
    public static void Motes(SKCanvas canvas, SKRect r, float t, int count, SKColor mainColor, SKColor accent, float strength, float speed = 1)
    {
        for (var i = 0; i < count; i++)
        {
            var risen = (Noise(i) + t * speed * (0.06f + 0.09f * Noise(i, 1))) % 1; // as a share of the height
            var x = r.Left + r.Width * Noise(i, 2) + 16 * MathF.Sin(t * (0.6f + Noise(i, 3)) + i);
            var size = 3 + 9 * Noise(i, 4) * Noise(i, 5);
            var color = i % 3 == 0 ? accent : mainColor;
            var alpha = strength * MathF.Sin(MathF.PI * risen);
            var y = r.Bottom - risen * r.Height;
            Glow(canvas, x, y, size * 2.6f, color, 0.5f * alpha);
            Hex(canvas, x, y, size, i * 20, color.Lighter(0.4f).Fade(alpha));
        }
    }
}
