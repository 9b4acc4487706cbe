using static Game.eErrorCode;

namespace Game;

/// <summary>
/// An exchange of a battle mode: it covers the screen, and a request that the server finds senseless has its own words. What a mode says
/// besides is added to them.
/// </summary>
public sealed class ModeRequest<T> : Request<T> where T : class
{
    public ModeRequest(string path) : base(path)
    {
        (Covers, Tries, TakesRefusals) = (true, 3, true);
        Says[ERROR_503_INVALID_REQUEST] = "error_invalidrequest";
    }
}
