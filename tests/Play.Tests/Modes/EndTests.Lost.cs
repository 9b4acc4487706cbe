using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>Lost connections while a run is entered, during it and after it.</summary>
partial class EndTests
{
    /// <summary>The Archive isn't tested here: its fights can be left and continued.</summary>
    [Test]
    public void A_fight_cant_be_left_without_a_network([ValueSource(nameof(PaidModes))] string mode)
    {
        Enter(Modes[mode]);
        Until(() => !Stages.IsSpJoining && ShownPopups == "");
        Network.IsReachable = false;
        Click("all_quitdo");
        var hasMessage = ShowsText("msg_checknetwork");
        Network.IsReachable = true;
        Assert.That((hasMessage, Stages.Mode), Is.EqualTo((true, Modes[mode].Mode)));
    }

    /// <summary>If the arena opened before the result was sent, the server would count the fight as lost.</summary>
    [Test]
    public void The_arena_opens_only_after_the_last_result_was_received()
    {
        var arena = Modes["arena"];
        Enter(arena);
        using (LossyConnection connection = new() { LosesRequests = true })
        {
            Decide(arena);
            Until(() => Messages.Contains(LocalizationText.GetText("msg_networknst")));
        }
        PvpMgr.curMgr!.SetSeason(new() { pvpData = DataMgr.pvpData, pvpPlayData = DataMgr.pvpPlayData }); // lets the arena fetch its season again when it opens
        PvpMgr.SBtnPvpOpen();
        UntilIdle();
        Assert.That(CountRewards(arena), Is.EqualTo(arena.Pays.Won));
    }

    /// <summary>If another run began before, the server would take the late result of the last run for that of the new one, and refuse the new one's.</summary>
    [Test]
    public void No_boss_challenge_begins_before_the_last_result_was_received()
    {
        var challenge = Modes["boss challenge"];
        Enter(challenge);
        Until(() => ShownPopups == "");
        DecideWithoutReply(challenge, serverGetsResult: false);
        Screen.CloseAllPopup();
        BossChallengeMgr.SStartChallenge(CampaignParty);
        Assert.That(Stages.Mode, Is.EqualTo(BattleMode.Stage));
        Click("all_ok");
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        Assert.That(TakeRequests(), Does.Not.Match("join.*join"), "only the first run was entered");
    }

    /// <summary>Entries left for each mode, as the server and the game count them.</summary>
    static readonly Dictionary<string, (Func<Server.Player, int> OnServer, Func<int> InGame)> Entries = new()
    {
        ["daily dungeon"] = (player => player.Play.DgJoin, () => Player.DgJoin),
        ["event dungeon"] = (player => player.EventDungeon.DgJoin, () => DataMgr.playEvDgData!.DgJoin),
        ["boss challenge"] = (player => player.BossRun.BossJoin, () => DataMgr.playBsChData!.BossJoin),
        ["arena"] = (player => player.Play.PvpJoin, () => Player.PvpJoin),
    };

    static IEnumerable<string> PaidModes => Entries.Keys;

    /// <summary>What happens after a reply got lost. The message is the one that tells the player about it.</summary>
    public enum Interruption { ReplyComesLate, KilledAfterMessage, KilledBeforeMessage }

    /// <summary>The server has taken an entry for the run, but its reply got lost, so the run never began.</summary>
    [Test]
    public void An_entry_with_a_lost_reply_is_restored([ValueSource(nameof(PaidModes))] string modeName, [Values] Interruption interruption)
    {
        var (mode, entries) = (Modes[modeName], Entries[modeName]);
        var button = GoToLastButton(mode);
        var rewardsBefore = CountRewards(mode);
        var entriesBefore = 0;
        OnServer(player => entriesBefore = entries.OnServer(player));
        using (LossyConnection connection = new("/join") { LosesReplies = true })
        {
            Input.Tap(button);
            Until(() => !DataMgr.PlayerState.Requests.AreAllAnswered);
            Until(() => !WebRequest.IsAnyOpen);
            OnServer(player => Assert.That(entries.OnServer(player), Is.EqualTo(entriesBefore - 1)));
            if (interruption != Interruption.KilledBeforeMessage)
                Until(() => Messages.Contains(LocalizationText.GetText("msg_network")));
        }
        if (interruption != Interruption.ReplyComesLate)
            Kill();
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered && !Stages.bStageChange && !CoverMgr.IsCoverOn());
        Assert.That((Stages.Mode, entries.InGame()), Is.EqualTo((BattleMode.Stage, entriesBefore)));
        OnServer(player => Assert.That(entries.OnServer(player), Is.EqualTo(entriesBefore)));
        Assert.That(CountRewards(mode), Is.EqualTo(rewardsBefore), "the run doesn't count as lost");

        Screen.CloseAllPopup();
        Enter(mode);
        Until(() => !Stages.IsSpJoining);
        OnServer(player => Assert.That(entries.OnServer(player), Is.EqualTo(entriesBefore - 1)));
    }
}
