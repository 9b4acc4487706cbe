using System.Numerics;
using Engine;

namespace Game;

/// <summary>Opens and lays out the menus. The battle goes on behind each of them.</summary>
public partial class GameUIMgr
{
    /// <summary>Which parts of the screen a menu shows.</summary>
    /// <param name="GoodsChip">The goods that stand beside gold and diamonds on the resource bar.</param>
    readonly record struct Layout(
        Node? GoodsChip, bool HasMenuBar = true, bool HasTopBar = true, bool HasBattle = true, bool HasChat = true,
        bool HasResourceBar = true, bool IsResourceBarHigh = false);

    static readonly Layout WholeScreen = new(
        GoodsChip: null, HasMenuBar: false, HasTopBar: false, HasBattle: false, HasChat: false, HasResourceBar: false);

    /// <summary>
    /// The position of the resource bar's middle, from the lower edge. On a taller screen the battle and the lists get half of the additional room
    /// each.
    /// </summary>
    static Vector3 V3_ResPosMid => new(0, 732 + World.ExtraHeight / 2, 0);
    static Vector3 V3_ShopPosMid => new(0, World.Height - ShopBanner.BannerHeight - ResourceBar.BarHeight / 2, 0);

    public int iCurMenu { get; private set; }

    /// <summary>Leads to where the player wanted to go. It is kept while the game asks whether to leave a fight.</summary>
    Action? afterFight;

    /// <summary>Whether the summon screen covers the resource bar.</summary>
    public bool bLongMenu { get; private set; }

    /// <summary>Whether to ask for a review at the next change of the menu.</summary>
    public bool bOpenRate;

    /// <summary>Whether closing the summons, or the difficulties of a dungeon, leads back to the home screen.</summary>
    bool bReturnIndex;

    public bool IsIndex() => iCurMenu == Menu_Index;
    public bool IsNotIndex() => !IsIndex();
    public int GetCurMenu() => iCurMenu;
    public bool IsLongMenu() => bLongMenu;
    public void SetReturnIndex(bool breturn) => bReturnIndex = breturn;
    public void SetReturnCharBuy(bool breturn) => bReturnCharBuy = breturn;

    AreaPanel CurMenuPanel => arGoPanelMenu[iCurMenu];

    public void BtnBotMenuPressed(int menu)
    {
        if (menu >= 0) // below 0 is no menu
            Go(() => OpenMenu(menu));
    }

    /// <summary>Leads to another place. During a fight the player is asked first whether to leave it.</summary>
    void Go(Action goThere)
    {
        if (IsSideFightOpen)
        {
            afterFight = goThere;
            ShowLeaveQuestion(onYes: PreOpenMenu);
        }
        else
        {
            goThere();
        }
    }

    void OpenMenu(int menu)
    {
        // Otherwise popups and panels that close below would reopen the places from which they were opened.
        openedFrom = default;
        bReturnIndex = false;
        var wasHome = IsIndex();
        var previousMenu = iCurMenu;
        CurMenuPanel.Active = false;
        iCurMenu = menu; // panels that close now return to this one
        CloseSubMenu();
        TimeDealMgr.bChangeBotMenu = true; // a deal waits for this
        if (IsIndex())
            homeMenu.goBtnDownload.Active = IsPackMissing; // packs may have arrived since the last visit
        PlayMenuMusic();
        if (wasHome && IsNotIndex())
            GameMgr.SSetScenarioInfo(); // updates the sign of the next story over the battle
        if (goPopupMail.Active)
            ClosePopupMail(); // it would lie over the new menu
        goPnMenuBar.Choose(menu);
        PrepareMenu();
        OpenBootyBanner(); // hides it in menus other than that of the relics
        if (!IsIndex()) // the home screen slides its parts in by itself
        {
            var side = menu > previousMenu ? 200 : -200;
            CurMenuPanel.SlidesFrom = wasHome ? new(0, -160) : new(side, 0);
        }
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
        afterFight!();
    }

    /// <param name="onYes">Leaves the fight.</param>
    void ShowLeaveQuestion(Action onYes)
    {
        var question = IsOpenBossPlay() ? "msg_bschexit"
            : IsOpenSpDgPlay() ? "spdg_exit"
            : "msg_battleexit";
        OpenPopup2Button(LocalizationText.GetText(question), onYes: onYes);
    }

    void PlayMenuMusic()
    {
        if (IsIndex())
        {
            BGMMgr.Instance.PlayIndexBGM(fadetime: 0.5f);
            SettingsMgr.SBattleSoundOff();
        }
        else
        {
            BGMMgr.Instance.PlayBattleBGM(fadetime: 0.5f);
            SettingsMgr.SBattleSoundOn();
        }
    }

    Layout LayoutOfMenu => iCurMenu switch
    {
        Menu_Dg => new(resourceBar.goResArtfMid, HasBattle: !bPnDgDiff),
        Menu_Booty => new(resourceBar.goResArtfMid, HasTopBar: false, HasBattle: false, HasChat: false),
        Menu_Shop => new(resourceBar.goResReinMid, HasTopBar: false, HasBattle: false, HasChat: false, IsResourceBarHigh: true),
        Menu_Index => WholeScreen,
        _ => new(resourceBar.goResReinMid),
    };

    void PrepareMenu()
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
                DataMgr.CalcCurGold(DataMgr.playData.Stage); // the amount of gold on sale depends on it
                ShopMgr.SReInitGoldItem();
                DataPassManager.Instance.RenewCharShopImg(); // reloads shop and pictures if they are out of date
                break;
            case Menu_Index:
                SetDia();
                DungeonMgr.SCheckEventDungeon();
                AdvConnectMgr.SCheckTutorialIndex();
                break;
        }
    }

    /// <summary>Shows a picture above the menu, if the battle isn't shown there. The night sky then begins below this picture.</summary>
    void UpdateMenuHeader()
    {
        if (!Battle.Active && Array.Find(MenuInfo.All, info => info.Number == iCurMenu) is { } menu)
        {
            var barMiddle = World.Height - resourceBar.Y; // from the top of the screen
            menuHeader.Show(homeView.Place, homeView.WeatherPicture, menu, height: barMiddle - ResourceBar.BarHeight / 2);
            nightSky.Top = barMiddle; // PERF: it wouldn't be seen behind the picture
        }
        else
        {
            menuHeader.Active = false;
        }
    }

    /// <summary>Adapts positions and sizes to the new shape of the window. What is visible stays the same.</summary>
    protected override void OnReshaped()
    {
        LayOutPanels();
        PlaceResourceBar(isResourceBarHigh);
        PlaceNightSky();
        if (menuHeader.Active)
            UpdateMenuHeader();
    }

    bool isResourceBarHigh;

    void PlaceResourceBar(bool isHigh)
    {
        isResourceBarHigh = isHigh;
        resourceBar.Position = isHigh ? V3_ShopPosMid : V3_ResPosMid;
        resourceBar.Left = resourceBar.Right = 0; // a new position clears the edges, and the bar would have no width
    }

    void Apply(Layout layout)
    {
        PlaceResourceBar(layout.IsResourceBarHigh);
        resourceBar.Active = layout.HasResourceBar;
        ShowGoodsChip(layout.GoodsChip);
        ShowChatButton(layout.HasChat);
        goPnMenuBar.Active = layout.HasMenuBar;
        goPnMenuBarTop.Active = layout.HasTopBar;
        ShowBattle(layout.HasBattle);
        UpdateMenuHeader();
    }

    /// <summary>Shows one of the goods as the third chip of the resource bar.</summary>
    void ShowGoodsChip(Node? shown)
    {
        foreach (var chip in new[] { resourceBar.goResReinMid, resourceBar.goResArtfMid, resourceBar.goResChalMid })
            chip.Active = chip == shown;
    }

    void ShowChatButton(bool on)
    {
        resourceBar.ShowChatButton(on && DataMgr.constData.ChatAvailable);
        if (!on)
            ClosePanelChat();
    }

    /// <summary>Shows or hides the battle, which goes on in any case.</summary>
    void ShowBattle(bool on)
    {
        Battle.Active = on;
        PlaceNightSky();
    }

    /// <summary>
    /// Lets the night sky, the background of the menus, begin below the battle, or without a battle at the top of the screen. If a menu has a header,
    /// <see cref="UpdateMenuHeader"/> is called next and moves the sky below it.
    /// </summary>
    void PlaceNightSky() => nightSky.Top = Battle.Active ? World.Height - V3_ResPosMid.Y : 0;

    /// <summary>Height of the battle view that a menu shows at the upper edge of the screen; 0 when there is none or something lies over it.</summary>
    internal float VisibleBattleHeight
        => Battle.Active && IsAtMenu && !IsPopupOpen ? World.Height - V3_ResPosMid.Y - ResourceBar.BarHeight / 2 : 0;

    /// <summary>
    /// Offers the rebirth again if the player has left the offer for the shop, or if the rebirth has failed. Called by the menus that show the battle.
    /// </summary>
    static void ReturnToRebirth()
    {
        var wasInterrupted = ReinMgr.bWantGoToShop;
        if (!wasInterrupted)
            return;
        if (GameMgr.SIsEpLastStageClear)
            ReinMgr.SNextWorldmapPlay(); // after the last stage of a world map nothing else leads on; the offer clears the flag when it opens
        else
            ReinMgr.bWantGoToShop = false; // the player can go on without a rebirth, and open the offer himself
    }

    /// <summary>Locks or unlocks the buttons of the dungeons, the only menu that can be locked.</summary>
    public void CheckBotMenu()
    {
        var isLocked = !IsDungeonOpen;
        goPnMenuBar.SetLocked(Menu_Dg, isLocked);
        homeMenu.SetLocked(Menu_Dg, isLocked);
    }

    /// <summary>Shows or hides the mark of a button on the home screen.</summary>
    /// <param name="picture">Name of the button's picture.</param>
    public void MarkHome(string picture, bool on) => homeMenu.ShowBadge(picture, on);

    /// <summary>The dungeons open when the player has had the lesson in the menu of relics.</summary>
    static bool IsDungeonOpen => Preferences.GetInt(Global.PREFS_Tutorial5) != 0;

    /// <summary>Gives the summon screen the whole height.</summary>
    void OpenResBarGate()
    {
        bLongMenu = true;
        resourceBar.Active = goHelpBarMid.Active = false;
        ShowChatButton(false);
        if (bPnBootyBuy)
            goBannerBootyBuy.Active = false;
        GameMgr.SSetScenarioInfo();
    }

    /// <summary>Shows again what <see cref="OpenResBarGate"/> has hidden, with the resource bar below the battle.</summary>
    void CloseResBarUp()
    {
        bLongMenu = false;
        resourceBar.Active = goHelpBarMid.Active = true;
        PlaceResourceBar(isHigh: false);
        ShowChatButton(true);
        EfcEBoxCheck(bget: false);
        if (bPnBootyBuy)
            goBannerBootyBuy.Active = true;
        GameMgr.SSetScenarioInfo();
    }
}
