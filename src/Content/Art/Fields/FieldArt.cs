using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Draws a battlefield of 1280 x 1280 in two layers. Units stand between <see cref="LaneTop"/> and <see cref="LaneLow"/>.</summary>
public static class FieldArt
{
    public const float Size = 1280, LaneTop = 660, LaneLow = 782, Horizon = 560;

    /// <summary>Draws the far layer. It is opaque and may scroll more slowly than the ground.</summary>
    public static void DrawBack(SKCanvas canvas, Field field)
    {
        var land = field.Land;
        SkyArt.Draw(canvas, field);
        DrawAtHour(canvas, field, 21, brush =>
        {
            brush.Ridge(Horizon - 110, 66, 4, brush.Distant(0.42f), brush.Distant(0.25f));
            land.Far(brush);
            brush.Ridge(Horizon - 44, 40, 6, brush.Distant(0.78f), land.Haze.Mix(land.Hills, 0.6f));
        });
        // haze over the horizon, so that the area behind the heads has little contrast
        var veil = new SKRect(0, Horizon - 150, Size, Horizon + 60);
        var haze = SkyArt.Colors(field).Low;
        canvas.Fill(veil, Paints.Down(veil, haze.Fade(0), haze.Fade(0.42f), haze.Fade(0.3f)));
    }

    /// <summary>Draws the near layer: the ground and what stands on it. It is transparent above the horizon.</summary>
    public static void DrawGround(SKCanvas canvas, Field field) => DrawAtHour(canvas, field, 34, brush =>
    {
        var land = field.Land;
        land.Behind(brush);
        brush.Ridge(Horizon + 30, 12, 7, land.Ground.Lighter(0.14f), brush.Shade, 720);
        // the path on which the units walk: the lightest area, with the least detail
        brush.Fill("M-20 642 C140 616 320 634 520 624 C760 612 960 634 1300 620 V810 C1080 836 900 810 660 828 C420 842 200 810 -20 830 Z", 0, 0, 1,
            land.Path.Mix(brush.Shade, 0.4f));
        using var path = Shapes.Svg("M-20 650 C140 624 320 642 520 632 C760 620 960 642 1300 628 V800 C1080 826 900 800 660 818 C420 832 200 800 -20 820 Z");
        canvas.Fill(path, Paints.Down(path.Bounds, land.Path.Lighter(0.22f), land.Path, land.Path.Mix(brush.Shade, 0.3f)));
        FarEdge(brush, path);
        canvas.Inside(path, () => DrawRuts(brush));
        land.Before(brush);
    });

    /// <summary>Ruts on the path, and paving stones that get larger towards the viewer.</summary>
    static void DrawRuts(FieldBrush brush)
    {
        var (path, shade) = (brush.Land.Path, brush.Shade);
        Random dice = new(11); // has its own seed, so that a change here doesn't move other things
        foreach (var (y, thick) in new[] { (688f, 5f), (738, 9) })
            brush.Fill(FormattableString.Invariant($"M-20 {y} C160 {y - 10} 330 {y + 9} 560 {y - 2} C800 {y - 12} 1010 {y + 8} 1300 {y - 5} V{y - 5 + thick} C1010 {y + 8 + thick * 1.5f} 800 {y - 12 + thick} 560 {y - 2 + thick * 1.6f} C330 {y + 9 + thick} 160 {y - 10 + thick * 1.5f} -20 {y + thick} Z"),
                0, 0, 1, path.Mix(shade, 0.3f).Fade(0.5f));
        for (var patch = 0; patch < 15; patch++)
        {
            var (x, y) = (patch * 88f + dice.Next(-30, 30), 664f + dice.Next(142));
            var near = (y - 640) / 170;
            var size = 9 + 17 * near;
            for (var stone = dice.Next(3, 8); stone > 0; stone--)
            {
                var (left, top, wide) = (x + dice.Next(-4, 5) * size * 1.15f, y + dice.Next(-1, 2) * size * 0.56f, size * (0.8f + dice.NextSingle() * 0.5f));
                brush.Fill(Shapes.Oval(left, top + 2 + 2 * near, wide * 0.62f, size * 0.25f), path.Mix(shade, 0.5f).Fade(0.7f));
                brush.Fill(Shapes.Oval(left, top, wide * 0.6f, size * 0.22f), path.Lighter(0.1f + dice.NextSingle() * 0.3f));
            }
        }
    }

    /// <summary>The far edge of the path, which lies lower than the land behind it: a shadow, and tufts that hang over it.</summary>
    static void FarEdge(FieldBrush brush, SKPath path)
    {
        const float Reach = 24;
        for (var deep = 3f; deep <= Reach; deep += 3)
        {
            using var lower = path.Moved(0, deep);
            brush.Fill(path.Op(lower, SKPathOp.Difference), brush.Shade.Fade(0.07f));
        }
        Random dice = new(5); // has its own seed, so that a change here doesn't move other things
        for (var x = dice.Next(20); x < Size; x += dice.Next(14, 46))
            brush.Tuft(x, 642 + dice.Next(-8, 6), 0.4f + dice.NextSingle() * 0.35f, brush.Land.Ground.Mix(brush.Shade, dice.NextSingle() * 0.6f));
    }

    /// <summary>
    /// Draws a part of the field, as the battle's camera sees it. <paramref name="x"/> and <paramref name="y"/> are the field's point in the upper
    /// left corner. <paramref name="soft"/> is the strength of a blur, for fields behind large figures.
    /// </summary>
    public static void View(SKCanvas canvas, SKRect r, Field field, float scale, float x, float y,
        float soft = 0) => canvas.DrawCached(("field", field, scale, x, y, soft), r, 0, static (canvas, r, what) =>
    {
        var (_, field, scale, x, y, soft) = what;
        canvas.Save();
        canvas.ClipRect(r);
        Cut(null);
        if (soft > 0)   // drawn over the sharp picture: the blurred one has transparent edges
        {
            using var blur = SKImageFilter.CreateBlur(soft, soft);
            using var paint = new SKPaint { ImageFilter = blur };
            Cut(paint);
        }
        canvas.Restore();

        void Cut(SKPaint? paint)
        {
            canvas.SaveLayer(paint);
            canvas.Scale(scale);
            canvas.Translate(-x, -y);
            DrawBack(canvas, field);
            DrawGround(canvas, field);
            canvas.Restore();
        }
    });

    /// <summary>Draws a layer at its hour. All lands are painted by day; a colour filter changes the hour, and lamps are drawn last.</summary>
    static void DrawAtHour(SKCanvas canvas, Field field, int seed, Action<FieldBrush> draw)
    {
        var brush = new FieldBrush(canvas, field, seed + field.Land.Name.Length);
        var (tint, air) = (field.Land.Cave, field.Hour) switch
        {
            (true, Hour.Night) => (Palette.C(0xB8A8D8), SKColors.Black),
            (false, Hour.Dusk) => (Palette.C(0xF4C6C8), SKColors.Black),
            (false, Hour.Night) => (Palette.C(0x6C7AB6), Palette.C(0x0B0F2A)), // the added blue keeps sand from turning grey
            _ => (SKColors.White, SKColors.Black),
        };
        using var filter = SKColorFilter.CreateLighting(tint, air);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(paint);
        draw(brush);
        canvas.Restore();
        brush.DrawLights();
    }
}
