using Engine;
using Game;

namespace Play.Tests.Shop;

/// <summary>Offers for a short time: deals that open when something is reached, and the packs of the first days.</summary>
class TimeOfferTests : Shopping
{
    /// <summary>IDs of the deals after spending 1,000 diamonds and after a hard dungeon.</summary>
    const int SpendingDeal = 701, DungeonDeal = 704;

    /// <summary>The packs of the first days, and the deals.</summary>
    static readonly int[] Offers = [50, 51, SevenDayPack, 53, SpendingDeal, RunningDeal, 703, DungeonDeal];

    /// <summary>IDs of the offers in the list, from the top.</summary>
    string ListedOffers
    {
        get
        {
            Screen.CloseAllPopup();
            Screen.OpenPopupTimePack();
            World.RunFrames(2);
            var names = Screen.goPopupTimePack.Tree().OfType<TimeBanner>()
                .Select(banner => banner.Tree().OfType<Label>().First().Text);
            return string.Join(' ', names.Select(name => Offers.Single(id => LocalizationText.GetText(Product(id).Name) == name)));
        }
    }

    /// <summary>Leaves the shop. Offers that are due then open by themselves.</summary>
    void LeaveShop()
    {
        Screen.CloseAllPopup();
        Screen.BtnBotMenuPressed(GameUIMgr.Menu_Quest);
        World.RunFrames(World.FrameRate);
        Until(() => !WebRequest.IsAnyOpen);
    }

    /// <summary>Lets the next chest of gold open the deal for spending.</summary>
    void SpendAlmostEnough() => ChangePlayer(player =>
    {
        player.Play.UseDia = 950;
        player.Deals = [];
    });

    static void WinDungeon(int difficulty) => DungeonMgr.AlertSubscriber(difficulty);

    [Test]
    public void Spending_enough_diamonds_opens_an_offer_once()
    {
        SpendAlmostEnough();
        Buy(GoldChest, "all_buy");
        Assert.That(TakeRequests(), Does.Not.Contain("timedeal"), "the offer lasts a day, which begins only when the player can see it");
        LeaveShop();
        Until(() => ShownPopups == "goPopupTimeDeal");
        Assert.That(TakeRequests(), Does.Contain("/timedeal"));
        var before = Holdings;
        Click("400"); // its price
        Click("all_usedia");
        World.RunFrames(5);
        Assert.That((ChangesSince(before), ListedOffers.Contains($"{SpendingDeal}")), Is.EqualTo(("diamonds -400, mails 2", false)));
        ForgetRequests();
        Buy(GoldChest, "all_buy");
        LeaveShop();
        Assert.That((TakeRequests().Contains("timedeal"), ShownPopups), Is.EqualTo((false, "")));
    }

    [Test]
    public void Two_offers_at_once_open_one_by_one()
    {
        SpendAlmostEnough();
        Buy(GoldChest, "all_buy");
        WinDungeon(difficulty: 4);
        LeaveShop();
        for (var deal = 0; deal < 2; deal++)
        {
            Until(() => ShownPopups == "goPopupTimeDeal");
            PressBack();
            Assert.That(ShownPopups, Is.Empty);
        }
    }

    [Test]
    public void An_offer_left_for_the_diamond_shop_doesnt_reopen_by_itself()
    {
        Player.GameDia = 0;
        Click(BuyButtonOf(SevenDayPack));
        Click("all_buydia");
        SetAdEnd(AdEnd.ClosedEarly);
        Buy(GoldForAd); // a failed purchase opens the popup of a pack again, unless the player has left it
        Assert.That(ShownPopups, Is.Empty);
    }

    [TestCase(3, false)]
    [TestCase(4, true)]
    public void A_hard_dungeon_opens_an_offer(int difficulty, bool isOffered)
    {
        WinDungeon(difficulty);
        World.RunFrames(2);
        LeaveShop();
        Assert.That(ListedOffers.Contains($"{DungeonDeal}"), Is.EqualTo(isOffered));
    }

    /// <summary>The game asked for it by itself, so the player must see no error about the lost reply.</summary>
    [Test]
    public void An_offer_with_a_lost_reply_opens_later()
    {
        using LossyConnection connection = new("timedeal") { RepliesToLose = 1 };
        WinDungeon(difficulty: 4);
        World.RunFrames(2);
        LeaveShop();
        Assert.That((Messages.Count, ListedOffers.Contains($"{DungeonDeal}")), Is.EqualTo((0, false)));
        Screen.CloseAllPopup();
        Until(() => ShownPopups == "goPopupTimeDeal");
    }

    /// <summary>Deals stand first in the list. Each is removed when its time is over, also while the list is open, and the last one closes it.</summary>
    [Test]
    public void Offers_are_removed_when_their_time_is_over()
    {
        Assert.That(ListedOffers, Is.EqualTo($"{RunningDeal} 50 51 52 53"));
        foreach (var (hours, offersLeft) in new[] { (6, "50 51 52 53"), (19, "51 52 53"), (72, "52 53"), (24 * 4, "53"), (24 * 8, "") })
        {
            MoveClock(Clock.UtcNow.AddHours(hours));
            CheckDay();
            PassSeconds(1);
            Assert.That(Screen.goPopupTimePack.Active, Is.EqualTo(offersLeft != ""));
            if (offersLeft != "")
                Assert.That(ListedOffers, Is.EqualTo(offersLeft), $"after {hours} more hours"); // opens the list again
        }
    }

    [Test]
    public void An_offer_that_ends_while_open_cant_be_bought()
    {
        var button = BuyButtonOf(RunningDeal);
        TimeUtils.SetNetworkTime(TimeUtils.DT_Now.AddHours(6));
        PassSeconds(1);
        Assert.That((button.IsEnabled, button.Price.Text), Is.EqualTo((false, LocalizationText.GetText("all_buycant"))));
        Assert.That(Texts, Has.Some.EndsWith("00:00:00"));
    }
}
