/*
 * Checks over real HTTP what the server hands out from disk: files from its content folder, asset
 * lists that may still be under construction, and compressed texts. Most tests use the server and
 * folder of the fixture and put files there with AddFile while it runs. The test of the asset
 * lists starts a second server instead, because it has to pass in its own callback that says
 * whether a list is built. Refusals are expected as 404.
 */
using System.Net;
using Game;

namespace Server.Tests;

class ContentHostTests : ServerFixture
{
    [Test]
    public async Task Serves_new_files_and_nothing_outside_its_folder()
    {
        using HttpClient http = new() { BaseAddress = new(Server.Address) };
        // Asking before the file exists proves that an earlier miss isn't remembered once the file
        // appears.
        Assert.That((await http.GetAsync("/XEvents/snow")).StatusCode, Is.EqualTo(HttpStatusCode.NotFound));
        AddFile(Path.Combine(Folder, "content", "XEvents", "snow"), "picture");
        Assert.That(await http.GetStringAsync("/XEvents/snow"), Is.EqualTo("picture"));

        // Two steps up from content/XEvents, or one from content, lead to the fixture's folder.
        // The dots and slashes come plain and percent-encoded, as each form is decoded at a
        // different point; the double slash could be taken for an absolute path.
        foreach (var path in new[] { "/XEvents", "/XEvents/../../players.db", "/XEvents/%2e%2e/%2e%2e/players.db", "/..%2fplayers.db", "/..%5cplayers.db", "//etc/hostname" })
        {
            // Otherwise the client would remove the dots by itself.
            Uri address = new(Server.Address + path, new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true });
            var reply = await http.GetAsync(address);
            Assert.That(reply.StatusCode, Is.EqualTo(HttpStatusCode.NotFound), $"{path} is served");
            Assert.That(await reply.Content.ReadAsByteArrayAsync(), Is.Empty, $"{path} is served");
        }
    }

    /// <summary>At the very first start the files are still being made.</summary>
    [Test]
    public async Task Only_the_list_of_required_files_waits_until_they_are_built()
    {
        const string RequiredList = Global.INFO_AssetBundle, OptionalList = Global.INFO_ConAssetBundle;
        foreach (var list in new[] { RequiredList, OptionalList })
            AddFile(Path.Combine(Folder, "made", "XAssetBundles", "Android", list), "{}");
        var areOptionalBuilt = false;
        var checksOfRequired = 0;
        using var server = LocalServer.Start(Path.Combine(Folder, "players"), Path.Combine(Folder, "made"), IsListBuilt);
        using HttpClient http = new() { BaseAddress = new(server.Address + "/XAssetBundles/Android/") };
        Assert.That(await http.GetStringAsync(OptionalList), Is.EqualTo(" "), "this list is empty until its files are built");
        Assert.That(await http.GetStringAsync(RequiredList), Is.EqualTo("{}"));
        // The callback says no twice and yes the third time, so a count of 3 means that the server
        // asked again until the list was built. Requests for the optional list return early and
        // aren't counted.
        Assert.That(checksOfRequired, Is.EqualTo(3), "the reply has waited");
        areOptionalBuilt = true;
        Assert.That(await http.GetStringAsync(OptionalList), Is.EqualTo("{}"));

        // The required files are built when the server checks them for the third time.
        bool IsListBuilt(string path)
        {
            if (path.EndsWith(OptionalList, StringComparison.Ordinal))
                return areOptionalBuilt;
            checksOfRequired++;
            return checksOfRequired == 3;
        }
    }

    [Test]
    public async Task Texts_are_compressed_for_whoever_can_read_that()
    {
        var texts = string.Concat(Enumerable.Repeat("<TextKey><EN>Lantern</EN></TextKey>", 10_000));
        AddFile(Path.Combine(Folder, "content" + Global.SURL_Localize), texts);
        using HttpClient plain = new(), packed = new(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.Brotli });
        foreach (var http in new[] { plain, packed })
        {
            // Without this option the client would buffer the body first and then report the
            // buffered length, even for a compressed reply.
            using var reply = await http.GetAsync(Server.Address + Global.SURL_Localize, HttpCompletionOption.ResponseHeadersRead);
            // The handler drops the length when it unpacks a reply, so null shows that the text
            // came compressed. The texts are plain ASCII, so characters and bytes are equal in
            // number.
            Assert.That(reply.Content.Headers.ContentLength, Is.EqualTo(http == plain ? texts.Length : null));
            Assert.That(await reply.Content.ReadAsStringAsync(), Is.EqualTo(texts));
        }
        AddFile(Path.Combine(Folder, "content" + Global.SURL_Localize), "new texts");
        Assert.That(await packed.GetStringAsync(Server.Address + Global.SURL_Localize), Is.EqualTo("new texts"), "the texts have changed while the server runs");
    }

    static void AddFile(string path, string text)
    {
        // Existing folders are left alone and an existing file is overwritten, which the test of
        // changed texts relies on.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [Test]
    public async Task Requests_of_web_pages_are_refused()
    {
        using HttpClient http = new() { BaseAddress = new(Server.Address) };
        // Browsers add this header to requests that a page sends to another site.
        http.DefaultRequestHeaders.Add("Origin", "https://example.com");
        Assert.That((await http.PostAsync("/signin/guest", new StringContent("{}"))).StatusCode, Is.EqualTo(HttpStatusCode.NotFound));
    }
}
