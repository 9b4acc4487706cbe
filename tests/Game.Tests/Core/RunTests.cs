/*
 * Drives SingleMgr through its seconds, pauses and ends, with a signed-in player named "me" and a
 * save folder that Start creates and Clear deletes. Tests of the regular work call Tick or let
 * time pass, tests of pauses use World.Pause, World.Resume or one very long frame, and tests of
 * the ends run frames until World.IsQuitting is set. Much of the state is static, so whatever a
 * test changes there must be put back for the tests after it.
 */
using Engine;
using static Game.eErrorCode;

namespace Game.Tests.Core;

/// <summary>The program as a whole: its clock, its pauses and its ends.</summary>
public class RunTests : OnlineTests
{
    /// <summary>
    /// The same object that Start puts into Services, so Planned shows what the program has
    /// planned. It is new for each test.
    /// </summary>
    LocalNotifications notifications = null!;

    static SingleMgr Program => SingleMgr.Instance;

    [SetUp]
    public void Start()
    {
        Services.Notifications = notifications = new();
        SaveFolder.Create();
        World.Root.Add(new ConnectDBReadMgr());
        DataMgr.playData = new() { PlayerName = "me" };
        Program.Init();
        SingleMgr.SetLogin(true);
        RememberSignIn();
    }

    [TearDown]
    public void Clear()
    {
        // Two tests set this static flag to save a loaded player, and later tests mustn't inherit
        // it.
        DataMgr.bLoad = false;
        SaveFolder.Delete();
    }

    [Test]
    public void Tick_counts_play_time_and_refreshes_the_token_after_20_minutes()
    {
        var start = TimeUtils.DT_Now;
        for (var second = 0; second < 20 * 60; second++)
            Program.Tick();
        // After 1200 ticks the token still counts as fresh. The next tick, the 1201st, starts the
        // refresh, hence the 1201 seconds below.
        Assert.That(DataMgr.Instance.HasFreshToken);
        Program.Tick();
        Assert.That(DataMgr.Instance.iRefreshUserToken, Is.EqualTo(DataMgr.N_Loading));
        Assert.That(DataMgr.playData.PlayTime.ToString(), Is.EqualTo("1201"));
        Assert.That(TimeUtils.DT_Now - start, Is.EqualTo(TimeSpan.FromSeconds(1201)));
    }

    [Test]
    public void An_exception_in_an_EachSecond_action_doesnt_stop_the_others()
    {
        // The first action throws and the last one counts, so a count shows that the loop went on
        // after the exception. Two ticks show that the broken action stays in the list. Both
        // entries are restored before the assertions, so that a failure leaves the list intact.
        var (first, last) = (SingleMgr.EachSecond[0], SingleMgr.EachSecond[^1]);
        var calls = 0;
        SingleMgr.EachSecond[0] = () => throw new InvalidOperationException("broken");
        SingleMgr.EachSecond[^1] = () => calls++;
        Program.Tick();
        Program.Tick();
        (SingleMgr.EachSecond[0], SingleMgr.EachSecond[^1]) = (first, last);
        Assert.That(calls, Is.EqualTo(2));
        Assert.That(Logged.Count(line => line.Contains("broken")), Is.EqualTo(2));
    }

    [Test]
    public void The_clock_is_synchronised_each_minute_until_the_server_refuses()
    {
        // One reply for each minute: a time, an error after which the clock tries again, and the
        // code that ends the tries.
        PrepareReply("{\"serverTime\":\"2030-01-01 00:00:00\"}");
        PrepareRefusal(ERROR_503_INVALID_SERVER_DATA);
        PrepareRefusal(ERROR_503_NEW_CLIENT);
        PassTime(60.1);
        WaitUntil(() => TimeUtils.DT_Now.Year == 2030);
        PassTime(60.1);
        WaitUntil(() => Logged.Any(line => line.Contains($"{(int)ERROR_503_INVALID_SERVER_DATA}, server's reason")));
        PassTime(60.1);
        WaitUntil(() => Requests.Count == 3);
        // Long enough for three more tries, if there were any.
        PassTime(200);
        Assert.That(Requests, Has.Count.EqualTo(3), "there is no further try after ERROR_503_NEW_CLIENT");
        Assert.That(Messages, Is.Empty, "the player sees no message about the failures");
    }

    [TestCase(false)]
    [TestCase(true, TestName = "Two planners leave one notification")]
    public void A_pause_plans_one_notification_and_a_resume_refreshes_the_token(bool hasNotifyMgr)
    {
        if (hasNotifyMgr)
            World.Root.Add(new NotifyMgr());
        World.Frame();
        Program.Play(); // as when the game screen opens
        World.Pause();
        // Worked out while the clock still stands at the moment of the pause, since the
        // notification holds the time left until the next day.
        Notification expected = new(TimeUtils.ToNextDayRemain(), "msg_localpushtitle001", "msg_localpushbody001");
        Assert.That(notifications.Planned, Is.EqualTo(new[] { expected }));
        World.Resume();
        Assert.That(notifications.Planned, Is.Empty);
        Assert.That(DataMgr.Instance.iRefreshUserToken, Is.EqualTo(DataMgr.N_Loading));
        Preferences.SetInt(Global.PREFS_PushOff, 1);
        World.Pause();
        Assert.That(notifications.Planned, Is.Empty, "the player has turned notifications off");
    }

    [Test]
    public void The_clock_moves_on_during_a_pause()
    {
        World.Frame();
        Program.Play(); // as when the game screen opens
        var pauseTime = Clock.UtcNow;
        // Sets the game's clock equal to the device's, so that the difference below comes from the
        // long frame alone.
        TimeUtils.SetNetworkTime(pauseTime);
        World.RunFrames(1, seconds: 8 * 3600); // the first frame after the pause is as long as that
        Assert.That((TimeUtils.DT_Now - pauseTime).TotalHours, Is.EqualTo(8).Within(0.01));
    }

    [Test]
    public void A_crash_is_written_down()
    {
        CrashReportInit.WriteReport(SaveFile.Folder!, new InvalidOperationException("the lamp fell"));
        Assert.That(File.ReadAllText(Path.Combine(SaveFile.Folder!, "crash.txt")), Does.Contain(Global.GetGameVersion()).And.Contain("the lamp fell"));
        CrashReportInit.WriteReport(Path.Combine(SaveFile.Folder!, "gone"), "x"); // must not throw either when the folder is missing
    }

    [Test]
    public void GameFinishWithSave_saves_and_ends_the_game()
    {
        DataMgr.bLoad = true;
        Program.GameFinishWithSave();
        Assert.That(ConnectDBMgr.GetPlayData().PlayerName, Is.EqualTo("me"));
        Assert.That((Clock.Scale, CoverMgr.IsCoverOn()), Is.EqualTo((0f, true)));
        // The progress is already saved, but the program quits only some frames later.
        Assert.That(World.IsQuitting, Is.False);
        World.RunFrames(5);
        Assert.That(World.IsQuitting);
    }

    [Test]
    public void The_server_can_end_the_game_during_a_request()
    {
        // No reply is prepared, so the request is still underway with its cover on when the
        // server's message comes. The cover must go, or it would lie over the dialog.
        Screen.Run(new Request<JsonTimeData>(Global.URL_Time) { Covers = true }.Send());
        DataMgr.CheckMessageDataS(Global.MDK_Kill, "");
        Assert.That(Messages.Single(), Is.EqualTo("msg_killforce"));
        Assert.That((CoverMgr.IsCoverOn(), Clock.Scale), Is.EqualTo((false, 0f)));
        DialogButton!();
        World.RunFrames(6);
        Assert.That(World.IsQuitting);
    }

    [Test]
    public void Progress_is_saved_before_the_exit_message_opens()
    {
        DataMgr.bLoad = true;
        string? shown = null, savedName = null;
        // Reads the save file at the moment the message opens. If the save came later, savedName
        // wouldn't be "me".
        Dialogs.Register(Screen, (message, _, _) =>
        {
            shown = message;
            savedName = ConnectDBMgr.GetPlayData().PlayerName;
        });
        DataMgr.CheckMessageDataS(Global.MDK_Exit, "");
        Assert.That(shown, Is.EqualTo("msg_exitforce"));
        Assert.That(savedName, Is.EqualTo("me"));
    }

    /// <summary>
    /// The window is scaled until it is at least 720 wide and 1280 high. 1080 x 2400 is divided by
    /// 1.5, which gives 720 x 1600. 1920 x 1080 is too low, so its height becomes 1280 and its
    /// width 1920 * 1280 / 1080 = 2275.6, rounded to 2276.
    /// </summary>
    [TestCase(720, 1280, 720, 1280)]
    [TestCase(1080, 2400, 720, 1600)]
    [TestCase(1000, 1000, 1280, 1280)]
    [TestCase(1920, 1080, 2276, 1280)]
    public void Screens_are_never_narrower_or_lower_than_the_reference(int windowWidth, int windowHeight, int uiWidth, int uiHeight)
    {
        SingleMgr.CalcUISize(windowWidth, windowHeight);
        // Copied before the reset below, which overwrites these static values.
        var size = (SingleMgr.UIWidth, SingleMgr.UIHeight, SingleMgr.UIHeightRatio);
        SingleMgr.CalcUISize(); // back to the usual size, for other tests
        Assert.That(size, Is.EqualTo((uiWidth, uiHeight, (float)uiHeight / windowHeight)));
    }
}
