namespace Engine;

/// <summary>
/// Moves the object it sits on through the states of a <see cref="Engine.Controller"/>, also when nothing of it is drawn, and
/// calls the cues of its clips by name. It stands still and hurries with the game. Shown again, it begins anew: numbers are
/// kept, triggers are lost while hidden.
/// </summary>
public sealed class Animator : Component
{
    readonly Dictionary<string, int> numbers = [];
    Timeline? timeline;
    Controller.State? state, due;

    public Controller? Controller
    {
        get;
        set
        {
            field = value;
            state = due = null;
            Restart();
        }
    }

    /// <summary>The name of the state that plays.</summary>
    public string State => state?.Name ?? "";

    /// <summary>
    /// The name of a state that has just been entered, for one full frame; empty at other times. Who asks in each frame thus learns
    /// of every change, also of one that the end of a clip made. It is empty again as soon as a new number leads on to another state.
    /// </summary>
    public string Entering { get; private set; } = "";

    public int this[string number] => numbers.GetValueOrDefault(number);

    public void Set(string number, int value)
    {
        if (this[number] == value)
            return;
        numbers[number] = value;
        Lead(Controller?.For(number, value));
    }

    public void Set(string flag, bool value) => Set(flag, value ? 1 : 0);

    /// <summary>Leads to a state once, also to the one that plays. Does nothing while the object is hidden: show it first.</summary>
    public void Trigger(string name) => Lead(Controller?.For(name));

    /// <summary>Back to the state that the numbers ask for, from its beginning.</summary>
    public void Restart()
    {
        if (!IsLive || Controller is not { States: [var first, ..] states })
            return;
        Begin(states.FirstOrDefault(state => state.Number is var (name, value) && this[name] == value) ?? first);
    }

    protected override void OnShown() => Restart();

    protected override void OnMotion()
    {
        if (state == null || timeline == null)
            return;
        Entering = "";
        if (due != null)
            Enter(due, 0);
        else
        {
            var now = state;
            var left = timeline.Advance(Clock.Step);
            // A cue may have led elsewhere.
            if (timeline.IsOver && state == now && due == null && now.Then != null && Controller?[now.Then] is { } then)
                Enter(then, left);
        }
        Pose();
    }

    void Lead(Controller.State? to)
    {
        if (IsLive && to != null)
            (due, Entering) = (to, "");
    }

    void Enter(Controller.State next, float late)
    {
        Begin(next);
        Entering = next.Name;
        timeline!.Advance(late);
    }

    void Begin(Controller.State next)
    {
        (state, due, Entering) = (next, null, "");
        timeline ??= new(Node);
        timeline.Start(next.Clip, next.Then == null ? null : false);
        Pose();
    }

    void Pose()
    {
        if (timeline?.Clip is { } clip)
            (Node as Actor)?.Show(clip.Name, timeline.Time);
    }
}
