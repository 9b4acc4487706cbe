using Engine;
using SkiaSharp;

namespace Game;

/// <summary>An animated lantern with turning hexagonal rings. Eight lamps on the second ring light up in reverse order, for a rebirth.</summary>
public sealed class LanternLight : Node
{
    /// <summary>The rings as paths. PERF: drawing lines is faster than rotating pictures that are mostly empty.</summary>
    static readonly SKPath[] Rings = [.. Enumerable.Range(0, 4).Select(ring => Shapes.Hexagon(0, 0, 290 + ring * 92, 10))];

    /// <summary>Seconds between two lamps.</summary>
    const float LampTime = 0.16f;

    float time;

    /// <summary>1 is the size in a rebirth.</summary>
    public float SizeFactor { get; init; } = 1;

    /// <summary>Runs only while its cover is visible. The cover may stay active at alpha 0.</summary>
    protected override void OnMotion()
    {
        var isSeen = Parent is { Alpha: > 0 };
        time = isSeen ? time + Clock.RealStep : 0;
        if (isSeen)
            Redraw();
    }

    protected override void OnShown() => time = 0;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        canvas.Save();
        canvas.Scale(SizeFactor);
        Glow(canvas, (Radius: 300, Color: Palette.Gold, Strength: 0.75f), alpha);
        for (var ring = 0; ring < Rings.Length; ring++)
        {
            var direction = ring % 2 == 0 ? -1 : 1;
            canvas.Save();
            canvas.RotateDegrees(direction * time * (16 - ring * 3) + ring * 15);
            canvas.Line(Rings[ring], 9 - ring * 1.6f, Palette.Gold.Fade(0.16f * alpha)); // a wide, faint glow around the line
            canvas.Line(Rings[ring], 4 - ring * 0.7f, Palette.C(0xFFF0B8).Fade((0.95f - ring * 0.2f) * alpha));
            if (ring == 1)
                DrawLamps(canvas, alpha);
            canvas.Restore();
        }
        Glow(canvas, (Radius: 230, Color: Palette.C(0xFFF3C4), Strength: 0.95f), alpha);
        canvas.Translate(0, 6 * MathF.Sin(time * 1.3f));
        canvas.DrawCachedMoving("lantern", Around(150), detail: SizeFactor, alpha, static (canvas, _) => DrawLantern(canvas));
        canvas.Restore();
    }

    static SKRect Around(float radius) => new(-radius, -radius, radius, radius);

    /// <param name="light">Also the key of the cached picture.</param>
    void Glow(SKCanvas canvas, (float Radius, SKColor Color, float Strength) light, float alpha)
        => canvas.DrawCachedMoving(light, Around(light.Radius), detail: SizeFactor / 4, alpha, // soft light needs few pixels
            static (canvas, light) => canvas.Glow(0, 0, light.Radius, light.Color, light.Strength));

    void DrawLamps(SKCanvas canvas, float alpha)
    {
        const float ringRadius = 176; // of the second ring, on average
        for (var lamp = 0; lamp < 8; lamp++)
        {
            canvas.Save();
            canvas.RotateDegrees(lamp * 45);
            canvas.Translate(0, -ringRadius);
            var isLampLit = (8 - lamp) * LampTime < time;
            canvas.DrawCachedMoving((Name: "lamp", IsLit: isLampLit), Around(50), detail: SizeFactor, alpha, static (canvas, key) =>
            {
                if (key.IsLit)
                    canvas.Glow(0, 0, 46, Palette.Amber, 0.8f);
                using var glass = Shapes.Hexagon(0, 0, 26, 2);
                canvas.Fill(glass, key.IsLit ? Palette.Lemon : Palette.Night);
                canvas.Line(glass, 3, Palette.C(0x5A2A1A));
            });
            canvas.Restore();
        }
    }

    /// <summary>Draws the lantern: a hexagon of glass in a golden frame, about 260 high.</summary>
    public static void DrawLantern(SKCanvas canvas)
    {
        SKColor line = Palette.C(0x4A1E2C), light = Palette.C(0xFFE9A0), gold = Palette.C(0xF2A93B), dark = Palette.C(0xA95A24);
        canvas.Scale(1.25f);
        // The handle
        Piece("M-13 -112 C-30 -112 -30 -84 -13 -84 H13 C30 -84 30 -112 13 -112 Z M-11 -105 H11 C20 -105 20 -91 11 -91 H-11 C-20 -91 -20 -105 -11 -105 Z", light, dark);
        // The glass with its frame
        using (var glass = Shapes.Hexagon(0, 0, 148, 5))
        {
            canvas.Line(glass, 26, line);
            canvas.Fill(glass, Paints.Spot(0, 12, 76, SKColors.White, Palette.C(0xFFF0A8), Palette.Amber));
            canvas.Line(glass, 16, Paints.Down(glass.Bounds, light, gold, dark));
            canvas.Line(glass, 2, dark);
        }
        using (var flame = Shapes.Svg("M0 -34 C6 -14 24 -4 22 18 C20 38 -20 38 -22 18 C-22 6 -10 2 -10 -8 C-4 -6 -2 -14 0 -34 Z").Moved(0, 6))
            canvas.Fill(flame, SKColors.White);
        Piece("M-44 -62 L-18 -84 H18 L44 -62 Z", light, gold); // the roof
        Piece("M-44 62 H44 L54 84 H-54 Z", gold, dark); // the base
        canvas.Fill(Shapes.Svg("M-46 -26 L-46 18 L-36 24 L-36 -32 Z"), SKColors.White.Fade(0.7f)); // a reflection on the glass

        void Piece(string svg, SKColor top, SKColor bottom)
        {
            var path = Shapes.Svg(svg);
            canvas.Line(path, 10, line);
            canvas.Fill(path, Paints.Down(path.Bounds, top, bottom));
        }
    }
}
