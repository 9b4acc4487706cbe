using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>The film from the burst of the card on: its pieces, the hero's silhouette, his colours, his name and his stars.</summary>
public sealed partial class SingleReveal
{
    /// <summary>Y position of the hero's feet. They are below the screen, so that face and hands are large.</summary>
    const float FeetY = 1330;

    void DrawArrival(SKCanvas canvas, float t)
    {
        var isHeroVisible = t > At.Silhouette;
        if (isHeroVisible)
            DrawLandscape(canvas, t);
        if (At.HangTime > 0)
        {
            var dark = Ease.Both(t.Progress(At.Burst + 0.1f, length: 0.12f)) * (1 - Ease.Both(t.Progress(At.Silhouette - 0.05f, length: 0.1f)));
            pen.Cover(canvas, light.Deep.Darker(0.5f), 0.86f * dark);
        }
        DrawPieces(canvas, t);
        if (At.HangTime > 0 && hero.Eyes is { } eyes)
            DrawEyes(canvas, t, eyes);
        // Below four stars it follows the burst so soon that a bright one would be the fourth flash within a second, which can cause seizures.
        var flash = stars < 4 ? 0.4f : 0.75f;
        pen.Cover(canvas, light.Main, flash * t.Decay(At.ColourShown, 0.25f));
        if (isHeroVisible)
            DrawHero(canvas, t);
        if (t > At.ColourShown)
            DrawParticles(canvas, t);
        if (t > At.NameShown)
            DrawNameAndStars(canvas, t);
    }

    /// <summary>Draws the land behind the hero: in a hexagonal window for lower grades, over the whole screen for the highest.</summary>
    void DrawLandscape(SKCanvas canvas, float t)
    {
        var visible = Ease.Out(t.Progress(At.Silhouette, length: 0.3f));
        var opened = Ease.Out(t.Progress(At.ColourShown, length: 0.55f));
        var (x, y) = (MidX, 520f);
        var screen = SKRect.Create(-20, -20, 760, 1320).EnlargeToScreen();
        if (stars < 5 || opened < 1)
        {
            canvas.DrawImage(art.LitSea, screen, smooth, Paints.Picture(visible));
            if (stars < 5)
                pen.Cover(canvas, light.Deep, 0.42f * visible);
        }
        if (stars >= 5 && opened > 0 && hero.Land is { } land)
        {
            canvas.Save();
            if (opened < 1) // a growing hexagon shows the land
                GlowShapes.ClipToHexagon(canvas, x, y, size: 2300 * opened);
            canvas.DrawImage(land, screen, smooth, Paints.Picture());
            canvas.Restore();
            pen.Ring(canvas, LightPen.Hexagon, x, y, 1150 * opened, turn: 0, width: 9, light.Second, 1 - opened);
        }
        pen.Glow(canvas, x, y, 560, light.Main, 0.75f * visible * (1 - 0.6f * opened));
        // Begins later than the burst, which has its own rays.
        pen.Rays(canvas, x, y, 1400, turn: t * 9, light, t.Progress(At.Burst + 0.45f, length: 0.35f) * (1 - 0.4f * opened));
        if (stars >= 5 || opened <= 0)
            return;
        if (hero.Land is { } window)
            canvas.DrawImage(window, new SKRect(x - 360 * opened, y - 400 * opened, x + 360 * opened, y + 400 * opened), smooth, Paints.Picture());
        for (var i = 0; i < 3; i++)
            pen.Ring(canvas, LightPen.Hexagon, x, y, (390 + i * 26) * opened, turn: i * t * 5, width: 9 - i * 3, light.Second, 1 - i * 0.25f);
    }

    void DrawPieces(SKCanvas canvas, float t)
    {
        var since = t - At.Burst;
        var flightTime = FlightTime(since);
        if (flightTime > 1.6f)
            return;
        // The light of the burst isn't slowed down, only the pieces are.
        var fade = 1 - Ease.Clamp(since / 0.5f);
        pen.Glow(canvas, MidX, MidY, 260 + 620 * Ease.Out(since / 0.3f), light.Main, fade);
        pen.Rays(canvas, MidX, MidY, 1400, turn: since * 60, light, fade);
        pen.Burst(canvas, MidX, MidY, 300 + 420 * Ease.Out(since / 0.25f), turn: since * -40, light, fade);
        for (var i = 0; i < 3; i++)
            pen.Ring(canvas, LightPen.Hexagon, MidX, MidY, 120 + (560 + i * 160) * Ease.Out(since / 0.7f), turn: i * 20, width: 16 - i * 4, light.Main,
                1 - Ease.Clamp(since / 0.6f));
        card.DoShatter(canvas, MidX, MidY, 1.08f, flightTime, light.Main, force: stars < 4 ? 0.75f : 1.1f);
    }

    /// <summary>Seconds for which the pieces have flown. With five stars they fly out, hang in the air for a while, and then fly on.</summary>
    /// <param name="since">Seconds since the burst.</param>
    float FlightTime(float since)
    {
        const float flyOutTime = 0.1f;
        const float hangSpeed = 0.13f; // as a share of the usual speed
        if (At.HangTime <= 0 || since < flyOutTime)
            return since;
        if (since < At.HangTime)
            return flyOutTime + (since - flyOutTime) * hangSpeed;
        return flyOutTime + (At.HangTime - flyOutTime) * hangSpeed + (since - At.HangTime);
    }

    /// <summary>Draws the hero's eyes in a slit while the pieces hang in the air.</summary>
    void DrawEyes(SKCanvas canvas, float t, SKImage eyes)
    {
        const float slitTime = 0.14f; // to open or close the slit
        var from = At.Burst + 0.16f;
        var to = At.Burst + At.HangTime + 0.05f;
        if (t < from || t > to)
            return;
        var opening = Ease.Out((t - from) / slitTime);
        var closing = Ease.In((t - to + slitTime) / slitTime); // begins slitTime before the end
        var openShare = opening * (1 - closing);
        canvas.Save();
        canvas.Translate(MidX, 590);
        canvas.RotateDegrees(-7);
        canvas.Save();
        canvas.ClipRect(new(-460, -150 * openShare, 460, 150 * openShare), SKClipOperation.Intersect, true);
        var glide = -26 + 52 * t.Progress(from, length: to - from);
        canvas.DrawImage(eyes, SKRect.Create(-414 + glide, -173, 828, 345), smooth, Paints.Picture());
        canvas.Restore();
        // Light along the upper and the lower edge of the slit, and streaks beyond it.
        for (var side = -1; side <= 1; side += 2)
        {
            pen.Shape(canvas, LightPen.Bar, 0, side * 153 * openShare, radiusX: 470, radiusY: 6, turn: 0, light.Main, 1);
            pen.Shape(canvas, LightPen.Bar, side * 20, side * 164 * openShare, radiusX: 440, radiusY: 2, turn: 0, light.Core, 1);
            for (var i = 0; i < 7; i++)
            {
                var flown = (t * 1.9f + Noise(i, side + 3)) % 1; // the share of its way, after which it begins again
                pen.Streak(canvas, side * (900 * flown - 360), side * (180 + 30 * i), length: 360, width: 6, angle: side > 0 ? 0 : 180,
                    light.Main, 0.75f * openShare);
            }
        }
        canvas.Restore();
    }

    void DrawHero(SKCanvas canvas, float t)
    {
        var arrived = Ease.Out(t.Progress(At.Silhouette, length: 0.4f));
        var colored = Ease.Both(t.Progress(At.ColourShown, length: 0.32f)); // the share of the hero that has his colours
        var since = MathF.Max(0, t - At.ColourShown);
        canvas.Save();
        var feetY = MathF.Max(FeetY, -hero.Place.Top); // high hats end at the upper edge
        canvas.Translate(MidX, feetY + 90 * (1 - arrived));
        var size = 1.22f - 0.22f * arrived + 0.06f * t.Decay(At.ColourShown + 0.1f, 0.4f);
        var breath = 1 + 0.004f * MathF.Sin(since * 2.4f);
        canvas.Scale(size, size * breath);
        if (colored <= 0)
        {
            // The silhouette appears at once, as it would look grey if it faded in. Then its edge lights up.
            canvas.Scale(1.014f);
            canvas.DrawImage(hero.BrightSilhouette, hero.Place, smooth, Paints.Picture(t.Progress(At.Silhouette + 0.1f, length: 0.15f)));
            canvas.Scale(1 / 1.014f);
            canvas.DrawImage(hero.DarkSilhouette, hero.Place, smooth, Paints.Picture());
        }
        else if (colored < 1)
        {
            // A line of light runs up from just below the hero's feet to above his head. Below it he has his colours.
            const float top = -1700, bottom = 200;
            var lineY = 10 - 1500 * colored;
            DrawStrip(canvas, top, lineY, hero.DarkSilhouette, alpha: 1);
            DrawStrip(canvas, lineY, bottom, hero.InColour, alpha: 1);
            DrawStrip(canvas, lineY - 10, lineY + 60, hero.BrightSilhouette, alpha: 0.9f);
            pen.Shape(canvas, LightPen.Bar, 0, lineY, radiusX: 620, radiusY: 7, turn: -10, light.Core, 1);
        }
        else
            canvas.DrawImage(hero.InColour, hero.Place, smooth, Paints.Picture());
        canvas.Restore();
        // Darkens the lower part, where the text stands.
        pen.Gradient(canvas, 800, Rects.Screen.Bottom + 10, light.Deep.Darker(0.5f), Ease.Both(t.Progress(At.ColourShown, length: At.NameShown - At.ColourShown)));
    }

    /// <summary>Draws a slanted strip of one of the hero's pictures.</summary>
    void DrawStrip(SKCanvas canvas, float from, float to, SKImage picture, float alpha)
    {
        canvas.Save();
        var upright = canvas.TotalMatrix;
        canvas.RotateDegrees(-10);
        canvas.ClipRect(new(-900, from, 900, to));
        canvas.SetMatrix(upright); // only the edges of the strip are slanted, not the hero
        canvas.DrawImage(picture, hero.Place, smooth, Paints.Picture(alpha));
        canvas.Restore();
    }

    /// <summary>
    /// Draws what flies through the air behind the text: petals for five stars, moths for four, and small hexagons. They go on after the end of the film.
    /// </summary>
    void DrawParticles(SKCanvas canvas, float t)
    {
        var since = t - At.ColourShown;
        var alpha = Ease.Clamp(since / 0.4f);
        var count = stars >= 5 ? 46 : 26;
        for (var i = 0; i < count; i++)
        {
            var speed = 0.07f + 0.07f * Noise(i, 1);
            var across = Noise(i, 2);
            var flown = (Noise(i) + since * speed) % 1; // the share of its way, after which it begins again
            if (stars >= 5)
            {
                var x = 800 * across - 40 + 60 * MathF.Sin(since + i);
                var y = -40 + 1360 * flown;
                var size = i % 9 == 0 ? 2.3f : 1; // some are close to the viewer
                var color = (i % 3) switch { 0 => light.Core, 1 => Palette.Blush, _ => light.Main };
                pen.Shape(canvas, LightPen.Shard, x, y, radiusX: 9 * size * MathF.Abs(MathF.Cos(since * 1.6f + i)) + 2, radiusY: 15 * size, turn: i * 40 + since * 50,
                    color, 0.95f * alpha);
            }
            else if (stars == 4 && i % 3 == 0)
            {
                // Moths circle around the hero, on ellipses that are a little higher than wide.
                var fromMiddle = Shapes.Polar(i * 43 + since * (18 + i), 330 + i * 4, flat: 1.1f);
                pen.Moth(canvas, MidX + fromMiddle.X, 520 + fromMiddle.Y, 15 + i * 0.8f, turn: i * 40 + since * 30, beat: t * 18 + i,
                    i % 2 == 0 ? light.Second : light.Main, alpha);
            }
            else
                pen.Shape(canvas, LightPen.Hexagon, 720 * across + 20 * MathF.Sin(since + i), 1180 - 1100 * flown, 2 + 4 * Noise(i, 4), turn: i * 30,
                    light.Core, alpha * MathF.Sin(MathF.PI * flown));
        }
    }

    void DrawNameAndStars(SKCanvas canvas, float t)
    {
        const float nameY = 926, starsY = 1008;
        var arrived = Ease.Out(t.Progress(At.NameShown, length: 0.16f));
        pen.Shape(canvas, LightPen.Bar, MidX, nameY, radiusX: 420 * arrived, radiusY: 46 * t.Decay(At.NameShown, 0.5f), turn: 0, light.Core, 0.8f);
        canvas.Save();
        canvas.Translate(MidX, nameY);
        canvas.Scale(1.9f - 0.9f * arrived + 0.05f * t.Decay(At.NameShown + 0.16f, 0.2f));
        canvas.DrawImage(hero.Name, SKRect.Create(-360, -65, 720, 130), smooth, Paints.Picture(arrived));
        canvas.Restore();
        var isBest = stars >= 5;
        var step = isBest ? 82 : 72;
        for (var i = 0; i < stars; i++)
        {
            var landsAt = At.FirstStar + i * At.StarStep;
            var flight = t.Progress(landsAt - 0.18f, length: 0.18f);
            if (flight <= 0)
                continue;
            // Stars fly away from the viewer to their places, so that none crosses the face.
            var (x, y) = (MidX + (i - (stars - 1) / 2f) * step, starsY);
            var flown = Ease.In(flight);
            var size = (isBest ? 0.92f : 0.8f) * (3.4f - 2.4f * flown + 0.35f * t.Decay(landsAt, 0.22f));
            var starX = float.Lerp(x + (x - MidX) * 0.9f, x, flown);
            var starY = y + 70 * (1 - flown);
            pen.Glow(canvas, starX, starY, 90, light.Main, 0.7f * t.Decay(landsAt, 0.5f) + 0.22f);
            canvas.Save();
            canvas.Translate(starX, starY);
            canvas.RotateDegrees(-120 * (1 - flown));
            canvas.Scale(size);
            canvas.DrawImage(art.Star, SKRect.Create(-50, -50, 100, 100), smooth, Paints.Picture(Ease.Clamp(flight * 3)));
            canvas.Restore();
            pen.Ring(canvas, LightPen.Hexagon, x, y, 30 + 90 * Ease.Out((t - landsAt) / 0.35f), turn: 0, width: 5, light.Core, t.Decay(landsAt, 0.35f));
            pen.Sparks(canvas, x, y, since: t - landsAt, count: 8, reach: 90, light.Main, salt: i + 20);
        }
    }
}
