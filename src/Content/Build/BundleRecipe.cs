using Engine;

namespace Content.Build;

/// <summary>When the game fetches a bundle.</summary>
public enum Pack { AtStart, SpecialDungeon, Content, Animations, Voices }

/// <summary>A file to make: a bundle, or a plain file.</summary>
/// <param name="Name">Its path on the content host.</param>
/// <param name="Sources">Beginnings of the source paths that it depends on. A change in any of them makes it anew.</param>
/// <param name="Data">Other data that it depends on, such as its recipe.</param>
sealed record BundleRecipe(string Name, Pack Pack, string[] Sources, object? Data, Func<IEnumerable<BundleItem>> Make)
{
    /// <summary>Whether the content host serves it as it is, not as a bundle.</summary>
    public bool IsPlain { get; init; }

    /// <summary>Hash of everything that it depends on.</summary>
    public string Version => field ??= SourceSums.Of(Sources, $"{Name} {Data}");
}
