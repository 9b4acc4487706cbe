using System.IO.Compression;
using System.Net;
using System.Text;
using Engine;

namespace Game.Tests.Core;

/// <summary>Exchanges with a server that answers what the test has laid out.</summary>
public class RequestTests
{
    const string Good = "{\"serverTime\":\"2026-05-04 03:02:01\"}";

    readonly List<string> dialogs = [], requests = [];
    readonly Queue<string?> replies = [];
    Action? button;
    HttpListener server = null!;
    Node root = null!;

    [SetUp]
    public void Start()
    {
        World.Reset();
        dialogs.Clear();
        requests.Clear();
        replies.Clear();
        Log.Sink = (_, _) => { };
        Network.IsReachable = true;
        Global.bForceQuit = false;
        GTimeMgr.Clear();
        Dialogs.Current = (message, _, action) => { dialogs.Add(message); button = action; };
        root = World.Root.Add(new Node());
        DataMgr.Instance.SetUserToken("user", "token");
        server = new HttpListener();
        var port = Random();
        server.Prefixes.Add($"http://127.0.0.1:{port}/");
        server.Start();
        Global.PRE_URL = $"http://127.0.0.1:{port}";
        _ = Answer();
    }

    [TearDown]
    public void Stop()
    {
        server.Close();
        Dialogs.Current = Dialogs.InGame;
        Global.bForceQuit = false;
        Global.PRE_URL = null!;
    }

    [Test]
    public void A_good_reply_is_used_once_and_what_was_held_is_given_back()
    {
        replies.Enqueue(Coded(Good));
        DateTime time = default;
        Assert.That(Send(new(Global.URL_Time) { Body = new jIdLvBody { dataId = 3 }, Done = reply => time = reply.ServerDateTime }), Is.EqualTo(End.Done));
        Assert.That(time, Is.EqualTo(new DateTime(2026, 5, 4, 3, 2, 1)));
        Assert.That(requests.Single(), Does.StartWith("POST /api/v14/info/time token {\"body\":"));
        Assert.That(dialogs, Is.Empty);
    }

    [TestCase("", "msg_networkrestart", TestName = "Broken reply: empty")]
    [TestCase("no JSON", "msg_loaddata\n(Parse Error)", TestName = "Broken reply: no JSON")]
    [TestCase("{\"body\":\"abc\"}", "msg_loaddata\n(Parse Error)", TestName = "Broken reply: wrong padding")]
    [TestCase("coded:{}", "msg_loaddata\n(Data Error)", TestName = "Broken reply: a part is missing")]
    [TestCase("{\"errors\":{\"code\":12,\"message\":\"why\"}}", "msg_loaddata\n(12: why)", TestName = "Broken reply: a code nobody handles")]
    public void A_broken_reply_is_tried_again_and_then_told(string reply, string message)
    {
        reply = reply.StartsWith("coded:") ? Coded(reply[6..]) : reply;
        replies.Enqueue(reply);
        replies.Enqueue(reply);
        Assert.That(Send(new(Global.URL_Time) { Tries = 2 }), Is.EqualTo(End.Failed));
        Assert.That((requests.Count, string.Join("|", dialogs)), Is.EqualTo((2, message)));
    }

    [TestCase(4, "error_multicon")]
    [TestCase(11, "banned")]
    [TestCase(15, "error_newclient")]
    public void Some_codes_end_the_game_at_once(int code, string message)
    {
        replies.Enqueue($"{{\"errors\":{{\"code\":{code},\"message\":\"banned\"}}}}");
        Assert.That(Send(new(Global.URL_Time) { Tries = 3 }), Is.EqualTo(End.Fatal));
        Assert.That((requests.Count, dialogs.Single(), Global.bForceQuit, Clock.Scale), Is.EqualTo((1, message, true, 0f)));
        Assert.That(button != null, "the dialog's button ends the program");
    }

    [Test]
    public void A_feature_answers_codes_in_its_own_way()
    {
        replies.Enqueue("{\"errors\":{\"code\":9,\"message\":\"\"}}");
        replies.Enqueue("{\"errors\":{\"code\":7,\"message\":\"\"}}");
        var (poor, back) = (false, new List<int>());
        Request<JsonTimeData> Mail() => new(Global.URL_Time) { Says = { [9] = "error_nomail" }, Reacts = { [7] = () => poor = true }, Failed = back.Add };
        Send(Mail());
        Send(Mail());
        Assert.That((dialogs.Single(), poor), Is.EqualTo(("error_nomail", true)));
        Assert.That(back, Is.EqualTo(new[] { 9, 7 }), "what was paid is given back each time");
    }

    [Test]
    public void Without_a_fresh_token_nothing_is_sent()
    {
        DataMgr.Instance.iRefreshUserToken = DataMgr.N_Fault;
        Assert.That(Send(new(Global.URL_Time)), Is.EqualTo(End.Failed));
        Assert.That((requests.Count, dialogs.Single()), Is.EqualTo((0, "msg_invaliduser")));
    }

    [Test]
    public void It_waits_for_the_network_and_a_running_refresh_also_while_the_game_stands_still()
    {
        Clock.Scale = 0;
        DataMgr.Instance.iRefreshUserToken = DataMgr.N_Loading;
        replies.Enqueue(Coded(Good));
        End? end = null;
        root.Run(new Request<JsonTimeData>(Global.URL_Time) { Ended = e => end = e }.Send());
        World.RunFrames(30);
        Assert.That(requests, Is.Empty);
        DataMgr.Instance.SetUserToken("user", "new");
        Finish(() => end != null);
        Assert.That((end, requests.Single()), Is.EqualTo(((End?)End.Done, "GET /api/v14/info/time new ")));
    }

    [Test]
    public void What_is_held_is_given_back_even_when_using_the_reply_fails()
    {
        replies.Enqueue(Coded(Good));
        Assert.That(Send(new(Global.URL_Time) { Done = _ => throw new InvalidOperationException() }), Is.EqualTo(End.Failed));
    }

    End? Send(Request<JsonTimeData> request)
    {
        End? end = null;
        Request<JsonTimeData> watched = new(Global.URL_Time)
        {
            Body = request.Body,
            Tries = request.Tries,
            Says = request.Says,
            Reacts = request.Reacts,
            Failed = request.Failed,
            Done = request.Done,
            IsComplete = reply => reply.serverTime != "",
            Ended = e => end = e,
        };
        root.Run(watched.Send());
        Finish(() => end != null);
        return end;
    }

    static void Finish(Func<bool> isOver)
    {
        for (var frame = 0; frame < 3000 && !isOver(); frame++)
        {
            World.RunFrames(1, seconds: 0.1);
            Thread.Sleep(1);
        }
        Assert.That(isOver(), "the exchange hangs");
    }

    async Task Answer()
    {
        while (server.IsListening)
        {
            HttpListenerContext context;
            try { context = await server.GetContextAsync(); }
            catch (Exception) { return; }
            using StreamReader body = new(context.Request.InputStream);
            requests.Add($"{context.Request.HttpMethod} {context.Request.RawUrl} {context.Request.Headers["Access-Token"]} {await body.ReadToEndAsync()}");
            var reply = Encoding.UTF8.GetBytes(replies.TryDequeue(out var text) ? text ?? "" : "");
            await context.Response.OutputStream.WriteAsync(reply);
            context.Response.Close();
        }
    }

    static string Coded(string json)
    {
        MemoryStream packed = new();
        using (GZipStream zip = new(packed, CompressionMode.Compress))
            zip.Write(Encoding.UTF8.GetBytes(json));
        return Json.Write(new jBody { body = Cipher.Encrypt(packed.ToArray()) });
    }

    static int Random()
    {
        using System.Net.Sockets.TcpListener free = new(IPAddress.Loopback, 0);
        free.Start();
        return ((IPEndPoint)free.LocalEndpoint).Port;
    }
}
