using System.Collections;
using System.Collections.Concurrent;
using Content.Tables;
using Engine;
using Game;
using Server;

namespace Players;

/// <summary>
/// A player who has just begun, signed in at a game server of his own, with all tables and a save file. Time passes only when
/// somebody lets it, and with him everything of his is gone.
/// </summary>
sealed partial class Newcomer : IDisposable
{
    /// <summary>In milliseconds: as long as the game itself waits for an answer that stands still.</summary>
    const int Patience = 60_000;

    /// <summary>In the game. What is on there follows the calendar, and a day that ends brings mails, gifts and new rounds.</summary>
    static readonly DateTime Noon = new(2027, 1, 4, 3, 0, 0, DateTimeKind.Utc);

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly LocalServer server;

    /// <summary>The dialogs that the player has seen.</summary>
    public List<string> Said { get; } = [];

    /// <summary>As long as it is there, it hears them in place of the game screen.</summary>
    public Node Ear { get; private set; } = new();

    public List<string> Errors { get; } = [];

    /// <param name="seed">The same one plays the same way.</param>
    /// <param name="first">When he begins, if not at noon of a Monday.</param>
    /// <param name="dies">Its settings lie on disk, as they must when a program will be killed.</param>
    public Newcomer(int seed, DateTime? first = null, bool dies = false)
    {
        World.Reset();
        Begin(first ?? Noon);
        Chance.Seed(seed);
        Log.Sink = Hear;
        server = LocalServer.Start(folder, hasList: _ => false); // no downloads: what he needs is built in
        server.Store.Lot = new(new Random(seed).Next);
        Preferences.Open(dies ? Settings : null);
        Start(server.Address, SignIn());
        Reload();
    }

    /// <summary>For the server too, minutes pass in moments.</summary>
    static void Begin(DateTime now) => Clock.Device = () => now.AddSeconds(Clock.TrueTime);

    /// <summary>The program up to the player's sign-in.</summary>
    /// <param name="line">On which the game reaches its server.</param>
    void Start(string line, IEnumerator signIn)
    {
        var address = server.Address;
        (Global.PRE_URL, Global.PRE_URL_ASSET, Services.SignIn) = (line, address, new ServerSignIn(address)); // a game that runs on this machine would answer otherwise
        Services.Chat = (listener, token) => new ServerChat(address, token, listener);
        BuiltIn.Install();
        Preferences.SetInt("updateall", DataMgr.UPDATE_ALL);
        SaveFile.Folder = folder;
        SaveFile.Prepare();
        Global.bForceQuit = false;
        CoverMgr.CoverReset();
        SingleMgr.Instance.Init(); // this device plays
        Ear = World.Root.Add(new Node());
        Dialogs.OpenOn(Ear, (message, _, _) => Said.Add(message));
        Finish(Ear.Run(signIn));
    }

    /// <summary>Takes over what the server has of the player, as a start does.</summary>
    /// <param name="hasSave">What the save file has is newer.</param>
    public void Reload(bool hasSave = false)
    {
        DataMgr.ResetAllValuemgr();
        Finish(SingleMgr.Instance.Run(Load(hasSave)));
    }

    static IEnumerator SignIn()
    {
        yield return Services.SignIn.SignInAsGuest();
        DataMgr.Instance.RefreshUserToken();
    }

    /// <summary>What the server was asked: path and code of its answer, 0 for a good one.</summary>
    public ConcurrentQueue<(string Path, int Code)> Asked { get; } = [];

    public LocalServer Server => server;

    /// <summary>The server speaks on threads of its own.</summary>
    void Hear(string kind, string text)
    {
        if (kind == "ERROR" || text.StartsWith(Visit.Doubted, StringComparison.Ordinal)) // this is an honest player
            lock (Errors)
                Errors.Add(text);
        else if (text.StartsWith("/api/", StringComparison.Ordinal) && text.Split(' ') is [var path, _, var said, ..] && int.TryParse(said, out var code))
            Asked.Enqueue((path["/api/v14".Length..], code));
    }

    /// <summary>The save file knew more than the server.</summary>
    bool isNewer;

    IEnumerator Load(bool hasSave)
    {
        Request<JsonConstData> constants = new(Global.URL_ConstInfo);
        yield return constants.Send();
        DataMgr.constData = constants.Reply!.ToSConstData();
        Request<JsonSystemData> tables = new(Global.URL_SystemInfo);
        yield return tables.Send();
        yield return DataMgr.LoadSystemData(tables.Reply!);
        yield return Untold.Tell(RequestWords.None);
        Request<JsonAllData> player = new(Global.URL_PlayData);
        yield return player.Send();
        yield return DataMgr.LoadPlayData(player.Reply!, !hasSave, local => isNewer = local);
        Request<JsonCharAchPlayData> trophies = new(Global.URL_CharAchRefreshAll);
        yield return trophies.Send();
        DataMgr.LoadCharAchPlayData(trophies.Reply!.items);
    }

    /// <summary>The game screen without stories and lessons, which wait for somebody who reads them.</summary>
    public static GameUIMgr MakeScreen()
    {
        var screen = GameScene.Make();
        screen.Managers.Find<AdvConnectMgr>()!.Remove();
        return screen;
    }

    /// <summary>Raises a character to a level, for nothing.</summary>
    public static void Train(sCharData hero, int level)
    {
        hero.Level = level;
        hero.CurAtk = DataMgr.CalcCharAtk(hero.BaseAtk, level, hero.ReinStep, hero.BaseStar, hero.CurStar);
        hero.CurDef = DataMgr.CalcCharDef(hero.BaseDef, level, hero.ReinStep, hero.BaseStar, hero.CurStar);
        hero.CurHp = DataMgr.CalcCharHp(hero.BaseHp, level, hero.ReinStep, hero.BaseStar, hero.CurStar);
        hero.CurPrice = DataMgr.CalcCharLvUpPrice(hero.CurStar, level);
    }

    public void StopServer() => server.Dispose();

    public void Dispose()
    {
        World.Reset();
        StopServer();
        SaveFile.Close();
        DataMgr.ForgetPlayer();
        Directory.Delete(folder, true);
    }

    /// <summary>Frames without time until the other side has answered.</summary>
    public static void Finish(Work work)
    {
        for (var end = Environment.TickCount64 + Patience; !work.IsDone; World.RunFrames(1, seconds: 0.01))
        {
            if (Environment.TickCount64 > end)
                throw new TimeoutException("The exchange hangs");
            Thread.Sleep(1);
            WaitForAnswers();
        }
    }

    /// <summary>No frame passes while the server thinks or the disk works: so the same seed brings the same evening, however busy the machine is.</summary>
    public static void WaitForAnswers()
    {
        SpinWait.SpinUntil(() => !WebRequest.IsAnyUnderway, Patience);
        SideJob.Finish();
    }
}
