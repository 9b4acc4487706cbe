/*
 * Paints skill icons as stacks of vector parts on a Skia canvas. Reading an icon property only
 * returns a drawing; the painting happens when that drawing is called with a canvas. Parts are
 * painted in the order of the statements and later ones cover earlier ones, so that order is also
 * the depth of the picture. Coordinates are laid out round a square of about 100 units with its
 * middle at 50, and some parts run a little over its edge. DrawPart and DrawSword come from
 * MenuObjectIcons, while DrawSide paints mirrored pairs from the coordinates of the left half.
 */
using Engine;
using SkiaSharp;
using static Content.Art.MenuObjectIcons;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons of the player's lantern skills: objects of the harbour town, each of two or more materials.</summary>
static class LanternSkillIcons
{
    public static IconArt Owl => canvas =>
    {
        // Wings and ears come first so that the body, painted next, hides their inner edges. The
        // tip of the left ear at x 26 lands at 74 on the right.
        foreach (var side in new[] { 1, -1 })
            DrawSide(canvas, side, () =>
            {
                DrawPart(canvas, "M22 40 C8 8 -14 4 -24 14 C-20 20 -22 26 -17 30 C-18 38 -10 42 -6 44 C0 54 14 58 24 56 Z", IconMaterial.Wood, 6); // wing
                DrawPart(canvas, "M30 24 L26 -4 L48 10 Z", IconMaterial.Wood, 6); // ear
            });
        DrawPart(canvas, "M24 32 C24 4 76 4 76 32 V46 C76 62 64 72 50 72 C36 72 24 62 24 46 Z", IconMaterial.Wood, 6); // body
        DrawPart(canvas, "M36 50 Q50 44 64 50 Q63 64 50 68 Q37 64 36 50 Z", IconMaterial.Bone, 0); // breast
        // The eyes don't go through DrawSide, because their white glints must lie on the same side
        // of both pupils: at x 34.5 and 60.5, each 2.5 left of its centre. Mirroring would turn
        // one glint round.
        foreach (var x in new[] { 37f, 63 }) // eyes
        {
            canvas.Solid(Shapes.Oval(x, 31, 13, 13), IconMaterial.Gold, 4);
            canvas.Fill(Shapes.Oval(x, 31, 7, 8), Palette.Abyss);
            canvas.Fill(Shapes.Oval(x - 2.5f, 28, 2.6f, 2.6f), SKColors.White);
        }
        DrawPart(canvas, "M44 38 H56 L50 51 Z", IconMaterial.Fire, 4); // beak
        canvas.Solid(Shapes.Box(22, 70, 56, 34, 4), IconMaterial.Bone, 7); // the parcel
        canvas.Solid(Shapes.Box(45, 70, 10, 34, 1), IconMaterial.Ruby, 3); // its ribbon
        DrawPart(canvas, "M50 74 C36 60 28 70 34 78 Z M50 74 C64 60 72 70 66 78 Z", IconMaterial.Ruby, 4); // its bow
    };

    /// <summary>A cellar door that a fire has pushed open.</summary>
    public static IconArt Cellar => canvas =>
    {
        // The opening and the fire are painted before the wings of the door and the threshold, so
        // the flames seem to come from behind them.
        DrawPart(canvas, "M22 46 H78 V92 H22 Z", IconMaterial.Night, 7); // the dark cellar
        DrawPart(canvas, "M52 -8 C56 14 80 28 80 60 C80 82 68 92 50 92 C32 92 20 82 20 62 C20 44 32 38 30 18 C40 22 44 30 44 38 C54 28 56 10 52 -8 Z", IconMaterial.Fire, 6); // flames
        DrawPart(canvas, "M52 36 C56 50 66 56 66 72 C66 84 60 90 50 90 C40 90 34 84 34 74 C34 62 50 56 52 36 Z", IconMaterial.Gold, 0); // their bright core
        foreach (var side in new[] { 1, -1 })
            DrawSide(canvas, side, () =>
            {
                DrawPart(canvas, "M24 50 L-8 36 V84 L24 98 Z", IconMaterial.Wood, 7); // a wing of the door
                canvas.Line(Shapes.Svg("M8 45 V89"), 3, IconMaterial.Wood.Shade); // gap between its planks
                // The bands drop 14 units over a width of 32, just as the upper and lower edges of
                // the door do (50 - 36 and 98 - 84). Change both slopes together, or the iron no
                // longer runs parallel to the wood.
                foreach (var y in new[] { 0f, 26 }) // iron bands
                    canvas.Solid(Shapes.Polygon(1, new(-8, 42 + y), new(24, 56 + y), new(24, 64 + y), new(-8, 50 + y)), IconMaterial.Iron, 3);
            });
        DrawPart(canvas, "M-14 92 H114 V112 H-14 Z", IconMaterial.Iron, 6); // the threshold
    };

    public static IconArt Thunder => canvas =>
    {
        DrawPart(canvas, "M14 60 C-8 58 -6 28 16 28 C18 4 52 -6 64 14 C84 8 100 24 94 38 C110 44 104 62 88 60 Z", IconMaterial.Ice, 7); // cloud
        DrawPart(canvas, "M50 38 L24 74 H44 L34 106 L78 62 H57 L70 38 Z", IconMaterial.Gold, 7); // flash
    };

    /// <summary>A whirlwind with leaves and a hat in it.</summary>
    public static IconArt Whirl => canvas =>
    {
        // The rings go from the ground up, so each wider one overlaps the one below it. Their
        // height grows far more slowly than their width: radius 9 gives 8.08, radius 48 gives
        // 12.76, which keeps them flat.
        foreach (var (x, y, radius) in new[] { (54f, 96f, 9f), (46, 82, 17), (54, 65, 27), (46, 46, 37), (52, 24, 48) }) // rings of wind, wider upwards
        {
            canvas.Solid(Shapes.Oval(x, y, radius, 7 + radius * 0.12f), IconMaterial.Ice, 6);
            canvas.Fill(Shapes.Oval(x, y - 2, radius * 0.72f, 2 + radius * 0.07f), IconMaterial.Water.Shade.Fade(0.75f));
        }
        Symbol(Kind.Leaf, IconMaterial.Gold, 26, 92, 66, turn: 30)(canvas);
        Symbol(Kind.Leaf, IconMaterial.Gold, 22, 10, 74, turn: -70)(canvas);
        canvas.At(56, 14, scale: 1, () =>
        {
            canvas.RotateDegrees(-16);
            DrawPart(canvas, "M-32 2 Q0 -8 32 2 Q30 12 0 12 Q-30 12 -32 2 Z", IconMaterial.Copper, 6); // brim of the hat
            DrawPart(canvas, "M-17 2 C-17 -26 17 -26 17 2 Q0 8 -17 2 Z", IconMaterial.Copper, 5); // crown of the hat
            DrawPart(canvas, "M-17.5 -6 Q0 0 17.5 -6 V2 Q0 8 -17.5 2 Z", IconMaterial.Ruby, 0); // its band
        });
    };

    public static IconArt FallingSwords => canvas =>
    {
        // The large sword is last and so stands in front. Its tip, 54 units from the origin, ends
        // at 52 + 54 * 0.94, about y 103; those of the small ones end near 81 and 73.
        foreach (var (x, y, size, hilt) in new[] { (12f, 42f, 0.72f, IconMaterial.Copper), (88, 34, 0.72f, IconMaterial.Copper), (50, 52, 0.94f, IconMaterial.Gold) })
            canvas.At(x, y, size, () =>
            {
                // The turn isn't undone in this block, so the next sword depends on At to restore
                // the canvas.
                canvas.RotateDegrees(180); // the point is below
                DrawSword(canvas, hilt);
            });
    };

    public static IconArt Soup => canvas =>
    {
        canvas.Line(Shapes.Svg("M28 30 C18 18 38 12 28 -2 M50 28 C40 16 60 10 50 -6"), 6, SKColors.White.Fade(0.75f)); // steam
        canvas.Solid(Shapes.Oval(50, 48, 48, 14), IconMaterial.Copper, 7); // rim of the pot
        // The gradient spans y 40 to 58, which is exactly the height of the oval, 49 - 9 to 49 +
        // 9. Move both together.
        canvas.Fill(Shapes.Oval(50, 49, 40, 9), Paints.Down(new(0, 40, 100, 58), IconMaterial.Fire.Body, IconMaterial.Gold.Body)); // soup
        DrawPart(canvas, "M62 50 L84 0 Q92 -6 94 4 L72 52 Z", IconMaterial.Silver, 5); // spoon
        // The upper edge of the pot sags to y 62 in the middle, level with the bottom of the rim,
        // 48 + 14. That leaves the soup and the end of the spoon in view.
        DrawPart(canvas, "M2 50 Q50 74 98 50 C98 78 80 94 66 96 H34 C20 94 2 78 2 50 Z", IconMaterial.Copper, 7); // pot
        Symbol(Kind.Heart, IconMaterial.Ruby, 28, 50, 80)(canvas);
    };

    public static IconArt Lute => canvas =>
    {
        // The lute is laid out upright round x 50 and then turned as a whole about the centre. The
        // canvas must be restored before the note is painted, since its position and turn are
        // meant for the unturned icon.
        canvas.Save();
        canvas.RotateDegrees(36, 50, 50);
        canvas.Solid(Shapes.Box(43, -10, 14, 56, 2), IconMaterial.Night, 6); // neck
        DrawPart(canvas, "M38 -22 H62 L58 -4 H42 Z", IconMaterial.Gold, 6); // head
        DrawPart(canvas, "M50 26 C66 34 82 52 82 70 C82 90 68 102 50 102 C32 102 18 90 18 70 C18 52 34 34 50 26 Z", IconMaterial.Copper, 7); // body
        canvas.Solid(Shapes.Oval(50, 62, 12, 12), IconMaterial.Gold, 4); // sound hole
        canvas.Fill(Shapes.Oval(50, 62, 8, 8), Palette.Abyss);
        canvas.Solid(Shapes.Box(34, 83, 32, 7, 2), IconMaterial.Night, 3); // bridge
        canvas.Line(Shapes.Svg("M46 -4 V84 M50 -4 V84 M54 -4 V84"), 1.6f, IconMaterial.Bone.Light); // strings
        canvas.Restore();
        Symbol(Kind.MusicNote, IconMaterial.Gold, 38, 16, 22, turn: -10)(canvas);
    };

    /// <summary>
    /// The boot and its feathers reach from about x -8 to 104, wider than the square. At 0.9 and
    /// moved by 7 they span about -0.2 to 100.6.
    /// </summary>
    public static IconArt WingedBoot => canvas => canvas.At(7, 4, 0.9f, () =>
    {
        DrawPart(canvas, "M36 18 H70 V50 C76 60 100 60 102 80 V90 H32 V62 Z", IconMaterial.Copper, 7); // boot
        DrawPart(canvas, "M28 84 H104 Q106 96 98 96 H54 V102 H28 Z", IconMaterial.Wood, 6); // sole
        DrawPart(canvas, "M30 4 H76 V22 H30 Z", IconMaterial.Gold, 6); // cuff
        // the feathers of the wing
        DrawPart(canvas, "M50 74 C30 84 8 80 -4 66 C14 66 30 60 46 56 Z", IconMaterial.Ice, 5);
        DrawPart(canvas, "M50 66 C26 70 2 60 -8 42 C12 48 30 46 48 46 Z", IconMaterial.Ice, 5);
        DrawPart(canvas, "M52 58 C26 56 2 38 -4 14 C14 28 36 32 54 38 Z", IconMaterial.Ice, 5);
    });

    /// <summary>Runs a drawing of the left half of an icon: unchanged for side 1, mirrored to the right for -1.</summary>
    static void DrawSide(SKCanvas canvas, int side, Action draw)
    {
        canvas.Save();
        // The scale pivots on x 50, so side -1 sends x to 100 - x, while side 1 changes nothing.
        // Save and Restore keep one mirroring from carrying over into the next call.
        canvas.Scale(side, 1, 50, 0);
        draw();
        canvas.Restore();
    }
}
