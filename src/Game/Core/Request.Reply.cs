using Engine;

namespace Game;

/// <summary>What a reply means, and what the player hears of it.</summary>
public sealed partial class Request<T>
{
    /// <summary>Dialogs in place of the general one, by error code: a text's key.</summary>
    public Dictionary<int, string> Says { get; init; } = [];

    /// <summary>Reactions in place of a dialog, by error code.</summary>
    public Dictionary<int, Action> Reacts { get; init; } = [];

    /// <summary>Reactions to codes that otherwise end the game; a renewal that runs unseen ends without a word.</summary>
    public HashSet<int> Ignores { get; init; } = [];

    public RequestWords Words { get; init; } = new();

    /// <summary>Signs out before the dialog of codes 4 and 11.</summary>
    public bool SignsOut { get; init; } = true;

    /// <summary>Saves before the end when the server wants a newer client.</summary>
    public bool SavesForNewClient { get; init; } = true;

    /// <summary>Without this exchange the game can't go on: the dialog of a failure saves and ends it.</summary>
    public bool ClosesOnFailure { get; init; }

    /// <summary>How the exchange ended, or nothing when it has to be tried again.</summary>
    End? Judge(string text, bool last)
    {
        if (ErrorIn(text) is { code: not 0 } error)
            return React(error, text, last);

        var reply = AsteriskCode.DecodeJson<T>(text);
        if (reply != null && IsComplete?.Invoke(reply) != false)
        {
            Reply = reply;
            Done?.Invoke(reply);
            return End.Done;
        }
        if (last)
        {
            LogReply(text);
            Fail(0, reply == null ? Words.Parse : Words.Data);
        }
        return null;
    }

    ErrorCodeMsg? ErrorIn(string text)
    {
        if (HasCodedErrors)
            return AsteriskCode.DecodeJson<ReqError>(text)?.errors;
        try { return Json.Read<ReqError>(text).errors; }
        catch (System.Text.Json.JsonException) { return null; }
    }

    End? React(ErrorCodeMsg error, string text, bool last)
    {
        var code = error.code;
        if (Ignores.Contains(code))
            return End.Failed;
        if (Reacts.TryGetValue(code, out var react))
        {
            Failed?.Invoke(code);
            react();
            return End.Failed;
        }
        if (Says.TryGetValue(code, out var key))
        {
            Fail(code, key);
            return End.Failed;
        }
        switch ((eErrorCode)code)
        {
            case eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS:
                return Quit(code, LocalizationText.GetText("error_multicon"), signOut: 2);
            case eErrorCode.ERROR_503_BLOCK_USER:
                return Quit(code, error.message, signOut: 4);
            case eErrorCode.ERROR_503_NEW_CLIENT:
                return Quit(code, LocalizationText.GetText("error_newclient"), signOut: 0);
        }
        if (last)
        {
            LogReply(text);
            Fail(code, Words.Code, $"\n({code}: {error.message})");
        }
        return null;
    }

    /// <summary>The only way on is the dialog's button, which ends the program.</summary>
    End Quit(int code, string message, int signOut)
    {
        Global.bForceQuit = true;
        if (SignsOut && signOut > 0)
            ConnectDBMgr.SSignOut(signOut);
        Failed?.Invoke(code);
        Action quit = signOut == 0 && SavesForNewClient ? SingleMgr.Instance.GameFinishWithSave : SingleMgr.Instance.GameFinishOnly;
        Dialogs.Show(message, LocalizationText.GetText("all_ok"), quit);
        GTimeMgr.Instance.ForceStopTime();
        return End.Fatal;
    }

    /// <summary>Tells the player; <paramref name="words"/> is a text's key, with its own ending behind a line break.</summary>
    void Fail(int code, string words, string ending = "")
    {
        Failed?.Invoke(code);
        if (IsQuiet || words == "")
            return;
        var parts = words.Split('\n', 2);
        var message = LocalizationText.GetText(parts[0]) + (parts.Length > 1 ? "\n" + parts[1] : "") + ending;
        Dialogs.Show(message, null, ClosesOnFailure ? SingleMgr.Instance.GameFinishWithSave : null);
    }

    /// <summary>Replies that carry a whole account or its key stay out of the log.</summary>
    void LogReply(string text)
    {
        var secret = path == Global.URL_PlayData || path.Contains("/data/transfer/");
        Log.Warning(secret ? $"{path}: {text.Length} characters" : text);
    }
}

/// <summary>What the player reads when an exchange fails: text keys, "" for nothing.</summary>
public sealed record RequestWords
{
    public string Token { get; init; } = "msg_invaliduser";
    public string Transport { get; init; } = "msg_networkrestart";
    public string Code { get; init; } = "msg_loaddata";
    public string Parse { get; init; } = "msg_loaddata\n(Parse Error)";
    public string Data { get; init; } = "msg_loaddata\n(Data Error)";
}
