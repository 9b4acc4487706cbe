namespace Server;

/// <summary>An entry of a ranking: a player or a bot.</summary>
/// <param name="Rival">The bot's number, 0 for a player.</param>
sealed record Entry(int Rival, string Name, int Level, int Hero, int Score, int Power, int[] Party, int[] Stars)
{
    public Entry(Standing player)
        : this(0, player.Name, player.Level, player.Hero, player.Score, player.Power, Ids(player.Party), Ids(player.Stars)) { }

    /// <summary>The place in the list of the best.</summary>
    public int Place { get; init; }

    static int[] Ids(string list) => [.. list.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
}

/// <summary>A ranking as one player sees it, with players and bots in one list. Of many players only those that are shown are read.</summary>
/// <param name="store">Holds the other players.</param>
/// <param name="name">Name of the ranking.</param>
/// <param name="user">The user to whom the player's own entry belongs.</param>
/// <param name="bots">The bots with their scores of today.</param>
/// <param name="own">The player's own entry; null before his first score.</param>
sealed class Ranking(Store store, string name, string user, Entry[] bots, Entry? own)
{
    public Entry[] Bots => bots;

    public int Total { get; } = bots.Length + store.CountOthers(name, user, above: -1) + (own == null ? 0 : 1);

    /// <summary>The player's place from 1, -1 for one without a score.</summary>
    public int Place { get; } = own == null ? -1 : PlaceOf(store, name, user, bots, own, own.Score);

    public int PlaceOf(int score) => PlaceOf(store, name, user, bots, own, score);

    static int PlaceOf(Store store, string name, string user, Entry[] bots, Entry? own, int score)
        => 1 + bots.Count(bot => bot.Score > score) + store.CountOthers(name, user, score) + (own?.Score > score ? 1 : 0);

    /// <summary>The best entries. Equal scores share a place, otherwise players would see another place than the one that they are paid for.</summary>
    public IEnumerable<Entry> Best(int count)
    {
        Entry[] best = [.. store.BestOthers(name, user, count).Select(player => new Entry(player)).Concat(bots).Concat(own == null ? [] : [own])
            .OrderByDescending(entry => entry.Score).ThenBy(entry => entry.Name, StringComparer.Ordinal).Take(count)];
        return best.Select(entry => entry with { Place = 1 + Array.FindIndex(best, other => other.Score == entry.Score) });
    }

    /// <summary>Percentage of the ranked players who are as good or better. Rewards depend on it.</summary>
    int Percent => (int)MathF.Ceiling(Place * 100f / Total);

    public bool IsWithin(int first, int last, bool isPercent) => Place > 0 && (isPercent ? Percent : Place) is var at && at >= first && at <= last;
}
