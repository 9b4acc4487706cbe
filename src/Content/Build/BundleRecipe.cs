using Engine;

namespace Content.Build;

/// <summary>When the game fetches a bundle.</summary>
public enum Pack { AtStart, SpecialDungeon, Content, Animations, Voices }

/// <summary>A file to make: a bundle, or a plain file.</summary>
/// <param name="Name">Its path on the content host.</param>
/// <param name="Sources">Beginnings of the source paths that it depends on. A change in any of them makes it anew.</param>
sealed record BundleRecipe(string Name, Pack Pack, string[] Sources, Func<IEnumerable<BundleItem>> Make)
{
    /// <summary>Other data that it depends on, such as the recipe of a picture.</summary>
    public object? Data { get; init; }

    /// <summary>Whether the content host serves it as it is, not as a bundle.</summary>
    public bool IsPlain { get; init; }

    /// <summary>Hash of everything that it depends on.</summary>
    public string Version => field ??= SourceSums.Of(Sources, $"{Name} {Data}");
}
