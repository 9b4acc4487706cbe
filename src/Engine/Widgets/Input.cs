using System.Numerics;

namespace Engine;

/// <summary>
/// The pointer and the keys. The window, or a test, reports what happens; the next frame begins with it: objects get
/// their <see cref="ITouch"/> calls, and the queries below answer for that frame.
/// </summary>
public static partial class Input
{
    readonly record struct Event(double Time, Vector3 At, Phase Phase, int Id, float Wheel, Keys Key, bool Down, string? Text, int? Caret);

    static readonly List<Event> Events = [];

    /// <summary>The pointer moved, or one of its buttons went down or up. Units of the screen, whose middle is (0, 0), y upwards.</summary>
    public static void Pointer(float x, float y, Phase phase = Phase.Moved, int id = Engine.Touch.Left) =>
        Events.Add(new() { Time = Clock.RealTime, At = new(x, y, 0), Phase = phase, Id = id });

    /// <summary>The wheel turned by this many steps, downwards if above 0.</summary>
    public static void Wheel(float steps)
    {
        if (steps != 0)
            Events.Add(new() { Wheel = steps });
    }

    /// <summary>A key went down or up; one that the program doesn't know is none.</summary>
    public static void Key(Keys key, bool down = true)
    {
        if (key != Keys.None)
            Events.Add(new() { Key = key, Down = down });
    }

    /// <summary>Text was entered, by keys or by an input method.</summary>
    public static void Type(string text)
    {
        if (text != "")
            Events.Add(new() { Text = text });
    }

    /// <summary>An input method shows what it would enter; an empty text ends that.</summary>
    public static void Compose(string text, int caret) => Events.Add(new() { Text = text, Caret = caret });

    /// <summary>Touches the middle of an object, as a player would; its click comes in the second frame from now.</summary>
    public static void Tap(Node node)
    {
        var at = node.ToWorld(new((0.5f - node.Pivot.X) * node.Width, (0.5f - node.Pivot.Y) * node.Height, 0));
        Pointer(at.X, at.Y, Phase.Began);
        Pointer(at.X, at.Y, Phase.Ended);
    }

    /// <summary>Hands out what was reported. What can't happen within one frame waits for the next.</summary>
    internal static void Step()
    {
        PassTouch();
        LookAtFront(isPressed: wentDown.Count > 0); // what came up since the last frame, by itself or for a key
        wentDown.Clear();
        var done = 0;
        while (done < Events.Count && !MustWait(Events[done]))
            Handle(Events[done++]);
        Events.RemoveRange(0, done);
        LookAtFront(isPressed: true);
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
        ResetUnread();
        ResetKeys();
    }
}
