using System.Collections;
using Engine;

namespace Game;

public enum eAdsFinish { Fail, Skip, Success }

/// <summary>
/// Rewarded advertisements, one at a time. The feature that asks for one grants the reward itself when the player has watched it. Its callbacks are in
/// <see cref="CallbacksOf"/>.
/// </summary>
public partial class AdsMgr : Node, IScreenMgr
{
    /// <summary>The only advertising network in use.</summary>
    public const int AD_AdMob = 0;

    /// <summary>Seconds from the end of a showing until its result is used. A reward that is reported within this time after the close still counts.</summary>
    const float ResultDelay = 0.3f;

    /// <summary>A request for an advertisement, with the arguments of <see cref="SShowRewardAds"/>.</summary>
    readonly record struct AdRequest(int Network, int Zone, string Name, int RewType, string RewCount, int Index1, int Index2);

    AdRequest request;

    /// <summary>No advertisement is ready, and a dialog gives the reward without one.</summary>
    bool isFreeRewardOffered;

    /// <summary>Covers the screen from the request until the result is there. No other advertisement can be asked for meanwhile.</summary>
    CoverMgr.Hold goCoverAds;

    public static AdsMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>Whether an advertisement is shown or its result isn't there yet. Timed boosts keep their time if the program pauses for it briefly.</summary>
    public static bool B_ADS_PLAY => curMgr is { } ads && ads.goCoverAds != default;

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SInit() => curMgr?.Init();

    /// <param name="adstype">The advertising network, always <see cref="AD_AdMob"/>.</param>
    /// <param name="itype">The zone that offers it, one of <c>ADS_TYPE_...</c>.</param>
    /// <param name="zonename">Name of that zone in reports, one of <c>ZN_...</c>.</param>
    /// <param name="igetrewtype">The kind of goods that it pays, for reports.</param>
    /// <param name="strgetrewcnt">The number of these goods, for reports. Without goods "1", for one advertisement.</param>
    /// <param name="irewindex1">Passed on to the feature's callbacks, like <paramref name="irewindex2"/>: for the shop the tab and the item.</param>
    public static void SShowRewardAds(
        int adstype, int itype, string zonename, int igetrewtype = Global.TYPE_NONE, string strgetrewcnt = "1", int irewindex1 = 0, int irewindex2 = 0)
        => curMgr?.ShowRewardAds(adstype, itype, zonename, igetrewtype, strgetrewcnt, irewindex1, irewindex2);

    /// <summary>Whether an advertisement can be shown now. If none is ready, one is loaded for the next time.</summary>
    public static bool GetAdsAvailable(int adstype, int izonetype)
        => Network.IsReachable && adstype == AD_AdMob && AdMobMgr.GetAdsAvailable(izonetype);

    protected override void OnCreated() => curMgr = this;

    void Init() => AdMobMgr.Instance.InitAdsMgr(this);

    void ShowRewardAds(int adstype, int itype, string zonename, int igetrewtype, string strgetrewcnt, int irewindex1, int irewindex2)
    {
        if (goCoverAds != default || isFreeRewardOffered)
            return;
        request = new(adstype, itype, zonename, igetrewtype, strgetrewcnt, irewindex1, irewindex2);
        if (!Network.IsReachable)
        {
            OnAdsFinished(eAdsFinish.Fail, bshowreal: false);
            GameUIMgr.SShowText("msg_checknetwork"); // the reason, after the general message that some features show
        }
        else if (!PurchaseChecks.RequireNoPendingRequests())
            OnAdsFinished(eAdsFinish.Skip, bshowreal: false); // the player has been told why
        else if (!GetAdsAvailable(adstype, itype))
        {
            isFreeRewardOffered = true;
            GameUIMgr.SShowText("msg_failadsrecv", OnAdsFinishedSucc); // counts as a watched advertisement everywhere
        }
        else
        {
            ConnectDBMgr.UpdateDataAndTime(); // as before a pause, which the advertisement may cause
            goCoverAds = CoverMgr.TakeHold();
            SettingsMgr.SMasterSoundOff();
            AdMobMgr.Instance.ShowRewardVideo(itype);
        }
    }

    /// <summary>
    /// Ends an offer whose dialog was closed without an answer, as happens when all dialogs are closed at once. Otherwise the feature would wait for ever.
    /// </summary>
    protected override void OnFrame()
    {
        if (isFreeRewardOffered && GameUIMgr.curMgr is { IsDialogOpen: false })
            OnAdsFinished(eAdsFinish.Skip, bshowreal: false);
    }

    /// <summary>Called by the network with the result. The game uses it a moment later, in a frame of its own.</summary>
    public void InvokeAdsFinishSucc() => Later(OnAdsFinishedSucc, ResultDelay);
    public void InvokeAdsFinishSkip() => Later(OnAdsFinishedSkip, ResultDelay);
    public void InvokeAdsFinishFail() => Later(OnAdsFinishedFail, ResultDelay);

    void OnAdsFinishedSucc() => OnAdsFinished(eAdsFinish.Success, bshowreal: true);
    void OnAdsFinishedFail() => OnAdsFinished(eAdsFinish.Fail, bshowreal: true);

    void OnAdsFinishedSkip()
    {
        if (!AdMobMgr.IsRewarded()) // a reward that was reported after the close has a call of its own
            OnAdsFinished(eAdsFinish.Skip, bshowreal: true);
    }

    /// <param name="bshowreal">Whether the showing is counted in the analytics.</param>
    void OnAdsFinished(eAdsFinish eads, bool bshowreal)
    {
        // Done first: if a callback below fails, nothing stays covered or mute, and its feature can ask for another advertisement.
        goCoverAds.Release();
        (goCoverAds, isFreeRewardOffered) = (default, false);
        SettingsMgr.SMasterSoundOn();

        var shown = request;
        var callbacks = CallbacksOf(shown.Zone);
        if (bshowreal)
            AnalyticsMgr.EventShowAds(shown.Name);
        switch (eads)
        {
            case eAdsFinish.Success:
                AddAdsCnt();
                callbacks?.Watched(shown);
                AnalyticsMgr.EventCompAds();
                break;
            case eAdsFinish.Skip:
                callbacks?.Skipped(shown);
                break;
            default:
                callbacks?.Failed(shown);
                if (callbacks is { SaysFailure: true })
                    GameUIMgr.SShowText("msg_failads");
                break;
        }
        Run(SvPostAdsShow(shown, eads));
    }

    static void AddAdsCnt()
    {
        DataMgr.playData.AdsCount += 1;
        DataMgr.dailyData.AdsCnt++;
        AchieveMgr.SReInitItem(Global.COND_AdsCnt);
        DailyQuestMgr.SReInitItem(Global.COND_AdsCntDay);
        AchieveStarterMgr.SAddOneProgress(Global.COND_AdsCnt);
    }

    /// <summary>Reports the result to the server, which counts watched advertisements for missions. The player isn't told of a failure.</summary>
    static IEnumerator SvPostAdsShow(AdRequest shown, eAdsFinish eads)
    {
        if (!Network.IsReachable)
            yield break;
        var rewardType = eads switch
        {
            eAdsFinish.Success when shown.RewType < 0 => Global.TYPE_ADS, // no goods, but watched all the same
            eAdsFinish.Success => shown.RewType,
            eAdsFinish.Skip => -2, // jLogAdsBody writes "SKIP" and "FAIL" for these two
            _ => -1,
        };
        yield return new Request<ErrorCodeMsg>(Global.URL_AdsShow)
        {
            Body = new jLogAdsBody(shown.Network, shown.Name, rewardType, shown.RewCount),
            AsksForNetwork = false,
            FailureTexts = FailureTexts.None,
            IsComplete = reply => reply.code == 0,
        }.Send();
    }
}
