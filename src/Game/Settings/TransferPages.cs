/*
 * Lays out the account transfer popups around controls that SettingsMgr owns: the password field,
 * the two key labels and the load window. The methods keep no state; main buttons call the
 * manager, and close actions come from the GameUIMgr passed in. SettingsMgr.curMgr must be set
 * before a build method runs.
 */
using Engine;
using static Game.PageParts;

namespace Game;

/// <summary>Popups for moving an account: the password, the key, and loading it on the other device.</summary>
static class TransferPages
{
    static SettingsMgr Manager => SettingsMgr.curMgr!;

    public static Window BuildPassword(GameUIMgr ui) => Popup("login_datacode", ui.ClosePopupTransPW, MainButton("all_continue", Manager.SubmitTransferPW),
        Message(Global.TextKeyForServer("trans_pwlimit")), Field(Manager.inputTransferPW, "trans_pw"));

    public static Window BuildKey(GameUIMgr ui) => Popup("login_datacode", ui.ClosePopupTransKey, MainButton("trans_copy", Manager.CopyTransferKey),
        Message(Global.TextKeyForServer("trans_savecode")),
        ValuePanel("trans_code", Manager.lblTransKey),
        ValuePanel("trans_pw", Manager.lblTransKeyPW),
        Message("trans_savecode2"),
        Message("trans_savecode3"));

    /// <summary>The same window as at the title.</summary>
    public static TransferWindow BuildLoad(GameUIMgr ui)
    {
        // The window exists already and is shared with the title, so each call replaces its close
        // action.
        Manager.goPpDataLoad.OnClose = ui.ClosePopupDataLoad;
        return Manager.goPpDataLoad;
    }

    /// <summary>
    /// Restyles the manager's own label and puts it under a caption, so the panel shows what that
    /// label holds.
    /// </summary>
    static Panel ValuePanel(string key, Label value)
    {
        value.Left = value.Right = 16;
        value.Bottom = 10;
        value.Align = Align.Centre;
        value.Style = TextStyle.Title;
        value.Color = Palette.Gold;
        return new() { Width = ContentWidth, Height = 96, Surface = Surface.Well, Children = [new Label { Top = 8, Style = TextStyle.Small, Color = Palette.Soft, Key = key }, value] };
    }
}
