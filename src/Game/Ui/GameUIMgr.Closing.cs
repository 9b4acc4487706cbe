namespace Game;

/// <summary>Closes many popups at once: before a story, a lesson or a jump. It also tells whether a rebirth may begin by itself.</summary>
public partial class GameUIMgr
{
    /// <summary>Closes all that lies over the current menu. A fight that runs is left.</summary>
    public void CloseAllPopup()
    {
        CloseAllSubPanel(); // summons that were opened from the home screen lead back there
        CloseAllDialogs();
        openedFrom = default;
        // Some popups have something to finish: an offered gift, for example, is given up. This may open another popup, so it comes before all are hidden.
        foreach (var popup in OpenPopups.Reverse())
        {
            var isStillOpen = popup.Active; // the one before may have closed it
            if (isStillOpen && popup.OnClosedWithAll is { } finish)
            {
                popup.Active = false;
                finish();
            }
        }
        HidePopups(popup => !popup.Closing.HasFlag(Closing.NotWithOthers));
        bBefTimePack = bBefPackBuy = false; // or the popups of packs would open again when another popup closes
        groupChatSettingsChannel.Active = false;
        CloseModes();
    }

    /// <summary>The open popups in a list of their own, as the original changes when a popup is closed or first asked for.</summary>
    Popup[] OpenPopups => [.. Popups.OfType<Popup>().Where(popup => popup.Active)];

    /// <summary>Hides the open popups that match, except for a rebirth that can't be put off.</summary>
    void HidePopups(Predicate<Popup> matches)
    {
        foreach (var popup in Array.FindAll(OpenPopups, matches))
        {
            var mustStay = popup == goPopupRein && (ReinMgr.bTutoRein || !IsPopupReinClosable());
            if (!mustStay)
                popup.Active = false;
        }
    }

    void CloseModes()
    {
        // CloseAllSubPanel has already left a daily dungeon.
        if (IsOpenPvpPlay() || IsOpenBossPlay() || IsOpenEvDgPlay() || IsOpenSpDgPlay())
            GameMgr.SLeaveRun();
        if (IsOpenParty())
            ClosePanelParty();
        foreach (var panel in new[] { goPanelPvp, goPanelBoss, goPanelCoinShop, goPanelSpDgParty, goPanelEvent, goPanelEvDg, goPanelWorldmap })
            if (panel.Active)
                BackToMenu(panel); // ClosePanelCoinShop would open the boss challenge again
        if (IsOpenSpDg())
            ClosePanelSpDg();
        if (goPanelChat.Active)
            ClosePanelChat();
    }

    /// <summary>Closes the dialogs, popups and panels that can cover the place to which an event leads. All others stay open.</summary>
    public void CloseAllPopupFromEvent()
    {
        CloseAllDialogs();
        HidePopups(popup => popup == goPopupRein || popup == goPopupRate || popup == goPopupEnemyParty || popup == goPopupEventCharge
            || popup == goPopupEventLarge || popup == goPopupEventChar || popup == goPopupEvent);
        foreach (var panel in new[] { goPanelEvent, goPanelEvDg })
            if (panel.Active)
                BackToMenu(panel);
    }

    /// <summary>Closes what a story can't play over. Fights go on behind it, and questions wait for their answer.</summary>
    public void ClosePopupOnScenario()
    {
        HidePopups(popup => popup.Closing.HasFlag(Closing.BeforeStory));
        if (goPanelChat.Active)
            ClosePanelChat();
        if (IsOpenParty())
            ClosePanelParty();
        var isFighting = GameMgr.curMgr is { Mode: not BattleMode.Stage };
        foreach (var panel in new[] { goPanelPvp, goPanelCoinShop, goPanelBoss })
            if (panel.Active && !isFighting)
                BackToMenu(panel);
        if (IsOpenSpDg() || IsOpenSpDgParty())
        {
            goPanelSpDgParty.Active = false;
            BackToMenu(goPanelSpDg);
        }
    }

    /// <summary>Whether a rebirth may begin by itself: not on the home screen, nor while a dialog, a fight or an ordinary popup is open.</summary>
    public bool IsAvailAutoRein()
        => IsNotIndex() && !IsSideFightOpen && !IsDialogOpen && OpenPopups.All(popup => popup.Closing.HasFlag(Closing.AllowsRebirth));
}
