/*
 * Builds the settings window from the state at that moment and keeps none itself. Build first asks
 * Tiles for those usable now, because their number decides columns, tile width and window height,
 * then nests everything into one Window. Presses go to methods of SettingsMgr, GameUIMgr or
 * AttendMgr. Labels such as the clock belong to SettingsMgr, which can go on changing them here.
 */
using Engine;
using static Game.PageParts;

namespace Game;

/// <summary>
/// The popup of the settings: switches, rows that open other pages, tiles that open other screens, and the buttons to sign out and to the community.
/// </summary>
static class SettingsPage
{
    const float RowWidth = 600;

    /// <summary>Upper limit of tiles in one row. More than that stand in rows of four.</summary>
    const int MaxInRow = 5;

    /// <summary>
    /// Needs a living SettingsMgr, as curMgr is used without a null check. The language name is
    /// read only once here, which is enough because a new language restarts the game.
    /// </summary>
    public static Window Build(GameUIMgr ui)
    {
        var settings = SettingsMgr.curMgr!;
        var tiles = Tiles(ui, settings);
        // Five tiles still share one row of five columns. Six stand as 4 + 2, and the taller
        // window makes room for the second row. Tiles returns at most eight, so there is no third.
        var isOneRow = tiles.Length <= MaxInRow;
        var columns = isOneRow ? tiles.Length : 4;
        // Gaps lie only between tiles, so there is one fewer than columns: with four columns a
        // tile gets (600 - 3 gaps) / 4, and the tiles fill the row exactly.
        foreach (var tile in tiles)
            tile.Width = (RowWidth - (columns - 1) * Theme.Gap) / columns;
        return new()
        {
            Width = 640,
            Height = isOneRow ? 972 : 1084,
            Key = "all_settings",
            OnClose = ui.ClosePopupSettings,
            Children =
            [
                new Column
                {
                    Top = Window.Head + 8,
                    Gap = 18,
                    Children =
                    [
                        new Grid
                        {
                            // These four preferences hold 1 for off, hence the negation. The one
                            // for the notification bar below holds 1 for on, so it is passed as it
                            // is.
                            Columns = 2,
                            Children =
                            [
                                Switch("menu_music", "setting_bgm", !SettingsMgr.IsTurnedOff(Global.PREFS_BGMMute), settings.SetBGMMute),
                                Switch("menu_sound", "setting_se", !SettingsMgr.IsTurnedOff(Global.PREFS_SEMute), settings.SetSEMute),
                                Switch("menu_voice", "setting_voice", !SettingsMgr.IsTurnedOff(Global.PREFS_VoiceMute), settings.SetVoiceMute),
                                Switch("menu_bell", "setting_push", !SettingsMgr.IsTurnedOff(Global.PREFS_PushOff), settings.SetPushOff),
                            ],
                        },
                        Switch("menu_chat", "setting_notibar", SettingsMgr.IsNotibarOn, settings.SetNotibarOnOff, RowWidth),
                        new Column
                        {
                            Children =
                            [
                                new SettingsRow("menu_language", "all_language", ui.OpenPopupLang, new() { Text = SettingsMgr.LanguageName, Color = Palette.Soft }),
                                new SettingsRow("menu_account", "setting_account", ui.OpenPopupAccount, settings.lblProvider),
                                new SettingsRow("menu_key", "setting_data", settings.OpenTransferPW),
                                new SettingsRow("menu_download", "setting_download", ui.OpenPopupDataDown, settings.lblDownload),
                            ],
                        },
                        new Grid { Columns = columns, Children = tiles },
                        new Row
                        {
                            Gap = 20,
                            Children =
                            [
                                new Button { Width = 290, Height = 78, Hue = Hue.Rose, Key = "setting_logout", OnClick = settings.ConfirmLogout },
                                ExternalLinks.HideWithoutAddress(Settings.Current.ForumPage, new Button { Width = 290, Height = 78, Key = "setting_community", OnClick = settings.OpenCommunity }),
                            ],
                        },
                    ],
                },
                new Row { Left = 24, Bottom = 22, Children = [settings.lblUTCTime] },
                new Label { Right = 24, Bottom = 22, Text = Global.GetGameVersion(), Style = TextStyle.Small, Color = Palette.Muted },
            ],
        };
    }

    static Node[] Tiles(GameUIMgr ui, SettingsMgr settings)
    {
        var rules = Tile("menu_quest", "setting_policy", ui.OpenPopupRules);
        rules.Active = Global.MURL_Agreements != "" || Global.MURL_Policy != "" || SettingsMgr.CanWithdrawConsent;
        Node[] tiles =
        [
            // The second tile covers the first while the player has to repeat the attendance check.
            new Node { Height = TileHeight, Children = [FullWidth(Tile("menu_calendar", "setting_attend", ui.GoToAttendance)), FullWidth(AttendSelfTile(ui))] },
            Tile("menu_book", "setting_story", ui.GoToStories),
            Tile("menu_storage", "setting_item", ui.GoToStorageGear),
            ExternalLinks.HideWithoutAddress(Global.MURL_Update, Tile("menu_star", "setting_review", ui.OpenPopupRate)),
            ExternalLinks.HideWithoutAddress(Settings.Current.ContactAddress, Tile("menu_help", "setting_contact", ui.OpenPopupContact)),
            rules,
            Tile("menu_relic", "all_credit", ui.OpenPopupCredit),
            ExternalLinks.HideWithoutAddress(Global.MURL_TWPage, Tile("menu_event", "setting_twitter", settings.OpenTWPage)),
        ];
        // Inactive tiles are taken out, not just left hidden, because Build derives columns and
        // height from the length of the array.
        return Array.FindAll(tiles, tile => tile.Active);
    }

    /// <summary>
    /// Ties the tile to both edges of its parent, as Build sets a width only on the outer node of
    /// the two attendance tiles.
    /// </summary>
    static Button FullWidth(Button tile)
    {
        (tile.Left, tile.Right) = (0, 0);
        return tile;
    }

    /// <summary>
    /// By default two switches and the gap between them fill one row. The parameter "on" is only
    /// the position at the start; a press runs the action, which flips the stored preference.
    /// </summary>
    static Panel Switch(string icon, string key, bool on, Action action, float width = (RowWidth - Theme.Gap) / 2) => new()
    {
        Width = width,
        Height = 76,
        Surface = Surface.Quiet,
        Children =
        [
            new Sprite { Left = 11, Width = 42, Height = 42, Picture = icon },
            new Label { Left = 56, Right = 112, Lines = 2, Key = key },
            new Toggle { Right = 14, IsOn = on, Words = ("setting_on", "setting_off"), OnClick = action },
        ],
    };

    static Button AttendSelfTile(GameUIMgr ui)
    {
        var button = Tile(ui.btnSettingAttendSelf, "menu_calendar", "setting_attendself", AttendMgr.SSetAttendSelf);
        button.Add(ui.goAttendSelfBadge);
        return button;
    }
}
