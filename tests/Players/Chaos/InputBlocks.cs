/*
 * Finds what keeps the player's input blocked by asking the cover managers, then reading bool
 * fields of the nodes in the tree by reflection. Names repeats the search at each read; only the
 * field lists per type are kept.
 */
using System.Reflection;
using Engine;
using Game;

namespace Players;

static class InputBlocks
{
    static readonly Dictionary<Type, FieldInfo[]> flagsOfTypes = [];

    /// <summary>Names of open covers and of busy flags that are set; empty when nothing blocks the input.</summary>
    public static string Names => string.Join(", ", FindAll());

    static IEnumerable<string> FindAll()
    {
        if (CoverMgr.IsCoverOn())
            yield return "a cover";
        if (CoverSceneMgr.Instance.IsCoverOn())
            yield return "the scene's cover";
        // A count above zero matters only while curMgr is set.
        if (GameUIMgr.i_Loading > 0 && GameUIMgr.curMgr != null)
            yield return "the back key's lock";
        foreach (var node in World.Root.Tree())
            foreach (var flag in BusyFlags(node.GetType()))
                if (flag.GetValue(node) is true)
                    yield return $"{node.GetType().Name}.{flag.Name}";
    }

    static FieldInfo[] BusyFlags(Type type)
    {
        if (flagsOfTypes.TryGetValue(type, out var known))
            return known;
        // Types from outside the game's assembly get no fields, so their nodes never report
        // anything.
        var fields = type.Assembly == typeof(GameUIMgr).Assembly
            ? type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)
            : [];
        // "isLoading" matches but "isLoadingDone" doesn't, while "Renewing" may stand anywhere.
        var flags = Array.FindAll(fields, field =>
            field.FieldType == typeof(bool) && (field.Name.EndsWith("Loading", StringComparison.Ordinal) || field.Name.Contains("Renewing")));
        flagsOfTypes[type] = flags;
        return flags;
    }
}
