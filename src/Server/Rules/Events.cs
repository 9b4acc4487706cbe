using Content.Tables;
using Game;

namespace Server;

/// <summary>The banners of all running events. They get new IDs in each season, because the game recognises new events only by their IDs.</summary>
static class Events
{
    const int IdsPerSeason = 100;

    /// <summary>Length of a season for banners that don't lead to a mode, such as the special attendance.</summary>
    const int Weeks = 2;

    static readonly jEventData[] Banners = TimedModes.Events();

    public static JsonEventData Running(DateTime now) => new()
    {
        items = [.. Banners.Select(row =>
        {
            var banner = RecordMapper.To<jEventData>(row);
            var season = Season.OfWeeks(WeeksOf(row), now);
            banner.ID += season.Number * IdsPerSeason;
            banner.LimitDate = season.End;
            return banner;
        })],
    };

    /// <summary>A banner changes together with the mode that it leads to.</summary>
    static int WeeksOf(jEventData banner) => banner.MoveType switch
    {
        Global.MOVE_SPDG => SpecialDungeon.Weeks,
        Global.MOVE_EVDG => EventDungeon.Weeks,
        Global.MOVE_ARENA => Arena.Weeks,
        _ => Weeks,
    };

    /// <summary>The number of the special attendance, and its gifts, one a day.</summary>
    public static (int Number, jIdLvLBody[] Gifts) SpecialAttendance(DateTime now)
        => (Season.OfWeeks(Weeks, now).Number, Array.Find(Banners, row => row.MoveType == Global.MOVE_ATTENDSP)!.Rewards!.items!);
}
