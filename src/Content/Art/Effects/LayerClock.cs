namespace Content.Art.Effects;

/// <summary>Time of one layer, with random values that are the same in every frame.</summary>
/// <param name="Time">Seconds since the effect or its loop began.</param>
/// <param name="Loop">Length of the loop; 0 when the layer plays once.</param>
public readonly record struct LayerClock(float Time, float Loop, int Seed)
{
    /// <summary>A random value from 0 to 1 for the i-th thing of the layer.</summary>
    /// <param name="salt">Another number for each use, if a thing needs several random values.</param>
    public float Random(int i, int salt = 0)
    {
        // a hash of the three numbers
        var h = unchecked((uint)(Seed * 73856093 ^ (i + 7) * 19349663 ^ (salt + 3) * 83492791));
        h = unchecked((h ^ h >> 15) * 0x85EBCA6B);
        h = unchecked((h ^ h >> 13) * 0xC2B2AE35);
        return ((h ^ h >> 16) & 0xFFFF) / 65536f;
    }

    public float Between(float low, float high, int i, int salt = 0) => low + (high - low) * Random(i, salt);

    /// <summary>A sine of this speed in radians a second. In a loop it is rounded to whole periods, so that the end meets the start.</summary>
    public float Swing(float speed, float phase = 0) => MathF.Sin(SpeedInLoop(speed, MathF.Tau) * Time + phase);

    /// <summary>Degrees turned at this speed in degrees a second. <paramref name="symmetry"/> is the angle after which the thing looks the same, to which loops are rounded.</summary>
    public float Spin(float speed, float symmetry = 360) => SpeedInLoop(speed, symmetry) * Time;

    /// <summary>The closest speed at which a loop contains a whole number of periods, but at least one. Without a loop the speed itself.</summary>
    float SpeedInLoop(float speed, float period)
    {
        if (Loop == 0)
            return speed;
        var periods = MathF.Max(1, MathF.Round(speed * Loop / period));
        return periods * period / Loop;
    }
}
