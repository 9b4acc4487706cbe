using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A hero of the party and the damage that he dealt: as a share of the best hero's, 0 to 1, and as text.</summary>
public sealed record DamageShare(string Path, float Share, string Deal)
{
    public Image? Face { get; } = DataMgr.Instance.GetAtlasCharIcon()?[Path];
}

/// <summary>
/// The animation at the end of a run. While the damage is counted, light rises through the dark boss and runs around the hexagon. Each lantern that it
/// reaches lights up and throws coins.
/// </summary>
/// <param name="goal">The damage that lights all lanterns.</param>
public sealed class BossResult(Performer boss, string title, long damage, long goal, int coins, DamageShare[] party) : IMoment
{
    /// <summary>The middle and the height of the hexagon, and the scale of the boss in it.</summary>
    const float X = 360, Y = 430, Size = 470, BossScale = 5.4f;

    /// <summary>Seconds at which the count begins and ends. The bars of the party follow.</summary>
    const float CountStart = 0.3f, CountEnd = 1.2f;

    /// <summary>The count is fast at first. This is the power of its easing.</summary>
    const float CountPower = 2.2f;

    public string Sound => "damage";
    public float End => 1.9f;
    public float[] PreparedTimes => [0, CountStart + 0.1f, CountStart + 0.3f, CountStart + 0.5f, CountEnd + 0.05f, CountEnd + 0.2f, CountEnd + 0.4f, End];

    public void Release() => boss.Release();

    readonly Image? coin = Sprite.DefaultAtlas?["icon_challengecoin"];

    const int LanternCount = 6;

    /// <summary>Corners of the hexagon, clockwise from the top. The light ends where it has begun.</summary>
    static readonly SKPoint[] Corners = [At(0, -1), At(0.9f, -0.5f), At(0.9f, 0.5f), At(0, 1), At(-0.9f, 0.5f), At(-0.9f, -0.5f), At(0, -1)];

    /// <summary>Height of the hexagon inside its rim.</summary>
    const float GlassHeight = Size - 36;

    static readonly SKPath Glass = Shapes.Hexagon(X, Y, GlassHeight, 6).ThreadSafe();

    /// <summary>Where the boss is seen, who is larger than the hexagon: inside it and above it, but not at its sides or below.</summary>
    static readonly SKPath BossClip = MakeBossClip().ThreadSafe();

    static SKPath MakeBossClip()
    {
        const float Width = GlassHeight * 0.9f; // that of the hexagon
        const float Top = -200, Bottom = Y - 20; // from above the screen to the middle of the hexagon
        var boxAbove = Shapes.Box(X - Width / 2, Top, Width, Bottom - Top);
        return Glass.Op(boxAbove, SKPathOp.Union);
    }

    static SKPoint At(float x, float y) => new(X + x * Size / 2, Y + y * Size / 2);

    public void Draw(SKCanvas canvas, float t)
    {
        var countedShare = 1 - MathF.Pow(1 - t.Progress(CountStart, length: CountEnd - CountStart), CountPower); // of the damage
        var litShare = GoalShare * countedShare; // of the hexagon, around which the light runs
        var shake = t.Shake(CountEnd, 14);
        canvas.Save();
        canvas.Translate(shake.X, shake.Y);
        canvas.DrawShared("boss end", Rects.Screen.Grow(20), detail: 1, alpha: 1, static (canvas, _) =>
        {
            var r = Rects.Screen.Grow(20);
            canvas.Fill(r, Paints.Spot(r.MidX, Y + 20, 900, Palette.C(0x7A3AA8), Palette.C(0x43238A), Palette.C(0x1C1556), Palette.C(0x0B0A2C)));
            canvas.Net(r, size: 120, alpha: 0.1f);
        });
        GlowShapes.Rays(canvas, X, Y, 900, t * 8, Palette.C(0xF09CFF), 0.42f * litShare);
        GlowShapes.Glow(canvas, X, Y, 520, Palette.Amber, 0.2f + 0.7f * litShare);
        DrawBoss(canvas, t, litShare, countedShare);
        DrawRing(canvas, t, litShare);
        DrawNumbers(canvas, t, countedShare);
        DrawCoins(canvas, t);
        DrawParty(canvas, t);
        GlowShapes.Motes(canvas, Rects.Screen, t, 24, Palette.Lemon, Palette.Orchid, 0.3f + 0.6f * litShare);
        canvas.Restore();
        if (t > CountEnd)
            GlowShapes.Glow(canvas, X, Y, 900, Palette.Cream, 0.6f * (1 - t.Progress(CountEnd, length: 0.16f)));
    }

    /// <summary>Draws the boss in the hexagon: dark above, and in full light below a line that rises with the count.</summary>
    void DrawBoss(SKCanvas canvas, float t, float litShare, float countedShare)
    {
        var shown = Ease.Pop(t.Progress(0, length: 0.26f));
        const float LowerCorner = Y + Size / 2, Way = Size + 90; // the way of the line ends above the hexagon, where the boss stands out of it
        var risen = 0.06f + 0.94f * litShare; // begins a little above the corner
        var lineY = LowerCorner - Way * risen;
        canvas.Save();
        canvas.Translate(X, Y);
        canvas.Scale(0.6f + 0.4f * shown);
        canvas.Translate(-X, -Y);
        canvas.DrawShared("boss glass", Rects.Around(X, Y, Size + 80, Size + 80), detail: 1, alpha: 1, static (canvas, _) => DrawGlass(canvas, isLit: false));
        canvas.Save();
        canvas.ClipRect(new(0, lineY, 720, 1280));
        canvas.DrawShared("boss glass lit", Rects.Around(X, Y, Size + 80, Size + 80), detail: 1, alpha: 1, static (canvas, _) => DrawGlass(canvas, isLit: true));
        canvas.Restore();
        var shaking = countedShare is > 0 and < 1 ? 7 * MathF.Sin(t * 85) : 0; // while the damage is counted
        DrawFigure(canvas, t, X + shaking, lineY);
        canvas.Restore();
        if (litShare <= 0)
            return;
        var alpha = Math.Min(1, 6 * (1 - litShare)); // the line fades above the hexagon, where it would cross the headline
        GlowShapes.Glow(canvas, X, lineY, 340, Palette.Lemon, 0.9f * alpha, flat: 0.16f);
        GlowShapes.Streak(canvas, X + 270, lineY, turn: 0, length: 270, width: 12, Palette.Cream, alpha);
        GlowShapes.Streak(canvas, X - 270, lineY, turn: 180, length: 270, width: 12, Palette.Cream, alpha);
    }

    /// <summary>Draws the boss's figure: all of it dark, and over that the part below the line in full light.</summary>
    void DrawFigure(SKCanvas canvas, float t, float x, float lineY)
    {
        canvas.SaveLayer(BossClip.Bounds, null); // a layer of its own, so that the fading affects only the boss
        canvas.Save();
        canvas.ClipPath(BossClip, SKClipOperation.Intersect, true);
        boss.Draw(canvas, x, Y - 84, BossScale, "Idle", t, alpha: 1, tint: Palette.C(0x0F0A34).Fade(0.88f));
        canvas.ClipRect(new(0, lineY, 720, 1280));
        boss.Draw(canvas, x, Y - 84, BossScale, "Idle", t);
        canvas.Restore(); // removes both clips
        canvas.ClipPath(Glass, SKClipOperation.Difference, true); // only what stands out of the hexagon
        canvas.DrawPaint(FadeAtSides);
        canvas.Restore(); // ends the layer
    }

    /// <summary>Fades out the boss at both sides, where wings and antlers would end in a hard edge above the hexagon.</summary>
    static readonly SKPaint FadeAtSides = new()
    {
        BlendMode = SKBlendMode.DstIn,
        Shader = SKShader.CreateLinearGradient(new(BossClip.Bounds.Left, 0), new(BossClip.Bounds.Right, 0),
            [SKColors.Empty, SKColors.White, SKColors.White, SKColors.Empty], [0, 0.14f, 0.86f, 1], SKShaderTileMode.Clamp),
    };

    static void DrawGlass(SKCanvas canvas, bool isLit)
    {
        var r = Rects.Around(X, Y, Size, Size);
        canvas.Fill(Glass, isLit
            ? Paints.Down(r, Palette.C(0xFFE9A0), Palette.C(0xFFA94A), Palette.C(0xE0524E))
            : Paints.Down(r, Palette.C(0x1B1450), Palette.C(0x33206E)));
        using var ring = Shapes.Hexagon(X, Y, Size, 4);
        canvas.Line(ring, 40, Palette.C(0x0C0A2C));
        canvas.Line(ring, 28, Paints.Down(r, Palette.C(0x5A62B4), Palette.C(0x2B2F74)));
        canvas.Line(ring, 16, Palette.C(0x12103C));
    }

    float GoalShare => Math.Clamp((float)damage / goal, 0.01f, 1);

    /// <summary>Number of lanterns that this share lights. Slightly less than a lantern's part is enough for it.</summary>
    int LitLanterns => (int)(GoalShare * LanternCount + 0.02f);

    float LitAt(int lantern)
    {
        var countedShare = lantern / (float)LanternCount / GoalShare;
        // Draw has countedShare = 1 - (1 - progress) ^ CountPower. This is the same, solved for the progress.
        var progress = 1 - MathF.Pow(MathF.Max(0, 1 - countedShare), 1 / CountPower);
        return CountStart + (CountEnd - CountStart) * progress;
    }

    void DrawRing(SKCanvas canvas, float t, float litShare)
    {
        for (var i = 0; i < LanternCount; i++)
        {
            var part = Ease.Clamp(litShare * LanternCount - i);
            if (part <= 0)
                break;
            var (from, to) = (Corners[i], Corners[i + 1]);
            var head = new SKPoint(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part);
            canvas.DrawLine(from, head, Paints.Paint(Palette.Amber, 15));
            canvas.DrawLine(from, head, Paints.Paint(Palette.Cream, 6));
            if (part < 1)
                GlowShapes.Glow(canvas, head.X, head.Y, 90, Palette.Cream, 1);
        }
        for (var i = 1; i <= LanternCount; i++)
        {
            var sinceLit = i <= LitLanterns ? t - LitAt(i) : -1; // below 0 for a lantern that is dark
            var flare = sinceLit < 0 ? 0 : MathF.Exp(sinceLit * -6);
            GlowShapes.Ring(canvas, Corners[i].X, Corners[i].Y, from: 90, to: 330, sinceLit / 0.5f, Palette.Amber);
            Lamps.Draw(canvas, Corners[i].X, Corners[i].Y, 78 * (1 + 0.4f * flare), Ease.Clamp(sinceLit / 0.05f), Palette.Gold);
        }
    }

    void DrawNumbers(SKCanvas canvas, float t, float countedShare)
    {
        // 1180 is the limit for a text in the size of a headline. In this smaller size the title gets at most 650 wide.
        MetalText.Word(canvas, title, X, 92, 58, IconMaterial.Silver, Ease.Out(t / 0.2f), maxWidthAsHeadline: 1180);
        var jolt = t > CountEnd ? MathF.Exp((CountEnd - t) * 9) : 0; // at the end of the count, then fading
        GlowShapes.Glow(canvas, X, 800, 430, Palette.Amber, 0.35f + 0.6f * jolt, flat: 0.34f);
        // The number trembles while it counts, and lands a little too large.
        var jump = countedShare is > 0 and < 1 ? 3 * MathF.Sin(t * 90) : 0;
        MetalText.Number(canvas, (long)(damage * (double)countedShare), X, 800 + jump, 132 * (0.9f + 0.1f * countedShare + 0.3f * jolt), IconMaterial.Gold);
    }

    void DrawCoins(SKCanvas canvas, float t)
    {
        const float TotalY = 926;
        const int CoinsPerLantern = 5;
        var shown = Ease.Out(t.Progress(CountStart, length: 0.2f));
        if (shown <= 0 || coin == null)
            return;
        var landed = 0;
        var flyingCoins = LitLanterns * CoinsPerLantern;
        canvas.Panel(Rects.Around(X, TotalY, 300, 84), t > CountEnd ? Surface.Prize : Surface.Card);
        for (var i = 1; i <= LitLanterns; i++)
        {
            var start = LitAt(i);
            for (var k = 0; k < CoinsPerLantern; k++)
            {
                var flight = t.Progress(start + k * 0.035f, length: 0.42f);
                if (flight >= 1)
                    landed++;
                if (flight is <= 0 or >= 1)
                    continue;
                var (from, to) = (Corners[i], new SKPoint(X - 92, TotalY));
                var bend = (FilmCurves.Noise(i * CoinsPerLantern + k) - 0.5f) * 340;
                var curve = Ease.In(flight);
                var x = from.X + (to.X - from.X) * curve + bend * MathF.Sin(flight * MathF.PI);
                var y = from.Y + (to.Y - from.Y) * curve - 90 * MathF.Sin(flight * MathF.PI);
                GlowShapes.Glow(canvas, x, y, 50, Palette.Gold, 0.7f);
                var widthWhileTurning = 62 * MathF.Abs(MathF.Cos(flight * 11 + k)) + 6;
                canvas.Draw(coin, Rects.Around(x, y, widthWhileTurning, 62));
            }
        }
        canvas.Draw(coin, Rects.Around(X - 92, TotalY, 92, 92));
        var countedCoins = flyingCoins == 0 ? coins : coins * landed / flyingCoins;
        MetalText.Number(canvas, countedCoins, X + 36, TotalY, 60, IconMaterial.Gold, shown);
    }

    void DrawParty(SKCanvas canvas, float t)
    {
        for (var i = 0; i < party.Length; i++)
        {
            var rise = t.Progress(CountEnd + 0.1f + i * 0.04f, length: 0.26f);
            if (rise <= 0)
                break;
            var x = X + (i - (party.Length - 1) / 2f) * 84;
            var barHeight = 132 * party[i].Share * Ease.Pop(rise);
            var isBest = i == 0;
            GlowShapes.Glow(canvas, x, 1160 - barHeight, 80, isBest ? Palette.Gold : Palette.Sky, 0.7f);
            canvas.Save();
            canvas.ClipRect(new(x - 40, 960, x + 40, 1176));
            canvas.Translate(x, 1160 - barHeight);
            canvas.DrawShared(("boss bar", isBest), new SKRect(-36, -20, 36, 200), detail: 1.2f, alpha: 1, static (canvas, key) =>
            {
                // A column of light with a pointed top.
                using var bar = Shapes.Polygon(3, new(0, -14), new(25, 0), new(25, 190), new(-25, 190), new(-25, 0));
                canvas.Line(bar, 9, Palette.C(0x0C0A2C));
                canvas.Fill(bar, key.isBest
                    ? Paints.Down(new(0, -14, 1, 160), Palette.Cream, Palette.Gold, Palette.C(0xF0803A), Palette.C(0x8E2F55))
                    : Paints.Down(new(0, -14, 1, 160), Palette.C(0xE4F6FF), Palette.Sky, Palette.C(0x4A62D8), Palette.C(0x2A2478)));
                using var side = Shapes.Polygon(0, new(-25, 0), new(0, -14), new(0, 190), new(-25, 190));
                canvas.Fill(side, SKColors.White.Fade(0.22f));
            });
            canvas.Restore();
            if (party[i].Face is { } face)
                canvas.Draw(face, Rects.Around(x, 1190, 84 * Ease.Out(rise), 84 * Ease.Out(rise)));
            canvas.Text(party[i].Deal, x, 1140 - barHeight, new(18, Bold: true, Outline: 5), SKColors.White.Fade(rise), Align.Centre, maxWidth: 84);
        }
    }
}
