using Engine;
using Game;
using Server;

namespace Play.Tests.Modes;

class ArenaTests : Playing
{
    const string Meet = "/pvp/arena/preset, /pvp/arena/match";

    /// <summary>Gives access to the arena, and a party there.</summary>
    internal static void Ready(Player player)
    {
        player.Play.MaxWorldmap = 3;
        player.Arena.BattleChar0 = new PartyChar([.. player.Characters.Where(one => one.Level > 0).Select(one => one.ID)]).chars;
    }

    string Rival(int index)
    {
        var name = "";
        OnServer(player => name = player.Rivals[index].PlayerName);
        return name;
    }

    void Enter(Action<Player>? change = null)
    {
        Give(player =>
        {
            Ready(player);
            change?.Invoke(player);
        });
        Click("all_pvp");
    }

    static bool Tells(string key, params object[] values) => Texts.Contains(LocalizationText.GetText(key, values));

    [Test]
    public void The_arena_opens_with_the_third_world_map([Values("all_pvp", "all_ranking")] string button)
    {
        Click(button);
        Assert.That((NewRequests, Screen.IsOpenPvp(), Tells("msg_arenalock", LocalizationText.GetText("episode002"))), Is.EqualTo(("", false, true)));
        Give(Ready);
        Click(button);
        Assert.That((NewRequests.Split(", ").Order(), Screen.IsOpenPvpMain()), Is.EqualTo((new[] { "/pvp/arena/info", "/pvp/arena/ranking", "/pvp/arena/reward" }, true)));
        PressBack();
        Click(button);
        Assert.That(NewRequests, Is.Empty, "nothing is requested again so soon");
    }

    [Test]
    public void Rivals_are_asked_for_once_a_day()
    {
        Enter();
        _ = NewRequests;
        foreach (var (change, asked) in new (Action, string)[]
        {
            (() => { }, Meet),
            (() => { }, ""),
            (() => DataMgr.charDataList[DataMgr.CharIDToIndex(DataMgr.pvpPlayData.BattleChar0[0])].ReinStep += 5, ""), // rivals don't depend on the party
            (() => PvpMgr.SSetPartyUpdateState(false), Meet), // begins a new day
        })
        {
            change();
            Click("arena_match");
            Assert.That(NewRequests, Is.EqualTo(asked));
            PressBack();
        }
    }

    [Test]
    public void The_open_rival_list_shows_the_tickets_of_a_new_day()
    {
        Enter(player => player.Play.PvpJoin = 0);
        Click("arena_match");
        Assert.That(Texts, Has.Member("0/5"));
        OnServer(player => player.LastDay--);
        ConnectDBMgr.SProcessAttendSelf();
        Until(() => Player.PvpJoin > 0);
        PvpMgr.SLoopShopEvent();
        Assert.That(Texts, Has.Member("5/5"));
    }

    [Test]
    public void The_arena_shop_is_announced_and_coins_show_only_when_owned()
    {
        Enter();
        Click("arena_shop");
        Assert.That((Tells("arena_shoplater"), Coins()), Is.EqualTo((true, "")));
        Player.ArenaCoin = 1200;
        PvpMgr.SSetHaveGoods();
        Assert.That(Coins(), Is.EqualTo("1,200"));

        string Coins()
            => string.Concat(Screen.groupPanelPvpMain.Tree().OfType<Chip>().Where(chip => chip.Active).Select(chip => chip.Amount.Text));
    }

    /// <summary>
    /// Players with a newer version may have heroes that this one lacks. Their parties fight without them; a player without any other hero isn't listed.
    /// </summary>
    [Test]
    public void Rivals_with_unknown_heroes_can_be_fought()
    {
        const string Odd = "[00FF00]{0} %";
        Enter();
        Click("arena_match");
        var hidden = Rival(0);
        OnServer(player =>
        {
            var (first, second) = (player.Rivals[0], player.Rivals[1]);
            (first.ID, first.BattleCharInfoEnemy) = (int.MaxValue, [new() { ID = 987654 }]);
            (second.ID, second.PlayerName, second.CharID) = (int.MaxValue - 1, Odd, 987654);
            second.BattleCharInfoEnemy = [new() { ID = 987654, CurStar = 9 }, new(), second.BattleCharInfoEnemy[0]];
        });
        PressBack();
        PvpMgr.SSetPartyUpdateState(false); // begins a new day
        Click("arena_match");
        Assert.That(Texts, Does.Not.Contain(hidden));
        Click(Odd);
        Click("all_battle");
        Until(() => GameMgr.curMgr is { Mode: BattleMode.Pvp, bStageChange: false } && Opened == "");
        Until(() => GameMgr.curMgr!.Mode == BattleMode.Stage); // the party wins three against one
        Assert.That((DataMgr.pvpPlayData.Score, Opened), Is.EqualTo((517, "goPopupPvpResult")));
    }

    [Test]
    public void A_party_must_be_chosen_before_a_fight()
    {
        Enter(player => player.Arena.BattleChar0 = new PartyChar().chars);
        Click("arena_match");
        Click(Rival(0));
        Click("all_battle");
        Assert.That(Tells("msg_partyneed"));
        Click("all_ok"); // leads to the party screen, where the campaign's party is already chosen
        _ = NewRequests;
        Click("all_presetsave");
        Click("all_yes");
        Assert.That((NewRequests, Tells("msg_presetselected", 1)), Is.EqualTo(("/pvp/arena/party", true)));
        Click("all_ok");
        PressBack();
        OnServer(player => Assert.That(player.Arena.BattleChar0, Is.EqualTo(DataMgr.pvpPlayData.BattleChar0).And.Not.EqualTo(new PartyChar().chars)));
    }

    [Test]
    public void A_fight_costs_a_ticket_and_changes_rank_score_and_record([Values] bool isWon)
    {
        Enter();
        Click("arena_match");
        var rival = Rival(1);
        Click(rival);
        _ = NewRequests;
        var fight = World.Root.Tree().OfType<Button>().Last(button => button.IsLive && button.Key == "all_battle");
        Input.Tap(fight);
        Input.Tap(fight); // a second press in the same frame
        Until(() => GameMgr.curMgr is { Mode: BattleMode.Pvp, bStageChange: false } && Opened == "");
        Assert.That((NewRequests, Player.PvpJoin), Is.EqualTo(("/pvp/arena/join", 4)));
        Until(() => Texts.Contains(LocalizationText.GetText("arena_begin")));
        if (isWon)
            GameMgr.curMgr!.FriendlyWin();
        else
            GameMgr.curMgr!.EnemyWin();
        Until(() => GameMgr.curMgr!.Mode == BattleMode.Stage);
        Assert.That((NewRequests, DataMgr.pvpPlayData.Score, Opened), Is.EqualTo(("/pvp/arena/result", isWon ? 517 : 485, "goPopupPvpResult")));
        BackgroundJob.Finish();
        World.RunFrames(60);
        Input.Tap(Screen.goPopupPvpResult);
        World.RunFrames(10);
        Assert.That((Opened, Screen.IsOpenPvpMain()), Is.EqualTo(("", true)));

        Click("arena_match");
        Assert.That((NewRequests, Tells("all_compg")), Is.EqualTo(("", true)), "the list is the same, with this rival marked as fought");
        Click(rival);
        Assert.That(World.Root.Tree().OfType<Button>().Last(button => button.IsLive && button.Key == "all_battle").IsEnabled, Is.False);
        PressBack();
        Click("arena_combathistory");
        Click("all_detail");
        Assert.That((Opened, Texts.Contains(rival)), Is.EqualTo(("goPopupPvpRecord", true)));
    }

    [Test]
    public void Leaving_the_scene_after_a_won_fight_causes_no_error([Values] bool isReplyLate)
    {
        Enter();
        Click("arena_match");
        Click(Rival(1));
        Click("all_battle");
        Until(() => Texts.Contains(LocalizationText.GetText("arena_begin")));
        GameMgr.curMgr!.FriendlyWin();
        Until(() => isReplyLate || DataMgr.pvpPlayData.Score == 517);
        Scenes.Register("elsewhere", () => new Node());
        Scenes.Load("elsewhere");
        Until(() => DataMgr.pvpPlayData.Score == 517);
        World.RunFrames(10 * World.FrameRate);
        Assert.That(Errors, Is.Empty);
    }

    [Test]
    public void New_opponents_and_a_fight_without_a_ticket_cost_diamonds()
    {
        Enter(player => (player.Play.GameDia, player.Play.PvpJoin) = (120, 0));
        Click("arena_match");
        Click("arena_userrefresh");
        Click("all_yes");
        Assert.That((NewRequests.Split(", ")[^1], $"{Player.GameDia}"), Is.EqualTo(("/pvp/arena/matchfree", "120")), "the first new list is free");
        var before = Rival(0);
        Click("arena_userrefresh");
        Click("all_cancel");
        Assert.That(NewRequests, Is.Empty);
        Click("arena_userrefresh");
        Click("all_usedia");
        Assert.That((NewRequests, $"{Player.GameDia}"), Is.EqualTo(("/pvp/arena/matchdia", "70")));
        Assert.That(Rival(0), Is.Not.EqualTo(before));

        OnServer(player => player.Play.GameDia = 20); // the rest was spent on another device
        Click(Rival(0));
        Click("all_battle");
        Click("all_usedia");
        Until(() => Tells("msg_nodia"));
        Assert.That((NewRequests, GameMgr.curMgr!.Mode), Is.EqualTo(("/pvp/arena/join 7", BattleMode.Stage)));
    }

    Button Take => Screen.goPopupPvpRew.Tree().OfType<Button>()
        .First(button => button.IsLive && button.IsEnabled && button.Key == "all_get");

    [Test]
    public void Rewards_are_taken_once()
    {
        Enter(player =>
        {
            player.Arena.DailyRewGet = 1;
            player.Arena.BestScore = 620;
        });
        Click("all_rew");
        Click("arena_scorerew");
        _ = NewRequests;
        Click(Take);
        Assert.That((NewRequests, Opened), Is.EqualTo(("/pvp/arena/reward", "goPopupPvpRew goPpGoodsGet")));
        World.RunFrames(120);
        PressBack();
        OnServer(player => Assert.That(player.ClaimedScores, Has.Length.EqualTo(1)));
        Click("arena_dailyrew");
        Click(Take);
        Assert.That((NewRequests, DataMgr.pvpPlayData.DailyRewGet), Is.EqualTo(("/pvp/arena/reward", 2)));
    }

    [Test]
    public void Lost_replies_are_requested_again()
    {
        Enter(player => player.Arena.BestScore = 560);
        Click("arena_match");
        using (LossyLine line = new("/matchfree") { RepliesToLose = 1 })
        {
            Click("arena_userrefresh");
            Click("all_yes");
        }
        Assert.That(Texts, Does.Contain(Rival(0)), "the new rivals are shown");
        Click(Rival(0));
        Click("all_battle");
        Until(() => GameMgr.curMgr is { Mode: BattleMode.Pvp, bStageChange: false } && Opened == "");
        using (LossyLine line = new("/result") { RepliesToLose = 1 })
        {
            GameMgr.curMgr!.FriendlyWin();
            Until(() => GameMgr.curMgr!.Mode == BattleMode.Stage);
        }
        Assert.That((DataMgr.pvpPlayData.Score, Opened), Is.EqualTo((517, "goPopupPvpResult")));
        Screen.ClosePopupPvpResult();
        Click("all_rew");
        Click("arena_scorerew");
        using (LossyLine line = new("/reward") { RepliesToLose = 1 })
            Click(Take);
        Assert.That(Opened, Is.EqualTo("goPopupPvpRew goPpGoodsGet"));
        OnServer(player => Assert.That((player.ClaimedScores.Length, player.ArenaFights.Length), Is.EqualTo((1, 1))));
    }

    /// <summary>A lost reply brings a new list of rivals while the player looks at one of them.</summary>
    [TestCase(true, "", TestName = "A fight isn't entered after the rivals were replaced")]
    [TestCase(false, "/pvp/arena/join", TestName = "The shown rival is fought also after a new day")]
    public void Only_the_rival_that_was_shown_can_be_fought(bool areOthers, string asked)
    {
        Enter();
        Click("arena_match");
        var old = Rival(0);
        using (LossyLine line = new("/match", "/matchfree") { LosesReplies = true })
        {
            if (areOthers)
            {
                Click("arena_userrefresh");
                Click("all_yes");
            }
            else
            {
                PvpMgr.SSetPartyUpdateState(false);
                PressBack();
                Click("arena_match");
            }
            Click(old);
            line.LosesReplies = false;
            Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        }
        _ = NewRequests;
        Click("all_battle");
        Assert.That((NewRequests, Opened.Contains("EnemyParty"), Rival(0) == old), Is.EqualTo((asked, false, !areOthers)));
    }

    [Test]
    public void A_reward_of_yesterday_disappears_when_it_is_refused()
    {
        Enter(player => player.Arena.DailyRewGet = 1);
        Click("all_rew");
        Click("arena_dailyrew");
        OnServer(player => player.Arena.DailyRewGet = 0); // the reward went by mail when the day ended
        using (LossyLine line = new("/info") { RepliesToLose = 3 })
            Click(Take);
        Click("arena_weeklyrew");
        Assert.That((Messages.Count, Texts.Contains(LocalizationText.GetText("arena_weeklyrewhelptext"))), Is.EqualTo((1, true)), "the other rewards can still be looked at");
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered && !CoverMgr.IsCoverOn());
        Click("arena_dailyrew");
        Assert.That((Messages.Count, Opened, DataMgr.pvpPlayData.DailyRewGet), Is.EqualTo((1, "goPopupPvpRew", 0)));
        Assert.That(Screen.goPopupPvpRew.Tree().OfType<Button>().Any(button => button.IsLive && button.IsEnabled && button.Key == "all_get"), Is.False);
    }

    [Test]
    public void Rewards_are_loaded_again_after_the_end_of_the_season()
    {
        Enter();
        Click("all_rew");
        DataMgr.pvpData.EndAt = TimeUtils.DT_Now;
        SingleMgr.Instance.Tick();
        World.RunFrames(World.FrameRate);
        Assert.That(Opened, Is.Empty);
        _ = NewRequests;
        Click("all_rew");
        Assert.That((NewRequests, Opened), Is.EqualTo(("/pvp/arena/reward", "goPopupPvpRew")));
    }

    [Test]
    public void An_open_arena_moves_on_to_the_next_season([Values] bool isAtRivals)
    {
        Enter();
        if (isAtRivals)
            Click("arena_match");
        Newcomer.PutAside(TimeSpan.FromDays(28), isTold: true);
        Until(() => !ConnectDBMgr.curMgr!.IsAttendChecking() && !CoverMgr.IsCoverOn());
        World.RunFrames(2 * World.FrameRate);
        Assert.That((Screen.IsOpenPvpMain(), Tells("msg_prepareseason"), PvpMgr.IsOpen), Is.EqualTo((true, false, true)));
    }

    [Test]
    public void Confirming_new_rivals_after_the_season_costs_nothing()
    {
        Enter(player => player.Play.GameDia = 120);
        Click("arena_match");
        Click("arena_userrefresh");
        Click("all_yes");
        Click("arena_userrefresh");
        DataMgr.pvpData.EndAt = TimeUtils.DT_Now;
        SingleMgr.Instance.Tick();
        _ = NewRequests;
        Click("all_usedia");
        Assert.That((NewRequests, $"{Player.GameDia}"), Is.EqualTo(("", "120")));
    }

    [Test]
    public void A_dead_server_is_reported_and_leaves_no_cover()
    {
        Enter();
        StopServer();
        Click("arena_match");
        Assert.That((CoverMgr.IsCoverOn(), string.Join(' ', Messages)), Is.EqualTo((false, LocalizationText.GetText("msg_networknst"))), "once");
        PressBack();
        Assert.That(Screen.IsOpenPvpMain());
    }
}
