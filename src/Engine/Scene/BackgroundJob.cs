namespace Engine;

/// <summary>
/// A job for the disk that runs on another thread, because a slow disk can take longer than a frame for a single file. Such jobs run one after another, and the
/// program finishes them before it ends.
/// </summary>
public sealed class BackgroundJob : Work
{
    static readonly JobQueue Jobs = new();

    bool isEnded;

    public BackgroundJob(Action job)
    {
        // Subscribed by each job, because World.Reset removes all handlers.
        World.Ended -= Finish;
        World.Ended += Finish;
        Jobs.Add(() =>
        {
            Exception? error = null;
            try { job(); }
            catch (Exception thrown) { error = thrown; }
            MainThread.Post(() => (Error, isEnded) = (error, true));
        });
    }

    /// <summary>Waits for all such jobs. Tests and tools that run frames without pause need this too, or hours of the game pass while the disk works.</summary>
    public static void Finish() => Jobs.Finish();

    public override bool IsDone => isEnded;

    public Exception? Error { get; private set; }
}
