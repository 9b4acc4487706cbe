using Server;

namespace Play.Tests;

/// <summary>A test with a player who has just begun.</summary>
abstract class NewPlayer
{
    private protected Newcomer newcomer = null!;

    protected List<string> Said => newcomer.Said;
    /// <summary>Tests give what nobody can have earned, and the server says so: that is no error here.</summary>
    protected List<string> Errors => newcomer.Errors.FindAll(error => !error.StartsWith(Visit.Doubted, StringComparison.Ordinal));

    /// <summary>The program will be killed.</summary>
    protected virtual bool Dies => false;

    [SetUp]
    public void SignIn() => newcomer = new(seed: 1, dies: Dies);

    [TearDown]
    public void Leave() => newcomer.Dispose();

    protected void StopServer() => newcomer.StopServer();
}
