/*
 * Checks how GameMgr changes the player's goods, the sums of what was spent, and what listeners
 * hear. Start puts known totals into the static player data before each test, and the expected
 * numbers build on them. The last test takes its cases from the fields of jAllGoodsData, so a new
 * counted field is tested without a new case here.
 */
using Engine;

namespace Game.Tests.Stage;

public class GoodsTests
{
    sealed class Listener : IGoodsDataSubscribe
    {
        /// <summary>
        /// Adds up what arrives, so a message that came twice would show as a doubled number.
        /// </summary>
        public int Summons;
        public void Receive(jGoodsData data) => Summons += data.NSummons;
    }

    static sPlayData Player => DataMgr.playData;

    [SetUp]
    public void Start()
    {
        World.Reset();
        Log.Sink = (_, _) => { };
        DataMgr.playData = new() { GameGold = 50, UseGold = 7, GameReinPoint = 20, GameDia = 500, NSummons = 3, _FreeGameDia = "500" };
    }

    /// <summary>
    /// UseGold starts at 7 and grows by what was really taken: a price of 80 with 50 in hand leaves
    /// 0 and gives 7 + 50 = 57.
    /// </summary>
    [TestCase(30, 20, 37)]
    [TestCase(50, 0, 57)]
    [TestCase(80, 0, 57, TestName = "only what was there is spent")]
    public void Gold_never_falls_below_zero(int price, int left, int spent)
    {
        GameMgr.SubGold(price);
        Assert.That(Player.GameGold, Is.EqualTo((BigInteger)left));
        Assert.That(Player.UseGold, Is.EqualTo((BigInteger)spent), "all that was ever spent");
    }

    [Test]
    public void SubReinPoint_ignores_the_sign_of_the_price()
    {
        GameMgr.SubReinPoint(-5);
        GameMgr.SubReinPoint(5);
        Assert.That(Player.GameReinPoint, Is.EqualTo((BigInteger)10));
        Assert.That(Player.UseReinPoint, Is.EqualTo((BigInteger)10));
    }

    [Test]
    public void SetGoods_replaces_the_given_totals_and_tells_each_listener_once()
    {
        Listener listener = new();
        GameMgr.SubscribeIGoodsData(listener);
        // Subscribing twice must not lead to two messages: the sum below would be 4 instead of 2.
        GameMgr.SubscribeIGoodsData(listener);
        // The values are new totals and not additions: 3 summons become 2, not 5.
        GameMgr.SetGoods(new() { NSummons = 2 });
        Assert.That(listener.Summons, Is.EqualTo(2));
        Assert.That(Player.NSummons, Is.EqualTo(2));
        Assert.That((Player.GameDia, Player._FreeGameDia), Is.EqualTo(((BigInteger)500, "500")), "the totals that weren't given stay");

        GameMgr.UnsubscribeIGoodsData(listener);
        GameMgr.SetGoods(new() { GameDia = 20, UseDia = 480, _FreeGameDia = "20" });
        Assert.That(listener.Summons, Is.EqualTo(2));
        Assert.That((Player.GameDia, Player.UseDia, Player._FreeGameDia), Is.EqualTo(((BigInteger)20, (BigInteger)480, "20")));
        Assert.That(Player.NSummons, Is.Zero, "NSummons can't be left out: without a value it is 0");
    }

    /// <summary>The kinds of goods that the server counts, as replies name them. The array of gear boxes and the texts of big numbers are left out.</summary>
    static IEnumerable<string> CountedGoods => Fields.Of(typeof(jAllGoodsData)).Where(count => count.FieldType.IsValueType).Select(count => count.Name);

    /// <summary>The messages name the methods that need a line for each kind of goods. Without it, the server counts the goods, but the player doesn't see them.</summary>
    [TestCaseSource(nameof(CountedGoods))]
    public void The_player_sees_all_goods_that_the_server_counts(string name)
    {
        // Both spellings are in the reply, so the same text serves plain numbers and big ones.
        var reply = $$"""{"{{name}}":3,"_{{name}}":"3"}"""; // big numbers are sent as texts
        GameMgr.SetGoods(Json.Read<jGoodsData>(reply));
        var received = GoodsGet.RecvGoods(Json.Read<jAllGoodsData>(reply));
        // This check stands before the group below, which needs the first entry to know the type.
        Assert.That(received, Has.Count.EqualTo(1), "GoodsGet.RecvGoods");
        var type = received[0].ItemType;
        Assert.Multiple(() =>
        {
            Assert.That(StringMgr.GetItemName(type, 0), Is.Not.EqualTo("-"), "StringMgr.TextsOf");
            Assert.That(GoodsIcon.Of(type), Is.Not.Null, "GoodsIcon.Of");
            Assert.That(GoodsWays.Of(type, 0)?.Have, Is.EqualTo("3"), "GoodsWays.Of, or GameMgr.SetGoods if it is 0");
        });
    }
}
