using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>
/// The animation after a fight in the arena. The player's lantern rises past a row of others, and each one that it passes lights up. After a defeat it sinks,
/// and they go out.
/// </summary>
/// <param name="name">Name of the player.</param>
public sealed class ArenaResult(LargeHero hero, string headline, string name, (int Before, int Now) rank, (int Before, int Now) score, bool isWon) : IMoment
{
    /// <summary>The middle of the player's lantern, its height, and the distance from one of the other lanterns to the next.</summary>
    const float X = 360, Y = 560, LanternHeight = 520, LanternDistance = 330;

    static readonly SKRect LanternArea = Rects.Around(X, Y, LanternHeight, LanternHeight);

    /// <summary>Moments of the animation, in seconds. The lantern moves between the last two.</summary>
    const float HeadlineLandsAt = 0.2f, MoveStart = 0.3f, MoveEnd = 1.2f;

    readonly Image? rankIcon = Sprite.DefaultAtlas?["menu_ranking"], scoreIcon = Sprite.DefaultAtlas?["menu_achieve"];

    /// <summary>Places that the player has climbed; below 0 if he fell, and 0 if he wasn't ranked before.</summary>
    readonly int climbed = rank is { Before: > 0, Now: > 0 } ? rank.Before - rank.Now : 0;

    public string Sound => isWon ? "rankup" : "rankdown";
    public float End => 1.9f;
    public float[] PreparedTimes => [0, HeadlineLandsAt, MoveStart + 0.1f, 0.6f, 0.9f, MoveEnd + 0.05f, MoveEnd + 0.2f, End];

    public void Release() => hero.Release();

    public void Draw(SKCanvas canvas, float t)
    {
        var progress = Ease.Both(t.Progress(MoveStart, length: MoveEnd - MoveStart)); // of the lantern on its way
        // The lantern goes a little too far and swings back: half a sine wave, which begins just before the end of the way.
        var overshootPhase = MathF.Min(MathF.PI, MathF.Max(0, t - MoveEnd + 0.12f) * 14);
        progress += 0.012f * MathF.Sin(overshootPhase);
        var lanternsToPass = Math.Clamp(Math.Abs(climbed), 3, 12);
        var direction = isWon ? 1 : -1;
        var shake = t.Shake(HeadlineLandsAt, 12);
        canvas.Save();
        canvas.Translate(shake.X, shake.Y);
        DrawSky(canvas, isWon ? progress : 1 - progress);
        var speed = t.Progress(MoveStart, length: 0.2f) * (1 - t.Progress(MoveEnd - 0.3f, length: 0.3f));
        for (var i = 0; i < 18 && speed > 0; i++)
        {
            var x = 720 * Noise(i, 1);
            var travelled = (Noise(i, 2) + t * 2.4f * direction + 9) % 1; // from 0 above the screen to 1 below it; 9 keeps it positive
            var y = travelled * 1700 - 100;
            GlowShapes.Streak(canvas, x, y, turn: isWon ? 90 : -90, length: 330, width: 8, Palette.Lilac, 0.5f * speed);
        }
        var passedCount = progress * lanternsToPass;
        for (var i = -3; i <= lanternsToPass + 3; i++) // with those that are seen before the first and after the last of them
        {
            // The other lanterns hang left and right of the player's. Those at the right are farther away. The first one to be passed is number 1.
            var y = Y + (passedCount - i) * LanternDistance * direction + 60; // beside his lantern when passedCount is i
            if (y is < -160 or > 1440)
                continue;
            var (x, scale) = i % 2 == 0 ? (84, 1) : (640, 0.78f);
            var isPassedFromStart = i < 1;
            var passed = isPassedFromStart ? 1 : Ease.Out(passedCount.Progress(i + 0.03f, length: 0.3f));
            canvas.Fill(new SKRect(x - 2, y - 700, x + 2, y - 80 * scale), Palette.C(0x241B52).Fade(0.8f)); // the rope
            Lamps.Draw(canvas, x, y, 112 * scale, lit: isWon ? passed : 1 - passed, Palette.Amber, turn: 5 * MathF.Sin(t * 2 + i));
        }
        DrawOwnLantern(canvas, t);
        DrawTexts(canvas, t, progress);
        GlowShapes.Motes(canvas, Rects.Screen, t, 26, isWon ? Palette.Lemon : Palette.Sky, Palette.Magic, 0.8f);
        canvas.Restore();
        if (t > HeadlineLandsAt && isWon)
            GlowShapes.Glow(canvas, X, 150, 700, Palette.Cream, 0.7f * (1 - t.Progress(HeadlineLandsAt, length: 0.2f)));
    }

    /// <summary>Draws the sky, which is twice as high as the screen and moves with the lantern: town lights below, stars above.</summary>
    static void DrawSky(SKCanvas canvas, float progress)
    {
        canvas.Save();
        // Enlarged around the middle of the screen, to fill a window of another shape.
        canvas.Concat(SKMatrix.CreateScaleTranslation(Rects.FillScale, Rects.FillScale, X * (1 - Rects.FillScale), 640 * (1 - Rects.FillScale)));
        canvas.Translate(0, MathF.Round(1180 * progress) - 1200); // PERF: whole pixels are copied in half the time
        canvas.DrawShared("arena sky", SkyArea, detail: 1, alpha: 1, static (canvas, _) => PaintSky(canvas, SkyArea));
        canvas.Restore();
    }

    static readonly SKRect SkyArea = new(0, 0, 720, 2500);

    static void PaintSky(SKCanvas canvas, SKRect r)
    {
        canvas.Fill(r, Paints.Down(r, Palette.C(0x15104A), Palette.C(0x2C2188), Palette.C(0x5B37A8), Palette.C(0xA8479C), Palette.C(0xF0796A), Palette.C(0xFFB45E)));
        for (var i = 0; i < 90; i++)
        {
            var x = r.Width * Noise(i);
            var y = 1500 * Noise(i, 1) * Noise(i, 2); // the product gives more stars further up
            var size = 3 + 6 * Noise(i, 3);
            var alpha = 0.25f + 0.6f * Noise(i, 4);
            GlowShapes.Hex(canvas, x, y, size, turn: i * 20, SKColors.White.Fade(alpha));
        }
        for (var row = 0; row < 3; row++)
            for (var i = -1; i < 9; i++)
            {
                // Houses with lit windows, the nearest row darkest.
                var (width, x) = (96 + 40 * Noise(i + 9, row), i * 92 + row * 40f);
                var top = r.Bottom - 420 + row * 120 - 110 * Noise(i + 9, row + 5);
                var color = Palette.C(0x8E3E86).Mix(Palette.C(0x2A1650), row * 0.42f + 0.1f);
                using var house = Shapes.Polygon(3, new(x, top + 60), new(x + width / 2, top), new(x + width, top + 60), new(x + width, r.Bottom), new(x, r.Bottom));
                canvas.Fill(house, Paints.Down(new(0, top, 1, top + 300), color.Lighter(0.08f), color));
                GlowShapes.Hex(canvas, x + width / 2, top + 84, 20, 0, Palette.Lemon.Fade(0.9f));
                GlowShapes.Glow(canvas, x + width / 2, top + 84, 44, Palette.Amber, 0.6f);
            }
    }

    void DrawOwnLantern(SKCanvas canvas, float t)
    {
        var risen = Ease.Pop(t.Progress(0.06f, length: 0.3f));
        var y = (1 - risen) * 900;
        var jolt = t > MoveEnd ? MathF.Exp((MoveEnd - t) * 7) : 0; // 1 when the lantern stops, then fading; it also brightens the light
        var bounce = (isWon ? 1 : -1) * 26 * jolt * MathF.Sin((t - MoveEnd) * 22); // first up after a win, first down after a defeat
        canvas.Save();
        canvas.Translate(0, y - bounce);
        GlowShapes.Glow(canvas, X, Y, 620, isWon ? Palette.Amber : Palette.Azure, 0.55f + 0.3f * jolt);
        if (isWon)
            GlowShapes.Rays(canvas, X, Y, 900, t * 12, Palette.C(0xE59BFF), 0.34f + 0.3f * jolt);
        canvas.Fill(new SKRect(X - 4, -900, X + 4, Y - 250), Palette.C(0x4A2440)); // the rope
        canvas.DrawShared(("arena glass", isWon), LanternArea.Grow(40, 64), detail: 1, alpha: 1, static (canvas, key) => DrawBack(canvas, LanternArea, key.isWon));
        var wonFace = t < MoveEnd ? "special" : "smile";
        canvas.Save();
        canvas.Translate(0, 5 * MathF.Sin(t * 2.4f));
        canvas.DrawShared(("arena hero", hero, Mood: isWon ? wonFace : "shy"), HeroArea, detail: 1.3f, alpha: 1, static (canvas, key) => DrawHero(canvas, key.hero, key.Mood));
        canvas.Restore();
        canvas.DrawShared(("arena rim", isWon), LanternArea.Grow(40), detail: 1, alpha: 1, static (canvas, key) => DrawFront(canvas, LanternArea, key.isWon));
        for (var i = 0; i < 3 && isWon; i++)
            GlowShapes.Ring(canvas, X, Y, from: LanternHeight, to: LanternHeight * 2.1f, t.Progress(MoveEnd + i * 0.09f, length: 0.5f), Palette.Gold);
        canvas.Restore();
        GlowShapes.Shards(canvas, X, Y + 120, reach: 560, count: 44, isWon ? t.Progress(MoveEnd, length: 0.9f) : 0, Palette.Lemon, Palette.Rose);
    }

    /// <summary>Glass, rim and cap of the lantern, behind the hero.</summary>
    static void DrawBack(SKCanvas canvas, SKRect r, bool isWon)
    {
        using var glass = Shapes.Hexagon(r.MidX, r.MidY, r.Height - 16, 8);
        using (var ring = Shapes.Hexagon(r.MidX, r.Top - 18, 62, 4))
        {
            canvas.Line(ring, 24, Palette.C(0x2A1030));
            canvas.Line(ring, 12, Paints.Down(ring.Bounds, Metal(isWon)));
        }
        canvas.Fill(glass, isWon
            ? Paints.Spot(r.MidX, r.MidY - 20, 270, Palette.C(0xFFF8D2), Palette.C(0xFFD873), Palette.C(0xF58F3C), Palette.C(0xA93E3E))
            : Paints.Spot(r.MidX, r.MidY - 20, 270, Palette.C(0xBCD4FF), Palette.C(0x6A86DC), Palette.C(0x3A3F94), Palette.C(0x201C56)));
        for (var i = 1; i < 4; i++)
        {
            using var ring = Shapes.Hexagon(r.MidX, r.MidY, r.Height - 16 - i * 110, 6);
            canvas.Line(ring, 3, SKColors.White.Fade(0.35f));
        }
        DrawRim(canvas, r, isWon);
    }

    static readonly SKRect HeroArea = new(X - 510, 180, X + 510, LanternArea.Bottom);

    /// <summary>Y position of the lower corners at the sides of the lantern.</summary>
    const float SideCornerY = Y + 110;

    /// <summary>
    /// Draws the hero in front of the lantern, whose lower edge cuts him off. Beside it wings and weapons fade out, otherwise they would end in a straight line.
    /// </summary>
    static void DrawHero(SKCanvas canvas, LargeHero hero, string mood)
    {
        hero.DrawPose(canvas, X + 4, Y - 66, 0.98f, mood);
        using var lantern = Shapes.Hexagon(X, Y, LanternHeight + 13, 8); // with the metal of its rim
        canvas.ClipPath(lantern, SKClipOperation.Difference, true);
        var fading = new SKRect(0, SideCornerY - 130, 0, SideCornerY); // all above it stays, all below it goes
        canvas.Fill(HeroArea, Paints.Down(fading, SKColors.White, SKColors.Empty), SKBlendMode.DstIn);
    }

    /// <summary>The lower part of the rim once more, in front of the hero.</summary>
    static void DrawFront(SKCanvas canvas, SKRect r, bool isWon)
    {
        canvas.Save();
        canvas.ClipRect(new(r.Left - 40, SideCornerY, r.Right + 40, r.Bottom + 40));
        DrawRim(canvas, r, isWon);
        canvas.Restore();
        foreach (var (x, y) in new[] { (-1f, 0.5f), (0, 1), (1, 0.5f) }) // the three lower corners of the rim
        {
            var halfHeight = r.Height / 2 - 8;
            var halfWidth = halfHeight * 0.9f;
            using var stud = Shapes.Hexagon(r.MidX + x * halfWidth, r.MidY + y * halfHeight, 50, 4);
            canvas.Line(stud, 9, Palette.C(0x2A1030));
            canvas.Fill(stud, Paints.Down(stud.Bounds, Metal(isWon)));
        }
    }

    static void DrawRim(SKCanvas canvas, SKRect r, bool isWon)
    {
        using var rim = Shapes.Hexagon(r.MidX, r.MidY, r.Height - 16, 4);
        canvas.Line(rim, 40, Palette.C(0x2A1030));
        canvas.Line(rim, 26, Paints.Down(r, Metal(isWon)));
        using var shine = Shapes.Hexagon(r.MidX, r.MidY, r.Height - 8, 4);
        canvas.Line(shine, 4, Paints.Down(r, SKColors.White.Fade(0.9f), SKColors.White.Fade(0.25f)));
    }

    static SKColor[] Metal(bool isWon)
        => isWon
            ? [Palette.C(0xFFF6C4), Palette.C(0xF6A93A), Palette.C(0xB9551F)]
            : [Palette.C(0xDCE6FF), Palette.C(0x7D92D8), Palette.C(0x3C4690)];

    static readonly SKRect TextArea = new(0, 840, 720, 1300);

    void DrawTexts(SKCanvas canvas, float t, float progress)
    {
        var metal = isWon ? IconMaterial.Gold : IconMaterial.Ice;
        var fall = t.Progress(HeadlineLandsAt - 0.12f, length: 0.12f);
        if (fall > 0)
        {
            // A fading swing, which begins while the word still falls.
            var bounce = 1 + 0.08f * MathF.Exp((HeadlineLandsAt - t) * 8) * MathF.Cos((t - HeadlineLandsAt) * 34);
            MetalText.Word(canvas, headline, X, 128, 104 * (1.8f - 0.8f * Ease.In(fall)) * bounce, metal, Ease.Clamp(fall * 3), maxWidthAsHeadline: 640);
        }
        var shown = Ease.Out(t.Progress(MoveStart - 0.1f, length: 0.2f));
        if (shown <= 0)
            return;
        canvas.DrawShared("arena shade", TextArea.EnlargeToScreen(), detail: 0.25f, shown,
            static (canvas, _) => canvas.Fill(TextArea.EnlargeToScreen(), Paints.Down(TextArea.EnlargeToScreen(), Palette.C(0x120A38).Fade(0), Palette.C(0x120A38).Fade(0.82f), Palette.C(0x120A38).Fade(0.92f))));
        canvas.Text(name, X, 870, TextStyle.Title with { Outline = 7 }, Palette.White.Fade(shown), Align.Centre, maxWidth: 600);
        DrawIcon(canvas, rankIcon, 966, shown);
        var arrival = t.Progress(MoveEnd, length: 0.2f); // the number swells when it has reached the new place
        var swell = arrival is > 0 and < 1 ? 1 + 0.22f * MathF.Sin(arrival * MathF.PI) : 1;
        if (rank.Now > 0)
        {
            var shownRank = rank.Now + (long)MathF.Round(climbed * (1 - Ease.Clamp(progress)));
            MetalText.Number(canvas, shownRank, X, 966, 128 * swell, metal, shown, maxWidth: 270 * swell);
        }
        else
            MetalText.Word(canvas, "-", X, 966, 128, IconMaterial.Ice, shown);
        GlowShapes.Glow(canvas, X, 966, 420, Palette.Amber, 0.5f * (1 - arrival) * arrival * 4, flat: 0.4f); // comes and goes, with 0.5 at its brightest
        if (rank is { Before: > 0, Now: > 0 })
            DrawChange(canvas, X, 1064, climbed, t.Progress(MoveEnd + 0.08f, length: 0.2f), size: 50);
        var scoreShown = Ease.Out(t.Progress(MoveEnd + 0.24f, length: 0.2f));
        if (scoreShown <= 0)
            return;
        canvas.LightLine(X, 1112, 520, isWon ? Palette.Gold : Palette.Sky);
        DrawIcon(canvas, scoreIcon, 1166, scoreShown);
        MetalText.Number(canvas, score.Now, X - 60, 1166, 54, IconMaterial.Silver, scoreShown);
        DrawChange(canvas, X + 112, 1166, score.Now - score.Before, scoreShown, size: 36);
    }

    /// <param name="shown">0 to 1 while it appears.</param>
    static void DrawIcon(SKCanvas canvas, Image? picture, float y, float shown)
    {
        if (picture != null)
            canvas.Draw(picture, Rects.Around(X - 184, y, 88 * shown, 88 * shown));
    }

    /// <param name="shown">0 to 1 while it appears.</param>
    static void DrawChange(SKCanvas canvas, float x, float y, int difference, float shown, float size)
    {
        if (shown <= 0)
            return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(Ease.Pop(shown));
        if (difference != 0)
        {
            canvas.Save();
            canvas.Translate(-size * 0.9f, 0);
            canvas.Scale(size / 50, MathF.Sign(difference) * size / 50);
            canvas.Line(Arrow, 16, Palette.Abyss);
            canvas.Line(Arrow, 8, difference > 0 ? Palette.Gain : Palette.Alarm);
            canvas.Restore();
        }
        var material = difference switch
        {
            0 => IconMaterial.Silver,
            > 0 => IconMaterial.Leaf,
            _ => IconMaterial.Ruby,
        };
        MetalText.Number(canvas, Math.Abs(difference), size * 0.55f, 0, size, material);
        canvas.Restore();
    }

    static readonly SKPath Arrow = Shapes.Svg("M-17 1 L0 -13 L17 1 M-17 17 L0 3 L17 17").ThreadSafe();
}
