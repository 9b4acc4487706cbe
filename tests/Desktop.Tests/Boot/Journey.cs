using System.Collections.Concurrent;
using Content.Tables;
using Engine;
using Game;
using Server;

namespace Desktop.Tests;

/// <summary>Base of tests with the whole program and a real game server. They use it as players do: by visible texts and clicks.</summary>
public abstract class Journey
{
    LocalServer server = null!;

    private protected Host host = null!;

    /// <summary>Exceptions in calls of components. The engine logs them and goes on, so a test wouldn't notice them otherwise.</summary>
    readonly ConcurrentQueue<string> failures = [];

    Provider? provider;

    /// <summary>Account that signs in in the browser. Setting it also enters a provider; before that the server offers no sign-in with one.</summary>
    protected string Person
    {
        set
        {
            provider ??= new();
            provider.Person = value;
            Device.Open = provider.Browse;
            File.WriteAllText(folders + "/server/server.json", $$"""{"Providers":[{{Json.Write(provider.Entry)}}]}""");
        }
    }

    /// <summary>Removes the providers from the server's settings.</summary>
    protected void DropProviders() => File.Delete(folders + "/server/server.json");

    /// <summary>Folder of the program on the device that is used.</summary>
    protected string folder = "";

    string folders = "";

    [SetUp]
    public void Begin()
    {
        folders = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        failures.Clear();
        Log.Sink = (_, text) =>
        {
            if (text.Contains("\" failed: "))
                failures.Enqueue(text);
        };
        BuiltIn.Install();
        server = LocalServer.Start(folders + "/server");
        host = new(server.Address);
        OpenProgram();
    }

    [TearDown]
    public void End()
    {
        CloseProgram();
        provider?.Dispose();
        provider = null;
        host.Dispose();
        server.Dispose();
        (Global.bForceQuit, Global.HasOwnServer, AsteriskCode.IsRedirect) = (false, false, false);
        Downloads.TryLink = null;
        Directory.Delete(folders, recursive: true);
        Assert.That(failures, Is.Empty);
    }

    protected static void CloseProgram()
    {
        World.End();
        SaveFile.Close();
    }

    /// <summary>Whether the server is the one inside the program, without other players.</summary>
    protected bool IsOwn
    {
        set
        {
            Global.HasOwnServer = value;
            LoseSignIn(false);
        }
    }

    /// <summary>Makes sign-in fail, or work again. While it fails, the game can only be entered through the choice of accounts.</summary>
    protected void LoseSignIn(bool on)
        => Services.SignIn = new ServerSignIn(server.Address + (on ? "/nowhere" : ""), isShared: !Global.HasOwnServer);

    /// <summary>Saves progress that the server doesn't know yet.</summary>
    protected static void PlayTo(long stage)
    {
        DataMgr.playData.Stage = stage;
        TimeUtils.SetNetworkTime(TimeUtils.DT_Now.AddSeconds(60));
        ConnectDBMgr.UpdateDataAndTime();
    }

    /// <summary>The scene after the title. Most tests need no real game there.</summary>
    protected virtual Node MakeGame() => new();

    protected void OpenProgram(string device = "device")
    {
        folder = $"{folders}/{device}";
        Directory.CreateDirectory(folder);
        World.Reset();
        Preferences.Open(folder + "/preferences.json");
        (SaveFile.Folder, Downloads.Folder) = (folder, folder + "/downloads");
        (Global.PRE_URL, Global.PRE_URL_ASSET) = (host.Address, host.Address);
        Services.Connect(server.Address, Global.HasOwnServer ? new Dictionary<string, string>() : null);
        GameScenes.Register();
        Scenes.Register("GameScene", MakeGame);
        Scenes.Load(GameScenes.Title);
    }

    protected static IEnumerable<string> Texts => UiDriver.Texts;

    protected static void Click(string key) => Click(key, () => [World.Root]);

    protected static void ClickIn<T>(string key) where T : Node
        => Click(key, () => World.Root.Tree().OfType<T>().Where(part => part.IsLive));

    static void Click(string key, Func<IEnumerable<Node>> parts)
    {
        Button? button = null;
        Until(() => (button = UiDriver.Find(key, parts())) != null);
        World.RunFrames(10); // until its window stands still
        Until(() => !CoverMgr.IsCoverOn()); // a request may have begun meanwhile
        Finger.Press(button!);
    }

    protected static void UntilGame() => Until(() => Scenes.Current == "GameScene");

    protected static void Until(Func<bool> condition, double seconds = 1.0 / 30)
    {
        for (var end = Environment.TickCount64 + 60_000; !condition(); World.RunFrames(1, seconds))
        {
            Assert.That(Environment.TickCount64, Is.LessThan(end), () => "the start hangs at " + string.Join(" | ", Texts));
            Thread.Sleep(1);
        }
    }
}
