using Engine;

namespace Game;

/// <summary>
/// Opens bundles of one kind while screens use them. Each <see cref="Take"/> needs one <see cref="Return"/>. A bundle that two sweeps in a row found
/// unused is closed in the next frame, when no screen draws it any more, unless it was taken again by then.
/// </summary>
/// <param name="folder">Folder of the bundles, with its slash.</param>
/// <param name="sweepEvery">Number of returns after which <see cref="Sweep"/> runs. With 0 only the user of the cache calls it.</param>
/// <param name="awaitsDownload">Also counts users of a bundle that isn't downloaded yet: they got a stand-in, and call <see cref="Return"/> all the
/// same.</param>
/// <param name="isBuiltIn">The bundles belong to the program itself, not to the downloads.</param>
/// <param name="shown">See <see cref="Bundle.LargestScale"/>.</param>
public sealed class AssetCache(string folder, int sweepEvery = 0, bool awaitsDownload = false, bool isBuiltIn = false, float shown = 0)
{
    readonly Dictionary<string, KVAssetRef> held = [];
    readonly HashSet<string> expected = [];
    int returns;
    bool isSweepDue;

    /// <summary>Seconds between sweeps while a bundle is unused. Otherwise each page of the menus that the player leaves would keep 20 MB in memory.</summary>
    const float Patience = 15;

    /// <summary>The open bundles and how many use each, for diagnosis.</summary>
    public IEnumerable<(string Name, int Users)> All
        => held.Where(one => one.Value.assetBundle != null).Select(one => (one.Key, one.Value.iRef));

    /// <summary>The bundle if it is open, without taking it.</summary>
    public OpenBundle? this[string? name] => name != null && held.TryGetValue(name, out var known) ? known.assetBundle : null;

    /// <summary>Whether <see cref="Take"/> would find the bundle.</summary>
    public bool Has(string? name) => !string.IsNullOrEmpty(name) && (this[name] != null || Downloads.IsPresent(folder + name));

    /// <summary>
    /// Opens the bundle if necessary, and counts one more user. Null if it isn't on this device; then it needs no <see cref="Return"/>, unless the
    /// cache awaits downloads.
    /// </summary>
    public OpenBundle? Take(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var known = held.GetValueOrDefault(name) ?? new();
        known.assetBundle ??= Open(name);
        if (known.assetBundle == null && !awaitsDownload)
            return null;
        held[name] = known;
        known.iRef++;
        known.iCheck = 0;
        return known.assetBundle;
    }

    /// <summary>
    /// Reads a bundle on another thread before a screen takes it, so that no frame waits for its pictures. If nobody takes it, the sweeps close it
    /// again.
    /// </summary>
    public void Preload(string? name)
    {
        if (name == null)
            return;
        if (this[name] != null)
            held[name].iCheck = 0;
        else if (Exists(name) && expected.Add(name))
            Downloads.OpenInBackground(Opener(name), open =>
            {
                expected.Remove(name);
                if (open == null)
                {
                    if (!isBuiltIn)
                        Downloads.Discard(folder + name);
                    return;
                }
                if (!held.TryGetValue(name, out var known))
                    held.Add(name, known = new());
                if (known.assetBundle == null)
                    known.assetBundle = open;
                else
                    open.Dispose(); // taken in the meantime
                SweepLater();
            });
    }

    /// <summary>Whether <see cref="Preload"/> is reading the bundle right now.</summary>
    public bool IsPreloading(string? name) => name != null && expected.Contains(name);

    bool Exists(string name) => isBuiltIn ? Resources.Has(folder + name) : Has(name);

    Func<Bundle?> Opener(string name)
    {
        if (isBuiltIn)
            return () => new(Resources.Bytes(folder + name));
        var path = Downloads.PathOf(folder + name)!;
        return () => Bundle.Open(path, shown);
    }

    OpenBundle? Open(string name)
    {
        if (isBuiltIn)
            return DataMgr.OpenBuiltIn(folder + name);
        return Downloads.IsPresent(folder + name) ? Downloads.Open(folder + name, shown) : null;
    }

    /// <summary>Opens the bundles that are in use and were missing. To be called after a download.</summary>
    public void OpenMissing()
    {
        foreach (var (name, known) in held)
            known.assetBundle ??= Open(name);
    }

    /// <param name="closes">Closes the bundle in the next frame if nobody else uses it, without waiting for the sweeps.</param>
    public void Return(string? name, bool closes = false)
    {
        if (string.IsNullOrEmpty(name))
            return;
        if (held.TryGetValue(name, out var known))
        {
            known.iRef = Math.Max(0, known.iRef - 1);
            if (closes && known.iRef == 0)
                CloseLater([name]);
        }
        if (sweepEvery > 0 && ++returns >= sweepEvery)
        {
            returns = 0;
            Sweep();
        }
        SweepLater();
    }

    void SweepLater()
    {
        if (sweepEvery == 0 || isSweepDue)
            return;
        isSweepDue = true;
        DataMgr.Instance.Later(() =>
        {
            isSweepDue = false;
            Sweep();
            if (held.Values.Any(known => known.iRef == 0))
                SweepLater();
        }, Patience);
    }

    /// <summary>Closes the bundles that are unused now and were so at the previous sweep.</summary>
    public void Sweep()
    {
        List<string> idle = [];
        foreach (var (name, known) in held)
            if (known.iRef == 0 && ++known.iCheck >= 2)
                idle.Add(name);
        if (idle.Count > 0)
            CloseLater(idle);
    }

    void CloseLater(List<string> names) => DataMgr.Instance.Later(() =>
    {
        foreach (var name in names)
            if (held.TryGetValue(name, out var known) && known.iRef == 0)
            {
                held.Remove(name);
                known.assetBundle?.Dispose();
            }
    });

    /// <summary>Closes all bundles, used or not. To be called when the scene that used them has ended.</summary>
    public void Clear()
    {
        foreach (var known in held.Values)
            known.assetBundle?.Dispose();
        held.Clear();
    }
}
