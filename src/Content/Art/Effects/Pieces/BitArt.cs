/*
 * Draws one small thing of an effect at a place, angle and scale, for Bits, which works out the
 * movement and calls Draw for each visible thing in a frame. Draw goes through a picture cache
 * keyed by kind, colours and rounded scale, with DrawPicture as the painter of an entry. Most
 * kinds end in DrawBody, which gives them the same edge and two tones; open or see-through kinds
 * paint their own strokes.
 */
using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>Pictures of the small things, about 20 units long, pointing to +x.</summary>
public static class BitArt
{
    /// <summary>
    /// SVG paths around the origin for the kinds without a case of their own in DrawPicture. A new
    /// Bit needs an entry here or a case there, or the lookup throws. Its path and edge must also
    /// fit in Bounds.
    /// </summary>
    static readonly Dictionary<Bit, string> Outlines = new()
    {
        [Bit.Streak] = "M-20 0 L4 -3.4 L14 0 L4 3.4 Z",
        [Bit.Shard] = "M-14 -2 L0 -6 L16 0 L2 6 Z",
        [Bit.Rock] = "M-9 -3 L-3 -9 L6 -8 L10 0 L5 8 L-5 8 Z",
        [Bit.Leaf] = "M-12 0 C-6 -9 6 -9 13 0 C6 9 -6 9 -12 0 Z",
        [Bit.Petal] = "M-10 0 C-8 -9 6 -10 11 -3 L8 0 L11 4 C6 10 -8 9 -10 0 Z",
        [Bit.Feather] = "M-22 10 L-14 4 C-10 -8 6 -14 21 -10 C19 -5 15 -4 13 -1 C12 2 8 2 5 5 C0 9 -7 9 -12 7 Z",
        [Bit.Heart] = "M0 11 C-18 -1 -11 -13 0 -5 C11 -13 18 -1 0 11 Z",
        [Bit.Note] = "M-1 6 C-1 12 -11 12 -11 6 C-11 2 -6 1 -4 2 V-12 C2 -10 10 -8 9 1 C6 -4 2 -4 -1 -5 Z",
        [Bit.Drop] = "M-14 0 C-4 -2 0 -7 6 -7 C14 -7 14 7 6 7 C0 7 -4 2 -14 0 Z",
        [Bit.Flame] = "M-14 0 C-6 -3 -2 -8 5 -8 C15 -8 15 8 5 8 C0 8 0 4 -4 4 C-4 1 -9 2 -14 0 Z",
        [Bit.Moth] = "M0 -3 C-4 -14 -20 -17 -18 -7 C-17 0 -9 2 -4 2 C-12 5 -10 13 -5 11 C-2 10 -1 7 0 4 C1 7 2 10 5 11 C10 13 12 5 4 2 C9 2 17 0 18 -7 C20 -17 4 -14 0 -3 Z",
        [Bit.ArrowUp] = "M0 -12 L11 1 H5 V11 H-5 V1 H-11 Z",
        [Bit.ArrowDown] = "M0 12 L11 -1 H5 V-11 H-5 V-1 H-11 Z",
        [Bit.Hex] = "M0 -11 L9.5 -5.5 V5.5 L0 11 L-9.5 5.5 V-5.5 Z",
    };

    /// <summary>Bounds that contain every bit with its edge.</summary>
    static readonly SKRect Bounds = new(-28, -22, 28, 22);

    public static void Draw(SKCanvas canvas, Bit bit, Ramp ramp, float x, float y, float turn, float scale)
    {
        // Scale 0.6 gives 2.4 quarters, rounded up to 3, so 0.75. The edge is then 2.1 / 0.75 =
        // 2.8 units, which shrinks to about 1.7 when drawn at 0.6.
        var cachedScale = MathF.Ceiling(scale * 4) / 4; // a cached picture for each quarter step, so that the edge is equally thin at every size
        var detail = canvas.Detail() * cachedScale;
        // The painter is static and sees only the key, so whatever changes the picture must be
        // part of the key. Place, turn and exact scale stay outside it, so moving things can share
        // pictures.
        canvas.At(x, y, turn, scale, () => canvas.DrawCachedMoving((bit, ramp, cachedScale), Bounds, detail, alpha: 1,
            static (canvas, key) => DrawPicture(canvas, key.bit, key.ramp, edge: Math.Clamp(2.1f / key.cachedScale, 1.2f, 5))));
    }

    static void DrawPicture(SKCanvas canvas, Bit bit, Ramp ramp, float edge)
    {
        var isBright = bit is Bit.Spark or Bit.Star or Bit.Streak or Bit.Flame or Bit.Shard or Bit.Feather;
        switch (bit)
        {
            case Bit.Spark: DrawBody(canvas, Shapes.Star(0, 0, outer: 13, inner: 3.6f, points: 4), ramp, edge, isBright); break;
            case Bit.Star: DrawBody(canvas, Shapes.Star(0, 0, outer: 12, inner: 5.6f, points: 5), ramp, edge, isBright); break;
            case Bit.Flake:
                using (var b = new SKPathBuilder())
                {
                    for (var i = 0; i < 6; i++) // an arm from the middle, and a small angle on it
                    {
                        b.MoveTo(0, 0);
                        b.LineTo(Shapes.Polar(i * 60, 11));
                        b.MoveTo(Shapes.Polar(i * 60 + 20, 10));
                        b.LineTo(Shapes.Polar(i * 60, 6));
                        b.LineTo(Shapes.Polar(i * 60 - 20, 10));
                    }
                    using var flake = b.Detach();
                    // The arms are lines without an area, so a wider dark stroke below stands in
                    // for the edge. With edge at least 1.2 it is 3.4 wide against 2.4, which
                    // leaves 0.5 on both sides.
                    canvas.Line(flake, 2.2f + edge, ramp.Deep);
                    canvas.Line(flake, 2.4f, ramp.Core);
                }
                break;
            case Bit.Bubble:
                canvas.Line(Shapes.Oval(0, 0, 9, 9), 2 + edge, ramp.Deep);
                canvas.Fill(Shapes.Oval(0, 0, 9, 9), ramp.Main.Fade(0.55f));
                canvas.Line(Shapes.Oval(0, 0, 9, 9), 2.2f, ramp.Light);
                canvas.Fill(Shapes.Oval(-3, -3.5f, 2.4f, 2.4f), ramp.Core);
                break;
            case Bit.Coin:
                DrawBody(canvas, Shapes.Oval(0, 0, 10, 10), ramp, edge, isBright);
                canvas.Line(Shapes.Svg("M-4.5 3 L-5.5 -3.5 L-2 -0.5 L0 -5 L2 -0.5 L5.5 -3.5 L4.5 3 Z"), 1.4f, ramp.Deep); // a crown
                break;
            default: DrawBody(canvas, Shapes.Svg(Outlines[bit]), ramp, edge, isBright); break;
        }
    }

    /// <summary>A shape with an edge, and a lighter tone where the light comes from.</summary>
    static void DrawBody(SKCanvas canvas, SKPath path, Ramp ramp, float edge, bool isBright)
    {
        // The stroke is centred on the outline and the fill then hides its inner half, so half of
        // edge stays visible.
        canvas.Line(path, edge, ramp.Deep);
        canvas.Fill(path, isBright ? ramp.Light : ramp.Main);
        // The lighter copy is moved up and left, which leaves the darker tone along the lower
        // right.
        canvas.Inside(path, () =>
        {
            canvas.Translate(-1.5f, -3.5f);
            canvas.Fill(path, isBright ? ramp.Core : ramp.Light);
        });
    }
}
