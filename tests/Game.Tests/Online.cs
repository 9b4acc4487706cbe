using System.Collections.Concurrent;
using System.IO.Compression;
using System.Net;
using System.Text;
using Engine;

namespace Game.Tests;

/// <summary>
/// Base of tests with a signed-in player and a game server that gives the replies prepared by the test, over real connections. Time passes only
/// in <see cref="Pass"/>.
/// </summary>
public abstract class Online
{
    static int port = 21000;

    readonly Queue<string> replies = [];
    HttpListener server = null!;

    /// <summary>Requests that the server got: method, path, token and body.</summary>
    protected List<string> Asked { get; } = [];

    /// <summary>Texts of the dialogs that the player has seen, and the action of the last one's button.</summary>
    protected List<string> Messages { get; } = [];
    protected Action? Button { get; private set; }

    protected ConcurrentQueue<string> Logged { get; } = [];

    /// <summary>A node on which the tests run routines.</summary>
    protected Node Screen { get; private set; } = null!;

    [SetUp]
    public void Connect()
    {
        World.Reset();
        Preferences.Open(null);
        replies.Clear();
        Asked.Clear();
        Messages.Clear();
        Logged.Clear();
        Log.Sink = (_, text) => Logged.Enqueue(text);
        Network.IsReachable = true;
        Global.bForceQuit = false;
        GTimeMgr.Clear();
        CoverMgr.CoverReset();
        Screen = World.Root.Add(new Node());
        Dialogs.OpenOn(Screen, (message, _, action) =>
        {
            Messages.Add(message);
            Button = action;
        });
        DataMgr.Instance.SetUserToken("user", "token");
        for (server = new(); !server.IsListening; port++)
        {
            server = new() { Prefixes = { $"http://127.0.0.1:{port}/" } };
            try { server.Start(); }
            catch (HttpListenerException) { }
        }
        Global.PRE_URL = $"http://127.0.0.1:{port - 1}";
        _ = Serve(server);
    }

    [TearDown]
    public void Disconnect()
    {
        server.Close();
        Global.bForceQuit = false;
        Global.PRE_URL = null!;
    }

    /// <summary>Prepares an encoded reply without an error. Replies are given in the order in which they were prepared.</summary>
    protected void Reply(string json) => ReplyPlain(Coded(json));

    protected static string Coded(string json)
    {
        MemoryStream packed = new();
        using (GZipStream zip = new(packed, CompressionMode.Compress))
            zip.Write(Encoding.UTF8.GetBytes(json));
        return Json.Write(new jBody { body = Cipher.Encrypt(packed.ToArray()) });
    }

    protected void Reply(object record) => Reply(Json.Write(record));

    protected void Refuse(int code, string message = "why")
        => ReplyPlain(Json.Write(new ReqError { errors = new() { code = code, message = message } }));

    /// <summary>Prepares a reply with any text. An empty one means that no answer comes.</summary>
    protected void ReplyPlain(string text) => replies.Enqueue(text);

    /// <summary>Runs frames without game time until the condition holds.</summary>
    protected static void Wait(Func<bool> condition)
    {
        for (var end = Environment.TickCount64 + 60_000; !condition(); World.RunFrames(1, seconds: 0))
        {
            Assert.That(Environment.TickCount64, Is.LessThan(end), "the exchange hangs");
            Thread.Sleep(1);
        }
    }

    protected static void Pass(double seconds) => World.RunFrames((int)Math.Round(seconds * 10), seconds: 0.1);

    async Task Serve(HttpListener server)
    {
        while (true)
        {
            HttpListenerContext call;
            try { call = await server.GetContextAsync(); }
            catch (Exception) { return; } // closed
            using StreamReader body = new(call.Request.InputStream);
            var asked = $"{call.Request.HttpMethod} {call.Request.RawUrl} {call.Request.Headers["Access-Token"]} {await body.ReadToEndAsync()}".TrimEnd();
            lock (replies)
                Asked.Add(asked);
            call.Response.Close(Encoding.UTF8.GetBytes(replies.TryDequeue(out var text) ? text : ""), willBlock: true);
        }
    }
}
