/*
 * Builds the popup that deletes the account; the text typed into it is held by SettingsMgr in
 * inputDelete.
 */
using Engine;
using static Game.PageParts;

namespace Game;

static class DeleteAccountPage
{
    static SettingsMgr Manager => SettingsMgr.curMgr!;

    /// <summary>
    /// Enter in the field also clicks the delete button, through Popup.
    /// </summary>
    public static Window BuildDelete(GameUIMgr ui) => Popup("setting_delete", ui.ClosePopupDeleteAccount, MainButton("setting_delete", action: Manager.BtnDeleteAccount, Hue.Rose),
        Message("delete_con1"), Message("delete_con2"), Field(Manager.inputDelete));
}
