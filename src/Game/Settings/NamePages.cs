using Engine;
using static Game.PageParts;

namespace Game;

/// <summary>A new name for the player, and the question whether it is right.</summary>
static class NamePages
{
    static SettingsMgr Settings => SettingsMgr.curMgr!;

    /// <summary>The screen gives it a close mark, unless the player must choose.</summary>
    public static Window Name(GameUIMgr ui) => Popup("setname_title", null, Settings.btnPlayerName,
        Message("setname_con1"), Field(Settings.inputPlayerName), Settings.lblNameLength, Settings.goFreeOnce);

    /// <summary>Its button pays, and lies where the last one was pressed.</summary>
    public static Window Confirm(GameUIMgr ui) => Popup("setname_title", ui.ClosePopupPlayerNameConfirm,
        new() { Hue = Hue.Gold, Key = "all_ok", NeedsRest = true, OnClick = Settings.SavePlayerNameConfirm }, Message("msg_changename"), Settings.lblNewPlayerName);
}
