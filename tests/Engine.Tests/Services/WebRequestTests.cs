/*
 * Checks WebRequest against a plain TCP listener on this machine, so that a test decides the bytes
 * of a reply, its pauses and when the connection closes. Where a reply is needed, a test starts
 * AnswerNextRequest without awaiting it, then makes the request to Address, and runs frames with
 * RunUntil until the request is done. The timeouts are static state of WebRequest, shared by the
 * tests and set back in Close.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests;

public class WebRequestTests : EmptyWorld
{
    TcpListener listener = null!;
    string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";

    [SetUp]
    public void Listen()
    {
        // Port 0 lets the system choose a free port, so Address is right only after Start.
        listener = new(IPAddress.Loopback, 0);
        listener.Start();
    }

    [TearDown]
    public void Close()
    {
        listener.Dispose();
        // Left as a test set them, these would cut off the requests of later tests.
        WebRequest.StallTimeout = TimeSpan.FromSeconds(60);
        WebRequest.AddressTimeout = TimeSpan.FromSeconds(4);
    }

    /// <summary>Answers one request in these parts with pauses between them, closes the connection, and returns the request.</summary>
    async Task<string> AnswerNextRequest(params string[] parts)
    {
        using var client = await listener.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var request = "";
        var buffer = new byte[4096];
        // TCP may deliver one request in several pieces, so a single read isn't enough.
        while (!IsWhole(request))
        {
            var count = await stream.ReadAsync(buffer);
            // Zero bytes mean that the client has closed its side. No reply is sent then.
            if (count == 0)
                return request;
            request += Encoding.UTF8.GetString(buffer, 0, count);
        }
        foreach (var part in parts)
        {
            await stream.WriteAsync(Encoding.UTF8.GetBytes(part));
            await Task.Delay(150);
        }
        return request;

        // The headers of a POST end before its content, so it is whole only with "body", the
        // content that Headers_go_out_as_given sends. A POST with other content would keep the
        // loop reading until the client closes.
        static bool IsWhole(string request) => request.Contains("POST") ? request.EndsWith("body") : request.Contains("\r\n\r\n");
    }

    const string Ok = "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\ngood";

    [Test]
    public async Task Headers_go_out_as_given([Values] bool post)
    {
        (string Name, string Value)[] headers =
        [
            ("User-Agent", "PC (x64) / Some \"OS\" 1.0 / ü"), ("OS-Type", "Android"), ("Access-Token", ""),
            ("Content-Type", "application/json"), ("Game-Version", "64"),
        ];
        var received = AnswerNextRequest(Ok);
        var request = post ? WebRequest.Post(Address + "/a/b", "body"u8.ToArray(), headers) : WebRequest.Get(Address + "/a/b", headers);
        // Host and Content-Length aren't among the given headers. All other lines are compared in
        // order, so a header that is added, lost, changed or moved fails the test.
        var lines = (await received).Split("\r\n").Where(line => !line.StartsWith("Host:") && !line.StartsWith("Content-Length:"));
        Assert.That(lines, Is.EqualTo((string[])
        [
            post ? "POST /a/b HTTP/1.1" : "GET /a/b HTTP/1.1",
            .. headers.Select(header => $"{header.Name}: {header.Value}"),
            "",
            post ? "body" : "",
        ]));
        RunUntil(() => request.IsDone);
        Assert.That((request.Text, request.HasFile, request.Status), Is.EqualTo(("good", true, 200)));
    }

    /// <summary>
    /// Status 0 means that no whole answer came, as with 4 of 9 promised bytes, or chunks without
    /// the last one of length 0. A whole answer keeps its status and text, but HasFile stays false
    /// for these errors and the redirect.
    /// </summary>
    [TestCase("HTTP/1.1 503 Busy\r\nContent-Length: 5\r\n\r\nerror", 503, "error", TestName = "an error with a body is an answer")]
    [TestCase("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n", 404, "")]
    [TestCase("HTTP/1.1 302 Found\r\nLocation: http://127.0.0.1:1/\r\nContent-Length: 0\r\n\r\n", 302, "", TestName = "a redirect is not followed")]
    [TestCase("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nhalf", 0, "", TestName = "closed in the middle")]
    [TestCase("HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n4\r\nhalf\r\n", 0, "", TestName = "closed between chunks")]
    [TestCase("nonsense", 0, "")]
    [TestCase("", 0, "", TestName = "closed at once")]
    public void Only_whole_answers_count(string reply, int status, string text)
    {
        _ = AnswerNextRequest(reply);
        var request = WebRequest.Get(Address + "/path?key=secret", ("Access-Token", "secret"));
        RunUntil(() => request.IsDone);
        Assert.That((request.Status, request.Text, request.HasFile), Is.EqualTo((status, text, false)));
        // Both the query and the header contain "secret", so the warning may name the address only
        // up to its path.
        if (status == 0)
            Assert.That(TakeLog(), Does.StartWith($"WARNING No answer from {Address}/path: ").And.Not.Contains("secret"));
        else
            Assert.That(TakeLog(), Is.Empty);
    }

    [Test]
    public void Only_a_stalled_transfer_times_out()
    {
        _ = AnswerNextRequest(Ok);
        var first = WebRequest.Get(Address); // the first request of a process takes longer than a pause may
        RunUntil(() => first.IsDone);

        WebRequest.StallTimeout = TimeSpan.FromSeconds(9); // shorter than the whole reply, and much longer than a pause in it, also on a busy machine
        // All 70 letters take 10.5 seconds, more than the 9 of StallTimeout. The request can only
        // succeed if arriving bytes start the time anew.
        var text = new string('a', 70); // a letter arrives each 150 milliseconds
        _ = AnswerNextRequest(["HTTP/1.1 200 OK\r\n", "Server: slow\r\n", $"Content-Length: {text.Length}\r\n\r\n", .. text.Select(letter => $"{letter}")]);
        var slow = WebRequest.Get(Address);
        RunUntil(() => slow.ReceivedBytes > 0);
        Assert.That(slow.IsDone, Is.False);
        RunUntil(() => slow.IsDone);
        Assert.That(slow.Text, Is.EqualTo(text));

        WebRequest.StallTimeout = TimeSpan.FromSeconds(1);
        // Nobody accepts this connection. The system still completes it in the listener's queue,
        // so the request waits for an answer until StallTimeout ends it.
        var unanswered = WebRequest.Get(Address);
        RunUntil(() => unanswered.IsDone);
        Assert.That(unanswered.Status, Is.Zero);
    }

    [Test]
    public void A_request_is_never_done_in_the_frame_that_starts_it()
    {
        WebRequest? request = null;
        // The action keeps the main thread busy until the request has failed, so its end is
        // already waiting when Drain runs.
        MainThread.Post(() =>
        {
            request = WebRequest.Get("file:///etc/passwd"); // is refused at once
            SpinWait.SpinUntil(() => Log.Count > 0, 10_000);
            Thread.Sleep(20); // the end follows the line in the log
        });
        World.Frame();
        MainThread.Drain(); // the end of the request arrives, still in the same frame
        Assert.That(request!.IsDone, Is.False);
        World.Frame();
        Assert.That((request.IsDone, request.Status), Is.EqualTo((true, 0)));
    }

    /// <summary>The IPv6 address of a name often leads nowhere. Here a listener whose queue is full doesn't answer either.</summary>
    [Test]
    public async Task An_address_that_leads_nowhere_does_not_hide_the_next()
    {
        WebRequest.AddressTimeout = TimeSpan.FromSeconds(0.2);
        using TcpListener silent = new(IPAddress.Loopback, 0);
        silent.Start(backlog: 0);
        // A backlog of 0 can still take a connection, so several attempts fill the queue.
        var places = Enumerable.Range(0, 5).Select(_ => new TcpClient()).ToArray();
        foreach (var place in places)
            _ = place.ConnectAsync((IPEndPoint)silent.LocalEndpoint);

        using CancellationTokenSource limit = new(TimeSpan.FromSeconds(10));
        // The silent address comes first, so Connect has to give it up after 0.2 seconds to reach
        // the listener, where Pending then shows the connection.
        using var connection = await WebRequest.Connect([(IPEndPoint)silent.LocalEndpoint, (IPEndPoint)listener.LocalEndpoint], limit.Token);
        Assert.That(listener.Pending());
        Array.ForEach(places, place => place.Dispose());
    }
}
