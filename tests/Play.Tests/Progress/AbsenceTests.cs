using Engine;
using Game;

namespace Play.Tests.Progress;

/// <summary>Errands earn while time passes, whether the game runs or not. Each second must be paid exactly once.</summary>
class AbsenceTests : Playing
{
    const int Night = 8 * 3600;

    protected override bool KillsProgram => true;

    static readonly Dictionary<string, Action<AbsenceTests>> Absences = new()
    {
        ["put aside"] = _ =>
        {
            World.Pause();
            World.Resume();
            World.RunFrames(1, seconds: Night); // the first frame after a pause counts all its time
        },
        ["closed"] = test =>
        {
            World.Pause();
            test.Kill(TimeSpan.FromSeconds(Night));
        },
        ["closed during an ad"] = test =>
        {
            World.Pause(by: test); // as an advertisement does
            Newcomer.PutAside(TimeSpan.FromSeconds(Night), isPausedFirst: true);
            SaveAll(); // as the end of the program does
            test.Kill();
        },
        ["killed"] = test => test.Kill(TimeSpan.FromSeconds(Night)),
        ["closed again at the title"] = test =>
        {
            test.newcomer.Kill(TimeSpan.FromSeconds(Night)); // starts the program without the game screen
            SaveAll();
            test.Kill();
        },
    };

    static IEnumerable<string> AbsenceNames => Absences.Keys;

    [Test, Pairwise]
    public void Each_second_is_paid_once(
        [ValueSource(nameof(AbsenceNames))] string first, [Values(0, 1, 40)] int framesBetween, [ValueSource(nameof(AbsenceNames))] string second)
    {
        ChangePlayer(player => (player.Quests[0].Level, player.Quests[0].AutoReward) = (100_000, true)); // what battles earn is next to nothing beside it
        SaveAll();
        var (cycleSeconds, goldPerCycle) = (DataMgr.questDataList[0].RewardTime, QuestMgr.curMgr!.Items[0].Reward);
        var (startTime, goldBefore) = (Clock.UtcNow, Player.GameGold);
        Absences[first](this);
        World.RunFrames(framesBetween);
        Absences[second](this);
        World.RunFrames(1);
        var cyclesDue = (long)((Clock.UtcNow - startTime).TotalSeconds / cycleSeconds);
        var cyclesPaid = BigInteger.ToInt64((Player.GameGold - goldBefore) / goldPerCycle);
        Assert.That(cyclesPaid, Is.EqualTo(cyclesDue).Within(2), "each start begins a new cycle");
    }

    [TestCase(9, "")]
    [TestCase(10, "goPopupMsgTime")]
    public void Only_absences_of_ten_minutes_or_more_are_reported(int minutes, string popup)
    {
        UseTimeMgr.curMgr!.SetBoostTime(Global.STYPE_BOOST_Accel5, TimeUtils.DT_Now.AddMinutes(15), bads: false);
        Newcomer.PutAside(TimeSpan.FromMinutes(minutes), isPausedFirst: true);
        World.RunFrames(2 * World.FrameRate);
        Until(() => !IsDailyCheckRunning);
        World.RunFrames(2 * World.FrameRate);
        Assert.That(ShownPopups, Is.EqualTo(popup));
        Assert.That(UseTimeMgr.curMgr.GetLimitTimeSpdLevel() - TimeUtils.DT_Now, Is.EqualTo(TimeSpan.FromMinutes(15 - minutes)), "boosts go on during an absence");
    }

    /// <summary>
    /// A sleeping machine may wake up for a moment by itself. The window about the absence must then add up the parts, also if it had opened.
    /// </summary>
    [Test]
    public void Absences_in_a_row_are_reported_in_one_summary([Values(0, 60)] int framesBetween)
    {
        for (var hour = 0; hour < 3; hour++)
        {
            Newcomer.PutAside(TimeSpan.FromHours(1), isPausedFirst: true);
            World.RunFrames(framesBetween);
        }
        Until(() => ShownPopups == "goPopupMsgTime");
        Assert.That(Texts, Has.Member("03:00:00"));
        Click("all_ok");
        World.RunFrames(2 * World.FrameRate);
        Assert.That(ShownPopups, Is.Empty);
        Newcomer.PutAside(TimeSpan.FromHours(1), isPausedFirst: true);
        Until(() => ShownPopups != "");
        Assert.That(Texts, Has.Member("01:00:00"));
    }

    [Test]
    public void An_absence_of_weeks_brings_a_gift([Values] bool isKilled)
    {
        const int MailsOfGift = 2; // diamonds and tickets
        for (var absence = 1; absence <= 2; absence++)
        {
            if (isKilled)
                Kill(TimeSpan.FromDays(15));
            else
                Newcomer.PutAside(TimeSpan.FromDays(15), isPausedFirst: true);
            Until(() => ShownPopups == "goPopupComeback", eachFrame: () =>
            {
                if (ShownPopups != "goPopupComeback")
                    Screen.CloseAllPopup(); // other windows of a new day open before it
            });
            Screen.CloseAllPopup();
            StartDailyCheck();
            World.RunFrames(5 * World.FrameRate);
            Assert.That((ShownPopups, CountMails("comeback_title")), Is.EqualTo(("", MailsOfGift * absence)), "the next check of the same day brings no further gift");
        }
    }

    [Test]
    public void No_summary_opens_after_a_sign_out()
    {
        Newcomer.PutAside(TimeSpan.FromHours(1), isPausedFirst: true);
        Click("all_ok");
        ConnectDBMgr.SSignOut(LogoutMgr.LOGOUT_MULTI);
        World.RunFrames(2 * World.FrameRate);
        Assert.That(ShownPopups, Is.Empty);
    }
}
