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
    /// <summary>The only line of the story that players see at their first start.</summary>
    public const string OpeningStory = "Once there were eight lanterns.";

    static int nextPort = 23000;

    readonly HttpListener listener;
    readonly HttpClient server;

    /// <summary>Returns the status and body that replace the reply to a path, or null. Status 0 cuts the connection in the middle of the reply.</summary>
    public Func<string, (int Status, byte[] Body)?>? ReplaceReply { get; set; }

    /// <summary>A path whose requests reach the server while their replies get lost.</summary>
    public string LostReplyPath { get; set; } = "";

    public Dictionary<string, byte[]> Files { get; } = [];

    public ConcurrentQueue<string> RequestedPaths { get; } = [];

    public string Address { get; }

    public Host(string server)
    {
        this.server = new() { BaseAddress = new(server) };
        (listener, Address) = Listen();
        Files["/XAssetBundles/LocalizeData.xml"] = Encoding.UTF8.GetBytes(GameTexts.ToXml());
        Files["/BanWord.xml"] = "<BanWords/>"u8.ToArray();
        Files[Global.SRL_ScenarioAsset + Stories.BundleName] = Engine.Bundle.Pack([new("opening", Stories.BundleKind, Encoding.UTF8.GetBytes("== MainDownload\n: " + OpeningStory))]);
        PutJson("/getconfig/pubvendors", new EEAConfirm());
        PutJson("/imginfo.txt", new ABInfoList());
        PutJson("/XAssetBundles/Android/subassetinfo.txt", new ABInfoList { items = [AddBundle("sub/a")] });
        PutJson("/XAssetBundles/Android/assetinfo.txt", new ABInfoList { items = [.. Enumerable.Range(0, 5).Select(i => AddBundle($"base/{i}"))] });
        PutJson("/XAssetBundles/Android/conassetinfo.txt", new ABInfoListCon
        {
            AssetVersion = 3,
            items = [AddBundle("con/a"), AddBundle("con/b")],
            itemsAni = [AddBundle("ani/a")],
        });
        _ = Serve();
    }

    /// <summary>Listens on the first free port.</summary>
    static (HttpListener Listener, string Address) Listen()
    {
        while (true)
        {
            var address = $"http://127.0.0.1:{nextPort++}";
            HttpListener listener = new() { Prefixes = { address + "/" } };
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException) { } // another program uses the port
        }
    }

    public void PutJson(string path, object record) => Files[path] = Json.WriteBytes(record);

    /// <summary>Adds a small bundle to the files.</summary>
    /// <returns>Its line for a list of downloads.</returns>
    ABInfo AddBundle(string name)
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
            RequestedPaths.Enqueue(path);
            var (status, body) = ReplaceReply?.Invoke(path) ?? await Answer(path, call.Request);
            if (status == 0 || path == LostReplyPath)
            {
                call.Response.ContentLength64 = body.Length + 1; // so the game sees that the end is missing
                call.Response.OutputStream.Write(body);
                call.Response.Abort();
                continue;
            }
            call.Response.StatusCode = status;
            call.Response.Close(body, willBlock: true);
        }
    }

    async Task<(int Status, byte[] Body)> Answer(string path, HttpListenerRequest request)
    {
        if (Files.TryGetValue(path, out var file))
            return (200, file);
        return path.StartsWith("/api") ? await AskServer(request) : (404, []);
    }

    async Task<(int Status, byte[] Body)> AskServer(HttpListenerRequest request)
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
