using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

public sealed record Contender(string Name, string Power, LargeHero Hero, Image[] PartyFaces);

/// <summary>
/// The animation before a fight in the arena. The screen splits along a slanted line, the seam: the half above is the opponent's, in cool light, the half
/// below the player's, in warm light. It covers the set-up of the battle and stays until that is ready.
/// </summary>
public sealed class VersusCard(Contender enemy, Contender own) : IMoment
{
    /// <summary>The seam runs through the middle of the screen, 30 degrees up to the right.</summary>
    const float X = 360, Y = 640, Slope = 0.57735f;

    /// <summary>The second at which the halves meet. The other movements follow it.</summary>
    const float HalvesMeetAt = 0.42f;
    /// <summary>The card is shown for at least this time, even if the battle is ready earlier.</summary>
    const float MinimumTime = 1.2f;
    /// <summary>The fighters are animated from here on. Until then they are still pictures, which nobody notices while the halves move.</summary>
    const float AnimatedFrom = 1.1f;
    const float LeavingTime = 0.3f;

    /// <summary>The second at which the halves part, and from which on the battle behind them is drawn. Not known before the battle is ready.</summary>
    public float OpensAt { get; private set; } = float.PositiveInfinity;

    public string Sound => "versus";
    public float End => OpensAt + LeavingTime;
    public float[] PreparedTimes => [0, 0.2f, 0.34f, HalvesMeetAt, HalvesMeetAt + 0.05f, HalvesMeetAt + 0.2f, AnimatedFrom];

    /// <summary>
    /// The outline of a half. The upper one slides in from the right along the seam, with its left edge in front. This front edge is at right angles to the
    /// seam, and ends up outside the screen.
    /// </summary>
    static SKPath Outline(bool isEnemy)
    {
        const float Right = 1620, Height = 1400; // far outside the screen
        var left = Rects.Screen.Left - 100;
        var seamStart = new SKPoint(left, Y + (X - left) * Slope);
        var seamEnd = new SKPoint(Right, Y - (Right - X) * Slope);
        // While the seam rises by Slope for each unit to the right, the front edge goes left by Slope for each unit up.
        var frontEdgeTop = new SKPoint(seamStart.X - Height * Slope, seamStart.Y - Height);
        SKPoint[] upper = [frontEdgeTop, new(Right, -Height), seamEnd, seamStart];
        SKPoint[] lower = [.. upper.Select(corner => new SKPoint(2 * X - corner.X, 2 * Y - corner.Y))]; // turned around the middle of the screen
        return Shapes.Polygon(0, isEnemy ? upper : lower);
    }

    public void Release()
    {
        enemy.Hero.Release();
        own.Hero.Release();
    }

    /// <summary>Lets the halves part, as the battle is ready: at once, or when the card has been shown for its minimum time.</summary>
    public void ScheduleOpening(float t) => OpensAt = MathF.Max(t, MinimumTime);

    public void Draw(SKCanvas canvas, float t)
    {
        var sinceOpening = MathF.Max(0, t - OpensAt);
        var shake = t.Shake(HalvesMeetAt, 20);
        canvas.Save();
        canvas.Translate(shake.X, shake.Y);
        if (sinceOpening <= 0)
            canvas.Fill(Rects.Screen.Grow(30), Palette.Abyss.Fade(0.8f * Ease.Out(t / 0.16f)));
        var arrived = Ease.Out(t.Progress(0.14f, length: HalvesMeetAt - 0.14f));
        var gone = Ease.In(sinceOpening / LeavingTime);
        if (arrived > 0)
        {
            // The halves come in along the seam, and leave at right angles to it. 0.5 and 0.866 are sine and cosine of its 30 degrees.
            const float ArrivalDistance = 1500, LeavingDistance = 560;
            var dx = (1 - arrived) * ArrivalDistance * 0.866f - gone * LeavingDistance * 0.5f;
            var dy = (1 - arrived) * -ArrivalDistance * 0.5f - gone * LeavingDistance * 0.866f;
            DrawHalf(canvas, enemy, isEnemy: true, dx, dy, t, gone);
            DrawHalf(canvas, own, isEnemy: false, -dx, -dy, t, gone);
        }
        DrawSeam(canvas, t, sinceOpening);
        DrawLetters(canvas, t, gone);
        canvas.Restore();
        var flash = t < HalvesMeetAt ? 0 : 1 - t.Progress(HalvesMeetAt, length: 0.16f);
        if (flash > 0)
            GlowShapes.Glow(canvas, X, Y, 900, Palette.Cream, 0.75f * flash);
    }

    /// <param name="gone">0 while the half stands still, 1 when it has left the screen.</param>
    static void DrawHalf(SKCanvas canvas, Contender side, bool isEnemy, float dx, float dy, float t, float gone)
    {
        canvas.Save();
        canvas.Translate(dx, dy);
        using var outline = Outline(isEnemy);
        canvas.ClipPath(outline, SKClipOperation.Intersect, true);
        canvas.DrawShared(("versus", isEnemy), BackgroundArea, detail: 0.5f, alpha: 1, static (canvas, key) => DrawBackground(canvas, BackgroundArea, key.isEnemy));
        var sinceMeeting = MathF.Max(0, t - HalvesMeetAt);
        var direction = isEnemy ? 1 : -1; // the halves mirror each other
        for (var i = 0; i < 12; i++)
        {
            // Blurred lanterns in the background.
            var x = 720 * Noise(i, 3);
            var fromEdge = 560 * Noise(i, 4); // from the upper or the lower edge of the screen
            var y = isEnemy ? fromEdge : 1280 - fromEdge;
            var light = (isEnemy ? Palette.Sky : Palette.Amber).Fade(0.08f + 0.08f * MathF.Abs(MathF.Sin(t * 1.3f + i)));
            GlowShapes.Hex(canvas, x + direction * sinceMeeting * 9, y, 34 + 70 * Noise(i, 5), 0, light);
        }
        var rush = 1 - t.Progress(HalvesMeetAt - 0.04f, length: 0.22f);
        for (var i = 0; i < 16 && rush > 0; i++)
        {
            // Streaks until the halves have met. They fly as their half comes in: the opponent's down to the left, the player's up to the right.
            var travelled = (Noise(i, 6) + t * 3.4f) % 1;
            var along = direction * (1100 * travelled - 550);
            var (seamX, seamY) = (X - along, Y + along * Slope); // a point that moves along the seam
            var fromSeam = 620 * Noise(i, 7); // the distance of the streak from this point, into its half
            var x = seamX + fromSeam * 0.5f * direction;
            var y = seamY - direction * fromSeam;
            GlowShapes.Streak(canvas, x, y, turn: isEnemy ? 150 : -30, length: 420, width: 10 + 16 * Noise(i, 8), SKColors.White, 0.5f * rush);
        }
        // The fighter arrives a little later than the background, and keeps drifting.
        var arrival = (1 - Ease.Out(t.Progress(0.2f, length: 0.34f))) * 420;
        var drift = 16 - 16 / (1 + sinceMeeting);
        var offset = direction * (arrival + drift);
        var (headX, headY, scale) = isEnemy ? (226f, 306f, 1.31f) : (492f, 904f, 1.35f);
        headX += offset;
        headY -= offset * Slope;
        if (t < AnimatedFrom)
            side.Hero.DrawStill(canvas, headX, headY, scale, "angry", direction: direction);
        else
            side.Hero.Draw(canvas, headX, headY, scale, "idle", t, direction: direction);
        canvas.DrawShared(("versus dusk", isEnemy), FadeArea(isEnemy), detail: 0.25f, alpha: 1, static (canvas, key) =>
        {
            var area = FadeArea(key.isEnemy);
            var (top, bottom) = key.isEnemy ? (Palette.C(0x13205C), Palette.C(0x13205C)) : (Palette.C(0x4A1236), Palette.C(0x3A0F38));
            canvas.Fill(area, Paints.Down(area, top.Fade(0), bottom.Fade(0.85f)));
        });
        DrawPlate(canvas, side, isEnemy, t, gone);
        canvas.Restore();
    }

    /// <summary>The area in which the fighter fades into the background.</summary>
    static SKRect FadeArea(bool isEnemy)
    {
        var screen = Rects.Screen.Grow(40);
        // The opponent's half ends at the seam, which is lowest at the left edge of the screen: 208 below the middle, or more in a wider window.
        return isEnemy ? screen with { Top = 420, Bottom = 640 + 260 * Rects.FillScale } : screen with { Top = 1080 };
    }

    static SKRect PlateArea(bool isEnemy) => isEnemy ? new(376, 24, 740, 296) : new(-20, 962, 344, 1234);

    static readonly SKRect BackgroundArea = new(-800, -500, 1520, 1780);

    static void DrawBackground(SKCanvas canvas, SKRect r, bool isEnemy)
    {
        canvas.Fill(r, isEnemy
            ? Paints.Spot(X, Y, 860, Palette.C(0xB9F2FF), Palette.C(0x48A0F0), Palette.C(0x2A4CC0), Palette.C(0x17206E), Palette.C(0x0C0F3C))
            : Paints.Spot(X, Y, 860, Palette.C(0xFFF0B4), Palette.C(0xFFA544), Palette.C(0xDE4A52), Palette.C(0x7A1D54), Palette.C(0x2C0C38)));
        for (var i = 0; i < 9; i++)
        {
            using var ring = Shapes.Hexagon(X, Y, 260 + i * 190, 10);
            canvas.Line(ring, 34 - i * 2, SKColors.White.Fade(0.10f - i * 0.008f));
            canvas.Line(ring, 2, SKColors.White.Fade(0.3f - i * 0.03f));
        }
    }

    /// <summary>Draws name, power and the faces of the party in the free corner.</summary>
    static void DrawPlate(SKCanvas canvas, Contender side, bool isEnemy, float t, float gone)
    {
        var (x, y) = isEnemy ? (566f, 74f) : (154f, 1012f);
        var arrived = Ease.Out(t.Progress(HalvesMeetAt + 0.08f, length: 0.2f));
        if (arrived <= 0)
            return;
        var cornerShift = isEnemy ? Rects.Screen.Right - Theme.Width : Rects.Screen.Left; // in a wider window
        var outside = 1 - arrived + 2 * gone; // 1 before the plate comes in; it leaves twice as far
        var slide = outside * (isEnemy ? 320 : -320) + cornerShift;
        canvas.Save();
        canvas.Translate(slide, 0);
        canvas.DrawShared(("versus plate", isEnemy), PlateArea(isEnemy).Grow(12), detail: 1, alpha: 1, static (canvas, key) => DrawPane(canvas, PlateArea(key.isEnemy), key.isEnemy));
        canvas.Restore();
        // The name has less room than the power below it, as the plate is slanted.
        canvas.Text(side.Name, x + slide, y, TextStyle.Display with { Size = 42 }, Palette.White, Align.Centre, maxWidth: 250);
        canvas.Text(side.Power, x + slide, y + 44, TextStyle.Hud with { Size = 26 }, isEnemy ? Palette.Cyan : Palette.Lemon, Align.Centre, maxWidth: 290);
        for (var i = 0; i < side.PartyFaces.Length; i++)
        {
            var shown = t.Progress(HalvesMeetAt + 0.2f + i * 0.035f, length: 0.16f);
            if (shown <= 0)
                break;
            var (column, row, faceSize) = (i % 4, i / 4, 62 * Ease.Pop(shown));
            canvas.Draw(side.PartyFaces[i], Rects.Around(x + slide + (column - 1.5f) * 68, y + 104 + row * 68, faceSize, faceSize));
        }
    }

    /// <summary>Draws a dark pane whose side leans like the seam.</summary>
    static void DrawPane(SKCanvas canvas, SKRect r, bool isEnemy)
    {
        var cut = 62f; // by how much the side leans
        using var pane = isEnemy
            ? Shapes.Polygon(5, new(r.Left + cut, r.Top), new(r.Right + 40, r.Top), new(r.Right + 40, r.Bottom), new(r.Left + cut * 0.4f, r.Bottom), new(r.Left, r.Bottom - 40))
            : Shapes.Polygon(5, new(r.Left - 40, r.Top), new(r.Right - cut * 0.4f, r.Top), new(r.Right, r.Top + 40), new(r.Right - cut, r.Bottom), new(r.Left - 40, r.Bottom));
        var (leftAlpha, rightAlpha) = isEnemy ? (0.5f, 0.78f) : (0.78f, 0.5f);
        canvas.Fill(pane, Paints.Across(r, Palette.Abyss.Fade(leftAlpha), Palette.Abyss.Fade(rightAlpha)));
        canvas.Line(pane, 3, (isEnemy ? Palette.Cyan : Palette.Gold).Fade(0.85f));
    }

    /// <summary>Draws the seam: first a spark that runs up along it, then a line of light.</summary>
    static void DrawSeam(SKCanvas canvas, float t, float sinceOpening)
    {
        var run = Ease.Both(t.Progress(0, length: 0.2f)); // the share of the seam that the spark has run along
        var fade = 1 - Ease.Out(sinceOpening / 0.2f);
        if (fade <= 0)
            return;
        canvas.Save();
        canvas.Translate(X, Y);
        canvas.RotateDegrees(-30);
        var halfLength = 480 * Rects.FillScale;
        var head = halfLength * (2 * run - 1);
        var swell = t < HalvesMeetAt
            ? t.Progress(0.2f, length: 0.2f)
            : 1 - 0.72f * t.Progress(HalvesMeetAt, length: 0.25f);
        var width = 6 + 30 * swell;
        GlowShapes.Glow(canvas, 0, 0, 520, Palette.Amber, 0.55f * run * fade, flat: 0.2f);
        GlowShapes.Streak(canvas, head, 0, turn: 0, length: 2 * halfLength * run, width: width * 3, Palette.Gold, 0.8f * fade);
        canvas.DrawRect(new(-halfLength, -width * 0.3f, head, width * 0.3f), Paints.Paint(Palette.Cream.Fade(fade)));
        if (run < 1)
            GlowShapes.Glow(canvas, head, 0, 170, Palette.Cream, 1);
        for (var i = 0; i < 14 && t > HalvesMeetAt; i++)
        {
            // Sparks that drift along the seam.
            var along = (Noise(i, 7) + t * (0.25f + 0.3f * Noise(i, 8))) % 1;
            var light = Palette.Lemon.Fade(fade * MathF.Sin(along * MathF.PI));
            GlowShapes.Hex(canvas, halfLength * (2 * along - 1), MathF.Sin(t * 3 + i * 2) * 20, 5 + 9 * Noise(i, 9), i * 30 + t * 90, light, shines: true);
        }
        canvas.Restore();
        GlowShapes.Ring(canvas, X, Y, from: 220, to: 1500, t.Progress(HalvesMeetAt, length: 0.45f), Palette.Amber);
        GlowShapes.Shards(canvas, X, Y, reach: 620, count: 46, t.Progress(HalvesMeetAt, length: 0.75f), Palette.Lemon, Palette.Sky, flat: 0.8f);
    }

    static void DrawLetters(SKCanvas canvas, float t, float gone)
    {
        var fall = t.Progress(HalvesMeetAt - 0.08f, length: 0.08f);
        if (fall <= 0 || gone >= 1)
            return;
        var bounceStrength = t < HalvesMeetAt ? 1 : MathF.Exp((HalvesMeetAt - t) * 9); // fades after the landing
        var bounce = 1 + 0.12f * bounceStrength * MathF.Cos((t - HalvesMeetAt) * 38);
        var size = (2f - 1.1f * Ease.In(fall)) * bounce;
        GlowShapes.Glow(canvas, X, Y, 260 * size, Palette.C(0xFFE9A8), 0.8f * fall * (1 - gone));
        for (var i = 0; i < 2; i++)
        {
            var direction = i == 0 ? -1 : 1;
            canvas.Save();
            canvas.Translate(X + direction * gone * 280, Y + direction * gone * 485); // 560 at right angles to the seam, like the half with which it leaves
            canvas.Scale(size);
            canvas.DrawShared(("versus letter", i), Rects.Around(0, 0, 460, 330), detail: 1.5f, Ease.Clamp(fall * 6), static (canvas, key) => DrawLetter(canvas, isV: key.i == 0));
            canvas.Restore();
        }
    }

    /// <summary>Draws a V or an S as a stroke of even width with cut corners.</summary>
    static void DrawLetter(SKCanvas canvas, bool isV)
    {
        using var letter = isV
            ? Stroke(new(-158, -76), new(-88, 76), new(-18, -76))
            : Stroke(new(160, -66), new(72, -66), new(40, -47), new(40, -18), new(62, 0), new(122, 0), new(144, 19), new(144, 48), new(112, 66), new(20, 66));
        canvas.Skew(-0.16f, 0);
        canvas.Blur(letter, Palette.Abyss.Fade(0.7f), 9, dy: 10);
        canvas.Line(letter, 32, Palette.Abyss);
        canvas.Line(letter, 17, Palette.C(0x7A2A10));
        canvas.Solid(letter, IconMaterial.Gold, contour: 0, relief: 1.3f);

        static SKPath Stroke(params SKPoint[] points)
        {
            using var paint = new SKPaint { IsStroke = true, StrokeWidth = 46, StrokeJoin = SKStrokeJoin.Miter, StrokeMiter = 8 };
            using var line = Shapes.Open(points);
            return paint.GetFillPath(line)!;
        }
    }
}
