using System.Collections.Concurrent;

namespace Engine;

/// <summary>Runs actions from other threads on the main thread, in the next frame and in the order of their arrival.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> Queue = new();

    static int threadId;

    /// <summary>Whether the calling thread is the one that runs the frames. Before the first frame every thread counts as it.</summary>
    internal static bool IsCurrent => threadId == 0 || threadId == Environment.CurrentManagedThreadId;

    internal static void SetCurrent() => threadId = Environment.CurrentManagedThreadId;

    internal static bool IsIdle => Queue.IsEmpty;

    public static void Post(Action action) => Queue.Enqueue(action);

    internal static void Drain()
    {
        // Only actions that are queued by now: one that posts itself again would block the frame for ever.
        for (var remaining = Queue.Count; remaining > 0 && Queue.TryDequeue(out var action); remaining--)
            World.Guard(action);
    }

    internal static void Clear() => Queue.Clear();
}
