using Engine;

namespace Game;

/// <summary>
/// Opens bundles of one kind while screens use them. Each <see cref="Take"/> needs one <see cref="Return"/>. A bundle that two sweeps in a row found
/// unused is closed in the next frame, when no screen draws it any more, unless it was taken again by then.
/// </summary>
/// <param name="folder">Folder of the bundles, with its slash.</param>
/// <param name="returnsPerSweep">Number of returns after which <see cref="Sweep"/> runs. With 0 only the user of the cache calls it.</param>
/// <param name="awaitsDownload">Also counts users of a bundle that isn't downloaded yet: they got a stand-in, and call <see cref="Return"/> all the
/// same.</param>
/// <param name="isBuiltIn">The bundles belong to the program itself, not to the downloads.</param>
/// <param name="largestScale">See <see cref="Bundle.LargestScale"/>.</param>
public sealed class AssetCache(string folder, int returnsPerSweep = 0, bool awaitsDownload = false, bool isBuiltIn = false, float largestScale = 0)
{
    /// <summary>The bundles that are open or awaited, by name.</summary>
    readonly Dictionary<string, KVAssetRef> entries = [];

    readonly HashSet<string> preloading = [];

    int returnsSinceSweep;
    bool isSweepPlanned;

    /// <summary>Seconds between sweeps while a bundle is unused. Otherwise each page of the menus that the player leaves would keep 20 MB in memory.</summary>
    const float SweepInterval = 15;

    /// <summary>The open bundles and how many use each.</summary>
    public IEnumerable<(string Name, int Users)> All
        => entries.Where(entry => entry.Value.assetBundle != null).Select(entry => (entry.Key, entry.Value.iRef));

    /// <summary>The bundle if it is open, without taking it.</summary>
    public OpenBundle? this[string? name] => name != null && entries.TryGetValue(name, out var entry) ? entry.assetBundle : null;

    /// <summary>Whether <see cref="Take"/> would find the bundle.</summary>
    public bool Has(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return false;
        return this[name] != null || (isBuiltIn ? Resources.Has(folder + name) : Downloads.IsPresent(folder + name));
    }

    /// <summary>
    /// Opens the bundle if necessary, and counts one more user. Null if it isn't on this device; then it needs no <see cref="Return"/>, unless the
    /// cache awaits downloads.
    /// </summary>
    public OpenBundle? Take(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var entry = entries.GetValueOrDefault(name) ?? new();
        entry.assetBundle ??= Open(name);
        if (entry.assetBundle == null && !awaitsDownload)
            return null;
        entries[name] = entry;
        entry.iRef++;
        entry.iCheck = 0; // the sweeps begin to count anew
        return entry.assetBundle;
    }

    /// <summary>
    /// Reads a bundle on another thread before a screen takes it, so that no frame waits for its pictures. If nobody takes it, the sweeps close it
    /// again; without sweeps it stays open until <see cref="Clear"/>.
    /// </summary>
    public void Preload(string? name)
    {
        if (name == null)
            return;
        if (this[name] != null)
            entries[name].iCheck = 0; // so that the sweeps leave it open until the screen takes it
        else if (!IsPreloading(name) && Has(name))
        {
            preloading.Add(name);
            Downloads.OpenInBackground(Opener(name), open => KeepPreloaded(name, open));
        }
    }

    /// <param name="open">Null if the file is damaged.</param>
    void KeepPreloaded(string name, OpenBundle? open)
    {
        preloading.Remove(name);
        if (open == null)
        {
            if (!isBuiltIn) // a built-in one is deleted when Take finds it damaged
                Downloads.Discard(folder + name);
            return;
        }
        var entry = entries.GetValueOrDefault(name) ?? new();
        entries[name] = entry;
        if (entry.assetBundle == null)
            entry.assetBundle = open;
        else
            open.Dispose(); // it was taken in the meantime, and is open already
        SweepLater();
    }

    public bool IsPreloading(string? name) => name != null && preloading.Contains(name);

    /// <summary>Returns what opens the bundle on another thread.</summary>
    Func<Bundle?> Opener(string name)
    {
        if (isBuiltIn)
            return () => new(Resources.Bytes(folder + name));
        var path = Downloads.PathOf(folder + name)!;
        return () => Bundle.Open(path, largestScale);
    }

    OpenBundle? Open(string name)
    {
        if (isBuiltIn)
            return DataMgr.OpenBuiltIn(folder + name);
        var isUsable = Downloads.IsPresent(folder + name); // a file that was marked as outdated is still there, but isn't used
        return isUsable ? Downloads.Open(folder + name, largestScale) : null;
    }

    /// <summary>Opens the bundles that are in use and were missing. To be called after a download.</summary>
    public void OpenMissing()
    {
        foreach (var (name, entry) in entries)
            entry.assetBundle ??= Open(name);
    }

    /// <param name="closes">Closes the bundle in the next frame if nobody else uses it, without waiting for the sweeps.</param>
    public void Return(string? name, bool closes = false)
    {
        if (string.IsNullOrEmpty(name))
            return;
        if (entries.TryGetValue(name, out var entry))
        {
            entry.iRef = Math.Max(0, entry.iRef - 1); // some users also return what wasn't here when they took it
            if (closes && entry.iRef == 0)
                CloseLater([name]);
        }
        returnsSinceSweep++;
        if (returnsPerSweep > 0 && returnsSinceSweep >= returnsPerSweep)
        {
            returnsSinceSweep = 0;
            Sweep();
        }
        SweepLater();
    }

    /// <summary>Sweeps again and again as long as a bundle is unused.</summary>
    void SweepLater()
    {
        if (returnsPerSweep == 0 || isSweepPlanned)
            return;
        isSweepPlanned = true;
        DataMgr.Instance.Later(() =>
        {
            isSweepPlanned = false;
            Sweep();
            if (entries.Values.Any(entry => entry.iRef == 0))
                SweepLater();
        }, SweepInterval);
    }

    public void Sweep()
    {
        List<string> idle = [];
        foreach (var (name, entry) in entries)
        {
            if (entry.iRef > 0)
                continue;
            entry.iCheck++;
            if (entry.iCheck >= 2)
                idle.Add(name);
        }
        if (idle.Count > 0)
            CloseLater(idle);
    }

    void CloseLater(List<string> names) => DataMgr.Instance.Later(() =>
    {
        foreach (var name in names)
            if (entries.TryGetValue(name, out var entry) && entry.iRef == 0)
            {
                entries.Remove(name);
                entry.assetBundle?.Dispose();
            }
    });

    /// <summary>Closes all bundles, used or not. To be called when the scene that used them has ended.</summary>
    public void Clear()
    {
        foreach (var entry in entries.Values)
            entry.assetBundle?.Dispose();
        entries.Clear();
    }
}
