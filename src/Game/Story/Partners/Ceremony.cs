using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>
/// The picture of the ceremony in which a partner stays (<see cref="Vow"/>) or leaves (<see cref="Farewell"/>). The player sets its pace: its parts begin
/// with <see cref="Offer"/>, <see cref="Sign"/> and <see cref="Finish"/>. The drawing methods get the seconds since these three, which are below 0
/// before them, and as <c>t</c> the seconds since the beginning.
/// </summary>
/// <param name="path">The art of the partner. The large figure is held until <see cref="Release"/>.</param>
/// <param name="place">A place of the home screen, drawn out of focus.</param>
public abstract class Ceremony(string path, string place) : IMoment
{
    protected const float MiddleX = 360;

    protected const float HungLampY = 640;
    protected const float HungLampSize = 130;

    /// <summary>How far the hook reaches in from the edge of the screen.</summary>
    const float HookReach = 104;

    protected static float HookX => Rects.Screen.Left + HookReach;

    const float HeadY = 352;
    /// <summary>The figure's size compared with that on the home screen.</summary>
    const float HeroSize = 1.1f;

    /// <summary>The colour by which the picture is multiplied while nothing burns.</summary>
    static readonly SKColor Dusk = Palette.C(0x8088DC);

    readonly LargeHero hero = new(path);
    readonly Image? background = DataMgr.Instance.GetIndexBG(place);

    // The second at which each part began; infinity until then. The values given here are only for the preparation, which draws the picture at PreparedTimes:
    // before, between and after them.
    float offeredAt = 1; // the pen was offered
    float signedAt = 2; // the player lifted the pen
    float endedAt = 6; // all was said
    public float[] PreparedTimes => [0.5f, 1.8f, 2.5f, 3, 4, 7];

    /// <summary>A touch closes the picture from this second on: at any time (0) once the ceremony has ended, and never before that (infinity).</summary>
    public float End => HasEnded ? 0 : float.PositiveInfinity;

    bool HasEnded => !float.IsInfinity(endedAt);

    /// <summary>Begins the ceremony after its preparation: no part of it has happened yet.</summary>
    public void Begin() => offeredAt = signedAt = endedAt = float.PositiveInfinity;

    public void Offer(float t) => offeredAt = t;
    public void Sign(float t) => signedAt = t;

    /// <summary>Seconds after which the part that begins with <see cref="Offer"/> counts as over.</summary>
    const float OfferTime = 2;
    /// <summary>Seconds after which the part that begins with <see cref="Sign"/> counts as over.</summary>
    const float SignTime = 5;

    /// <summary>Shows the end. Parts that were skipped count as over.</summary>
    public void Finish(float t)
    {
        signedAt = MathF.Min(signedAt, t - SignTime);
        offeredAt = MathF.Min(offeredAt, signedAt - OfferTime);
        endedAt = t;
    }

    public void Release()
    {
        hero.Release();
        DataMgr.Instance.UnloadAssetIndexBG(place);
    }

    /// <summary>How warm the light is, 0 to 1.</summary>
    protected abstract float Warmth(float sinceSigned);

    /// <summary>How far one of the town's lanterns has risen, 0 to 1. <paramref name="random"/> is different for each, 0 to 1.</summary>
    protected abstract float Rising(float sinceSigned, float random);

    /// <summary>The partner's clip, and which second of it is drawn.</summary>
    protected abstract (string Mood, float Time) ClipAt(float t, float sinceSigned, float sinceEnd);

    /// <summary>Draws the lantern, and all else in front of the partner.</summary>
    protected abstract void DrawFront(SKCanvas canvas, float t, float sinceOffer, float sinceSigned);

    /// <summary>How visible the partner still is, who walks away at the end: 1 is here, 0 is gone.</summary>
    protected virtual float Presence(float sinceEnd) => 1;

    static SKRect Background => new SKRect(-290, -10, 1010, 1290).EnlargeToScreen();

    /// <summary>The lower part of the screen, which is darkened behind the text.</summary>
    static SKRect TextArea => Rects.Screen with { Top = 900 };

    public void Draw(SKCanvas canvas, float t)
    {
        var (sinceSigned, sinceEnd) = (t - signedAt, t - endedAt);
        var warm = Warmth(sinceSigned);
        canvas.Save();
        canvas.Translate(0, 6 * MathF.Sin(t * 0.4f));
        if (background != null)
            canvas.DrawShared(("ceremony background", background), Background, detail: 0.3f, alpha: 1, static (canvas, key) => canvas.Draw(key.background, Background));
        canvas.Restore();
        DrawSkyLanterns(canvas, t, sinceSigned);
        GlowShapes.Glow(canvas, MiddleX, 520, 640, Palette.Amber, 0.16f + 0.4f * warm);
        GlowShapes.Glow(canvas, MiddleX, 440, 900, Palette.Cream, 0.8f * warm);
        // The partner leans closer to take what is given, and gets smaller when walking away.
        var lean = Ease.Both(sinceSigned.Progress(1, length: 0.8f));
        var presence = Presence(sinceEnd);
        var scale = (HeroSize + 0.04f * lean) * (0.72f + 0.28f * presence);
        var y = HeadY + 8 * lean + 60 * (1 - presence);
        var (mood, time) = ClipAt(t, sinceSigned, sinceEnd);
        if (presence > 0)
            hero.Draw(canvas, MiddleX, y, scale, mood, time, alpha: presence);
        GlowShapes.Dim(canvas, Rects.Screen, Dusk.Mix(SKColors.White, warm));
        GlowShapes.Glow(canvas, MiddleX, 800, 560, Palette.Amber, 0.3f * warm);
        canvas.DrawShared("ceremony low", TextArea, detail: 0.25f, alpha: 1, static (canvas, _) =>
            canvas.Fill(TextArea, Paints.Down(TextArea, Palette.C(0x1C1048).Fade(0), Palette.C(0x1C1048).Fade(0.72f), Palette.C(0x140A34).Fade(0.95f))));
        DrawFront(canvas, t, t - offeredAt, sinceSigned);
        canvas.Fill(Rects.Screen, Palette.C(0x0E0A2C).Fade(1 - Ease.Both(t / 0.8f))); // the picture fades in
    }

    void DrawSkyLanterns(SKCanvas canvas, float t, float sinceSigned)
    {
        for (var i = 0; i < 34; i++)
        {
            var risen = Rising(sinceSigned, Noise(i, 3));
            if (risen <= 0)
                continue;
            var nearness = Noise(i, 1) * Noise(i, 2);
            var size = 16 + 54 * nearness;
            var x = 720 * Noise(i, 7) + 14 * MathF.Sin(t * 0.8f + i);
            var height = 560 * Noise(i, 5);
            var wayLeft = 240 * (1 - Ease.Out(risen));
            var y = 760 - height + wayLeft - 20 * MathF.Sin(t * 0.3f + i * 2);
            GlowShapes.Glow(canvas, x, y, size * 2.2f, Palette.Amber, 0.6f * risen);
            GlowShapes.Hex(canvas, x, y, size, turn: 4 * MathF.Sin(t + i), Palette.C(0xFFB65A).Fade(0.92f * risen));
            GlowShapes.Hex(canvas, x, y + size * 0.12f, size * 0.56f, turn: 0, Palette.Cream.Fade(0.9f * risen));
        }
    }

    protected static void DrawHook(SKCanvas canvas, float alpha)
    {
        canvas.Save();
        canvas.Translate(Rects.Screen.Left, 0);
        canvas.DrawShared("hook", new SKRect(-20, HungLampY - 230, HookReach + 40, HungLampY - 60), detail: 1, alpha, static (canvas, _) =>
        {
            var path = Shapes.Svg($"M-10 {HungLampY - 170} H{HookReach - 26} C{HookReach + 4} {HungLampY - 170} {HookReach + 4} {HungLampY - 130} {HookReach} {HungLampY - 98} "
                + $"M-10 {HungLampY - 90} C34 {HungLampY - 98} 54 {HungLampY - 124} 62 {HungLampY - 170}");
            canvas.Line(path, 17, Palette.C(0x0C0D2A));
            canvas.Line(path, 8, Palette.C(0x6A72B4));
        });
        canvas.Restore();
    }
}
