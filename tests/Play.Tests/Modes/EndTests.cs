using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>
/// Takes every mode through every end of a run. Afterwards the campaign has its field back, and the server has got the right result exactly once.
/// </summary>
partial class EndTests : Playing
{
    /// <param name="Buttons">The buttons from the dungeon menu to the fight.</param>
    /// <param name="RequestWhenWon">Path of the request after a won run; "" if none is sent, null where there is nothing to win.</param>
    /// <param name="RequestWhenLeft">The same after a run that was left or timed out.</param>
    /// <param name="EndEvent">Ends the event to which the mode belongs; null if it is always open.</param>
    /// <param name="CountRewards">Counts the rewards that the player has from runs so far.</param>
    sealed record ModeCase(
        BattleMode Mode, string Buttons, string? RequestWhenWon, string RequestWhenLost, string RequestWhenLeft, Action? EndEvent, Func<Server.Player, double> CountRewards)
    {
        /// <summary>Opens a mode that isn't entered from the dungeon menu, before the buttons are pressed.</summary>
        public Action<EndTests>? Open { get; init; }

        /// <summary>Rewards of a won and of a lost run.</summary>
        public (int Won, int Lost) Pays { get; init; } = (1, 0);

        public bool CanBeWon => RequestWhenWon != null;

        /// <summary>Path of the request after a run that was decided: won where that is possible, otherwise lost.</summary>
        public string RequestWhenDecided => RequestWhenWon ?? RequestWhenLost;
    }

    const string BossResult = "/challenge/epboss/clear", ArenaResult = "/pvp/arena/result";

    /// <summary>All modes. A new one needs a row here.</summary>
    static readonly Dictionary<string, ModeCase> Modes = new()
    {
        ["daily dungeon"] = new(BattleMode.Dungeon, "all_enter all_enter",
            RequestWhenWon: "/data/dungeon/clear", RequestWhenLost: "/data/dungeon/fail", RequestWhenLeft: "/data/dungeon/fail",
            EndEvent: null, CountRewards: CountDungeonClears),
        ["event dungeon"] = new(BattleMode.Dungeon, "event_name_snow all_enter",
            RequestWhenWon: "/data2/evdungeon/clear", RequestWhenLost: "", RequestWhenLeft: "",
            EndEvent: () => DataMgr.eventDungeon.EndAt = TimeUtils.DT_Now,
            CountRewards: player => player.EventDungeon.MatCount / (double)DataMgr.evDgStageList[0].RewConst),
        ["boss challenge"] = new(BattleMode.Challange, "all_bsch all_battlego all_partysetting all_enter",
            RequestWhenWon: null, RequestWhenLost: BossResult, RequestWhenLeft: BossResult,
            EndEvent: () => DataMgr.bossChallenge.EndAt = TimeUtils.DT_Now,
            CountRewards: player => player.Play.ChallengeCoin / (10.0 * DataMgr.bsChGroup!.Reward)) // coins come for each tenth of a boss' health
        {
            Pays = (1, 1),
        },
        ["arena"] = new(BattleMode.Pvp, "all_battle",
            RequestWhenWon: ArenaResult, RequestWhenLost: ArenaResult, RequestWhenLeft: ArenaResult,
            EndEvent: () => DataMgr.pvpData.EndAt = TimeUtils.DT_Now,
            CountRewards: player => player.Arena.Score - Global.PVP_WinLoseBase)
        {
            Open = test => test.MeetRivals(),
            Pays = (Global.PVP_WinPoint, -Global.PVP_LosePoint),
        },
        ["special dungeon"] = new(BattleMode.SpDungeon, "help_spdg archiveroom0 all_enter",
            RequestWhenWon: "/spdungeon/clear", RequestWhenLost: "/spdungeon/fail", RequestWhenLeft: "/spdungeon/save",
            EndEvent: () => DataMgr.spDungeon.EndAt = TimeUtils.DT_Now,
            CountRewards: player => player.Archive.PandoraBox / (double)DataMgr.spDgStageWList[0][0].RewConst),
    };

    /// <summary>Only one dungeon is ever cleared here. Each clear of its first difficulty gives the same number of gear boxes.</summary>
    static double CountDungeonClears(Server.Player player)
    {
        var cleared = player.Dungeons.SingleOrDefault(dungeon => dungeon.UpdatedTime > DateTime.MinValue);
        if (cleared == null)
            return 0;
        var boxesPerClear = DataMgr.GetDgRewEBox(cleared.Type, idgdiff: 0);
        return BigInteger.ToInt64(player.Boxes.AccumEBox) / (double)boxesPerClear;
    }

    static void PrepareArchive(int[] party)
    {
        DataMgr.spDgPlayData!.arICharIndex = party;
        DataMgr.spDgPlayData.CurEnemyCnt = 99; // so many are beaten that only the boss of the first room is left
    }

    /// <summary>What the player gets for a run (see <see cref="ModeCase.Pays"/>).</summary>
    enum Reward { None, OfLostRun, OfWonRun }

    /// <param name="ExpectedRequest">Path of the expected request; null when the mode has no such end.</param>
    /// <param name="IsCut">Whether connection or program are cut. Then only the reward shows that the server got the result, and once.</param>
    sealed record End(Reward Reward, Action<EndTests, ModeCase> Act, Func<ModeCase, string?> ExpectedRequest, bool IsCut = false);

    /// <summary>The ways in which a run can end.</summary>
    static readonly Dictionary<string, End> Ends = new()
    {
        ["won"] = new(Reward.OfWonRun, (test, _) => test.Win(), mode => mode.RequestWhenWon),
        ["won, and left during the celebration"] = new(Reward.OfWonRun, (test, _) =>
        {
            Stages.FriendlyWin();
            test.Leave(() => Click("all_quitdo"));
        }, mode => mode.Mode is BattleMode.Pvp or BattleMode.SpDungeon ? null : mode.RequestWhenWon), // these two show their result at once, over the button
        ["lost"] = new(Reward.OfLostRun, (_, _) => Stages.EnemyWin(), mode => mode.RequestWhenLost),
        ["time over"] = new(Reward.OfLostRun, (_, _) => Until(() => Stages.Mode == BattleMode.Stage), mode =>
        {
            var isEventDungeon = mode.Mode == BattleMode.Dungeon && mode.EndEvent != null;
            var hasTimeLimit = mode.Mode != BattleMode.SpDungeon && !isEventDungeon;
            return hasTimeLimit ? mode.RequestWhenLeft : null;
        }),
        ["left by its button"] = new(Reward.OfLostRun, (test, _) => test.Leave(() => Click("all_quitdo")), mode => mode.RequestWhenLeft),
        ["left by the back key"] = new(Reward.OfLostRun, (test, _) => test.Leave(PressBack), mode => mode.RequestWhenLeft),
        ["left for another menu"] = new(Reward.OfLostRun, (test, _) => test.Leave(() => test.Screen.BtnBotMenuPressed(GameUIMgr.Menu_Char)), mode => mode.RequestWhenLeft),
        ["all popups closed"] = new(Reward.OfLostRun, (test, _) => test.Screen.CloseAllPopup(), mode => mode.RequestWhenLeft),
        // A rebirth calls this to begin the campaign anew.
        ["a rebirth"] = new(Reward.OfLostRun, (_, _) => SingleMgr.Instance.Run(Stages.AnotherStageOne(1)), mode => mode.RequestWhenLeft),
        ["the event over"] = new(Reward.None, (_, mode) =>
        {
            mode.EndEvent!();
            SingleMgr.Instance.Tick();
            Assert.That(Stages.bStageChange, "the fight ends within a second");
            World.RunFrames(2);
            Assert.That(ShowsText("msg_prepareopen"));
        }, mode => mode.EndEvent == null ? null : ""),
        ["lost after a pause"] = new(Reward.OfLostRun, (_, _) =>
        {
            World.Pause();
            World.Resume();
            World.RunFrames(World.FrameRate);
            Stages.EnemyWin();
        }, mode => mode.RequestWhenLost),
        ["lost without a network"] = new(Reward.OfLostRun, (_, _) =>
        {
            Network.IsReachable = false;
            Stages.EnemyWin();
            World.RunFrames(2 * World.FrameRate);
            var isFree = !CoverMgr.IsCoverOn();
            Network.IsReachable = true;
            Assert.That(isFree, "the screen is free while the result waits");
        }, mode => mode.RequestWhenLost),
        ["killed"] = new(Reward.None, (test, _) => test.Kill(), _ => "", IsCut: true),
        ["closed"] = new(Reward.None, (test, _) => test.Close(), mode => mode.Mode == BattleMode.Challange ? null : "", IsCut: true),
        ["closed, and paid for the fights already won"] = new(Reward.OfLostRun, (test, _) => test.Close(), mode => mode.Mode == BattleMode.Challange ? mode.RequestWhenLeft : null, IsCut: true),
        ["decided, and killed at once"] = new(Reward.OfWonRun, (test, mode) =>
        {
            Decide(mode);
            test.Kill();
        }, mode => mode.RequestWhenDecided, IsCut: true),
        ["decided, and closed at once"] = new(Reward.OfWonRun, (test, mode) =>
        {
            Decide(mode);
            test.Close();
        }, mode => mode.RequestWhenDecided, IsCut: true),
        ["decided, and the reply comes late"] = new(Reward.OfWonRun, (test, mode) => test.DecideWithoutReply(mode, serverGetsResult: true), mode => mode.RequestWhenDecided, IsCut: true),
        ["decided, and killed before a reply comes"] = new(Reward.OfWonRun, (test, mode) =>
        {
            test.DecideWithoutReply(mode, serverGetsResult: true);
            test.Kill();
        }, mode => mode.RequestWhenDecided, IsCut: true),
        ["decided, and killed before the server gets the result"] = new(Reward.OfWonRun, (test, mode) =>
        {
            test.DecideWithoutReply(mode, serverGetsResult: false);
            test.Kill();
        }, mode => mode.RequestWhenDecided, IsCut: true),
        ["decided, and the server gets the result after another device has played"] = new(Reward.OfWonRun, (test, mode) =>
        {
            test.DecideWithoutReply(mode, serverGetsResult: false);
            test.PlayElsewhere();
            test.Kill();
        }, mode => mode.RequestWhenDecided, IsCut: true),
        ["decided, and closed before the server gets the result"] = new(Reward.OfWonRun, (test, mode) =>
        {
            test.DecideWithoutReply(mode, serverGetsResult: false);
            test.Close();
        }, mode => mode.RequestWhenDecided, IsCut: true),
        ["decided, and the server gets the result during the next boss challenge"] = new(Reward.OfWonRun, (test, mode) =>
        {
            test.DecideWithoutReply(mode, serverGetsResult: false);
            test.Kill(TimeSpan.FromDays(7));
        }, mode => mode.Mode == BattleMode.Challange ? mode.RequestWhenDecided : null, IsCut: true),
    };

    /// <summary>Wins the run if the mode can be won, and loses it otherwise.</summary>
    static void Decide(ModeCase mode)
    {
        if (mode.CanBeWon)
            Stages.FriendlyWin();
        else
            Stages.EnemyWin();
    }

    /// <summary>Ends the run while the connection is cut, until the player has been told and has the screen back.</summary>
    /// <param name="serverGetsResult">Whether the server gets the result, and only its replies are lost.</param>
    void DecideWithoutReply(ModeCase mode, bool serverGetsResult)
    {
        using LossyConnection connection = new(mode.RequestWhenDecided) { LosesReplies = serverGetsResult, LosesRequests = !serverGetsResult };
        Decide(mode);
        Until(() => Messages.Contains(LocalizationText.GetText("msg_networknst")));
    }

    /// <summary>Closes the program as the player does, and starts it again.</summary>
    void Close()
    {
        SingleMgr.Instance.GameFinishWithSave();
        Until(() => World.IsQuitting);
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

    static void UntilCampaignGoesOn() => Until(() => Stages.Mode == BattleMode.Stage && !Stages.bStageChange);

    static void UntilBattleOf(ModeCase mode) => Until(() => Stages.Mode == mode.Mode && !Stages.bStageChange);

    /// <summary>Presses all buttons on the way to the fight except the last, and returns that one.</summary>
    Button GoToLastButton(ModeCase mode)
    {
        SetDungeonsOpen(true);
        PartyChar party = new(CampaignParty);
        Preferences.SetText(Global.PREFS_PartyBoss, Json.Write(party)); // the party that an earlier run has saved
        PrepareArchive(party.chars);
        if (mode.Open != null)
            mode.Open(this);
        else
            Screen.GoToDungeon();
        var buttons = mode.Buttons.Split(' ');
        foreach (var button in buttons[..^1])
            Click(button);
        World.RunFrames(World.FrameRate);
        return ButtonWith(buttons[^1]);
    }

    /// <summary>Begins a run, and waits until its battle is ready.</summary>
    void Enter(ModeCase mode)
    {
        var lastButton = GoToLastButton(mode);
        Click(lastButton);
        UntilBattleOf(mode);
    }

    void MeetRivals()
    {
        ChangePlayer(ArenaTests.UnlockArena);
        Click("all_pvp");
        Click("arena_match");
        var name = "";
        OnServer(player => name = player.Rivals[0].PlayerName);
        Click(name);
    }

    [Test]
    public void The_battle_begins_soon_after_the_button_was_pressed([ValueSource(nameof(ModeNames))] string mode)
    {
        var button = GoToLastButton(Modes[mode]);
        BackgroundJob.Finish(); // other threads read files while the player looks at the button
        World.RunFrames(2);
        BackgroundJob.Finish(); // these frames may have begun to read further files
        Input.Tap(button);
        var begun = Clock.RealTime;
        UntilBattleOf(Modes[mode]);
        Assert.That(Clock.RealTime - begun, Is.LessThan(1.5));
    }

    /// <summary>Wins the first of several fights. Its reward counts, however the run ends.</summary>
    static void WinFirstFight()
    {
        Stages.FriendlyWin();
        UntilBattleIsReady();
        World.RunFrames(2 * World.FrameRate); // until the next enemies have come in
    }

    double CountRewards(ModeCase mode)
    {
        var rewards = 0.0;
        OnServer(player => rewards = mode.CountRewards(player));
        return rewards;
    }

    void Win()
    {
        Stages.FriendlyWin();
        World.RunFrames(3 * World.FrameRate); // the player watches the celebration
    }

    /// <param name="ask">Opens the question whether to leave.</param>
    void Leave(Action ask)
    {
        ask();
        Click("all_yes");
    }

    /// <summary>The list of dungeons must not show for a moment between the fight and its reward.</summary>
    [Test]
    public void The_reward_of_a_won_dungeon_is_ready_when_the_campaign_returns([Values("daily dungeon", "event dungeon")] string mode)
    {
        Enter(Modes[mode]);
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
        Enter(Modes[mode]);
        DataMgr.eventDungeon.ID--; // so that the server seems to have newer events
        DataMgr.bossChallenge.ID--;
        ForgetRequests();
        World.Pause();
        World.Resume(); // repeats the daily check
        UntilCampaignGoesOn();
        Assert.That(ShowsText("msg_prepareopen"));
        Assert.That(TakeRequests(), Does.Not.Contain("clear"));
    }

    /// <summary>The player leaves within the second before the game notices that the season is over.</summary>
    [Test]
    public void Leaving_an_arena_fight_after_the_season_sends_no_result()
    {
        var arena = Modes["arena"];
        Enter(arena);
        World.RunFrames(2 * World.FrameRate);
        ForgetRequests();
        arena.EndEvent!();
        Leave(PressBack);
        UntilCampaignGoesOn();
        Assert.That(TakeRequests(), Does.Not.Contain(ArenaResult));
    }

    [TestCaseSource(nameof(Runs))]
    public void A_run_ends_once(string modeName, string endName)
    {
        var (mode, end) = (Modes[modeName], Ends[endName]);
        Enter(mode);
        Until(() => !Stages.IsSpJoining);
        World.Root.Find<BattleMgr>()!.AllDamZero(true); // no unit dies, so that the test decides the end
        Until(() => ShownPopups == ""); // until the boss has come in
        World.RunFrames(2 * World.FrameRate); // the server refuses results that come too fast
        if (mode.Mode == BattleMode.Challange)
            WinFirstFight();
        ForgetRequests();
        var rewardsBefore = CountRewards(mode);

        end.Act(this, mode);
        UntilCampaignGoesOn();
        var stage = Player.Stage;
        World.RunFrames(3 * World.FrameRate); // late calls must not end a second run
        var resultRequests = TakeRequests().Split(", ").Where(path => path.Contains("dungeon") || path.Contains("epboss") || path == ArenaResult);
        World.RunFrames(5);
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        if (!end.IsCut)
            Assert.That(string.Join(", ", resultRequests), Is.EqualTo(end.ExpectedRequest(mode)));

        var expectedReward = end.Reward switch
        {
            Reward.OfWonRun => mode.Pays.Won,
            Reward.OfLostRun => mode.Pays.Lost,
            _ => 0,
        };
        Assert.That(CountRewards(mode) - rewardsBefore, Is.EqualTo(expectedReward), "the reward");
        var isStageRestarting = Stages.bStageChange && Player.Stage == stage;
        Assert.That((isStageRestarting, CoverMgr.IsCoverOn()), Is.EqualTo((false, false)));
        var curtains = Stages.Hud.Curtains;
        Assert.That((curtains.goGroupDoor.Active, curtains.goGroupDoorViolet.Active), Is.EqualTo((false, false)), "no door hides the field");
        Assert.That(Clock.Scale, Is.EqualTo(GTimeMgr.Instance.GetTotalPercent()).Within(1e-4), "the campaign has its own speed again");
    }
}
