using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>Base of tests that buy with the buttons of the shop and check the player's goods.</summary>
abstract class Shopping : Playing
{
    /// <summary>IDs of gold and of a speed boost, each for an advertisement and for diamonds.</summary>
    protected const int GoldForAd = 1, GoldChest = 2, BoostForAd = 3, Boost = 4;

    /// <summary>IDs of the packs of each day: free, for an advertisement, and for diamonds.</summary>
    protected const int DailyGift = 101, DailyPackForAd = 102, DailyPack = 103;

    /// <summary>IDs of the pack of the first seven days, and of the deal that the player has for five hours.</summary>
    protected const int SevenDayPack = 52, RunningDeal = 702;

    [SetUp]
    public void GoShopping()
    {
        ChangePlayer(player =>
        {
            player.Play.GameDia = 10000;
            player.Deals = [new() { ID = RunningDeal, EndAt = TimeUtils.DT_Now.AddHours(5) }];
        });
        StopEarning();
        SetAdEnd(AdEnd.Watched);
    }

    /// <summary>Changes of the player's goods since then: "diamonds -100, gold 10". See <see cref="Holdings"/> for the names.</summary>
    protected string ChangesSince((string Name, int Count)[] before)
    {
        var changes = Holdings.Zip(before, (now, then) => (now.Name, Count: now.Count - then.Count));
        return string.Join(", ", changes.Where(change => change.Count != 0).Select(change => $"{change.Name} {change.Count}"));
    }

    /// <summary>The player's goods and bonuses, in the game and on the server.</summary>
    protected (string Name, int Count)[] Holdings
    {
        get
        {
            var mails = 0;
            OnServer(player => mails = player.Mails.Length);
            const int PortionForAd = 100; // how much gold that is depends on the stage
            var goldInPortion = BigInteger.ToInt64(DataMgr.GetShopGold(PortionForAd));
            var portionsOfGold = (double)BigInteger.ToInt64(Player.GameGold) / goldInPortion;
            return
            [
                ("diamonds", (int)BigInteger.ToInt64(Player.GameDia)),
                ("gold", (int)Math.Round(portionsOfGold)),
                ("tickets", Player.NSummons),
                ("star tickets", Player.SSummons),
                ("dream coins", Player.DreamCoin),
                ("arena entries", Player.PvpJoin),
                ("dungeon entries", Player.AddDgJoin),
                // Permanent bonuses in percent: on embers, on shards, on the chance to skip a stage, and on the speed during an absence.
                ("embers", Percent(ReinPointMgr.Instance.GetAddShopAll())),
                ("shards", Percent(ArtfPointMgr.Instance.GetAddShopAll())),
                ("stage skips", Percent(SRateMgr.Instance.GetAddShopAll())),
                ("absence speed", SSpdMgr.Instance.GetAddShopAll()),
                ("seconds an errand", Math.Max(0, QCompMgr.Instance.GetAddShopAll())), // the time after which the bought helper ends one
                .. Enumerable.Range(0, Global.LTCNT_BOOST).Select(boost => ($"boost {boost}", MinutesLeft(boost))),
                ("mails", mails),
            ];

            static int Percent(float share) => (int)MathF.Round(share * 100);

            static int MinutesLeft(int boost)
                => Math.Max(0, (int)Math.Round((DataMgr.GetLimitTime(Global.LT_BOOST, boost).LimitTime - TimeUtils.DT_Now).TotalMinutes));
        }
    }

    /// <summary>Lets the countdowns of the shop run. No frame passes.</summary>
    protected static void PassSeconds(int seconds)
    {
        for (var second = 0; second < seconds; second++)
            SingleMgr.Instance.Tick();
    }

    protected static void MoveClock(DateTime time)
    {
        var (oldClock, difference) = (Clock.DeviceTime, time - Clock.UtcNow);
        Clock.DeviceTime = () => oldClock() + difference;
        DataMgr.Instance.RefreshUserToken(); // the old one has expired by then
        Until(() => DataMgr.Instance.HasFreshToken);
    }

    /// <summary>Lets the game learn of a new day, and waits for the server's reply.</summary>
    protected static void CheckDay()
    {
        SkipGreetings(); // otherwise a new day's gifts would open above the shop
        StartDailyCheck();
        Until(() => !IsDailyCheckRunning);
    }

    static readonly int[] ShopTypes =
    [
        Global.SHOP_TYPE_ITEM, Global.SHOP_TYPE_DIA, Global.SHOP_TYPE_PREMIUM, Global.SHOP_TYPE_PACK,
        Global.SHOP_TYPE_DAY, Global.SHOP_TYPE_WEEK, Global.SHOP_TYPE_LIMIT, Global.SHOP_TYPE_TIME_DEAL,
    ];

    protected static sShopData Product(int id) => ShopTypes.SelectMany(DataMgr.ProductsOf).Single(product => product.ID == id);

    /// <summary>Buys a product, and presses the given answers to the questions.</summary>
    protected void Buy(int id, params string[] answers)
    {
        Screen.CloseAllPopup();
        Click(BuyButtonOf(id));
        foreach (var answer in answers)
            Click(answer);
        World.RunFrames(5); // the last request reports that the purchase has arrived
    }

    /// <summary>Opens the part of the shop with a product, and returns its button.</summary>
    protected PriceButton BuyButtonOf(int id)
    {
        var product = Product(id);
        var name = LocalizationText.GetText(product.Name, product.BuyCount, product.BuyMulti);
        var isPackOfFirstDays = product.SubType is >= Global.STYPE_PACK_Day1 and <= Global.STYPE_PACK_Day14;
        var isInTab = product.ShopType < Global.SHOP_TYPE_CHECK && !isPackOfFirstDays;
        Node page;
        if (isInTab)
        {
            var tab = Global.MOVE_SHOP_ITEM + product.ShopType; // the places of the tabs have the order of the types
            Screen.GoToMove(tab);
            World.RunFrames(2);
            page = Screen.MenuPanels[GameUIMgr.Menu_Shop];
            const int ProductsInLongestTab = 12;
            page.Tree().OfType<Scroll>().Last().ScrolledShare = product.SortOrder / (float)ProductsInLongestTab; // scrolls to the product
        }
        else if (product.ShopType is Global.SHOP_TYPE_PACK or Global.SHOP_TYPE_TIME_DEAL)
        {
            Screen.OpenPopupTimePack();
            World.RunFrames(2);
            Click(Screen.goPopupTimePack.Tree().OfType<TimeBanner>().Single(banner => Shows(banner, name)));
            page = product.ShopType == Global.SHOP_TYPE_PACK ? Screen.goPopupPackBuy : Screen.goPopupTimeDeal;
        }
        else
        {
            Screen.GoToMove(product.ShopType switch
            {
                Global.SHOP_TYPE_DAY => Global.MOVE_SPSHOP_DAY,
                Global.SHOP_TYPE_WEEK => Global.MOVE_SPSHOP_WEEK,
                _ => Global.MOVE_SPSHOP_SPECIAL,
            });
            page = Screen.goPopupSpPack;
        }
        World.RunFrames(2);
        var item = page.Tree().Where(node => node is ShopItem or PackCard).FirstOrDefault(node => Shows(node, name));
        return (item ?? page).Tree().OfType<PriceButton>().Single(button => button.IsLive); // a popup for one product has no list

        static bool Shows(Node part, string text) => part.IsLive && part.Tree().OfType<Label>().Any(label => label.Text == text);
    }
}
