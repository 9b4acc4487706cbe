/*
 * Plays the errand page of the whole game screen and checks what errands cost, how they become
 * automated and what they pay. A typical test opens the page, gives the player gold, presses
 * buttons on an errand's card or on the AutoBar, and compares the data in DataMgr with the gold,
 * diamonds and requests that the presses caused. The helpers look up data and cards anew at each
 * call, so they still work after the game screen has been created again. Tests that write errand
 * data directly call ResetItems before they use the cards or timers.
 */
using Desktop;
using Engine;
using Game;

namespace Play.Tests.Progress;

class ErrandTests : Playing
{
    static sQuestData Errand(int index) => DataMgr.questDataList[index];

    /// <summary>
    /// Errands are automated in order, so this count is also the index of the next one: at 1, the
    /// errand with index 1 is for sale.
    /// </summary>
    static int AutomatedErrands => DataMgr.iQuestAuto;

    /// <summary>The visible card of an errand.</summary>
    static QuestCard Card(int index)
        => World.Root.Tree().OfType<QuestCard>()
            .First(card => card.IsLive && card.Tree().OfType<Label>().Any(label => label.Key == Errand(index).Name));

    /// <summary>
    /// False both for a disabled button and for one that isn't found. The card itself must be
    /// visible, or Card throws.
    /// </summary>
    static bool CanPress(string key, int errand) => UiDriver.Find(key, [Card(errand)]) is { IsEnabled: true };

    /// <summary>Presses a button and returns the gold that it cost. What the battle earns meanwhile doesn't matter.</summary>
    static BigInteger Buy(string key, Node part)
    {
        // UseGold rises by what the player spends, whereas his gold also changes with income, so
        // the difference is the price alone.
        var before = Player.UseGold;
        Click(key, part);
        return Player.UseGold - before;
    }

    /// <summary>The price for automating an errand. A new player has 500 diamonds.</summary>
    const string DiamondPrice = "5";

    /// <summary>Automates the next errand for diamonds.</summary>
    static void AutomateForDiamonds()
    {
        // The first press only opens a question, and the purchase is sent when the second confirms
        // it.
        Click(DiamondPrice);
        Click("all_usedia");
    }

    [Test]
    public void Errands_open_in_order_and_can_be_upgraded_in_bulk()
    {
        Click("all_quest");
        Assert.That(CanPress("quest_open", 0), Is.False, "an errand can't be opened without gold");
        GameMgr.AddGold(2_000_000);
        // There is gold enough by now, so only the order can keep this errand locked.
        Assert.That(CanPress("quest_open", 1), Is.False, "an errand can only be opened after the one above it");
        Click("quest_open", Card(0));
        Assert.That(Buy("quest_open", Card(1)), Is.EqualTo((BigInteger)1800));
        Assert.That(Errand(1).Level, Is.EqualTo(1));

        Assert.That(CanPress("+10", 1), Is.False, "the button for ten levels appears with the third press");
        Click("all_lvup", Card(1));
        Click("all_lvup", Card(1));
        // Opening gave level 1 and counts as the first press; the two upgrades lead to level 3 and
        // bring up the bulk button.
        Assert.That((Errand(1).Level, CanPress("+10", 1)), Is.EqualTo((3, true)));
        var price = DataMgr.CalcQuestPriceAccum(Errand(1).BasePrice, curlevel: 3, addlevel: 10);
        Assert.That(Buy("+10", Card(1)), Is.EqualTo(price));
        Assert.That(Errand(1).Level, Is.EqualTo(13));
        World.RunFrames(3 * World.FrameRate);
        Assert.That(CanPress("+10", 1), Is.False, "the button for ten levels disappears two seconds after the last press");

        // With the limit at 20, three single presses lead from 13 to 16. Only four levels are
        // left, so the bulk button offers "MAX" instead of "+10" and charges for four.
        DataMgr.constData.QUEST_MaxLevel = 20;
        for (var press = 0; press < 3; press++)
            Click("all_lvup", Card(1));
        price = DataMgr.CalcQuestPriceAccum(Errand(1).BasePrice, curlevel: 16, addlevel: 4);
        Assert.That(Buy("MAX", Card(1)), Is.EqualTo(price));
        Assert.That(Errand(1).Level, Is.EqualTo(20));
        Assert.That(ConnectDBMgr.GetQuestData().First(row => row.ID == 1).Level, Is.EqualTo(20));
    }

    [Test]
    public void The_next_errand_can_be_automated_for_gold_or_diamonds()
    {
        Click("all_quest");
        var bar = World.Root.Find<AutoBar>()!;
        var buttons = bar.Tree().OfType<Button>().ToArray();
        // Click waits until a button is enabled, so these take presses although they are coloured
        // as disabled. That is how they can explain what is missing.
        foreach (var button in buttons)
            Click(button);
        Assert.That(Messages, Is.EqualTo(Enumerable.Repeat(LocalizationText.GetText("msg_questneed"), 3)), "each button says that the errand is locked");
        Assert.That(buttons, Has.All.Property("Hue").EqualTo(Hue.Disabled));
        GameMgr.AddGold(2_000_000);
        // Four of these five errands become automated below. The fifth is needed for the attempt
        // with too few diamonds.
        for (var i = 0; i < 5; i++)
            Click("quest_open", Card(i));
        Assert.That(buttons, Has.None.Property("Hue").EqualTo(Hue.Disabled));

        Click(DiamondPrice);
        Click("all_cancel");
        Assert.That((TakeRequests(), AutomatedErrands), Is.EqualTo(("", 0)));
        AutomateForDiamonds();
        Assert.That((TakeRequests(), AutomatedErrands, Player.GameDia == 495), Is.EqualTo(("/data2/quest/autoquestdia", 1, true)));
        // The first errand is automated by now, so the bar shows the price of index 1. That text
        // serves as the button's key.
        var price = DataMgr.CalcQuestAutoPrice(1);
        Assert.That(Buy(price.ToStringFormat(0), bar), Is.EqualTo(price));
        Assert.That(Errand(1).AutoReward);

        // Drops the requests so far, so that the next check sees only the refused one.
        ForgetRequests();
        OnServer(player => player.Quests[2].AutoReward = true); // as after a purchase whose reply got lost
        AutomateForDiamonds();
        var refusedRequest = $"/data2/quest/autoquestdia {(int)eErrorCode.ERROR_503_DISCREPANT_DETAIL}";
        // The refusal still tells the game that the errand is automated, and the diamonds stay at
        // 495.
        Assert.That((TakeRequests(), Errand(2).AutoReward, Player.GameDia == 495), Is.EqualTo((refusedRequest, true, true)), "the server refuses to sell it twice");
        using (LossyConnection connection = new("autoquestdia") { RepliesToLose = 1 })
        {
            AutomateForDiamonds();
            Assert.That(Errand(3).AutoReward, Is.False);
            Until(() => Errand(3).AutoReward); // without another press
        }
        // One more purchase at 5 leaves 490 of 495 on both sides: the repeated request was not
        // charged a second time.
        OnServer(player => Assert.That((player.Play.GameDia, Player.GameDia), Is.EqualTo(((BigInteger)490, (BigInteger)490))));
        ForgetRequests();
        // Index 0 was bought with diamonds, 1 with gold, 2 was taken over from the server, and 3
        // came with the repeated request.
        Assert.That(ConnectDBMgr.GetQuestData().Count(row => row.AutoReward), Is.EqualTo(4));

        // One diamond short of the price, so the question leads to the shop and no errand request
        // may be sent.
        Player.GameDia = 4;
        Click(DiamondPrice);
        Assert.That(Texts, Has.Member(LocalizationText.GetText("msg_nodia")));
        Click("all_buydia");
        Assert.That((TakeRequests().Contains("quest"), Screen.iCurMenu), Is.EqualTo((false, GameUIMgr.Menu_Shop)));
    }

    /// <summary>The player pays diamonds for the first errand, and automates the first two with gold before the late reply comes. The diamonds must then pay for the third.</summary>
    [Test]
    public void A_late_reply_automates_the_errand_that_is_next_by_then()
    {
        Click("all_quest");
        GameMgr.AddGold(2_000_000);
        for (var i = 0; i < 4; i++)
            Click("quest_open", Card(i));
        using LossyConnection connection = new("autoquestdia") { LosesReplies = true };
        AutomateForDiamonds();
        // Automates indexes 0 and 1 while the diamond purchase is still unanswered, which moves
        // the next errand to index 2.
        for (var i = 0; i < 2; i++)
            QuestMgr.curMgr!.BuyQuestAutoGold();
        Assert.That(AutomatedErrands, Is.EqualTo(2));
        OpenGameScreen(); // as after a fight in another scene
        connection.LosesReplies = false;
        Until(() => Player.GameDia == 495);
        // Checks the timer as well as the data, because the screen that sent the request has been
        // replaced and the late reply must reach the new one.
        Assert.That((AutomatedErrands, Errand(2).AutoReward, QuestMgr.curMgr!.Items[2].Timer.bAuto), Is.EqualTo((3, true, true)));
    }

    [TestCase(AdEnd.Watched, 1)]
    [TestCase(AdEnd.Failed, 0)]
    public void An_ad_opens_or_automates_an_errand(AdEnd end, int levelAfter)
    {
        Errand(0).OpenAds = true; // the errand can be opened with an advertisement
        // Rebuilds the items, so that the card offers the advertisement.
        QuestMgr.curMgr!.ResetItems();
        Click("all_quest");
        SetAdEnd(end);
        Click("all_ads", Card(0));
        Assert.That(Errand(0).Level, Is.EqualTo(levelAfter));
        Assert.That(CanPress("all_lvup", 0) || CanPress("all_ads", 0), Is.False, "no gold for a level, and no second advertisement at once");
        // After a failed advertisement the errand is still closed. Watching a second one brings
        // both cases to the same state, an open errand that can be automated.
        SetAdEnd(AdEnd.Watched);
        if (end == AdEnd.Failed)
        {
            Until(() => CanPress("all_ads", 0));
            Click("all_ads", Card(0));
        }
        var bar = World.Root.Find<AutoBar>()!;
        Click("all_ads", bar);
        Assert.That((AutomatedErrands, UiDriver.Find("all_ads", [bar])!.IsEnabled), Is.EqualTo((1, false)));
        Until(() => UiDriver.Find("all_ads", [bar])!.IsEnabled);
        // A count equal to the number of errands means that none is left to automate.
        DataMgr.iQuestAuto = DataMgr.questDataList.Length;
        QuestMgr.curMgr!.ResetItems();
        Assert.That(bar.Tree().OfType<Button>().Count(button => button is { Text: "MAX", IsEnabled: false }), Is.EqualTo(3), "all errands are automated");
    }

    [Test]
    public void Errands_pay_when_they_end_also_during_an_absence()
    {
        Click("all_quest");
        // 300 for the first and 1800 for the second, so nothing is left for upgrades.
        GameMgr.AddGold(2100); // the prices of the first two errands
        Click("quest_open", Card(0));
        Click("quest_open", Card(1));
        Assert.That(CanPress("quest_run", 1), Is.False);
        Until(() => CanPress("quest_run", 1));
        Click("quest_run", Card(1));
        Assert.That((CanPress("quest_run", 0), CanPress("quest_run", 1)), Is.EqualTo((true, false)));

        BattleMgr.curMgr!.StopBattle(bresetstate: true); // otherwise the battle would earn gold too
        GameMgr.curMgr!.Active = false;
        BigInteger gold = 90; // the first errand waits for a press and pays nothing; the second is running, and pays once
        // For 300 seconds the forecast is 105: 90 from the running errand and 15 from the one that
        // waits.
        Assert.That(QuestMgr.SGetOfflineQGold(300) == gold + 15, Is.True, "the forecast expects the player to start the first one before he leaves");
        var before = Player.GameGold;
        // A single frame of 300 seconds stands for the absence. The errand that isn't automated
        // ends in it once and doesn't start again.
        World.RunFrames(1, seconds: 300);
        Assert.That((QuestMgr.SbiOfflineQuest == gold, Player.GameGold - before == gold), Is.EqualTo((true, true)));
        World.RunFrames(1);
        Assert.That(CanPress("quest_run", 1), Is.True);
    }

    [Test]
    public void An_absence_pays_errands_for_at_most_two_days()
    {
        Click("all_quest");
        GameMgr.AddGold(2_000_000);
        Click("quest_open", Card(0));
        QuestMgr.curMgr!.BuyQuestAutoGold();
        const int Day = 24 * 3600;
        // A forecast over exactly one cycle gives the pay of one cycle.
        var (cycleSeconds, goldPerCycle) = (Errand(0).RewardTime, QuestMgr.SGetOfflineQGold(Errand(0).RewardTime));
        World.RunFrames(1, seconds: 3 * Day);
        // Of the three days, 172,800 seconds count. The integer division drops a cycle that isn't
        // complete by then.
        Assert.That(QuestMgr.SbiOfflineQuest, Is.EqualTo(goldPerCycle * (2 * Day / cycleSeconds)));
    }

    /// <summary>The Archive has its own scene, so the game screen with its timers is created anew after it.</summary>
    [Test]
    public void An_errand_keeps_its_remaining_time_after_another_scene()
    {
        const int LongErrand = 15;
        // Sets the level directly, which spares the test opening the errands above it.
        Errand(LongErrand).Level = 1;
        QuestMgr.curMgr!.ResetItems();
        QuestMgr.curMgr.Items[LongErrand].Timer.SetRemainTime(100);
        OpenGameScreen();
        // QuestMgr.curMgr is read again here, since the reopened screen has new timers. The range
        // allows for the seconds that pass while it opens.
        Assert.That(QuestMgr.curMgr.Items[LongErrand].Timer.fRemainTime, Is.InRange(90, 100), "the timer goes on from 100 seconds");
    }

    /// <summary>Heroes can't be sent on errands any more, so only the gallery creates these rows. The game still has their checks.</summary>
    [Test]
    public void Only_one_hero_menu_is_open_and_a_small_party_keeps_its_heroes()
    {
        var errands = QuestMgr.curMgr!;
        var party = DataMgr.iCharBattleList;
        // Each row is stored under its hero's ID, where the calls below look it up.
        foreach (var index in party.Take(2))
            errands.questCharItemList[index] = Screen.Dialogs.Add(new QuestCharItem(errands, index));
        errands.questCharItemList[party[0]].OpenMenu();
        errands.questCharItemList[party[1]].OpenMenu();
        // An index of -1 means that no menu is open, so the second hero's menu needs another
        // press.
        Assert.That(errands.iCurCharMenu, Is.EqualTo(-1), "the second press only closes the first menu");
        errands.questCharItemList[party[1]].OpenMenu();
        Click("quest_run", errands.questCharItemList[party[1]]);
        Assert.That((ShowsText("msg_confirmset"), errands.iCurCharMenu), Is.EqualTo((true, -1)));
        // Leaves three heroes, the fewest allowed. Sending one away would leave two, so the press
        // only brings a message.
        party.RemoveRange(3, party.Count - 3);
        errands.BtnSetQuestPressedAt(party[0]);
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText("msg_minbattle", 3) }));
    }
}
