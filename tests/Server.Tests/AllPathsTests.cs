/*
 * Holds the paths in Families.All against the URL_ constants of the game, then sends a GET to each
 * GET operation of that list as a signed-in player and prints the code and the exception lines
 * logged meanwhile.
 */
using System.Reflection;
using Game;

namespace Server.Tests;

class AllPathsTests : ServerFixture
{
    [Test]
    public void Every_path_of_the_game_is_served()
    {
        var served = Families.All.Select(operation => operation.Path).ToHashSet();
        // GetRawConstantValue reads constants only, so a URL_ field that is static readonly would
        // throw here.
        var paths = typeof(Global).GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.Name.StartsWith("URL_")).Select(field => (string)field.GetRawConstantValue()!);
        // Works one way: a served path that the game doesn't know passes.
        Assert.That(paths.Where(path => !path.EndsWith('/')).Except(served), Is.Empty);
        TestContext.Out.WriteLine($"{served.Count} {Families.All.Count()}");
    }

    [Test]
    public async Task Gets()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        await client.Get<JsonAllData>(Global.URL_PlayData);
        await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody());
        foreach (var operation in Families.All.Where(operation => operation.Method == "GET"))
        {
            // Remembered so that Skip leaves just the lines logged since this request.
            var before = Lines.Count;
            await client.Get<ErrorCodeMsg>(operation.Path);
            TestContext.Out.WriteLine($"{operation.Path} {client.Code} {string.Join("\n", Lines.Skip(before).Where(line => line.Contains("Exception")))}");
        }
    }
}
