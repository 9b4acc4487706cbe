using Engine;

namespace Game.Tests.Core;

/// <summary>The program as a whole: its clock, its pauses and its ends.</summary>
public class RunTests : Online
{
    LocalNotifications notes = null!;

    static SingleMgr Run => SingleMgr.Instance;

    [SetUp]
    public void Start()
    {
        Services.Notifications = notes = new();
        SaveFile.Folder = Directory.CreateTempSubdirectory().FullName;
        World.Root.Add(new ConnectDBReadMgr());
        DataMgr.playData = new() { PlayerName = "me" };
        Run.Init();
        SingleMgr.SetLogin(true);
        Preferences.SetText("signin.id", "user");
        Services.SignIn = new ServerSignIn(Global.PRE_URL);
    }

    [TearDown]
    public void Clear()
    {
        DataMgr.bLoad = false;
        SaveFile.Close();
        Directory.Delete(SaveFile.Folder!, true);
    }

    [Test]
    public void Tick_counts_play_time_and_refreshes_the_token_after_20_minutes()
    {
        var start = TimeUtils.DT_Now;
        for (var second = 0; second < 1200; second++)
            Run.Tick();
        Assert.That(DataMgr.Instance.HasFreshToken);
        Run.Tick();
        Assert.That((DataMgr.Instance.iRefreshUserToken, DataMgr.playData.PlayTime.ToString()), Is.EqualTo((DataMgr.N_Loading, "1201")));
        Assert.That(TimeUtils.DT_Now - start, Is.EqualTo(TimeSpan.FromSeconds(1201)));
    }

    [Test]
    public void An_exception_in_an_EachSecond_action_doesnt_stop_the_others()
    {
        var first = SingleMgr.EachSecond[0];
        var last = SingleMgr.EachSecond[^1];
        var counted = 0;
        (SingleMgr.EachSecond[0], SingleMgr.EachSecond[^1]) = (() => throw new InvalidOperationException("broken"), () => counted++);
        Run.Tick();
        Run.Tick();
        (SingleMgr.EachSecond[0], SingleMgr.EachSecond[^1]) = (first, last);
        Assert.That((counted, Logged.Count(line => line.Contains("broken"))), Is.EqualTo((2, 2)));
    }

    [Test]
    public void The_clock_is_synchronised_each_minute_until_the_server_refuses()
    {
        Reply("{\"serverTime\":\"2030-01-01 00:00:00\"}");
        Refuse(12);
        Refuse(15);
        Pass(60.1);
        Wait(() => TimeUtils.DT_Now.Year == 2030);
        Pass(60.1);
        Wait(() => Logged.Any(line => line.Contains("12, why")));
        Pass(60.1);
        Wait(() => Asked.Count == 3);
        Pass(200);
        Assert.That((Asked.Count, Messages.Count), Is.EqualTo((3, 0)), "the player sees no message about the failures");
    }

    [TestCase(false)]
    [TestCase(true, TestName = "A pause on the game screen plans one notification")]
    public void A_pause_plans_one_notification_and_a_resume_refreshes_the_token(bool isInGame)
    {
        if (isInGame)
            World.Root.Add(new NotifyMgr());
        World.Frame();
        Run.Play();
        World.Pause();
        Assert.That(notes.Planned, Is.EqualTo(new Notification[] { new(TimeUtils.ToNextDayRemain(), "msg_localpushtitle001", "msg_localpushbody001") }));
        World.Resume();
        Assert.That((notes.Planned.Count, DataMgr.Instance.iRefreshUserToken), Is.EqualTo((0, DataMgr.N_Loading)));
        Preferences.SetInt(Global.PREFS_PushOff, 1);
        World.Pause();
        Assert.That(notes.Planned, Is.Empty, "the player has turned notifications off");
    }

    [Test]
    public void The_clock_moves_on_during_a_pause()
    {
        World.Frame();
        Run.Play();
        var left = Clock.UtcNow;
        TimeUtils.SetNetworkTime(left);
        World.RunFrames(1, seconds: 8 * 3600);
        Assert.That((TimeUtils.DT_Now - left).TotalHours, Is.EqualTo(8).Within(0.01));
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
        Run.GameFinishWithSave();
        Assert.That((ConnectDBMgr.GetPlayData().PlayerName, Clock.Scale, CoverMgr.IsCoverOn(), World.IsOver), Is.EqualTo(("me", 0f, true, false)));
        World.RunFrames(5);
        Assert.That(World.IsOver);
    }

    [Test]
    public void The_server_can_end_the_game_during_a_request()
    {
        ConnectDBMgr.curMgr!.Run(new Request<JsonTimeData>(Global.URL_Time) { Covers = true }.Send());
        DataMgr.CheckMessageDataS(Global.MDK_Kill, "");
        Assert.That((Messages.Single(), CoverMgr.IsCoverOn(), Clock.Scale), Is.EqualTo(("msg_killforce", false, 0f)));
        Button!();
        World.RunFrames(6);
        Assert.That(World.IsOver);
    }

    [Test]
    public void Progress_is_saved_before_the_exit_message_opens()
    {
        DataMgr.bLoad = true;
        var saved = "";
        Dialogs.OpenOn(Screen, (message, _, _) => saved = $"{message} {ConnectDBMgr.GetPlayData().PlayerName}");
        DataMgr.CheckMessageDataS(Global.MDK_Exit, "");
        Assert.That(saved, Is.EqualTo("msg_exitforce me"));
    }

    [TestCase(720, 1280, 720, 1280)]
    [TestCase(1080, 2400, 720, 1600)]
    [TestCase(1000, 1000, 1280, 1280)]
    [TestCase(1920, 1080, 2276, 1280)]
    public void Screens_are_never_narrower_or_lower_than_the_reference(int width, int height, int uiWidth, int uiHeight)
    {
        SingleMgr.CalcUISize(width, height);
        var size = (SingleMgr.UIWidth, SingleMgr.UIHeight, SingleMgr.UIHeightRatio);
        SingleMgr.CalcUISize();
        Assert.That(size, Is.EqualTo((uiWidth, uiHeight, (float)uiHeight / height)));
    }
}
