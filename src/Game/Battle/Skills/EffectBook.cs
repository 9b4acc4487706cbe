using Engine;

namespace Game;

/// <summary>
/// The timelines of all effects. They are embedded in the program, because battles read the times of hits from them, also those that aren't
/// drawn. The pictures come from the battle's art.
/// </summary>
public static class EffectBook
{
    /// <summary>The three sets: effects of skills, marks on units, and short effects that are played once, such as that of a hit.</summary>
    public const string Skills = "skills", Marks = "marks", Moments = "moments";

    /// <summary>Name of the embedded resource.</summary>
    public const string Path = "Battle/effects";

    static Dictionary<(string Set, string Name), EffectData>? all;

    /// <param name="set">Which of the three sets. A skill and a mark may share a name.</param>
    public static EffectData? DataOf(string set, string name) => (all ??= Read())?.GetValueOrDefault((set, name));

    static Dictionary<(string, string), EffectData>? Read()
    {
        if (!Resources.Has(Path))
            return null;
        Bundle file = new(Resources.Bytes(Path));
        foreach (var fault in EffectRules.Faults(EffectData.Read(file, Skills), EffectData.Read(file, Marks)))
            Log.Error($"Effect {fault}");
        Dictionary<(string, string), EffectData> effects = [];
        foreach (var set in new[] { Skills, Marks, Moments })
            foreach (var effect in EffectData.Read(file, set))
                effects.Add((set, effect.Name), effect);
        return effects;
    }
}
