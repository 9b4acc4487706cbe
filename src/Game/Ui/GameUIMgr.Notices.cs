namespace Game;

/// <summary>Tells what happened without the player: time away, gifts that fly by, packs to download, news of others.</summary>
public partial class GameUIMgr
{
    Popup<OfflineWindow> goPopupMsgTime => field ??= MakePopup(
        () => new OfflineWindow(close: ClosePopupMsgTime, help: OpenPopupTimeHelp),
        Closing.BeforeStory, back: ClosePopupMsgTime);
    public Popup<CurioOffer> goPopupFlyRew => field ??= MakePopup(
        () => new CurioOffer(watch: OkPopupFlyRew, take: ClosePopupFlyRewAds, close: ClosePopupFlyRew),
        closedWithAll: FlyRewMgr.SNoReward);
    Popup<CurioResult> goPopupFlyRewGet => field ??= MakePopup(() => new CurioResult(ClosePopupFlyRewGet), back: ClosePopupFlyRewGet);

    public void OpenToast(string strmsg, float ftime) => popupToast.ShowToast(strmsg, ftime);
    public void OpenNotibar(string strmsg) => popupNotibar.QueueInNotibar(strmsg);

    // Time away

    /// <param name="itime">Seconds away.</param>
    /// <param name="endstage">The stage that the party has reached.</param>
    /// <param name="maxstage">The highest stage that it can reach while the player is away.</param>
    /// <param name="stagemin">Stages a minute.</param>
    /// <param name="questgold">Gold that the errands paid, as a ready text. <paramref name="goldhour"/> and <paramref name="gold48"/> are their pay in one and in 48 hours.</param>
    public void OpenPopupMsgTime(long itime, long endstage, long maxstage, float stagemin, string questgold, string goldhour, string gold48)
    {
        goPopupMsgTime.Window.Show(
            timeAway: StringMgr.GetTimeStringDay(itime),
            errandGold: questgold,
            endStage: Numbers.Text($"{endstage:#,0}"),
            maxStage: LocalizationText.GetText("off_maxstage", maxstage),
            stageSpeed: LocalizationText.GetText("off_speed", stagemin, (int)(stagemin * 60)),
            errandGoldRate: LocalizationText.GetText("off_qgold2", goldhour, gold48));
        if (!goPopupMsgTime.Active)
            AutoPopupMgr.SQueue(AutoPopup.Absence, () =>
            {
                EventSounds.Play("notify");
                Show(goPopupMsgTime);
            });
    }

    /// <summary>Whether the player hasn't read yet what his last absence has brought.</summary>
    public static bool SIsAbsenceUnread => curMgr?.goPopupMsgTime.Active == true || AutoPopupMgr.SIsQueued(AutoPopup.Absence);

    public void ClosePopupMsgTime() => HideUnlessBusy(goPopupMsgTime);

    public void OpenPopupComeback() => AutoPopupMgr.SQueue(AutoPopup.Comeback, () => Show(goPopupComeback));

    // Gifts that fly by

    /// <summary>Offers a gift. A type below 0 is none.</summary>
    public void OpenPopupFlyRew(int irewtype, string adsRewcnt, string rewcnt)
    {
        if (irewtype >= 0)
            Show(goPopupFlyRew, then: () => goPopupFlyRew.Window.Show(irewtype, adsRewcnt, rewcnt));
    }

    /// <summary>The offer stays open while the advertisement runs.</summary>
    public void OkPopupFlyRew() => RunAsBusy(FlyRewMgr.SShowRewAds);

    /// <summary>Takes the large gift after an advertisement, otherwise the small one.</summary>
    public void ClosePopupFlyRewAds() => Hide(goPopupFlyRew, then: FlyRewMgr.SGetReward);

    /// <summary>Gives the gift up.</summary>
    public void ClosePopupFlyRew() => Hide(goPopupFlyRew, then: FlyRewMgr.SNoReward);

    /// <summary>Shows the gift that the player got. A type below 0 is none.</summary>
    public void OpenPopupFlyRewGet(int irewtype, string rewcnt)
    {
        if (irewtype >= 0)
            Show(goPopupFlyRewGet, then: () => goPopupFlyRewGet.Window.Show(irewtype, rewcnt));
    }

    public void ClosePopupFlyRewGet() => Hide(goPopupFlyRewGet);

    // Packs to download

    /// <summary>For each optional pack its state, one of <c>Global.DOWNLOAD_...</c>, and the note that the player has declined it.</summary>
    static readonly Dictionary<int, (Func<int> GetState, Action Decline)> Packs = new()
    {
        [Global.DOWN_NEED] = (DataMgr.CanDownConAsset, DataMgr.NotDownConAsset),
        [Global.DOWN_ANI] = (DataMgr.CanDownAniAsset, DataMgr.NotDownAniAsset),
        [Global.DOWN_VOICE] = (DataMgr.CanDownVoiceAsset, DataMgr.NotDownVoiceAsset),
    };

    static bool IsPackMissing => Packs.Values.Any(pack => pack.GetState() != Global.DOWNLOAD_DONE);

    /// <summary>Whether packs are still being made on this machine. They can't be downloaded yet, and come later by themselves.</summary>
    static bool ArePacksBeingMade => Global.HasOwnServer && Packs.Values.Any(pack => pack.GetState() == Global.DOWNLOAD_INIT);

    /// <summary>
    /// Checks whether the pack that a screen needs is complete. If not, offers to download it and returns true: the screen can't open yet. Packs that
    /// don't exist are never missing.
    /// </summary>
    public bool CheckDataDown(int downmode)
    {
        if (!Packs.TryGetValue(downmode, out var pack) || pack.GetState() == Global.DOWNLOAD_DONE)
            return false;
        if (ArePacksBeingMade)
            OpenPopup1Button(LocalizationText.GetText("error_down_asset"));
        else
            OpenPopup2Button(LocalizationText.GetText("down_sub"), onYes: GoToDownloadScene, onNo: pack.Decline);
        return true;
    }

    public void OpenPopupDataDown() => RunUnlessBusy(() =>
    {
        if (ArePacksBeingMade)
            OpenPopup1Button(LocalizationText.GetText("error_down_asset"));
        else if (IsPackMissing)
            OpenPopup2Button(
                LocalizationText.GetText("down_suball"), onYes: GoToDownloadScene,
                onNo: Packs[Global.DOWN_NEED].Decline); // the next start offers the other packs again
        else
            OpenPopup1Button(LocalizationText.GetText("down_nothing"), button: LocalizationText.GetText("all_yes"));
    });
}
