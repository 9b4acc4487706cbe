using System.Collections;

namespace Engine;

/// <summary>A C# iterator that a component runs frame by frame.</summary>
public sealed class Routine : Work
{
    readonly Component owner;
    readonly Stack<IEnumerator> steps = new(1);
    Wait? wait;
    double waitBeganAt;
    long waitBeganInFrame;
    bool isStepping;

    internal Routine(Component owner, IEnumerator iterator)
    {
        this.owner = owner;
        steps.Push(iterator);
    }

    /// <summary>Whether the routine has ended, failed or been stopped. What waits for it then continues.</summary>
    public override bool IsDone => steps.Count == 0;

    internal Component Owner => owner;
    internal bool WaitsForEndOfFrame => wait == EndOfFrame;

    /// <summary>
    /// Stops the routine at its present wait; a step that is running finishes first. Its finally blocks don't run, so the caller has to release the covers and
    /// busy flags that they would release.
    /// </summary>
    public void Stop()
    {
        if (IsDone)
            return;
        steps.Clear();
        owner.runningRoutines--;
    }

    internal void Resume()
    {
        // A wait lasts until the next frame at least, also one that began earlier in this frame.
        if (isStepping || IsDone || waitBeganInFrame == Clock.Frame)
            return;
        try
        {
            if (wait != null && !wait.IsOver(waitBeganAt))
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
        isStepping = true;
        try
        {
            while (steps.TryPeek(out var current))
            {
                var hasNext = current.MoveNext();
                if (IsDone) // the step itself has called Stop, which has also counted runningRoutines
                    break;
                if (!hasNext)
                {
                    steps.Pop();
                    if (IsDone)
                        owner.runningRoutines--;
                    continue;
                }
                if (current.Current is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }
                wait = current.Current as Wait;
                if (wait is Routine { IsDone: true })
                    continue; // like an inner iterator, a routine that has ended costs no frame
                waitBeganAt = wait?.Begin() ?? 0;
                waitBeganInFrame = Clock.Frame;
                break;
            }
        }
        catch (Exception error) { Fail(error); }
        finally { isStepping = false; }
    }

    /// <summary>Ends the routine after an error. Runs its finally blocks, because they release covers and busy flags.</summary>
    void Fail(Exception error)
    {
        World.LogFailure(owner, error);
        if (IsDone)
            return;
        owner.runningRoutines--;
        var unfinished = steps.ToArray();
        steps.Clear();
        foreach (var iterator in unfinished)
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
        owner.runningRoutines++;
        if (owner.IsRemoved)
        {
            routine.Stop();
            return routine;
        }
        Running.Add(routine);
        routine.Step();
        return routine;
    }

    public static void Stop(Component owner)
    {
        if (owner.runningRoutines == 0)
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
