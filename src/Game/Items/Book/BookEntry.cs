namespace Game;

/// <summary>A hero or a relic in the book.</summary>
/// <param name="Index">Index in the table of heroes or of relics.</param>
/// <param name="HasExtraStars">It has more stars than it came with.</param>
public sealed record BookEntry(int Index, string Path, string Name, int Stars, bool IsOwned, bool HasExtraStars = false);
