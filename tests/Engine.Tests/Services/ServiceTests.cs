/*
 * Checks sign-in, push messages and chat against an HttpListener on this machine. StartServer
 * opens it before each test, and StopServer closes it. For sign-in, AnswerNextRequest must be
 * listening before the client's call; RunUntil then keeps the world running until the result is
 * there, and the request is compared last. For push and chat, Accept takes the WebSocket, and
 * Receive and Send play the server's side. Chat callbacks arrive at this class itself, which notes
 * them in chatEvents.
 */
using System.Net;
using System.Net.WebSockets;
using System.Text;

namespace Engine.Tests;

/// <summary>Sign-in, push messages and chat over real connections. The test plays the server.</summary>
public class ServiceTests : EmptyWorld, IChatListener
{
    /// <summary>Each test has its own port: an open connection may still lead to the server of the test before.</summary>
    static int port = 20000;

    HttpListener? server;
    string address = "";

    [SetUp]
    public void StartServer()
    {
        // Accounts and topics are kept in Preferences, so those of the test before must not be
        // found.
        Preferences.Open(null);
        chatEvents.Clear();
        // Tries one port after the other until the listener starts. StopServer has to set the
        // field to null, or the loop wouldn't run for the next test.
        while (server == null)
        {
            port++;
            address = $"http://127.0.0.1:{port}";
            HttpListener listener = new() { Prefixes = { address + "/" } };
            try
            {
                listener.Start();
                server = listener;
            }
            catch (HttpListenerException) { } // another program uses this port
        }
    }

    [TearDown]
    public void StopServer()
    {
        server?.Close();
        server = null;
        // The value is static, and one test shortens it.
        ServerConnection.PingTimeout = TimeSpan.FromSeconds(30);
    }

    /// <summary>Answers the next request, and returns its path and body.</summary>
    async Task<string> AnswerNextRequest(string reply)
    {
        // The call returns to the test here and continues when a request comes in, so it can be
        // started first and awaited later.
        var context = await server!.GetContextAsync();
        var body = await new StreamReader(context.Request.InputStream).ReadToEndAsync();
        context.Response.Close(Encoding.UTF8.GetBytes(reply), willBlock: true);
        return $"{context.Request.Url!.AbsolutePath} {body}";
    }

    [Test]
    public async Task A_user_is_remembered_until_he_signs_out()
    {
        ServerSignIn signIn = new(address);

        var request = AnswerNextRequest("""{"userId":"u1","refresh":"r1","token":"t1","expires":""}""");
        // The call returns at once, and its result is filled in while RunUntil runs.
        var guest = signIn.SignInAsGuest();
        Assert.That(guest.IsDone, Is.False);
        RunUntil(() => guest.IsDone);
        Assert.That(await request, Does.StartWith("/signin/guest "));
        Assert.That(guest.Value, Is.EqualTo(new SignInUser("u1", Provider: "")));
        Assert.That(new ServerSignIn(address).User, Is.EqualTo(guest.Value), "the next start knows him");

        // This reply has no "refresh", so the client must keep r1. The guest sign-in further down
        // proves it by sending r1 again.
        request = AnswerNextRequest("""{"userId":"u1","token":"t2"}""");
        var token = signIn.RenewToken();
        RunUntil(() => token.IsDone);
        Assert.That(token.Value, Is.EqualTo("t2"));
        Assert.That(await request, Is.EqualTo("""/signin/token {"refresh":"r1","provider":"","token":"","secret":""}"""));

        // The request itself isn't checked. The server's error text must reach the caller
        // unchanged.
        _ = AnswerNextRequest("""{"error":"This credential is already associated with a different user account"}""");
        var link = signIn.Link(new("google", "token", "secret"));
        RunUntil(() => link.IsDone);
        Assert.That(link.Error, Is.EqualTo("This credential is already associated with a different user account"));

        // If a token can't be renewed, the player returns to the choice of accounts, and must not lose his account by that.
        request = AnswerNextRequest("""{"userId":"u1","refresh":"r3","token":"t3"}""");
        var guestAgain = signIn.SignInAsGuest();
        RunUntil(() => guestAgain.IsDone);
        Assert.That(await request, Does.Contain("\"refresh\":\"r1\""));

        signIn.IgnoreSignOuts();
        signIn.SignOut();
        Assert.That(signIn.User, Is.Not.Null, "the sign-out is ignored");
        // IgnoreSignOuts holds for one object, so a new one signs out as usual. The first object
        // then has no user either, because both go by the same saved account.
        new ServerSignIn(address).SignOut(); // after a restart, sign-outs count again
        Assert.That(signIn.User, Is.Null);
    }

    [Test]
    public void A_sign_in_is_never_used_for_another_server()
    {
        // An older version kept one account, and no address with it. It belongs to the first server that asks.
        foreach (var part in new[] { "id", "name", "refresh" })
            Preferences.SetText("signin." + part, "older");
        // The order of these checks matters: the first server to ask takes over the older account,
        // so the second gets null, and the first still has it afterwards.
        Assert.That(UserOn(address), Is.EqualTo("older"));
        Assert.That(UserOn("https://second"), Is.Null);
        Assert.That(UserOn(address), Is.EqualTo("older"));
        Assert.That(new ServerSignIn("").User?.Id, Is.EqualTo("older"), "the server inside the program still uses the older keys");

        static string? UserOn(string server) => new ServerSignIn(server, isShared: true).User?.Id;
    }

    /// <summary>
    /// Follows the keys of two guest accounts. The server gives a new key with each sign-in, r1 to
    /// r7, and a guest who returns must send the latest one of his account. The guest gets r1 and
    /// then r3; the newcomer gets r4, r5 and r6. Once the newcomer is forgotten, the last sign-in
    /// must send r3.
    /// </summary>
    [Test]
    public async Task A_guest_account_returns_after_other_sign_ins()
    {
        ServerSignIn signIn = new(address, isShared: false); // on a shared server no guest who has left can return
        var count = 0;
        var guestKey = await SignInSending(key: "", signIn.SignInAsGuest);
        // A sign-in with another account must not send the guest's key, but has to keep it for his
        // return.
        await SignInSending(key: "", () => signIn.SignIn(new("google", "token", "secret")));
        signIn.SignOut();
        guestKey = await SignInSending(key: guestKey, signIn.SignInAsGuest);
        var newcomerKey = await SignInSending(key: "", signIn.SignInAsNewcomer);
        signIn.KeepNewcomer(); // the new account replaces the guest, who can still return
        newcomerKey = await SignInSending(key: newcomerKey, signIn.SignInAsGuest);
        signIn.SignOut(); // now the new account is the last guest who has left
        await SignInSending(key: newcomerKey, signIn.SignInAsGuest);
        signIn.SignOut(forGood: true); // forgets this account, so that the guest before it returns
        await SignInSending(key: guestKey, signIn.SignInAsGuest);

        // Checks which key the game sends with a sign-in, and returns the new one that the server gives the account.
        async Task<string> SignInSending(string key, Func<ServiceResult<SignInUser>> start)
        {
            // Numbers the key, the user and the message of a failed check, so that a failure names
            // the sign-in.
            count++;
            var newKey = $"r{count}";
            // In a string with two dollar signs, double braces enclose values and single ones
            // belong to the JSON.
            var request = AnswerNextRequest($$"""{"userId":"u{{count}}","refresh":"{{newKey}}"}""");
            var user = start();
            RunUntil(() => user.IsDone);
            Assert.That(await request, Does.Contain($"\"refresh\":\"{key}\""), $"sign-in {count}");
            return newKey;
        }
    }

    /// <summary>A reply that isn't from the server must end the call with an error. Without value and error the caller would wait forever.</summary>
    [TestCase("<html>")]
    [TestCase("{}")]
    public void An_unexpected_reply_fails_the_sign_in(string reply)
    {
        ServerSignIn signIn = new(address);
        // One case is no JSON at all, the other is valid JSON without the needed values. Both must
        // end in the same error.
        _ = AnswerNextRequest(reply);
        var guest = signIn.SignInAsGuest();
        RunUntil(() => guest.IsDone);
        Assert.That(guest.Error, Is.EqualTo(ServerSignIn.NoReply));
        _ = AnswerNextRequest(reply);
        var token = signIn.RenewToken();
        RunUntil(() => token.IsDone);
        Assert.That(token.Error, Is.EqualTo(ServerSignIn.NoReply));
        // A failed sign-in must leave no half-filled account behind.
        Assert.That(signIn.User, Is.Null);
    }

    /// <summary>Accepts the next connection, which must lead to this path.</summary>
    async Task<(WebSocket Socket, string? Token)> Accept(string path)
    {
        // Continues when the client connects. The returned token is the request's Access-Token
        // header, or null if there is none.
        var context = await server!.GetContextAsync();
        Assert.That(context.Request.Url!.AbsolutePath, Is.EqualTo(path));
        var accepted = await context.AcceptWebSocketAsync(null);
        return (accepted.WebSocket, context.Request.Headers["Access-Token"]);
    }

    static async Task<string> Receive(WebSocket socket)
    {
        // Reads once, so a message must fit into 4096 bytes and arrive in one piece.
        var buffer = new byte[4096];
        var part = await socket.ReceiveAsync(buffer, default);
        return Encoding.UTF8.GetString(buffer, 0, part.Count);
    }

    static Task Send(WebSocket socket, string text)
        => socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);

    [Test]
    public async Task Push_keeps_token_and_topics()
    {
        using (ServerPush firstStart = new(address))
        {
            // These calls are made without Start, so the topics must be saved without a
            // connection. The second object finds "all" once, although it was subscribed twice,
            // and no "lang_en".
            firstStart.Subscribe("all");
            firstStart.Subscribe("lang_en");
            firstStart.Subscribe("all");
            firstStart.Unsubscribe("lang_en");
        }
        using ServerPush push = new(address);
        List<string> tokens = [];
        string? message = null;
        push.TokenReceived += tokens.Add;
        push.MessageReceived += pairs => message = string.Join(" ", pairs);
        push.Start();
        var (socket, _) = await Accept("/push");
        // Needed before tokens is read: the token's event has reached the test by the end of this
        // frame.
        World.RunFrames(1);
        Assert.That(await Receive(socket), Is.EqualTo($$"""{"Token":"{{tokens.Single()}}","Topics":["all"]}"""));
        // While connected, a change sends the whole list again and not just the new topic.
        push.Subscribe("android");
        Assert.That(await Receive(socket), Does.Contain("""["all","android"]"""));

        // Valid JSON, but not the expected object. It must be logged and skipped without ending
        // the connection, so that the next message still arrives.
        await Send(socket, "[1]");
        await Send(socket, """{"Value":"now","Key":"kill"}""");
        RunUntil(() => message != null);
        // The pairs keep the order of the message, with Value before Key.
        Assert.That(message, Is.EqualTo("(Value, now) (Key, kill)"));
        Assert.That(TakeLog(), Does.Contain("can't be read"));
    }

    /// <summary>
    /// Callbacks in the order of their calls. StartServer empties the list, as the tests share this
    /// object.
    /// </summary>
    readonly List<string> chatEvents = [];

    void IChatListener.OnDebug(string line) => chatEvents.Add("debug");
    void IChatListener.OnConnected() => chatEvents.Add("connected");
    void IChatListener.OnDisconnected() => chatEvents.Add("disconnected");
    void IChatListener.OnStateChanged(ChatState state) => chatEvents.Add($"state {state}");
    void IChatListener.OnMessages(string channel, string[] senders, string[] texts)
        => chatEvents.Add($"messages in {channel}: {string.Join(" ", senders.Zip(texts))}");
    void IChatListener.OnSubscribed(string[] channels, bool[] results) => chatEvents.Add($"subscribed {string.Join(" ", channels.Zip(results))}");
    void IChatListener.OnUnsubscribed(string[] channels) => chatEvents.Add($"unsubscribed {string.Join(" ", channels)}");

    /// <summary>
    /// Passes on waiting events again and again until the wanted one is in the list. An entry from
    /// an earlier step would end this at once, so the list has to be cleared before waiting for the
    /// same event again.
    /// </summary>
    void ServeUntil(string chatEvent, ServerChat chat) => RunUntil(() =>
    {
        chat.PassOnEvents();
        return chatEvents.Contains(chatEvent);
    });

    [Test]
    public async Task Chat_callbacks_run_only_in_Service()
    {
        ServerChat chat = new(address, () => "player's token", this);
        chat.Connect("app", "1.0.0", "ann", "asia");
        var (socket, token) = await Accept("/chat");
        Assert.That(token, Is.EqualTo("player's token"));
        Assert.That(chat.State, Is.EqualTo(ChatState.Connecting));
        Assert.That(await Receive(socket), Does.StartWith("""{"Do":"connect","Application":"app","Version":"1.0.0","User":"ann","Region":"asia","""));
        await Send(socket, """{"Do":"connected"}""");
        await Send(socket, """{"Do":"subscribed","Channels":["english","thai"],"Results":[true,false]}""");
        // Goes out although the game hasn't been told of the connection yet: sending doesn't wait
        // for PassOnEvents.
        chat.Publish("english", "hi");
        Assert.That(await Receive(socket), Does.StartWith("""{"Do":"publish",""").And.Contain("""["english"]""").And.Contain("""["hi"]"""));
        await Send(socket, """{"Do":"messages","Channels":["english"],"Senders":["ann"],"Texts":["hi"]}""");
        await Send(socket, "nonsense");
        await Send(socket, """{"Do":"unsubscribed","Channels":["english"]}""");
        // Gives the messages time to arrive. Running frames must not call the listener;
        // PassOnEvents does that.
        World.RunFrames(3);
        Assert.That(chatEvents, Is.Empty);

        ServeUntil("unsubscribed english", chat);
        // Events come in the order in which the server sent them, and a change of state precedes
        // its callback. The unreadable message costs one debug line and doesn't hold up the next.
        Assert.That(chatEvents, Is.EqualTo(new[]
        {
            "state Connecting", "state Connected", "connected", "subscribed (english, True) (thai, False)", "messages in english: (ann, hi)",
            "debug", // for the nonsense
            "unsubscribed english",
        }));
        Assert.That(chat.State, Is.EqualTo(ChatState.Connected));
        Assert.That(chat.CanChat("english"), Is.False);

        chatEvents.Clear();
        // CloseAsync would also wait for the client's answer; this just sends the close message
        // and goes on.
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);
        ServeUntil("disconnected", chat);
        Assert.That(chat.State, Is.EqualTo(ChatState.Disconnected));

        server!.Close();
        chat.Connect("app", "1.0.0", "ann", "asia");
        // Removes the "disconnected" of the first connection, so that the wait below needs a new
        // one.
        chatEvents.Clear();
        ServeUntil("disconnected", chat); // a server that doesn't answer is reported too
    }

    [Test]
    public async Task An_endless_chat_message_closes_the_connection()
    {
        ServerChat chat = new(address, () => "", this);
        chat.Connect("app", "1.0.0", "ann", "asia");
        var (socket, _) = await Accept("/chat");
        // Sends 4 << 20 = 4,194,304 spaces as one message. The task isn't awaited, because the
        // client hangs up on the way and sending may fail or never end.
        _ = Send(socket, new(' ', 4 << 20));
        ServeUntil("disconnected", chat);
    }

    [Test]
    public async Task A_server_that_answers_no_ping_counts_as_gone()
    {
        // Must be set before Connect to count for this connection. It keeps the test short, and
        // StopServer restores the usual 30 seconds.
        ServerConnection.PingTimeout = TimeSpan.FromMilliseconds(200);
        ServerChat chat = new(address, () => "", this);
        chat.Connect("app", "1.0.0", "ann", "asia");
        await Accept("/chat"); // reads nothing, so it answers no ping either
        ServeUntil("disconnected", chat);
    }
}
