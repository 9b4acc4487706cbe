using System.Collections;
using System.Text;

namespace Game;

/// <summary>
/// Ends of runs, and entries into them, go into the save file before the server is asked and out of it with its answer; what is there at a
/// start is told before anything else. As the exchange keeps its number, the server does nothing twice.
/// </summary>
static class Untold
{
    public static void Keep(string path, object? body, string number = "", bool isBack = false)
        => ConnectDBMgr.KeepUntold(new() { Path = path, Body = body == null ? null : Encoding.UTF8.GetString(AsteriskCode.EncodeJson(body)), Number = number, IsBack = isBack });

    /// <summary>Has to be done before the player's state is asked for: what a run has brought is in there.</summary>
    public static IEnumerator Tell(RequestWords words, Action<End>? ended = null)
    {
        if (ConnectDBMgr.GetUntold() is not { Path: { } path } kept)
            yield break;
        var isAnswered = false;
        yield return new Request<ErrorCodeMsg>(path)
        {
            Body = kept.Body == null ? null : Encoding.UTF8.GetBytes(kept.Body),
            Number = kept.Number ?? "",
            Headers = kept.IsBack ? [(Global.HEADER_Back, "1")] : [],
            Tries = 3,
            Words = words with { Code = "" },
            Done = _ => isAnswered = true,
            Failed = code => isAnswered = code != 0, // a refusal is an answer too
            Ended = end =>
            {
                if (isAnswered && end != End.Fatal)
                    ConnectDBMgr.ForgetUntold();
                ended?.Invoke(end);
            },
        }.Send();
    }
}
