using Engine;
using SkiaSharp;

namespace Game.Tests.Assets;

/// <summary>Bundles that are in use must stay open, all others must close.</summary>
public class AssetCacheTests
{
    [SetUp]
    public void Start()
    {
        World.Reset();
        Log.Sink = (_, _) => { };
        Preferences.Open(null);
        Downloads.Folder = Directory.CreateTempSubdirectory().FullName;
        foreach (var name in new[] { "bg/a", "bg/b", "bg/c" })
            Downloaded.Put(name, "1", new BundleItem("text", "text", new byte[] { 1 }));
    }

    [TearDown]
    public void Clean() => Directory.Delete(Downloads.Folder, recursive: true);

    [Test]
    public void A_damaged_built_in_file_is_deleted()
    {
        var made = Downloads.Folder + "/made";
        AtomicFile.Write(made + "/Test/spoilt.abpk", "spoilt");
        Resources.Add(made);
        Assert.That((DataMgr.BuiltIn("Test/spoilt"), File.Exists(made + "/Test/spoilt.abpk")), Is.EqualTo(((OpenBundle?)null, false)));
    }

    [Test]
    public void An_unused_bundle_closes_at_the_second_sweep()
    {
        AssetCache cache = new("bg/", sweepEvery: 2);
        var a = cache.Take("a");
        Assert.That(cache.Take("a"), Is.SameAs(a));
        cache.Return("a");
        cache.Return("a"); // the first sweep that finds it unused
        Assert.That(cache["a"], Is.Not.Null);
        cache.Sweep();
        cache.Take("a"); // in the same frame: the bundle must not close now
        World.RunFrames(2);
        Assert.That(cache["a"], Is.SameAs(a));

        cache.Return("a");
        cache.Sweep();
        cache.Sweep();
        World.RunFrames(2);
        Assert.That(cache["a"], Is.Null);
    }

    [Test]
    public void Preload_reads_bundles_in_the_background()
    {
        using SKBitmap pixel = new(1, 1);
        Downloaded.Put("bg/a", "2", new BundleItem("a", Image.Kind, pixel.Encode(SKEncodedImageFormat.Png, 100).ToArray()));
        AssetCache cache = new("bg/");
        foreach (var name in new[] { "a", "a", "b", "missing", "" })
            cache.Preload(name);
        var taken = cache.Take("b"); // needed at once, so it doesn't wait for the other thread
        for (var end = Environment.TickCount64 + 10000; cache["a"] == null && Environment.TickCount64 < end; World.RunFrames(1))
            Thread.Sleep(1);
        World.RunFrames(3);
        Assert.That((cache["a"] != null, cache["b"]), Is.EqualTo((true, taken)));
        Assert.That(cache.All, Is.EquivalentTo(new[] { ("a", 0), ("b", 1) }));

        var picture = cache.Take("a")!.Picture("a")!;
        cache.Return("a", closes: true);
        World.RunFrames(2);
        Assert.That(picture.IsGone, "its pixels don't wait for the garbage collector");
    }

    [Test]
    public void Unused_bundles_close_after_a_while()
    {
        AssetCache cache = new("bg/", sweepEvery: 5);
        cache.Take("a");
        cache.Take("b");
        cache.Return("a");
        World.RunFrames(20 * World.FrameRate);
        Assert.That(cache["a"], Is.Not.Null, "it stays open for a while");
        World.RunFrames(20 * World.FrameRate);
        Assert.That((cache["a"], cache["b"] != null), Is.EqualTo(((OpenBundle?)null, true)));
    }

    [TestCase(1.4f, "char")]
    [TestCase(2.5f, "charlarge")]
    public void A_hero_in_a_menu_loads_only_one_size_in_the_background(float size, string form)
    {
        using SKBitmap pixel = new(1, 1);
        var look = Atlas.Write(new Figure.Table(new(1, [new("0", 0, [0, 0, 1, 1])]), [new("Idle", 1, true, [[new(0)]], [])]));
        foreach (var folder in new[] { "char", "charlarge" })
            Downloaded.Put(folder + "/110000", "1", new("110000_SkeletonData", Figure.Kind, look),
                new(Atlas.PageName("110000_SkeletonData", 0), Atlas.PageKind, pixel.Encode(SKEncodedImageFormat.Png, 100).ToArray()));
        var comes = 0;
        StandingFigure hero = new(size) { OnLoaded = () => comes++ };
        hero.Show("110000", 0);
        World.Root.Add(hero);
        Assert.That(hero.LengthOf("Idle"), Is.Zero, "no frame waits until the figure is loaded");
        for (var end = Environment.TickCount64 + 10000; hero.LengthOf("Idle") == 0 && Environment.TickCount64 < end; World.RunFrames(1))
            Thread.Sleep(1);
        List<string> open = [];
        Log.Sink = (_, text) => open.Add(text);
        DataMgr.Instance.CheckDicAssets();
        DataMgr.Instance.UnloadDicAssetsForce();
        Assert.That((hero.LengthOf("Idle"), comes, open[0]), Is.EqualTo((1, 1, $"{form} [ 110000 ] : 1")));
    }

    [Test]
    public void Missing_broken_and_badly_named_bundles_are_null()
    {
        AssetCache cache = new("bg/"), waiting = new("bg/", awaitsDownload: true);
        File.WriteAllText(Path.Combine(Downloads.Folder, "AssetBundles/bg/b.abpk"), "<html>");
        Downloads.Forget("bg/c");
        foreach (var name in new[] { "b", "c", "d", "../../a", "", null })
            Assert.That(cache.Take(name), Is.Null, name);
        Assert.That(Downloads.HasVersion("bg/b") || Downloads.HasFile("bg/b"), Is.False, "fetched again at the next start, also when the game is killed before it saves");

        waiting.Take("d");
        Downloaded.Put("bg/d", "1");
        waiting.OpenMissing();
        Assert.That(waiting["d"], Is.Not.Null);
    }

    /// <summary>
    /// During the first hour pictures arrive while the game runs. A field is shown first with a placeholder, then with its picture, and both are returned.
    /// </summary>
    [Test]
    public void Returning_a_placeholder_doesnt_close_the_real_bundle()
    {
        using SKBitmap pixel = new(1, 1);
        var store = DataMgr.Instance;
        store.GetSpriteBG("late");
        Downloaded.Put("bg/late", "1", new BundleItem("late01", Image.Kind, pixel.Encode(SKEncodedImageFormat.Png, 100).ToArray()));
        store.GetSpriteBG("late");
        foreach (var place in new[] { "late", "a", "a", "a", "a" })
            store.UnloadAssetBG(place);
        World.RunFrames(2);
        Assert.That(store.GetSpriteBGBack("late"), Is.Not.Null);
    }

    [Test]
    public void A_background_is_shown_as_soon_as_it_is_downloaded()
    {
        using SKBitmap pixel = new(1, 1);
        Image? seen = null;
        var screen = World.Root.Add(new Node());
        screen.Attach(new HomePlace("late", picture => seen = picture));
        World.RunFrames(2);
        Assert.That(seen, Is.Null);
        Downloaded.Put("indexbg/late", "1", new BundleItem("late", Image.Kind, pixel.Encode(SKEncodedImageFormat.Png, 100).ToArray()));
        World.RunFrames(2 * World.FrameRate);
        Assert.That(seen, Is.Not.Null);
        screen.Active = false;
        Assert.That(seen, Is.Null);
    }

    /// <summary>Fields are read before they are shown. Home and a window may show the same one at once, so they must share its weather picture.</summary>
    [Test]
    public void The_weather_of_a_place_can_be_read_again()
    {
        using SKBitmap pixel = new(1, 1);
        using OpenBundle place = new(new(Bundle.Pack([new(Weather.Prefix + "rain", Image.Kind, pixel.Encode(SKEncodedImageFormat.Png, 100).ToArray())])));
        place.ReadPictures();
        Assert.That(place.Weather, Is.Not.Null.And.SameAs(place.Weather));
    }

    /// <summary>The preferences keep the version of the list, and how often the player refused that version.</summary>
    [Test]
    public void A_download_pack_is_offered_until_refused_or_complete()
    {
        AssetPack pack = new("pack", list => list.items);
        Assert.That(pack.CanDown(), Is.EqualTo(2), "unknown before the list was checked");
        foreach (var (version, hash, refusals, answer, kept) in new[]
        {
            (3, "2", 0, 1, 0), (3, "2", 1, 0, 301), (3, "2", 3, 0, 303),
            (4, "2", 0, 1, 303), (4, "2", 1, 0, 401), (4, "2", 0, -1, 405),
            (4, "3", 1, 1, 405), // it was complete once, so it is offered each time
        })
        {
            if (answer < 0)
                Downloaded.Put("bg/a", hash);
            pack.Check(new() { AssetVersion = version, items = [new() { Name = "bg/a", HashVersion = hash }] });
            for (var i = 0; i < refusals; i++)
                pack.NotDown();
            Assert.That((pack.CanDown(), Preferences.GetInt("pack")), Is.EqualTo((answer, kept)), $"{version}, {hash}, {refusals}");
            Assert.That(Downloads.HasVersion("bg/a"), Is.EqualTo(kept is 0 or 405), "old pictures may not fit the new tables");
        }
    }
}
