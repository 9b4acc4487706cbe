/*
 * Makes, shows and hides the windows and panels of the special dungeon, and leaves the game logic
 * to SpDgMgr and RoomRun. Each popup is made at its first use and then kept, with its buttons tied
 * to close methods here or to handlers of SpDgMgr. What must follow a popup is handed to Show or
 * Hide as a further step. The panels form a path from the dungeon to the party and on to the
 * fight, and leaving the fight leads straight back to the dungeon.
 */
using Engine;

namespace Game;

public partial class GameUIMgr
{
    public Popup<MomentPlayer> goPopupSpDgResult
        => field ??= MakePopup(() => new MomentPlayer(ClosePopupSpDgResult), Closing.BeforeStory, back: ClosePopupSpDgResult);
    public Popup<DungeonEnd> goPopupSpDgFail => field ??= MakePopup(
        () => new DungeonEnd(ClosePopupSpDgFail, "msg_needstr",
            ("icon_atkb", "stat_abil", GoToAbilities), ("menu_relic", "all_buyrelic", GoToBooty), ("icon_def", "daily004", GoToStorageItem)),
        Closing.BeforeStory, back: ClosePopupSpDgFail);
    public Popup goPopupSpDgHelp
        => field ??= MakePopup(() => new HelpPage("help_spdg", ClosePopupSpDgHelp, "help_spdgcon1", "help_spdgcon2"), Closing.BeforeStory);
    /// <summary>
    /// The choice goes to the manager that curMgr holds when the window is made, so curMgr must be
    /// set by then. The same holds for the other windows below that use it.
    /// </summary>
    public Popup<FloorsWindow> goPopupSpDgDiff
        => field ??= MakePopup(() => new FloorsWindow(ClosePopupSpDgDiff, SpDgMgr.curMgr!.BtnDiffPressed), Closing.BeforeStory);
    public Popup goPopupSpDgInfo
        => field ??= MakePopup(() => new HelpPage("spdgpp_infotitle", ClosePopupSpDgInfo, "spdgpp_infotext1", "spdgpp_infotext2"), Closing.BeforeStory);
    public Popup<RestartWindow> goPopupSpDgReset
        => field ??= MakePopup(() => new RestartWindow(ClosePopupSpDgReset, SpDgMgr.curMgr!.BtnResetOKPressed), Closing.BeforeStory);
    public Popup<ChestsWindow> goPopupPdr => field ??= MakePopup(
        () => new ChestsWindow(ClosePopupPdr, OpenPopupSpDgInfo, SpDgMgr.curMgr!.BtnPandora1Pressed, SpDgMgr.curMgr!.BtnPandoraNPressed, SpDgMgr.curMgr!.BtnPdrSetPressed),
        Closing.BeforeStory);
    public Popup<ChestContentsWindow> goPopupPdrOpen
        => field ??= MakePopup(() => new ChestContentsWindow(ClosePopupPdrOpen, SpDgMgr.curMgr!.BtnPandoraRetryPressed), Closing.BeforeStory);
    /// <summary>
    /// Going back calls the skip handler of SpDgMgr, not a close method of this class.
    /// </summary>
    public Popup<MomentPlayer> goPanelPandoraEfc
        => field ??= MakePopup(() => new MomentPlayer(SpDgMgr.SShowOpened) { ClosesItself = true },
            Closing.AllowsRebirth, // a rebirth doesn't wait for this animation, only for the windows before and after it
            back: SpDgMgr.SBtnPandoraOpenSkipPressed);

    public void OpenPopupSpDgResult() => Show(goPopupSpDgResult);

    public void ClosePopupSpDgResult() => Hide(goPopupSpDgResult, then: () =>
    {
        SpDgMgr.SCloseSpDgResult();
        CheckRate();
    });

    public void OpenPopupSpDgFail() => Show(goPopupSpDgFail);
    /// <summary>
    /// Ends like a won room, but without CheckRate.
    /// </summary>
    public void ClosePopupSpDgFail() => Hide(goPopupSpDgFail, then: SpDgMgr.SCloseSpDgResult);

    public void OpenPopupSpDgHelp() => Show(goPopupSpDgHelp);
    public void ClosePopupSpDgHelp() => Hide(goPopupSpDgHelp);
    public void OpenPopupSpDgDiff() => Show(goPopupSpDgDiff);
    public void ClosePopupSpDgDiff() => Hide(goPopupSpDgDiff);
    public void OpenPopupSpDgInfo() => Show(goPopupSpDgInfo);
    public void ClosePopupSpDgInfo() => Hide(goPopupSpDgInfo);
    public void OpenPopupSpDgReset() => Show(goPopupSpDgReset, then: SpDgMgr.SShowReset);
    public void ClosePopupSpDgReset() => Hide(goPopupSpDgReset);

    /// <summary>Opens the window of the chests. They can only be opened while the special dungeon is open.</summary>
    public void OpenPopupPdr()
    {
        // Otherwise nothing happens, and no message is shown.
        if (SpDgUnits.IsOpen)
            Show(goPopupPdr, then: SpDgMgr.SShowPandora);
    }

    public void ClosePopupPdr() => Hide(goPopupPdr);
    public void OpenPopupPdrOpen() => Show(goPopupPdrOpen);
    /// <summary>
    /// Leads back to the window of the chests. As OpenPopupPdr checks again, no window follows if
    /// the dungeon has closed meanwhile. The variant below only hides the contents.
    /// </summary>
    public void ClosePopupPdrOpen() => Hide(goPopupPdrOpen, then: OpenPopupPdr);
    public void ClosePopupPdrOpenOnly() => Hide(goPopupPdrOpen);

    public void OpenPanelPandoraEfc() => Show(goPanelPandoraEfc);
    public void ClosePanelPandoraEfc() => goPanelPandoraEfc.Active = false; // it doesn't fade out, as another window follows at once

    public void OpenPanelSpDg() => RunUnlessBusy(OpenSpDg);

    /// <summary>Opens the panel also while something else opens or closes.</summary>
    public void OpenPanelSpDgForce() => RunAsBusy(OpenSpDg);

    /// <summary>
    /// Both checks come before anything on the screen is changed. If new assets are needed, the
    /// player is only asked about the download, and the panel stays closed in this call.
    /// </summary>
    void OpenSpDg()
    {
        if (!SpDgUnits.IsOpen)
            return;
        if (SpDgMgr.IsNewSpDg())
        {
            OpenPopup2Button(LocalizationText.GetText("down_sub"), onYes: SpDgMgr.SDownloadSpAsset);
            return;
        }
        var dungeon = DataMgr.spDungeon;
        Open(goPanelSpDg);
        ShowBattle(on: false);
        SettingsMgr.SBattleSoundOff();
        BGMMgr.Instance.PlayEVHomeBGM(dungeon.MainBGM, fadetime: 0);
        SpDgMgr.SSetSpDgStage();
        PlayOpeningStory(dungeon.ID, dungeon.OpenScenario);
    }

    /// <summary>Plays the opening story once for each special dungeon. If it can't begin now, it is tried again at the next opening.</summary>
    static void PlayOpeningStory(int dungeon, string story)
    {
        // The key joins both values, so dungeon 3 with the story "intro" gives "3intro". The same
        // story in another dungeon counts as unseen.
        var seen = $"{dungeon}{story}";
        if (story == "" || Preferences.GetInt(seen) != 0)
            return;
        var hasBegun = AdvConnectMgr.SPlayScenario(story, bforce: true, bclosepopup: false);
        if (!hasBegun)
            return;
        // Set as soon as the story has begun, so one that is broken off isn't played again.
        Preferences.SetInt(seen, 1);
        Preferences.Save();
    }

    public void ClosePanelSpDg() => RunAsBusy(() => BackToMenu(goPanelSpDg));

    public void OpenPanelSpDgParty() => RunUnlessBusy(() => (goPanelSpDg.Active, goPanelSpDgParty.Active) = (false, true));

    /// <summary>
    /// Unlike the step forward, the way back isn't dropped while something else opens or closes.
    /// </summary>
    public void ClosePanelSpDgParty() => RunAsBusy(() =>
    {
        SpDgMgr.SCloseOtherCharMenu();
        (goPanelSpDg.Active, goPanelSpDgParty.Active) = (true, false);
    });

    public void OpenPanelSpDgPlay() => RunUnlessBusy(() =>
    {
        ShowFight(hasSounds: false); // they begin with the battle, after a story
        SpDgMgr.SCloseOtherCharMenu();
        (goPanelSpDgParty.Active, goPanelSpDgPlay.Active) = (false, true);
    });

    /// <summary>
    /// Called by RoomRun when the field is given back, also if the dungeon has closed during the
    /// fight. OpenSpDg then returns early and its panel stays hidden.
    /// </summary>
    public void ClosePanelSpDgPlay() => RunAsBusy(() =>
    {
        goPanelSpDgPlay.Active = false;
        // The forced variant is needed, as this already runs as busy and OpenPanelSpDg would be
        // ignored.
        OpenPanelSpDgForce();
        // Must come after the panel is opened, because OpenSpDg starts the music of the dungeon,
        // which this replaces.
        UseWholeScreen(); // hides the menu bars and plays the music of home, unlike when the panel is opened from the menu
    });
}
