using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>
/// The animation at the start of a run. A dark tide comes up a road and puts out its lamps, two eyes open in the dark, and then a growing hexagon of light
/// shows the boss.
/// </summary>
/// <param name="title">A smaller line above the name.</param>
public sealed class BossEntrance(Performer boss, SKColor eyeColor, string title, string name) : IMoment
{
    const float X = 360, Horizon = 520, BossScale = 7.1f;

    const float RoadFarEnd = Horizon + 60;

    /// <summary>Moments of the animation, in seconds.</summary>
    const float LampsOutAt = 0.62f, EyesOpenAt = 0.72f, LightComesAt = 1.02f, NameLandsAt = 1.22f;

    public string Sound => "boss";
    public float End => 1.9f;
    public bool StopsTime => true;
    public float[] PreparedTimes => [0, 0.1f, 0.3f, LampsOutAt, EyesOpenAt + 0.05f, LightComesAt + 0.05f, LightComesAt + 0.14f, NameLandsAt - 0.02f, NameLandsAt + 0.1f];

    public void Release() => boss.Release();

    public void Draw(SKCanvas canvas, float t)
    {
        var shake = t.Shake(LightComesAt, 10) + t.Shake(NameLandsAt, 22);
        canvas.Save();
        canvas.Translate(shake.X, shake.Y);
        // The picture comes closer until the light appears, jumps back, and comes closer again.
        var approach = 0.07f * Ease.In(t / LightComesAt);
        var jumpBack = 0.07f * Ease.Out(t.Progress(LightComesAt, length: 0.2f));
        var slowApproach = 0.03f * t.Progress(LightComesAt, length: 2);
        var zoom = 1 + approach - jumpBack + slowApproach;
        canvas.Translate(X, Horizon + 100);
        canvas.Scale(zoom);
        canvas.Translate(-X, -Horizon - 100);
        canvas.DrawShared("night road", Rects.Screen.Grow(40), detail: 1, alpha: 1, static (canvas, _) => DrawRoad(canvas, Rects.Screen.Grow(40)));
        DrawTide(canvas, t);
        // Until the light comes, the boss is a dark shape in front of a glow.
        var silhouette = t < LightComesAt ? Ease.Both(t.Progress(0.25f, length: 0.45f)) : 0;
        GlowShapes.Glow(canvas, X, Horizon - 20, 560, Palette.C(0x8A55F0), 0.95f * silhouette);
        GlowShapes.Glow(canvas, X, Horizon - 60, 330, Palette.C(0xC08CFF), 0.8f * silhouette);
        if (silhouette > 0)
            boss.Draw(canvas, X, Horizon - 60, BossScale, "Idle", t, silhouette, tint: Palette.C(0x0A0828).Fade(0.97f));
        for (var i = 5; i >= 0; i--) // the farthest lamps first
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                DrawLamp(canvas, i, side, t);
        if (t < LightComesAt + 0.1f)
        {
            var darkness = t.Progress(0.2f, length: LampsOutAt - 0.2f);
            canvas.DrawRect(Rects.Screen.Grow(40), Paints.Paint(Palette.C(0x0A0828).Fade(0.45f * darkness)));
        }
        DrawEyes(canvas, t);
        var light = Ease.Out(t.Progress(LightComesAt, length: 0.24f));
        if (light > 0)
            DrawBoss(canvas, t, light);
        canvas.Restore();
        DrawTitle(canvas, t);
        if (t >= LightComesAt)
            GlowShapes.Glow(canvas, X, 760, 900, Palette.Cream, 0.85f * (1 - t.Progress(LightComesAt, length: 0.14f)));
    }

    static void DrawRoad(SKCanvas canvas, SKRect r)
    {
        canvas.Fill(r, Paints.Down(r, Palette.C(0x070722), Palette.C(0x141145), Palette.C(0x33206A), Palette.C(0x150F3C), Palette.C(0x08071F)));
        canvas.Glow(r.MidX, Horizon + 40, 420, Palette.C(0x6C3FB0), 0.5f);
        using var road = Shapes.Polygon(0, new(r.MidX - 26, RoadFarEnd), new(r.MidX + 26, RoadFarEnd), new(r.Right + 170, r.Bottom), new(r.Left - 170, r.Bottom));
        canvas.Fill(road, Paints.Down(new(0, RoadFarEnd, 1, r.Bottom), Palette.C(0x33206A), Palette.C(0x2A2460), Palette.C(0x1A1848)));
        for (var i = 0; i < 9; i++)
        {
            var scale = 1 / (1 + i * 0.42f);
            var y = RoadFarEnd + 760 * scale;
            canvas.Fill(new SKRect(r.MidX - 520 * scale, y, r.MidX + 520 * scale, y + 5 * scale), Palette.C(0x0C0A2C).Fade(0.8f));
        }
    }

    // Distances are given as the scale at which things appear there: 1 is in front, 0 at the horizon.

    const float TideBeginsAt = 0.03f;

    /// <summary>Distance of the front of the tide when it begins.</summary>
    const float TideScale = 0.2f;

    /// <summary>The rate at which this scale grows.</summary>
    const float TideRate = 3.1f;

    /// <summary>Height of the water's picture, which is stretched.</summary>
    const float SeaHeight = 400;

    static SKRect SeaArea => Rects.Screen.Grow(40) with { Top = 0, Bottom = SeaHeight + 2 }; // the 2 that are added lie below the foam

    /// <summary>Y position of the ground at the distance at which things have this scale.</summary>
    static float GroundAt(float scale) => RoadFarEnd + 640 * scale;

    static void DrawTide(SKCanvas canvas, float t)
    {
        var scale = TideScale * MathF.Exp(TideRate * (t - TideBeginsAt)); // grows as the front comes closer
        if (t < TideBeginsAt || t > LightComesAt + 0.1f)
            return;
        var y = GroundAt(scale);
        // The water, which is lighter far away. It reaches from just below the horizon down to the foam, which covers its lower edge.
        const float WaterStart = 52; // below the horizon
        var waterBottom = y - 60 * scale;
        var waterHeight = waterBottom - Horizon - WaterStart;
        canvas.Save();
        canvas.Translate(0, Horizon + WaterStart);
        canvas.Scale(1, waterHeight / SeaHeight);
        canvas.DrawShared("night sea", SeaArea, detail: 0.8f, alpha: 1, static (canvas, _) =>
        {
            var r = SeaArea;
            canvas.Fill(r, Paints.Down(r, Palette.C(0x4B34A8), Palette.C(0x2A1F78), Palette.C(0x15104A), Palette.C(0x0A082A), Palette.C(0x07061E)));
            for (var i = 0; i < 60; i++)
            {
                // Glints on the water, larger and fainter towards the front.
                var spread = Noise(i);
                var near = spread * Noise(i, 1); // 0 at the horizon, 1 in front; the product puts most of them far away
                var x = X + (Noise(i, 2) - 0.5f) * (200 + 900 * spread);
                canvas.Fill(new SKRect(x - 20 - 60 * near, 380 * near, x + 20 + 60 * near, 380 * near + 2 + 3 * near), Palette.C(0xA890FF).Fade(0.4f * (1 - near)));
            }
        });
        canvas.Restore();
        if (scale > 1.4f)
            return; // the foam has left the screen at the bottom
        canvas.Save();
        canvas.Translate(X + 30 * MathF.Sin(t * 7) * scale, y);
        canvas.Scale(scale * World.Width / Theme.Width, scale);
        canvas.DrawShared("tide", new SKRect(-1900, -90, 1900, 60), detail: 0.8f, alpha: 1, static (canvas, _) =>
        {
            // Waves with a light edge, and small hexagons as foam.
            using var wavePath = new SKPathBuilder();
            wavePath.MoveTo(-1900, -90);
            for (var i = 0; i < 38; i++)
            {
                var left = -1900 + i * 100;
                var kind = i % 3;
                var bendY = (kind - 1) * 26 + 34;
                var endY = -10 + kind * 9;
                wavePath.QuadTo(left + 50, bendY, left + 100, endY);
            }
            wavePath.LineTo(1900, -90);
            wavePath.Close();
            using var wave = wavePath.Detach();
            canvas.Line(wave, 16, Palette.C(0x8A6CFF).Fade(0.45f));
            canvas.Line(wave, 6, Palette.C(0xC9BCFF));
            canvas.Fill(wave, Palette.C(0x07061E));
            for (var i = 0; i < 70; i++)
                GlowShapes.Hex(canvas, -1900 + 3800 * Noise(i), 8 + 46 * Noise(i, 1), 6 + 12 * Noise(i, 2), i * 25, Palette.C(0xB6A4FF).Fade(0.7f));
        });
        canvas.Restore();
    }

    /// <param name="i">0 is the closest lamp.</param>
    /// <param name="side">-1 for the left side of the road, 1 for the right.</param>
    static void DrawLamp(SKCanvas canvas, int i, int side, float t)
    {
        var scale = 1 / (1 + i * 0.62f);
        var (x, ground) = (X + side * (272 * scale + 30), GroundAt(scale));
        var top = ground - 700 * scale;
        // A lamp flickers once and goes out when the tide reaches it. That is when the front of the tide has grown to the lamp's scale.
        var goesOut = TideBeginsAt + MathF.Log(scale / TideScale) / TideRate;
        var lit = (t - goesOut) switch
        {
            < -0.06f => 1,
            < -0.03f => 0.3f,
            < 0 => 0.85f,
            _ => 0,
        };
        canvas.Fill(new SKRect(x - 7 * scale, top, x + 7 * scale, ground), Palette.C(0x0B0A2A));
        canvas.Fill(new SKRect(x - 20 * scale, ground - 22 * scale, x + 20 * scale, ground), Palette.C(0x0B0A2A));
        if (lit > 0)
        {
            GlowShapes.Glow(canvas, x, ground, 430 * scale, Palette.Amber, 0.85f * lit, flat: 0.3f);
            GlowShapes.Beam(canvas, x, top, turn: 0, length: 640 * scale, width: 480 * scale, Palette.Amber, 0.32f * lit);
        }
        Lamps.Draw(canvas, x, top, 132 * scale, lit, Palette.Amber);
        // Then a thread of smoke rises from it, over a red glow.
        var smoke = t.Progress(goesOut, length: 0.5f);
        if (smoke is > 0 and < 1)
        {
            GlowShapes.Glow(canvas, x, top, 40 * scale, Palette.Coral, 1 - smoke);
            var (smokeX, smokeY) = (x + 8 * MathF.Sin(t * 9), top - 110 * scale - 170 * scale * smoke);
            GlowShapes.Streak(canvas, smokeX, smokeY, turn: -90, length: 110 * scale, width: 22 * scale, Palette.Lilac, 0.22f * (1 - smoke));
        }
    }

    void DrawEyes(SKCanvas canvas, float t)
    {
        var open = Ease.Out(t.Progress(EyesOpenAt, length: 0.1f)) * (1 - t.Progress(LightComesAt, length: 0.1f));
        if (open <= 0)
            return;
        GlowShapes.Glow(canvas, X, Horizon - 60, 300, eyeColor, 0.55f * open, flat: 0.6f);
        for (var side = -1; side < 2; side += 2)
        {
            canvas.Save();
            canvas.Translate(X + side * 62, Horizon - 60);
            canvas.Scale(side * 1.25f, 1.25f * open);
            GlowShapes.Glow(canvas, 0, 0, 74, eyeColor, 0.9f, flat: 0.6f);
            canvas.Fill(EyeShape, eyeColor.Lighter(0.75f));
            canvas.Restore();
            var flashX = X + side * (70 + 240 * t.Progress(EyesOpenAt, length: 0.16f));
            var flashAlpha = 0.9f * (1 - t.Progress(EyesOpenAt + 0.04f, length: 0.18f));
            GlowShapes.Streak(canvas, flashX, Horizon - 60, turn: side > 0 ? 0 : 180, length: 260, width: 14, eyeColor, flashAlpha);
        }
    }

    static readonly SKPath EyeShape = Shapes.Svg("M-24 6 C-10 -4 10 -14 30 -16 C24 4 4 14 -24 6 Z").ThreadSafe();

    /// <param name="light">0 to 1 while the hexagon grows.</param>
    void DrawBoss(SKCanvas canvas, float t, float light)
    {
        var (size, turn) = (200 + 2400 * light, 12 - 12 * light);
        canvas.Save();
        GlowShapes.ClipToHexagon(canvas, X, 540, size, turn);
        canvas.DrawShared("found night", Rects.Screen.Grow(40), detail: 1, alpha: 1, static (canvas, _) =>
        {
            var r = Rects.Screen.Grow(40);
            canvas.Fill(r, Paints.Spot(r.MidX, 640, 860, Palette.C(0xFFD58A), Palette.C(0xF0714E), Palette.C(0xA02C6A), Palette.C(0x41186E), Palette.C(0x150D40)));
            for (var i = 0; i < 6; i++)
            {
                using var ring = Shapes.Hexagon(r.MidX, 620, 330 + i * 230, 10);
                canvas.Line(ring, 30, SKColors.White.Fade(0.07f));
                canvas.Line(ring, 2.5f, SKColors.White.Fade(0.28f));
            }
        });
        GlowShapes.Rays(canvas, X, 620, 980, t * 9, Palette.C(0xFFB48A), 0.3f);
        var settled = Ease.Out(t.Progress(LightComesAt, length: 0.5f));
        var scale = BossScale * (1.16f - 0.1f * settled); // appears a little too large
        var clip = t < NameLandsAt + 0.5f ? "Attack" : "Idle";
        boss.Draw(canvas, X, Horizon - 70 + 14 * (1 - light), scale, clip, (t - LightComesAt) * 0.8f);
        GlowShapes.Motes(canvas, Rects.Screen, t * 2.4f, 40, Palette.Amber, Palette.Coral, 1, speed: 3);
        canvas.Restore();
        GlowShapes.Hex(canvas, X, 540, size, turn, Palette.Amber.Fade(0.35f), line: 70, shines: true);
        GlowShapes.Hex(canvas, X, 540, size, turn, Palette.Amber.Fade(0.8f), line: 24, shines: true);
        GlowShapes.Hex(canvas, X, 540, size, turn, Palette.Cream, line: 7, shines: true);
        GlowShapes.Shards(canvas, X, 700, reach: 700, count: 50, t.Progress(LightComesAt, length: 0.8f), Palette.Lemon, Palette.Coral);
    }

    /// <summary>Width of the band behind the name on the usual screen, with a margin on both sides for the shaking.</summary>
    const float BandWidth = Theme.Width + 40;

    /// <summary>By how much the band rises over <see cref="BandWidth"/>, from its left to its right end. On a wider screen it keeps its angle.</summary>
    const float BandRise = 130;

    /// <summary>Area of the slanted band behind the name. It reaches from edge to edge, so it is higher on a wider screen.</summary>
    static SKRect Band
    {
        get
        {
            var screen = Rects.Screen.Grow(20);
            var extraHeight = BandRise * (screen.Width / BandWidth - 1); // 0 on the usual screen
            return screen with { Top = 910 - extraHeight / 2, Bottom = 1260 + extraHeight / 2 };
        }
    }

    void DrawTitle(SKCanvas canvas, float t)
    {
        var arrived = Ease.Out(t.Progress(NameLandsAt - 0.16f, length: 0.16f));
        if (arrived <= 0)
            return;
        canvas.Save();
        canvas.Translate((1 - arrived) * -BandWidth, (1 - arrived) * 440); // comes in from the lower left
        canvas.DrawShared("boss band", Band.Grow(0, 40), detail: 1, alpha: 1, static (canvas, _) =>
        {
            var r = Band;
            var rise = BandRise * r.Width / BandWidth;
            using var band = Shapes.Polygon(0, new(r.Left, r.Top + rise), new(r.Right, r.Top), new(r.Right, r.Bottom - rise), new(r.Left, r.Bottom));
            canvas.Fill(band, Paints.Across(r, Palette.C(0x0A0728).Fade(0.97f), Palette.C(0x2A0F45).Fade(0.95f), Palette.C(0x0A0728).Fade(0.9f)));
            using var upper = Shapes.Open(new(r.Left, r.Top + rise), new(r.Right, r.Top));
            using var lower = Shapes.Open(new(r.Left, r.Bottom), new(r.Right, r.Bottom - rise));
            canvas.Line(upper, 7, Palette.Gold);
            canvas.Line(lower, 4, Palette.Coral);
        });
        canvas.Restore();
        var fall = t.Progress(NameLandsAt - 0.08f, length: 0.1f);
        canvas.Save();
        canvas.Translate(X, 1072);
        canvas.RotateDegrees(-9.7f); // along the band
        canvas.Text(title, -306, -54, TextStyle.Heading with { Size = 28 }, Palette.Coral.Lighter(0.3f).Fade(fall), Align.Left, maxWidth: 600);
        MetalText.Word(canvas, name, 0, 20, 92 * (1.35f - 0.35f * Ease.In(fall)), IconMaterial.Gold, Ease.Clamp(fall * 3), maxWidthAsHeadline: 640);
        canvas.Restore();
    }
}
