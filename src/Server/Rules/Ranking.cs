namespace Server;

/// <summary>Somebody in a ranking: a player or a neighbour.</summary>
/// <param name="Rival">The neighbour's number, 0 for a player.</param>
sealed record Entry(int Rival, string Name, int Level, int Hero, int Score, int Power, int[] Party, int[] Stars);

/// <summary>Players and neighbours in one list, the best first.</summary>
sealed class Ranking
{
    public Ranking(IEnumerable<Entry> others, Entry? own)
    {
        Entries = [.. others.Concat(own == null ? [] : [own]).OrderByDescending(entry => entry.Score)];
        Place = own == null ? -1 : Array.IndexOf(Entries, own) + 1;
    }

    public Entry[] Entries { get; }

    /// <summary>The player's place from 1, -1 for one without a score.</summary>
    public int Place { get; }

    public int Total => Entries.Length;

    /// <summary>Percent of the ranked players who are as good or better, as rewards count it.</summary>
    public int Percent => (int)MathF.Ceiling(Place * 100f / Total);

    public bool IsWithin(int first, int last, bool isPercent) => Place > 0 && (isPercent ? Percent : Place) is var at && at >= first && at <= last;
}
