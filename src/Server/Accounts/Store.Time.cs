using Engine;

namespace Server;

/// <summary>How the server's time goes on from the device's clock.</summary>
sealed class TimeKept
{
    [Key] public int ID;
    /// <summary>The latest time that was told.</summary>
    public DateTime Latest;
    /// <summary>By so many days it is ahead of the device.</summary>
    public int Ahead;
}

/// <summary>
/// The time of all players. On their own machine they may set the clock as they like, or put one right that was wrong: what was counted by the
/// old clock would then lie far ahead, and days, waits and offers stand still until it is reached. So the time never goes back by more than a day.
/// </summary>
partial class Store
{
    /// <summary>So often it is written down.</summary>
    static readonly TimeSpan BetweenNotes = TimeSpan.FromMinutes(10);

    readonly Lock timeLock = new();
    readonly TimeKept time;
    DateTime noted;

    /// <summary>In whole seconds, as times travel.</summary>
    public DateTime Now
    {
        get
        {
            DateTime device = new(Clock.UtcNow.Ticks / TimeSpan.TicksPerSecond * TimeSpan.TicksPerSecond), now;
            lock (timeLock)
            {
                var ahead = DaysAhead(device);
                now = device.AddDays(ahead);
                time.Latest = now > time.Latest ? now : time.Latest;
                if (ahead == time.Ahead && time.Latest - noted < BetweenNotes)
                    return now;
                (time.Ahead, noted) = (ahead, time.Latest);
            }
            db.Run(SqlDatabase.UpsertOf(time)); // outside: who waits for the database may hold it, and ask for the time
            return now;
        }
    }

    /// <summary>Whole days, so that each still begins at the hour to which the player is used; none as soon as the device's clock can do without.</summary>
    int DaysAhead(DateTime device)
    {
        bool IsFine(int days) => time.Latest - device.AddDays(days) <= TimeSpan.FromDays(1);
        return IsFine(0) ? 0 : IsFine(time.Ahead) ? time.Ahead : (int)Math.Ceiling((time.Latest - device).TotalDays);
    }
}
