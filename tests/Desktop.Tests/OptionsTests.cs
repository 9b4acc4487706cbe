using System.Diagnostics;

namespace Desktop.Tests;

public class OptionsTests
{
    [TestCase("https://play.example.org", "https://play.example.org")]
    [TestCase("http://127.0.0.1:8464/", "http://127.0.0.1:8464", Description = "paths are put behind it")]
    [TestCase("play.example.org", null)]
    [TestCase("localhost:8464", null)]
    public void A_server_is_a_whole_address(string said, string? server)
        => Assert.That(Options.Read(["--data", "here", "--server", said])?.Server, Is.EqualTo(server));

    [TestCase("--sever", "https://play.example.org")]
    [TestCase("--data")]
    [TestCase("--server", "https://play.example.org", "--account", "mira", Description = "a name is nothing there")]
    public void What_nobody_can_mean_starts_no_game(params string[] said) => Assert.That(Options.Read(said), Is.Null);

    [Test]
    public void A_folder_that_cannot_be_made_is_told_in_a_line()
    {
        var program = typeof(Options).Assembly.Location;
        using var game = Process.Start(new ProcessStartInfo("dotnet", ["exec", program, "--data", Path.Combine(program, "here")]) { RedirectStandardError = true })!;
        Assert.That((game.StandardError.ReadToEnd().Count(letter => letter == '\n'), game.WaitForExit(20_000), game.ExitCode), Is.EqualTo((1, true, 1)));
    }
}
