using System.Numerics;

namespace Engine;

/// <summary>
/// Pointer and keys. The window, or a test, reports events. The next frame begins by passing them to the objects through <see cref="ITouch"/>; the properties
/// below describe that frame.
/// </summary>
public static partial class Input
{
    /// <summary>An event of the pointer, the wheel, a key or a text. Only the values of its kind are set.</summary>
    /// <param name="Caret">Set only while an input method composes the text.</param>
    readonly record struct Event(double Time, Vector3 At, Phase Phase, int Id, float Wheel, Keys Key, bool Down, string? Text, int? Caret);

    static readonly List<Event> Events = [];

    /// <summary>
    /// Reports that the pointer moved, or that one of its buttons went down or up. In units of the screen, whose middle is (0, 0), y upwards.
    /// </summary>
    public static void Pointer(float x, float y, Phase phase = Phase.Moved, int id = Engine.Touch.Left) =>
        Events.Add(new() { Time = Clock.RealTime, At = new(x, y, 0), Phase = phase, Id = id });

    /// <summary>Reports that the wheel turned by this many steps, downwards if above 0.</summary>
    public static void Wheel(float steps)
    {
        if (steps != 0)
            Events.Add(new() { Wheel = steps });
    }

    /// <summary>Reports that a key went down or up. Keys that the program doesn't know are ignored.</summary>
    public static void Key(Keys key, bool down = true)
    {
        if (key != Keys.None)
            Events.Add(new() { Key = key, Down = down });
    }

    /// <summary>Reports entered text, from keys or an input method.</summary>
    public static void Type(string text)
    {
        if (text != "")
            Events.Add(new() { Text = text });
    }

    /// <summary>Reports the text that an input method is composing. An empty one ends that.</summary>
    public static void Compose(string text, int caret) => Events.Add(new() { Text = text, Caret = caret });

    /// <summary>Touches the middle of an object, as a player would. Its click comes in the second frame from now.</summary>
    public static void Tap(Node node)
    {
        var at = MiddleOf(node);
        Pointer(at.X, at.Y, Phase.Began);
        Pointer(at.X, at.Y, Phase.Ended);
    }

    public static Vector3 MiddleOf(Node node) => node.ToWorld(new((0.5f - node.Pivot.X) * node.Width, (0.5f - node.Pivot.Y) * node.Height, 0));

    /// <summary>Passes on the reported events. Those that can't happen within one frame wait for the next.</summary>
    internal static void Step()
    {
        ContinueTouch();
        // Finds what has appeared since the last call of this method. Objects ask for keys after it, so the keys of the last frame may have opened it.
        UpdateContent(hasPressed: wentDown.Count > 0);
        wentDown.Clear();
        var done = 0;
        while (done < Events.Count && !MustWait(Events[done]))
        {
            Handle(Events[done]);
            done++;
        }
        Events.RemoveRange(0, done);
        UpdateContent(hasPressed: true); // what has appeared since the call above was opened by these events
    }

    static void Handle(in Event happened)
    {
        if (happened.Text != null)
            HandleText(happened.Text, happened.Caret);
        else if (happened.Key != Keys.None)
            HandleKey(happened.Key, happened.Down);
        else if (happened.Wheel != 0)
            HandleWheel(happened.Wheel);
        else
            HandlePointer(happened.Time, happened.At, happened.Phase, happened.Id);
    }

    internal static void Reset()
    {
        Events.Clear();
        ResetPointer();
        ResetContent();
        ResetKeys();
    }
}
