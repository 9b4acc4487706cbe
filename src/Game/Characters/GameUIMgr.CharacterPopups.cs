using Engine;

namespace Game;

/// <summary>Popups about one character.</summary>
public partial class GameUIMgr
{
    public Popup goPopupCharInfo => field ??= Frame("all_char", ClosePopupCharInfo);
    public Popup goPopupStatInfo => field ??= Frame("char_stat", ClosePopupStatInfo);
    public Popup goPopupStatHelp => field ??= Place(() => new HelpPage("stat_title", ClosePopupStatHelp,
        ("stat_epistage", "stat_explain_2"), ("stat_bootydg", "stat_explain_3"), ("stat_spdg", "stat_explain_3"), ("stat_pvp", "stat_explain_4"), ("stat_bosschal", "stat_explain_5")));
    public Popup goPopupCharStarUp => field ??= Frame("prom_title", ClosePopupCharStarUp, 900);
    public Popup goPopupIllust => field ??= Frame(null, ClosePopupIllust);
    public Popup goPopupVoiceList => field ??= Frame("all_voice", ClosePopupVoiceList);
    public Popup goPopupSkillInfo => field ??= Frame("all_skill", ClosePopupSkillInfo, 620);
    public Popup goPopupAniInfo => field ??= Frame("all_sd", ClosePopupAniInfo, 900);
    public Popup goPopupAbilityInfo => field ??= Frame("char_abil", ClosePopupAbilityInfo, 1000);
    public Popup goPopupReinInfo => field ??= Frame("char_rein", ClosePopupReinInfo, 900);
    public Popup goPopupSoulLock => field ??= Frame("soul_convtitle", ClosePopupSoulLock, 420);
    public Popup goPopupSoulConvert => field ??= Frame("soul_convtitle", ClosePopupSoulConvert, 760);
    public Popup goPopupSoulConfirm => field ??= Frame("soul_convtitle", ClosePopupSoulConfirm, 420);
    public Popup goPopupSoulUse => field ??= Frame("abil_release", ClosePopupSoulUse, 620);
    public Popup goPopupSoulHelp => field ??= Place(() => new HelpPage("help_soultitle", ClosePopupSoulHelp,
        "help_soul1", "help_soul2", "help_soul3", "help_soul4", "help_soul5", "help_soul6", "help_soul7"));

    public void SetReturnCharInfo(bool breturn) => bReturnCharInfoPp = breturn;
    public void SetReturnCharNew(bool breturn) => bReturnCharNew = breturn;
    public void SetReturnSoulConvert(bool breturn) => bReturnCharSoul = breturn;

    public bool IsOpenCharInfo() => goPopupCharInfo.Active;

    public void OpenPopupCharInfo() => Framed(() =>
    {
        goPopupCharInfo.Active = true;
        BtnStatPopupTabPressed(1);
        SettingsMgr.SBattleSoundOff();
    });

    public void ClosePopupCharInfo() => Framed(() =>
    {
        CharAchMgr.SCheckReInitTrophy();
        Return(ref bReturnCharNew, OpenPopupCharNew);
        Return(ref bReturnBook, OpenPopupBook);
        Return(ref bReturnCharSel, OpenPopupCharSel);
        CharMgr.SCloseCharInfoPp();
        goPopupCharInfo.Active = false;
        if (!CharMgr.SIsInfoOn)
            CharMgr.SSetCharInfoOn();
        BattleSoundBack();
        PartyMgr.SCheckPartyRefresh();
        CheckAutoRein();
    });

    public void OpenPopupStatInfo() => Framed(() =>
    {
        goPopupStatInfo.Active = true;
        BtnStatPopupTabPressed(1);
    });

    public void ClosePopupStatInfo() => Framed(() =>
    {
        CharMgr.SSetCharInfoReturn();
        BtnStatPopupTabPressed(CharMgr.SGetCurStat());
        goPopupStatInfo.Active = false;
    });

    public void OpenPopupStatHelp() => goPopupStatHelp.Active = true;
    public void ClosePopupStatHelp() => goPopupStatHelp.Active = false;

    public void OpenPopupCharStarUp() => OpenOverCharInfo(goPopupCharStarUp);
    public void ClosePopupCharStarUpOnly() => Hide(goPopupCharStarUp);

    public void ClosePopupCharStarUp() => Framed(() =>
    {
        goPopupCharStarUp.Active = false;
        if (!bReturnCharInfoPp && bPnCharBuy)
            goPopupCharNew.Active = true;
        Return(ref bReturnCharInfoPp, ShowCharInfo);
        CheckAutoRein();
    });

    public void OpenPopupIllust() => OpenOverCharInfo(goPopupIllust);
    public void ClosePopupIllust() => Hide(goPopupIllust, then: ReturnToCharInfo);

    public void OpenPopupVoiceList()
    {
        SettingsMgr.SBgmSoundSmall();
        OpenOverCharInfo(goPopupVoiceList);
    }

    public void ClosePopupVoiceList() => Framed(() =>
    {
        goPopupVoiceList.Active = false;
        CharMgr.SCloseCharVoice();
        SettingsMgr.SBgmSoundLarge();
        ReturnToCharInfo();
    });

    void OpenOverCharInfo(Popup popup) => Framed(() =>
    {
        popup.Active = true;
        bReturnCharInfoPp |= goPopupCharInfo.Active;
        goPopupCharInfo.Active = false;
    });

    void ReturnToCharInfo()
    {
        if (bReturnCharInfoPp)
            Return(ref bReturnCharInfoPp, ShowCharInfo);
        else
            CheckAutoRein();
    }

    /// <summary>As it was left, with its tab and without a change of sounds.</summary>
    void ShowCharInfo() => goPopupCharInfo.Active = true;

    public void OpenPopupSkillInfo() => Show(goPopupSkillInfo);
    public void ClosePopupSkillInfo() => Hide(goPopupSkillInfo);
    public void OpenPopupAniInfo() => Show(goPopupAniInfo);
    public void ClosePopupAniInfo() => Hide(goPopupAniInfo);
    public void OpenPopupReinInfo() => Show(goPopupReinInfo);
    public void ClosePopupReinInfo() => Hide(goPopupReinInfo);

    public void OpenPopupAbilityInfo() => Show(goPopupAbilityInfo);
    public void ClosePopupAbilityInfo() => Hide(goPopupAbilityInfo, then: () =>
    {
        var isBack = bReturnCharSoul;
        bReturnCharSoul = false;
        if (isBack)
            CharMgr.SOpenCharSoul();
    });

    public void OpenPopupSoulLock() => Show(goPopupSoulLock);
    public void ClosePopupSoulLock() => Hide(goPopupSoulLock);
    public void OpenPopupSoulConvert() => Show(goPopupSoulConvert);
    public void ClosePopupSoulConvert() => Hide(goPopupSoulConvert);
    public void OpenPopupSoulConfirm() => Show(goPopupSoulConfirm);
    public void ClosePopupSoulConfirm() => Hide(goPopupSoulConfirm, then: OpenPopupSoulConvert);
    public void OpenPopupSoulHelp() => Show(goPopupSoulHelp);
    public void ClosePopupSoulHelp() => Hide(goPopupSoulHelp);

    /// <summary>Spends souls.</summary>
    public readonly Button btnSoulUseOK = new() { Key = "all_ok" };
    Action? actionSoulUse;

    /// <param name="benable">Whether the player has enough of them.</param>
    public void OpenPopupSoulUse(bool benable, Action? action = null) => Framed(() =>
    {
        btnSoulUseOK.IsEnabled = benable;
        goPopupSoulUse.Active = true;
        actionSoulUse = action ?? actionSoulUse;
    });

    public void ClosePopupSoulUseOK() => Hide(goPopupSoulUse, then: () =>
    {
        actionSoulUse?.Invoke();
        actionSoulUse = null;
    });

    public void ClosePopupSoulUse() => Hide(goPopupSoulUse, then: () => actionSoulUse = null);
}
