using Engine;

namespace Game.Tests.Ui;

/// <summary>When gifts fly by, and what they offer.</summary>
public class GiftTests : ScreenFixture
{
    FlyRewMgr gifts = null!;

    /// <param name="kind">The goods that all gifts offer.</param>
    /// <param name="earliest">Seconds until a gift, to which up to ten are added; 0 if the server hasn't sent any.</param>
    void AddGifts(int kind, float earliest)
    {
        Global.bFirstConnect = false;
        DataMgr.constData = new() { FlyAppearMin = earliest, FlyAppearMax = earliest + 10 };
        DataMgr.curioDataList = [new() { RewType = kind, RewCnt = 3, AdsRewCnt = 7, RewRate = 1 }];
        Screen.Managers.Add(gifts = new());
        Screen.Battle.Add(gifts.goBtnCurio);
    }

    [TearDown]
    public void Forget() => DataMgr.constData = new();

    /// <param name="latest">The latest time plus five seconds, as the game checks only every five seconds whether the last gift was taken.</param>
    [TestCase(100, 100, 115)]
    [TestCase(0, 270, 335, TestName = "Without times from the server the game uses its own")]
    public void Gifts_appear_within_the_expected_time(int earliestFromServer, int earliest, int latest)
    {
        AddGifts(Global.TYPE_GOLD, earliestFromServer);
        for (var i = 0; i < 5; i++)
        {
            var begun = Clock.RealTime;
            while (!gifts.goBtnCurio.Active)
                World.RunFrames(World.FrameRate);
            Assert.That(Clock.RealTime - begun, Is.InRange(earliest - 1, latest + 1));
            FlyRewMgr.SNoReward(); // gives the gift up
        }
    }

    [Test]
    public void A_gift_flies_in_from_outside_the_screen()
    {
        AddGifts(Global.TYPE_GOLD, earliest: 100);
        Screen.GoToChar();
        var gift = gifts.goBtnCurio;
        gift.Active = true;
        World.RunFrames(1);
        var leftEdge = -World.Width / 2f;
        Assert.That(gift.X, Is.LessThan(leftEdge));
        World.RunFrames(World.FrameRate);
        Assert.That(gift.X, Is.GreaterThan(leftEdge + gift.Width / 2));
    }

    [Test]
    public void Any_kind_of_goods_can_be_offered([Values(Global.TYPE_PROM, Global.TYPE_SSUMMON, Global.TYPE_ARENA_COIN)] int kind)
    {
        AddGifts(kind, earliest: 1);
        Screen.GoToChar();
        World.RunFrames(20 * World.FrameRate);
        gifts.goBtnCurio.Click();
        Assert.That(ShownPopups, Is.EqualTo("goPopupFlyRew"));
        Assert.That(Screen.goPopupFlyRew.Window.lblPpFlyRew.Text, Is.EqualTo("3 pieces"));
        Screen.OpenPopupFlyRewGet(kind, "3"); // must not throw either
    }
}
