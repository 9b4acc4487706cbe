using System.Collections;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The tree of all live objects, and the frame that advances it. The window calls <see cref="Frame"/> 30 times a second, a test as fast as it can.
/// </summary>
public static partial class World
{
    /// <summary>Frames per second. Many values of the game are given per frame.</summary>
    public const int FrameRate = 30;

    /// <summary>Width divided by height of the widest screen: a window on half of a wide monitor.</summary>
    public const float WidestShape = 8 / 9f;

    /// <summary>Width divided by height of the tallest screen: a long phone.</summary>
    public const float TallestShape = 720 / 1560f;

    /// <summary>Size of the screen in units: that of <see cref="Theme"/>, or longer on one side, as the window is.</summary>
    public static int Width { get; private set; } = (int)Theme.Width;
    public static int Height { get; private set; } = (int)Theme.Height;

    /// <summary>How much higher the screen is than usual. A tall window gives this room to pictures, and lists begin lower by it.</summary>
    public static float ExtraHeight => Height - Theme.Height;

    static readonly CallList FrameCalls = new("OnFrame", Component.Calls.OnFrame);
    static readonly CallList MotionCalls = new("OnMotion", Component.Calls.OnMotion);
    static readonly CallList AfterFrameCalls = new("OnAfterFrame", Component.Calls.OnAfterFrame);
    static readonly List<Component> all = [], unstarted = [];
    static long createdCount;

    /// <summary>Everyone who has paused the frames and hasn't resumed them yet. The window is in it as null.</summary>
    static readonly HashSet<object?> pausers = [];

    /// <summary>Calls <c>OnResumed</c> some seconds after a pause. Another pause stops it.</summary>
    static Routine? resuming;

    /// <summary>Counts the rounds in which <c>OnFrame</c>, <c>OnMotion</c> or <c>OnAfterFrame</c> is called for all components.</summary>
    static int round;

    /// <summary>The root of the tree: the open scene, and over it the objects that outlive scenes.</summary>
    public static Node Root { get; private set; } = NewRoot();

    public static bool IsPaused => pausers.Count > 0;

    public static bool IsQuitting { get; private set; }

    /// <summary>
    /// Ends the program after this frame. A closed window first pauses the game, which then saves everything. This call doesn't, so its caller must have saved
    /// what matters.
    /// </summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>
    /// Raised for the window to read its events. In each frame only a change of scenes comes before it. <see cref="Input"/> then runs the actions that the
    /// events cause.
    /// </summary>
    public static event Action? Events;

    /// <summary>Raised when the program ends, after all objects were hidden. Open files are written here.</summary>
    public static event Action? Ended;

    /// <summary>
    /// Runs one frame, which took this many real seconds. The order of its steps is fixed, and much of the game depends on it. The caller then draws the
    /// picture and calls <see cref="EndFrame"/>.
    /// </summary>
    public static void Frame(double seconds = 1.0 / FrameRate)
    {
        if (IsPaused)
            return;
        MainThread.SetCurrent();
        Clock.Advance(seconds);
        Scenes.Step();
        Events?.Invoke();
        Input.Step();
        MainThread.Drain();
        if (IsPaused) // since one of these events
            return;
        StartNewComponents();
        FrameCalls.CallAll();
        Routines.Step();
        DelayedCalls.Step();
        MotionCalls.CallAll();
        Mixer.Step();
        StartNewComponents(); // those that were shown in this frame, before they are drawn
        AfterFrameCalls.CallAll();
        Root.LayoutNow();
        Page.Step();
        Snapshot.Step();
    }

    /// <summary>To be called when the frame was drawn: continues the routines that wait for its end.</summary>
    public static void EndFrame()
    {
        if (!IsPaused)
            Routines.StepEndOfFrame();
    }

    /// <summary>Gives the screen the shape of a window. Objects that are anchored to its edges follow by themselves, the others in <c>OnReshaped</c>.</summary>
    public static void Fit(int width, int height)
    {
        const float usualShape = Theme.Width / Theme.Height;
        var shape = Math.Clamp((float)width / height, TallestShape, WidestShape);
        if (MathF.Abs(shape - usualShape) < 0.004f) // the usual shape, apart from rounding to whole pixels
            shape = usualShape;
        var newWidth = Even(MathF.Max(Theme.Width, Theme.Height * shape));
        var newHeight = Even(MathF.Max(Theme.Height, Theme.Width / shape));
        if ((newWidth, newHeight) == (Width, Height))
            return;
        (Width, Height) = (newWidth, newHeight);
        (Root.Width, Root.Height) = (newWidth, newHeight);
        foreach (var component in all.ToArray())
            Call(component, Component.Calls.OnReshaped);
        Root.LayoutNow(); // at once, because lists create the rows that they need now, and tutorials look where their button is

        // The edges lie half a side from the middle. With an even side that is a whole number of units.
        static int Even(float side) => 2 * (int)MathF.Round(side / 2);
    }

    /// <summary>Draws the world into a picture of any shape: as large as it fits, with bars beside it if the picture is too wide or too tall.</summary>
    public static void Draw(SKCanvas canvas, int width, int height)
    {
        ResizeStretching.BeginFrame((width, height), Math.Min(width / (float)Width, height / (float)Height));
        DrawInScreenUnits(canvas, width, height, static canvas => Root.Render(canvas, alpha: 1));
        var hasOutdatedPictures = ResizeStretching.EndFrame();
        if (hasOutdatedPictures)
            Root.Redraw();
    }

    /// <summary>Draws the bars beside the game in a window of another shape. The sizes are those of the window.</summary>
    public static Action<SKCanvas, int, int>? WindowBackground { get; set; }

    /// <summary>Pixels per unit of the screen when it was last drawn.</summary>
    public static float Detail { get; private set; } = 1;

    /// <summary>Runs a drawing in units of the screen, whose middle is (0, 0).</summary>
    internal static void DrawInScreenUnits(SKCanvas canvas, int width, int height, Action<SKCanvas> draw)
    {
        canvas.Clear(SKColors.Black);
        var scale = Math.Min(width / (float)Width, height / (float)Height);
        Detail = scale;
        var (gameWidth, gameHeight) = (Width * scale, Height * scale);
        var gameArea = SKRect.Create((width - gameWidth) / 2, (height - gameHeight) / 2, gameWidth, gameHeight);
        const int rounding = 2; // a difference of so many pixels is no bar
        var hasSideBars = width - gameWidth > rounding;
        if (hasSideBars)
        {
            // Whole pixels, otherwise the half-covered column at the edge stays bright when a popup darkens the game.
            gameArea.Left = MathF.Ceiling(gameArea.Left);
            gameArea.Right = MathF.Floor(gameArea.Right);
        }
        var hasBars = hasSideBars || height - gameHeight > rounding;
        if (WindowBackground != null && hasBars)
        {
            canvas.Save();
            canvas.ClipRect(gameArea, SKClipOperation.Difference);
            WindowBackground(canvas, width, height);
            canvas.Restore();
        }
        canvas.Save();
        canvas.ClipRect(gameArea);
        canvas.Translate(width / 2f, height / 2f);
        canvas.Scale(scale);
        draw(canvas);
        canvas.Restore();
    }

    /// <summary>Runs frames without drawing, for tests and tools.</summary>
    public static void RunFrames(int count, double seconds = 1.0 / FrameRate)
    {
        for (; count > 0; count--)
        {
            Frame(seconds);
            EndFrame();
        }
    }

    /// <summary>Stops all frames until everyone who paused has called <see cref="Resume"/>. Transfers on other threads go on.</summary>
    public static void Pause(object? by = null)
    {
        var wasPaused = IsPaused;
        pausers.Add(by);
        if (wasPaused)
            return;
        resuming?.Stop();
        CallAll(Component.Calls.OnPaused);
    }

    /// <summary>Continues the frames at once. The components get <c>OnResumed</c> now, or after some real seconds.</summary>
    public static void Resume(object? by = null, float delay = 0)
    {
        if (!pausers.Remove(by) || IsPaused)
            return;
        if (delay > 0)
            resuming = Root.Run(ResumeAfter(delay));
        else
            CallAll(Component.Calls.OnResumed);
    }

    static IEnumerator ResumeAfter(float after)
    {
        yield return new WaitForRealSeconds(after);
        CallAll(Component.Calls.OnResumed);
    }

    /// <summary>Ends the program: hides all objects in the order of creation, then writes open files.</summary>
    public static void End()
    {
        foreach (var component in all.ToArray())
            SetShown(component, false);
        foreach (var write in Delegate.EnumerateInvocationList(Ended))
            Guard(write);
    }

    /// <summary>Empties the world, for the next test.</summary>
    public static void Reset()
    {
        Root.Remove();
        all.Clear();
        unstarted.Clear();
        Routines.Clear();
        DelayedCalls.Clear();
        MainThread.Clear();
        Scenes.Clear();
        Mixer.Clear();
        Input.Reset();
        Clock.Reset();
        pausers.Clear();
        IsQuitting = false;
        ResizeStretching.Reset();
        Detail = 1;
        Events = Ended = null;
        Root = NewRoot();
    }

    /// <summary>Runs an action. An exception is logged and ends only that action.</summary>
    public static void Guard(Action action)
    {
        try { action(); }
        catch (Exception error) { Log.Error("An action failed", error); }
    }

    internal static void Create(Component component)
    {
        if (component.created || component.IsRemoved)
            return;
        component.created = true;
        createdCount++;
        component.creationOrder = createdCount;
        all.Add(component);
        FrameCalls.Add(component);
        MotionCalls.Add(component);
        AfterFrameCalls.Add(component);
        Call(component, Component.Calls.OnCreated);
    }

    internal static void SetShown(Component component, bool isShown)
    {
        if (component.shown == isShown || !component.created)
            return;
        component.shown = isShown;
        component.shownInRound = round;
        if (!isShown)
            Routines.Stop(component);
        Call(component, isShown ? Component.Calls.OnShown : Component.Calls.OnHidden);
        if (component is { shown: true, started: false, startQueued: false })
        {
            component.startQueued = true;
            unstarted.Add(component);
        }
    }

    internal static void Drop(Component component)
    {
        SetShown(component, false); // it is hidden already, unless the OnHidden of a component before it has removed the object
        if (component.IsRemoved)
            return;
        component.IsRemoved = true;
        Routines.Stop(component);
        DelayedCalls.Cancel(component, action: null);
        if (!component.created)
            return;
        all.Remove(component);
        FrameCalls.Remove(component);
        MotionCalls.Remove(component);
        AfterFrameCalls.Remove(component);
        Call(component, Component.Calls.OnRemoved);
    }

    static void Call(Component component, Action<Component> call)
    {
        try { call(component); }
        catch (Exception error) { LogFailure(component, error); }
    }

    internal static void LogFailure(Component component, Exception error) =>
        Log.Error($"{component.GetType().Name} \"{component.Node.Name}\" failed", error);

    static void StartNewComponents()
    {
        while (unstarted.Count > 0)
        {
            var due = unstarted.OrderBy(component => component.Orders.Start).ThenBy(component => component.creationOrder).ToArray();
            unstarted.Clear();
            foreach (var component in due)
            {
                component.startQueued = false;
                if (!component.shown || component.started)
                    continue;
                component.started = true;
                Call(component, Component.Calls.OnStarted);
            }
        }
    }

    static void CallAll(Action<Component> call)
    {
        foreach (var component in all.Where(component => component.shown).ToArray())
            Call(component, call);
    }

    static Node NewRoot()
    {
        var root = new Node { Name = "Root", Width = Width, Height = Height };
        root.MakeRoot();
        return root;
    }
}
