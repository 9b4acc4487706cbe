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
        canvas.Inside(path, () => DrawSurface(brush));
        land.Before(brush);
    });

    static void DrawSurface(FieldBrush brush)
    {
        switch (brush.Land.Road)
        {
            case Road.Slabs:
                DrawSlabs(brush);
                break;
            case Road.Planks:
                DrawPlanks(brush);
                break;
            case Road.Snow:
                DrawSnow(brush);
                break;
            default:
                DrawRuts(brush);
                break;
        }
    }

    /// <summary>Stone slabs, in rows that get higher towards the viewer. Some are worn.</summary>
    static void DrawSlabs(FieldBrush brush)
    {
        var (path, shade) = (brush.Land.Path, brush.Shade);
        Random dice = new(11); // has its own seed, so that a change here doesn't move other things
        var (y, high) = (620f, 11f);
        for (; y < 840; y += high, high *= 1.19f)
        {
            var near = (y - 620) / 220;
            var stone = path.Lighter(0.22f * (1 - near)).Mix(shade, 0.24f * near * near);
            brush.Fill(Shapes.Box(-20, y, Size + 40, high + 1), stone.Mix(shade, 0.22f));
            for (float x = -160 - dice.Next(50), wide; x < Size + 160; x += wide)
            {
                wide = high * 2.3f * (1.4f + dice.NextSingle());
                brush.Fill(Slab(x, x + wide - 2, y, y + high - 1.2f), dice.Next(7) == 0 ? stone.Mix(shade, 0.1f) : stone.Lighter(dice.Next(3) * 0.05f));
            }
        }
    }

    /// <summary>Planks that lie across the path, with two rows of nails.</summary>
    static void DrawPlanks(FieldBrush brush)
    {
        var (path, shade) = (brush.Land.Path, brush.Shade);
        Random dice = new(11);
        brush.Fill(Shapes.Box(-20, 610, Size + 40, 230), path.Mix(shade, 0.3f), path.Mix(shade, 0.5f));
        for (float x = -160, wide; x < Size + 160; x += wide)
        {
            wide = 30 + dice.Next(9);
            var wood = path.Mix(dice.Next(2) == 0 ? Palette.Tan : Palette.Cream, 0.05f + dice.NextSingle() * 0.13f);
            brush.Fill(Slab(x, x + wide - 1.6f, 610, 840), wood.Lighter(0.16f), wood.Mix(shade, 0.16f));
            foreach (var y in new[] { 652f, 800 })
                brush.Fill(Shapes.Oval(Across(x + wide / 2, y), y, 2.2f, 1.5f), path.Mix(shade, 0.6f));
        }
    }

    /// <summary>A piece of a floor between two lines that lead away from the viewer, given by where they meet the path's far edge.</summary>
    static SKPath Slab(float left, float right, float top, float low)
        => Shapes.Polygon(0, new(Across(left, top), top), new(Across(right, top), top), new(Across(right, low), low), new(Across(left, low), low));

    /// <summary>
    /// X of a line that leads towards the viewer, away from the middle. At the picture's edges it runs straight down, because there the battle continues
    /// the field with its mirror image: slanted lines would meet in a point.
    /// </summary>
    static float Across(float x, float y)
        => x + MathF.Sin((x - Size / 2) / (Size / 2) * MathF.PI) * (y - 620) * 0.24f;

    /// <summary>Drifts of snow, and the footprints of those who went before.</summary>
    static void DrawSnow(FieldBrush brush)
    {
        var (path, shade) = (brush.Land.Path, brush.Shade);
        Random dice = new(11);
        for (var i = 0; i < 16; i++)
        {
            var (x, y, wide) = (i * 86f + dice.Next(-30, 30), 664f + dice.Next(140), 60 + dice.Next(70));
            brush.Fill(Shapes.Oval(x, y + 5, wide, 9), path.Mix(shade, 0.16f).Fade(0.7f));
            brush.Fill(Shapes.Oval(x - 6, y, wide, 8), SKColors.White.Fade(0.75f));
        }
        foreach (var (line, step) in new[] { (684f, 31f), (728, 37), (776, 45) })
            for (var (x, i) = (dice.Next(40), 0); x < Size; x += (int)step, i++)
                if (i % 23 < 17) // the wind has covered the others
                {
                    var size = step / 38;
                    var y = line + 9 * MathF.Sin(x / 130f) + i % 2 * 9 * size;
                    brush.Fill(Shapes.Oval(x, y, 8 * size, 3.4f * size), path.Mix(shade, 0.42f).Fade(0.8f));
                    brush.Fill(Shapes.Oval(x - 10 * size, y, 3.4f * size, 2.6f * size), path.Mix(shade, 0.42f).Fade(0.8f));
                }
    }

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
