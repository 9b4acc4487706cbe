using System.Collections.Concurrent;
using Game;

namespace Server;

/// <summary>
/// Invented players, so that nobody plays alone. They are computed from the number of their season: they keep names, levels and heroes as long as it lasts, and
/// their score climbs a little every day.
/// </summary>
/// <param name="Id">Their number, from 1.</param>
/// <param name="Share">Where their score ends, between the lowest (0) and the highest (1).</param>
sealed record BotPlayer(int Id, string Name, int Level, float Share, int[] Party)
{
    const int Count = 100;

    static readonly string[]
        NameStarts = ["Mira", "Toma", "Elo", "Sanna", "Ruk", "Ilse", "Bram", "Noor", "Kaya", "Piet", "Yuna", "Otis", "Lin", "Vera", "Joss", "Hana", "Emre", "Tilda", "Rafe", "Suri"],
        NameEnds = ["", "88", "_x", "Moon", "Fox", "Lamp", "Tide", "77", "Star", "Crow", "Sky", "Jr", "Mint", "42", "Ash", "Owl", "Rain", "Pip"];

    public static string[] PossibleNames => [.. from first in NameStarts from last in NameEnds select first + last];

    public int Hero => Party[0];

    static readonly ConcurrentDictionary<(int Season, int Kind), BotPlayer[]> Cache = [];

    /// <param name="season">The season for which they are made.</param>
    /// <param name="kind">A number for the ranking, so that each has its own bots.</param>
    public static BotPlayer[] Of(Season season, int kind) => Cache.GetOrAdd((season.Number, kind), Make);

    static BotPlayer[] Make((int Season, int Kind) seed)
    {
        Random random = new(seed.Season * 31 + seed.Kind);
        var heroes = MasterData.Tables.charDatas!.Select(row => row.ID).ToArray();
        var names = PossibleNames;
        random.Shuffle(names);
        return [.. Enumerable.Range(1, Count).Select(id =>
        {
            // Many have a share near the middle, a few a much higher one.
            var share = (random.NextSingle() + random.NextSingle() + random.NextSingle()) / 3;
            random.Shuffle(heroes);
            var level = 1 + (int)(share * share * 60); // up to 60, most of them low
            return new BotPlayer(id, names[id], level, share, [.. heroes.Take(PartyChar.Size)]);
        })];
    }

    /// <param name="firstDayShare">How much of the way from the lowest score to their final one they have covered on the first day.</param>
    public int ScoreAt(Season season, DateTime now, int lowest, int highest, float firstDayShare = 0.7f)
    {
        // The final score is reached on the last day, because the prizes depend on it.
        var (first, last) = (Calendar.DayOf(season.Start), Calendar.DayOf(season.End) - 1);
        var passed = Math.Clamp((float)(Calendar.DayOf(now) - first) / (last - first), 0, 1);
        var reachedShare = firstDayShare + (1 - firstDayShare) * passed;
        var finalScoreAboveLowest = (highest - lowest) * Share;
        return lowest + (int)(finalScoreAboveLowest * reachedShare);
    }
}
