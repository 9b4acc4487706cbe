/*
 * Blocks the background thread on an event to imitate a slow disk, then checks that a download's
 * note neither waits for it nor gets lost or overwrites a later save.
 */
using Engine;

namespace Game.Tests.Assets;

public class DownloadsTests
{
    /// <summary>At the first start hundreds of files arrive while the player fights already. A slow disk takes longer than a frame to note one.</summary>
    [Test]
    public void Noting_a_download_doesnt_wait_for_the_disk()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var file = folder + "/preferences.json";
        Preferences.Open(file);
        using ManualResetEventSlim isDiskFree = new();
        _ = new BackgroundJob(isDiskFree.Wait);
        Downloads.MarkComplete(new() { Name = "first", HashVersion = "1" });
        // Sampled while the job still blocks, but asserted only after it is released, so a failure
        // can't leave it waiting.
        var hasWaited = File.Exists(file);
        isDiskFree.Set();
        BackgroundJob.Finish();
        Assert.That(hasWaited, Is.False);
        // Reopening makes the check depend on the file's content, not on values still in memory.
        Preferences.Open(file);
        Assert.That(Downloads.HasVersion("first"));

        isDiskFree.Reset();
        _ = new BackgroundJob(isDiskFree.Wait);
        Downloads.MarkComplete(new() { Name = "second", HashVersion = "1" });
        Preferences.SetInt("level", 3);
        // Saves while the job still blocks, so a note written afterwards from older values would
        // lose the level.
        Preferences.Save();
        isDiskFree.Set();
        BackgroundJob.Finish();
        Preferences.Open(file);
        Assert.That(Downloads.HasVersion("second"));
        Assert.That(Preferences.GetInt("level"), Is.EqualTo(3), "the note doesn't replace what was saved after it");
        Preferences.Open(null);
        Directory.Delete(folder, recursive: true);
    }
}
