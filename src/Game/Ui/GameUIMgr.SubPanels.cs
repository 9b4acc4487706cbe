using Engine;

namespace Game;

/// <summary>The screens of the side modes, and those inside a menu: which there are, what is open, and the closing of all that is.</summary>
public partial class GameUIMgr
{
    /// <summary>Each takes the place of the menu's panel. Its area fills it.</summary>
    internal readonly Node
        goPanelWorldmap = View(), goPanelEvent = View(), goPanelEvDg = View(), goPanelSpDg = View(), goPanelSpDgParty = View(), goPanelSpDgPlay = View(),
        goPanelBoss = View(), goPanelCoinShop = View(), goPanelPvp = View();

    /// <summary>These lie inside a menu or over it.</summary>
    internal readonly Node goPanelParty = View(), goPanelChat = View(), goPanelBootyBuy = View(), goPanelDgPlay = View();
    internal readonly AreaPanel goPanelCharBuy = new("char_summon", "menu_summon");

    /// <summary>What a mode shows: its own view, or that of its battle.</summary>
    internal readonly Node
        groupPanelEvDgDiff = View(), groupPanelEvDgPlay = View(), groupPanelBossMain = View(), groupPanelBossPlay = View(),
        groupPanelPvpMainMatch = View(), groupPanelPvpMain = View(), groupPanelPvpMatch = View(), groupPanelPvpPlay = View();

    /// <summary>The relic offer over the relics, and its twin on the offer's own screen.</summary>
    internal readonly Node goBootyBanner = View(), goBannerBootyBuy = View();

    bool bPnDgDiff, bPnCharNone;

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
    public bool IsOpenGoodsInfo() => bPnGoodsInfo || goPpGoodsInfo.Active;
    public bool IsOpenSubMenu() => bPnDgPlay || bPnBootyBuy || bPnCharBuy || bPnDgDiff || bPnCharNone || bPn11Gacha;

    /// <summary>A fight of another mode than the stages is on the screen.</summary>
    internal bool IsPlayView => bPnDgPlay || IsOpenEvDgPlay() || IsOpenBossPlay() || IsOpenPvpPlay() || IsOpenSpDgPlay();

    // Steps that the modes share

    void Open(Node panel) => (CurMenuPanel.Active, panel.Active) = (false, true);

    /// <summary>The menu returns as it was: the mode had bars and music of its own.</summary>
    void BackToMenu(Node panel)
    {
        (panel.Active, CurMenuPanel.Active) = (false, true);
        Apply(LayoutOfMenu);
        PlayMenuMusic();
    }

    /// <summary>The mode has the whole screen.</summary>
    void ShowSelection()
    {
        Apply(new(null, IsMenuBar: false, IsTopBar: false, IsBattle: false, IsChat: false, IsBar: false));
        BGMMgr.Instance.PlayIndexBGM(0.5f, true);
        SettingsMgr.SBattleSoundOff();
    }

    /// <summary>The battle above, the mode's numbers below.</summary>
    void ShowFight(Node amount, bool hasSounds = true)
    {
        Apply(new(amount));
        BGMMgr.Instance.PlayBattleBGM(0.5f, true);
        if (hasSounds)
            SettingsMgr.SBattleSoundOn();
    }

    // Several at once

    /// <summary>Before another menu opens. Who was in a fight has left it by now.</summary>
    void CloseSubMenu()
    {
        CloseOpen(
            (IsOpenParty, ClosePanelParty), (IsOpenPvp, ClosePanelPvp), (IsOpenCoinShop, ClosePanelCoinShopForce), (IsOpenBoss, ClosePanelBoss),
            (IsOpenSpDgParty, ClosePanelSpDgParty), (IsOpenSpDg, ClosePanelSpDg), (() => goPanelWorldmap.Active, ClosePanelWorldMap),
            (() => goPanelEvent.Active, ClosePanelEvent), (IsOpenEvDg, ClosePanelEvDg),
            (IsOpenDgPlay, ClosePanelDgPlay), (() => bPnBootyBuy, CloseBootyBuy), (() => bPnCharBuy, CloseCharBuyOnly), (IsOpenDgDiff, CloseDgDiffOnly),
            (() => bPnCharNone, CloseCharNone));
        ClosePopupStorage();
        CharMgr.SBtnTabPressed(1);
    }

    /// <summary>On the way home.</summary>
    void CloseAllSubPanel() => CloseOpen(
        (IsOpenDgPlay, GameMgr.SLeaveRun), (() => bPnBootyBuy, CloseBootyBuy), (() => bPnCharBuy, CloseCharBuy), (IsOpenDgDiff, CloseDgDiffOnly),
        (() => bPnCharNone, CloseCharNone));

    /// <summary>In this order; closing one may open another.</summary>
    static void CloseOpen(params (Func<bool> IsOpen, Action Close)[] panels)
    {
        foreach (var (isOpen, close) in panels)
            if (isOpen())
                close();
    }
}
