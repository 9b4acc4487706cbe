namespace Game;

/// <summary>The popups of the player's profile, and those of the result of a rebirth. <c>OpInfo</c> is the profile, <c>OpInfoSub</c> the window of bonuses.</summary>
public partial class GameUIMgr
{
    public Popup<ProfilePopup> goPopupOpInfo => field ??= MakePopup(
        () => new ProfilePopup(this),
        closedWithAll: KanoMgr.SUnloadAssetKano); // the profile leads to the partners, whose voices may still be loaded
    public Popup<BonusWindow> goPopupOpInfoSub => field ??= MakePopup(() => new BonusWindow(ClosePopupOpInfoSub));
    public Popup goPopupOpHelp => field ??= MakePopup(() => new HelpPage("help_playertitle", ClosePopupOpHelp,
        ("all_oplv", "help_playerlevel"), ("all_qgold", "help_playerquest"), ("all_cube", "help_playercube"), ("all_prime", "help_playerprime"),
        ("all_reinstage", "help_playerrstage"), ("all_stage2", "help_playerskip")));
    public Popup<IconWindow> goPopupPlayerIcon
        => field ??= MakePopup(() => new IconWindow(
            choose: icon => ReinMgr.curMgr?.PlayerIconSelected(icon),
            save: () => ReinMgr.curMgr?.BtnIconSavePressed(),
            ClosePopupPlayerIcon));
    public Popup<NewIconWindow> goPopupNewIcon => field ??= MakePopup(() => new NewIconWindow(ClosePopupNewIcon), back: ClosePopupNewIcon);
    public Popup<RebirthResult> goPopupReturnResult
        => field ??= MakePopup(() => new RebirthResult(ClosePopupReturnResult), back: ClosePopupReturnResult);

    /// <summary>True when the rebirth has unlocked an icon, whose window opens after the result.</summary>
    public bool bOpenNewIcon;

    /// <summary>Updates the profile and all buttons with the player's name or level after a change.</summary>
    public void RenewPlayer()
    {
        foreach (var button in Screens.Tree().OfType<PlayerButton>())
            button.Renew();
        goPopupOpInfo.Window.Renew();
    }

    public void SetReturnOpInfo(bool breturn) => bReturnOpInfo = breturn;

    public void OpenPopupOpInfo() => RunAsBusy(() =>
    {
        bReturnOpInfo = true;
        bBefKanoSet = false; // a partner's popup now leads back to the profile, not to the list of partners
        goPopupOpInfo.Active = true;
        ReinMgr.SReInitOpInfo();
        KanoMgr.SCheckKano(); // partners who have left keep their bonuses until here, so the profile still shows them this time
    });

    public void ClosePopupOpInfo() => Hide(goPopupOpInfo, then: () => bReturnOpInfo = false);

    /// <summary>Hides the profile while a popup is open that returns to it.</summary>
    public void ClosePopupOpInfoOnly() => Hide(goPopupOpInfo);

    public void OpenPopupOpInfoSub() => Show(goPopupOpInfoSub, then: () =>
    {
        ReinMgr.SShowRelicTab();
        ReinMgr.SUpdateRelicBanner(); // so that it shows the same values as the window
    });

    public void ClosePopupOpInfoSub() => Hide(goPopupOpInfoSub, then: OpenPopupOpInfo); // updates the profile, which is still open below
    public void OpenPopupOpHelp() => Show(goPopupOpHelp);
    public void ClosePopupOpHelp() => Hide(goPopupOpHelp);

    public void OpenPopupPlayerIcon() => Swap(goPopupOpInfo, goPopupPlayerIcon);
    public void ClosePopupPlayerIcon() => Swap(goPopupPlayerIcon, goPopupOpInfo);

    public void SetOpenPopupNewIcon() => bOpenNewIcon = true;
    public void ClosePopupNewIcon() => Hide(goPopupNewIcon);

    void ReturnToOpInfo()
    {
        if (bReturnOpInfo)
            OpenPopupOpInfo();
    }

    /// <inheritdoc cref="RebirthResult.Show"/>
    public void OpenPopupReturnResult(string[] texts, string[] news)
    {
        goPopupReturnResult.Window.Show(texts, news);
        goPopupReturnResult.Active = true;
    }

    public void ClosePopupReturnResult() => HideUnlessBusy(goPopupReturnResult, then: () =>
    {
        goPopupNewIcon.Active = bOpenNewIcon;
        bOpenNewIcon = false;
    });
}
