using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Draws a battlefield of 1280 x 1280 in two layers. Units stand between <see cref="LaneTop"/> and <see cref="LaneBottom"/>.</summary>
public static class FieldArt
{
    public const float Size = 1280, LaneTop = 660, LaneBottom = 782, Horizon = 560;

    /// <summary>Upper and lower limit of the path. Its wavy edges lie between them.</summary>
    const float PathTop = 620, PathBottom = 840;

    /// <summary>Seed of the surface of the path. It has its own random numbers, so that a change there doesn't move other things.</summary>
    const int SurfaceSeed = 11;

    /// <summary>Draws the far layer. It is opaque and may scroll more slowly than the ground.</summary>
    public static void DrawBack(SKCanvas canvas, Field field)
    {
        var land = field.Land;
        SkyArt.Draw(canvas, field);
        DrawAtHour(canvas, field, seed: 21, brush =>
        {
            brush.Ridge(Horizon - 110, height: 66, waves: 4, top: brush.Distant(0.42f), low: brush.Distant(0.25f));
            land.DrawFar(brush);
            brush.Ridge(Horizon - 44, height: 40, waves: 6, top: brush.Distant(0.78f), low: land.Haze.Mix(land.Hills, 0.6f));
        });
        // haze over the horizon, so that the area behind the heads has little contrast
        var veil = new SKRect(0, Horizon - 150, Size, Horizon + 60);
        var haze = SkyArt.Colors(field).Low;
        canvas.Fill(veil, Paints.Down(veil, haze.Fade(0), haze.Fade(0.42f), haze.Fade(0.3f)));
    }

    /// <summary>Draws the near layer: the ground and what stands on it. It is transparent above the horizon.</summary>
    public static void DrawGround(SKCanvas canvas, Field field) => DrawAtHour(canvas, field, seed: 34, brush =>
    {
        var land = field.Land;
        land.DrawBehindPath(brush);
        brush.Ridge(Horizon + 30, height: 12, waves: 7, top: land.Ground.Lighter(0.14f), low: brush.Shade, reach: 720);
        // the path on which the units walk: the lightest area, with the least detail
        brush.Fill("M-20 642 C140 616 320 634 520 624 C760 612 960 634 1300 620 V810 C1080 836 900 810 660 828 C420 842 200 810 -20 830 Z", land.Path.Mix(brush.Shade, 0.4f));
        var path = Shapes.Svg("M-20 650 C140 624 320 642 520 632 C760 620 960 642 1300 628 V800 C1080 826 900 800 660 818 C420 832 200 800 -20 820 Z");
        canvas.Fill(path, Paints.Down(path.Bounds, land.Path.Lighter(0.22f), land.Path, land.Path.Mix(brush.Shade, 0.3f)));
        DrawFarEdge(brush, path);
        canvas.Inside(path, () => DrawSurface(brush));
        land.DrawInFrontOfPath(brush);
    });

    static void DrawSurface(FieldBrush brush)
    {
        switch (brush.Land.PathSurface)
        {
            case PathSurface.Slabs:
                DrawSlabs(brush);
                break;
            case PathSurface.Planks:
                DrawPlanks(brush);
                break;
            case PathSurface.Snow:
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
        Random dice = new(SurfaceSeed);
        var y = PathTop;
        var rowHeight = 11f;
        while (y < PathBottom)
        {
            var nearness = (y - PathTop) / (PathBottom - PathTop);
            var stone = path.Lighter(0.22f * (1 - nearness)).Mix(shade, 0.24f * nearness * nearness);
            brush.Fill(Shapes.Box(-20, y, Size + 40, rowHeight + 1), stone.Mix(shade, 0.22f)); // the gaps between the slabs
            float x = -160 - dice.Next(50);
            while (x < Size + 160)
            {
                var width = rowHeight * 2.3f * (1.4f + dice.NextSingle());
                var isWorn = dice.Next(7) == 0;
                brush.Fill(FloorPiece(x, x + width - 2, y, y + rowHeight - 1.2f), isWorn ? stone.Mix(shade, 0.1f) : stone.Lighter(dice.Next(3) * 0.05f));
                x += width;
            }
            y += rowHeight;
            rowHeight *= 1.19f;
        }
    }

    /// <summary>Planks that lie across the path, with two rows of nails.</summary>
    static void DrawPlanks(FieldBrush brush)
    {
        var (path, shade) = (brush.Land.Path, brush.Shade);
        Random dice = new(SurfaceSeed);
        const float Top = PathTop - 10;
        brush.Fill(Shapes.Box(-20, Top, Size + 40, PathBottom - Top), path.Mix(shade, 0.3f), path.Mix(shade, 0.5f)); // the gaps between the planks
        var x = -160f;
        while (x < Size + 160)
        {
            float width = 30 + dice.Next(9);
            var wood = path.Mix(dice.Next(2) == 0 ? Palette.Tan : Palette.Cream, 0.05f + dice.NextSingle() * 0.13f);
            brush.Fill(FloorPiece(x, x + width - 1.6f, Top, PathBottom), wood.Lighter(0.16f), wood.Mix(shade, 0.16f));
            foreach (var nailY in new[] { 652f, 800 })
                brush.Fill(Shapes.Oval(FloorX(x + width / 2, nailY), nailY, 2.2f, 1.5f), path.Mix(shade, 0.6f));
            x += width;
        }
    }

    /// <summary>A slab or plank. Its sides lead towards the viewer; <paramref name="left"/> and <paramref name="right"/> are where they begin.</summary>
    static SKPath FloorPiece(float left, float right, float top, float bottom) => Shapes.Polygon(0,
        new(FloorX(left, top), top), new(FloorX(right, top), top), new(FloorX(right, bottom), bottom), new(FloorX(left, bottom), bottom));

    /// <summary>
    /// X of a line on the floor that begins at <paramref name="x"/> and leads towards the viewer, away from the middle. At the edges of the picture it
    /// runs straight down: the battle continues the field there with its mirror image, and slanted lines would meet in arrows.
    /// </summary>
    static float FloorX(float x, float y)
    {
        var fromMiddle = (x - Size / 2) / (Size / 2); // -1 at the left edge, 1 at the right
        var slant = MathF.Sin(fromMiddle * MathF.PI); // 0 in the middle and at the edges, strongest halfway between them
        return x + slant * (y - PathTop) * 0.24f;
    }

    /// <summary>Drifts of snow, and the footprints of those who went before.</summary>
    static void DrawSnow(FieldBrush brush)
    {
        var (path, shade) = (brush.Land.Path, brush.Shade);
        Random dice = new(SurfaceSeed);
        for (var i = 0; i < 16; i++)
        {
            var x = i * 86f + dice.Next(-30, 30);
            var y = 664f + dice.Next(140);
            var width = 60 + dice.Next(70);
            brush.Fill(Shapes.Oval(x, y + 5, width, 9), path.Mix(shade, 0.16f).Fade(0.7f));
            brush.Fill(Shapes.Oval(x - 6, y, width, 8), SKColors.White.Fade(0.75f));
        }
        var print = path.Mix(shade, 0.42f).Fade(0.8f);
        foreach (var (trackY, stride) in new[] { (684f, 31), (728, 37), (776, 45) })
        {
            var size = stride / 38f;
            var x = dice.Next(40);
            for (var i = 0; x < Size; i++)
            {
                var y = trackY + 9 * MathF.Sin(x / 130f) + i % 2 * 9 * size; // left and right foot
                if (i % 23 < 17) // the wind has covered the others
                {
                    brush.Fill(Shapes.Oval(x, y, 8 * size, 3.4f * size), print);
                    brush.Fill(Shapes.Oval(x - 10 * size, y, 3.4f * size, 2.6f * size), print); // the heel
                }
                x += stride;
            }
        }
    }

    /// <summary>Ruts on the path, and paving stones that get larger towards the viewer.</summary>
    static void DrawRuts(FieldBrush brush)
    {
        var (path, shade) = (brush.Land.Path, brush.Shade);
        Random dice = new(SurfaceSeed);
        foreach (var (y, thick) in new[] { (688f, 5f), (738, 9) })
        {
            var rut = FormattableString.Invariant($"M-20 {y} C160 {y - 10} 330 {y + 9} 560 {y - 2} C800 {y - 12} 1010 {y + 8} 1300 {y - 5} V{y - 5 + thick} C1010 {y + 8 + thick * 1.5f} 800 {y - 12 + thick} 560 {y - 2 + thick * 1.6f} C330 {y + 9 + thick} 160 {y - 10 + thick * 1.5f} -20 {y + thick} Z");
            brush.Fill(rut, path.Mix(shade, 0.3f).Fade(0.5f));
        }
        for (var patch = 0; patch < 15; patch++)
        {
            var patchX = patch * 88f + dice.Next(-30, 30);
            var patchY = 664f + dice.Next(142);
            var nearness = (patchY - 640) / 170;
            var size = 9 + 17 * nearness;
            for (var stone = dice.Next(3, 8); stone > 0; stone--)
            {
                var x = patchX + dice.Next(-4, 5) * size * 1.15f;
                var y = patchY + dice.Next(-1, 2) * size * 0.56f;
                var width = size * (0.8f + dice.NextSingle() * 0.5f);
                brush.Fill(Shapes.Oval(x, y + 2 + 2 * nearness, width * 0.62f, size * 0.25f), path.Mix(shade, 0.5f).Fade(0.7f)); // its shadow
                brush.Fill(Shapes.Oval(x, y, width * 0.6f, size * 0.22f), path.Lighter(0.1f + dice.NextSingle() * 0.3f));
            }
        }
    }

    /// <summary>The far edge of the path, which lies lower than the land behind it: a shadow, and tufts that hang over it.</summary>
    static void DrawFarEdge(FieldBrush brush, SKPath path)
    {
        for (var depth = 3f; depth <= 24; depth += 3) // thin layers that add up to a soft shadow
        {
            using var lowered = path.Moved(0, depth);
            brush.Fill(path.Op(lowered, SKPathOp.Difference), brush.Shade.Fade(0.07f));
        }
        Random dice = new(Seed: 5);
        for (var x = dice.Next(20); x < Size; x += dice.Next(14, 46))
            brush.Tuft(x, 642 + dice.Next(-8, 6), 0.4f + dice.NextSingle() * 0.35f, brush.Land.Ground.Mix(brush.Shade, dice.NextSingle() * 0.6f));
    }

    /// <summary>
    /// Draws a part of the field, as the battle's camera sees it. <paramref name="x"/> and <paramref name="y"/> are the field's point in the upper
    /// left corner. <paramref name="blur"/> softens fields behind large figures.
    /// </summary>
    public static void DrawView(SKCanvas canvas, SKRect r, Field field, float scale, float x, float y, float blur = 0)
        => canvas.DrawCached(("field", field, scale, x, y, blur), r, border: 0, static (canvas, r, key) =>
        {
            var (_, field, scale, x, y, blur) = key;
            canvas.Save();
            canvas.ClipRect(r);
            DrawLayers(null);
            if (blur > 0)   // drawn over the sharp picture: the blurred one has transparent edges
            {
                using var filter = SKImageFilter.CreateBlur(blur, blur);
                using var paint = new SKPaint { ImageFilter = filter };
                DrawLayers(paint);
            }
            canvas.Restore();

            void DrawLayers(SKPaint? paint)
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
        var brush = new FieldBrush(canvas, field, seed + field.Land.Name.Length); // so that lands don't all have the same random numbers
        var (tint, added) = (field.Land.IsCave, field.Hour) switch
        {
            (true, Hour.Night) => (Palette.C(0xB8A8D8), SKColors.Black), // caves get only a little darker at night, and not at dusk
            (false, Hour.Dusk) => (Palette.C(0xF4C6C8), SKColors.Black),
            (false, Hour.Night) => (Palette.C(0x6C7AB6), Palette.C(0x0B0F2A)), // the added blue keeps sand from turning grey
            _ => (SKColors.White, SKColors.Black),
        };
        using var filter = SKColorFilter.CreateLighting(tint, added);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(paint);
        draw(brush);
        canvas.Restore();
        brush.DrawLights();
    }
}
