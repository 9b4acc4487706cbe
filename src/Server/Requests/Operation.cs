using Game;

namespace Server;

/// <summary>
/// A path and what it does: a method that gets the visit and perhaps a body, changes the player's state and returns the reply.
/// When it throws, nothing has changed.
/// </summary>
sealed record Operation(string Method, string Path, Func<Visit, object> Answer)
{
    /// <summary>Asked before the sign-in.</summary>
    public bool IsOpen { get; init; }

    /// <summary>Answers every device of the player, not only the one that plays: at its start each first reports what has happened on it.</summary>
    public bool IsForAnyDevice { get; init; }

    /// <summary>Its errors are ciphered like replies, because the game looks for them there.</summary>
    public bool HasCodedErrors { get; init; }

    /// <summary>
    /// For entries, which are paid before the run begins: undoes one whose answer never reached the game, and answers with how things stand.
    /// Gets whether the entry was booked at all.
    /// </summary>
    public Func<Visit, bool, object>? Back { get; init; }

    public static Operation Get(string path, Func<Visit, object> answer) => new("GET", path, answer);

    /// <summary>A post without a body.</summary>
    public static Operation Post(string path, Func<Visit, object> answer) => new("POST", path, answer);

    public static Operation Post<T>(string path, Func<Visit, T, object> answer) => new("POST", path, visit => answer(visit, visit.Read<T>()));

    // Most posts are a few numbers; the answer's parameters tell what each is.

    public static Operation Post(string path, Func<Visit, int, object> answer) => Post<jIdLvBody>(path, (visit, body) => answer(visit, body.dataId));

    public static Operation Post(string path, Func<Visit, int, int, object> answer) => Post<jIdLvBody>(path, (visit, body) => answer(visit, body.dataId, body.dataLv));

    public static Operation Post(string path, Func<Visit, int, int, int, object> answer)
        => Post<jIdLvBody>(path, (visit, body) => answer(visit, body.dataId, body.dataLv, body.dataLv2));

    /// <summary>The reply of an operation that has nothing to tell.</summary>
    public static ErrorCodeMsg Ok => new();
}
