using Engine;

namespace Game;

/// <summary>The screens of the side modes, and those inside a menu. A mode moves between its own view and that of its battle.</summary>
public partial class GameUIMgr
{
    /// <summary>Each takes the place of the menu's panel. Its area fills it.</summary>
    internal readonly Node
        goPanelWorldmap = View(), goPanelEvent = View(), goPanelEvDg = View(), goPanelSpDg = View(), goPanelSpDgParty = View(), goPanelSpDgPlay = View(),
        goPanelBoss = View(), goPanelCoinShop = View(), goPanelPvp = View();

    /// <summary>These lie inside a menu or over it.</summary>
    internal readonly Node goPanelParty = View(), goPanelChat = View(), goPanelBootyBuy = View(), goPanelDgPlay = View();
    internal readonly AreaPanel goPanelCharBuy = new("char_summon", "menu_summon");

    /// <summary>What a mode shows: its own view, or that of its battle.</summary>
    internal readonly Node
        groupPanelEvDgDiff = View(), groupPanelEvDgPlay = View(), groupPanelBossMain = View(), groupPanelBossPlay = View(),
        groupPanelPvpMainMatch = View(), groupPanelPvpMain = View(), groupPanelPvpMatch = View(), groupPanelPvpPlay = View();

    /// <summary>The relic offer over the relics, and its twin on the offer's own screen.</summary>
    internal readonly Node goBootyBanner = View(), goBannerBootyBuy = View();

    bool bPnDgDiff, bPnCharNone;

    /// <summary>The coin shop was opened from the boss challenge.</summary>
    bool bReturnBoss;

    public bool bPnDgPlay => goPanelDgPlay.Active;
    public bool bPnBootyBuy => goPanelBootyBuy.Active;
    public bool bPnCharBuy => goPanelCharBuy.Active;

    static Node View() => new() { Fill = 0, Active = false };

    // What is open

    public bool IsOpenEvDg() => goPanelEvDg.Active;
    public bool IsOpenEvDgDiff() => IsOpenEvDg() && groupPanelEvDgDiff.Active;
    public bool IsOpenEvDgPlay() => IsOpenEvDg() && groupPanelEvDgPlay.Active;
    public bool IsOpenSpDg() => goPanelSpDg.Active;
    public bool IsOpenSpDgParty() => goPanelSpDgParty.Active;
    public bool IsOpenSpDgPlay() => goPanelSpDgPlay.Active;
    public bool IsOpenBoss() => goPanelBoss.Active;
    public bool IsOpenBossMain() => IsOpenBoss() && groupPanelBossMain.Active;
    public bool IsOpenBossPlay() => IsOpenBoss() && groupPanelBossPlay.Active;
    public bool IsOpenCoinShop() => goPanelCoinShop.Active;
    public bool IsOpenPvp() => goPanelPvp.Active;
    public bool IsOpenPvpMain() => IsOpenPvp() && groupPanelPvpMain.Active;
    public bool IsOpenPvpMatch() => IsOpenPvp() && groupPanelPvpMatch.Active;
    public bool IsOpenPvpPlay() => IsOpenPvp() && groupPanelPvpPlay.Active;
    public bool IsOpenParty() => goPanelParty.Active;
    public bool IsOpenDgDiff() => bPnDgDiff;
    public bool IsOpenDgPlay() => bPnDgPlay;
    public bool IsOpenGacha() => bPn11Gacha || goPopupCharCountinutiyGacha.Active || goPopupCharNew.Active;
    public bool IsOpenGoodsInfo() => bPnGoodsInfo || goPpGoodsInfo.Active;
    public bool IsOpenSubMenu() => bPnDgPlay || bPnBootyBuy || bPnCharBuy || bPnDgDiff || bPnCharNone || bPn11Gacha;

    /// <summary>A fight of another mode than the stages is on the screen.</summary>
    bool IsPlayView => bPnDgPlay || IsOpenEvDgPlay() || IsOpenBossPlay() || IsOpenPvpPlay() || IsOpenSpDgPlay();

    // Steps that the modes share

    void Open(Node panel) => (CurMenuPanel.Active, panel.Active) = (false, true);
    void BackToMenu(Node panel) => (panel.Active, CurMenuPanel.Active) = (false, true);

    /// <summary>The mode has the whole screen.</summary>
    void ShowSelection()
    {
        Apply(new(null, IsMenuBar: false, IsTopBar: false, IsBattle: false, IsChat: false));
        BGMMgr.Instance.PlayIndexBGM(0.5f, true);
        SettingsMgr.SBattleSoundOff();
    }

    /// <summary>The battle above, the mode's numbers below.</summary>
    void ShowFight(Node amount, bool hasSounds = true)
    {
        Apply(new(amount));
        BGMMgr.Instance.PlayBattleBGM(0.5f, true);
        if (hasSounds)
            SettingsMgr.SBattleSoundOn();
    }

    // World map and events

    public void OpenPanelWorldMap() => FramedUnlessBusy(() =>
    {
        ReinMgr.SReCalcSize();
        Open(goPanelWorldmap);
    });

    public void ClosePanelWorldMap() => Framed(() => BackToMenu(goPanelWorldmap));

    public void OpenPanelEvent() => FramedUnlessBusy(() =>
    {
        EventMgr.SRefreshItems();
        Open(goPanelEvent);
    });

    public void ClosePanelEvent() => Framed(() => BackToMenu(goPanelEvent));

    // Event dungeon

    public void OpenPanelEvDg() => Framed(() => Open(goPanelEvDg));
    public void ClosePanelEvDg() => Framed(() => BackToMenu(goPanelEvDg));

    public void OpenEvDgDiff()
    {
        (groupPanelEvDgDiff.Active, groupPanelEvDgPlay.Active) = (true, false);
        ShowSelection();
    }

    public void OpenEvDgPlay()
    {
        ShowFight(resourceBar.goResReinMid);
        DungeonMgr.SReCalcSize();
        (groupPanelEvDgDiff.Active, groupPanelEvDgPlay.Active) = (false, true);
    }

    // Special dungeon

    public void OpenPanelSpDg() => FramedUnlessBusy(() => OpenSpDg(countsBoxes: true));
    public void OpenPanelSpDgForce() => Framed(() => OpenSpDg(countsBoxes: false));

    void OpenSpDg(bool countsBoxes)
    {
        if (DataMgr.spDungeon is not { ID: >= 0 } dungeon || dungeon.EndAt <= TimeUtils.DT_Now)
            return;
        if (SpDgMgr.SIsNewSpDg)
        {
            OpenPopup2Button(LocalizationText.GetText("down_sub"), onYes: SpDgMgr.SDownloadSpAsset);
            return;
        }
        Open(goPanelSpDg);
        BGMMgr.Instance.PlayEVHomeBGM(dungeon.MainBGM, 0, true);
        if (countsBoxes)
            SpDgMgr.SUpdateSpPandoraNum();
        PlayOpeningStory(dungeon.ID, dungeon.OpenScenario);
    }

    /// <summary>Once for each special dungeon; one that can't begin now is tried again at the next opening.</summary>
    static void PlayOpeningStory(int dungeon, string story)
    {
        var seen = $"{dungeon}{story}";
        if (story == "" || Preferences.GetInt(seen) != 0 || !AdvConnectMgr.SPlayScenario(story, true, false))
            return;
        Preferences.SetInt(seen, 1);
        Preferences.Save();
    }

    public void ClosePanelSpDg() => Framed(() =>
    {
        BackToMenu(goPanelSpDg);
        BGMMgr.Instance.PlayIndexBGM(0, true);
    });

    public void OpenPanelSpDgParty() => FramedUnlessBusy(() => (goPanelSpDg.Active, goPanelSpDgParty.Active) = (false, true));

    public void ClosePanelSpDgParty() => Framed(() =>
    {
        SpDgMgr.SCloseOtherCharMenu();
        (goPanelSpDg.Active, goPanelSpDgParty.Active) = (true, false);
    });

    public void OpenPanelSpDgPlay() => FramedUnlessBusy(() =>
    {
        ShowFight(resourceBar.goResReinMid, hasSounds: false);
        DungeonMgr.SReCalcSize();
        SpDgMgr.SCloseOtherCharMenu();
        (goPanelSpDgParty.Active, goPanelSpDgPlay.Active) = (false, true);
    });

    public void ClosePanelSpDgPlay() => Framed(() =>
    {
        goPanelSpDgPlay.Active = false;
        OpenPanelSpDgForce();
        ShowSelection();
    });

    // Boss challenge and its shop

    public void OpenPanelBoss() => Framed(() =>
    {
        Open(goPanelBoss);
        AAtkMgr.Instance.SetAddBsCh(false);
    });

    public void ClosePanelBoss() => Framed(() =>
    {
        BackToMenu(goPanelBoss);
        AAtkMgr.Instance.SetAddBsCh(false);
    });

    public void OpenBossMain()
    {
        (groupPanelBossMain.Active, groupPanelBossPlay.Active) = (true, false);
        ShowSelection();
    }

    public void OpenBossPlay()
    {
        ShowFight(resourceBar.goResChalMid);
        (groupPanelBossMain.Active, groupPanelBossPlay.Active) = (false, true);
    }

    public void OpenPanelCoinShop() => Framed(() =>
    {
        bReturnBoss = IsOpenBoss();
        goPanelBoss.Active = false;
        Open(goPanelCoinShop);
    });

    /// <summary>Back to the boss challenge, if the player came from there and it still runs.</summary>
    public void ClosePanelCoinShop() => Framed(() =>
    {
        goPanelBoss.Active = bReturnBoss && DataMgr.bossChallenge is { ID: >= 0 } boss && boss.EndAt > TimeUtils.DT_Now;
        CurMenuPanel.Active = !goPanelBoss.Active;
        goPanelCoinShop.Active = false;
    });

    /// <summary>Another menu follows, which shows its panel.</summary>
    void ClosePanelCoinShopForce() => Framed(() => CurMenuPanel.Active = goPanelBoss.Active = goPanelCoinShop.Active = false);

    // Arena

    public void OpenPanelPvp() => Framed(() => Open(goPanelPvp));
    public void ClosePanelPvp() => Framed(() => BackToMenu(goPanelPvp));

    public void OpenPvpMain()
    {
        groupPanelPvpMainMatch.Active = groupPanelPvpMain.Active = true;
        groupPanelPvpMatch.Active = groupPanelPvpPlay.Active = false;
        ShowSelection();
        PvpMgr.SSetHaveGoods();
    }

    public void OpenPvpMatch()
    {
        groupPanelPvpMainMatch.Active = groupPanelPvpMatch.Active = true;
        groupPanelPvpMain.Active = false;
        ShowSelection();
    }

    public void OpenPvpPlay()
    {
        ShowFight(resourceBar.goResReinMid);
        groupPanelPvpMainMatch.Active = groupPanelPvpMain.Active = groupPanelPvpMatch.Active = false;
        groupPanelPvpPlay.Active = true;
    }

    // Party and chat

    public void OpenPanelParty() => Show(goPanelParty);

    public void ClosePanelParty() => Framed(() =>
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

    public void OpenBootyBanner() => Framed(() =>
    {
        goBootyBanner.Active = !bPnBootyBuy;
        ReinMgr.SReInitOpInfoSub();
    });

    public void CloseBootyBanner() => Hide(goBootyBanner);

    // Summons

    public void OpenCharBuy() => Framed(() =>
    {
        goPanelCharBuy.Active = true;
        OpenResBarGate();
        CharMgr.SActionRefreshChar();
        ShowBattle(false);
        DataPassManager.Instance.RenewCharShopImg();
    });

    public void CloseCharBuy() => Framed(() =>
    {
        LeaveSummons(showsBattle: !bReturnIndex);
        GoBackHome();
    });

    public void CloseCharBuyOnly() => Framed(() => LeaveSummons(showsBattle: true));

    void LeaveSummons(bool showsBattle)
    {
        if (showsBattle)
            ShowBattle(true);
        goPanelCharBuy.Active = false;
        CloseResBarUp();
    }

    /// <summary>If the screen was opened from there.</summary>
    void GoBackHome()
    {
        if (bReturnIndex)
            BtnBotMenuPressed(Menu_Index);
    }

    // Daily dungeons

    public void OpenDgDiff() => Framed(() => ShowDgDiff(true));

    public void CloseDgDiff() => Framed(() =>
    {
        ShowDgDiff(false);
        GoBackHome();
    });

    public void CloseDgDiffOnly() => Framed(() =>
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

    public void OpenPanelDgPlay() => Framed(() =>
    {
        ShowBattle(true);
        goPanelDgPlay.Active = true;
    });

    public void ClosePanelDgPlay() => Framed(() =>
    {
        goPanelDgPlay.Active = false;
        ShowBattle(false);
    });

    // Characters that wait

    public void OpenCharNone() => Framed(() => ShowCharNone(true));
    public void CloseCharNone() => Framed(() => ShowCharNone(false));

    void ShowCharNone(bool on)
    {
        bPnCharNone = on;
        CharMgr.SBtnTabPressed(on ? 0 : 1);
    }

    // Several at once

    /// <summary>Before another menu opens. A running fight goes on.</summary>
    void CloseSubMenu()
    {
        CloseOpen(
            (IsOpenParty, ClosePanelParty), (IsOpenPvp, ClosePanelPvp), (IsOpenCoinShop, ClosePanelCoinShopForce), (IsOpenBoss, ClosePanelBoss),
            (IsOpenSpDgParty, ClosePanelSpDgParty), (IsOpenSpDg, ClosePanelSpDg), (() => goPanelWorldmap.Active, ClosePanelWorldMap),
            (() => goPanelEvent.Active, ClosePanelEvent), (IsOpenEvDg, ClosePanelEvDg),
            (IsOpenDgPlay, ClosePanelDgPlay), (() => bPnBootyBuy, CloseBootyBuy), (() => bPnCharBuy, CloseCharBuyOnly), (IsOpenDgDiff, CloseDgDiffOnly),
            (() => bPnCharNone, CloseCharNone));
        ClosePopupStorage();
        CharMgr.SBtnTabPressed(1);
    }

    /// <summary>On the way home.</summary>
    void CloseAllSubPanel() => CloseOpen(
        (IsOpenDgPlay, CloseSubBattle), (() => bPnBootyBuy, CloseBootyBuy), (() => bPnCharBuy, CloseCharBuy), (IsOpenDgDiff, CloseDgDiffOnly),
        (() => bPnCharNone, CloseCharNone));

    /// <summary>In this order; closing one may open another.</summary>
    static void CloseOpen(params (Func<bool> IsOpen, Action Close)[] panels)
    {
        foreach (var (isOpen, close) in panels)
            if (isOpen())
                close();
    }

    /// <summary>Ends the fight on the screen, which then counts as lost.</summary>
    void CloseSubBattle()
    {
        if (IsOpenPvp())
            PvpMgr.SFinishPvp(false);
        else if (IsOpenBoss())
            BossChallengeMgr.SFinishChallenge();
        else if (IsOpenEvDg())
            DungeonMgr.SFinishEvDungeon();
        else if (bPnDgPlay)
            DungeonMgr.SFinishDungeon();
        else if (IsOpenSpDgPlay())
            SpDgMgr.SFinishSpDungeon();
    }
}
