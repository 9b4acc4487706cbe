using Engine;
using Game;

namespace Play.Tests.Stage;

/// <summary>Gifts that fly by, on the whole game screen.</summary>
class GiftTests : OnTheField
{
    /// <summary>Lets all gifts hold goods of one type.</summary>
    static void LetGiftsBring(int goodsType)
    {
        foreach (var row in DataMgr.curioDataList)
            row.RewRate = row.RewType == goodsType ? 1 : 0;
    }

    /// <summary>Opens the game screen, without the tutorials that come before the first rebirth.</summary>
    static GameUIMgr OpenScreen()
    {
        Player.ReinCount = 1;
        return World.Root.Add(GameScene.Make());
    }

    /// <param name="count">The expected amount: for gold the number from which <see cref="DataMgr.GetShopGold"/> calculates it, for a boost its seconds.</param>
    /// <param name="isLarge">Whether the player watches the advertisement for the larger amount.</param>
    [TestCase(Global.TYPE_GOLD, 50)]
    [TestCase(Global.TYPE_DIA, 10)]
    [TestCase(Global.TYPE_BOOST, 60)]
    [TestCase(Global.TYPE_EBOX, 2)]
    [TestCase(Global.TYPE_EBOX, 4, true, TestName = "the large gift, and the next advertisement can be asked for")]
    public void A_gift_is_caught_and_taken(int goodsType, int count, bool isLarge = false)
    {
        LetGiftsBring(goodsType);
        var screen = OpenScreen();
        var gifts = FlyRewMgr.curMgr!;
        Until(() => gifts.goBtnCurio.Active, minutes: 2); // the first gift of a new day comes soon
        screen.GoToChar();
        gifts.goBtnCurio.Click();
        Assert.That((screen.goPopupFlyRew.Active, gifts.goBtnCurio.Active), Is.EqualTo((true, false)));

        var (gold, diamonds, boxes) = (Player.GameGold, Player.GameDia, DataMgr.GetHaveEBox());
        var giftsBefore = DataMgr.dailyData.CurioRwdCnt;
        var offeredGold = goodsType == Global.TYPE_GOLD ? DataMgr.GetShopGold(count) : 0;
        Player.Stage += 9; // the party has gone on while the player read the offer
        if (isLarge)
            screen.OkPopupFlyRew(); // shows the advertisement
        screen.ClosePopupFlyRewAds(); // takes the gift
        Assert.That((DataMgr.dailyData.CurioRwdCnt, Player.GameGold), Is.EqualTo((giftsBefore + 1, gold + offeredGold)));
        Until(() => goodsType switch
        {
            Global.TYPE_GOLD => Player.GameGold > gold,
            Global.TYPE_DIA => Player.GameDia == diamonds + count,
            Global.TYPE_BOOST => GTimeMgr.Instance.GetAbil5() && Desktop.UiDriver.Texts.Contains(LocalizationText.GetText("inc_game5only", count)),
            _ => DataMgr.GetHaveEBox() == boxes + count,
        });
        Until(() => gifts.goBtnCurio.Active, minutes: 10);
        gifts.goBtnCurio.Click();
        Assert.That(screen.goPopupFlyRew.Window.btnPpFlyAds.IsEnabled, "the next advertisement can be asked for");
        Assert.That(Errors, Is.Empty);
    }

    [Test]
    public void The_next_gift_waits_for_the_reply_to_the_last()
    {
        LetGiftsBring(Global.TYPE_EBOX);
        var screen = OpenScreen();
        var (gifts, boxes) = (FlyRewMgr.curMgr!, DataMgr.GetHaveEBox());
        const int SecondsWithoutReplies = 600;
        using LossyConnection connection = new(Global.URL_Curio);
        for (var gift = 1; gift <= 2; gift++)
        {
            Until(() => gifts.goBtnCurio.Active, minutes: 20, eachSecond: () =>
            {
                connection.LosesReplies = Clock.TimeWithPauses < SecondsWithoutReplies;
            });
            gifts.goBtnCurio.Click();
            screen.ClosePopupFlyRewAds(); // takes the gift
        }
        Assert.That(Clock.TimeWithPauses, Is.GreaterThan(SecondsWithoutReplies), "the second gift has waited");
        Until(() => DataMgr.GetHaveEBox() == boxes + 4); // two in each gift
    }
}
