using Desktop;
using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>The special dungeon in its own scene: from the party screen through each end of a fight, and back to where the player was.</summary>
class ArchiveSceneTests : Playing
{
    static SpBattleMgr Battle => SpBattleMgr.curMgr!;
    static jPlaySpDgData Run => DataMgr.spDgPlayData!;

    /// <summary>Next floor and room, enemies beaten in it, and chests.</summary>
    static string Progress => $"{Run.CurDiff} {Run.CurStage} {Run.CurEnemyCnt} {Run.PandoraBox}";

    /// <summary>Enters the first room with the given number of its enemies already beaten.</summary>
    void EnterRoom(int beaten)
    {
        SpGameUIMgr.Register();
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        Give(player => player.Archive.arICharIndex = new PartyChar([.. player.Characters.Where(hero => hero.Level > 0).Select(hero => hero.ID)]).chars);
        Run.CurEnemyCnt = beaten;
        Screen.GoToDungeon();
        Click("help_spdg");
        Click("archiveroom0");
        Until(() => UiDriver.Find("spdg_dive") != null && !CoverMgr.IsCoverOn());
        World.RunFrames(10);
        Input.Tap(UiDriver.Find("spdg_dive")!); // Click would wait for the server, and on a busy machine the fight would be over by then
        Until(() => SpBattleMgr.curMgr != null);
        Battle.AllDamZero(true); // no unit dies, so that the test decides the end
        Until(() => !Battle.bStageChange);
        World.RunFrames(5 * World.FrameRate); // the server refuses results that come too fast
        _ = NewRequests;
    }

    static void Back(Action leave)
    {
        leave();
        Until(() => GameUIMgr.curMgr is { } screen && screen.IsOpenSpDg() && !CoverSceneMgr.Instance.IsCoverOn() && !CoverMgr.IsCoverOn());
    }

    void ExpectReturn(string asked, string stand)
    {
        World.RunFrames(World.FrameRate);
        Assert.That((string.Join(", ", NewRequests.Split(", ").Where(path => path.Contains("dungeon"))), Progress), Is.EqualTo((asked, stand)));
        GameUIMgr.curMgr!.ClosePanelSpDg();
        Assert.That((GameUIMgr.curMgr.GetCurMenu(), Clock.Scale), Is.EqualTo((GameUIMgr.Menu_Dg, GTimeMgr.Instance.GetTotalPercent())));
    }

    [Test]
    public void A_cleared_room_leads_back_with_its_chests()
    {
        EnterRoom(beaten: 99);
        Battle.FriendlyWin();
        Until(() => Run.CurStage == 1 && !CoverMgr.IsCoverOn());
        Until(() => Texts.Contains(LocalizationText.GetText("all_tapclose")));
        Back(() => Input.Tap(SpGameUIMgr.curMgr!.Find("goPopupDgResult")!));
        ExpectReturn("/spdungeon/clear", "0 1 0 1");
    }

    [Test]
    public void Waves_follow_until_only_the_boss_is_left()
    {
        EnterRoom(beaten: 0);
        Run.CurEnemyCnt = 7;
        Battle.FriendlyWin();
        Assert.That(Battle.bStageChange);
        Until(() => !Battle.bStageChange);
        Assert.That(Battle.GetBossHp(), Is.Zero, "another wave comes before the boss");
        Run.CurEnemyCnt = 8;
        Battle.FriendlyWin();
        Until(() => !Battle.bStageChange);
        Assert.That(Battle.GetBossHp(), Is.EqualTo(1));
    }

    [Test]
    public void The_party_stays_below_the_field_when_the_window_changes()
    {
        EnterRoom(beaten: 5);
        var panel = SpGameUIMgr.curMgr!.fight.Panel;
        var top = panel.Top;
        World.Fit(1138, 1280);
        World.Fit(720, 1280);
        Assert.That(panel.Top, Is.EqualTo(top));
    }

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
        Back(() => Click("all_yes"));
        ExpectReturn("/spdungeon/save", "0 0 5 0");
        Assert.That(SpDgUnits.StateOf(Run.arICharIndex![0]).fHp, Is.EqualTo(0.5f).Within(0.05f));
    }

    /// <summary>The gold is paid when the player comes back from the scene. The party only moves on if the program was put aside there.</summary>
    [TestCase(6100, 0.1, 20)]
    [TestCase(1, 7200, 140, TestName = "A long pause in the scene also advances the campaign")]
    public void Errands_earn_during_a_fight(int frames, double seconds, int stage)
    {
        EnterRoom(beaten: 5);
        var errand = DataMgr.questDataList[0];
        (errand.Level, errand.CurReward, errand.AutoReward) = (1, errand.BaseReward, true);
        (Player.Stage, Player.StageBest, DataMgr.stageDatas[0].StageBest) = (20, 400, 400);
        var had = Player.GameGold;
        World.RunFrames(frames, seconds);
        World.Pause();
        World.Resume();
        Click("all_quitdo");
        Back(() => Click("all_yes"));
        Assert.That((Player.GameGold - had >= errand.BaseReward * (int)(frames * seconds / errand.RewardTime), Player.Stage), Is.EqualTo((true, (long)stage)));
    }

    [Test]
    public void A_lost_fight_shows_ways_to_grow()
    {
        EnterRoom(beaten: 2);
        Battle.EnemyWin();
        World.RunFrames(3 * World.FrameRate);
        Click("all_buyrelic");
        Until(() => GameUIMgr.curMgr is { } screen && screen.GetCurMenu() == GameUIMgr.Menu_Booty && !CoverSceneMgr.Instance.IsCoverOn());
        Assert.That(Progress, Is.EqualTo("0 0 2 0"));
    }

    [Test]
    public void A_fight_can_be_left_without_a_server()
    {
        EnterRoom(beaten: 5);
        StopServer();
        Click("all_quitdo");
        Input.Tap(World.Root.Tree().OfType<Button>().Last(one => one.IsLive && one.Text == LocalizationText.GetText("all_yes")));
        Back(() => Read("msg_networknst"));
        Assert.That(Progress, Is.EqualTo("0 0 5 0"));
    }

    [Test]
    public void Leaving_after_the_end_of_the_season_shows_a_message()
    {
        EnterRoom(beaten: 5);
        OnServer(player => player.ArchiveSeason--);
        Click("all_quitdo");
        Click("all_yes");
        Read("msg_notspdg");
        Until(() => GameUIMgr.curMgr != null && !CoverSceneMgr.Instance.IsCoverOn());
    }

    /// <summary>Closes the dialog with this text. The scene must wait for that before it ends.</summary>
    static void Read(string key)
    {
        Until(() => Texts.Contains(LocalizationText.GetText(key)));
        World.RunFrames(World.FrameRate);
        Assert.That(Texts, Does.Contain(LocalizationText.GetText(key)));
        PressBack();
    }
}
