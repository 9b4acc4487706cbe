namespace Game;

/// <summary>The messages for the failures of a request.</summary>
public sealed record FailureTexts
{
    /// <summary>No messages, for requests in the background.</summary>
    public static readonly FailureTexts None = new() { Token = "", Transport = "", Code = "", Parse = "", Data = "" };

    /// <summary>No messages for unreadable or incomplete replies, which are only logged.</summary>
    public static readonly FailureTexts NoneForBadReplies = new() { Parse = "", Data = "" };

    /// <summary>For unreadable or incomplete replies, messages that tell the player what to do.</summary>
    public static readonly FailureTexts WithAdvice = new() { Parse = "error_invalidrequest", Data = "error_invaliddata" };

    /// <summary>The usual message for an error code: the code, and the server's message.</summary>
    public const string CodeAndMessage = "msg_loaddata\n({0}: {1})";

    public FailureText Token { get; init; } = "msg_invaliduser";
    public FailureText Transport { get; init; } = "msg_network"; // the game goes on, and the player can try again
    public FailureText Code { get; init; } = CodeAndMessage;
    public FailureText Parse { get; init; } = "msg_loaddata\n(Parse Error)";
    public FailureText Data { get; init; } = "msg_loaddata\n(Data Error)";

    /// <summary>Messages for requests that the start needs. The button of each dialog ends the program.</summary>
    public static FailureTexts StartUp(Action quit) => new()
    {
        Token = new("msg_invaliduser", quit),
        Transport = new("msg_networkrestart", quit),
        Code = new("msg_loaddatarestart\n({0}: {1})", quit),
        Parse = new("msg_loaddatarestart\n(Parse Error)", quit),
        Data = new("msg_loaddatarestart\n(Data Error)", quit),
    };
}

/// <param name="Text">
/// A text key, which can be followed by a line break and text that is shown unchanged. "" shows nothing. {0} is the error code, {1} the server's message,
/// which may be a key too.
/// </param>
/// <param name="Quit">Action of the dialog's button when the game can't go on. The request then ends as fatal.</param>
/// <param name="OnlyAfterLastTry">True to show it only when no try is left.</param>
public sealed record FailureText(string Text, Action? Quit = null, bool OnlyAfterLastTry = false)
{
    /// <summary>For <see cref="Request{T}.ErrorTexts"/>: messages when the request doesn't match the player's state on the server.</summary>
    public static Dictionary<eErrorCode, FailureText> Mismatch => new()
    {
        [eErrorCode.ERROR_503_INVALID_DATA] = "error_invaliddata",
        [eErrorCode.ERROR_503_DISCREPANT_DETAIL] = "error_detaildata",
    };

    /// <summary>For <see cref="Request{T}.ErrorTexts"/>: messages when the request names a character that the player doesn't have.</summary>
    public static Dictionary<eErrorCode, FailureText> NoHero => new()
    {
        [eErrorCode.ERROR_503_INVALID_REQUEST] = "error_invalidrequest",
        [eErrorCode.ERROR_503_INVALID_DATA] = "error_nochar",
    };

    /// <summary>Shows only the server's own message.</summary>
    public const string ServerMessage = "{1}";

    public static implicit operator FailureText(string text) => new(text);

    internal string Format(ErrorCodeMsg? error)
    {
        var lines = Text.Split('\n', 2);
        lines[0] = LocalizationText.GetText(lines[0]);
        return string.Join('\n', lines).Replace("{0}", $"{error?.code}").Replace("{1}", LocalizationText.GetText(error?.message));
    }
}
