using System.Net;
using System.Net.Sockets;
using Game;

namespace Players;

/// <summary>Stands between game and server, and can lose the server's answers: it has done what was asked, and nobody hears of it.</summary>
class LossyLine : IDisposable
{
    readonly HttpListener listener = new();
    readonly HttpClient client = new();
    readonly string server = Global.PRE_URL;
    readonly string[] paths;

    /// <param name="paths">The ends of the paths whose answers get lost; without one those of all, also of what the game reports by itself.</param>
    public LossyLine(params string[] paths)
    {
        this.paths = paths;
        Global.PRE_URL = $"http://127.0.0.1:{FreePort}";
        listener.Prefixes.Add(Global.PRE_URL + "/");
        listener.Start();
        _ = Task.Run(Listen);
    }

    /// <summary>Others test on this machine too.</summary>
    static int FreePort
    {
        get
        {
            using TcpListener any = new(IPAddress.Loopback, 0);
            any.Start();
            return ((IPEndPoint)any.LocalEndpoint).Port;
        }
    }

    /// <summary>How many more answers.</summary>
    public int Loses { get; set; }

    public bool LosesAnswers { set => Loses = value ? int.MaxValue : 0; }

    /// <summary>The server never hears of it.</summary>
    public bool LosesQuestions { get; set; }

    async Task Listen()
    {
        while (listener.IsListening)
            await Pass(await listener.GetContextAsync());
    }

    async Task Pass(HttpListenerContext call)
    {
        if (LosesQuestions)
        {
            Cut(call.Response);
            return;
        }
        using HttpRequestMessage request = new(new(call.Request.HttpMethod), server + call.Request.RawUrl);
        if (call.Request.HasEntityBody)
            request.Content = new StreamContent(call.Request.InputStream);
        foreach (var name in call.Request.Headers.AllKeys.Where(name => name is not ("Host" or "Content-Length")))
            if (!request.Headers.TryAddWithoutValidation(name!, call.Request.Headers[name]))
                request.Content?.Headers.TryAddWithoutValidation(name!, call.Request.Headers[name]);
        using var reply = await Ask(call.Request, request);
        if ((paths.Length == 0 || paths.Any(path => call.Request.RawUrl!.EndsWith(path, StringComparison.Ordinal))) && Loses-- > 0)
        {
            Cut(call.Response);
            return;
        }
        await reply.Content.CopyToAsync(call.Response.OutputStream);
        call.Response.Close();
    }

    static void Cut(HttpListenerResponse response)
    {
        response.KeepAlive = false; // or the next question may still go into the line that ends here
        response.Abort();
    }

    protected virtual Task<HttpResponseMessage> Ask(HttpListenerRequest call, HttpRequestMessage request) => client.SendAsync(request);

    public void Dispose()
    {
        listener.Close();
        client.Dispose();
        Global.PRE_URL = server;
    }
}
