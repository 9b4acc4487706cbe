namespace Engine;

/// <summary>A state of an object: the clip that it plays, and what follows.</summary>
/// <param name="EndsWithClip">Whether the first state follows the end of the clip. Otherwise the clip loops or stops at its end.</param>
public sealed record AnimatorState(Clip Clip, bool EndsWithClip = false);

/// <summary>
/// Plays the clips of its object's states in game time, also when nothing of it is drawn, and calls their cues by name. When the object is shown again, the
/// state that was set last begins anew.
/// </summary>
public sealed class Animator : Component
{
    Timeline? timeline;

    /// <summary>Index of the state that was set last. Its clip may have ended since, so that the first state plays.</summary>
    int wantedState;
    int playingState;

    /// <summary>The state that the next <see cref="OnMotion"/> enters.</summary>
    int? requestedState;

    /// <summary>All states. The first is the initial one.</summary>
    public IReadOnlyList<AnimatorState> States
    {
        get;
        set
        {
            field = value;
            Restart();
        }
    } = [];

    /// <summary>
    /// Index of the state that has just been entered, for one full frame; otherwise null. A caller that reads it in each frame sees every change, also one by the
    /// end of a clip. It is also null as soon as another state is set.
    /// </summary>
    public int? Entering { get; private set; }

    /// <summary>Enters a state with the next frame. Does nothing if the same state was set last, even if its clip has ended since.</summary>
    /// <param name="restarts">Whether the state begins anew if it was set last.</param>
    public void SetState(int state, bool restarts = false)
    {
        if (state == wantedState && !restarts)
            return;
        wantedState = state;
        if (!IsLive)
            return;
        requestedState = state;
        Entering = null;
    }

    protected override void OnShown() => Restart();

    void Restart()
    {
        if (IsLive && States.Count > 0)
            Begin(wantedState);
    }

    protected override void OnMotion()
    {
        if (timeline == null)
            return;
        Entering = null;
        if (requestedState is { } requested)
            Enter(requested, secondsInto: 0);
        else
        {
            var secondsLeft = timeline.Advance(Clock.Step);
            var hasCueSetState = requestedState != null;
            if (timeline.IsOver && !hasCueSetState && States[playingState].EndsWithClip)
                Enter(state: 0, secondsLeft);
        }
        Pose();
    }

    void Enter(int state, float secondsInto)
    {
        Begin(state);
        Entering = state;
        timeline!.Advance(secondsInto);
    }

    void Begin(int state)
    {
        playingState = state;
        requestedState = null;
        Entering = null;
        timeline ??= new(Node);
        timeline.Start(States[state].Clip, mayLoop: !States[state].EndsWithClip);
        Pose();
    }

    void Pose()
    {
        if (timeline?.Clip is { } clip)
            (Node as Actor)?.Show(clip.Name, timeline.Time);
    }
}
