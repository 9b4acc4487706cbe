using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// The scene of the sign-out: uploads the progress, signs out and prepares the device for another player.
/// Also stores why the player was signed out, for sign-outs without this scene too.
/// </summary>
public sealed class LogoutMgr : BootScreen
{
    public const int
        LOGOUT_NONE = 0,
        LOGOUT_SELF = 1, // by the player
        LOGOUT_MULTI = 2, // another device took over the account
        LOGOUT_FAIL = 3, // by the player at the title
        LOGOUT_BLOCK = 4, // by the server
        LOGOUT_DELETE = 5; // the account was deleted

    static int LogoutType;

    /// <summary>Whether the progress is uploaded before the sign-out.</summary>
    public static bool bSendAllData;

    /// <summary>Whether the next start asks for consent again.</summary>
    public static bool bGDPR;

    public static int GetLogoutType() => LogoutType;

    /// <summary>Resets the reason when the program starts.</summary>
    internal static void ResetReason()
    {
        LogoutType = LOGOUT_NONE;
        bSendAllData = false;
        bGDPR = false;
    }

    /// <summary>
    /// Marks the player as signed out, stores why, and reports it to the server. No report if another device has the account or it was deleted.
    /// Only the first reason counts.
    /// </summary>
    public static void SetLogoutType(int itype)
    {
        if (LogoutType != LOGOUT_NONE || itype == LOGOUT_NONE)
            return;
        LogoutType = itype;
        SingleMgr.SetLogin(false);
        bSendAllData |= itype == LOGOUT_SELF;
        if (itype is not (LOGOUT_MULTI or LOGOUT_DELETE))
            DataPassManager.Instance.PostLogoutInfo(itype);
    }

    public LogoutMgr()
    {
        content.Add(new TitlePicture());
        content.Add(new Label { Bottom = 110, Style = TextStyle.Hud, Key = "msg_logoutnow" });
        goGroupLoading.Active = false;
    }

    protected override void OnStarted()
    {
        CoverMgr.CoverReset();
        AcceptInput();
        Run(SignOut());
    }

    /// <summary>Uploads the progress, then signs out even if the upload has failed.</summary>
    IEnumerator SignOut()
    {
        yield return null; // draws the screen before the work begins
        var hasProgress = bSendAllData && DataMgr.bLoad;
        keepsSaveFile = hasProgress; // until the upload has succeeded
        if (hasProgress)
        {
            yield return UnconfirmedRequests.Send(FailureTexts.None);
            if (!DataMgr.bLoad)
                yield break; // another device has taken over the account: that has signed the player out and shown a message
            yield return SvPostAllPlayData();
        }
        bSendAllData = false;
        connectDBMgr.SignOut(LogoutType, keepsFile: keepsSaveFile);
        yield return new WaitForRealSeconds(1); // for the report to the server
        OpenPopup1Button(LocalizationText.GetText("msg_logoutfinish"), action: SingleMgr.Instance.GameFinishOnly);
        fBackTick = BackPause; // a key pressed during the wait would close the message unread
    }

    /// <summary>The sign-out keeps the save file, because it has progress that the server lacks. Not if another device has the account now.</summary>
    bool keepsSaveFile;

    IEnumerator SvPostAllPlayData() => new Request<ErrorCodeMsg>(Global.URL_MainDaily)
    {
        Body = ConnectDBMgr.StateForUpload(),
        Tries = 4,
        FailureTexts = FailureTexts.None,
        ErrorTexts = { [ERROR_503_BLOCK_USER] = "", [ERROR_503_NEW_CLIENT] = "" }, // these would otherwise end the program before the sign-out
        ErrorActions = { [ERROR_503_FORBIDDEN_MULTI_CONNECTIONS] = () => keepsSaveFile = false },
        IsComplete = reply => reply.code == 0,
        Done = _ => keepsSaveFile = ConnectDBMgr.GetUnconfirmed().Count > 0, // other reports may have failed just before
    }.Send();
}
