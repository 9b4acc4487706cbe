/*
 * Plays the slot machine through its window and compares the coins left, the prizes that arrive as
 * mails, and the buttons and windows shown. Most tests begin with OpenBooth, which sets the coins,
 * waits until the stage is ready and drops earlier requests. A spin then runs until it is skipped
 * or ends, and closing it leads to the list of prizes. The tests of lost replies drop one reply to
 * a path and check that no coin is taken twice and no prize is missing.
 */
using Desktop;
using Engine;
using Game;

namespace Play.Tests.Meta;

/// <summary>The Dream Booth (slot machine): coins, prizes, and lost replies.</summary>
class SlotTests : Playing
{
    static DreamSlotWindow Booth => GameUIMgr.curMgr!.goPopupDreamSlot.Window;

    /// <summary>The button that spins for this number of coins.</summary>
    static Button SpinButton(int coins) => Booth.Tree().OfType<Button>().Single(button => button.Text == $"{coins}");

    /// <summary>
    /// Both conditions count: the buttons aren't live before the pictures are loaded, so being
    /// enabled alone wouldn't prove that one can be pressed.
    /// </summary>
    static bool CanSpin(int coins) => SpinButton(coins) is { IsLive: true, IsEnabled: true };

    /// <summary>
    /// Part of the button's text as well as of the expected sums, so with another number the button
    /// wouldn't even be found.
    /// </summary>
    const int FreeCoinCount = 3;

    /// <summary>The button that gives the free coins.</summary>
    static string FreeCoins => $"{LocalizationText.GetText("dreamslot_freecoin")} ({LocalizationText.GetText("all_cntea", FreeCoinCount)})";

    /// <summary>
    /// The badge stands for free coins that wait, not for coins to spend: it goes out after the
    /// claim although the player then has at least three.
    /// </summary>
    bool IsMarked => HasBadge("menu_slot");

    /// <summary>
    /// Each coin brings one mail, so a spin for five coins counts as five.
    /// </summary>
    int PrizeCount => CountMails("mailtitle_slot");

    /// <summary>Opens the booth from home, and waits until it takes coins.</summary>
    void OpenBooth(int coins)
    {
        ChangePlayer(player => player.Play.DreamCoin = coins);
        Screen.GoToIndex();
        Click("all_dreambubble");
        Until(() => Booth.Stage.IsReady);
        World.RunFrames(2);
        ForgetRequests();
    }

    [Test]
    public void The_buttons_appear_when_the_pictures_are_loaded()
    {
        Screen.GoToIndex();
        Screen.OpenPopupDreamSlot();
        // OpenBooth isn't used here because it waits for the stage, and this state before loading
        // would be missed.
        Assert.That(SpinButton(1).IsLive, Is.False);
        Until(() => SpinButton(1).IsLive);
        Assert.That(Booth.Stage.IsReady);
    }

    /// <summary>
    /// The numbers lie around the price of five. The three free coins then lead to 3, 7 and 8, so
    /// only the first case still can't pay for the large spin.
    /// </summary>
    [TestCase(0, false, false)]
    [TestCase(4, true, false)]
    [TestCase(5, true, true)]
    public void The_spin_buttons_need_enough_coins(int coins, bool canSpinOne, bool canSpinFive)
    {
        OpenBooth(coins);
        World.RunFrames(World.FrameRate);
        Assert.That((CanSpin(1), CanSpin(5), IsMarked), Is.EqualTo((canSpinOne, canSpinFive, true)));
        Click(FreeCoins);
        Assert.That((TakeRequests(), Player.DreamCoin, IsMarked), Is.EqualTo(("/dream-slot/coin", coins + FreeCoinCount, false)));
        Assert.That((CanSpin(1), CanSpin(5)), Is.EqualTo((true, coins + FreeCoinCount >= 5)));
        // The button may be gone, which gives null, or be disabled; both pass.
        Assert.That(UiDriver.Find(FreeCoins)?.IsEnabled, Is.Not.True);
    }

    [TestCase(1)]
    [TestCase(5)]
    public void A_coin_pays_one_spin(int coins)
    {
        OpenBooth(7);
        Click(SpinButton(coins));
        // Coins and mails are already settled here, while the spin is still shown; skipping it
        // changes only what is seen.
        Assert.That((TakeRequests(), Player.DreamCoin, PrizeCount), Is.EqualTo(($"/dream-slot/{coins}", 7 - coins, coins)));
        PressBack();
        Assert.That((ShownPopups, CanSpin(1)), Is.EqualTo(("goPopupDreamSlot", false)), "a spin can't be left before its end");
        Click("all_skipdo");
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("all_tapclose")));
        Click("all_tapclose");
        Assert.That(ShownPopups, Is.EqualTo("goPopupDreamSlot goPpGoodsGet"));
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("msg_confirmmailget")));
        PressBack();
        Assert.That(CanSpin(1));
        PressBack();
        Assert.That(ShownPopups, Is.Empty);
    }

    [Test]
    public void CloseAllPopup_also_closes_the_list_of_prizes()
    {
        OpenBooth(1);
        Screen.OnOffPopupDreamSlotRewardPercent();
        Screen.CloseAllPopup();
        Assert.That(ShownPopups, Is.Empty);
    }

    [Test]
    public void A_spin_ends_by_itself()
    {
        OpenBooth(1);
        Click(SpinButton(1));
        // After two seconds the spin can still be skipped; after five in all it must have ended
        // without a click.
        World.RunFrames(2 * World.FrameRate);
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("all_skipdo")));
        World.RunFrames(3 * World.FrameRate);
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("all_tapclose")));
    }

    [Test]
    public void A_spin_with_a_lost_reply_costs_one_coin()
    {
        OpenBooth(3);
        using LossyConnection connection = new(Global.URL_DreamSlotGetReward) { RepliesToLose = 1 };
        Click(SpinButton(1));
        // The game still counts 3 coins and lets the player spin again.
        Assert.That((Player.DreamCoin, Messages[^1], CanSpin(1)), Is.EqualTo((3, LocalizationText.GetText("msg_networknst"), true)));
        Click(SpinButton(1));
        // The second press completes the first spin. As a new spin it would leave 1 coin and two
        // mails.
        Assert.That((Player.DreamCoin, PrizeCount), Is.EqualTo((2, 1)));
    }

    [Test]
    public void Pressing_again_during_a_retry_costs_one_coin()
    {
        OpenBooth(3);
        using LossyConnection connection = new(Global.URL_DreamSlotGetReward) { RepliesToLose = 1 };
        Click(SpinButton(1));
        // Goes frame by frame to catch the moment when the game sends the request again by itself,
        // so that the tap falls into it.
        while (!DataMgr.PlayerState.Requests.IsSending)
            World.RunFrames(1);
        // Click would wait for the server, and the retry would be over before the press.
        Input.Tap(SpinButton(1));
        World.RunFrames(3);
        Until(() => !CoverMgr.IsCoverOn() && !DataMgr.PlayerState.Requests.IsSending);
        Assert.That((Player.DreamCoin, PrizeCount), Is.EqualTo((2, 1)));
    }

    [Test]
    public void A_prize_with_a_lost_reply_comes_with_the_next_spin()
    {
        OpenBooth(7);
        using LossyConnection connection = new(Global.URL_DreamSlotGetReward) { RepliesToLose = 1 };
        Click(SpinButton(1));
        // This spin differs from the lost one, so it can't pass as its repetition: 7 - 1 - 5
        // leaves 1 coin, and the list must show 1 + 5 prizes.
        Click(SpinButton(5));
        Click("all_skipdo");
        Click("all_tapclose");
        World.RunFrames(2 * World.FrameRate);
        var shownPrizes = Screen.goPpGoodsGet.Tree().OfType<SpInfoItem>().Count(prize => prize.IsLive);
        Assert.That((Player.DreamCoin, shownPrizes), Is.EqualTo((1, 6)), "six coins have paid six prizes");
    }

    /// <summary>Both requests look the same, but belong to different days.</summary>
    [Test]
    public void After_a_lost_reply_the_next_days_free_coins_can_still_be_claimed()
    {
        OpenBooth(0);
        using LossyConnection connection = new(Global.URL_DreamSlotDailyDreamCoint) { RepliesToLose = 1 };
        Click(FreeCoins);
        EndDay();
        StartDailyCheck();
        // The claim of the old day must be answered and the new day begun before the button is
        // pressed again.
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered && !IsDailyCheckRunning);
        Click(FreeCoins);
        // If the second claim were taken for a repetition of the first, the player would have only
        // 3 coins instead of 6.
        Assert.That(Player.DreamCoin, Is.EqualTo(2 * FreeCoinCount));
    }
}
