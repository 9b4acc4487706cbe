using System.Net;
using System.Net.WebSockets;
using System.Text;

namespace Engine.Tests;

/// <summary>Sign-in, push messages and chat over real connections. The test plays the server.</summary>
public class ServiceTests : EmptyWorld, IChatListener
{
    /// <summary>Each test has its own port: an open connection may still lead to the server of the test before.</summary>
    static int port = 20000;

    HttpListener peer = null!;
    string address = "";

    [SetUp]
    public void Open()
    {
        Preferences.Open(null);
        for (; !(peer?.IsListening ?? false); port++)
        {
            address = $"http://127.0.0.1:{port}";
            peer = new();
            peer.Prefixes.Add(address + "/");
            try { peer.Start(); }
            catch (HttpListenerException) { }
        }
    }

    [TearDown]
    public void Close()
    {
        peer.Close();
        peer = null!;
    }

    /// <summary>Answers one request and returns its path and body.</summary>
    async Task<string> Reply(string text)
    {
        var call = await peer.GetContextAsync();
        var body = await new StreamReader(call.Request.InputStream).ReadToEndAsync();
        call.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: true);
        return $"{call.Request.Url!.AbsolutePath} {body}";
    }

    [Test]
    public async Task A_user_is_remembered_until_he_signs_out()
    {
        ServerSignIn signIn = new(address);

        var heard = Reply("""{"userId":"u1","refresh":"r1","token":"t1","expires":""}""");
        var guest = signIn.SignInAsGuest();
        Assert.That(guest.IsDone, Is.False);
        RunUntil(() => guest.IsDone);
        Assert.That(await heard, Does.StartWith("/signin/guest "));
        Assert.That((guest.Value, new ServerSignIn(address).User), Is.EqualTo((new SignInUser("u1", ""), new SignInUser("u1", ""))));

        heard = Reply("""{"userId":"u1","token":"t2"}""");
        string? token = null;
        signIn.RenewToken().Then(answer => token = answer.Value);
        RunUntil(() => token != null);
        Assert.That((token, await heard), Is.EqualTo(("t2", """/signin/token {"refresh":"r1","provider":"","token":"","secret":""}""")));

        _ = Reply("""{"error":"This credential is already associated with a different user account"}""");
        var link = signIn.Link(new("google", "token", "secret"));
        RunUntil(() => link.IsDone);
        Assert.That(link.Error, Is.EqualTo("This credential is already associated with a different user account"));

        // If a token can't be renewed, the player returns to the choice of accounts, and must not lose his account by that.
        heard = Reply("""{"userId":"u1","refresh":"r3","token":"t3"}""");
        var again = signIn.SignInAsGuest();
        RunUntil(() => again.IsDone);
        Assert.That(await heard, Does.Contain("\"refresh\":\"r1\""));

        signIn.ShutDown();
        signIn.SignOut();
        Assert.That(signIn.User, Is.Not.Null);
        new ServerSignIn(address).SignOut();
        Assert.That(signIn.User, Is.Null);
    }

    [Test]
    public void A_sign_in_is_never_used_for_another_server()
    {
        foreach (var part in new[] { "id", "name", "refresh" })
            Preferences.SetText("signin." + part, "older");
        Assert.That(new[] { address, "https://second", address, "" }.Select(server => new ServerSignIn(server, isShared: server != "").User?.Id),
            Is.EqualTo(new[] { "older", null, "older", "older" }), "the account of an older version, which kept no address, belongs to the first server");
    }

    /// <summary>This holds for the server inside the program, which has no other players.</summary>
    [Test]
    public async Task A_guest_account_returns_after_other_sign_ins()
    {
        ServerSignIn signIn = new(address);
        var count = 0;
        foreach (var (way, key) in new (Func<ServiceResult<SignInUser>>, string)[]
        {
            (signIn.SignInAsGuest, ""), (() => signIn.SignIn(new("google", "token", "secret")), ""), (Left(signIn.SignInAsGuest), "r1"),
            (signIn.SignInAsNewcomer, ""), (Stayed(signIn.SignInAsGuest), "r4"), (Left(signIn.SignInAsGuest), "r5"), (Left(signIn.SignInAsGuest, forGood: true), "r3"),
        })
        {
            var heard = Reply($$"""{"userId":"u{{++count}}","refresh":"r{{count}}"}""");
            var user = way();
            RunUntil(() => user.IsDone);
            Assert.That(await heard, Does.Contain($"\"refresh\":\"{key}\""), $"{count}");
        }

        Func<ServiceResult<SignInUser>> Left(Func<ServiceResult<SignInUser>> then, bool forGood = false) => () =>
        {
            signIn.SignOut(forGood);
            return then();
        };

        Func<ServiceResult<SignInUser>> Stayed(Func<ServiceResult<SignInUser>> then) => () =>
        {
            signIn.KeepNewcomer();
            return then();
        };
    }

    /// <summary>A reply that isn't from the server must end the call with an error. Without value and error the caller would wait forever.</summary>
    [TestCase("<html>")]
    [TestCase("{}")]
    public void An_unexpected_reply_fails_the_sign_in(string text)
    {
        ServerSignIn signIn = new(address);
        _ = Reply(text);
        var guest = signIn.SignInAsGuest();
        RunUntil(() => guest.IsDone);
        _ = Reply(text);
        var renewed = signIn.RenewToken();
        RunUntil(() => renewed.IsDone);
        Assert.That(new[] { guest.Error, renewed.Error }, Has.All.EqualTo("signin_silent"));
        Assert.That(signIn.User, Is.Null);
    }

    async Task<WebSocket> Accept(string path)
    {
        var call = await peer.GetContextAsync();
        Assert.That(call.Request.Url!.AbsolutePath, Is.EqualTo(path));
        token = call.Request.Headers["Access-Token"];
        return (await call.AcceptWebSocketAsync(null)).WebSocket;
    }

    static async Task<string> Hear(WebSocket socket)
    {
        var buffer = new byte[4096];
        var part = await socket.ReceiveAsync(buffer, default);
        return Encoding.UTF8.GetString(buffer, 0, part.Count);
    }

    static Task Say(WebSocket socket, string text)
        => socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);

    [Test]
    public async Task Push_keeps_token_and_topics()
    {
        List<string> heard = [];
        ServerPush New()
        {
            ServerPush push = new(address);
            push.TokenReceived += token => heard.Add(token);
            push.MessageReceived += pairs => heard.Add(string.Join(" ", pairs));
            return push;
        }
        using (var first = New())
        {
            first.Subscribe("all");
            first.Subscribe("lang_en");
            first.Subscribe("all");
            first.Unsubscribe("lang_en");
        }
        using var push = New();
        push.Start();
        var socket = await Accept("/push");
        World.RunFrames(1);
        Assert.That(await Hear(socket), Is.EqualTo($$"""{"Token":"{{heard.Single()}}","Topics":["all"]}"""));
        push.Subscribe("android");
        Assert.That(await Hear(socket), Does.Contain("""["all","android"]"""));

        await Say(socket, "[1]");
        await Say(socket, """{"Value":"now","Key":"kill"}""");
        RunUntil(() => heard.Count > 1);
        Assert.That(heard[1], Is.EqualTo("(Value, now) (Key, kill)"));
        Assert.That(TakeLog(), Does.Contain("can't be read"));
    }

    readonly List<string> said = [];
    string? token;

    void IChatListener.OnDebug(string line) => said.Add("debug");
    void IChatListener.OnConnected() => said.Add("connected");
    void IChatListener.OnDisconnected() => said.Add("disconnected");
    void IChatListener.OnStateChanged(ChatState state) => said.Add($"{state}");
    void IChatListener.OnMessages(string channel, string[] senders, string[] texts)
        => said.Add($"{channel}: {string.Join(" ", senders.Zip(texts))}");
    void IChatListener.OnSubscribed(string[] channels, bool[] results) => said.Add($"+{string.Join(" ", channels.Zip(results))}");
    void IChatListener.OnUnsubscribed(string[] channels) => said.Add($"-{string.Join(" ", channels)}");

    [Test]
    public async Task Chat_callbacks_run_only_in_Service()
    {
        ServerChat chat = new(address, () => "player's token", this);
        chat.Connect("app", "1.0.0", "ann", "asia");
        var socket = await Accept("/chat");
        Assert.That((token, chat.State), Is.EqualTo(("player's token", ChatState.Connecting)));
        Assert.That(await Hear(socket), Does.StartWith("""{"Do":"connect","Application":"app","Version":"1.0.0","User":"ann","Region":"asia","""));
        await Say(socket, """{"Do":"connected"}""");
        await Say(socket, """{"Do":"subscribed","Channels":["english","thai"],"Results":[true,false]}""");
        chat.Publish("english", "hi");
        Assert.That(await Hear(socket), Does.StartWith("""{"Do":"publish",""").And.Contain("""["english"]""").And.Contain("""["hi"]"""));
        await Say(socket, """{"Do":"messages","Channels":["english"],"Senders":["ann"],"Texts":["hi"]}""");
        await Say(socket, "nonsense");
        await Say(socket, """{"Do":"unsubscribed","Channels":["english"]}""");
        World.RunFrames(3);
        Assert.That(said, Is.Empty);

        Serve("-english");
        Assert.That(said, Is.EqualTo(new[] { "Connecting", "Connected", "connected", "+(english, True) (thai, False)", "english: (ann, hi)", "debug", "-english" }));
        Assert.That((chat.State, chat.CanChat("english")), Is.EqualTo((ChatState.Connected, false)));

        said.Clear();
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);
        Serve("disconnected");
        Assert.That(chat.State, Is.EqualTo(ChatState.Disconnected));

        peer.Close();
        chat.Connect("app", "1.0.0", "ann", "asia");
        said.Clear();
        Serve("disconnected");

        void Serve(string until) => RunUntil(() =>
        {
            chat.Service();
            return said.Contains(until);
        });
    }

    [Test]
    public async Task An_endless_chat_message_closes_the_connection()
    {
        ServerChat chat = new(address, () => "", this);
        chat.Connect("app", "1.0.0", "ann", "asia");
        _ = Say(await Accept("/chat"), new(' ', 4 << 20));
        RunUntil(() =>
        {
            chat.Service();
            return said.Contains("disconnected");
        });
        said.Clear();
    }
}
