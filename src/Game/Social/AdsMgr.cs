using System.Collections;
using Engine;

namespace Game;

public enum eAdsFinish { Fail, Skip, Success }

/// <summary>
/// Rewarded advertisements, one at a time. A feature says what it would like to pay for, and grants that itself when it hears that the
/// player has watched; who hears it stands in <see cref="EarsOf"/>.
/// </summary>
public partial class AdsMgr : Node, IScreenMgr
{
    /// <summary>The only network that plays any.</summary>
    public const int AD_AdMob = 0;

    /// <summary>A reward told after the close still counts, if it comes within this time.</summary>
    const float ResultDelay = 0.3f;

    /// <summary>What was asked for, as told by who asked.</summary>
    readonly record struct Film(int Network, int Zone, string Name, int RewType, string RewCount, int Index1, int Index2);

    Film film;

    /// <summary>None is there, and a dialog offers the reward all the same.</summary>
    bool isOffered;

    /// <summary>Held from the click until the outcome is there; then the next may be asked for.</summary>
    CoverMgr.Hold goCoverAds;

    public static AdsMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>Also in the first frames after one: whoever watches isn't away.</summary>
    public static bool B_ADS_PLAY => curMgr is { } ads && ads.goCoverAds != default;

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SInit() => curMgr?.Init();

    /// <param name="itype">What it pays for.</param>
    /// <param name="zonename">Its place in the game, for the reports.</param>
    /// <param name="igetrewtype">The goods, and as a text how many, also for the reports.</param>
    public static void SShowRewardAds(int adstype, int itype, string zonename, int igetrewtype, string strgetrewcnt, int irewindex1, int irewindex2)
        => curMgr?.ShowRewardAds(adstype, itype, zonename, igetrewtype, strgetrewcnt, irewindex1, irewindex2);

    /// <summary>Whether one can be shown now.</summary>
    public static bool GetAdsAvailable(int adstype, int izonetype) => Network.IsReachable && adstype == AD_AdMob && AdMobMgr.GetAdsAvailable(izonetype);

    protected override void OnCreated() => curMgr = this;

    void Init() => AdMobMgr.Instance.InitAdsMgr(this);

    void ShowRewardAds(int adstype, int itype, string zonename, int igetrewtype, string strgetrewcnt, int irewindex1, int irewindex2)
    {
        if (goCoverAds != default || isOffered)
            return;
        film = new(adstype, itype, zonename, igetrewtype, strgetrewcnt, irewindex1, irewindex2);
        if (!Network.IsReachable)
        {
            OnAdsFinished(eAdsFinish.Fail, false);
            Say("msg_checknetwork");
        }
        else if (!Purse.IsSettled())
            OnAdsFinished(eAdsFinish.Skip, false); // he has read why
        else if (!GetAdsAvailable(adstype, itype))
        {
            isOffered = true;
            Say("msg_failadsrecv", OnAdsFinishedSucc);
        }
        else
        {
            ConnectDBMgr.UpdateDataAndTime();
            goCoverAds = CoverMgr.Take();
            SettingsMgr.SMasterSoundOff();
            AdMobMgr.Instance.ShowRewardVideo(itype);
        }
    }

    /// <summary>When all dialogs are closed at once, nobody answers the offer. Who asked must hear of it, or would wait for ever.</summary>
    protected override void OnFrame()
    {
        if (isOffered && GameUIMgr.curMgr is { IsDialogOpen: false })
            OnAdsFinished(eAdsFinish.Skip, false);
    }

    /// <summary>The network tells how it ended. The game hears it a moment later, between its frames' other events.</summary>
    public void InvokeAdsFinishSucc() => Later(OnAdsFinishedSucc, ResultDelay);
    public void InvokeAdsFinishSkip() => Later(OnAdsFinishedSkip, ResultDelay);
    public void InvokeAdsFinishFail() => Later(OnAdsFinishedFail, ResultDelay);

    void OnAdsFinishedSucc() => OnAdsFinished(eAdsFinish.Success, true);
    void OnAdsFinishedFail() => OnAdsFinished(eAdsFinish.Fail, true);

    void OnAdsFinishedSkip()
    {
        if (!AdMobMgr.IsRewarded())
            OnAdsFinished(eAdsFinish.Skip, true);
    }

    /// <param name="bshowreal">A network was asked for it.</param>
    void OnAdsFinished(eAdsFinish eads, bool bshowreal)
    {
        // First of all, so that a feature that fails in its turn leaves nothing covered or mute, and may ask for the next.
        goCoverAds.Release();
        (goCoverAds, isOffered) = (default, false);
        SettingsMgr.SMasterSoundOn();

        var (shown, ears) = (film, EarsOf(film.Zone));
        if (bshowreal)
            AnalyticsMgr.EventShowAds(shown.Name);
        switch (eads)
        {
            case eAdsFinish.Success:
                AddAdsCnt();
                ears?.Watched(shown);
                AnalyticsMgr.EventCompAds();
                break;
            case eAdsFinish.Skip:
                ears?.Skipped(shown);
                break;
            default:
                ears?.Failed(shown);
                if (ears is { SaysFailure: true })
                    Say("msg_failads");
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

    static void Say(string key, Action? then = null) => GameUIMgr.SOpenPopup1Button(LocalizationText.GetText(key), action: then);

    /// <summary>The server counts what was watched for its missions. The player needn't hear of it.</summary>
    static IEnumerator SvPostAdsShow(Film shown, eAdsFinish eads)
    {
        if (Network.IsReachable)
            yield return new Request<ErrorCodeMsg>(Global.URL_AdsShow)
            {
                Body = new jLogAdsBody(shown.Network, shown.Name, eads switch
                {
                    eAdsFinish.Success => shown.RewType >= 0 ? shown.RewType : Global.TYPE_ADS, // no goods, but watched all the same
                    eAdsFinish.Skip => -2,
                    _ => -1,
                }, shown.RewCount),
                AsksForNetwork = false,
                Words = RequestWords.None,
                IsComplete = reply => reply.code == 0,
            }.Send();
    }
}
