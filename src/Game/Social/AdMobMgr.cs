using Engine;

namespace Game;

/// <summary>
/// The advertising network. It keeps an advertisement loaded for each zone (place in the game), and tells <see cref="AdsMgr"/> how each showing has ended.
/// </summary>
public sealed class AdMobMgr : PersistentMgr<AdMobMgr>
{
    /// <summary>The last of the zones that are numbered from 1 without gaps, and so also how many they are.</summary>
    const int NumberedZones = AdsMgr.ADS_TYPE_CARAVAN_W3;

    /// <summary>The zones that keep an advertisement loaded: 1 to 19, and the four kinds of gifts that fly by.</summary>
    static readonly int[] ZonesWithOwnAd = [.. Enumerable.Range(1, NumberedZones), .. Enumerable.Range(AdsMgr.ADS_TYPE_FLY_GOLD, 4)];

    readonly Dictionary<int, RewardedAd> rewardBasedVideo = [];

    AdsMgr? adsMgr { get => field.Alive(); set; }

    /// <summary>The network is ready.</summary>
    bool B_INIT;

    /// <summary>An advertisement is shown, and its result isn't known yet.</summary>
    bool B_PLAYING;

    /// <summary>The network has reported that the last showing was closed.</summary>
    bool B_CLOSE;

    /// <summary>The network has reported that the last showing has earned its reward.</summary>
    bool B_REWARD;

    /// <summary>Whether the last showing has earned its reward, however it was closed.</summary>
    public static bool IsRewarded() => Instance.B_REWARD;

    /// <summary>Sets the manager that gets the results. Each start of the game screen creates a new one.</summary>
    public void InitAdsMgr(AdsMgr adsmgr)
    {
        adsMgr = adsmgr;
        if (!B_INIT)
            Services.Ads.Start(OnAdsInitialized);
    }

    void OnAdsInitialized(string status)
    {
        Log.Message($"Admob Initialized : {status}");
        B_INIT = true;
        InitRewardVideo();
    }

    /// <summary>Loads all advertisements that aren't ready: those that were shown, have failed, or were never loaded.</summary>
    void InitRewardVideo()
    {
        foreach (var zone in ZonesWithOwnAd)
            if (!IsLoaded(zone))
                LoadAd(zone);
    }

    void LoadAd(int zone)
    {
        // Each kind of gift keeps an advertisement loaded, but for the network all gifts are the same unit.
        var unit = zone >= AdsMgr.ADS_TYPE_FLY_GOLD ? AdsMgr.ADS_TYPE_FLY : zone;
        var ad = Services.Ads.Create($"rewarded{unit}");
        rewardBasedVideo[zone] = ad;
        ad.Happened += OnRewardVideo;
        var canPersonalise = !DataMgr.IsGDPR || DataMgr.IsGDPRAgree;
        (string, string)[] privacy = canPersonalise ? [] : [("npa", "1")];
        ad.Load([("max_ad_content_rating", "T"), .. privacy]); // "T": suitable for teenagers
    }

    bool IsLoaded(int zone) => rewardBasedVideo.GetValueOrDefault(zone) is { IsLoaded: true };

    /// <summary>The zone whose advertisement this one shows. Only <c>ADS_TYPE_ETC</c> has none of its own, and shows that of the gifts.</summary>
    static int AdZoneOf(int zone) => ZonesWithOwnAd.Contains(zone) ? zone : AdsMgr.ADS_TYPE_FLY;

    /// <summary>Whether an advertisement is ready. If not, it is loaded for the next time.</summary>
    public static bool GetAdsAvailable(int itype)
    {
        var zone = AdZoneOf(itype);
        var isReady = Instance.IsLoaded(zone);
        if (!isReady && Instance.B_INIT)
            Instance.LoadAd(zone);
        return isReady;
    }

    public void ShowRewardVideo(int itype)
    {
        if (!GetAdsAvailable(itype))
            return; // can't happen, as AdsMgr has just asked
        (B_PLAYING, B_CLOSE, B_REWARD) = (true, false, false);
        rewardBasedVideo[AdZoneOf(itype)].Show();
    }

    /// <summary>Handles the events of an advertisement. The network may send one twice, and may report the reward after the close.</summary>
    void OnRewardVideo(AdEvent adEvent, string reason)
    {
        if (adEvent is AdEvent.FailedToLoad or AdEvent.FailedToShow)
            Log.Warning($"Admob {adEvent} : {reason}");
        switch (adEvent)
        {
            case AdEvent.FailedToShow:
                B_PLAYING = false;
                adsMgr?.InvokeAdsFinishFail();
                InitRewardVideo(); // otherwise none would be ready at the next request, and the player would get the reward without watching
                break;
            case AdEvent.Rewarded when !B_REWARD:
                (B_REWARD, B_PLAYING) = (true, false);
                adsMgr?.InvokeAdsFinishSucc();
                break;
            case AdEvent.Closed when !B_CLOSE:
                B_CLOSE = true;
                if (B_PLAYING)
                    adsMgr?.InvokeAdsFinishSkip();
                B_PLAYING = false;
                InitRewardVideo();
                break;
        }
    }
}
