using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Draws a bag, 380 wide, with its middle at (0, 0). Things that fall into it are drawn between <see cref="Back"/> and <see cref="Front"/>.</summary>
public static class LootBag
{
    static readonly SKRect PictureArea = new(-260, -320, 260, 230);
    static readonly IconMaterial Leather = new(Palette.C(0xFFC67E), Palette.C(0xC8722E), Palette.C(0x6A2B22)),
        Lining = new(Palette.C(0xE06A7E), Palette.C(0x8E2F55), Palette.C(0x431738));

    /// <param name="shut">0 open, 1 closed. Up to 0.5 the flap folds up behind the bag; from there on <see cref="Flap"/> draws it in front.</param>
    public static void Back(SKCanvas canvas, float shut = 0)
    {
        canvas.DrawShared("satchel strap", PictureArea, detail: 1.3f, alpha: 1, static (canvas, _) => Strap(canvas));
        if (shut < 0.5f)
        {
            canvas.Save();
            canvas.Translate(0, -84); // the flap folds along the upper edge of the bag
            canvas.Scale(1, 1 - shut * 2);
            canvas.Translate(0, 84);
            canvas.DrawShared("satchel lining", PictureArea, detail: 1.3f, alpha: 1, static (canvas, _) => OpenFlap(canvas));
            canvas.Restore();
        }
        canvas.DrawShared("satchel inside", PictureArea, detail: 1.3f, alpha: 1, static (canvas, _) =>
            canvas.Solid(Shapes.Svg("M-172 -92 Q0 -140 172 -92 L164 -20 H-164 Z"), new(Palette.C(0x7A2F4E), Palette.C(0x3A1230), Palette.C(0x1C0820)), contour: 10));
    }

    static void Strap(SKCanvas canvas)
    {
        using var strap = Shapes.Band(new(-176, -60), new(-290, -330), new(290, -330), new(176, -60), Shapes.Linear(11, 11));
        canvas.Solid(strap, Leather, contour: 9);
    }

    /// <summary>Draws the flap behind the bag, with its lining to the front.</summary>
    static void OpenFlap(SKCanvas canvas)
    {
        canvas.Solid(Shapes.Svg("M-166 -84 L-150 -190 L-96 -236 H96 L150 -190 L166 -84 Z"), Leather, contour: 11);
        canvas.Solid(Shapes.Svg("M-142 -84 L-130 -176 L-86 -212 H86 L130 -176 L142 -84 Z"), Lining, contour: 0);
    }

    public static void Front(SKCanvas canvas) => canvas.DrawShared("satchel front", PictureArea, detail: 1.3f, alpha: 1, static (canvas, _) =>
    {
        var body = Shapes.Svg("M-180 -92 Q0 -30 180 -92 C196 10 194 110 166 158 Q0 196 -166 158 C-194 110 -196 10 -180 -92 Z");
        canvas.Solid(body, Leather, contour: 11);
        canvas.Inside(body, () =>
        {
            canvas.Line(Shapes.Svg("M-180 -74 Q0 -12 180 -74"), 16, Palette.C(0x8A4228));
            canvas.Fill(Shapes.Svg("M-190 120 Q0 166 190 120 V220 H-190 Z"), Palette.C(0x6E3030).Fade(0.6f));
            // a pocket in front
            var pocket = Shapes.Svg("M-112 26 L-84 6 H84 L112 26 L100 132 Q0 156 -100 132 Z");
            canvas.Blur(pocket, Palette.C(0x5A2420).Fade(0.7f), 5, dy: 5);
            canvas.Fill(pocket, Paints.Down(pocket.Bounds, Palette.C(0xF0A058), Palette.C(0xC26C30), Palette.C(0x8A4428)));
            canvas.Line(pocket, 5, Palette.C(0x6E3222));
            Stitches(canvas, "M-94 34 L-84 122 Q0 142 84 122 L94 34");
            Stitches(canvas, "M-160 -40 Q0 18 160 -40 M-160 -40 C-172 30 -168 90 -150 136 M160 -40 C172 30 168 90 150 136");
        });
        foreach (var x in new[] { -176f, 176 })
        {
            using var ring = Shapes.Hexagon(x, -62, 50, 4);
            canvas.Line(ring, 20, Palette.C(0x3A1426));
            canvas.Line(ring, 11, Paints.Down(ring.Bounds, Palette.C(0xFFF3B0), Palette.C(0xF0A432), Palette.C(0xA2501A)));
        }
        Clasp(canvas, 24, 66);
    });

    /// <param name="shut">0 open, 1 closed.</param>
    public static void Flap(SKCanvas canvas, float shut)
    {
        var height = shut * 2 - 1; // 0 when the flap stands straight up, 1 when it lies on the bag
        if (height <= 0)
            return;
        canvas.Save();
        canvas.Translate(0, -88); // folds along the upper edge of the bag
        canvas.Scale(1, height);
        canvas.Translate(0, 88);
        canvas.DrawShared("satchel flap", PictureArea, detail: 1.3f, alpha: 1, static (canvas, _) =>
        {
            var flap = Shapes.Svg("M-186 -90 Q0 -136 186 -90 L180 16 L0 112 L-180 16 Z");
            canvas.Solid(flap, Leather, contour: 11);
            canvas.Inside(flap, () => Stitches(canvas, "M-164 -70 L-160 4 L0 88 L160 4 L164 -70"));
            Clasp(canvas, 70, 92);
        });
        canvas.Restore();
    }

    static void Stitches(SKCanvas canvas, string svg)
    {
        using var dash = SKPathEffect.CreateDash([15, 10], 0);
        using var paint = new SKPaint { PathEffect = dash, IsStroke = true, StrokeWidth = 4.5f, StrokeCap = SKStrokeCap.Round, Color = Palette.C(0xFFDCA0), IsAntialias = true };
        canvas.DrawPath(Shapes.Svg(svg), paint);
    }

    static void Clasp(SKCanvas canvas, float y, float size)
    {
        using var plate = Shapes.Hexagon(0, y, size, 5);
        canvas.Solid(plate, IconMaterial.Gold, contour: 9);
        using var stone = Shapes.Hexagon(0, y, size * 0.5f, 3);
        canvas.Solid(stone, IconMaterial.Fire, contour: 5);
    }
}
