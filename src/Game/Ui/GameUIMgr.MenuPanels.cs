namespace Game;

/// <summary>Opens and closes the panels inside a menu or over it.</summary>
public partial class GameUIMgr
{
    // World map and events

    public void OpenPanelWorldMap() => RunUnlessBusy(() => Open(goPanelWorldmap));

    public void ClosePanelWorldMap() => RunAsBusy(() => BackToMenu(goPanelWorldmap));

    public void OpenPanelEvent() => RunUnlessBusy(() =>
    {
        EventMgr.SRefreshItems();
        Open(goPanelEvent);
    });

    public void ClosePanelEvent() => RunAsBusy(() => BackToMenu(goPanelEvent));

    // Party and chat

    public void OpenPanelParty() => Show(goPanelParty);

    public void ClosePanelParty() => RunAsBusy(() =>
    {
        PartyMgr.SCloseParty();
        goPanelParty.Active = false;
    });

    public void OpenPanelChat() => goPanelChat.Active = true;

    public void ClosePanelChat()
    {
        goPanelChat.Active = false;
        ChatMgr.SOnChatClose();
    }

    public void OpenPopupChatUser() => goPopupChatUser.Active = true;
    public void OpenPopupChatSettings() => goPopupChatSettings.Active = true;

    /// <summary>Opens the list of channels, or closes it.</summary>
    public void CheckChatChannel() => groupChatSettingsChannel.Active = !groupChatSettingsChannel.Active;

    // Relic offer

    public void OpenBootyBuy() => Show(goPanelBootyBuy);
    public void CloseBootyBuy() => Hide(goPanelBootyBuy, then: OpenBootyBanner);

    /// <summary>Shows the summary of bonuses above the list of relics, or hides it in other menus and below the relic offer.</summary>
    public void OpenBootyBanner() => RunAsBusy(() =>
    {
        goBootyBanner.Active = iCurMenu == Menu_Booty && !bPnBootyBuy;
        ReinMgr.SUpdateRelicBanner();
    });

    public void CloseBootyBanner() => Hide(goBootyBanner);

    // Summons

    public void OpenCharBuy() => RunAsBusy(() =>
    {
        goPanelCharBuy.Active = true;
        OpenResBarGate();
        CharMgr.SActionRefreshChar();
        ShowBattle(false);
        DataPassManager.Instance.RenewCharShopImg(); // reloads shop and pictures if they are out of date
    });

    public void CloseCharBuy() => RunAsBusy(() =>
    {
        LeaveSummons(showsBattle: !bReturnIndex);
        bReturnCharBuy = false; // set by each summon. Otherwise the next reveal, such as of a hero from the mail, would return to the summons
        GoBackHome();
    });

    /// <summary>Closes the summons without returning to the home screen.</summary>
    public void CloseCharBuyOnly() => RunAsBusy(() => LeaveSummons(showsBattle: true));

    void LeaveSummons(bool showsBattle)
    {
        if (showsBattle)
            ShowBattle(true);
        goPanelCharBuy.Active = false;
        CloseResBarUp();
    }

    /// <summary>Returns to the home screen, if the current one was opened from there.</summary>
    void GoBackHome()
    {
        if (bReturnIndex)
            BtnBotMenuPressed(Menu_Index);
    }

    // Daily dungeons

    public void OpenDgDiff() => RunAsBusy(() => ShowDgDiff(true));

    public void CloseDgDiff() => RunAsBusy(() =>
    {
        ShowDgDiff(false);
        GoBackHome();
    });

    /// <summary>Closes the difficulties of a dungeon without returning to the home screen.</summary>
    public void CloseDgDiffOnly() => RunAsBusy(() =>
    {
        ShowDgDiff(false);
        bReturnIndex = false;
    });

    void ShowDgDiff(bool on)
    {
        bPnDgDiff = on;
        ShowBattle(!on);
        DungeonMgr.SOpenDgTypeDiff(on);
    }

    public void OpenPanelDgPlay() => RunAsBusy(() =>
    {
        ShowBattle(true);
        goPanelDgPlay.Active = true;
    });

    public void ClosePanelDgPlay() => RunAsBusy(() => goPanelDgPlay.Active = false);

    // The waiting room, which lists all characters that the player owns

    public void OpenCharNone() => RunAsBusy(() => ShowCharNone(true));
    public void CloseCharNone() => RunAsBusy(() => ShowCharNone(false));

    void ShowCharNone(bool on)
    {
        bPnCharNone = on;
        CharMgr.SBtnTabPressed(on ? Global.CSTATE_NONE : Global.CSTATE_Battle);
    }
}
