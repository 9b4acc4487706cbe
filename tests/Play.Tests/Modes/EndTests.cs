using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>Every mode through every end: the campaign has its field back, the server heard what it should, and both only once.</summary>
class EndTests : Playing
{
    /// <param name="Keys">The buttons from the dungeon menu to the fight.</param>
    /// <param name="Won">What the server hears of a run that was won; null where there is nothing to win.</param>
    /// <param name="Over">Ends the event to which the mode belongs.</param>
    sealed record Row(BattleMode Mode, string Keys, string? Won, string Lost, string Left, Action? Over)
    {
        /// <summary>Of a mode that isn't entered from the dungeon menu: what comes before the buttons.</summary>
        public Action<EndTests>? Open { get; init; }
    }

    /// <summary>A mode adds itself here.</summary>
    static readonly Dictionary<string, Row> Modes = new()
    {
        ["daily dungeon"] = new(BattleMode.Dungeon, "all_enter all_enter", "/data/dungeon/clear", "/data/dungeon/fail", "/data/dungeon/fail", null),
        ["event dungeon"] = new(BattleMode.Dungeon, "event_name_snow all_enter", "/data2/evdungeon/clear", "", "", () => DataMgr.eventDungeon.EndAt = TimeUtils.DT_Now),
        ["boss challenge"] = new(BattleMode.Challange, "all_bsch all_battlego all_partysetting all_enter", null, Scored, Scored, () => DataMgr.bossChallenge.EndAt = TimeUtils.DT_Now),
        ["arena"] = new(BattleMode.Pvp, "all_battle", Fought, Fought, Fought, () => DataMgr.pvpData.EndAt = TimeUtils.DT_Now) { Open = test => test.MeetRivals() },
        ["special dungeon"] = new(BattleMode.SpDungeon, "help_spdg archiveroom0 all_enter", "/spdungeon/clear", "/spdungeon/fail", "/spdungeon/save", () => DataMgr.spDungeon.EndAt = TimeUtils.DT_Now),
    };

    /// <summary>Only the boss is left of the first room.</summary>
    static void LeaveOnlyTheBoss(int[] party) => (DataMgr.spDgPlayData!.arICharIndex, DataMgr.spDgPlayData.CurEnemyCnt) = (party, 99);

    const string Scored = "/challenge/epboss/clear", Fought = "/pvp/arena/result";

    /// <summary>How a run ends, and what of it the server hears.</summary>
    static readonly Dictionary<string, (Action<EndTests, Row> End, Func<Row, string?> Told)> Ends = new()
    {
        ["won"] = ((test, _) => test.Win(), row => row.Won),
        ["won, and left while it is enjoyed"] = ((test, _) =>
        {
            Stages.FriendlyWin();
            test.Leave(() => Click("all_quitdo"));
        }, row => row.Mode is BattleMode.Pvp or BattleMode.SpDungeon ? null : row.Won),
        ["lost"] = ((_, _) => Stages.EnemyWin(), row => row.Lost),
        ["time over"] = ((_, _) => Until(() => Stages.Mode == BattleMode.Stage), row => row.Mode == BattleMode.SpDungeon || row.Mode == BattleMode.Dungeon && row.Over != null ? null : row.Left),
        ["left by its button"] = ((test, _) => test.Leave(() => Click("all_quitdo")), row => row.Left),
        ["left by the back key"] = ((test, _) => test.Leave(PressBack), row => row.Left),
        ["left for another menu"] = ((test, _) => test.Leave(() => test.Screen.BtnBotMenuPressed(GameUIMgr.Menu_Char)), row => row.Left),
        ["everything closed"] = ((test, _) => test.Screen.CloseAllPopup(), row => row.Left),
        ["a rebirth"] = ((_, _) => SingleMgr.Instance.Run(Stages.AnotherStageOne(1)), row => row.Left),
        ["the event over"] = ((_, row) =>
        {
            row.Over!();
            SingleMgr.Instance.Tick();
            Assert.That(Stages.bStageChange, "within a second");
        }, row => row.Over == null ? null : ""),
        ["lost after a pause"] = ((_, _) =>
        {
            World.Pause();
            World.RunFrames(30);
            World.Resume();
            World.RunFrames(30);
            Stages.EnemyWin();
        }, row => row.Lost),
        ["lost without a network"] = ((_, _) =>
        {
            Network.IsReachable = false;
            Stages.EnemyWin();
            World.RunFrames(60);
            Network.IsReachable = true;
        }, row => row.Lost),
        ["the game closed"] = ((test, _) => test.Open(), _ => ""),
    };

    static IEnumerable<string> ModeNames => Modes.Keys;
    static IEnumerable<string> EndNames => Ends.Keys;

    static GameMgr Stages => GameMgr.curMgr!;

    /// <summary>Presses all buttons up to the last one, and returns that.</summary>
    Button Approach(Row row)
    {
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        var party = new PartyChar([.. DataMgr.iCharBattleList!.Select(index => DataMgr.charDataList![index].ID)]);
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
    public void The_battle_stands_soon_after_the_button([ValueSource(nameof(ModeNames))] string mode)
    {
        var button = Approach(Modes[mode]);
        Aside.Finish(); // while the player looks at it
        World.RunFrames(2);
        Aside.Finish();
        Input.Tap(button);
        var begun = Clock.RealTime;
        Until(() => Stages.Mode == Modes[mode].Mode && !Stages.bStageChange);
        Assert.That(Clock.RealTime - begun, Is.LessThan(1.5));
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

    [Test]
    public void A_run_ends_once([ValueSource(nameof(ModeNames))] string mode, [ValueSource(nameof(EndNames))] string end)
    {
        var (row, (act, told)) = (Modes[mode], Ends[end]);
        if (told(row) is not { } expected)
        {
            Assert.Pass("there is no such end");
            return;
        }
        Click(Approach(row));
        Until(() => !Stages.bStageChange && Stages.Mode == row.Mode && !Stages.IsSpJoining);
        World.Root.Find<BattleMgr>()!.AllDamZero(true); // only the test decides
        Until(() => Opened == ""); // the boss has come in
        _ = Asked;

        act(this, row);
        (Screen.goPopupSpDgResult.Active ? Screen.ClosePopupSpDgResult : Screen.goPopupSpDgFail.Active ? Screen.ClosePopupSpDgFail : (Action)(() => { }))();
        Until(() => !Stages.bStageChange && Stages.Mode == BattleMode.Stage);
        var stage = Player.Stage;
        World.RunFrames(3 * World.FrameRate); // whatever comes late finds nothing left to end
        var asked = string.Join(", ", Asked.Split(", ").Where(path => path.Contains("dungeon") || path.Contains("epboss") || path == Fought));
        World.RunFrames(5);
        Assert.That(asked, Is.EqualTo(expected));
        Assert.That((Stages.bStageChange && Player.Stage == stage, Stages.Hud.Curtains.goGroupDoor.Active, Stages.Hud.Curtains.goGroupDoorViolet.Active, CoverMgr.IsCoverOn()), Is.EqualTo((false, false, false, false)));
        Assert.That(Clock.Scale, Is.EqualTo(GTimeMgr.Instance.GetTotalPercent()).Within(1e-4), "the speed of the stages");
    }
}
