using System.Numerics;

namespace Engine;

/// <summary>
/// Ignores presses that were meant for something else. Otherwise a window that appears under the player's finger is closed, answered or paid before he has read
/// it. What has been in sight for a second takes every press, except for buttons that pay without asking (<see cref="Button.NeedsRest"/>).
/// </summary>
public static partial class Input
{
    /// <summary>Seconds in which nobody can have seen what has just appeared. The second half of a double click comes within this time.</summary>
    const float Glance = 0.3f;

    /// <summary>Seconds after which everybody has seen it.</summary>
    const float Sight = 1;

    /// <summary>Two presses within so many seconds follow too quickly for a look in between.</summary>
    const float Haste = 0.5f;

    /// <summary>
    /// Presses that are nearer to each other than this count as being at the same place, because a hurried hand isn't still. In units, or in points of a small
    /// window.
    /// </summary>
    const float Reach = 48;

    /// <summary>Points of the window per unit of the screen. The hand moves as far in a small window as in a large one.</summary>
    internal static float Scale { get; set; } = 1;

    static readonly (Node? On, Vector3 At, double Time) NoPress = (null, default, double.NegativeInfinity);

    /// <summary>The last press: the object that it hit, its place, and the time at which it ended.</summary>
    static (Node? On, Vector3 At, double Time) lastPress = NoPress;

    /// <summary>What lay under the pointer at the last check.</summary>
    /// <param name="Popup">The popup or dialog; null for the screen below.</param>
    /// <param name="Since">When it appeared. From the first press that it takes it counts as old.</param>
    /// <param name="Ignores">For how many seconds it ignores all presses: 0 if the player has pressed for it.</param>
    readonly record struct Front(Node? Popup, double Since, float Ignores);

    static Front front;

    /// <summary>
    /// While a story, a lesson or a request blocks the screen: whether the player started it with a press, so that he expects what follows. Null at other
    /// times.
    /// </summary>
    static bool? isAwaited;

    /// <summary>
    /// To be called when something else can now be pressed at the same place. Popups and dialogs are noticed without it, unless they show new content in the
    /// same window.
    /// </summary>
    public static void MarkNewContent() => front = front with { Since = Clock.RealTime, Ignores = Glance };

    /// <param name="isPressed">Whether the player has pressed something since the last check, so that he expects what has appeared.</param>
    static void UpdateFront(bool isPressed)
    {
        UpdateHover();
        if (!isInside)
            return;
        var isExpected = isAwaited ?? isPressed;
        var isFree = FindFront(out var popup);
        isAwaited = isFree ? null : isExpected;
        if (!isFree || popup == front.Popup)
            return;
        // A press just before has probably opened it; after a second the player has stopped pressing.
        var isBusy = Clock.RealTime - lastPress.Time is > Glance and < 1;
        front = new(popup, Clock.RealTime, isExpected ? 0 : isBusy ? 2 * Glance : Glance);
    }

    /// <param name="popup">The popup or dialog under the pointer; null for the screen below.</param>
    /// <returns>False while a story, a lesson or a request blocks the screen.</returns>
    static bool FindFront(out Node? popup)
    {
        var page = Hovered;
        while (page is { Parent: not (null or Sheet) })
            page = page.Parent;
        popup = WindowOf(Hovered);
        if (page?.Parent?.Parent is not Layers layers)
            return true;
        if (page.Parent == layers.Popups || page.Parent == layers.Dialogs)
            popup ??= page;
        return page.Parent != layers.InputCover && page.Parent != layers.Story;
    }

    /// <summary>Whether an object covers the whole screen and so takes a touch anywhere, such as a window that shows a prize, or a page of a story.</summary>
    static bool TakesAnyTouch(Node? node)
    {
        var corner = new Vector3(World.Width, World.Height, 0) * 0.49f;
        return node != null && node.Contains(node.ToLocal(corner)) && node.Contains(node.ToLocal(-corner));
    }

    /// <summary>
    /// Whether a press was meant for something that lay here before. Repeated presses at one place are meant for what was there first, until the popup that is
    /// there now has been in sight for a second. Where no popup lies, only the second half of a double click is ignored, if the first half has changed what
    /// lies there.
    /// </summary>
    /// <param name="time">When the press happened.</param>
    static bool IsUnread(double time)
    {
        var (asks, pays) = (WindowOf(Hovered) is { IsQuestion: true }, Hovered is Button { NeedsRest: true });
        if (HasRaisedWindow && (asks || pays || TakesAnyTouch(Hovered)))
            return true; // the window was behind others until now
        var isFree = FindFront(out var popup);
        var age = isFree ? time - front.Since : double.PositiveInfinity; // a story or a lesson shows where to press
        if (age < front.Ignores)
            return true;
        var isNew = popup != null && age < Sight || lastPress.On is { IsLive: false };
        // A window that the player has opened himself, and that asks nothing, may be closed sooner.
        if ((isNew || pays) && IsRepeated(time, within: asks || pays || front.Ignores > 0 ? Haste : Glance))
            return true;
        if (isFree)
            front = new(popup, double.NegativeInfinity, 0);
        return false;
    }

    /// <summary>Whether the last press was at the same place, less than some seconds ago.</summary>
    static bool IsRepeated(double time, float within) => time - lastPress.Time < within && (Position - lastPress.At).Length() * MathF.Min(Scale, 1) < Reach;

    static void ResetUnread() => (lastPress, front, isAwaited, Scale) = (NoPress, default, null, 1);
}
