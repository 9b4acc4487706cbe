using System.Numerics;

namespace Engine;

/// <summary>
/// Ignores presses that were meant for something else: without this a window that comes up under the player's finger would be closed, answered or
/// paid before he has read it. What has been in sight for a second takes every press, except for buttons that pay without asking (<see cref="Button.NeedsRest"/>).
/// </summary>
public static partial class Input
{
    /// <summary>For so many seconds after something came up nobody can have seen it. The second half of a double click comes within this time.</summary>
    const float Glance = 0.3f;

    /// <summary>After so many seconds everybody has seen it.</summary>
    const float Sight = 1;

    /// <summary>Who presses again within so many seconds presses without looking.</summary>
    const float Haste = 0.5f;

    /// <summary>Presses that are nearer to each other count as being at the same place: a hurried hand isn't still. In units, or in points of a small window.</summary>
    const float Reach = 48;

    /// <summary>The window's points for a unit of the screen: the hand moves as far in a small window as in a large one.</summary>
    internal static float Scale { get; set; } = 1;

    static readonly (Node? On, Vector3 At, double Time) NoPress = (null, default, double.NegativeInfinity);

    /// <summary>What the last press hit, where, and when it ended.</summary>
    static (Node? On, Vector3 At, double Time) lastPress = NoPress;

    /// <summary>The popup or dialog that lay under the pointer at the last look; nothing for the screen below.</summary>
    static Node? front;

    /// <summary>When it came up, and for how many seconds it ignores all presses: 0 when the player has pressed for it. Both are forgotten with the first press that it takes.</summary>
    static (double At, float Glance) cameUp;

    /// <summary>While a story, a lesson or a request blocks the screen: whether the player has started it with a press, so that he expects what it brings. Null at other times.</summary>
    static bool? isAwaited;

    /// <summary>To be called when something else can be pressed at the same place. Popups and dialogs are noticed by themselves, unless they show the next thing in the same window.</summary>
    public static void Surprise() => cameUp = (Clock.RealTime, Glance);

    /// <param name="isPressed">The player has pressed something since the last look, so he expects what has come up.</param>
    static void LookAtFront(bool isPressed)
    {
        UpdateHover();
        if (!isInside)
            return;
        var isExpected = isAwaited ?? isPressed;
        var isFree = FindFront(out var popup);
        isAwaited = isFree ? null : isExpected;
        if (!isFree || popup == front)
            return;
        front = popup;
        var isBusy = Clock.RealTime - lastPress.Time is > Glance and < 1; // a press just before has probably brought it; after a second the finger has rested
        cameUp = (Clock.RealTime, isExpected ? 0 : isBusy ? 2 * Glance : Glance);
    }

    /// <param name="popup">The popup or dialog under the pointer; nothing for the screen below.</param>
    /// <returns>False while a story, a lesson or a request keeps the player's hands off.</returns>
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

    /// <summary>Whether it covers the whole screen, and so takes a touch anywhere: a window that shows what was won, or a page of a story.</summary>
    static bool TakesAnyTouch(Node? node)
    {
        var corner = new Vector3(World.Width, World.Height, 0) * 0.49f;
        return node != null && node.Contains(node.ToLocal(corner)) && node.Contains(node.ToLocal(-corner));
    }

    /// <summary>
    /// Whether a press was meant for something that lay here before. Who goes on pressing at one place means what was there first, until the popup that
    /// is there now has been in sight for a second. Below popups only the second half of a double click is ignored, if the first has changed what lies there.
    /// </summary>
    /// <param name="time">When he pressed.</param>
    static bool IsUnread(double time)
    {
        var (asks, pays) = (WindowOf(Hovered) is { IsQuestion: true }, Hovered is Button { NeedsRest: true });
        if (HasRaised && (asks || pays || TakesAnyTouch(Hovered)))
            return true; // the window was behind others until now
        var isFree = FindFront(out var popup);
        var age = isFree ? time - cameUp.At : double.PositiveInfinity; // a story or a lesson shows where to press
        var isNew = popup != null && age < Sight || lastPress.On is { IsLive: false };
        var rest = asks || pays || cameUp.Glance > 0 ? Haste : Glance; // a window that he has opened himself and that asks nothing may be closed sooner
        var goesOn = time - lastPress.Time < rest && (Position - lastPress.At).Length() * MathF.Min(Scale, 1) < Reach;
        if (goesOn && (isNew || pays) || age < cameUp.Glance)
            return true;
        if (isFree)
            (front, cameUp) = (popup, (double.NegativeInfinity, 0));
        return false;
    }

    static void ResetUnread() => (lastPress, front, isAwaited, cameUp, Scale) = (NoPress, null, null, default, 1);
}
