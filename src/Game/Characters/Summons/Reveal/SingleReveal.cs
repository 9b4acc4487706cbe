using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>
/// The film of a single summon. A lantern lights one lamp for each star, and the player doesn't know which is the last. Below four stars the next lamp
/// flickers and goes out, and a card comes out of the sea. With four stars the last lamp also seems to go out, but moths light it again. With five stars all
/// lights go out, then a moth lights the highest lamp, and the sun rises.
/// </summary>
public sealed partial class SingleReveal(RevealPictures pictures, int stars)
{
    const float MidX = 360, MidY = 600;

    /// <summary>Positions of the lamps around the lantern, in the order in which they are lit: from the outside in, and at last the one at the top.</summary>
    static readonly SKPoint[] LampPlaces = [.. new[] { -170f, -10, -130, -50, -90 }.Select(angle =>
        Shapes.Polar(angle, 272) + new SKPoint(MidX, MidY))];

    /// <summary>Index of the lamp that flickers and goes out.</summary>
    readonly int flickeringLamp = stars < 4 ? stars : stars - 1;

    readonly StagePictures art = pictures.Stage;
    readonly HeroPictures hero = pictures.Hero;
    readonly LightPen pen = new();
    readonly RevealLight light = RevealLight.Of(stars);
    readonly CardShatterMgr card = new(pictures.Stage.Card, 300, 450);
    readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    public RevealTimes At { get; } = RevealTimes.Of(stars);

    public void Draw(SKCanvas canvas, float t)
    {
        // Later the other part of the film covers all of it.
        if (t < At.Shape + 0.3f)
            Night(canvas, t);
        if (t >= At.Burst)
            Arrival(canvas, t);
        pen.Flash(canvas, light.Main, 0.55f * t.Kick(At.Burst, 0.16f));
    }

    /// <summary>Draws the first part, from the dark lantern to the sealed card.</summary>
    void Night(SKCanvas canvas, float t)
    {
        canvas.Save();
        var shake = 16 * t.Kick(At.Burst, 0.5f) + 9 * t.Kick(At.Colour, 0.4f) + 5 * t.Kick(At.Lamps[^1], 0.3f);
        if (stars >= 5 && t < At.Burst - 0.2f)
            shake += 3.5f * t.Share(At.Crack, At.Burst - 0.2f);
        canvas.Translate(MidX + shake * MathF.Sin(t * 91), MidY + shake * MathF.Cos(t * 77));
        canvas.Scale(Zoom(t));
        canvas.Translate(-MidX, -MidY);
        Sea(canvas, t);
        if (t < At.Shape + 0.2f)
        {
            Rings(canvas, t);
            RaysBehindCard(canvas, t);
            Lamps(canvas, t);
            Lantern(canvas, t);
            if (stars >= 5)
                Darkness(canvas, t);
            else if (stars == 4)
                Moths(canvas, t);
            else
                Splashes(canvas, t);
            Sealed(canvas, t);
        }
        canvas.Restore();
    }

    /// <summary>The picture comes slowly closer while the player waits for something, and jumps back when it happens.</summary>
    float Zoom(float t) => 1.02f
        + 0.1f * Ease.Both(t.Share(0, At.Turn)) - 0.08f * Ease.Out(t.Share(At.Turn, At.Turn + 0.4f))
        + 0.16f * Ease.In(t.Share(At.Crack - 0.4f, At.Burst)) - 0.16f * Ease.Out(t.Share(At.Burst, At.Burst + 0.3f));

    void Sea(SKCanvas canvas, float t)
    {
        var turned = Ease.Both(t.Share(At.Turn, At.Turn + (stars >= 5 ? 0.55f : 0.35f)));
        var all = SKRect.Create(0, 0, 720, 1280).EnlargeToScreen();
        if (turned < 1)
            canvas.DrawImage(art.Night, all, smooth, Paints.Picture());
        if (stars >= 5 && turned is > 0 and < 1)
            Dawn(canvas, all, 1500 * turned);
        else if (turned > 0)
            canvas.DrawImage(art.Lit, all, smooth, Paints.Picture(turned));
        if (t < At.Burst)
            pen.Rays(canvas, MidX, stars >= 5 ? 780 : MidY, 1400, t * 7, light, 0.5f * turned);

        // The reflection of the light on the water, towards the viewer.
        var fire = Fire(t);
        var color = t < At.Turn ? Palette.Amber : light.Core;
        for (var i = 0; i < 17; i++)
        {
            var wide = (26 + i * 7.5f) * (0.65f + 0.35f * MathF.Sin(t * 2.3f + i * 1.9f)) * (0.5f + 0.5f * fire);
            pen.Shape(canvas, LightPen.Bar, MidX + 9 * MathF.Sin(t * 1.4f + i * 2.4f), 812 + i * 13 + i * i * 0.9f, wide, 2 + i * 0.32f, 0, color,
                fire * (0.66f - i * 0.028f));
        }
    }

    /// <summary>Draws the sunrise, which spreads from the horizon in a growing hexagon.</summary>
    void Dawn(SKCanvas canvas, SKRect all, float radius)
    {
        canvas.Save();
        canvas.Translate(MidX, 790);
        canvas.Scale(radius);
        canvas.ClipPath(LightPen.Hexagon, SKClipOperation.Intersect, true);
        canvas.Scale(1 / radius);
        canvas.Translate(-MidX, -790);
        canvas.DrawImage(art.Lit, all, smooth, Paints.Picture());
        canvas.Restore();
        pen.Ring(canvas, LightPen.Hexagon, MidX, 790, radius, 0, 16, light.Main, 1);
    }

    /// <summary>
    /// Moment of the lantern's current or next attempt to light the lamp that goes out again; <see cref="RevealTimes.Never"/> if there is no time for one.
    /// </summary>
    float Attempt(float t)
    {
        var attempt = At.Flicker + 0.85f * MathF.Max(0, MathF.Floor((t - At.Flicker + 0.4f) / 0.85f));
        return attempt < At.FlickerEnds - 0.3f ? attempt : RevealTimes.Never;
    }

    /// <summary>Brightness of the lantern, 0 to 1.</summary>
    float Fire(float t)
    {
        var fire = Ease.Both(t.Share(0.45f, 0.75f)) * (0.92f + 0.08f * MathF.Sin(t * 17));
        if (stars >= 5)
            fire *= 1 - t.Share(At.Dark + 0.25f, At.Dark + 0.4f) + t.Share(At.Lamps[4], At.Lamps[4] + 0.2f);
        return fire;
    }

    void Lamps(SKCanvas canvas, float t)
    {
        var gone = Ease.In(t.Share(At.Burst - 0.02f, At.Burst + 0.2f));
        for (var i = 0; i < 5; i++)
        {
            var place = LampPlaces[i];
            var shown = Ease.Out(t.Share(0.25f + i * 0.06f, 0.75f + i * 0.06f)) * (1 - gone);
            if (shown <= 0)
                continue;
            var (lit, at) = (0f, i < At.Lamps.Length ? At.Lamps[i] : RevealTimes.Never);
            if (t >= at)
                lit = 1;
            var attempt = i == flickeringLamp ? Attempt(t) : RevealTimes.Never;
            if (t >= attempt)
                lit = (MathF.Sin(t * 43) * 0.5f + 0.5f) * (1 - t.Share(attempt, attempt + 0.5f));
            // The wind blows out one lamp after the other. Later they burn again.
            var burnsAgain = t > At.Turn + i * 0.06f;
            if (i < 4 && t > At.Dark + i * 0.09f)
                lit = burnsAgain ? 1 : MathF.Max(0, 1 - (t - At.Dark - i * 0.09f) / 0.1f);
            var swing = 5 * MathF.Sin(t * 2.1f + i) + 16 * t.Kick(at, 0.7f) * MathF.Sin((t - at) * 22);
            var size = (1 + 0.5f * t.Kick(at, 0.35f)) * shown;
            var (x, y) = (place.X, place.Y - 40 * (1 - shown));
            // The spark on its way from the lantern. The doubtful lamp gets sparks only while the lantern tries: what lights it in the end has no spark.
            var from = (i == flickeringLamp ? attempt : at) - 0.4f;
            if (t > from && t < from + 0.4f)
            {
                var way = Ease.Both((t - from) / 0.4f);
                float sx = Mix(MidX, x, way), sy = Mix(MidY, y, way) - 70 * MathF.Sin(MathF.PI * way);
                var angle = MathF.Atan2(y - MidY - 220 * MathF.Cos(MathF.PI * way), x - MidX) * 180 / MathF.PI;
                pen.Streak(canvas, sx, sy, 150, 9, angle, Palette.Amber, 0.9f);
                pen.Glow(canvas, sx, sy, 44, Palette.Lemon, 1);
            }
            // All lamps burn in the same colour until the night changes, so that the first ones don't tell the grade.
            var known = t >= At.Turn - 0.05f;
            var color = known ? light.Main : Palette.Amber;
            pen.Glow(canvas, x, y, 150 * size, color, 0.75f * lit * shown);
            pen.Burst(canvas, x, y, 330, t * 40, known ? light : RevealLight.Highest, 1.2f * t.Kick(at, 0.55f));
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(swing);
            canvas.Scale(size);
            var r = SKRect.Create(-45, -59, 90, 108);
            canvas.DrawImage(art.Lamp, r, smooth, Paints.Picture(shown));
            if (lit > 0)
                canvas.DrawImage(known ? art.LampLit : art.LampWarm, r, smooth, Paints.Picture(lit * shown));
            canvas.Restore();
            pen.Ring(canvas, LightPen.Hexagon, x, y, 50 + 150 * Ease.Out((t - at) / 0.5f), 0, 7, color, t.Kick(at, 0.5f));
            pen.Sparks(canvas, x, y, t - at, 12, 150, color, i);
            // A beam from the lamp to the card.
            if (t > At.Card)
                pen.Streak(canvas, MidX, MidY, 250, 9 + 4 * MathF.Sin(t * 20 + i), MathF.Atan2(MidY - y, MidX - x) * 180 / MathF.PI, light.Core,
                    0.6f * lit * Ease.Both(t.Share(At.Card, At.Card + 0.3f)) * (1 - gone));
        }
    }

    void Lantern(SKCanvas canvas, float t)
    {
        var rise = Ease.Out(t.Share(0, 0.7f));
        var dip = stars < 4 ? Ease.In(t.Share(At.Turn - 0.45f, At.Turn)) : 0;
        var into = stars < 4 ? 0 : Ease.Both(t.Share(At.Card, At.Card + 0.5f));
        var y = Mix(1420, MidY, rise) + 8 * MathF.Sin(t * 1.7f) + 420 * dip;
        var alpha = (1 - dip) * (1 - into);
        if (alpha <= 0)
            return;
        var fire = Fire(t);
        pen.Glow(canvas, MidX, y, 330, Palette.Amber, 0.55f * fire * alpha);
        pen.Glow(canvas, MidX, y, 170, Palette.Lemon, 0.5f * fire * alpha);
        pen.Ring(canvas, LightPen.Hexagon, MidX, y, 60 + 420 * Ease.Out(t.Share(0.5f, 1.3f)), 0, 9, Palette.Lemon, t.Kick(0.5f, 0.8f));
        canvas.Save();
        canvas.Translate(MidX, y);
        canvas.RotateDegrees(9 * MathF.Sin(t * 2.6f) * (1 - 0.6f * t.Share(0, 2)));
        canvas.Scale(1 - 0.3f * into);
        var r = SKRect.Create(-100, -132, 200, 240);
        canvas.DrawImage(art.Lantern, r, smooth, Paints.Picture(alpha));
        if (fire > 0)
            canvas.DrawImage(art.LanternLit, r, smooth, Paints.Picture(fire * alpha));
        canvas.Restore();
    }
}
