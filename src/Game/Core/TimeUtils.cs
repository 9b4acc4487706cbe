using Engine;

namespace Game;

/// <summary>
/// The game's clock. It follows the server: each reply with a time sets it, and in between it advances every second.
/// The game day begins at midnight of UTC+9, whatever the device's time zone. <see cref="DateTime.MinValue"/>, a date missing in a reply, is ignored.
/// </summary>
public static class TimeUtils
{
    const int DAY1 = 86400;

    /// <summary>Seconds after midnight at which the game begins the new day. By then the server has surely begun it too.</summary>
    const int DayDelay = 3;

    /// <summary>The server's time in UTC, updated every second.</summary>
    public static DateTime DT_Now
    {
        get;
        private set
        {
            field = value;
            setAt = Clock.TimeWithPauses;
        }
    } = Clock.UtcNow;

    /// <summary><see cref="Clock.TimeWithPauses"/> when <see cref="DT_Now"/> was set.</summary>
    static double setAt;

    /// <summary>The next change of characters, shop and pictures. The maximum until the server has sent it.</summary>
    public static DateTime DT_Renew { get; private set; } = DateTime.MaxValue;
    /// <summary>The next change of the coin shop. The maximum until the server has sent it.</summary>
    public static DateTime DT_RenewCoin { get; private set; } = DateTime.MaxValue;

    /// <summary>Seconds until <see cref="DT_Renew"/>.</summary>
    public static int RenewSec { get; private set; } = -1;

    /// <summary>Seconds left of the game day, with <see cref="DayDelay"/>. It is 0 for one second, in which ConnectDBMgr begins the new day.</summary>
    public static int NextDaySec { get; private set; } = DAY1;

    /// <summary>Set when this data is out of date, and reset when it has been renewed.</summary>
    public static bool bRenewChar, bRenewShop, bRenewCoinShop, bRenewImg;

    /// <summary>
    /// The device's difference from UTC in whole hours. Half hours are dropped, and west of UTC also one hour: -5 becomes -4. That does no harm, as the
    /// server only stores the number.
    /// </summary>
    public static readonly int I_Locale = (int)(TimeZoneInfo.Local.GetUtcOffset(DT_Now).TotalHours + 0.4);

    /// <summary>The present time in the time zone of the game day.</summary>
    public static DateTime NowLocal() => DT_Now.AddHours(9);

    /// <summary>The weekday of the game day as a flag of <see cref="Global.Days"/>.</summary>
    public static int GetCurDays() => (int)WeekdayOf(NowLocal());

    static Global.Days WeekdayOf(DateTime date) => (Global.Days)(1 << (int)date.DayOfWeek);

    /// <summary>
    /// Converts weekdays of the game into those of the player's calendar, for the present hour of the day. The game's Friday begins on Thursday at 15:00 UTC,
    /// so in Europe Thursday evening is part of it.
    /// </summary>
    /// <param name="playerTime">The present time in the player's time zone.</param>
    public static Global.Days ToPlayerDays(Global.Days gameDays, DateTime playerTime)
    {
        var playerDays = Global.Days.None;
        for (var daysAhead = 0; daysAhead < 7; daysAhead++)
        {
            if (gameDays.HasFlag(WeekdayOf(NowLocal().AddDays(daysAhead))))
                playerDays |= WeekdayOf(playerTime.AddDays(daysAhead));
        }
        return playerDays;
    }

    public static void AddNowSec1()
    {
        DT_Now = DT_Now.AddSeconds(1);
        if (--NextDaySec < 0)
            NextDaySec = DAY1;
        if (RenewSec > 0)
        {
            RenewSec--;
            MarkRenewalIfDue();
        }
        MarkCoinShopIfDue();
    }

    /// <summary>Converts a <see cref="Clock.TimeWithPauses"/> into the server's time, also within an absence whose seconds aren't counted yet.</summary>
    public static DateTime ServerTimeAt(double time) => DT_Now.AddSeconds(time - setAt);

    public static void SetNetworkTime(DateTime datetime)
    {
        if (datetime == DateTime.MinValue)
            return;
        DT_Now = datetime;
        var now = NowLocal();
        var secondsLeft = (int)Math.Round((now.Date.AddDays(1) - now).TotalSeconds + DayDelay);
        if (secondsLeft <= DayDelay + 1) // 23:59:59 counts as the new day already
            secondsLeft += DAY1;
        // ConnectDBMgr begins the new day when the countdown reaches 0. Around midnight the server's time would set it to a whole day just before that. So a
        // countdown that is about to end runs on.
        var isAroundMidnight = secondsLeft >= DAY1 - 60; // from the last second of the old day on
        var isCountdownEnding = NextDaySec is >= 1 and <= 10;
        var wouldSkipZero = isAroundMidnight && isCountdownEnding;
        if (!wouldSkipZero)
            NextDaySec = secondsLeft;
        SetRenewTime(DT_Renew);
        MarkCoinShopIfDue();
    }

    public static void SetRenewTime(DateTime datetime)
    {
        if (datetime == DateTime.MinValue)
            return;
        DT_Renew = datetime;
        RenewSec = (int)((DT_Renew - DT_Now).TotalSeconds + 0.999); // rounded up; the cast clamps larger numbers to int.MaxValue
        MarkRenewalIfDue();
    }

    public static void SetRenewCoinTime(DateTime datetime)
    {
        if (datetime == DateTime.MinValue)
            return;
        DT_RenewCoin = datetime;
        MarkCoinShopIfDue();
    }

    static void MarkRenewalIfDue()
    {
        if (RenewSec < 1)
            bRenewChar = bRenewShop = bRenewImg = true;
    }

    static void MarkCoinShopIfDue()
    {
        if (DT_RenewCoin <= DT_Now)
            bRenewCoinShop = true;
    }

    public static TimeSpan ToNextDayRemain() => TimeSpan.FromSeconds(NextDaySec);

    /// <summary>Time until the beginning of Sunday.</summary>
    public static TimeSpan ToNextWeekRemain()
    {
        var today = NowLocal().Date;
        return TimeSpan.FromSeconds(SecondsUntil(today.AddDays(7 - (int)today.DayOfWeek)));
    }

    public static int ToNextMonthRemainSec()
    {
        var today = NowLocal().Date;
        return SecondsUntil(today.AddDays(1 - today.Day).AddMonths(1));
    }

    /// <summary>Seconds until the beginning of a day. Based on <see cref="NextDaySec"/>, so that all countdowns on a screen change together.</summary>
    static int SecondsUntil(DateTime day)
    {
        var noonOfNextDay = NowLocal().AddSeconds(NextDaySec + DAY1 / 2); // a few seconds of difference can't change its date, unlike that of midnight
        var daysAfterNext = (day - noonOfNextDay.Date).Days;
        return NextDaySec + daysAfterNext * DAY1;
    }
}
