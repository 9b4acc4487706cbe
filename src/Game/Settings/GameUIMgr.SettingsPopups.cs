using Engine;

namespace Game;

/// <summary>Popups of the settings and their pages, of the account, for a rating, and to quit the game.</summary>
public partial class GameUIMgr
{
    public Popup goPopupSettings => field ??= MakePopup(() => SettingsPage.Build(this));
    public Popup goPopupLang => field ??= MakePopup(() => LanguagePage.Build(this), closedWithAll: SettingsMgr.SCancelSettingsLang);
    public Popup goPopupRules => field ??= MakePopup(() => InfoPages.BuildRules(this));
    public Popup goPopupContact => field ??= MakePopup(() => InfoPages.BuildContact(this));
    public Popup goPopupAccount => field ??= MakePopup(() => AccountPage.Build(this));
    public Popup goPopupCredit => field ??= MakePopup(() => InfoPages.BuildCredit(this));
    public Popup goPopupDataLoad => field ??= MakePopup(() => TransferPages.BuildLoad(this));
    public Popup goPopupTransKey => field ??= MakePopup(() => TransferPages.BuildKey(this));
    public Popup goPopupTransPW => field ??= MakePopup(() => TransferPages.BuildPassword(this));
    public Popup goPopupDeleteAccount => field ??= MakePopup(() => DeleteAccountPage.BuildDelete(this));
    public Popup goPopupRulesConfirm
        => field ??= MakePopup(() => InfoPages.BuildRulesConfirm(this), back: ClosePopupRulesConfirm, closedWithAll: ClosePopupRulesConfirm);
    public Popup goPopupRate => field ??= MakePopup(() => InfoPages.BuildRate(this));
    public Popup goPopupTimeHelp => field ??= MakePopup(
        () => new HelpPage("help_offtitle", ClosePopupTimeHelp, "help_off1", "help_off2", "help_off3", "help_off4", "help_off5", "help_off6"),
        closing: Closing.BeforeStory | Closing.NotWithOthers);
    public Popup goPopupQuit
        => field ??= MakePopup(() => new PlainQuestion("all_quit", ("all_yes", ClosePopupQuitYes), ("all_no", ClosePopupQuit), "msg_quit"), back: ClosePopupQuit);

    /// <summary>Marks the button of the settings while <see cref="btnSettingAttendSelf"/> is shown there.</summary>
    public readonly Badge goSettingBadge = CornerBadge();

    public readonly Badge goAttendSelfBadge = CornerBadge();

    /// <summary>
    /// Repeats the attendance check when the server has gone back to an older state. Until the check has passed it covers the usual button of the attendance.
    /// </summary>
    public readonly Button btnSettingAttendSelf = new() { Active = false };

    public void OnOffSettingBadge(bool set) => goSettingBadge.Active = btnSettingAttendSelf.Active = set;
    public void OnOffAttendSelfBadge(bool set) => goAttendSelfBadge.Active = btnSettingAttendSelf.Active = set;

    /// <summary>Shows or hides the button that repeats the attendance check, and both marks that lead to it.</summary>
    public void OnOffAttendSelf(bool on)
    {
        OnOffSettingBadge(on);
        OnOffAttendSelfBadge(on);
    }

    public void OpenPopupSettings() => Show(goPopupSettings, then: () => SettingsMgr.curMgr?.ShowDownloadSize());
    public void ClosePopupSettings() => Hide(goPopupSettings);

    public void OpenPopupLang() => Swap(goPopupSettings, goPopupLang);
    public void ClosePopupLang() => RunAsBusy(() =>
    {
        Swap(goPopupLang, goPopupSettings);
        SettingsMgr.SCancelSettingsLang();
    });

    public void OpenPopupRules() => Swap(goPopupSettings, goPopupRules);
    public void ClosePopupRules() => Swap(goPopupRules, goPopupSettings);
    public void OpenPopupContact() => Swap(goPopupSettings, goPopupContact);
    public void ClosePopupContact() => Swap(goPopupContact, goPopupSettings);
    public void OpenPopupAccount() => RunAsBusy(() =>
    {
        Swap(goPopupSettings, goPopupAccount);
        SettingsMgr.SAskProviders();
    });

    public void ClosePopupAccount() => Swap(goPopupAccount, goPopupSettings);
    public void OpenPopupCredit() => Swap(goPopupSettings, goPopupCredit);
    public void ClosePopupCredit() => Swap(goPopupCredit, goPopupSettings);

    public void OpenPopupDataLoad() => Swap(goPopupSettings, goPopupDataLoad);
    public void ClosePopupDataLoad() => Hide(goPopupDataLoad); // the settings stay closed
    public void OpenPopupTransKey() => Show(goPopupTransKey);
    public void ClosePopupTransKey() => HideUnlessBusy(goPopupTransKey);
    public void OpenPopupTransPW() => Show(goPopupTransPW);
    public void ClosePopupTransPW() => HideUnlessBusy(goPopupTransPW);
    public void OpenPopupDeleteAccount() => Show(goPopupDeleteAccount, then: SettingsMgr.SActionOpenDeleteAccount);
    public void ClosePopupDeleteAccount() => HideUnlessBusy(goPopupDeleteAccount);

    public void OpenPopupRulesConfirm() => Show(goPopupRulesConfirm);
    public void ClosePopupRulesConfirm() => Hide(goPopupRulesConfirm, then: () =>
    {
        Preferences.SetInt(Global.PREFS_Rules, 1);
        Preferences.Save();
        AttendMgr.SQueueRemaining(); // boards of the attendance that still wait are shown now
    });

    public void OpenPopupRate() => goPopupRate.Active = true;
    public void ClosePopupRate() => Hide(goPopupRate);

    public void OpenPopupTimeHelp() => RunUnlessBusy(() => goPopupTimeHelp.Active = true);
    public void ClosePopupTimeHelp() => HideUnlessBusy(goPopupTimeHelp);

    public void OpenPopupQuit() => Show(goPopupQuit);
    public void ClosePopupQuit() => HideUnlessBusy(goPopupQuit);

    /// <summary>Ends the game. The screen stays busy, so the back key and a second press do nothing.</summary>
    public void ClosePopupQuitYes()
    {
        if (IsBusy)
            return;
        i_Loading++;
        SingleMgr.Instance.GameFinishWithSave();
    }
}
