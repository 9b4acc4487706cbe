using System.Net;
using System.Net.Sockets;
using Game;

namespace Players;

/// <summary>
/// A proxy between game and server that can lose requests or replies. When it loses a reply, the server has done what was asked, but the game doesn't know.
/// </summary>
class LossyConnection : IDisposable
{
    readonly HttpListener listener = new();
    readonly HttpClient client = new();

    /// <summary>Address of the server, to which the game goes back in the end.</summary>
    readonly string serverUrl = Global.PRE_URL;

    readonly string[] lossyPaths;

    /// <param name="lossyPaths">Ends of the paths whose replies can get lost. Without any, all can, also those of requests that the game sends by itself.</param>
    public LossyConnection(params string[] lossyPaths)
    {
        this.lossyPaths = lossyPaths;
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
            using TcpListener listener = new(IPAddress.Loopback, 0); // 0: the system chooses the port
            listener.Start();
            return ((IPEndPoint)listener.LocalEndpoint).Port;
        }
    }

    public int RepliesToLose { get; set; }

    public bool LosesReplies { set => RepliesToLose = value ? int.MaxValue : 0; }

    public bool LosesRequests { get; set; }

    async Task Listen()
    {
        while (listener.IsListening)
            await Answer(await listener.GetContextAsync());
    }

    async Task Answer(HttpListenerContext call)
    {
        if (LosesRequests)
        {
            Cut(call.Response);
            return;
        }
        using HttpRequestMessage request = new(new(call.Request.HttpMethod), serverUrl + call.Request.RawUrl);
        if (call.Request.HasEntityBody)
            request.Content = new StreamContent(call.Request.InputStream);
        foreach (var name in call.Request.Headers.AllKeys.Where(name => name is not ("Host" or "Content-Length")))
        {
            var isAdded = request.Headers.TryAddWithoutValidation(name!, call.Request.Headers[name]);
            if (!isAdded) // it describes the content
                request.Content?.Headers.TryAddWithoutValidation(name!, call.Request.Headers[name]);
        }
        using var reply = await Forward(call.Request, request);
        if (RepliesToLose > 0 && CanLoseReplyTo(call.Request.RawUrl!))
        {
            RepliesToLose--;
            Cut(call.Response);
            return;
        }
        await reply.Content.CopyToAsync(call.Response.OutputStream); // the game's API always answers with status 200
        call.Response.Close();
    }

    bool CanLoseReplyTo(string url) => lossyPaths.Length == 0 || lossyPaths.Any(path => url.EndsWith(path, StringComparison.Ordinal));

    /// <summary>Ends the connection without a reply.</summary>
    static void Cut(HttpListenerResponse response)
    {
        response.KeepAlive = false; // otherwise the next request may still be sent over the connection that ends here
        response.Abort();
    }

    /// <summary>Sends a request to the server. Tests can override it to decide which reply gets lost.</summary>
    /// <param name="received">The request as the game has sent it.</param>
    /// <param name="copy">Its copy for the server.</param>
    protected virtual Task<HttpResponseMessage> Forward(HttpListenerRequest received, HttpRequestMessage copy) => client.SendAsync(copy);

    public void Dispose()
    {
        listener.Close();
        client.Dispose();
        Global.PRE_URL = serverUrl;
    }
}
