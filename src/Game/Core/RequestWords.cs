namespace Game;

/// <summary>What the player reads when an exchange fails, by what failed.</summary>
public sealed record RequestWords
{
    /// <summary>Nothing: the exchange runs unseen.</summary>
    public static readonly RequestWords None = new() { Token = "", Transport = "", Code = "", Parse = "", Data = "" };

    /// <summary>What can't be read is only logged.</summary>
    public static readonly RequestWords Brief = new() { Parse = "", Data = "" };

    public RequestWord Token { get; init; } = "msg_invaliduser";
    public RequestWord Transport { get; init; } = "msg_network"; // the game goes on, and the next press asks again
    public RequestWord Code { get; init; } = "msg_loaddata\n({0}: {1})";
    public RequestWord Parse { get; init; } = "msg_loaddata\n(Parse Error)";
    public RequestWord Data { get; init; } = "msg_loaddata\n(Data Error)";

    /// <summary>For what the game can't start without: each dialog's button ends the program.</summary>
    public static RequestWords StartUp(Action quit) => new()
    {
        Token = new("msg_invaliduser", quit),
        Transport = new("msg_networkrestart", quit),
        Code = new("msg_loaddatarestart\n({0}: {1})", quit),
        Parse = new("msg_loaddatarestart\n(Parse Error)", quit),
        Data = new("msg_loaddatarestart\n(Data Error)", quit),
    };
}

/// <summary>One such text.</summary>
/// <param name="Text">A text's key, and behind a line break what follows it as it stands; "" shows nothing. {0} is the error code, {1} the server's message, which may be a key as well.</param>
/// <param name="Quit">What the dialog's button does when the game can't go on; then the exchange ends as fatal.</param>
/// <param name="IsLast">Said only when no try is left.</param>
public sealed record RequestWord(string Text, Action? Quit = null, bool IsLast = false)
{
    /// <summary>What <see cref="Request{T}.Says"/> begins with where the server compares the question with what it keeps of the player.</summary>
    public static Dictionary<eErrorCode, RequestWord> Mismatch => new()
    {
        [eErrorCode.ERROR_503_INVALID_DATA] = "error_invaliddata",
        [eErrorCode.ERROR_503_DISCREPANT_DETAIL] = "error_detaildata",
    };

    /// <summary>The same where the question names a hero.</summary>
    public static Dictionary<eErrorCode, RequestWord> NoHero => new()
    {
        [eErrorCode.ERROR_503_INVALID_REQUEST] = "error_invalidrequest",
        [eErrorCode.ERROR_503_INVALID_DATA] = "error_nochar",
    };

    /// <summary>The server's own message and nothing else.</summary>
    public const string Server = "{1}";

    public static implicit operator RequestWord(string text) => new(text);

    internal string In(ErrorCodeMsg? error)
    {
        var parts = Text.Split('\n', 2);
        parts[0] = LocalizationText.GetText(parts[0]);
        return string.Join('\n', parts).Replace("{0}", $"{error?.code}").Replace("{1}", LocalizationText.GetText(error?.message));
    }
}
