namespace Engine.Tests;

/// <summary>Base of tests that begin with an empty world and collect the log.</summary>
public abstract class EmptyWorld
{
    /// <summary>What the engine has logged. Tests add their own events, so that one list shows the order of both.</summary>
    protected List<string> Log { get; } = [];

    [SetUp]
    public void ResetWorld()
    {
        World.Reset();
        Log.Clear();
        Engine.Log.Sink = (kind, text) => Log.Add($"{kind} {text}".Trim());
    }

    /// <summary>Runs frames until another thread has done its part.</summary>
    protected static void RunUntil(Func<bool> condition)
    {
        for (var frames = 0; !condition(); frames++)
        {
            Assert.That(frames, Is.LessThan(60_000), "it never comes"); // a minute, on a busy machine longer
            Thread.Sleep(1);
            World.RunFrames(1);
        }
    }

    /// <summary>Returns the log since the last call, and clears it.</summary>
    protected string TakeLog()
    {
        var text = string.Join(" ", Log);
        Log.Clear();
        return text;
    }
}

/// <summary>A node that adds each of its life cycle calls to a list.</summary>
public class CallLogger(string name, List<string> log) : Node
{
    readonly Dictionary<string, Action> actions = [];

    public int CreatesAt { get; init; }

    public int StartsAt { get; init; }

    protected override int CreateOrder => CreatesAt;
    protected override int StartOrder => StartsAt;
    protected override void OnCreated() => Record("created");
    protected override void OnShown() => Record("shown");
    protected override void OnStarted() => Record("started");
    protected override void OnHidden() => Record("hidden");
    protected override void OnRemoved() => Record("removed");
    protected override void OnFrame() => Record("frame");

    void Record(string call)
    {
        log.Add($"{name}:{call}");
        actions.GetValueOrDefault(call)?.Invoke();
    }

    /// <summary>Lets the node do something in one of its calls, such as "shown".</summary>
    public CallLogger On(string call, Action action)
    {
        actions[call] = action;
        return this;
    }
}

/// <summary>A node that adds the pauses of the game, and its own end, to a list.</summary>
public class PauseLogger(List<string> log) : Node
{
    protected override void OnPaused() => log.Add("paused");
    protected override void OnResumed() => log.Add("resumed");
    protected override void OnHidden() => log.Add("hidden");
}
