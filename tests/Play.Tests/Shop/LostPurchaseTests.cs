using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>Purchases whose replies get lost: nothing is paid twice, and nothing is missing.</summary>
class LostPurchaseTests : Shopping
{
    /// <summary>What happens after the server has made a purchase whose reply got lost.</summary>
    public enum Then { SecondTry, PressedAgain, OthersBought, DayChecked, Restarted }

    static readonly (int ID, string Answer, string Brings)[] Products =
    [
        (2, "all_buy", "diamonds -100, gold 10"), (4, "all_buy", "diamonds -100, boost 1 60"), (12, "all_buy", "diamonds -100, dream coins 2"),
        (30, "all_buy", "diamonds -500, embers 10"), (103, "all_usedia", "diamonds -150, mails 2"),
    ];

    [Test]
    public void A_purchase_with_a_lost_reply_is_booked_once([Values] Then then, [Range(0, 4)] int number)
    {
        var (id, answer, brings) = Products[number];
        var had = Holdings;
        var others = "";
        using (LossyLine line = new("itembuy") { RepliesToLose = then == Then.SecondTry ? 1 : 2 })
            Buy(id, answer);
        Assert.That(ShopMgr.SbLoading, Is.False);
        switch (then)
        {
            case Then.PressedAgain:
                Buy(id, answer);
                break;
            case Then.OthersBought:
                Buy(13, "all_buy");
                Buy(10, "all_buy");
                others = "diamonds -330, tickets 1, games 5";
                break;
            case Then.DayChecked:
                CheckDay();
                Buy(13, "all_buy"); // its reply brings the totals
                others = "diamonds -150, games 5";
                break;
            case Then.Restarted:
                newcomer.Reload(hasSave: true);
                Open();
                break;
        }
        Assert.That((Changes(With(had, others)), Row(id).BuyCount), Is.EqualTo((brings, 1)));
    }

    /// <summary>Adds the given changes to the earlier goods.</summary>
    static (string Name, int Count)[] With((string Name, int Count)[] had, string others)
        => [.. had.Select(one => (one.Name, one.Count + others.Split(", ").Where(other => other.StartsWith(one.Name + " ")).Sum(other => int.Parse(other.Split(' ')[^1]))))];

    /// <summary>
    /// Until the reply comes, the timeout isn't reported with every retry. The window that shows the gold must not take a press meant for the shop.
    /// </summary>
    [Test]
    public void Gold_that_comes_late_is_shown()
    {
        var had = Holdings;
        using LossyLine line = new("itembuy") { RepliesToLose = 5 };
        Buy(2, "all_buy");
        Until(() => Opened != "");
        Input.Tap(Screen.goPpGoodsGet.Tree().OfType<Button>().First(button => button.IsLive));
        World.RunFrames(World.FrameRate);
        Assert.That((Changes(had), Opened, Messages.Count), Is.EqualTo(("diamonds -100, gold 10", "goPpGoodsGet", 1)));
    }

    /// <summary>A fight can end between two retries. Its gain must not hide what the purchase brought when the totals arrive.</summary>
    [Test]
    public void Requests_made_between_two_tries_are_sent_after_them()
    {
        List<string> heard = [];
        using LossyLine line = new("itembuy") { RepliesToLose = 2 };
        Screen.Run(new Request<JsonShopBuyData>(Global.URL_ShopBuy) { Body = new jIdLvBody(13, 1), Covers = true, Tries = 3, Done = _ => heard.Add("bought") }.Send());
        Until(() => line.RepliesToLose == 1);
        Screen.Run(new Request<ErrorCodeMsg>(Global.URL_EpClear) { Body = new jEpClearBody(), Covers = true, Tries = 3, MustBeDelivered = true, Done = _ => heard.Add("won") }.Send());
        Until(() => heard.Count == 2);
        Assert.That(heard, Is.EqualTo(new[] { "bought", "won" }));
    }

    /// <summary>The reward of an advertisement also survives a lost reply, and the row has its usual cooldown.</summary>
    [Test]
    public void An_ad_with_a_lost_reply_is_paid()
    {
        var had = Holdings;
        using (LossyLine line = new("itembuy") { RepliesToLose = 2 })
            Buy(20);
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        CheckDay();
        Assert.That((Changes(had), DataMgr.AdsDiaCnt, PriceOf(20).IsEnabled), Is.EqualTo(("diamonds 20", 1, false)));
        OnServer(player => Array.Find(player.Timers, timer => (timer.TYPE, timer.NUM) == (Global.LT_SHOP, 20))!.LimitTime = default);
        DataMgr.GetLimitTime(Global.LT_SHOP, 20).LimitTime = default;
        PassSeconds(10); // cooldown of a row whose reply got lost
        had = Holdings;
        Buy(20);
        Assert.That((Changes(had), DataMgr.AdsDiaCnt), Is.EqualTo(("diamonds 20", 2)), "the next ad is paid too");
    }
}
