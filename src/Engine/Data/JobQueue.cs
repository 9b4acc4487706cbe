/*
 * Add starts a pool thread only when none is at work; that thread empties the queue, and Finish
 * blocks until it has.
 */
namespace Engine;

/// <summary>Runs jobs on another thread, one after another in the order in which they were added.</summary>
sealed class JobQueue
{
    readonly Queue<Action> jobs = [];
    bool running;

    public void Add(Action job)
    {
        lock (jobs)
        {
            jobs.Enqueue(job);
            if (running)
                return;
            running = true;
        }
        ThreadPool.UnsafeQueueUserWorkItem(_ => Work(), null);
    }

    /// <summary>
    /// A job that calls this waits for itself forever.
    /// </summary>
    public void Finish()
    {
        lock (jobs)
            while (running)
                Monitor.Wait(jobs);
    }

    void Work()
    {
        while (true)
        {
            Action? job;
            lock (jobs)
            {
                if (!jobs.TryDequeue(out job))
                {
                    // Under the same lock as the failed dequeue, or a job added in between would
                    // be left without a worker.
                    running = false;
                    Monitor.PulseAll(jobs);
                    return;
                }
            }
            // Outside the lock, so that Add needn't wait for the job.
            World.Guard(job);
        }
    }
}
