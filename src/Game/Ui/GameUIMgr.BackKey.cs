using Engine;

namespace Game;

/// <summary>The back key closes exactly one thing with each press.</summary>
public partial class GameUIMgr
{
    /// <summary>Seconds until the next press counts.</summary>
    const float BackPause = 0.15f;

    float fBackTick = BackPause;

    protected override void OnFrame()
    {
        if (fBackTick > 0)
            fBackTick -= Clock.RealStep;
        if (IsBusy || fBackTick > 0 || !Input.IsBack || CoverMgr.IsCoverOn() || CoverSceneMgr.Instance.IsCoverOn() || GameMgr.SIsSpJoining)
            return;
        fBackTick = BackPause;
        Chimes.Ring("back"); // as the mark that it stands for
        PressBack();
    }

    /// <summary>What is open, the uppermost first. Of several the key closes only the first.</summary>
    (Node Open, Action Close)[] BackOrder => field ??=
    [
        (goPopupAttendInfo, ClosePopupAttendInfo), (goPopupAttendGet, ClosePopupAttendGet), (goPopupTimeHelp, ClosePopupTimeHelp), (goPopupMsgTime, ClosePopupMsgTime),
        (goPopupQuit, ClosePopupQuit), (goPopupUseDia, ClosePopupUseDia), (goPopupUseTicket, ClosePopupUseTicket), (goPpGoodsInfo, ClosePopupGoodsInfo),
        (goPopupBootyInfo, ClosePopupBootyInfo), (goPopupCharCountinutiyGacha, CharMgr.SGachaCloseCountinutiyPressed), (goPopupCharNew, CharMgr.SGachaClosePressed),
        (goPpGoodsGet, ClosePopupGoodsGet), (goBootyBuySucc, ClosePopupBootyBuySucc), (goPopupAttend, ClosePopupAttend), (goPopupComeback, ClosePopupComeback),
        (goPopupEventItemConvert, ClosePopupEventItemConvert), (goPopupPayEventHelp, CloasePopupPayEventHelp), (goPopupMonthEvent, ClosePopupMonthEvent),
        (goPopupDreamSlotRewardPercent, UnlessSpinning(ClosePopupDreamSlotRewardPercent)), (goPopupDreamSlot, UnlessSpinning(ClosePopupDreamSlot)),
        (coverRein, Nothing),
        (goPopupNotice, ClosePopupNotice), (goPopupUseDiaShop, ClosePopupUseDia), (goPopupEquip_AllUnset, ClosePopupEquip_AllUnset),
        (goPopupCharBetterSet, ClosePopupCharBetterSet), (goPopupTimeDeal, ClosePopupTimeDeal), (goPopupPackBuy, ClosePopupPackBuy), (goPopupTimePack, ClosePopupTimePack),
        (goPopupSpInfo, ClosePopupSpInfo), (goPopupOpHelp, ClosePopupOpHelp), (goPopupSpLvUp, ClosePopupSpLvUp), (goPopupSpPack, ClosePopupSpPack),
        (goPopupStatHelp, ClosePopupStatHelp), (goPopupCharAch, ClosePopupCharAch), (goPopupSoulHelp, ClosePopupSoulHelp), (goPopupSoulUse, ClosePopupSoulUse),
        (goPopupEquipSelect, ClosePopupEquipSelect), (goPopupAniInfo, ClosePopupAniInfo), (goPopupSoulConfirm, ClosePopupSoulConfirm),
        (goPopupCharInfo, BackFromCharInfo), (goPopupKanoEnd, ClosePopupKanoEnd), (goPopupKanoSayo, AskToSkip),
        (goPopupRulesConfirm, ClosePopupRulesConfirm), (goPopupDataLoad, ClosePopupDataLoad), (goPopupTransKey, ClosePopupTransKey), (goPopupTransPW, ClosePopupTransPW),
        (goPopupDeleteAccount, ClosePopupDeleteAccount), (goPopupPlayerNameConfirm, ClosePopupPlayerNameConfirm), (goPopupPlayerName, BackFromName),
        (goPopupReturnResult, ClosePopupReturnResult), (goPopupCredit, ClosePopupCredit), (goPopupAccount, ClosePopupAccount), (goPopupContact, ClosePopupContact),
        (goPopupRules, ClosePopupRules), (goPopupLang, ClosePopupLang), (goPopupMail, ClosePopupMail),
        (goPopupStoryList, ClosePopupStoryList), (goPopupEpisodeList, ClosePopupEpisodeList), (goPopupRate, ClosePopupRate), (goPopupSettings, ClosePopupSettings), (goPopupConfirm, ClosePopupConfirm),
        (goPanelPandoraEfc, SpDgMgr.SBtnPandoraOpenSkipPressed),
        (goPopupKanoCur, ClosePopupKanoCur), (goPopupKanoSet, ClosePopupKanoSet), (goPopupIndexBgBuyed, ClosePopupIndexBgBuyed), (goPopupIndexBgBuy, ClosePopupIndexBgBuy),
        (goPopupTrophy, ClosePopupTrophy), (goPopupPlayerIcon, ClosePopupPlayerIcon), (goPopupOpInfoSub, ClosePopupOpInfoSub), (goPopupIndexChar, ClosePopupIndexChar),
        (goPopupIndexBg, ClosePopupIndexBg), (goPopupSpDgHelp, ClosePopupSpDgHelp), (goPopupKanoHelp, ClosePopupKanoHelp), (goPopup50GachaHelp, ClosePopup50GachaHelp),
        (goPopupOpInfo, ClosePopupOpInfo), (goPopupNewIcon, ClosePopupNewIcon), (goPopupRein, ClosePopupRein), (goPopupSpDgDiff, ClosePopupSpDgDiff),
        (goPopupSpDgInfo, ClosePopupSpDgInfo), (goPopupSpDgReset, ClosePopupSpDgReset), (goPopupSpDgFail, ClosePopupSpDgFail), (goPopupSpDgResult, ClosePopupSpDgResult),
        (goPopupDgResult, ClosePopupDgResult), (goPopupBossResult, ClosePopupBossResult), (goPopupBossEntrance, ClosePopupBossEntrance),
        (goPopupPvpVersus, Nothing), (goPopupPvpResult, ClosePopupPvpResult), (goPopupSpdGold, ClosePopupSpdGold),
        (goPopupComposeAllByGrade, ClosePopupComposeAllByGrade), (goPopupGearEquip_Char, ClosePopupGearEquip_Char), (goPopupGearHave, ClosePopupGearHave),
        (goPopupGearInfo, ClosePopupGearInfo), (goPopupComposeHelp, ClosePopupComposeHelp), (goPopupAcStarterHelp, ClosePopupAcStarterHelp),
        (goPopupPdrOpen, ClosePopupPdrOpen), (goPopupPdr, ClosePopupPdr), (goPopupPvpRecord, ClosePopupPvpRecord), (goPopupPvpRecordList, ClosePopupPvpRecordList),
        (goPopupPvpHelp, ClosePopupPvpHelp), (goPopupPvpRew, ClosePopupPvpRew), (goPopupChallengeHelp, ClosePopupChallengeHelp), (goPopupChallengeRew, ClosePopupChallengeRew),
        (goPopupChallengeStart, ClosePopupChallengeStart), (goPopupBootySel, ClosePopupBootySel), (goPopupCharSel, ClosePopupCharSel), (goPopupAcDq, ClosePopupAcDq),
        (goPopupAcStarter, ClosePopupAcStarter), (goPopupBook, ClosePopupBook), (goPopupEquipGet, ClosePopupEquipGet), (goPopupEquipBox, ClosePopupEquipBox),
        (goPopupStorage, ClosePopupStorage), (goPopupTutorial, ClosePopupTutorial), (goPopupVoiceList, ClosePopupVoiceList), (goPopupIllust, ClosePopupIllust),
        (goPopupRanking, ClosePopupRanking), (goPopupRankingEpisode, ClosePopupRankingEpisode), (goPopupRankingList, ClosePopupRankingList),
        (goPopupFlyRewGet, ClosePopupFlyRewGet), (goPopupFlyRew, ClosePopupFlyRew), (goPopupGachaRate, ClosePopupGachaRate), (goPopupCharBuyHelp, ClosePopupCharBuyHelp),
        (goPopupFilter, ClosePopupFilter), (goPopupEnemyParty, ClosePopupEnemyParty),
        (groupChatSettingsChannel, CloseChatChannel), (goPopupChatSettings, ClosePopupChatSettings), (goPopupChatUser, ClosePopupChatUser),
        (goPopupEventCharge, ClosePopupEventCharge), (goPopupEventLarge, ClosePopupEventLarge), (goPopupEventChar, ClosePopupEventChar), (goPopupEvent, ClosePopupEvent),
        (goPanelParty, ClosePanelParty), (goPanelPvp, BackFromArena), (goPanelCoinShop, ClosePanelCoinShop), (goPanelBoss, UnlessFighting(groupPanelBossPlay, ClosePanelBoss)),
        (goPanelSpDgPlay, AskToLeave), (goPanelSpDgParty, ClosePanelSpDgParty), (goPanelSpDg, ClosePanelSpDg), (goPanelWorldmap, ClosePanelWorldMap),
        (goPanelEvent, ClosePanelEvent), (goPanelEvDg, UnlessFighting(groupPanelEvDgPlay, ClosePanelEvDg)), (goPanelChat, ClosePanelChat),
        (goPanelDgPlay, AskToLeave), (goPanelBootyBuy, CloseBootyBuy), (goPanelCharBuy, CloseCharBuy),
    ];

    void PressBack()
    {
        if (AdvConnectMgr.SIsPlaying)
            AdvConnectMgr.SBackBtnPressed();
        else if (arPopup1Button.Open is { } message)
            message.BtnYesPressed();
        else if ((arPopup2ButtonSp.Open ?? arPopup2Button.Open) is { } question)
            question.BtnNoPressed();
        else if ((Array.Find(BackOrder, entry => entry.Open == TopPopup).Close ?? Array.Find(BackOrder, static entry => entry.Open.Active).Close) is { } close)
            close();
        else if (bPnDgDiff)
            CloseDgDiff();
        else if (bPnCharNone)
            CloseCharNone();
        else if (IsNotIndex())
            BackHome();
        else if (SettingsMgr.SIsIndexModeNormal)
            OpenPopupQuit();
        else
            SettingsMgr.SBtnViewModePressed();
    }

    /// <summary>What opened last lies on top, and closes first.</summary>
    Node? TopPopup => coverRein.Active ? null : Popups.Children.LastOrDefault(static popup => popup.Active);

    void BackHome()
    {
        if (iCurMenu != Menu_Shop || !ShopMgr.SbLoading)
            BtnBotMenuPressed(Menu_Index);
    }

    static void Nothing() { }

    static Action UnlessSpinning(Action close) => () =>
    {
        if (!DreamSlotMgr.SGetSlotPrgress())
            close();
    };

    Action UnlessFighting(Node fight, Action close) => () =>
    {
        if (fight.Active)
            AskToLeave();
        else
            close();
    };

    void BackFromArena()
    {
        if (groupPanelPvpPlay.Active)
            AskToLeave();
        else if (groupPanelPvpMatch.Active)
            OpenPvpMain();
        else
            ClosePanelPvp();
    }

    /// <summary>Who has no name yet must choose one.</summary>
    void BackFromName()
    {
        if (goPopupPlayerName.Window.OnClose != null)
            ClosePopupPlayerName();
    }

    void AskToSkip() => OpenPopup2Button(LocalizationText.GetText("msg_skip"), yes: LocalizationText.GetText("all_skipdo"), no: LocalizationText.GetText("all_cancel"),
        onYes: ClosePopupKanoSayoWait);

    /// <summary>A fight that is left counts as lost, which the server must hear. What was fought in the Archive stays, and can wait.</summary>
    internal void AskToLeave()
    {
        if (Network.IsReachable || IsOpenSpDgPlay())
            AskToLeave(GameMgr.SLeaveRun);
        else
            OpenPopup1Button(LocalizationText.GetText("msg_checknetwork"));
    }

    /// <summary>The fight has ended while the player thought about leaving it.</summary>
    internal void WithdrawLeaving()
    {
        arPopup2Button.Withdraw(GameMgr.SLeaveRun);
        arPopup2Button.Withdraw(PreOpenMenu);
    }
}
