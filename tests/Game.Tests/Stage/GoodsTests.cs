using Engine;

namespace Game.Tests.Stage;

public class GoodsTests
{
    sealed class Listener : IGoodsDataSubscribe
    {
        public int Heard;
        public void Receive(jGoodsData data) => Heard += data.NSummons;
    }

    static sPlayData Player => DataMgr.playData;

    [SetUp]
    public void Start()
    {
        World.Reset();
        Log.Sink = (_, _) => { };
        DataMgr.playData = new() { GameGold = 50, UseGold = 7, GameReinPoint = 20, GameDia = 500, NSummons = 3, _FreeGameDia = "500" };
    }

    [TestCase(30, 20, 37)]
    [TestCase(50, 0, 57)]
    [TestCase(80, 0, 57, TestName = "only what was there is spent")]
    public void Gold_never_falls_below_zero(int price, int left, int spent)
    {
        GameMgr.SubGold(price);
        Assert.That((Player.GameGold == left, Player.UseGold == spent), Is.EqualTo((true, true)));
    }

    [Test]
    public void SubReinPoint_ignores_the_sign_of_the_price()
    {
        GameMgr.SubReinPoint(-5);
        GameMgr.SubReinPoint(5);
        Assert.That((Player.GameReinPoint == 10, Player.UseReinPoint == 10), Is.EqualTo((true, true)));
    }

    [Test]
    public void SetGoods_replaces_the_given_totals_and_tells_each_listener_once()
    {
        Listener listener = new();
        GameMgr.SubscribeIGoodsData(listener);
        GameMgr.SubscribeIGoodsData(listener);
        GameMgr.SetGoods(new() { NSummons = 2 });
        Assert.That((Player.GameDia == 500, Player._FreeGameDia, Player.NSummons, listener.Heard), Is.EqualTo((true, "500", 2, 2)));
        GameMgr.UnsubscribeIGoodsData(listener);
        GameMgr.SetGoods(new() { GameDia = 20, UseDia = 480, _FreeGameDia = "20" });
        Assert.That((Player.GameDia == 20, Player.UseDia == 480, Player._FreeGameDia, Player.NSummons, listener.Heard), Is.EqualTo((true, true, "20", 0, 2)));
    }
}
