using Engine;

namespace Content.Build;

/// <summary>When the game fetches a bundle.</summary>
public enum Pack { AtStart, SpecialDungeon, Content, Animations, Voices }

/// <summary>One bundle to make.</summary>
/// <param name="Name">Its path on the content host.</param>
/// <param name="Sources">Folders of our sources that shape it; a change in any of them makes it anew.</param>
/// <param name="Data">What else shapes it, such as its recipe.</param>
sealed record Parcel(string Name, Pack Pack, string[] Sources, object? Data, Func<IEnumerable<BundleItem>> Make)
{
    /// <summary>Served as it is, not in a bundle.</summary>
    public bool IsPlain { get; init; }

    /// <summary>The same as long as nothing that shapes the bundle changes.</summary>
    public string Version => field ??= SourceSums.Of(Sources, $"{Name} {Data}");
}
