using Content.Texts;
using Desktop;
using Engine;
using Game;

namespace Play.Tests.Story;

/// <summary>Base of tests in the game with its stories and tutorials.</summary>
abstract class Telling : Playing
{
    protected override GameUIMgr MakeScreen() => GameScene.Make();

    [OneTimeSetUp]
    public void ReadStories()
    {
        foreach (var (name, text) in StoryBook.Scripts)
            Stories.Add(name, text);
    }

    protected const int AllTutorials = 7;

    /// <summary>Marks the first tutorials as finished.</summary>
    protected void FinishTutorials(int count)
    {
        for (var lesson = 0; lesson < count; lesson++)
            Preferences.SetInt($"tuto{lesson}clear", 1);
        OpenGameScreen();
    }

    /// <summary>Plays a scene if none plays yet, and returns whether it has begun.</summary>
    /// <param name="asTutorial">Whether popups that are in the way are closed, and the player turns the pages. In stories these turn by themselves.</param>
    protected static bool Play(string scene, bool asTutorial) => AdvConnectMgr.SPlayScenario(scene, bforce: false, bclosepopup: asTutorial);

    protected static void SkipStory()
    {
        Click("all_skipdo");
        ConfirmSkip();
    }

    protected static void ConfirmSkip() => Click("all_skipdo", World.Root.Tree().OfType<QzPp2Button>().First(question => question.IsLive));

    /// <summary>Presses what the tutorial points at.</summary>
    /// <param name="stop">Called after each button; returns whether to stop. Without it the tutorial is played to its end.</param>
    /// <returns>Names of the buttons that were pressed.</returns>
    protected static List<string> Follow(Predicate<string>? stop = null)
    {
        List<string> pressed = [];
        var isStopped = false;
        Until(() => isStopped || !AdvConnectMgr.SIsPlaying, eachFrame: () =>
        {
            BackgroundJob.Finish(); // the last frame may have started jobs
            var button = World.Root.Tree().OfType<Spotlight>().FirstOrDefault(light => light.IsLive)?.Target?.Name;
            var hasPressed = UiDriver.Continue(); // the button, or the page of a text
            if (hasPressed)
                World.RunFrames(5);
            if (button == null)
                return;
            pressed.Add(button);
            isStopped = stop?.Invoke(button) == true;
        });
        return pressed;
    }
}
