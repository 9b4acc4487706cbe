using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>What the shop says when something can't be had, and what it shows when it can again.</summary>
class ShelfTests : Shopping
{
    /// <summary>What is wrong, what is pressed then, what the player hears, and the answer of the server if it was asked.</summary>
    [TestCase("poor", 2, "", "msg_nodia", "")]
    [TestCase("poor on the server", 2, "all_buy", "msg_nodia", " 7")]
    [TestCase("offline", 2, "", "msg_checknetwork", "")]
    [TestCase("bought elsewhere", 103, "all_usedia", "error_nobuy", " 10")]
    [TestCase("over", 702, "all_usedia", "error_nobuyshop", " 14")]
    [TestCase("dead", 2, "all_buy", "msg_networknst", null)]
    public void What_cant_be_bought_costs_nothing(string wrong, int id, string answer, string says, string? code)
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
        Assert.That(Said.Concat(Texts), Does.Contain(LocalizationText.GetText(says)));
        Network.IsReachable = true;
        if (code == null)
        {
            Assert.That((ShopMgr.SbLoading, button.IsEnabled), Is.EqualTo((false, true)));
            return;
        }
        Assert.That((Asked.Split(", ").SingleOrDefault(path => path.Contains("itembuy")), Changes(had)), Is.EqualTo((code == "" ? null : "/data/shop/itembuy" + code, "")));
        if (says == "msg_nodia")
        {
            Click("all_buydia");
            Assert.That(Texts, Does.Contain(LocalizationText.GetText("shopname20")), "the way to more");
        }
        else if (code != "")
            Assert.That(PriceOf(103).IsEnabled, Is.False, "the shelf shows what the server says");
    }

    [TestCase(103)]
    [TestCase(52)]
    [TestCase(702)]
    public void Nothing_covers_the_shelf_to_which_the_way_to_more_diamonds_leads(int id)
    {
        Player.GameDia = 0;
        Click(PriceOf(id));
        Click("all_buydia");
        Assert.That((Opened, Texts.Contains(LocalizationText.GetText("shopname20"))), Is.EqualTo(("", true)));
    }

    /// <summary>What the shop asks the server when it opens is answered, and its windows stand still.</summary>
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
        Assert.That((Asked.Split(", ").Count(path => path.Contains("itembuy")), Changes(had)), Is.EqualTo((1, "mails 2")));
    }

    /// <summary>Gold is sold by the stage, and a boss' stage counts twice. The fight goes on while the player reads.</summary>
    [Test]
    public void The_gold_is_what_the_player_read()
    {
        void GoTo(long stage) => DataMgr.CalcCurGold(Player.Stage = stage);
        GoTo(100);
        var (had, read) = (Player.GameGold, DataMgr.GetShopGold(Row(2).ItemCount[0]));
        Click(PriceOf(2));
        GoTo(101);
        Click("all_buy");
        Assert.That(Player.GameGold - had, Is.EqualTo(read));
    }

    /// <summary>The faster boost ends the one that runs: he is asked first.</summary>
    [TestCase("all_no", "")]
    [TestCase("all_yes", "diamonds -100, boost 1 60")]
    public void A_boost_that_ends_another_is_asked_about(string answer, string brings)
    {
        Buy(3);
        var had = Holdings;
        Buy(4, "all_buy", answer);
        Assert.That((Texts.Contains(LocalizationText.GetText("msg_confirmoverwrite")), Changes(had).Replace("boost 0 -30, ", "")), Is.EqualTo((false, brings)));
    }

    [Test]
    public void Who_finishes_errands_begins_when_he_is_bought()
    {
        QuestMgr.curMgr!.LvUpForce(0);
        Buy(DataMgr.shopDataWList!.SelectMany(tab => tab).First(row => row is { ItemType: Global.TYPE_SPECIAL, SubType: Global.STYPE_SPECIAL_Quest }).ID, "all_buy");
        var gold = Player.GameGold;
        PassSeconds(70);
        Assert.That(Player.GameGold, Is.GreaterThan(gold));
    }

    /// <summary>Only what has a waiting time rests after a film that wasn't watched to its end.</summary>
    [TestCase(1, false)]
    [TestCase(102, true)]
    public void A_film_that_was_closed_early_leaves_the_shelf_as_it_was(int id, bool isOpen)
    {
        LocalAds.Screen = ended => ended(AdEnd.ClosedEarly);
        Buy(id);
        Assert.That(PriceOf(id).IsEnabled, Is.EqualTo(isOpen));
        LocalAds.Screen = ended => ended(AdEnd.Watched);
        PassSeconds(11);
        Buy(id);
        Assert.That(Row(id).BuyCount, Is.EqualTo(1));
    }

    /// <summary>Three a day, then a wait of a day.</summary>
    [Test]
    public void A_row_that_waits_counts_down_and_comes_back()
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

    /// <summary>Each is there once: no countdown promises the pack of the week for tomorrow.</summary>
    [TestCase(101, "all_getted")]
    [TestCase(202, "all_getted")]
    [TestCase(103, "all_buycomp", "all_usedia")]
    public void A_pack_that_was_had_is_gone(int id, string end, params string[] answers)
    {
        Buy(id, answers);
        var button = PriceOf(id);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((false, LocalizationText.GetText(end))));
    }

    /// <summary>Nothing but relics takes them.</summary>
    [TestCase(8)]
    [TestCase(31)]
    [TestCase(41)]
    public void Who_has_raised_all_relics_is_sold_no_more_shards(int id)
    {
        foreach (var relic in DataMgr.bootyDataList!)
            DataMgr.ChangeRelicLevel(DataMgr.BootyIDToIndex(relic.ID), DataMgr.constData.I_BootyMaxLevel);
        var button = PriceOf(id);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((false, LocalizationText.GetText("all_buycant"))));
    }

    /// <summary>It lasts seconds: only the offer over the battle waits for its end, and a boost bought meanwhile is told with its own.</summary>
    [Test]
    public void A_burst_of_speed_closes_no_shelf()
    {
        var speed = PriceOf(3);
        UseTimeMgr.curMgr!.SetBoostTime(Global.STYPE_BOOST_Accel5, TimeUtils.DT_Now.AddSeconds(20), false);
        PassSeconds(1);
        Assert.That((speed.IsEnabled, World.Root.Tree().OfType<BattleOffer>().First().IsAvailable), Is.EqualTo((true, false)));
        Buy(3);
        PassSeconds(1);
        Assert.That(PriceOf(3).Price.Text, Does.Match("^00:[23]"), "half an hour");
    }

    /// <summary>Something free waits: told at home, on the banner, and on the tab where it lies.</summary>
    [Test]
    public void Badges_lead_to_what_is_free()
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

    /// <summary>A swipe over the banners: too short, one further, two further, and beyond the last.</summary>
    [TestCase(-170, 0)]
    [TestCase(-200, 1)]
    [TestCase(-400, 1)]
    [TestCase(300, 0)]
    public void A_swipe_brings_the_next_shelf(float way, int shelf)
    {
        Screen.GoToShopItem();
        World.RunFrames(2);
        Settle();
        Swipe(way);
        var tabs = Screen.MenuPanels[GameUIMgr.Menu_Shop].Tree().OfType<Tab>().ToArray();
        Assert.That(Array.FindIndex(tabs, tab => tab.IsChosen), Is.EqualTo(shelf));
        Assert.That(Banners[shelf].ToWorld(default).X, Is.EqualTo(0).Within(1), "it rests on one");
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
