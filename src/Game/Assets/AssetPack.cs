using Engine;

namespace Game;

/// <summary>
/// An optional download. Its preference holds the version of the file list times 100, plus a state: how often the player has refused the pack (1 to
/// 3), or that it is complete (5).
/// </summary>
public sealed class AssetPack(string preference, Func<ABInfoListCon, ABInfo[]> filesOf)
{
    /// <summary>Highest number of refusals that is stored. The game only asks whether there was one.</summary>
    const int MaxRefusals = 3;

    const int Complete = 5;

    /// <summary>The version of the file list; 0 until it was read.</summary>
    int version;

    /// <summary>Files of the pack that aren't on this device. Null until the list was read.</summary>
    public IReadOnlyList<ABInfo>? Missing { get; private set; }

    public long Size => Missing?.Sum(file => file.Size) ?? 0;

    /// <param name="list">Null while the content host is still being set up.</param>
    public void FindMissing(ABInfoListCon? list)
    {
        version = list?.AssetVersion ?? 0;
        Missing = list == null ? null : Downloads.Missing(filesOf(list));
    }

    /// <summary>
    /// Whether to offer the pack. <see cref="Global.DOWNLOAD_NEED"/>: yes; <see cref="Global.DOWNLOAD_SKIPPED"/>: no, the player has refused it;
    /// <see cref="Global.DOWNLOAD_DONE"/>: no, nothing is missing, which is also noted now; <see cref="Global.DOWNLOAD_INIT"/>: unknown, as the list wasn't
    /// read yet.
    /// </summary>
    public int UpdateState()
    {
        if (Missing == null)
            return Global.DOWNLOAD_INIT;
        var (savedVersion, state) = Saved;
        if (Missing.Count > 0)
        {
            var wasRefused = savedVersion == version && state < Complete;
            return wasRefused ? Global.DOWNLOAD_SKIPPED : Global.DOWNLOAD_NEED;
        }
        if (state < Complete || savedVersion != version)
            Save(Complete);
        return Global.DOWNLOAD_DONE;
    }

    /// <summary>
    /// Notes that the player has refused the pack. Files that a new version would have replaced are no longer used: their pictures may not fit the
    /// new tables.
    /// </summary>
    public void Refuse()
    {
        if (Missing == null)
            return;
        var (savedVersion, state) = Saved;
        if (Missing.Count == 0)
            Save(Complete);
        else if (savedVersion != version)
        {
            foreach (var file in Missing)
                Downloads.Forget(file.Name);
            Save(1); // the first refusal of this version
        }
        else if (!IsWanted && state < MaxRefusals) // a complete pack that has lost files stays wanted, and is offered again
            Save(state + 1);
    }

    /// <summary>Whether the player has downloaded the pack, perhaps in an older version.</summary>
    public bool IsWanted => Saved.State >= Complete;

    public void MarkComplete()
    {
        Missing = [];
        Save(Complete);
    }

    (int Version, int State) Saved => Math.DivRem(Preferences.GetInt(preference), 100);

    void Save(int state)
    {
        Preferences.SetInt(preference, version * 100 + state);
        Preferences.Save();
    }
}
