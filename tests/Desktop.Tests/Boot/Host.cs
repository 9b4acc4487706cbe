using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Content.Texts;
using Engine;
using Game;

namespace Desktop.Tests;

/// <summary>
/// A proxy between game and server. It offers a few small files for download, passes everything else on, and can give wrong replies.
/// </summary>
sealed class Host : IDisposable
{
    static int port = 23000;

    readonly HttpListener listener;
    readonly HttpClient server;

    /// <summary>Returns the status and body that replace the reply to a path, or null. Status 0 cuts the connection in the middle of the reply.</summary>
    public Func<string, (int Status, byte[] Body)?>? ReplaceReply { get; set; }

    /// <summary>A path whose requests reach the server while their replies get lost.</summary>
    public string LostReplyPath { get; set; } = "";

    public Dictionary<string, byte[]> Files { get; } = [];
    public ConcurrentQueue<string> Asked { get; } = [];
    public string Address { get; }

    public Host(string server)
    {
        this.server = new() { BaseAddress = new(server) };
        for (listener = new(); !listener.IsListening; port++)
        {
            listener = new() { Prefixes = { $"http://127.0.0.1:{port}/" } };
            try { listener.Start(); }
            catch (HttpListenerException) { }
        }
        Address = $"http://127.0.0.1:{port - 1}";
        Files["/XAssetBundles/LocalizeData.xml"] = Encoding.UTF8.GetBytes(GameTexts.ToXml());
        Files["/BanWord.xml"] = "<BanWords/>"u8.ToArray();
        Files[Global.SRL_ScenarioAsset + Stories.File] = Engine.Bundle.Pack([new("opening", Stories.Kind, "== MainDownload\n: Once there were eight lanterns."u8.ToArray())]);
        Put("/getconfig/pubvendors", new EEAConfirm());
        Put("/imginfo.txt", new ABInfoList());
        Put("/XAssetBundles/Android/subassetinfo.txt", new ABInfoList { items = [Bundle("sub/a")] });
        Put("/XAssetBundles/Android/assetinfo.txt", new ABInfoList { items = [.. Enumerable.Range(0, 5).Select(i => Bundle($"base/{i}"))] });
        Put("/XAssetBundles/Android/conassetinfo.txt", new ABInfoListCon { AssetVersion = 3, items = [Bundle("con/a"), Bundle("con/b")], itemsAni = [Bundle("ani/a")] });
        _ = Serve();
    }

    public void Put(string path, object list) => Files[path] = Json.WriteBytes(list);

    ABInfo Bundle(string name)
    {
        var file = Engine.Bundle.Pack([new(name, "text", new byte[1000])]);
        Files["/XAssetBundles/Android/" + name] = file;
        return new() { Name = name, HashVersion = "1", Size = file.Length };
    }

    public void Dispose()
    {
        listener.Close();
        server.Dispose();
    }

    async Task Serve()
    {
        while (true)
        {
            HttpListenerContext call;
            try { call = await listener.GetContextAsync(); }
            catch (Exception) { return; } // closed
            var path = call.Request.Url!.AbsolutePath;
            Asked.Enqueue(path);
            var (status, body) = ReplaceReply?.Invoke(path) ?? (Files.TryGetValue(path, out var file) ? (200, file) : path.StartsWith("/api") ? await Pass(call.Request) : (404, []));
            if (status == 0 || path == LostReplyPath)
            {
                call.Response.ContentLength64 = body.Length + 1;
                call.Response.OutputStream.Write(body);
                call.Response.Abort();
                continue;
            }
            call.Response.StatusCode = status;
            call.Response.Close(body, willBlock: true);
        }
    }

    async Task<(int, byte[])> Pass(HttpListenerRequest request)
    {
        using HttpRequestMessage message = new(new(request.HttpMethod), request.RawUrl);
        foreach (var name in new[] { Global.HEADER_DeviceID, Global.HEADER_AccessToken, Global.HEADER_Language, Global.HEADER_PushToken })
            message.Headers.TryAddWithoutValidation(name, request.Headers[name]);
        if (request.HasEntityBody && request.HttpMethod == "POST")
            message.Content = new StreamContent(request.InputStream);
        var answer = await server.SendAsync(message);
        return ((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync());
    }
}
