using System.Collections;
using Engine;

namespace Game;

/// <summary>The sign-out at the title, before the game has begun.</summary>
public sealed partial class MainMgr
{
    static bool IsGuest => Services.SignIn.User is { Provider: "" } && !SavedUser.IsLinked;

    void ConfirmLogout() => AskToLeave(() => Run(LogOut()));

    /// <summary>Asks before the remembered account is signed out. A guest's game is lost then, except on the program's own server.</summary>
    void AskToLeave(Action then)
    {
        var isLoss = IsGuest && !Global.HasOwnServer;
        var question = isLoss ? "login_leave"
            : IsGuest ? "login_stays"
            : "msg_logout";
        OpenPopup2Button(question, yesKey: "all_continue", then, isLoss);
    }

    /// <summary>Signs out. The save file stays, as it may hold progress that the server doesn't have yet.</summary>
    IEnumerator LogOut()
    {
        goCover.Active = true;
        CoverMgr.CoverHold();
        LogoutMgr.SetLogoutType(LogoutMgr.LOGOUT_FAIL); // whatever its name says, a sign-out at the title. Also reports it to the server
        Services.SignIn.SignOut();
        yield return null; // draws the cover before the work begins
        Global.ResetPrefs();
        DataMgr.ResetSpDgPrefs();
        yield return new WaitForRealSeconds(1); // for the report to the server
        ShowGroup(goGroupLogin); // only the background of the message, which ends the program
        goCover.Active = false;
        CoverMgr.CoverReset();
        OpenPopup1Button(LocalizationText.GetText("msg_logoutfinish"), action: FinishGame);
    }
}
