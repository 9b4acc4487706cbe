using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>All that lies over the picture of the home screen: the player, gold and diamonds, and the buttons to all places of the game.</summary>
public sealed class HomeMenu : Node
{
    readonly Dictionary<int, CombButton> menuButtons = [];

    /// <summary>The round buttons at both edges.</summary>
    readonly Column left, right;

    /// <summary>Holds what lies at the hero's feet, at the same height above the lower edge on all screens.</summary>
    readonly Node foot;

    readonly CombButton arena, ranking;
    readonly Sprite stars = new() { Left = 30, Top = 774, Width = 170, Height = 30 };

    public HomeMenu(GameUIMgr screen)
    {
        Name = nameof(HomeMenu);
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        Chip gold = new("icon_gold", width: 176) { Left = 254, Top = 30 },
            dia = new("icon_dia", width: 180) { Left = 446, Top = 30, OnMore = screen.GoToShopDia };
        (lblGold, lblDiaIndex) = (gold.Amount, dia.Amount);
        goBtnDownload = ButtonTo("menu_download", "down_resources", screen.OpenPopupDataDown);
        goBtnMonthEvent = ButtonTo("menu_calendar", "menu_month", screen.GoToMonthEvent);
        goBtnMonthEvent.Active = false;
        goBtnMonthEvent.Add(month);
        month.Art = DrawMonth;
        Children =
        [
            new PlayerButton { Left = 14, Top = 12, OnClick = screen.OpenPopupOpInfo }, gold, dia,
            new HexButton { Right = 13, Top = 21, Width = 62, Height = 62, Hue = Hue.Night, Icon = { Picture = "menu_settings" }, OnClick = screen.GoToSetting, Children = [screen.goSettingBadge] },
            left = new()
            {
                Left = 24, Top = 117, Gap = 32,
                Children =
                [
                    ButtonTo("menu_slot", "all_dreambubble", screen.GoToDreamSlot), goBtnDownload,
                ],
            },
            right = new()
            {
                Right = 24, Top = 117, Gap = 32,
                Children =
                [
                    ButtonTo("menu_mail", "all_mailbox2", screen.GoToMail), ButtonTo("menu_pack", "sppack_name", screen.GoToSpShopDay),
                    ButtonTo("menu_map", "all_episode", screen.GoToWorldMap),
                    goBtnMonthEvent,
                ],
            },
            foot = new()
            {
                Left = 0, Right = 0, Bottom = 0, Height = Theme.Height,
                Children =
                [
                    new Row
                    {
                        Left = 30, Top = 800, Gap = 10,
                        Children = [HeroName, ChangeButton("menu_char", screen.GoToHomeHero), ChangeButton("menu_map", screen.GoToHomePlace)],
                    },
                    stars, Partners, Pickup = new() { Right = 16, Top = 740, OnClick = screen.GoToGacha },
                    screen.goIndexBanner,
                    new BattleCard { Right = 16, Top = 846, OnClick = screen.GoToChar }, // the menu of heroes has the battle above it
                    new HelpBar(width: 680) { Bottom = 22 },
                ],
            },
        ];
        stars.Art = (canvas, r) => canvas.Stars(r.Left, r.MidY, HeroStars, size: 26, align: Align.Left);
        // While the arena is locked, GoToArena says what is missing.
        arena = new("menu_pvp", "all_pvp", isMenu: true) { OnClick = screen.GoToArena, OnLocked = screen.GoToArena };
        ranking = new("menu_ranking", "all_ranking") { OnClick = screen.GoToArena, OnLocked = screen.GoToArena };
        AddComb(y: 1024,
        [
            new("menu_book", "all_book") { OnClick = screen.GoToBook }, new("menu_achieve", "all_achieve") { OnClick = screen.GoToGoals, Children = [screen.goBadgeIndex] },
            new("menu_storage", "all_storage2") { OnClick = screen.GoToStorageGear }, ranking,
            new("menu_summon", "char_summon") { OnClick = screen.GoToGacha },
        ]);
        // All buttons have the dungeons' message, as no other menu can be locked.
        foreach (var info in MenuInfo.All)
            menuButtons[info.Number] = new(info.Picture, info.NameKey, isMenu: true) { OnClick = () => screen.BtnBotMenuPressed(info.Number), OnLocked = screen.TellDungeonLocked };
        var shop = menuButtons[GameUIMgr.Menu_Shop];
        AddComb(y: 1121, [.. menuButtons.Values.Where(button => button != shop), arena, shop]);
        left.Attach(SlideIn(new(-130, 0)));
        right.Attach(SlideIn(new(130, 0)));
    }

    static TweenSlide SlideIn(Vector2 from, float delay = 0)
        => new() { From = from, Delay = delay, Duration = 0.26f, Curve = Ease.Out, PlaysWhenShown = true };

    /// <summary>The name of the home screen's hero.</summary>
    public Label HeroName { get; } = new() { Style = new(34, Outline: 7), MaxWidth = 210 };

    /// <summary>The stars of that hero; 0 if the player doesn't have him or her.</summary>
    public int HeroStars
    {
        private get;
        set
        {
            if (field == value)
                return;
            field = value;
            stars.RedrawArt();
        }
    }

    /// <summary>The player's partners. Hidden while there are none.</summary>
    public PartnerStrip Partners { get; } = new(KanoMgr.SIndexKanoPressed) { Left = 24, Top = 864, Active = false };

    /// <summary>Shows two of the heroes whom a summon brings more often now.</summary>
    public SummonCard Pickup { get; }

    public Label lblGold { get; }
    public Label lblDiaIndex { get; }

    /// <summary>The button of the monthly event, with its picture. Shown only while one runs.</summary>
    public Node goBtnMonthEvent { get; }

    readonly Sprite month = new() { Width = 72, Height = 72 };

    public Image? MonthPicture
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            month.RedrawArt();
        }
    }

    /// <summary>Draws the part of the event's banner on which the hero is.</summary>
    void DrawMonth(SKCanvas canvas, SKRect r)
    {
        var picture = MonthPicture;
        if (picture == null || picture.IsDisposed)
            return;
        const float heroPlace = 0.69f; // as a share of the width
        var width = r.Height * picture.Size.Width / picture.Size.Height;
        using var window = Shapes.Hexagon(r.MidX, r.MidY, r.Height, 5);
        canvas.Inside(window, () => canvas.Draw(picture, SKRect.Create(r.MidX - heroPlace * width, r.Top, width, r.Height)));
    }

    /// <summary>The button for downloads. Shown only while a pack is missing.</summary>
    public Node goBtnDownload { get; }

    /// <summary>Locks the arena, and the ranking, which belongs to it.</summary>
    public bool IsArenaLocked { set => arena.IsLocked = ranking.IsLocked = value; }

    /// <summary>Shows or hides the badge of a button, which is named after its picture.</summary>
    public void ShowBadge(string picture, bool on)
    {
        var button = Find(picture);
        if (button == null)
            return;
        var badge = button.Find<Badge>() ?? button.Add(new Badge { Right = -4, Top = -4 });
        badge.Active = on;
    }

    public void SetLocked(int menu, bool locked) => menuButtons[menu].IsLocked = locked;

    /// <summary>
    /// Puts all of this into a group that the settings hide when the player wants to see only the picture. The next touch brings it back. Also adds the
    /// buttons that belong to the settings, at their index in the column.
    /// </summary>
    public void ConnectSettings(SettingsMgr settings, GameUIMgr screen)
    {
        while (Children.Count > 0)
            settings.groupIndexVisible.Add(Children[0]); // takes it away from here
        Add(settings.groupIndexVisible);
        Add(settings.groupIndexInvisible).Add(new Button { Fill = 0, Hue = null, OnClick = settings.BtnViewModePressed });
        left.Add(SetUp(settings.goBtnAcStarter, "menu_mission", "all_numission2", screen.GoToFirstSteps), index: 0);
        settings.goBtnAcStarter.Add(screen.goBadgeStarter);
        left.Add(SetUp(settings.trfBtn24Pack, "menu_deal", "timepack_name", screen.OpenPopupTimePack), index: 1);
        settings.trfBtn24Pack.Add(settings.lblPackTimeLeft);
        right.Add(SetUp(settings.trfBtn7Days, "menu_lantern", "all_loginbonus", () => AttendMgr.curMgr?.OpenAttendStarterPopup()), index: 2);
        left.Add(ExternalLinks.HideWithoutAddress(Settings.Current.ForumPage, ButtonTo("menu_community", "setting_community", settings.OpenCommunity)));
        left.Add(ButtonTo("menu_view", "all_mode", settings.BtnViewModePressed));
    }

    /// <summary>
    /// Makes a button that changes the hero or the place. The prefix of its name tells it from "menu_map", the button of the world map, which
    /// lessons look for.
    /// </summary>
    static HexButton ChangeButton(string picture, Action open)
        => new() { Name = "change " + picture, Width = 54, Height = 54, Hue = Hue.Night, Icon = { Picture = picture }, OnClick = open };

    static HexButton ButtonTo(string picture, string key, Action open) => SetUp(new(), picture, key, open);

    /// <summary>Gives a button the look of those at the edges.</summary>
    static HexButton SetUp(HexButton button, string picture, string key, Action open)
    {
        button.Name = picture;
        (button.Width, button.Height) = (78, 78);
        button.Hue = Hue.Night;
        button.Icon.Picture = picture;
        button.Key = key;
        button.OnClick = open;
        return button;
    }

    /// <summary>Adds a centred row of buttons. Rows of five and of six fit into each other like a honeycomb.</summary>
    /// <param name="y">The middle of the row, from the top of a screen of usual height.</param>
    void AddComb(float y, CombButton[] cells)
    {
        for (var i = 0; i < cells.Length; i++)
        {
            var fromMiddle = i - (cells.Length - 1) / 2f;
            foot.Add(cells[i]);
            cells[i].Position = new(fromMiddle * CombButton.Step, Theme.Height / 2 - y, 0);
            cells[i].Attach(SlideIn(new(0, -300), delay: i * 0.025f));
        }
    }
}
