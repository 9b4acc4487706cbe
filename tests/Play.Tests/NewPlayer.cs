using Game;
using Server;

namespace Play.Tests;

/// <summary>Base of tests that need a new player with a server of his own.</summary>
abstract class NewPlayer
{
    private protected Newcomer newcomer = null!;

    /// <summary>
    /// Messages of <see cref="Dialogs"/>, such as those of failed requests. In tests they open no dialog. Dialogs that the game screen opens itself are in
    /// <see cref="Playing.ShownPopups"/>.
    /// </summary>
    protected List<string> Messages => newcomer.Messages;

    /// <summary>Logged errors. Tests give goods that can't be earned, so the server's doubts about the player are left out.</summary>
    protected List<string> Errors
        => newcomer.Errors.FindAll(error => !error.StartsWith(RequestContext.ImplausiblePrefix, StringComparison.Ordinal));

    /// <summary>Whether the tests kill the program. The player's files must then be on disk.</summary>
    protected virtual bool KillsProgram => false;

    [SetUp]
    public void SignIn() => newcomer = new(seed: 1, willBeKilled: KillsProgram);

    [TearDown]
    public void Leave() => newcomer.Dispose();

    /// <summary>Sets the player's stage, and the best stage of the first land, beyond which an absence doesn't lead.</summary>
    protected static void SetStage(long stage, long best)
    {
        DataMgr.playData.Stage = stage;
        DataMgr.playData.StageBest = DataMgr.stageDatas[0].StageBest = best;
    }

    protected void StopServer() => newcomer.StopServer();

    /// <summary>Reads the player on the server, or changes him without the game's knowledge.</summary>
    protected void OnServer(Action<Player> act)
    {
        var store = newcomer.Server.Store;
        store.InTransaction(() =>
        {
            var user = store.UserOf(DataMgr.Instance.strAccessToken);
            var player = store.LoadPlayer(user)!;
            act(player);
            store.Save(user, player);
        });
    }
}
