using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>Parts of the film that only some grades have.</summary>
public sealed partial class SingleReveal
{
    /// <summary>Below four stars: draws the splashes when the lantern dips into the sea, and when the card comes out of it.</summary>
    void DrawSplashes(SKCanvas canvas, float t)
    {
        const float sea = 1000;
        float[] moments = [At.GradeShown - 0.1f, At.Card + 0.12f]; // of the lantern and of the card
        for (var wave = 0; wave < moments.Length; wave++)
        {
            var since = t - moments[wave];
            if (since is <= 0 or > 1.3f)
                continue;
            for (var ring = 0; ring < 3; ring++)
            {
                var grown = Ease.Out((since - ring * 0.13f) / 1.1f);
                pen.Shape(canvas, LightPen.Hexagon, MidX, sea, radiusX: 360 * grown, radiusY: 70 * grown, turn: 0, light.Main, 0.22f * (1 - grown));
            }
            // Drops that fly up and fall back.
            for (var i = 0; i < 26; i++)
            {
                var side = Noise(i, wave) * 2 - 1;
                var speed = 640 + 520 * Noise(i, wave + 5);
                var x = MidX + side * (70 + 190 * since);
                var y = sea - speed * since + 900 * since * since;
                if (y < sea + 6)
                    pen.Shape(canvas, LightPen.Shard, x, y, radiusX: 7 + 8 * Noise(i, 9), radiusY: 12 + 12 * Noise(i, 9), turn: side * 40 * since,
                        light.Core.Mix(light.Main, Noise(i, 8)), 0.95f);
            }
        }
        // Water still runs off the card.
        if (t <= At.Card + 0.5f || t >= At.Burst)
            return;
        for (var i = 0; i < 12; i++)
        {
            var fallen = (t * 0.9f + Noise(i)) % 1; // the share of its way, after which it begins again
            pen.Shape(canvas, LightPen.Shard, MidX - 130 + i * 24, MidY + 225 + 260 * fallen * fallen, radiusX: 4, radiusY: 9, turn: 0, light.Core,
                0.8f * (1 - fallen) * (1 - Tension(t)));
        }
    }

    /// <summary>Four stars: draws the moths. They light the last lamp, which had gone out, and then circle around the card.</summary>
    void DrawMoths(SKCanvas canvas, float t)
    {
        const int count = 44;
        var lamp = LampPlaces[3];
        for (var i = 0; i < count; i++)
        {
            var start = At.FlickerEnds - 0.05f + Noise(i) * 0.35f;
            if (t < start || t > At.Burst + 0.4f)
                continue;
            // How far the moth is on its way from outside to the lamp, from there to the ring around the card, and away at the end.
            var toLamp = Ease.Both(t.Progress(start, length: At.Lamps[3] - start));
            var toCard = Ease.Both(t.Progress(At.Lamps[3] + 0.05f, length: 0.75f));
            var fleeing = Ease.In(t.Progress(At.Crack + 0.5f, length: 0.8f));
            var from = Shapes.Polar(i * 137.5f, 760); // the golden angle, which spreads them evenly
            var speed = 70 + 14 * (i % 3); // in degrees a second
            var ringRadius = 215 + 34 * (i % 4) + 600 * fleeing;
            var placeOnRing = i * 360f / count * 3; // in degrees; three rounds, in which each moth gets a place of its own
            var ring = Shapes.Polar(placeOnRing + t * speed, ringRadius, flat: 1.25f); // high, like the card
            var flutter = 1 - toLamp * (1 - toCard); // none while the moth is at the lamp
            var x = float.Lerp(float.Lerp(MidX + from.X, lamp.X, toLamp), MidX + ring.X, toCard) + 26 * MathF.Sin(t * 7 + i * 2) * flutter;
            var y = float.Lerp(float.Lerp(MidY + from.Y, lamp.Y, toLamp), MidY + ring.Y, toCard) + 22 * MathF.Cos(t * 6 + i * 3) * flutter;
            var size = (19 + 24 * Noise(i, 2)) * (i % 6 == 0 ? 1.9f : 1);
            pen.Glow(canvas, x, y, size * 1.9f, light.Main, 0.5f);
            pen.Moth(canvas, x, y, size, turn: i * 47 + 30 * MathF.Sin(t * 3 + i), beat: t * 24 + i, i % 3 == 0 ? light.Second : light.Main, 1);
        }
    }

    /// <summary>Draws the wind that blows out the lamps.</summary>
    /// <param name="since">Seconds since it began.</param>
    void DrawWind(SKCanvas canvas, float since)
    {
        if (since is <= 0 or >= 1.1f)
            return;
        for (var i = 0; i < 26; i++)
        {
            var speed = 1.1f + 0.7f * Noise(i);
            var delay = 0.3f * Noise(i, 1);
            var flown = since * speed - delay; // the share of its way, from beyond the left edge to beyond the right one
            var x = -250 + 1750 * flown;
            var wave = x / 130 + i;
            var y = 170 + 900 * Noise(i, 2) + 46 * MathF.Sin(wave);
            var direction = 16 * MathF.Cos(wave); // about the slope of its way, in degrees
            var alpha = 0.75f * (1 - since / 1.1f);
            if (i % 3 == 0)
                pen.Shape(canvas, LightPen.Shard, x, y, radiusX: 7, radiusY: 13, turn: x * 0.9f, Palette.Lilac, alpha);
            else
                pen.Streak(canvas, x, y, length: 170 + 210 * Noise(i, 3), width: 3, direction, Palette.Lilac, alpha);
        }
    }

    /// <summary>Five stars: draws the dark part, in which the heart beats, and a moth flies to the highest lamp and lights it.</summary>
    void DrawDarkness(SKCanvas canvas, float t)
    {
        var dark = Ease.Both(t.Progress(At.Dark, length: 0.4f)) * (1 - t.Progress(At.GradeShown - 0.05f, length: 0.25f));
        if (dark <= 0)
            return;
        pen.Cover(canvas, Palette.C(0x04040F), 0.93f * dark);
        DrawWind(canvas, t - At.Dark + 0.1f);
        DrawHeartbeats(canvas, t);
        DrawMothToHighestLamp(canvas, t, dark);
        if (t >= At.Lamps[4])
            DrawHighestLamp(canvas, t);
    }

    /// <summary>Draws the hero's silhouette, which stands nearer with each heartbeat.</summary>
    void DrawHeartbeats(SKCanvas canvas, float t)
    {
        for (var beat = 0; beat < 3; beat++)
        {
            var beginsAt = At.Dark + 0.65f + beat * 0.5f;
            var pulse = t.Decay(beginsAt, 0.48f);
            if (pulse <= 0)
                continue;
            var size = 0.2f + 0.1f * beat + 0.03f * beat * beat;
            var feetY = 905 + 70 * beat + 10 * beat * beat;
            var middle = feetY - 700 * size; // of the hero's body
            pen.Glow(canvas, MidX, middle, radiusX: 330 + 120 * beat, radiusY: 300 + 110 * beat, light.Second, 0.95f * pulse);
            pen.Glow(canvas, MidX, feetY, radiusX: 420 + 60 * beat, radiusY: 26 + 12 * beat, light.Main, 0.7f * pulse);
            canvas.Save();
            canvas.Translate(MidX, feetY - hero.FeetOffset * size); // children stand there, too, though their feet are higher in their pictures
            // The bright silhouette is a little larger, so that it shines around the dark one.
            canvas.Scale(size * 1.015f);
            canvas.DrawImage(hero.BrightSilhouette, hero.Place, smooth, Paints.Picture(pulse * pulse));
            canvas.Scale(1 / 1.015f);
            canvas.DrawImage(hero.DarkSilhouette, hero.Place, smooth, Paints.Picture(MathF.Min(1, pulse * 14)));
            canvas.Restore();
            pen.Ring(canvas, LightPen.Hexagon, MidX, middle, 90 + 520 * Ease.Out((t - beginsAt) / 0.48f), turn: 0, width: 5, light.Second, 0.8f * pulse);
        }
    }

    void DrawMothToHighestLamp(SKCanvas canvas, float t, float dark)
    {
        var lamp = LampPlaces[4];
        pen.Glow(canvas, MidX, MidY + 14, 54, Palette.Coral, dark * (0.5f + 0.3f * MathF.Sin(t * 9))); // the last light in the lantern
        var flown = Ease.Both(t.Progress(At.Lamps[4] - 1.15f, length: 1.15f));
        for (var i = 12; i >= 0; i--) // the moth is drawn last, over its trail
        {
            var share = Ease.Clamp(flown - i * 0.022f); // of the way; the trail is behind the moth
            var x = MidX + 150 * MathF.Sin(share * 7.4f) * (1 - share); // from side to side, and less and less towards the lamp
            var y = float.Lerp(MidY, lamp.Y, share) + 26 * MathF.Sin(share * 19);
            if (i > 0)
                pen.Shape(canvas, LightPen.Hexagon, x, y + i * 3, 7 - i * 0.45f, turn: i * 20, Palette.Lemon, dark * (0.9f - i * 0.07f));
            else if (t < At.Lamps[4])
            {
                pen.Glow(canvas, x, y, 95, Palette.Lemon, 0.65f * dark);
                pen.Moth(canvas, x, y, 30, turn: 20 * MathF.Sin(t * 4), beat: t * 26, Palette.Gold, dark);
            }
        }
    }

    /// <summary>Draws the highest lamp when it burns, and a line of light that spreads on the horizon.</summary>
    void DrawHighestLamp(SKCanvas canvas, float t)
    {
        var lamp = LampPlaces[4];
        var since = t - At.Lamps[4];
        pen.Glow(canvas, lamp.X, lamp.Y, 420, light.Main, 0.9f);
        pen.Rays(canvas, lamp.X, lamp.Y, 1500, turn: t * 30, light, 0.9f);
        pen.Burst(canvas, lamp.X, lamp.Y, 420, turn: t * -20, light, 1);
        canvas.DrawImage(art.LampLit, SKRect.Create(lamp.X - 58, lamp.Y - 76, 116, 139), smooth, Paints.Picture());
        pen.Sparks(canvas, lamp.X, lamp.Y, since, count: 20, reach: 260, light.Main, salt: 4);
        pen.Glow(canvas, MidX, HorizonY, radiusX: 620 * Ease.Out(since / 0.3f), radiusY: 70, light.Main, 0.95f);
        pen.Shape(canvas, LightPen.Bar, MidX, HorizonY, radiusX: 480 * Ease.Out(since / 0.3f), radiusY: 3 + 7 * since, turn: 0, light.Core, 1);
    }
}
