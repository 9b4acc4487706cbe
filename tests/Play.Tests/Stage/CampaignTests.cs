/*
 * Checks how the campaign moves between stages after wins, defeats, boss fights, a won world map
 * and absences. A test usually prepares the stage, gold or party, calls StartCampaign, and waits
 * with UntilBattleIsReady before it reads Battle or forces a win through Stages.FriendlyWin.
 * Stages.bStageChange is true while one stage gives way to the next; tests that need the exact
 * moment step single frames, because Until could miss it. ExpectNextBattle ends several tests by
 * proving that play goes on without errors.
 */
using Engine;
using Game;

namespace Play.Tests.Stage;

class CampaignTests : OnTheField
{
    [Test]
    public void A_new_player_who_buys_levels_wins_the_first_ten_stages()
    {
        StartCampaign();
        Until(() => Player.Stage > 10, minutes: 30, eachSecond: () =>
        {
            GameMgr.AddGold(20); // what errands earn
            // The lowest level is raised first, one level a second at most, so the party grows
            // evenly. If the gold doesn't suffice, it is kept for the next second.
            var weakest = DataMgr.Deployed.MinBy(hero => hero.Level)!;
            if (Player.GameGold < weakest.CurPrice)
                return;
            // The price has to be paid before the training, since it is the price of the current
            // level.
            GameMgr.SubGold(weakest.CurPrice);
            Newcomer.Train(weakest, weakest.Level + 1);
        });
        TestContext.Out.WriteLine($"after {Clock.TimeWithPauses} s");
        UntilBattleIsReady();
        Assert.Multiple(() =>
        {
            Assert.That((Player.StageBest, DataMgr.stageDatas[0].StageBest), Is.EqualTo((11L, 11L)));
            // A defeat leads one stage back, so stages can be won more than once and the count may
            // exceed 10.
            Assert.That(DataMgr.dailyData.StageCnt, Is.GreaterThanOrEqualTo(10));
            Assert.That(DataMgr.scenarioDataWList[0][DataMgr.iScenarioIndex].PostStage, Is.GreaterThan(10), "the story that the screen announces lies ahead");
            Assert.That(Errors, Is.Empty);
        });
    }

    /// <param name="stage">The stage that is won, several times.</param>
    /// <param name="reached">The different stages to which the wins have led: the next one, or the one behind two that were skipped.</param>
    [TestCase(96, "97 99")]
    [TestCase(97, "98 100")]
    [TestCase(98, "99", TestName = "No win jumps over a boss")]
    [TestCase(99, "100")]
    [TestCase(100, "101 103")]
    public void Wins_lead_to_the_right_stages(int stage, string reached)
    {
        StartCampaign();
        SRateMgr.Instance.AlterShopAdd(ibuycount: 60, iaddper: 1); // gives the highest chance of skipping stages
        SortedSet<long> stages = [];
        // Skipping is a matter of chance, so several wins from the same stage are needed to see
        // both results. From 97 a win leads to 98, or to 100 when 98 and 99 are skipped; from 98 a
        // skip would lead to 101, past the boss of 100, so only 99 is allowed.
        for (var win = 0; win < 9; win++)
        {
            UntilBattleIsReady();
            Player.Stage = stage;
            Stages.FriendlyWin();
            stages.Add(Player.Stage);
        }
        Assert.That(string.Join(' ', stages), Is.EqualTo(reached));
    }

    /// <param name="stageAfter">The expected stage after the defeat.</param>
    /// <param name="relics">Bonus of relics on prices: 1 halves them.</param>
    [TestCase(1, 1, 0, "Defeated at stage 1")]
    [TestCase(50, 49, 0, "Defeated at stage 50")]
    [TestCase(60, 59, 0, "Defeated at stage 60 · Turn the evening back")]
    [TestCase(60, 59, 90_000, "Defeated at stage 60 · Level up everyone")]
    [TestCase(60, 59, 2500, "Defeated at stage 60 · Level up everyone", 1, TestName = "Relics halve the price of 3,800")]
    public void A_defeat_leads_one_stage_back_and_shows_a_hint(int stage, int stageAfter, int gold, string hint, float relics = 0)
    {
        // In the last case the relics lower the price from 3,800 to 1,900, so 2,500 gold is enough
        // and the hint advises levels. Without them the same gold would be too little.
        CPriceMgr.Instance.InsertBootyAdd(relics);
        (Player.Stage, Player.StageBest, Player.GameGold) = (stage, stage, gold);
        // Makes sure that the party loses. It comes before StartCampaign so that the first battle
        // already has these values.
        foreach (var hero in DataMgr.Deployed)
            hero.CurHp = hero.CurAtk = 1;
        StartCampaign();
        UntilBattleIsReady();
        while (!Stages.bStageChange) // frame by frame, as Until looks only once a second
            World.RunFrames(1);
        // The best stage outlasts the defeat, and stage 1 has none before it, so the party stays
        // there.
        Assert.That((Player.Stage, Player.StageBest), Is.EqualTo(((long)stageAfter, (long)stage)));
        World.RunFrames(1);
        var coverTexts = Stages.Hud.Curtains.Tree().OfType<Label>().Select(label => label.Text);
        Assert.That(coverTexts, Does.Contain($"STAGE {stageAfter}").And.Contain(hint));
        ExpectNextBattle();
    }

    /// <summary>Waits for the next battle, which must begin without errors.</summary>
    void ExpectNextBattle()
    {
        UntilBattleIsReady();
        Assert.That(Battle.bBattle);
        Assert.That(Errors, Is.Empty);
    }

    [Test]
    public void Winning_a_world_map_offers_a_rebirth_and_is_reported_to_the_server()
    {
        var lastStage = DataMgr.worldDataList[0].MaxStage;
        (Player.Stage, Player.StageBest) = (lastStage, lastStage);
        Train(3000);
        StartCampaign();
        Until(() => DataMgr.stageDatas[0].AllClear);
        Assert.That((ReinMgr.bWorldmap, Stages.bEpLastStageClear), Is.EqualTo((true, true)), "a rebirth is offered");
        // The land has no further stage, so the win leaves the party where it is.
        Assert.That(Player.Stage, Is.EqualTo(lastStage));
        Until(() => DataMgr.Deployed.All(hero => hero.EpWin[0] == 1), minutes: 60); // the server's reply changes them
        Assert.That(Errors, Is.Empty);
    }

    /// <param name="seconds">Length of the absence.</param>
    /// <param name="stageAfter">The expected stage after it.</param>
    [TestCase(100, 150, 3600, 150, TestName = "an hour away, no further than the best stage")]
    [TestCase(100, 400, 3600, 160, TestName = "an hour away, a stage a minute")]
    [TestCase(100, 400, 299, 100, TestName = "back within five minutes, which don't count")]
    [TestCase(400, 400, 3600, 400, TestName = "already at the best stage")]
    public void OfflineBattle_advances_the_campaign(int stage, int best, int seconds, int stageAfter)
    {
        SetStage(stage, best);
        StartCampaign();
        UntilBattleIsReady();
        // An hour gives 3600 / 60 = 60 stages, so 100 becomes 160, unless the best stage of 150
        // stops the party earlier. The 299 seconds are just below the 300 from which an absence
        // counts.
        Stages.OfflineBattle(seconds);
        Assert.That((Player.Stage, Player.StageBest), Is.EqualTo(((long)stageAfter, (long)best)));
        // If the stage stays the same, no change may begin and the current battle simply goes on.
        Assert.That(Stages.bStageChange, Is.EqualTo(stageAfter != stage));
        ExpectNextBattle();
    }

    [Test]
    public void A_boss_comes_last_and_opens_the_next_stage()
    {
        (Player.Stage, Player.StageBest) = (100, 100);
        Train(400);
        StartCampaign();
        UntilBattleIsReady();
        Assert.That(Battle.GetBossHp(), Is.EqualTo(1), "the boss is still to come");
        Until(() => Player.Stage != 100);
        Assert.That((Player.Stage, Player.StageBest), Is.EqualTo((101L, 101L)));
        Assert.That(Errors, Is.Empty);
    }

    [TestCase(10, true)]
    [TestCase(100, true)]
    [TestCase(10, false, TestName = "A boss who entered behind another screen isn't announced later")]
    public void The_boss_of_a_tenth_stage_is_announced_by_name_when_he_enters(int stage, bool isSeen)
    {
        (Player.Stage, Player.StageBest) = (stage, stage);
        StartCampaign();
        UntilBattleIsReady();
        Battle.AllDamZero(true); // otherwise the stage could end before he enters
        Stages.Hud.Active = isSeen;
        var banner = Stages.Hud.Tree().OfType<BossBanner>().Single();
        var foes = Battle.SideOf(BattleMgr.TEAM_ENEMY);
        var name = LocalizationText.GetText($"boss_{foes.Boss!.charPath}");
        // The labels are collected once, but their texts are read anew at each check below, so a
        // name that appears later is noticed.
        var labels = Stages.Hud.Tree().OfType<Label>().ToArray();
        while (foes.WaitingBoss != null)
        {
            Assert.That(labels.Select(label => label.Text), Has.No.Member(name));
            World.RunFrames(1);
        }
        World.RunFrames(1);
        // Behind another screen the name is still written into its label, but the banner itself
        // must stay off.
        Assert.That(banner.Active, Is.EqualTo(isSeen));
        Assert.That(labels.Select(label => label.Text), Has.Member(name));

        // Showing the field again would reveal a banner that had only been kept back.
        Stages.Hud.Active = true;
        Stages.FriendlyWin();
        while (Stages.bStageChange) // frame by frame, as Until looks only once a second
            World.RunFrames(1);
        Assert.That((Player.Stage, banner.Active), Is.EqualTo((stage + 1L, false)), "the boss isn't announced any more at the next stage");
    }

    [Test]
    public void Each_boss_stage_keeps_its_boss_until_a_rebirth_and_neighbours_have_different_ones()
    {
        StartCampaign();
        var bosses = BossesOfTenthStages();
        Assert.That(bosses.Zip(bosses.Skip(1)), Has.None.Matches<(string, string)>(pair => pair.Item1 == pair.Item2));
        Assert.That(BossesOfTenthStages(), Is.EqualTo(bosses));
        SingleMgr.Instance.Run(Stages.AnotherStageOne(1));
        // Compares the whole rows, so single stages may keep their boss by chance.
        Assert.That(BossesOfTenthStages(), Is.Not.EqualTo(bosses));
    }

    /// <summary>
    /// Wins the stage before each boss: for number 3 that is 29, which leads to 30, as no win jumps
    /// over a boss. The array is filled at once, so later wins can't change a row that was already
    /// returned.
    /// </summary>
    string[] BossesOfTenthStages() => [.. Enumerable.Range(1, 9).Select(number =>
    {
        UntilBattleIsReady();
        Player.Stage = 10 * number - 1;
        Stages.FriendlyWin();
        UntilBattleIsReady();
        return Battle.SideOf(BattleMgr.TEAM_ENEMY).Boss!.charPath;
    })];

    [Test]
    public void The_campaign_advances_during_two_hours_of_absence()
    {
        SetStage(100, best: 400);
        Player.LatestConnectN = TimeUtils.DT_Now.AddHours(-2);
        ConnectDBMgr.SetAbsenceStart();
        // Opens the whole game screen instead of calling StartCampaign, and the absence is made up
        // for from there.
        World.Root.Add(GameScene.Make());
        Until(() => Player.Stage > 100, minutes: 60);
        // Two hours are 120 minutes, so 100 + 120 = 220, which lies below the best stage of 400
        // and isn't cut off.
        Assert.That(Player.Stage, Is.EqualTo(220), "a stage a minute");
        Assert.That(Errors, Is.Empty);
    }
}
