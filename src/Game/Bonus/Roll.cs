using Engine;

namespace Game;

public static class Roll
{
    public static bool Percent(int chance) => GameRandom.Range(0, 100) < chance;

    /// <summary>True with a chance in thousandths. Draws a number even if the result is certain, so that all later draws stay the same.</summary>
    public static bool Thousandths(int chance) => GameRandom.Range(0, 1000) < chance;
}
