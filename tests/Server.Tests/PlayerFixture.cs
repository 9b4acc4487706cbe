using Game;

namespace Server.Tests;

/// <summary>Base of tests with a new player who has signed in and loaded the account.</summary>
abstract class PlayerFixture : ServerFixture
{
    protected Client client = null!;

    /// <summary>The player's account as it was after the sign-in.</summary>
    protected JsonAllData account = null!;

    [SetUp]
    public async Task Join()
    {
        client = new(Server.Address);
        await client.SignIn();
        account = await client.LoadAccount();
    }

    [TearDown]
    public void Leave() => client.Dispose();
}
