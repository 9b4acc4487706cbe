using Engine;

namespace Game;

/// <summary>Providers to link the account to, another game in its place, and its end.</summary>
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
                        new Button { Width = 290, Height = 68, Hue = Hue.Slate, Key = "login_dataload", OnClick = ui.ClosePopupAccount + (Action)settings.OpenDataLoad },
                        new Button { Width = 290, Height = 68, Hue = Hue.Slate, Key = "setting_delete", OnClick = ui.OpenPopupDeleteAccount },
                    ],
                },
            ],
        };
    }
}
