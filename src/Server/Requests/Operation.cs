using Game;

namespace Server;

/// <summary>
/// A path and what it does: a method that gets the request and perhaps a body, changes the player's state and returns the reply.
/// When it throws, nothing has changed.
/// </summary>
sealed record Operation(string Method, string Path, Func<RequestContext, object> Answer)
{
    /// <summary>Whether it can be called before the sign-in.</summary>
    public bool IsPublic { get; init; }

    /// <summary>Whether it also answers devices other than the one that plays. At its start a game first reports what has happened on its device.</summary>
    public bool IsForAnyDevice { get; init; }

    /// <summary>Whether its reply is kept for the case that the request is sent again.</summary>
    public bool KeepsReply { get; init; } = true;

    /// <summary>Whether its errors are encrypted like replies, because the game looks for them there.</summary>
    public bool HasEncryptedErrors { get; init; }

    /// <summary>
    /// For entries into runs, which are paid before the run begins. Undoes an entry whose reply never reached the game, and replies with the present state.
    /// Its second argument says whether there is an entry to undo: it may never have arrived, or be undone already.
    /// </summary>
    public Func<RequestContext, bool, object>? Undo { get; init; }

    public static Operation Get(string path, Func<RequestContext, object> answer) => new("GET", path, answer);

    /// <summary>A POST request without a body.</summary>
    public static Operation Post(string path, Func<RequestContext, object> answer) => new("POST", path, answer);

    public static Operation Post<T>(string path, Func<RequestContext, T, object> answer)
        => new("POST", path, request => answer(request, request.Read<T>()));

    // A POST request whose body is a few numbers. The parameters of the answer name them.

    public static Operation Post(string path, Func<RequestContext, int, object> answer)
        => Post<jIdLvBody>(path, (request, body) => answer(request, body.dataId));

    public static Operation Post(string path, Func<RequestContext, int, int, object> answer)
        => Post<jIdLvBody>(path, (request, body) => answer(request, body.dataId, body.dataLv));

    public static Operation Post(string path, Func<RequestContext, int, int, int, object> answer)
        => Post<jIdLvBody>(path, (request, body) => answer(request, body.dataId, body.dataLv, body.dataLv2));

    /// <summary>The reply of an operation that has nothing to report.</summary>
    public static ErrorCodeMsg Ok => new();
}
