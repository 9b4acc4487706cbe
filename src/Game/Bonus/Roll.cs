using Engine;

namespace Game;

public static class Roll
{
    /// <summary>True so many times in a hundred.</summary>
    public static bool Percent(int chance) => Chance.Range(0, 100) < chance;

    /// <summary>True so many times in a thousand. Draws also when the outcome is certain, so that the order of draws stays the same.</summary>
    public static bool Thousandths(int chance) => Chance.Range(0, 1000) < chance;
}
