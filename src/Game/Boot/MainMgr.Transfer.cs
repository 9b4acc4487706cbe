using System.Collections;
using Engine;

namespace Game;

/// <summary>The transfer of a game from another device: creates a new account here, and the server moves the game to it.</summary>
public sealed partial class MainMgr
{
    /// <summary>
    /// Asks first, as another game takes the place of this one. A guest loses his for good: even on the program's own server, where guests
    /// can return, a sign-in as guest then opens the new game.
    /// </summary>
    void ConfirmTransfer() => OpenPopup2Button("trans_initcon1", yesKey: "all_continue", () => Run(AuthTransfer()), isLoss: IsGuest);

    IEnumerator AuthTransfer()
    {
        if (i_Loading > 0 || StopIfOver())
            yield break;
        SetBusy(true);
        var isMoved = false;
        try { yield return Transfer(then: () => isMoved = true); }
        finally { SetBusy(false); }
        if (!isMoved)
        {
            Services.SignIn.SignOut(); // returns to the remembered account. The window stays open for another try
            yield break;
        }
        goPpDataLoad.Active = false;
        OpenToast(LocalizationText.GetText("trans_succcon"), seconds: 5);
        StartGame();
    }

    /// <summary>
    /// Transfers the game. The remembered account is replaced only after a success: its key exists only here, so otherwise a failure would lose it for good.
    /// </summary>
    IEnumerator Transfer(Action then)
    {
        AnalyticsMgr.EventRequestGetAuthTokenTransfer();
        var store = DataMgr.Instance;
        store.SetUserToken("", "");
        yield return GetToken(Services.SignIn.SignInAsNewcomer(), provider: null, AnalyticsMgr.EventRequestGetTokenTransfer, onToken: store.SetUserToken);
        if (store.UserId == "") // the sign-in has failed
            yield break;

        // The game server creates the account when its state is requested. Unlike at a start, a missing or incomplete reply doesn't end the game.
        var state = PlayDataRequest(FailureTexts.StartUp(FinishGame) with { Transport = "msg_networkrestart", Data = "msg_loaddata\n(Data Error)" });
        // This request doesn't send the transfer code yet, but its errors have the same messages as those of the next one, which does.
        goPpDataLoad.AddCodeErrors(state);
        yield return state.Send();
        if (state.Reply == null)
            yield break;
        var transfer = goPpDataLoad.TransferRequest(FatalExits);
        yield return transfer.Send();
        if (transfer.Reply == null)
            yield break;
        var previousUser = transfer.Reply.message; // the server names the user to whom the game belonged
        // Opens the save file of the transferred game, and makes the new account its owner. This device may have one, with progress that the server lacks.
        SaveFile.GiveTo(previousUser);
        ConnectDBMgr.Owner = store.UserId;
        Services.SignIn.KeepNewcomer();
        TakeUser(store.UserId, store.strAccessToken, SavedUser.Guest);
        then();
    }
}
