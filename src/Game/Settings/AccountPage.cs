/*
 * Builds the window of the account popup around the label and the provider rows that SettingsMgr
 * owns, so what ReInitAccount changes on them shows here directly; the two buttons below lead to
 * another account's data or to the deletion.
 */
using Engine;

namespace Game;

/// <summary>The popup of the account: links it to a provider, loads another account in its place, or deletes it.</summary>
static class AccountPage
{
    public static Window Build(GameUIMgr ui)
    {
        var settings = SettingsMgr.curMgr!;
        return new()
        {
            Width = 640,
            Height = 524,
            Key = "setting_account",
            OnClose = ui.ClosePopupAccount,
            Children =
            [
                settings.lblAboutAccounts,
                .. settings.arBtnAccount,
                new Row
                {
                    Bottom = 36,
                    Gap = 20,
                    Children =
                    [
                        new Button { Width = 290, Height = 68, Hue = Hue.Slate, Key = "login_dataload", OnClick = LoadOther },
                        new Button { Width = 290, Height = 68, Hue = Hue.Slate, Key = "setting_delete", OnClick = ui.OpenPopupDeleteAccount },
                    ],
                },
            ],
        };

        void LoadOther()
        {
            // Swaps the settings popup back in before the data load is asked for.
            ui.ClosePopupAccount();
            settings.OpenDataLoad();
        }
    }
}
