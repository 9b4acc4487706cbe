using System.Text;
using Engine;

namespace Content.Texts;

/// <summary>The stories, a script for each land and for each other occasion.</summary>
public static class StoryBook
{
    const string Folder = "Stories/";

    public static IEnumerable<(string Name, string Text)> Scripts =>
        from name in typeof(StoryBook).Assembly.GetManifestResourceNames()
        where name.StartsWith(Folder, StringComparison.Ordinal)
        select (name[Folder.Length..], Read(name));

    /// <summary>For download.</summary>
    public static IEnumerable<BundleItem> Items => Scripts.Select(script => new BundleItem(script.Name, Stories.Kind, Encoding.UTF8.GetBytes(script.Text)));

    static string Read(string resource)
    {
        using StreamReader reader = new(typeof(StoryBook).Assembly.GetManifestResourceStream(resource)!);
        return reader.ReadToEnd();
    }
}
