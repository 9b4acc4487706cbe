using Engine;

namespace Server.Tests;

/// <summary>Base of tests with a server in an empty folder, whose clock the test sets.</summary>
abstract class ServerFixture
{
    protected string Folder { get; private set; } = "";
    protected LocalServer Server { get; set; } = null!;
    protected List<string> Lines { get; } = [];

    /// <summary>The server's time. It begins on a Wednesday, in the middle of a day of the game's time zone.</summary>
    protected DateTime Now { get; set; }

    [SetUp]
    public void Start()
    {
        Folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        Now = new(2031, 3, 5, 6, 0, 0);
        Clock.Device = () => Now;
        Lines.Clear();
        Log.Sink = (_, text) => { lock (Lines) Lines.Add(text); };
        Open();
    }

    void Open()
    {
        Server = LocalServer.Start(Folder);
        Server.Store.IsShared = true;
    }

    [TearDown]
    public void Stop()
    {
        Server.Dispose();
        Clock.Reset();
        Directory.Delete(Folder, recursive: true);
    }

    /// <summary>Changes the client's player on the server.</summary>
    protected void Change(Client client, Action<Player> change) => Server.Store.InTransaction(() =>
    {
        var user = Server.Store.UserOf(client.Token);
        var player = Server.Store.PlayerOf(user)!;
        change(player);
        Server.Store.Save(user, player);
    });

    protected void Restart()
    {
        Server.Dispose();
        Open();
    }
}
