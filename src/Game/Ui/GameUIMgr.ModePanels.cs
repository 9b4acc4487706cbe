/*
 * Switches between the panels of the event dungeon, the special dungeon, the boss challenge with
 * its coin shop, and the arena. Opening a mode goes through Open and leaving it through
 * BackToMenu. Inside a mode, ShowSelection goes with the views in which the player chooses and
 * ShowFight with the battle view, while the groups or panels are switched to match. The special
 * dungeon also checks its end time and its download before it opens, and the coin shop remembers
 * in bReturnBoss where to return.
 */
using Engine;

namespace Game;

/// <summary>The side modes. Each moves between its own view and that of its battle.</summary>
public partial class GameUIMgr
{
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
    /// <summary>
    /// Skips the busy check and the update of the box count. ClosePanelSpDgPlay uses it to return
    /// from the battle.
    /// </summary>
    public void OpenPanelSpDgForce() => Framed(() => OpenSpDg(countsBoxes: false));

    void OpenSpDg(bool countsBoxes)
    {
        // A missing dungeon, a negative ID and a passed end time all end the call silently. The
        // end itself counts as closed: with EndAt at 12:00:00, a call at 12:00:00 returns and one
        // at 11:59:59 goes on.
        if (DataMgr.spDungeon is not { ID: >= 0 } dungeon || dungeon.EndAt <= TimeUtils.DT_Now)
            return;
        // Offers the download and stops, so the panel, its music and the opening story don't start
        // in this call.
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
        // The key joins ID and story name: dungeon 7 with the story "intro" gives "7intro". The
        // same story therefore plays again in a dungeon with another ID.
        var seen = $"{dungeon}{story}";
        // The scenario call must stay last, as it starts the story: it is reached only if there is
        // a story that wasn't seen. If it returns false, nothing is stored.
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
        // Runs the checks of OpenSpDg again, including the end time, and restarts the dungeon's
        // music.
        OpenPanelSpDgForce();
        ShowSelection();
    });

    // Boss challenge and its shop

    /// <summary>The coin shop was opened from the boss challenge.</summary>
    bool bReturnBoss;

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
        // Noted before the boss panel is hidden, and overwritten at each opening, so a value from
        // an earlier visit can't linger.
        bReturnBoss = IsOpenBoss();
        goPanelBoss.Active = false;
        Open(goPanelCoinShop);
    });

    /// <summary>Back to the boss challenge, if the player came from there and it still runs.</summary>
    public void ClosePanelCoinShop() => Framed(() =>
    {
        // All three conditions must hold. If the challenge ended while the player was shopping,
        // this is false even though bReturnBoss is true, and the next line shows the menu's panel
        // instead.
        goPanelBoss.Active = bReturnBoss && DataMgr.bossChallenge is { ID: >= 0 } boss && boss.EndAt > TimeUtils.DT_Now;
        // The opposite of the boss panel, so exactly one of the two is visible behind the closing
        // shop.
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

    /// <summary>
    /// Doesn't touch groupPanelPvpPlay, so it relies on OpenPvpMain having hidden that group after
    /// a battle.
    /// </summary>
    public void OpenPvpMatch()
    {
        groupPanelPvpMainMatch.Active = groupPanelPvpMatch.Active = true;
        groupPanelPvpMain.Active = false;
        ShowSelection();
    }

    public void OpenPvpPlay()
    {
        ShowFight(resourceBar.goResReinMid);
        // The group shared by the main view and the match view goes off too; both of those views
        // have to switch it on again.
        groupPanelPvpMainMatch.Active = groupPanelPvpMain.Active = groupPanelPvpMatch.Active = false;
        groupPanelPvpPlay.Active = true;
    }
}
