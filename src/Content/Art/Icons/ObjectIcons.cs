/*
 * Paints objects from layered parts, several of them in materials or colours chosen by the caller.
 * Lantern, Mask, Shell and Eel take arguments and return a drawing that remembers them; the other
 * icons are properties with fixed materials. In both cases nothing is painted until the drawing
 * gets a canvas, and later parts cover earlier ones. Besides plain SVG parts there are bands,
 * which follow a curve with a width that varies along it, shapes cut and joined by path
 * operations, and details clipped to a shape with Inside.
 */
using Engine;
using SkiaSharp;
using static Content.Art.MenuObjectIcons;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons drawn as objects from several parts, each of its own material.</summary>
public static class ObjectIcons
{
    /// <summary>The player's lantern, the sign of the game.</summary>
    /// <param name="light">The colour of the light, or that of the glass if the lantern isn't lit.</param>
    public static IconArt Lantern(IconMaterial metal, SKColor light, bool isLit = true) => canvas =>
    {
        // The glow lies behind the whole lantern, so it must be painted before any metal.
        if (isLit)
            Glow(light, 52, 50, 56)(canvas);
        using var ring = Shapes.Oval(50, 15, 11, 11);
        canvas.Line(ring, 9, metal.Shade.Darker(0.6f));
        // A thin light line over a wide dark one gives the metal its outline: (9 - 4.5) / 2 leaves
        // 2.25 dark units on each side. The frame, the strap of the horn and the net use the same
        // method.
        canvas.Line(ring, 4.5f, metal.Light);
        using var glass = Shapes.Hexagon(50, 57, 58, 3);
        canvas.Solid(glass, IconMaterial.Gold, 8);
        if (isLit)
        {
            canvas.Fill(glass, Paints.Spot(50, 58, 32, SKColors.White, light.Lighter(0.4f), light));
            var flame = Shapes.Svg("M50 36 C62 50 64 60 60 68 C57 75 43 75 40 68 C36 60 44 54 50 36 Z");
            canvas.Blur(flame, SKColors.White, 2);
            canvas.Fill(flame, SKColors.White);
        }
        else
            canvas.Fill(glass, light);
        // the frame round the glass
        canvas.Line(glass, 8, metal.Shade.Darker(0.5f));
        // The frame follows the same path as the glass and is painted after the light, so it
        // covers the edge of the fill whether the lantern is lit or not.
        canvas.Line(glass, 4.6f, Paints.Down(Square, metal.Light, metal.Body, metal.Shade));
        DrawPart(canvas, "M22 40 Q34 26 50 20 Q66 26 78 40 L70 44 H30 Z", metal); // roof
        DrawPart(canvas, "M30 80 H70 L76 94 H24 Z", metal); // foot
    };

    public static IconArt Mask(IconMaterial face) => canvas =>
    {
        // One feather is painted three times, turned about 74 42, close to its root at 74 40. The
        // roots stay together while the tips fan out, and the mask, painted later, covers the
        // roots.
        foreach (var (material, turn) in new[] { (IconMaterial.Pink, 38f), (IconMaterial.Ice, 20), (IconMaterial.Gold, 2) })
        {
            using var feather = Shapes.Band(new(74, 40), new(80, 20), new(88, 6), new(84, -12), Shapes.Plume(9));
            canvas.Save();
            canvas.RotateDegrees(turn, 74, 42);
            canvas.Solid(feather, material, 4);
            canvas.Restore();
        }
        var mask = Shapes.Svg("M8 42 C14 24 36 24 50 34 C64 24 86 24 92 42 C96 66 80 82 64 76 C56 73 55 62 50 62 C45 62 44 73 36 76 C20 82 4 66 8 42 Z");
        canvas.Solid(mask, face, 7);
        foreach (var eye in new[] { "M20 50 Q32 38 43 52 Q31 62 20 50 Z", "M80 50 Q68 38 57 52 Q69 62 80 50 Z" })
        {
            // The fill hides the inner half of this line, so 2.5 units of gold remain round each
            // eye.
            canvas.Line(Shapes.Svg(eye), 5, IconMaterial.Gold.Body);
            canvas.Fill(Shapes.Svg(eye), Palette.Abyss);
        }
        canvas.Line(Shapes.Svg("M14 38 Q30 28 46 40 M86 38 Q70 28 54 40"), 2.6f, IconMaterial.Gold.Light); // brows
        using var stone = Shapes.Hexagon(50, 42, 15, 2);
        canvas.Solid(stone, IconMaterial.Ruby, 4);
    };

    public static IconArt Horn => canvas =>
    {
        // The width grows with the square of t, so the horn stays thin for long and flares late: 4
        // at the tip, 8.75 halfway, 23 at the mouth.
        using var horn = Shapes.Band(new(12, 22), new(10, 66), new(40, 88), new(78, 62), t => 4 + 19 * t * t);
        canvas.Solid(horn, IconMaterial.Bone, 7);
        // The strokes run past the sides of the horn, and the clip trims them to its outline. The
        // light stroke lies 1 unit higher than the dark one, so more shadow shows below it.
        canvas.Inside(horn, () => // golden rings
        {
            canvas.Line(Shapes.Svg("M4 40 L28 32 M14 66 L32 46"), 8, IconMaterial.Gold.Shade);
            canvas.Line(Shapes.Svg("M4 39 L28 31 M14 65 L32 45"), 5, IconMaterial.Gold.Light);
        });
        canvas.Save();
        // The curve of the horn ends in the direction 38 -26, about -34 degrees, so this turn sets
        // the rim nearly square across the mouth. It has to change if the last two points of the
        // curve do.
        canvas.RotateDegrees(-38, 80, 58);
        using var rim = Shapes.Oval(80, 58, 12, 27);
        canvas.Solid(rim, IconMaterial.Gold, 6);
        using var hole = Shapes.Oval(82, 58, 7, 20);
        canvas.Fill(hole, Paints.Across(hole.Bounds, IconMaterial.Wood.Shade, Palette.Abyss));
        canvas.Restore();
        var strap = Shapes.Svg("M16 30 C30 6 56 12 62 34");
        canvas.Line(strap, 6, IconMaterial.Ruby.Shade);
        canvas.Line(strap, 3.4f, IconMaterial.Ruby.Body);
    };

    /// <summary>The sign of a rebirth: an arrow round a moon that is becoming a sun.</summary>
    public static IconArt Rebirth => canvas =>
    {
        Glow(IconMaterial.Violet.Body, 54)(canvas);
        using var outer = Shapes.Oval(50, 52, 40, 40);
        using var inner = Shapes.Oval(50, 52, 27, 27);
        // a ring with a gap, in which the head of the arrow lies
        using var gap = Shapes.Polygon(0, new(50, 52), new(29, -25), new(81, -33), new(118, 10));
        // The circles leave a ring 13 wide, 40 - 27. The wedge must be cut out before the head is
        // joined on, because the head lies mostly inside that wedge and would be cut away with it.
        // Joining them into one path gives the arrow a single contour, without a line between ring
        // and head.
        using var ring = outer.Op(inner, SKPathOp.Difference);
        using var open = ring.Op(gap, SKPathOp.Difference);
        var head = Shapes.Svg("M64 10 L97 23 L61 47 Z");
        using var arrow = open.Op(head, SKPathOp.Union);
        canvas.Solid(arrow, IconMaterial.Violet, 7);
        using var sun = Shapes.Oval(51, 54, 19, 19);
        canvas.Solid(sun, IconMaterial.Gold, 4);
        using var shade = Shapes.Oval(60, 48, 16, 17);
        // The shade reaches x 76 but the sun ends at 70, so it is clipped. It starts at 44, which
        // leaves a crescent of gold on the left from 32.
        canvas.Inside(sun, () => canvas.Fill(shade, Paints.Down(shade.Bounds, IconMaterial.Fire.Body.Fade(0.8f), IconMaterial.Violet.Body)));
        Sparkle(22, 18, 22)(canvas);
    };

    /// <summary>An open book and a quill.</summary>
    public static IconArt Story => canvas =>
    {
        DrawPart(canvas, "M6 30 Q28 16 50 30 Q72 16 94 30 V84 Q72 70 50 84 Q28 70 6 84 Z", IconMaterial.Wood); // cover
        DrawPart(canvas, "M12 26 Q30 14 50 28 V76 Q30 64 12 76 Z M50 28 Q70 14 88 26 V76 Q70 64 50 76 Z", IconMaterial.Bone); // pages
        canvas.Line(Shapes.Svg("M20 36 Q32 30 43 38 M20 47 Q32 41 43 49 M20 58 Q32 52 43 60 M58 38 Q68 31 80 36"), 3, IconMaterial.Bone.Shade.Fade(0.75f)); // writing
        canvas.Save();
        // The turn brings the start of the quill's curve from 70 78 to about 53 73, low on the
        // right page beside the fold.
        canvas.RotateDegrees(30, 70, 44);
        using var quill = Shapes.Band(new(70, 78), new(66, 50), new(72, 20), new(80, -4), Shapes.Plume(11));
        canvas.Solid(quill, IconMaterial.Violet, 5);
        canvas.Restore();
    };

    public static IconArt Shell(IconMaterial material) => canvas =>
    {
        var fan = Shapes.Svg("M6 66 Q2 44 18 38 Q22 16 38 22 Q50 6 62 22 Q78 16 82 38 Q98 44 94 66 Q84 80 62 85 L68 94 H32 L38 85 Q16 80 6 66 Z");
        canvas.Solid(fan, material, 7);
        canvas.Line(Shapes.Svg("M47 83 Q26 62 18 40 M49 82 Q42 50 38 25 M51 82 Q58 50 62 25 M53 83 Q74 62 82 40 M38 85 H62"), 3.4f, material.Shade); // ribs
    };

    /// <summary>A net on its rope, with corks that let it float.</summary>
    public static IconArt Net => canvas =>
    {
        var mesh = Shapes.Svg("M12 24 L34 52 L56 80 M34 27 L56 55 L72 78 M57 27 L76 52 M88 24 L66 52 L44 80 M66 27 L44 55 L28 78 M43 27 L24 52 " +
            "M10 24 Q14 62 28 78 Q50 94 72 78 Q86 62 90 24");
        canvas.Line(mesh, 9, IconMaterial.Wood.Shade.Darker(0.6f));
        canvas.Line(mesh, 4.4f, Paints.Down(Square, IconMaterial.Bone.Light, IconMaterial.Bone.Shade));
        Symbol(Kind.Fish, IconMaterial.Water, 36, 50, 60, turn: -30)(canvas);
        // The rope comes after the net to cover the upper ends of its strands. Its middle sags
        // from about y 20 near the ends to 26.5, and the corks at 22, 27 and 22 follow that sag.
        DrawPart(canvas, "M4 16 Q50 30 96 16 L97 23 Q50 37 3 23 Z", IconMaterial.Wood); // rope
        foreach (var (x, y) in new[] { (16f, 22f), (50, 27), (84, 22) })
        {
            using var cork = Shapes.Oval(x, y, 10, 8);
            canvas.Solid(cork, IconMaterial.Copper, 5);
        }
    };

    public static IconArt Eel(IconMaterial material) => canvas =>
    {
        // The fin shares the two middle points of the body's curve and is painted first, so it
        // shows only where it is wider. Its width rises from 0 at the tail to 15 at t 0.43 and is
        // back at about 0 from t 0.87. Without Min the sine would turn negative there, giving
        // about -6.8 at the head.
        using var fin = Shapes.Band(new(8, 72), new(44, 118), new(42, -34), new(84, 34), FinWidth);
        canvas.Solid(fin, IconMaterial.Water, 6);
        using var body = Shapes.Band(new(6, 70), new(44, 118), new(42, -34), new(90, 40), BodyWidth);
        canvas.Solid(body, material, 4);
        using var eye = Shapes.Oval(80, 27, 4, 4);
        canvas.Fill(eye, Palette.Abyss);

        // Both widths depend on the way from the tail, 0, to the head, 1.
        static float FinWidth(float t) => 15 * MathF.Sin(MathF.PI * MathF.Min(1, t * 1.15f));

        // The root makes the body thicken quickly behind the tail: 2 at t 0, 7 at 0.25, about 11.5
        // at 0.9. After that the factor falls from 1 to 0.6, so the snout ends at 8 instead of 12.
        static float BodyWidth(float t)
        {
            var narrowing = t > 0.9f ? 1 - (t - 0.9f) * 4 : 1;
            return 2 + 10 * MathF.Sqrt(t) * narrowing;
        }
    };

    public static IconArt Sail => canvas =>
    {
        DrawPart(canvas, "M44 4 H51 V96 H44 Z", IconMaterial.Wood); // mast
        // sails to the right and left of it
        DrawPart(canvas, "M53 10 C84 30 98 58 92 80 Q72 74 53 80 Z", IconMaterial.Bone);
        DrawPart(canvas, "M42 20 C34 44 22 64 8 78 Q26 74 42 80 Z", IconMaterial.Bone);
        canvas.Solid(Shapes.Svg("M60 44 L76 46 L74 62 L59 60 Z"), IconMaterial.Ruby, 3); // patch
        // Two stitches cross each edge of the patch, so they must move together with it.
        canvas.Line(Shapes.Svg("M63 40 V47 M71 41 V48 M73 52 H80 M72 58 H79 M56 49 H62 M55 56 H61 M62 57 V64 M69 58 V65"), 2, Palette.Ink); // stitches
    };

    public static IconArt Pie => canvas =>
    {
        canvas.Line(Shapes.Svg("M38 24 Q32 17 38 11 Q44 5 38 -1 M60 24 Q54 17 60 11 Q66 5 60 -1"), 5, IconMaterial.Silver.Light.Fade(0.8f)); // steam
        DrawPart(canvas, "M12 62 H88 L78 90 H22 Z", IconMaterial.Water); // dish
        DrawPart(canvas, "M12 58 C16 22 84 22 88 58 Z", IconMaterial.Copper); // crust
        canvas.Line(Shapes.Svg("M36 42 L40 52 M50 38 V50 M64 42 L60 52"), 4.5f, IconMaterial.Wood.Shade); // cuts in the crust
        // The edge is last because it hides the gap between the crust, which ends at y 58, and the
        // dish, which starts at 62.
        DrawPart(canvas, "M5 62 Q5 53 14 54 Q20 50 27 54 Q34 50 41 54 Q50 50 59 54 Q66 50 73 54 Q80 50 86 54 Q95 53 95 62 Q92 70 84 66 H16 Q8 70 5 62 Z", IconMaterial.Gold); // wavy edge of the crust
    };
}
