using Desktop;
using Engine;
using Game;

namespace Play.Tests.Progress;

/// <summary>The ways to a rebirth, and the choices in the profile.</summary>
class RebirthPopupTests : Playing
{
    /// <summary>The caption of the button for a rebirth with diamonds.</summary>
    const string WithDiamonds = "+100%";

    Button RebirthButton => (Button)Screen.Find(LessonButtons.Rebirth)!;

    bool IsClosable => Screen.goPopupRein.Window.OnClose != null;

    /// <summary>The rebirth points (embers) that the popup promises, and the part of them that comes from bonuses.</summary>
    static string PromisedPoints => Texts.Single(text => text.Contains("(+"));

    [Test]
    public void A_rebirth_needs_its_stage_and_enough_diamonds()
    {
        Screen.GoToChar();
        Click(RebirthButton);
        Assert.That((ShownPopups, Messages[^1]), Is.EqualTo(("", "You can turn back from stage 30.")));
        (Player.Stage, Player.ReinCount, Player.GameDia) = (60, 1, 499); // one diamond is missing
        Click(RebirthButton);
        Player.Stage = 59; // as after a defeat
        World.RunFrames(1);
        Assert.That(Texts, Has.Member("Now: stage 59"));
        var promisedBefore = PromisedPoints;
        ReinPointMgr.Instance.SetBoost(true); // a boost can also end while the popup is open
        World.RunFrames(1);
        Assert.That(PromisedPoints, Is.Not.EqualTo(promisedBefore).And.StartsWith(DataMgr.GetAvailReinPoint(iworldmap: 1, istage: 59, ReinPlan.Normal).ToStringFormat(0)));
        Click(WithDiamonds, Screen.goPopupRein);
        Assert.That(Texts, Has.Member(LocalizationText.GetText("msg_nodia")));
        Click("all_buydia");
        Assert.That((Screen.iCurMenu, ShownPopups, TakeRequests().Contains("rein")), Is.EqualTo((GameUIMgr.Menu_Shop, "", false)));
    }

    /// <summary>The rebirth after the last stage of the furthest land leads to the next land. Only there the popup can't be closed.</summary>
    /// <param name="current">The player's land; <paramref name="furthest"/> is the last that he has reached.</param>
    /// <param name="isWon">Whether the last stage of the furthest land was won.</param>
    /// <param name="next">The expected land after the rebirth.</param>
    [TestCase(1, 1, true, 2, false, TestName = "after the furthest land")]
    [TestCase(1, 2, false, 1, true, TestName = "in an earlier land")]
    [TestCase(8, 8, true, 8, false, TestName = "after the last land")]
    [TestCase(2, 2, false, 2, true, TestName = "in the middle of a land")]
    public void A_won_world_map_leads_to_the_next(int current, int furthest, bool isWon, int next, bool isClosable)
    {
        // A new land begins at 80 % of the way. Otherwise only the level of the lantern gives a head start before the first rebirth: 15 % at stage 400.
        var firstStage = next > furthest ? 321 : 60;
        Screen.GoToChar();
        (Player.CurWorldmap, Player.MaxWorldmap, Player.Stage) = (current, furthest, 400);
        GameMgr.curMgr!.bEpLastStageClear = isWon;
        Screen.OpenPopupChallengeHelp(); // the offer waits until other popups are closed
        ReinMgr.bWorldmap = true; // asks for the rebirth popup, as after a won land
        World.RunFrames(5);
        PressBack();
        Assert.That((ShownPopups, IsClosable, ReinMgr.bWorldmap), Is.EqualTo(("goPopupRein", isClosable, false)));
        Assert.That(ShowsText("return_away"), Is.EqualTo(isClosable), "the advice to wait for a break");
        World.RunFrames(World.FrameRate); // buttons take no press before it could be read
        Click("all_return", Screen.goPopupRein);
        Until(() => !ReinMgr.SIsRein);
        var expected = (next, Math.Max(next, furthest), firstStage);
        Assert.That((Player.CurWorldmap, Player.MaxWorldmap, Player.Stage), Is.EqualTo(expected));
        OnServer(player => Assert.That((player.Play.CurWorldmap, player.Play.MaxWorldmap, player.Play.Stage), Is.EqualTo(expected)));
        Assert.That(GameMgr.curMgr.Hud.Find("goNextScenario")!.Active, Is.EqualTo(next == Player.MaxWorldmap), "the story goes on in the furthest land only");
    }

    [TestCase(1, 67)]
    [TestCase(7, 40)]
    [TestCase(8, 14)]
    public void The_first_rebirths_spare_more_of_the_way_back(int rebirths, int start)
    {
        Screen.GoToChar();
        (Player.Stage, Player.ReinCount) = (133, rebirths);
        Click(RebirthButton);
        Assert.That(Texts, Has.Member(LocalizationText.GetText("return_then", start)));
    }

    [TestCase(7900, true)]
    [TestCase(7901, false)]
    public void The_popup_promises_more_embers_only_if_the_game_has_100_more_stages(int stage, bool isPromised)
    {
        Screen.GoToChar();
        Player.CurWorldmap = Player.MaxWorldmap = 8; // the last land
        (Player.Stage, Player.OperatorLevel) = (stage, sPlayData.OperatorLevelAt(stage));
        Player.ReinCount = 1;
        Click(RebirthButton);
        Assert.That(ShowsText("return_further"), Is.EqualTo(isPromised));
    }

    /// <summary>A rebirth takes all levels. A player who buys levels in quick succession must not press it unread.</summary>
    [Test]
    public void The_rebirth_popup_ignores_presses_meant_for_what_it_covers()
    {
        Screen.GoToChar();
        UntilBattleIsReady();
        (Player.MaxWorldmap, Player.Stage) = (2, DataMgr.worldDataList[0].MaxStage); // the last stage of a land that isn't the furthest
        var levelButton = Screen.Tree().OfType<Button>().First(button => button.IsLive && button.Name == LessonButtons.RaiseHero);
        GameMgr.curMgr!.FriendlyWin();
        for (var press = 0; press < 8; press++)
        {
            Input.Tap(levelButton);
            World.RunFrames(6);
        }
        Assert.That(ShownPopups, Is.Empty);
        Until(() => ShownPopups != "");
        World.RunFrames(World.FrameRate / 2);
        Input.Tap(UiDriver.Find("all_return", [Screen.goPopupRein])!);
        World.RunFrames(5);
        Assert.That((ShownPopups, ReinMgr.SIsRein), Is.EqualTo(("goPopupRein", false)));
    }

    /// <summary>There is no fight in a won land, so the field must say how to go on.</summary>
    [Test]
    public void After_the_rebirth_popup_was_closed_the_field_says_how_to_go_on()
    {
        Screen.GoToChar();
        UntilBattleIsReady();
        (Player.MaxWorldmap, Player.Stage) = (2, DataMgr.worldDataList[0].MaxStage);
        GameMgr.curMgr!.FriendlyWin();
        Until(() => ShownPopups != "");
        PressBack();
        Assert.That((ShownPopups, Texts.Contains("Cleared · Turn the evening back")), Is.EqualTo(("", true)));
    }

    /// <summary>If the popup didn't wait, it would flash up before a hero who was just summoned.</summary>
    [Test]
    public void The_rebirth_popup_waits_while_the_screen_is_covered()
    {
        Screen.GoToChar();
        CoverMgr.CoverHold();
        ReinMgr.bWorldmap = true; // asks for the rebirth popup, as after a won land
        World.RunFrames(World.FrameRate);
        Assert.That(ShownPopups, Is.Empty);
        CoverMgr.CoverRelease();
        Until(() => ShownPopups == "goPopupRein");
    }

    /// <summary>If this win didn't count, the land would have to be won a second time.</summary>
    [Test]
    public void A_world_map_won_while_the_price_is_open_leads_to_the_next()
    {
        ChangePlayer(player => player.Play.ReinCount = 1);
        Screen.GoToChar();
        UntilBattleIsReady();
        Player.Stage = DataMgr.worldDataList[0].MaxStage;
        Click(RebirthButton);
        Click(WithDiamonds, Screen.goPopupRein);
        GameMgr.curMgr!.FriendlyWin();
        Click("all_usedia", Screen.goPopupUseDia);
        Until(() => !ReinMgr.SIsRein);
        Assert.That((Player.CurWorldmap, Player.MaxWorldmap), Is.EqualTo((2, 2)));
    }

    /// <summary>The offer of the next land waits while the player is at home, but the map can be opened there.</summary>
    /// <param name="isWonFirst">Whether the land is won before the player chooses another on the map, or after that.</param>
    [Test]
    public void A_world_map_won_at_home_leads_to_the_next_whatever_is_chosen_on_the_map([Values] bool isWonFirst)
    {
        (Player.CurWorldmap, Player.MaxWorldmap, Player.Stage) = (2, 2, DataMgr.worldDataList[1].MaxStage);
        UntilBattleIsReady();
        if (isWonFirst)
            GameMgr.curMgr!.FriendlyWin();
        Click("all_episode");
        Click("episode000"); // the first land
        Until(() => ShownPopups == "goPopupRein");
        if (!isWonFirst)
            GameMgr.curMgr!.FriendlyWin();
        Click("all_return", Screen.goPopupRein);
        Until(() => !ReinMgr.SIsRein);
        Assert.That((Player.CurWorldmap, Player.MaxWorldmap, Player.Stage > 1), Is.EqualTo((3, 3, true)));
    }

    /// <summary>If the party fought on, it could lose stages, and the rebirth would pay less: the boosts that have helped it may be over.</summary>
    [Test]
    public void A_won_world_map_waits_for_the_player_after_a_restart()
    {
        (Player.CurWorldmap, Player.MaxWorldmap, Player.Stage) = (2, 2, DataMgr.worldDataList[1].MaxStage);
        UntilBattleIsReady();
        GameMgr.curMgr!.FriendlyWin();
        OpenGameScreen();
        World.RunFrames(30 * World.FrameRate); // on the home screen, where a new player's party would lose
        Screen.GoToChar();
        Until(() => ShownPopups == "goPopupRein");
        Assert.That(ShowsText("episode002"), "it leads to the third land");
        Assert.That(Player.Stage, Is.EqualTo(DataMgr.worldDataList[1].MaxStage));
    }

    /// <summary>Saved games can hold a won land in which the player was reborn. An offer that can't be closed would keep him from playing on there.</summary>
    [Test]
    public void A_restart_in_the_middle_of_a_won_world_map_offers_nothing()
    {
        Player.Stage = 5;
        DataMgr.stageDatas[0].AllClear = true;
        OpenGameScreen();
        Screen.GoToChar();
        World.RunFrames(5 * World.FrameRate);
        Assert.That(ShownPopups, Is.Empty);
    }

    /// <summary>There is no fight in a won land, so without the popup the game would be stuck.</summary>
    [Test]
    public void The_rebirth_popup_reopens_after_a_failed_request()
    {
        Screen.GoToChar();
        Player.Stage = 400;
        GameMgr.curMgr!.bEpLastStageClear = true;
        Click(RebirthButton);
        using LossyConnection connection = new("/data/rein/return") { RepliesToLose = 3 }; // to all tries of the request
        Click("all_return", Screen.goPopupRein);
        Until(() => !ReinMgr.SIsRein);
        Assert.That(Messages[^1], Is.EqualTo(LocalizationText.GetText("msg_network")));
        Until(() => ShownPopups != "");
        Assert.That((ShownPopups, IsClosable), Is.EqualTo(("goPopupRein", false)));
        World.RunFrames(World.FrameRate); // until the animation of the rebirth is over
        Click("all_return", Screen.goPopupRein);
        Until(() => !ReinMgr.SIsRein);
        Assert.That((Player.CurWorldmap, Player.MaxWorldmap), Is.EqualTo((2, 2)));
    }

    [Test]
    public void A_reached_world_map_can_be_chosen()
    {
        OnServer(player => player.Play.StageBest = 650);
        (Player.CurWorldmap, Player.MaxWorldmap, Player.Stage) = (2, 3, 650);
        Click("all_episode");
        Assert.That(ShowsText("worldmap_boss", 700));
        Assert.That((Texts.Count(text => text == "???"), Texts.Count(text => text == "Coming soon!")), Is.EqualTo((5, 1)), "lands that aren't reached, and one that the game doesn't have yet");
        Click("episode002"); // the third land, as the keys begin with 0. A land chosen on the map begins at stage 1.
        Click("all_return", Screen.goPopupRein);
        Until(() => !ReinMgr.SIsRein);
        Assert.That((Player.CurWorldmap, Player.MaxWorldmap, Player.Stage, Screen.goPanelWorldmap.Active), Is.EqualTo((3, 3, 1, false)));
        Click("all_ok");
        Assert.That((ShownPopups, DataMgr.opIconDataList[1].IHave > 0), Is.EqualTo(("goPopupNewIcon", true)), "lantern level 7 brings a new icon");
        Click("all_ok");
        Assert.That(ShownPopups, Is.Empty);
    }

    [Test]
    public void An_icon_is_chosen_in_the_profile()
    {
        ChangePlayer(player => player.Play.OperatorLevel = 7);
        DataMgr.opIconDataList[1].IHave = Global.IHAVE_HAVE;
        Player.PlayerIcon = DataMgr.opIconDataList.Length; // as from a version with more icons
        Screen.OpenPopupOpInfo();
        Assert.That(Player.PlayerIcon, Is.EqualTo(0));
        Click("op_changeicon");
        var cells = Screen.goPopupPlayerIcon.Tree().OfType<PlayerIconItem>().Where(cell => cell.Active);
        var icons = cells.Select(cell => cell.Find<Button>()!).ToArray();
        Click(icons[2]);
        Assert.That(Messages[^1], Is.EqualTo("Silver lantern\nReach lantern level 11"));
        Click("all_save");
        Assert.That((TakeRequests(), ShownPopups), Is.EqualTo(("", "goPopupOpInfo")), "a locked icon can't be chosen");
        Click("op_changeicon");
        Click(icons[1]);
        Click("all_save");
        Assert.That((TakeRequests(), Player.PlayerIcon, ShownPopups), Is.EqualTo(("/info/playericon", 1, "goPopupOpInfo")));
    }

    [Test]
    public void A_late_reply_about_an_icon_may_find_another_screen()
    {
        ChangePlayer(player => player.Play.OperatorLevel = 7);
        DataMgr.opIconDataList[1].IHave = Global.IHAVE_HAVE;
        Screen.OpenPopupOpInfo();
        Click("op_changeicon");
        Click(Screen.goPopupPlayerIcon.Tree().OfType<PlayerIconItem>().ElementAt(1).Find<Button>()!);
        using LossyConnection connection = new(Global.URL_ChangeIcon) { LosesReplies = true };
        Click("all_save");
        OpenGameScreen();
        connection.LosesReplies = false;
        Until(() => Player.PlayerIcon == 1);
        Assert.That(ShownPopups, Is.Empty);
    }
}
