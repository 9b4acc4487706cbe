using System.Collections;

namespace Engine;

/// <summary>
/// Base class of all that lives in a scene: a <see cref="Node"/>, or a component attached to one. The methods below are called on the main thread. An exception
/// is logged and ends only that call.
/// </summary>
public abstract class Component
{
    /// <summary>The methods below as delegates, for <see cref="World"/>.</summary>
    internal static class Calls
    {
        public static readonly Action<Component>
            OnCreated = component => component.OnCreated(), OnShown = component => component.OnShown(), OnStarted = component => component.OnStarted(),
            OnFrame = component => component.OnFrame(), OnMotion = component => component.OnMotion(), OnAfterFrame = component => component.OnAfterFrame(),
            OnHidden = component => component.OnHidden(), OnPaused = component => component.OnPaused(), OnResumed = component => component.OnResumed(),
            OnReshaped = component => component.OnReshaped(), OnRemoved = component => component.OnRemoved();
    }

    /// <summary>The orders below, for <see cref="World"/>, which can't read protected members.</summary>
    internal (int Create, int Start, int Frame) Orders => (CreateOrder, StartOrder, FrameOrder);

    // The state of the component in the world, kept by World, Routines and DelayedCalls.
    internal bool created, shown, started, startQueued;
    internal long creationOrder;
    internal int runningRoutines, pendingCalls;

    /// <summary>
    /// The <see cref="World.round"/> in which the component was last shown or hidden. A component that is shown during a round is first called in the next one.
    /// </summary>
    internal int shownInRound;

    /// <summary>The node that the component is attached to. For a node, the node itself.</summary>
    public Node Node { get; internal set; } = null!;

    /// <summary>Whether the component was removed from the scene for good. See <see cref="ComponentExtensions.Alive{T}"/>.</summary>
    public bool IsRemoved { get; internal set; }

    /// <summary>Whether the node and all its parents are active and in a scene.</summary>
    public bool IsLive => Node is { live: true };

    /// <summary>Called once, when the node enters a scene, also below hidden parents, and before anything of the scene starts.</summary>
    protected virtual void OnCreated() { }
    /// <summary>Called each time the node becomes live.</summary>
    protected virtual void OnShown() { }
    /// <summary>Called once, before the first frame in which the node is live.</summary>
    protected virtual void OnStarted() { }
    /// <summary>Called each frame while the node is live.</summary>
    protected virtual void OnFrame() { }
    /// <summary>Called each frame while the node is live, after routines and delayed calls. Tweens, animators, timelines and particles advance here.</summary>
    protected virtual void OnMotion() { }
    /// <summary>Called each frame while the node is live, last before layout and drawing: for cameras, and objects that follow others.</summary>
    protected virtual void OnAfterFrame() { }
    /// <summary>Called each time the node stops being live. Its routines have ended by then.</summary>
    protected virtual void OnHidden() { }
    protected virtual void OnPaused() { }
    protected virtual void OnResumed() { }

    /// <summary>Called when the screen has changed its shape, also while the node is hidden.</summary>
    protected virtual void OnReshaped() { }
    protected virtual void OnRemoved() { }

    /// <summary>Lower numbers are created first; equal ones in the order of the tree.</summary>
    protected virtual int CreateOrder => 0;
    /// <summary>Lower numbers start first; equal ones in the order of creation.</summary>
    protected virtual int StartOrder => 0;
    /// <summary>Lower numbers are called first in each frame; equal ones in the order of creation.</summary>
    protected virtual int FrameOrder => 0;

    /// <summary>Handles a cue of a clip by its name. A class lists the cues that it knows, usually in one switch, and returns false for others.</summary>
    public virtual bool HandleCue(string name, int value) => false;

    /// <summary>
    /// Starts a routine: its steps run at once up to their first wait, and then frame by frame. It ends early when this object is hidden or removed; its
    /// finally blocks do not run then, nor after a stop. On a component that is removed already, no routine starts.
    /// </summary>
    public Routine Run(IEnumerator steps) => Routines.Start(this, steps);

    /// <summary>Stops all routines of this component at their present wait. Delayed calls go on.</summary>
    public void StopRoutines() => Routines.Stop(this);

    /// <summary>
    /// Calls an action after some seconds of game time, once or repeatedly, also while the component is hidden. Removing the component cancels it. Can be
    /// called from any thread. A caller that does so in each frame should keep the delegate in a field: a method's name creates a new one each time.
    /// </summary>
    public void Later(Action action, float delay = 0, float every = 0) => DelayedCalls.Add(this, action, delay, every);

    /// <summary>Like <see cref="Later"/>, but the delay is in real seconds. It gets shorter or longer if the speed of the game changes meanwhile.</summary>
    public void LaterInRealTime(Action action, float delay) => Later(action, delay * Clock.Scale);

    public void CancelLater(Action action) => DelayedCalls.Cancel(this, action);

    public bool IsScheduled(Action action) => DelayedCalls.Has(this, action);
}

public static class ComponentExtensions
{
    /// <summary>
    /// The component, or null if it was removed. Wrap references that outlive a scene:
    /// <c>public static BattleMgr? curMgr { get => field.Alive(); private set; }</c>
    /// </summary>
    public static T? Alive<T>(this T? component) where T : Component => component is { IsRemoved: false } ? component : null;
}
