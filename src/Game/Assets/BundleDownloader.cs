using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Downloads bundles, three at a time and with three tries each. A file counts only when it was written completely, so after any interruption the
/// download continues with what is missing.
/// </summary>
public class BundleDownloader(IReadOnlyList<ABInfo> files)
{
    const int MaxTransfers = 3, Tries = 3;

    /// <summary>Files that are worked on at once: more than transfers, so that the next ones arrive while others are written.</summary>
    const int Workers = 2 * MaxTransfers;

    /// <summary>Seconds between two tries.</summary>
    const float RetryPause = 10;

    readonly List<WebRequest> transfers = [];

    int next;

    int finishedFiles;

    long unwrittenBytes, finishedBytes;

    double measuredAt;

    long measuredBytes;

    public long Size { get; } = files.Sum(file => file.Size);

    /// <summary>The bytes that have arrived, including those of unfinished files.</summary>
    public long Received => finishedBytes + unwrittenBytes + transfers.Sum(transfer => transfer.ReceivedBytes);

    /// <summary>Bytes a second, measured anew each second.</summary>
    public long Speed { get; private set; }

    public float Progress => files.Count == 0 ? 1 : (float)finishedFiles / files.Count;

    /// <summary>Key of the text that the player reads when a file can't be written.</summary>
    public string FaultKey { get; init; } = "error_down_assetfail";

    public DownloadFault? Fault { get; private set; }

    /// <summary>Downloads all files. Ends when all are here or <see cref="Fault"/> is set.</summary>
    /// <param name="owner">The component that runs the download, and ends it when it is removed itself.</param>
    public IEnumerator Run(Component owner)
    {
        for (var worker = 0; worker < Workers; worker++)
            owner.Run(DownloadNextFiles());
        measuredAt = Clock.RealTime;
        var wasOnline = true;
        while (finishedFiles < files.Count && Fault == null)
        {
            // Shows a message when there is no network, but only in the first frame of an interruption.
            if (wasOnline)
                DataPassManager.Instance.CheckNetwork();
            wasOnline = Network.IsReachable;
            var passed = Clock.RealTime - measuredAt;
            var interval = Speed == 0 ? 0.2 : 1; // the first speed is shown early
            if (passed >= interval)
            {
                Speed = Math.Max(0, (long)((Received - measuredBytes) / passed));
                measuredBytes = Received;
                measuredAt = Clock.RealTime;
            }
            yield return null;
        }
    }

    IEnumerator DownloadNextFiles()
    {
        while (next < files.Count && Fault == null && !Global.bForceQuit)
        {
            var file = files[next];
            next++;
            yield return DownloadFile(file);
        }
    }

    /// <summary>Links or downloads a file, and counts it as finished. If all tries fail, it sets <see cref="Fault"/>, which ends the whole download.</summary>
    IEnumerator DownloadFile(ABInfo file)
    {
        var triesLeft = Tries;
        while (!IsCurrent(file))
        {
            if (Downloads.TryLink is { } tryLink && PathOf(file) is { } targetPath)
            {
                var pathOnHost = AddressOf(file)[Global.PRE_URL_ASSET.Length..];
                var isLinked = false;
                yield return new BackgroundJob(() => isLinked = tryLink(pathOnHost, targetPath));
                if (isLinked)
                {
                    MarkComplete(file);
                    finishedBytes += file.Size;
                    break;
                }
            }
            while (!Network.IsReachable)
                yield return new WaitForRealSeconds(0.5f);
            while (transfers.Count == MaxTransfers)
                yield return null;
            if (Fault != null)
                yield break;
            var transfer = WebRequest.Get(AddressOf(file));
            transfers.Add(transfer);
            yield return transfer;
            transfers.Remove(transfer);
            var hasSubstitute = TrySubstitute(file, transfer.Status);
            if (hasSubstitute)
                continue; // the next round requests the substitute, without counting a try
            var isWritten = false;
            if (transfer.HasFile)
            {
                unwrittenBytes += transfer.ReceivedBytes;
                var path = PathOf(file);
                BackgroundJob writing = new(() => isWritten = TryWrite(file, path, transfer.Data!));
                yield return writing;
                unwrittenBytes -= transfer.ReceivedBytes;
                if (writing.Error != null)
                {
                    ReportFault(file, writing.Error);
                    yield break;
                }
            }
            if (isWritten)
            {
                MarkComplete(file);
                finishedBytes += transfer.ReceivedBytes;
                break;
            }
            Log.Warning($"Error: RecvDataFromServer: {file.Name}, status {transfer.Status}");
            triesLeft--;
            if (triesLeft == 0)
            {
                Fault ??= new(LocalizationText.GetText("msg_networkrestart"), IsLocal: false);
                yield break;
            }
            yield return new WaitForRealSeconds(RetryPause);
        }
        finishedFiles++;
    }

    /// <summary>Writes the data to its file, if it is what was asked for. Runs on another thread.</summary>
    bool TryWrite(ABInfo file, string? path, byte[] data)
    {
        if (!IsReadable(data))
            return false;
        Write(path ?? throw new IOException($"\"{file.Name}\" is no name for a file"), data);
        return true;
    }

    void ReportFault(ABInfo file, Exception error)
    {
        Log.Error($"{file.Name} can't be kept", error);
        var text = error is DiskFullException
            ? LocalizationText.GetText("error_down_fulldisk", StringMgr.TranslateSize(StringMgr.FileSize(DiskSpaceNeeded)))
            : LocalizationText.GetText(FaultKey, error.Message);
        Fault ??= new(text, IsLocal: true);
    }

    /// <summary>The disk space that the missing files need, with some to spare, as the game writes other files, too.</summary>
    protected virtual long DiskSpaceNeeded => Math.Max(0, Size - finishedBytes) * 6 / 5 + 20_000_000;

    protected virtual bool IsCurrent(ABInfo file) => Downloads.IsCurrent(file);

    protected virtual string AddressOf(ABInfo file) => Downloads.AddressOf(file.Name);

    /// <summary>Switches to a substitute for a file that the host doesn't have. Returns false if there is none.</summary>
    protected virtual bool TrySubstitute(ABInfo file, int status) => false;

    /// <summary>The path to write the file to; null if its name leads out of the folder.</summary>
    protected virtual string? PathOf(ABInfo file) => Downloads.PathOf(file.Name);

    /// <summary>
    /// Whether the data is a readable bundle. Something on the way, such as the login page of a network, can send a page instead, with a status of
    /// success. Runs on another thread.
    /// </summary>
    protected virtual bool IsReadable(byte[] data)
    {
        try
        {
            new Bundle(data).Dispose();
            return true;
        }
        catch (Exception) { return false; }
    }

    protected virtual void Write(string path, byte[] data) => AtomicFile.Write(path, data);

    protected virtual void MarkComplete(ABInfo file) => Downloads.MarkComplete(file);
}

/// <param name="Text">Message for the player.</param>
/// <param name="IsLocal">The file can't be written on this device, so trying again won't help.</param>
public sealed record DownloadFault(string Text, bool IsLocal)
{
    public string ButtonText => LocalizationText.GetText(IsLocal ? "all_quit" : "all_ok");
}
