using System.Numerics;
using Engine;

namespace Game;

public partial class GameUIMgr
{
    /// <summary>The managers. Unlike the panels they are never hidden, so what runs in them goes on while other menus are open.</summary>
    public ScreenLayer Managers { get; } = new() { Name = "Managers" };

    /// <summary>The panels of the menus, by their number; there is no menu 4.</summary>
    public IReadOnlyList<AreaPanel> MenuPanels => arGoPanelMenu;

    readonly AreaPanel[] arGoPanelMenu;
    readonly ResourceBar resourceBar;
    readonly MenuBar goPnMenuBar;
    readonly TopBar goPnMenuBarTop;
    readonly HelpBar goHelpBarMid = new(width: 310) { Left = 250, Top = 30 };
    internal readonly HomeView homeView;
    internal readonly HomeMenu homeMenu;
    readonly MenuHeader menuHeader = new();
    readonly PopupToast popupToast = new() { Bottom = 590 };
    readonly PpNotibar popupNotibar = new();

    public CoverRein coverRein { get; } = new();

    /// <summary>The diamonds on the summon screen.</summary>
    readonly Label lblDiaGacha;

    public GameUIMgr()
    {
        Name = nameof(GameUIMgr);
        resourceBar = new(this);
        goPnMenuBar = new(this);
        goPnMenuBarTop = new(this, goHelpBarMid);
        homeView = new(nightSky, seen: IndexMgr.SSetIndexImage, touch: IndexMgr.SShowIndexPattern);
        homeMenu = new(this);
        arGoPanelMenu = [.. Enumerable.Range(0, Menu_Index + 1).Select(PanelOf)];
        arGoPanelMenu[Menu_Index].Content = new Node { Fill = 0, Children = [homeView, homeMenu] };
        iCurMenu = Menu_Index;
        LayOutPanels();
        Add(Managers, index: 0); // objects are created in this order: the managers before all that is drawn

        Chip dia = new("icon_dia", width: 178) { Right = 16, Top = 30, OnMore = GoToShopDia };
        lblDiaGacha = dia.Amount;
        goPanelCharBuy.Add(new NightSky());
        goPanelCharBuy.Add(dia);
        goPanelCharBuy.Add(new HexButton { Left = 16, Top = 22, Sign = HexButton.Back, OnClick = CloseCharBuy });

        goPanelEvDg.Add(groupPanelEvDgDiff);
        goPanelEvDg.Add(groupPanelEvDgPlay);
        goPanelBoss.Add(groupPanelBossMain);
        goPanelBoss.Add(groupPanelBossPlay);
        foreach (var view in new[] { groupPanelPvpMainMatch, groupPanelPvpMain, groupPanelPvpMatch, groupPanelPvpPlay })
            goPanelPvp.Add(view);
        goPanelBootyBuy.Add(goBannerBootyBuy);

        Node[] screens =
        [
            nightSky, menuHeader, goBootyBanner, .. arGoPanelMenu, goPanelBootyBuy, goPanelDgPlay,
            // The resource bar's position is counted from the lower edge.
            new Node { Left = 0, Right = 0, Bottom = 0, Children = [resourceBar] },
            goPnMenuBarTop, goPnMenuBar, goPanelCharBuy,
            goPanelWorldmap, goPanelEvent, goPanelEvDg, goPanelSpDg, goPanelSpDgParty, goPanelSpDgPlay, goPanelBoss, goPanelCoinShop, goPanelPvp, goPanelParty,
            goPanelChat,
        ];
        foreach (var screen in screens)
            Screens.Add(screen);
        InputCover.Add(goCover);
        RebirthCover.Add(coverRein);
        Dialogs.Add(popupNotibar);
        Dialogs.Add(popupToast);
        Dialogs.Add(arPopup2Button);
        Dialogs.Add(arPopup2ButtonSp);
        Dialogs.Add(arPopup1Button);
    }

    /// <summary>Lies behind the menus, up to the battle or to the top of the screen.</summary>
    readonly NightSky nightSky = new();

    /// <summary>Where the menus begin that lie below the battle and the resource bar, counted from the top of the screen.</summary>
    internal static float MenuTop => LowerEdgeOf(V3_ResPosMid);

    /// <summary>Where the shop begins. It is higher, as it shows no battle.</summary>
    internal static float ShopTop => LowerEdgeOf(V3_ShopPosMid);

    /// <summary>The lower edge of the resource bar at this position, counted from the top of the screen.</summary>
    static float LowerEdgeOf(Vector3 bar) => World.Height - bar.Y + ResourceBar.BarHeight / 2;

    static AreaPanel PanelOf(int menu) => Array.Find(MenuInfo.All, info => info.Number == menu) is { } info
        ? new(info.NameKey, info.Picture, info.AboutKey) { Bottom = MenuBar.BarHeight }
        : new("all_home", "menu_home"); // the home screen, which has no menu bar below it, and the unused number 4

    /// <summary>Width of the margin on each side of the lists, on a screen that is wider than usual.</summary>
    internal static float SideMargin => (World.Width - Theme.Width) / 2;

    void LayOutPanels()
    {
        Battle.Bottom = V3_ResPosMid.Y;
        foreach (var info in MenuInfo.All)
        {
            var panel = arGoPanelMenu[info.Number];
            panel.Top = info.Number == Menu_Shop ? ShopTop : MenuTop;
            panel.Left = panel.Right = SideMargin;
        }
    }
}
