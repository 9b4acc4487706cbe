using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>Evaluates a reply and shows errors to the player.</summary>
public partial class Request<T>
{
    /// <summary>True for operations whose errors the server encrypts like replies: the list of trophies, and the results of daily dungeons.</summary>
    public bool HasEncryptedErrors { get; init; }

    public Func<T, bool>? IsComplete { get; init; }

    /// <summary>Called with a good reply.</summary>
    public Action<T>? Done { get; init; }

    /// <summary>Like <see cref="Done"/>, but runs over several frames, behind the cover.</summary>
    public Func<T, IEnumerator>? Steps { get; init; }

    /// <summary>Called instead of <see cref="Done"/> when the server answers without data. If this is null, such a reply counts as incomplete.</summary>
    public Action? DoneWithoutData { get; init; }

    /// <summary>The good reply, for routines that continue after <c>yield return request.Send()</c>.</summary>
    public T? Reply { get; private set; }

    /// <summary>True to accept the first refusal and use <see cref="Tries"/> only for lost replies. Otherwise a refused request is sent again, too.</summary>
    public bool EndsAtRefusal { get; init; }

    /// <summary>Messages by error code, instead of <see cref="FailureTexts.Code"/>.</summary>
    public Dictionary<eErrorCode, FailureText> ErrorTexts { get; init; } = [];

    /// <summary>Actions by error code, instead of a message.</summary>
    public Dictionary<eErrorCode, Action> ErrorActions { get; init; } = [];

    public FailureTexts FailureTexts { get; init; } = new();

    /// <summary>
    /// Codes that end the game unless <see cref="ErrorTexts"/> or <see cref="ErrorActions"/> has them: signed in elsewhere, blocked, client too old. A request
    /// with an empty list leaves this to the next other request.
    /// </summary>
    public eErrorCode[] Fatal { get; init; } = [ERROR_503_FORBIDDEN_MULTI_CONNECTIONS, ERROR_503_BLOCK_USER, ERROR_503_NEW_CLIENT];

    /// <summary>Whether a blocked player is signed out and his data deleted.</summary>
    public bool SignsOutBlocked { get; init; } = true;

    /// <summary>Actions of the button in the dialog of a fatal code, instead of the usual end of the program.</summary>
    public Dictionary<eErrorCode, Action> QuitActions { get; init; } = [];

    /// <summary>
    /// Called before the message of a failure, with the error code, or 0 without a reply. Here a feature gives back what was paid in advance.
    /// Not called when the game ends because the player is blocked or has signed in on another device.
    /// </summary>
    public Action<eErrorCode>? Failed { get; init; }

    /// <summary>Evaluates a reply. Returns null when the request has to be sent again.</summary>
    RequestOutcome? EvaluateReply(string text, bool isLastTry)
    {
        if (DoneWithoutData != null && ReqError.IsSuccessWithoutData(text))
        {
            progress = Progress.Answered;
            return RequestOutcome.Done;
        }
        ErrorCodeMsg? error = null;
        T? reply = null;
        var message = FailureTexts.Data;
        try
        {
            error = HasEncryptedErrors ? AsteriskCode.DecodeJson<ReqError>(text)?.errors : ReqError.In(text);
            if (error?.code == 0)
                error = null;
            if (error == null)
                reply = AsteriskCode.DecodeJson<T>(text);
        }
        catch (Exception wrong)
        {
            Log.Warning($"ERROR JSON PARSE: {wrong.Message}");
            message = FailureTexts.Parse;
        }
        if (error != null)
            return HandleError(error, isLastTry);
        // Unreadable text doesn't count as an answer: it may come from something in between, such as the login page of a hotel's network.
        progress = reply == null ? Progress.Sent : Progress.Answered;
        if (reply != null && (IsComplete == null || IsComplete(reply)))
        {
            Reply = reply;
            return RequestOutcome.Done;
        }
        Log.Warning($"{path}: {(reply == null ? "unreadable" : "incomplete")}, {text.Length} characters");
        return isLastTry ? FailUnanswered(message) : null;
    }

    RequestOutcome? HandleError(ErrorCodeMsg error, bool isLastTry)
    {
        var code = (eErrorCode)error.code;
        progress = code switch
        {
            ERROR_503_GENERAL => Progress.ServerFailed,
            ERROR_503_INVALID_TOKEN => Progress.Sent, // counts as unanswered, so that it is sent again with a new token
            _ => Progress.Answered,
        };
        if (code == ERROR_503_INVALID_TOKEN)
            DataMgr.Instance.RefreshUserToken(); // a token can expire early when a clock is corrected, and the next regular renewal may be 20 minutes away
        if (ErrorActions.TryGetValue(code, out var react))
        {
            Failed?.Invoke(code);
            react();
            return RequestOutcome.Failed;
        }
        var message = ErrorTexts.GetValueOrDefault(code);
        if (message == null && Fatal.Contains(code))
            return Quit(error);
        Log.Warning($"{path}: {error.code}, {error.message}");
        var isRefused = EndsAtRefusal && code is not (ERROR_503_INVALID_TOKEN or ERROR_503_GENERAL); // a retry can help against these two
        var isShownAtOnce = message is { OnlyAfterLastTry: false };
        if (isLastTry || isRefused || isShownAtOnce)
            return Fail(message ?? FailureTexts.Code, error);
        return null;
    }

    /// <summary>Shows the dialog of a fatal error. Its button ends the program.</summary>
    RequestOutcome Quit(ErrorCodeMsg error)
    {
        Global.bForceQuit = true;
        var code = (eErrorCode)error.code;
        var (message, signOutReason) = code switch
        {
            ERROR_503_FORBIDDEN_MULTI_CONNECTIONS => (LocalizationText.GetText("error_multicon"), LogoutMgr.LOGOUT_MULTI),
            ERROR_503_BLOCK_USER => (error.message, LogoutMgr.LOGOUT_BLOCK),
            _ => (LocalizationText.GetText("error_newclient"), LogoutMgr.LOGOUT_NONE),
        };
        var staysSignedIn = code == ERROR_503_BLOCK_USER && !SignsOutBlocked;
        var isClientTooOld = code == ERROR_503_NEW_CLIENT;
        if (isClientTooOld)
            Failed?.Invoke(code);
        else if (!staysSignedIn)
            ConnectDBMgr.SSignOut(signOutReason);
        // Progress of a player who is blocked or has signed in on another device doesn't count any more, so it isn't saved.
        Action usualQuit = isClientTooOld ? SingleMgr.Instance.GameFinishWithSave : SingleMgr.Instance.GameFinishOnly;
        Dialogs.Show(message, action: QuitActions.GetValueOrDefault(code, usualQuit));
        GTimeMgr.Instance.ForceStopTime();
        return RequestOutcome.Fatal;
    }

    RequestOutcome Fail(FailureText message, ErrorCodeMsg? error = null)
    {
        var code = error == null ? NONE : (eErrorCode)error.code;
        var refusal = code == ERROR_503_INVALID_TOKEN ? NONE : code; // a refused token says nothing about the request
        Failed?.Invoke(refusal);
        var isSilent = isLate && !MustBeDelivered;
        if (message.Text != "" && !isSilent)
        {
            EventSounds.Play("error");
            Dialogs.Show(message.Format(error), action: message.Quit);
        }
        return message.Quit == null ? RequestOutcome.Failed : RequestOutcome.Fatal;
    }
}
