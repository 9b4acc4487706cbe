using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Entries into the daily dungeons: how many are left, when the next comes back, and one more for an advertisement.</summary>
public partial class DungeonMgr
{
    /// <summary>For so many seconds after an advertisement <see cref="SetBtnDgCountAddAds"/> neither enables nor disables its button.</summary>
    const float AdsPause = 7;

    /// <summary>Seconds until a refill is asked for again after a failure.</summary>
    const float RetryPause = 60;

    /// <summary>A request for entries is on its way.</summary>
    bool bRefreshTime;

    DateTime nextRefillTry;

    static int MaxEntries => DataMgr.constData.MaxDungeonEntries(Player.AddDgJoin);

    static sLimitTimeData ltDgJoinTime => DataMgr.GetLimitTime(Global.LT_DG, Global.LT_DG_Join);

    /// <summary>The time at which the next entry comes back.</summary>
    static DateTime GetLeftDgJoinTime()
    {
        var waitsSince = ltDgJoinTime.LimitTime;
        return waitsSince.AddSeconds(DataMgr.constData.DG_TimeJoin);
    }

    public void SetDgJoin()
    {
        var refill = Player.DgJoin < MaxEntries
            ? LocalizationText.GetText("dg_nextentry", StringMgr.GetTimeString(GetLeftDgJoinTime()))
            : "";
        listView.ShowEntries(Numbers.Text($"{Player.DgJoin:#,0}/{MaxEntries:#,0}"), refill);
        SetBtnDgCountAddAds();
    }

    /// <param name="waitsSince">The time at which the wait for the next entry began.</param>
    public void UpdateDgJoinTime(int entries, DateTime waitsSince)
    {
        (Player.DgJoin, ltDgJoinTime.LimitTime) = (entries, waitsSince);
        SetDgJoin();
    }

    /// <summary>Called each second. Updates the event dungeon, and fetches the entries of the daily dungeons when the next one has come back.</summary>
    void LoopShopEvent()
    {
        CheckEventDungeon();
        if (bRefreshTime)
            return;
        var isRefillDue = Player.DgJoin < MaxEntries && GetLeftDgJoinTime() <= TimeUtils.DT_Now;
        if (isRefillDue && nextRefillTry <= TimeUtils.DT_Now)
            Run(SvGetDgJoinRefresh());
        else
            SetDgJoin();
    }

    /// <summary>Fetches the entries, which the server counts. The game only knows when the next one is due.</summary>
    IEnumerator SvGetDgJoinRefresh() => new ModeRequest<jIdLtBody>(Global.URL_DgRefresh)
    {
        Covers = false,
        AsksForNetwork = false,
        FailureTexts = FailureTexts.None, // no messages in the background, except for an invalid request
        Busy = on => bRefreshTime = on,
        ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invalidrequest" },
        IsComplete = reply => reply is { dataId: >= 0, leftTimeData: not null },
        Done = reply => UpdateDgJoinTime(entries: reply.dataId, reply.leftTimeData!.LimitTime),
        Ended = outcome =>
        {
            var hasFailed = outcome != RequestOutcome.Done;
            nextRefillTry = hasFailed ? TimeUtils.DT_Now.AddSeconds(RetryPause) : default;
        },
    }.Send();

    public void BtnDgCountAddAdsPressed()
    {
        if (Player.DgRefreshAds > 0)
            Screen.OpenPopup2Button(LocalizationText.GetText("msg_dgaddcount"), onYes: ActionDgCountAddAds);
    }

    public void ActionDgCountAddAds()
    {
        listView.btnDgCountAddAds.IsEnabled = false;
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_DG_JOIN, AdsMgr.ZN_DG_JOIN);
    }

    void SuccDgCountAddAds() => Run(SvGetDgCountAddAds());

    void FailDgCountAddAds() => LaterInRealTime(EndAdsPause, AdsPause);

    IEnumerator SvGetDgCountAddAds() => new ModeRequest<jIdDgAdsBody>(Global.URL_DgRefreshAds)
    {
        Busy = on => bRefreshTime = on,
        ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invalidrequest" },
        IsComplete = reply => reply is { DgJoin: >= 0, leftTimeData: not null },
        Done = reply =>
        {
            Player.DgRefreshAds = reply.DgRefreshAds;
            UpdateDgJoinTime(reply.DgJoin, reply.leftTimeData!.LimitTime);
        },
        Ended = _ => LaterInRealTime(EndAdsPause, AdsPause),
    }.Send();

    void EndAdsPause() => SetBtnDgCountAddAds();

    /// <summary>Shows how many advertisements can still be watched for an entry today.</summary>
    void SetBtnDgCountAddAds()
    {
        var isPaused = IsScheduled(EndAdsPause);
        if (!isPaused)
            listView.btnDgCountAddAds.IsEnabled = Player.DgRefreshAds > 0;
        listView.btnDgCountAddAds.Price.Text = $"x{Player.DgRefreshAds}";
    }
}
