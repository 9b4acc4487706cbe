using System.Collections;

namespace Engine;

/// <summary>A C# iterator that a component runs frame by frame.</summary>
public sealed class Routine : Work
{
    readonly Component owner;
    readonly Stack<IEnumerator> steps = new(1);
    Wait? wait;
    double begun;
    long begunIn;
    bool stepping;

    internal Routine(Component owner, IEnumerator first)
    {
        this.owner = owner;
        steps.Push(first);
    }

    /// <summary>Whether the routine has ended, failed or been stopped. What waits for it then continues.</summary>
    public override bool IsDone => steps.Count == 0;

    internal Component Owner => owner;
    internal bool WaitsForEndOfFrame => wait == EndOfFrame;

    /// <summary>Stops the routine at its present wait; a step that is running finishes first. Its finally blocks don't run.</summary>
    public void Stop()
    {
        if (IsDone)
            return;
        steps.Clear();
        owner.routines--;
    }

    internal void Resume()
    {
        if (stepping || IsDone || begunIn == Clock.Frame)
            return;
        try
        {
            if (wait != null && !wait.IsOver(begun))
                return;
        }
        catch (Exception error)
        {
            Fail(error);
            return;
        }
        Step();
    }

    /// <summary>Runs up to the next wait.</summary>
    internal void Step()
    {
        stepping = true;
        try
        {
            while (steps.TryPeek(out var current))
            {
                if (!current.MoveNext())
                {
                    // The routine was stopped from inside its last step.
                    if (IsDone)
                        break;
                    steps.Pop();
                    if (IsDone)
                        owner.routines--;
                    continue;
                }
                if (IsDone)
                    break;
                if (current.Current is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }
                wait = current.Current as Wait;
                if (wait is Routine { IsDone: true })
                    continue;
                begun = wait?.Begin() ?? 0;
                begunIn = Clock.Frame;
                break;
            }
        }
        catch (Exception error) { Fail(error); }
        finally { stepping = false; }
    }

    /// <summary>Unlike a stop, an error runs the finally blocks, because those release covers and busy flags.</summary>
    void Fail(Exception error)
    {
        World.Failed(owner, error);
        if (IsDone)
            return;
        owner.routines--;
        var left = steps.ToArray();
        steps.Clear();
        foreach (var iterator in left)
            World.Guard(() => (iterator as IDisposable)?.Dispose());
    }
}

/// <summary>All running routines, in the order of their start.</summary>
static class Routines
{
    static readonly List<Routine> Running = [];

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        owner.routines++;
        if (owner.IsRemoved)
        {
            routine.Stop(); // a removed component runs nothing
            return routine;
        }
        Running.Add(routine);
        routine.Step();
        return routine;
    }

    public static void Stop(Component owner)
    {
        if (owner.routines == 0)
            return;
        foreach (var routine in Running)
            if (routine.Owner == owner)
                routine.Stop();
    }

    public static void Step()
    {
        // Routines that start meanwhile have run their first step already.
        var count = Running.Count;
        var ended = false;
        for (var i = 0; i < count; i++)
        {
            var routine = Running[i];
            if (!routine.WaitsForEndOfFrame)
                routine.Resume();
            ended |= routine.IsDone;
        }
        if (ended)
            Running.RemoveAll(routine => routine.IsDone);
    }

    public static void StepEndOfFrame()
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (Running[i] is { WaitsForEndOfFrame: true, IsDone: false } routine)
                routine.Step();
    }

    public static void Clear() => Running.Clear();
}
