using Engine;

namespace Game;

/// <summary>The panels of the side modes, and those inside a menu: which there are, which are open, and how all are closed.</summary>
public partial class GameUIMgr
{
    /// <summary>Panels that take the place of the menu's panel. The areas fill them.</summary>
    internal readonly Node
        goPanelWorldmap = View(), goPanelEvent = View(), goPanelEvDg = View(), goPanelSpDg = View(), goPanelSpDgParty = View(), goPanelSpDgPlay = View(),
        goPanelBoss = View(), goPanelCoinShop = View(), goPanelPvp = View();

    /// <summary>Panels that lie inside a menu or over it.</summary>
    internal readonly Node goPanelParty = View(), goPanelChat = View(), goPanelBootyBuy = View(), goPanelDgPlay = View();
    internal readonly AreaPanel goPanelCharBuy = new("char_summon", "menu_summon");

    /// <summary>The views of each mode: those in which the player chooses, and that of its battle.</summary>
    internal readonly Node
        groupPanelEvDgDiff = View(), groupPanelEvDgPlay = View(), groupPanelBossMain = View(), groupPanelBossPlay = View(),
        groupPanelPvpMain = View(), groupPanelPvpMatch = View(), groupPanelPvpPlay = View();

    /// <summary>Shown together with <see cref="groupPanelPvpMain"/> or <see cref="groupPanelPvpMatch"/>. Empty at present.</summary>
    internal readonly Node groupPanelPvpMainMatch = View();

    /// <summary>Holds the summary of bonuses above the list of relics.</summary>
    internal readonly Node goBootyBanner = View();

    /// <summary>Lies on the screen of the relic offer, and is empty at present.</summary>
    internal readonly Node goBannerBootyBuy = View();

    /// <summary>Whether the difficulties of a dungeon are open.</summary>
    bool bPnDgDiff;

    /// <summary>Whether the waiting room is open, which lists all heroes that the player owns.</summary>
    bool bPnCharNone;

    public bool bPnDgPlay => goPanelDgPlay.Active;
    public bool bPnBootyBuy => goPanelBootyBuy.Active;
    public bool bPnCharBuy => goPanelCharBuy.Active;

    static Node View() => new() { Fill = 0, Active = false };

    // What is open

    public bool IsOpenEvDg() => goPanelEvDg.Active;
    public bool IsOpenEvDgDiff() => IsOpenEvDg() && groupPanelEvDgDiff.Active;
    public bool IsOpenEvDgPlay() => IsOpenEvDg() && groupPanelEvDgPlay.Active;
    public bool IsOpenSpDg() => goPanelSpDg.Active;
    public bool IsOpenSpDgParty() => goPanelSpDgParty.Active;
    public bool IsOpenSpDgPlay() => goPanelSpDgPlay.Active;
    public bool IsOpenBoss() => goPanelBoss.Active;
    public bool IsOpenBossMain() => IsOpenBoss() && groupPanelBossMain.Active;
    public bool IsOpenBossPlay() => IsOpenBoss() && groupPanelBossPlay.Active;
    public bool IsOpenCoinShop() => goPanelCoinShop.Active;
    public bool IsOpenPvp() => goPanelPvp.Active;
    public bool IsOpenPvpMain() => IsOpenPvp() && groupPanelPvpMain.Active;
    public bool IsOpenPvpMatch() => IsOpenPvp() && groupPanelPvpMatch.Active;
    public bool IsOpenPvpPlay() => IsOpenPvp() && groupPanelPvpPlay.Active;
    public bool IsOpenParty() => goPanelParty.Active;
    public bool IsOpenDgDiff() => bPnDgDiff;
    public bool IsOpenDgPlay() => bPnDgPlay;
    public bool IsOpenGacha() => bPn11Gacha || goPopupCharCountinutiyGacha.Active || goPopupCharNew.Active;

    /// <summary>Whether a popup about goods is open: the one for received goods (<see cref="bPnGoodsInfo"/>), or the one that explains a kind.</summary>
    public bool IsOpenGoodsInfo() => bPnGoodsInfo || goPpGoodsInfo.Active;

    /// <summary>Whether a panel inside the menu is open, or the result of eleven summons.</summary>
    public bool IsOpenSubMenu() => bPnDgPlay || bPnBootyBuy || bPnCharBuy || bPnDgDiff || bPnCharNone || bPn11Gacha;

    internal bool IsSideFightOpen => bPnDgPlay || IsOpenEvDgPlay() || IsOpenBossPlay() || IsOpenPvpPlay() || IsOpenSpDgPlay();

    // Steps that the modes share

    void Open(Node panel) => (CurMenuPanel.Active, panel.Active) = (false, true);

    void BackToMenu(Node panel)
    {
        (panel.Active, CurMenuPanel.Active) = (false, true);
        Apply(LayoutOfMenu);
        PlayMenuMusic();
    }

    /// <summary>Gives the whole screen to a view of a mode that isn't a fight, such as the choice of one or a shop.</summary>
    void UseWholeScreen()
    {
        Apply(WholeScreen);
        BGMMgr.Instance.PlayIndexBGM(fadetime: 0.5f);
        SettingsMgr.SBattleSoundOff();
    }

    /// <summary>Shows a mode's fight: the battle above, and rebirth points on the resource bar.</summary>
    /// <param name="ownGoods">Goods of the mode that the resource bar shows instead.</param>
    /// <param name="hasSounds">False if the sounds of the battle begin later.</param>
    void ShowFight(Node? ownGoods = null, bool hasSounds = true)
    {
        Apply(new(ownGoods ?? resourceBar.goResReinMid));
        BGMMgr.Instance.PlayBattleBGM(fadetime: 0.5f);
        if (hasSounds)
            SettingsMgr.SBattleSoundOn();
    }

    // Several at once

    /// <summary>Closes all panels, of modes and inside the menu, before another menu opens. A fight was left before.</summary>
    void CloseSubMenu()
    {
        CloseIfOpen(
            (IsOpenParty, ClosePanelParty), (IsOpenPvp, ClosePanelPvp), (IsOpenCoinShop, ClosePanelCoinShopForce), (IsOpenBoss, ClosePanelBoss),
            (IsOpenSpDgParty, ClosePanelSpDgParty), (IsOpenSpDg, ClosePanelSpDg), (() => goPanelWorldmap.Active, ClosePanelWorldMap),
            (() => goPanelEvent.Active, ClosePanelEvent), (IsOpenEvDg, ClosePanelEvDg),
            (IsOpenDgPlay, ClosePanelDgPlay), (() => bPnBootyBuy, CloseBootyBuy), (() => bPnCharBuy, CloseCharBuyOnly), (IsOpenDgDiff, CloseDgDiffOnly),
            (() => bPnCharNone, CloseCharNone));
        ClosePopupStorage(); // it would lie over the new menu
        CharMgr.SBtnTabPressed(Global.CSTATE_Battle); // the list of heroes begins with the party
    }

    /// <summary>
    /// Closes only the panels inside a menu; <see cref="CloseModes"/> closes the others. A fight that runs in one is left. Only the summons lead back to the
    /// home screen, if they were opened from there.
    /// </summary>
    void CloseAllSubPanel() => CloseIfOpen(
        (IsOpenDgPlay, GameMgr.SLeaveRun), (() => bPnBootyBuy, CloseBootyBuy), (() => bPnCharBuy, CloseCharBuy), (IsOpenDgDiff, CloseDgDiffOnly),
        (() => bPnCharNone, CloseCharNone));

    /// <summary>Closes the panels that are open, in this order. Closing one may open another.</summary>
    static void CloseIfOpen(params (Func<bool> IsOpen, Action Close)[] panels)
    {
        foreach (var (isOpen, close) in panels)
            if (isOpen())
                close();
    }
}
