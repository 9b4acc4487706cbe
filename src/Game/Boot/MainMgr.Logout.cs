using System.Collections;
using Engine;

namespace Game;

/// <summary>The sign-out at the title, before the game has begun.</summary>
public sealed partial class MainMgr
{
    /// <summary>True when the remembered account is linked to no provider.</summary>
    static bool IsGuest => Services.SignIn.User is { Provider: "" } && !SavedUser.IsLinked;

    void ConfirmLogout() => AskToLeave(() => Run(LogOut()));

    void AskToLeave(Action then)
    {
        var isLoss = IsGuest && !Global.HasOwnServer;
        var question = isLoss ? "login_leave"
            : IsGuest ? "login_stays"
            : "msg_logout";
        OpenPopup2Button(LocalizationText.GetText(question), -1, LocalizationText.GetText("all_continue"), LocalizationText.GetText("all_cancel"), then, isLoss: isLoss);
    }

    /// <summary>Signs out. The save file stays, as it may hold progress that the server doesn't have yet.</summary>
    IEnumerator LogOut()
    {
        goCover.Active = true;
        CoverMgr.CoverHold();
        LogoutMgr.SetLogoutType(LogoutMgr.LOGOUT_FAIL);
        Services.SignIn.SignOut();
        yield return null;
        Global.ResetPrefs();
        DataMgr.ResetSpDgPrefs();
        yield return new WaitForRealSeconds(1);
        Show(goGroupLogin);
        goCover.Active = false;
        CoverMgr.CoverReset();
        OpenPopup1Button(LocalizationText.GetText("msg_logoutfinish"), -1, null, FinishGame);
    }
}
