using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>Purchases whose replies get lost: nothing is paid twice, and nothing is missing.</summary>
class LostPurchaseTests : Shopping
{
    /// <summary>What happens after the server has made a purchase whose reply got lost.</summary>
    public enum NextEvent { SecondTry, PressedAgain, OthersBought, DayChecked, Restarted }

    /// <summary>IDs of other products.</summary>
    const int Ticket = 10, DreamCoins = 12, ArenaEntries = 13, DiamondsForAd = 20, EmberBonus = 30;

    /// <summary>Products, the button that confirms the purchase, and the changes of the player's goods.</summary>
    static readonly (int ID, string Answer, string Changes)[] Products =
    [
        (GoldChest, "all_buy", "diamonds -100, gold 10"),
        (Boost, "all_buy", "diamonds -100, boost 1 60"),
        (DreamCoins, "all_buy", "diamonds -100, dream coins 2"),
        (EmberBonus, "all_buy", "diamonds -500, embers 10"),
        (DailyPack, "all_usedia", "diamonds -150, mails 2"),
    ];

    [Test]
    public void A_purchase_with_a_lost_reply_is_made_once([Values] NextEvent next, [ValueSource(nameof(Products))] (int ID, string Answer, string Changes) product)
    {
        var (id, answer, changes) = product;
        var before = Holdings;
        const int Tries = 2; // of each purchase
        using (LossyConnection connection = new("itembuy") { RepliesToLose = next == NextEvent.SecondTry ? 1 : Tries })
            Buy(id, answer);
        Assert.That(ShopMgr.SbLoading, Is.False);
        switch (next)
        {
            case NextEvent.PressedAgain:
                Buy(id, answer);
                break;
            case NextEvent.OthersBought:
                Buy(ArenaEntries, "all_buy");
                Buy(Ticket, "all_buy");
                Add("diamonds -330, tickets 1, arena entries 5", to: before);
                break;
            case NextEvent.DayChecked:
                CheckDay();
                Buy(ArenaEntries, "all_buy"); // before this purchase, the game asks for the lost reply again
                Add("diamonds -150, arena entries 5", to: before);
                break;
            case NextEvent.Restarted:
                newcomer.Reload(usesSaveFile: true);
                OpenGameScreen();
                break;
        }
        Assert.That((ChangesSince(before), Product(id).BuyCount), Is.EqualTo((changes, 1)));
    }

    /// <summary>Adds the changes by another purchase to the earlier goods, so that they don't count.</summary>
    static void Add(string changes, (string Name, int Count)[] to)
    {
        foreach (var change in changes.Split(", "))
        {
            var end = change.LastIndexOf(' ');
            to[Array.FindIndex(to, goods => goods.Name == change[..end])].Count += int.Parse(change[end..]);
        }
    }

    /// <summary>Until the reply comes, the timeout is reported only once, not with every retry.</summary>
    [Test]
    public void Gold_that_comes_late_is_shown()
    {
        var before = Holdings;
        using LossyConnection connection = new("itembuy") { RepliesToLose = 5 }; // to both tries of the purchase, and to three retries
        Buy(GoldChest, "all_buy");
        Until(() => ShownPopups != "");
        // A press that was meant for the shop: the new window must ignore it.
        Input.Tap(Screen.goPpGoodsGet.Tree().OfType<Button>().First(button => button.IsLive));
        World.RunFrames(World.FrameRate);
        Assert.That((ChangesSince(before), ShownPopups, Messages.Count), Is.EqualTo(("diamonds -100, gold 10", "goPpGoodsGet", 1)));
    }

    /// <summary>
    /// A fight can end between two tries of a purchase. If its request were sent first, the totals in the purchase's reply would be older, and would hide what the
    /// fight has brought.
    /// </summary>
    [Test]
    public void Requests_made_between_two_tries_are_sent_after_them()
    {
        List<string> replies = [];
        using LossyConnection connection = new("itembuy") { RepliesToLose = 2 };
        Screen.Run(new Request<JsonShopBuyData>(Global.URL_ShopBuy)
        {
            Body = new jIdLvBody(dataId: ArenaEntries, dataLv: 1),
            Covers = true,
            Tries = 3,
            Done = _ => replies.Add("bought"),
        }.Send());
        Until(() => connection.RepliesToLose == 1);
        Screen.Run(new Request<ErrorCodeMsg>(Global.URL_EpClear)
        {
            Body = new jEpClearBody(),
            Covers = true,
            Tries = 3,
            MustBeDelivered = true,
            Done = _ => replies.Add("won"),
        }.Send());
        Until(() => replies.Count == 2);
        Assert.That(replies, Is.EqualTo(new[] { "bought", "won" }));
    }

    /// <summary>The reward of an advertisement also survives a lost reply, and the product has its usual cooldown.</summary>
    [Test]
    public void An_ad_with_a_lost_reply_is_paid()
    {
        var before = Holdings;
        using (LossyConnection connection = new("itembuy") { RepliesToLose = 2 })
            Buy(DiamondsForAd);
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        CheckDay();
        Assert.That((ChangesSince(before), DataMgr.AdsDiaCnt, BuyButtonOf(DiamondsForAd).IsEnabled), Is.EqualTo(("diamonds 20", 1, false)));
        // Ends the usual cooldown, on the server and in the game.
        OnServer(player => Array.Find(player.Timers, timer => (timer.TYPE, timer.NUM) == (Global.LT_SHOP, DiamondsForAd))!.LimitTime = default);
        DataMgr.GetLimitTime(Global.LT_SHOP, DiamondsForAd).LimitTime = default;
        PassSeconds(10); // for which a product is blocked after a lost reply
        before = Holdings;
        Buy(DiamondsForAd);
        Assert.That((ChangesSince(before), DataMgr.AdsDiaCnt), Is.EqualTo(("diamonds 20", 2)), "the next ad is paid too");
    }
}
