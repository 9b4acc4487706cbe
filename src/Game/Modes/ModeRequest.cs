using static Game.eErrorCode;

namespace Game;

/// <summary>
/// An exchange of a battle mode: it covers the screen, and a request that the server finds senseless has its own words. What a mode says
/// besides is added to them. An answer that gets lost is asked for again, or what was won would be lost with it.
/// </summary>
public sealed class ModeRequest<T> : Request<T> where T : class
{
    public ModeRequest(string path) : base(path)
    {
        (Covers, Tries) = (true, 3);
        Says[ERROR_503_INVALID_REQUEST] = "error_invalidrequest";
    }
}
