namespace Server;

/// <summary>
/// Logs the requests of players up to a limit for each of them. Otherwise a single game that sends requests without pause would fill the disk within hours.
/// </summary>
sealed class PlayerLog
{
    /// <summary>Maximum number of characters that are logged about a player in an hour. An hour of play causes 46,000 to 66,000.</summary>
    const int Limit = 200_000;

    readonly HourlyCounts<string> counts = new();

    /// <param name="log">A method of <see cref="Engine.Log"/>.</param>
    /// <param name="user">The player's user. It is empty for requests without a player, which share one limit.</param>
    /// <param name="text">The line.</param>
    public void Write(Action<string> log, string user, string text)
    {
        var count = counts.Add(user, text.Length);
        if (count <= Limit)
            log(text);
        else if (count - text.Length <= Limit)
            log($"Nothing more is logged in this hour about {(user == "" ? "requests without a player" : user)}");
    }
}
