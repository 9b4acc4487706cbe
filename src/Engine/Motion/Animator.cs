namespace Engine;

/// <summary>
/// Runs its object through the states of a <see cref="Engine.Controller"/> in game time, also when nothing of it is drawn, and calls the cues of the clips by
/// name. When the object is shown again, it restarts: numbers are kept, triggers are lost while hidden.
/// </summary>
public sealed class Animator : Component
{
    readonly Dictionary<string, int> numbers = [];
    Timeline? timeline;
    Controller.State? state;

    /// <summary>The state that a number or trigger leads to. It is entered by the next <see cref="OnMotion"/>.</summary>
    Controller.State? requested;

    public Controller? Controller
    {
        get;
        set
        {
            field = value;
            state = requested = null;
            Restart();
        }
    }

    public string State => state?.Name ?? "";

    /// <summary>
    /// The name of the state that has just been entered, for one full frame; otherwise empty. A caller that reads it in each frame sees every change, also one
    /// by the end of a clip. It is also empty as soon as a number or trigger has requested another state.
    /// </summary>
    public string Entering { get; private set; } = "";

    public int this[string number] => numbers.GetValueOrDefault(number);

    public void Set(string number, int value)
    {
        if (this[number] == value)
            return;
        numbers[number] = value;
        RequestState(Controller?.StateFor(number, value));
    }

    public void Set(string flag, bool value) => Set(flag, value ? 1 : 0);

    /// <summary>Enters the state with this trigger once, even if it is the current one. Does nothing while the object is hidden: show it first.</summary>
    public void Trigger(string name) => RequestState(Controller?.StateFor(name));

    /// <summary>Returns to the beginning of the state that the numbers ask for.</summary>
    public void Restart()
    {
        if (!IsLive || Controller == null || Controller.States.Count == 0)
            return;
        var requestedByNumber = Controller.States.FirstOrDefault(state => state.Number is { } number && this[number.Name] == number.Value);
        Begin(requestedByNumber ?? Controller.States[0]);
    }

    protected override void OnShown() => Restart();

    protected override void OnMotion()
    {
        if (state == null || timeline == null)
            return;
        Entering = "";
        if (requested != null)
            Enter(requested, secondsInto: 0);
        else
        {
            var before = state;
            var secondsLeft = timeline.Advance(Clock.Step);
            var hasCueChangedState = state != before || requested != null;
            if (timeline.IsOver && !hasCueChangedState && StateAfter(before) is { } following)
                Enter(following, secondsLeft);
        }
        Pose();
    }

    Controller.State? StateAfter(Controller.State state) => state.Then == null ? null : Controller?[state.Then];

    void RequestState(Controller.State? next)
    {
        if (IsLive && next != null)
        {
            requested = next;
            Entering = "";
        }
    }

    void Enter(Controller.State next, float secondsInto)
    {
        Begin(next);
        Entering = next.Name;
        timeline!.Advance(secondsInto);
    }

    void Begin(Controller.State next)
    {
        state = next;
        requested = null;
        Entering = "";
        timeline ??= new(Node);
        timeline.Start(next.Clip, mayLoop: next.Then == null); // a clip that leads to another state must end
        Pose();
    }

    void Pose()
    {
        if (timeline?.Clip is { } clip)
            (Node as Actor)?.Show(clip.Name, timeline.Time);
    }
}
