using Engine;
using Game;

namespace Server.Tests;

/// <summary>Base of tests with a server in an empty folder, whose clock the test sets.</summary>
abstract class ServerFixture
{
    protected string Folder { get; private set; } = "";
    protected LocalServer Server { get; set; } = null!;

    protected List<string> LogLines { get; } = [];

    /// <summary>The server's time. It begins on a Wednesday, in the middle of a day of the game's time zone.</summary>
    protected DateTime Now { get; set; }

    [SetUp]
    public void Start()
    {
        Folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        Now = new(2031, 3, 5, 6, 0, 0);
        Clock.DeviceTime = () => Now;
        LogLines.Clear();
        Log.Sink = (_, text) => { lock (LogLines) LogLines.Add(text); };
        Open();
    }

    void Open()
    {
        Server = LocalServer.Start(Folder);
        Server.Store.IsShared = true; // only a shared server refuses values that can't be true
    }

    [TearDown]
    public void Stop()
    {
        Server.Dispose();
        Clock.Reset();
        Directory.Delete(Folder, recursive: true);
    }

    protected int DungeonOfToday => DungeonOpenAt(Now);

    protected static int DungeonOpenAt(DateTime now)
        => Array.Find(MasterData.Tables.dgTypeDatas!, dungeon => (dungeon.OpenDays & Calendar.WeekdayFlag(Calendar.DayOf(now))) != 0)!.ID;

    /// <summary>The body of a first entry into the event dungeon. The game sends the number of entries that it has; the server counts them itself.</summary>
    protected static jIdLvBody EventDungeonEntry => new(5);

    /// <summary>The body of a request that buys one piece of a product.</summary>
    /// <param name="row">ID of the product in the shop's table.</param>
    protected static jIdLvBody Purchase(int row) => new(row, dataLv: 1);

    /// <summary>The game's report of a boss challenge.</summary>
    /// <param name="hero">The hero who is shown in the ranking.</param>
    protected static jIdLvCharBody BossResult(int hero, int score, params int[] party) => new() { dataId = hero, dataLv2 = score, BattleChar = party };

    /// <summary>The game's report of an arena fight.</summary>
    protected static jIdLvDescBody ArenaResult(int rival, bool isWon = true) => new() { dataId = rival, dataLv = isWon ? 2 : 1 };

    protected void Change(Client client, Action<Player> change) => Server.Store.InTransaction(() =>
    {
        var user = Server.Store.UserOf(client.Token);
        var player = Server.Store.LoadPlayer(user)!;
        change(player);
        Server.Store.Save(user, player);
    });

    protected Player StateOf(Client client)
    {
        Player? player = null;
        Server.Store.InTransaction(() => player = Server.Store.LoadPlayer(Server.Store.UserOf(client.Token)));
        return player!;
    }

    /// <summary>Checks that the server has believed all reports of the game.</summary>
    protected void ExpectNoDoubts() => Assert.That(LogLines, Has.None.Contains(RequestContext.ImplausiblePrefix));

    /// <summary>Changes the settings of the running server.</summary>
    protected void Configure(ServerSettings settings) => File.WriteAllText(Path.Combine(Folder, "server.json"), Json.Write(settings));

    protected void Restart()
    {
        Server.Dispose();
        Open();
    }
}
