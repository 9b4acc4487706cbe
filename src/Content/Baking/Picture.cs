using Content.Art;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>A picture to bake. It is drawn in units of the screen, from its upper left corner.</summary>
public sealed record Picture(string Name, float Width, float Height, Action<SKCanvas> Draw)
{
    /// <summary>The point that stands on its place; null is the middle.</summary>
    public SKPoint? Anchor { get; init; }

    /// <summary>Edges that keep their size when the picture is stretched.</summary>
    public SKRect Border { get; init; }

    /// <summary>An icon, as large as fits into the picture whatever the shape of both.</summary>
    public static Picture Of(string name, IconArt art, float width = 64, float height = 64)
        => new(name, width, height, canvas => canvas.Fit(art, new(0, 0, width, height)));

    /// <summary>One of what drifts through the air of a place.</summary>
    public static Picture OfWeather(Field place)
    {
        var (name, width, height) = WeatherArt.Of(place);
        return new(name, width, height, canvas =>
        {
            canvas.Translate(width / 2, height / 2);
            WeatherArt.DrawOne(canvas, place);
        });
    }
}
