namespace Players;

/// <summary>When a simulated player plays.</summary>
/// <param name="Sessions">Begin of each session in hours of UTC, and its length. The game's new day begins at 15:00 UTC.</param>
/// <param name="AwayFrom">First day of an absence, 0 for none.</param>
/// <param name="AwayTo">Last day of the absence.</param>
/// <param name="HasBoosts">Whether all boosts run all the time. Even a player who then plays day and night must stay below the server's upper limits.</param>
sealed record Habit(string Name, (double Hour, int Minutes)[] Sessions, int AwayFrom = 0, int AwayTo = 0, bool HasBoosts = false)
{
    public static readonly Habit[] All =
    [
        new("an hour a day", [(19, 60)]),
        new("ten minutes twice a day", [(8, 10), (20, 10)]),
        new("an hour a day, away on days 8 to 14", [(19, 60)], AwayFrom: 8, AwayTo: 14),
        new("two hours a day with all boosts", [(18, 120)], HasBoosts: true),
        // This session ends just before the next day's begins.
        new("two days and nights with all boosts", [(0, 24 * 60 - 10)], AwayFrom: 3, AwayTo: int.MaxValue, HasBoosts: true),
    ];

    public bool IsThere(int day) => day < AwayFrom || day > AwayTo;
}
