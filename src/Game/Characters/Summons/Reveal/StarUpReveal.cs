using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>
/// The film of a new star. Copies of the hero walk into him, a star rises out of the light, hangs in the air for a moment, and falls into the free place in
/// the row of stars.
/// </summary>
/// <param name="stars">Number of stars after it.</param>
public sealed class StarUpReveal(RevealPictures pictures, int stars) : IReveal
{
    /// <summary>The moments of the film, in seconds from its beginning.</summary>
    public const float
        Merge = 1.15f, // the copies have become one with the hero
        Born = 1.3f,
        Fall = 2.05f,
        Land = 2.3f,
        Values = 2.75f, // the first new value is shown
        End = 3.5f;

    /// <summary>Seconds until each further value is shown.</summary>
    public const float ValueStep = 0.16f;

    const float MidX = 360, MidY = 640, FeetY = 1075, LightY = 430, StarsY = 802;

    static readonly SKColor Background = Palette.C(0x140F3A);

    readonly StagePictures art = pictures.Stage;
    readonly HeroPictures hero = pictures.Hero;
    readonly LightPen pen = new();
    readonly RevealLight light = RevealLight.Of(stars);
    readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    public void Draw(SKCanvas canvas, float t)
    {
        var shake = 15 * t.Decay(Land, 0.45f) + 7 * t.Decay(Merge, 0.3f);
        canvas.Save();
        canvas.Translate(MidX + shake * MathF.Sin(t * 93), MidY + shake * MathF.Cos(t * 79));
        canvas.Scale(1.03f + 0.05f * Ease.Both(t.Progress(0, length: Fall)) - 0.05f * Ease.Out(t.Progress(Land, length: 0.3f)));
        canvas.Translate(-MidX, -MidY);
        var screen = SKRect.Create(-10, -10, 740, 1300).EnlargeToScreen();
        var lit = Ease.Out(t.Progress(Land, length: 0.3f)); // the night changes into the colours of the grade
        if (lit < 1)
            canvas.DrawImage(art.NightSea, screen, smooth, Paints.Picture());
        if (lit > 0)
            canvas.DrawImage(art.LitSea, screen, smooth, Paints.Picture(lit));
        pen.Glow(canvas, MidX, LightY, 480, light.Main, 0.35f + 0.4f * lit + 0.6f * t.Decay(Merge, 0.5f));
        pen.Rays(canvas, MidX, LightY, 1400, turn: t * 9, light, 0.75f * t.Progress(Merge, length: 0.2f));
        for (var i = 0; i < 3; i++)
        {
            var radius = 300 + i * 62 + 60 * t.Decay(Land, 0.6f);
            var turn = (i % 2 == 0 ? 1 : -1) * t * (12 + i * 5);
            pen.Ring(canvas, LightPen.Hexagon, MidX, LightY, radius, turn, width: 6 - i * 1.4f, light.Second, 0.35f + 0.5f * lit - i * 0.1f);
        }
        DrawHero(canvas, t);
        canvas.Restore();
        // The lower part is dark, as the values stand there.
        pen.Gradient(canvas, 640, 960, Background, 1);
        canvas.DrawRect(Rects.Screen with { Top = 958 }, Paints.Paint(Background));
        DrawStars(canvas, t);
        pen.Flash(canvas, light.Far, 0.4f * t.Decay(Land, 0.16f));
        // Small lights that rise.
        for (var i = 0; i < 30; i++)
        {
            var risen = (Noise(i) + t * (0.08f + 0.08f * Noise(i, 1))) % 1;
            pen.Shape(canvas, LightPen.Hexagon, 720 * Noise(i, 2) + 20 * MathF.Sin(t + i), 1000 - 1000 * risen, 2 + 5 * Noise(i, 3), turn: i * 30,
                light.Core, (0.4f + 0.6f * lit) * MathF.Sin(MathF.PI * risen));
        }
    }

    void DrawHero(SKCanvas canvas, float t)
    {
        // The copies come from both sides, one pair after the other.
        for (var i = 0; i < 4; i++)
        {
            var pair = i / 2;
            var side = i % 2 == 0 ? -1 : 1;
            var walked = t.Progress(0.3f + pair * 0.22f, length: Merge - 0.5f - pair * 0.06f);
            if (walked is <= 0 or >= 1)
                continue;
            var x = MidX + side * (pair == 0 ? 245 : 400) * (1 - Ease.In(walked));
            DrawFigure(canvas, hero.InColour, x, size: 0.9f, Ease.Clamp(walked * 5));
            DrawFigure(canvas, hero.BrightSilhouette, x, size: 0.9f, Ease.Clamp(0.1f + walked * walked * walked));
        }
        var size = 1 + 0.07f * t.Decay(Merge, 0.3f) + 0.05f * t.Decay(Land, 0.3f) + 0.003f * MathF.Sin(t * 2.4f);
        var blaze = MathF.Max(t.Decay(Merge, 0.55f), t.Decay(Land, 0.35f) * 0.8f);
        if (blaze > 0)
            DrawFigure(canvas, hero.BrightSilhouette, MidX, size * 1.025f, blaze);
        DrawFigure(canvas, hero.InColour, MidX, size, 1);
        DrawFigure(canvas, hero.BrightSilhouette, MidX, size, 0.8f * blaze * blaze);
        pen.Sparks(canvas, MidX, 520, since: t - Merge, count: 22, reach: 330, light.Main, salt: 3);
    }

    void DrawFigure(SKCanvas canvas, SKImage picture, float x, float size, float alpha)
    {
        if (alpha <= 0.01f)
            return;
        canvas.Save();
        canvas.Translate(x, FeetY);
        canvas.Scale(size * 0.74f);
        canvas.DrawImage(picture, hero.Place, smooth, Paints.Picture(alpha));
        canvas.Restore();
    }

    void DrawStars(SKCanvas canvas, float t)
    {
        const float step = 84;
        var left = MidX - (stars - 1) * step / 2;
        for (var i = 0; i < stars - 1; i++)
        {
            // The impact runs through the row, from the new star to the first.
            var hitAt = Land + (stars - 1 - i) * 0.07f;
            var y = StarsY - 26 * t.Decay(hitAt, 0.3f) * MathF.Sin((t - hitAt) * 18);
            DrawStar(canvas, left + i * step, y, size: 0.86f + 0.3f * t.Decay(hitAt, 0.3f), turn: 0);
        }
        DrawNewStar(canvas, t, left + (stars - 1) * step);
    }

    /// <param name="x">The free place in the row, into which the star falls.</param>
    void DrawNewStar(SKCanvas canvas, float t, float x)
    {
        if (t < Land)
        {
            // The free place.
            pen.Glow(canvas, x, StarsY, 62, light.Main, 0.45f + 0.35f * MathF.Sin(t * 7));
            pen.Ring(canvas, LightPen.Hexagon, x, StarsY, 34 + 3 * MathF.Sin(t * 7), turn: 0, width: 3, light.Main, 1);
        }
        if (t < Born)
            return;
        const float highestY = 165;
        var risen = Ease.Out(t.Progress(Born, length: 0.4f));
        var fallen = Ease.In(t.Progress(Fall, length: Land - Fall));
        var starX = FallingX(fallen);
        var starY = float.Lerp(float.Lerp(560, highestY, risen), StarsY, fallen);
        var size = float.Lerp(0.3f + 1.9f * risen, 0.94f, fallen) + 0.5f * t.Decay(Land, 0.3f);
        var inAir = risen * (1 - fallen);
        pen.Glow(canvas, starX, starY, 250 * inAir + 80, light.Main, 0.4f + 0.55f * inAir);
        pen.Burst(canvas, starX, starY, 300 * inAir, turn: t * 30, light, inAir);
        // The tail of the falling star, where it was a moment ago.
        if (fallen is > 0 and < 1)
            for (var i = 1; i < 7; i++)
            {
                var tailFallen = Ease.In(Ease.Clamp(t.Progress(Fall, length: Land - Fall) - i * 0.07f));
                pen.Shape(canvas, LightPen.Hexagon, FallingX(tailFallen), float.Lerp(highestY, StarsY, tailFallen), 46 - i * 5, turn: i * 15,
                    light.Main, 0.5f - i * 0.06f);
            }
        // The star trembles before it falls.
        if (t < Fall)
            starX += 5 * t.Progress(Fall - 0.35f, length: 0.35f) * MathF.Sin(t * 88);
        var spin = 360 * (1 - Ease.Out(t.Progress(Born, length: Fall - Born))); // one round until it falls
        var tilt = 200 * fallen * (1 - fallen); // while it falls; it lands upright
        DrawStar(canvas, starX, starY, size, turn: spin + tilt);
        // Its impact.
        pen.Burst(canvas, x, StarsY, 480, turn: 12, light, 1.2f * t.Decay(Land, 0.45f));
        for (var i = 0; i < 3; i++)
            pen.Ring(canvas, LightPen.Hexagon, x, StarsY, 40 + (240 + i * 130) * Ease.Out((t - Land) / 0.6f), turn: i * 20, width: 12 - i * 3, light.Main,
                t.Decay(Land, 0.6f));
        pen.Sparks(canvas, x, StarsY, since: t - Land, count: 22, reach: 260, light.Main, salt: 8);

        // The star falls beside the face, never across it.
        float FallingX(float fallen) => float.Lerp(MidX, x, fallen) + 150 * MathF.Sin(MathF.PI * fallen);
    }

    void DrawStar(SKCanvas canvas, float x, float y, float size, float turn)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.DrawImage(art.Star, SKRect.Create(-50, -50, 100, 100), smooth, Paints.Picture());
        canvas.Restore();
    }
}
