/*
 * Checks when a story may begin, what holds it back, and what follows once it ends, is skipped or
 * is replayed. Tests of the campaign set the shared progress (the player's stage and
 * DataMgr.iScenarioIndex), then restart or win the battle so that the stage loop itself comes to
 * the story. The others start a story directly with Play, partly from short scripts that they add
 * to Stories. Both kinds then run frames until AdvConnectMgr.SIsPlaying, the shown texts or the
 * open popups have changed.
 */
using Engine;
using Game;

namespace Play.Tests.Story;

/// <summary>Stories between the stages, and the same stories from the settings.</summary>
class StoryTests : Telling
{
    /// <summary>
    /// NUnit runs this before each test case. Tutorials set AdvConnectMgr.SIsPlaying too, so an
    /// unfinished one could pass for the story that a test waits for.
    /// </summary>
    [SetUp]
    public void FinishAllTutorials() => FinishTutorials(AllTutorials);

    /// <summary>Brings the player to the stage before which a story plays.</summary>
    static long ReachStageOf(JsonScenarioData scene)
        => Player.Stage = Player.StageBest = DataMgr.stageDatas[0].StageBest = scene.PostStage + 1;

    /// <summary>
    /// Tells which story is playing, which SIsPlaying alone can't. The script must already be in
    /// Stories, since the result of Find is used without a null check.
    /// </summary>
    static void WaitForFirstLineOf(JsonScenarioData scene)
    {
        // The script holds the untranslated line, while the screen shows it in the player's
        // language, so it is translated before the comparison.
        var line = Stories.Find(scene.ScenarioName)![0].Text;
        Until(() => Texts.Contains(Stories.Translate(line)));
    }

    /// <summary>The next stage waits until the story is over. It also ends without a touch.</summary>
    [Test]
    public void A_campaign_story_plays_before_the_stage_after_its_PostStage()
    {
        var scene = DataMgr.scenarioDataWList[0][1]; // the second story of the first land
        // The index counts from 0 and has to match the scene chosen above: 1 is the second story.
        // When that story is over, the index must have moved on to 2.
        DataMgr.iScenarioIndex = 1;
        // With a PostStage of 10, for example, the player would now stand at stage 11.
        ReachStageOf(scene);
        Screen.GoToQuest();
        // The stage was set by hand, so the battle is restarted to make the loop begin that stage,
        // where the story is due.
        GameMgr.curMgr!.RestartBattle();
        Until(() => AdvConnectMgr.SIsPlaying);
        WaitForFirstLineOf(scene);
        Until(() => !AdvConnectMgr.SIsPlaying);
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(2));
        var stage = Player.Stage;
        // A win or a loss will do, since either shows that the loop runs again.
        Until(() => Player.Stage != stage);
    }

    /// <summary>The stages go on without the script.</summary>
    [Test]
    public void A_story_with_a_late_script_plays_later()
    {
        var scene = DataMgr.scenarioDataWList[0][1];
        var name = scene.ScenarioName;
        // No script has this name until the test adds one below, so the story is due but can't be
        // told yet.
        scene.ScenarioName = "late";
        DataMgr.iScenarioIndex = 1;
        var stage = ReachStageOf(scene);
        Screen.GoToQuest();
        GameMgr.curMgr!.RestartBattle();
        Until(() => Player.Stage != stage);
        // The index hasn't moved, so the story is still the next one and wasn't passed over.
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(1));
        Stories.Add("late", "== late\nVelda: Here you are.");
        Until(() => AdvConnectMgr.SIsPlaying, eachFrame: () =>
        {
            Player.Stage = stage; // the party may have lost meanwhile
            GameMgr.curMgr!.RestartBattle();
        });
        // The scene belongs to the static story data, so its real name is put back.
        scene.ScenarioName = name;
    }

    /// <summary>The stages go on while the story waits.</summary>
    [TestCase("question", TestName = "A story waits while a question is open")]
    [TestCase("price", TestName = "A story waits while a price is open")]
    [TestCase("mailbox", TestName = "A story waits while a popup is open")]
    [TestCase("summons", TestName = "A story waits while the summons are open")]
    [TestCase("arrival", TestName = "A story waits while a new hero is shown")]
    [TestCase("party", TestName = "A story waits while a party is chosen")]
    [TestCase("chat", TestName = "A story waits while the chat is open")]
    [TestCase("reply", TestName = "A story waits for the reply to a purchase")]
    [TestCase("mailbox", 3, 0, TestName = "The first story of a world map waits, too")]
    public void A_story_waits_until_the_player_is_free(string occupation, int world = 1, int scene = 1)
    {
        (Player.CurWorldmap, Player.MaxWorldmap, DataMgr.iScenarioIndex) = (world, world, scene);
        // NextScene follows from the world map and index set above: 3 and 0 give the first story
        // of the third map.
        var stage = ReachStageOf(DataMgr.NextScene!);
        Screen.GoToQuest();
        // The player has to be busy before the battle restarts, because the story falls due with
        // the restart.
        Occupy();
        GameMgr.curMgr!.RestartBattle();
        Until(() => Player.Stage != stage);
        Assert.That(AdvConnectMgr.SIsPlaying, Is.False);
        // This case holds a cover instead of opening something, so it ends with the release of the
        // cover and not with the back button.
        if (occupation == "reply")
            CoverMgr.CoverRelease();
        else
            PressBack();
        Player.Stage = stage; // the party may have lost meanwhile
        GameMgr.curMgr!.RestartBattle();
        Until(() => AdvConnectMgr.SIsPlaying);

        void Occupy()
        {
            switch (occupation)
            {
                case "question": Screen.OpenPopup2Button("Pay?"); break;
                case "price": Screen.OpenPopupUseDia("Pay?", 300, () => { }); break;
                case "mailbox": Screen.OpenPopupMail(); break;
                case "summons": Screen.OpenCharBuy(); break;
                case "arrival": Screen.OpenPopupCharNew(); break;
                case "party": PartyMgr.SOpenPartySettings(PartyMgr.MODE_BOSS); break;
                case "chat": Screen.OpenPanelChat(); break;
                // Only the cover of a pending request is raised; nothing is bought.
                case "reply": CoverMgr.CoverHold(); break;
            }
        }
    }

    /// <summary>A land that is won meanwhile counts as won. Only tutorials keep the party at its stage.</summary>
    [Test]
    public void Stages_are_won_behind_a_replayed_story()
    {
        Screen.GoToQuest();
        UntilBattleIsReady();
        // At the last stage of the land, a single win completes it.
        Player.Stage = Player.StageBest = DataMgr.worldDataList[0].MaxStage;
        Play(DataMgr.scenarioDataWList[0][0].ScenarioName, asTutorial: false);
        GameMgr.curMgr!.FriendlyWin();
        // No frame runs after FriendlyWin, so the land must be marked as won within that call.
        Assert.That(DataMgr.stageDatas[0].AllClear);
    }

    /// <summary>
    /// With "after", the second script must be running and show its line after the skip. With an
    /// empty name, nothing may play.
    /// </summary>
    [Test]
    public void PresetSkip_decides_what_plays_after_a_skip([Values("", "after")] string next)
    {
        Stories.Add("skipped", $"== before\n@PresetSkip {next}\nVelda: Once upon a time.\n== after\nVelda: The end.");
        Play("before", asTutorial: true);
        World.RunFrames(World.FrameRate);
        PressBack();
        ConfirmSkip();
        World.RunFrames(World.FrameRate);
        var isNextPlaying = next != "";
        Assert.That((AdvConnectMgr.SIsPlaying, Texts.Contains("The end.")), Is.EqualTo((isNextPlaying, isNextPlaying)));
    }

    /// <summary>The hero at home would look like a part of the scene.</summary>
    [Test]
    public void A_narrator_tells_without_the_hero_of_the_home_screen()
    {
        // The second line has nothing before its colon, which makes it the narrator's.
        Stories.Add("told", "== told\nVelda: Who left?\n: Nobody answers.");
        Screen.GoToIndex();
        Play("told", asTutorial: false);
        Until(() => Texts.Contains("Nobody answers."));
        World.RunFrames(1);
        Assert.That(Screen.homeView.IsHeroAway);
        Until(() => !AdvConnectMgr.SIsPlaying);
        Assert.That(Screen.homeView.IsHeroAway, Is.False);
    }

    /// <summary>
    /// The first press of the back button opens the question whether to skip, and the second closes
    /// it without skipping.
    /// </summary>
    [Test]
    public void No_page_turns_while_a_question_lies_over_it()
    {
        Stories.Add("asked", "== asked\nVelda: Who left?\nVelda: Who came?");
        Play("asked", asTutorial: false);
        World.RunFrames(World.FrameRate);
        PressBack();
        // Stories go on without a touch, so within a minute the page would turn if the question
        // didn't hold it.
        World.RunFrames(60 * World.FrameRate);
        Assert.That(Texts, Has.Member("Who left?"));
        PressBack();
        Until(() => !AdvConnectMgr.SIsPlaying);
    }

    /// <summary>Other stories play before a stage, but after these the land has no further stage.</summary>
    [Test]
    public void The_last_stories_of_a_world_map_play_before_the_rebirth_popup([Values("errands", "home", "party")] string place)
    {
        Screen.GoToQuest();
        UntilBattleIsReady();
        var isHome = place == "home";
        if (isHome)
            Screen.BtnBotMenuPressed(GameUIMgr.Menu_Index);
        else if (place == "party")
            PartyMgr.SOpenPartySettings(PartyMgr.MODE_BOSS);
        var scenes = DataMgr.scenarioDataWList[0];
        // With 10 stories, for example, the index would be 8, which leaves those at 8 and 9, the
        // same two that scenes[^2..] yields below.
        DataMgr.iScenarioIndex = scenes.Count - 2; // two stories are left
        Player.Stage = Player.StageBest = DataMgr.worldDataList[0].MaxStage;
        GameMgr.curMgr!.FriendlyWin();
        World.RunFrames(World.FrameRate / 2);
        // At home the stories wait until the player goes to the errands. An open party popup
        // doesn't delay them, though it does delay a story before a stage.
        Assert.That(AdvConnectMgr.SIsPlaying, Is.EqualTo(!isHome));
        Screen.GoToQuest();
        // The loop also checks the order, since the first line of the earlier story must appear
        // before the later one is awaited.
        foreach (var scene in scenes[^2..])
            WaitForFirstLineOf(scene);
        Until(() => !AdvConnectMgr.SIsPlaying);
        Assert.That(ShownPopups, Is.EqualTo("goPopupRein"));
    }

    [Test]
    public void No_story_begins_over_a_partner_ceremony_or_a_tutorial_page()
    {
        ChangePlayer(player => (player.Characters[1].Level, player.Characters[1].CurStar) = (1, 6)); // now he may become a partner
        MarkDownloaded(DataMgr.voiceAsset);
        KanoMgr.SCharSelected(1);
        Click("kano_make");
        var story = DataMgr.scenarioDataWList[0][1].ScenarioName;
        Assert.That((KanoMgr.SbShowing, TryToPlay()), Is.EqualTo((true, false)));
        Screen.CloseAllPopup();
        Screen.OpenPopupTutorial(1);
        Assert.That(TryToPlay(), Is.False);
        Screen.ClosePopupTutorial();
        // The same story starts now, so the two refusals came from what was open and not from the
        // story.
        Assert.That(TryToPlay());

        bool TryToPlay() => Play(story, asTutorial: false);
    }

    /// <summary>Numbers of languages.</summary>
    const int English = 0, Japanese = 8;

    /// <summary>The last story begins with pages without a speaker. In Japanese they are written vertically.</summary>
    [TestCase(English, false)]
    [TestCase(Japanese, false)]
    [TestCase(English, true)]
    public void Narration_pages_can_be_turned_or_skipped(int language, bool isSkipped)
    {
        Global.iLanguage = language;
        AdvConnectMgr.SLocalization();
        // The popup is opened before the story, so that the end of the test can check that it is
        // still there.
        Screen.OpenPopupRein(); // this story comes with the rebirth after the last land
        var story = DataMgr.scenarioDataWList[^1][^1].ScenarioName;
        Play(story, asTutorial: true);
        // A live page may still be fading in; at Darkness 0 it is fully visible.
        Until(() => World.Root.Tree().Any(node => node is NarrationView { IsLive: true, Darkness: 0 }));
        if (isSkipped)
        {
            // The back button is pressed only when no cover is left, so that the press reaches the
            // story.
            Until(() => !CoverMgr.IsCoverOn());
            PressBack();
            ConfirmSkip();
        }
        else
            Follow();
        Until(() => !AdvConnectMgr.SIsPlaying);
        Assert.That((World.Root.Tree().Any(node => node is NarrationView { IsLive: true }), ShownPopups), Is.EqualTo((false, "goPopupRein")));
        Global.iLanguage = English;
    }

    [Test]
    public void Played_stories_can_be_replayed()
    {
        // Index 2 means that the stories at 0 and 1 have been played. The list counts from 1, so
        // "Story 2" can be opened and "Story 3" can't.
        DataMgr.iScenarioIndex = 2;
        Screen.OpenPopupSettings();
        Click("setting_story");
        Assert.That(ShownPopups, Is.EqualTo("goPopupEpisodeList"));
        Click("Episode 1");
        Click("Story 3");
        Assert.That(AdvConnectMgr.SIsPlaying, Is.False, "a story that the player hasn't reached can't be opened");
        Click("Story 2");
        Until(() => AdvConnectMgr.SIsPlaying);
        Until(() => !AdvConnectMgr.SIsPlaying);
        PressBack();
        PressBack();
        Assert.That(ShownPopups, Is.EqualTo("goPopupSettings"));
    }
}
