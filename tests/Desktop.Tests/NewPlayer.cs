/*
 * Surrounds each test of a derived class with a guest who is signed in at a local server, whose
 * files lie in a temporary folder. SignIn resets the shared static state, starts the server,
 * points the game at its address and runs the coroutine Load on a node of the world. Finish drives
 * the frames that Load needs to go on. Leave closes the server and the save file before it deletes
 * the folder that both work in.
 */
using System.Collections;
using Content.Tables;
using Engine;
using Game;
using Server;

namespace Desktop.Tests;

/// <summary>
/// A player who has just begun, signed in at the game's own server, with all tables and the save file in place. Time passes only when
/// the test lets it.
/// </summary>
abstract class NewPlayer
{
    string folder = "";
    LocalServer server = null!;

    /// <summary>The dialogs that the player has seen.</summary>
    protected List<string> Said { get; } = [];

    /// <summary>
    /// Texts logged with the kind "ERROR" since SignIn; Hear drops all other kinds.
    /// </summary>
    protected List<string> Errors { get; } = [];

    [SetUp]
    public void SignIn()
    {
        World.Reset();
        Chance.Seed(1);
        Said.Clear();
        Errors.Clear();
        Log.Sink = (kind, text) => Hear(kind, text);
        folder = Directory.CreateTempSubdirectory().FullName;
        server = LocalServer.Start(folder);
        (Global.PRE_URL, Services.SignIn) = (server.Address, new ServerSignIn(server.Address));
        BuiltIn.Install();
        Preferences.Open(null);
        Preferences.SetInt("updateall", DataMgr.UPDATE_ALL);
        SaveFile.Folder = folder;
        ConnectDBMgr.CreateAllTable();
        Global.bForceQuit = false;
        CoverMgr.CoverReset();
        DataMgr.ResetAllValuemgr();
        SingleMgr.Instance.Init(); // this device plays
        var screen = World.Root.Add(new Node());
        // A dialog is only noted by its message. The callback ignores the other two arguments, so
        // nothing here answers it.
        Dialogs.OpenOn(screen, (message, _, _) => Said.Add(message));
        Finish(screen.Run(Load()));
    }

    void Hear(string kind, string text)
    {
        if (kind == "ERROR")
            Errors.Add(text);
    }

    /// <summary>
    /// Each yield waits for an exchange, so Reply is read only after Send has ended. The order
    /// matters: the sign-in comes before the requests, and the player's data come last.
    /// </summary>
    static IEnumerator Load()
    {
        yield return Services.SignIn.SignInAsGuest();
        DataMgr.Instance.RefreshUserToken();
        Request<JsonConstData> constants = new(Global.URL_ConstInfo);
        yield return constants.Send();
        DataMgr.constData = constants.Reply!.ToSConstData();
        Request<JsonSystemData> tables = new(Global.URL_SystemInfo);
        yield return tables.Send();
        yield return DataMgr.LoadSystemData(tables.Reply!);
        Request<JsonAllData> player = new(Global.URL_PlayData);
        yield return player.Send();
        yield return DataMgr.LoadPlayData(player.Reply!, true, _ => { });
    }

    [TearDown]
    public void Leave()
    {
        World.Reset();
        StopServer();
        SaveFile.Close();
        DataMgr.ForgetPlayer();
        Directory.Delete(folder, true);
    }

    protected void StopServer() => server.Dispose();

    /// <summary>Frames without time until the other side has answered.</summary>
    protected static void Finish(Work work)
    {
        // The limit is 20 seconds of the machine's clock, however much time the frames count. The
        // short sleep leaves the processor to the server.
        for (var end = Environment.TickCount64 + 20000; !work.IsDone; World.RunFrames(1, seconds: 0.01))
        {
            Assert.That(Environment.TickCount64, Is.LessThan(end), "the exchange hangs");
            Thread.Sleep(1);
        }
    }
}
