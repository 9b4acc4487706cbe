/*
 * Builds the language popup around the language buttons that SettingsMgr owns, with one button
 * that cancels the choice and one that tries to save it.
 */
using Engine;

namespace Game;

static class LanguagePage
{
    public static Window Build(GameUIMgr ui)
    {
        var settings = SettingsMgr.curMgr!;
        // Closing the window cancels too: ClosePopupLang calls SCancelSettingsLang after swapping
        // the settings back in.
        return new()
        {
            Width = 640,
            Height = 772,
            Key = "all_language",
            OnClose = ui.ClosePopupLang,
            Children =
            [
                new Grid { Top = Window.Head + 12, Columns = 2, Gap = 12, Children = settings.arBtnLanguage },
                new Row
                {
                    Bottom = 32,
                    Gap = 12,
                    Children =
                    [
                        new Button { Width = 290, Height = 78, Hue = Hue.Slate, Key = "all_reset2", OnClick = settings.CancelSettingsLang },
                        new Button { Width = 290, Height = 78, Hue = Hue.Gold, Key = "all_ok", OnClick = settings.TrySaveSettingsLang },
                    ],
                },
            ],
        };
    }
}
