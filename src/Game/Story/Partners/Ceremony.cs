using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The picture of the ceremony in which a partner stays (<see cref="Vow"/>) or leaves (<see cref="Farewell"/>). The player sets its pace: its parts begin
/// with <see cref="Offer"/>, <see cref="Sign"/> and <see cref="Finish"/>.
/// </summary>
/// <param name="path">The art of the partner. The large figure is held until <see cref="Leave"/>.</param>
/// <param name="place">A place of the home screen, drawn out of focus.</param>
public abstract class Ceremony(string path, string place) : IMoment
{
    protected const float X = 360;

    /// <summary>Y position and size of the lantern that hangs by the door.</summary>
    protected const float HookY = 640, Hung = 130;

    /// <summary>How far the hook reaches in from the edge of the screen.</summary>
    const float Arm = 104;

    protected static float HookX => Rects.Screen.Left + Arm;

    /// <summary>Y position of the partner's face, and the figure's size compared with that on the home screen.</summary>
    const float HeadY = 352, Near = 1.1f;

    /// <summary>The colour by which the picture is multiplied while nothing burns.</summary>
    static readonly SKColor Dusk = Palette.C(0x8088DC);

    readonly LargeHero hero = new(path);
    readonly Image? background = DataMgr.Instance.GetIndexBG(place);

    /// <summary>
    /// When the pen was offered, when it was lifted, and when all was said. These values are for the preparation, which draws each part once.
    /// </summary>
    float offered = 1, signed = 2, ended = 6;

    public float End => float.IsInfinity(ended) ? ended : 0;
    public float[] PreparedTimes => [0.5f, 1.8f, 2.5f, 3, 4, 7];

    /// <summary>Begins the ceremony after its preparation: no part of it has happened yet.</summary>
    public void Begin() => offered = signed = ended = float.PositiveInfinity;

    public void Offer(float t) => offered = t;
    public void Sign(float t) => signed = t;

    /// <summary>Shows the end. Parts that were skipped count as over.</summary>
    public void Finish(float t)
    {
        signed = MathF.Min(signed, t - 5);
        offered = MathF.Min(offered, signed - 2);
        ended = t;
    }

    public void Leave()
    {
        hero.Leave();
        DataMgr.Instance.UnloadAssetIndexBG(place);
    }

    /// <summary>How warm the light is, 0 to 1.</summary>
    /// <param name="since">Seconds since the pen was lifted; below 0 before.</param>
    protected abstract float Warmth(float since);

    /// <summary>How far one of the town's lanterns has risen, 0 to 1. <paramref name="random"/> is different for each, 0 to 1.</summary>
    protected abstract float Rising(float since, float random);

    /// <summary>The partner's clip, and which second of it is drawn.</summary>
    protected abstract (string Mood, float Time) Look(float t, float since, float end);

    /// <summary>Draws the lantern, and all else in front of the partner.</summary>
    protected abstract void DrawFront(SKCanvas canvas, float t, float offer, float since);

    /// <summary>How much of the partner is left, as he or she walks away: 1 is here, 0 is gone.</summary>
    protected virtual float Presence(float end) => 1;

    static SKRect Background => new SKRect(-290, -10, 1010, 1290).EnlargeToScreen();
    static SKRect Low => Rects.Screen with { Top = 900 };

    public void Draw(SKCanvas canvas, float t)
    {
        var (since, end) = (t - signed, t - ended);
        var warm = Warmth(since);
        canvas.Save();
        canvas.Translate(0, 6 * MathF.Sin(t * 0.4f));
        if (background != null)
            canvas.DrawShared(("ceremony background", background), Background, 0.3f, 1, static (canvas, what) => canvas.Draw(what.background, Background));
        canvas.Restore();
        SkyLamps(canvas, t, since);
        GlowShapes.Glow(canvas, X, 520, 640, Palette.Amber, 0.16f + 0.4f * warm);
        GlowShapes.Glow(canvas, X, 440, 900, Palette.Cream, 0.8f * warm);
        // The partner leans closer to take what is given, and gets smaller when walking away.
        var lean = Ease.Both(GlowShapes.Progress(since, 1, 0.8f));
        var here = Presence(end);
        var scale = (Near + 0.04f * lean) * (0.72f + 0.28f * here);
        var y = HeadY + 8 * lean + 60 * (1 - here);
        var (mood, time) = Look(t, since, end);
        if (here > 0)
            hero.Draw(canvas, X, y, scale, mood, time, alpha: here);
        GlowShapes.Dim(canvas, Rects.Screen, Dusk.Mix(SKColors.White, warm));
        GlowShapes.Glow(canvas, X, 800, 560, Palette.Amber, 0.3f * warm);
        canvas.DrawShared("ceremony low", Low, 0.25f, 1, static (canvas, _) =>
            canvas.Fill(Low, Paints.Down(Low, Palette.C(0x1C1048).Fade(0), Palette.C(0x1C1048).Fade(0.72f), Palette.C(0x140A34).Fade(0.95f))));
        DrawFront(canvas, t, t - offered, since);
        canvas.Fill(Rects.Screen, Palette.C(0x0E0A2C).Fade(1 - Ease.Both(t / 0.8f)));
    }

    /// <summary>Draws the lanterns of the town in the sky.</summary>
    void SkyLamps(SKCanvas canvas, float t, float since)
    {
        for (var i = 0; i < 34; i++)
        {
            var up = Rising(since, GlowShapes.Random(i, 3));
            if (up <= 0)
                continue;
            var near = GlowShapes.Random(i, 1) * GlowShapes.Random(i, 2);
            var size = 16 + 54 * near;
            var x = 720 * GlowShapes.Random(i, 4) + 14 * MathF.Sin(t * 0.8f + i);
            var y = 760 - 560 * GlowShapes.Random(i, 5) + 240 * (1 - Ease.Out(up)) - 20 * MathF.Sin(t * 0.3f + i * 2);
            GlowShapes.Glow(canvas, x, y, size * 2.2f, Palette.Amber, 0.6f * up);
            GlowShapes.Hex(canvas, x, y, size, 4 * MathF.Sin(t + i), Palette.C(0xFFB65A).Fade(0.92f * up));
            GlowShapes.Hex(canvas, x, y + size * 0.12f, size * 0.56f, 0, Palette.Cream.Fade(0.9f * up));
        }
    }

    /// <summary>Draws the iron hook by the door.</summary>
    protected static void Hook(SKCanvas canvas, float alpha)
    {
        canvas.Save();
        canvas.Translate(Rects.Screen.Left, 0);
        canvas.DrawShared("hook", new SKRect(-20, HookY - 230, Arm + 40, HookY - 60), 1, alpha, static (canvas, _) =>
        {
            var path = Shapes.Svg($"M-10 {HookY - 170} H{Arm - 26} C{Arm + 4} {HookY - 170} {Arm + 4} {HookY - 130} {Arm} {HookY - 98} "
                + $"M-10 {HookY - 90} C34 {HookY - 98} 54 {HookY - 124} 62 {HookY - 170}");
            canvas.Line(path, 17, Palette.C(0x0C0D2A));
            canvas.Line(path, 8, Palette.C(0x6A72B4));
        });
        canvas.Restore();
    }
}
