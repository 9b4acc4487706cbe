using Engine;
using Game;

namespace Play.Tests.Modes;

class DungeonTests : Fighting
{
    /// <summary>Makes the party strong enough by kindling and stars. Levels don't count in dungeons.</summary>
    static void StrengthenParty()
    {
        foreach (var hero in DataMgr.Deployed)
            (hero.ReinStep, hero.CurStar) = (60, 6);
    }

    /// <summary>Opens the page of the first daily dungeon or of the event's dungeon, and returns it.</summary>
    Node OpenPage(bool isEvent)
    {
        Click(isEvent ? "event_name_snow" : "all_enter");
        return isEvent ? Screen.goPanelEvDg : Screen.MenuPanels[GameUIMgr.Menu_Dg];
    }

    /// <summary>Enters the first daily dungeon.</summary>
    void EnterDungeon()
    {
        var page = OpenPage(isEvent: false);
        Click("all_enter", page);
    }

    /// <param name="lost">Path whose first reply gets lost; "" for none.</param>
    [Test]
    public void A_clear_pays_once_and_opens_the_next_difficulty([Values("", "/dungeon/join", "/dungeon/clear")] string lost)
    {
        using var connection = LoseFirstReply(lost);
        StrengthenParty();
        EnterDungeon();
        Assert.That((Player.DgJoin, Screen.IsOpenDgPlay()), Is.EqualTo((4, true)));
        Until(() => !GameMgr.SIsSpJoining);
        Screen.AskToLeave();
        Assert.That(ShownPopups, Is.EqualTo(nameof(QzPp2Button)), "the question whether to leave stays open until the run is won");
        Until(() => Screen.goPopupDgResult.Active);
        Assert.That(ShownPopups, Is.EqualTo(Screen.goPopupDgResult.Name));
        Assert.That(CloseResult(Screen.goPopupDgResult), Is.EqualTo("/data/dungeon/join, /data/dungeon/clear"));
        Assert.That((Player.DgWinCount, DataMgr.Deployed[0].DgWin), Is.EqualTo((1, 1)));
        Assert.That((Player.GameArtfPoint, DataMgr.GetHaveEBox()), Is.EqualTo(((BigInteger)40, 1)), "shards and a gear box");
        var clear = DataMgr.dgClearList[DungeonMgr.curMgr!.GetEnableDg()];
        Assert.That(clear.DgDiff, Is.Zero, "the first difficulty is the best one cleared");
        Assert.That(ConnectDBMgr.GetDgClearData()[clear.Type].UpdatedAt, Is.GreaterThan(DateTime.MinValue), "the save file has the clear");
        Assert.That(Screen.IsOpenDgDiff());
    }

    [Test]
    public void A_difficulty_that_beats_the_party_says_so_before_an_entry_is_spent([Values] bool isEvent)
    {
        ChangePlayer(player =>
        {
            foreach (var clear in player.Dungeons)
                clear.UpdatedTime = Clock.UtcNow; // the first difficulty counts as cleared, which opens the second
        });
        Progress.BestDiff = 0; // the same for the event
        Screen.GoToDungeon();
        OpenPage(isEvent);
        var warning = LocalizationText.GetText("dg_toostrong");
        Assert.That(Texts.Count(text => text == warning), Is.EqualTo(1), "only the second difficulty has it");
        StrengthenParty();
        if (isEvent)
            DungeonMgr.curMgr!.BtnEvJoinPressed();
        else
            DungeonMgr.SReInitDgDiff();
        Assert.That(Texts, Has.No.Member(warning));
    }

    /// <summary>If touches went through the panel, a press beside the fight's buttons would hit the menu below and begin another run.</summary>
    [Test]
    public void The_panel_of_a_fight_blocks_touches_below_it()
    {
        EnterDungeon();
        var panel = World.Root.Tree().OfType<FightPanel>().Single(panel => panel.IsLive);
        const int Inset = 5;
        var besideButtons = panel.ToWorld(new(Inset - panel.Width / 2, Inset - panel.Height / 2, 0)); // in the lower left corner
        Assert.That(Input.ObjectAt(besideButtons), Is.SameAs(panel));
    }

    /// <summary>The program was put aside during the fight, and the campaign's party has won its land meanwhile.</summary>
    [Test]
    public void The_rebirth_popup_waits_for_the_end_of_a_fight()
    {
        EnterDungeon();
        Until(() => !GameMgr.SIsSpJoining);
        (Player.MaxWorldmap, Player.Stage) = (2, DataMgr.worldDataList[0].MaxStage); // the last stage of a land that isn't the furthest
        Player.StageBest = 2000; // an absence leads no further than the best stage
        GameMgr.SOfflineBattle(8 * 3600); // eight hours
        World.RunFrames(World.FrameRate);
        Assert.That(ShownPopups, Is.Empty);
        GameMgr.SLeaveRun();
        Until(() => ShownPopups != "");
        Screen.ClosePopupDgResult();
        Until(() => Screen.goPopupRein.Active);
    }

    /// <summary>After a timeout the screen is free again, but the win is sent until the server answers. Only then can another run begin.</summary>
    [TestCase(false, "/dungeon/clear")]
    [TestCase(true, "/evdungeon/clear")]
    public void A_win_is_sent_until_the_server_replies(bool isEvent, string path)
    {
        using LossyConnection connection = new(path) { RepliesToLose = 4 }; // to the three tries before the timeout, and to one after it
        StrengthenParty();
        var page = OpenPage(isEvent);
        Click("all_enter", page);
        CloseResult(Screen.goPopupDgResult);
        Click("all_enter", page);
        Assert.That(Messages.Distinct(), Is.EqualTo(new[] { LocalizationText.GetText("msg_networknst") }));
        Assert.That(GameMgr.SIsSpJoining, Is.False);
        Click("all_ok"); // closes the dialog that says that no run can begin yet
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        var (hasShards, hasTokens) = (Player.GameArtfPoint > 0, Progress.MatCount > 0);
        Assert.That((hasShards, hasTokens), Is.EqualTo((!isEvent, isEvent)));
    }

    [Test]
    public void A_win_that_the_server_couldnt_save_is_sent_at_a_later_start()
    {
        EnterDungeon();
        Until(() => !GameMgr.SIsSpJoining && !GameMgr.curMgr!.bStageChange);
        WithFullDisk(() =>
        {
            GameMgr.curMgr!.FriendlyWin();
            Until(() => Messages.Count > 0);
            SendUnconfirmed();
        });
        SendUnconfirmed();
        OnServer(player => Assert.That(player.Play.GameArtfPoint > 0));

        // Each start of the program begins with this.
        static void SendUnconfirmed()
        {
            var sending = SingleMgr.Instance.Run(UnconfirmedRequests.Send(FailureTexts.None));
            Until(() => sending.IsDone);
        }
    }

    /// <summary>An entry without a reply is undone and not sent later, so the player must be told each time.</summary>
    [Test]
    public void Each_failed_entry_shows_its_message()
    {
        using LossyConnection connection = new("/dungeon/join") { LosesReplies = true };
        var page = OpenPage(isEvent: false);
        Click("all_enter", page);
        Until(() => Messages.Count > 0 && !GameMgr.SIsSpJoining);
        Click("all_enter", page);
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText("msg_network") }), "the first press shows the message");
        Assert.That(ShowsText("msg_network"), "the second press sends nothing, and the game screen itself shows the message");
    }

    [Test]
    public void All_subscribers_learn_of_a_win_although_each_unsubscribes_in_the_call()
    {
        LevelSubscriber first = new(), second = new();
        DungeonMgr.SubscribeIDungeonLevel(first);
        DungeonMgr.SubscribeIDungeonLevel(second);
        EnterDungeon();
        Until(() => !GameMgr.SIsSpJoining && !GameMgr.curMgr!.bStageChange);
        GameMgr.curMgr!.FriendlyWin();
        Until(() => Screen.goPopupDgResult.Active);
        Assert.That((first.Levels, second.Levels), Is.EqualTo((new[] { 0 }, new[] { 0 })));
    }

    /// <summary>A subscriber that removes itself after its first call.</summary>
    sealed class LevelSubscriber : IDungeonLevelSubscribe
    {
        public List<int> Levels { get; } = [];

        public void Receive(int level)
        {
            Levels.Add(level);
            DungeonMgr.UnsubscribeIDungeonLevel(this);
        }
    }

    [Test]
    public void A_refused_entry_returns_to_the_dungeons_page()
    {
        var page = OpenPage(isEvent: false);
        OnServer(player => player.Play.DgJoin = 0);
        Click("all_enter", page);
        Until(() => !GameMgr.SIsSpJoining);
        Assert.That(TakeRequests(), Is.EqualTo($"/data/dungeon/join {(int)eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY}"));
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText("msg_nojoin") }));
        Assert.That((Screen.IsOpenDgPlay(), Screen.IsOpenDgDiff()), Is.EqualTo((false, true)));
        Assert.That((Screen.Battle.Active, GameMgr.curMgr!.Mode), Is.EqualTo((false, BattleMode.Stage)));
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
    public void Without_a_server_an_entry_returns_to_the_campaign([Values] bool isEvent)
    {
        var page = OpenPage(isEvent);
        StopServer();
        Click("all_enter", page);
        Until(() => !GameMgr.SIsSpJoining);
        Until(() => GameMgr.curMgr is { Mode: BattleMode.Stage, bStageChange: false });
        Assert.That(Messages, Has.Count.EqualTo(1), "the player is told once");
        Assert.That(Screen.IsOpenDgPlay() || Screen.IsOpenEvDgPlay(), Is.False);
        Assert.That((Player.DgJoin, Progress.DgJoin), Is.EqualTo((5, 5)), "no entry is spent");
    }

    /// <param name="lost">Path whose first reply gets lost; "" for none.</param>
    [Test]
    public void Tokens_of_the_event_dungeon_buy_its_reward_once([Values("", "/evdungeon/join", "/evdungeon/clear", "/evdungeon/reward")] string lost)
    {
        using var connection = LoseFirstReply(lost);
        StrengthenParty();
        var page = OpenPage(isEvent: true);
        Click("all_enter", page);
        Assert.That(CloseResult(Screen.goPopupDgResult), Is.EqualTo("/data2/evdungeon/join, /data2/evdungeon/clear"));
        Assert.That(Progress.DgJoin, Is.EqualTo(DataMgr.eventDungeon.DgJoinMax - 1));
        Assert.That(Progress.MatCount, Is.EqualTo(DataMgr.evDgStageList[0].RewConst), "tokens");
        OnServer(player => Assert.That(player.Play.DgCount, Is.EqualTo(Player.DgCount), "otherwise a task would make progress only at the next start"));

        var reward = DataMgr.evDgRewList[0];
        ChangePlayer(player => player.EventDungeon.MatCount = reward.MatCount + 7);
        Screen.GoToDungeon();
        Click("event_name_snow");
        var exchange = Screen.goPanelEvDg.Tree().OfType<Button>().Single(button => button.Key == "all_exchange");
        UntilWindowStandsStill();
        Input.Tap(exchange);
        Input.Tap(exchange); // a second press in the same frame
        World.RunFrames(3);
        Until(() => !CoverMgr.IsCoverOn());
        Assert.That((Progress.MatCount, Progress.arRewCount![0], exchange.IsEnabled), Is.EqualTo((7, 1, false)));
        OnServer(player => Assert.That(player.Mails.Count(mail => mail.ItemType1 == reward.ItemType), Is.EqualTo(1)));
    }

    /// <summary>The player's entries, tokens and rewards of the event's dungeon.</summary>
    static jPlayEvDgData Progress => DataMgr.playEvDgData!;

    [Test]
    public void A_used_entry_is_restored_after_its_time()
    {
        ChangePlayer(player =>
        {
            player.Play.DgJoin = 1;
            player.GetOrAddTimer(Global.LT_DG, Global.LT_DG_Join).LimitTime = Clock.UtcNow.AddSeconds(3 - DataMgr.constData.DG_TimeJoin); // when the wait began: 3 s of it are left
        });
        Screen.GoToDungeon();
        Assert.That(Player.DgJoin, Is.EqualTo(1));
        Assert.That(RequestsWithin(seconds: 5), Is.EqualTo("/data/dungeon/refresh"));
        Assert.That(Player.DgJoin, Is.EqualTo(2));
        Assert.That(RequestsWithin(seconds: 5), Is.Empty);
    }

    /// <summary>Lets some seconds pass, and returns the requests sent meanwhile.</summary>
    string RequestsWithin(int seconds)
    {
        for (var second = 0; second < seconds; second++)
        {
            World.RunFrames(World.FrameRate);
            SingleMgr.Instance.Tick();
        }
        var requests = TakeRequests();
        World.RunFrames(2); // until the reply is read
        return requests;
    }

    /// <param name="way">The button to press after the loss.</param>
    /// <param name="popup">The popup that it opens; "" for none.</param>
    /// <param name="isSubMenu">Whether it leads to a page above the menus instead.</param>
    [TestCase("char_summon", "", true)]
    [TestCase("stat_abil", "goPopupCharInfo", false)]
    public void A_lost_fight_shows_ways_to_grow(string way, string popup, bool isSubMenu)
    {
        Player.GameReinPoint = 1; // without embers the way to the abilities is closed
        EnterDungeon();
        Until(() => GameMgr.curMgr is { Mode: BattleMode.Dungeon, bStageChange: false });
        GameMgr.curMgr!.EnemyWin();
        Click(way, Screen.goPopupDgResult);
        Assert.That((ShownPopups, Screen.IsOpenDgPlay(), Screen.IsOpenSubMenu()), Is.EqualTo((popup, false, isSubMenu)));
    }
}
