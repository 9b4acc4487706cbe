using Content.Tables;
using Game;

namespace Server;

/// <summary>The banners of what runs now. Each season has new IDs: the game compares nothing else.</summary>
static class Events
{
    const int Room = 100;

    /// <summary>What a banner leads to.</summary>
    const int ToFeast = 200002, ToArchive = 61, ToArena = 100;

    static readonly jEventData[] Banners = TimedModes.Events();

    public static JsonEventData Running(DateTime now) => new()
    {
        items = [.. Banners.Select(row =>
        {
            var (banner, season) = (Copy.To<jEventData>(row), Season.OfWeeks(row.MoveType is ToArchive or ToArena ? 4 : 2, now));
            banner.ID += season.Number * Room;
            banner.LimitDate = season.End;
            return banner;
        })],
    };

    /// <summary>The special attendance's number and its gifts, one a day.</summary>
    public static (int Number, jIdLvLBody[] Gifts) Feast(DateTime now)
        => (Season.OfWeeks(2, now).Number, Array.Find(Banners, row => row.MoveType == ToFeast)!.Rewards!.items!);
}
