using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>
/// The film of a new star. Copies of the hero walk into him, a star rises out of the light, hangs in the air for a moment, and falls into the free place in
/// the row of stars.
/// </summary>
/// <param name="stars">Number of stars after it.</param>
public sealed class StarUpReveal(RevealPictures pictures, int stars)
{
    public const float Merge = 1.15f, Born = 1.3f, Fall = 2.05f, Land = 2.3f, Values = 2.75f, ValueStep = 0.16f, End = 3.5f;

    const float MidX = 360, Feet = 1075, Row = 802;

    static readonly SKColor Background = Palette.C(0x140F3A);

    readonly StagePictures art = pictures.Stage;
    readonly HeroPictures hero = pictures.Hero;
    readonly LightPen pen = new();
    readonly RevealLight light = RevealLight.Of(stars);
    readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    public void Draw(SKCanvas canvas, float t)
    {
        var shake = 15 * t.Kick(Land, 0.45f) + 7 * t.Kick(Merge, 0.3f);
        canvas.Save();
        canvas.Translate(MidX + shake * MathF.Sin(t * 93), 640 + shake * MathF.Cos(t * 79));
        canvas.Scale(1.03f + 0.05f * Ease.Both(t.Share(0, Fall)) - 0.05f * Ease.Out(t.Share(Land, Land + 0.3f)));
        canvas.Translate(-MidX, -640);
        var all = SKRect.Create(-10, -10, 740, 1300).EnlargeToScreen();
        var lit = Ease.Out(t.Share(Land, Land + 0.3f));
        if (lit < 1)
            canvas.DrawImage(art.Night, all, smooth, Paints.Picture());
        if (lit > 0)
            canvas.DrawImage(art.Lit, all, smooth, Paints.Picture(lit));
        pen.Glow(canvas, MidX, 430, 480, light.Main, 0.35f + 0.4f * lit + 0.6f * t.Kick(Merge, 0.5f));
        pen.Rays(canvas, MidX, 430, 1400, t * 9, light, 0.75f * t.Share(Merge, Merge + 0.2f));
        for (var i = 0; i < 3; i++)
        {
            var radius = 300 + i * 62 + 60 * t.Kick(Land, 0.6f);
            var turn = (i % 2 == 0 ? 1 : -1) * t * (12 + i * 5);
            pen.Ring(canvas, LightPen.Hexagon, MidX, 430, radius, turn, 6 - i * 1.4f, light.Second, 0.35f + 0.5f * lit - i * 0.1f);
        }
        Hero(canvas, t);
        canvas.Restore();
        pen.Gradient(canvas, 640, 960, Background, 1);
        canvas.DrawRect(Rects.Screen with { Top = 958 }, Paints.Paint(Background));
        Stars(canvas, t);
        pen.Flash(canvas, light.Far, 0.4f * t.Kick(Land, 0.16f));
        for (var i = 0; i < 30; i++)
        {
            var way = (Chance(i) + t * (0.08f + 0.08f * Chance(i, 1))) % 1;
            pen.Shape(canvas, LightPen.Hexagon, 720 * Chance(i, 2) + 20 * MathF.Sin(t + i), 1000 - 1000 * way, 2 + 5 * Chance(i, 3), i * 30,
                light.Core, (0.4f + 0.6f * lit) * MathF.Sin(MathF.PI * way));
        }
    }

    void Hero(SKCanvas canvas, float t)
    {
        // The copies come from both sides, one pair after the other.
        for (var i = 0; i < 4; i++)
        {
            var walk = t.Share(0.3f + i / 2 * 0.22f, Merge - 0.2f + i / 2 * 0.16f);
            if (walk is <= 0 or >= 1)
                continue;
            var side = i % 2 == 0 ? -1 : 1;
            var x = MidX + side * (i < 2 ? 245 : 400) * (1 - Ease.In(walk));
            Figure(canvas, hero.Lit, x, 0.9f, Ease.Clip(walk * 5));
            Figure(canvas, hero.Bright, x, 0.9f, Ease.Clip(0.1f + walk * walk * walk));
        }
        var size = 1 + 0.07f * t.Kick(Merge, 0.3f) + 0.05f * t.Kick(Land, 0.3f) + 0.003f * MathF.Sin(t * 2.4f);
        var blaze = MathF.Max(t.Kick(Merge, 0.55f), t.Kick(Land, 0.35f) * 0.8f);
        if (blaze > 0)
            Figure(canvas, hero.Bright, MidX, size * 1.025f, blaze);
        Figure(canvas, hero.Lit, MidX, size, 1);
        Figure(canvas, hero.Bright, MidX, size, 0.8f * blaze * blaze);
        pen.Sparks(canvas, MidX, 520, t - Merge, 22, 330, light.Main, 3);
    }

    void Figure(SKCanvas canvas, SKImage picture, float x, float size, float alpha)
    {
        if (alpha <= 0.01f)
            return;
        canvas.Save();
        canvas.Translate(x, Feet);
        canvas.Scale(size * 0.74f);
        canvas.DrawImage(picture, hero.Place, smooth, Paints.Picture(alpha));
        canvas.Restore();
    }

    void Stars(SKCanvas canvas, float t)
    {
        const float step = 84;
        var left = MidX - (stars - 1) * step / 2;
        for (var i = 0; i < stars - 1; i++)
        {
            // The impact runs through the row, from the new star to the first.
            var hit = Land + (stars - 1 - i) * 0.07f;
            Star(canvas, left + i * step, Row - 26 * t.Kick(hit, 0.3f) * MathF.Sin((t - hit) * 18), 0.86f + 0.3f * t.Kick(hit, 0.3f), 0, 1);
        }
        var x = left + (stars - 1) * step;
        if (t < Land)
        {
            // The free place in the row.
            pen.Glow(canvas, x, Row, 62, light.Main, 0.45f + 0.35f * MathF.Sin(t * 7));
            pen.Ring(canvas, LightPen.Hexagon, x, Row, 34 + 3 * MathF.Sin(t * 7), 0, 3, light.Main, 1);
        }
        if (t < Born)
            return;
        var rise = Ease.Out(t.Share(Born, Born + 0.4f));
        var fall = Ease.In(t.Share(Fall, Land));
        // The star rises above the head and then falls beside the face, never across it.
        var (sx, sy) = (Mix(MidX, x, fall) + 150 * MathF.Sin(MathF.PI * fall), Mix(Mix(560, 165, rise), Row, fall));
        var size = Mix(0.3f + 1.9f * rise, 0.94f, fall) + 0.5f * t.Kick(Land, 0.3f);
        var held = rise * (1 - fall);
        pen.Glow(canvas, sx, sy, 250 * held + 80, light.Main, 0.4f + 0.55f * held);
        pen.Burst(canvas, sx, sy, 300 * held, t * 30, light, held);
        for (var i = 1; i < 7 && fall is > 0 and < 1; i++)
        {
            var back = Ease.In(Ease.Clip(t.Share(Fall, Land) - i * 0.07f));
            pen.Shape(canvas, LightPen.Hexagon, Mix(MidX, x, back) + 150 * MathF.Sin(MathF.PI * back), Mix(165, Row, back), 46 - i * 5, i * 15,
                light.Main, 0.5f - i * 0.06f);
        }
        // The star trembles before it falls.
        sx += 5 * t.Share(Born + 0.4f, Fall) * (t < Fall ? 1 : 0) * MathF.Sin(t * 88);
        Star(canvas, sx, sy, size, 720 * (1 - Ease.Out(t.Share(Born, Fall))) * 0.5f + 200 * fall * (1 - fall), 1);
        pen.Burst(canvas, x, Row, 480, 12, light, 1.2f * t.Kick(Land, 0.45f));
        for (var i = 0; i < 3; i++)
            pen.Ring(canvas, LightPen.Hexagon, x, Row, 40 + (240 + i * 130) * Ease.Out((t - Land) / 0.6f), i * 20, 12 - i * 3, light.Main,
                t.Kick(Land, 0.6f));
        pen.Sparks(canvas, x, Row, t - Land, 22, 260, light.Main, 8);
    }

    void Star(SKCanvas canvas, float x, float y, float size, float turn, float alpha)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.DrawImage(art.Star, SKRect.Create(-50, -50, 100, 100), smooth, Paints.Picture(alpha));
        canvas.Restore();
    }
}
