/*
 * Joins the covers, the back key's lock and the nodes' set bool fields into one text, for which
 * Flags picks the fields of each node's type.
 */
using System.Reflection;
using Engine;
using Game;

namespace Players;

/// <summary>Lists what blocks the player's input.</summary>
static class Waiting
{
    /// <summary>
    /// Filled by Flags at the first node of a type and reused for later ones.
    /// </summary>
    static readonly Dictionary<Type, FieldInfo[]> flags = [];

    /// <summary>Names of open covers and of busy flags that are set; empty when nothing waits.</summary>
    public static string Signs => string.Join(", ",
    [
        .. CoverMgr.IsCoverOn() ? ["a cover"] : Array.Empty<string>(),
        .. CoverSceneMgr.Instance.IsCoverOn() ? ["the scene's cover"] : Array.Empty<string>(),
        .. GameUIMgr.i_Loading > 0 && GameUIMgr.curMgr != null ? ["the back key's lock"] : Array.Empty<string>(),
        .. World.Root.Tree().SelectMany(node => Flags(node.GetType()).Where(flag => flag.GetValue(node) is true).Select(flag => $"{node.GetType().Name}.{flag.Name}")),
    ]);

    /// <summary>
    /// The assignment in the last branch stores the array and returns it, also an empty one for
    /// types outside the game's assembly. "isRenewingList" is taken, "isLoadingDone" isn't.
    /// </summary>
    static FieldInfo[] Flags(Type type) => flags.TryGetValue(type, out var known) ? known : flags[type] = type.Assembly != typeof(GameUIMgr).Assembly ? [] :
        [.. type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)
            .Where(field => field.FieldType == typeof(bool) && (field.Name.EndsWith("Loading", StringComparison.Ordinal) || field.Name.Contains("Renewing")))];
}
