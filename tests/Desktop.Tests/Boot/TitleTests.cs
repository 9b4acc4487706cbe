using System.Diagnostics;
using Content.Tables;
using Engine;
using Game;
using Server;

namespace Desktop.Tests;

/// <summary>The title scene before the real game server, on roads that players take.</summary>
public class TitleTests
{
    string folder = "";
    LocalServer server = null!;
    Host host = null!;
    readonly List<string> logged = [];

    [SetUp]
    public void Begin()
    {
        folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        Log.Sink = (_, text) => { lock (logged) logged.Add(text); };
        BuiltIn.Install();
        server = LocalServer.Start(folder + "/server");
        host = new();
        OpenProgram();
    }

    [TearDown]
    public void End()
    {
        CloseProgram();
        host.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void OpenProgram()
    {
        World.Reset();
        Preferences.Open(folder + "/preferences.json");
        (SaveFile.Folder, Downloads.Folder) = (folder, folder + "/downloads");
        (Global.PRE_URL, Global.PRE_URL_ASSET, Global.bForceQuit) = (server.Address, host.Address, false);
        Services.Connect(server.Address);
        Scenes.Register("MainSceneQorin", () => new MainMgr());
        Scenes.Register("GameScene", () => new Node());
        Scenes.Load("MainSceneQorin");
        World.RunFrames(2);
    }

    static void CloseProgram()
    {
        World.End();
        SaveFile.Close();
    }

    [Test]
    public void A_new_player_gets_into_the_game_and_returns_at_once()
    {
        Click("login_guest");
        Click("down_ok");
        Until(() => Scenes.Current == "GameScene");
        CloseProgram();
        OpenProgram();
        Click("login_start");
        var watch = Stopwatch.StartNew();
        var frames = Clock.Frame;
        Until(() => Scenes.Current == "GameScene");
        TestContext.Out.WriteLine($"{watch.Elapsed.TotalSeconds:0.00} s, {Clock.Frame - frames} frames");
    }

    static void Click(string key)
    {
        Button? button = null;
        Until(() => (button = World.Root.Tree().OfType<Button>().FirstOrDefault(button => button.IsLive && button.Key == key)) != null);
        World.RunFrames(3);
        Input.Tap(button!);
        World.RunFrames(3);
    }

    static void Until(Func<bool> condition)
    {
        for (var end = Environment.TickCount64 + 20000; !condition(); World.RunFrames(1))
        {
            if (Environment.TickCount64 > end)
                Assert.Fail("the start hangs at: " + string.Join(" | ", World.Root.Tree().OfType<Label>().Where(label => label.IsLive).Select(label => label.Text)));
            Thread.Sleep(1);
        }
    }
}
