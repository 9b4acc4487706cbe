using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Particles of the weather, in field units. They are few, small and pale, so that units stay readable.</summary>
public static class WeatherArt
{
    /// <summary>Name and size of the picture of one particle. The game finds it by this name and moves many of it.</summary>
    public static (string Name, float Width, float Height) ParticleOf(Field field) => field.Land.Weather switch
    {
        Weather.Fireflies => ("weather_fireflies", 40, 40),
        Weather.Snow => ("weather_snow", 10, 10),
        Weather.Embers => ("weather_embers", 26, 26),
        Weather.Petals => ("weather_petals", 18, 18),
        Weather.Rain => ("weather_rain", 14, 46),
        _ => ("weather_haze", 360, 50), // dust, steam and mist are long soft clouds near the ground
    };

    public static void DrawParticle(SKCanvas canvas, Field field)
    {
        switch (field.Land.Weather)
        {
            case Weather.Fireflies:
                Glow(18, (field.Hour == Hour.Day ? SKColors.White : Palette.Lemon).Fade(0.6f));
                Dot(2.6f, SKColors.White.Fade(0.9f));
                break;
            case Weather.Snow:
                Dot(3.8f, SKColors.White.Fade(0.8f));
                break;
            case Weather.Embers:
                Glow(12, Palette.Amber.Fade(0.55f));
                Dot(2.4f, Palette.Lemon);
                break;
            case Weather.Petals:
                canvas.Fill(Shapes.Svg("M0 7 C-7 3 -6 -6 0 -6 C6 -6 7 3 0 7 Z"), Palette.Blush.Lighter(0.45f).Fade(0.85f));
                break;
            case Weather.Rain:
                using (var drop = Shapes.Taper(new(4.5f, -21), new(-4.5f, 21), 0.5f, 1.3f))
                    canvas.Fill(drop, Palette.C(0xDCE8FF).Fade(0.34f));
                break;
            default:
                var tone = field.Land.Weather == Weather.Dust ? Palette.C(0xFFEBC8) : SKColors.White;
                canvas.Save();
                canvas.Scale(1, 0.14f); // a long flat cloud
                Glow(180, tone.Fade(field.Land.Weather == Weather.Mist ? 0.42f : 0.3f));
                canvas.Restore();
                break;
        }

        void Glow(float radius, SKColor color)
            => canvas.Fill(Rects.Around(0, 0, 2 * radius, 2 * radius), Paints.Spot(0, 0, radius, color, color.Fade(0)));

        void Dot(float radius, SKColor color)
        {
            using var dot = Shapes.Oval(0, 0, radius, radius);
            canvas.Fill(dot, color);
        }
    }

    /// <summary>Draws all particles, for pictures that don't move.</summary>
    /// <param name="moment">Varies their places.</param>
    public static void Draw(SKCanvas canvas, Field field, int moment)
    {
        var dice = new Random(Seed: 9 + moment);
        var isNearGround = ParticleOf(field).Name is "weather_haze" or "weather_fireflies";
        for (var i = 0; i < CountOf(field.Land.Weather); i++)
        {
            canvas.Save();
            canvas.Translate(dice.Next((int)FieldArt.Size), isNearGround ? dice.Next(420, 900) : dice.Next(900));
            canvas.Scale(0.6f + dice.NextSingle());
            if (field.Land.Weather == Weather.Petals)
                canvas.RotateDegrees(dice.Next(360));
            DrawParticle(canvas, field);
            canvas.Restore();
        }
    }

    static int CountOf(Weather weather) => weather switch
    {
        Weather.Snow => 90,
        Weather.Rain => 130,
        Weather.Fireflies => 26,
        Weather.Embers => 36,
        Weather.Petals => 34,
        _ => 14
    };
}
