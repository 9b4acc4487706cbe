using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Brings bundles onto this device, three at a time. Each is tried three times, and counts only when it lies there whole: a run that is
/// cut off, in whatever way, goes on where it stood.
/// </summary>
public class Fetch(IReadOnlyList<ABInfo> files)
{
    const int Transfers = 3, Tries = 3;

    /// <summary>More than transfers: while some files are written, the next ones come.</summary>
    const int Slots = 2 * Transfers;

    readonly List<WebRequest> running = [];
    int next, finished;
    long arrived, kept, secondAgo;
    double second;

    public long Size { get; } = files.Sum(file => file.Size);

    /// <summary>The bytes that have arrived, those of unfinished files included.</summary>
    public long Received => kept + arrived + running.Sum(transfer => transfer.Received);

    /// <summary>Bytes a second, measured anew each second.</summary>
    public long Speed { get; private set; }

    /// <summary>The part of the files that is done.</summary>
    public float Part => files.Count == 0 ? 1 : (float)finished / files.Count;

    /// <summary>What the player reads when a file can't be kept.</summary>
    public string FaultKey { get; init; } = "error_down_assetfail";

    /// <summary>Why it ended before its time.</summary>
    public FetchFault? Fault { get; private set; }

    /// <summary>Ends when all is here or something went wrong for good.</summary>
    /// <param name="on">Whose end also ends the run.</param>
    public IEnumerator Run(Component on)
    {
        for (var slot = 0; slot < Slots; slot++)
            on.Run(Work());
        second = Clock.RealTime;
        for (var wasOnline = true; finished < files.Count && Fault == null;)
        {
            // Once for each time that the line is cut, not for each file.
            if (wasOnline)
                DataPassManager.Instance.CheckNetwork();
            wasOnline = Network.IsReachable;
            var passed = Clock.RealTime - second;
            if (passed >= (Speed == 0 ? 0.2 : 1))
                (Speed, secondAgo, second) = (Math.Max(0, (long)((Received - secondAgo) / passed)), Received, Clock.RealTime);
            yield return null;
        }
    }

    IEnumerator Work()
    {
        while (next < files.Count && Fault == null && !Global.bForceQuit)
            yield return Bring(files[next++]);
    }

    IEnumerator Bring(ABInfo file)
    {
        for (var left = Tries; !IsCurrent(file);)
        {
            while (!Network.IsReachable)
                yield return new WaitForRealSeconds(0.5f);
            while (running.Count == Transfers)
                yield return null;
            if (Fault != null)
                yield break;
            var transfer = WebRequest.Get(AddressOf(file));
            running.Add(transfer);
            yield return transfer;
            running.Remove(transfer);
            if (HasOther(file, transfer.Status))
                continue;
            var isKept = false;
            if (transfer.HasFile)
            {
                arrived += transfer.Received;
                var (path, data) = (PathOf(file), transfer.Data!);
                SideJob work = new(() =>
                {
                    if (!IsWhole(data))
                        return;
                    Write(path ?? throw new IOException($"\"{file.Name}\" is no name for a file"), data);
                    isKept = true;
                });
                yield return work;
                arrived -= transfer.Received;
                if (work.Error != null)
                {
                    TellOf(file, work.Error);
                    yield break;
                }
            }
            if (isKept)
            {
                Note(file);
                kept += transfer.Received;
                break;
            }
            Log.Warning($"Error: RecvDataFromServer: {file.Name}, status {transfer.Status}");
            if (--left == 0)
            {
                Fault ??= new(LocalizationText.GetText("msg_networkrestart"), IsLocal: false);
                yield break;
            }
            yield return new WaitForRealSeconds(10);
        }
        finished++;
    }

    void TellOf(ABInfo file, Exception error)
    {
        Log.Error($"{file.Name} can't be kept", error);
        Fault ??= new(error is DiskFullException
            ? LocalizationText.GetText("error_down_fulldisk", StringMgr.SizeText(StringMgr.FileSize(RoomNeeded)))
            : LocalizationText.GetText(FaultKey, error.Message), IsLocal: true);
    }

    /// <summary>With some room to spare: the game writes more than its downloads.</summary>
    protected virtual long RoomNeeded => Math.Max(0, Size - kept) * 6 / 5 + 20_000_000;

    protected virtual bool IsCurrent(ABInfo file) => Downloads.IsCurrent(file);

    protected virtual string AddressOf(ABInfo file) => Downloads.AddressOf(file.Name);

    /// <summary>Whether another file can stand in for one that the host doesn't have.</summary>
    protected virtual bool HasOther(ABInfo file, int status) => false;

    /// <summary>Where it will lie; nothing when its name leads elsewhere.</summary>
    protected virtual string? PathOf(ABInfo file) => Downloads.PathOf(file.Name);

    /// <summary>A page that some box on the way sends in place of the file comes with a good status too. Asked beside the game.</summary>
    protected virtual bool IsWhole(byte[] data)
    {
        try
        {
            new Bundle(data).Dispose();
            return true;
        }
        catch (Exception) { return false; }
    }

    /// <inheritdoc cref="SafeFile.Write(string, ReadOnlySpan{byte})"/>
    protected virtual void Write(string path, byte[] data) => SafeFile.Write(path, data);

    /// <summary>It lies there: from now on it counts.</summary>
    protected virtual void Note(ABInfo file) => Downloads.Note(file);
}

/// <summary>Why downloads can't go on.</summary>
/// <param name="Text">What the player reads.</param>
/// <param name="IsLocal">This device can't keep the files: trying again won't help.</param>
public sealed record FetchFault(string Text, bool IsLocal)
{
    public string Button => LocalizationText.GetText(IsLocal ? "all_quit" : "all_ok");
}
