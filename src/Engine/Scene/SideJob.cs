namespace Engine;

/// <summary>
/// A job for the disk, done on another thread while the game goes on: a slow disk takes longer than a frame for a single file. Such jobs
/// run one after another, and the program doesn't end in the middle of one.
/// </summary>
public sealed class SideJob : Work
{
    static readonly JobQueue Jobs = new();

    bool ended;

    public SideJob(Action job)
    {
        World.Ended -= Finish;
        World.Ended += Finish;
        Jobs.Add(() =>
        {
            Exception? error = null;
            try { job(); }
            catch (Exception thrown) { error = thrown; }
            MainThread.Post(() => (Error, ended) = (error, true));
        });
    }

    /// <summary>Waits for all such jobs. Whoever lets time fly does so too, or hours pass while the disk works.</summary>
    public static void Finish() => Jobs.Finish();

    public override bool IsDone => ended;

    /// <summary>What the job threw.</summary>
    public Exception? Error { get; private set; }
}
