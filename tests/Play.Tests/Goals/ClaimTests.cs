using Engine;
using Game;

namespace Play.Tests.Goals;

/// <summary>Rewards in the lists of goals can be claimed once, and the badges show what waits.</summary>
class ClaimTests : Playing
{
    /// <summary>Makes rewards ready: three daily quests, two levels of one achievement, a mission and two stages.</summary>
    /// <param name="stars">Stars of the first hero. Each further one completes another mission.</param>
    void EarnRewards(int stars = 2)
    {
        ChangePlayer(player =>
        {
            player.Play.ReinCount = 3;
            player.Play.Stage = player.Play.StageBest = 20;
            player.Play.GameDia = 100;
            player.Characters.First(row => row.Level > 0).CurStar = stars;
        });
        // Three quests are done; that for three advertisements isn't.
        DataMgr.dailyData = ConnectDBMgr.NewDailyData() with { DgCnt = 3, EquipOn = 1, CurioRwdCnt = 3, AdsCnt = 1 };
        DailyQuestMgr.SReInitItems();
    }

    static string TextOf(Badge badge) => badge.Active ? badge.Text : "-";

    /// <summary>
    /// Diamonds, gear boxes, and the badges: those of the tabs for daily quests, achievements, missions and stages, and the one on the home screen for all of them.
    /// </summary>
    string State
    {
        get
        {
            Tab[] tabs = [Screen.goBtnDaily, Screen.goBtnAchieve, Screen.goBtnMission, Screen.goBtnGoal];
            return $"{Player.GameDia} diamonds, {DataMgr.GetHaveEBox()} boxes, {string.Join(' ', tabs.Select(tab => TextOf(tab.Mark)))} of {TextOf(Screen.goBadgeIndex)}";
        }
    }

    /// <summary>The enabled buttons that claim a reward, from the top.</summary>
    IEnumerable<Button> ClaimButtons => from row in Screen.Tree().OfType<TaskRow>()
                                        where row.IsLive
                                        orderby -row.Position.Y
                                        from button in row.Tree().OfType<Button>()
                                        where button is { IsLive: true, IsEnabled: true, Key: "all_get" }
                                        select button;

    /// <param name="steps">Buttons to press ("claim" is the first that claims a reward), the expected requests, and the expected state after them.</param>
    void PressAndCheck(params (string Buttons, string Requests, string State)[] steps)
    {
        foreach (var (buttons, requests, stateAfter) in steps)
        {
            foreach (var button in buttons.Split(' '))
                if (button == "claim")
                    Click(ClaimButtons.First());
                else
                    Click(button);
            Assert.That((TakeRequests(), State), Is.EqualTo((requests, stateAfter)), buttons);
        }
    }

    [Test]
    public void Each_reward_is_taken_once()
    {
        EarnRewards();
        PressAndCheck(
            ("all_achieve", "/data2/achieve/mission", "100 diamonds, 0 boxes, 3 1 1 2 of 7"), // opening the list loads the missions, by the same path as a claim
            ("all_achievement", "", "100 diamonds, 0 boxes, 3 1 1 2 of 7"),
            ("claim", "/data2/achievedaily/achieve", "130 diamonds, 0 boxes, 3 1 1 2 of 7"),
            ("claim", "/data2/achievedaily/achieve", "160 diamonds, 0 boxes, 3 - 1 2 of 6"),
            ("all_dailyquest claim", "/data2/achievedaily/daily", "160 diamonds, 1 boxes, 2 - 1 2 of 5"),
            ("all_mission claim", "/data2/achieve/mission", "160 diamonds, 1 boxes, 2 - - 2 of 4"),
            ("all_stagegoal all_getall", "/data2/achievedaily/goal, /data2/achievedaily/goal", "210 diamonds, 1 boxes, 2 - - - of 2"));
    }

    [Test]
    public void The_mark_of_the_home_screen_leads_to_a_reward()
    {
        EarnRewards();
        Click("all_achieve");
        Click("all_getall"); // the daily quests
        Assert.That(State, Does.EndWith("- 1 1 2 of 4"));
        Screen.CloseAllPopup();
        Click("all_achieve");
        Assert.That((Screen.goBtnAchieve.IsChosen, ClaimButtons.Any()), Is.EqualTo((true, true)));
    }

    /// <param name="tab">The key of its name.</param>
    /// <param name="claimable">A digit 1 for each reward that can be claimed.</param>
    [TestCase("all_dailyquest", "111")]
    [TestCase("all_achievement", "1")]
    [TestCase("all_mission", "11")]
    [TestCase("all_stagegoal", "11")]
    public void Claimable_rewards_come_first(string tab, string claimable)
    {
        EarnRewards(stars: 3);
        Click("all_achieve");
        Click(tab);
        Assert.That(string.Concat(Rows.Select(row => row.State)), Does.Match($"^{claimable}0+$"));
    }

    [Test]
    public void Claimed_missions_come_last_in_the_order_of_their_claims()
    {
        EarnRewards(stars: 3);
        Screen.GoToMission();
        Click(ClaimButtons.First());
        Click(ClaimButtons.First());
        Until(() => ShowsText("msg_confirmmail")); // the hero comes by mail
        Assert.That(Rows.TakeLast(2).Select(row => row.TableIndex), Is.EqualTo(new[] { 0, 1 }));
    }

    IEnumerable<TaskView> Rows => Screen.Tree().OfType<RecycledList<TaskRow>>().Single(list => list.IsLive).Rows.Cast<TaskView>();

    [TestCase("all_dailyquest")]
    [TestCase("all_achievement")]
    [TestCase("all_mission")]
    [TestCase("all_stagegoal")]
    public void A_reward_with_a_lost_reply_is_paid_once(string tab)
    {
        EarnRewards();
        Click("all_achieve");
        Click(tab);
        var before = State;
        using LossyConnection connection = new() { RepliesToLose = 1 };
        Click(ClaimButtons.First());
        Assert.That((Messages[^1], State), Is.EqualTo((LocalizationText.GetText("msg_networknst"), before)));
        while (ClaimButtons.LastOrDefault() is { } button) // from the bottom, so that the reward whose reply got lost comes last
            Click(button);
        Assert.That(Messages, Has.Count.EqualTo(1), "no claim was refused");
        OnServer(player => Assert.That(player.Play.GameDia, Is.EqualTo(Player.GameDia)));
    }

    /// <summary>The server gets three requests: a claim, whose reply gets lost, then its retry, and then "claim all", whose reply gets lost too.</summary>
    [Test]
    public void Claim_all_shows_no_rewards_after_a_lost_reply()
    {
        EarnRewards();
        Screen.GoToDailyQuest();
        using EverySecondReplyLost connection = new();
        Click(ClaimButtons.Last());
        Click("all_getall");
        Assert.That((Messages.Count, ShownPopups.Contains("goPpGoodsGet")), Is.EqualTo((2, false)));
    }

    /// <summary>Loses the first, third and fifth reply about daily quests, and so on.</summary>
    sealed class EverySecondReplyLost() : LossyConnection(Global.URL_DailyQuest)
    {
        int requests;

        protected override Task<HttpResponseMessage> Forward(System.Net.HttpListenerRequest received, HttpRequestMessage copy)
        {
            if (received.RawUrl!.EndsWith(Global.URL_DailyQuest, StringComparison.Ordinal))
            {
                requests++;
                RepliesToLose = requests % 2;
            }
            return base.Forward(received, copy);
        }
    }

    /// <summary>Waits until the game has begun the new day, which resets what it has counted.</summary>
    static void UntilNewDay() => Until(() => DataMgr.dailyData.CurioRwdCnt == 0);

    [Test]
    public void A_mission_reward_with_a_lost_reply_arrives_when_the_list_reopens()
    {
        EarnRewards();
        Click("all_achieve");
        Click("all_mission");
        var tickets = Player.NSummons;
        using (LossyConnection connection = new(Global.URL_Mission) { RepliesToLose = 1 })
            Click(ClaimButtons.First());
        PressBack();
        Click("all_achieve");
        Assert.That((TextOf(Screen.goBtnMission.Mark), Player.NSummons), Is.EqualTo(("-", tickets + 1)));
    }

    [Test]
    public void A_hero_won_by_a_mission_marks_the_mailbox()
    {
        EarnRewards(stars: 6);
        Screen.GoToMission();
        EmptyMailbox();
        Click(ClaimButtons.Last());
        Assert.That(DataMgr.mailDataList, Is.Not.Empty, "the game knows of a mail, and so marks the mailbox");
    }

    /// <summary>The reply that begins the day got lost, so the game would take claims of today for those of yesterday.</summary>
    [Test]
    public void Rewards_claimed_before_a_late_daily_check_arent_offered_again()
    {
        EarnRewards();
        EndDay();
        using (LossyConnection connection = new(Global.URL_Attend) { LosesReplies = true })
        {
            StartDailyCheck();
            Until(() => !IsDailyCheckRunning);
            Screen.GoToDailyQuest();
            Click(ClaimButtons.First());
            DreamSlotMgr.curMgr!.GetDailyDreamCoin();
            Until(() => Player.DreamCoin > 0);
        }
        StartDailyCheck();
        UntilNewDay();
        var claimed = DataMgr.dailyQuestDataList.Count(quest => quest.IHave == Global.IHAVE_HAVE);
        Assert.That((claimed, DataMgr.playDreamSlotData!.IsDailyCoin), Is.EqualTo((1, 1)), "the quest and the free coins of the new day stay claimed");
    }

    [Test]
    public void A_reply_lost_before_midnight_doesnt_change_the_new_days_quests()
    {
        EarnRewards();
        Screen.GoToDailyQuest();
        using LossyConnection connection = new(Global.URL_DailyQuest) { RepliesToLose = 1 };
        Click(ClaimButtons.First());
        EndDay();
        StartDailyCheck();
        UntilNewDay();
        Assert.That(DataMgr.GetHaveEBox(), Is.EqualTo(1), "the reward whose reply got lost has come");
        Assert.That(DataMgr.dailyQuestDataList.Select(quest => quest.IHave), Is.All.EqualTo(Global.IHAVE_LOCK));
    }

    [Test]
    public void Completing_all_daily_quests_pays_a_bonus_and_a_new_day_resets_them()
    {
        // All quests are done but the one for gifts, of which one is missing.
        DataMgr.dailyData = ConnectDBMgr.NewDailyData() with { ReinCnt = 10, DgCnt = 3, AdsCnt = 3, CharGacha = 1, EquipUp = 3, Col1 = 10, Col2 = 1, EquipOn = 1, CurioRwdCnt = 2 };
        DailyQuestMgr.SReInitItems();
        Assert.That(TextOf(Screen.goBtnDaily.Mark), Is.EqualTo("8"));
        DataMgr.dailyData.CurioRwdCnt++;
        DailyQuestMgr.SReInitItem(Global.COND_CurioGet);
        Assert.That(TextOf(Screen.goBtnDaily.Mark), Is.EqualTo("10"), "the last quest also earns the bonus");
        Screen.GoToDailyQuest();
        var tickets = Player.SSummons;
        Click("all_getall");
        Assert.That((TextOf(Screen.goBtnDaily.Mark), Player.SSummons), Is.EqualTo(("-", tickets + 1)));
        EndDay();
        OpenGameScreen();
        Assert.That(DataMgr.dailyQuestDataList.Select(quest => quest.IHave), Is.All.EqualTo(Global.IHAVE_LOCK));
        Assert.That(DataMgr.dailyData.CurioRwdCnt, Is.Zero);
    }
}
