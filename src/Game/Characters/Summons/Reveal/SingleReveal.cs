using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The film of a single summon. A lantern lights one lamp for each star, and the player doesn't know which is the last. Below four stars the next lamp
/// flickers and goes out, and a card comes out of the sea. With four stars the last lamp also seems to go out, but moths light it again. With five stars all
/// lights go out, then a moth lights the highest lamp, and the sun rises.
/// </summary>
public sealed partial class SingleReveal(RevealPictures pictures, int stars) : IReveal
{
    /// <summary>The middle of the film, where the lantern hangs and later the card.</summary>
    const float MidX = 360, MidY = 600;

    const float HorizonY = 790;

    const float SunY = HorizonY - 10;

    /// <summary>Positions of the lamps around the lantern, in the order in which they are lit: from the outside in, and at last the one at the top.</summary>
    static readonly SKPoint[] LampPlaces = [.. new[] { -170f, -10, -130, -50, -90 }.Select(angle => Shapes.Polar(angle, 272) + new SKPoint(MidX, MidY))];

    /// <summary>Seconds for which a spark flies from the lantern to a lamp.</summary>
    const float SparkTime = 0.4f;

    /// <summary>
    /// Index of the lamp that flickers and goes out. Below four stars it is the one after those that burn, otherwise the last of them, which burns later.
    /// </summary>
    readonly int flickeringLamp = stars < 4 ? stars : stars - 1;

    readonly StagePictures art = pictures.Stage;
    readonly HeroPictures hero = pictures.Hero;
    readonly LightPen pen = new();
    readonly RevealLight light = RevealLight.Of(stars);
    readonly CardShatterMgr card = new(pictures.Stage.Card);
    readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    public RevealTimes At { get; } = RevealTimes.Of(stars);

    public void Draw(SKCanvas canvas, float t)
    {
        // A moment after the silhouette appears, the second part covers the first one completely.
        if (t < At.Silhouette + 0.3f)
            DrawNight(canvas, t);
        if (t >= At.Burst)
            DrawArrival(canvas, t);
        pen.Flash(canvas, light.Main, 0.55f * t.Decay(At.Burst, 0.16f));
    }

    /// <summary>Draws the first part, from the dark lantern to the sealed card.</summary>
    void DrawNight(SKCanvas canvas, float t)
    {
        canvas.Save();
        var shake = 16 * t.Decay(At.Burst, 0.5f) + 5 * t.Decay(At.Lamps[^1], 0.3f);
        if (stars >= 5 && t < At.Burst - 0.2f)
            shake += 4.2f * Tension(t);
        canvas.Translate(MidX + shake * MathF.Sin(t * 91), MidY + shake * MathF.Cos(t * 77));
        canvas.Scale(Zoom(t));
        canvas.Translate(-MidX, -MidY);
        DrawSea(canvas, t);
        if (t < At.Silhouette + 0.2f) // afterwards only the sea still shows through the second part
        {
            DrawRings(canvas, t);
            DrawRaysBehindCard(canvas, t);
            for (var lamp = 0; lamp < LampPlaces.Length; lamp++)
                DrawLamp(canvas, t, lamp);
            DrawLantern(canvas, t);
            if (stars >= 5)
                DrawDarkness(canvas, t);
            else if (stars == 4)
                DrawMoths(canvas, t);
            else
                DrawSplashes(canvas, t);
            DrawSealedCard(canvas, t);
        }
        canvas.Restore();
    }

    /// <summary>The picture comes slowly closer while the player waits for something, and jumps back when it happens.</summary>
    float Zoom(float t) => 1.02f
        + 0.1f * Ease.Both(t.Progress(0, length: At.GradeShown)) - 0.08f * Ease.Out(t.Progress(At.GradeShown, length: 0.4f))
        + 0.16f * Ease.In(t.Progress(At.Crack - 0.4f, length: At.Burst - At.Crack + 0.4f)) - 0.16f * Ease.Out(t.Progress(At.Burst, length: 0.3f));

    void DrawSea(SKCanvas canvas, float t)
    {
        var lightingTime = stars >= 5 ? 0.55f : 0.35f;
        var lit = Ease.Both(t.Progress(At.GradeShown, length: lightingTime));
        var screen = SKRect.Create(0, 0, 720, 1280).EnlargeToScreen();
        if (lit < 1)
            canvas.DrawImage(art.NightSea, screen, smooth, Paints.Picture());
        if (stars >= 5 && lit is > 0 and < 1)
            DrawDawn(canvas, screen, radius: 1500 * lit);
        else if (lit > 0)
            canvas.DrawImage(art.LitSea, screen, smooth, Paints.Picture(lit));
        var raysY = stars >= 5 ? SunY : MidY;
        if (t < At.Burst)
            pen.Rays(canvas, MidX, raysY, 1400, turn: t * 7, light, 0.5f * lit);

        // The reflection of the light on the water, towards the viewer.
        var fire = LanternBrightness(t);
        var color = t < At.GradeShown ? Palette.Amber : light.Core;
        for (var i = 0; i < 17; i++)
        {
            var halfWidth = (26 + i * 7.5f) * (0.65f + 0.35f * MathF.Sin(t * 2.3f + i * 1.9f)) * (0.5f + 0.5f * fire);
            var x = MidX + 9 * MathF.Sin(t * 1.4f + i * 2.4f);
            var y = 812 + i * 13 + i * i * 0.9f; // further apart towards the viewer
            var strength = fire * (0.66f - i * 0.028f);
            pen.Shape(canvas, LightPen.Bar, x, y, radiusX: halfWidth, radiusY: 2 + i * 0.32f, turn: 0, color, strength);
        }
    }

    /// <summary>Draws the sunrise, which spreads from the horizon in a growing hexagon.</summary>
    void DrawDawn(SKCanvas canvas, SKRect screen, float radius)
    {
        canvas.Save();
        GlowShapes.ClipToHexagon(canvas, MidX, HorizonY, size: 2 * radius);
        canvas.DrawImage(art.LitSea, screen, smooth, Paints.Picture());
        canvas.Restore();
        pen.Ring(canvas, LightPen.Hexagon, MidX, HorizonY, radius, turn: 0, width: 16, light.Main, 1);
    }

    /// <summary>
    /// Moment of the lantern's current or next attempt to light the lamp that goes out again; <see cref="RevealTimes.Never"/> if there is no time for one.
    /// </summary>
    float MomentOfAttempt(float t)
    {
        // The lantern tries again after each LampStep. An attempt counts from the moment when its spark leaves the lantern.
        var sinceFirstSpark = t - At.FlickerBegins + SparkTime;
        var earlierAttempts = MathF.Max(0, MathF.Floor(sinceFirstSpark / RevealTimes.LampStep));
        var attemptAt = At.FlickerBegins + RevealTimes.LampStep * earlierAttempts;
        return attemptAt < At.FlickerEnds - RevealTimes.ShortestAttempt ? attemptAt : RevealTimes.Never;
    }

    /// <summary>Brightness of the lantern, 0 to 1.</summary>
    float LanternBrightness(float t)
    {
        var fire = Ease.Both(t.Progress(0.45f, length: 0.3f)) * (0.92f + 0.08f * MathF.Sin(t * 17));
        if (stars < 5)
            return fire;
        var wentOut = t.Progress(At.Dark + 0.25f, length: 0.15f);
        var burnsAgain = t.Progress(At.Lamps[4], length: 0.2f);
        return fire * (1 - wentOut + burnsAgain);
    }

    void DrawLamp(SKCanvas canvas, float t, int i)
    {
        var gone = Ease.In(t.Progress(At.Burst - 0.02f, length: 0.22f));
        var shown = Ease.Out(t.Progress(0.25f + i * 0.06f, length: 0.5f)) * (1 - gone);
        if (shown <= 0)
            return;
        var burnsFrom = i < At.Lamps.Length ? At.Lamps[i] : RevealTimes.Never;
        var attemptAt = i == flickeringLamp ? MomentOfAttempt(t) : RevealTimes.Never;
        var brightness = LampBrightness(t, i, burnsFrom, attemptAt);
        var swing = 5 * MathF.Sin(t * 2.1f + i) + 16 * t.Decay(burnsFrom, 0.7f) * MathF.Sin((t - burnsFrom) * 22);
        var size = (1 + 0.5f * t.Decay(burnsFrom, 0.35f)) * shown;
        var (x, y) = (LampPlaces[i].X, LampPlaces[i].Y - 40 * (1 - shown));
        // The flickering lamp gets sparks only while the lantern tries to light it: what lights it in the end has no spark.
        DrawSpark(canvas, t, x, y, arrivesAt: i == flickeringLamp ? attemptAt : burnsFrom);
        // All lamps burn in the same colour until the night changes, so that the first ones don't tell the grade.
        var isGradeKnown = t >= At.GradeShown - 0.05f;
        var color = isGradeKnown ? light.Main : Palette.Amber;
        pen.Glow(canvas, x, y, 150 * size, color, 0.75f * brightness * shown);
        pen.Burst(canvas, x, y, 330, turn: t * 40, isGradeKnown ? light : RevealLight.Lantern, 1.2f * t.Decay(burnsFrom, 0.55f));
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(swing);
        canvas.Scale(size);
        var r = SKRect.Create(-45, -59, 90, 108);
        canvas.DrawImage(art.Lamp, r, smooth, Paints.Picture(shown));
        if (brightness > 0)
            canvas.DrawImage(isGradeKnown ? art.LampLit : art.LampWarm, r, smooth, Paints.Picture(brightness * shown));
        canvas.Restore();
        pen.Ring(canvas, LightPen.Hexagon, x, y, 50 + 150 * Ease.Out((t - burnsFrom) / 0.5f), turn: 0, width: 7, color, t.Decay(burnsFrom, 0.5f));
        pen.Sparks(canvas, x, y, since: t - burnsFrom, count: 12, reach: 150, color, salt: i);
        // A beam from the lamp to the card.
        if (t > At.Card)
        {
            var angle = MathF.Atan2(MidY - y, MidX - x) * 180 / MathF.PI;
            var strength = 0.6f * brightness * Ease.Both(t.Progress(At.Card, length: 0.3f)) * (1 - gone);
            pen.Streak(canvas, MidX, MidY, length: 250, width: 9 + 4 * MathF.Sin(t * 20 + i), angle, light.Core, strength);
        }
    }

    /// <summary>Brightness of a lamp, 0 to 1.</summary>
    /// <param name="burnsFrom">The second at which it begins to burn for good.</param>
    /// <param name="attemptAt">The second at which it flickers.</param>
    float LampBrightness(float t, int i, float burnsFrom, float attemptAt)
    {
        // With five stars the wind blows out one lamp after the other, except the highest one, which doesn't burn yet. Later they burn again.
        var blownOutAt = At.Dark + i * 0.09f;
        if (stars >= 5 && i < 4 && t > blownOutAt)
            return t > At.GradeShown + i * 0.06f ? 1 : MathF.Max(0, 1 - (t - blownOutAt) / 0.1f);
        if (t >= attemptAt)
            return (MathF.Sin(t * 43) * 0.5f + 0.5f) * (1 - t.Progress(attemptAt, length: 0.5f));
        return t >= burnsFrom ? 1 : 0;
    }

    void DrawSpark(SKCanvas canvas, float t, float x, float y, float arrivesAt)
    {
        var leavesAt = arrivesAt - SparkTime;
        if (t <= leavesAt || t >= leavesAt + SparkTime)
            return;
        var flown = Ease.Both((t - leavesAt) / SparkTime);
        var sparkX = float.Lerp(MidX, x, flown);
        var sparkY = float.Lerp(MidY, y, flown) - 70 * MathF.Sin(MathF.PI * flown);
        // The spark points along its way: these are the derivatives of sparkX and sparkY. 220 is about 70 * pi.
        var dx = x - MidX;
        var dy = y - MidY - 220 * MathF.Cos(MathF.PI * flown);
        var angle = MathF.Atan2(dy, dx) * 180 / MathF.PI;
        pen.Streak(canvas, sparkX, sparkY, length: 150, width: 9, angle, Palette.Amber, 0.9f);
        pen.Glow(canvas, sparkX, sparkY, 44, Palette.Lemon, 1);
    }

    void DrawLantern(SKCanvas canvas, float t)
    {
        var rise = Ease.Out(t.Progress(0, length: 0.7f));
        // Below four stars it dips into the sea, otherwise it disappears in the card.
        var dip = stars < 4 ? Ease.In(t.Progress(At.GradeShown - 0.45f, length: 0.45f)) : 0;
        var intoCard = stars < 4 ? 0 : Ease.Both(t.Progress(At.Card, length: 0.5f));
        var y = float.Lerp(1420, MidY, rise) + 8 * MathF.Sin(t * 1.7f) + 420 * dip;
        var alpha = (1 - dip) * (1 - intoCard);
        if (alpha <= 0)
            return;
        var fire = LanternBrightness(t);
        pen.Glow(canvas, MidX, y, 330, Palette.Amber, 0.55f * fire * alpha);
        pen.Glow(canvas, MidX, y, 170, Palette.Lemon, 0.5f * fire * alpha);
        pen.Ring(canvas, LightPen.Hexagon, MidX, y, 60 + 420 * Ease.Out(t.Progress(0.5f, length: 0.8f)), turn: 0, width: 9, Palette.Lemon, t.Decay(0.5f, 0.8f));
        canvas.Save();
        canvas.Translate(MidX, y);
        canvas.RotateDegrees(9 * MathF.Sin(t * 2.6f) * (1 - 0.6f * t.Progress(0, length: 2)));
        canvas.Scale(1 - 0.3f * intoCard);
        var r = SKRect.Create(-100, -132, 200, 240);
        canvas.DrawImage(art.Lantern, r, smooth, Paints.Picture(alpha));
        if (fire > 0)
            canvas.DrawImage(art.LanternLit, r, smooth, Paints.Picture(fire * alpha));
        canvas.Restore();
    }
}
