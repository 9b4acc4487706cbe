/*
 * Drives buttons and a toggle with simulated pointer events and checks their state and what their
 * actions have written to the log. SendPointer hands over one event and runs one frame, and
 * StateAfter reads the state after that frame, so each check sees the effect of a single event.
 * The buttons of AddButton lie around the origin, which Inside hits and Outside misses.
 */
namespace Engine.Tests.Widgets;

public class ButtonTests : EmptyWorld
{
    /// <summary>Adds a button in the middle of the screen that logs the time of each click.</summary>
    Button AddButton(bool repeats = false)
        => World.Root.Add(new Button { Width = 100, Height = 60, Repeats = repeats, OnClick = () => Log.Add($"{Clock.RealTime:0.0}") });

    /// <summary>Places of the pointer on the button and beside it.</summary>
    const float Inside = 0, Outside = 200;

    static void SendPointer(float x, Phase phase, int id = Touch.Left)
    {
        Input.Pointer(x, 0, phase, id);
        World.Frame();
    }

    static ButtonState StateAfter(Button button, float x, Phase phase)
    {
        SendPointer(x, phase);
        return button.State;
    }

    [Test]
    public void Its_state_follows_the_pointer_unless_disabled()
    {
        var button = AddButton();
        Assert.That(StateAfter(button, Inside, Phase.Moved), Is.EqualTo(ButtonState.Hover));
        Assert.That(StateAfter(button, Inside, Phase.Began), Is.EqualTo(ButtonState.Pressed));
        // The press is still held here. Leaving the button only unlights it, and coming back
        // lights it as pressed again, so the release on it counts as the one click.
        Assert.That(StateAfter(button, Outside, Phase.Moved), Is.EqualTo(ButtonState.Normal));
        Assert.That(StateAfter(button, Inside, Phase.Moved), Is.EqualTo(ButtonState.Pressed));
        Assert.That(StateAfter(button, Inside, Phase.Ended), Is.EqualTo(ButtonState.Hover));
        Assert.That(StateAfter(button, Outside, Phase.Moved), Is.EqualTo(ButtonState.Normal));
        Assert.That(Log, Has.Count.EqualTo(1), "one click");
        button.IsEnabled = false;
        Assert.That(StateAfter(button, Inside, Phase.Began), Is.EqualTo(ButtonState.Disabled));
        Assert.That(StateAfter(button, Inside, Phase.Ended), Is.EqualTo(ButtonState.Disabled));
        Assert.That(Log, Has.Count.EqualTo(1));
    }

    [Test]
    public void A_lifted_finger_leaves_it_unlit()
    {
        var button = AddButton();
        // A mouse still points at the button after the release and leaves it in Hover. A lifted
        // finger points nowhere, so the state goes back to Normal.
        Input.IsFinger = true;
        Assert.That(StateAfter(button, Inside, Phase.Began), Is.EqualTo(ButtonState.Pressed));
        Assert.That(StateAfter(button, Inside, Phase.Ended), Is.EqualTo(ButtonState.Normal));
    }

    [Test]
    public void IsEnabled_is_checked_only_at_the_click()
    {
        var button = AddButton();
        SendPointer(Inside, Phase.Began);
        // Being disabled for a moment must not drop the press that is already held: the release
        // still clicks.
        button.IsEnabled = false;
        button.IsEnabled = true;
        SendPointer(Inside, Phase.Ended);
        Assert.That(Log, Has.Count.EqualTo(1));
    }

    [Test]
    public void Repeats_while_held_until_the_pointer_leaves()
    {
        var button = AddButton(repeats: true);
        SendPointer(Inside, Phase.Began);
        // 45 frames are 1.5 seconds. The action runs at the press, again after one second and then
        // every 0.2 seconds, so the next run at 1.6 isn't reached.
        World.RunFrames(45);
        Assert.That(TakeLog(), Is.EqualTo("0.0 1.0 1.2 1.4"));
        SendPointer(Outside, Phase.Moved);
        SendPointer(Inside, Phase.Moved);
        // Two seconds, so even the long first wait of one second would have passed.
        World.RunFrames(60);
        Assert.That(TakeLog(), Is.Empty, "the repetition doesn't start again when the pointer comes back");
    }

    [TestCase(Touch.Right, TestName = "right button")]
    [TestCase(Touch.Middle, TestName = "middle button")]
    public void Ignores_other_mouse_buttons(int id)
    {
        foreach (var button in new[] { AddButton(), AddButton(repeats: true) })
        {
            SendPointer(Inside, Phase.Began, id);
            World.RunFrames(40); // long enough for a repetition
            SendPointer(Inside, Phase.Ended, id);
            button.Remove();
        }
        Assert.That(Log, Is.Empty);
    }

    [Test]
    public void A_click_from_within_an_action_is_ignored()
    {
        var other = AddButton();
        // The action is the Click method of the other button, which lies 200 away so that the tap
        // can't hit it directly.
        var button = World.Root.Add(new Button { Position = new(0, 200, 0), Width = 100, Height = 60, OnClick = other.Click });
        Input.Tap(button);
        World.RunFrames(2);
        Assert.That(Log, Is.Empty);
    }

    [Test]
    public void A_toggle_changes_before_its_actions_run()
    {
        Toggle toggle = null!;
        // The action reads the variable only when it runs, and by then it holds the toggle. The
        // first tap logs True, so IsOn has changed before the action.
        toggle = World.Root.Add(new Toggle { OnClick = () => Log.Add($"{toggle.IsOn}") });
        Input.Tap(toggle);
        Input.Tap(toggle);
        World.RunFrames(4);
        SendPointer(Inside, Phase.Began, Touch.Right);
        SendPointer(Inside, Phase.Ended, Touch.Right);
        Assert.That(TakeLog(), Is.EqualTo("True False"));
        Assert.That(toggle.IsOn, Is.False, "the right button doesn't change it");
    }
}
