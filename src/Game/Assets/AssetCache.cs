using Engine;

namespace Game;

/// <summary>
/// The bundles of one kind that come and go with the screens. Who takes one gives it back once. A bundle that two sweeps in a
/// row found unused closes a frame later, when no screen draws it any more; who takes it before keeps it open.
/// </summary>
/// <param name="folder">Where the bundles lie.</param>
/// <param name="sweepEvery">So many returns make a sweep; 0 for a cache that is swept when its user says so.</param>
/// <param name="awaitsDownload">Keeps a place for what is missing, and counts who asked for it: they had a stand-in, and give that back.</param>
/// <param name="isBuiltIn">They lie in the program itself.</param>
/// <param name="shown">See <see cref="Bundle.Shown"/>.</param>
public sealed class AssetCache(string folder, int sweepEvery = 0, bool awaitsDownload = false, bool isBuiltIn = false, float shown = 0)
{
    readonly Dictionary<string, KVAssetRef> held = [];
    readonly HashSet<string> expected = [];
    int returns;
    bool isSweepDue;

    /// <summary>Seconds between sweeps while something lies unused: whoever turns the pages of the menus would leave 20 MB behind on each.</summary>
    const float Patience = 15;

    /// <summary>Those that are open, for diagnosis.</summary>
    public IEnumerable<(string Name, int Users)> All => held.Where(one => one.Value.assetBundle != null).Select(one => (one.Key, one.Value.iRef));

    /// <summary>The open bundle, without taking it.</summary>
    public OpenBundle? this[string? name] => name != null && held.TryGetValue(name, out var known) ? known.assetBundle : null;

    /// <summary>Whether a request would find it.</summary>
    public bool Has(string? name) => !string.IsNullOrEmpty(name) && (this[name] != null || Downloads.IsPresent(folder + name));

    /// <summary>Nothing when it isn't on this device; then there is nothing to give back either, unless the cache awaits downloads.</summary>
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

    /// <summary>Somebody will take it soon. It is read beside the game, so that no frame has to wait for its pictures, and stays until two more sweeps.</summary>
    public void Expect(string? name)
    {
        if (name == null)
            return;
        if (this[name] != null)
            held[name].iCheck = 0;
        else if ((isBuiltIn ? Resources.Has(folder + name) : Has(name)) && expected.Add(name))
            Downloads.OpenAside(Opener(name), open =>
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

    /// <summary>It is being read right now.</summary>
    public bool IsExpected(string? name) => name != null && expected.Contains(name);

    Func<Bundle?> Opener(string name)
    {
        if (isBuiltIn)
            return () => new(Resources.Bytes(folder + name));
        var path = Downloads.PathOf(folder + name)!;
        return () => Bundle.Open(path, shown);
    }

    OpenBundle? Open(string name) => isBuiltIn ? DataMgr.OpenBuiltIn(folder + name) : Downloads.IsPresent(folder + name) ? Downloads.Open(folder + name, shown) : null;

    /// <summary>After a download.</summary>
    public void OpenMissing()
    {
        foreach (var (name, known) in held)
            known.assetBundle ??= Open(name);
    }

    /// <param name="closes">Closes it at once, unless somebody else has it.</param>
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

    public void Sweep()
    {
        var idle = held.Where(one => one.Value.iRef == 0 && ++one.Value.iCheck >= 2).Select(one => one.Key).ToArray();
        if (idle.Length > 0)
            CloseLater(idle);
    }

    void CloseLater(string[] names) => DataMgr.Instance.Later(() =>
    {
        foreach (var name in names)
            if (held.TryGetValue(name, out var known) && known.iRef == 0)
            {
                held.Remove(name);
                known.assetBundle?.Dispose();
            }
    });

    /// <summary>Closes all, used or not: the scene that used them is gone.</summary>
    public void Clear()
    {
        foreach (var known in held.Values)
            known.assetBundle?.Dispose();
        held.Clear();
    }
}
