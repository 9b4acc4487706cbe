/*
 * Builds 90 gear icons, one for every mix of six grades, three roles and five slots, and stores
 * them under the names that NameOf makes. Filling All calls Gear for each mix, which takes the
 * shape from slot and role, the material from the grade and the stone from the role. The result is
 * a delegate, so nothing is drawn until a caller hands it a canvas. The shape methods use fixed
 * coordinates around the middle (50, 50) and paint from back to front, so the order of their calls
 * decides what covers what.
 */
using Engine;
using SkiaSharp;
using static Engine.IconBuilder;

namespace Content.Art;

/// <summary>Icons of gear: three roles, five slots, six grades. Higher grades have better materials, stones and more light.</summary>
static class GearIcons
{
    /// <summary>
    /// Gear matches these words as text, so a changed word needs the same change in its switch.
    /// Both arrays and Stones must stay above All: static fields are set from top to bottom, and
    /// All reads them while it is being filled.
    /// </summary>
    static readonly string[] Roles = ["tanker", "dealer", "healer"], Slots = ["weapon", "armor", "neck", "ring", "ear"]; // in the order of the tables

    /// <summary>The stone of each role.</summary>
    static readonly IconMaterial[] Stones = [IconMaterial.Water, IconMaterial.Ruby, IconMaterial.Leaf];

    /// <summary>
    /// ToDictionary runs the query at once and throws on a repeated name. Grade, role and slot all
    /// appear in the name, so the 6 * 3 * 5 keys differ.
    /// </summary>
    public static readonly Dictionary<string, IconArt> All = (
        from grade in Enumerable.Range(0, 6)
        from role in Enumerable.Range(0, 3)
        from slot in Enumerable.Range(0, 5)
        select (Name: NameOf(grade, role, slot), Art: Gear(grade, role, slot))).ToDictionary(gear => gear.Name, gear => gear.Art);

    /// <summary>
    /// Grade 0, role 0, slot 0 gives "gear_tanker_weapon0"; grade 5, role 2, slot 4 gives
    /// "gear_healer_ear5". A role or slot outside the arrays throws.
    /// </summary>
    public static string NameOf(int grade, int role, int slot) => $"gear_{Roles[role]}_{Slots[slot]}{grade}";

    static IconArt Gear(int grade, int role, int slot)
    {
        var material = IconMaterial.Grades[grade];
        var stone = Stones[role];
        // The arms are tried from top to bottom, so the named roles must come before the "_" arms,
        // which here catch the healer. Neck, ring and ear have one shape for the three roles,
        // which then differ by their stone; the last arm takes "ear".
        IconArt thing = (Slots[slot], Roles[role]) switch
        {
            ("weapon", "tanker") => Blade(grade, material, stone),
            ("weapon", "dealer") => Gun(grade, material, stone),
            ("weapon", _) => Staff(grade, material, stone),
            ("armor", "tanker") => Armour(grade, material, stone),
            ("armor", "dealer") => Coat(grade, material, stone),
            ("armor", _) => Robe(grade, material, stone),
            ("neck", _) => Pendant(grade, material, stone),
            ("ring", _) => Band(material, stone),
            _ => Earring(grade, material, stone),
        };
        // Grades 3 to 5 get a glow and a sparkle, whose last argument rises from 21 to 24 to 27.
        var shines = grade >= 3;
        return shines ? Layers(Glow(Palette.Grades[grade], 48), thing, Sparkle(78, 22, 12 + grade * 3)) : thing;
    }

    /// <summary>The metal of chains and hooks.</summary>
    static IconMaterial Metal(int grade) => grade < 2 ? IconMaterial.Silver : IconMaterial.Gold;

    /// <summary>The metal of guards, cuffs and belts.</summary>
    static IconMaterial Fitting(int grade) => grade < 2 ? IconMaterial.Copper : IconMaterial.Gold;

    /// <summary>
    /// Paints straight away on the canvas, unlike the methods that return an IconArt, so it belongs
    /// inside their lambdas.
    /// </summary>
    static void DrawStone(SKCanvas canvas, float x, float y, IconMaterial material, float size = 16)
    {
        using var path = Shapes.Hexagon(x, y, size, 2);
        canvas.Solid(path, material, 4);
    }

    /// <summary>
    /// Turns about the middle of the icon, clockwise for positive degrees. Save and Restore keep
    /// the turn from reaching whatever is drawn next on the same canvas.
    /// </summary>
    static IconArt Turned(float degrees, Action<SKCanvas> draw) => canvas =>
    {
        canvas.Save();
        canvas.RotateDegrees(degrees, 50, 50);
        draw(canvas);
        canvas.Restore();
    };

    /// <summary>
    /// Drawn upright with the tip at (50, -8), above the icon; the turn by 42 degrees brings it to
    /// about (89, 7), near the upper right corner.
    /// </summary>
    static IconArt Blade(int grade, IconMaterial material, IconMaterial stone) => Turned(42, canvas =>
    {
        // From grade 0 to 5 the half widths grow from 8 to 13 for the blade and from 18 to 25.5
        // for the guard.
        float halfWidth = 8 + grade, halfGuardWidth = 18 + grade * 1.5f;
        using var blade = Shapes.Polygon(1, new(50, -8), new(50 + halfWidth, 8), new(50 + halfWidth * 0.8f, 66), new(50 - halfWidth * 0.8f, 66), new(50 - halfWidth, 8));
        canvas.Solid(blade, material, 7);
        // Lightens the left half of the blade. Its factors 0.7 and 0.85 stay below the blade's 0.8
        // and 1, so a rim of the material remains.
        using var edge = Shapes.Polygon(0.5f, new(50, -4), new(50, 66), new(50 - halfWidth * 0.7f, 66), new(50 - halfWidth * 0.85f, 9));
        canvas.Fill(edge, SKColors.White.Fade(0.45f));
        using var grip = Shapes.Box(45, 70, 10, 28, 3);
        canvas.Solid(grip, IconMaterial.Wood, 6);
        // Comes after blade and grip because it hides the gap between them: the blade ends at 66
        // and the grip starts at 70.
        using var cross = Shapes.Polygon(2, new(50 - halfGuardWidth, 62), new(50, 66), new(50 + halfGuardWidth, 62), new(50 + halfGuardWidth - 4, 74), new(50, 76), new(50 - halfGuardWidth + 4, 74));
        canvas.Solid(cross, Fitting(grade), 6);
        DrawStone(canvas, 50, 70, stone, 13);
        DrawStone(canvas, 50, 100, Fitting(grade), 13); // the pommel
    });

    static IconArt Gun(int grade, IconMaterial material, IconMaterial stone) => Turned(-38, canvas =>
    {
        canvas.Solid(Shapes.Svg("M14 58 L34 58 L26 92 Q14 96 8 88 Z"), IconMaterial.Wood, 7); // handle
        // Reaches x 108 at grade 0 and 118 at grade 5. That is past the icon's edge, but the turn
        // by -38 degrees points it to the upper right corner.
        using var barrel = Shapes.Box(24, 38, 84 + grade * 2, 16, 4);
        canvas.Solid(barrel, material, 7);
        using var body = Shapes.Polygon(4, new(4, 36), new(52, 32), new(56, 62), new(8, 64));
        canvas.Solid(body, grade == 0 ? IconMaterial.Iron : material, 7);
        // Whole-number division gives one ring for grades 0 and 1, two for 2 and 3, three for 4
        // and 5, at x 64, 79 and 94.
        for (var i = 0; i <= grade / 2; i++)
        {
            using var ring = Shapes.Box(64 + i * 15, 34, 7, 24, 2);
            canvas.Solid(ring, Fitting(grade), 4);
        }
        DrawStone(canvas, 30, 48, stone, 19);
    });

    static IconArt Staff(int grade, IconMaterial material, IconMaterial stone) => Turned(36, canvas =>
    {
        using var pole = Shapes.Box(45, 24, 10, 88, 4);
        canvas.Solid(pole, IconMaterial.Wood, 6);
        using var outer = Shapes.Hexagon(50, 12, 58 + grade * 2, 5);
        using var inner = Shapes.Hexagon(50, 12, 36 + grade, 3);
        // Cuts the small hexagon out of the large one, which leaves a hole for the stone. The
        // sizes are 58 and 36 at grade 0, 68 and 41 at grade 5.
        using var ring = outer.Op(inner, SKPathOp.Difference);
        canvas.Solid(ring, material, 6);
        using var cuff = Shapes.Box(41, 42, 18, 8, 2);
        canvas.Solid(cuff, Fitting(grade), 4);
        DrawStone(canvas, 50, 12, stone, 24);
    });

    static IconArt Armour(int grade, IconMaterial material, IconMaterial stone) => canvas =>
    {
        canvas.Solid(Shapes.Svg("M30 24 L42 30 Q50 36 58 30 L70 24 L80 44 L74 78 Q50 96 26 78 L20 44 Z"), material, 7); // breastplate
        canvas.Line(Shapes.Svg("M50 36 L50 86 M30 52 Q50 62 70 52 M29 66 Q50 78 71 66"), 3, material.Shade.Darker(0.2f)); // its seams
        // The sign mirrors the shoulder at x 50: its inner top corner lies at 68 for 1 and at 32
        // for -1.
        foreach (var side in new[] { -1, 1 })
        {
            using var shoulder = Shapes.Polygon(4, new(50 + side * 18, 20), new(50 + side * 38, 16), new(50 + side * 46, 38), new(50 + side * 28, 46));
            canvas.Solid(shoulder, grade < 2 ? material : IconMaterial.Gold, 6);
        }
        DrawStone(canvas, 50, 46, stone, 19);
    };

    static IconArt Coat(int grade, IconMaterial material, IconMaterial stone) => canvas =>
    {
        canvas.Solid(Shapes.Svg("M34 12 L66 12 L92 26 L84 50 L74 46 L78 92 Q64 88 50 92 Q36 88 22 92 L26 46 L16 50 L8 26 Z"), material, 7); // coat with sleeves
        canvas.Solid(Shapes.Svg("M38 10 L50 40 L62 10 L70 16 L52 56 L48 56 L30 16 Z"), Fitting(grade), 4); // collar
        canvas.Line(Shapes.Svg("M50 56 V90 M32 66 H42 M58 66 H68"), 3, material.Shade.Darker(0.2f)); // hem and pockets
        // Collar and middle seam meet at y 56, so the stone comes last and covers the joint.
        DrawStone(canvas, 50, 56, stone, 17);
    };

    static IconArt Robe(int grade, IconMaterial material, IconMaterial stone) => canvas =>
    {
        canvas.Solid(Shapes.Svg("M36 10 H64 L84 22 L96 56 L80 62 L72 44 L84 94 H16 L28 44 L20 62 L4 56 L16 22 Z"), material, 7); // robe with wide sleeves
        canvas.Solid(Shapes.Svg("M44 14 H56 L62 94 H38 Z"), IconMaterial.Bone, 3); // white front
        // Must follow the white front, which would otherwise run over the belt.
        canvas.Solid(Shapes.Svg("M30 46 Q50 54 70 46 L72 56 Q50 64 28 56 Z"), Fitting(grade), 4); // belt
        DrawStone(canvas, 50, 52, stone, 19);
    };

    static IconArt Pendant(int grade, IconMaterial material, IconMaterial stone) => canvas =>
    {
        var chain = Shapes.Svg("M16 10 C16 46 34 58 50 62 C66 58 84 46 84 10");
        var metal = Metal(grade);
        // The same line is drawn twice: 11 wide and dark, then 5.5 wide and bright, which leaves a
        // dark outline of 2.75 on both sides.
        canvas.Line(chain, 11, metal.Shade.Darker(0.6f));
        canvas.Line(chain, 5.5f, Paints.Down(Square, metal.Light, metal.Body, metal.Shade));
        using var mount = Shapes.Hexagon(50, 70, 54, 3);
        canvas.Solid(mount, material, 7);
        DrawStone(canvas, 50, 70, stone, 32);
        Sparkle(44, 63, 13)(canvas);
    };

    static IconArt Band(IconMaterial material, IconMaterial stone) => canvas =>
    {
        using var outer = Shapes.Oval(50, 60, 32, 32);
        using var inner = Shapes.Oval(50, 60, 20, 20);
        using var band = outer.Op(inner, SKPathOp.Difference);
        canvas.Solid(band, material, 7);
        // At scale 0.44 the gem's middle lands at 28 + 22 = 50 and 0 + 22 = 22, just above the
        // band's top edge at y 28.
        canvas.At(28, 0, 0.44f, () => Gem(stone)(canvas)); // on top of the ring
    };

    static IconArt Earring(int grade, IconMaterial material, IconMaterial stone) => canvas =>
    {
        var metal = Metal(grade);
        var hook = Shapes.Svg("M50 40 L50 26 C50 6 26 8 30 26");
        canvas.Line(hook, 11, metal.Shade.Darker(0.6f));
        canvas.Line(hook, 5.5f, metal.Light);
        canvas.Solid(Shapes.Svg("M50 36 C58 52 74 60 74 74 C74 88 63 95 50 95 C37 95 26 88 26 74 C26 60 42 52 50 36 Z"), material, 7); // drop
        DrawStone(canvas, 50, 72, stone, 26);
        // Covers the place where the end of the hook at y 40 overlaps the tip of the drop at y 36.
        DrawStone(canvas, 50, 40, metal, 18);
    };
}
