using Content.Tables;
using Game;

namespace Server;

/// <summary>The banners of all running events. They get new IDs in each season, because the game recognises new events only by their IDs.</summary>
static class Events
{
    const int IdsPerSeason = 100;

    /// <summary>Length of a season for banners that don't lead to a mode, and of a special attendance.</summary>
    const int Weeks = 2;

    static readonly jEventData[] Banners = TimedModes.Events();

    public static JsonEventData Running(Player player, DateTime now) => new()
    {
        items = [.. Banners.Where(row => IsOpenTo(player, row)).Select(row =>
        {
            var banner = RecordMapper.To<jEventData>(row);
            var season = row.MoveType == Global.MOVE_ATTENDSP ? SpecialAttendance(player, now) : Season.OfWeeks(WeeksOf(row), now);
            banner.ID += season.Number * IdsPerSeason;
            banner.LimitDate = season.End;
            return banner;
        })],
    };

    /// <summary>Whether the player can enter what the banner announces. The arena is closed until he reaches its first land.</summary>
    static bool IsOpenTo(Player player, jEventData banner) => banner.MoveType != Global.MOVE_ARENA || player.Play.MaxWorldmap >= PvpMgr.UnlockingLand;

    /// <summary>A banner changes together with the mode that it leads to.</summary>
    static int WeeksOf(jEventData banner) => banner.MoveType switch
    {
        Global.MOVE_SPDG => SpecialDungeon.Weeks,
        Global.MOVE_EVDG => EventDungeon.Weeks,
        Global.MOVE_ARENA => Arena.Weeks,
        _ => Weeks,
    };

    /// <summary>The gifts of a special attendance, one a day.</summary>
    public static jIdLvLBody[] SpecialGifts { get; } = Array.Find(Banners, row => row.MoveType == Global.MOVE_ATTENDSP)!.Rewards!.items!;

    /// <summary>
    /// The special attendance that runs for the player, or the one that the next check begins. It lasts two weeks from its first gift, so that a player who
    /// begins late in a season can get the last gift, too. Its number is that of the season in which it has begun.
    /// </summary>
    public static Season SpecialAttendance(Player player, DateTime now)
    {
        var season = Season.OfWeeks(Weeks, now);
        var hasNoStart = player.FeastStart == 0 && player.FeastSeason == season.Number;
        if (hasNoStart) // it began before starts were stored, and ends with its season
            return season;
        const int days = Weeks * 7;
        var today = Calendar.DayOf(now);
        var isRunning = today >= player.FeastStart && today < player.FeastStart + days;
        var firstDay = isRunning ? player.FeastStart : today;
        var start = Calendar.StartOf(firstDay);
        return new(Season.OfWeeks(Weeks, start).Number, start, Calendar.StartOf(firstDay + days));
    }
}
