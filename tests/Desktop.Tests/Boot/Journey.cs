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

    /// <summary>Adds a provider to the server's settings, with which this account signs in in the browser.</summary>
    protected void OfferSignInAs(string account)
    {
        provider ??= new();
        provider.Person = account;
        Device.OpenAddress = provider.Browse;
        File.WriteAllText(testFolder + "/server/server.json", $$"""{"Providers":[{{Json.Write(provider.Entry)}}]}""");
    }

    protected void RemoveProviders() => File.Delete(testFolder + "/server/server.json");

    protected string deviceFolder = "";

    /// <summary>Folder of the test, with those of all devices and of the server.</summary>
    string testFolder = "";

    [SetUp]
    public void Begin()
    {
        testFolder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        failures.Clear();
        Log.Sink = (_, text) =>
        {
            if (text.Contains("\" failed: ")) // a part of the engine's message, after the name of the component
                failures.Enqueue(text);
        };
        BuiltIn.Install();
        server = LocalServer.Start(testFolder + "/server");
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
        Directory.Delete(testFolder, recursive: true);
        Assert.That(failures, Is.Empty);
    }

    protected static void CloseProgram()
    {
        World.End();
        SaveFile.Close();
    }

    /// <summary>Sets whether the server is the one inside the program, without other players.</summary>
    protected void SetOwnServer(bool isOwn)
    {
        Global.HasOwnServer = isOwn;
        SetSignIn(works: true); // the sign-in depends on it
    }

    /// <summary>Lets a sign-in fail at the title, as a known player gets the choice of accounts only then.</summary>
    protected void OpenChoiceOfAccounts()
    {
        SetSignIn(works: false);
        Click("all_ok");
        SetSignIn(works: true);
    }

    void SetSignIn(bool works)
        => Services.SignIn = new ServerSignIn(server.Address + (works ? "" : "/nowhere"), isShared: !Global.HasOwnServer);

    /// <summary>Saves progress that the server doesn't know yet.</summary>
    protected static void PlayTo(long stage)
    {
        DataMgr.playData.Stage = stage;
        TimeUtils.SetNetworkTime(TimeUtils.DT_Now.AddSeconds(60)); // so the save file is newer than the server's state
        ConnectDBMgr.UpdateDataAndTime();
    }

    /// <summary>The scene after the title. Most tests need no real game there.</summary>
    protected virtual Node MakeGame() => new();

    protected void OpenProgram(string device = "device")
    {
        deviceFolder = $"{testFolder}/{device}";
        Directory.CreateDirectory(deviceFolder);
        BackgroundJob.Finish(); // otherwise those of the program before would go on in this one
        World.Reset();
        Preferences.Open(deviceFolder + "/preferences.json");
        (SaveFile.Folder, Downloads.Folder) = (deviceFolder, deviceFolder + "/downloads");
        (Global.PRE_URL, Global.PRE_URL_ASSET) = (host.Address, host.Address);
        Services.Connect(server.Address, isShared: !Global.HasOwnServer);
        GameScenes.Register();
        Scenes.Register(GameScene.Name, MakeGame);
        Scenes.Load(GameScenes.Title);
    }

    protected static IEnumerable<string> Texts => UiDriver.Texts;

    protected static bool IsShown(string key) => Texts.Contains(LocalizationText.GetText(key));

    /// <param name="seconds">Length of each frame. With longer ones the game's timeouts and retries come sooner.</param>
    protected static void UntilShown(string key, double seconds = 1.0 / World.FrameRate) => Until(() => IsShown(key), seconds);

    protected static void Click(string key) => Click(key, () => [World.Root]);

    protected static void ClickIn<T>(string key) where T : Node
        => Click(key, () => World.Root.Tree().OfType<T>().Where(part => part.IsLive));

    /// <summary>Presses the button with this text as soon as it appears.</summary>
    /// <param name="parts">Returns the parts of the screen where it can be.</param>
    static void Click(string key, Func<IEnumerable<Node>> parts)
    {
        Until(() => UiDriver.Find(key, parts()) != null);
        var button = UiDriver.Find(key, parts())!;
        World.RunFrames(10); // until its window stands still
        Until(() => !CoverMgr.IsCoverOn()); // a request may have begun meanwhile
        Finger.Press(button);
    }

    /// <summary>Signs in as a new guest at the title, and enters the game with all downloads.</summary>
    protected static void EnterAsGuest()
    {
        Click("login_guest");
        Click("down_ok");
        UntilGame();
    }

    /// <summary>Signs in at the title with an account of the browser, and enters the game.</summary>
    protected void EnterWithAccount(string account)
    {
        OfferSignInAs(account);
        Click("all_login");
        Click("login_google");
        Until(() => Scenes.Current == GameScene.Name || UiDriver.Find("down_ok") != null);
        if (UiDriver.Find("down_ok") != null)
            Click("down_ok");
        UntilGame();
    }

    /// <summary>Waits for the game.</summary>
    /// <returns>Whether the opening story was shown on the way.</returns>
    protected static bool WatchOpeningUntilGame()
    {
        var isOpeningShown = false;
        Until(() =>
        {
            isOpeningShown |= Texts.Contains(Host.OpeningStory);
            return Scenes.Current == GameScene.Name;
        });
        return isOpeningShown;
    }

    protected static void UntilGame() => Until(() => Scenes.Current == GameScene.Name);

    /// <param name="seconds">Length of each frame. With longer ones the game's timeouts and retries come sooner.</param>
    protected static void Until(Func<bool> condition, double seconds = 1.0 / World.FrameRate)
    {
        for (var frames = 0; !condition(); frames++)
        {
            Assert.That(frames, Is.LessThan(60_000), () => "the start hangs at " + string.Join(" | ", Texts)); // a minute, on a busy machine longer
            Thread.Sleep(1);
            World.RunFrames(1, seconds);
        }
    }
}
