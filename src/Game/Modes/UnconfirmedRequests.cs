using System.Collections;
using System.Text;

namespace Game;

/// <summary>
/// Requests that must outlive the program: the end of a run, which the server has to learn of, and the entry into one, which it has to undo if no
/// answer came. They are written into the save file before they are sent, and deleted when they are answered. The next start sends what is left
/// before anything else. Each keeps its idempotency key, so the server does nothing twice.
/// </summary>
static class UnconfirmedRequests
{
    /// <param name="idempotencyKey">
    /// Empty for the win of a dungeon, which is saved at once, but whose request is only made when the run ends. The request then replaces this entry by
    /// one with its key.
    /// </param>
    /// <param name="isEntry">The request enters a run. If no answer comes, the server has to undo it.</param>
    public static void Save(string path, object? body, string idempotencyKey = "", bool isEntry = false) => ConnectDBMgr.SaveUnconfirmed(new()
    {
        ID = path.Aggregate(0, (sum, sign) => sum * 31 + sign), // GetHashCode would be another one after each start
        Path = path,
        Body = body == null ? null : Encoding.UTF8.GetString(AsteriskCode.EncodeJson(body)),
        Number = idempotencyKey,
        IsBack = isEntry,
    });

    /// <summary>Sends all requests that are kept. This has to happen before the player's state is fetched, which must contain what a run has brought.</summary>
    /// <param name="ended">Called at the end of each request.</param>
    public static IEnumerator Send(FailureTexts texts, Action<RequestOutcome>? ended = null)
    {
        foreach (var kept in ConnectDBMgr.GetUnconfirmed())
            yield return Send(kept, texts, ended);
    }

    static IEnumerator Send(UntoldData kept, FailureTexts texts, Action<RequestOutcome>? ended)
    {
        var isAnswered = false;
        var isEntry = kept.IsBack;
        return new Request<ErrorCodeMsg>(kept.Path!)
        {
            Body = kept.Body == null ? null : Encoding.UTF8.GetBytes(kept.Body),
            IdempotencyKey = kept.Number ?? "",
            Headers = isEntry ? [(Global.HEADER_Undo, "1")] : [],
            Tries = 3,
            EndsAtRefusal = true,
            HasEncryptedErrors = kept.Path is Global.URL_DgClear or Global.URL_DgFail, // an error that is read without decryption counts as success
            FailureTexts = texts with { Code = "" }, // refusals show no message, as the run is long over
            Done = _ => isAnswered = true,
            Failed = code =>
            {
                // NONE: no reply came. ERROR_503_GENERAL: the server couldn't save, for example because its disk is full. Any other error is an answer.
                isAnswered = code is not (eErrorCode.NONE or eErrorCode.ERROR_503_GENERAL);
            },
            Ended = outcome =>
            {
                // A fatal error, such as that of a program that is too old, doesn't tell whether the server has carried out the request.
                if (isAnswered && outcome != RequestOutcome.Fatal)
                    ConnectDBMgr.DeleteUnconfirmed(kept.Path!);
                ended?.Invoke(outcome);
            },
        }.Send();
    }
}
