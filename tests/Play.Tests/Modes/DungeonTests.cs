using Engine;
using Game;

namespace Play.Tests.Modes;

class DungeonTests : Fighting
{
    /// <summary>Makes the party strong enough by kindling and stars. Levels don't count in dungeons.</summary>
    static void StrengthenParty()
    {
        foreach (var index in DataMgr.iCharBattleList)
            (DataMgr.charDataList[index].ReinStep, DataMgr.charDataList[index].CurStar) = (60, 6);
    }

    [Test]
    public void A_clear_pays_once_and_opens_the_next_difficulty([Values("", "/dungeon/join", "/dungeon/clear")] string lost)
    {
        using var line = Lose(lost);
        LevelSubscriber ear = new();
        DungeonMgr.SubscribeIDungeonLevel(ear);
        StrengthenParty();
        Click("all_enter");
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        Assert.That((Player.DgJoin, Screen.IsOpenDgPlay()), Is.EqualTo((4, true)));
        Until(() => !GameMgr.SIsSpJoining);
        Screen.AskToLeave();
        Assert.That(Opened, Is.EqualTo(nameof(QzPp2Button)), "the question whether to leave stays open until the run is won");
        Until(() => Screen.goPopupDgResult.Active);
        Assert.That(Opened, Is.EqualTo(Screen.goPopupDgResult.Name));
        Assert.That(CloseResult(Screen.goPopupDgResult), Is.EqualTo("/data/dungeon/join, /data/dungeon/clear"));
        Assert.That((Player.DgWinCount, DataMgr.charDataList[DataMgr.iCharBattleList[0]].DgWin), Is.EqualTo((1, 1)));
        Assert.That((Player.GameArtfPoint.ToString(), DataMgr.GetHaveEBox()), Is.EqualTo(("40", 1)));
        var clear = DataMgr.dgClearList[DungeonMgr.curMgr!.GetEnableDg()];
        Assert.That((clear.DgDiff, ConnectDBMgr.GetDgClearData()[clear.Type].UpdatedAt > DateTime.MinValue), Is.EqualTo((0, true)));
        Assert.That((Screen.IsOpenDgDiff(), string.Join(' ', ear.Heard)), Is.EqualTo((true, "0")));
    }

    [Test]
    public void A_difficulty_that_beats_the_party_says_so_before_an_entry_is_spent()
    {
        Give(player => Array.ForEach(player.Dungeons, best => best.UpdatedTime = Clock.UtcNow)); // opens the second difficulty
        Screen.GoToDungeon();
        Click("all_enter");
        var warning = LocalizationText.GetText("dg_toostrong");
        Assert.That(Texts.Count(text => text == warning), Is.EqualTo(1));
        StrengthenParty();
        DungeonMgr.SReInitDgDiff();
        Assert.That(Texts, Has.No.Member(warning));
    }

    /// <summary>Otherwise a press beside the fight's buttons would hit the menu below and begin another run.</summary>
    [Test]
    public void The_panel_of_a_fight_blocks_touches_below_it()
    {
        Click("all_enter");
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        var panel = World.Root.Tree().OfType<FightPanel>().Single(panel => panel.IsLive);
        Assert.That(Input.ObjectAt(panel.ToWorld(new(5 - panel.Width / 2, 5 - panel.Height / 2, 0))), Is.SameAs(panel));
    }

    /// <summary>The program was put aside during the fight, and the campaign's party has won its land meanwhile.</summary>
    [Test]
    public void The_rebirth_popup_waits_for_the_end_of_a_fight()
    {
        Click("all_enter");
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        Until(() => !GameMgr.SIsSpJoining);
        (Player.MaxWorldmap, Player.StageBest, Player.Stage) = (2, 2000, DataMgr.worldDataList[0].MaxStage);
        GameMgr.SOfflineBattle(8 * 3600);
        World.RunFrames(World.FrameRate);
        Assert.That(Opened, Is.Empty);
        GameMgr.SLeaveRun();
        Until(() => Opened != "");
        Screen.ClosePopupDgResult();
        Until(() => Screen.goPopupRein.Active);
    }

    /// <summary>After a timeout the screen is free again, but the win is sent until the server answers. Only then can another run begin.</summary>
    [TestCase("all_enter", "/dungeon/clear")]
    [TestCase("event_name_snow", "/evdungeon/clear")]
    public void A_win_is_sent_until_the_server_replies(string door, string path)
    {
        using LossyLine line = new(path) { RepliesToLose = 4 };
        StrengthenParty();
        Click(door);
        Node place = door == "all_enter" ? Screen.MenuPanels[GameUIMgr.Menu_Dg] : Screen.goPanelEvDg;
        Click("all_enter", place);
        CloseResult(Screen.goPopupDgResult);
        Click("all_enter", place);
        Assert.That((string.Join(' ', Messages.Distinct()), GameMgr.SIsSpJoining), Is.EqualTo((LocalizationText.GetText("msg_networknst"), false)));
        Click("all_ok"); // closes the dialog that says why
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        Assert.That((Player.GameArtfPoint > 0, Progress.MatCount > 0), Is.EqualTo((door == "all_enter", door != "all_enter")));
    }

    [Test]
    public void A_win_that_the_server_couldnt_save_is_sent_at_a_later_start()
    {
        Click("all_enter");
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        Until(() => !GameMgr.SIsSpJoining && !GameMgr.curMgr!.bStageChange);
        WithFullDisk(() =>
        {
            GameMgr.curMgr!.FriendlyWin();
            Until(() => Messages.Count > 0);
            Start();
        });
        Start();
        OnServer(player => Assert.That(player.Play.GameArtfPoint > 0));

        static void Start()
        {
            var told = SingleMgr.Instance.Run(UnconfirmedRequests.Send(FailureTexts.None));
            Until(() => told.IsDone);
        }
    }

    /// <summary>An entry without a reply is undone and not sent later, so the player must be told each time.</summary>
    [Test]
    public void Each_failed_entry_shows_its_message()
    {
        using LossyLine line = new("/dungeon/join") { LosesReplies = true };
        Click("all_enter");
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        Until(() => Messages.Count > 0 && !GameMgr.SIsSpJoining);
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        var again = LocalizationText.GetText("msg_network");
        Assert.That((Messages.Single(), Texts.Contains(again)), Is.EqualTo((again, true)));
    }

    /// <summary>A subscriber that removes itself after its first call.</summary>
    sealed class LevelSubscriber : IDungeonLevelSubscribe
    {
        public List<int> Heard { get; } = [];

        public void Receive(int level)
        {
            Heard.Add(level);
            DungeonMgr.UnsubscribeIDungeonLevel(this);
        }
    }

    [Test]
    public void A_refused_entry_returns_to_the_dungeons_page()
    {
        Click("all_enter");
        OnServer(player => player.Play.DgJoin = 0);
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        Until(() => !GameMgr.SIsSpJoining);
        Assert.That((NewRequests, string.Join(' ', Messages)), Is.EqualTo(("/data/dungeon/join 7", LocalizationText.GetText("msg_nojoin"))));
        Assert.That((Screen.IsOpenDgPlay(), Screen.IsOpenDgDiff(), Screen.Battle.Active, GameMgr.curMgr!.Mode), Is.EqualTo((false, true, false, BattleMode.Stage)));
    }

    /// <summary>The server wouldn't let the player in after the end of the day.</summary>
    [Test]
    public void A_dungeon_closes_with_its_day()
    {
        Click("all_enter");
        TimeUtils.SetNetworkTime(TimeUtils.DT_Now.AddDays(1));
        DungeonMgr.SReInitDgItem();
        Assert.That(Screen.IsOpenDgDiff(), Is.False);
    }

    [Test]
    public void Without_a_server_an_entry_returns_to_the_campaign([Values("all_enter", "event_name_snow")] string door)
    {
        Click(door);
        StopServer();
        Click("all_enter", door == "all_enter" ? Screen.MenuPanels[GameUIMgr.Menu_Dg] : Screen.goPanelEvDg);
        Until(() => !GameMgr.SIsSpJoining);
        Until(() => GameMgr.curMgr is { Mode: BattleMode.Stage, bStageChange: false });
        Assert.That(Messages, Has.Count.EqualTo(1), "the player is told once");
        Assert.That((Screen.IsOpenDgPlay() || Screen.IsOpenEvDgPlay(), Player.DgJoin, DataMgr.playEvDgData!.DgJoin), Is.EqualTo((false, 5, 5)));
    }

    [Test]
    public void Tokens_of_the_event_dungeon_buy_its_reward_once([Values("", "/evdungeon/join", "/evdungeon/clear", "/evdungeon/reward")] string lost)
    {
        using var line = Lose(lost);
        StrengthenParty();
        Click("event_name_snow");
        Click("all_enter", Screen.goPanelEvDg);
        Assert.That(CloseResult(Screen.goPopupDgResult), Is.EqualTo("/data2/evdungeon/join, /data2/evdungeon/clear"));
        Assert.That((Progress.DgJoin, Progress.MatCount), Is.EqualTo((DataMgr.eventDungeon.DgJoinMax - 1, DataMgr.evDgStageList[0].RewConst)));
        OnServer(player => Assert.That(player.Play.DgCount, Is.EqualTo(Player.DgCount), "otherwise a task would make progress only at the next start"));

        var price = DataMgr.evDgRewList[0].MatCount;
        Give(player => player.EventDungeon.MatCount = price + 7);
        Screen.GoToDungeon();
        Click("event_name_snow");
        var exchange = Screen.goPanelEvDg.Tree().OfType<Button>().Single(button => button.Key == "all_exchange");
        World.RunFrames(10);
        Input.Tap(exchange);
        Input.Tap(exchange);
        World.RunFrames(3);
        Until(() => !CoverMgr.IsCoverOn());
        Assert.That((Progress.MatCount, Progress.arRewCount![0], exchange.IsEnabled), Is.EqualTo((7, 1, false)));
        OnServer(player => Assert.That(player.Mails.Count(mail => mail.ItemType1 == DataMgr.evDgRewList[0].ItemType), Is.EqualTo(1)));
    }

    static jPlayEvDgData Progress => DataMgr.playEvDgData!;

    [Test]
    public void A_used_entry_is_restored_after_its_time()
    {
        var period = DataMgr.constData.DG_TimeJoin;
        Give(player => (player.Play.DgJoin, player.Timer(Global.LT_DG, Global.LT_DG_Join).LimitTime) = (1, Clock.UtcNow.AddSeconds(3 - period)));
        Screen.GoToDungeon();
        Assert.That(Player.DgJoin, Is.EqualTo(1));
        Assert.That((PassSeconds(5), Player.DgJoin), Is.EqualTo(("/data/dungeon/refresh", 2)));
        Assert.That(PassSeconds(5), Is.Empty);
    }

    /// <returns>The requests sent meanwhile.</returns>
    string PassSeconds(int count)
    {
        for (; count > 0; count--)
        {
            World.RunFrames(World.FrameRate);
            SingleMgr.Instance.Tick();
        }
        var asked = NewRequests;
        World.RunFrames(2); // until the reply is read
        return asked;
    }

    [TestCase("char_summon", "", true)]
    [TestCase("stat_abil", "goPopupCharInfo", false)]
    public void A_lost_fight_shows_ways_to_grow(string way, string popup, bool isSubMenu)
    {
        Click("all_enter");
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        Until(() => GameMgr.curMgr is { Mode: BattleMode.Dungeon, bStageChange: false });
        GameMgr.curMgr!.EnemyWin();
        Click(way, Screen.goPopupDgResult);
        Assert.That((Opened, Screen.IsOpenDgPlay(), Screen.IsOpenSubMenu()), Is.EqualTo((popup, false, isSubMenu)));
    }
}
