using Engine;
using static Game.PageParts;

namespace Game;

/// <summary>The popup for a new name, and the question whether it is right.</summary>
static class NamePages
{
    static SettingsMgr Settings => SettingsMgr.curMgr!;

    /// <summary>The game screen adds a close button, unless the player must choose a name.</summary>
    public static Window Name(GameUIMgr ui) => Popup("setname_title", close: null, Settings.btnPlayerName,
        Message("setname_con1"), Field(Settings.inputPlayerName), Settings.lblNameLength, Settings.goFreeOnce);

    public static Window Confirm(GameUIMgr ui) => Question("setname_title", ui.ClosePopupPlayerNameConfirm, MainButton("all_ok", Settings.SavePlayerNameConfirm),
        Message("msg_changename"), Settings.lblNewPlayerName);
}
