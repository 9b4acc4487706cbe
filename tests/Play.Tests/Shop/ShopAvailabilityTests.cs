using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>What the shop says when something can't be bought, and how it becomes available again.</summary>
class ShopAvailabilityTests : Shopping
{
    /// <summary>IDs of the packs of each week: free, and for an advertisement.</summary>
    const int WeeklyGift = 201, WeeklyPackForAd = 202;

    /// <summary>Whether the screen shows the part of the shop with diamonds, recognised by one of its products.</summary>
    static bool ShowsDiamondShop => ShowsText("shopname20");

    /// <param name="answer">The button that confirms the purchase; empty if the game refuses it before.</param>
    /// <param name="refusal">The error with which the server refuses the purchase; none if no request reaches it.</param>
    [TestCase("poor", GoldChest, "", "msg_nodia", eErrorCode.NONE)]
    [TestCase("poor on the server", GoldChest, "all_buy", "msg_nodia", eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY)]
    [TestCase("offline", GoldChest, "", "msg_checknetwork", eErrorCode.NONE)]
    [TestCase("bought elsewhere", DailyPack, "all_usedia", "error_nobuy", eErrorCode.ERROR_503_DISCREPANT_DETAIL)]
    [TestCase("over", RunningDeal, "all_usedia", "error_nobuyshop", eErrorCode.ERROR_503_END_OF_SALE_PRODUCT)]
    [TestCase("dead server", GoldChest, "all_buy", "msg_networknst", eErrorCode.NONE)]
    public void A_failed_purchase_costs_nothing(string obstacle, int id, string answer, string message, eErrorCode refusal)
    {
        var button = BuyButtonOf(id);
        Settle();
        var before = Holdings;
        switch (obstacle)
        {
            case "poor":
                Player.GameDia = 99; // one too few
                before = Holdings;
                break;
            case "poor on the server":
                OnServer(player => player.Play.GameDia = 99); // one too few
                break;
            case "offline":
                Network.IsReachable = false;
                break;
            case "bought elsewhere" or "over":
                // In both cases the daily pack was bought on another device: its button shows below whether the game has loaded the shop again.
                OnServer(player =>
                {
                    player.Shop.Single(product => product.ID == DailyPack).BuyCount = 1;
                    player.Deals = [];
                });
                break;
            case "dead server":
                StopServer();
                break;
        }
        Click(button);
        if (answer != "")
            Click(answer);
        Assert.That(Messages.Concat(Texts), Does.Contain(LocalizationText.GetText(message)));
        Network.IsReachable = true;
        if (obstacle == "dead server")
        {
            Assert.That((ShopMgr.SbLoading, button.IsEnabled), Is.EqualTo((false, true)));
            return;
        }
        var purchase = TakeRequests().Split(", ").SingleOrDefault(path => path.Contains("itembuy"), "");
        var expectedPurchase = refusal == eErrorCode.NONE ? "" : $"/data/shop/itembuy {(int)refusal}";
        Assert.That((purchase, ChangesSince(before)), Is.EqualTo((expectedPurchase, "")));
        if (message == "msg_nodia")
        {
            Click("all_buydia");
            Assert.That(ShowsDiamondShop, "the button leads to the part of the shop with diamonds");
        }
        else if (refusal != eErrorCode.NONE)
            Assert.That(BuyButtonOf(DailyPack).IsEnabled, Is.False, "the shop now shows the server's state");
    }

    [TestCase(DailyPack)]
    [TestCase(SevenDayPack)]
    [TestCase(RunningDeal)]
    public void No_popup_covers_the_shop_after_buying_more_diamonds_was_chosen(int id)
    {
        Player.GameDia = 0;
        Click(BuyButtonOf(id));
        Click("all_buydia");
        Assert.That((ShownPopups, ShowsDiamondShop), Is.EqualTo(("", true)));
    }

    /// <summary>Waits until the requests of the opened shop are answered and its windows stand still.</summary>
    static void Settle()
    {
        UntilIdle();
        World.RunFrames(20);
    }

    [Test]
    public void A_double_click_buys_once_and_the_back_key_nothing()
    {
        var before = Holdings;
        Click(BuyButtonOf(GoldChest));
        PressBack();
        Assert.That((ShownPopups, ChangesSince(before)), Is.EqualTo(("", "")));
        var giftButton = BuyButtonOf(DailyGift);
        Settle();
        Input.Tap(giftButton);
        Input.Tap(giftButton);
        World.RunFrames(10);
        Settle();
        Assert.That((TakeRequests().Split(", ").Count(path => path.Contains("itembuy")), ChangesSince(before)), Is.EqualTo((1, "mails 2")));
    }

    /// <summary>The amount of gold depends on the stage, and stages with a boss count double. The fight goes on while the player reads.</summary>
    [Test]
    public void Bought_gold_is_the_amount_that_was_shown()
    {
        SetStage(100);
        var (goldBefore, goldShown) = (Player.GameGold, DataMgr.GetShopGold(Product(GoldChest).ItemCount[0]));
        Click(BuyButtonOf(GoldChest));
        SetStage(101);
        Click("all_buy");
        Assert.That(Player.GameGold - goldBefore, Is.EqualTo(goldShown));

        static void SetStage(long stage)
        {
            Player.Stage = stage;
            DataMgr.CalcCurGold(stage);
        }
    }

    /// <summary>A faster boost ends the one that runs, so the player is asked first.</summary>
    [TestCase("all_no", "")]
    [TestCase("all_yes", "diamonds -100, boost 1 60")]
    public void Replacing_a_running_boost_needs_a_confirmation(string answer, string changes)
    {
        Buy(BoostForAd);
        var before = Holdings;
        Buy(Boost, "all_buy", answer);
        Assert.That(ShowsText("msg_confirmoverwrite"), Is.False, "the question is closed");
        Assert.That(ChangesSince(before).Replace("boost 0 -30, ", ""), Is.EqualTo(changes)); // the end of the first boost isn't what is tested
    }

    [Test]
    public void A_bought_helper_for_errands_starts_at_once()
    {
        QuestMgr.curMgr!.LvUpForce(0);
        var helper = DataMgr.shopDataWList.SelectMany(tab => tab)
            .First(product => product is { ItemType: Global.TYPE_SPECIAL, SubType: Global.STYPE_SPECIAL_Quest });
        Buy(helper.ID, "all_buy");
        var gold = Player.GameGold;
        PassSeconds(70); // at first the helper ends an errand each minute
        Assert.That(Player.GameGold, Is.GreaterThan(gold));
    }

    /// <summary>An advertisement that was closed early blocks products with a waiting time for ten seconds, and all others not at all.</summary>
    [TestCase(GoldForAd, false)]
    [TestCase(DailyPackForAd, true)]
    public void An_ad_closed_early_doesnt_use_up_the_product(int id, bool isAvailableAtOnce)
    {
        SetAdEnd(AdEnd.ClosedEarly);
        Buy(id);
        Assert.That(BuyButtonOf(id).IsEnabled, Is.EqualTo(isAvailableAtOnce));
        SetAdEnd(AdEnd.Watched);
        PassSeconds(11);
        Buy(id);
        Assert.That(Product(id).BuyCount, Is.EqualTo(1));
    }

    /// <summary>Three can be bought, then the product has a cooldown of a day.</summary>
    [Test]
    public void A_product_on_cooldown_counts_down_and_comes_back()
    {
        const int Ticket = 10;
        for (var i = 0; i < 3; i++)
            Buy(Ticket, "all_buy");
        var button = BuyButtonOf(Ticket);
        var cooldown = StringMgr.GetTimeString(DataMgr.GetLimitTime(Global.LT_SHOP, Ticket).LimitTime);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((false, cooldown)));
        TimeUtils.SetNetworkTime(TimeUtils.DT_Now.AddHours(25)); // the cooldown is over
        PassSeconds(1);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((true, "180")));
    }

    /// <summary>Each pack can be bought once. A countdown would wrongly promise the weekly pack for tomorrow.</summary>
    /// <param name="caption">The text in place of the price.</param>
    [TestCase(DailyGift, "all_getted")]
    [TestCase(WeeklyPackForAd, "all_getted")]
    [TestCase(DailyPack, "all_buycomp", "all_usedia")]
    public void A_bought_pack_cant_be_bought_again(int id, string caption, params string[] answers)
    {
        Buy(id, answers);
        var button = BuyButtonOf(id);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((false, LocalizationText.GetText(caption))));
    }

    /// <summary>Shards can only be spent on relics. The products raise the number of shards that the player gets: for a while, for good, and in a pack.</summary>
    [TestCase(8)]
    [TestCase(31)]
    [TestCase(41)]
    public void Shards_arent_sold_when_all_relics_are_maxed(int id)
    {
        foreach (var relic in DataMgr.bootyDataList)
            DataMgr.ChangeRelicLevel(DataMgr.BootyIDToIndex(relic.ID), DataMgr.constData.I_BootyMaxLevel);
        var button = BuyButtonOf(id);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((false, LocalizationText.GetText("all_buycant"))));
    }

    /// <summary>The burst lasts seconds. Only the offer over the battle has to wait for its end; a boost bought meanwhile shows its own time.</summary>
    [Test]
    public void A_speed_burst_doesnt_block_buying_a_boost()
    {
        var boostButton = BuyButtonOf(BoostForAd);
        UseTimeMgr.curMgr!.SetBoostTime(Global.STYPE_BOOST_Accel5, TimeUtils.DT_Now.AddSeconds(20), bads: false);
        PassSeconds(1);
        Assert.That((boostButton.IsEnabled, World.Root.Tree().OfType<BattleOffer>().First().IsAvailable), Is.EqualTo((true, false)));
        Buy(BoostForAd);
        PassSeconds(1);
        Assert.That(BuyButtonOf(BoostForAd).Price.Text, Does.Match("^00:[23]"), "the boost shows its own half an hour");
    }

    /// <summary>Free goods are marked on the banner and on the tab where they are.</summary>
    [Test]
    public void Badges_mark_free_products()
    {
        Assert.That(Badges, Is.EqualTo((true, true, true)));
        Buy(DailyGift);
        Assert.That(Badges, Is.EqualTo((true, false, true)));
        Buy(WeeklyGift);
        Assert.That(Badges, Is.EqualTo((false, false, false)));
        MoveClock(Clock.UtcNow.AddDays(1));
        CheckDay();
        Assert.That((Badges.Banner, Badges.Day), Is.EqualTo((true, true)));
    }

    /// <summary>Whether the banner that leads to the packs, and the tabs of daily and weekly ones, have a badge.</summary>
    (bool Banner, bool Day, bool Week) Badges
    {
        get
        {
            Screen.GoToShopItem();
            Screen.GoToSpShopDay();
            World.RunFrames(2);
            var tabs = Screen.goPopupSpPack.Window.Tabs;
            return (HasBadge(Banners[0]), HasBadge(tabs[0]), HasBadge(tabs[1]));

            static bool HasBadge(Node node) => node.Find<Badge>()!.Active;
        }
    }

    /// <summary>Swipes over the banners: too short, to the next, far, and beyond the last.</summary>
    [TestCase(-170, 0)]
    [TestCase(-200, 1)]
    [TestCase(-400, 1)]
    [TestCase(300, 0)]
    public void A_swipe_opens_the_next_tab(float distance, int tab)
    {
        Screen.GoToShopItem();
        World.RunFrames(2);
        Settle();
        Swipe(distance);
        var tabs = Screen.MenuPanels[GameUIMgr.Menu_Shop].Tree().OfType<Tab>().ToArray();
        Assert.That(Array.FindIndex(tabs, button => button.IsChosen), Is.EqualTo(tab));
        Assert.That(Banners[tab].ToWorld(default).X, Is.EqualTo(0).Within(1), "the tab's banner comes to rest in the middle");
    }

    ShopBanner[] Banners => [.. Screen.MenuPanels[GameUIMgr.Menu_Shop].Tree().OfType<ShopBanner>()];

    void Swipe(float distance)
    {
        const int Steps = 10;
        var start = Banners[0].ToWorld(default);
        Input.Pointer(start.X, start.Y, Phase.Began);
        for (var step = 0; step <= Steps; step++)
        {
            Input.Pointer(start.X + distance * step / Steps, start.Y);
            World.RunFrames(1);
        }
        Input.Pointer(start.X + distance, start.Y, Phase.Ended);
        World.RunFrames(40); // until the banners stand still
    }
}
