using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// The last scene of a signed-in run: sends what was played, signs out and leaves a new player's device. Why the run ends is kept
/// here too, also where it ends without this scene.
/// </summary>
public sealed class LogoutMgr : BootScreen
{
    /// <summary>Who has ended the player's stay: nobody; he himself; another device; he himself, at the title; the server; or his account was deleted.</summary>
    public const int LOGOUT_NONE = 0, LOGOUT_SELF = 1, LOGOUT_MULTI = 2, LOGOUT_FAIL = 3, LOGOUT_BLOCK = 4, LOGOUT_DELETE = 5;

    static int LogoutType;

    /// <summary>The player's state is uploaded before the sign-out; consent is asked for anew at the next start.</summary>
    public static bool bSendAllData, bGDPR;

    public static int GetLogoutType() => LogoutType;

    /// <summary>Nobody has signed out in this run.</summary>
    internal static void Begin() => (LogoutType, bSendAllData, bGDPR) = (LOGOUT_NONE, false, false);

    /// <summary>Stops the player's clock, and tells the server why he leaves; not if another device has taken over the account, or if it was deleted. Only the first reason counts.</summary>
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
        ground.Add(new TitlePicture());
        ground.Add(new Label { Bottom = 110, Style = TextStyle.Hud, Key = "msg_logoutnow" });
        goGroupLoading.Active = false;
    }

    protected override void OnStarted()
    {
        CoverMgr.CoverReset();
        i_Loading -= 100;
        Run(SignOut());
    }

    /// <summary>Whatever becomes of the upload, the player wanted to go.</summary>
    IEnumerator SignOut()
    {
        yield return null;
        if (isUnheard = bSendAllData && DataMgr.bLoad)
        {
            yield return Untold.Tell(RequestWords.None);
            if (!DataMgr.bLoad)
                yield break; // he plays elsewhere by now: that has signed him out, and he reads it
            yield return SvPostAllPlayData();
        }
        bSendAllData = false;
        connectDBMgr.SignOut(LogoutType, keepsFile: isUnheard);
        yield return new WaitForRealSeconds(1);
        OpenPopup1Button(LocalizationText.GetText("msg_logoutfinish"), -1, null, SingleMgr.Instance.GameFinishOnly);
        fBackTick = BackPause; // a key pressed during the wait shouldn't answer unread
    }

    /// <summary>The server doesn't know what was played last, so the save file has to be kept. Not so if the player goes on with another device already.</summary>
    bool isUnheard;

    IEnumerator SvPostAllPlayData() => new Request<ErrorCodeMsg>(Global.URL_MainDaily)
    {
        Body = ConnectDBMgr.TellState(),
        Tries = 4,
        Words = RequestWords.None,
        Says = { [ERROR_503_BLOCK_USER] = "", [ERROR_503_NEW_CLIENT] = "" },
        Reacts = { [ERROR_503_FORBIDDEN_MULTI_CONNECTIONS] = () => isUnheard = false },
        IsComplete = reply => reply.code == 0,
        Done = _ => isUnheard = ConnectDBMgr.GetUntold().Count > 0, // the line may have come back only after that was asked
    }.Send();
}
