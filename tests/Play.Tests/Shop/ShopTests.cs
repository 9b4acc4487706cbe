/*
 * Buys products through the shop's own buttons and compares the player's goods before and after.
 * The first test takes a snapshot of Holdings, lets Buy press the product's button and the
 * confirmation, and then checks the requests, the differences and the popup of received goods. The
 * second stops at the question before a pack is bought and reads its text.
 */
namespace Play.Tests.Shop;

/// <summary>Buys every product of the shop with its own button.</summary>
class ShopTests : Shopping
{
    /// <summary>The purchase, and the report that its goods have arrived.</summary>
    const string Requests = "/data/shop/itembuy, /data/shop/itemget";

    /// <param name="confirm">The button that confirms the purchase; empty if none is asked for.</param>
    /// <param name="changes">Changes of the player's <see cref="Shopping.Holdings"/>.</param>
    [TestCase(1, "", "gold 1")]
    [TestCase(2, "all_buy", "diamonds -100, gold 10")]
    [TestCase(3, "", "boost 0 30")]
    [TestCase(4, "all_buy", "diamonds -100, boost 1 60")]
    [TestCase(5, "all_buy", "diamonds -100, boost 2 60")]
    [TestCase(6, "all_buy", "diamonds -30, boost 3 60")]
    [TestCase(7, "all_buy", "diamonds -200, boost 4 60")]
    [TestCase(8, "all_buy", "diamonds -100, boost 5 60")]
    [TestCase(9, "all_buy", "diamonds -300, dungeon entries 1")]
    [TestCase(10, "all_buy", "diamonds -180, tickets 1")]
    [TestCase(11, "all_buy", "diamonds -900, star tickets 1")]
    [TestCase(12, "all_buy", "diamonds -100, dream coins 2")]
    [TestCase(13, "all_buy", "diamonds -150, arena entries 5")]
    [TestCase(20, "", "diamonds 20")]
    [TestCase(21, "", "diamonds 500")]
    [TestCase(30, "all_buy", "diamonds -500, embers 10")]
    [TestCase(31, "all_buy", "diamonds -500, shards 10")]
    [TestCase(32, "all_buy", "diamonds -200, seconds an errand 60")]
    [TestCase(33, "all_buy", "diamonds -600, stage skips 1")]
    [TestCase(34, "all_buy", "diamonds -500, absence speed 10")]
    [TestCase(40, "all_buy", "diamonds -900, boost 4 10080, mails 2")]
    [TestCase(42, "all_buy", "diamonds -700, boost 1 10080, mails 2")]
    [TestCase(52, "all_buy", "diamonds -900, mails 4")]
    [TestCase(101, "", "mails 2")]
    [TestCase(102, "", "mails 1")]
    [TestCase(103, "all_usedia", "diamonds -150, mails 2")]
    [TestCase(202, "", "mails 1")]
    [TestCase(301, "all_usedia", "diamonds -500, mails 4")]
    [TestCase(304, "all_usedia", "diamonds -600, mails 1")]
    [TestCase(RunningDeal, "all_usedia", "diamonds -900, mails 2")]
    public void A_product_gives_what_it_says(int id, string confirm, string changes)
    {
        // Must be read before the purchase, since ChangesSince subtracts these counts from the
        // current ones, position by position.
        var before = Holdings;
        // An empty key becomes an empty list, so Buy presses only the product's button and expects
        // no question.
        Buy(id, confirm == "" ? [] : [confirm]);
        // Sorting puts itembuy before itemget whatever their order of arrival, so that order isn't
        // checked. Requests outside the shop are dropped.
        var requests = TakeRequests().Split(", ").Where(path => path.Contains("/shop/")).Order();
        // Goods without a change are left out of the string, so a product that also altered an
        // unlisted good would fail here, as would a repeated shop request.
        Assert.That((string.Join(", ", requests), ChangesSince(before)), Is.EqualTo((Requests, changes)));
        Assert.That(ShownPopups, Does.Contain("goPpGoodsGet"), "the received goods are shown");
    }

    [TestCase(RunningDeal, "Star ticket x1", "Gear box x15")]
    [TestCase(304, "Lv.1: Diamonds x200", "Lv.10: Diamonds x300", "Lv.20: Diamonds x400", "Lv.30: Diamonds x500")]
    [TestCase(SevenDayPack, "4-star hero of choice x1", "Summon ticket x5", "Gear box x20", "Night coins x100")]
    public void The_question_before_a_pack_is_bought_lists_its_goods(int id, params string[] goods)
    {
        // Without answers the question stays open, and its text can be read.
        Buy(id);
        // The goods must be the last lines, in this order; any text may stand before them.
        Assert.That(Texts, Has.Some.EndsWith(string.Join('\n', goods)));
    }
}
