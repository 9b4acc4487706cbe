using System.Text;
using Engine;

namespace Game.Tests.Db;

/// <summary>The regular work of each second, saves and uploads, and the daily request to the server.</summary>
public class DayTests : Online
{
    /// <summary>Noon in the game's time zone.</summary>
    static readonly DateTime Noon = new(2030, 5, 1, 3, 0, 0);

    [SetUp]
    public void Load()
    {
        SaveFile.Folder = Directory.CreateTempSubdirectory().FullName;
        ConnectDBMgr.CreateAllTable();
        Preferences.SetInt("updateall", DataMgr.UPDATE_ALL);
        DataMgr.LoadBaseData();
        (DataMgr.bLoad, DataMgr.charDataList, DataMgr.questDataList) = (true, [], []);
        TimeUtils.SetNetworkTime(Noon);
        DataMgr.playData.LatestConnectN = Noon.AddHours(-2);
        ConnectDBMgr.TakeAbsence();
    }

    [TearDown]
    public void Forget()
    {
        Network.IsReachable = true;
        DataMgr.ForgetPlayer();
        (DataMgr.charDataList, DataMgr.questDataList, DataMgr.eventDungeon) = (null, null, new() { ID = -1 });
        SaveFile.Close();
        Directory.Delete(SaveFile.Folder!, true);
    }

    void ReplyDay(Action<JsonAttendData>? fill = null)
    {
        JsonAttendData day = new()
        {
            attendData = new() { AttendDateTime = Noon },
            playData = new(),
            playShopDatas = new() { items = [] },
            sysShopDatas = [],
            ServerDateTime = Noon,
        };
        fill?.Invoke(day);
        Reply(Encoding.UTF8.GetString(Json.WriteSparse(day)));
    }

    ConnectDBMgr Begin()
    {
        var manager = World.Root.Add(new ConnectDBMgr());
        World.RunFrames(1);
        return manager;
    }

    static void Seconds(int count)
    {
        for (; count > 0; count--)
            ConnectDBMgr.SLoopShopEvent();
    }

    [Test]
    public void A_daily_check_during_a_sign_out_doesnt_change_the_next_save_file()
    {
        ReplyDay();
        var manager = Begin();
        Wait(() => !manager.IsAttendChecking() || ConnectDBMgr.GetPlayData().LatestConnect == Noon);
        manager.SignOut(LogoutMgr.LOGOUT_SELF);
        ConnectDBMgr.UpdateEquipData(new() { ABox = 7 }, bnothread: true);
        World.RunFrames(9);
        Assert.That(ConnectDBMgr.GetEquipData().ABox, Is.EqualTo(7));
    }

    [Test]
    public void An_absence_is_measured_by_the_servers_clock_and_then_uploaded()
    {
        ReplyDay();
        Reply(new ErrorCodeMsg());
        var manager = Begin();
        Wait(() => !manager.IsAttendChecking());
        Assert.That(Logged, Has.Some.Contains("2030-05-01 01:00:00 - 2030-05-01 03:00:00 : 02:00:00"));
        ConnectDBMgr.UpdateDataAndTime();
        Assert.That(ConnectDBMgr.GetPlayData().LatestConnectN, Is.EqualTo(Noon), "paid once");
        Pass(6);
        Wait(() => Asked.Count == 2);
        Assert.That(Asked[1], Does.Contain(Global.URL_MainDaily));
    }

    /// <summary>The player is present and the party fights, so this time must not be paid as an absence.</summary>
    [Test]
    public void Waiting_for_the_network_is_no_absence()
    {
        Network.IsReachable = false;
        Begin();
        Pass(900);
        Assert.That(Logged.Count(line => line.StartsWith("C_CalcOfflineTime", StringComparison.Ordinal)), Is.EqualTo(1));
    }

    [Test]
    public void Every_second_failed_daily_check_is_reported()
    {
        var manager = Begin();
        for (var run = 0; run < 2; run++)
        {
            if (run > 0)
                ConnectDBMgr.SProcessAtResume();
            for (var attempt = 0; attempt < 3; attempt++)
                Refuse(9);
            Wait(() =>
            {
                World.RunFrames(1, seconds: 0.02); // passes the pauses between retries
                return !manager.IsAttendChecking();
            });
            Assert.That(Messages, Has.Count.EqualTo(run));
        }
        Assert.That((Asked.Count, Messages.Single()), Is.EqualTo((6, "msg_networknst\n(9: why)")));
    }

    [Test]
    public void SProcessAttendSelf_fetches_a_day_that_was_held_back()
    {
        DataMgr.dailyData.ReinCnt = 4;
        ReplyDay(day => day.isRollback = day.isNewAttend = true);
        var manager = Begin();
        Wait(() => !manager.IsAttendChecking());
        Assert.That((Messages.Single(), DataMgr.dailyData.ReinCnt), Is.EqualTo(("msg_attendself", 4)));
        ReplyDay(day => day.isNewAttend = true);
        ConnectDBMgr.SProcessAttendSelf();
        Wait(() => !manager.IsAttendChecking());
        Assert.That(DataMgr.dailyData.ReinCnt, Is.Zero);
    }

    [Test]
    public void The_players_state_is_uploaded_before_the_server_ends_the_game()
    {
        ReplyDay();
        Begin();
        Wait(() => Asked.Count == 1); // otherwise the daily request could come after the upload
        Reply(new ErrorCodeMsg());
        DataMgr.CheckMessageDataS(Global.MDK_Exit, "");
        Assert.That((Messages.Single(), CoverMgr.IsCoverOn()), Is.EqualTo(("msg_exitforce", true)));
        Pass(1.1);
        Wait(() => !CoverMgr.IsCoverOn());
        Assert.That(Asked[^1], Does.Contain(Global.URL_MainDaily));
    }

    [TestCase(false)]
    [TestCase(true, TestName = "The summary opens on a new day without rewards")]
    [TestCase(null, TestName = "The summary opens when the server refuses")]
    public void The_summary_of_an_absence_opens_after_the_daily_check(bool? isNewDay)
    {
        var screen = World.Root.Add(new GameUIMgr { Managers = { new GameMgr(new BattleMgr()) { Active = false } } });
        for (var attempt = 0; attempt < 3; attempt++)
            if (isNewDay is { } isNew)
                ReplyDay(day => day.isNewAttend = isNew);
            else
                Refuse(9);
        var manager = Begin();
        Wait(() =>
        {
            World.RunFrames(1, seconds: WebRequest.IsAnyOpen ? 0 : 0.02);
            return !manager.IsAttendChecking();
        });
        Assert.That(screen.Popups.Where(popup => popup.Active).Select(popup => popup.Name), Is.EqualTo(new[] { "goPopupMsgTime" }));
    }

    [Test]
    public void Saves_run_every_second_and_minute_and_uploads_every_five_minutes()
    {
        ReplyDay();
        var manager = Begin();
        Wait(() => !manager.IsAttendChecking());
        for (var minute = 1; minute <= 5; minute++)
        {
            (DataMgr.playData.Stage, DataMgr.equipData.ABox) = (minute + 1, minute);
            Seconds(1);
            Assert.That(ConnectDBMgr.GetPlayData().Stage, Is.EqualTo(minute + 1));
            Seconds(58);
            Assert.That((ConnectDBMgr.GetEquipData().ABox, Asked.Count), Is.EqualTo((minute - 1, 1)));
            Seconds(1);
            World.RunFrames(12, seconds: 0);
            Assert.That(ConnectDBMgr.GetEquipData().ABox, Is.EqualTo(minute));
        }
        Wait(() => Asked.Count == 3);
        Assert.That(Asked.Skip(1).Select(asked => asked.Contains(Global.URL_MainDaily)), Is.EquivalentTo(new[] { false, true }));
    }

    [Test]
    public void A_new_day_resets_daily_counters_and_events()
    {
        jEvDgStageData[] stages = [new()];
        (DataMgr.eventDungeon, DataMgr.evDgStageList) = (new() { ID = 7, DgJoinMax = 1 }, stages);
        (DataMgr.dailyData.ReinCnt, DataMgr.AdsDiaCnt) = (4, 4);
        DataMgr.playDreamSlotData = new() { IsDailyCoin = 1 };
        ReplyDay(day => Event(day, 7));
        var manager = Begin();
        Wait(() => !manager.IsAttendChecking());
        Assert.That((DataMgr.eventDungeon.DgJoinMax, DataMgr.dailyData.ReinCnt), Is.EqualTo((1, 4)), "the same day replaces nothing, since the player may be in the event dungeon");

        Check(day => (Event(day, 7).isNewAttend, day.playData!.AttendContCount) = (true, 6));
        Assert.That((DataMgr.eventDungeon.DgJoinMax, DataMgr.evDgStageList), Is.EqualTo((5, stages)));
        Assert.That((DataMgr.dailyData.ReinCnt, ConnectDBMgr.GetDailyData().ReinCnt, DataMgr.AdsDiaCnt, DataMgr.playDreamSlotData.IsDailyCoin), Is.EqualTo((0, 0, 0, 0)));
        Assert.That((DataMgr.playData.AttendCount, DataMgr.playData.AttendContCount), Is.EqualTo((1, 6)));

        (DataMgr.dailyData.ReinCnt, DataMgr.eventDungeon.DgJoinMax) = (2, 4);
        Check(day => (Event(day, 7).isNewAttend, day.playData!.AttendCount) = (true, 1));
        Assert.That((DataMgr.dailyData.ReinCnt, DataMgr.eventDungeon.DgJoinMax, DataMgr.playData.ConnectCount), Is.EqualTo((2, 4, 1)), "a day that is reported twice counts once");
        Check(day => (Event(day, 7).isNewAttend, day.playData!.AttendCount) = (true, 2));
        Assert.That((DataMgr.dailyData.ReinCnt, DataMgr.playData.ConnectCount), Is.EqualTo((0, 2)), "the next day");

        Check(day => Event(day, 8));
        Assert.That((DataMgr.eventDungeon.ID, DataMgr.evDgStageList.Length), Is.EqualTo((8, 2)));
        Check(_ => { });
        Assert.That(DataMgr.eventDungeon.ID, Is.EqualTo(-1));

        void Check(Action<JsonAttendData> fill)
        {
            ReplyDay(fill);
            ConnectDBMgr.SProcessAtResume();
            Wait(() => !manager.IsAttendChecking());
        }

        static JsonAttendData Event(JsonAttendData day, int id)
        {
            day.evDgData = new() { ID = id, DgJoinMax = 5 };
            day.evDgStageDatas = new() { items = [new(), new()] };
            day.evDgRewDatas = new() { items = [new()] };
            return day;
        }
    }
}
