namespace Game;

/// <summary>The hero's page, and the popups that it opens.</summary>
public partial class GameUIMgr
{
    public Popup<HeroPage> goPopupCharInfo // tests of popups have no managers, so it works without one, too
        => field ??= MakePopup(() => new HeroPage(CharMgr.curMgr ?? new(), this), back: BackFromCharInfo, closedWithAll: ClosePopupCharInfo);
    public Popup goPopupStatHelp => field ??= MakePopup(() => new HelpPage("stat_title", ClosePopupStatHelp,
        ("stat_epistage", "stat_explain_2"), ("stat_bootydg", "stat_explain_3"), ("stat_spdg", "stat_explain_6"), ("stat_pvp", "stat_explain_4"), ("stat_bosschal", "stat_explain_5")),
        Closing.NotWithOthers | Closing.AllowsRebirth);
    public Popup<HeroStory> goPopupIllust => field ??= MakePopup(() => new HeroStory(ClosePopupIllust));
    public Popup<VoiceWindow> goPopupVoiceList => field ??= MakePopup(
        () => new VoiceWindow(ClosePopupVoiceList, say: ReplayVoiceMgr.SBtnOnVoiceBtn, takeReward: ReplayVoiceMgr.SBtnOnRecvTicket),
        closedWithAll: LeaveVoices);
    public Popup<PosesWindow> goPopupAniInfo => field ??= MakePopup(() => new PosesWindow(ClosePopupAniInfo));
    public Popup<SoulQuestion> goPopupSoulConfirm => field ??= MakePopup(
        () => new SoulQuestion("soul_convtitle", ok: CharMgr.SConvertCharSoulOK, cancel: ClosePopupSoulConfirm),
        back: ClosePopupSoulConfirm);
    public Popup<SoulQuestion> goPopupSoulUse => field ??= MakePopup(
        () => new SoulQuestion("all_lvrelease", ok: ClosePopupSoulUseOK, cancel: ClosePopupSoulUse),
        back: ClosePopupSoulUse);
    public Popup goPopupSoulHelp => field ??= MakePopup(() => new HelpPage("help_soultitle", ClosePopupSoulHelp,
        "help_soul1", "help_soul2", "help_soul3", "help_soul4", "help_soul5", "help_soul6", "help_soul7"));
    public Popup<GearChooser> goPopupEquipSelect => field ??= MakePopup(() => new GearChooser(ClosePopupEquipSelect, CharMgr.SSetGear));
    public Popup<PlainQuestion> goPopupCharBetterSet => field ??= MakePopup(
        () => new PlainQuestion("char_equip", yes: ("all_yes", () => actionCharBetterSet?.Invoke()), no: ("all_no", ClosePopupCharBetterSet)),
        back: ClosePopupCharBetterSet);

    /// <summary>Ends the voice window when it was closed together with all others. The hero's page doesn't open again then.</summary>
    void LeaveVoices()
    {
        CharMgr.SCloseCharVoice();
        RestoreBattleSound();
        SettingsMgr.SBgmSoundLarge();
    }

    public void SetReturnCharInfo(bool breturn) => bReturnCharInfoPp = breturn;
    public void SetReturnCharNew(bool breturn) => bReturnCharNew = breturn;

    public bool IsOpenCharInfo() => goPopupCharInfo.Active;

    public void OpenPopupCharInfo() => RunAsBusy(() =>
    {
        goPopupCharInfo.Active = true;
        SettingsMgr.SBattleSoundOff();
    });

    public void ClosePopupCharInfo() => RunAsBusy(() =>
    {
        CharAchMgr.SCheckReInitTrophy();
        RenewPlayer(); // marks the way to a trophy that the hero has just earned
        ReopenIf(ref bReturnCharNew, OpenPopupCharNew);
        ReopenIf(ref bReturnBook, OpenPopupBook);
        ReopenIf(ref bReturnCharSel, OpenPopupCharSel);
        CharMgr.SCloseCharInfoPp(); // checks whether the reveal has opened again
        Hide(goPopupCharInfo);
        RestoreBattleSound();
        PartyMgr.SCheckPartyRefresh();
        SpDgMgr.SCheckPartyRefresh();
    });

    /// <summary>Shows the details again if they are hidden, otherwise closes the page.</summary>
    public void BackFromCharInfo()
    {
        if (goPopupCharInfo.Window.ShowsOnlyHero)
            goPopupCharInfo.Window.ShowsOnlyHero = false;
        else
            ClosePopupCharInfo();
    }

    public void OpenPopupStatHelp() => Show(goPopupStatHelp);
    public void ClosePopupStatHelp() => Hide(goPopupStatHelp);

    public void OpenPopupIllust() => OpenOverCharInfo(goPopupIllust);
    public void ClosePopupIllust() => Hide(goPopupIllust, then: ReturnToCharInfo);

    public void OpenPopupVoiceList()
    {
        SettingsMgr.SBgmSoundSmall();
        OpenOverCharInfo(goPopupVoiceList);
    }

    public void ClosePopupVoiceList() => RunAsBusy(() =>
    {
        Hide(goPopupVoiceList);
        CharMgr.SCloseCharVoice();
        SettingsMgr.SBgmSoundLarge();
        ReturnToCharInfo();
    });

    /// <summary>Opens a popup in the place of the hero's page, which opens again when the popup closes.</summary>
    void OpenOverCharInfo(Popup popup) => RunAsBusy(() =>
    {
        popup.Active = true;
        bReturnCharInfoPp |= goPopupCharInfo.Active;
        Hide(goPopupCharInfo);
    });

    void ReturnToCharInfo() => ReopenIf(ref bReturnCharInfoPp, ShowCharInfo);

    /// <summary>Shows the page again as it was left, with its tab. Unlike <see cref="OpenPopupCharInfo"/> it doesn't change the sounds.</summary>
    void ShowCharInfo() => goPopupCharInfo.Active = true;

    public void OpenPopupAniInfo() => Show(goPopupAniInfo);
    public void ClosePopupAniInfo() => Hide(goPopupAniInfo);
    public void OpenPopupSoulConfirm() => Show(goPopupSoulConfirm);
    public void ClosePopupSoulConfirm() => Hide(goPopupSoulConfirm);
    public void OpenPopupSoulHelp() => Show(goPopupSoulHelp);
    public void ClosePopupSoulHelp() => Hide(goPopupSoulHelp);
    public void OpenPopupEquipSelect() => Show(goPopupEquipSelect);
    public void ClosePopupEquipSelect() => Hide(goPopupEquipSelect);

    Action? actionSoulUse, actionCharBetterSet;

    public void OpenPopupSoulUse(Action action) => RunAsBusy(() =>
    {
        goPopupSoulUse.Active = true;
        actionSoulUse = action;
    });

    /// <summary>Closes the question, and runs the action that the player has agreed to.</summary>
    public void ClosePopupSoulUseOK() => Hide(goPopupSoulUse, then: () =>
    {
        actionSoulUse?.Invoke();
        actionSoulUse = null;
    });

    public void ClosePopupSoulUse() => Hide(goPopupSoulUse, then: () => actionSoulUse = null);

    /// <summary>Asks before all gear of a hero changes. The question stays open until the server has answered.</summary>
    public void OpenPopupCharBetterSet(string title, string question, Action action) => RunAsBusy(() =>
    {
        var window = goPopupCharBetterSet.Window;
        window.Key = title;
        window.Show(LocalizationText.GetText(question), LocalizationText.GetText("all_yes"));
        goPopupCharBetterSet.Active = true;
        actionCharBetterSet = action;
    });

    public void ClosePopupCharBetterSet() => Hide(goPopupCharBetterSet, then: () => actionCharBetterSet = null);
}
