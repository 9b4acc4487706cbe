using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>What the shop says when something can't be bought, and how it becomes available again.</summary>
class ShopAvailabilityTests : Shopping
{
    /// <summary>The obstacle, the product, the buttons to press, the expected message, and the error code of the server if it was asked.</summary>
    [TestCase("poor", 2, "", "msg_nodia", "")]
    [TestCase("poor on the server", 2, "all_buy", "msg_nodia", " 7")]
    [TestCase("offline", 2, "", "msg_checknetwork", "")]
    [TestCase("bought elsewhere", 103, "all_usedia", "error_nobuy", " 10")]
    [TestCase("over", 702, "all_usedia", "error_nobuyshop", " 14")]
    [TestCase("dead", 2, "all_buy", "msg_networknst", null)]
    public void A_failed_purchase_costs_nothing(string wrong, int id, string answer, string says, string? code)
    {
        var button = PriceOf(id);
        Settle();
        var had = Holdings;
        if (wrong == "poor")
            had[0].Count = (int)BigInteger.ToInt64(Player.GameDia = 99);
        else if (wrong == "offline")
            Network.IsReachable = false;
        else if (wrong == "dead")
            StopServer();
        else
            OnServer(player =>
            {
                (player.Play.GameDia, player.Deals) = (wrong == "poor on the server" ? 99 : 10000, []);
                player.Shop.Single(row => row.ID == 103).BuyCount = 1;
            });
        Click(button);
        if (answer != "")
            Click(answer);
        Assert.That(Messages.Concat(Texts), Does.Contain(LocalizationText.GetText(says)));
        Network.IsReachable = true;
        if (code == null)
        {
            Assert.That((ShopMgr.SbLoading, button.IsEnabled), Is.EqualTo((false, true)));
            return;
        }
        Assert.That((NewRequests.Split(", ").SingleOrDefault(path => path.Contains("itembuy")), Changes(had)), Is.EqualTo((code == "" ? null : "/data/shop/itembuy" + code, "")));
        if (says == "msg_nodia")
        {
            Click("all_buydia");
            Assert.That(Texts, Does.Contain(LocalizationText.GetText("shopname20")), "the button leads to the diamonds in the shop");
        }
        else if (code != "")
            Assert.That(PriceOf(103).IsEnabled, Is.False, "the shop now shows the server's state");
    }

    [TestCase(103)]
    [TestCase(52)]
    [TestCase(702)]
    public void No_popup_covers_the_shop_after_buying_more_diamonds_was_chosen(int id)
    {
        Player.GameDia = 0;
        Click(PriceOf(id));
        Click("all_buydia");
        Assert.That((Opened, Texts.Contains(LocalizationText.GetText("shopname20"))), Is.EqualTo(("", true)));
    }

    /// <summary>Waits until the requests of the opened shop are answered and its windows stand still.</summary>
    static void Settle()
    {
        Until(() => !WebRequest.IsAnyOpen && !CoverMgr.IsCoverOn());
        World.RunFrames(20);
    }

    [Test]
    public void A_double_click_buys_once_and_the_back_key_nothing()
    {
        var had = Holdings;
        Click(PriceOf(2));
        PressBack();
        Assert.That((Opened, Changes(had)), Is.EqualTo(("", "")));
        var free = PriceOf(101);
        Settle();
        Input.Tap(free);
        Input.Tap(free);
        World.RunFrames(10);
        Settle();
        Assert.That((NewRequests.Split(", ").Count(path => path.Contains("itembuy")), Changes(had)), Is.EqualTo((1, "mails 2")));
    }

    /// <summary>The amount of gold depends on the stage, and stages with a boss count double. The fight goes on while the player reads.</summary>
    [Test]
    public void Bought_gold_is_the_amount_that_was_shown()
    {
        void GoTo(long stage) => DataMgr.CalcCurGold(Player.Stage = stage);
        GoTo(100);
        var (had, read) = (Player.GameGold, DataMgr.GetShopGold(Row(2).ItemCount[0]));
        Click(PriceOf(2));
        GoTo(101);
        Click("all_buy");
        Assert.That(Player.GameGold - had, Is.EqualTo(read));
    }

    /// <summary>A faster boost ends the one that runs, so the player is asked first.</summary>
    [TestCase("all_no", "")]
    [TestCase("all_yes", "diamonds -100, boost 1 60")]
    public void Replacing_a_running_boost_needs_a_confirmation(string answer, string brings)
    {
        Buy(3);
        var had = Holdings;
        Buy(4, "all_buy", answer);
        Assert.That((Texts.Contains(LocalizationText.GetText("msg_confirmoverwrite")), Changes(had).Replace("boost 0 -30, ", "")), Is.EqualTo((false, brings)));
    }

    [Test]
    public void A_bought_errand_automation_starts_at_once()
    {
        QuestMgr.curMgr!.LvUpForce(0);
        Buy(DataMgr.shopDataWList.SelectMany(tab => tab).First(row => row is { ItemType: Global.TYPE_SPECIAL, SubType: Global.STYPE_SPECIAL_Quest }).ID, "all_buy");
        var gold = Player.GameGold;
        PassSeconds(70);
        Assert.That(Player.GameGold, Is.GreaterThan(gold));
    }

    /// <summary>An advertisement that was closed early starts no cooldown, except for products that always have one.</summary>
    [TestCase(1, false)]
    [TestCase(102, true)]
    public void An_ad_closed_early_doesnt_use_up_the_product(int id, bool isOpen)
    {
        LocalAds.Screen = ended => ended(AdEnd.ClosedEarly);
        Buy(id);
        Assert.That(PriceOf(id).IsEnabled, Is.EqualTo(isOpen));
        LocalAds.Screen = ended => ended(AdEnd.Watched);
        PassSeconds(11);
        Buy(id);
        Assert.That(Row(id).BuyCount, Is.EqualTo(1));
    }

    /// <summary>Three can be bought, then the row has a cooldown of a day.</summary>
    [Test]
    public void A_product_on_cooldown_counts_down_and_comes_back()
    {
        const int ticket = 10;
        for (var i = 0; i < 3; i++)
            Buy(ticket, "all_buy");
        var button = PriceOf(ticket);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((false, StringMgr.GetTimeString(DataMgr.GetLimitTime(Global.LT_SHOP, ticket).LimitTime))));
        TimeUtils.SetNetworkTime(TimeUtils.DT_Now.AddHours(25));
        PassSeconds(1);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((true, "180")));
    }

    /// <summary>Each can be bought once. A countdown would wrongly promise the weekly pack for tomorrow.</summary>
    [TestCase(101, "all_getted")]
    [TestCase(202, "all_getted")]
    [TestCase(103, "all_buycomp", "all_usedia")]
    public void A_bought_pack_cant_be_bought_again(int id, string end, params string[] answers)
    {
        Buy(id, answers);
        var button = PriceOf(id);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((false, LocalizationText.GetText(end))));
    }

    /// <summary>Shards can only be spent on relics.</summary>
    [TestCase(8)]
    [TestCase(31)]
    [TestCase(41)]
    public void Shards_arent_sold_when_all_relics_are_maxed(int id)
    {
        foreach (var relic in DataMgr.bootyDataList)
            DataMgr.ChangeRelicLevel(DataMgr.BootyIDToIndex(relic.ID), DataMgr.constData.I_BootyMaxLevel);
        var button = PriceOf(id);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((false, LocalizationText.GetText("all_buycant"))));
    }

    /// <summary>The burst lasts seconds. Only the offer over the battle has to wait for its end; a boost bought meanwhile shows its own time.</summary>
    [Test]
    public void A_speed_burst_doesnt_block_buying_a_boost()
    {
        var speed = PriceOf(3);
        UseTimeMgr.curMgr!.SetBoostTime(Global.STYPE_BOOST_Accel5, TimeUtils.DT_Now.AddSeconds(20), false);
        PassSeconds(1);
        Assert.That((speed.IsEnabled, World.Root.Tree().OfType<BattleOffer>().First().IsAvailable), Is.EqualTo((true, false)));
        Buy(3);
        PassSeconds(1);
        Assert.That(PriceOf(3).Price.Text, Does.Match("^00:[23]"), "the boost shows its own half an hour");
    }

    /// <summary>Free goods are marked at home, on the banner, and on the tab where they are.</summary>
    [Test]
    public void Badges_mark_free_products()
    {
        const int day = 101, week = 201;
        Assert.That(Badges, Is.EqualTo((true, true, true)));
        Buy(day);
        Assert.That(Badges, Is.EqualTo((true, false, true)));
        Buy(week);
        Assert.That(Badges, Is.EqualTo((false, false, false)));
        MoveClock(Clock.UtcNow.AddDays(1));
        CheckDay();
        Assert.That((Badges.Home, Badges.Day), Is.EqualTo((true, true)));
    }

    (bool Home, bool Day, bool Week) Badges
    {
        get
        {
            Screen.GoToShopItem();
            Screen.GoToSpShopDay();
            World.RunFrames(2);
            var tabs = Screen.goPopupSpPack.Window.Tabs;
            return (Screen.MenuPanels[GameUIMgr.Menu_Shop].Tree().OfType<ShopBanner>().First().Find<Badge>()!.Active, tabs[0].Find<Badge>()!.Active, tabs[1].Find<Badge>()!.Active);
        }
    }

    /// <summary>Swipes over the banners: too short, to the next, far, and beyond the last.</summary>
    [TestCase(-170, 0)]
    [TestCase(-200, 1)]
    [TestCase(-400, 1)]
    [TestCase(300, 0)]
    public void A_swipe_opens_the_next_tab(float way, int shelf)
    {
        Screen.GoToShopItem();
        World.RunFrames(2);
        Settle();
        Swipe(way);
        var tabs = Screen.MenuPanels[GameUIMgr.Menu_Shop].Tree().OfType<Tab>().ToArray();
        Assert.That(Array.FindIndex(tabs, tab => tab.IsChosen), Is.EqualTo(shelf));
        Assert.That(Banners[shelf].ToWorld(default).X, Is.EqualTo(0).Within(1), "the tab's banner comes to rest in the middle");
    }

    ShopBanner[] Banners => [.. Screen.MenuPanels[GameUIMgr.Menu_Shop].Tree().OfType<ShopBanner>()];

    void Swipe(float way)
    {
        var at = Banners[0].ToWorld(default);
        Input.Pointer(at.X, at.Y, Phase.Began);
        for (var step = 0; step <= 10; step++)
        {
            Input.Pointer(at.X + way * step / 10, at.Y);
            World.RunFrames(1);
        }
        Input.Pointer(at.X + way, at.Y, Phase.Ended);
        World.RunFrames(40);
    }
}
