using System.Net;
using Game;

namespace Server.Tests;

class ContentHostTests : ServerFixture
{
    [Test]
    public async Task Serves_new_files_and_nothing_outside_its_folder()
    {
        using HttpClient http = new() { BaseAddress = new(Server.Address) };
        Assert.That((await http.GetAsync("/XEvents/snow")).StatusCode, Is.EqualTo(HttpStatusCode.NotFound));
        var events = Directory.CreateDirectory(Path.Combine(Folder, "content", "XEvents")).FullName;
        File.WriteAllText(Path.Combine(events, "snow"), "picture");
        Assert.That(await http.GetStringAsync("/XEvents/snow"), Is.EqualTo("picture"));

        foreach (var path in new[] { "/XEvents", "/XEvents/../../players.db", "/XEvents/%2e%2e/%2e%2e/players.db", "/..%2fplayers.db", "/..%5cplayers.db", "//etc/hostname" })
        {
            var answer = await http.SendAsync(new(HttpMethod.Get, new Uri(Server.Address + path, new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true })));
            Assert.That((answer.StatusCode, (await answer.Content.ReadAsByteArrayAsync()).Length), Is.EqualTo((HttpStatusCode.NotFound, 0)), path);
        }
    }

    /// <summary>At the very first start the files are still being made.</summary>
    [Test]
    public async Task Only_the_list_of_required_files_waits_until_they_are_built()
    {
        var (looks, lists) = (0, Directory.CreateDirectory(Path.Combine(Folder, "made", "XAssetBundles", "Android")).FullName);
        foreach (var list in new[] { Global.INFO_AssetBundle, Global.INFO_ConAssetBundle })
            File.WriteAllText(Path.Combine(lists, list), "{}");
        using var server = LocalServer.Start(Path.Combine(Folder, "players"), Path.Combine(Folder, "made"),
            path => path.EndsWith(Global.INFO_ConAssetBundle, StringComparison.Ordinal) ? looks > 0 : ++looks == 3);
        using HttpClient http = new() { BaseAddress = new(server.Address + "/XAssetBundles/Android/") };
        Assert.That(await http.GetStringAsync(Global.INFO_ConAssetBundle), Is.EqualTo(" "));
        Assert.That((await http.GetStringAsync(Global.INFO_AssetBundle), looks), Is.EqualTo(("{}", 3)));
        Assert.That(await http.GetStringAsync(Global.INFO_ConAssetBundle), Is.EqualTo("{}"));
    }

    [Test]
    public async Task Requests_of_web_pages_are_refused()
    {
        using HttpClient http = new() { BaseAddress = new(Server.Address) };
        http.DefaultRequestHeaders.Add("Origin", "https://example.com");
        Assert.That((await http.PostAsync("/signin/guest", new StringContent("{}"))).StatusCode, Is.EqualTo(HttpStatusCode.NotFound));
    }
}
