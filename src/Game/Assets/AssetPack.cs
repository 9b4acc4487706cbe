using Engine;

namespace Game;

/// <summary>
/// An optional pack. Its preference holds the list's version, and in the last two digits how the player stands to the pack: how often
/// it was refused, or that it is complete.
/// </summary>
public sealed class AssetPack(string preference, Func<ABInfoListCon, ABInfo[]> filesOf)
{
    const int MostRefusals = 3, Complete = 5;

    int version;

    /// <summary>What isn't on this device; absent until the list was read.</summary>
    public IReadOnlyList<ABInfo>? Missing { get; private set; }

    public long Size => Missing?.Sum(file => file.Size) ?? 0;

    /// <param name="list">Absent while the host is still being set up.</param>
    public void Check(ABInfoListCon? list) => (version, Missing) = list == null ? (0, null) : (list.AssetVersion, Downloads.Missing(filesOf(list)));

    /// <summary>-1: nothing is missing; 0: the player doesn't want it; 1: it can be offered; 2: nobody knows yet.</summary>
    public int CanDown()
    {
        if (Missing == null)
            return 2;
        var (known, state) = Saved;
        if (Missing.Count > 0)
            return state >= Complete || known != version ? 1 : 0;
        if (state < Complete || known != version)
            Save(Complete);
        return -1;
    }

    /// <summary>The player refused it. An old pack is no longer shown from then on: its pictures may not fit the new tables.</summary>
    public void NotDown()
    {
        if (Missing == null)
            return;
        var (known, state) = Saved;
        if (Missing.Count == 0)
            Save(Complete);
        else if (known != version)
        {
            foreach (var file in Missing)
                Downloads.Forget(file.Name);
            Save(1);
        }
        else if (state < MostRefusals)
            Save(state + 1);
    }

    /// <summary>The player has taken it once, perhaps in an older version.</summary>
    public bool IsWanted => Saved.State >= Complete;

    /// <summary>All of it has arrived.</summary>
    public void Finish()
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
