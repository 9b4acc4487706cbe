using Desktop;
using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>The special dungeon in its own scene: from the party screen through each end of a fight, and back to where the player was.</summary>
class ArchiveSceneTests : ArchivePlaying
{
    static SpBattleMgr Battle => SpBattleMgr.curMgr!;

    /// <summary>Enters the first room with the given number of its enemies already beaten.</summary>
    void EnterRoom(int beaten)
    {
        SpGameUIMgr.Register();
        SetDungeonsOpen(true);
        ChangePlayer(player => player.Archive.arICharIndex = PartyOfOwned(player));
        Run.CurEnemyCnt = beaten;
        Screen.GoToDungeon();
        Click("help_spdg");
        Click("archiveroom0");
        Until(() => UiDriver.Find("spdg_dive") != null && !CoverMgr.IsCoverOn());
        UntilWindowStandsStill();
        Input.Tap(UiDriver.Find("spdg_dive")!); // Click would wait for the server, and on a busy machine the fight would be over by then
        Until(() => SpBattleMgr.curMgr != null);
        Battle.AllDamZero(true); // no unit dies, so that the test decides the end
        Until(() => !Battle.bStageChange);
        World.RunFrames(5 * World.FrameRate); // the server refuses results that come too fast
        ForgetRequests();
    }

    static bool IsSceneCovered => CoverSceneMgr.Instance.IsCoverOn();

    /// <summary>Ends the scene by <paramref name="leave"/>, and waits until the rooms are shown.</summary>
    static void ReturnToRooms(Action leave)
    {
        leave();
        UntilArchiveIsShown();
    }

    /// <summary>Checks the state after the return: the request about the run, its progress, and the menu and speed of the game screen.</summary>
    void ExpectReturn(string request, string progress)
    {
        World.RunFrames(World.FrameRate);
        var requests = TakeRequests().Split(", ").Where(path => path.Contains("dungeon"));
        Assert.That(string.Join(", ", requests), Is.EqualTo(request));
        Assert.That(Progress, Is.EqualTo(progress));
        GameUIMgr.curMgr!.ClosePanelSpDg();
        Assert.That((GameUIMgr.curMgr.GetCurMenu(), Clock.Scale), Is.EqualTo((GameUIMgr.Menu_Dg, GTimeMgr.Instance.GetTotalPercent())));
    }

    [Test]
    public void A_cleared_room_leads_back_with_its_chests()
    {
        EnterRoom(beaten: 99); // only the boss is left
        Battle.FriendlyWin();
        Until(() => Run.CurStage == 1 && !CoverMgr.IsCoverOn());
        Until(() => ShowsText("all_tapclose"));
        ReturnToRooms(() => Input.Tap(SpGameUIMgr.curMgr!.Find("goPopupDgResult")!));
        ExpectReturn("/spdungeon/clear", "floor 0, room 1, 0 beaten, 1 chests");
    }

    [Test]
    public void Waves_follow_until_only_the_boss_is_left()
    {
        EnterRoom(beaten: 0);
        Run.CurEnemyCnt = 7; // the boss comes after eight, and FriendlyWin doesn't count any
        Battle.FriendlyWin();
        Assert.That(Battle.bStageChange);
        Until(() => !Battle.bStageChange);
        Assert.That(Battle.GetBossHp(), Is.Zero, "another wave comes before the boss");
        Run.CurEnemyCnt = 8;
        Battle.FriendlyWin();
        Until(() => !Battle.bStageChange);
        Assert.That(Battle.GetBossHp(), Is.EqualTo(1), "the boss comes");
    }

    [Test]
    public void The_party_stays_below_the_field_when_the_window_changes()
    {
        EnterRoom(beaten: 5);
        var panel = SpGameUIMgr.curMgr!.fight.Panel;
        var top = panel.Top;
        World.Fit(1138, 1280); // a wide window
        World.Fit(720, 1280); // the usual shape again
        Assert.That(panel.Top, Is.EqualTo(top));
    }

    [Test]
    public void The_longest_name_of_a_boss_fits_into_the_enlarged_field()
    {
        EnterRoom(beaten: 5);
        var banner = World.Root.Find<BossBanner>()!;
        banner.Announce("A name as long as the field is wide");
        World.RunFrames(World.FrameRate / 2); // it crosses the middle slowly
        var row = banner.Find<Row>()!;
        Assert.That(row.ToWorld(new(-row.Width / 2, 0, 0)).X, Is.GreaterThan(-World.Width / 2));
        Assert.That(row.ToWorld(new(row.Width / 2, 0, 0)).X, Is.LessThan(World.Width / 2));
    }

    /// <param name="button">The button that leaves the fight; "" for the back key.</param>
    [TestCase("all_quitdo")]
    [TestCase("")]
    public void A_fight_can_be_left(string button)
    {
        EnterRoom(beaten: 5);
        Battle.SideOf(BattleMgr.TEAM_FRIENDLY).Slots[0].SetCharHpForce(0.5f);
        if (button == "")
            PressBack();
        else
            Click(button);
        ReturnToRooms(() => Click("all_yes"));
        ExpectReturn("/spdungeon/save", "floor 0, room 0, 5 beaten, 0 chests");
        Assert.That(SpDgUnits.GetOrAddState(Run.arICharIndex![0]).fHp, Is.EqualTo(0.5f).Within(0.05f));
    }

    /// <summary>The gold is paid when the player comes back from the scene. The party only moves on if the program was put aside there.</summary>
    /// <param name="seconds">Length of each frame. Both cases last longer than the ten minutes after which an absence advances the campaign.</param>
    /// <param name="stage">The expected stage of the campaign afterwards. It was 20 before.</param>
    [TestCase(6100, 0.1, 20)]
    [TestCase(1, 7200, 140, TestName = "A long pause in the scene also advances the campaign")]
    public void Errands_earn_during_a_fight(int frames, double seconds, int stage)
    {
        EnterRoom(beaten: 5);
        var errand = DataMgr.questDataList[0];
        (errand.Level, errand.CurReward, errand.AutoReward) = (1, errand.BaseReward, true);
        SetStage(20, best: 400);
        var goldBefore = Player.GameGold;
        World.RunFrames(frames, seconds);
        World.Pause();
        World.Resume(); // a pause in which no time passes changes nothing
        Click("all_quitdo");
        ReturnToRooms(() => Click("all_yes"));
        var rewards = (int)(frames * seconds / errand.RewardTime);
        Assert.That(Player.GameGold - goldBefore >= errand.BaseReward * rewards, "the errand has earned all the time");
        Assert.That(Player.Stage, Is.EqualTo(stage));
    }

    [Test]
    public void A_lost_fight_shows_ways_to_grow()
    {
        EnterRoom(beaten: 2);
        Battle.EnemyWin();
        World.RunFrames(3 * World.FrameRate);
        Click("all_buyrelic");
        Until(() => GameUIMgr.curMgr is { } screen && screen.GetCurMenu() == GameUIMgr.Menu_Booty && !IsSceneCovered);
        Assert.That(Progress, Is.EqualTo("floor 0, room 0, 2 beaten, 0 chests"));
    }

    [Test]
    public void A_fight_can_be_left_without_a_server()
    {
        EnterRoom(beaten: 5);
        StopServer();
        Click("all_quitdo");
        // Click would wait until the request to the dead server is over.
        Input.Tap(World.Root.Tree().OfType<Button>().Last(button => button.IsLive && button.Text == LocalizationText.GetText("all_yes")));
        ReturnToRooms(() => CloseDialog("msg_networknst"));
        Assert.That(Progress, Is.EqualTo("floor 0, room 0, 5 beaten, 0 chests"));
    }

    [Test]
    public void Leaving_after_the_end_of_the_season_shows_a_message()
    {
        EnterRoom(beaten: 5);
        OnServer(player => player.ArchiveSeason--);
        Click("all_quitdo");
        Click("all_yes");
        CloseDialog("msg_notspdg");
        Until(() => GameUIMgr.curMgr != null && !IsSceneCovered);
    }

    /// <summary>Closes the dialog with a text after a second. The scene must wait for that before it ends.</summary>
    static void CloseDialog(string key)
    {
        Until(() => ShowsText(key));
        World.RunFrames(World.FrameRate);
        Assert.That(ShowsText(key));
        PressBack();
    }
}
