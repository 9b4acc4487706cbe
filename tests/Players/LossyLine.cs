using System.Net;
using System.Net.Sockets;
using Game;

namespace Players;

/// <summary>
/// A proxy between game and server that can lose requests or replies. When it loses a reply, the server has done what was asked, but the game doesn't know.
/// </summary>
class LossyLine : IDisposable
{
    readonly HttpListener listener = new();
    readonly HttpClient client = new();

    /// <summary>Address of the server, to which the game goes back in the end.</summary>
    readonly string server = Global.PRE_URL;

    readonly string[] paths;

    /// <param name="paths">Ends of the paths whose replies can get lost. Without any, all can, also those of requests that the game sends by itself.</param>
    public LossyLine(params string[] paths)
    {
        this.paths = paths;
        Global.PRE_URL = $"http://127.0.0.1:{FreePort}";
        listener.Prefixes.Add(Global.PRE_URL + "/");
        listener.Start();
        _ = Task.Run(Listen);
    }

    /// <summary>A port that no other program uses, as other tests may run on this machine.</summary>
    static int FreePort
    {
        get
        {
            using TcpListener any = new(IPAddress.Loopback, 0);
            any.Start();
            return ((IPEndPoint)any.LocalEndpoint).Port;
        }
    }

    /// <summary>Number of replies that are still to be lost.</summary>
    public int RepliesToLose { get; set; }

    public bool LosesReplies { set => RepliesToLose = value ? int.MaxValue : 0; }

    /// <summary>Whether requests get lost before they reach the server.</summary>
    public bool LosesRequests { get; set; }

    async Task Listen()
    {
        while (listener.IsListening)
            await PassOn(await listener.GetContextAsync());
    }

    async Task PassOn(HttpListenerContext call)
    {
        if (LosesRequests)
        {
            Cut(call.Response);
            return;
        }
        using HttpRequestMessage request = new(new(call.Request.HttpMethod), server + call.Request.RawUrl);
        if (call.Request.HasEntityBody)
            request.Content = new StreamContent(call.Request.InputStream);
        foreach (var name in call.Request.Headers.AllKeys.Where(name => name is not ("Host" or "Content-Length")))
        {
            var isAdded = request.Headers.TryAddWithoutValidation(name!, call.Request.Headers[name]);
            if (!isAdded) // it describes the content
                request.Content?.Headers.TryAddWithoutValidation(name!, call.Request.Headers[name]);
        }
        using var reply = await Ask(call.Request, request);
        if (RepliesToLose > 0 && CanLoseReplyTo(call.Request.RawUrl!))
        {
            RepliesToLose--;
            Cut(call.Response);
            return;
        }
        await reply.Content.CopyToAsync(call.Response.OutputStream); // the game's API always answers with status 200
        call.Response.Close();
    }

    bool CanLoseReplyTo(string url) => paths.Length == 0 || paths.Any(path => url.EndsWith(path, StringComparison.Ordinal));

    /// <summary>Ends the connection without a reply.</summary>
    static void Cut(HttpListenerResponse response)
    {
        response.KeepAlive = false; // otherwise the next request may still be sent over the connection that ends here
        response.Abort();
    }

    /// <summary>Sends a request to the server. Tests can override it to decide which reply gets lost.</summary>
    protected virtual Task<HttpResponseMessage> Ask(HttpListenerRequest call, HttpRequestMessage request) => client.SendAsync(request);

    public void Dispose()
    {
        listener.Close();
        client.Dispose();
        Global.PRE_URL = server;
    }
}
