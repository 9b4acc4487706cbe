/*
 * Plays the boss challenge and its coin shop by pressing buttons as a player would, then checks
 * tries, best score, coins and the requests that were sent. Most tests open the challenge
 * themselves, because they check or change something on the way; the two that only need a running
 * fight use StartRun. Coins and Progress are read anew at each use, so the same expression gives
 * the state before and after a step. The shop tests set the player's coins first and only then
 * open the shop.
 */
using Engine;
using Game;

namespace Play.Tests.Modes;

class BossTests : Fighting
{
    static int Coins => (int)Player.ChallengeCoin;

    /// <summary>The player's entries and best score.</summary>
    static jPlayBsChData Progress => DataMgr.playBsChData!;

    /// <summary>Starts a run with the campaign's party, and waits until the first boss is shown.</summary>
    void StartRun()
    {
        Click("all_bsch");
        Click("all_battlego");
        Click("all_partysetting");
        Click("all_enter");
        Until(() => Screen.goPopupBossEntrance.Active);
    }

    /// <param name="lost">Path whose first reply gets lost; "" for none.</param>
    [Test]
    public void A_boss_challenge_pays_by_score_and_the_best_can_be_repeated_without_a_fight([Values("", "/epboss/join", "/epboss/clear")] string lost)
    {
        // The expectations below are the same for each lost path, so a lost reply may neither use
        // up a second try nor pay twice.
        using var connection = LoseFirstReply(lost);
        Preferences.SetText(Global.PREFS_PartyBoss, Json.Write(new PartyChar(CampaignParty))); // the party that an earlier run has saved
        Click("all_bsch");
        Click("all_battlego");
        Assert.That(ShowsText("bsch_addatk", "5–10%", 3), "an advertisement can raise the attack, and three tries are left");
        Assert.That(ButtonWith("all_bestrecordskip").IsEnabled, Is.False, "there is no score that could be repeated");
        Click("all_partysetting");
        Click("all_enter");
        var requests = CloseResult(Screen.goPopupBossResult);
        // Opening the challenge asks for the ranking, entering joins, and the end of the fight
        // clears. BossJoin counts the tries left, so one run takes it from 3 to 2.
        Assert.That((requests, Progress.BossJoin), Is.EqualTo(("/challenge/epboss/ranking, /challenge/epboss/join, /challenge/epboss/clear", 2)));
        var score = Progress.BossRatingMax;
        Assert.That(score, Is.InRange(10_000, 190_000), "newcomers fell some bosses, and not all");
        const int ScoreOfTenth = BossChallengeMgr.BSCH_SCORE_TRANS / 10; // each tenth of a boss' health is paid
        // The division comes first and drops a tenth that is only begun. If a tenth were 1,000
        // points and the reward 2, a score of 12,700 would pay 12 * 2 = 24 coins; multiplying
        // first would give 25.
        var coinsOfRun = score / ScoreOfTenth * DataMgr.bsChGroup!.Reward;
        Assert.That(Coins, Is.EqualTo(coinsOfRun));
        // The requests above hold a single ranking, sent before the fight, so the new score must
        // get into the list without another one.
        Assert.That(DataMgr.bsChRanks!.Select(row => row.BossRatingMax), Is.Ordered.Descending.And.Contains(score));

        // A repeat sends no join, so the clear alone uses up the try and pays the best score
        // again: run 2 leaves 1 try and twice the coins, run 3 leaves 0 and three times.
        for (var run = 2; run <= 3; run++)
        {
            Click("all_battlego");
            Click("all_bestrecordskip");
            Assert.That(CloseResult(Screen.goPopupBossResult), Is.EqualTo("/challenge/epboss/clear"));
            Assert.That((Progress.BossJoin, Progress.BossRatingMax, Coins), Is.EqualTo((3 - run, score, run * coinsOfRun)));
        }
        Click("all_battlego");
        Assert.That(TakeRequests(), Is.Empty);
        Assert.That(ShowsText("msg_nojoin"));
    }

    [Test]
    public void No_advertisement_is_offered_when_all_tries_are_used()
    {
        // The preference holds the advertisement tries that are left, so 0 means that all are
        // used.
        Preferences.SetInt(Global.PREFS_BsChAds, 0);
        Click("all_bsch");
        Click("all_battlego");
        Assert.That(Screen.goPopupChallengeStart.Window.btnStartAdsAtk.IsEnabled, Is.False);
    }

    /// <summary>A player who grows quickly is soon too strong for the bosses of his group, so coins have an upper limit.</summary>
    [Test]
    public void The_coins_of_a_boss_challenge_are_capped()
    {
        StartRun();
        // Checked first, so that the mark seen at the end must come from the added reward.
        Assert.That(ShowsText("all_max"), Is.False);
        BossChallengeMgr.SAddReward(irewunit: 1000); // for a thousand tenths of health
        Assert.That(Texts, Does.Contain("200"), "the highest number of coins");
        Assert.That(ShowsText("all_max"));
    }

    [Test]
    public void A_run_is_scored_when_the_game_screen_closes()
    {
        StartRun();
        Screen.Remove();
        // The result popup is never closed here, so the score must arrive without any press by the
        // player.
        Until(() => Progress.BossRatingMax > 0);
        Assert.That(Errors, Is.Empty);
    }

    [Test]
    public void The_coin_shop_sells_each_product_up_to_its_limit([Values("", "/epboss/shop")] string lost)
    {
        using var connection = LoseFirstReply(lost);
        var product = DataMgr.coinShopDataList.First(product => product is { ItemType: Global.TYPE_DIA, BuyMulti: > 1 }); // BuyMulti is the limit
        var price = $"{product.BuyPrice:#,0}";
        // Enough for the limit and one coin more. At a price of 100 and a limit of 3 that is 301,
        // and the 1 left at the end shows that each purchase was charged once.
        ChangePlayer(player => player.Play.ChallengeCoin = product.BuyPrice * product.BuyMulti + 1);
        Screen.GoToDungeon();
        Click("all_bsch");
        Click("bsch_shop");
        var diamondsBefore = Player.GameDia;
        for (var bought = 1; bought <= product.BuyMulti; bought++)
        {
            Click(price);
            Click("all_yes");
            Assert.That(Player.GameDia - diamondsBefore, Is.EqualTo((BigInteger)(bought * product.ItemCount)));
            PressBack(); // closes the list of what was bought
        }
        Assert.That(Coins, Is.EqualTo(1));
        // Drops the requests of the purchases, so that the last check sees only those of the press
        // after the limit.
        ForgetRequests();
        Click(price);
        Assert.That((ShownPopups, TakeRequests()), Is.EqualTo(("", "")), "sold out");
    }

    [Test]
    public void Closing_the_coin_shop_updates_the_boss_challenge()
    {
        var product = DataMgr.coinShopDataList.First(product => product is { ItemType: Global.TYPE_DIA });
        // Once the price is paid, exactly 98,765 coins are left, which is the number looked for at
        // the end.
        ChangePlayer(player => player.Play.ChallengeCoin = product.BuyPrice + 98_765);
        Screen.GoToDungeon();
        Click("all_bsch");
        Click("bsch_shop");
        Click($"{product.BuyPrice:#,0}");
        Click("all_yes");
        PressBack(); // closes the list of what was bought
        // Changed while the shop is in front, so 1/3 can only be shown if closing the shop
        // refreshes the page.
        Progress.BossJoin = 1;
        BossChallengeMgr.SSetBsChJoin(); // does nothing while the shop hides the boss challenge
        PressBack(); // closes the shop
        Assert.That(Screen.IsOpenBossMain());
        Assert.That(Texts, Does.Contain("98,765").And.Contain($"{LocalizationText.GetText("all_entercnt")} 1/3"));
    }

    [Test]
    public void A_new_boss_challenge_loads_a_new_ranking()
    {
        Click("all_bsch");
        PressBack();
        ForgetRequests();
        Click("all_bsch");
        Assert.That(TakeRequests(), Is.Empty, "nothing is requested again so soon");
        PressBack();
        var newChallenge = RecordMapper.To<jBsChData>(DataMgr.bossChallenge);
        // Only the ID changes, while group and progress are passed on as they are, so a new
        // ranking request must be due to the new challenge.
        newChallenge.ID++;
        BossChallengeMgr.OnNewDay(new() { bossChallengeData = newChallenge, bossChallengeGroup = DataMgr.bsChGroup, playBossChallenge = Progress });
        Click("all_bsch");
        Assert.That(TakeRequests(), Is.EqualTo("/challenge/epboss/ranking"));
    }
}
