using Desktop;
using Engine;
using Game;
using Server;

namespace Play.Tests.Modes;

/// <summary>The special dungeon on the game's own field. The server keeps the run: after any interruption the player continues from its last state.</summary>
class ArchiveTests : ArchivePlaying
{
    static GameMgr Stages => GameMgr.curMgr!;

    const string NoProgress = "floor 0, room 0, 0 beaten, 0 chests";

    /// <summary>The share of health that each hero of the party has left in the run.</summary>
    static string Health => string.Join(' ', CampaignParty.Select(id => $"{SpDgUnits.GetOrAddState(id).fHp:0.##}"));

    [SetUp]
    public void OpenArchive() => OpenArchive(_ => { });

    void OpenArchive(Action<Player> change)
    {
        SetDungeonsOpen(true);
        ChangePlayer(player =>
        {
            player.Archive.arICharIndex = PartyOfOwned(player);
            change(player);
        });
        ShowRooms();
    }

    void ShowRooms()
    {
        Screen.GoToDungeon();
        Click("help_spdg");
        ForgetRequests();
    }

    /// <summary>Starts the program again with the server's state.</summary>
    void Restart()
    {
        OpenGameScreen(); // ends the fight
        newcomer.Reload();
        OpenGameScreen();
    }

    void EnterRoom(int room)
    {
        Click($"archiveroom{room}");
        Click("all_enter");
        Until(() => Stages.Mode == BattleMode.SpDungeon && !Stages.bStageChange);
        Battle.AllDamZero(true); // no unit dies, so that the test decides the end
        World.RunFrames(5 * World.FrameRate); // the server refuses results that come too fast
    }

    static BattleMgr Battle => BattleMgr.curMgr!;

    /// <summary>Hurts the first hero of the party and kills the second.</summary>
    static void Wound()
    {
        var party = Battle.SideOf(BattleMgr.TEAM_FRIENDLY).Slots;
        party[0].SetCharHpForce(0.25f);
        party[1].SetCharHpForce(0);
    }

    /// <summary>Closes the result of a fight, after which the campaign goes on.</summary>
    void Close(Popup result)
    {
        Until(() => result.Active && !CoverMgr.IsCoverOn());
        World.RunFrames(4 * World.FrameRate); // the player looks at the result
        PressBack();
        Until(() => Stages.Mode == BattleMode.Stage && !CoverMgr.IsCoverOn());
    }

    [Test]
    public void The_rooms_say_that_kindling_does_not_count() => Assert.That(ShowsText("stat_explain_6"));

    [Test]
    public void Health_and_beaten_enemies_are_kept_between_fights_and_restarts()
    {
        EnterRoom(0);
        Wound();
        Run.CurEnemyCnt = 3;
        Stages.EnemyWin();
        Close(Screen.goPopupSpDgFail);
        const string Expected = "floor 0, room 0, 3 beaten, 0 chests";
        var health = Health;
        Assert.That(TakeRequests(), Is.EqualTo("/spdungeon/join, /spdungeon/fail"));
        Assert.That(Progress, Is.EqualTo(Expected));
        Assert.That(health, Does.StartWith("0.25 0 "));
        Restart();
        Assert.That((Progress, Health), Is.EqualTo((Expected, health)), "after a new start");

        ShowRooms();
        Click("archiveroom0");
        Assert.That(Texts, Does.Contain($"{CampaignParty.Length - 1}/8"), "dead heroes aren't in the party");
    }

    [Test]
    public void A_party_that_is_too_small_tells_how_fallen_heroes_heal()
    {
        OpenArchive(player =>
        {
            foreach (var hero in player.ArchiveCharacters)
                hero.fHp = 0;
        });
        Click("archiveroom0");
        Finger.Press(ButtonWith("all_enter"));
        Assert.That(ShowsText("spdg_minbattle", 3));
    }

    [TestCase(0, false)]
    [TestCase(1, true)]
    public void After_a_loss_gear_boxes_can_be_opened_only_if_there_are_some(int boxes, bool isOpen)
    {
        DataMgr.equipData.ABox = boxes;
        Screen.OpenPopupSpDgFail();
        Screen.goPopupSpDgFail.Window.ShowLoss();
        Until(() => ShowsText("daily004"));
        Assert.That(UiDriver.Find("daily004")!.IsEnabled, Is.EqualTo(isOpen));
    }

    [Test]
    public void A_cleared_room_with_lost_replies_pays_once()
    {
        using LossyConnection connection = new("/spdungeon/clear") { RepliesToLose = 3 }; // to all tries of the request
        Run.CurEnemyCnt = 99; // only the boss is left
        EnterRoom(0);
        Stages.FriendlyWin();
        Close(Screen.goPopupSpDgResult);
        Assert.That(TakeMessages(), Is.EqualTo(Text("msg_networknst")));
        Input.Tap(UiDriver.Find("archiveroom0", [Screen.goPanelSpDg])!); // Click would wait for the lost reply
        World.RunFrames(3);
        Assert.That((Screen.IsOpenSpDgParty(), ShowsText("msg_network")), Is.EqualTo((false, true)), "no room can be entered before the lost reply has come");
        PressBack();
        Until(() => Run.CurStage == 1);
        Assert.That(Progress, Is.EqualTo("floor 0, room 1, 0 beaten, 1 chests"));
        Assert.That(connection.RepliesToLose, Is.LessThan(1), "three replies were lost");
        Click("archiveroom0");
        Assert.That(ShowsText("spdg_stagereset"));
    }

    /// <summary>The server may have got the result, which is sent again later.</summary>
    [Test]
    public void Wounds_stay_when_the_replies_to_a_result_get_lost()
    {
        using LossyConnection connection = new("/spdungeon/fail") { RepliesToLose = 3 }; // to all tries of the request
        EnterRoom(0);
        Wound();
        Stages.EnemyWin();
        Close(Screen.goPopupSpDgFail);
        Assert.That(Health, Does.StartWith("0.25 0 "));
    }

    [Test]
    public void A_restart_during_a_fight_returns_to_the_state_before_it()
    {
        var before = Health;
        EnterRoom(0);
        Wound();
        Run.CurEnemyCnt = 5;
        Restart();
        Assert.That((Progress, Health), Is.EqualTo((NoProgress, before)));
    }

    [Test]
    public void A_fight_ends_when_a_new_season_begins()
    {
        EnterRoom(0);
        Run.CurEnemyCnt = 5;
        DataMgr.spDungeon.ID--; // so that the server seems to have a newer season
        World.Pause();
        World.Resume(); // repeats the daily check
        Until(() => Stages.Mode == BattleMode.Stage && !Stages.bStageChange);
        Assert.That(TakeRequests(), Does.Not.Contain("spdungeon/save"));
        Assert.That((Progress, ShowsText("msg_prepareopen")), Is.EqualTo((NoProgress, true)));
        Click("all_ok");
        ShowRooms();
        EnterRoom(0);
    }

    [Test]
    public void Entering_shows_that_another_device_plays()
    {
        Click("archiveroom0");
        AsAnotherDevice(() => Click("all_enter"));
        Assert.That(TakeMessages(), Is.EqualTo(Text("error_multicon")));
        Assert.That(CoverSceneMgr.Instance.IsCoverOn(), Is.False, "a cover would lie over the only button");
    }

    /// <summary>Entering fixes the floor of a run. A refused entry must not fix another one than the player chose.</summary>
    [Test]
    public void A_retry_after_a_refused_entry_enters_the_chosen_floor()
    {
        OpenArchive(player => player.Archive.BestDiff = 2);
        Click("all_hard"); // shows the current floor, and opens the list of floors
        Click("all_easy");
        Click("archiveroom0");
        WithFullDisk(PressEnter);
        PressEnter();
        Assert.That(Run.CurDiff, Is.EqualTo(Global.SpDgEasy));

        static void PressEnter()
        {
            Click("all_enter");
            Click("all_yes");
        }
    }

    [Test]
    public void A_refused_result_is_undone()
    {
        var before = Health;
        EnterRoom(0);
        Wound();
        Run.CurEnemyCnt = 5;
        OnServer(player => player.Archive.CurStage = 2); // so the server refuses a result of the first room
        Stages.EnemyWin();
        Close(Screen.goPopupSpDgFail);
        Assert.That(TakeRequests(), Is.EqualTo($"/spdungeon/join, /spdungeon/fail {(int)eErrorCode.ERROR_503_DISCREPANT_DETAIL}"));
        Assert.That((Progress, Health), Is.EqualTo((NoProgress, before)));
    }

    /// <summary>If the game kept the result, the party would stay wounded by a fight that doesn't count.</summary>
    [Test]
    public void A_result_that_the_server_couldnt_save_is_undone_also_after_a_restart()
    {
        var before = Health;
        EnterRoom(0);
        Wound();
        WithFullDisk(() =>
        {
            Stages.EnemyWin();
            Close(Screen.goPopupSpDgFail);
        });
        Assert.That(Health, Is.EqualTo(before));
        Restart();
        Assert.That(Health, Is.EqualTo(before), "after a new start");
    }

    [Test]
    public void The_party_still_stands_beside_its_room_after_a_fight()
    {
        EnterRoom(0);
        Stages.EnemyWin();
        Close(Screen.goPopupSpDgFail);
        Assert.That(Screen.goPanelSpDg.Tree().OfType<StandingFigure>().Single().IsLive);
    }

    [Test]
    public void A_reset_heals_all_heroes_and_is_paid_once()
    {
        OpenArchive(player =>
        {
            player.Play.GameDia = 250;
            (player.Archive.CurDiff, player.Archive.CurStage, player.Archive.CurReset) = (0, 3, 1); // the first reset of the day was free, the next costs 100
            player.ArchiveCharacters[0].fHp = 0;
        });
        using (LossyConnection connection = new("/spdungeon/reset") { RepliesToLose = 2 }) // the third try gets through
        {
            Click("spdg_reset");
            Click("all_ok");
            Click("all_try");
            Until(() => Run.CurReset == 2);
        }
        World.RunFrames(World.FrameRate);
        Assert.That((Run.CurDiff, Run.CurStage), Is.EqualTo((-1, -1)), "the player can choose the floor again");
        Assert.That(Player.GameDia, Is.EqualTo((BigInteger)150));
        Assert.That(DataMgr.spCharList!.Select(hero => hero.fHp), Is.All.EqualTo(1));
        Assert.That(Clock.Scale, Is.GreaterThan(0), "the game goes on");
    }

    [Test]
    public void An_unchanged_run_cant_be_reset()
    {
        OpenArchive(player => (player.Play.GameDia, player.Archive.CurReset) = (250, 1));
        Click("spdg_reset");
        Click("all_ok");
        Assert.That(ShowsText("error_applied"));
        Assert.That(ShowsText("spdg_resetconfirm"), Is.False, "no price is asked");
    }

    [Test]
    public void An_open_reset_popup_offers_a_free_reset_on_the_next_day()
    {
        OpenArchive(player => player.Archive.CurReset = 4); // all of this day are used up
        Screen.OpenPopupSpDgReset();
        Assert.That(ShowsText("spdg_maxreset"));
        EndDay();
        StartDailyCheck();
        Until(() => ShowsText("spdg_resetfree", 1));
    }

    [Test]
    public void No_fight_begins_during_a_reset()
    {
        SpDgMgr.curMgr!.ActionReset();
        SpDgMgr.curMgr.BtnPartyBattlePressed();
        World.RunFrames(2 * World.FrameRate);
        Assert.That(TakeRequests(), Is.EqualTo("/spdungeon/reset"), "the reply to the reset would end the fight");
        Assert.That((Run.CurReset, CoverMgr.IsCoverOn()), Is.EqualTo((1, false)));
    }

    [TestCase(1, false)]
    [TestCase(7, false)]
    [TestCase(7, true)]
    public void Chests_with_a_lost_reply_are_opened_once(int count, bool isScreenReopened)
    {
        OpenArchive(player => player.Archive.PandoraBox = count);
        var before = PrizesLeft;
        Click("spdg_pandorabox");
        using (LossyConnection connection = new($"/reward/{count}") { LosesReplies = true })
        {
            Click(LocalizationText.GetText("all_openea", count));
            Until(() => ShownPopups == "goPopupPdr");
            Assert.That((TakeMessages(), Run.PandoraBox), Is.EqualTo((Text("msg_networknst"), count)), "the game doesn't know yet that they are open");
            if (isScreenReopened)
                OpenGameScreen();
            connection.LosesReplies = false;
            Until(() => ShownPopups == "goPopupPdrOpen");
        }
        Assert.That(ShowsText("spdg_opened", count));
        Assert.That((Run.PandoraBox, before - PrizesLeft), Is.EqualTo((0, count)), "the chests were opened once");
        OnServer(player => Assert.That(player.Archive.OpenBox, Is.EqualTo(count)));
        Click("all_close");
        Assert.That(ShownPopups, Is.EqualTo("goPopupPdr"));
    }

    /// <summary>The last five prizes come from one set, the other five from the next, which has other kinds.</summary>
    [Test]
    public void The_contents_of_ten_chests_fit_into_their_window()
    {
        OpenArchive(player =>
        {
            var chests = player.Chests;
            (player.Archive.PandoraBox, chests.SetOpen1) = (10, chests.SetMax1 - 5);
            foreach (var row in chests.item1!.Concat(chests.item2!))
                row.CurCount = 1; // each only once, so that the window shows ten different prizes
        });
        Click("spdg_pandorabox");
        Click(LocalizationText.GetText("all_openea", 10));
        Until(() => ShownPopups == "goPopupPdrOpen");
        var window = Screen.goPopupPdrOpen.Window;
        Assert.That(window.Height - window.Tree().OfType<Grid>().Single().Height, Is.GreaterThan(300), "title and buttons have room of their own");
    }

    [Test]
    public void A_hero_from_a_chest_waits_in_the_mailbox()
    {
        OpenArchive(player =>
        {
            player.Archive.PandoraBox = 1;
            foreach (var row in player.Chests.item1!)
                row.CurCount = row.ItemType == Global.TYPE_CSUMMON ? 1 : 0;
        });
        DataMgr.mailDataList.Clear();
        Click("spdg_pandorabox");
        Click(LocalizationText.GetText("all_openea", 1));
        Until(() => ShownPopups == "goPopupPdrOpen");
        Assert.That(ShowsText("msg_confirmmailget"));
        Assert.That(DataMgr.mailDataList, Has.Count.EqualTo(1), "the game knows of a mail, and so marks the mailbox");
    }

    /// <summary>Returns the messages that were shown since the last call.</summary>
    string TakeMessages()
    {
        var messages = string.Join(' ', Messages);
        Messages.Clear();
        return messages;
    }

    static string Text(string key) => LocalizationText.GetText(key);

    static int PrizesLeft => DataMgr.spDgRewData!.item1!.Sum(row => row.CurCount);
}
