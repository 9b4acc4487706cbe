using Engine;

namespace Content.Build;

/// <summary>When the game fetches a bundle. The pack of a built-in resource has no effect.</summary>
public enum Pack { AtStart, SpecialDungeon, Content, Animations, Voices }

/// <summary>A file to make: a bundle, or a plain file.</summary>
/// <param name="Name">Path of the file within its folder of the content host, such as "char/110000".</param>
/// <param name="Sources">Beginnings of the source paths that the file depends on. After a change in any of them it is made anew.</param>
sealed record BundleRecipe(string Name, Pack Pack, string[] Sources, Func<IEnumerable<BundleItem>> Make)
{
    /// <summary>
    /// Other data that the file depends on, such as the recipe of a picture. It is compared as text, so use strings, records, or tuples of them.
    /// </summary>
    public object? Data { get; init; }

    /// <summary>Whether the content host serves the bytes as they are, not as a bundle.</summary>
    public bool IsPlain { get; init; }

    /// <summary>Hash of everything that the file depends on.</summary>
    public string Version => field ??= SourceSums.HashOf(Sources, $"{Name} {Data}");
}
