namespace Server;

/// <summary>
/// The game's calendar. Days begin at midnight in UTC+9. Days, weeks (from Sunday) and months are plain numbers that grow by one. Events follow each other
/// without a gap and begin with a day, so that the first check of that day brings them to the game.
/// </summary>
static class Calendar
{
    const int HoursAheadOfUtc = 9;

    public static int DayOf(DateTime time) => DateOnly.FromDateTime(time.AddHours(HoursAheadOfUtc)).DayNumber;

    public static DateTime StartOf(int day) => DateOnly.FromDayNumber(day).ToDateTime(default).AddHours(-HoursAheadOfUtc);

    public static int WeekOf(int day) => (day + 1) / 7; // day 0 was a Monday, so week 0 began on the Sunday before, day -1

    public static DateTime StartOfWeek(int week) => StartOf(week * 7 - 1);

    public static int MonthOf(int day)
    {
        var date = DateOnly.FromDayNumber(day);
        return date.Year * 12 + date.Month - 1;
    }

    /// <summary>The weekday as tables write it: Sunday 1 to Saturday 64.</summary>
    public static int WeekdayFlag(int day) => 1 << ((day + 1) % 7);

    public static DateTime NextDay(DateTime time) => StartOf(DayOf(time) + 1);

    public static DateTime NextWeek(DateTime time) => StartOfWeek(WeekOf(DayOf(time)) + 1);
}

/// <summary>One of the events of a kind, which follow each other. Its number is also its ID.</summary>
readonly record struct Season(int Number, DateTime Start, DateTime End)
{
    /// <summary>The running season of a kind that changes every so many weeks.</summary>
    public static Season OfWeeks(int weeks, DateTime now) => OfWeeks(weeks, Calendar.WeekOf(Calendar.DayOf(now)) / weeks);

    public static Season OfWeeks(int weeks, int number)
        => new(number, Calendar.StartOfWeek(number * weeks), Calendar.StartOfWeek((number + 1) * weeks));

    public static Season OfMonth(DateTime now) => OfMonth(Calendar.MonthOf(Calendar.DayOf(now)));

    public static Season OfMonth(int number) => new(number, StartOfMonth(number), StartOfMonth(number + 1));

    static DateTime StartOfMonth(int number) => Calendar.StartOf(new DateOnly(number / 12, number % 12 + 1, 1).DayNumber);
}
