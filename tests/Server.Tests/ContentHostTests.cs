using System.Net;

namespace Server.Tests;

class ContentHostTests : ServerFixture
{
    [Test]
    public async Task Serves_what_the_folder_holds_by_now_and_nothing_beside_it()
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

    [Test]
    public async Task Web_pages_get_nothing()
    {
        using HttpClient http = new() { BaseAddress = new(Server.Address) };
        http.DefaultRequestHeaders.Add("Origin", "https://example.com");
        Assert.That((await http.PostAsync("/signin/guest", new StringContent("{}"))).StatusCode, Is.EqualTo(HttpStatusCode.NotFound));
    }
}
