namespace Game;

/// <summary>Many popups at once: before a story, a tutorial or a jump; and whether a rebirth may begin by itself.</summary>
public partial class GameUIMgr
{
    /// <summary>Nothing stays over the current menu. A fight that runs is lost, and a reward that flies by is given up.</summary>
    public void CloseAllPopup()
    {
        CloseAllSubPanel();
        CloseAllDialogs();
        from = default;
        // Those with something left to do come first: it may open another one.
        foreach (var popup in OpenPopups.Reverse().Where(popup => popup is { Active: true, OnSwept: not null }))
        {
            popup.Active = false;
            popup.OnSwept!();
        }
        HidePopups(popup => !popup.Closing.HasFlag(Closing.Stays));
        bBefTimePack = bBefPackBuy = false; // or they would come back when something else ends
        groupChatSettingsChannel.Active = false;
        CloseModes();
    }

    /// <summary>A list of its own: asking for a popup may make its place, and closing one may open another.</summary>
    Popup[] OpenPopups => [.. Popups.OfType<Popup>().Where(popup => popup.Active)];

    void HidePopups(Predicate<Popup> isMeant)
    {
        foreach (var popup in OpenPopups.Where(popup => isMeant(popup)))
            popup.Active = popup == goPopupRein && (ReinMgr.bTutoRein || !IsPopupReinClosable()); // which the player has to see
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
        HidePopups(popup => popup.Closing.HasFlag(Closing.BeforeStory));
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

    /// <summary>Nothing is open that a rebirth would interrupt. The views of side modes don't count, but for their fights.</summary>
    public bool IsAvailAutoRein()
        => IsNotIndex() && !IsPlayView && !IsDialogOpen && OpenPopups.All(popup => popup.Closing.HasFlag(Closing.LetsRebirth));
}
