namespace Game;

/// <summary>A card that can't lie still, because somebody rare waits on it. Now and then it rests.</summary>
static class CardbackMove
{
    const float Intensity = 2.6f, IntensityRot = 2.2f, Interval = 0.25f, RestRate = 0.3f;

    /// <summary>How far it is from its place, and how much it is tilted.</summary>
    public static (float X, float Y, float Tilt) At(float t, int card)
    {
        if (Beats.Chance((int)(t / Interval), card) < RestRate)
            return default;
        return (Intensity * MathF.Sin(t * 71 + card), Intensity * MathF.Cos(t * 63 + card), IntensityRot * MathF.Sin(t * 47 + card));
    }
}
