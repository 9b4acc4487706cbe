using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>
/// Takes every mode through every end of a run. Afterwards the campaign has its field back, and the server has got the right result exactly once.
/// </summary>
partial class EndTests : Playing
{
    /// <param name="Keys">The buttons from the dungeon menu to the fight.</param>
    /// <param name="Won">Path of the request after a won run; null where there is nothing to win.</param>
    /// <param name="Over">Ends the event to which the mode belongs.</param>
    /// <param name="Holds">Counts the rewards that the player has from runs so far.</param>
    sealed record Row(BattleMode Mode, string Keys, string? Won, string Lost, string Left, Action? Over, Func<Server.Player, double> Holds)
    {
        /// <summary>Opens a mode that isn't entered from the dungeon menu, before the buttons are pressed.</summary>
        public Action<EndTests>? Open { get; init; }

        /// <summary>Rewards of a won and of a lost run.</summary>
        public (int Won, int Lost) Pays { get; init; } = (1, 0);

        public string Result => Won ?? Lost;
    }

    /// <summary>All modes. A new one needs a row here.</summary>
    static readonly Dictionary<string, Row> Modes = new()
    {
        ["daily dungeon"] = new(BattleMode.Dungeon, "all_enter all_enter", "/data/dungeon/clear", "/data/dungeon/fail", "/data/dungeon/fail", null,
            player => player.Dungeons.Where(row => row.UpdatedTime > default(DateTime)).Sum(row => (double)BigInteger.ToInt64(player.Boxes.AccumEBox) / DataMgr.GetDgRewEBox(row.Type, 0))),
        ["event dungeon"] = new(BattleMode.Dungeon, "event_name_snow all_enter", "/data2/evdungeon/clear", "", "", () => DataMgr.eventDungeon.EndAt = TimeUtils.DT_Now,
            player => player.EventDungeon.MatCount / (double)DataMgr.evDgStageList[0].RewConst),
        ["boss challenge"] = new(BattleMode.Challange, "all_bsch all_battlego all_partysetting all_enter", null, Scored, Scored, () => DataMgr.bossChallenge.EndAt = TimeUtils.DT_Now,
            player => player.Play.ChallengeCoin / (10.0 * DataMgr.bsChGroup!.Reward))
        { Pays = (1, 1) },
        ["arena"] = new(BattleMode.Pvp, "all_battle", Fought, Fought, Fought, () => DataMgr.pvpData.EndAt = TimeUtils.DT_Now, player => player.Arena.Score - Global.PVP_WinLoseBase)
        {
            Open = test => test.MeetRivals(),
            Pays = (Global.PVP_WinPoint, -Global.PVP_LosePoint),
        },
        ["special dungeon"] = new(BattleMode.SpDungeon, "help_spdg archiveroom0 all_enter", "/spdungeon/clear", "/spdungeon/fail", "/spdungeon/save", () => DataMgr.spDungeon.EndAt = TimeUtils.DT_Now,
            player => player.Archive.PandoraBox / (double)DataMgr.spDgStageWList[0][0].RewConst),
    };

    /// <summary>Leaves only the boss in the first room.</summary>
    static void LeaveOnlyTheBoss(int[] party) => (DataMgr.spDgPlayData!.arICharIndex, DataMgr.spDgPlayData.CurEnemyCnt) = (party, 99);

    const string Scored = "/challenge/epboss/clear", Fought = "/pvp/arena/result";

    enum Outcome { None, Lost, Won }

    /// <param name="ExpectedRequest">Path of the expected request; null when the mode has no such end.</param>
    /// <param name="IsCut">Whether connection or program are cut. Then only the reward shows that the server got the result, and once.</param>
    sealed record End(Outcome Outcome, Action<EndTests, Row> Act, Func<Row, string?> ExpectedRequest, bool IsCut = false);

    /// <summary>The ways in which a run can end.</summary>
    static readonly Dictionary<string, End> Ends = new()
    {
        ["won"] = new(Outcome.Won, (test, _) => test.Win(), row => row.Won),
        ["won, and left during the celebration"] = new(Outcome.Won, (test, _) =>
        {
            Stages.FriendlyWin();
            test.Leave(() => Click("all_quitdo"));
        }, row => row.Mode is BattleMode.Pvp or BattleMode.SpDungeon ? null : row.Won),
        ["lost"] = new(Outcome.Lost, (_, _) => Stages.EnemyWin(), row => row.Lost),
        ["time over"] = new(Outcome.Lost, (_, _) => Until(() => Stages.Mode == BattleMode.Stage),
            row => row.Mode == BattleMode.SpDungeon || row.Mode == BattleMode.Dungeon && row.Over != null ? null : row.Left),
        ["left by its button"] = new(Outcome.Lost, (test, _) => test.Leave(() => Click("all_quitdo")), row => row.Left),
        ["left by the back key"] = new(Outcome.Lost, (test, _) => test.Leave(PressBack), row => row.Left),
        ["left for another menu"] = new(Outcome.Lost, (test, _) => test.Leave(() => test.Screen.BtnBotMenuPressed(GameUIMgr.Menu_Char)), row => row.Left),
        ["all popups closed"] = new(Outcome.Lost, (test, _) => test.Screen.CloseAllPopup(), row => row.Left),
        ["a rebirth"] = new(Outcome.Lost, (_, _) => SingleMgr.Instance.Run(Stages.AnotherStageOne(1)), row => row.Left),
        ["the event over"] = new(Outcome.None, (_, row) =>
        {
            row.Over!();
            SingleMgr.Instance.Tick();
            Assert.That(Stages.bStageChange, "the fight ends within a second");
            World.RunFrames(2);
            Assert.That(Texts, Does.Contain(LocalizationText.GetText("msg_prepareopen")));
        }, row => row.Over == null ? null : ""),
        ["lost after a pause"] = new(Outcome.Lost, (_, _) =>
        {
            World.Pause();
            World.RunFrames(30);
            World.Resume();
            World.RunFrames(30);
            Stages.EnemyWin();
        }, row => row.Lost),
        ["lost without a network"] = new(Outcome.Lost, (_, _) =>
        {
            Network.IsReachable = false;
            Stages.EnemyWin();
            World.RunFrames(60);
            var isFree = !CoverMgr.IsCoverOn();
            Network.IsReachable = true;
            Assert.That(isFree, "the screen is free while the result waits");
        }, row => row.Lost),
        ["killed"] = new(Outcome.None, (test, _) => test.Kill(), _ => "", IsCut: true),
        ["closed"] = new(Outcome.None, (test, _) => test.Close(), row => row.Mode == BattleMode.Challange ? null : "", IsCut: true),
        ["closed, and paid for the fights already won"] = new(Outcome.Lost, (test, _) => test.Close(), row => row.Mode == BattleMode.Challange ? row.Left : null, IsCut: true),
        ["decided, and killed at once"] = new(Outcome.Won, (test, row) =>
        {
            Decide(row);
            test.Kill();
        }, row => row.Result, IsCut: true),
        ["decided, and closed at once"] = new(Outcome.Won, (test, row) =>
        {
            Decide(row);
            test.Close();
        }, row => row.Result, IsCut: true),
        ["decided, and the reply comes late"] = new(Outcome.Won, (test, row) => test.DecideWithoutReply(row, serverGetsResult: true), row => row.Result, IsCut: true),
        ["decided, and killed before a reply comes"] = new(Outcome.Won, (test, row) =>
        {
            test.DecideWithoutReply(row, serverGetsResult: true);
            test.Kill();
        }, row => row.Result, IsCut: true),
        ["decided, and killed before the server gets the result"] = new(Outcome.Won, (test, row) =>
        {
            test.DecideWithoutReply(row, serverGetsResult: false);
            test.Kill();
        }, row => row.Result, IsCut: true),
        ["decided, and the server gets the result after another device has played"] = new(Outcome.Won, (test, row) =>
        {
            test.DecideWithoutReply(row, serverGetsResult: false);
            test.PlayElsewhere();
            test.Kill();
        }, row => row.Result, IsCut: true),
        ["decided, and closed before the server gets the result"] = new(Outcome.Won, (test, row) =>
        {
            test.DecideWithoutReply(row, serverGetsResult: false);
            test.Close();
        }, row => row.Result, IsCut: true),
        ["decided, and the server gets the result during the next boss challenge"] = new(Outcome.Won, (test, row) =>
        {
            test.DecideWithoutReply(row, serverGetsResult: false);
            test.Kill(TimeSpan.FromDays(7));
        }, row => row.Mode == BattleMode.Challange ? row.Result : null, IsCut: true),
    };

    static void Decide(Row row) => (row.Won == null ? Stages.EnemyWin : (Action)Stages.FriendlyWin)();

    /// <summary>Ends the run while the connection is cut, until the player has been told and has the screen back.</summary>
    /// <param name="serverGetsResult">Whether the server gets the result, and only its replies are lost.</param>
    void DecideWithoutReply(Row row, bool serverGetsResult)
    {
        using LossyLine line = new(row.Result) { LosesReplies = serverGetsResult, LosesRequests = !serverGetsResult };
        Decide(row);
        Until(() => Messages.Contains(LocalizationText.GetText("msg_networknst")));
    }

    /// <summary>Closes the program as the player does, and starts it again.</summary>
    void Close()
    {
        SingleMgr.Instance.GameFinishWithSave();
        Until(() => World.IsOver);
        World.End();
        Kill();
    }

    protected override bool KillsProgram => true;

    static IEnumerable<string> ModeNames => Modes.Keys;

    /// <summary>Each mode with each end that it has.</summary>
    static IEnumerable<object[]> Runs => from mode in Modes
                                         from end in Ends
                                         where end.Value.ExpectedRequest(mode.Value) != null
                                         select new object[] { mode.Key, end.Key };

    static GameMgr Stages => GameMgr.curMgr!;

    /// <summary>Presses all buttons on the way to the fight except the last, and returns that one.</summary>
    Button Approach(Row row)
    {
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        var party = new PartyChar([.. DataMgr.iCharBattleList.Select(index => DataMgr.charDataList[index].ID)]);
        Preferences.SetText(Global.PREFS_PartyBoss, Json.Write(party));
        LeaveOnlyTheBoss(party.chars);
        if (row.Open != null)
            row.Open(this);
        else
            Screen.GoToDungeon();
        var keys = row.Keys.Split(' ');
        foreach (var key in keys[..^1])
            Click(key);
        World.RunFrames(World.FrameRate);
        return World.Root.Tree().OfType<Button>().Last(button => button.IsLive && button.Key == keys[^1]);
    }

    void MeetRivals()
    {
        Give(ArenaTests.Ready);
        Click("all_pvp");
        Click("arena_match");
        var name = "";
        OnServer(player => name = player.Rivals[0].PlayerName);
        Click(name);
    }

    [Test]
    public void The_battle_begins_soon_after_the_button_was_pressed([ValueSource(nameof(ModeNames))] string mode)
    {
        var button = Approach(Modes[mode]);
        BackgroundJob.Finish(); // the player looks at it while other threads read files
        World.RunFrames(2);
        BackgroundJob.Finish();
        Input.Tap(button);
        var begun = Clock.RealTime;
        Until(() => Stages.Mode == Modes[mode].Mode && !Stages.bStageChange);
        Assert.That(Clock.RealTime - begun, Is.LessThan(1.5));
    }

    /// <summary>Wins the first of several fights. Its reward counts, however the run ends.</summary>
    static void WinFirstFight()
    {
        Stages.FriendlyWin();
        Until(() => !Stages.bStageChange);
        World.RunFrames(2 * World.FrameRate); // until the next enemies have come in
    }

    double Holds(Row row)
    {
        var holds = 0.0;
        OnServer(player => holds = row.Holds(player));
        return holds;
    }

    void Win()
    {
        Stages.FriendlyWin();
        World.RunFrames(3 * World.FrameRate);
    }

    void Leave(Action ask)
    {
        ask();
        Click("all_yes");
    }

    /// <summary>The list of dungeons must not show for a moment between the fight and its reward.</summary>
    [Test]
    public void The_reward_of_a_won_dungeon_is_ready_when_the_campaign_returns([Values("daily dungeon", "event dungeon")] string mode)
    {
        Click(Approach(Modes[mode]));
        Until(() => !Stages.bStageChange && Stages.Mode == BattleMode.Dungeon);
        Stages.FriendlyWin();
        World.RunFrames(1);
        BackgroundJob.Finish();
        Until(() => Stages.Mode == BattleMode.Stage);
        Assert.That(Screen.goPopupDgResult.Window.Find<MomentPlayer>()!.IsReady);
    }

    /// <summary>The event ended while the program was put aside. The server would refuse the result.</summary>
    [Test]
    public void A_fight_ends_when_another_event_has_begun([Values("event dungeon", "boss challenge")] string mode)
    {
        Click(Approach(Modes[mode]));
        Until(() => !Stages.bStageChange && Stages.Mode == Modes[mode].Mode);
        DataMgr.eventDungeon.ID--;
        DataMgr.bossChallenge.ID--;
        _ = NewRequests;
        World.Pause();
        World.RunFrames(30);
        World.Resume();
        Until(() => !Stages.bStageChange && Stages.Mode == BattleMode.Stage);
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("msg_prepareopen")));
        Assert.That(NewRequests, Does.Not.Contain("clear"));
    }

    /// <summary>The player leaves within the second before the game notices that the season is over.</summary>
    [Test]
    public void Leaving_an_arena_fight_after_the_season_sends_no_result()
    {
        var row = Modes["arena"];
        Click(Approach(row));
        Until(() => !Stages.bStageChange && Stages.Mode == row.Mode);
        World.RunFrames(2 * World.FrameRate);
        _ = NewRequests;
        row.Over!();
        Leave(PressBack);
        Until(() => !Stages.bStageChange && Stages.Mode == BattleMode.Stage);
        Assert.That(NewRequests, Does.Not.Contain(Fought));
    }

    [TestCaseSource(nameof(Runs))]
    public void A_run_ends_once(string mode, string end)
    {
        var (row, how) = (Modes[mode], Ends[end]);
        Click(Approach(row));
        Until(() => !Stages.bStageChange && Stages.Mode == row.Mode && !Stages.IsSpJoining);
        World.Root.Find<BattleMgr>()!.AllDamZero(true); // no unit dies, so that the test decides the end
        Until(() => Opened == ""); // until the boss has come in
        World.RunFrames(2 * World.FrameRate); // the server refuses results that come too fast
        if (row.Mode == BattleMode.Challange)
            WinFirstFight();
        _ = NewRequests;
        var held = Holds(row);

        how.Act(this, row);
        Until(() => !Stages.bStageChange && Stages.Mode == BattleMode.Stage);
        var stage = Player.Stage;
        World.RunFrames(3 * World.FrameRate); // late calls must not end a second run
        var asked = string.Join(", ", NewRequests.Split(", ").Where(path => path.Contains("dungeon") || path.Contains("epboss") || path == Fought));
        World.RunFrames(5);
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        if (!how.IsCut)
            Assert.That(asked, Is.EqualTo(how.ExpectedRequest(row)));
        Assert.That(Holds(row) - held, Is.EqualTo(how.Outcome switch { Outcome.Won => row.Pays.Won, Outcome.Lost => row.Pays.Lost, _ => 0 }), "the reward");
        var doors = Stages.Hud.Curtains;
        Assert.That((Stages.bStageChange && Player.Stage == stage, doors.goGroupDoor.Active, doors.goGroupDoorViolet.Active, CoverMgr.IsCoverOn()),
            Is.EqualTo((false, false, false, false)));
        Assert.That(Clock.Scale, Is.EqualTo(GTimeMgr.Instance.GetTotalPercent()).Within(1e-4), "the campaign has its own speed again");
    }
}
