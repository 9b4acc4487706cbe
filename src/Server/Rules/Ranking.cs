namespace Server;

/// <summary>An entry of a ranking: a player or a bot.</summary>
sealed record Entry(string Name, int Level, int Hero, int Score)
{
    /// <summary>The bot's number, 0 for a player.</summary>
    public int Bot { get; init; }

    /// <summary>Strength and party, for rankings that show them.</summary>
    public int Power { get; init; }
    public int[] Party { get; init; } = [];
    public int[] Stars { get; init; } = [];

    /// <summary>The place in the list of the best.</summary>
    public int Place { get; init; }

    public static Entry Of(Standing player) => new(player.Name, player.Level, player.Hero, player.Score)
    {
        Power = player.Power,
        Party = Numbers(player.Party),
        Stars = Numbers(player.Stars),
    };

    public static Entry Of(BotPlayer bot, int score) => new(bot.Name, bot.Level, bot.Hero, score) { Bot = bot.Id, Party = bot.Party };

    static int[] Numbers(string list) => [.. list.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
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

    /// <summary>Number of entries. No score is below 0, so all of the others are above -1.</summary>
    public int Total { get; } = bots.Length + store.CountOthers(name, user, above: -1) + (own == null ? 0 : 1);

    /// <summary>The player's place from 1, -1 for one without a score.</summary>
    public int Place => place ??= (own == null ? -1 : PlaceOf(own.Score)); // kept, because each call reads the database
    int? place;

    public int PlaceOf(int score)
    {
        var better = bots.Count(bot => bot.Score > score) + store.CountOthers(name, user, score);
        if (own?.Score > score)
            better++;
        return 1 + better;
    }

    /// <summary>The best entries. Equal scores share a place, otherwise players would see another place than the one that they are paid for.</summary>
    public IEnumerable<Entry> Best(int count)
    {
        List<Entry> entries = [.. store.BestOthers(name, user, count).Select(Entry.Of), .. bots];
        if (own != null)
            entries.Add(own);
        Entry[] best = [.. entries.OrderByDescending(entry => entry.Score).ThenBy(entry => entry.Name, StringComparer.Ordinal).Take(count)];
        return best.Select(entry => entry with { Place = 1 + Array.FindIndex(best, other => other.Score == entry.Score) });
    }

    /// <summary>Percentage of the ranked players who are as good or better. Rewards depend on it.</summary>
    int Percent => (int)MathF.Ceiling(Place * 100f / Total);

    /// <summary>Whether the player's place, or its percentage, lies in this range.</summary>
    public bool IsWithin(int first, int last, bool isPercent)
    {
        if (Place < 1)
            return false;
        var position = isPercent ? Percent : Place;
        return position >= first && position <= last;
    }
}
