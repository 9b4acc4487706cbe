using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>What a reply means, and what the player hears of it.</summary>
public partial class Request<T>
{
    /// <summary>The error record comes ciphered like a reply.</summary>
    public bool HasCodedErrors { get; init; }

    /// <summary>Whether all parts that the feature needs are there.</summary>
    public Func<T, bool>? IsComplete { get; init; }

    /// <summary>Uses the reply.</summary>
    public Action<T>? Done { get; init; }

    /// <summary>Uses the reply over several frames, behind the cover.</summary>
    public Func<T, IEnumerator>? Steps { get; init; }

    /// <summary>In place of <see cref="Done"/> when the server answers without data: it is done, or there was nothing to do. Else such a reply is incomplete.</summary>
    public Action? Nothing { get; init; }

    /// <summary>The good reply, for a routine that goes on by itself after <c>yield return request.Send()</c>.</summary>
    public T? Reply { get; private set; }

    /// <summary>The first refusal counts, and <see cref="Tries"/> are only for lost answers. Otherwise a refused request is sent again, too.</summary>
    public bool TakesRefusals { get; init; }

    /// <summary>Dialogs by error code, in place of the general one.</summary>
    public Dictionary<eErrorCode, RequestWord> Says { get; init; } = [];

    /// <summary>Reactions by error code, in place of a dialog.</summary>
    public Dictionary<eErrorCode, Action> Reacts { get; init; } = [];

    public RequestWords Words { get; init; } = new();

    /// <summary>Codes that end the game when nothing else is said about them: signed in elsewhere, blocked, client too old.</summary>
    public eErrorCode[] Fatal { get; init; } = [ERROR_503_FORBIDDEN_MULTI_CONNECTIONS, ERROR_503_BLOCK_USER, ERROR_503_NEW_CLIENT];

    /// <summary>Whether a blocked player's data is wiped at once.</summary>
    public bool SignsOutBlocked { get; init; } = true;

    /// <summary>What the button of a fatal code's dialog does, where it isn't the usual end of the program.</summary>
    public Dictionary<eErrorCode, Action> Quits { get; init; } = [];

    /// <summary>
    /// Runs before the dialog of a failure, with the error code, if there was one: what was paid in advance is given back here.
    /// A player who was signed out has nothing left to give back to.
    /// </summary>
    public Action<eErrorCode>? Failed { get; init; }

    /// <summary>How the exchange ended, or nothing when it has to be tried again.</summary>
    End? Judge(string text, bool isLast)
    {
        (isAnswered, hasServerFailed) = (true, false);
        if (Nothing != null && ReqError.IsNone(text))
            return End.Done;
        ErrorCodeMsg? error = null;
        T? reply = null;
        var fault = Words.Data;
        try
        {
            error = HasCodedErrors ? AsteriskCode.DecodeJson<ReqError>(text)?.errors : ReqError.In(text);
            if (error is not { code: not 0 })
                reply = AsteriskCode.DecodeJson<T>(text);
        }
        catch (Exception wrong)
        {
            Log.Warning($"ERROR JSON PARSE: {wrong.Message}");
            fault = Words.Parse;
        }
        if (error is { code: not 0 })
            return React(error, isLast);
        if (reply != null && IsComplete?.Invoke(reply) != false)
        {
            Reply = reply;
            return End.Done;
        }
        Log.Warning($"{path}: {(reply == null ? "unreadable" : "incomplete")}, {text.Length} characters");
        isAnswered = reply != null; // the server would send the same incomplete reply again
        return isLast ? Unheard(fault) : null;
    }

    End? React(ErrorCodeMsg error, bool isLast)
    {
        var code = (eErrorCode)error.code;
        hasServerFailed = code == ERROR_503_GENERAL;
        if (code == ERROR_503_INVALID_TOKEN)
        {
            isAnswered = false; // the server hasn't looked at the request itself
            DataMgr.Instance.RefreshUserToken(); // a token can end early when a clock is corrected, and the next renewal may be 20 minutes away
        }
        if (Reacts.TryGetValue(code, out var react))
        {
            Failed?.Invoke(code);
            react();
            return End.Failed;
        }
        var word = Says.GetValueOrDefault(code);
        if (word == null && Fatal.Contains(code))
            return Quit(error);
        Log.Warning($"{path}: {error.code}, {error.message}");
        var isRefused = TakesRefusals && code is not (ERROR_503_INVALID_TOKEN or ERROR_503_GENERAL); // a new token helps, and a server recovers
        return isLast || isRefused || word is { IsLast: false } ? Fail(word ?? Words.Code, error) : null;
    }

    /// <summary>The only way on is the dialog's button, which ends the program.</summary>
    End Quit(ErrorCodeMsg error)
    {
        Global.bForceQuit = true;
        var code = (eErrorCode)error.code;
        var (message, signOut) = code switch
        {
            ERROR_503_FORBIDDEN_MULTI_CONNECTIONS => (LocalizationText.GetText("error_multicon"), LogoutMgr.LOGOUT_MULTI),
            ERROR_503_BLOCK_USER => (error.message, LogoutMgr.LOGOUT_BLOCK),
            _ => (LocalizationText.GetText("error_newclient"), LogoutMgr.LOGOUT_NONE),
        };
        if (signOut == LogoutMgr.LOGOUT_NONE)
            Failed?.Invoke(code);
        else if (SignsOutBlocked || signOut != LogoutMgr.LOGOUT_BLOCK)
            ConnectDBMgr.SSignOut(signOut);
        Action usual = signOut == LogoutMgr.LOGOUT_NONE ? SingleMgr.Instance.GameFinishWithSave : SingleMgr.Instance.GameFinishOnly;
        Dialogs.Show(message, null, Quits.GetValueOrDefault(code, usual));
        GTimeMgr.Instance.ForceStopTime();
        return End.Fatal;
    }

    End Fail(RequestWord word, ErrorCodeMsg? error = null)
    {
        Failed?.Invoke(isAnswered ? (eErrorCode)(error?.code ?? 0) : 0);
        if (word.Text != "" && (!isLate || MustBeTold))
        {
            Chimes.Ring("error");
            Dialogs.Show(word.In(error), null, word.Quit);
        }
        return word.Quit == null ? End.Failed : End.Fatal;
    }
}
