/*
 * Plays the offer of a flying gift through the ways an advertisement can end and compares the
 * outcome with one line of text. The setup fixes what gifts contain, opens an offer and notes how
 * many boxes the player has. A test then chooses the ending with SetAdEnd or replaces the
 * advertising service, presses the button and reads State. The service and the network switch
 * outlast a test, so the teardown puts both back.
 */
using Engine;
using Game;

namespace Play.Tests.Social;

/// <summary>Rewards for advertisements, however these end. The large gift has four boxes, the small one two.</summary>
class AdTests : Playing
{
    /// <summary>
    /// Baseline for State, taken anew for each opened gift, so that the boxes of a second offer
    /// count from zero again.
    /// </summary>
    int boxesBefore;

    /// <summary>
    /// With a rate of 1 for boxes and 0 for the rest, the content of a gift isn't left to chance,
    /// and the tests can expect exact numbers.
    /// </summary>
    [SetUp]
    public void OpenFirstGift()
    {
        foreach (var gift in DataMgr.curioDataList)
            gift.RewRate = gift.RewType == Global.TYPE_EBOX ? 1 : 0; // all gifts hold gear boxes
        Click("goto_battle");
        OpenNextGift();
    }

    /// <summary>Waits for a gift that flies by, and opens its offer.</summary>
    void OpenNextGift()
    {
        Until(() => FlyRewMgr.curMgr!.goBtnCurio.Active);
        Click(FlyRewMgr.curMgr!.goBtnCurio);
        boxesBefore = DataMgr.GetHaveEBox();
        ForgetRequests();
    }

    [TearDown]
    public void Restore()
    {
        Services.Ads = new LocalAds();
        Network.IsReachable = true;
    }

    /// <summary>The advertisements shown, the rewards, the open windows, and whether the game is still blocked.</summary>
    string State
    {
        get
        {
            // The word is added only while a cover or the pause remains, so an expected text
            // without it also demands that the game runs on.
            var isBlocked = CoverMgr.IsCoverOn() || World.IsPaused;
            return $"{AdsShown} shown, {DataMgr.GetHaveEBox() - boxesBefore} boxes, {DataMgr.dailyData.AdsCnt} counted: {ShownPopups}{(isBlocked ? " blocked" : "")}";
        }
    }

    /// <summary>Names of the windows with the offer and with the reward, and of a message.</summary>
    const string Offer = "goPopupFlyRew", Reward = "goPopupFlyRewGet", Dialog = "QzPp1Button";
    const string Reported = "/data2/log/adsshow";

    [TestCase(AdEnd.Watched, $"1 shown, 4 boxes, 1 counted: {Reward}", $"/data2/curio/rewget, {Reported}")]
    [TestCase(AdEnd.ClosedEarly, $"1 shown, 0 boxes, 0 counted: {Offer}", Reported)]
    [TestCase(AdEnd.Failed, $"1 shown, 0 boxes, 0 counted: {Offer} {Dialog}", Reported)]
    public void A_watched_ad_pays_once(AdEnd end, string state, string requests)
    {
        SetAdEnd(end);
        Click("all_ads");
        // Sorted, because the expected paths are written in alphabetical order and the order of
        // sending doesn't matter here.
        var sent = TakeRequests().Split(", ").Where(path => path.StartsWith("/data2/")).Order();
        Assert.That((State, string.Join(", ", sent)), Is.EqualTo((state, requests)));
        if (end == AdEnd.Watched)
            return;
        if (end == AdEnd.Failed)
            Click("all_ok");
        SetAdEnd(AdEnd.Watched);
        var button = Screen.goPopupFlyRew.Window.btnPpFlyAds;
        Assert.That(button.IsEnabled, Is.False, "the button has a cooldown");
        Until(() => button.IsEnabled);
        Click("all_ads");
        // Both attempts are in the first number, but only the second paid: 0 + 4 boxes, 0 + 1
        // counted.
        Assert.That(State, Is.EqualTo($"2 shown, 4 boxes, 1 counted: {Reward}"));
    }

    [Test]
    public void After_an_ad_closed_early_the_small_gift_can_be_taken()
    {
        SetAdEnd(AdEnd.ClosedEarly);
        Click("all_ads");
        Click("all_get");
        Assert.That(State, Is.EqualTo($"1 shown, 2 boxes, 0 counted: {Reward}"));
    }

    [Test]
    public void An_ad_doesnt_shorten_a_speed_burst()
    {
        UseTimeMgr.curMgr!.SetBoostTime(Global.STYPE_BOOST_Accel5, TimeUtils.DT_Now.AddMinutes(5), bads: false);
        SetAdEnd(AdEnd.Watched, () => Newcomer.PutAside(TimeSpan.FromMinutes(2), isPausedFirst: true));
        Click("all_ads");
        // Two minutes pass during the advertisement. If the burst lost them, about 3 of its 5
        // would remain, far outside the tolerance of 0.3 minutes, which is 18 seconds.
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
        UntilIdle();
        // A second payment would show here as 8 boxes or 2 counted.
        Assert.That(State, Is.EqualTo($"1 shown, 4 boxes, 1 counted: {Reward}"));
    }

    [Test]
    public void A_network_loss_during_an_ad_delays_the_reward()
    {
        SetAdEnd(AdEnd.Watched, () => Network.IsReachable = false);
        Input.Tap(Screen.goPopupFlyRew.Window.btnPpFlyAds);
        World.RunFrames(2 * World.FrameRate);
        // After two seconds the boxes are still missing, because the network went away during the
        // advertisement. They arrive once it is back and the cover has gone.
        Assert.That(DataMgr.GetHaveEBox(), Is.EqualTo(boxesBefore));
        Network.IsReachable = true;
        Until(() => !CoverMgr.IsCoverOn());
        Assert.That(State, Is.EqualTo($"1 shown, 4 boxes, 1 counted: {Reward}"));
    }

    [Test]
    public void Watched_ads_without_goods_count_for_missions()
    {
        foreach (var end in Enum.GetValues<AdEnd>())
        {
            SetAdEnd(end);
            AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_DG_JOIN, AdsMgr.ZN_DG_JOIN, igetrewtype: Global.TYPE_NONE, strgetrewcnt: "1");
            UntilIdle();
        }
        // Each ending was played once, but only the watched one counts, on the server as well as
        // in the game's own data.
        OnServer(player => Assert.That((player.Counts[Global.COND_AdsCnt], DataMgr.dailyData.AdsCnt), Is.EqualTo((1, 1))));
    }

    [Test]
    public void Without_a_network_no_ad_opens_and_no_cover_stays()
    {
        SetAdEnd(AdEnd.Watched);
        Network.IsReachable = false;
        Click("all_ads");
        Assert.That((State, TakeRequests()), Is.EqualTo(($"0 shown, 0 boxes, 0 counted: {Offer} {Dialog} {Dialog}", "")), "one dialog names the reason, the other says that no advertisement was loaded");
    }

    /// <summary>If no advertisement is available, the player still gets the reward when he accepts, but not when he closes the question.</summary>
    [TestCase(true, $"0 shown, 4 boxes, 1 counted: {Reward}")]
    [TestCase(false, "0 shown, 0 boxes, 0 counted: ")]
    public void The_substitute_for_a_missing_ad_is_paid_once(bool isAccepted, string state)
    {
        Services.Ads = new NoAds();
        AdMobMgr.Instance.Remove(); // the next Instance is a new one, which uses NoAds
        AdMobMgr.Instance.InitAdsMgr(AdsMgr.curMgr!);
        AskAndAnswer();
        // An accepted substitute is paid and counted, so a second round would no longer match the
        // expected totals.
        if (isAccepted)
            return;
        OpenNextGift(); // a closed question must not block the advertisement of the next gift
        AskAndAnswer();

        void AskAndAnswer()
        {
            Click("all_ads");
            Screen.OkPopupFlyRew(); // a second press
            // One message despite two presses; a second one would add its name to the list again.
            Assert.That(State, Is.EqualTo($"0 shown, 0 boxes, 0 counted: {Offer} {Dialog}"));
            if (isAccepted)
                Click("all_ok");
            else
                Screen.CloseAllPopup();
            World.RunFrames(2);
            Assert.That(State, Is.EqualTo(state));
        }
    }

    /// <summary>
    /// Reports itself ready at once, but its advertisements fail both to load and to show. The
    /// events are raised inside the calls, so no time passes before a failure is known.
    /// </summary>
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
