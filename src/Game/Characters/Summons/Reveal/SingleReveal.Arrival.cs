using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>The film from the burst of the card on: its pieces, the hero's silhouette, his colours, his name and his stars.</summary>
public sealed partial class SingleReveal
{
    /// <summary>Y position of the hero's feet. They are below the screen, so that face and hands are large.</summary>
    const float Feet = 1330;

    void Arrival(SKCanvas canvas, float t)
    {
        var shape = t.Share(At.Shape, At.Shape + 0.35f);
        if (shape > 0)
            Landscape(canvas, t);
        if (At.HangTime > 0)
            pen.Dim(canvas, light.Deep.Darker(0.5f), 0.86f * t.During(At.Burst + 0.1f, At.Shape + 0.05f, 0.12f, 0.1f));
        Pieces(canvas, t);
        if (At.HangTime > 0 && hero.Eyes is { } eyes)
            Eyes(canvas, t, eyes);
        pen.Dim(canvas, light.Main, 0.75f * t.Kick(At.Colour, 0.25f));
        if (shape > 0)
            Hero(canvas, t);
        if (t > At.Colour)
            Particles(canvas, t);
        if (t > At.Name)
            NameAndStars(canvas, t);
    }

    /// <summary>Draws the land behind the hero: in a hexagonal window for lower grades, over the whole screen for the highest.</summary>
    void Landscape(SKCanvas canvas, float t)
    {
        var come = Ease.Out(t.Share(At.Shape, At.Shape + 0.3f));
        var open = Ease.Out(t.Share(At.Colour, At.Colour + 0.55f));
        var (x, y, all) = (MidX, 520f, SKRect.Create(-20, -20, 760, 1320).EnlargeToScreen());
        if (stars < 5 || open < 1)
        {
            canvas.DrawImage(art.Lit, all, smooth, Paints.Picture(come));
            pen.Dim(canvas, light.Deep, stars < 5 ? 0.42f * come : 0);
        }
        if (stars >= 5 && open > 0 && hero.Land is { } land)
        {
            canvas.Save();
            if (open < 1)
            {
                var upright = canvas.TotalMatrix;
                canvas.Translate(x, y);
                canvas.Scale(1150 * open);
                canvas.ClipPath(LightPen.Hexagon);
                canvas.SetMatrix(upright);
            }
            canvas.DrawImage(land, all, smooth, Paints.Picture());
            canvas.Restore();
            pen.Ring(canvas, LightPen.Hexagon, x, y, 1150 * open, 0, 9, light.Second, 1 - open);
        }
        pen.Glow(canvas, x, y, 560, light.Main, 0.75f * come * (1 - 0.6f * open));
        // Begins later than the burst, which has its own rays.
        pen.Rays(canvas, x, y, 1400, t * 9, light, t.Share(At.Burst + 0.45f, At.Burst + 0.8f) * (1 - 0.4f * open));
        if (stars >= 5 || open <= 0)
            return;
        if (hero.Land is { } window)
            canvas.DrawImage(window, new SKRect(x - 360 * open, y - 400 * open, x + 360 * open, y + 400 * open), smooth, Paints.Picture());
        for (var i = 0; i < 3; i++)
            pen.Ring(canvas, LightPen.Hexagon, x, y, (390 + i * 26) * open, i * t * 5, 9 - i * 3, light.Second, 1 - i * 0.25f);
    }

    void Pieces(SKCanvas canvas, float t)
    {
        var real = t - At.Burst;
        var since = FlightTime(real);
        if (since > 1.6f)
            return;
        // The light of the burst isn't slowed down, only the pieces are.
        var fade = 1 - Ease.Clip(real / 0.5f);
        pen.Glow(canvas, MidX, MidY, 260 + 620 * Ease.Out(real / 0.3f), light.Main, fade);
        pen.Rays(canvas, MidX, MidY, 1400, real * 60, light, fade);
        pen.Burst(canvas, MidX, MidY, 300 + 420 * Ease.Out(real / 0.25f), real * -40, light, fade);
        for (var i = 0; i < 3; i++)
            pen.Ring(canvas, LightPen.Hexagon, MidX, MidY, 120 + (560 + i * 160) * Ease.Out(real / 0.7f), i * 20, 16 - i * 4, light.Main,
                1 - Ease.Clip(real / 0.6f));
        card.DoShatter(canvas, MidX, MidY, 1.08f, since, light.Main, stars < 4 ? 0.75f : 1.1f);
    }

    /// <summary>Seconds for which the pieces have flown. With five stars they fly out, hang in the air for a while, and then fly on.</summary>
    float FlightTime(float since)
    {
        const float start = 0.1f, hangSpeed = 0.13f;
        if (At.HangTime <= 0 || since < start)
            return since;
        if (since < At.HangTime)
            return start + (since - start) * hangSpeed;
        return start + (At.HangTime - start) * hangSpeed + (since - At.HangTime);
    }

    /// <summary>Draws the hero's eyes in a slit while the pieces hang in the air.</summary>
    void Eyes(SKCanvas canvas, float t, SKImage eyes)
    {
        var (from, to) = (At.Burst + 0.16f, At.Burst + At.HangTime + 0.05f);
        if (t < from || t > to)
            return;
        var open = Ease.Out((t - from) / 0.14f) * (1 - Ease.In((t - to + 0.14f) / 0.14f));
        canvas.Save();
        canvas.Translate(MidX, 590);
        canvas.RotateDegrees(-7);
        canvas.Save();
        canvas.ClipRect(new(-460, -150 * open, 460, 150 * open), SKClipOperation.Intersect, true);
        var glide = -26 + 52 * t.Share(from, to);
        canvas.DrawImage(eyes, SKRect.Create(-414 + glide, -173, 828, 345), smooth, Paints.Picture());
        canvas.Restore();
        for (var side = -1; side <= 1; side += 2)
        {
            pen.Shape(canvas, LightPen.Bar, 0, side * 153 * open, 470, 6, 0, light.Main, 1);
            pen.Shape(canvas, LightPen.Bar, side * 20, side * 164 * open, 440, 2, 0, light.Core, 1);
            for (var i = 0; i < 7; i++)
                pen.Streak(canvas, side * (900 * ((t * 1.9f + Chance(i, side + 3)) % 1) - 360), side * (180 + 30 * i), 360, 6, side > 0 ? 0 : 180,
                    light.Main, 0.75f * open);
        }
        canvas.Restore();
    }

    void Hero(SKCanvas canvas, float t)
    {
        var come = Ease.Out(t.Share(At.Shape, At.Shape + 0.4f));
        var wipe = Ease.Both(t.Share(At.Colour, At.Colour + 0.32f));
        var life = MathF.Max(0, t - At.Colour);
        canvas.Save();
        canvas.Translate(MidX, Feet + 90 * (1 - come));
        var size = 1.22f - 0.22f * come + 0.06f * t.Kick(At.Colour + 0.1f, 0.4f);
        canvas.Scale(size, size * (1 + 0.004f * MathF.Sin(life * 2.4f)));
        // At first the hero is only a silhouette. Then a line of light runs up, and below it he has his colours.
        var edge = wipe > 0 ? 10 - 1500 * wipe : 200;
        if (wipe < 1)
        {
            // The silhouette appears at once, as it would look grey if it faded in. Then its edge lights up.
            if (wipe <= 0)
                Cut(canvas, -1700, 200, 1.014f, hero.Bright, t.Share(At.Shape + 0.1f, At.Shape + 0.25f));
            Cut(canvas, -1700, edge, 1, hero.Dark, 1);
        }
        if (wipe > 0)
            Cut(canvas, edge, 200, 1, hero.Lit, 1);
        if (wipe is > 0 and < 1)
        {
            Cut(canvas, edge - 10, edge + 60, 1, hero.Bright, 0.9f);
            pen.Shape(canvas, LightPen.Bar, 0, edge, 620, 7, -10, light.Core, 1);
        }
        canvas.Restore();
        // Darkens the lower part, where the text stands.
        pen.Gradient(canvas, 800, Rects.Screen.Bottom + 10, light.Deep.Darker(0.5f), Ease.Both(t.Share(At.Colour, At.Name)));
    }

    /// <summary>Draws a slanted strip of one of the hero's pictures.</summary>
    void Cut(SKCanvas canvas, float from, float to, float size, SKImage picture, float alpha)
    {
        canvas.Save();
        if (from > -1700 || to < 200)
        {
            var upright = canvas.TotalMatrix;
            canvas.RotateDegrees(-10);
            canvas.ClipRect(new(-900, from, 900, to));
            canvas.SetMatrix(upright);
        }
        canvas.Scale(size);
        canvas.DrawImage(picture, hero.Place, smooth, Paints.Picture(alpha));
        canvas.Restore();
    }

    /// <summary>
    /// Draws what flies through the air behind the text: petals for five stars, moths for four, and small hexagons. They go on after the end of the film.
    /// </summary>
    void Particles(SKCanvas canvas, float t)
    {
        var life = t - At.Colour;
        var seen = Ease.Clip(life / 0.4f);
        var count = stars >= 5 ? 46 : 26;
        for (var i = 0; i < count; i++)
        {
            var (speed, side) = (0.07f + 0.07f * Chance(i, 1), Chance(i, 2));
            var way = (Chance(i) + life * speed) % 1;
            if (stars >= 5)
            {
                var (x, y) = (800 * side - 40 + 60 * MathF.Sin(life + i), -40 + 1360 * way);
                var near = i % 9 == 0 ? 2.3f : 1;
                var color = (i % 3) switch { 0 => light.Core, 1 => Palette.Blush, _ => light.Main };
                pen.Shape(canvas, LightPen.Bit, x, y, 9 * near * MathF.Abs(MathF.Cos(life * 1.6f + i)) + 2, 15 * near, i * 40 + life * 50,
                    color, 0.95f * seen);
            }
            else if (stars == 4 && i % 3 == 0)
            {
                var p = Shapes.Polar(i * 43 + life * (18 + i), 330 + i * 4, 1.1f);
                pen.Moth(canvas, MidX + p.X, 520 + p.Y, 15 + i * 0.8f, i * 40 + life * 30, t * 18 + i, i % 2 == 0 ? light.Second : light.Main, seen);
            }
            else
                pen.Shape(canvas, LightPen.Hexagon, 720 * side + 20 * MathF.Sin(life + i), 1180 - 1100 * way, 2 + 4 * Chance(i, 4), i * 30,
                    light.Core, seen * MathF.Sin(MathF.PI * way));
        }
    }

    void NameAndStars(SKCanvas canvas, float t)
    {
        const float nameY = 926, starsY = 1008;
        var come = Ease.Out(t.Share(At.Name, At.Name + 0.16f));
        pen.Shape(canvas, LightPen.Bar, MidX, nameY, 420 * come, 46 * t.Kick(At.Name, 0.5f), 0, light.Core, 0.8f);
        canvas.Save();
        canvas.Translate(MidX, nameY);
        canvas.Scale(1.9f - 0.9f * come + 0.05f * t.Kick(At.Name + 0.16f, 0.2f));
        canvas.DrawImage(hero.Name, SKRect.Create(-360, -65, 720, 130), smooth, Paints.Picture(come));
        canvas.Restore();
        var step = stars >= 5 ? 82 : 72;
        for (var i = 0; i < stars; i++)
        {
            var at = At.Stars + i * At.StarStep;
            var fly = t.Share(at - 0.18f, at);
            if (fly <= 0)
                continue;
            // Stars fly away from the viewer to their places, so that none crosses the face.
            var (x, y) = (MidX + (i - (stars - 1) / 2f) * step, starsY);
            var way = Ease.In(fly);
            var size = (stars >= 5 ? 0.92f : 0.8f) * (3.4f - 2.4f * way + 0.35f * t.Kick(at, 0.22f));
            var (px, py) = (Mix(x + (x - MidX) * 0.9f, x, way), y + 70 * (1 - way));
            pen.Glow(canvas, px, py, 90, light.Main, 0.7f * t.Kick(at, 0.5f) + 0.22f);
            canvas.Save();
            canvas.Translate(px, py);
            canvas.RotateDegrees(-120 * (1 - way));
            canvas.Scale(size);
            canvas.DrawImage(art.Star, SKRect.Create(-50, -50, 100, 100), smooth, Paints.Picture(Ease.Clip(fly * 3)));
            canvas.Restore();
            pen.Ring(canvas, LightPen.Hexagon, x, y, 30 + 90 * Ease.Out((t - at) / 0.35f), 0, 5, light.Core, t.Kick(at, 0.35f));
            pen.Sparks(canvas, x, y, t - at, 8, 90, light.Main, i + 20);
        }
    }
}
