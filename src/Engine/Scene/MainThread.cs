using System.Collections.Concurrent;

namespace Engine;

/// <summary>The way back from other threads: actions run at the start of the next frame, in order of arrival.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> Queue = new();

    static int thread;

    /// <summary>Whether this is the thread that runs the frames; before the first one any is.</summary>
    internal static bool IsHere => thread == 0 || thread == Environment.CurrentManagedThreadId;

    internal static void Take() => thread = Environment.CurrentManagedThreadId;

    /// <summary>Nothing waits for the next frame.</summary>
    internal static bool IsIdle => Queue.IsEmpty;

    public static void Post(Action action) => Queue.Enqueue(action);

    internal static void Drain()
    {
        // Only what has arrived by now: an action that posts itself again would keep the frame for ever.
        for (var left = Queue.Count; left > 0 && Queue.TryDequeue(out var action); left--)
            World.Guard(action);
    }

    internal static void Clear() => Queue.Clear();
}
