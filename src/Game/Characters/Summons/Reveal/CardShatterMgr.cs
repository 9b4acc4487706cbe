using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The sealed card. It cracks from its middle and bursts towards the viewer. Its pieces are cut once; a frame only moves them.</summary>
public sealed class CardShatterMgr
{
    /// <summary>Size in units of the screen; the picture may be finer.</summary>
    const float Width = 300, Height = 450;

    /// <summary>Rings that connect the cracks, as shares of the way from the middle to the edge.</summary>
    static readonly float[] Rings = [0, 0.24f, 0.52f, 0.8f, 1];

    /// <summary>Directions of the cracks. Four run to the corners. The last one is 372, not 12: the order decides when a crack appears and how it bends.</summary>
    static readonly float[] Angles = [56.31f, 90, 90.31f, 95.69f, 123.69f, 166, 195, 236.31f, 261.31f, 268, 278.69f, 303.69f, 348, 372];

    /// <summary>The cracks appear in three stages, a third of them in each.</summary>
    const int Stages = 3;

    /// <param name="X">Position of its middle in the card.</param>
    /// <param name="Angle">Direction of the flight.</param>
    /// <param name="Spin">Rotation on the screen, in degrees a second.</param>
    /// <param name="Tumble">Rotation around its vertical axis, in radians a second.</param>
    /// <param name="Near">How close it comes to the viewer, 0 to 1.</param>
    readonly record struct Piece(SKVertices Shape, SKPath Edge, float X, float Y, float Angle, float Speed, float Spin, float Tumble, float Near);

    readonly SKPaint paint = new() { IsAntialias = true };
    readonly Piece[] pieces;
    readonly SKPath[] cracksOfStages;
    readonly SKImage picture;

    public CardShatterMgr(SKImage picture)
    {
        this.picture = picture;
        paint.Shader = picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        // A piece lies between two cracks and two rings. The innermost ones are triangles.
        List<Piece> all = [];
        for (var crack = 0; crack < Angles.Length; crack++)
            for (var ring = 1; ring < Rings.Length; ring++)
            {
                SKPoint[] outline = ring == 1 ? [new(0, 0), Crossing(crack, 1), Crossing(crack + 1, 1)]
                    : [Crossing(crack, ring - 1), Crossing(crack, ring), Crossing(crack + 1, ring), Crossing(crack + 1, ring - 1)];
                all.Add(MakePiece(outline, all.Count));
            }
        pieces = [.. all];
        cracksOfStages = [.. Enumerable.Range(0, Stages).Select(CracksOf)];
    }

    static SKPath CracksOf(int stage)
    {
        using var path = new SKPathBuilder();
        for (var crack = stage; crack < Angles.Length; crack += Stages)
        {
            path.MoveTo(0, 0);
            for (var ring = 1; ring < Rings.Length; ring++)
                path.LineTo(Crossing(crack, ring));
            if (stage > 0) // these also have parts of a ring
            {
                path.MoveTo(Crossing(crack, stage + 1));
                path.LineTo(Crossing(crack + 1, stage + 1));
            }
        }
        return path.Detach();
    }

    /// <summary>The point where a crack crosses a ring. Between the middle and the edge the cracks are a little irregular.</summary>
    static SKPoint Crossing(int crack, int ring)
    {
        var angle = crack < Angles.Length ? Angles[crack] : Angles[0] + 360;
        var share = Rings[ring];
        if (ring > 0 && ring < Rings.Length - 1)
        {
            var seed = crack % Angles.Length;
            angle += FilmCurves.Noise(seed, ring) * 14 - 7;
            share += (FilmCurves.Noise(seed, ring + 9) - 0.5f) * 0.14f;
        }
        var direction = Shapes.Polar(angle, 1);
        const float aboveZero = 0.001f; // never divides by 0
        var toSide = Width / 2 / MathF.Max(aboveZero, MathF.Abs(direction.X));
        var toTopOrBottom = Height / 2 / MathF.Max(aboveZero, MathF.Abs(direction.Y));
        var toEdge = MathF.Min(toSide, toTopOrBottom);
        return new(direction.X * toEdge * share, direction.Y * toEdge * share);
    }

    /// <summary>Draws the whole card, turned by <paramref name="turn"/> degrees around its vertical axis.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float scale, float turn, float alpha = 1)
    {
        var visibleWidth = MathF.Cos(turn * MathF.PI / 180); // as a share; below 0 for the mirrored back
        if (MathF.Abs(visibleWidth) < 0.02f || scale <= 0 || alpha <= 0)
            return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale * visibleWidth, scale);
        canvas.DrawImage(picture, SKRect.Create(-Width / 2, -Height / 2, Width, Height), new SKSamplingOptions(SKFilterMode.Linear),
            Paints.Picture(alpha));
        canvas.Restore();
    }

    /// <summary>Draws light in the cracks. They grow in three stages, so <paramref name="stages"/> goes from 0 to 3.</summary>
    public void DrawCracks(SKCanvas canvas, float x, float y, float scale, float stages, SKColor light)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        canvas.ClipRect(new(-Width / 2 + 6, -Height / 2 + 6, Width / 2 - 6, Height / 2 - 6));
        for (var stage = 0; stage < Stages && stages > stage; stage++)
        {
            var grown = Ease.Out(stages - stage);
            canvas.Save();
            canvas.ClipRect(new(-Width / 2 * grown, -Height / 2 * grown, Width / 2 * grown, Height / 2 * grown));
            canvas.DrawPath(cracksOfStages[stage], Paints.Paint(light.Fade(0.35f), 11));
            canvas.DrawPath(cracksOfStages[stage], Paints.Paint(SKColors.White.Fade(0.95f), 3));
            canvas.Restore();
        }
        canvas.Restore();
    }

    /// <param name="time">Seconds since the burst. The caller may let them pass more slowly.</param>
    public void DoShatter(SKCanvas canvas, float x, float y, float scale, float time, SKColor light, float force = 1)
    {
        foreach (var piece in pieces)
        {
            var alpha = 1 - Ease.In(time / (1.1f + piece.Near * 0.5f));
            if (alpha <= 0.03f)
                continue;
            const float drag = 2.4f, gravity = 520;
            // The air slows the piece down: its speed falls with exp(-drag * time). The distance is the integral of that.
            var distance = piece.Speed * force * (1 - MathF.Exp(-drag * time)) / drag;
            var flown = Shapes.Polar(piece.Angle, distance);
            canvas.Save();
            canvas.Translate(x + piece.X * scale + flown.X, y + piece.Y * scale + flown.Y + gravity * time * time);
            canvas.RotateDegrees(piece.Spin * time);
            var flip = MathF.Cos(piece.Tumble * time);
            var size = scale * (1 + piece.Near * 2.6f * Ease.Out(time * 1.1f));
            canvas.Scale(size * (MathF.Abs(flip) < 0.08f ? 0.08f : flip), size); // never so narrow that it disappears
            paint.Color = SKColors.White.Fade(alpha);
            canvas.DrawVertices(piece.Shape, SKBlendMode.Modulate, paint);
            // A piece that is seen from its edge reflects the light.
            var glint = MathF.Pow(1 - MathF.Abs(flip), 3);
            canvas.DrawPath(piece.Edge, Paints.Paint(light.Lighter(0.5f).Fade(alpha * (0.12f + 0.75f * glint))));
            canvas.DrawPath(piece.Edge, Paints.Paint(SKColors.White.Fade(alpha * 0.85f), 1.6f));
            canvas.Restore();
        }
    }

    Piece MakePiece(SKPoint[] outline, int seed)
    {
        SKPoint middle = new(outline.Average(p => p.X), outline.Average(p => p.Y));
        var corners = Array.ConvertAll(outline, p => p - middle);
        var pixels = Array.ConvertAll(outline, p => new SKPoint((p.X + Width / 2) * picture.Width / Width,
            (p.Y + Height / 2) * picture.Height / Height));
        var fromMiddle = MathF.Sqrt(middle.X * middle.X + middle.Y * middle.Y);
        return new(
            Shape: SKVertices.CreateCopy(SKVertexMode.Triangles, corners, pixels, null, Mesh.Fan(corners.Length)),
            Edge: Shapes.Polygon(radius: 0, corners),
            middle.X,
            middle.Y,
            Angle: MathF.Atan2(middle.Y, middle.X) * 180 / MathF.PI + FilmCurves.Noise(seed, 3) * 24 - 12,
            Speed: 700 + 900 * FilmCurves.Noise(seed, 4) + fromMiddle * 1.6f,
            Spin: FilmCurves.Noise(seed, 5) * 500 - 250,
            Tumble: 3 + FilmCurves.Noise(seed, 6) * 9,
            Near: FilmCurves.Noise(seed, 7) * FilmCurves.Noise(seed, 8));
    }
}
