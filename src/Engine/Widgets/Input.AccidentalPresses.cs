using System.Numerics;

namespace Engine;

/// <summary>
/// Ignores accidental presses: those that were meant for what lay at the same place before. Otherwise a popup that opens under the player's finger is closed,
/// answered or paid before he has read it. <see cref="IsAccidental"/> holds the rules.
/// </summary>
public static partial class Input
{
    /// <summary>Seconds that a player needs to react to something new. The second half of a double click comes sooner.</summary>
    const float ReactionTime = 0.3f;

    /// <summary>Seconds for which a popup counts as new. Repeated presses at one place are ignored until then.</summary>
    const float NewTime = 1;

    /// <summary>Two presses that are less than so many seconds apart follow too quickly for a look in between.</summary>
    const float RepeatTime = 0.5f;

    /// <summary>
    /// Presses that are nearer to each other than this count as being at the same place, because a hurried hand isn't still. In units of the screen, or in a
    /// small window in its points, as the hand moves as far there as in a large one.
    /// </summary>
    const float SamePlaceDistance = 48;

    /// <summary>Points of the window per unit of the screen: less than 1 in a small window.</summary>
    internal static float PointsPerUnit { get; set; } = 1;

    static readonly (Node? On, Vector3 At, double HandledAt) NoPress = (null, default, double.NegativeInfinity);

    /// <summary>
    /// The last press: the object that it was meant for (<see cref="FindTarget"/>), the place where it began, and the time of the frame that handled its
    /// beginning or, later, its end.
    /// </summary>
    static (Node? On, Vector3 At, double HandledAt) lastPress = NoPress;

    /// <summary>What the pointer can press at its place: a popup or dialog, or the screen below all of them.</summary>
    /// <param name="Popup">The popup or dialog; null for the screen.</param>
    /// <param name="ShownAt">When it appeared; negative infinity once it has taken a press, because the player knows it by then.</param>
    /// <param name="IgnoreTime">For how many seconds it ignores all presses. 0 if the player has opened it himself.</param>
    readonly record struct Content(Node? Popup, double ShownAt, float IgnoreTime);

    /// <summary>The content at the last check.</summary>
    static Content content;

    /// <summary>
    /// Whether a press of the player has started the story, tutorial or request that blocks the screen. He then expects the popup that follows. Null while
    /// nothing blocks the screen.
    /// </summary>
    static bool? hasPressStartedBlock;

    /// <summary>Whether a press was meant for what lay at its place before, and has to be ignored.</summary>
    static bool IsAccidental(double time)
    {
        var isQuestion = WindowOf(Hovered) is { IsQuestion: true };
        var paysAtOnce = Hovered is Button { PaysAtOnce: true };

        // The press has also brought the game's window to the front: until then the player saw another one there.
        if (HasRaisedWindow && (isQuestion || paysAtOnce || TakesAnyTouch(Hovered)))
            return true;

        // The content has appeared by itself, too recently for the player to react to it. A story or a tutorial shows where to press, so it is never new.
        var age = IsBlocked ? double.PositiveInfinity : time - content.ShownAt;
        if (age < content.IgnoreTime)
            return true;

        // The player presses the same place again, but a popup or another page has opened there meanwhile, or the object that he pressed has disappeared. A
        // button that pays ignores repeated presses in any case.
        var isPopupNew = HoveredPopup != null && age < NewTime;
        var isPressedObjectGone = lastPress.On is { IsLive: false };
        // A popup that the player has opened himself, and that asks nothing, may be closed sooner.
        var mayCloseSooner = !isQuestion && !paysAtOnce && content.IgnoreTime == 0;
        var repeatTime = mayCloseSooner ? ReactionTime : RepeatTime;
        return (isPopupNew || HasPageOpened || isPressedObjectGone || paysAtOnce) && IsRepeated(time, within: repeatTime);
    }

    /// <summary>
    /// Whether the page under the pointer has opened where the last press hit another one. That one needn't be hidden: the summons lie over the button that opens
    /// them. A story doesn't count, as it shows where to press.
    /// </summary>
    static bool HasPageOpened
        => !IsBlocked && lastPress.On is { } pressed && HoveredPage != PageOf(pressed) && HoveredPage == PageOf(ObjectAt(lastPress.At));

    /// <summary>
    /// The object that a press is meant for. During a request that is what the player sees below the cover. If he presses the same place again, he hasn't looked
    /// in between, and still means the object from before.
    /// </summary>
    static Node? FindTarget(double time)
    {
        if (HoveredPage?.Parent is not { Parent: Layers layers } layer || layer != layers.InputCover)
            return Hovered;
        return IsRepeated(time, within: RepeatTime) ? lastPress.On : layers.HitBelowCover(Position);
    }

    /// <summary>Whether the last press was at the same place, less than some seconds ago.</summary>
    static bool IsRepeated(double time, float within)
    {
        // Below 0 for a press that happened before the last one was handled, on a slow machine. The player hadn't seen yet what that one did, so it counts as
        // repeated, too.
        var secondsSince = time - lastPress.HandledAt;
        var distanceInUnits = (Position - lastPress.At).Length();
        var distance = distanceInUnits * MathF.Min(PointsPerUnit, 1);
        return secondsSince < within && distance < SamePlaceDistance;
    }

    /// <summary>Whether an object covers the whole screen and so takes a touch anywhere, such as a window that shows a prize, or a page of a story.</summary>
    static bool TakesAnyTouch(Node? node)
    {
        var corner = new Vector3(World.Width, World.Height, 0) * 0.49f; // from the middle to just inside the corner
        return node != null && node.Contains(node.ToLocal(corner)) && node.Contains(node.ToLocal(-corner));
    }

    /// <summary>Notices when a popup has opened or closed under the pointer.</summary>
    /// <param name="hasPressed">Whether the player has pressed something since the last check, so that he expects what has appeared.</param>
    static void UpdateContent(bool hasPressed)
    {
        UpdateHover();
        if (!isInWindow)
            return;
        if (IsBlocked)
        {
            hasPressStartedBlock ??= hasPressed; // set by the first check of a block; later presses belong to the story or tutorial
            return;
        }
        var isExpected = hasPressStartedBlock ?? hasPressed;
        hasPressStartedBlock = null;
        var popup = HoveredPopup;
        if (popup == content.Popup)
            return;
        var ignoreTime = isExpected ? 0 : IgnoreTimeOfUnexpected;
        content = new(popup, ShownAt: Clock.RealTime, ignoreTime);
    }

    /// <summary>
    /// The <see cref="Content.IgnoreTime"/> of content that has appeared without a press in the same frame. It is longer while the player is pressing something
    /// else, as his next press may follow at once.
    /// </summary>
    static float IgnoreTimeOfUnexpected
    {
        get
        {
            var secondsSincePress = Clock.RealTime - lastPress.HandledAt;
            var hasOpenedContent = secondsSincePress <= ReactionTime; // the last press probably did, some frames ago
            var isPressingSomethingElse = !hasOpenedContent && secondsSincePress < 1; // after a second the player has stopped
            return isPressingSomethingElse ? 2 * ReactionTime : ReactionTime;
        }
    }

    /// <summary>Called for each press that isn't ignored: from now on the content no longer counts as new.</summary>
    static void MarkContentAsKnown()
    {
        if (!IsBlocked)
            content = new(HoveredPopup, ShownAt: double.NegativeInfinity, IgnoreTime: 0);
    }

    /// <summary>
    /// To be called when something else can now be pressed at the same place. Popups and dialogs are noticed without it, unless they show new content in the
    /// same window.
    /// </summary>
    /// <param name="isUnknown">Whether the player has never seen it. He then needs not only time to react, but also a look at it.</param>
    public static void MarkNewContent(bool isUnknown = false)
        => content = content with { ShownAt = Clock.RealTime, IgnoreTime = isUnknown ? ReactionTime + RepeatTime : ReactionTime };

    /// <summary>Whether a story, a tutorial or a request blocks the screen under the pointer.</summary>
    static bool IsBlocked => HoveredPage?.Parent is { Parent: Layers layers } layer && (layer == layers.InputCover || layer == layers.Story);

    /// <summary>The popup or dialog under the pointer; null for the screen below.</summary>
    static Node? HoveredPopup
    {
        get
        {
            var page = HoveredPage;
            var layer = page?.Parent;
            var isPopup = layer?.Parent is Layers layers && (layer == layers.Popups || layer == layers.Dialogs);
            return WindowOf(Hovered) ?? (isPopup ? page : null);
        }
    }

    static Node? HoveredPage => PageOf(Hovered);

    /// <summary>The direct child of one of the <see cref="Layers"/> that holds an object: a whole screen, popup or dialog.</summary>
    static Node? PageOf(Node? node)
    {
        while (node is { Parent: not (null or ScreenLayer) })
            node = node.Parent;
        return node;
    }

    static void ResetContent()
    {
        lastPress = NoPress;
        content = default;
        hasPressStartedBlock = null;
        PointsPerUnit = 1;
    }
}
