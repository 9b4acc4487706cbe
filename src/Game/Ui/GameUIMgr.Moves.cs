using Engine;

namespace Game;

/// <summary>Leads to every place of the game: from buttons, events, achievements and the information about goods.</summary>
public partial class GameUIMgr
{
    /// <param name="movetype">One of <c>Global.MOVE_...</c>. Nothing happens for one without an entry in <see cref="Moves"/>.</param>
    public void GoToMove(int movetype)
    {
        if (Moves.TryGetValue(movetype, out var go))
            go();
    }

    Dictionary<int, Action> Moves => field ??= new()
    {
        [Global.MOVE_QUEST] = GoToQuest,
        [Global.MOVE_BATTLE] = GoToChar, // this menu shows the battle
        [Global.MOVE_RECODE] = GoToChar, // the button of the rebirth lies over the battle
        [Global.MOVE_CHAR] = GoToChar,
        [Global.MOVE_GACHA] = GoToGacha,
        [Global.MOVE_CHARWAIT] = GoToCharWait,
        [Global.MOVE_GACHATICKET] = GoToGachaTicket,
        [Global.MOVE_GACHAEVENT] = GoToGachaEvent,
        [Global.MOVE_DUNGEON] = GoToDungeon,
        [Global.MOVE_BOOTY] = GoToBooty,
        [Global.MOVE_SHOP_ITEM] = GoToShopItem,
        [Global.MOVE_SHOP_DIA] = GoToShopDia,
        [Global.MOVE_SHOP_PREMIUM] = GoToShopMaterial,
        [Global.MOVE_SHOP_PACK] = GoToShopPack,
        [Global.MOVE_INDEX] = GoToIndex,
        [Global.MOVE_SPDG] = OpenPanelSpDgForce,
        [Global.MOVE_SETTINGS] = GoToSetting,
        [Global.MOVE_ATTEND] = GoToAttendance,
        [Global.MOVE_MAIL] = GoToIndex, // the home screen has the button of the mailbox
        [Global.MOVE_EVDG] = () => Visit(DungeonMgr.curMgr, "all_event", DungeonMgr.SBtnEvJoinPressed),
        [Global.MOVE_BSCH] = () => Visit(BossChallengeMgr.curMgr, "all_bosschal", BossChallengeMgr.SBtnBossOpen),
        [Global.MOVE_BSCH_SHOP] = () => Visit(BossChallengeMgr.curMgr, "all_bosschal", BossChallengeMgr.SBtnBossShop),
        [Global.MOVE_DREAMSLOT] = GoToDreamSlot,
        [Global.MOVE_ACHIEVE] = GoToAchieve,
        [Global.MOVE_DAILYQUEST] = GoToDailyQuest,
        [Global.MOVE_MISSION] = GoToMission,
        [Global.MOVE_GOAL] = GoToGoal,
        [Global.MOVE_GEAR] = GoToStorageGear,
        [Global.MOVE_GEARSET] = GoToStorageGearSet,
        [Global.MOVE_COMPOSE] = GoToStorageCompose,
        [Global.MOVE_PLAYERSKILL] = GoToPlayerSkill,
        [Global.MOVE_STORAGEITEM] = GoToStorageItem,
        [Global.MOVE_SPSHOP_DAY] = GoToSpShopDay,
        [Global.MOVE_SPSHOP_WEEK] = GoToSpShopWeek,
        [Global.MOVE_SPSHOP_SPECIAL] = GoToSpShopSpecial,
        [Global.MOVE_SPSHOP_SPECIALLV] = GoToSpShopSpecial,
        [Global.MOVE_ARENA] = GoToArena,
        [Global.MOVE_ARENA_SHOP] = () => Visit(PvpMgr.curMgr, "all_pvp", PvpMgr.SBtnPvpShop),
        [Global.MOVE_EVENT_MAYDAY] = GoToMonthEvent,
    };

    /// <summary>Opens an area of the game. If its manager is missing, the player reads that it isn't open yet.</summary>
    void Visit(Component? area, string key, Action open)
    {
        if (area == null)
            OpenToast(LocalizationText.GetText("all_named", LocalizationText.GetText(key), LocalizationText.GetText("msg_prepare")), ftime: 2);
        else
            open();
    }

    // Menus

    public void GoToQuest() => BtnBotMenuPressed(Menu_Quest);
    public void GoToChar() => BtnBotMenuPressed(Menu_Char);
    public void GoToBooty() => BtnBotMenuPressed(Menu_Booty);
    public void GoToIndex() => BtnBotMenuPressed(Menu_Index);

    /// <summary>Opens the dungeons. While they are locked it leads to the relics, where the lesson that opens them begins.</summary>
    public void GoToDungeon() => BtnBotMenuPressed(IsDungeonOpen ? Menu_Dg : Menu_Booty);

    public void TellDungeonLocked() => OpenToast(LocalizationText.GetText("msg_dglock"), ftime: 2.5f);

    /// <summary>Opens the abilities of the first hero of the party.</summary>
    public void GoToAbilities()
    {
        GoToChar();
        CharMgr.curMgr!.BtnCharInfoPressed(row: 0);
        CharMgr.curMgr.OpenCharInfoAbil();
    }

    public void GoToCharWait()
    {
        GoToChar();
        OpenCharNone();
    }

    // Summons

    public void GoToGacha() => GoToSummons(CharMgr.STabGachaDia);
    public void GoToGachaTicket() => GoToSummons(CharMgr.STabGachaTicket);
    public void GoToGachaEvent() => GoToSummons(CharMgr.STabGachaEvent);

    /// <summary>Opens the summons. If the player was at home, closing them leads back there.</summary>
    void GoToSummons(Action tab)
    {
        var wasAtHome = IsIndex() || bReturnIndex; // the lesson opens them twice
        GoToChar();
        bReturnIndex = wasAtHome;
        OpenCharBuy();
        tab();
    }

    // Shop

    public void GoToShopItem() => GoToShop(Global.SHOP_TYPE_ITEM);
    public void GoToShopDia() => GoToShop(Global.SHOP_TYPE_DIA);
    public void GoToShopMaterial() => GoToShop(Global.SHOP_TYPE_PREMIUM);
    public void GoToShopPack() => GoToShop(Global.SHOP_TYPE_PACK);

    void GoToShop(int tab)
    {
        CloseShopJamPopup();
        BtnBotMenuPressed(Menu_Shop);
        ShopMgr.SBtnSelectTabItem(tab);
    }

    /// <summary>Closes the popups from which the player goes to the shop, as they would cover it.</summary>
    public void CloseShopJamPopup()
    {
        (Node Popup, Action Close)[] popups =
        [
            (goPopupCharNew, ClosePopupCharNew), (goPopupCharCountinutiyGacha, ClosePopupCountinutiy),
            (goPopupBootyInfo, ClosePopupBootyInfo), (goPopupCharInfo, ClosePopupCharInfo), (goPopupIndexBg, ClosePopupIndexBgOnly),
            (goPopupIndexBgBuy, ClosePopupIndexBgBuy), (goPopupPlayerNameConfirm, ClosePopupPlayerNameConfirm), (goPopupPlayerName, ClosePopupPlayerName),
            (goPopupSpDgReset, ClosePopupSpDgReset),
            (goPopupKanoCur, CloseKano), (goPopupKanoSet, () => goPopupKanoSet.Active = false), // their own methods would open the profile again
            (goPopupOpInfo, ClosePopupOpInfo), (goPopupRein, ClosePopupRein),
        ];
        foreach (var (popup, close) in popups)
            if (popup.Active)
                close();
        ClosePackPopups();
    }

    void CloseKano()
    {
        KanoMgr.SCloseKanoCur();
        goPopupKanoCur.Active = false;
        KanoMgr.SUnloadAssetKano();
    }

    public void GoToSpShopDay() => GoToPacks(ShopMgr.SBtnTabSpecialDay);
    public void GoToSpShopWeek() => GoToPacks(ShopMgr.SBtnTabSpecialWeek);
    public void GoToSpShopSpecial() => GoToPacks(ShopMgr.SBtnTabSpecialSpecial);

    void GoToPacks(Action tab) => Visit(ShopMgr.curMgr, "sppack_name", () =>
    {
        goPopupSpPack.Active = true;
        tab();
    });

    // Tasks

    /// <summary>Opens the first list with a reward that can be claimed, so that the button's mark leads to it. Without one, opens the achievements.</summary>
    public void GoToGoals()
        => GoToTasks(() => ChooseTab(Array.Find([goBtnDaily, goBtnAchieve, goBtnMission, goBtnGoal], tab => tab.Mark.Active) ?? goBtnAchieve));

    public void GoToAchieve() => GoToTasks(TabAchievePressed);
    public void GoToDailyQuest() => GoToTasks(TabDailyPressed);
    public void GoToMission() => GoToTasks(TabMissionPressed);
    public void GoToGoal() => GoToTasks(TabGoalStagePressed);

    void GoToTasks(Action tab) => Visit(AchieveMgr.curMgr, "all_achieve", () =>
    {
        OpenPopupAcDq();
        tab();
    });

    // Storage

    public void GoToStorageGear() => Visit(StorageMgr.curMgr, "all_storage2", StorageMgr.SOpenStorage);
    public void GoToStorageGearSet() => GoToGearTab(StorageMgr.Worn);
    public void GoToStorageCompose() => GoToGearTab(StorageMgr.Forge);
    public void GoToPlayerSkill() => GoToGearTab(StorageMgr.Skills);

    void GoToGearTab(int tab)
    {
        GoToStorageGear();
        StorageMgr.SBtnTabPressed(tab);
    }

    public void GoToStorageItem()
    {
        GoToStorageGear();
        StorageMgr.SBtnVtabPressed(StorageMgr.Goods);
    }

    // From home

    /// <summary>Opens the arena. The button of the ranking leads here, too, as that is the arena's.</summary>
    public void GoToArena()
    {
        if (PvpMgr.IsUnlocked)
            PvpMgr.SBtnPvpOpen();
        else
        {
            var land = LocalizationText.GetText("episode_short", PvpMgr.UnlockingLand); // the map hides the names of lands that aren't reached
            OpenToast(LocalizationText.GetText("msg_arenalock", land), ftime: 2.5f);
        }
    }

    public void GoToWorldMap() => Visit(ReinMgr.curMgr, "all_episode", ReinMgr.SOpenWorldmap);
    public void GoToEvents() => Visit(EventMgr.curMgr, "all_event", OpenPanelEvent);
    public void GoToChat() => Visit(ChatMgr.curMgr, "all_chat", () => ChatMgr.curMgr!.BtnChatOpen());
    public void GoToSetting() => Visit(SettingsMgr.curMgr, "all_settings", OpenPopupSettings);
    public void GoToMail() => Visit(MailMgr.curMgr, "all_mailbox2", OpenPopupMail);
    public void GoToAttendance() => Visit(AttendMgr.curMgr, "all_attend", AttendMgr.SShowAttendPopup);
    public void GoToStories() => Visit(ReplayScenarioMgr.curMgr, "setting_story", ReplayScenarioMgr.SBtnOnStoryFromSettings);
    public void GoToBook() => Visit(BookMgr.curMgr, "all_book", () => BookMgr.curMgr!.OpenPopupBook());
    public void GoToFirstSteps() => Visit(AchieveStarterMgr.curMgr, "all_numission2", OpenPopupAcStarter);
    public void GoToMonthEvent() => Visit(MonthEventMgr.curMgr, "event_popup009", MonthEventMgr.SOpenOpenMonthEventPopup);
    public void OnOffMonthEventBtn(bool btnenable) => homeMenu.goBtnMonthEvent.Active = btnenable;
    public void SetMonthEventBtn(Image? picture) => homeMenu.MonthPicture = picture;
    public void GoToDreamSlot() => Visit(DreamSlotMgr.curMgr, "all_dreambubble", OpenPopupDreamSlot);
    public void OpenEquipBoxes() => Visit(StorageMgr.curMgr, "all_storage2", () => StorageMgr.curMgr!.BtnEBoxPressed());

    // From the profile

    public void GoToHomeHero() => Visit(IndexMgr.curMgr, "index_charchange", IndexMgr.SOpenIndexChar);
    public void GoToHomePlace() => Visit(IndexMgr.curMgr, "index_bgchange", IndexMgr.SOpenIndexBg);
    public void GoToPartners() => Visit(KanoMgr.curMgr, "kano_cur", KanoMgr.SOpenKanoSet);
    public void GoToPlayerIcon() => Visit(ReinMgr.curMgr, "op_changeicon", ReinMgr.SBtnIconChangePressed);
    public void GoToTrophies() => Visit(CharAchMgr.curMgr, "goods_trophy", OpenPopupTrophy);
    public void GoToBonuses() => Visit(ReinMgr.curMgr, "op_buffinfo", OpenPopupOpInfoSub);
}
