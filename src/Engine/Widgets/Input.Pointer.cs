using System.Numerics;

namespace Engine;

public static partial class Input
{
    /// <summary>A button that is held.</summary>
    /// <param name="on">The object that was pressed; null if there was none, or if the press was accidental.</param>
    sealed class Press(Node? on)
    {
        public Node? On => on;
        public ITouch? DragHandler;
    }

    static readonly Dictionary<int, Press> Presses = [];

    static bool isInWindow;

    /// <summary>The pointer's position, in units of the screen, whose middle is (0, 0), y upwards.</summary>
    public static Vector3 Position { get; private set; }

    /// <summary>Whether the pointer was last moved by a finger. It then lights no button, because it stays there when the finger is lifted.</summary>
    internal static bool IsFinger { get; set; }

    /// <summary>The left button or finger in this frame; null while it is up.</summary>
    public static Touch? Touch { get; private set; }

    /// <summary>The touch for which <see cref="ITouch"/> methods are being called right now.</summary>
    public static Touch? Current { get; private set; }

    /// <summary>Whether the last press also brought the program to the front, or belongs to the double click that did.</summary>
    public static bool HasRaisedWindow { get; set; }

    /// <summary>The object on which the left button was pressed, until it is released.</summary>
    public static Node? Pressed => Presses.GetValueOrDefault(Engine.Touch.Left)?.On.Alive();

    public static Node? Hovered { get => field.Alive(); private set; }

    /// <summary>The topmost object at a point of the screen that handles touches.</summary>
    public static Node? ObjectAt(Vector3 point) => World.Root.Hit(point);

    /// <summary>Carries the touch over into the next frame, unless it has ended.</summary>
    static void ContinueTouch()
    {
        if (Touch is { Phase: Phase.Ended or Phase.Cancelled })
            Touch = null;
        else if (Touch is { } touch)
            Touch = touch with { Phase = Phase.Resting, Movement = default };
    }

    /// <summary>
    /// Whether an event has to wait for the next frame. Code that looks once a frame thus sees each touch begin and end, however short it was.
    /// </summary>
    static bool MustWait(in Event next)
    {
        var isMainButton = next is { Key: Keys.None, Text: null, Wheel: 0, Id: Engine.Touch.Left };
        if (!isMainButton)
            return false;
        return Touch?.Phase switch
        {
            Phase.Began => next.Phase is Phase.Ended or Phase.Cancelled,
            Phase.Ended or Phase.Cancelled => next.Phase == Phase.Began,
            _ => false,
        };
    }

    /// <param name="time">When it happened. On a slow machine this can be some time before its frame.</param>
    static void HandlePointer(double time, Vector3 at, Phase phase, int id)
    {
        var movement = isInWindow ? at - Position : default;
        Position = at;
        isInWindow = phase != Phase.Cancelled;
        if (movement != default)
            Move(movement);
        if (phase == Phase.Began)
            Begin(time, id);
        else if (phase is Phase.Ended or Phase.Cancelled)
            End(id, phase);
    }

    static void Move(Vector3 movement)
    {
        if (Touch is { } touch)
        {
            var phase = touch.Phase == Phase.Began ? Phase.Began : Phase.Moved;
            Touch = touch with { Position = Position, Movement = touch.Movement + movement, Phase = phase };
        }
        UpdateHover();
        if (!Presses.TryGetValue(Engine.Touch.Left, out var press))
            return;
        Current = Touch;
        if (press.DragHandler != null)
            Try(press.DragHandler, movement, static (component, movement) => component.Drag(movement));
        else
        {
            press.DragHandler = Offer(press.On, movement, static (component, movement) => component.Drag(movement));
            if (press.DragHandler != null && Hovered == press.On)
                Send(press.On, static component => component.DragOut());
        }
        Current = null;
    }

    static void Begin(double time, int id)
    {
        UpdateHover();
        var touch = new Touch(id, Position, Movement: default, Phase.Began);
        if (id == Engine.Touch.Left)
            Touch = touch;
        var isAccidental = IsAccidental(time);
        lastPress = (FindTarget(time), Position, HandledAt: Clock.RealTime);
        Presses[id] = new(isAccidental ? null : Hovered);
        if (isAccidental)
            return;
        MarkContentAsKnown();
        Focus = Hovered;
        Current = touch;
        Send(Hovered, static component => component.Press(down: true));
        Current = null;
    }

    static Window? WindowOf(Node? node)
    {
        while (node is not (null or Window))
            node = node.Parent;
        return (Window?)node;
    }

    static void End(int id, Phase phase)
    {
        if (phase == Phase.Cancelled)
            UpdateHover(); // the pointer can leave the window without a movement
        if (!Presses.Remove(id, out var press))
            return;
        if (press.DragHandler != null)
            lastPress.On = null; // a drag isn't a press on the object where it began
        lastPress.HandledAt = Clock.RealTime;
        var touch = new Touch(id, Position, Movement: default, phase);
        if (id == Engine.Touch.Left)
            Touch = touch;
        Current = touch;
        if (press.DragHandler != null)
            Try(press.DragHandler, static component => component.Drop());
        Send(press.On, static component => component.Press(down: false));
        var isClick = phase == Phase.Ended && press.DragHandler == null && Hovered == press.On;
        if (isClick)
            Send(press.On, static component => component.Click());
        if (Hovered != press.On)
            Send(Hovered, static component => component.Hover(over: true)); // it got no such call while the button was held
        Current = null;
    }

    static void HandleWheel(float steps) => Offer(Hovered, steps, static (component, steps) => component.Wheel(steps));

    /// <summary>Finds the object under the pointer and reports changes. Needed even without a movement, because objects move below a resting pointer.</summary>
    static void UpdateHover()
    {
        var last = Hovered;
        var hovered = isInWindow ? ObjectAt(Position) : null;
        if (last == hovered)
            return;
        Hovered = hovered;
        if (!Presses.TryGetValue(Engine.Touch.Left, out var press))
        {
            Send(last, static component => component.Hover(over: false));
            Send(hovered, static component => component.Hover(over: true));
            return;
        }
        // When the touch became a drag, the pressed object got its last DragOut.
        var isDrag = press.DragHandler != null;
        if (!isDrag || last != press.On)
            Send(last, static component => component.DragOut());
        if (!isDrag || hovered != press.On)
            Send(hovered, static component => component.DragOver());
    }

    /// <summary>Calls a method of an object and its components, if they handle touches. <see cref="Node.Components"/> begins with the object itself.</summary>
    static void Send(Node? node, Action<ITouch> call)
    {
        if (node is not { IsLive: true })
            return;
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is ITouch component)
                Try(component, call);
    }

    /// <summary>Offers an event to the components of an object, then to those of its parents, until one takes it. Returns that one.</summary>
    static ITouch? Offer<T>(Node? node, T argument, Func<ITouch, T, bool> takes)
    {
        for (; node is { IsLive: true }; node = node.Parent)
            for (var i = 0; i < node.Components.Count; i++)
                if (node.Components[i] is ITouch component && Try(component, argument, takes))
                    return component;
        return null;
    }

    static void Try(ITouch component, Action<ITouch> call)
    {
        try { call(component); }
        catch (Exception error) { World.LogFailure((Component)component, error); }
    }

    /// <summary>Calls a method of a component and returns its result. If it fails, the exception is logged, and the result is false.</summary>
    static bool Try<T>(ITouch component, T argument, Func<ITouch, T, bool> call)
    {
        try { return call(component, argument); }
        catch (Exception error) { World.LogFailure((Component)component, error); }
        return false;
    }

    static void ResetPointer()
    {
        Presses.Clear();
        Position = default;
        isInWindow = IsFinger = false;
        Touch = null;
        Current = null;
        Hovered = null;
        HasRaisedWindow = false;
    }
}
