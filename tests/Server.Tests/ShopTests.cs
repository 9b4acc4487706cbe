/*
 * Buys products and checks prices, daily limits, pauses and the reply to a repeated request. The
 * helper Buy sends the purchase, confirms it with the logId from the reply and returns either
 * diamonds or an error code, so that one assertion can compare both. Time passes only where a test
 * moves Now, and each step builds on the diamonds and counts that the steps before it left.
 */
using Game;

namespace Server.Tests;

class ShopTests : PlayerFixture
{
    /// <summary>Rows of the shop's table.</summary>
    const int GoldForAd = 1, GoldForDiamonds = 2, Ticket = 10, Spins = 12, DayPack = 101, TimeDeal = 701;

    /// <summary>Buys a product and confirms it. Returns the diamonds that are left, or the error code.</summary>
    async Task<object> Buy(int row)
    {
        var reply = await client.Post<JsonShopBuyData>(Global.URL_ShopBuy, Purchase(row));
        if (reply == null)
            return client.Code;
        await client.Post<ErrorCodeMsg>(Global.URL_ShopGet, new jIdLvBody(reply.logId));
        return int.Parse(reply.goods!._GameDia);
    }

    [Test]
    public async Task Purchases_have_limits_and_cooldowns()
    {
        const int StartDiamonds = 500, TicketPrice = 180, SpinsPrice = 100;
        Assert.That(await Buy(Ticket), Is.EqualTo(StartDiamonds - TicketPrice));
        Assert.That(await Buy(Ticket), Is.EqualTo(StartDiamonds - 2 * TicketPrice));
        // 500 - 2 * 180 - 100 leaves 40, too little for a second purchase of Spins.
        const int DiamondsLeft = StartDiamonds - 2 * TicketPrice - SpinsPrice;
        Assert.That(await Buy(Spins), Is.EqualTo(DiamondsLeft));
        Assert.That(await Buy(Spins), Is.EqualTo(NotEnough));

        for (var i = 0; i < 5; i++)
        {
            Assert.That(await Buy(GoldForAd), Is.EqualTo(DiamondsLeft), "it costs no diamonds");
            Assert.That(await Buy(GoldForAd), Is.EqualTo(StateDiffers), "half an hour between advertisements");
            Now = Now.AddMinutes(30);
        }
        // The last round has also moved the clock by half an hour, so only the daily limit can be
        // the reason for this refusal.
        Assert.That(await Buy(GoldForAd), Is.EqualTo(StateDiffers), "five advertisements a day");

        Assert.That(await Buy(DayPack), Is.EqualTo(DiamondsLeft));
        Assert.That(await Buy(DayPack), Is.EqualTo(StateDiffers));
        Assert.That(await Buy(TimeDeal), Is.EqualTo(NotSold), "the deal isn't open yet");
        Assert.That(await Buy(99999), Is.EqualTo(Unknown), "there is no such product");

        // With the 2.5 hours of the loop, this is 22.5 hours after the first purchase.
        Now = Now.AddHours(20); // the next day
        await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody());
        Assert.That(await Buy(DayPack), Is.EqualTo(DiamondsLeft));
        Assert.That(await Buy(GoldForAd), Is.EqualTo(DiamondsLeft));
    }

    [Test]
    public async Task A_gift_can_be_claimed_only_after_a_pause()
    {
        const int ForAd = 1;
        var giftWithBoxes = Array.FindIndex(MasterData.Tables.curioDatas!, row => row.RewType == Global.TYPE_EBOX);
        // The seconds are added before each try, so the tries come at 0, 1 and 21 seconds.
        foreach (var (seconds, code) in new[] { (0, NoError), (1, NotEnough), (20, NoError) })
        {
            Now = Now.AddSeconds(seconds);
            await client.Post<JsonEBoxGoodsData>(Global.URL_Curio, new jIdLvBody(giftWithBoxes, ForAd));
            Assert.That(client.Code, Is.EqualTo(code));
        }
    }

    [Test]
    public async Task A_purchase_whose_reply_was_lost_is_paid_once()
    {
        // Hides the method Buy of the class. It sets the key by which the server recognizes a
        // repeated request, and it doesn't confirm the purchase.
        async Task<(int Purchase, string DiamondsLeft)> Buy(string key, int row)
        {
            client.IdempotencyKey = key;
            var bought = (await client.Post<JsonShopBuyData>(Global.URL_ShopBuy, Purchase(row)))!;
            return (bought.logId, bought.goods!._GameDia);
        }

        // The player has 500 diamonds. A ticket costs 180, and gold 100.
        Assert.That(await Buy("lost", Ticket), Is.EqualTo((1, "320")));
        Assert.That(await Buy("other", GoldForDiamonds), Is.EqualTo((2, "220")));
        Now = Now.AddMinutes(10);
        // The reply still says 320, although 220 diamonds are left by now.
        Assert.That(await Buy("lost", Ticket), Is.EqualTo((1, "320")), "a repeated request gets its own reply, also after another purchase");
        // 220 - 180 = 40, and the purchase number 3 follows 2, so the repeated request neither
        // cost anything nor counted as a purchase.
        Assert.That(await Buy("new", Ticket), Is.EqualTo((3, "40")));
    }
}
