using Engine;
using Game;

namespace Play.Tests.Stage;

/// <summary>Gifts that fly by, on the whole game screen.</summary>
class GiftTests : OnTheField
{
    [TestCase(Global.TYPE_GOLD, 50)]
    [TestCase(Global.TYPE_DIA, 10)]
    [TestCase(Global.TYPE_BOOST, 60)]
    [TestCase(Global.TYPE_EBOX, 2)]
    [TestCase(Global.TYPE_EBOX, 4, true, TestName = "the large gift, and the next advertisement can be asked for")]
    public void A_gift_is_caught_and_taken(int kind, int count, bool isLarge = false)
    {
        foreach (var row in DataMgr.curioDataList)
            row.RewRate = row.RewType == kind ? 1 : 0;
        Player.ReinCount = 1; // after a rebirth no tutorials come
        var screen = World.Root.Add(GameScene.Make());
        var gifts = FlyRewMgr.curMgr!;
        Until(() => gifts.goBtnCurio.Active, minutes: 2); // the first of a new day comes soon
        screen.GoToChar();
        gifts.goBtnCurio.Click();
        Assert.That((screen.goPopupFlyRew.Active, gifts.goBtnCurio.Active), Is.EqualTo((true, false)));

        var (gold, dia, boxes, caught) = (Player.GameGold, Player.GameDia, DataMgr.GetHaveEBox(), DataMgr.dailyData.CurioRwdCnt);
        var offered = kind == Global.TYPE_GOLD ? DataMgr.GetShopGold(count) : 0;
        Player.Stage += 9; // the party has gone on while the player read the offer
        if (isLarge)
            screen.OkPopupFlyRew();
        screen.ClosePopupFlyRewAds();
        Assert.That((DataMgr.dailyData.CurioRwdCnt, Player.GameGold), Is.EqualTo((caught + 1, gold + offered)));
        Until(() => kind switch
        {
            Global.TYPE_GOLD => Player.GameGold > gold,
            Global.TYPE_DIA => Player.GameDia == dia + count,
            Global.TYPE_BOOST => GTimeMgr.Instance.GetAbil5(),
            _ => DataMgr.GetHaveEBox() == boxes + count,
        });
        Until(() => gifts.goBtnCurio.Active, minutes: 10);
        gifts.goBtnCurio.Click();
        Assert.That((screen.goPopupFlyRew.Window.btnPpFlyAds.IsEnabled, Errors), Is.EqualTo((true, Array.Empty<string>())));
    }

    [Test]
    public void The_next_gift_waits_for_the_reply_to_the_last()
    {
        foreach (var row in DataMgr.curioDataList)
            row.RewRate = row.RewType == Global.TYPE_EBOX ? 1 : 0;
        Player.ReinCount = 1;
        var screen = World.Root.Add(GameScene.Make());
        var (gifts, boxes) = (FlyRewMgr.curMgr!, DataMgr.GetHaveEBox());
        using LossyLine line = new(Global.URL_Curio) { LosesReplies = true };
        for (var caught = 1; caught <= 2; caught++)
        {
            Until(() => gifts.goBtnCurio.Active, minutes: 20, eachSecond: () => line.LosesReplies = Clock.TimeWithPauses < 600);
            gifts.goBtnCurio.Click();
            screen.ClosePopupFlyRewAds();
        }
        Until(() => DataMgr.GetHaveEBox() == boxes + 4);
    }
}
