namespace Engine;

/// <summary>All chance of the game, drawn on the main thread. The same seed gives the same battle, so the order of draws is part of the rules.</summary>
public static class Chance
{
    static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>A whole number from <paramref name="low"/> up to but without <paramref name="high"/>; <paramref name="low"/> when there is none.</summary>
    public static int Range(int low, int high) => high > low ? random.Next(low, high) : low;

    /// <summary>A real number between the two, both included.</summary>
    public static float Range(float low, float high) => low + (high - low) * Value;

    /// <summary>A real number from 0 to 1, both included.</summary>
    public static float Value => random.Next(0x1000001) / (float)0x1000000;
}
