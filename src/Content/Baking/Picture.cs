using Content.Art;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>A picture to bake. <see cref="Draw"/> draws in units of the screen, from its upper left corner.</summary>
public sealed record Picture(string Name, float Width, float Height, Action<SKCanvas> Draw)
{
    /// <summary>The point of the picture that lies on the sprite's position; null for the middle.</summary>
    public SKPoint? Anchor { get; init; }

    /// <summary>Widths of the edges that keep their size when the picture is stretched (nine-slice).</summary>
    public SKRect Border { get; init; }

    /// <summary>An icon, scaled to fit into the picture.</summary>
    public static Picture Of(string name, IconArt art, float width = 64, float height = 64)
        => new(name, width, height, canvas => canvas.Fit(art, new(0, 0, width, height)));

    public static Picture OfWeatherParticle(Field field)
    {
        var (name, width, height) = WeatherArt.ParticleOf(field);
        return new(name, width, height, canvas =>
        {
            canvas.Translate(width / 2, height / 2);
            WeatherArt.DrawParticle(canvas, field);
        });
    }
}
