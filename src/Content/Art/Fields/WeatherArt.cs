using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>What drifts through the air, in field units; <c>seconds</c> moves it. Few, small and pale: units must stay readable.</summary>
public static class WeatherArt
{
    public static void Draw(SKCanvas canvas, Field field, float seconds)
    {
        var dice = new Random(9);
        for (var i = 0; i < Count(field.Land.Weather); i++)
        {
            float x = dice.Next(1280), y = dice.Next(900), size = 0.6f + dice.NextSingle(), phase = dice.NextSingle() * 6.28f;
            float Over(float v, float range) => (v % range + range) % range;
            switch (field.Land.Weather)
            {
                case Weather.Fireflies:
                    x += MathF.Sin(seconds + phase) * 30;
                    y = 420 + y * 0.5f;
                    var warm = field.Hour == Hour.Day ? SKColors.White : Tone.Lemon;
                    canvas.Fill(Zone.Around(x, y, 36 * size, 36 * size), Ink.Spot(x, y, 18 * size, warm.Fade(0.6f), warm.Fade(0)));
                    Dot(x, y, 2.6f * size, SKColors.White.Fade(0.9f));
                    break;
                case Weather.Snow:
                    Dot(Over(x + seconds * 20 + MathF.Sin(phase + seconds) * 16, 1280), Over(y + seconds * 60 * size, 900), 3.4f * size, SKColors.White.Fade(0.8f));
                    break;
                case Weather.Embers:
                    var (ex, ey) = (x + MathF.Sin(phase + seconds * 2) * 14, Over(y - seconds * 50 * size, 900));
                    canvas.Fill(Zone.Around(ex, ey, 24, 24), Ink.Spot(ex, ey, 12, Tone.Amber.Fade(0.55f), Tone.Amber.Fade(0)));
                    Dot(ex, ey, 2.4f * size, Tone.Lemon);
                    break;
                case Weather.Petals:
                    using (var petal = Form.Svg("M0 0 C-7 -4 -6 -13 0 -13 C6 -13 7 -4 0 0 Z").Moved(Over(x + seconds * 40, 1280), Over(y + seconds * 34 * size, 900),
                        size, phase * 57 + seconds * 60))
                        canvas.Fill(petal, (i % 2 == 0 ? Tone.Blush : SKColors.White).Fade(0.85f));
                    break;
                case Weather.Rain:
                    using (var drop = Form.Taper(new(x, y), new(x - 9, y + 42), 0.5f, 1.3f))
                        canvas.Fill(drop, Tone.C(0xDCE8FF).Fade(0.34f));
                    break;
                default:   // dust, steam and mist are long soft clouds near the ground
                    var tone = field.Land.Weather == Weather.Dust ? Tone.C(0xFFEBC8) : SKColors.White;
                    canvas.Save();
                    canvas.Translate(Over(x + seconds * 18, 1280), 560 + y * 0.38f);
                    canvas.Scale(1, 0.14f);
                    canvas.Fill(Zone.Around(0, 0, 360 * size, 360 * size),
                        Ink.Spot(0, 0, 180 * size, tone.Fade(field.Land.Weather == Weather.Mist ? 0.42f : 0.3f), tone.Fade(0)));
                    canvas.Restore();
                    break;
            }
        }

        void Dot(float x, float y, float r, SKColor color)
        {
            using var dot = Form.Oval(x, y, r, r);
            canvas.Fill(dot, color);
        }
    }

    static int Count(Weather weather) => weather switch
    {
        Weather.Snow => 90,
        Weather.Rain => 130,
        Weather.Fireflies => 26,
        Weather.Embers => 36,
        Weather.Petals => 34,
        _ => 14
    };
}
