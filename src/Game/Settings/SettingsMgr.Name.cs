using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>The player's name. Here only its length is checked; the server checks the words.</summary>
public partial class SettingsMgr
{
    internal readonly TextField inputPlayerName = new();
    internal readonly Label lblNameLength = new() { Style = TextStyle.Small, Color = Palette.Soft },
        lblNewPlayerName = new() { Plain = true, Style = TextStyle.Title, Color = Palette.Gold };
    internal readonly Label goFreeOnce = new() { Key = "all_freeonce", Style = TextStyle.SmallStrong, Color = Palette.Gain };

    internal readonly Button btnPlayerName;

    static int NamePrice => DataMgr.constData.NamePrice(DataMgr.playData.NameChange);

    internal static bool IsNameFree => NamePrice == 0;

    public void ChangePlayerName() => OpenNamePopup(bclose: true);

    /// <summary>The popup can't be closed without a name.</summary>
    public void ChangePlayerNameForce() => OpenNamePopup(bclose: false);

    void OpenNamePopup(bool bclose)
    {
        if (!PurchaseChecks.RequireOnline())
            return;
        goFreeOnce.Active = IsNameFree;
        btnPlayerName.Price.Text = IsNameFree ? "" : Numbers.Text($"{NamePrice:#,0}");
        btnPlayerName.Icon.Active = !IsNameFree;
        lblNameLength.Text = LocalizationText.GetText("setname_con2", Global.NAME_MinLength, Global.NAME_MaxLength);
        GameUIMgr.curMgr?.OpenPopupPlayerName(bclose);
        (inputPlayerName.Text, inputPlayerName.IsFocused) = (DataMgr.playData.PlayerName, true);
        inputPlayerName.SelectAll();
    }

    /// <summary>Checks the name, and asks the player whether it is right.</summary>
    public void SavePlayerName()
    {
        var name = inputPlayerName.Text.Trim().Replace(" ", "").Replace("\u3000", ""); // the second one is the wide space of East Asian keyboards
        inputPlayerName.Text = name;
        if (!PurchaseChecks.RequireOnline())
            return;
        if (NameErrorKey(name) is { } fault)
            Dialogs.ShowText(fault);
        else if (DataMgr.playData.GameDia < NamePrice)
        {
            GameUIMgr.curMgr?.ClosePopupPlayerName();
            GameUIMgr.curMgr?.ClosePopupOpInfo(); // the profile, which the line above has opened again
            PurchaseChecks.OfferDiamonds();
        }
        else
        {
            lblNewPlayerName.Text = name;
            GameUIMgr.curMgr?.OpenPopupPlayerNameConfirm();
        }
    }

    static string? NameErrorKey(string name) => StringMgr.GetLengthFH(name) switch // letters beyond ASCII count twice
    {
        0 => "setname_con1",
        < Global.NAME_MinLength => "setname_short",
        > Global.NAME_MaxLength => "setname_long",
        _ => name == DataMgr.playData.PlayerName ? "error_applied" : null,
    };

    public void SavePlayerNameConfirm() => Run(SvPostPlayerNameData(DataMgr.playData.PlayerName, inputPlayerName.Text));

    IEnumerator SvPostPlayerNameData(string prevname, string changename) => new Request<jGoodsData>(Global.URL_PlayerName)
    {
        Body = new jPlayerNameBody { prevPlayerName = prevname, playerName = changename },
        Tries = 3,
        Covers = true,
        FailureTexts = FailureMessages with { Parse = "", Data = "" }, // no message: after an unreadable reply the request is sent again in the background
        ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "setname_wrong", [ERROR_503_INVALID_DATA] = "error_unusablename" },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        Done = goods =>
        {
            GameMgr.SetGoods(goods);
            GameUIMgr.curMgr?.ClosePopupPlayerNameConfirm();
            GameUIMgr.curMgr?.ClosePopupPlayerName();
            DataMgr.playData.PlayerName = changename;
            DataMgr.playData.NameChange++;
            ReinMgr.SReInitPlayerName();
            AchieveStarterMgr.SAddOneProgress(Global.COND_NameChange);
            ConnectDBMgr.SProcessAtQuit(); // saves
        },
    }.Send();
}
