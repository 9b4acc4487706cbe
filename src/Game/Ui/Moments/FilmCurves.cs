using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Curves over the time of a film: a summon (<see cref="IReveal"/>) or another great moment (<see cref="IMoment"/>). Whatever moves in it depends on the
/// time alone, so any frame can be drawn at any time. <c>t</c> is the time in seconds since the film began.
/// </summary>
public static class FilmCurves
{
    /// <summary>The share of a part of the film that has passed: 0 before the part, 1 after it.</summary>
    /// <param name="from">The second at which the part begins.</param>
    /// <param name="length">Seconds that it takes.</param>
    public static float Progress(this float t, float from, float length) => Ease.Clamp((t - from) / length);

    /// <summary>1 at a moment, then falling to 0. For flashes, shakes and impacts.</summary>
    public static float Decay(this float t, float at, float length) => t < at ? 0 : MathF.Pow(1 - t.Progress(at, length), 2);

    /// <summary>Offset of a picture that shakes after a blow. It is 0 again after 0.3 s.</summary>
    /// <param name="at">The second of the blow.</param>
    public static SKPoint Shake(this float t, float at, float strength)
    {
        var force = strength * t.Decay(at, length: 0.3f);
        return new(force * MathF.Sin((t - at) * 97), force * MathF.Cos((t - at) * 71));
    }

    /// <summary>A number between 0 and 1 that looks random, but is always the same for the same arguments.</summary>
    public static float Noise(int i, int salt = 0)
    {
        // A hash: large primes and shifts mix the bits.
        var hash = (uint)(i * 374761393 + salt * 668265263 + 1274126177);
        hash = (hash ^ hash >> 13) * 1274126177;
        return (hash ^ hash >> 16) % 10007 / 10007f;
    }
}
