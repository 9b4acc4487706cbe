namespace Game.Tests.Core;

public class TimeUtilsTests
{
    /// <summary>Sets the clock to a time in the game's time zone, UTC+9.</summary>
    static void SetGameTime(string time)
    {
        TimeUtils.SetNetworkTime(DateTime.Parse(time).AddHours(-9));
        TimeUtils.SetRenewTime(TimeUtils.DT_Now.AddDays(1));
        TimeUtils.SetRenewCoinTime(TimeUtils.DT_Now.AddDays(1));
        TimeUtils.bRenewChar = TimeUtils.bRenewShop = TimeUtils.bRenewImg = TimeUtils.bRenewCoinShop = false;
    }

    static void PassSeconds(int count)
    {
        for (var second = 0; second < count; second++)
            TimeUtils.AddNowSec1();
    }

    const int Hour = 3600, Day = 24 * Hour;

    /// <param name="secondsLeft">Seconds until the next day.</param>
    [TestCase("2026-05-02 12:00:00", 12 * Hour + 3)]
    [TestCase("2026-05-02 23:59:59", Day + 1 + 3, TestName = "the last second counts as the new day")]
    [TestCase("2026-05-02 00:00:00", Day + 3)]
    public void The_day_ends_three_seconds_after_midnight(string time, int secondsLeft)
    {
        SetGameTime(time);
        TimeUtils.SetNetworkTime(DateTime.MinValue); // a reply without a time changes nothing
        Assert.That(TimeUtils.NextDaySec, Is.EqualTo(secondsLeft));
    }

    [Test]
    public void The_countdown_restarts_after_the_end_of_a_day()
    {
        SetGameTime("2026-05-02 23:59:58");
        PassSeconds(5);
        Assert.That(TimeUtils.NextDaySec, Is.Zero);
        PassSeconds(1);
        Assert.That(TimeUtils.NextDaySec, Is.EqualTo(Day));
        Assert.That(TimeUtils.NowLocal(), Is.EqualTo(new DateTime(2026, 5, 3, 0, 0, 4)));
    }

    /// <summary>The server sets the clock once a minute, which can skip the seconds around midnight.</summary>
    [TestCase("2026-05-02 23:59:59")]
    [TestCase("2026-05-03 00:00:02")]
    [TestCase("2026-05-03 00:00:05")]
    public void A_day_ends_also_when_its_last_seconds_are_skipped(string time)
    {
        SetGameTime("2026-05-02 23:59:50");
        PassSeconds(9);
        TimeUtils.SetNetworkTime(DateTime.Parse(time).AddHours(-9));
        PassSeconds(4);
        Assert.That(TimeUtils.NextDaySec, Is.Zero);
        TimeUtils.SetNetworkTime(TimeUtils.DT_Now); // the next time from the server sets the countdown anew
        Assert.That(TimeUtils.NextDaySec, Is.GreaterThan(Day - 60), "the next day has begun");
    }

    [Test]
    public void Renewals_fall_due_once()
    {
        SetGameTime("2026-05-02 12:00:00");
        TimeUtils.SetRenewTime(TimeUtils.DT_Now.AddSeconds(1.5));
        TimeUtils.SetRenewCoinTime(TimeUtils.DT_Now.AddSeconds(1));
        Assert.That(TimeUtils.RenewSec, Is.EqualTo(2), "1.5 seconds are rounded up");
        Assert.That((TimeUtils.bRenewChar, TimeUtils.bRenewCoinShop), Is.EqualTo((false, false)));
        PassSeconds(1);
        Assert.That((TimeUtils.bRenewChar, TimeUtils.bRenewCoinShop), Is.EqualTo((false, true)));
        PassSeconds(1);
        Assert.That(TimeUtils.bRenewChar && TimeUtils.bRenewShop && TimeUtils.bRenewImg);
        TimeUtils.bRenewChar = false;
        PassSeconds(1);
        Assert.That(TimeUtils.bRenewChar, Is.False, "it falls due only once");
    }

    /// <summary>2026-05-02 is a Saturday, and the month ends on a Sunday. Weeks begin on Sundays.</summary>
    /// <param name="daysOfWeek">Whole days from the end of this day to the end of the week.</param>
    /// <param name="daysOfMonth">Whole days from the end of this day to the end of the month.</param>
    /// <param name="secondsOfDay">Seconds that are left of this day.</param>
    [TestCase("2026-05-02 12:00:00", 0, 29, 12 * Hour + 3)]
    [TestCase("2026-05-03 00:00:00", 7, 29, 3, TestName = "the old day's last seconds")]
    [TestCase("2026-05-03 00:30:00", 6, 28, Day - Hour / 2 + 3)]
    [TestCase("2026-05-31 00:05:00", 6, 0, Day - 5 * 60 + 3)]
    [TestCase("2026-12-31 23:59:59", 2, 0, 1 + 3, TestName = "here the last second still counts as the old day")]
    public void Weeks_and_months_end_with_a_day(string time, int daysOfWeek, int daysOfMonth, int secondsOfDay)
    {
        SetGameTime(time);
        Assert.That(TimeUtils.ToNextWeekRemain().TotalSeconds, Is.EqualTo(daysOfWeek * Day + secondsOfDay));
        Assert.That(TimeUtils.ToNextMonthRemainSec(), Is.EqualTo(daysOfMonth * Day + secondsOfDay));
    }

    [Test]
    public void The_weekday_is_that_of_the_games_time_zone()
    {
        TimeUtils.SetNetworkTime(new(2026, 5, 1, 15, 0, 0)); // a Friday elsewhere
        Assert.That((Global.Days)TimeUtils.GetCurDays(), Is.EqualTo(Global.Days.Saturday));
    }

    /// <param name="utcOffset">The player's difference from UTC in hours.</param>
    /// <param name="hour">The hour at which the player plays.</param>
    /// <param name="weekday">The player's weekday on which the game's Friday is found at this hour.</param>
    [TestCase(1, 8, Global.Days.Friday, TestName = "Berlin, morning")]
    [TestCase(1, 20, Global.Days.Thursday, TestName = "Berlin, evening")]
    [TestCase(-8, 6, Global.Days.Friday, TestName = "Los Angeles, morning")]
    [TestCase(-8, 20, Global.Days.Thursday, TestName = "Los Angeles, evening")]
    [TestCase(9, 8, Global.Days.Friday, TestName = "Seoul, morning")]
    [TestCase(9, 20, Global.Days.Friday, TestName = "Seoul, evening")]
    public void Weekdays_follow_the_players_calendar(int utcOffset, int hour, Global.Days weekday)
    {
        for (var day = 1; day <= 7; day++)
        {
            DateTime playerTime = new(2027, 1, day, hour, 0, 0);
            TimeUtils.SetNetworkTime(playerTime.AddHours(-utcOffset));
            Assert.That(TimeUtils.ToPlayerDays(Global.Days.Friday, playerTime), Is.EqualTo(weekday));
            var namesToday = $"{weekday}" == $"{playerTime.DayOfWeek}";
            var isOpen = TimeUtils.GetCurDays() == (int)Global.Days.Friday;
            Assert.That(namesToday, Is.EqualTo(isOpen), "what is closed never names today");
        }
    }
}
