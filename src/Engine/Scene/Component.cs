using System.Collections;

namespace Engine;

/// <summary>
/// Something with a life in a scene: a <see cref="Node"/>, or what sits on one. It gets the calls below, always on
/// the main thread; one that throws is logged and ends only itself.
/// </summary>
public abstract class Component
{
    /// <summary>The calls below as values, for <see cref="World"/>.</summary>
    internal static readonly Action<Component>
        Created = component => component.OnCreated(), Shown = component => component.OnShown(), Started = component => component.OnStarted(),
        Framed = component => component.OnFrame(), Moved = component => component.OnMotion(), Followed = component => component.OnAfterFrame(),
        Hidden = component => component.OnHidden(), Paused = component => component.OnPaused(), Resumed = component => component.OnResumed(),
        Reshaped = component => component.OnReshaped(), Removed = component => component.OnRemoved();

    internal (int Create, int Start, int Frame) Orders => (CreateOrder, StartOrder, FrameOrder);

    internal bool created, shown, started, startQueued;
    internal long order;
    internal int shownIn, routines, laters;

    /// <summary>The object it sits on; a node sits on itself.</summary>
    public Node Node { get; internal set; } = null!;

    /// <summary>Taken out of the scene for good. See <see cref="Lives.Alive{T}"/>.</summary>
    public bool IsRemoved { get; internal set; }

    /// <summary>The object and all its parents are shown, and stand in a scene.</summary>
    public bool IsLive => Node is { live: true };

    /// <summary>Once, when the object comes into a scene, also below hidden parents, and before anything of the scene starts.</summary>
    protected virtual void OnCreated() { }
    /// <summary>Each time the object becomes live.</summary>
    protected virtual void OnShown() { }
    /// <summary>Once, before the first frame in which the object is live.</summary>
    protected virtual void OnStarted() { }
    /// <summary>Each frame while live.</summary>
    protected virtual void OnFrame() { }
    /// <summary>Each frame while live, when routines and delayed calls have run: tweens, animators, timelines, particles.</summary>
    protected virtual void OnMotion() { }
    /// <summary>Each frame while live, last before layout and drawing: cameras, and what follows them.</summary>
    protected virtual void OnAfterFrame() { }
    /// <summary>Each time the object stops being live. Its routines have ended by then.</summary>
    protected virtual void OnHidden() { }
    protected virtual void OnPaused() { }
    protected virtual void OnResumed() { }

    /// <summary>The screen has another shape, also when this isn't shown.</summary>
    protected virtual void OnReshaped() { }
    protected virtual void OnRemoved() { }

    /// <summary>Lower numbers are created first; equal ones in the order of the layout.</summary>
    protected virtual int CreateOrder => 0;
    /// <summary>Lower numbers start first; equal ones in the order of creation.</summary>
    protected virtual int StartOrder => 0;
    /// <summary>Lower numbers get their calls of a frame first; equal ones in the order of creation.</summary>
    protected virtual int FrameOrder => 0;

    /// <summary>
    /// A call by name, from a timeline, a story or a link in a text: a class lists what may be called, usually in one switch.
    /// False for a name it doesn't have.
    /// </summary>
    public virtual bool Receive(string name, int value) => false;

    /// <summary>
    /// Runs the steps at once up to their first wait, and on from there frame by frame. The routine ends early when this
    /// object becomes hidden or is removed; then, as when it is stopped, its finally blocks do not run. Once this object is removed, nothing runs.
    /// </summary>
    public Routine Run(IEnumerator steps) => Routines.Start(this, steps);

    /// <summary>Ends all routines started on this component at their wait. Delayed calls go on.</summary>
    public void StopRoutines() => Routines.Stop(this);

    /// <summary>
    /// Calls an action after some seconds of game time, once, or again every so many seconds. Fires while hidden too;
    /// ends only with the component. May be asked for from any thread. Keep the delegate where this runs each frame: a method's name makes a new one.
    /// </summary>
    public void Later(Action action, float delay = 0, float every = 0) => Laters.Add(this, action, delay, every);

    /// <summary>Takes back all delayed calls of this action.</summary>
    public void CancelLater(Action action) => Laters.Cancel(this, action);

    /// <summary>Whether a delayed call of this action is still to come.</summary>
    public bool IsLater(Action action) => Laters.Has(this, action);
}

public static class Lives
{
    /// <summary>
    /// The component, or nothing when it is gone. Wrap references that outlive a scene:
    /// <c>public static BattleMgr? curMgr { get => field.Alive(); private set; }</c>
    /// </summary>
    public static T? Alive<T>(this T? component) where T : Component => component is { IsRemoved: false } ? component : null;
}
