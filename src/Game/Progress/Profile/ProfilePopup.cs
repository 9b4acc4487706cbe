/*
 * Shows the player's level, name and titles, a few totals, the bonuses of the operator's level,
 * and tiles that open other menus through GameUIMgr. The constructor lays everything out once and
 * registers each changing value in a list, together with the function that computes its text.
 * Renew then writes the current data into the labels. Nothing here watches the data, so Renew has
 * to run after the layout is built and again after a change; GameUIMgr.RenewPlayer does this for
 * the name and the level.
 */
using Engine;
using static Game.PageParts;

namespace Game;

/// <summary>
/// The player's profile: level and name, the bonuses of the operator's (lantern's) level, and buttons that lead to his home, partners, icon, trophies and
/// bonuses.
/// </summary>
public sealed class ProfilePopup : Window
{
    const float ContentWidth = 624;

    readonly PlayerBadge badge = new(132) { Left = 18 };
    readonly Label level = new() { Style = TextStyle.Strong, Color = Palette.Gold },
        name = new() { Style = TextStyle.Title, Plain = true, MaxWidth = 270 };
    readonly Label title = new() { Style = TextStyle.Small, Color = Palette.Soft, MaxWidth = 270 };

    readonly Badge trophyMark = new() { Right = 8, Top = 8 };

    /// <summary>
    /// Filled by BindText while the constructor builds the panels, and only read afterwards. A
    /// label that is created without BindText, such as the name, has to be set in Renew by hand.
    /// </summary>
    readonly List<(Label Value, Func<string> Text)> values = [];

    public ProfilePopup(GameUIMgr screen)
    {
        // Made before the rest of the layout because the mark has to be added to this tile. It
        // takes its place among the other tiles in the last grid.
        var trophies = LinkTile("menu_achieve", "goods_trophy", screen.GoToTrophies);
        trophies.Add(trophyMark);
        (Width, Height, Key, OnClose) = (672, 908, "all_operator", screen.ClosePopupOpInfo);
        // Two of the totals are derived. The stage speed is the base speed times 1 plus the bonus,
        // so a bonus of 0.5 gives one and a half times the base. The gold per hour asks QuestMgr
        // for an absence of 3600 seconds, in which an open errand that waits for the player counts
        // as one cycle; it is 0 while there is no QuestMgr.
        Children =
        [
            new HexButton { Left = 15, Top = 13, Sign = HexButton.Help, OnClick = screen.OpenPopupOpHelp },
            new Column
            {
                Top = Head + 4,
                Gap = 14,
                Children =
                [
                    new Panel
                    {
                        Width = ContentWidth,
                        Height = 164,
                        Surface = Surface.Card,
                        Children =
                        [
                            badge,
                            new Column { Left = 174, Across = Place.Start, Children = [level, name, title] },
                            new Button { Right = 20, Width = 150, Height = 66, Hue = Hue.Gold, Key = "op_changename", OnClick = () => SettingsMgr.curMgr?.ChangePlayerName() },
                        ],
                    },
                    new Grid
                    {
                        Columns = 2,
                        Gap = 10,
                        Children =
                        [
                            ValuePanel("all_opmaxstage", () => Numbers.Text($"{DataMgr.playData.StageBest:#,0}")),
                            ValuePanel("goods_trophy", () => Numbers.Text($"{DataMgr.playData.GameTrophy:#,0}")),
                            ValuePanel("all_opsspd", () => LocalizationText.GetText("all_stagepermin", (1 + SSpdMgr.Instance.GetTotalPercent()) * DataMgr.constData.OFFLINE_Speed)),
                            ValuePanel("all_qgoldhour", () => QuestMgr.SGetOfflineQGold(3600).ToStringFormat(0)),
                        ],
                    },
                    new Panel
                    {
                        Width = ContentWidth,
                        Height = 186,
                        Surface = Surface.Well,
                        Children =
                        [
                            new Label { Top = 12, Key = "all_opsspdadd", Style = TextStyle.SmallStrong, Color = Palette.Gold },
                            new Grid
                            {
                                Top = 46,
                                Columns = 2,
                                Gap = 4,
                                Children =
                                [
                                    LevelBonus("all_opsspd", SSpdMgr.Instance.GetAddOpAll), LevelBonus("all_cube", ReinPointMgr.Instance.GetAddOpAll),
                                    LevelBonus("all_qgold", QGoldMgr.Instance.GetAddOpAll), LevelBonus("all_prime", AAtkMgr.Instance.GetAddOpAll), // defence and health rise by the same share as attack
                                    LevelBonus("all_reinstage", ReinStageMgr.Instance.GetAddOpAll), LevelBonus("all_stage2", SRateMgr.Instance.GetAddOpAll, "+{0:0.0%}"),
                                ],
                            },
                        ],
                    },
                    new Grid
                    {
                        Columns = 3,
                        Gap = 10,
                        Children =
                        [
                            LinkTile("menu_char", "index_charchange", screen.GoToHomeHero), LinkTile("menu_map", "index_bgchange", screen.GoToHomePlace),
                            LinkTile("menu_party", "kano_cur", screen.GoToPartners), LinkTile("menu_account", "op_changeicon", screen.GoToPlayerIcon),
                            trophies, LinkTile("menu_book", "op_buffinfo", screen.GoToBonuses),
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>
    /// Computes all values anew, including the gold of the errands, so it suits an opening or a
    /// change rather than each frame.
    /// </summary>
    public void Renew()
    {
        badge.Renew();
        (level.Text, name.Text) = (Numbers.Text($"Lv.{DataMgr.playData.OperatorLevel:#,0}"), DataMgr.playData.PlayerName);
        // The class comes before the icon. The separator appears only between two titles, so a
        // player without a class gets the icon's name alone, and one with neither gets an empty
        // line.
        title.Text = string.Join(" · ", TitlesOf(DataMgr.playData).Select(LocalizationText.GetText));
        foreach (var (value, text) in values)
            value.Text = text();
        // Read only here, so the mark keeps its state until the next Renew.
        trophyMark.Active = CharAchMgr.SIsAnyAvail;
    }

    /// <summary>Text keys of the player's class and icon.</summary>
    static IEnumerable<string> TitlesOf(sPlayData player)
    {
        // Without loaded icon data there are no titles, and the rest of the profile still works.
        var icons = DataMgr.opIconDataList ?? [];
        // The rows are classes and pictures. A player without a class has class 0, but the row with this ID is a picture.
        var ofClass = icons.Where(icon => icon.ID == player.PlayerClass && icon.SubCondType == dPlayerIconData.Class);
        // Matched by ID alone, unlike the class, which also needs the right SubCondType.
        var ofIcon = icons.Where(icon => icon.ID == player.PlayerIcon);
        return ofClass.Concat(ofIcon).Select(icon => icon.Name);
    }

    /// <summary>Makes <see cref="Renew"/> update a label.</summary>
    Label BindText(Label value, Func<string> text)
    {
        // Returns the label it got, so that a call can stand directly in a list of Children.
        values.Add((value, text));
        return value;
    }

    /// <summary>
    /// Two panels and the gap of 10 between them fill the width: (624 - 10) / 2 = 307 each.
    /// </summary>
    Panel ValuePanel(string key, Func<string> text) => new()
    {
        Width = (ContentWidth - 10) / 2,
        Height = 84,
        Surface = Surface.Quiet,
        Children =
        [
            new Label { Left = 18, Top = 10, Key = key, Style = TextStyle.Small, Color = Palette.Soft, MaxWidth = 270 },
            BindText(new() { Left = 18, Bottom = 10, Style = TextStyle.Heading, MaxWidth = 270 }, text),
        ],
    };

    /// <summary>
    /// The format expects a share: 0.5 becomes +50%. The row for all_stage2 passes a format with
    /// one decimal, so 0.025 becomes +2.5%. The callers pass methods of a manager's Instance, which
    /// is read once when the popup is built; the method itself runs at each Renew.
    /// </summary>
    Node LevelBonus(string key, Func<float> share, string format = "+{0:#,0%}") => new()
    {
        Width = 306,
        Height = 38,
        Children =
        [
            new Label { Left = 18, Key = key, Style = TextStyle.Body, MaxWidth = 170 },
            BindText(new() { Right = 18, Style = TextStyle.Strong, Color = Palette.Gain }, () => StringMgr.Fill(format, share())),
        ],
    };

    /// <summary>
    /// Three tiles and two gaps of 10 fill the width of 624, so the grid that holds them needs
    /// three columns and that gap.
    /// </summary>
    static Button LinkTile(string icon, string key, Action open) => Tile(icon, key, open, (ContentWidth - 20) / 3);
}
