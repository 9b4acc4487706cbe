using Engine;

namespace Game;

/// <summary>
/// The timelines of all effects. They are embedded in the program, because battles read the times of hits from them, also those that aren't
/// drawn. The pictures come from the battle's art.
/// </summary>
public static class EffectBook
{
    public const string Skills = "skills", Marks = "marks", Moments = "moments";

    /// <summary>Name of the embedded resource.</summary>
    public const string Path = "Battle/effects";

    static Dictionary<(string Set, string Name), EffectData>? all;

    /// <param name="set">Which of the three sets. A skill and a mark may share a name.</param>
    public static EffectData? Of(string set, string name) => (all ??= Read())?.GetValueOrDefault((set, name));

    static Dictionary<(string, string), EffectData>? Read()
    {
        if (!Resources.Has(Path))
            return null;
        Bundle file = new(Resources.Bytes(Path));
        EffectData[] Set(string name) => EffectData.Read(file, name);
        foreach (var fault in EffectRules.Faults(Set(Skills), Set(Marks)))
            Log.Error($"Effect {fault}");
        return new[] { Skills, Marks, Moments }.SelectMany(set => Set(set).Select(effect => (set, effect)))
            .ToDictionary(one => (one.set, one.effect.Name), one => one.effect);
    }
}
