using static Game.eErrorCode;

namespace Game;

sealed partial class Mine
{
    /// <summary>The server hasn't confirmed a win yet. Another run would take its place there.</summary>
    public bool IsWinAsked;
}

/// <summary>
/// An exchange of a battle mode: it covers the screen, and a request that the server finds senseless has its own words. What a mode says
/// besides is added to them. An answer that gets lost is asked for again, or what was won would be lost with it.
/// </summary>
public sealed class ModeRequest<T> : Request<T> where T : class
{
    /// <param name="isWin">Tells of a run that was won: until somebody answers, and the player gets the screen back meanwhile.</param>
    public ModeRequest(string path, bool isWin = false) : base(path)
    {
        (Covers, Tries) = (true, 3);
        Says[ERROR_503_INVALID_REQUEST] = "error_invalidrequest";
        if (!isWin)
            return;
        var asker = DataMgr.mine;
        (Insists, Busy) = (true, on => asker.IsWinAsked = on);
        Words = new() { Token = "msg_networknst", Transport = "msg_networknst" };
    }
}
