using Engine;
using SkiaSharp;
using static Engine.Things;

namespace Content.Art;

/// <summary>Icons of gear: three roles, five slots, six grades. Higher grades have better materials, stones and more light.</summary>
static class GearIcons
{
    static readonly string[] Parties = ["tanker", "dealer", "healer"], Slots = ["weapon", "armor", "neck", "ring", "ear"];

    /// <summary>The stone of each role.</summary>
    static readonly Stuff[] Stones = [Stuff.Water, Stuff.Ruby, Stuff.Leaf];

    public static readonly Dictionary<string, IconArt> All = (
        from grade in Enumerable.Range(0, 6)
        from party in Enumerable.Range(0, 3)
        from slot in Enumerable.Range(0, 5)
        select (Name: NameOf(grade, party, slot), Art: Gear(grade, party, slot))).ToDictionary(gear => gear.Name, gear => gear.Art);

    public static string NameOf(int grade, int party, int slot) => $"gear_{Parties[party]}_{Slots[slot]}{grade}";

    static IconArt Gear(int grade, int party, int slot)
    {
        var (stuff, stone) = (Stuff.Grades[grade], Stones[party]);
        IconArt thing = (slot, party) switch
        {
            (0, 0) => Blade(grade, stuff, stone),
            (0, 1) => Gun(grade, stuff, stone),
            (0, _) => Staff(grade, stuff, stone),
            (1, 0) => Armour(grade, stuff, stone),
            (1, 1) => Coat(grade, stuff, stone),
            (1, _) => Robe(grade, stuff, stone),
            (2, _) => Pendant(grade, stuff, stone),
            (3, _) => Band(stuff, stone),
            _ => Earring(grade, stuff, stone),
        };
        return grade < 3 ? thing : Over(Glow(Tone.Grades[grade], 48), thing, Sparkle(78, 22, 12 + grade * 3));
    }

    static Stuff Metal(int grade) => grade < 2 ? Stuff.Silver : Stuff.Gold;

    static Stuff Fitting(int grade) => grade < 2 ? Stuff.Copper : Stuff.Gold;

    static void Stone(SKCanvas canvas, float x, float y, Stuff stuff, float size = 16)
    {
        using var path = Form.Hexagon(x, y, size, 2);
        canvas.Solid(path, stuff, 4);
    }

    static IconArt Turned(float degrees, Action<SKCanvas> draw) => canvas =>
    {
        canvas.Save();
        canvas.RotateDegrees(degrees, 50, 50);
        draw(canvas);
        canvas.Restore();
    };

    static IconArt Blade(int grade, Stuff stuff, Stuff stone) => Turned(42, canvas =>
    {
        float w = 8 + grade, guard = 18 + grade * 1.5f;
        using var blade = Form.Polygon(1, new(50, -8), new(50 + w, 8), new(50 + w * 0.8f, 66), new(50 - w * 0.8f, 66), new(50 - w, 8));
        canvas.Solid(blade, stuff, 7);
        using var edge = Form.Polygon(0.5f, new(50, -4), new(50, 66), new(50 - w * 0.7f, 66), new(50 - w * 0.85f, 9));
        canvas.Fill(edge, SKColors.White.Fade(0.45f));
        using var grip = Form.Box(45, 70, 10, 28, 3);
        canvas.Solid(grip, Stuff.Wood, 6);
        using var cross = Form.Polygon(2, new(50 - guard, 62), new(50, 66), new(50 + guard, 62), new(50 + guard - 4, 74), new(50, 76), new(50 - guard + 4, 74));
        canvas.Solid(cross, Fitting(grade), 6);
        Stone(canvas, 50, 70, stone, 13);
        Stone(canvas, 50, 100, Fitting(grade), 13);
    });

    static IconArt Gun(int grade, Stuff stuff, Stuff stone) => Turned(-38, canvas =>
    {
        canvas.Solid(Form.Svg("M14 58 L34 58 L26 92 Q14 96 8 88 Z"), Stuff.Wood, 7);
        using var barrel = Form.Box(24, 38, 84 + grade * 2, 16, 4);
        canvas.Solid(barrel, stuff, 7);
        using var body = Form.Polygon(4, new(4, 36), new(52, 32), new(56, 62), new(8, 64));
        canvas.Solid(body, grade == 0 ? Stuff.Iron : stuff, 7);
        for (var i = 0; i <= grade / 2; i++)
        {
            using var ring = Form.Box(64 + i * 15, 34, 7, 24, 2);
            canvas.Solid(ring, Fitting(grade), 4);
        }
        Stone(canvas, 30, 48, stone, 19);
    });

    static IconArt Staff(int grade, Stuff stuff, Stuff stone) => Turned(36, canvas =>
    {
        using var pole = Form.Box(45, 24, 10, 88, 4);
        canvas.Solid(pole, Stuff.Wood, 6);
        using var outer = Form.Hexagon(50, 12, 58 + grade * 2, 5);
        using var inner = Form.Hexagon(50, 12, 36 + grade, 3);
        using var ring = outer.Op(inner, SKPathOp.Difference);
        canvas.Solid(ring, stuff, 6);
        using var cuff = Form.Box(41, 42, 18, 8, 2);
        canvas.Solid(cuff, Fitting(grade), 4);
        Stone(canvas, 50, 12, stone, 24);
    });

    static IconArt Armour(int grade, Stuff stuff, Stuff stone) => canvas =>
    {
        canvas.Solid(Form.Svg("M30 24 L42 30 Q50 36 58 30 L70 24 L80 44 L74 78 Q50 96 26 78 L20 44 Z"), stuff, 7);
        canvas.Line(Form.Svg("M50 36 L50 86 M30 52 Q50 62 70 52 M29 66 Q50 78 71 66"), 3, stuff.Shade.Darker(0.2f));
        foreach (var side in new[] { -1, 1 })
        {
            using var plate = Form.Polygon(4, new(50 + side * 18, 20), new(50 + side * 38, 16), new(50 + side * 46, 38), new(50 + side * 28, 46));
            canvas.Solid(plate, grade < 2 ? stuff : Stuff.Gold, 6);
        }
        Stone(canvas, 50, 46, stone, 19);
    };

    static IconArt Coat(int grade, Stuff stuff, Stuff stone) => canvas =>
    {
        canvas.Solid(Form.Svg("M34 12 L66 12 L92 26 L84 50 L74 46 L78 92 Q64 88 50 92 Q36 88 22 92 L26 46 L16 50 L8 26 Z"), stuff, 7);
        canvas.Solid(Form.Svg("M38 10 L50 40 L62 10 L70 16 L52 56 L48 56 L30 16 Z"), Fitting(grade), 4);
        canvas.Line(Form.Svg("M50 56 V90 M32 66 H42 M58 66 H68"), 3, stuff.Shade.Darker(0.2f));
        Stone(canvas, 50, 56, stone, 17);
    };

    static IconArt Robe(int grade, Stuff stuff, Stuff stone) => canvas =>
    {
        canvas.Solid(Form.Svg("M36 10 H64 L84 22 L96 56 L80 62 L72 44 L84 94 H16 L28 44 L20 62 L4 56 L16 22 Z"), stuff, 7);
        canvas.Solid(Form.Svg("M44 14 H56 L62 94 H38 Z"), Stuff.Bone, 3);
        canvas.Solid(Form.Svg("M30 46 Q50 54 70 46 L72 56 Q50 64 28 56 Z"), Fitting(grade), 4);
        Stone(canvas, 50, 52, stone, 19);
    };

    static IconArt Pendant(int grade, Stuff stuff, Stuff stone) => canvas =>
    {
        var chain = Form.Svg("M16 10 C16 46 34 58 50 62 C66 58 84 46 84 10");
        var metal = Metal(grade);
        canvas.Line(chain, 11, metal.Shade.Darker(0.6f));
        canvas.Line(chain, 5.5f, Ink.Down(Square, metal.Light, metal.Body, metal.Shade));
        using var mount = Form.Hexagon(50, 70, 54, 3);
        canvas.Solid(mount, stuff, 7);
        Stone(canvas, 50, 70, stone, 32);
        Sparkle(44, 63, 13)(canvas);
    };

    static IconArt Band(Stuff stuff, Stuff stone) => canvas =>
    {
        using var outer = Form.Oval(50, 60, 32, 32);
        using var inner = Form.Oval(50, 60, 20, 20);
        using var band = outer.Op(inner, SKPathOp.Difference);
        canvas.Solid(band, stuff, 7);
        canvas.At(28, 0, 0.44f, () => Gem(stone)(canvas));
    };

    static IconArt Earring(int grade, Stuff stuff, Stuff stone) => canvas =>
    {
        var metal = Metal(grade);
        var hook = Form.Svg("M50 40 L50 26 C50 6 26 8 30 26");
        canvas.Line(hook, 11, metal.Shade.Darker(0.6f));
        canvas.Line(hook, 5.5f, metal.Light);
        canvas.Solid(Form.Svg("M50 36 C58 52 74 60 74 74 C74 88 63 95 50 95 C37 95 26 88 26 74 C26 60 42 52 50 36 Z"), stuff, 7);
        Stone(canvas, 50, 72, stone, 26);
        Stone(canvas, 50, 40, metal, 18);
    };
}
