namespace Game;

/// <summary>Many popups at once: before a story, a tutorial or a jump; and whether a rebirth may begin by itself.</summary>
public partial class GameUIMgr
{
    /// <summary>Popups that leave something to do behind them. All others are only hidden.</summary>
    (Popup Popup, Action Close)[] CarefulPopups => field ??=
    [
        (goPopupUseDia, HideThen(goPopupUseDia, () => actionCancelDia?.Invoke())), (goPopupBootyInfo, ClosePopupBootyInfo),
        (goPopupCharCountinutiyGacha, HideThen(goPopupCharCountinutiyGacha, () =>
        {
            bPn11Gacha = false;
            BattleSoundBack();
        })),
        (goPopupCharNew, HideThen(goPopupCharNew, () =>
        {
            CharMgr.SUnloadAssetNewChar(true);
            CharMgr.SStopAndUnloadVoice();
            BattleSoundBack();
        })),
        (goPpGoodsGet, HideThen(goPpGoodsGet, () => bPnGoodsInfo = false)), (goPopupUseDiaShop, HideThen(goPopupUseDiaShop, () => actionCancelDia?.Invoke())),
        (goPopupCharAch, ClosePopupCharAch), (goPopupSoulHelp, ClosePopupSoulHelp), (goPopupSoulUse, ClosePopupSoulUse), (goPopupEquipSelect, ClosePopupEquipSelect),
        (goPopupCharBetterSet, ClosePopupCharBetterSet), (goPopupAniInfo, ClosePopupAniInfo), (goPopupSoulConfirm, ClosePopupSoulConfirm), (goPopupCharInfo, ClosePopupCharInfo),
        (goPopupKanoSayo, HideThen(goPopupKanoSayo, () =>
        {
            KanoMgr.SStopShowKanoSayoForce();
            PlayMenuMusic();
        })),
        (goPopupKanoEnd, HideThen(goPopupKanoEnd, PlayMenuMusic)), (goPopupDreamSlot, ClosePopupDreamSlot),
        (goPopupRulesConfirm, ClosePopupRulesConfirm), (goPopupRules, ClosePopupRules), (goPopupLang, ClosePopupLang),
        (goPopupConfirm, HideThen(goPopupConfirm, () => actionCancelConfirm?.Invoke())), (goPopupKanoCur, HideThen(goPopupKanoCur, KanoMgr.SCloseKanoCur)),
        (goPopupKanoSet, HideThen(goPopupKanoSet, () => bBefKanoSet = false)), (goPopupOpInfo, HideThen(goPopupOpInfo, KanoMgr.SUnloadAssetKano)),
        (goPopupVoiceList, HideThen(goPopupVoiceList, () =>
        {
            CharMgr.SCloseCharVoice();
            BattleSoundBack();
            SettingsMgr.SBgmSoundLarge();
        })),
        (goPopupFlyRew, HideThen(goPopupFlyRew, FlyRewMgr.SNoReward)),
    ];

    static Action HideThen(Popup popup, Action then) => () =>
    {
        popup.Active = false;
        then();
    };

    /// <summary>Results and questions that have to be answered first.</summary>
    Popup[] LastingPopups => field ??=
        [goBootyBuySucc, goPopupBossResult, goPopupDreamSlotRewardPercent, goPopupPvpResult, goPopupStatHelp, goPopupTimeHelp, goPopupUseTicket];

    /// <summary>Popups that a rebirth doesn't interrupt.</summary>
    Popup[] HarmlessPopups => field ??=
    [
        goPanelPandoraEfc, goPopupDreamSlot, goPopupDreamSlotRewardPercent, goPopupEventItemConvert, goPopupMonthEvent, goPopupPayEventHelp, goPopupRein, goPopupStatHelp,
        goPopupUseTicket,
    ];

    /// <summary>What a story scene can't play behind.</summary>
    Popup[] PopupsBeforeStory => field ??=
    [
        goPopupAttendInfo, goPopupAttendGet, goPopupAttend, goPopupTimeHelp, goPopupMsgTime, goPopupComeback, goPopupPvpResult, goPopupBossResult, goPopupDgResult,
        goPopupSpDgFail, goPopupSpDgResult, goPopupSpDgDiff, goPopupSpDgInfo, goPopupSpDgHelp, goPopupSpDgReset, goPopupPdr, goPopupPdrOpen, goPopupTimeDeal,
        goPopupChatSettings, goPopupChatUser,
    ];

    /// <summary>Nothing stays over the current menu. A fight that runs is lost, and a reward that flies by is given up.</summary>
    public void CloseAllPopup()
    {
        CloseAllSubPanel();
        CloseAllDialogs();
        from = default;
        foreach (var (popup, close) in CarefulPopups)
            if (popup.Active)
                close();
        HidePopups(popup => !LastingPopups.Contains(popup));
        bBefTimePack = bBefPackBuy = false; // or they would come back when something else ends
        groupChatSettingsChannel.Active = false;
        CloseModes();
    }

    /// <summary>A list of its own: asking for a popup may make its place, and closing one may open another.</summary>
    Popup[] OpenPopups => [.. Popups.OfType<Popup>().Where(popup => popup.Active)];

    void HidePopups(Predicate<Popup> isMeant)
    {
        foreach (var popup in OpenPopups.Where(popup => isMeant(popup)))
            popup.Active = popup == goPopupRein && ReinMgr.bTutoRein; // which the player has to see
    }

    void CloseModes()
    {
        if (IsOpenPvpPlay() || IsOpenBossPlay() || IsOpenEvDgPlay() || IsOpenSpDgPlay())
            GameMgr.SLeaveRun();
        if (IsOpenParty())
            ClosePanelParty();
        groupPanelPvpMatch.Active = false;
        foreach (var panel in new[] { goPanelParty, goPanelPvp, goPanelBoss, goPanelCoinShop, goPanelSpDgParty, goPanelEvent, goPanelEvDg, goPanelWorldmap })
            if (panel.Active)
                BackToMenu(panel);
        if (IsOpenSpDg())
            ClosePanelSpDg();
        if (goPanelChat.Active)
            ClosePanelChat();
    }

    /// <summary>Before an event leads somewhere.</summary>
    public void CloseAllPopupFromEvent()
    {
        CloseAllDialogs();
        HidePopups(popup => popup == goPopupRein || popup == goPopupRate || popup == goPopupEnemyParty || popup == goPopupEventCharge
            || popup == goPopupEventLarge || popup == goPopupEventChar || popup == goPopupEvent);
        foreach (var panel in new[] { goPanelEvent, goPanelEvDg })
            if (panel.Active)
                BackToMenu(panel);
    }

    /// <summary>What runs goes on behind the story, and questions wait for their answer.</summary>
    public void ClosePopupOnScenario()
    {
        foreach (var popup in PopupsBeforeStory)
            popup.Active = false;
        if (goPanelChat.Active)
            ClosePanelChat();
        if (IsOpenParty())
        {
            ClosePanelParty();
            CurMenuPanel.Active = true;
        }
        foreach (var panel in new[] { goPanelPvp, goPanelCoinShop, goPanelBoss })
            if (panel.Active && GameMgr.curMgr is not { Mode: not BattleMode.Stage })
                BackToMenu(panel);
        if (!IsOpenSpDg() && !IsOpenSpDgParty())
            return;
        goPanelSpDgParty.Active = false;
        BackToMenu(goPanelSpDg);
    }

    /// <summary>Nothing is open that a rebirth would interrupt. Side modes don't count.</summary>
    public bool IsAvailAutoRein()
        => (IsNotIndex() || IsOpenEvDgPlay() || IsOpenBossPlay()) && !IsDialogOpen && OpenPopups.All(popup => HarmlessPopups.Contains(popup));

    /// <summary>A rebirth that waited for the screen begins.</summary>
    public void CheckAutoRein()
    {
        if (IsAvailAutoRein())
            ReinMgr.SCheckWorldmapPlay();
    }
}
