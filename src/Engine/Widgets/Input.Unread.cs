using System.Numerics;

namespace Engine;

/// <summary>Presses that were meant for something else: what lies under them now would be closed, answered or paid unread.</summary>
public static partial class Input
{
    /// <summary>From one click to the press that makes it a double click: seconds at most.</summary>
    const float DoubleClick = 0.3f;

    /// <summary>Seconds in which nobody can have seen what came up by itself.</summary>
    const float Glance = 0.3f;

    /// <summary>Seconds from one press to the next of somebody who doesn't read.</summary>
    const float Haste = 0.6f;

    /// <summary>Units between two presses at one place, or points of a small window: a hand that hurries isn't still.</summary>
    const float Reach = 48;

    /// <summary>The window's points to a unit of the screen. A hand moves as far in a small window as in a large one.</summary>
    internal static float Scale { get; set; } = 1;

    static readonly (Node? On, Vector3 At, double Time) NoPress = (null, default, double.NegativeInfinity);

    /// <summary>What the last press was meant for, where, and when it ended.</summary>
    static (Node? On, Vector3 At, double Time) lastPress = NoPress;

    /// <summary>The popup or dialog that lay under the pointer at the last look; nothing for the screen below.</summary>
    static Node? front;

    /// <summary>Only while a story, a lesson or a request keeps the player's hands off: whether he has pressed for it, and so for what it brings.</summary>
    static bool? isAwaited;

    /// <summary>When the player will have seen what came up by itself; nothing once a press has got through to it.</summary>
    static double? seenAt;

    /// <summary>What can be pressed has changed, and not because the player has pressed for it. Popups and dialogs needn't say so, unless they show the next thing in the same window.</summary>
    public static void Surprise()
    {
        var pause = Clock.RealTime - lastPress.Time;
        seenAt = Clock.RealTime + (pause is > Glance and < 1 ? Haste : Glance); // sooner he has probably pressed for it, later his finger rested
    }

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
        if (!isExpected)
            Surprise();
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

    /// <summary>Whether the player presses where he has just pressed.</summary>
    static bool GoesOn(float pause) => Clock.RealTime - lastPress.Time < pause && (Position - lastPress.At).Length() * MathF.Min(Scale, 1) < Reach;

    /// <summary>
    /// Whoever presses on at one place means what lay there. What has come up by itself, asks or pays gets nothing until his finger has rested.
    /// On the screen below he may go on: there he closes and answers nothing.
    /// </summary>
    static bool IsUnread()
    {
        if (seenAt is { } time && FindFront(out var popup))
        {
            if (Clock.RealTime < time || popup != null && GoesOn(Haste))
                return true;
            seenAt = null;
        }
        return GoesOn(Haste) && (Hovered is Button { NeedsRest: true } || WindowOf(Hovered) is { IsQuestion: true } question && question != WindowOf(lastPress.On));
    }

    /// <summary>
    /// A double click is meant for what its first half hit. If that is gone since, or a popup lies over it, nothing gets
    /// the second half: it would pay the price that was only asked for, or press what lay below the OK.
    /// </summary>
    static bool IsSecondHalf()
        => GoesOn(DoubleClick) && lastPress.On is { } on && on != Hovered && (!on.IsLive || WindowOf(on) != WindowOf(Hovered));

    static void ResetUnread() => (lastPress, front, isAwaited, seenAt, Scale) = (NoPress, null, null, null, 1);
}
