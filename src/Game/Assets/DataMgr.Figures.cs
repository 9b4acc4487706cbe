using Engine;

namespace Game;

/// <summary>
/// Figures, backgrounds and portraits, of which only a few are open at a time. Each "Get..." of a figure or picture counts a user of its bundle, and
/// needs one "Unload..." of the same kind. Sounds, weather and second pictures come from the same bundle without being counted, so they are only
/// available between the two calls. Portraits, units and battlefields that aren't downloaded have stand-ins, so no screen waits for them.
/// </summary>
public partial class DataMgr
{
    const string SkeletonData = "_SkeletonData";

    // Each kind is swept after its own number of returns. Kinds without one are swept when a battle begins, or closed by their last user.
    // Battles show their backgrounds at about 0.7 of the size.
    readonly AssetCache
        indexFigures = new("index/", returnsPerSweep: 5), indexBg = new("indexbg/", returnsPerSweep: 3), infoFigures = new("info/"),
        illust = new("illust/", returnsPerSweep: 10, awaitsDownload: true),
        battleBg = new("bg/", returnsPerSweep: 2, awaitsDownload: true, largestScale: 0.7f),
        charLarge = new("charlarge/", awaitsDownload: true), chars = new("char/", awaitsDownload: true);

    static readonly Dictionary<string, OpenBundle> builtIn = [];

    /// <summary>
    /// A bundle of the program itself, which stays open as long as the program runs. A missing one may still be in the making, so each call looks for
    /// it again.
    /// </summary>
    public static OpenBundle? BuiltIn(string path)
    {
        if (builtIn.TryGetValue(path, out var known))
            return known;
        var open = OpenBuiltIn(path);
        if (open != null)
            builtIn.Add(path, open);
        return open;
    }

    /// <summary>
    /// Reads a bundle of the program itself on the calling thread, which can be any. The game's own thread then calls the returned action, after which
    /// <see cref="BuiltIn"/> finds it.
    /// </summary>
    public static Action ReadBuiltIn(string path) => ReadBuiltIn(path, builtIn);

    /// <param name="bundles">Holds the bundle once the returned action was called.</param>
    internal static Action ReadBuiltIn(string path, Dictionary<string, OpenBundle> bundles)
    {
        var open = OpenBuiltIn(path);
        open?.ReadPictures();
        return () =>
        {
            if (open != null && !bundles.TryAdd(path, open))
                open.Dispose();
        };
    }

    /// <summary>
    /// Opens a bundle of the program itself for a caller who waits for its pictures, and who closes it. A damaged file is deleted, and made anew at the next
    /// start.
    /// </summary>
    internal static OpenBundle? OpenBuiltIn(string path)
    {
        try
        {
            if (!Resources.Has(path))
                return null;
            Bundle bundle = new(Resources.Bytes(path)) { IsAwaited = true };
            return new(bundle);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"{path} is made anew at the next start", error);
            Resources.Discard(path);
            return null;
        }
    }

    /// <summary>The figures of the battle's effects. All of them at once would take half a gigabyte.</summary>
    readonly AssetCache effects = new("Battle/", isBuiltIn: true);

    public Figure? GetEffect(string set, string name) => effects.Take($"{set}/{name}")?.Figure(name);
    public void PreloadEffect(string set, string name) => effects.Preload($"{set}/{name}");
    public void UnloadEffect(string set, string name) => effects.Return($"{set}/{name}");

    /// <summary>A sound of the screens, such as "receive" or "levelup".</summary>
    public static Track? GetSound(string name) => BuiltIn("Sounds")?.Track(name);

    // Home screen: the character and the place behind it.

    public Figure? GetSkDataIndex(string strname) => indexFigures.Take(strname)?.Figure(strname + SkeletonData);

    /// <summary>The voice line with this name, from the character's bundle for the home screen. The other overload chooses one from its voice bundle.</summary>
    public Track? GetVoiceIndex(string strname, string strsubname) => indexFigures[strname]?.Track(strsubname);

    public bool HaveAssetIndex(string strname) => indexFigures.Has(strname);
    public void PreloadIndex(string strname) => indexFigures.Preload(strname);
    public bool IsIndexPreloading(string strname) => indexFigures.IsPreloading(strname);
    public void UnloadAssetIndex(string strname) => indexFigures.Return(strname);

    public Image? GetIndexBG(string strname) => indexBg.Take(strname)?.Picture(strname);
    public Image? GetWeatherIndexBG(string strname) => indexBg[strname]?.Weather;

    /// <summary>Takes only the weather of a home background. It needs an <see cref="UnloadAssetIndexBG"/> all the same.</summary>
    public Image? TakeWeatherIndexBG(string strname) => indexBg.Take(strname)?.Weather;

    public void PreloadIndexBg(string strname) => indexBg.Preload(strname);
    public bool IsIndexBgPreloading(string strname) => indexBg.IsPreloading(strname);
    public bool HaveAssetIndexBg(string strname) => indexBg.Has(strname);
    public void UnloadAssetIndexBG(string strname) => indexBg.Return(strname);

    // The page of a character.

    public bool HaveLargePicture(string strname) => infoFigures.Has(strname) || illust.Has(strname);

    public Figure? GetSkDataInfo(string strname) => infoFigures.Take(strname)?.Figure(strname + SkeletonData);
    public Image? GetCharBgInfo(string strname) => infoFigures[strname]?.Picture("bg");
    public void PreloadInfo(string strname) => infoFigures.Preload(strname);

    /// <summary>Reads a character in this frame, or the page that opens in it would show the last one for a moment.</summary>
    public void ReadInfo(string strname)
    {
        infoFigures.Take(strname);
        infoFigures.Return(strname);
    }

    public bool IsInfoPreloading(string strname) => infoFigures.IsPreloading(strname);
    public void UnloadAssetInfo(string strname, bool bunloadasset) => infoFigures.Return(strname, closes: bunloadasset);

    public Image? GetSpriteCharIllust(string strname)
        => illust.Take(strname)?.Picture("illust") ?? BuiltIn("Dummy/illust")?.Picture("illust");
    public void PreloadIllust(string strname) => illust.Preload(strname);
    public bool IsIllustPreloading(string strname) => illust.IsPreloading(strname);
    public void UnloadAssetIllust(string strname) => illust.Return(strname);

    // Battles: a place in two layers, and the fighters.

    /// <summary>Stands for a place whose own picture isn't here yet.</summary>
    public static Image? StandInPlace => BuiltIn("Dummy/bg")?.Picture("bg");

    public Image? GetSpriteBG(string strname) => battleBg.Take(strname)?.Picture(strname) ?? StandInPlace;
    public Image? GetSpriteBGBack(string strname) => battleBg[strname]?.Picture(strname + "01");
    public Image? GetWeatherBG(string strname) => battleBg[strname]?.Weather;
    public void PreloadSpriteBG(string strname) => battleBg.Preload(strname);
    public bool IsSpriteBGPreloading(string strname) => battleBg.IsPreloading(strname);
    public void UnloadAssetBG(string strname) => battleBg.Return(strname);

    /// <summary>Whether a figure is a character's. As bosses, only characters fight in a large form. Names of monsters begin with 18 or 19.</summary>
    public static bool IsCharacterAnim(string strname)
        => strname != "" && !strname.StartsWith("19", StringComparison.Ordinal) && !strname.StartsWith("18", StringComparison.Ordinal);

    /// <param name="iwtype">The weapon, which chooses the stand-in.</param>
    public Figure? GetSkDataCharAnim(string strname, int iwtype, bool blarge)
    {
        // Both bundles are taken, even if one is missing, as UnloadAssetCharAnim returns both.
        var small = chars.Take(strname)?.Figure(strname + SkeletonData);
        var large = blarge ? charLarge.Take(strname)?.Figure(strname + SkeletonData) : null;
        // Without the small bundle the attack sound is the stand-in's, so the figure is too, even if the large form is here.
        if (small == null)
            return StandIn(iwtype);
        return (blarge ? large : small) ?? StandIn(iwtype);
    }

    public void PreloadCharAnim(string? strname, bool blarge)
    {
        chars.Preload(strname);
        if (blarge)
            charLarge.Preload(strname);
    }

    public bool HaveCharAnim(string strname) => chars.Has(strname);

    public bool IsCharAnimPreloading(string strname) => chars.IsPreloading(strname);

    public bool HasLargeAnim(string strname) => charLarge.Has(strname);

    // Characters that stand in menus need only one of the two forms.

    public void PreloadMenuFigure(string strname, bool blarge) => FormOf(blarge).Preload(strname);
    public bool IsMenuFigurePreloading(string strname, bool blarge) => FormOf(blarge).IsPreloading(strname);
    public Figure? GetMenuFigure(string strname, int iwtype, bool blarge)
        => FormOf(blarge).Take(strname)?.Figure(strname + SkeletonData) ?? StandIn(iwtype);

    /// <summary>A large form takes 20 MB, so it is closed without waiting for the sweeps.</summary>
    public void UnloadMenuFigure(string strname, bool blarge) => FormOf(blarge).Return(strname, closes: blarge);

    // The same for callers that always show the large form.
    public Figure? GetSkDataCharLargeAnim(string strname, int iwtype) => GetMenuFigure(strname, iwtype, blarge: true);
    public void UnloadAssetCharLargeAnim(string strname, bool bunloadasset) => charLarge.Return(strname, closes: bunloadasset);

    AssetCache FormOf(bool blarge) => blarge ? charLarge : chars;

    public Track? GetAtkSoundCharAnim(string strname, int iwtype)
        => chars[strname]?.Track("Attack") ?? BuiltIn($"Dummy/{NameOfStandIn(iwtype)}/Attack")?.Track("Attack");

    public void UnloadAssetCharAnim(string strname, bool blarge)
    {
        chars.Return(strname);
        if (blarge)
            charLarge.Return(strname);
    }

    /// <summary>Closes what no unit uses any more. To be called when a battle has taken its units.</summary>
    public void CheckAssetCharAnim()
    {
        chars.Sweep();
        charLarge.Sweep();
        effects.Sweep();
    }

    static string NameOfStandIn(int iwtype) => iwtype switch
    {
        Global.WTYPE_SWORD => "dummy_sword",
        Global.WTYPE_MONSTER => "191095", // stands for all monsters; the number belongs to none of them
        _ => "dummy_gun",
    };

    static Figure? StandIn(int iwtype)
    {
        var name = NameOfStandIn(iwtype);
        return BuiltIn($"Dummy/{name}/{name}{SkeletonData}")?.Figure(name + SkeletonData);
    }

    /// <summary>
    /// Closes all pictures, figures and sounds of the last scene. Of the bundles that stay open after their first use, it closes only that of the gates, which
    /// nothing but battles needs.
    /// </summary>
    public void UnloadDicAssetsForce()
    {
        foreach (var cache in new[] { indexFigures, indexBg, infoFigures, illust, battleBg, charLarge, chars, effects, voices, bgm })
            cache.Clear();
        spawn.Close();
    }

    /// <summary>For diagnosis: writes all open bundles to the log, how many use each, and at last the number of bundles.</summary>
    public void CheckDicAssets()
    {
        (string Kind, AssetCache Cache)[] caches =
        [
            ("bgm", bgm), ("voice", voices), ("char", chars), ("charlarge", charLarge), ("bg", battleBg), ("info", infoFigures),
            ("indexbg", indexBg), ("index", indexFigures), ("illust", illust), ("effect", effects),
        ];
        foreach (var (kind, cache) in caches)
            foreach (var (name, users) in cache.All)
                Log.Warning($"{kind} [ {name} ] : {users}");
        Log.Warning($"COUNT : {caches.Sum(entry => entry.Cache.All.Count())}");
    }
}
