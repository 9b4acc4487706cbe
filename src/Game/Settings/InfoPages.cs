/*
 * Builds the windows of the information pages and of the request for a rating. Rules and contacts
 * go through List, which stacks rows and derives the window's height from them. The credits and
 * the confirmation of the rules use Popup from PageParts, while the rating places its own parts.
 * Closing goes to GameUIMgr, the other actions to SettingsMgr.
 */
using Engine;
using static Game.PageParts;

namespace Game;

/// <summary>Popups with rules, contacts and credits, and the request for a rating.</summary>
static class InfoPages
{
    static SettingsMgr Manager => SettingsMgr.curMgr!;

    /// <summary>
    /// Whether the consent row shows is read while the window is built, and the height follows from
    /// that.
    /// </summary>
    public static Window BuildRules(GameUIMgr ui) => List("rules_title", ui.ClosePopupRules,
    [
        ExternalLinks.HideWithoutAddress(Global.MURL_Agreements, new SettingsRow("menu_quest", "rules_agree", Manager.OpenAgreements)),
        ExternalLinks.HideWithoutAddress(Global.MURL_Policy, new SettingsRow("menu_account", "rules_policy", Manager.OpenPolicy)),
        new SettingsRow("menu_lantern", "all_gdprreset", Manager.ResetGDPR) { Active = SettingsMgr.CanWithdrawConsent },
    ]);

    /// <summary>Asks the player to confirm the rules. Nothing opens it at present: where the game has to ask, it does so at the title.</summary>
    public static Window BuildRulesConfirm(GameUIMgr ui) => Popup("import_title", close: null, MainButton("all_ok", ui.ClosePopupRulesConfirm),
        Message("import_msg"), ExternalLinks.HideWithoutAddress(Global.MURL_Agreements, new Button { Width = 290, Height = 68, Hue = Hue.Slate, Key = "import_rules", OnClick = Manager.OpenAgreements }));

    /// <summary>
    /// The player's code is a plain label among the rows, and adds 26 + 12 = 38 to the height.
    /// </summary>
    public static Window BuildContact(GameUIMgr ui) => List("setting_contact", ui.ClosePopupContact,
    [
        new SettingsRow("menu_help", "email_game", Manager.ContactGame),
        new SettingsRow("menu_shop", "email_iap", Manager.ContactIAP),
        new SettingsRow("menu_star", "email_opinion", Manager.ContactOpinion),
        new SettingsRow("menu_mail", "email_etc", Manager.ContactEtc),
        new Label { Height = 26, Text = DataMgr.PlayerCode, Plain = true, Style = TextStyle.Small, Color = Palette.Muted },
    ]);

    public static Window BuildCredit(GameUIMgr ui)
        => Popup("all_credit", ui.ClosePopupCredit, MainButton("all_ok", ui.ClosePopupCredit), Message("all_creditcon"));

    /// <summary>
    /// The buttons take 250 + 20 + 250 = 520 of the width of 600.
    /// </summary>
    public static Window BuildRate(GameUIMgr ui) => new()
    {
        Width = 600,
        Height = 400,
        Key = "rate_title",
        OnClose = ui.ClosePopupRate,
        Children =
        [
            new Sprite { Top = Window.Head + 4, Width = 72, Height = 72, Picture = "menu_star" },
            new Label { Left = 50, Right = 50, Top = Window.Head + 88, Height = 80, Lines = 2, Align = Align.Centre, Style = TextStyle.Body, Key = "rate_con" },
            new Row
            {
                Bottom = 32,
                Gap = 20,
                Children =
                [
                    new Button { Width = 250, Height = 78, Hue = Hue.Slate, Key = "rate_later", OnClick = ui.ClosePopupRate },
                    new Button { Width = 250, Height = 78, Hue = Hue.Gold, Key = "rate_go", OnClick = Manager.OpenReview },
                ],
            },
        ],
    };

    /// <summary>
    /// Rows need their final Active before this call, since only active ones count and the height
    /// is set once. Each adds its height plus 12. As the column starts 16 below the head and has
    /// one gap fewer than rows, 34 + 12 - 16 = 30 stays free below the last row.
    /// </summary>
    static Window List(string title, Action close, Node[] rows) => new()
    {
        Width = 640,
        Height = Window.Head + 34 + rows.Where(row => row.Active).Sum(row => row.Height + 12),
        Key = title,
        OnClose = close,
        Children = [new Column { Top = Window.Head + 16, Gap = 12, Children = rows }],
    };
}
