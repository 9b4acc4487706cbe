/*
 * Checks how command line arguments become options and how the program reports bad ones. The first
 * tests call Options.Read directly; the others run the built program with "dotnet exec" and judge
 * its output and exit code.
 */
using System.Diagnostics;

namespace Desktop.Tests;

public class OptionsTests
{
    /// <summary>
    /// A null is expected where the address has no scheme. The ?. passes on the null with which
    /// Read rejects the whole line.
    /// </summary>
    [TestCase("https://play.example.org", "https://play.example.org")]
    [TestCase("http://127.0.0.1:8464/", "http://127.0.0.1:8464", Description = "paths begin with a slash")]
    [TestCase("play.example.org", null)]
    [TestCase("localhost:8464", null)]
    public void The_server_option_needs_a_full_address(string text, string? server)
        => Assert.That(Options.Read(["--data", "here", "--server", text])?.Server, Is.EqualTo(server));

    /// <summary>
    /// In turn: a misspelled name, a name without its value, and an account together with a foreign
    /// server.
    /// </summary>
    [TestCase("--sever", "https://play.example.org")]
    [TestCase("--data")]
    [TestCase("--server", "https://play.example.org", "--account", "mira", Description = "only the program's own server accepts a name")]
    public void Invalid_options_are_rejected(params string[] args) => Assert.That(Options.Read(args), Is.Null);

    [Test, Platform("Linux")]
    public void An_update_finds_the_players_folder_where_it_has_always_been()
    {
        ProcessStartInfo start = new("dotnet", ["exec", typeof(Options).Assembly.Location, "--help"]) { RedirectStandardOutput = true };
        start.Environment["XDG_DATA_HOME"] = "/data"; // otherwise the folder depends on the machine
        using var help = Process.Start(start)!;
        Assert.That(help.StandardOutput.ReadToEnd(), Does.Contain("not in /data/Lunavere"));
    }

    [Test]
    public void An_invalid_data_folder_is_reported_in_one_line()
    {
        var program = typeof(Options).Assembly.Location;
        // The program's own file serves as the parent folder, so the folder can't be made on any
        // machine, whatever the user's rights.
        var folderInFile = Path.Combine(program, "here");
        using var game = Process.Start(new ProcessStartInfo("dotnet", ["exec", program, "--data", folderInFile]) { RedirectStandardError = true })!;
        // ReadToEnd returns when the program closes its error stream, so the wait after it only
        // has to cover the last moments.
        Assert.That(game.StandardError.ReadToEnd().Count(letter => letter == '\n'), Is.EqualTo(1));
        Assert.That(game.WaitForExit(20_000));
        Assert.That(game.ExitCode, Is.EqualTo(1));
    }
}
