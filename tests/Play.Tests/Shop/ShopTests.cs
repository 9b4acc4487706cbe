using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>Everything that the shop sells, bought by its own button.</summary>
class ShopTests : Playing
{
    const string Order = "/data/shop/itembuy, /data/shop/itemget";

    [SetUp]
    public void Shopping()
    {
        Give(player =>
        {
            player.Play.GameDia = 10000;
            player.Deals = [new() { ID = 702, EndAt = TimeUtils.DT_Now.AddHours(5) }];
        });
        LocalAds.Screen = ended => ended(AdEnd.Watched);
    }

    [TearDown]
    public void NoScreen() => LocalAds.Screen = null;

    /// <summary>What the player has of all that can be bought, here and on the server.</summary>
    (string Name, int Count)[] Holdings
    {
        get
        {
            var mails = 0;
            OnServer(player => mails = player.Mails.Length);
            return
            [
                ("diamonds", (int)BigInteger.ToInt64(Player.GameDia)), ("gold", Player.GameGold > 5000 ? 1 : 0),
                ("tickets", Player.NSummons), ("star tickets", Player.SSummons), ("dream coins", Player.DreamCoin), ("games", Player.PvpJoin), ("entries", Player.AddDgJoin),
                ("embers", (int)MathF.Round(ReinPointMgr.Instance.GetAddShopAll() * 100)), ("shards", (int)MathF.Round(ArtfPointMgr.Instance.GetAddShopAll() * 100)),
                ("errands", Math.Max(0, QCompMgr.Instance.GetAddShopAll())), ("strides", (int)MathF.Round(SRateMgr.Instance.GetAddShopAll() * 100)), ("night", SSpdMgr.Instance.GetAddShopAll()),
                .. Enumerable.Range(0, Global.LTCNT_BOOST).Select(boost => ($"boost {boost}", Math.Max(0, (int)Math.Round((DataMgr.GetLimitTime(Global.LT_BOOST, boost).LimitTime - TimeUtils.DT_Now).TotalMinutes)))),
                ("mails", mails),
            ];
        }
    }

    static sShopData Row(int id) => new[] { 0, 1, 2, 3, 21, 22, 31, 41 }.SelectMany(DataMgr.ProductsOf).Single(row => row.ID == id);

    /// <summary>Goes where a product stands, and presses its price.</summary>
    void Press(int id)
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
        Click(spot.Tree().OfType<PriceButton>().Single(button => button.IsLive));

        static bool Says(Node place, string text) => place.IsLive && place.Tree().OfType<Label>().Any(label => label.Text == text);
    }

    [TestCase(1, "", "gold 1")]
    [TestCase(2, "all_buy", "diamonds -100, gold 1")]
    [TestCase(3, "", "boost 0 30")]
    [TestCase(4, "all_buy", "diamonds -100, boost 1 60")]
    [TestCase(5, "all_buy", "diamonds -100, boost 2 60")]
    [TestCase(6, "all_buy", "diamonds -150, boost 3 60")]
    [TestCase(7, "all_buy", "diamonds -200, boost 4 60")]
    [TestCase(8, "all_buy", "diamonds -100, boost 5 60")]
    [TestCase(9, "all_buy", "diamonds -300, entries 1")]
    [TestCase(10, "all_buy", "diamonds -180, tickets 1")]
    [TestCase(11, "all_buy", "diamonds -900, star tickets 1")]
    [TestCase(12, "all_buy", "diamonds -100, dream coins 2")]
    [TestCase(13, "all_buy", "diamonds -150, games 5")]
    [TestCase(20, "", "diamonds 20")]
    [TestCase(21, "", "diamonds 500")]
    [TestCase(30, "all_buy", "diamonds -500, embers 10")]
    [TestCase(31, "all_buy", "diamonds -500, shards 10")]
    [TestCase(32, "all_buy", "diamonds -600, errands 60")]
    [TestCase(33, "all_buy", "diamonds -600, strides 1")]
    [TestCase(34, "all_buy", "diamonds -500, night 10")]
    [TestCase(40, "all_buy", "diamonds -900, boost 4 10080, mails 2")]
    [TestCase(42, "all_buy", "diamonds -700, boost 1 10080, mails 2")]
    [TestCase(52, "all_buy", "diamonds -900, mails 4")]
    [TestCase(101, "", "mails 2")]
    [TestCase(102, "", "mails 1")]
    [TestCase(103, "all_usedia", "diamonds -150, mails 2")]
    [TestCase(202, "", "mails 1")]
    [TestCase(301, "all_usedia", "diamonds -500, mails 4")]
    [TestCase(304, "all_usedia", "diamonds -600, mails 1")]
    [TestCase(702, "all_usedia", "diamonds -900, mails 2")]
    public void A_product_gives_what_it_says(int id, string confirm, string brings)
    {
        var had = Holdings;
        Press(id);
        if (confirm != "")
            Click(confirm);
        World.RunFrames(5);
        var asked = string.Join(", ", Asked.Split(", ").Where(path => path.Contains("/shop/")).Order());
        var has = Holdings;
        Assert.That((asked, string.Join(", ", has.Zip(had, (now, before) => (now.Name, More: now.Count - before.Count)).Where(one => one.More != 0).Select(one => $"{one.Name} {one.More}"))), Is.EqualTo((Order, brings)));
        Assert.That(Opened, Does.Contain("goPpGoodsGet"), "it is shown");
    }
}
