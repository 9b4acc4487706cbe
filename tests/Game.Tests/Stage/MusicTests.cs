using Engine;

namespace Game.Tests.Stage;

/// <summary>Screens and stories can ask for music at any time, but only one track may play.</summary>
public class MusicTests
{
    readonly List<string> log = [];

    static BGMMgr Player => BGMMgr.Instance;

    [SetUp]
    public void Start()
    {
        World.Reset();
        log.Clear();
        Log.Sink = (_, text) => log.Add(text);
        Preferences.Open(null);
        Downloads.Folder = Directory.CreateTempSubdirectory().FullName;
        foreach (var name in new[] { "index", "kano", "battle1", "battle2", "storm" })
            Downloaded.Put("bgm/" + name, version: "1", TrackItem(name));
    }

    [TearDown]
    public void DeleteFolder()
    {
        World.Reset();
        Directory.Delete(Downloads.Folder, recursive: true);
    }

    internal static BundleItem TrackItem(string name) => ReadTrack().ToItem(name);

    /// <summary>A track that repeats its first 9,000 samples.</summary>
    internal static Track ReadTrack()
    {
        using MemoryStream coin = new();
        typeof(MusicTests).Assembly.GetManifestResourceStream("coin.ogg")!.CopyTo(coin);
        return new(coin.ToArray(), LoopStart: 0, LoopEnd: 9000);
    }

    /// <summary>The bundle is megabytes large, and would be read for each missing track.</summary>
    [Test]
    public void Asking_for_music_doesnt_open_the_special_dungeons_bundle()
    {
        Downloaded.Put("spdungeon", version: "1", TrackItem("archive"));
        var assets = DataMgr.Instance;
        assets.UnloadSpDungeonForce();
        Assert.That(assets.GetLoopBGM("archive"), Is.Null);
        assets.GetAtlasSpDungeon(0); // opens the bundle
        Assert.That(assets.GetLoopBGM("archive")?.LoopEnd, Is.EqualTo(9000));
        assets.UnloadSpDungeonForce();
    }

    /// <summary>At the very first start the stand-in, the music of a battle, can be made before the theme.</summary>
    [Test]
    public void The_theme_has_no_stand_in()
    {
        AtomicFile.Write(Downloads.Folder + "/built-in/Dummy/bgm.abpk", Bundle.Pack([TrackItem("bgm")]));
        Resources.Add(Downloads.Folder + "/built-in");
        Player.PlayMainBGM(fadetime: 0);
        Resources.Discard("Dummy/bgm");
        Assert.That(Music.IsPlaying, Is.False);
    }

    static readonly Dictionary<string, Action> Requests = new()
    {
        ["home"] = () => Player.PlayIndexBGM(fadetime: 0.5f),
        ["battle"] = () => Player.PlayBattleBGM(fadetime: 0.5f),
        ["stop"] = () => Player.StopBGM(fadetime: 0),
        ["stage 1"] = () => Player.SetBattleBGM("battle1", fadetime: 0.5f),
        ["stage 2"] = () => Player.SetBattleBGM("battle2", fadetime: 0.5f),
        ["story kano"] = () => Player.PlayScenarioBGM("kano", fadetime: 0),
        ["story storm"] = () => Player.PlayScenarioBGM("storm", fadetime: 1),
        ["story quiet"] = () => Player.StopScenarioBGM(fadetime: 1),
        ["story ends"] = () => Player.EndScenarioBGM(fadetime: 0),
    };

    /// <param name="track">The track that plays after the requests; "" for silence.</param>
    [TestCase("home, home", "index")]
    [TestCase("home, stage 1", "index", TestName = "a battle's music waits for the battle")]
    [TestCase("stage 1, home, stage 2, battle", "battle2")]
    [TestCase("stage 1, battle, stage 2", "battle2")]
    [TestCase("stage 1, battle, stop", "")]
    [TestCase("home, stop, home", "index", TestName = "what was stopped begins again")]
    [TestCase("stage 1, battle, story storm, home, stage 2", "storm", TestName = "a story keeps the music")]
    [TestCase("stage 1, battle, story kano, home, story ends", "index", TestName = "after a story the last request counts")]
    [TestCase("stage 1, battle, story storm, story quiet, stage 2, story ends", "battle2")]
    [TestCase("stage 1, battle, story quiet", "", TestName = "a story can begin in silence")]
    [TestCase("stage 1, battle, story ends", "battle1")]
    public void The_last_request_for_music_plays(string requests, string track)
    {
        foreach (var request in requests.Split(", "))
            Requests[request]();
        Assert.That((Player.PlayingName, Music.IsPlaying), Is.EqualTo((track, track != "")));

        World.RunFrames(60); // until everything has faded out
        log.Clear();
        DataMgr.Instance.CheckDicAssets(); // logs each open bundle with the number of its users
        var inUse = log.Where(line => line.StartsWith("bgm") && !line.EndsWith(" 0") && !line.Contains("index")); // "index" always stays open
        string[] expected = track is "" or "index" ? [] : [$"bgm [ {track} ] : 1"];
        Assert.That(inUse, Is.EqualTo(expected), "what faded out was given back");
    }
}
