using Engine;
using Game;

namespace Desktop.Tests;

/// <summary>A simulated player who presses only what is visible and reachable. Time passes as fast as frames can run.</summary>
static class Person
{
    /// <summary>Timeout in seconds of the game.</summary>
    const int Patience = 600;

    /// <summary>Timeout in milliseconds of real time, for the server's work.</summary>
    const int RealPatience = 60_000;

    static GameUIMgr? Screen => GameUIMgr.curMgr;

    /// <summary>Runs frames. No game time passes while the server or background work is busy.</summary>
    public static void Wait(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            World.RunFrames(1);
            SpinWait.SpinUntil(() => !WebRequest.IsAnyUnderway, RealPatience);
            BackgroundJob.Finish();
        }
    }

    public static void Until(Func<bool> condition, Action? meanwhile = null)
    {
        for (var end = Clock.TimeWithPauses + Patience; !condition(); Wait())
        {
            Assert.That(Clock.TimeWithPauses, Is.LessThan(end), () => "nothing comes after " + string.Join(" | ", UiDriver.Texts));
            meanwhile?.Invoke();
        }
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
        Button? button = null;
        var calm = 0;
        Until(() => (calm = (button = UiDriver.Find(key) ?? ReachableButtons(key).FirstOrDefault()) is { IsEnabled: true } && IsReached(button) ? calm + 1 : 0) > 10);
        Press(button!);
    }

    /// <summary>Buttons with this name, picture or text that a press would reach now, from the top.</summary>
    public static Button[] ReachableButtons(string name) =>
    [
        .. from button in World.Root.Tree().OfType<Button>()
           where button is { IsLive: true, IsEnabled: true } && (button.Name == name || button.Icon.Picture == name || button.Text == LocalizationText.GetTextEx(name)) && IsReached(button)
           orderby -button.ToWorld(default).Y
           select button,
    ];

    static bool IsReached(Button button)
    {
        if (CoverMgr.IsCoverOn() || CoverSceneMgr.Instance.IsCoverOn())
            return false;
        var hit = Input.ObjectAt(button.ToWorld(new((0.5f - button.Pivot.X) * button.Width, (0.5f - button.Pivot.Y) * button.Height, 0)));
        while (hit != null && hit != button)
            hit = hit.Parent;
        return hit != null;
    }

    /// <summary>Plays tutorials and stories to their end and closes all windows, until the player can use the screen.</summary>
    public static void Settle()
    {
        var calm = 0;
        Until(() => (calm = !AdvConnectMgr.SIsPlaying && Screen is { IsFree: true } && !ConnectDBMgr.curMgr!.IsAttendChecking() ? calm + 1 : 0) > World.FrameRate / 2, () =>
        {
            if (AdvConnectMgr.SIsPlaying)
            {
                if (UiDriver.Continue())
                    Wait(5);
            }
            else if (Screen is { IsFree: false })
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
