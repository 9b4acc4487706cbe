using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>Base of tests that buy with the buttons of the shop and check the player's goods.</summary>
abstract class Shopping : Playing
{
    [SetUp]
    public void GoShopping()
    {
        Give(player =>
        {
            player.Play.GameDia = 10000;
            player.Deals = [new() { ID = 702, EndAt = TimeUtils.DT_Now.AddHours(5) }];
        });
        StopEarning();
        LocalAds.Screen = ended => ended(AdEnd.Watched);
    }

    /// <summary>Stops battles and errands, so that all goods come from the shop.</summary>
    protected static void StopEarning() => GameMgr.curMgr!.Active = QuestMgr.curMgr!.Active = false;

    [TearDown]
    public void NoScreen() => LocalAds.Screen = null;

    /// <summary>Changes of the player's goods, in the game and on the server: "diamonds -100, gold 10".</summary>
    protected string Changes((string Name, int Count)[] had) => string.Join(", ",
        Holdings.Zip(had, (now, before) => (now.Name, More: now.Count - before.Count)).Where(one => one.More != 0).Select(one => $"{one.Name} {one.More}"));

    protected (string Name, int Count)[] Holdings
    {
        get
        {
            var mails = 0;
            OnServer(player => mails = player.Mails.Length);
            return
            [
                ("diamonds", (int)BigInteger.ToInt64(Player.GameDia)), ("gold", (int)Math.Round((double)BigInteger.ToInt64(Player.GameGold) / BigInteger.ToInt64(DataMgr.GetShopGold(100)))),
                ("tickets", Player.NSummons), ("star tickets", Player.SSummons), ("dream coins", Player.DreamCoin), ("games", Player.PvpJoin), ("entries", Player.AddDgJoin),
                ("embers", (int)MathF.Round(ReinPointMgr.Instance.GetAddShopAll() * 100)), ("shards", (int)MathF.Round(ArtfPointMgr.Instance.GetAddShopAll() * 100)),
                ("errands", Math.Max(0, QCompMgr.Instance.GetAddShopAll())), ("strides", (int)MathF.Round(SRateMgr.Instance.GetAddShopAll() * 100)), ("night", SSpdMgr.Instance.GetAddShopAll()),
                .. Enumerable.Range(0, Global.LTCNT_BOOST).Select(boost => ($"boost {boost}",
                    Math.Max(0, (int)Math.Round((DataMgr.GetLimitTime(Global.LT_BOOST, boost).LimitTime - TimeUtils.DT_Now).TotalMinutes)))),
                ("mails", mails),
            ];
        }
    }

    protected static void PassSeconds(int seconds)
    {
        for (var second = 0; second < seconds; second++)
            SingleMgr.Instance.Tick();
    }

    protected static void MoveClock(DateTime time)
    {
        var (device, ahead) = (Clock.Device, time - Clock.UtcNow);
        Clock.Device = () => device() + ahead;
        DataMgr.Instance.RefreshUserToken(); // the old one has expired by then
        Until(() => DataMgr.Instance.HasFreshToken);
    }

    protected static void CheckDay()
    {
        SkipGreetings(); // otherwise a new day's gifts would open above the shop
        ConnectDBMgr.SProcessAtResume();
        Until(() => !ConnectDBMgr.curMgr!.IsAttendChecking());
    }

    protected static sShopData Row(int id)
        => new[] { 0, 1, 2, 3, 21, 22, 31, 41 }.SelectMany(DataMgr.ProductsOf).Single(row => row.ID == id);

    /// <summary>Buys a product, and presses the given answers to the questions.</summary>
    protected void Buy(int id, params string[] answers)
    {
        Screen.CloseAllPopup();
        Click(PriceOf(id));
        foreach (var answer in answers)
            Click(answer);
        World.RunFrames(5); // the last request reports that the purchase has arrived
    }

    /// <summary>Opens the part of the shop with a product, and returns its button.</summary>
    protected PriceButton PriceOf(int id)
    {
        var row = Row(id);
        var name = LocalizationText.GetText(row.Name, row.BuyCount, row.BuyMulti);
        Node place;
        if (row.ShopType < Global.SHOP_TYPE_CHECK && row.SubType is < Global.STYPE_PACK_Day1 or > Global.STYPE_PACK_Day14)
        {
            Screen.GoToMove(Global.MOVE_SHOP_ITEM + row.ShopType);
            World.RunFrames(2);
            place = Screen.MenuPanels[GameUIMgr.Menu_Shop];
            place.Tree().OfType<Scroll>().Last().Part = row.SortOrder / 12f;
        }
        else if (row.ShopType is Global.SHOP_TYPE_PACK or Global.SHOP_TYPE_TIME_DEAL)
        {
            Screen.OpenPopupTimePack();
            World.RunFrames(2);
            Click(Screen.goPopupTimePack.Tree().OfType<TimeBanner>().Single(banner => Says(banner, name)));
            place = row.ShopType == Global.SHOP_TYPE_PACK ? Screen.goPopupPackBuy : Screen.goPopupTimeDeal;
        }
        else
        {
            Screen.GoToMove(row.ShopType switch { Global.SHOP_TYPE_DAY => Global.MOVE_SPSHOP_DAY, Global.SHOP_TYPE_WEEK => Global.MOVE_SPSHOP_WEEK, _ => Global.MOVE_SPSHOP_SPECIAL });
            place = Screen.goPopupSpPack;
        }
        World.RunFrames(2);
        var spot = place.Tree().FirstOrDefault(node => node is ShopItem or PackCard && Says(node, name)) ?? place;
        return spot.Tree().OfType<PriceButton>().Single(button => button.IsLive);

        static bool Says(Node place, string text) => place.IsLive && place.Tree().OfType<Label>().Any(label => label.Text == text);
    }
}
