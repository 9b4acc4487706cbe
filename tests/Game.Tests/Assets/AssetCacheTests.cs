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
            Downloaded.Put(name, version: "1", new BundleItem("text", "text", new byte[] { 1 }));
    }

    [TearDown]
    public void DeleteFolder() => Directory.Delete(Downloads.Folder, recursive: true);

    static BundleItem PictureItem(string name) => new(name, Image.BundleKind, OnePixel());

    static byte[] OnePixel()
    {
        using SKBitmap pixel = new(1, 1);
        return pixel.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>Runs frames until another thread has done its part, for a minute at most.</summary>
    static void WaitUntil(Func<bool> condition)
    {
        var end = Environment.TickCount64 + 60_000;
        while (!condition() && Environment.TickCount64 < end)
        {
            Thread.Sleep(1);
            World.RunFrames(1);
        }
    }

    [Test]
    public void A_damaged_built_in_file_is_deleted()
    {
        var folder = Downloads.Folder + "/built-in";
        var file = folder + "/Test/damaged.abpk";
        AtomicFile.Write(file, "no bundle");
        Resources.Add(folder);
        Assert.That(DataMgr.BuiltIn("Test/damaged"), Is.Null);
        Assert.That(File.Exists(file), Is.False, "the builder makes it anew");
    }

    /// <summary>The stand-in of the land is only for a hero. Otherwise it would flash up when the next one is shown.</summary>
    [Test]
    public void No_land_stays_when_the_hero_is_released()
    {
        Resources.Add("Dummy/bg", () => Bundle.Pack([PictureItem("bg")]));
        var picture = World.Root.Add(new HeroPicture(height: 500));
        picture.Show(new() { Path = "missing" });
        WaitUntil(() => HasLand());
        Assert.That(HasLand());
        picture.ReleasePictures();
        Assert.That(HasLand(), Is.False);

        bool HasLand() => picture.Tree().OfType<Sprite>().Any(sprite => sprite.Image != null);
    }

    [Test]
    public void An_unused_bundle_closes_at_the_second_sweep()
    {
        AssetCache cache = new("bg/", returnsPerSweep: 2);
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
        Downloaded.Put("bg/a", version: "2", PictureItem("a"));
        AssetCache cache = new("bg/");
        foreach (var name in new[] { "a", "a", "b", "missing", "" })
            cache.Preload(name);
        var taken = cache.Take("b"); // needed at once, so it doesn't wait for the other thread
        WaitUntil(() => cache["a"] != null && !cache.IsPreloading("b"));
        World.RunFrames(3);
        Assert.That(cache["a"], Is.Not.Null, "it stays open until a screen takes it");
        Assert.That(cache["b"], Is.SameAs(taken), "the copy that the other thread has read doesn't replace it");
        Assert.That(cache.All, Is.EquivalentTo(new[] { ("a", 0), ("b", 1) }), "only the second has a user");

        var picture = cache.Take("a")!.Picture("a")!;
        cache.Return("a", closes: true);
        World.RunFrames(2);
        Assert.That(picture.IsDisposed, "its pixels don't wait for the garbage collector");
    }

    [Test]
    public void Unused_bundles_close_after_a_while()
    {
        AssetCache cache = new("bg/", returnsPerSweep: 5);
        cache.Take("a");
        cache.Take("b");
        cache.Return("a");
        World.RunFrames(20 * World.FrameRate);
        Assert.That(cache["a"], Is.Not.Null, "it stays open for a while");
        World.RunFrames(20 * World.FrameRate);
        Assert.That(cache["a"], Is.Null);
        Assert.That(cache["b"], Is.Not.Null, "it is still in use");
    }

    /// <param name="folder">The folder of the figures that are detailed enough.</param>
    [TestCase(1.4f, "char")]
    [TestCase(2.5f, "charlarge")]
    public void A_hero_in_a_menu_loads_only_one_size_in_the_background(float scale, string folder)
    {
        const string Name = "110000_SkeletonData";
        Figure.ClipRow idle = new("Idle", Seconds: 1, Loops: true, Steps: [[new(Image: 0)]], Cues: []);
        var figure = Atlas.WriteTable(new Figure.Table(new(Detail: 1, [new("0", Page: 0, [0, 0, 1, 1])]), [idle]));
        foreach (var each in new[] { "char", "charlarge" })
            Downloaded.Put(each + "/110000", version: "1", new(Name, Figure.BundleKind, figure), new(Atlas.PageName(Name, 0), Atlas.PageKind, OnePixel()));
        var loads = 0;
        StandingFigure hero = new(scale) { OnLoaded = () => loads++ };
        hero.Show("110000", weapon: Global.WTYPE_SWORD);
        World.Root.Add(hero);
        Assert.That(hero.LengthOf("Idle"), Is.Zero, "no frame waits until the figure is loaded");
        WaitUntil(() => hero.LengthOf("Idle") > 0);
        Assert.That(hero.LengthOf("Idle"), Is.EqualTo(1));
        Assert.That(loads, Is.EqualTo(1));

        List<string> log = [];
        Log.Sink = (_, text) => log.Add(text);
        DataMgr.Instance.CheckDicAssets(); // writes the open bundles and their users to the log
        DataMgr.Instance.UnloadDicAssetsForce();
        Assert.That(log[0], Is.EqualTo($"{folder} [ 110000 ] : 1"));
    }

    [Test]
    public void Missing_broken_and_badly_named_bundles_are_null()
    {
        AssetCache cache = new("bg/");
        File.WriteAllText(Path.Combine(Downloads.Folder, "AssetBundles/bg/b.abpk"), "<html>");
        Downloads.Forget("bg/c");
        foreach (var name in new[] { "b", "c", "d", "../../a", "", null })
            Assert.That(cache.Take(name), Is.Null, name);
        Assert.That(Downloads.HasVersion("bg/b") || Downloads.HasFile("bg/b"), Is.False, "the file is deleted too: after a crash the preferences may still hold its version");
    }

    [Test]
    public void A_bundle_that_was_taken_too_early_opens_after_its_download()
    {
        AssetCache cache = new("bg/", awaitsDownload: true);
        Assert.That(cache.Take("d"), Is.Null);
        Downloaded.Put("bg/d", version: "1");
        cache.OpenMissing();
        Assert.That(cache["d"], Is.Not.Null);
    }

    /// <summary>
    /// During the first hour pictures arrive while the game runs. A field is shown first with a placeholder, then with its picture. Each counts as a use,
    /// so the bundle must stay open when only one of them is returned.
    /// </summary>
    [Test]
    public void Returning_a_placeholder_doesnt_close_the_real_bundle()
    {
        var assets = DataMgr.Instance;
        assets.GetSpriteBG("late"); // the placeholder
        Downloaded.Put("bg/late", version: "1", PictureItem("late01"));
        assets.GetSpriteBG("late");
        assets.UnloadAssetBG("late");
        for (var i = 0; i < 4; i++)
            assets.UnloadAssetBG("a"); // enough returns for the two sweeps that close an unused bundle
        World.RunFrames(2);
        Assert.That(assets.GetSpriteBGBack("late"), Is.Not.Null);
    }

    [Test]
    public void A_background_is_shown_as_soon_as_it_is_downloaded()
    {
        Image? shown = null;
        var screen = World.Root.Add(new Node());
        screen.Attach(new HomePlace("late", picture => shown = picture));
        World.RunFrames(2);
        Assert.That(shown, Is.Null);
        Downloaded.Put("indexbg/late", version: "1", PictureItem("late"));
        World.RunFrames(2 * World.FrameRate);
        Assert.That(shown, Is.Not.Null);
        screen.Active = false;
        Assert.That(shown, Is.Null);
    }

    /// <summary>Fields are read before they are shown. Home and a window may show the same one at once, so they must share its weather picture.</summary>
    [Test]
    public void The_weather_of_a_place_can_be_read_again()
    {
        using OpenBundle place = new(new(Bundle.Pack([PictureItem(Weather.Prefix + "rain")])));
        place.ReadPictures();
        Assert.That(place.Weather, Is.Not.Null.And.SameAs(place.Weather), "the second reading returns the same picture");
    }

    /// <summary>The preferences keep the version of the list times 100, plus the number of refusals (3 at most), or 5 for a complete pack.</summary>
    [Test]
    public void A_download_pack_is_offered_until_refused_or_complete()
    {
        AssetPack pack = new("pack", list => list.items);
        Assert.That(pack.UpdateState(), Is.EqualTo(Global.DOWNLOAD_INIT), "unknown before the list was checked");

        CheckList(version: 3, hash: "2");
        ExpectState(Global.DOWNLOAD_NEED, preference: 0);
        Assert.That(Downloads.HasVersion("bg/a"));
        pack.Refuse();
        ExpectState(Global.DOWNLOAD_SKIPPED, preference: 301);
        Assert.That(Downloads.HasVersion("bg/a"), Is.False, "old pictures may not fit the new tables");
        for (var i = 0; i < 3; i++)
            pack.Refuse();
        ExpectState(Global.DOWNLOAD_SKIPPED, preference: 303);

        CheckList(version: 4, hash: "2");
        ExpectState(Global.DOWNLOAD_NEED, preference: 303);
        pack.Refuse();
        ExpectState(Global.DOWNLOAD_SKIPPED, preference: 401);

        Downloaded.Put("bg/a", version: "2");
        CheckList(version: 4, hash: "2");
        ExpectState(Global.DOWNLOAD_DONE, preference: 405);
        CheckList(version: 4, hash: "3");
        pack.Refuse();
        ExpectState(Global.DOWNLOAD_NEED, preference: 405); // it was complete once, so it is offered each time
        Assert.That(Downloads.HasVersion("bg/a"), "the list has the same version as the complete pack, so the old picture still fits the tables");

        void CheckList(int version, string hash) => pack.FindMissing(new() { AssetVersion = version, items = [new() { Name = "bg/a", HashVersion = hash }] });

        void ExpectState(int state, int preference)
        {
            Assert.That(pack.UpdateState(), Is.EqualTo(state));
            Assert.That(Preferences.GetInt("pack"), Is.EqualTo(preference));
        }
    }
}
