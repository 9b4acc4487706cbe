namespace Engine;

/// <summary>Delayed calls, sorted by due time; equal ones in the order in which they were added.</summary>
static class DelayedCalls
{
    /// <param name="Number">Calls are numbered in the order in which they were added.</param>
    readonly record struct Call(Component Owner, Action Action, double Due, float Every, long Number);

    static readonly List<Call> Calls = [];
    static long lastNumber;

    public static void Add(Component owner, Action action, float delay, float every)
    {
        if (!MainThread.IsCurrent)
            MainThread.Post(() => Add(owner, action, delay, every));
        else if (!owner.IsRemoved)
            Insert(owner, action, Clock.Time + Math.Max(0, delay), every);
    }

    static void Insert(Component owner, Action action, double due, float every)
    {
        lastNumber++;
        owner.pendingCalls++;
        var index = Calls.Count;
        while (index > 0 && Calls[index - 1].Due > due)
            index--;
        Calls.Insert(index, new(owner, action, due, every, lastNumber));
    }

    /// <summary>Cancels the calls of an action, or all calls of the component.</summary>
    public static void Cancel(Component owner, Action? action)
    {
        for (var i = Calls.Count - 1; i >= 0 && owner.pendingCalls > 0; i--)
            if (Matches(Calls[i], owner, action))
                Remove(i);
    }

    public static bool Has(Component owner, Action action)
    {
        if (owner.pendingCalls > 0)
            foreach (var call in Calls)
                if (Matches(call, owner, action))
                    return true;
        return false;
    }

    static bool Matches(in Call call, Component owner, Action? action) => call.Owner == owner && (action == null || call.Action == action);

    static Call Remove(int index)
    {
        var call = Calls[index];
        Calls.RemoveAt(index);
        call.Owner.pendingCalls--;
        return call;
    }

    public static void Step()
    {
        // Calls that are added from here on wait for the next frame, however short their delay is.
        var lastNumberBefore = lastNumber;
        while (true)
        {
            var index = IndexOfDue(lastNumberBefore); // searched again each time, because an action may cancel and add calls
            if (index < 0)
                return;
            var call = Remove(index);
            if (call.Every > 0)
                Insert(call.Owner, call.Action, call.Due + call.Every, call.Every);
            try { call.Action(); }
            catch (Exception error) { World.LogFailure(call.Owner, error); }
        }
    }

    /// <summary>Index of the first call that is due, among those up to this number; -1 if there is none.</summary>
    static int IndexOfDue(long maxNumber)
    {
        for (var i = 0; i < Calls.Count && Calls[i].Due <= Clock.Time + Wait.Tolerance; i++)
            if (Calls[i].Number <= maxNumber)
                return i;
        return -1;
    }

    public static void Clear() => Calls.Clear();
}
