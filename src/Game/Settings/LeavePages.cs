/*
 * Builds a window for deleting the account from two messages, SettingsMgr's inputDelete and a
 * button that calls BtnDeleteAccount.
 */
using Engine;
using static Game.PageParts;

namespace Game;

/// <summary>The popup that deletes the account.</summary>
static class LeavePages
{
    static SettingsMgr Settings => SettingsMgr.curMgr!;

    public static Window Delete(GameUIMgr ui) => Popup("setting_delete", ui.ClosePopupDeleteAccount, Act("setting_delete", Settings.BtnDeleteAccount, Hue.Rose),
        Message("delete_con1"), Message("delete_con2"), Field(Settings.inputDelete));
}
