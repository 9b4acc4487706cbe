using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The player's icon: the list, the marked icon, and saving it on the server.</summary>
public partial class ReinMgr
{
    public static void SBtnIconChangePressed() => curMgr?.BtnIconChangePressed();

    /// <summary>Index of the icon in use, -1 for none.</summary>
    int iSelectedIcon = -1;

    /// <summary>Index of the icon that is marked but not saved, -1 for none.</summary>
    int iCurIcon = -1;

    rPlayerIconData[] playerIconDatas = [];

    static IconWindow? Icons => GameUIMgr.curMgr?.goPopupPlayerIcon.Window;

    /// <summary>Opens the list. A mark that wasn't saved the last time is discarded.</summary>
    void BtnIconChangePressed()
    {
        if (bLoading)
            return;
        GameUIMgr.curMgr?.OpenPopupPlayerIcon();
        playerIconDatas = dPlayerIconData.ToRPlayerIconDatas(DataMgr.opIconDataList);
        Icons?.Show(playerIconDatas);
        iSelectedIcon = Array.FindIndex(playerIconDatas, icon => icon.ID == Player.PlayerIcon);
        iCurIcon = -1;
        Icons?.Mark(iSelectedIcon);
    }

    public void PlayerIconSelected(int index)
    {
        var icon = playerIconDatas[index];
        if (icon.IHave == Global.IHAVE_LOCK)
        {
            var condition = LocalizationText.GetText(Global.arStr_Cond[icon.CondType], icon.BaseCond);
            Dialogs.Show(LocalizationText.GetText("opicon_namecond", LocalizationText.GetText(icon.Name), condition));
            return;
        }
        iCurIcon = index;
        Icons?.Mark(index);
    }

    public void BtnIconSavePressed()
    {
        if (bLoading)
            return;
        var isNoneMarked = iCurIcon < 0;
        var isMarkedInUse = iCurIcon == iSelectedIcon;
        if (isNoneMarked || isMarkedInUse)
            GameUIMgr.curMgr?.ClosePopupPlayerIcon();
        else
            Run(SvPostChangeIcon(iCurIcon));
    }

    IEnumerator SvPostChangeIcon(int index) => new Request<ErrorCodeMsg>(Global.URL_ChangeIcon)
    {
        Body = new jPlayerIconBody { playerIcon = playerIconDatas[index].ID },
        Tries = 3,
        Covers = true,
        ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest" },
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            Player.PlayerIcon = playerIconDatas[index].ID;
            ConnectDBMgr.UpdatePlayData(Player);
            if (GameUIMgr.curMgr is { goPopupPlayerIcon.Active: true } screen) // a late reply may find the window closed, or another screen
                screen.ClosePopupPlayerIcon();
            SReInitOpInfo();
        },
    }.Send();

    /// <summary>Prepares the window for the new icon, if the rebirth has unlocked one. It opens after the result.</summary>
    static void PrepareNewIconWindow()
    {
        var screen = GameUIMgr.curMgr;
        if (newIcon < 0 || screen == null)
            return;
        var icons = DataMgr.opIconDataList;
        var won = icons[newIcon];
        var next = icons.Skip(newIcon + 1)
            .Where(icon => icon is { SubCondType: dPlayerIconData.Picture, CondType: Global.COND_OpLevel, IHave: Global.IHAVE_LOCK })
            .FirstOrDefault(icon => icon.BaseCond > won.BaseCond);
        screen.SetOpenPopupNewIcon();
        var playerClass = icons[Player.PlayerClass]; // the ID of a class is also its index, and since the rebirth the player surely has one
        screen.goPopupNewIcon.Window.Show(won, title: playerClass.Name, Player.OperatorLevel, next);
    }
}
