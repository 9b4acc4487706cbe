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
        Click(Approach(Modes[mode]));
        Until(() => !Stages.bStageChange && Stages.Mode == Modes[mode].Mode && !Stages.IsSpJoining && Opened == "");
        Network.IsReachable = false;
        Click("all_quitdo");
        var told = Texts.Contains(LocalizationText.GetText("msg_checknetwork"));
        Network.IsReachable = true;
        Assert.That((told, Stages.Mode), Is.EqualTo((true, Modes[mode].Mode)));
    }

    /// <summary>If the arena opened before the result was sent, the server would count the fight as lost.</summary>
    [Test]
    public void The_arena_opens_only_after_the_last_result_was_received()
    {
        var row = Modes["arena"];
        Click(Approach(row));
        Until(() => !Stages.bStageChange && Stages.Mode == row.Mode);
        using (LossyLine line = new() { LosesRequests = true })
        {
            Decide(row);
            Until(() => Messages.Contains(LocalizationText.GetText("msg_networknst")));
        }
        PvpMgr.curMgr!.SetSeason(new() { pvpData = DataMgr.pvpData, pvpPlayData = DataMgr.pvpPlayData }); // as if the last look were long ago
        PvpMgr.SBtnPvpOpen();
        Until(() => !WebRequest.IsAnyOpen && !CoverMgr.IsCoverOn());
        Assert.That(Holds(row), Is.EqualTo(row.Pays.Won));
    }

    /// <summary>Otherwise the server would take the late result of the last run for that of the new one, and refuse the new one's.</summary>
    [Test]
    public void No_boss_challenge_begins_before_the_last_result_was_received()
    {
        var row = Modes["boss challenge"];
        Click(Approach(row));
        Until(() => !Stages.bStageChange && Stages.Mode == row.Mode && Opened == "");
        DecideWithoutReply(row, serverGetsResult: false);
        Screen.CloseAllPopup();
        BossChallengeMgr.SStartChallenge([DataMgr.charDataList[DataMgr.iCharBattleList[0]].ID]);
        Assert.That(Stages.Mode, Is.EqualTo(BattleMode.Stage));
        Click("all_ok");
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        Assert.That(NewRequests, Does.Not.Match("join.*join"));
    }

    /// <summary>Entries left for each mode, as the server and the game count them.</summary>
    static readonly Dictionary<string, (Func<Server.Player, int> There, Func<int> Here)> Entries = new()
    {
        ["daily dungeon"] = (player => player.Play.DgJoin, () => Player.DgJoin),
        ["event dungeon"] = (player => player.EventDungeon.DgJoin, () => DataMgr.playEvDgData!.DgJoin),
        ["boss challenge"] = (player => player.BossRun.BossJoin, () => DataMgr.playBsChData!.BossJoin),
        ["arena"] = (player => player.Play.PvpJoin, () => Player.PvpJoin),
    };

    static IEnumerable<string> PaidModes => Entries.Keys;

    public enum Then { HeardLate, Killed, KilledWhileWaiting }

    /// <summary>The server has taken an entry for the run, but its reply got lost, so the run never began.</summary>
    [Test]
    public void An_entry_with_a_lost_reply_is_restored([ValueSource(nameof(PaidModes))] string mode, [Values] Then then)
    {
        var (row, (there, here)) = (Modes[mode], Entries[mode]);
        var button = Approach(row);
        var (entries, held) = (0, Holds(row));
        OnServer(player => entries = there(player));
        using (LossyLine line = new("/join") { LosesReplies = true })
        {
            Input.Tap(button);
            Until(() => !DataMgr.PlayerState.Requests.AreAllAnswered);
            Until(() => !WebRequest.IsAnyOpen);
            OnServer(player => Assert.That(there(player), Is.EqualTo(entries - 1)));
            if (then != Then.KilledWhileWaiting)
                Until(() => Messages.Contains(LocalizationText.GetText("msg_network")));
        }
        if (then != Then.HeardLate)
            Kill();
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered && !Stages.bStageChange && !CoverMgr.IsCoverOn());
        OnServer(player => Assert.That((Stages.Mode, there(player), here()), Is.EqualTo((BattleMode.Stage, entries, entries))));
        Assert.That(Holds(row), Is.EqualTo(held), "the run doesn't count as lost");

        Screen.CloseAllPopup();
        Click(Approach(row));
        Until(() => !Stages.bStageChange && Stages.Mode == row.Mode && !Stages.IsSpJoining);
        OnServer(player => Assert.That(there(player), Is.EqualTo(entries - 1)));
    }
}
