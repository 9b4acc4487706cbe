using System.Numerics;
using Engine;

namespace Game;

/// <summary>The menus. The battle goes on behind each of them.</summary>
public partial class GameUIMgr
{
    /// <summary>What lies where. Each menu has its own amount beside gold and diamonds.</summary>
    readonly record struct Layout(Node? Amount, bool IsMenuBar = true, bool IsTopBar = true, bool IsBattle = true, bool IsChat = true, bool IsBar = true, bool IsBarHigh = false);

    /// <summary>The middle of the resource bar, from the lower edge of the screen. The battle and the lists share what a screen is taller.</summary>
    static Vector3 V3_ResPosMid => new(0, 732 + World.Taller / 2, 0);
    static Vector3 V3_ShopPosMid => new(0, World.Height - 277, 0);

    public int iCurMenu { get; private set; }

    /// <summary>Leads where the player wanted to go, while the game asks whether to leave a fight.</summary>
    Action? goOn;

    /// <summary>The summon screen covers the resource bar.</summary>
    public bool bLongMenu { get; private set; }

    /// <summary>The next change of the menu is a good moment to ask for a review.</summary>
    public bool bOpenRate;

    /// <summary>Closing the summons or a dungeon's difficulties leads back home.</summary>
    bool bReturnIndex;

    public bool IsIndex() => iCurMenu == Menu_Index;
    public bool IsNotIndex() => !IsIndex();
    public int GetCurMenu() => iCurMenu;
    public bool IsLongMenu() => bLongMenu;
    public void SetReturnIndex(bool breturn) => bReturnIndex = breturn;
    public void SetReturnCharBuy(bool breturn) => bReturnCharBuy = breturn;

    AreaPanel CurMenuPanel => arGoPanelMenu[iCurMenu];

    public void BtnBotMenuPressed(int index)
    {
        if (index >= 0)
            Go(() => OpenMenu(index));
    }

    /// <summary>Leads somewhere else. Whoever fights is asked first.</summary>
    void Go(Action there)
    {
        if (!IsPlayView)
        {
            there();
            return;
        }
        goOn = there;
        AskToLeave(PreOpenMenu);
    }

    void OpenMenu(int index)
    {
        (from, bReturnIndex) = (default, false);
        var (wasHome, last) = (IsIndex(), iCurMenu);
        CurMenuPanel.Active = false;
        iCurMenu = index; // what closes now returns there
        CloseSubMenu();
        TimeDealMgr.bChangeBotMenu = true;
        if (IsIndex())
        {
            CloseAllSubPanel();
            homeMenu.goBtnDownload.Active = IsPackMissing; // on a first evening they arrive beside the game
        }
        PlayMenuMusic();
        if (wasHome && IsNotIndex())
            GameMgr.SSetScenarioInfo();
        if (goPopupMail.Active)
            ClosePopupMail();
        goPnMenuBar.Choose(index);
        LayOutMenu();
        OpenBootyBanner();
        if (!IsIndex()) // home brings in its parts by itself
            CurMenuPanel.ComesFrom = wasHome ? new(0, -160) : new(index > last ? 200 : -200, 0);
        CurMenuPanel.Active = true;
        if (bOpenRate)
        {
            bOpenRate = false;
            SettingsMgr.SCheckReview();
        }
    }

    /// <summary>Ends the fight, then goes where the player wanted to.</summary>
    void PreOpenMenu()
    {
        GameMgr.SLeaveRun();
        goOn!();
    }

    /// <param name="yes">What leaving does.</param>
    void AskToLeave(Action yes) => OpenPopup2Button(LocalizationText.GetText(IsOpenBossPlay() ? "msg_bschexit" : IsOpenSpDgPlay() ? "spdg_exit" : "msg_battleexit"), onYes: yes);

    void PlayMenuMusic()
    {
        if (IsIndex())
        {
            BGMMgr.Instance.PlayIndexBGM(0.5f, true);
            SettingsMgr.SBattleSoundOff();
        }
        else
        {
            BGMMgr.Instance.PlayBattleBGM(0.5f, true);
            SettingsMgr.SBattleSoundOn();
        }
    }

    Layout LayoutOfMenu => iCurMenu switch
    {
        Menu_Dg => new(resourceBar.goResArtfMid, IsBattle: !bPnDgDiff),
        Menu_Booty => new(resourceBar.goResArtfMid, IsTopBar: false, IsBattle: false, IsChat: false),
        Menu_Shop => new(resourceBar.goResReinMid, IsTopBar: false, IsBattle: false, IsChat: false, IsBarHigh: true),
        Menu_Index => new(null, IsMenuBar: false, IsTopBar: false, IsBattle: false, IsChat: false, IsBar: false),
        _ => new(resourceBar.goResReinMid),
    };

    void LayOutMenu()
    {
        Apply(LayoutOfMenu);
        switch (iCurMenu)
        {
            case Menu_Quest:
                QuestMgr.SCheckMoveToFirst();
                ReturnToRebirth();
                break;
            case Menu_Char:
                ReturnToRebirth();
                CharMgr.SMoveToFirst();
                break;
            case Menu_Dg:
                ReturnToRebirth();
                break;
            case Menu_Booty:
                BootyMgr.SReCalcSize();
                AdvConnectMgr.SCheckTutorialBooty();
                break;
            case Menu_Shop:
                ShopMgr.SReCalcSize();
                DataMgr.CalcCurGold(DataMgr.playData.Stage);
                ShopMgr.SReInitGoldItem();
                DataPassManager.Instance.RenewCharShopImg();
                break;
            case Menu_Index:
                SetDia();
                DungeonMgr.SCheckEventDungeon();
                AdvConnectMgr.SCheckTutorialIndex();
                break;
        }
    }

    /// <summary>Where the battle isn't shown, there is something else to look at.</summary>
    void ShowVista()
    {
        if (!Battle.Active && Array.Find(MenuPlace.Menus, place => place.Menu == iCurMenu) is { } menu)
        {
            vista.Show(homeView.Place, homeView.Air, menu, World.Height - resourceBar.Y - ResourceBar.High / 2);
            night.Top = World.Height - resourceBar.Y;
        }
        else
        {
            vista.Active = false;
        }
    }

    /// <summary>What is open stays so: a mode or the summons may have bars of their own.</summary>
    protected override void OnReshaped()
    {
        LayOutPanels();
        PlaceBar(isBarHigh);
        ShowBattle(Battle.Active);
        if (vista.Active)
            ShowVista();
    }

    bool isBarHigh;

    /// <summary>A new position lets go of the edges, and the bar would have no width and so no ground.</summary>
    void PlaceBar(bool isHigh)
    {
        isBarHigh = isHigh;
        (resourceBar.Position, resourceBar.Left, resourceBar.Right) = (isHigh ? V3_ShopPosMid : V3_ResPosMid, 0, 0);
    }

    void Apply(Layout layout)
    {
        PlaceBar(layout.IsBarHigh);
        resourceBar.Active = layout.IsBar;
        ShowAmount(layout.Amount);
        ShowChat(layout.IsChat);
        goPnMenuBar.Active = layout.IsMenuBar;
        goPnMenuBarTop.Active = layout.IsTopBar;
        ShowBattle(layout.IsBattle);
        ShowVista();
    }

    /// <summary>The third chip of the resource bar.</summary>
    void ShowAmount(Node? amount)
    {
        foreach (var chip in new[] { resourceBar.goResReinMid, resourceBar.goResArtfMid, resourceBar.goResChalMid })
            chip.Active = chip == amount;
    }

    /// <summary>Only where a battle can be seen, and only when there is a chat.</summary>
    void ShowChat(bool on)
    {
        resourceBar.ShowChat(on && DataMgr.constData.ChatAvailable);
        if (!on)
            ClosePanelChat();
    }

    /// <summary>Ends only the drawing.</summary>
    void ShowBattle(bool on)
    {
        Battle.Active = on;
        night.Top = on ? World.Height - V3_ResPosMid.Y : 0;
    }

    /// <summary>A rebirth was left for the shop, and the player is back from there.</summary>
    static void ReturnToRebirth()
    {
        if (!ReinMgr.bWantGoToShop)
            return;
        if (GameMgr.SIsEpLastStageClear)
            ReinMgr.SNextWorldmapPlay();
        else
            ReinMgr.bWantGoToShop = false;
    }

    /// <summary>Dungeons open with the last lesson; until then their buttons are locked and say so.</summary>
    public void CheckBotMenu()
    {
        var isOpen = IsDungeonOpen;
        goPnMenuBar.SetLocked(Menu_Dg, !isOpen);
        homeMenu.SetLocked(Menu_Dg, !isOpen);
    }

    static bool IsDungeonOpen => Preferences.GetInt(Global.PREFS_Tutorial5) != 0;

    /// <summary>The whole height for the summon screen.</summary>
    void OpenResBarGate()
    {
        (bLongMenu, resourceBar.Active, goHelpBarMid.Active) = (true, false, false);
        ShowChat(false);
        if (bPnBootyBuy)
            goBannerBootyBuy.Active = false;
        GameMgr.SSetScenarioInfo();
    }

    void CloseResBarUp()
    {
        (bLongMenu, resourceBar.Active, goHelpBarMid.Active) = (false, true, true);
        PlaceBar(isHigh: false);
        ShowChat(true);
        EfcEBoxCheck(false);
        if (bPnBootyBuy)
            goBannerBootyBuy.Active = true;
        GameMgr.SSetScenarioInfo();
    }
}
