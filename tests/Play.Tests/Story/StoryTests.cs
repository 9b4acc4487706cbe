using Engine;
using Game;

namespace Play.Tests.Story;

/// <summary>Stories between the stages, and the same stories from the settings.</summary>
class StoryTests : Telling
{
    [SetUp]
    public void KnowTheLessons() => FinishTutorials(7);

    /// <summary>The next stage waits until the story is over. It also ends without a touch.</summary>
    [Test]
    public void A_campaign_story_plays_before_the_stage_after_its_PostStage()
    {
        var scene = DataMgr.scenarioDataWList[0][1];
        DataMgr.iScenarioIndex = 1;
        Player.Stage = Player.StageBest = DataMgr.stageDatas[0].StageBest = scene.PostStage + 1;
        Screen.GoToQuest();
        GameMgr.curMgr!.RestartBattle();
        Until(() => AdvConnectMgr.SIsPlaying);
        Until(() => Texts.Contains(Stories.Read(Stories.Find(scene.ScenarioName)![0].Text)));
        Until(() => !AdvConnectMgr.SIsPlaying);
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(2));
        var stage = Player.Stage;
        Until(() => Player.Stage != stage);
    }

    /// <summary>The stages go on without the script.</summary>
    [Test]
    public void A_story_with_a_late_script_plays_later()
    {
        var scene = DataMgr.scenarioDataWList[0][1];
        var name = scene.ScenarioName;
        (scene.ScenarioName, DataMgr.iScenarioIndex) = ("late", 1);
        var stage = Player.Stage = Player.StageBest = DataMgr.stageDatas[0].StageBest = scene.PostStage + 1;
        Screen.GoToQuest();
        GameMgr.curMgr!.RestartBattle();
        Until(() => Player.Stage != stage);
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(1));
        Stories.Add("late", "== late\nVelda: Here you are.");
        Until(() =>
        {
            Player.Stage = stage; // the party may have lost meanwhile
            GameMgr.curMgr!.RestartBattle();
            return AdvConnectMgr.SIsPlaying;
        });
        scene.ScenarioName = name;
    }

    /// <summary>The stages go on while the story waits.</summary>
    [TestCase("question", TestName = "A story waits while a question is open")]
    [TestCase("price", TestName = "A story waits while a price is open")]
    [TestCase("mailbox", TestName = "A story waits while a popup is open")]
    [TestCase("summons", TestName = "A story waits while the summons are open")]
    [TestCase("arrival", TestName = "A story waits while a new hero is shown")]
    [TestCase("answer", TestName = "A story waits for the reply to a purchase")]
    [TestCase("mailbox", 3, 0, TestName = "The first story of a world map waits, too")]
    public void A_story_waits_until_the_player_is_free(string seen, int world = 1, int scene = 1)
    {
        (Player.CurWorldmap, Player.MaxWorldmap, DataMgr.iScenarioIndex) = (world, world, scene);
        var stage = Player.Stage = Player.StageBest = DataMgr.stageDatas[0].StageBest = DataMgr.NextScene!.PostStage + 1;
        Screen.GoToQuest();
        if (seen == "arrival")
            Screen.OpenPopupCharNew();
        else if (seen == "mailbox")
            Screen.OpenPopupMail();
        else if (seen == "summons")
            Screen.OpenCharBuy();
        else if (seen == "price")
            Screen.OpenPopupUseDia("Pay?", 300, () => { });
        else if (seen == "answer")
            CoverMgr.CoverHold();
        else
            Screen.OpenPopup2Button("Pay?");
        GameMgr.curMgr!.RestartBattle();
        Until(() => Player.Stage != stage);
        Assert.That(AdvConnectMgr.SIsPlaying, Is.False);
        if (seen == "answer")
            CoverMgr.CoverRelease();
        else
            PressBack();
        Player.Stage = stage; // the party may have lost meanwhile
        GameMgr.curMgr!.RestartBattle();
        Until(() => AdvConnectMgr.SIsPlaying);
    }

    [TestCase("", false)]
    [TestCase("after", true)]
    public void PresetSkip_decides_what_plays_after_a_skip(string next, bool isTold)
    {
        Stories.Add("skipped", $"== before\n@PresetSkip {next}\nVelda: Once upon a time.\n== after\nVelda: The end.");
        AdvConnectMgr.SPlayScenario("before", false, true);
        World.RunFrames(World.FrameRate);
        PressBack();
        Click("all_skipdo", World.Root.Tree().OfType<QzPp2Button>().First(question => question.IsLive));
        World.RunFrames(World.FrameRate);
        Assert.That((AdvConnectMgr.SIsPlaying, Texts.Contains("The end.")), Is.EqualTo((isTold, isTold)));
    }

    [Test]
    public void No_page_turns_while_a_question_lies_over_it()
    {
        Stories.Add("asked", "== asked\nVelda: Who left?\nVelda: Who came?");
        AdvConnectMgr.SPlayScenario("asked", bforce: false, bclosepopup: false);
        World.RunFrames(World.FrameRate);
        PressBack();
        World.RunFrames(60 * World.FrameRate);
        Assert.That(Texts, Has.Member("Who left?"));
        PressBack();
        Until(() => !AdvConnectMgr.SIsPlaying);
    }

    /// <summary>Stories come before a stage, and the land has no further one.</summary>
    [Test]
    public void The_last_stories_of_a_world_map_play_before_the_rebirth_popup([Values] bool isHome)
    {
        Screen.GoToQuest();
        Until(() => !GameMgr.curMgr!.bStageChange);
        if (isHome)
            Screen.BtnBotMenuPressed(GameUIMgr.Menu_Index);
        var scenes = DataMgr.scenarioDataWList[0];
        DataMgr.iScenarioIndex = scenes.Count - 2;
        Player.Stage = Player.StageBest = DataMgr.worldDataList[0].MaxStage;
        GameMgr.curMgr!.FriendlyWin();
        World.RunFrames(World.FrameRate / 2);
        Assert.That(AdvConnectMgr.SIsPlaying, Is.EqualTo(!isHome));
        Screen.GoToQuest();
        foreach (var scene in scenes[^2..])
            Until(() => Texts.Contains(Stories.Read(Stories.Find(scene.ScenarioName)![0].Text)));
        Until(() => !AdvConnectMgr.SIsPlaying);
        Assert.That(Opened, Is.EqualTo("goPopupRein"));
    }

    [Test]
    public void No_story_begins_over_a_partner_ceremony_or_a_tutorial_page()
    {
        Give(player => (player.Characters[1].Level, player.Characters[1].CurStar, player.Characters[1].ReinStep) = (1, 6, 1));
        DataMgr.voiceAsset.Check(new()); // marks the pack as complete
        KanoMgr.SCharSelected(1);
        Click("kano_make");
        var story = DataMgr.scenarioDataWList[0][1].ScenarioName;
        Assert.That((KanoMgr.SbShowing, AdvConnectMgr.SPlayScenario(story, false, false)), Is.EqualTo((true, false)));
        Screen.CloseAllPopup();
        Screen.OpenPopupTutorial(1);
        Assert.That(AdvConnectMgr.SPlayScenario(story, false, false), Is.False);
        Screen.ClosePopupTutorial();
        Assert.That(AdvConnectMgr.SPlayScenario(story, false, false));
    }

    /// <summary>The last story begins with pages without a speaker. In Japanese they are written vertically.</summary>
    [TestCase(0, false)]
    [TestCase(8, false)]
    [TestCase(0, true)]
    public void Narration_pages_can_be_turned_or_skipped(int language, bool isSkipped)
    {
        Global.iLanguage = language;
        AdvConnectMgr.SLocalization();
        Screen.OpenPopupRein(); // this story comes with the rebirth after the last land
        var story = DataMgr.scenarioDataWList[^1][^1].ScenarioName;
        AdvConnectMgr.SPlayScenario(story, bforce: false, bclosepopup: true); // pages must be turned by touches
        Until(() => World.Root.Tree().Any(node => node is NarrationView { IsLive: true, Dark: 0 }));
        if (isSkipped)
        {
            Until(() => !CoverMgr.IsCoverOn());
            PressBack();
            Click("all_skipdo", World.Root.Tree().OfType<QzPp2Button>().First(question => question.IsLive));
        }
        else
            Follow();
        Until(() => !AdvConnectMgr.SIsPlaying);
        Assert.That((World.Root.Tree().Any(node => node is NarrationView { IsLive: true }), Opened), Is.EqualTo((false, "goPopupRein")));
        Global.iLanguage = 0;
    }

    [Test]
    public void Played_stories_can_be_replayed()
    {
        DataMgr.iScenarioIndex = 2;
        Screen.OpenPopupSettings();
        Click("setting_story");
        Assert.That(Opened, Is.EqualTo("goPopupEpisodeList"));
        Click("Episode 1");
        Click("Story 3");
        Assert.That(AdvConnectMgr.SIsPlaying, Is.False, "a story that the player hasn't reached can't be opened");
        Click("Story 2");
        Until(() => AdvConnectMgr.SIsPlaying);
        Until(() => !AdvConnectMgr.SIsPlaying);
        PressBack();
        PressBack();
        Assert.That(Opened, Is.EqualTo("goPopupSettings"));
    }
}
