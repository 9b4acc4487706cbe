/*
 * Checks what the player sees and can press around the battle: bars, stage signs, boss entrances,
 * skills, speed boosts and the summary of an absence. The tests set the player's state, bring up a
 * page, often with Screen.GoToChar, and then compare CurrentPage, ShownPopups, Texts or single
 * controls with what is expected. ReachLargeBoss is the shared way to the boss of stage 100; it
 * returns one frame after he has entered, so its callers can check the entrance at once.
 */
using System.Text.RegularExpressions;
using Engine;
using Game;

namespace Play.Tests.Stage;

/// <summary>Signs and buttons above and below the battle.</summary>
class BattleScreenTests : Playing
{
    /// <summary>Finds a button without a text by its picture.</summary>
    static Button ButtonWithPicture(string picture)
        => World.Root.Tree().OfType<Button>().Last(button => button.IsLive && button.Icon.Picture == picture);

    [Test]
    public void The_buttons_of_the_bars_open_their_pages()
    {
        ChangePlayer(player => player.Boxes.WeaponBox = 3); // otherwise the button for boxes is hidden
        ClickAndExpect("menu_settings", GameUIMgr.Menu_Char, "goPopupSettings");
        ClickAndExpect("img_gearbox_small", GameUIMgr.Menu_Char, "goPopupEquipBox");
        ClickAndExpect("menu_home", GameUIMgr.Menu_Index, "");
        Screen.GoToChar();
        Click(Screen.Find<TopBar>()!.Find<PlayerButton>()!);
        Assert.That(CurrentPage, Is.EqualTo((GameUIMgr.Menu_Char, "goPopupOpInfo")));
        PressBack();
        Click(Screen.Find<ResourceBar>()!.lblDia.Parent!.Find<Button>()!);
        Assert.That(CurrentPage, Is.EqualTo((GameUIMgr.Menu_Shop, "")), "the button beside the diamonds opens the shop");

        // Goes back to the same page before each press, since the press before may have led
        // elsewhere, as "menu_home" does. Popups are closed at the end so that none covers the
        // next button.
        void ClickAndExpect(string picture, int menu, string popup)
        {
            Screen.GoToChar();
            Click(ButtonWithPicture(picture));
            Assert.That(CurrentPage, Is.EqualTo((menu, popup)), picture);
            Screen.CloseAllPopup();
        }
    }

    [Test]
    public void The_current_stage_is_shown()
    {
        Screen.GoToChar();
        (Player.Stage, Player.StageBest) = (41, 60);
        UntilBattleIsReady();
        GameMgr.curMgr!.FriendlyWin();
        UntilBattleIsReady();
        // A win can skip stages, so the stage is read from the player instead of being fixed at
        // 42. The best stage stays 60, because the win from 41 doesn't reach it.
        Assert.That(Texts, Does.Contain("EP1").And.Contain($"STAGE {Player.Stage}").And.Contain("Best stage 60"));
    }

    [TestCase(99, true)]
    [TestCase(400, false, TestName = "At a stage that was reached before, a large boss is only announced")]
    public void A_large_boss_enters_with_an_animation_at_a_new_stage(int best, bool isNew)
    {
        Screen.GoToChar();
        ReachLargeBoss(best);
        Assert.That(Screen.goPopupBossEntrance.Active, Is.EqualTo(isNew));
        Until(() => !Screen.goPopupBossEntrance.Active);
        Assert.That(ShownPopups, Is.Empty);
    }

    /// <summary>Otherwise the animation would cover what the player writes or decides.</summary>
    [Test]
    public void A_large_boss_enters_without_an_animation_while_the_player_is_busy([Values] bool isChatting)
    {
        Screen.GoToChar();
        // With a best stage of 99 the boss of stage 100 is new and would get his animation, so
        // only the open chat or popup can be what prevents it.
        ReachLargeBoss(best: 99, beforeHeEnters: isChatting ? Screen.OpenPanelChat : Screen.OpenPopupReinClosable);
        Assert.That(Screen.goPopupBossEntrance.Active, Is.False);
    }

    /// <summary>Wins stage 99, and waits until the boss of the next one has entered.</summary>
    void ReachLargeBoss(int best, Action? beforeHeEnters = null)
    {
        UntilBattleIsReady();
        SetStage(99, best);
        GameMgr.curMgr!.FriendlyWin();
        // The callback must run when stage 100 is on the field but its boss is still waiting, so
        // the change of stage has to finish first.
        UntilBattleIsReady();
        beforeHeEnters?.Invoke();
        BattleMgr.curMgr!.AllDamZero(true); // otherwise the stage could end before he enters
        while (BattleMgr.curMgr.SideOf(BattleMgr.TEAM_ENEMY).WaitingBoss != null)
            World.RunFrames(1);
        // Gives the screen a frame to react to the entry.
        World.RunFrames(1);
    }

    [Test]
    public void An_equipped_skill_can_be_used_and_cools_down()
    {
        Screen.GoToChar();
        Until(() => BattleMgr.curMgr!.IsAvailPlayerSkill());
        var skill = (Button)SkillMgr.curMgr!.Buttons.Children[0];
        Click(skill);
        Assert.That(DataMgr.dailyData.Col1, Is.EqualTo(1), "skills used today");
        Assert.That(skill.IsEnabled, Is.False);
    }

    /// <summary>The keys are those of the texts in the shop and on gifts, which promise a speed.</summary>
    [TestCase(Global.STYPE_BOOST_Accel2, "shop001")]
    [TestCase(Global.STYPE_BOOST_Accel3, "shop002")]
    [TestCase(Global.STYPE_BOOST_Accel5, "inc_game5only")]
    public void A_speed_boost_is_as_fast_as_its_text_says(int boost, string text)
    {
        // Must be measured before the boost begins, as the gain is relative to it: a scale that
        // goes from 1 to 1.55 gives 55 percent, which fits a promise of 50, because up to 10 more
        // are accepted.
        var usualSpeed = GTimeMgr.Instance.GetTimeScale();
        UseTimeMgr.curMgr!.SetBoostTime(boost, TimeUtils.DT_Now.AddMinutes(1), bads: false);
        var percent = 100 * (GTimeMgr.Instance.GetTimeScale() / usualSpeed - 1);
        var promise = LocalizationText.GetText(text, 60); // the text of the burst also names its seconds
        // A text that neither starts with "Double" nor has digits right before a percent sign
        // makes int.Parse throw, so a changed wording fails the test.
        var promisedPercent = promise.StartsWith("Double", StringComparison.Ordinal) ? 100 : int.Parse(Regex.Match(promise, @"(\d+)%").Groups[1].Value);
        Assert.That(percent, Is.InRange(promisedPercent, promisedPercent + 10), "the texts round down");
    }

    [Test]
    public void The_summary_of_an_absence_shows_the_players_own_party()
    {
        SetStage(20, best: 400);
        // The last connection must lie in the past before the absence is started and the screen
        // opens, because the window's 02:00:00 is counted from it.
        Player.LatestConnectN = TimeUtils.DT_Now.AddHours(-2);
        ConnectDBMgr.SetAbsenceStart();
        OpenGameScreen();
        Until(() => ShownPopups == "goPopupMsgTime");
        var window = Screen.Find<OfflineWindow>()!;
        Assert.That(ValueBeside("off_time"), Is.EqualTo("02:00:00"));
        Assert.That(ValueBeside("off_endstage"), Is.EqualTo($"{Player.Stage}"));
        var runners = window.Find<PartyFigures>()!.Tree().OfType<Actor>();
        Assert.That(runners.Select(runner => runner.Name), Is.EqualTo(DataMgr.Deployed.Take(3).Select(hero => hero.Path)));
        Click(World.Root.Tree().OfType<HexButton>().Last(button => button.IsLive && button.Sign == HexButton.Help));
        Assert.That(ShownPopups, Is.EqualTo("goPopupMsgTime goPopupTimeHelp"));
        // Going back closes only the help; the summary below it stays until its own button is
        // pressed.
        PressBack();
        Click("all_ok");
        Assert.That(ShownPopups, Is.Empty);

        // Finds the caption by its text key, which works in each language, and takes the last
        // child of the same line as the value. Single fails if the window shows a caption twice.
        string ValueBeside(string caption)
        {
            var line = window.Tree().OfType<Label>().Single(label => label.Key == caption).Parent!;
            return ((Label)line.Children[^1]).Text;
        }
    }
}
