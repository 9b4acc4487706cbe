using System.Text;

namespace Engine;

/// <summary>All scenarios by their labels. They are kept when the scene changes.</summary>
public static class Stories
{
    public const string BundleName = "stories";

    public const string BundleKind = "story";

    static readonly Dictionary<string, StoryLine[]> Known = [];

    public static StoryLine[]? Find(string label) => Known.GetValueOrDefault(label);

    /// <summary>A name or a text of a story: the translation if it begins with $ and a key, otherwise the text itself.</summary>
    public static string Translate(string text) => text.StartsWith('$') ? Label.Translate(text[1..]) : text;

    /// <summary>Adds the scenarios of a script. They replace those with the same labels.</summary>
    public static void Add(string name, string text)
    {
        foreach (var (label, story) in Script.Read(name, text))
            Known[label] = story;
    }

    /// <summary>Adds all scripts of a bundle. A damaged one is left out.</summary>
    public static void Add(Bundle bundle)
    {
        foreach (var item in bundle.Items)
            if (item.Kind == BundleKind)
                World.Guard(() => Add(item.Name, Encoding.UTF8.GetString(item.Data.Span)));
    }
}
