using static Game.eErrorCode;

namespace Game;

/// <summary>
/// A request of a battle mode. It covers the screen, and has its own text for a request that the server calls invalid. A mode adds its other texts to
/// <c>ErrorTexts</c>.
/// </summary>
public sealed class ModeRequest<T> : Request<T> where T : class
{
    public ModeRequest(string path) : base(path)
    {
        (Covers, Tries, EndsAtRefusal) = (true, 3, true);
        ErrorTexts[ERROR_503_INVALID_REQUEST] = "error_invalidrequest";
    }
}
