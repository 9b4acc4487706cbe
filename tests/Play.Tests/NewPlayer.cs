using Bench;

namespace Play.Tests;

/// <summary>A test with a player who has just begun.</summary>
abstract class NewPlayer
{
    private protected Newcomer newcomer = null!;

    protected List<string> Said => newcomer.Said;
    protected List<string> Errors => newcomer.Errors;

    [SetUp]
    public void SignIn() => newcomer = new(seed: 1);

    [TearDown]
    public void Leave() => newcomer.Dispose();

    protected void StopServer() => newcomer.StopServer();
}
