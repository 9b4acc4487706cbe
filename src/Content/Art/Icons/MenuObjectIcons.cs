/*
 * Paints menu icons from vector parts and supplies the two helpers that the other icon classes
 * share. An icon property returns a function that paints once it is given a canvas. Within it the
 * parts are stacked from back to front, so moving a statement changes what covers what. DrawPart
 * turns SVG path data into a solid part, and DrawSword builds a whole sword from such parts round
 * the canvas origin. Both paint under the current transform of the canvas, so a caller places,
 * turns or mirrors them by setting that up first and undoing it afterwards.
 */
using Engine;
using SkiaSharp;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons that players see all the time: places and objects, each of two or more materials.</summary>
public static class MenuObjectIcons
{
    public static IconArt Scroll => canvas =>
    {
        DrawPart(canvas, "M20 18 H78 V80 H20 Z", IconMaterial.Bone);
        canvas.Line(Shapes.Svg("M31 36 H66 M31 47 H60 M31 58 H50"), 4, IconMaterial.Bone.Shade.Fade(0.8f)); // writing
        // The rolls cover y 8 to 26 and 73 to 91, and so hide the cut ends of the sheet at 18 and
        // 80. The knobs overlap the ends of the roll by a few units, which leaves no gap.
        foreach (var y in new[] { 17f, 82 }) // a roll with knobs at its ends
        {
            canvas.Solid(Shapes.Box(10, y - 9, 78, 18, 9), IconMaterial.Bone, 6);
            canvas.Solid(Shapes.Box(6, y - 6, 9, 12, 3), IconMaterial.Gold, 4);
            canvas.Solid(Shapes.Box(83, y - 6, 9, 12, 3), IconMaterial.Gold, 4);
        }
        DrawPart(canvas, "M60 62 L56 94 L66 86 L76 94 L73 62 Z", IconMaterial.Ruby, 5); // ribbon of the seal
        canvas.Solid(Shapes.Hexagon(66, 62, 28, 3), IconMaterial.Ruby, 5); // seal
        canvas.Fill(Shapes.Star(66, 62, 8, 3.2f, 4), IconMaterial.Ruby.Light);
    };

    public static IconArt Party => canvas =>
    {
        // The two at the sides come first and the larger one in the middle covers their inner
        // shoulders: it spans about x 20 to 80, they span 2 to 48 and 52 to 98.
        foreach (var (x, y, scale, cloth, hair) in new[]
        {
            (25f, 50f, 0.82f, IconMaterial.Leaf, IconMaterial.Wood),
            (75, 50, 0.82f, IconMaterial.Violet, IconMaterial.Night),
            (50, 58, 1.08f, IconMaterial.Water, IconMaterial.Gold),
        })
            canvas.At(x, y, scale, () =>
            {
                DrawPart(canvas, "M-28 38 C-28 12 -14 6 0 6 C14 6 28 12 28 38 Z", cloth); // shoulders
                canvas.Solid(Shapes.Oval(0, -12, 17, 18), new IconMaterial(Palette.Porcelain, Palette.Peach, Palette.Honey), 6); // face
                DrawPart(canvas, "M-20 -8 C-24 -36 24 -36 20 -8 Q14 -20 6 -18 Q-8 -22 -20 -8 Z", hair, 4); // hair
            });
    };

    public static IconArt Gate => canvas =>
    {
        Glow(IconMaterial.Violet.Body, 46, 50, 60)(canvas);
        DrawPart(canvas, "M8 92 V34 H18 V24 H28 V34 H36 V18 H46 V26 H54 V18 H64 V34 H72 V24 H82 V34 H92 V92 Z", IconMaterial.Iron); // towers and wall
        canvas.Line(Shapes.Svg("M12 50 H26 M18 64 H28 M74 50 H88 M72 66 H84 M40 36 H60"), 3, IconMaterial.Iron.Shade.Fade(0.7f)); // joints of the stones
        var door = Shapes.Svg("M28 92 V66 C28 40 72 40 72 66 V92 Z");
        // The line is centred on the outline of the door and the fill then covers its inner half,
        // so a dark frame 4 units wide remains.
        canvas.Line(door, 8, IconMaterial.Iron.Shade.Darker(0.4f));
        canvas.Fill(door, Paints.Spot(50, 78, 40, SKColors.White, IconMaterial.Violet.Light, IconMaterial.Violet.Body, IconMaterial.Violet.Shade));
        canvas.Line(Shapes.Svg("M40 50 V92 M50 46 V92 M60 50 V92 M28 68 H72"), 3.6f, IconMaterial.Night.Shade); // bars
    };

    public static IconArt Crown => canvas =>
    {
        DrawPart(canvas, "M20 70 C16 34 38 22 50 20 C62 22 84 34 80 70 Z", IconMaterial.Ruby); // velvet inside
        DrawPart(canvas, "M12 80 L6 30 L28 50 L50 14 L72 50 L94 30 L88 80 Q50 92 12 80 Z", IconMaterial.Gold, 7); // crown
        DrawPart(canvas, "M13 66 Q50 78 87 66 L86 82 Q50 94 14 82 Z", IconMaterial.Gold, 4); // its band
        // The upper stones sit on the points of the crown's path at 50 14, 6 30 and 94 30. If
        // those points move, the stones must follow.
        foreach (var (x, y, size, stone) in new[]
        {
            (50f, 76f, 17f, IconMaterial.Ruby), (28, 72, 11, IconMaterial.Water), (72, 72, 11, IconMaterial.Water), // on the band
            (50, 13, 13, IconMaterial.Pink), (7, 28, 11, IconMaterial.Pink), (93, 28, 11, IconMaterial.Pink), // on the tips
        })
            canvas.Solid(Shapes.Hexagon(x, y, size, 2), stone, 4);
    };

    public static IconArt Stall => canvas =>
    {
        DrawPart(canvas, "M16 40 H84 V90 H16 Z", IconMaterial.Wood); // stall
        DrawPart(canvas, "M24 48 H76 V66 H24 Z", IconMaterial.Night, 3); // its open front
        foreach (var (x, material) in new[] { (34f, IconMaterial.Leaf), (50, IconMaterial.Gold), (66, IconMaterial.Water) }) // goods
            canvas.Solid(Shapes.Oval(x, 62, 7.5f, 8.5f), material, 4);
        // The counter is painted after the goods and hides their lower part: they reach down to y
        // 70.5 and it starts at 66.
        DrawPart(canvas, "M10 66 H90 V76 H10 Z", IconMaterial.Copper, 5); // counter
        // Stripes are centred at x 10, 30, 50, 70 and 90, and the even ones are red, so both ends
        // of the awning are red. Each is 22 wide at its widest but only 20 from the next, so
        // neighbours overlap by 2. They hang down to y 48, where the open front begins.
        for (var i = 0; i < 5; i++) // stripes of the awning
        {
            var cloth = i % 2 == 0 ? IconMaterial.Ruby : IconMaterial.Bone;
            canvas.Solid(Shapes.Svg("M-9 -20 H9 L11 10 Q11 20 0 20 Q-11 20 -11 10 Z").Moved(10 + i * 20, 28), cloth, 5);
        }
    };

    public static IconArt House => canvas =>
    {
        // The chimney comes before the roof, which hides its foot.
        canvas.Solid(Shapes.Box(66, 10, 13, 30, 2), IconMaterial.Copper, 6); // chimney
        DrawPart(canvas, "M18 46 H82 V90 H18 Z", IconMaterial.Bone); // walls
        DrawPart(canvas, "M50 8 L98 50 L88 58 L50 26 L12 58 L2 50 Z", IconMaterial.Ruby, 6); // roof
        canvas.Solid(Shapes.Box(26, 60, 20, 30, 3), IconMaterial.Wood, 4); // door
        using var window = Shapes.Hexagon(66, 66, 24, 2);
        // The blurred copy has to be painted before the solid window, so that only a halo of light
        // shows round the frame.
        canvas.Blur(window, Palette.Amber, 6);
        canvas.Solid(window, IconMaterial.Gold, 5);
    };

    public static IconArt Letter => canvas =>
    {
        DrawPart(canvas, "M6 22 H94 V80 H6 Z", IconMaterial.Bone, 7); // envelope
        canvas.Line(Shapes.Svg("M8 78 L40 50 M92 78 L60 50"), 3, IconMaterial.Bone.Shade.Fade(0.7f)); // its folds
        DrawPart(canvas, "M6 22 H94 L54 58 Q50 61 46 58 Z", IconMaterial.Bone, 4); // its flap
        canvas.Solid(Shapes.Hexagon(50, 54, 30, 3), IconMaterial.Ruby, 5); // seal
        canvas.Fill(Shapes.Star(50, 54, 9, 3.6f, 4), IconMaterial.Ruby.Light);
    };

    public static IconArt Tome => canvas =>
    {
        DrawPart(canvas, "M18 12 H80 Q86 12 86 18 V88 H24 Q14 88 14 78 V16 Z", IconMaterial.Leaf, 7); // cover
        DrawPart(canvas, "M22 76 H86 V86 H24 Q18 86 18 80 Z", IconMaterial.Bone, 3); // pages
        DrawPart(canvas, "M70 12 H86 V28 Z", IconMaterial.Gold, 3); // metal corners
        // This is the upper corner mirrored about y 43 (12 becomes 74, 28 becomes 58), which keeps
        // it just above the pages at 76.
        DrawPart(canvas, "M70 74 H86 V58 Z", IconMaterial.Gold, 3);
        canvas.Solid(Shapes.Hexagon(52, 42, 36, 3), IconMaterial.Gold, 5); // emblem
        canvas.Fill(Shapes.Star(52, 42, 12, 4.6f, 4), SKColors.White);
        canvas.Fill(Shapes.Box(22, 14, 5, 60, 2), IconMaterial.Leaf.Shade.Fade(0.6f)); // groove beside the spine
    };

    public static IconArt Swords => canvas =>
    {
        foreach (var side in new[] { 1, -1 })
        {
            canvas.Save();
            canvas.Translate(50, 50);
            // Transforms act on the sword in reverse order: it is turned, then mirrored, then
            // moved to the centre. Its tip at 0 -54 lands near 86 10, or near 14 10 for side -1.
            // With the mirroring after the turn in the code, the almost symmetrical sword would be
            // flipped before turning, and both blades would lean the same way.
            canvas.Scale(side, 1);
            canvas.RotateDegrees(42);
            DrawSword(canvas, side > 0 ? IconMaterial.Gold : IconMaterial.Copper);
            canvas.Restore();
        }
    };

    /// <summary>A sword that points up. The canvas origin is in the middle of its blade.</summary>
    internal static void DrawSword(SKCanvas canvas, IconMaterial guard)
    {
        DrawPart(canvas, "M0 -54 L9 -42 L7 18 H-7 L-9 -42 Z", IconMaterial.Silver, 6); // blade
        canvas.Fill(Shapes.Svg("M0 -50 L0 18 H-6 L-8 -41 Z"), SKColors.White.Fade(0.5f)); // its lit side
        canvas.Solid(Shapes.Box(-4.5f, 22, 9, 24, 3), IconMaterial.Wood, 5); // grip
        // The blade ends at y 18 and the grip starts at 22. The guard covers about 18 to 27.5 in
        // the middle, so it must be painted after both to hide the gap.
        DrawPart(canvas, "M-20 14 Q0 22 20 14 L17 25 Q0 30 -17 25 Z", guard, 5); // guard
        canvas.Solid(Shapes.Hexagon(0, 49, 13, 2), IconMaterial.Ruby, 4); // pommel
    }

    public static IconArt Map => canvas =>
    {
        DrawPart(canvas, "M6 24 L34 14 L64 26 L94 14 V76 L64 88 L34 76 L6 86 Z", IconMaterial.Bone, 7);
        // The shaded panel uses the corners of the sheet at x 34 and 64, so it has to change along
        // with the outline.
        canvas.Fill(Shapes.Svg("M34 14 L64 26 V88 L34 76 Z"), IconMaterial.Bone.Shade.Fade(0.28f)); // fold in shadow
        // islands
        canvas.Fill(Shapes.Svg("M12 34 Q26 26 32 40 Q30 54 14 56 Z M44 30 Q60 34 58 50 Q46 50 42 42 Z M70 50 Q84 42 88 56 Q84 70 70 70 Z"),
            IconMaterial.Leaf.Body.Fade(0.85f));
        canvas.Line(Shapes.Svg("M18 72 Q34 58 46 66 Q60 74 72 44"), 3.4f, IconMaterial.Ruby.Body); // route
        using var pin = SymbolPath(Kind.MapMarker, 44, 74, 26);
        canvas.Solid(pin, IconMaterial.Ruby, 5);
    };

    /// <summary>A solid part of an icon. <paramref name="contour"/> is the width of its dark line.</summary>
    internal static void DrawPart(SKCanvas canvas, string svg, IconMaterial material, float contour = 6)
        => canvas.Solid(Shapes.Svg(svg), material, contour);
}
