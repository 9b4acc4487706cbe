using Engine;
using Game;

namespace Server;

/// <summary>Looks every ten seconds for news that all players should get at once: maintenance, announcements and new downloads.</summary>
sealed class AnnouncementWatcher(Store store, PushHub push, string contentFolder)
{
    static readonly TimeSpan CheckInterval = TimeSpan.FromSeconds(10);

    /// <summary>After this time games ignore the order to end.</summary>
    static readonly TimeSpan ExitNoticeLife = TimeSpan.FromMinutes(10);

    (ServerSettings Settings, DateTime TextsWritten, DateTime PicturesWritten) lastState = ReadState(store, contentFolder);

    static (ServerSettings Settings, DateTime TextsWritten, DateTime PicturesWritten) ReadState(Store store, string content)
        => (store.ReadSettings(), File.GetLastWriteTimeUtc(content + Global.SURL_Localize), File.GetLastWriteTimeUtc(content + Global.SURL_ImgInfo));

    public async Task Run(CancellationToken end)
    {
        using PeriodicTimer timer = new(CheckInterval);
        try
        {
            while (await timer.WaitForNextTickAsync(end))
                World.Guard(SendNews);
        }
        catch (OperationCanceledException)
        {
            // The server ends.
        }
    }

    internal void SendNews()
    {
        var before = lastState;
        var current = ReadState(store, contentFolder);
        lastState = current;
        if (current.Settings.Maintenance != "" && before.Settings.Maintenance == "")
            push.Send(new(Global.MDT_ALL, Global.MDK_Exit, WireText.FormatDate(store.ReadTime() + ExitNoticeLife)));
        if (current.Settings.Announcement != "" && current.Settings.Announcement != before.Settings.Announcement)
            push.Send(new(Global.MDT_ALL, Global.MDK_Msg, current.Settings.Announcement));
        if (current.TextsWritten > before.TextsWritten)
            push.Send(new(Global.MDT_ALL, Global.MDK_ReInitText));
        if (current.PicturesWritten > before.PicturesWritten)
            push.Send(new(Global.MDT_ALL, Global.MDK_ReInitImg));
    }
}
