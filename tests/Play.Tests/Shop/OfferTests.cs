using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>Offers over the battle for an advertisement or diamonds.</summary>
class OfferTests : Playing
{
    int adsShown;

    [SetUp]
    public void GoToBattle()
    {
        adsShown = 0;
        Click("goto_battle");
    }

    [TearDown]
    public void NoScreen() => LocalAds.Screen = null;

    void SetAdEnd(AdEnd end) => LocalAds.Screen = ended =>
    {
        adsShown++;
        ended(end);
    };

    static BattleOffer Sign(string picture) => World.Root.Tree().OfType<BattleOffer>().Single(offer => offer.Icon.Picture == picture);

    const string Bought = "/data/shop/itembuy, /data/shop/itemget", Reported = "/data2/log/adsshow";

    /// <summary>
    /// Buttons to press, how the advertisement ends, the expected requests, and the player's goods after it: gold, speed, diamonds, advertisements.
    /// </summary>
    [TestCase("img_tg", "all_ads", AdEnd.Watched, $"{Bought}, {Reported}", "gold, 500, 1")]
    [TestCase("img_tg", "100 all_buy", null, Bought, "gold, 400, 0")]
    [TestCase("img_tg", "100 all_cancel", null, "", "500, 0")]
    [TestCase("menu_speed", "all_ads", AdEnd.Watched, $"{Bought}, {Reported}", "speed, 500, 1")]
    [TestCase("menu_speed", "100 all_buy", null, Bought, "speed, 400, 0")]
    [TestCase("icon_dia", "all_ads", AdEnd.Watched, $"{Bought}, {Reported}", "520, 1")]
    [TestCase("icon_dia", "all_ads", AdEnd.ClosedEarly, Reported, "500, 0")]
    [TestCase("icon_dia", "all_ads", AdEnd.Failed, Reported, "500, 0")]
    public void An_offer_is_paid_once(string sign, string buttons, AdEnd? end, string asked, string has)
    {
        SetAdEnd(end ?? AdEnd.Failed);
        var gold = Player.GameGold;
        Click(Sign(sign));
        foreach (var button in buttons.Split(' '))
            Click(button);
        World.RunFrames(5); // the last request reports that the purchase has arrived
        var goods = (Player.GameGold > gold + 1000 ? "gold, " : "") + (UseTimeMgr.curMgr!.GetLeftTimeSpd() > 1700 ? "speed, " : "");
        var heard = string.Join(", ", NewRequests.Split(", ").Where(path => path.Contains("/shop/") || path == Reported).Order());
        Assert.That((heard, $"{goods}{Player.GameDia}, {DataMgr.dailyData.AdsCnt}"), Is.EqualTo((asked, has)));
        if (end == null)
            return;
        Assert.That((adsShown, Sign(sign).IsAvailable), Is.EqualTo((1, false)), "it rests");
        if (end == AdEnd.Watched)
            return;
        for (var second = 0; second < 11; second++)
            TimeUtils.AddNowSec1();
        ShopMgr.SLoopShopEvent();
        Assert.That(Sign(sign).IsAvailable);
    }

    [Test]
    public void The_speed_offer_shows_the_current_boost()
    {
        UseTimeMgr.curMgr!.SetBoostTime(Global.LT_B_Accel3, TimeUtils.DT_Now.AddMinutes(52), false);
        ShopMgr.SLoopShopEvent();
        Assert.That(Sign("menu_speed").Tree().OfType<Label>().Where(label => label.Active).Select(label => label.Text), Is.EquivalentTo(["52:00", "+70%"]));
    }
}
