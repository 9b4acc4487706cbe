namespace Game;

/// <summary>Texts for times left and times past, in whole seconds of the server's clock.</summary>
public static partial class StringMgr
{
    const long Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    static long SecondsUntil(DateTime time) => (long)(time - TimeUtils.DT_Now).TotalSeconds;

    /// <summary>Such as "23:59:59". From one day on, the days are added.</summary>
    public static string GetTimeStringDay(long itime)
        => itime < Day
            ? HoursMinutesSeconds(itime)
            : LocalizationText.GetText(Global.FORMAT_TimeDHMS, itime / Day, itime % Day / Hour, itime % Hour / Minute, itime % Minute);

    public static string GetTimeStringDay(TimeSpan ts) => GetTimeStringDay((long)ts.TotalSeconds);
    public static string GetTimeStringDay(DateTime time) => GetTimeStringDay(SecondsUntil(time));

    /// <summary>Such as "23:59:59". From one day on only days and hours, to fit into small places.</summary>
    public static string GetTimeStringHours(DateTime time)
    {
        long left = SecondsUntil(time);
        return left < Day ? HoursMinutesSeconds(left) : LocalizationText.GetText("time_dh", left / Day, left % Day / Hour);
    }

    /// <summary>Such as "23:59:59". From one day on only the days, rounded up.</summary>
    public static string GetTimeString(long itime)
        => itime < Day ? HoursMinutesSeconds(itime) : LocalizationText.GetText("all_daycount", (itime + Day - 1) / Day);

    public static string GetTimeString(double ftime) => GetTimeString((long)Math.Round(ftime));
    public static string GetTimeString(DateTime time) => GetTimeString(SecondsUntil(time));
    public static string GetTimeStringBracket(DateTime time) => $"({GetTimeString(time)})";

    /// <summary>Minutes and seconds such as "5:07", also for more than an hour. "00:00" when no time is left.</summary>
    public static string GetTimeStringMin(long itime) => itime < 1 ? "00:00" : Numbers.Text($"{itime / Minute:#,0}:{itime % Minute:00}");

    /// <summary>Minutes and seconds if less than an hour is left, otherwise as <see cref="GetTimeString(DateTime)"/>.</summary>
    public static string GetTimeStringMin(DateTime time)
    {
        long left = SecondsUntil(time);
        return left < Hour ? GetTimeStringMin(left) : GetTimeString(left);
    }

    /// <summary>How long ago a time was, in the largest unit that fits.</summary>
    public static string GetTimeStringPast(DateTime time)
    {
        if (time >= TimeUtils.DT_Now)
            return LocalizationText.GetText("dtago_now");
        long past = -SecondsUntil(time);
        return past switch
        {
            < Hour => LocalizationText.GetText("dtago_m", past / Minute),
            < Day => LocalizationText.GetText("dtago_h", past / Hour),
            _ => LocalizationText.GetText("dtago_d", past / Day),
        };
    }

    static string HoursMinutesSeconds(long time) => $"{TimeSpan.FromSeconds(Math.Max(time, 0)):hh\\:mm\\:ss}";
}
