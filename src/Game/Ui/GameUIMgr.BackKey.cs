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
        if (IsBusy || fBackTick > 0 || !IsBackPressed || IsInputCovered || GameMgr.SIsSpJoining)
            return;
        fBackTick = BackPause;
        EventSounds.Play("back"); // the same sound as the close mark
        PressBack();
    }

    bool IsBackPressed => Input.IsBack || IsClosedByEnter;
    static bool IsInputCovered => CoverMgr.IsCoverOn() || CoverSceneMgr.Instance.IsCoverOn();

    /// <summary>Whether the enter key closes the uppermost popup, as that only tells something. Messages handle the key themselves.</summary>
    bool IsClosedByEnter => Input.WentDown(Keys.Enter) && FindTop() is { IsInfoOnly: true } && !IsDialogOpen && !AdvConnectMgr.SIsPlaying;

    /// <summary>The popup that was opened last, which lies on top.</summary>
    Popup? FindTop() => Popups.OfType<Popup>().LastOrDefault(static popup => popup.Active);

    /// <summary>
    /// The panels, which lie below the popups, and what closes them. If several are open, the key closes only the first. For a popup see
    /// <see cref="Popup.OnBack"/>.
    /// </summary>
    (Node Panel, Action Close)[] PanelOrder => field ??=
    [
        (groupChatSettingsChannel, CloseChatChannel),
        (goPanelParty, ClosePanelParty), (goPanelPvp, BackFromArena), (goPanelCoinShop, ClosePanelCoinShop), (goPanelBoss, BackFromBoss),
        (goPanelSpDgPlay, AskToLeave), (goPanelSpDgParty, ClosePanelSpDgParty), (goPanelSpDg, ClosePanelSpDg), (goPanelWorldmap, ClosePanelWorldMap),
        (goPanelEvent, ClosePanelEvent), (goPanelEvDg, BackFromEventDungeon), (goPanelChat, ClosePanelChat),
        (goPanelDgPlay, AskToLeave), (goPanelBootyBuy, CloseBootyBuy), (goPanelCharBuy, CloseCharBuy),
    ];

    void PressBack()
    {
        if (AdvConnectMgr.SIsPlaying)
            AdvConnectMgr.SBackBtnPressed();
        else if (arPopup1Button.TopWindow is { } message)
            message.BtnYesPressed();
        else if ((arPopup2ButtonSp.TopWindow ?? arPopup2Button.TopWindow) is { } question)
            question.BtnNoPressed();
        else if (!coverRein.Active) // the cover of a rebirth hides all that could be closed
            CloseUppermost();
    }

    void CloseUppermost()
    {
        if (FindTop() is { } top)
            top.OnBack?.Invoke();
        else if (Array.Find(PanelOrder, static entry => entry.Panel.Active).Close is { } close)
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
            SettingsMgr.SBtnViewModePressed(); // only the picture is shown: brings the buttons of the home screen back
    }

    void BackHome()
    {
        var isBuying = iCurMenu == Menu_Shop && ShopMgr.SbLoading;
        if (!isBuying)
            BtnBotMenuPressed(Menu_Index);
    }

    void BackFromBoss()
    {
        if (groupPanelBossPlay.Active)
            AskToLeave();
        else
            ClosePanelBoss();
    }

    void BackFromEventDungeon()
    {
        if (groupPanelEvDgPlay.Active)
            AskToLeave();
        else
            ClosePanelEvDg();
    }

    void BackFromArena()
    {
        if (groupPanelPvpPlay.Active)
            AskToLeave();
        else if (groupPanelPvpMatch.Active)
            OpenPvpMain();
        else
            ClosePanelPvp();
    }

    /// <summary>Asks whether to skip the ceremony in which a partner stays or leaves.</summary>
    void AskToSkipCeremony() => OpenPopup2Button(
        LocalizationText.GetText("msg_skip"),
        yes: LocalizationText.GetText("all_skipdo"),
        no: LocalizationText.GetText("all_cancel"),
        onYes: ClosePopupKanoSayoWait);

    /// <summary>
    /// Asks whether to leave a fight. Leaving counts as a defeat. The server has to hear of it, so this needs the network. A special dungeon goes on later
    /// where it was left, so it can be left without one.
    /// </summary>
    internal void AskToLeave()
    {
        if (Network.IsReachable || IsOpenSpDgPlay())
            ShowLeaveQuestion(onYes: GameMgr.SLeaveRun);
        else
            OpenPopup1Button(LocalizationText.GetText("msg_checknetwork"));
    }

    /// <summary>Closes the question whether to leave, as the fight has ended meanwhile.</summary>
    internal void WithdrawLeaving()
    {
        // The question was opened with one of these two actions: to leave, or to leave and go somewhere else.
        arPopup2Button.Withdraw(GameMgr.SLeaveRun);
        arPopup2Button.Withdraw(PreOpenMenu);
    }
}
