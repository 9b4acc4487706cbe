using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Engine;

namespace Game.Tests;

/// <summary>
/// Base of tests with a signed-in player and a game server, over real connections. The server answers with the replies that the test has
/// prepared. Game time passes only in <see cref="PassTime"/>.
/// </summary>
public abstract class OnlineTests
{
    /// <summary>Each test has its own port: an open connection may still lead to the server of the test before.</summary>
    static int port = 21000;

    readonly Queue<string> replies = [];
    HttpListener? server;

    /// <summary>Requests that the server got: method, path, token and body.</summary>
    protected List<string> Requests { get; } = [];

    /// <summary>Texts of the dialogs that the player has seen.</summary>
    protected List<string> Messages { get; } = [];

    /// <summary>The action of the last dialog's button; null if it only closes the dialog.</summary>
    protected Action? DialogButton { get; private set; }

    protected ConcurrentQueue<string> Logged { get; } = [];

    /// <summary>A node on which the tests run routines.</summary>
    protected Node Screen { get; private set; } = null!;

    [SetUp]
    public void Connect()
    {
        World.Reset();
        Preferences.Open(null);
        replies.Clear();
        Requests.Clear();
        Messages.Clear();
        Logged.Clear();
        Log.Sink = (_, text) => Logged.Enqueue(text);
        Network.IsReachable = true;
        Global.bForceQuit = false;
        GTimeMgr.Clear();
        CoverMgr.CoverReset();
        Screen = World.Root.Add(new Node());
        Dialogs.Register(Screen, (message, _, action) =>
        {
            Messages.Add(message);
            DialogButton = action;
        });
        DataMgr.Instance.SetUserToken("user", "token");
        while (server == null)
        {
            port++;
            HttpListener listener = new() { Prefixes = { $"http://127.0.0.1:{port}/" } };
            try
            {
                listener.Start();
                server = listener;
            }
            catch (HttpListenerException) { } // another program uses this port
        }
        Global.PRE_URL = $"http://127.0.0.1:{port}";
        _ = Serve(server);
    }

    [TearDown]
    public void Disconnect()
    {
        server!.Close();
        server = null;
        Global.bForceQuit = false;
        Global.PRE_URL = null!;
    }

    /// <summary>Lets the game remember a sign-in at this server, so that it can renew the player's token.</summary>
    protected static void RememberSignIn()
    {
        Preferences.SetText("signin.id", "user");
        Services.SignIn = new ServerSignIn(Global.PRE_URL);
    }

    /// <summary>Prepares an encoded reply without an error. Replies are given in the order in which they were prepared.</summary>
    protected void PrepareReply(string json) => PreparePlainReply(ServerReply.Encode(json));

    protected void PrepareReply(object record) => PrepareReply(Json.Write(record));

    protected void PrepareRefusal(eErrorCode code, string message = "server's reason")
        => PreparePlainReply(Json.Write(new ReqError { errors = new() { code = (int)code, message = message } }));

    /// <summary>Prepares a reply with any text. The game takes an empty one for a missing reply.</summary>
    protected void PreparePlainReply(string text) => replies.Enqueue(text);

    /// <summary>Runs frames without game time until the condition holds.</summary>
    protected static void WaitUntil(Func<bool> condition)
    {
        for (var frames = 0; !condition(); frames++)
        {
            Assert.That(frames, Is.LessThan(60_000), "the exchange hangs"); // a minute, on a busy machine longer
            Thread.Sleep(1);
            World.RunFrames(1, seconds: 0);
        }
    }

    protected static void PassTime(double seconds) => World.RunFrames((int)Math.Round(seconds * 10), seconds: 0.1);

    /// <summary>Lets game time pass until the condition holds, for example through the pauses between retries. While a request is open, no game time passes.</summary>
    protected static void PassTimeUntil(Func<bool> condition) => WaitUntil(() =>
    {
        if (!Engine.WebRequest.IsAnyOpen)
            PassTime(0.1);
        return condition();
    });

    async Task Serve(HttpListener server)
    {
        while (true)
        {
            HttpListenerContext context;
            try { context = await server.GetContextAsync(); }
            catch (Exception) { return; } // closed
            using StreamReader body = new(context.Request.InputStream);
            var token = context.Request.Headers["Access-Token"];
            var request = $"{context.Request.HttpMethod} {context.Request.RawUrl} {token} {await body.ReadToEndAsync()}";
            Requests.Add(request.TrimEnd());
            var reply = replies.TryDequeue(out var prepared) ? prepared : "";
            context.Response.Close(Encoding.UTF8.GetBytes(reply), willBlock: true);
        }
    }
}
