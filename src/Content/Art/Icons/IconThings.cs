/*
 * Draws larger icons made of several bodies: a lantern, a mask, a horn, a rebirth arrow and an
 * open book. Each member returns a delegate that paints on the canvas it is given, in a square of
 * about 100 units. Bodies are painted from back to front, so moving a call changes what is hidden.
 * Where a body is turned, Save and Restore enclose the turn so that later bodies stay straight.
 */
using Engine;
using SkiaSharp;
using static Engine.Things;

namespace Content.Art;

/// <summary>Icons that are things of their own: several bodies, each of its own stuff.</summary>
public static class IconThings
{
    /// <summary>The lampwright's lantern, the sign of the game.</summary>
    public static IconArt Lantern(Stuff metal, SKColor light, bool isLit = true) => canvas =>
    {
        // The glow comes first so that it lies behind the lantern.
        if (isLit)
            Glow(light, 52, 50, 56)(canvas);
        using (var ring = Form.Oval(50, 15, 11, 11))
        {
            canvas.Line(ring, 9, metal.Shade.Darker(0.6f));
            canvas.Line(ring, 4.5f, metal.Light);
        }
        using var glass = Form.Hexagon(50, 57, 58, 3);
        canvas.Solid(glass, Stuff.Gold, 8);
        if (isLit)
        {
            // Covers the gold face from the line before with light that runs from white in the
            // middle to the lamp's colour. An unlit lantern gets that colour flat, with no flame.
            canvas.Fill(glass, Ink.Spot(50, 58, 32, SKColors.White, light.Lighter(0.4f), light));
            var flame = Form.Svg("M50 36 C62 50 64 60 60 68 C57 75 43 75 40 68 C36 60 44 54 50 36 Z");
            // The blurred copy makes a soft halo, and the sharp flame is then filled over it.
            canvas.Blur(flame, SKColors.White, 2);
            canvas.Fill(flame, SKColors.White);
        }
        else
            canvas.Fill(glass, light);
        // Has the same measures as the glass, so the frame runs along its edge; change both
        // together.
        using var bars = Form.Hexagon(50, 57, 58, 3);
        canvas.Line(bars, 8, metal.Shade.Darker(0.5f));
        canvas.Line(bars, 4.6f, Ink.Down(Square, metal.Light, metal.Body, metal.Shade));
        // Roof and foot come last and hide the top and bottom of the frame.
        Part(canvas, "M22 40 Q34 26 50 20 Q66 26 78 40 L70 44 H30 Z", metal);
        Part(canvas, "M30 80 H70 L76 94 H24 Z", metal);
    };

    public static IconArt Mask(Stuff face) => canvas =>
    {
        // The feathers fan out round (74, 42), the most tilted first, so the nearly upright gold
        // one ends on top. The mask is painted later and covers their roots.
        foreach (var (stuff, turn) in new[] { (Stuff.Pink, 38f), (Stuff.Ice, 20), (Stuff.Gold, 2) })
        {
            using var feather = Form.Band(new(74, 40), new(80, 20), new(88, 6), new(84, -12), Form.Lock(9)).Moved(0, 0);
            canvas.Save();
            canvas.RotateDegrees(turn, 74, 42);
            canvas.Solid(feather, stuff, 4);
            canvas.Restore();
        }
        var mask = Form.Svg("M8 42 C14 24 36 24 50 34 C64 24 86 24 92 42 C96 66 80 82 64 76 C56 73 55 62 50 62 C45 62 44 73 36 76 C20 82 4 66 8 42 Z");
        canvas.Solid(mask, face, 7);
        // The right eye mirrors the left at x 50: 20 becomes 80 and 43 becomes 57.
        using (var left = Form.Svg("M20 50 Q32 38 43 52 Q31 62 20 50 Z").Moved(0, 0))
        using (var right = Form.Svg("M80 50 Q68 38 57 52 Q69 62 80 50 Z").Moved(0, 0))
            foreach (var eye in new[] { left, right })
            {
                canvas.Line(eye, 5, Stuff.Gold.Body);
                canvas.Fill(eye, Tone.Abyss);
            }
        canvas.Line(Form.Svg("M14 38 Q30 28 46 40 M86 38 Q70 28 54 40"), 2.6f, Stuff.Gold.Light);
        using var stone = Form.Hexagon(50, 42, 15, 2);
        canvas.Solid(stone, Stuff.Ruby, 4);
    };

    public static IconArt Horn => canvas =>
    {
        // The width function swells slowly, then fast: 4 at the start, 8.75 halfway and 23 at the
        // mouth.
        using var horn = Form.Band(new(12, 22), new(10, 66), new(40, 88), new(78, 62), t => 4 + 19 * t * t);
        canvas.Solid(horn, Stuff.Bone, 7);
        // The gold bands start and end beyond the horn's outline, so they are drawn through Inside
        // to follow its edge.
        canvas.Inside(horn, () =>
        {
            canvas.Line(Form.Svg("M4 40 L28 32 M14 66 L32 46"), 8, Stuff.Gold.Shade);
            canvas.Line(Form.Svg("M4 39 L28 31 M14 65 L32 45"), 5, Stuff.Gold.Light);
        });
        // Tilts the rim and its hole together to match the mouth. The cord below is drawn after
        // Restore, in straight coordinates.
        canvas.Save();
        canvas.RotateDegrees(-38, 80, 58);
        using var rim = Form.Oval(80, 58, 12, 27);
        canvas.Solid(rim, Stuff.Gold, 6);
        using var hole = Form.Oval(82, 58, 7, 20);
        canvas.Fill(hole, Ink.Across(hole.Bounds, Stuff.Wood.Shade, Tone.Abyss));
        canvas.Restore();
        canvas.Line(Form.Svg("M16 30 C30 6 56 12 62 34"), 6, Stuff.Ruby.Shade);
        canvas.Line(Form.Svg("M16 30 C30 6 56 12 62 34"), 3.4f, Stuff.Ruby.Body);
    };

    /// <summary>Evening turned back: an arrow round a moon that is becoming a sun.</summary>
    public static IconArt Rebirth => canvas =>
    {
        Glow(Stuff.Violet.Body, 54)(canvas);
        using var ring = Form.Oval(50, 52, 40, 40);
        using var inner = Form.Oval(50, 52, 27, 27);
        // A wedge from the middle of the ring that opens upwards and makes room for the arrow
        // head.
        using var gap = Form.Polygon(0, new(50, 52), new(29, -25), new(81, -33), new(118, 10));
        using var band = ring.Op(inner, SKPathOp.Difference);
        using var open = band.Op(gap, SKPathOp.Difference);
        var head = Form.Svg("M64 10 L97 23 L61 47 Z");
        // The head is joined after the gap is cut, because it reaches into the wedge and would
        // lose that part otherwise.
        using var arrow = open.Op(head, SKPathOp.Union);
        canvas.Solid(arrow, Stuff.Violet, 7);
        using var sun = Form.Oval(51, 54, 19, 19);
        canvas.Solid(sun, Stuff.Gold, 4);
        using var shade = Form.Oval(60, 48, 16, 17);
        // The shade reaches x 76 while the sun ends at 70, so Inside holds it to the sun's disc.
        canvas.Inside(sun, () => canvas.Fill(shade, Ink.Down(shade.Bounds, Stuff.Fire.Body.Fade(0.8f), Stuff.Violet.Body)));
        Sparkle(22, 18, 22)(canvas);
    };

    /// <summary>A page, a quill and a drop of ink.</summary>
    public static IconArt Story => canvas =>
    {
        Part(canvas, "M6 30 Q28 16 50 30 Q72 16 94 30 V84 Q72 70 50 84 Q28 70 6 84 Z", Stuff.Wood);
        Part(canvas, "M12 26 Q30 14 50 28 V76 Q30 64 12 76 Z M50 28 Q70 14 88 26 V76 Q70 64 50 76 Z", Stuff.Bone);
        // Three lines of writing on the left page but one on the right, where the quill lies over
        // the paper.
        canvas.Line(Form.Svg("M20 36 Q32 30 43 38 M20 47 Q32 41 43 49 M20 58 Q32 52 43 60 M58 38 Q68 31 80 36"), 3, Stuff.Bone.Shade.Fade(0.75f));
        canvas.Save();
        canvas.RotateDegrees(30, 70, 44);
        using var quill = Form.Band(new(70, 78), new(66, 50), new(72, 20), new(80, -4), Form.Lock(11));
        canvas.Solid(quill, Stuff.Violet, 5);
        canvas.Restore();
    };

    /// <summary>
    /// Paints one body from path data, with the same third argument for the lantern's and the
    /// book's parts.
    /// </summary>
    static void Part(SKCanvas canvas, string svg, Stuff stuff) => canvas.Solid(Form.Svg(svg), stuff, 6);
}
