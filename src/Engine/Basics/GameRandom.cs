namespace Engine;

/// <summary>
/// Random numbers of the whole game, drawn on the main thread. The same seed gives the same battle as long as the order of the draws stays the same.
/// </summary>
public static class GameRandom
{
    static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>
    /// A random whole number from <paramref name="low"/> up to but not including <paramref name="high"/>; <paramref name="low"/> if there is none.
    /// </summary>
    public static int Range(int low, int high) => high > low ? random.Next(low, high) : low;

    /// <summary>A random real number between the two, both included.</summary>
    public static float Range(float low, float high) => low + (high - low) * Value;

    /// <summary>As many steps between 0 and 1 as a float can tell apart.</summary>
    const int Steps = 1 << 24;

    /// <summary>A random real number from 0 to 1, both included.</summary>
    public static float Value => random.Next(Steps + 1) / (float)Steps;
}
