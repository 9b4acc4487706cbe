namespace Game;

/// <summary>The trembling of a card with a rare hero. Now and then it pauses.</summary>
static class CardbackMove
{
    const float Intensity = 2.6f, IntensityRot = 2.2f;

    /// <summary>Seconds after which it is decided anew whether the card trembles or rests.</summary>
    const float Interval = 0.25f;

    const float RestRate = 0.3f;

    /// <summary>Distance of the card from its place, and its tilt. Three different frequencies make it look irregular.</summary>
    public static (float X, float Y, float Tilt) At(float t, int card)
    {
        if (FilmCurves.Noise((int)(t / Interval), card) < RestRate)
            return default;
        return (Intensity * MathF.Sin(t * 71 + card), Intensity * MathF.Cos(t * 63 + card), IntensityRot * MathF.Sin(t * 47 + card));
    }
}
