using System.Net;

namespace Play.Tests.Progress;

/// <summary>A way to a server on which some replies get lost. The server has done by then what it was asked for.</summary>
sealed class DeafLine : IDisposable
{
    static int port = 23000;

    readonly HttpListener listener = new();
    readonly HttpClient client = new();
    readonly string server, path;

    /// <param name="path">The end of the path whose replies get lost.</param>
    public DeafLine(string server, string path)
    {
        (this.server, this.path) = (server, path);
        Address = $"http://127.0.0.1:{++port}";
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        _ = Task.Run(Listen);
    }

    public string Address { get; }

    /// <summary>How many more of them.</summary>
    public int Loses { get; set; }

    async Task Listen()
    {
        while (listener.IsListening)
            await Pass(await listener.GetContextAsync());
    }

    async Task Pass(HttpListenerContext call)
    {
        using HttpRequestMessage request = new(new(call.Request.HttpMethod), server + call.Request.RawUrl);
        if (call.Request.HasEntityBody)
            request.Content = new StreamContent(call.Request.InputStream);
        foreach (var name in call.Request.Headers.AllKeys.Where(name => name is not ("Host" or "Content-Length")))
            if (!request.Headers.TryAddWithoutValidation(name!, call.Request.Headers[name]))
                request.Content?.Headers.TryAddWithoutValidation(name!, call.Request.Headers[name]);
        using var reply = await client.SendAsync(request);
        if (call.Request.RawUrl!.EndsWith(path, StringComparison.Ordinal) && Loses-- > 0)
        {
            call.Response.Abort();
            return;
        }
        await reply.Content.CopyToAsync(call.Response.OutputStream);
        call.Response.Close();
    }

    public void Dispose()
    {
        listener.Close();
        client.Dispose();
    }
}
