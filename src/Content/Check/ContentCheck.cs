using Content.Art.Effects;
using Content.Tables;

namespace Content.Check;

/// <summary>Finds what is broken in the content before anybody plays it.</summary>
public static class ContentCheck
{
    /// <summary>A line for each fault: the place and the cure. Empty when all is well.</summary>
    public static IReadOnlyList<string> Faults() => [.. TextCheck.Faults(), .. TableCheck.Faults(GameTables.SystemData()), .. EffectCheck.Faults()];
}
