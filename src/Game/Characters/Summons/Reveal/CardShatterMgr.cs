using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The sealed card. It cracks from its middle and bursts towards the viewer. Its pieces are cut once; a frame only moves them.</summary>
public sealed class CardShatterMgr
{
    /// <summary>Rings that connect the cracks, as shares of the way from the middle to the edge.</summary>
    static readonly float[] Rings = [0, 0.24f, 0.52f, 0.8f, 1];

    readonly record struct Piece(SKVertices Shape, SKPath Edge, float X, float Y, float Angle, float Speed, float Spin, float Tumble, float Near);

    readonly SKPaint paint = new() { IsAntialias = true };
    readonly Piece[] pieces;
    readonly SKPath[] cracks;
    readonly SKImage picture;
    readonly float width, height;

    /// <param name="width">In units of the screen; the picture may be finer.</param>
    public CardShatterMgr(SKImage picture, float width, float height)
    {
        (this.picture, this.width, this.height) = (picture, width, height);
        paint.Shader = picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        // Cracks run to the four corners and to places between them.
        var corner = MathF.Atan2(height, width) * 180 / MathF.PI;
        float[] angles = [corner, corner + 34, 90, 152 - corner, 180 - corner, 166, 195, 180 + corner, 205 + corner, 268, 335 - corner,
            360 - corner, 348, 372];
        Array.Sort(angles);
        List<Piece> all = [];
        for (var i = 0; i < angles.Length; i++)
            for (var ring = 1; ring < Rings.Length; ring++)
            {
                var (a, b) = (angles[i], AngleAfter(i));
                SKPoint[] outline = ring == 1 ? [new(0, 0), At(a, i, 1), At(b, i + 1, 1)]
                    : [At(a, i, ring - 1), At(a, i, ring), At(b, i + 1, ring), At(b, i + 1, ring - 1)];
                all.Add(Cut(outline, all.Count));
            }
        pieces = [.. all];
        cracks = [.. Enumerable.Range(0, 3).Select(stage =>
        {
            using var path = new SKPathBuilder();
            for (var i = stage; i < angles.Length; i += 3)
            {
                path.MoveTo(0, 0);
                for (var ring = 1; ring < Rings.Length; ring++)
                    path.LineTo(At(angles[i], i, ring));
                if (stage > 0)
                {
                    path.MoveTo(At(angles[i], i, stage + 1));
                    path.LineTo(At(AngleAfter(i), i + 1, stage + 1));
                }
            }
            return path.Detach();
        })];

        float AngleAfter(int i) => i + 1 < angles.Length ? angles[i + 1] : angles[0] + 360;

        SKPoint At(float angle, int line, int ring)
        {
            line %= angles.Length;
            var bent = angle + (ring is 0 or 4 ? 0 : FilmCurves.Chance(line, ring) * 14 - 7);
            var way = Shapes.Polar(bent, 1);
            var rim = MathF.Min(width / 2 / MathF.Max(0.001f, MathF.Abs(way.X)), height / 2 / MathF.Max(0.001f, MathF.Abs(way.Y)));
            var share = ring is 0 or 4 ? Rings[ring] : Rings[ring] + (FilmCurves.Chance(line, ring + 9) - 0.5f) * 0.14f;
            return new(way.X * rim * share, way.Y * rim * share);
        }
    }

    /// <summary>Draws the whole card, turned by <paramref name="turn"/> degrees around its vertical axis.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float scale, float turn, float alpha = 1)
    {
        var wide = MathF.Cos(turn * MathF.PI / 180);
        if (MathF.Abs(wide) < 0.02f || scale <= 0 || alpha <= 0)
            return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale * wide, scale);
        canvas.DrawImage(picture, SKRect.Create(-width / 2, -height / 2, width, height), new SKSamplingOptions(SKFilterMode.Linear),
            Paints.Picture(alpha));
        canvas.Restore();
    }

    /// <summary>Draws light in the cracks. They grow in three stages, so <paramref name="stages"/> goes from 0 to 3.</summary>
    public void Crack(SKCanvas canvas, float x, float y, float scale, float stages, SKColor light)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        canvas.ClipRect(new(-width / 2 + 6, -height / 2 + 6, width / 2 - 6, height / 2 - 6));
        for (var i = 0; i < 3 && stages > i; i++)
        {
            var grown = Ease.Out(stages - i);
            canvas.Save();
            canvas.ClipRect(new(-width / 2 * grown, -height / 2 * grown, width / 2 * grown, height / 2 * grown));
            canvas.DrawPath(cracks[i], Paints.Paint(light.Fade(0.35f), 11));
            canvas.DrawPath(cracks[i], Paints.Paint(SKColors.White.Fade(0.95f), 3));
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
            var far = piece.Speed * force * (1 - MathF.Exp(-2.4f * time)) / 2.4f;
            var way = Shapes.Polar(piece.Angle, far);
            canvas.Save();
            canvas.Translate(x + piece.X * scale + way.X, y + piece.Y * scale + way.Y + 520 * time * time);
            canvas.RotateDegrees(piece.Spin * time);
            var flip = MathF.Cos(piece.Tumble * time);
            var size = scale * (1 + piece.Near * 2.6f * Ease.Out(time * 1.1f));
            canvas.Scale(size * (MathF.Abs(flip) < 0.08f ? 0.08f : flip), size);
            paint.Color = SKColors.White.Fade(alpha);
            canvas.DrawVertices(piece.Shape, SKBlendMode.Modulate, paint);
            // A piece that is seen from its edge reflects the light.
            var glint = MathF.Pow(1 - MathF.Abs(flip), 3);
            canvas.DrawPath(piece.Edge, Paints.Paint(light.Lighter(0.5f).Fade(alpha * (0.12f + 0.75f * glint))));
            canvas.DrawPath(piece.Edge, Paints.Paint(SKColors.White.Fade(alpha * 0.85f), 1.6f));
            canvas.Restore();
        }
    }

    Piece Cut(SKPoint[] outline, int i)
    {
        SKPoint middle = new(outline.Average(p => p.X), outline.Average(p => p.Y));
        var corners = Array.ConvertAll(outline, p => p - middle);
        var pixels = Array.ConvertAll(outline, p => new SKPoint((p.X + width / 2) * picture.Width / width,
            (p.Y + height / 2) * picture.Height / height));
        var far = MathF.Sqrt(middle.X * middle.X + middle.Y * middle.Y);
        return new(
            Shape: SKVertices.CreateCopy(SKVertexMode.Triangles, corners, pixels, null, Mesh.Fan(corners.Length)),
            Edge: Shapes.Polygon(0, corners),
            middle.X,
            middle.Y,
            Angle: MathF.Atan2(middle.Y, middle.X) * 180 / MathF.PI + FilmCurves.Chance(i, 3) * 24 - 12,
            Speed: 700 + 900 * FilmCurves.Chance(i, 4) + far * 1.6f,
            Spin: FilmCurves.Chance(i, 5) * 500 - 250,
            Tumble: 3 + FilmCurves.Chance(i, 6) * 9,
            Near: FilmCurves.Chance(i, 7) * FilmCurves.Chance(i, 8));
    }
}
