using System.Numerics;

namespace Engine;

/// <summary>
/// Presses that were meant for something else: what lies under them now would be closed, answered or paid unread.
/// What has been in sight for a second has been seen, and takes every press, but for buttons that pay without a question (<see cref="Button.NeedsRest"/>).
/// </summary>
public static partial class Input
{
    /// <summary>Seconds in which nobody has seen what came up. The second half of a double click comes sooner.</summary>
    const float Glance = 0.3f;

    /// <summary>Seconds after which everybody has seen it.</summary>
    const float Sight = 1;

    /// <summary>Seconds from one press to the next of somebody who doesn't look: nobody hammers more slowly.</summary>
    const float Haste = 0.5f;

    /// <summary>Units between two presses at one place, or points of a small window: a hand that hurries isn't still.</summary>
    const float Reach = 48;

    /// <summary>The window's points to a unit of the screen. A hand moves as far in a small window as in a large one.</summary>
    internal static float Scale { get; set; } = 1;

    static readonly (Node? On, Vector3 At, double Time) NoPress = (null, default, double.NegativeInfinity);

    /// <summary>What the last press hit, where, and when it ended.</summary>
    static (Node? On, Vector3 At, double Time) lastPress = NoPress;

    /// <summary>The popup or dialog that lay under the pointer at the last look; nothing for the screen below.</summary>
    static Node? front;

    /// <summary>When it came up, until a press has got through to it; and the seconds for which it takes none, if the player hasn't pressed for it.</summary>
    static (double At, float Glance) cameUp;

    /// <summary>Only while a story, a lesson or a request keeps the player's hands off: whether he has pressed for it, and so for what it brings.</summary>
    static bool? isAwaited;

    /// <summary>Something else can be pressed at the same place now. Popups and dialogs needn't say so, unless they show the next thing in the same window.</summary>
    public static void Surprise() => cameUp = (Clock.RealTime, Glance);

    /// <param name="isPressed">Whatever has changed since the last look, the player has done something for it.</param>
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
        var isBusy = Clock.RealTime - lastPress.Time is > Glance and < 1; // sooner he has probably pressed for it, later his finger rested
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

    /// <summary>Wherever it comes: that closes what was won, or turns a page.</summary>
    static bool TakesAnyTouch(Node? node)
    {
        var corner = new Vector3(World.Width, World.Height, 0) * 0.49f;
        return node != null && node.Contains(node.ToLocal(corner)) && node.Contains(node.ToLocal(-corner));
    }

    /// <summary>
    /// Whoever presses on at one place means what lay there, until the popup that lies there now has been in sight for a second. On the screen below he
    /// loses only the second half of a double click whose first has changed what lies there.
    /// </summary>
    /// <param name="time">When he pressed.</param>
    static bool IsUnread(double time)
    {
        var (asks, pays) = (WindowOf(Hovered) is { IsQuestion: true }, Hovered is Button { NeedsRest: true });
        if (HasRaised && (asks || pays || TakesAnyTouch(Hovered)))
            return true; // it has only now come in sight
        var isFree = FindFront(out var popup);
        var age = isFree ? time - cameUp.At : double.PositiveInfinity; // whom a story or a lesson leads may go on at once
        var isNew = popup != null && age < Sight || lastPress.On is { IsLive: false };
        var rest = asks || pays || cameUp.Glance > 0 ? Haste : Glance; // what he has pressed for, and only tells something, may close sooner
        var goesOn = time - lastPress.Time < rest && (Position - lastPress.At).Length() * MathF.Min(Scale, 1) < Reach;
        if (goesOn && (isNew || pays) || age < cameUp.Glance)
            return true;
        if (isFree)
            (front, cameUp) = (popup, (double.NegativeInfinity, 0));
        return false;
    }

    static void ResetUnread() => (lastPress, front, isAwaited, cameUp, Scale) = (NoPress, null, null, default, 1);
}
