using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>Offers over the battle for an advertisement or diamonds.</summary>
class OfferTests : Playing
{
    [SetUp]
    public void GoToBattle() => Click("goto_battle");

    /// <summary>The round button over the battle with this picture.</summary>
    static BattleOffer OfferWith(string picture) => World.Root.Tree().OfType<BattleOffer>().Single(offer => offer.Icon.Picture == picture);

    const string Bought = "/data/shop/itembuy, /data/shop/itemget", Reported = "/data2/log/adsshow";

    /// <param name="picture">The picture of the offer: of gold (img_tg), speed or diamonds.</param>
    /// <param name="buttons">The buttons to press after the offer. 100 is the price in diamonds.</param>
    /// <param name="end">How the advertisement ends; null if the player chooses none.</param>
    /// <param name="goodsAfter">The player's goods after it: gold and a speed boost if he got them, diamonds, and watched advertisements.</param>
    [TestCase("img_tg", "all_ads", AdEnd.Watched, $"{Bought}, {Reported}", "gold, 500, 1")]
    [TestCase("img_tg", "100 all_buy", null, Bought, "gold, 400, 0")]
    [TestCase("img_tg", "100 all_cancel", null, "", "500, 0")]
    [TestCase("menu_speed", "all_ads", AdEnd.Watched, $"{Bought}, {Reported}", "speed, 500, 1")]
    [TestCase("menu_speed", "100 all_buy", null, Bought, "speed, 400, 0")]
    [TestCase("icon_dia", "all_ads", AdEnd.Watched, $"{Bought}, {Reported}", "520, 1")]
    [TestCase("icon_dia", "all_ads", AdEnd.ClosedEarly, Reported, "500, 0")]
    [TestCase("icon_dia", "all_ads", AdEnd.Failed, Reported, "500, 0")]
    public void An_offer_is_paid_once(string picture, string buttons, AdEnd? end, string requests, string goodsAfter)
    {
        SetAdEnd(end ?? AdEnd.Failed);
        var goldBefore = Player.GameGold;
        Click(OfferWith(picture));
        foreach (var button in buttons.Split(' '))
            Click(button);
        World.RunFrames(5); // the last request reports that the purchase has arrived
        var gold = Player.GameGold > goldBefore + 1000 ? "gold, " : ""; // the battle earns less meanwhile
        var speed = UseTimeMgr.curMgr!.GetLeftTimeSpd() > 1700 ? "speed, " : ""; // half an hour
        var sent = TakeRequests().Split(", ").Where(path => path.Contains("/shop/") || path == Reported).Order();
        Assert.That((string.Join(", ", sent), $"{gold}{speed}{Player.GameDia}, {DataMgr.dailyData.AdsCnt}"), Is.EqualTo((requests, goodsAfter)));
        if (end == null)
            return;
        Assert.That((AdsShown, OfferWith(picture).IsAvailable), Is.EqualTo((1, false)), "the offer has a cooldown");
        if (end == AdEnd.Watched)
            return;
        for (var second = 0; second < 11; second++) // after a failure the offer is blocked for ten seconds
            TimeUtils.AddNowSec1();
        ShopMgr.SLoopShopEvent(); // runs each second
        Assert.That(OfferWith(picture).IsAvailable);
    }

    [Test]
    public void The_speed_offer_shows_the_current_boost()
    {
        UseTimeMgr.curMgr!.SetBoostTime(Global.STYPE_BOOST_Accel3, TimeUtils.DT_Now.AddMinutes(52), bads: false);
        ShopMgr.SLoopShopEvent(); // runs each second
        Assert.That(OfferWith("menu_speed").Tree().OfType<Label>().Where(label => label.Active).Select(label => label.Text), Is.EquivalentTo(["52:00", "+70%"]));
    }
}
