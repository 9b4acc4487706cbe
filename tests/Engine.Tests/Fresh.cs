using System.Collections;
using System.Diagnostics;

namespace Engine.Tests;

/// <summary>Base of tests that begin with an empty world and collect the log.</summary>
public abstract class Fresh
{
    protected List<string> Log { get; } = [];

    [SetUp]
    public void Empty()
    {
        World.Reset();
        Log.Clear();
        Engine.Log.Sink = (kind, text) => Log.Add($"{kind} {text}".Trim());
    }

    /// <summary>Runs frames until another thread has done its part.</summary>
    protected static void RunUntil(Func<bool> condition)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); World.RunFrames(1))
        {
            Assert.That(watch.Elapsed, Is.LessThan(TimeSpan.FromSeconds(10)));
            Thread.Sleep(1);
        }
    }

    /// <summary>The log since the last call.</summary>
    protected string NewLog
    {
        get
        {
            var said = string.Join(" ", Log);
            Log.Clear();
            return said;
        }
    }
}

/// <summary>A node that adds each of its calls to a list.</summary>
public class CallLogger(string name, List<string> log) : Node
{
    public Action<string>? On { get; init; }
    public Func<IEnumerator>? Steps { get; init; }
    public int Creates { get; init; }
    public int Starts { get; init; }

    protected override int CreateOrder => Creates;
    protected override int StartOrder => Starts;
    protected override void OnCreated() => Tell("created");
    protected override void OnShown() => Tell("shown");
    protected override void OnStarted() => Tell("started");
    protected override void OnHidden() => Tell("hidden");
    protected override void OnRemoved() => Tell("removed");
    protected override void OnFrame() => Tell("frame");

    void Tell(string call)
    {
        log.Add($"{name}:{call}");
        On?.Invoke(call);
    }
}
