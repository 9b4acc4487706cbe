using System.Net;
using Engine;
using Game;

namespace Desktop.Tests;

/// <summary>A content host with a few small files, which can answer wrongly.</summary>
sealed class Host : IDisposable
{
    static int port = 23000;

    readonly HttpListener listener;

    /// <summary>Answers in place of the host: a status and a body, a body that is cut off for status 0.</summary>
    public Func<string, (int Status, byte[] Body)?>? Instead { get; set; }

    public Dictionary<string, byte[]> Files { get; } = [];
    public List<string> Asked { get; } = [];
    public string Address { get; }

    public Host()
    {
        for (listener = new(); !listener.IsListening; port++)
        {
            listener = new() { Prefixes = { $"http://127.0.0.1:{port}/" } };
            try { listener.Start(); }
            catch (HttpListenerException) { }
        }
        Address = $"http://127.0.0.1:{port - 1}";
        Files["/XAssetBundles/LocalizeData.xml"] = Resources.Bytes("Xml/LocalizeData");
        Files["/BanWord.xml"] = "<BanWords/>"u8.ToArray();
        Files["/getconfig/pubvendors"] = """{"is_request_in_eea_or_unknown":false}"""u8.ToArray();
        Put("/imginfo.txt", new ABInfoList());
        Put("/XAssetBundles/Android/subassetinfo.txt", new ABInfoList());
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

    public void Dispose() => listener.Close();

    async Task Serve()
    {
        while (true)
        {
            HttpListenerContext call;
            try { call = await listener.GetContextAsync(); }
            catch (Exception) { return; } // closed
            var path = call.Request.Url!.AbsolutePath;
            lock (Asked)
                Asked.Add(path);
            var (status, body) = Instead?.Invoke(path) ?? (Files.TryGetValue(path, out var file) ? (200, file) : (404, []));
            var response = call.Response;
            if (status == 0)
            {
                response.ContentLength64 = body.Length + 1;
                response.OutputStream.Write(body);
                response.Abort();
                continue;
            }
            response.StatusCode = status;
            response.Close(body, willBlock: true);
        }
    }
}
