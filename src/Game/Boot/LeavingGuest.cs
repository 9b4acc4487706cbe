using Engine;

namespace Game;

/// <summary>A player without a linked account who signs out. The server inside the program keeps his game, and nobody else plays there.</summary>
static class LeavingGuest
{
    /// <param name="lost">The key of the question where nobody could open his game again.</param>
    public static string Question(string lost) => Global.HasOwnServer ? "login_stays" : lost;

    public static void KeepGame()
    {
        if (Global.HasOwnServer)
            Services.SignIn.ExpectBack();
    }
}
