using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>Parts of the film that only some grades have.</summary>
public sealed partial class SingleReveal
{
    /// <summary>Below four stars: draws the splashes when the lantern dips into the sea, and when the card comes out of it.</summary>
    void Splashes(SKCanvas canvas, float t)
    {
        const float sea = 1000;
        for (var wave = 0; wave < 2; wave++)
        {
            var at = wave == 0 ? At.Turn - 0.1f : At.Card + 0.12f;
            var since = t - at;
            if (since is <= 0 or > 1.3f)
                continue;
            for (var ring = 0; ring < 3; ring++)
            {
                var grown = Ease.Out((since - ring * 0.13f) / 1.1f);
                pen.Shape(canvas, LightPen.Hexagon, MidX, sea, 360 * grown, 70 * grown, 0, light.Main, 0.22f * (1 - grown));
            }
            for (var i = 0; i < 26; i++)
            {
                var (side, up) = (Chance(i, wave) * 2 - 1, 640 + 520 * Chance(i, wave + 5));
                var (x, y) = (MidX + side * (70 + 190 * since), sea - up * since + 900 * since * since);
                if (y < sea + 6)
                    pen.Shape(canvas, LightPen.Bit, x, y, 7 + 8 * Chance(i, 9), 12 + 12 * Chance(i, 9), side * 40 * since,
                        light.Core.Mix(light.Main, Chance(i, 8)), 0.95f);
            }
        }
        // Water still runs off the card.
        if (t <= At.Card + 0.5f || t >= At.Burst)
            return;
        for (var i = 0; i < 12; i++)
        {
            var fall = (t * 0.9f + Chance(i)) % 1;
            pen.Shape(canvas, LightPen.Bit, MidX - 130 + i * 24, MidY + 225 + 260 * fall * fall, 4, 9, 0, light.Core,
                0.8f * (1 - fall) * (1 - t.Share(At.Crack, At.Burst)));
        }
    }

    /// <summary>Four stars: draws the moths. They light the last lamp, which had gone out, and then circle around the card.</summary>
    void Moths(SKCanvas canvas, float t)
    {
        var last = LampPlaces[3];
        for (var i = 0; i < 44; i++)
        {
            var start = At.FlickerEnds - 0.05f + Chance(i) * 0.35f;
            if (t < start || t > At.Burst + 0.4f)
                continue;
            var come = Ease.Both(t.Share(start, At.Lamps[3]));
            var weave = Ease.Both(t.Share(At.Lamps[3] + 0.05f, At.Card + 0.5f));
            var flee = Ease.In(t.Share(At.Crack + 0.5f, At.Burst + 0.3f));
            var from = Shapes.Polar(i * 137.5f, 760);
            var ring = Shapes.Polar(i * 360f / 44 * 3 + t * (70 + i % 3 * 14), 215 + i % 4 * 34 + 600 * flee, 1.25f);
            // From outside to the lamp, and from there to the ring around the card.
            var (x, y) = (Mix(MidX + from.X, last.X, come), Mix(MidY + from.Y, last.Y, come));
            (x, y) = (Mix(x, MidX + ring.X, weave), Mix(y, MidY + ring.Y, weave));
            var flutter = 1 - come * (1 - weave);
            x += 26 * MathF.Sin(t * 7 + i * 2) * flutter;
            y += 22 * MathF.Cos(t * 6 + i * 3) * flutter;
            var size = (19 + 24 * Chance(i, 2)) * (i % 6 == 0 ? 1.9f : 1);
            pen.Glow(canvas, x, y, size * 1.9f, light.Main, 0.5f);
            pen.Moth(canvas, x, y, size, i * 47 + 30 * MathF.Sin(t * 3 + i), t * 24 + i, i % 3 == 0 ? light.Second : light.Main, 1);
        }
    }

    /// <summary>Draws the wind that blows out the lamps.</summary>
    void Wind(SKCanvas canvas, float since)
    {
        if (since is <= 0 or >= 1.1f)
            return;
        for (var i = 0; i < 26; i++)
        {
            var x = -250 + 1750 * (since * (1.1f + 0.7f * Chance(i)) - 0.3f * Chance(i, 1));
            var y = 170 + 900 * Chance(i, 2) + 46 * MathF.Sin(x / 130 + i);
            var seen = 0.75f * (1 - since / 1.1f);
            if (i % 3 == 0)
                pen.Shape(canvas, LightPen.Bit, x, y, 7, 13, x * 0.9f, Palette.Lilac, seen);
            else
                pen.Streak(canvas, x, y, 170 + 210 * Chance(i, 3), 3, 16 * MathF.Cos(x / 130 + i), Palette.Lilac, seen);
        }
    }

    /// <summary>Five stars: draws the dark part, in which the heart beats, and a moth flies to the highest lamp and lights it.</summary>
    void Darkness(SKCanvas canvas, float t)
    {
        var dark = Ease.Both(t.Share(At.Dark, At.Dark + 0.4f)) * (1 - t.Share(At.Turn - 0.05f, At.Turn + 0.2f));
        if (dark <= 0)
            return;
        canvas.DrawRect(-100, -100, 920, 1480, Paints.Paint(Palette.C(0x04040F).Fade(0.93f * dark)));
        Wind(canvas, t - At.Dark + 0.1f);
        var crown = LampPlaces[4];
        // With each heartbeat the hero's silhouette stands nearer.
        for (var beat = 0; beat < 3; beat++)
        {
            var at = At.Dark + 0.65f + beat * 0.5f;
            var pulse = t.Kick(at, 0.48f);
            if (pulse <= 0)
                continue;
            var (size, feet) = (0.2f + 0.1f * beat + 0.03f * beat * beat, 905 + 70 * beat + 10 * beat * beat);
            pen.Glow(canvas, MidX, feet - 700 * size, 330 + 120 * beat, 300 + 110 * beat, light.Second, 0.95f * pulse);
            pen.Glow(canvas, MidX, feet, 420 + 60 * beat, 26 + 12 * beat, light.Main, 0.7f * pulse);
            canvas.Save();
            canvas.Translate(MidX, feet - hero.Feet * size);
            canvas.Scale(size * 1.015f);
            canvas.DrawImage(hero.Bright, hero.Place, smooth, Paints.Picture(pulse * pulse));
            canvas.Scale(1 / 1.015f);
            canvas.DrawImage(hero.Dark, hero.Place, smooth, Paints.Picture(MathF.Min(1, pulse * 14)));
            canvas.Restore();
            pen.Ring(canvas, LightPen.Hexagon, MidX, feet - 700 * size, 90 + 520 * Ease.Out((t - at) / 0.48f), 0, 5, light.Second, 0.8f * pulse);
        }
        pen.Glow(canvas, MidX, MidY + 14, 54, Palette.Coral, dark * (0.5f + 0.3f * MathF.Sin(t * 9)));
        var way = Ease.Both(t.Share(At.Dark + 0.95f, At.Lamps[4]));
        for (var i = 12; i >= 0; i--)
        {
            var back = Ease.Clip(way - i * 0.022f);
            float x = MidX + 150 * MathF.Sin(back * 7.4f) * (1 - back), y = Mix(MidY, crown.Y, back) + 26 * MathF.Sin(back * 19);
            if (i > 0)
                pen.Shape(canvas, LightPen.Hexagon, x, y + i * 3, 7 - i * 0.45f, i * 20, Palette.Lemon, dark * (0.9f - i * 0.07f));
            else if (t < At.Lamps[4])
            {
                pen.Glow(canvas, x, y, 95, Palette.Lemon, 0.65f * dark);
                pen.Moth(canvas, x, y, 30, 20 * MathF.Sin(t * 4), t * 26, Palette.Gold, dark);
            }
        }
        // The highest lamp burns, and a line of light spreads on the horizon.
        var since = t - At.Lamps[4];
        if (since < 0)
            return;
        pen.Glow(canvas, crown.X, crown.Y, 420, light.Main, 0.9f);
        pen.Rays(canvas, crown.X, crown.Y, 1500, t * 30, light, 0.9f);
        pen.Burst(canvas, crown.X, crown.Y, 420, t * -20, light, 1);
        canvas.DrawImage(art.LampLit, SKRect.Create(crown.X - 58, crown.Y - 76, 116, 139), smooth, Paints.Picture());
        pen.Sparks(canvas, crown.X, crown.Y, since, 20, 260, light.Main, 4);
        pen.Glow(canvas, MidX, 790, 620 * Ease.Out(since / 0.3f), 70, light.Main, 0.95f);
        pen.Shape(canvas, LightPen.Bar, MidX, 790, 480 * Ease.Out(since / 0.3f), 3 + 7 * since, 0, light.Core, 1);
    }
}
