using Engine;

namespace Server;

/// <summary>How the server's time is derived from the device's clock.</summary>
sealed class TimeKept
{
    [Key] public int ID;
    /// <summary>The latest time that was given to any request.</summary>
    public DateTime Latest;
    /// <summary>Days by which the server's time is ahead of the device's clock.</summary>
    public int Ahead;
}

/// <summary>
/// The server's time, which never goes back by more than a day. A player may set the clock of his own machine back, or correct one that was wrong. Days, waits
/// and offers that were counted by the old clock would then stand still until that time is reached again. The server's time stays ahead of the clock instead.
/// </summary>
partial class Store
{
    static readonly TimeSpan TimeSaveInterval = TimeSpan.FromMinutes(10);

    readonly Lock timeLock = new();
    readonly TimeKept time;
    DateTime savedTime;

    /// <summary>Returns the present time in whole seconds, as times are sent. Notes it in <see cref="time"/>, and sometimes in the database.</summary>
    public DateTime ReadTime()
    {
        DateTime deviceTime = new(Clock.UtcNow.Ticks / TimeSpan.TicksPerSecond * TimeSpan.TicksPerSecond);
        DateTime now;
        lock (timeLock)
        {
            var ahead = DaysAhead(deviceTime);
            now = deviceTime.AddDays(ahead);
            time.Latest = now > time.Latest ? now : time.Latest;
            var mustSave = ahead != time.Ahead || time.Latest - savedTime >= TimeSaveInterval;
            if (!mustSave)
                return now;
            time.Ahead = ahead;
            savedTime = time.Latest;
        }
        db.Run(SqlDatabase.UpsertOf(time)); // outside the lock, because whoever holds the database may be waiting for the time
        return now;
    }

    /// <summary>
    /// The days to add to the device's clock, so that the time doesn't go back by more than a day. They are whole ones, so that a day still begins at the usual
    /// hour. Smaller steps back are accepted, otherwise the server would go ahead by a day when somebody corrects his clock by a minute. They are rounded,
    /// not rounded up: otherwise each start with an old date could take the server a day further ahead, until the right date seems too old.
    /// </summary>
    int DaysAhead(DateTime deviceTime)
    {
        if (GoesBackByADayAtMost(daysAhead: 0))
            return 0;
        if (GoesBackByADayAtMost(time.Ahead))
            return time.Ahead;
        var missingDays = (time.Latest - deviceTime).TotalDays;
        return (int)Math.Round(missingDays);

        bool GoesBackByADayAtMost(int daysAhead) => time.Latest - deviceTime.AddDays(daysAhead) <= TimeSpan.FromDays(1);
    }
}
