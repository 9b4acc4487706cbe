using Engine;
using static Game.PageParts;

namespace Game;

/// <summary>Popups for moving an account: the password, the key, and loading it on the other device.</summary>
static class TransferPages
{
    static SettingsMgr Settings => SettingsMgr.curMgr!;

    public static Window Password(GameUIMgr ui) => Popup("login_datacode", ui.ClosePopupTransPW, MainButton("all_continue", Settings.SubmitTransferPW),
        Message(Global.TextKeyForServer("trans_pwlimit")), Field(Settings.inputTransferPW, "trans_pw"));

    public static Window Key(GameUIMgr ui) => Popup("login_datacode", ui.ClosePopupTransKey, MainButton("trans_copy", Settings.CopyTransferKey),
        Message(Global.TextKeyForServer("trans_savecode")), ValuePanel("trans_code", Settings.lblTransKey), ValuePanel("trans_pw", Settings.lblTransKeyPW), Message("trans_savecode2"), Message("trans_savecode3"));

    /// <summary>The same window as at the title.</summary>
    public static TransferWindow Load(GameUIMgr ui)
    {
        Settings.goPpDataLoad.OnClose = ui.ClosePopupDataLoad;
        return Settings.goPpDataLoad;
    }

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
