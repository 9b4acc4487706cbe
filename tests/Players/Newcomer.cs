using System.Collections;
using System.Collections.Concurrent;
using Content.Tables;
using Engine;
using Game;
using Server;

namespace Players;

/// <summary>
/// A new player, signed in at a game server of his own, with all tables and a save file. Time passes only in frames that the test runs.
/// Disposing it deletes all its files.
/// </summary>
sealed partial class Newcomer : IDisposable
{
    /// <summary>Milliseconds to wait for a reply, as long as the game's own timeout.</summary>
    const int ReplyTimeout = 60_000;

    /// <summary>
    /// When the game begins: noon of a Monday in the game's time zone. A fixed date is needed because
    /// modes follow the calendar, and a new day brings mails, gifts and new rounds.
    /// </summary>
    static readonly DateTime Noon = new(2027, 1, 4, 3, 0, 0, DateTimeKind.Utc);

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly LocalServer server;

    /// <summary>Texts of the dialogs that requests and other shared code have opened. Those of the game screen aren't among them.</summary>
    public List<string> Messages { get; } = [];

    /// <summary>While this node exists, <see cref="Dialogs"/> adds texts to <see cref="Messages"/> instead of opening them on the game screen.</summary>
    public Node DialogNode { get; private set; } = new();

    public List<string> Errors { get; } = [];

    /// <param name="seed">Seed of all random numbers, of game and server.</param>
    /// <param name="startTime">When the game begins, if not at noon of a Monday.</param>
    /// <param name="willBeKilled">Whether the test kills the program. Its preferences must then be on disk.</param>
    public Newcomer(int seed, DateTime? startTime = null, bool willBeKilled = false)
    {
        World.Reset();
        SetClock(startTime ?? Noon);
        GameRandom.Seed(seed);
        Log.Sink = SortLog;
        server = LocalServer.Start(folder, isListReady: _ => false); // without downloads: the built-in files are enough
        server.Store.Random = new(new Random(seed).Next);
        Preferences.Open(willBeKilled ? PreferencesFile : null);
        Start(server.Address, SignIn());
        Reload();
    }

    /// <summary>Sets the clock of game and server. Minutes of both pass as fast as the frames are run.</summary>
    static void SetClock(DateTime now) => Clock.DeviceTime = () => now.AddSeconds(Clock.TimeWithPauses);

    /// <summary>Starts the program up to the player's sign-in.</summary>
    /// <param name="url">Address under which the game reaches its server: that of the server itself, or of a <see cref="LossyConnection"/>.</param>
    void Start(string url, IEnumerator signIn)
    {
        var address = server.Address;
        // All requests need this server's address: at the usual one a game that runs on this machine would answer.
        Global.PRE_URL = url;
        Global.PRE_URL_ASSET = address;
        Services.SignIn = new ServerSignIn(address);
        Services.Chat = (listener, token) => new ServerChat(address, token, listener);
        BuiltIn.Install();
        Preferences.SetInt("updateall", DataMgr.UPDATE_ALL); // otherwise the game screen resets the preferences, as at a first start
        SaveFile.Folder = folder;
        SaveFile.Prepare();
        Global.bForceQuit = false;
        CoverMgr.CoverReset();
        SingleMgr.Instance.Init(); // sets the device's ID, which requests send
        DialogNode = World.Root.Add(new Node());
        Dialogs.Register(DialogNode, (message, _, _) => Messages.Add(message));
        Finish(DialogNode.Run(signIn));
    }

    /// <summary>Loads the player's state from the server, as a start does.</summary>
    /// <param name="usesSaveFile">Whether progress of the save file wins if that is newer.</param>
    public void Reload(bool usesSaveFile = false)
    {
        DataMgr.ResetAllValuemgr();
        Finish(SingleMgr.Instance.Run(Load(usesSaveFile)));
    }

    static IEnumerator SignIn()
    {
        yield return Services.SignIn.SignInAsGuest();
        yield return RenewToken();
    }

    static IEnumerator RenewToken()
    {
        DataMgr.Instance.RefreshUserToken();
        while (DataMgr.Instance.iRefreshUserToken == DataMgr.N_Loading)
            yield return null;
    }

    /// <summary>Requests that the server has answered: path and error code, 0 for none.</summary>
    public ConcurrentQueue<(string Path, int Code)> Answered { get; } = [];

    public LocalServer Server => server;

    /// <summary>Sorts the log into errors and requests. The server logs from its own threads.</summary>
    void SortLog(string kind, string text)
    {
        var isImplausible = text.StartsWith(RequestContext.ImplausiblePrefix, StringComparison.Ordinal); // the server must never doubt a player who doesn't cheat
        if (kind == "ERROR" || isImplausible)
            lock (Errors)
                Errors.Add(text);
        else if (text.StartsWith(ApiPrefix, StringComparison.Ordinal))
        {
            var words = text.Split(' '); // path, player, error code, and more
            if (words.Length >= 3 && int.TryParse(words[2], out var code))
                Answered.Enqueue((words[0][(ApiPrefix.Length - 1)..], code)); // the path keeps the last "/" of the prefix
        }
    }

    const string ApiPrefix = "/api/v14/";

    /// <summary>Whether the save file was newer than the server's state when the player was loaded.</summary>
    bool isSaveFileNewer;

    IEnumerator Load(bool usesSaveFile)
    {
        Request<JsonConstData> constants = new(Global.URL_ConstInfo);
        yield return constants.Send();
        DataMgr.constData = constants.Reply!.ToSConstData();
        Request<JsonSystemData> tables = new(Global.URL_SystemInfo);
        yield return tables.Send();
        yield return DataMgr.LoadSystemData(tables.Reply!);
        yield return UnconfirmedRequests.Send(FailureTexts.None);
        Request<JsonAllData> player = new(Global.URL_PlayData);
        yield return player.Send();
        yield return DataMgr.LoadPlayData(player.Reply!, ignoresSaveFile: !usesSaveFile, isNewer => isSaveFileNewer = isNewer);
        Request<JsonCharAchPlayData> trophies = new(Global.URL_CharAchRefreshAll);
        yield return trophies.Send();
        DataMgr.LoadCharAchPlayData(trophies.Reply!.items);
    }

    /// <summary>The game screen without stories and tutorials, which would wait for the player's touch.</summary>
    public static GameUIMgr MakeScreen()
    {
        var screen = GameScene.Make();
        screen.Managers.Find<AdvConnectMgr>()!.Remove();
        return screen;
    }

    /// <summary>Sets a hero's level with the stats that belong to it, without a price.</summary>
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

    /// <summary>Runs frames until the work is done, with so little time in each that the game hardly moves on.</summary>
    public static void Finish(Work work)
    {
        var end = Environment.TickCount64 + ReplyTimeout;
        while (!work.IsDone)
        {
            if (Environment.TickCount64 > end)
                throw new TimeoutException("The work isn't done after a minute");
            WaitForAnswers();
            World.RunFrames(1, seconds: 0.01);
        }
    }

    /// <summary>
    /// Blocks until all requests and background work are done. No game time passes, so a seed gives the same result however busy the machine is.
    /// </summary>
    public static void WaitForAnswers()
    {
        SpinWait.SpinUntil(() => !WebRequest.IsAnyUnanswered, ReplyTimeout);
        BackgroundJob.Finish();
    }
}
