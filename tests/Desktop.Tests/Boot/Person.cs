using Engine;
using Game;

namespace Desktop.Tests;

/// <summary>A simulated player who presses only what is visible and reachable. Time passes as fast as frames can run.</summary>
static class Person
{
    /// <summary>Timeout in seconds of the game.</summary>
    const int TimeoutSeconds = 600;

    /// <summary>Timeout in milliseconds of real time, for the server's work.</summary>
    const int ServerTimeoutMilliseconds = 60_000;

    static GameUIMgr? Screen => GameUIMgr.curMgr;

    /// <summary>Runs frames. No game time passes while the server or background work is busy.</summary>
    public static void Wait(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            World.RunFrames(1);
            SpinWait.SpinUntil(() => !WebRequest.IsAnyUnanswered, ServerTimeoutMilliseconds);
            BackgroundJob.Finish();
        }
    }

    /// <summary>Runs the game until the condition holds.</summary>
    /// <param name="meanwhile">What the player does in each frame until then.</param>
    public static void Until(Func<bool> condition, Action? meanwhile = null)
    {
        var end = Clock.TimeWithPauses + TimeoutSeconds;
        while (!condition())
        {
            Assert.That(Clock.TimeWithPauses, Is.LessThan(end), () => "nothing comes after " + string.Join(" | ", UiDriver.Texts));
            meanwhile?.Invoke();
            Wait();
        }
    }

    /// <summary>Runs the game until the condition has held for more than the given number of frames without a break.</summary>
    static void UntilLasting(int frames, Func<bool> condition, Action? meanwhile = null)
    {
        var framesHeld = 0;
        Until(() =>
        {
            framesHeld = condition() ? framesHeld + 1 : 0;
            return framesHeld > frames;
        }, meanwhile);
    }

    public static void Press(Node node)
    {
        Input.Tap(node);
        Wait(3);
    }

    public static void PressBack()
    {
        foreach (var isDown in new[] { true, false })
        {
            Input.Key(Keys.Escape, isDown);
            Wait(10);
        }
    }

    /// <summary>Presses the button with this text or name as soon as it has stood still for ten frames with nothing above it.</summary>
    public static void Click(string key)
    {
        Button? FindButton() => UiDriver.Find(key) ?? ReachableButtons(key).FirstOrDefault();
        UntilLasting(10, () => FindButton() is { IsEnabled: true } button && IsReached(button));
        Press(FindButton()!);
    }

    /// <summary>Buttons with this name, picture or text that a press would reach now, from the top.</summary>
    public static Button[] ReachableButtons(string name)
    {
        bool IsCalledSo(Button button)
            => button.Name == name || button.Icon.Picture == name || button.Text == LocalizationText.GetTextEx(name);
        var buttons = World.Root.Tree().OfType<Button>()
            .Where(button => button is { IsLive: true, IsEnabled: true } && IsCalledSo(button) && IsReached(button));
        return [.. buttons.OrderByDescending(button => button.ToWorld(default).Y)];
    }

    static bool IsReached(Button button)
    {
        if (CoverMgr.IsCoverOn() || CoverSceneMgr.Instance.IsCoverOn())
            return false;
        var touched = Input.ObjectAt(Input.MiddleOf(button));
        while (touched != null && touched != button)
            touched = touched.Parent;
        return touched == button;
    }

    /// <summary>Plays tutorials and stories to their end and closes all windows, until the player can use the screen.</summary>
    public static void Settle()
    {
        static bool CanUseScreen() => !AdvConnectMgr.SIsPlaying && Screen is { IsUncovered: true } && !ConnectDBMgr.curMgr!.IsAttendChecking();
        UntilLasting(World.FrameRate / 2, CanUseScreen, meanwhile: () =>
        {
            if (AdvConnectMgr.SIsPlaying)
            {
                if (UiDriver.Continue())
                    Wait(5);
            }
            else if (Screen is { IsUncovered: false })
            {
                Thread.Sleep(1); // a window may wait for pictures that another thread reads
                PressBack();
            }
        });
    }

    /// <summary>Opens a menu. If a tutorial comes up on the way, it is played first.</summary>
    public static void GoTo(string menu)
    {
        Settle();
        for (var steps = 0; ReachableButtons(menu).Length == 0; steps++)
        {
            Assert.That(steps, Is.LessThan(20), () => $"no way to {menu} from {string.Join(" | ", UiDriver.Texts)}");
            PressBack();
        }
        Press(ReachableButtons(menu)[0]);
        Wait(World.FrameRate);
        Settle();
    }
}
