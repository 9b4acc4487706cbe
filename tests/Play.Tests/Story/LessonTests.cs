using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Play.Tests.Story;

/// <summary>Tutorials, played by a player who presses only what they point at.</summary>
class LessonTests : Telling
{
    /// <param name="Known">Number of tutorials that the player has finished before.</param>
    /// <param name="Title">Its title in the list of stories.</param>
    /// <param name="Presses">Number of buttons that it points at.</param>
    /// <param name="Learned">Describes what the player has done in it.</param>
    sealed record Lesson(int Known, string Title, int Presses, Func<string> Learned);

    static readonly Dictionary<string, Lesson> Lessons = new()
    {
        ["errands"] = new(0, "tuto_title1", 8,
            () => $"errand {DataMgr.questDataList[0].Level}, runs by itself {DataMgr.questDataList[0].AutoReward}, hero {DataMgr.charDataList.Max(hero => hero.Level)}"),
        ["summons"] = new(3, "char_summon", 3, () => $"tickets {Player.NSummons}"),
        ["rebirth"] = new(4, "tuto_title2", 7, () => $"rebirths {Player.ReinCount}, kindled {DataMgr.charDataList.Max(hero => hero.ReinStep)}"),
        ["relics"] = new(5, "tuto_title3", 6, () => $"dungeons {Player.DgCount}"),
    };

    /// <summary>Brings the game to the point where the tutorial begins.</summary>
    void BeginTutorial(string name)
    {
        if (name == "rebirth")
            Player.Stage = Player.StageBest = Player.StageRein = AdvConnectMgr.RebirthLessonStage + 1;
        if (name != "errands")
            FinishTutorials(Lessons[name].Known);
        if (name == "relics")
            Screen.GoToBooty();
        Until(() => AdvConnectMgr.SIsPlaying);
    }

    /// <summary>Checks that the player can use the screen again. At home the next tutorial may begin as soon as the server has answered.</summary>
    void AssertFree()
    {
        Screen.CloseAllPopup();
        var isFree = false;
        for (var tries = 0; !isFree && tries < 3; tries++)
        {
            Screen.GoToIndex();
            World.RunFrames(World.FrameRate);
            Follow();
            Screen.GoToIndex();
            Click("all_quest");
            isFree = Screen.iCurMenu == GameUIMgr.Menu_Quest;
        }
        Assert.That(isFree, () => $"open: {ShownPopups}; story: {AdvConnectMgr.SIsPlaying}; texts: {string.Join(" | ", Texts)}");
    }

    /// <summary>Nothing opens over the first two fights, also after a kill between them. The battle stays bright behind the tutorial that follows.</summary>
    [TestCase(false)]
    [TestCase(true, TestName = "A new player watches his first fights after a kill, too")]
    public void A_new_player_watches_his_first_fights_before_the_first_tutorial(bool isKilled)
    {
        var isDisturbed = false;
        AutoPopupMgr.SQueue(AutoPopup.Deal, () => isDisturbed = true);
        if (isKilled)
        {
            Until(() => Player.Stage == 2);
            newcomer.Reload(usesSaveFile: true);
            OpenGameScreen();
        }
        Until(() => AdvConnectMgr.SIsPlaying);
        Assert.That((Screen.iCurMenu, Player.Stage, isDisturbed), Is.EqualTo((GameUIMgr.Menu_Char, 3, false)));

        World.RunFrames(World.FrameRate);
        using var picture = Draw();
        Assert.That(BrightestGreen(picture, fromY: 90, toY: 150), Is.GreaterThan(190), "the stage number isn't darkened");
    }

    /// <summary>A player who taps through the opening story taps on for a moment. Where its text was, the game shows a hero.</summary>
    [TestCase(0.7f, false)]
    [TestCase(1f, true)]
    public void A_press_right_after_the_opening_story_opens_no_hero(float secondsAfterStory, bool opensHero)
    {
        Scenes.Load(GameScene.Name);
        World.RunFrames((int)(secondsAfterStory * World.FrameRate));
        Input.Tap(World.Root.Tree().OfType<HeroRow>().First(row => row.IsLive));
        World.RunFrames(World.FrameRate);
        Assert.That(GameUIMgr.curMgr!.IsOpenCharInfo(), Is.EqualTo(opensHero));
    }

    /// <summary>The highest green value between two heights. White texts have 255.</summary>
    static int BrightestGreen(SKBitmap picture, int fromY, int toY)
        => picture.Pixels[(fromY * World.Width)..(toY * World.Width)].Max(pixel => pixel.Green);

    /// <summary>If the tutorial waited, the player would see an empty list of relics and no explanation.</summary>
    [Test]
    public void The_first_tutorial_begins_at_once_when_a_new_player_leaves_the_battle()
    {
        Screen.GoToBooty();
        World.RunFrames(World.FrameRate);
        Assert.That((AdvConnectMgr.SIsPlaying, Player.Stage), Is.EqualTo((true, 1)));
        Follow();
        Assert.That(Lessons["errands"].Learned(), Is.EqualTo("errand 1, runs by itself True, hero 2"));
    }

    [TestCase("errands", "errand 1, runs by itself True, hero 2")]
    [TestCase("summons", "tickets 0")]
    [TestCase("rebirth", "rebirths 1, kindled 1")]
    [TestCase("relics", "dungeons 1")]
    public void Following_a_tutorial_completes_its_task(string name, string learned)
    {
        BeginTutorial(name);
        Assert.That((Follow().Count, Lessons[name].Learned()), Is.EqualTo((Lessons[name].Presses, learned)));
    }

    /// <summary>A lesson darkens the game with several shades in turn. A frame without any would be a flash.</summary>
    [TestCase("errands")]
    [TestCase("summons", TestName = "The screen doesn't light up either while a tutorial waits for the server")]
    public void The_screen_never_lights_up_for_a_single_frame_during_a_tutorial(string name)
    {
        BeginTutorial(name);
        using SKBitmap picture = new(72, 128);
        using SKCanvas canvas = new(picture);
        List<double> brightness = [];
        Until(() => !AdvConnectMgr.SIsPlaying, eachFrame: Look);
        for (var frame = 0; frame < 5; frame++) // while the page that sums it up appears
        {
            World.RunFrames(1);
            Look();
        }
        var flashes = Enumerable.Range(1, brightness.Count - 2).Where(i => brightness[i] > 1.1 * Math.Max(brightness[i - 1], brightness[i + 1]));
        Assert.That(flashes.Select(i => $"{brightness[i - 1]:0} {brightness[i]:0} {brightness[i + 1]:0}"), Is.Empty);

        void Look()
        {
            World.Draw(canvas, picture.Width, picture.Height);
            brightness.Add(picture.Pixels.Average(pixel => pixel.Green));
            if (brightness.Count % 10 == 0)
                UiDriver.Continue();
        }
    }

    [Test]
    public void A_button_sounds_as_always_when_a_tutorial_points_at_it()
    {
        var sounds = 0;
        Button.FindSound = _ =>
        {
            sounds++;
            return null;
        };
        BeginTutorial("errands");
        var presses = Follow().Count;
        Assert.That(sounds, Is.EqualTo(presses));
    }

    /// <summary>Stories switch off the sounds of the battle. For the skill the script has to switch them on.</summary>
    [Test]
    public void The_battle_is_heard_while_the_player_uses_his_first_skill()
    {
        BeginTutorial("errands");
        Follow(button => button == LessonButtons.Skill);
        World.RunFrames(World.FrameRate); // the owl's parcels have landed
        Assert.That(IsBattleHeard);
        Until(() => World.Root.Tree().OfType<StoryWindow>().Any(page => page.IsLive));
        Assert.That(IsBattleHeard, Is.False);
    }

    static bool IsBattleHeard => Mixer.GetVolume(EventSounds.BattleVolume) > SoundSwitches.Silence;

    /// <summary>The player can't help his party then, and would miss his first boss.</summary>
    [Test]
    public void Behind_a_tutorial_no_stage_is_won_or_lost([Values] bool isWon)
    {
        BeginTutorial("errands");
        var campaign = GameMgr.curMgr!;
        Until(() => !campaign.bStageChange);
        if (isWon)
            campaign.FriendlyWin();
        else
            campaign.EnemyWin();
        Follow();
        Assert.That(Player.Stage, Is.EqualTo(3));
        Until(() => Player.Stage > 3);
    }

    [Test]
    public void The_first_rebirth_shows_which_points_were_a_gift()
    {
        BeginTutorial("rebirth");
        Follow(button => button == LessonButtons.StartRebirth);
        Until(() => Screen.goPopupReturnResult.Active);
        Assert.That(Texts, Has.Some.Contains(LocalizationText.GetText("returnr_gift", "3.0A")));
    }

    /// <summary>The tutorial's numbers for buttons: that in the rebirth popup, and that in the result of a rebirth.</summary>
    const int StepInPopup = 113, StepInResult = 1131;

    /// <summary>The tutorial dims the screen, but not the page that it points at: its title must stay white.</summary>
    [TestCase(StepInPopup, TestName = "The rebirth popup isn't dimmed")]
    [TestCase(StepInResult, TestName = "The result of the rebirth isn't dimmed")]
    public void A_tutorial_doesnt_dim_the_page_it_points_at(int step)
    {
        Stories.Add("step", $"== step\n@SetInGameInput {step}\n@hold");
        AdvConnectMgr.SPlayScenario("step", bforce: true, bclosepopup: true);
        if (step == StepInPopup)
            ReinMgr.curMgr!.OpenReinForce();
        else
            Screen.OpenPopupReturnResult(["33", "1", "1", "00:19:17", "4", "3.0A"], []); // with any values
        World.RunFrames(World.FrameRate);
        Assert.That(World.Root.Tree().OfType<Spotlight>().Single().Target, Is.Not.Null);
        Assert.That(World.Root.Tree().OfType<HexButton>().Where(button => button is { IsLive: true, Sign: HexButton.Cross }), Is.Empty, "close marks are hidden, since no touch would reach them");
        using var picture = Draw();
        Assert.That(BrightestGreen(picture, fromY: 300, toY: 600), Is.GreaterThan(230), "the title of the page is still white");
    }

    /// <summary>Bright buttons that take no press look as if the game hung.</summary>
    [TestCase(9, TestName = "The menu is dark while a tutorial waits for a crowd of monsters")]
    [TestCase(102, TestName = "The menu is dark while a tutorial waits for the end of an errand")]
    public void The_menu_is_dark_while_a_tutorial_waits_for_its_button(int step)
    {
        Stories.Add("step", $"== step\n@SetInGameInput {step}\n@hold");
        AdvConnectMgr.SPlayScenario("step", bforce: true, bclosepopup: true);
        World.RunFrames(World.FrameRate);
        Assert.That(World.Root.Tree().OfType<Spotlight>().Single(), Has.Property("IsLive").True.And.Property("Target").Null);
        using var picture = Draw();
        Assert.That(BrightestGreen(picture, fromY: 600, toY: 1200), Is.LessThan(160), "white texts are darkened");
    }

    /// <summary>The page says that a touch closes it, which must also work while a tutorial runs.</summary>
    [Test]
    public void A_touch_anywhere_closes_the_result_of_a_tutorial_fight()
    {
        BeginTutorial("relics");
        Follow(button => button == LessonButtons.Enter);
        Until(() => World.Root.Tree().OfType<Spotlight>().Any(light => light.Target?.Name == LessonButtons.LeaveDungeon));
        Input.Tap(Screen);
        World.RunFrames(5);
        Assert.That(Screen.goPopupDgResult.Active, Is.False);
    }

    /// <summary>A tutorial that began here would point at a hidden button, and end with nothing learned.</summary>
    [Test]
    public void No_tutorial_begins_while_the_buttons_of_the_home_screen_are_hidden()
    {
        SettingsMgr.SBtnViewModePressed();
        World.RunFrames(5 * World.FrameRate);
        Assert.That(AdvConnectMgr.SIsPlaying, Is.False);
        Input.Tap(Screen);
        Until(() => AdvConnectMgr.SIsPlaying);
    }

    /// <summary>While a reply is missing, the entry into its dungeon would be refused, and the tutorial would go on without the fight.</summary>
    [Test]
    public void No_tutorial_begins_before_a_lost_reply_has_arrived()
    {
        FinishTutorials(Lessons["relics"].Known);
        using LossyConnection connection = new(Global.URL_MailGetAll) { RepliesToLose = 1 };
        Screen.GoToMail();
        Until(() => !DataMgr.PlayerState.Requests.AreAllAnswered);
        Screen.GoToBooty();
        Until(() => AdvConnectMgr.SIsPlaying);
        Follow();
        Assert.That(Lessons["relics"].Learned(), Is.EqualTo("dungeons 1"));
    }

    /// <summary>The program is killed after each button. The next start must resume the tutorial, without repeating what can be done only once.</summary>
    [TestCase("errands")]
    [TestCase("summons")]
    [TestCase("rebirth")]
    [TestCase("relics")]
    public void A_tutorial_can_be_completed_after_a_kill_in_any_step(string name)
    {
        BeginTutorial(name);
        HashSet<string> killedAfter = []; // names of buttons
        while (true)
        {
            var pressed = Follow(stop: button => !killedAfter.Contains(button));
            var isOver = pressed.All(killedAfter.Contains); // no new button has stopped it
            if (isOver)
                break;
            killedAfter.Add(pressed[^1]);
            CoverMgr.CoverReset(); // a new program has no covers
            newcomer.Reload(usesSaveFile: true);
            OpenGameScreen();
            Until(() => AdvConnectMgr.SIsPlaying);
        }
        Assert.That(Player.ReinCount, Is.EqualTo(name == "rebirth" ? 1 : 0));
        Assert.That(Player.DgCount, Is.EqualTo(name == "relics" ? 1 : 0));
        AssertFree();
    }

    /// <summary>The tutorial about summons comes before the first summon or not at all.</summary>
    [Test]
    public void The_summon_tutorial_is_skipped_after_a_summon()
    {
        FinishTutorials(AllTutorials);
        Preferences.SetInt(Global.PREFS_Tutorial3, 0); // the one for summons isn't known
        Screen.GoToChar();
        CharMgr.curMgr!.SummonForce();
        Until(() => Screen.goPopupCharNew.Active);
        Screen.ClosePopupCharNew();
        Screen.GoToIndex();
        World.RunFrames(3 * World.FrameRate);
        Assert.That((Player.NSummons, AdvConnectMgr.SIsPlaying), Is.EqualTo((0, false)));
        Preferences.SetInt(Global.PREFS_Tutorial3, 0); // another device doesn't know that it was skipped
        OpenGameScreen();
        World.RunFrames(3 * World.FrameRate);
        Assert.That(AdvConnectMgr.SIsPlaying, Is.False, "the tutorial doesn't start on another device either");
    }

    /// <summary>The tutorial makes the first rebirth possible earlier than later ones.</summary>
    [Test]
    public void The_rebirth_button_starts_its_tutorial_or_names_the_needed_stage([Values] bool isFirstRebirth)
    {
        FinishTutorials(AllTutorials);
        (Player.Stage, Player.ReinCount) = (35, isFirstRebirth ? 0 : 1); // far enough for the first rebirth, but not for the second
        ReinMgr.SBtnReinPressed();
        World.RunFrames(World.FrameRate);
        Assert.That(AdvConnectMgr.SIsPlaying, Is.EqualTo(isFirstRebirth));
        Assert.That(Messages, Is.EqualTo(isFirstRebirth ? [] : new[] { LocalizationText.GetText("msg_returnmin", "50") }));
    }

    /// <summary>After a tutorial is skipped, no other begins in its place, and it can be played from the list of stories.</summary>
    [TestCase("errands", "errand 1, runs by itself True, hero 2")]
    [TestCase("summons", "tickets 0")]
    [TestCase("rebirth", "rebirths 1, kindled 1")]
    [TestCase("relics", "dungeons 1")]
    public void A_skipped_tutorial_can_be_played_later(string name, string learned)
    {
        BeginTutorial(name);
        AdvConnectMgr.SCheckTutorialStage30(); // as each stage does that begins behind the tutorial
        EventSounds.LastPlayed.Clear();
        SkipStory();
        if (Screen.IsOpenTutoPopup())
            Click("all_ok");
        Until(() => ShowsWhereLessonsAre);
        Assert.That(EventSounds.LastPlayed.Keys, Has.None.EqualTo("error"), "the message doesn't sound as if the press was refused");
        World.RunFrames(10 * World.FrameRate);
        Assert.That(AdvConnectMgr.SIsPlaying, Is.False);
        Screen.GoToChar(); // the settings can be opened from any menu
        Screen.GoToStories();
        Screen.ClosePopupEpisodeList(); // the list must also work when it opens again
        Screen.GoToStories();
        Click(Lessons[name].Title);
        Until(() => AdvConnectMgr.SIsPlaying);
        var presses = Lessons[name].Presses - (name == "errands" ? 1 : 0); // the replay leaves out the welcome, and so its one button, which calls the owl
        Assert.That((Follow().Count, Lessons[name].Learned()), Is.EqualTo((presses, learned)));
    }

    static bool ShowsWhereLessonsAre => ShowsText("lesson_later", LocalizationText.GetText("all_settings"), LocalizationText.GetText("setting_story"));

    /// <summary>Skips a tutorial after some buttons. Actions already begun go on, and open windows can be closed.</summary>
    /// <param name="step">The number of buttons.</param>
    [TestCase("errands", 0)]
    [TestCase("errands", 2)]
    [TestCase("errands", 6)]
    [TestCase("summons", 0)]
    [TestCase("summons", 1)]
    [TestCase("summons", 2)]
    [TestCase("summons", 3)]
    [TestCase("rebirth", 1)]
    [TestCase("rebirth", 2)]
    [TestCase("rebirth", 5)]
    [TestCase("relics", 0)]
    [TestCase("relics", 2)]
    [TestCase("relics", 3)]
    [TestCase("relics", 5)]
    public void Each_tutorial_can_be_skipped_in_any_step(string name, int step)
    {
        BeginTutorial(name);
        if (step > 0)
        {
            var presses = 0;
            Follow(_ =>
            {
                presses++;
                return presses == step;
            });
        }
        var stage = World.Root.Tree().OfType<StoryStage>().First(stage => stage.Player.IsPlaying);
        var isCovered = stage.goCover.Active;
        Click("all_skipdo");
        Click("all_cancel");
        Assert.That((AdvConnectMgr.SIsPlaying, stage.goCover.Active), Is.EqualTo((true, isCovered)));
        SkipStory();
        Assert.That((AdvConnectMgr.SIsPlaying, Preferences.GetText(Global.PREFS_Lesson)), Is.EqualTo((false, "")), "nothing is left for the next start to resume");
        Assert.That(ShowsWhereLessonsAre, Is.EqualTo(ShownPopups == ""), "the message doesn't cover a popup");
        GameMgr.SLeaveRun(); // the tutorial may have entered a dungeon
        Until(() => ShownPopups == "", eachFrame: () =>
        {
            if (ShownPopups != "")
                PressBack();
        });
        AdvConnectMgr.SCheckTutorialStage30(); // as the next stage does
        AssertFree();
    }
}
