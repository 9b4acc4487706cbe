/*
 * Builds the list of pictures to take of stories, lesson steps and story pages. Each entry pairs a
 * name with an action that puts the screen into the wanted state, and with the times before and
 * after it. Scenes come from short scripts that are handed to Stories under a heading and then
 * started by that heading through Play. The other entries just open a page or window.
 */
using Engine;

namespace Game;

public abstract class StoryShots : IShots
{
    /// <summary>
    /// The headings after == are the names that Tell passes on, so a renamed heading needs the same
    /// change in the list below.
    /// </summary>
    const string Sample = """
        == speaks
        $char_110002: $EP1-75_1
        == small
        $char_114283: $MG_PR_000_2
        == narrated
        @ShowVerticalWin Page: $EP8-8000_2
        @page
        """;

    public static IEnumerable<Shot> All =>
    [
        Tell("speaks"), Tell("small"), Tell("narrated"),
        StepAt("home", 114, screen => screen.GoToIndex()), StepAt("errand", 101, screen => screen.GoToQuest()), StepAt("hero", 111, screen => screen.GoToChar()),
        StepAt("menu", 12, screen => screen.GoToChar()),
        StepAt("rebirth", 112, screen =>
        {
            DataMgr.playData.ReinCount = 0; // it is taught only before the first one
            screen.GoToQuest();
        }),
        StepAt("ticket", 115, screen => screen.GoToIndex()), StepAt("dungeon", 121, screen => screen.BtnBotMenuPressed(GameUIMgr.Menu_Dg)),
        ClosingStep("dungeon", 123, screen =>
        {
            screen.OpenPopupDgResult();
            screen.goPopupDgResult.Window.ShowWin(new DungeonResult("Ring Well", "Difficulty 1", "Cleared", new Loot("icon_artf", 40, Palette.Teal, 12)));
        }),
        ClosingStep("offer", 113, screen =>
        {
            DataMgr.playData.ReinCount = 0;
            DataMgr.playData.Stage = AdvConnectMgr.RebirthLessonStage + 1;
            ReinMgr.curMgr!.OpenReinForce();
        }),
        ClosingStep("evening", 1131, screen =>
        {
            // The format keeps one decimal even for a whole number: 3 gives 3.0A where the decimal
            // sign is a point.
            var points = Numbers.Text($"{3:0.0}A");
            screen.OpenPopupReturnResult(
                ["33", "1", "1", "00:19:17", "4", points], // stage, best stage before, rebirths, duration, errands, points
                [LocalizationText.GetText("returnr_gift", points), LocalizationText.GetText("returnr_first")]);
        }),
        ScreenShots.Shot("stories/page", before: 0.1f, screen => screen.OpenPopupTutorial(1), after: 1),
        ScreenShots.Shot("stories/list", before: 0.1f, screen => screen.GoToStories(), after: 1),
        ScreenShots.Shot("stories/later", before: 1, screen => AdvConnectMgr.ShowWhereLessonsAre(), after: 1),
    ];

    static Shot Tell(string story) => ScreenShots.Shot("stories/" + story, before: 6, _ => Play(story), after: 2);

    /// <summary>A step of a lesson that points at a button.</summary>
    /// <param name="step">Its number, as in <c>AdvConnectMgr.Steps.cs</c>.</param>
    static Shot StepAt(string name, int step, Action<GameUIMgr> open) => ScreenShots.Shot("stories/to-" + name, before: 6, screen =>
    {
        open(screen);
        Stories.Add("step", $"== step\n@SetInGameInput {step}\n@hold");
        Play("step");
    }, after: 1);

    /// <summary>A result that a step of a lesson closes.</summary>
    /// <inheritdoc cref="StepAt"/>
    static Shot ClosingStep(string name, int step, Action<GameUIMgr> open) => ScreenShots.Shot("stories/closes-" + name, before: 6, screen =>
    {
        Stories.Add("step", $"== step\n@SetInGameInput {step}\n@hold");
        Play("step");
        // Opened only after the scene has begun, as Play starts it like a lesson, which closes
        // popups that are in the way.
        open(screen);
    }, after: 3);

    static void Play(string story)
    {
        // Comes before the start, because StoryBridge.PlayScenario refuses a scene that Stories
        // can't find.
        Stories.Add("sample", Sample);
        AdvConnectMgr.SPlayScenario(story, bforce: true, bclosepopup: true);
    }
}
