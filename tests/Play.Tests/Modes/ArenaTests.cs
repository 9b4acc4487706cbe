using Engine;
using Game;
using Server;

namespace Play.Tests.Modes;

class ArenaTests : Playing
{
    /// <summary>Requests for new rivals.</summary>
    const string MatchRequests = "/pvp/arena/preset, /pvp/arena/match";

    /// <summary>The score after the first fight.</summary>
    const int ScoreAfterWin = Global.PVP_WinLoseBase + Global.PVP_WinPoint, ScoreAfterLoss = Global.PVP_WinLoseBase - Global.PVP_LosePoint;

    /// <summary>Gives access to the arena, and a party there.</summary>
    internal static void UnlockArena(Player player)
    {
        player.Play.MaxWorldmap = 3;
        player.Arena.BattleChar0 = PartyOfOwned(player);
    }

    /// <summary>Name of a rival in the current list.</summary>
    string RivalName(int index)
    {
        var name = "";
        OnServer(player => name = player.Rivals[index].PlayerName);
        return name;
    }

    void OpenArena(Action<Player>? change = null)
    {
        ChangePlayer(player =>
        {
            UnlockArena(player);
            change?.Invoke(player);
        });
        Click("all_pvp");
    }

    /// <summary>Waits until the battle is ready and the card of the two players has closed.</summary>
    void UntilFightBegins() => Until(() => GameMgr.curMgr is { Mode: BattleMode.Pvp, bStageChange: false } && ShownPopups == "");

    static void UntilCampaignReturns() => Until(() => GameMgr.curMgr!.Mode == BattleMode.Stage);

    [Test]
    public void The_arena_opens_with_the_third_world_map([Values("all_pvp", "all_ranking")] string button)
    {
        Click(button);
        Assert.That((TakeRequests(), Screen.IsOpenPvp()), Is.EqualTo(("", false)));
        Assert.That(ShowsText("msg_arenalock", "EP3"));
        ChangePlayer(UnlockArena);
        Click(button);
        Assert.That(TakeRequests().Split(", "), Is.EquivalentTo(new[] { "/pvp/arena/info", "/pvp/arena/ranking", "/pvp/arena/reward" }));
        Assert.That(Screen.IsOpenPvpMain());
        PressBack();
        Click(button);
        Assert.That(TakeRequests(), Is.Empty, "nothing is requested again so soon");
    }

    /// <summary>The pedestals must show the same places as the player's own line and his reward.</summary>
    [Test]
    public void Players_with_equal_scores_share_a_medal()
    {
        OpenArena();
        var ranking = Screen.groupPanelPvpMain.Find<ArenaRanking>()!;
        ranking.Show([.. new[] { "1", "1", "3" }.Select(place => new RankView(place, Level: "", Name: "", Global.PATH_BaseIcon, Score: ""))]);
        var medals = ranking.Tree().OfType<Sprite>().Select(sprite => sprite.Picture).Where(picture => picture.StartsWith("img_pvpflag", StringComparison.Ordinal));
        Assert.That(medals, Is.EquivalentTo(new[] { "img_pvpflag02", "img_pvpflag02", "img_pvpflag04" }));
    }

    /// <summary>The server computes the party that friends fight. Otherwise they would win too easily.</summary>
    [Test]
    public void Friends_see_the_power_that_the_player_sees([Values(2000, 6000)] int bestStage)
    {
        OpenArena(player =>
        {
            (player.Play.StageBest, player.Play.OperatorLevel) = (bestStage, sPlayData.OperatorLevelAt(bestStage));
            Array.ForEach(player.Characters, hero => (hero.Level, hero.AbilLevel5) = (1, 5)); // special abilities strengthen other heroes, too
            player.Arena.BattleChar0 = PartyOfOwned(player);
            player.ArenaFights = [new() { BattleTime = newcomer.Server.Store.ReadTime() }];
        });
        Click("arena_match"); // uploads the party
        OnServer(player =>
        {
            var shown = newcomer.Server.Store.BestOthers($"arena {player.ArenaSeason}", user: "a friend", count: 1).Single();
            Assert.That(shown.Power, Is.EqualTo(player.Arena.Point).Within(1).Percent);
        });
    }

    [Test]
    public void Rivals_are_asked_for_once_a_day()
    {
        OpenArena();
        ForgetRequests();
        OpenRivals(expectedRequests: MatchRequests);
        OpenRivals(expectedRequests: "");
        DataMgr.CharOf(DataMgr.pvpPlayData.BattleChar0[0])!.ReinStep += 5;
        OpenRivals(expectedRequests: ""); // rivals don't depend on the party
        RequestRivalsAgain();
        OpenRivals(expectedRequests: MatchRequests);

        void OpenRivals(string expectedRequests)
        {
            Click("arena_match");
            Assert.That(TakeRequests(), Is.EqualTo(expectedRequests));
            PressBack();
        }
    }

    /// <summary>Lets the arena ask for rivals again the next time that their list opens, as on a new day.</summary>
    static void RequestRivalsAgain() => PvpMgr.SSetPartyUpdateState(done: false);

    [Test]
    public void The_open_rival_list_shows_the_tickets_of_a_new_day()
    {
        OpenArena(player => player.Play.PvpJoin = 0);
        Click("arena_match");
        Assert.That(Texts, Has.Member("0/5"));
        EndDay();
        StartDailyCheck();
        Until(() => Player.PvpJoin > 0);
        PvpMgr.SLoopShopEvent(); // runs each second
        Assert.That(Texts, Has.Member("5/5"));
    }

    [Test]
    public void The_arena_shop_is_announced_and_coins_show_only_when_owned()
    {
        OpenArena();
        Click("arena_shop");
        Assert.That(ShowsText("arena_shoplater"));
        Assert.That(ShownAmounts(), Is.Empty);
        Player.ArenaCoin = 1200;
        PvpMgr.SSetHaveGoods();
        Assert.That(ShownAmounts(), Is.EqualTo(new[] { "1,200" }));

        IEnumerable<string> ShownAmounts()
            => Screen.groupPanelPvpMain.Tree().OfType<Chip>().Where(chip => chip.Active).Select(chip => chip.Amount.Text);
    }

    /// <summary>
    /// Players with a newer version may have heroes that this one lacks. Their parties fight without them; a player without any other hero isn't listed.
    /// </summary>
    [Test]
    public void Rivals_with_unknown_heroes_can_be_fought()
    {
        const int UnknownHero = 987654;
        const string NameWithMarkup = "[00FF00]{0} %";
        OpenArena();
        Click("arena_match");
        var unlisted = RivalName(0);
        OnServer(player =>
        {
            var (first, second) = (player.Rivals[0], player.Rivals[1]);
            // High IDs are those of players. Rivals with low ones are made up by the server, which would write their own heroes again.
            (first.ID, first.BattleCharInfoEnemy) = (int.MaxValue, [new() { ID = UnknownHero }]);
            (second.ID, second.PlayerName, second.CharID) = (int.MaxValue - 1, NameWithMarkup, UnknownHero);
            second.BattleCharInfoEnemy = [new() { ID = UnknownHero, CurStar = 9 }, new(), second.BattleCharInfoEnemy[0]]; // the second slot is empty
        });
        PressBack();
        RequestRivalsAgain();
        Click("arena_match");
        Assert.That(Texts, Does.Not.Contain(unlisted));
        Click(NameWithMarkup);
        Click("all_battle");
        UntilFightBegins();
        UntilCampaignReturns(); // the party wins three against one
        Assert.That((DataMgr.pvpPlayData.Score, ShownPopups), Is.EqualTo((ScoreAfterWin, "goPopupPvpResult")));
    }

    [Test]
    public void A_party_must_be_chosen_before_a_fight()
    {
        OpenArena(player => player.Arena.BattleChar0 = new PartyChar().chars);
        Click("arena_match");
        Click(RivalName(0));
        Click("all_battle");
        Assert.That(ShowsText("msg_partyneed"));
        Click("all_ok"); // leads to the party screen, where the campaign's party is already chosen
        ForgetRequests();
        Click("all_presetsave");
        Click("all_yes");
        Assert.That((TakeRequests(), ShowsText("msg_presetselected", 1)), Is.EqualTo(("/pvp/arena/party", true)));
        Click("all_ok");
        PressBack();
        OnServer(player => Assert.That(player.Arena.BattleChar0, Is.EqualTo(DataMgr.pvpPlayData.BattleChar0).And.Not.EqualTo(new PartyChar().chars)));
    }

    [Test]
    public void A_fight_costs_a_ticket_and_changes_rank_score_and_record([Values] bool isWon)
    {
        OpenArena();
        Click("arena_match");
        var rival = RivalName(1);
        Click(rival);
        ForgetRequests();
        var battleButton = ButtonWith("all_battle");
        Input.Tap(battleButton);
        Input.Tap(battleButton); // a second press in the same frame
        UntilFightBegins();
        Assert.That((TakeRequests(), Player.PvpJoin), Is.EqualTo(("/pvp/arena/join", 4)));
        Until(() => ShowsText("arena_begin"));
        if (isWon)
            GameMgr.curMgr!.FriendlyWin();
        else
            GameMgr.curMgr!.EnemyWin();
        UntilCampaignReturns();
        Assert.That((TakeRequests(), ShownPopups), Is.EqualTo(("/pvp/arena/result", "goPopupPvpResult")));
        Assert.That(DataMgr.pvpPlayData.Score, Is.EqualTo(isWon ? ScoreAfterWin : ScoreAfterLoss));
        BackgroundJob.Finish();
        World.RunFrames(2 * World.FrameRate); // until its animation is over: before that, a press only skips it
        Input.Tap(Screen.goPopupPvpResult);
        World.RunFrames(10);
        Assert.That((ShownPopups, Screen.IsOpenPvpMain()), Is.EqualTo(("", true)));

        Click("arena_match");
        Assert.That((TakeRequests(), ShowsText("all_compg")), Is.EqualTo(("", true)), "the list is the same, with this rival marked as fought");
        Click(rival);
        Assert.That(ButtonWith("all_battle").IsEnabled, Is.False);
        PressBack();
        Click("arena_combathistory");
        Click("all_detail");
        Assert.That((ShownPopups, Texts.Contains(rival)), Is.EqualTo(("goPopupPvpRecord", true)));
    }

    [Test]
    public void The_list_of_fights_opens_at_the_latest()
    {
        OpenArena(player => player.ArenaFights = [.. Enumerable.Repeat(new jPvpRecord(), 20)]);
        Click("arena_match");
        Click("arena_combathistory");
        var list = Screen.goPopupPvpRecordList.Find<Scroll>()!;
        list.ScrolledShare = 0.5f;
        PressBack();
        Click("arena_combathistory");
        Assert.That(list.ScrolledShare, Is.Zero);
    }

    [Test]
    public void Leaving_the_scene_after_a_won_fight_causes_no_error([Values] bool isReplyLate)
    {
        OpenArena();
        Click("arena_match");
        Click(RivalName(1));
        Click("all_battle");
        Until(() => ShowsText("arena_begin"));
        GameMgr.curMgr!.FriendlyWin();
        if (!isReplyLate)
            Until(() => DataMgr.pvpPlayData.Score == ScoreAfterWin);
        LeaveGameScreen();
        Until(() => DataMgr.pvpPlayData.Score == ScoreAfterWin);
        World.RunFrames(10 * World.FrameRate);
        Assert.That(Errors, Is.Empty);
    }

    [Test]
    public void New_opponents_and_a_fight_without_a_ticket_cost_diamonds()
    {
        OpenArena(player => (player.Play.GameDia, player.Play.PvpJoin) = (120, 0)); // PvpJoin counts the tickets
        Click("arena_match");
        Click("arena_userrefresh");
        Click("all_yes");
        Assert.That(TakeRequests(), Does.EndWith("/pvp/arena/matchfree"));
        Assert.That(Player.GameDia, Is.EqualTo((BigInteger)120), "the first new list is free");
        var oldRival = RivalName(0);
        Click("arena_userrefresh");
        Click("all_cancel");
        Assert.That(TakeRequests(), Is.Empty);
        Click("arena_userrefresh");
        Click("all_usedia");
        Assert.That((TakeRequests(), $"{Player.GameDia}"), Is.EqualTo(("/pvp/arena/matchdia", "70")));
        Assert.That(RivalName(0), Is.Not.EqualTo(oldRival));

        OnServer(player => player.Play.GameDia = 20); // the rest was spent on another device
        Click(RivalName(0));
        Click("all_battle");
        Click("all_usedia");
        Until(() => ShowsText("msg_nodia"));
        Assert.That((TakeRequests(), GameMgr.curMgr!.Mode), Is.EqualTo(($"/pvp/arena/join {(int)eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY}", BattleMode.Stage)));
    }

    /// <summary>Enabled buttons that claim a reward.</summary>
    IEnumerable<Button> ClaimButtons
        => Screen.goPopupPvpRew.Tree().OfType<Button>().Where(button => button is { IsLive: true, IsEnabled: true, Key: "all_get" });

    [Test]
    public void Rewards_are_taken_once()
    {
        OpenArena(player =>
        {
            player.Arena.DailyRewGet = Global.IHAVE_GET; // can be claimed
            player.Arena.BestScore = 620; // has earned rewards for scores
        });
        Click("all_rew");
        Click("arena_scorerew");
        ForgetRequests();
        Click(ClaimButtons.First());
        Assert.That((TakeRequests(), ShownPopups), Is.EqualTo(("/pvp/arena/reward", "goPopupPvpRew goPpGoodsGet")));
        PressBack();
        OnServer(player => Assert.That(player.ClaimedScores, Has.Length.EqualTo(1)));
        Click("arena_dailyrew");
        Click(ClaimButtons.First());
        Assert.That((TakeRequests(), DataMgr.pvpPlayData.DailyRewGet), Is.EqualTo(("/pvp/arena/reward", Global.IHAVE_HAVE)), "the reward of the day was claimed");
    }

    /// <summary>The last reward lies just below the edge of the list. All others are visible at its start.</summary>
    /// <param name="scrolledShare">Where the list opens: 0 at its start, 1 at its end.</param>
    [TestCase(850, 0)]
    [TestCase(1000, 1)]
    public void The_rewards_for_scores_open_at_the_last_one_if_it_can_be_claimed(int bestScore, float scrolledShare)
    {
        OpenArena(player => player.Arena.BestScore = bestScore);
        Click("all_rew");
        Click("arena_scorerew");
        Assert.That(Screen.goPopupPvpRew.Tree().OfType<Scroll>().Single().ScrolledShare, Is.EqualTo(scrolledShare));
    }

    [Test]
    public void Lost_replies_are_requested_again()
    {
        OpenArena(player => player.Arena.BestScore = 560); // has earned rewards for scores
        Click("arena_match");
        using (LossyConnection connection = new("/matchfree") { RepliesToLose = 1 })
        {
            Click("arena_userrefresh");
            Click("all_yes");
        }
        Assert.That(Texts, Does.Contain(RivalName(0)), "the new rivals are shown");
        Click(RivalName(0));
        Click("all_battle");
        UntilFightBegins();
        using (LossyConnection connection = new("/result") { RepliesToLose = 1 })
        {
            GameMgr.curMgr!.FriendlyWin();
            UntilCampaignReturns();
        }
        Assert.That((DataMgr.pvpPlayData.Score, ShownPopups), Is.EqualTo((ScoreAfterWin, "goPopupPvpResult")));
        Screen.ClosePopupPvpResult();
        Click("all_rew");
        Click("arena_scorerew");
        using (LossyConnection connection = new("/reward") { RepliesToLose = 1 })
            Click(ClaimButtons.First());
        Assert.That(ShownPopups, Is.EqualTo("goPopupPvpRew goPpGoodsGet"));
        OnServer(player => Assert.That((player.ClaimedScores.Length, player.ArenaFights.Length), Is.EqualTo((1, 1))));
    }

    /// <summary>A lost reply brings a new list of rivals while the player looks at one of them.</summary>
    /// <param name="areReplaced">Whether the new list has other rivals. On a new day it is the same.</param>
    /// <param name="request">The expected request when the player starts the fight.</param>
    [TestCase(true, "", TestName = "A fight isn't entered after the rivals were replaced")]
    [TestCase(false, "/pvp/arena/join", TestName = "The shown rival is fought also after a new day")]
    public void Only_the_rival_that_was_shown_can_be_fought(bool areReplaced, string request)
    {
        OpenArena();
        Click("arena_match");
        var shownRival = RivalName(0);
        using (LossyConnection connection = new("/match", "/matchfree") { LosesReplies = true })
        {
            if (areReplaced)
            {
                Click("arena_userrefresh");
                Click("all_yes");
            }
            else
            {
                RequestRivalsAgain();
                PressBack();
                Click("arena_match");
            }
            Click(shownRival);
            connection.LosesReplies = false;
            Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        }
        ForgetRequests();
        Click("all_battle");
        Assert.That(TakeRequests(), Is.EqualTo(request));
        Assert.That(ShownPopups, Does.Not.Contain("EnemyParty"), "the page about the rival closes in both cases");
        Assert.That(RivalName(0) != shownRival, Is.EqualTo(areReplaced));
    }

    [Test]
    public void A_reward_of_yesterday_disappears_when_it_is_refused()
    {
        OpenArena(player => player.Arena.DailyRewGet = Global.IHAVE_GET);
        Click("all_rew");
        Click("arena_dailyrew");
        OnServer(player => player.Arena.DailyRewGet = Global.IHAVE_LOCK); // the reward went by mail when the day ended
        using (LossyConnection connection = new("/info") { RepliesToLose = 3 }) // to all tries of the request that looks for the new state
            Click(ClaimButtons.First());
        Click("arena_weeklyrew");
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText("msg_networknst") }), "the refusal itself shows no message");
        Assert.That(ShowsText("arena_weeklyrewhelptext"), "the other rewards can still be looked at");
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered && !CoverMgr.IsCoverOn());
        Click("arena_dailyrew");
        Assert.That((Messages.Count, ShownPopups, DataMgr.pvpPlayData.DailyRewGet), Is.EqualTo((1, "goPopupPvpRew", Global.IHAVE_LOCK)));
        Assert.That(ClaimButtons, Is.Empty);
    }

    [Test]
    public void The_badge_of_the_rewards_disappears_with_the_reward_of_yesterday()
    {
        OpenArena(player => player.Arena.DailyRewGet = Global.IHAVE_GET);
        Assert.That(HasRewardBadge);
        PressBack();
        OnServer(player => player.Arena.DailyRewGet = Global.IHAVE_LOCK); // the reward went by mail when the day ended
        World.RunFrames(1, seconds: 1 + DataMgr.constData.ReInitPvpRank); // until then the arena opens without new data
        Click("all_pvp");
        Assert.That(HasRewardBadge, Is.False);
    }

    static bool HasRewardBadge => ButtonWith("all_rew").Tree().OfType<Badge>().Any(badge => badge.IsLive);

    static void EndSeason()
    {
        DataMgr.pvpData.EndAt = TimeUtils.DT_Now;
        SingleMgr.Instance.Tick(); // runs each second, and notices the end
    }

    [Test]
    public void Rewards_are_loaded_again_after_the_end_of_the_season()
    {
        OpenArena();
        Click("all_rew");
        EndSeason();
        World.RunFrames(World.FrameRate);
        Assert.That(ShownPopups, Is.Empty);
        ForgetRequests();
        Click("all_rew");
        Assert.That((TakeRequests(), ShownPopups), Is.EqualTo(("/pvp/arena/reward", "goPopupPvpRew")));
    }

    [Test]
    public void An_open_arena_moves_on_to_the_next_season([Values] bool isAtRivals)
    {
        OpenArena();
        if (isAtRivals)
            Click("arena_match");
        Newcomer.PutAside(TimeSpan.FromDays(28), isPausedFirst: true); // longer than a season
        Until(() => !IsDailyCheckRunning && !CoverMgr.IsCoverOn());
        World.RunFrames(2 * World.FrameRate);
        Assert.That((Screen.IsOpenPvpMain(), ShowsText("msg_prepareseason"), PvpMgr.IsSeasonOn), Is.EqualTo((true, false, true)));
    }

    [Test]
    public void Confirming_new_rivals_after_the_season_costs_nothing()
    {
        OpenArena(player => player.Play.GameDia = 120);
        Click("arena_match");
        Click("arena_userrefresh");
        Click("all_yes"); // the first new list is free
        Click("arena_userrefresh"); // asks whether to pay for the next
        EndSeason();
        ForgetRequests();
        Click("all_usedia");
        Assert.That((TakeRequests(), $"{Player.GameDia}"), Is.EqualTo(("", "120")));
    }

    [Test]
    public void A_dead_server_is_reported_and_leaves_no_cover()
    {
        OpenArena();
        StopServer();
        Click("arena_match");
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText("msg_networknst") }));
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
        PressBack();
        Assert.That(Screen.IsOpenPvpMain());
    }
}
