using System.Collections;
using Engine;

namespace Game;

/// <summary>Signing out, withdrawing the consent to the use of personal data, and deleting the account.</summary>
public partial class SettingsMgr
{
    internal readonly TextField inputDelete = new();

    /// <summary>Asks before the player signs out. A guest's game is lost then, except on the program's own server.</summary>
    public void ConfirmLogout()
    {
        var isLoss = !IsLinked && !Global.HasOwnServer;
        var question = isLoss ? "msg_logoutguest"
            : IsLinked ? "msg_logout"
            : "login_stays";
        Ask(question, () => GameUIMgr.curMgr?.GoToLogoutScene(), isLoss);
    }

    internal static bool CanWithdrawConsent => DataMgr.IsGDPR && DataMgr.IsGDPRAgree;

    public void ResetGDPR() => Ask(Global.TextKeyForServer("all_gdprresetmsg"), () => Run(AfterSave(SvGetResetGDPR)));

    static IEnumerator SvGetResetGDPR() => new Request<ErrorCodeMsg>(Global.URL_ResetGDPR)
    {
        Tries = 3,
        FailureTexts = FailureMessages,
        IsComplete = reply => reply.code == 0,
        Done = _ => GameUIMgr.curMgr?.GoToLogoutSceneGDPR(),
    }.Send();

    void ActionOpenDeleteAccount() => ClearAndFocus(inputDelete);

    public void BtnDeleteAccount()
    {
        if (!PurchaseChecks.RequireOnline())
            return;
        if (inputDelete.Text == LocalizationText.GetText("delete_text"))
        {
            SavedUser.NoteDeletion(DataMgr.PlayerCode); // if the reply gets lost, the next start learns from it whether the account was deleted
            Run(SvPostDeleteAccount());
        }
        else
            Dialogs.ShowText("delete_notext");
    }

    /// <summary>Deletes the account. The device signs out and leaves the game screen only after the server has deleted it.</summary>
    static IEnumerator SvPostDeleteAccount() => new Request<ErrorCodeMsg>(Global.URL_DeleteAccount)
    {
        IsPost = true,
        Tries = 3,
        Covers = true,
        IsQueued = false, // it must not be repeated automatically: the player may have changed his mind by then
        Busy = SetTimeStopped,
        FailureTexts = FailureMessages,
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            SavedUser.ClearDeletionNote();
            ConnectDBMgr.SSignOut(LogoutMgr.LOGOUT_DELETE);
            GameUIMgr.curMgr?.GoToLogoutSceneDelete();
            GTimeMgr.Instance.ForceStopTime(); // otherwise Busy would start time again at the end of the request
        },
        Ended = _ => GameUIMgr.curMgr?.ClosePopupDeleteAccount(),
    }.Send();
}
