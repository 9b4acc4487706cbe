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
        if (IsOffline())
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
        Busy = StopTime,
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
        if (IsOffline())
            return;
        GameUIMgr.curMgr?.OpenPopupDataLoad();
        goPpDataLoad.Open();
    }

    /// <summary>Asks before the player's account is replaced, and lists what will be lost for good.</summary>
    void ConfirmLoad()
    {
        if (IsOffline())
            return;
        var player = DataMgr.playData;
        AskText(LocalizationText.GetText("trans_replace", player.PlayerName, player.StageBest, DataMgr.iCharHaveList?.Count, player.GameDia), () => Run(LoadByCode()), isLoss: true);
    }

    /// <summary>Loads the other account for the signed-in user. Time only stays stopped after a success, as another scene follows.</summary>
    internal IEnumerator LoadByCode()
    {
        if (IsOffline())
            yield break;
        CoverMgr.CoverHold();
        StopTime(true);
        var isLoaded = false;
        try
        {
            var token = Services.SignIn.RenewToken();
            yield return token;
            if (token.Value is not { Length: > 0 } fresh)
                Dialogs.ShowText(token.Error ?? "msg_tokencancel");
            else if (Services.SignIn.User is not { Id: not "" } user)
                Dialogs.ShowText("msg_invaliduser");
            else
            {
                DataMgr.Instance.SetUserToken(user.Id, fresh);
                // First uploads the present state: if the key belongs to the same account, all of it comes back. Errors of the upload are ignored, as the
                // account may be about to be replaced anyway.
                yield return new Request<ErrorCodeMsg>(Global.URL_MainDaily) { Body = ConnectDBMgr.StateForUpload(), FailureTexts = FailureTexts.None, Fatal = [] }.Send();
                var transfer = goPpDataLoad.TransferRequest();
                yield return transfer.Send();
                isLoaded = transfer.Reply != null;
            }
        }
        finally
        {
            if (isLoaded)
                SuccTransferLoad();
            else
                StopTime(false);
            CoverMgr.CoverRelease();
        }
    }

    /// <summary>
    /// To be called when the other account has arrived. Nothing may be saved any more, as the state on this device would overwrite that account.
    /// </summary>
    static void SuccTransferLoad()
    {
        DataMgr.bLoad = false;
        SavedUser.Save(DataMgr.Instance.strUserToken, SavedUser.Guest); // a transferred account counts as a guest's
        GameUIMgr.curMgr?.ClosePopupDataLoad();
        GameUIMgr.curMgr?.GoToReloadScene();
    }
}
