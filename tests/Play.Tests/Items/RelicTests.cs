using Desktop;
using Engine;
using Game;

namespace Play.Tests.Items;

class RelicTests : Playing
{
    /// <summary>IDs of the relics with their levels, the number of their slots, shards and diamonds: "3:2 of 1, 65, 1000".</summary>
    static string State
    {
        get
        {
            var relics = DataMgr.iHaveBootyList.Select(id => $"{id}:{DataMgr.bootyDataList[DataMgr.BootyIDToIndex(id)].Level}");
            return $"{string.Join(' ', relics)} of {Player.BootySlot}, {Player.GameArtfPoint}, {Player.GameDia}";
        }
    }

    /// <summary>IDs of the relics that are offered at first. A press on "all_buy" buys the last of them.</summary>
    static readonly int[] Offered = [1, 2, 6, 3];

    /// <param name="buttons">
    /// Keys or texts of buttons, "info" for the picture of the first visible relic, and "back" for the back key. Of the texts, 200 is a price, and 1/5 says how many
    /// advertisements are left.
    /// </param>
    void Press(string buttons)
    {
        foreach (var button in buttons.Split(' '))
            if (button == "back")
                PressBack();
            else if (button == "info")
                Click(Screen.Screens.Tree().OfType<RelicRow>().First(row => row.IsLive).Find<Button>()!);
            else
                Click(button);
    }

    void OfferRelics(int shards = 100) => ChangePlayer(player =>
    {
        player.Play.GameArtfPoint = shards;
        player.Play.GameDia = 1000;
        player.Play.BootySlot = 1;
        player.Play.BootyRefreshAds = 1;
        player.RelicOffers = OffersOf(Offered);
    });

    static jBootyBuyData[] OffersOf(int[] relics)
        => [.. relics.Select((relic, place) => new jBootyBuyData { ID = place, BootyIndex = relic })];

    /// <summary>The server's paths for relics begin with "/data/dungeon".</summary>
    [Test]
    public void Relics_can_be_bought_upgraded_and_sold()
    {
        OfferRelics();
        Screen.GoToBooty();
        foreach (var (buttons, requests, state) in new[]
        {
            ("all_buyrelic info back all_buy all_no", "", " of 1, 100, 1000"),
            ("all_buy all_yes", "/data/dungeon/buy", "3:1 of 1, 69, 1000"),
            ("back all_buy all_ok", "", "3:1 of 1, 69, 1000"), // there is no free slot
            ("back all_lvup", "/data/dungeon/lvup", "3:2 of 1, 65, 1000"),
            ("200 all_cancel", "", "3:2 of 1, 65, 1000"),
            ("200 all_usedia", "/data/dungeon/buyslot", "3:2 of 2, 65, 800"),
            ("all_emptyslot all_buy all_yes back back", "/data/dungeon/buy", "3:2 6:1 of 2, 34, 800"),
            ("info all_sellbooty all_cancel back", "", "3:2 6:1 of 2, 34, 800"),
            ("info all_sellbooty all_usedia", "/data/dungeon/sell", "6:1 of 2, 51, 700"),
        })
        {
            Press(buttons);
            Assert.That((TakeRequests(), State), Is.EqualTo((requests, state)), buttons);
        }
        Assert.That(Texts, Has.Member(LocalizationText.GetText("all_relicefc")), "the sum of their effects is shown above them");
    }

    [Test]
    public void The_question_before_a_purchase_names_the_relic()
    {
        OfferRelics();
        Screen.GoToBooty();
        Press("all_buyrelic all_buy");
        Assert.That(Texts, Has.Some.Matches("^Buy \".+\" for 31 shards"));
    }

    [Test]
    public void New_offers_are_free_or_cost_diamonds_or_an_ad()
    {
        OfferRelics();
        Screen.GoToBooty();
        foreach (var (buttons, requests, adsAndDiamonds) in new[]
        {
            ("all_buyrelic all_free all_no", "", "1, 1000"),
            ("all_free all_yes", "/data/dungeon/changebuyfree", "1, 1000"),
            ("200 all_cancel", "", "1, 1000"),
            ("200 all_usedia", "/data/dungeon/changebuy", "1, 800"),
            ("1/5 all_yes", "/data/dungeon/changebuyads, /data2/log/adsshow", "0, 800"),
        })
        {
            Press(buttons);
            var sortedRequests = string.Join(", ", TakeRequests().Split(", ").Order()); // those of an ad are sent in any order
            Assert.That((sortedRequests, $"{Player.BootyRefreshAds}, {Player.GameDia}"), Is.EqualTo((requests, adsAndDiamonds)), buttons);
            OnServer(player => Assert.That(DataMgr.bootyBuyDataList!.Select(offer => offer.BootyIndex), Is.EqualTo(player.RelicOffers.Select(offer => offer.BootyIndex)), buttons));
        }
        Assert.That((AdButton.Text, AdButton.IsEnabled), Is.EqualTo(("0/5", false)));
    }

    [Test]
    public void New_offers_that_became_free_cost_no_diamonds()
    {
        OfferRelics();
        Screen.GoToBooty();
        Press("all_buyrelic all_free all_yes 200");
        OnServer(player => player.GetOrAddTimer(Global.LT_BOOTY, Global.LT_BOOTY_Refresh).LimitTime = default);
        DataMgr.GetLimitTime(Global.LT_BOOTY, Global.LT_BOOTY_Refresh).LimitTime = default;
        Press("all_usedia");
        Assert.That((TakeRequests(), Player.GameDia), Is.EqualTo(("/data/dungeon/changebuyfree, /data/dungeon/changebuyfree", (BigInteger)1000)));
    }

    /// <param name="others">Number of relics that the player neither has nor is offered.</param>
    [TestCase(0, false)]
    [TestCase(1, true)]
    public void New_offers_cant_be_requested_if_there_are_no_other_relics(int others, bool canRefresh)
    {
        OfferRelics();
        foreach (var relic in DataMgr.bootyDataList.Where(relic => !Offered.Contains(relic.ID)).Skip(others).ToArray())
            GiveRelic(relic.ID);
        Screen.GoToBooty();
        Press("all_buyrelic");
        Assert.That(ShowsText("all_free"), Is.EqualTo(canRefresh));
    }

    /// <param name="missing">Number of relics that the player neither has nor is offered.</param>
    [TestCase(0, "msg_allrelics")]
    [TestCase(1, "msg_emptygears")]
    public void Without_offers_the_player_reads_whether_all_relics_are_found(int missing, string note)
    {
        OfferRelics();
        foreach (var relic in DataMgr.bootyDataList.OrderBy(relic => Offered.Contains(relic.ID)).Skip(missing).ToArray())
            GiveRelic(relic.ID);
        Screen.GoToBooty();
        Press("all_buyrelic");
        Assert.That(ShowsText(note));
    }

    static void GiveRelic(int id) => DataMgr.ChangeRelicLevel(DataMgr.BootyIDToIndex(id), 1);

    /// <summary>The shards come from the mailbox, which opens above the list. Its buttons must then show that they can be paid.</summary>
    /// <param name="buyButton">The key of a button that costs shards.</param>
    /// <param name="way">Buttons that lead there.</param>
    [TestCase("all_lvup")]
    [TestCase("all_buy", "all_buyrelic")]
    public void Buy_buttons_light_up_as_soon_as_the_shards_arrive(string buyButton, params string[] way)
    {
        OfferRelics(shards: 0);
        GiveRelic(6); // so that there is one to upgrade
        OnServer(player => Server.Mailbox.Add(player, Clock.UtcNow, Global.TYPE_ARTF, subType: 0, count: 100, "mailtitle_event"));
        Screen.GoToBooty();
        Array.ForEach(way, Press);
        Assert.That(UiDriver.Find(buyButton)!.Hue, Is.EqualTo(Hue.Slate));
        Screen.GoToMail();
        Press("all_recv back back");
        Assert.That((Player.GameArtfPoint, UiDriver.Find(buyButton)!.Hue), Is.EqualTo(((BigInteger)100, Hue.Gold)));
    }

    /// <summary>The player has played for a month in a version without relics of six stars.</summary>
    [Test]
    public void After_all_other_relics_are_maxed_those_of_six_stars_can_be_bought()
    {
        ChangePlayer(player =>
        {
            player.Relics = [.. DataMgr.bootyDataList.Where(relic => relic.BaseStar < 6).Select(relic => new jBootyData { ID = relic.ID, Level = 20 })];
            player.RelicOffers = OffersOf([-1, -1, -1, -1]); // no relic was left to offer
            (player.Play.BootySlot, player.Play.GameDia, player.Play.GameArtfPoint) = (player.Relics.Length, 1000, 12_000_000_000);
        });
        Screen.GoToBooty();
        BootyMgr.SMoveToLast();
        Press("200 all_usedia"); // buys a slot
        Press("all_buyrelic all_free all_yes"); // asks for new offers
        Press("all_buy all_yes back back");
        var found = DataMgr.bootyDataList.Single(relic => relic.Level == 1);
        BootyMgr.SMoveToLast();
        Press("all_lvup");
        var price = DataMgr.CalcBootyPrice(ibasestar: 6, ilevel: 0) + DataMgr.CalcBootyPrice(ibasestar: 6, ilevel: 1);
        Assert.That((found.BaseStar, found.Level, Player.GameArtfPoint), Is.EqualTo((6, 2, 12_000_000_000 - price)));
    }

    [Test]
    public void The_list_opens_at_the_first_relic_that_can_be_raised()
    {
        var last = DataMgr.bootyDataList[^1];
        ChangePlayer(player =>
        {
            player.Relics = [.. DataMgr.bootyDataList.Select(relic => new jBootyData { ID = relic.ID, Level = relic == last ? 1 : 20 })];
            (player.Play.BootySlot, player.Play.GameArtfPoint) = (player.Relics.Length, 12_000_000_000);
        });
        Screen.GoToBooty();
        Press("all_lvup");
        Assert.That(DataMgr.bootyDataList[^1].Level, Is.EqualTo(2));
    }

    [Test]
    public void The_next_ad_is_available_only_after_a_pause()
    {
        OfferRelics();
        Player.BootyRefreshAds = 3;
        OnServer(player => player.Play.BootyRefreshAds = 3);
        Screen.GoToBooty();
        Press("all_buyrelic 3/5 all_yes back all_buyrelic");
        Assert.That(AdButton.IsEnabled, Is.False, "reopening the offers doesn't end the pause");
        Until(() => AdButton.IsEnabled);
    }

    /// <summary>The button that brings new offers for an advertisement.</summary>
    Button AdButton => Screen.goPanelBootyBuy.Tree().OfType<Button>().Single(button => button.IsLive && button.Text.EndsWith("/5"));

    [Test]
    public void Offers_that_changed_behind_the_question_arent_bought()
    {
        OfferRelics();
        Screen.GoToBooty();
        Press("all_buyrelic all_buy");
        var others = OffersOf([4, 5, 7, 8]);
        OnServer(player => player.RelicOffers = others);
        DataMgr.LoadBootyBuyData(others);
        Press("all_yes");
        Assert.That((TakeRequests(), State), Is.EqualTo(("", " of 1, 100, 1000")));
    }

    [Test]
    public void A_relic_received_by_mail_is_no_longer_offered()
    {
        OfferRelics();
        Screen.GoToBooty();
        Press("all_buyrelic");
        var received = Offered[^1];
        OnServer(player => Server.Relics.Add(player, Server.MasterData.Relics[received]));
        BootyMgr.GetNewBooty(DataMgr.BootyIDToIndex(received));
        Press("back back");
        Press("info all_sellbooty all_usedia"); // sells the relic
        Press("all_buyrelic");
        Assert.That(State, Does.StartWith(" of 1"));
        Assert.That(Screen.goPanelBootyBuy.Tree().OfType<RelicRow>().Count(row => row.Active), Is.EqualTo(Offered.Length - 1), "the relic isn't offered again after it was sold");
    }

    [Test]
    public void Refused_and_lost_requests_change_nothing()
    {
        OfferRelics(shards: 40);
        OnServer(player => (player.Play.GameArtfPoint, player.Play.GameDia) = (0, 0)); // so the server refuses what the game takes for affordable
        Screen.GoToBooty();
        Press("all_buyrelic all_buy all_yes all_ok");
        StopServer();
        Press("all_buy all_yes"); // buys a relic
        Press("all_free all_yes back"); // asks for new offers
        Press("200 all_usedia"); // buys a slot
        Assert.That(State, Is.EqualTo(" of 1, 40, 1000"));
        Assert.That(Messages, Is.EqualTo(new[] { "msg_networknst", "msg_network", "msg_network" }.Select(LocalizationText.GetText)), "the last two requests weren't sent, as the first has no reply yet");
    }
}
