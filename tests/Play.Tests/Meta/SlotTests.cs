using Desktop;
using Engine;
using Game;

namespace Play.Tests.Meta;

/// <summary>The Dream Booth (slot machine): coins, prizes, and lost replies.</summary>
class SlotTests : Playing
{
    static DreamSlotWindow Booth => GameUIMgr.curMgr!.goPopupDreamSlot.Window;

    static Button Coins(int count) => Booth.Tree().OfType<Button>().Single(button => button.Text == $"{count}");

    static bool CanSpin(int coins) => Coins(coins) is { IsLive: true, IsEnabled: true };

    string FreeCoins => $"{LocalizationText.GetText("dreamslot_freecoin")} ({LocalizationText.GetText("all_cntea", 3)})";

    bool IsMarked => Screen.Tree().Single(node => node.Name == "menu_slot").Tree().OfType<Badge>().Any(badge => badge.Active);

    int Dreams
    {
        get
        {
            var dreams = 0;
            OnServer(player => dreams = player.Mails.Count(mail => mail.Title == "mailtitle_slot"));
            return dreams;
        }
    }

    /// <summary>Opens the booth from home, and waits until it takes coins.</summary>
    void OpenBooth(int coins)
    {
        Give(player => player.Play.DreamCoin = coins);
        Screen.GoToIndex();
        Click("all_dreambubble");
        Until(() => Booth.Stage.IsReady);
        World.RunFrames(2);
        newcomer.Asked.Clear();
    }

    [Test]
    public void It_opens_when_there_is_something_to_see()
    {
        Screen.GoToIndex();
        Screen.OpenPopupDreamSlot();
        Assert.That(Coins(1).IsLive, Is.False);
        Until(() => Coins(1).IsLive);
        Assert.That(Booth.Stage.IsReady);
    }

    [TestCase(0, false, false)]
    [TestCase(4, true, false)]
    [TestCase(5, true, true)]
    public void Coins_decide_what_can_be_pressed(int coins, bool one, bool five)
    {
        OpenBooth(coins);
        World.RunFrames(30);
        Assert.That((CanSpin(1), CanSpin(5), IsMarked), Is.EqualTo((one, five, true)));
        Click(FreeCoins);
        Assert.That((Asked, Player.DreamCoin, CanSpin(1), CanSpin(5), IsMarked), Is.EqualTo(("/dream-slot/coin", coins + 3, true, coins + 3 >= 5, false)));
        Assert.That(UiDriver.Find(FreeCoins)?.IsEnabled, Is.Not.True);
    }

    [TestCase(1)]
    [TestCase(5)]
    public void A_coin_brings_a_dream(int coins)
    {
        OpenBooth(7);
        Click(Coins(coins));
        Assert.That((Asked, Player.DreamCoin, Dreams), Is.EqualTo(($"/dream-slot/{coins}", 7 - coins, coins)));
        PressBack();
        Assert.That((Opened, CanSpin(1)), Is.EqualTo(("goPopupDreamSlot", false)), "nobody leaves a dream");
        Click("all_skipdo");
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("all_tapclose")));
        Click("all_tapclose");
        Assert.That(Opened, Is.EqualTo("goPopupDreamSlot goPpGoodsGet"));
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("msg_confirmmailget")));
        PressBack();
        Assert.That(CanSpin(1));
        PressBack();
        Assert.That(Opened, Is.Empty);
    }

    [Test]
    public void Its_list_of_prizes_goes_with_it()
    {
        OpenBooth(1);
        Screen.OnOffPopupDreamSlotRewardPercent();
        Screen.CloseAllPopup();
        Assert.That(Opened, Is.Empty, "a prize may have led elsewhere");
    }

    [Test]
    public void The_whirl_ends_by_itself()
    {
        OpenBooth(1);
        Click(Coins(1));
        World.RunFrames(60);
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("all_skipdo")));
        World.RunFrames(90);
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("all_tapclose")));
    }

    [Test]
    public void A_lost_answer_is_asked_for_again_and_costs_one_coin()
    {
        OpenBooth(3);
        using LossyLine line = new(Global.URL_DreamSlotGetReward) { Loses = 1 };
        Click(Coins(1));
        Assert.That((Player.DreamCoin, Said[^1], CanSpin(1)), Is.EqualTo((3, LocalizationText.GetText("msg_networknst"), true)));
        Click(Coins(1));
        Assert.That((Player.DreamCoin, Dreams), Is.EqualTo((2, 1)));
    }

    [Test]
    public void Who_presses_again_while_a_lost_dream_comes_pays_one_coin()
    {
        OpenBooth(3);
        using LossyLine line = new(Global.URL_DreamSlotGetReward) { Loses = 1 };
        Click(Coins(1));
        while (!DataMgr.PlayerState.Requests.IsSending)
            World.RunFrames(1);
        Input.Tap(Coins(1));
        World.RunFrames(3);
        Until(() => !CoverMgr.IsCoverOn() && !DataMgr.PlayerState.Requests.IsSending);
        Assert.That((Player.DreamCoin, Dreams), Is.EqualTo((2, 1)));
    }

    [Test]
    public void A_dream_that_was_never_heard_of_comes_with_the_next()
    {
        OpenBooth(7);
        using LossyLine line = new(Global.URL_DreamSlotGetReward) { Loses = 1 };
        Click(Coins(1));
        Click(Coins(5));
        Click("all_skipdo");
        Click("all_tapclose");
        World.RunFrames(2 * World.FrameRate);
        Assert.That((Player.DreamCoin, Screen.goPpGoodsGet.Tree().OfType<SpInfoItem>().Count(prize => prize.IsLive)), Is.EqualTo((1, 6)));
    }

    /// <summary>Both requests look the same, but belong to different days.</summary>
    [Test]
    public void Coins_of_a_day_whose_answer_got_lost_dont_cost_those_of_the_next()
    {
        OpenBooth(0);
        using LossyLine line = new(Global.URL_DreamSlotDailyDreamCoint) { Loses = 1 };
        Click(FreeCoins);
        OnServer(player => player.LastDay--);
        ConnectDBMgr.SProcessAttendSelf();
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered && !ConnectDBMgr.curMgr!.IsAttendChecking());
        Click(FreeCoins);
        Assert.That(Player.DreamCoin, Is.EqualTo(6));
    }
}
