/*
 * Lends a battle its art by turning names into file paths, opening those through the given
 * delegate and reading items out of them. Two dictionaries share the results: one holds opened
 * files, the other figures, so units with the same look get the same Figure, while tracks are read
 * again on each call. Nothing is locked, so calls must not overlap on several threads.
 */
using Engine;

namespace Game;

/// <summary>Reads figures, bullets and effects from files of art, each once.</summary>
/// <param name="open">The file of a name, nothing when it isn't there.</param>
public sealed class BattleArt(Func<string, Bundle?> open) : IBattleArt
{
    readonly Dictionary<string, Bundle?> files = [];
    readonly Dictionary<(string, string), Figure?> figures = [];

    public Atlas? Bullets => field ??= File("Atlas/battle_atlas") is { } file ? Atlas.Read(file, "battle_atlas") : null;

    public UnitArt Take(string path, int wtype, bool large)
    {
        var look = FigureOf($"{(large ? "charlarge" : "char")}/{path}", path + "_SkeletonData") ?? StandIn(wtype);
        return new(look, look == null ? null : Controller.OfUnit(look), File("char/" + path) is { } file ? Track.Read(file, "Attack") : null);
    }

    Figure? StandIn(int wtype)
    {
        // A sword gives "dummy_sword_SkeletonData", found in the file
        // "Dummy/dummy_sword/dummy_sword_SkeletonData".
        var name = wtype switch { Global.WTYPE_MONSTER => "191095", Global.WTYPE_SWORD => "dummy_sword", _ => "dummy_gun" } + "_SkeletonData";
        return FigureOf($"Dummy/{name[..^"_SkeletonData".Length]}/{name}", name);
    }

    /// <summary>Both bases are one figure; the names of their clips begin with their side.</summary>
    public UnitArt Base(int iteam)
    {
        if (FigureOf("spawn/spawn", "spawn_SkeletonData") is not { } look)
            return new();
        var side = iteam == BattleMgr.TEAM_FRIENDLY ? "Friendly" : "Enemy";
        return new(look, Controller.OfUnit(look, side));
    }

    public (Track? Battle, Track? Skill) TakeVoice(string path)
    {
        if (File("voice/" + path) is not { } file)
            return default;
        // The count serves as the highest number, so the names must run from battle1 without gaps:
        // three cries give Range(1, 4).
        var cries = file.Items.Count(item => item.Name.StartsWith("battle", StringComparison.Ordinal));
        return (cries == 0 ? null : Track.Read(file, $"battle{Chance.Range(1, cries + 1)}"), Track.Read(file, "skill"));
    }

    public Effect? Effect(string set, string name)
        => EffectBook.Of(set, name) is { } data && FigureOf($"Battle/{set}/{name}", name) is { } look ? new(data, look) : null;

    public Track? Sound(string name) => File("Battle/sounds") is { } file ? Track.Read(file, name) : null;

    /// <summary>
    /// Null is stored too, so a missing file is asked for only once.
    /// </summary>
    Bundle? File(string name) => files.TryGetValue(name, out var file) ? file : files[name] = open(name);

    Figure? FigureOf(string file, string name)
    {
        // Tests for the key, not the value, so a figure that wasn't found isn't searched for
        // again.
        if (!figures.TryGetValue((file, name), out var figure))
            figures[(file, name)] = figure = File(file) is { } bundle ? Figure.Read(bundle, name) : null;
        return figure;
    }

    // Everything stays as long as the battle does.
    public void Return(string path, bool large) { }
    public void ReturnVoice(string path) { }
    public void Sweep() { }
}
