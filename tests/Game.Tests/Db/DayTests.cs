using System.Text;
using Engine;

namespace Game.Tests.Db;

/// <summary>The regular work of each second, saves and uploads, and the daily request to the server.</summary>
public class DayTests : OnlineTests
{
    /// <summary>Noon in the game's time zone.</summary>
    static readonly DateTime Noon = new(2030, 5, 1, 3, 0, 0);

    /// <summary>Loads a player who was away for two hours.</summary>
    [SetUp]
    public void Load()
    {
        SaveFolder.Create();
        ConnectDBMgr.CreateAllTable();
        Preferences.SetInt("updateall", DataMgr.UPDATE_ALL); // this isn't the first start on the device, which would reset the preferences
        DataMgr.LoadBaseData();
        DataMgr.bLoad = true;
        (DataMgr.charDataList, DataMgr.questDataList) = ([], []);
        TimeUtils.SetNetworkTime(Noon);
        DataMgr.playData.LatestConnectN = Noon.AddHours(-2);
        ConnectDBMgr.SetAbsenceStart();
    }

    [TearDown]
    public void Forget()
    {
        Network.IsReachable = true;
        DataMgr.ForgetPlayer();
        (DataMgr.charDataList, DataMgr.questDataList) = (null, null);
        DataMgr.eventDungeon = new() { ID = -1 }; // there is none
        SaveFolder.Delete();
    }

    /// <summary>Prepares the reply to a daily check.</summary>
    /// <param name="change">Changes the reply, which otherwise names no new day and no events.</param>
    void PrepareDayReply(Action<JsonAttendData>? change = null)
    {
        JsonAttendData day = new()
        {
            attendData = new() { AttendDateTime = Noon },
            playData = new(),
            playShopDatas = new() { items = [] },
            sysShopDatas = [],
            ServerDateTime = Noon,
        };
        change?.Invoke(day);
        PrepareReply(Encoding.UTF8.GetString(Json.WriteWithoutNulls(day)));
    }

    /// <summary>Adds the manager, which begins with a daily check.</summary>
    static ConnectDBMgr AddManager()
    {
        var manager = World.Root.Add(new ConnectDBMgr());
        World.RunFrames(1);
        return manager;
    }

    /// <summary>Does the regular work of some seconds.</summary>
    static void WorkForSeconds(int count)
    {
        for (var second = 0; second < count; second++)
            ConnectDBMgr.SLoopShopEvent();
    }

    [Test]
    public void A_daily_check_during_a_sign_out_doesnt_change_the_next_save_file()
    {
        PrepareDayReply();
        var manager = AddManager();
        // The player signs out as soon as the check has written to the save file, while it may still be running.
        WaitUntil(() => !manager.IsAttendChecking() || ConnectDBMgr.GetPlayData().LatestConnect == Noon);
        manager.SignOut(LogoutMgr.LOGOUT_SELF);
        ConnectDBMgr.UpdateEquipData(new() { ABox = 7 }, bnothread: true); // the next player's boxes
        World.RunFrames(9);
        Assert.That(ConnectDBMgr.GetEquipData().ABox, Is.EqualTo(7));
    }

    [Test]
    public void An_absence_is_measured_by_the_servers_clock_and_then_uploaded()
    {
        PrepareDayReply();
        PrepareReply(new ErrorCodeMsg()); // to the upload
        var manager = AddManager();
        WaitUntil(() => !manager.IsAttendChecking());
        Assert.That(Logged, Has.Some.Contains("2030-05-01 01:00:00 - 2030-05-01 03:00:00 : 02:00:00"));
        ConnectDBMgr.UpdateDataAndTime();
        Assert.That(ConnectDBMgr.GetPlayData().LatestConnectN, Is.EqualTo(Noon), "the absence is paid until now, and never again");
        PassTime(6); // the upload comes five seconds after the check
        WaitUntil(() => Requests.Count == 2);
        Assert.That(Requests[1], Does.Contain(Global.URL_MainDaily));
    }

    /// <summary>The player is present and the party fights, so this time must not be paid as an absence.</summary>
    [Test]
    public void Waiting_for_the_network_is_no_absence()
    {
        Network.IsReachable = false;
        AddManager();
        PassTime(900);
        var paidAbsences = Logged.Count(line => line.StartsWith("C_CalcOfflineTime", StringComparison.Ordinal));
        Assert.That(paidAbsences, Is.EqualTo(1), "only the one before the start");
    }

    [Test]
    public void Every_other_failed_daily_check_is_reported()
    {
        var manager = AddManager();
        FailCheck();
        Assert.That(Messages, Is.Empty);
        ConnectDBMgr.SProcessAtResume();
        FailCheck();
        Assert.That(Messages.Single(), Is.EqualTo("msg_networknst\n(9: server's reason)"));
        Assert.That(Requests, Has.Count.EqualTo(2 * 3));

        void FailCheck()
        {
            for (var i = 0; i < 3; i++)
                PrepareRefusal(eErrorCode.ERROR_503_INVALID_DATA);
            PassTimeUntil(() => !manager.IsAttendChecking());
        }
    }

    [Test]
    public void After_a_rollback_the_player_can_repeat_the_daily_check()
    {
        DataMgr.dailyData.ReinCnt = 4;
        PrepareDayReply(day => day.isRollback = day.isNewAttend = true);
        var manager = AddManager();
        WaitUntil(() => !manager.IsAttendChecking());
        Assert.That(Messages.Single(), Is.EqualTo("msg_attendself"));
        Assert.That(DataMgr.dailyData.ReinCnt, Is.EqualTo(4), "the new day hasn't begun yet");
        PrepareDayReply(day => day.isNewAttend = true);
        ConnectDBMgr.SProcessAttendSelf();
        WaitUntil(() => !manager.IsAttendChecking());
        Assert.That(DataMgr.dailyData.ReinCnt, Is.Zero);
    }

    [Test]
    public void The_players_state_is_uploaded_before_the_server_ends_the_game()
    {
        PrepareDayReply();
        AddManager();
        WaitUntil(() => Requests.Count == 1); // otherwise the daily request could come after the upload
        PrepareReply(new ErrorCodeMsg());
        DataMgr.CheckMessageDataS(Global.MDK_Exit, "");
        Assert.That(Messages.Single(), Is.EqualTo("msg_exitforce"));
        Assert.That(CoverMgr.IsCoverOn());
        PassTime(1.1); // the upload waits for a second
        WaitUntil(() => !CoverMgr.IsCoverOn());
        Assert.That(Requests[^1], Does.Contain(Global.URL_MainDaily));
    }

    [Test]
    public void The_summary_of_an_absence_opens_after_the_daily_check([Values("same day", "new day without rewards", "refused")] string reply)
    {
        var screen = World.Root.Add(new GameUIMgr { Managers = { new GameMgr(new BattleMgr()) { Active = false } } });
        for (var i = 0; i < 3; i++) // a refused check is repeated
            if (reply == "refused")
                PrepareRefusal(eErrorCode.ERROR_503_INVALID_DATA);
            else
                PrepareDayReply(day => day.isNewAttend = reply != "same day");
        var manager = AddManager();
        PassTimeUntil(() => !manager.IsAttendChecking());
        Assert.That(screen.Popups.Where(popup => popup.Active).Select(popup => popup.Name), Is.EqualTo(new[] { "goPopupMsgTime" }));
    }

    [Test]
    public void Saves_run_every_second_and_minute_and_uploads_every_five_minutes()
    {
        PrepareDayReply();
        var manager = AddManager();
        WaitUntil(() => !manager.IsAttendChecking());
        for (var minute = 1; minute <= 5; minute++)
        {
            DataMgr.playData.Stage = minute + 1;
            DataMgr.equipData.ABox = minute;
            WorkForSeconds(1);
            Assert.That(ConnectDBMgr.GetPlayData().Stage, Is.EqualTo(minute + 1), "the stage is saved within a second");
            WorkForSeconds(58);
            Assert.That(ConnectDBMgr.GetEquipData().ABox, Is.EqualTo(minute - 1), "the boxes aren't saved yet");
            Assert.That(Requests, Has.Count.EqualTo(1), "only the first daily check");
            WorkForSeconds(1);
            World.RunFrames(12, seconds: 0); // the save is spread over some frames
            Assert.That(ConnectDBMgr.GetEquipData().ABox, Is.EqualTo(minute));
        }
        WaitUntil(() => Requests.Count == 3); // a daily check and an upload, in any order
        Assert.That(Requests.Skip(1).Count(request => request.Contains(Global.URL_MainDaily)), Is.EqualTo(1));
    }

    [Test]
    public void A_new_day_resets_daily_counters_and_events()
    {
        jEvDgStageData[] stages = [new()];
        DataMgr.eventDungeon = new() { ID = 7, DgJoinMax = 1 }; // 1 entry is left
        DataMgr.evDgStageList = stages;
        DataMgr.dailyData.ReinCnt = 4;
        DataMgr.AdsDiaCnt = 4;
        DataMgr.playDreamSlotData = new() { IsDailyCoin = 1 };
        PrepareDayReply(day => AddEvent(day, id: 7));
        var manager = AddManager();
        WaitUntil(() => !manager.IsAttendChecking());
        Assert.That(DataMgr.eventDungeon.DgJoinMax, Is.EqualTo(1), "the same day replaces nothing, since the player may be in the event dungeon");
        Assert.That(DataMgr.dailyData.ReinCnt, Is.EqualTo(4));

        ReportNewDay(attendCount: 0, attendContCount: 6);
        Assert.That(DataMgr.eventDungeon.DgJoinMax, Is.EqualTo(5));
        Assert.That(DataMgr.evDgStageList, Is.SameAs(stages), "the event goes on");
        Assert.That((DataMgr.dailyData.ReinCnt, ConnectDBMgr.GetDailyData().ReinCnt), Is.EqualTo((0, 0)));
        Assert.That((DataMgr.AdsDiaCnt, DataMgr.playDreamSlotData.IsDailyCoin), Is.EqualTo((0, 0)));
        Assert.That((DataMgr.playData.AttendCount, DataMgr.playData.AttendContCount), Is.EqualTo((1, 6)), "attendance counts from 1");

        (DataMgr.dailyData.ReinCnt, DataMgr.eventDungeon.DgJoinMax) = (2, 4);
        ReportNewDay(attendCount: 1); // the same day once more: the game has counted its 0 as 1
        Assert.That((DataMgr.dailyData.ReinCnt, DataMgr.eventDungeon.DgJoinMax), Is.EqualTo((2, 4)), "a day that is reported twice counts once");
        Assert.That(DataMgr.playData.ConnectCount, Is.EqualTo(1), "ConnectCount is the number of days played");

        ReportNewDay(attendCount: 2);
        Assert.That(DataMgr.dailyData.ReinCnt, Is.Zero, "the next day");
        Assert.That(DataMgr.playData.ConnectCount, Is.EqualTo(2));

        RunDailyCheck(day => AddEvent(day, id: 8));
        Assert.That(DataMgr.eventDungeon.ID, Is.EqualTo(8), "another event replaces the one before");
        Assert.That(DataMgr.evDgStageList, Has.Length.EqualTo(2));
        RunDailyCheck(_ => { });
        Assert.That(DataMgr.eventDungeon.ID, Is.EqualTo(-1), "without an event in the reply there is none any more");

        // The server says that a new day has begun, and the event of before goes on.
        void ReportNewDay(int attendCount, int attendContCount = 0) => RunDailyCheck(day =>
        {
            AddEvent(day, id: 7);
            day.isNewAttend = true;
            (day.playData!.AttendCount, day.playData.AttendContCount) = (attendCount, attendContCount);
        });

        void RunDailyCheck(Action<JsonAttendData> change)
        {
            PrepareDayReply(change);
            ConnectDBMgr.SProcessAtResume();
            WaitUntil(() => !manager.IsAttendChecking());
        }

        static void AddEvent(JsonAttendData day, int id)
        {
            day.evDgData = new() { ID = id, DgJoinMax = 5 };
            day.evDgStageDatas = new() { items = [new(), new()] };
            day.evDgRewDatas = new() { items = [new()] };
        }
    }
}
