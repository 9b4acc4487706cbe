using System.Collections;
using Engine;

namespace Game;

/// <summary>Moving an account: the old device sets a password and gets a key, the new one loads the account with both.</summary>
public partial class SettingsMgr
{
    internal readonly TextField inputTransferPW = new();
    internal readonly TransferWindow goPpDataLoad;
    internal readonly Label lblTransKey = new() { Plain = true }, lblTransKeyPW = new() { Plain = true };

    public void OpenTransferPW()
    {
        if (!DataMgr.TransferOn)
            Dialogs.ShowText("msg_prepare");
        else if (IsLinked)
            Ask(Global.TextKeyForServer("msg_codeaccount"), ActionOpenTransferPW);
        else
            ActionOpenTransferPW();
    }

    void ActionOpenTransferPW()
    {
        GameUIMgr.curMgr?.OpenPopupTransPW();
        ClearAndFocus(inputTransferPW);
    }

    static void ClearAndFocus(TextField field) => (field.Text, field.IsFocused) = ("", true);

    public void SubmitTransferPW()
    {
        if (!PurchaseChecks.RequireOnline())
            return;
        inputTransferPW.Text = inputTransferPW.Text.Trim();
        if (inputTransferPW.Text.Length != TransferWindow.PasswordLength)
        {
            Dialogs.ShowText("trans_passwordcor", ActionOpenTransferPW);
            return;
        }
        lblTransKey.Text = lblTransKeyPW.Text = "";
        GameUIMgr.curMgr?.ClosePopupTransPW();
        GameUIMgr.curMgr?.OpenPopupTransKey();
        Run(AfterSave(() => SvPostTransGetData(inputTransferPW.Text)));
    }

    /// <summary>Saves the game and then sends a request, so that the server has the same state as this device.</summary>
    static IEnumerator AfterSave(Func<IEnumerator> send)
    {
        CoverMgr.CoverHold();
        try
        {
            if (ConnectDBMgr.curMgr is { } db)
                yield return db.CoSaveData();
            yield return send();
        }
        finally { CoverMgr.CoverRelease(); }
    }

    IEnumerator SvPostTransGetData(string strpw) => new Request<jIdDescBody>(Global.URL_GetTransferKey)
    {
        Body = ConnectDBMgr.StateForUpload(password: new() { strDesc = strpw }),
        Tries = 3,
        Busy = SetTimeStopped,
        FailureTexts = FailureMessages,
        IsComplete = reply => reply.strDesc != "",
        Done = reply =>
        {
            (lblTransKey.Text, lblTransKeyPW.Text) = (reply.strDesc, strpw);
            Device.Clipboard = reply.strDesc;
        },
        Ended = outcome =>
        {
            if (outcome != RequestOutcome.Done)
                GameUIMgr.curMgr?.ClosePopupTransKey();
        },
    }.Send();

    public void CopyTransferKey()
    {
        Device.Clipboard = lblTransKey.Text;
        Dialogs.ShowText("trans_copyed");
    }

    public void OpenDataLoad()
    {
        if (!PurchaseChecks.RequireOnline())
            return;
        GameUIMgr.curMgr?.OpenPopupDataLoad();
        goPpDataLoad.Open();
    }

    void ConfirmLoad()
    {
        if (!PurchaseChecks.RequireOnline())
            return;
        var player = DataMgr.playData;
        var question = LocalizationText.GetText("trans_replace", player.PlayerName, player.StageBest, DataMgr.iCharHaveList?.Count, player.GameDia);
        AskText(question, then: () => Run(LoadByCode()), isLoss: true);
    }

    /// <summary>Loads the other account for the signed-in user. Time only stays stopped after a success, as another scene follows.</summary>
    internal IEnumerator LoadByCode()
    {
        if (!PurchaseChecks.RequireOnline())
            yield break;
        CoverMgr.CoverHold();
        SetTimeStopped(true);
        var isLoaded = false;
        try
        {
            var token = Services.SignIn.RenewToken();
            yield return token;
            var userId = Services.SignIn.User?.Id;
            if (string.IsNullOrEmpty(token.Value))
                Dialogs.ShowText(token.Error ?? "msg_tokencancel");
            else if (string.IsNullOrEmpty(userId))
                Dialogs.ShowText("msg_invaliduser");
            else
            {
                DataMgr.Instance.SetUserToken(userId, token.Value);
                // First uploads the present state: if the key belongs to the same account, all of it comes back. Errors of the upload are ignored, as the
                // account may be about to be replaced anyway.
                yield return new Request<ErrorCodeMsg>(Global.URL_MainDaily) { Body = ConnectDBMgr.StateForUpload(), FailureTexts = FailureTexts.None, Fatal = [] }.Send();
                var transfer = goPpDataLoad.TransferRequest();
                yield return transfer.Send();
                isLoaded = transfer.Reply != null;
                if (isLoaded)
                    SuccTransferLoad();
            }
        }
        finally
        {
            if (!isLoaded)
                SetTimeStopped(false);
            CoverMgr.CoverRelease();
        }
    }

    /// <summary>
    /// To be called when the other account has arrived. Nothing may be saved any more, as the state on this device would overwrite that account.
    /// </summary>
    static void SuccTransferLoad()
    {
        DataMgr.bLoad = false;
        SavedUser.Save(DataMgr.Instance.UserId, SavedUser.Guest); // a transferred account counts as a guest's
        GameUIMgr.curMgr?.ClosePopupDataLoad();
        GameUIMgr.curMgr?.GoToReloadScene();
    }
}
