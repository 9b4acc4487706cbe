/*
 * Follows the first steps from the event that completes them to the claimed reward, and compares
 * what the game shows with what the server has stored. Progress is reported through
 * AchieveStarterMgr, and the badge counts a step only once the server knows of it, so tests wait
 * for the badge before they claim. LeaveTwoStepsOpen shortens the way to the end of the list: the
 * step for the name then also completes the one for all others. Further tests lose requests, cut
 * the network or change the server's records to make both sides disagree.
 */
using Engine;
using Game;
using static Game.Global;

namespace Play.Tests.Goals;

/// <summary>The list of first steps, whose state the server keeps.</summary>
class StarterStepTests : Playing
{
    /// <summary>
    /// Returns the game's row of the step. The server has its own row with the same ID, which may
    /// be in another state.
    /// </summary>
    static sAchieveStarterData StepOf(int condition) => DataMgr.achieveStarterDataList[DataMgr.AchStCondToIndex(condition)];

    /// <summary>Marks all steps as rewarded except the name and the last one, which needs all others.</summary>
    void LeaveTwoStepsOpen() => ChangePlayer(player =>
    {
        // A known start for the sum checked later: the reward for the name adds 50, which makes
        // 150.
        player.Play.GameDia = 100;
        int[] openSteps = [StepOf(COND_NameChange).ID, StepOf(COND_ClearAll).ID];
        foreach (var step in player.StarterSteps)
            step.IHave = openSteps.Contains(step.ID) ? IHAVE_LOCK : IHAVE_HAVE;
    });

    /// <summary>
    /// Searches the window anew at each use, so after a claim First finds the next reward that is
    /// still waiting.
    /// </summary>
    IEnumerable<Button> ClaimButtons => from button in Screen.goPopupAcStarter.Window.Tree().OfType<Button>()
                                        where button is { IsLive: true, IsEnabled: true, Key: "all_get" }
                                        select button;

    static void FollowLink(int condition) => AchieveStarterMgr.curMgr!.BtnTryPressed(DataMgr.AchStCondToIndex(condition));

    /// <summary>
    /// A hidden badge gives "-", whatever text it may still hold.
    /// </summary>
    string Badge => Screen.goBadgeStarter.Active ? Screen.goBadgeStarter.Text : "-";

    [Test]
    public void Completing_all_steps_gives_a_gift_and_removes_the_list()
    {
        LeaveTwoStepsOpen();
        Click("all_numission2");
        Assert.That((ClaimButtons.Count(), Badge), Is.EqualTo((0, "-")));
        AchieveStarterMgr.SAddOneProgress(COND_NameChange);
        Until(() => Badge == "2"); // the name was the last but one, so the step for all others is done too
        Click(ClaimButtons.First());
        Assert.That((TakeRequests(), Player.GameDia, Badge, ShownPopups), Is.EqualTo(("/data2/achieve/starter", (BigInteger)150, "1", "goPopupAcStarter goPpGoodsGet")));
        PressBack();
        // The name's reward is gone from the buttons by now, so this claims the step for all
        // others, whose gift is the hero.
        Click(ClaimButtons.First());
        Assert.That((ShowsText("msg_confirmmailget"), DataMgr.mailDataList.Count), Is.EqualTo((true, 1)), "the hero comes by mail, and the game knows of it");
        PressBack();
        Assert.That((TakeRequests(), Badge, Screen.bOpenRate), Is.EqualTo(("/data2/achieve/starter", "-", true)), "the player will be asked to rate the game");
        PressBack();
        Assert.That((ShownPopups, Screen.bOpenRate, ShowsText("all_numission2")), Is.EqualTo(("", false, false)));
    }

    /// <summary>The server tells the game again that a day has begun if its first reply may have got lost.</summary>
    [Test]
    public void Repeated_reports_of_the_same_day_count_once()
    {
        var step = StepOf(COND_AttendCnt);
        var neededDays = step.BaseCond;
        // Reports one and the same day as often as the step needs days. If each report counted,
        // the last one would complete the step.
        for (var report = 0; report < neededDays; report++)
            AchieveStarterMgr.SAddOneProgress(COND_AttendCnt);
        Assert.That(step.IHave, Is.EqualTo(IHAVE_LOCK));
    }

    /// <summary>Older versions of the game counted repeated reports of the same day, and so sent too many days.</summary>
    [Test]
    public void The_server_believes_only_days_that_the_player_has_had()
    {
        var step = StepOf(COND_AttendCnt);
        var neededDays = (int)step.BaseCond;
        // The report claims the full number of days in both rounds, and only the server's own
        // count differs. The round with one day too few comes first, because the other one leaves
        // the step completed.
        foreach (var (days, state) in new[] { (neededDays - 1, IHAVE_LOCK), (neededDays, IHAVE_GET) })
        {
            OnServer(player => player.Days = days);
            // Sent directly, since AchieveStarterMgr wouldn't count the same day repeatedly and so
            // wouldn't make this report.
            World.Root.Run(new Request<ErrorCodeMsg>(URL_AchieveStarterAlter) { Body = new jIdLvBody(step.ID, IHAVE_GET, neededDays) }.Send());
            Until(() => !WebRequest.IsAnyOpen);
            OnServer(player => Assert.That(player.StarterSteps.Single(row => row.ID == step.ID).IHave, Is.EqualTo(state)));
        }
    }

    [Test]
    public void Lost_reports_are_sent_again_when_the_list_opens([Values] bool hasFought)
    {
        LeaveTwoStepsOpen();
        using LossyConnection connection = new() { LosesRequests = true };
        // The game completes the step on its own side although the request is lost, which leaves
        // it ahead of the server until the list opens.
        AchieveStarterMgr.SAddOneProgress(COND_NameChange);
        Until(() => !WebRequest.IsAnyOpen);
        Assert.That((StepOf(COND_NameChange).IHave, Badge), Is.EqualTo((IHAVE_GET, "-")), "no badge before the server knows of the step, since it would refuse the reward");
        connection.LosesRequests = false;
        if (hasFought)
            OpenGameScreen(); // as after a fight in another scene
        Click("all_numission2");
        Until(() => Badge == "2");
        Click(ClaimButtons.First());
        PressBack();
        Click(ClaimButtons.First());
        Assert.That((Messages.Count, Badge), Is.EqualTo((0, "-")), "no claim was refused");
    }

    [Test]
    public void A_refused_reward_updates_the_list_from_the_server()
    {
        LeaveTwoStepsOpen();
        AchieveStarterMgr.SAddOneProgress(COND_NameChange);
        Until(() => Badge == "2");
        // Only the server's row changes, so the game still offers a reward that the server
        // considers taken.
        OnServer(player => player.StarterSteps.Single(step => step.ID == StepOf(COND_ClearAll).ID).IHave = IHAVE_HAVE);
        Click("all_numission2");
        Click(ClaimButtons.Last());
        // The refused claim is followed by a second request that loads the list. The badge then
        // falls from 2 to 1, as the reward for the name is still waiting.
        Assert.That((TakeRequests(), Badge, StepOf(COND_ClearAll).IHave, string.Join(' ', Messages)), Is.EqualTo(
            ($"/data2/achieve/starter {(int)eErrorCode.ERROR_503_INVALID_REQUEST}, /data2/achieve/starter", "1", IHAVE_HAVE, LocalizationText.GetText("error_invalidrequest"))));
    }

    [Test]
    public void Buttons_work_while_a_report_waits_for_the_network()
    {
        Click("all_numission2");
        Network.IsReachable = false;
        AchieveStarterMgr.SAddOneProgress(COND_NameChange);
        // Lets the report run into the missing network, so that it is already waiting when the
        // link is pressed.
        World.RunFrames(3);
        FollowLink(COND_ReinCnt);
        // Restored before the assertion, because this static setting would otherwise stay off for
        // later tests if the assertion failed.
        Network.IsReachable = true;
        Assert.That((Screen.iCurMenu, ShownPopups), Is.EqualTo((GameUIMgr.Menu_Quest, "")));
    }

    /// <summary>The link of each step leads to a menu, a popup or a panel.</summary>
    [TestCase(COND_ReinCnt, GameUIMgr.Menu_Quest, "")]
    [TestCase(COND_CharRein, GameUIMgr.Menu_Char, "")]
    [TestCase(COND_EquipLevel, GameUIMgr.Menu_Index, "goPopupStorage")]
    [TestCase(COND_AdsCnt, GameUIMgr.Menu_Shop, "")]
    [TestCase(COND_CharGachaDia, GameUIMgr.Menu_Char, "")]
    [TestCase(COND_AccountLink, GameUIMgr.Menu_Index, "goPopupAccount")]
    [TestCase(COND_BootySlot, GameUIMgr.Menu_Booty, "")]
    [TestCase(COND_HomeChange, GameUIMgr.Menu_Index, "goPopupOpInfo")]
    [TestCase(COND_AttendCnt, GameUIMgr.Menu_Index, "goPopupAcStarter")]
    public void Each_step_opens_the_menu_where_it_is_done(int condition, int menu, string opened)
    {
        // Opens the list first, so an expected empty text also shows that the link has closed it.
        // Attendance has no menu of its own, and there the list stays open.
        Click("all_numission2");
        FollowLink(condition);
        Assert.That((Screen.iCurMenu, ShownPopups), Is.EqualTo((menu, opened)));
    }
}
