using Engine;
using static Game.PageParts;

namespace Game;

static class NamePages
{
    static SettingsMgr Manager => SettingsMgr.curMgr!;

    /// <summary>The game screen adds a close button, unless the player must choose a name.</summary>
    public static Window BuildName(GameUIMgr ui) => Popup("setname_title", close: null, Manager.btnPlayerName,
        Message("setname_con1"), Field(Manager.inputPlayerName), Manager.lblNameLength, Manager.goFreeOnce);

    public static Window BuildConfirm(GameUIMgr ui) => Question("setname_title", ui.ClosePopupPlayerNameConfirm, MainButton("all_ok", Manager.SavePlayerNameConfirm),
        Message("msg_changename"), Manager.lblNewPlayerName);
}
