using Engine;
using Game;

namespace Play.Tests.Social;

/// <summary>Rewards for advertisements, however these end. The large gift has four boxes, the small one two.</summary>
class AdTests : Playing
{
    int adsShown, boxes;

    [SetUp]
    public void CatchGift()
    {
        adsShown = 0;
        foreach (var row in DataMgr.curioDataList)
            row.RewRate = row.RewType == Global.TYPE_EBOX ? 1 : 0;
        Click("goto_battle");
        NextGift();
    }

    void NextGift()
    {
        Until(() => FlyRewMgr.curMgr!.goBtnCurio.Active);
        Click(FlyRewMgr.curMgr!.goBtnCurio);
        boxes = DataMgr.GetHaveEBox();
        _ = NewRequests;
    }

    [TearDown]
    public void Restore()
    {
        (LocalAds.Screen, Services.Ads) = (null, new LocalAds());
        Network.IsReachable = true;
    }

    void SetAdEnd(AdEnd end, Action? meanwhile = null) => LocalAds.Screen = ended =>
    {
        adsShown++;
        meanwhile?.Invoke();
        ended(end);
    };

    /// <summary>The player's rewards, the open windows, and whether input is still covered.</summary>
    string Now => $"{adsShown} films, {DataMgr.GetHaveEBox() - boxes} boxes, {DataMgr.dailyData.AdsCnt} counted: {Opened}{(CoverMgr.IsCoverOn() || World.IsPaused ? " covered" : "")}";

    const string Offer = "goPopupFlyRew", Taken = "goPopupFlyRewGet", Dialog = "QzPp1Button";
    const string Reported = "/data2/log/adsshow";

    [TestCase(AdEnd.Watched, $"1 films, 4 boxes, 1 counted: {Taken}", $"/data2/curio/rewget, {Reported}")]
    [TestCase(AdEnd.ClosedEarly, $"1 films, 0 boxes, 0 counted: {Offer}", Reported)]
    [TestCase(AdEnd.Failed, $"1 films, 0 boxes, 0 counted: {Offer} {Dialog}", Reported)]
    public void A_watched_ad_pays_once(AdEnd end, string expected, string asked)
    {
        SetAdEnd(end);
        Click("all_ads");
        Assert.That((Now, string.Join(", ", NewRequests.Split(", ").Where(path => path.StartsWith("/data2/")).Order())), Is.EqualTo((expected, asked)));
        if (end == AdEnd.Watched)
            return;
        if (end == AdEnd.Failed)
            Click("all_ok");
        SetAdEnd(AdEnd.Watched);
        var button = Screen.goPopupFlyRew.Window.btnPpFlyAds;
        Assert.That(button.IsEnabled, Is.False, "the button has a cooldown");
        Until(() => button.IsEnabled);
        Click("all_ads");
        Assert.That(Now, Is.EqualTo($"2 films, 4 boxes, 1 counted: {Taken}"));
    }

    [Test]
    public void After_an_ad_closed_early_the_small_gift_can_be_taken()
    {
        SetAdEnd(AdEnd.ClosedEarly);
        Click("all_ads");
        Click("all_get");
        Assert.That(Now, Is.EqualTo($"1 films, 2 boxes, 0 counted: {Taken}"));
    }

    [Test]
    public void An_ad_doesnt_shorten_a_speed_burst()
    {
        UseTimeMgr.curMgr!.SetBoostTime(Global.STYPE_BOOST_Accel5, TimeUtils.DT_Now.AddMinutes(5), bads: false);
        SetAdEnd(AdEnd.Watched, () => Newcomer.PutAside(TimeSpan.FromMinutes(2), isPausedFirst: true));
        Click("all_ads");
        Assert.That((UseTimeMgr.curMgr.GetLimitTimeSpdLevel() - TimeUtils.DT_Now).TotalMinutes, Is.EqualTo(5).Within(0.3));
    }

    [Test]
    public void A_second_click_does_nothing()
    {
        SetAdEnd(AdEnd.Watched);
        Screen.OkPopupFlyRew();
        Screen.OkPopupFlyRew();
        Input.Tap(Screen.goPopupFlyRew.Window.btnPpFlyAds);
        PressBack();
        Until(() => !CoverMgr.IsCoverOn() && !WebRequest.IsAnyOpen);
        Assert.That(Now, Is.EqualTo($"1 films, 4 boxes, 1 counted: {Taken}"));
    }

    [Test]
    public void A_network_loss_during_an_ad_delays_the_reward()
    {
        SetAdEnd(AdEnd.Watched, () => Network.IsReachable = false);
        Input.Tap(Screen.goPopupFlyRew.Window.btnPpFlyAds);
        World.RunFrames(60);
        Assert.That(DataMgr.GetHaveEBox(), Is.EqualTo(boxes));
        Network.IsReachable = true;
        Until(() => !CoverMgr.IsCoverOn());
        Assert.That(Now, Is.EqualTo($"1 films, 4 boxes, 1 counted: {Taken}"));
    }

    [Test]
    public void Watched_ads_without_goods_count_for_missions()
    {
        foreach (var end in Enum.GetValues<AdEnd>())
        {
            SetAdEnd(end);
            AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_DG_JOIN, AdsMgr.ZN_DG_JOIN, Global.TYPE_NONE, "1", 0, 0);
            Until(() => !CoverMgr.IsCoverOn() && !WebRequest.IsAnyOpen);
        }
        OnServer(player => Assert.That((player.Counts[Global.COND_AdsCnt], DataMgr.dailyData.AdsCnt), Is.EqualTo((1, 1))));
    }

    [Test]
    public void Without_a_network_no_ad_opens_and_no_cover_stays()
    {
        SetAdEnd(AdEnd.Watched);
        Network.IsReachable = false;
        Click("all_ads");
        Assert.That((Now, NewRequests), Is.EqualTo(($"0 films, 0 boxes, 0 counted: {Offer} {Dialog} {Dialog}", "")));
    }

    /// <summary>If no advertisement is available, the player still gets the reward when he accepts, but not when he closes the question.</summary>
    [TestCase(true, $"0 films, 4 boxes, 1 counted: {Taken}")]
    [TestCase(false, "0 films, 0 boxes, 0 counted: ")]
    public void The_substitute_for_a_missing_ad_is_paid_once(bool isTaken, string expected)
    {
        Services.Ads = new NoAds();
        AdMobMgr.Instance.Remove();
        AdMobMgr.Instance.InitAdsMgr(AdsMgr.curMgr!);
        for (var round = 0; round < (isTaken ? 1 : 2); round++)
        {
            Click("all_ads");
            Screen.OkPopupFlyRew();
            Assert.That(Now, Is.EqualTo($"0 films, 0 boxes, 0 counted: {Offer} {Dialog}"));
            if (isTaken)
                Click("all_ok");
            else
                Screen.CloseAllPopup();
            World.RunFrames(2);
            Assert.That(Now, Is.EqualTo(expected));
            if (!isTaken && round == 0)
                NextGift();
        }
    }

    sealed class NoAds : IAds
    {
        public void Start(Action<string> ready) => ready("none");
        public RewardedAd Create(string unit) => new Ad();

        sealed class Ad : RewardedAd
        {
            public override void Load(params IEnumerable<(string Name, string Value)> options) => Raise(AdEvent.FailedToLoad, "none");
            public override void Show() => Raise(AdEvent.FailedToShow);
        }
    }
}
