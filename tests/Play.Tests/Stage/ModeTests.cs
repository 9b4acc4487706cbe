using Engine;
using Game;

namespace Play.Tests.Stage;

class ModeTests : Playing
{
    /// <summary>How a run of each mode begins.</summary>
    static readonly Dictionary<string, (BattleMode Mode, Action Enter)> Modes = new()
    {
        ["daily dungeon"] = (BattleMode.Dungeon, () => new DailyRun(OpenDungeon, idgdiff: 0).StartDungeon()),
        ["event dungeon"] = (BattleMode.Dungeon, () => new EventRun(idgdiff: 0).StartEvDungeon()),
        ["boss challenge"] = (BattleMode.Challange, () => new ChallengeRun(CampaignParty).StartBossChallenge()),
        ["special dungeon"] = (BattleMode.SpDungeon, EnterSpDungeon),
        ["arena"] = (BattleMode.Pvp, () => new ArenaRun(Rival).Fight()),
    };

    static IEnumerable<string> Names => Modes.Keys;

    static GameMgr Stages => GameMgr.curMgr!;
    static BattleMgr Battle => BattleMgr.curMgr!;

    /// <summary>Index of a daily dungeon that is open today. The one after it is closed.</summary>
    static int OpenDungeon => Array.FindIndex(DataMgr.dgTypeList, type => (type.OpenDays & TimeUtils.GetCurDays()) != 0);

    static int ClosedDungeon => (OpenDungeon + 1) % DataMgr.dgTypeList.Length;

    static jPvpMatch Rival => new()
    {
        PlayerName = "Rowena",
        CharID = CampaignParty[0],
        BattleCharInfoEnemy = [new() { ID = CampaignParty[0], CurStar = 1, CurAtk = 1, CurHp = 1000 }],
    };

    /// <summary>Does first what the mode's manager does: it covers the screen, and keeps the state that returns when the server refuses the fight.</summary>
    static void EnterSpDungeon()
    {
        CoverSceneMgr.Instance.CoverOn();
        SpDgReports.RememberState();
        new RoomRun().StartSpDungeon();
    }

    [SetUp]
    public void OpenAllModes()
    {
        const int Plenty = 99;
        ChangePlayer(player => player.Play.DgJoin = player.EventDungeon.DgJoin = player.BossRun.BossJoin = Plenty);
        (DataMgr.spDgPlayData!.CurDiff, DataMgr.spDgPlayData.CurStage) = (0, 0); // a run in the first room of the Archive
        DataMgr.LoadPvpData(new() { ID = 1, BgName = "temple", BgmName = "pvp", EndAt = TimeUtils.DT_Now.AddDays(1) }, new());
    }

    /// <summary>Checks that the campaign goes on and nothing of a mode is left on the field.</summary>
    void ExpectCampaign()
    {
        UntilBattleIsReady();
        Assert.That((Stages.Mode, Battle.Mode, Battle.bBattle), Is.EqualTo((BattleMode.Stage, BattleMode.Stage, true)));
        ExpectOpenField();
        Assert.That(Errors, Is.Empty);
    }

    /// <summary>Checks that no door or cover hides the field.</summary>
    static void ExpectOpenField()
    {
        var curtains = Stages.Hud.Curtains;
        var cover = curtains.Find("sprCoverOneSide")!;
        Until(() => !Stages.IsSpJoining && cover.Alpha == 0, () => "a cover hides the field");
        Assert.That((curtains.goGroupDoor.Active, curtains.goGroupDoorViolet.Active), Is.EqualTo((false, false)), "no door hides the field");
        Assert.That(CoverSceneMgr.Instance.IsCoverOn(), Is.False);
    }

    [Test]
    public void Each_mode_takes_the_field_and_gives_it_back([ValueSource(nameof(Names))] string name, [Values] bool isSeen)
    {
        var (mode, enter) = Modes[name];
        Stages.Hud.Active = isSeen; // doors and covers move also while another screen hides the field
        UntilBattleIsReady();
        enter();
        Assert.That(Stages.bStageChange);
        UntilBattleIsReady();
        Assert.That((Stages.Mode, Battle.Mode), Is.EqualTo((mode, mode)), string.Join(" ", Messages));
        ExpectOpenField();
        GameMgr.SLeaveRun();
        ExpectCampaign();
    }

    [Test]
    public void A_run_can_be_left_at_any_moment([ValueSource(nameof(Names))] string name)
    {
        foreach (var frames in new[] { 0, 1, 5, 12, 20, 35, 50, 70, 100 })
        {
            UntilBattleIsReady();
            UntilIdle();
            Modes[name].Enter();
            Assert.That(Stages.Mode, Is.EqualTo(Modes[name].Mode));
            for (var frame = 0; frame < frames; frame++)
            {
                World.RunFrames(1);
                Thread.Sleep(1); // the server works in real time
            }
            GameMgr.SLeaveRun();
            ExpectCampaign();
            Screen.CloseAllPopup(); // the result
        }
    }

    [TestCase(true, "error_invalidrequest")]
    [TestCase(false, "msg_network")]
    public void After_a_refused_entry_the_current_stage_is_back(bool hasServer, string message)
    {
        UntilBattleIsReady();
        if (!hasServer)
            StopServer();
        Player.Stage = DataMgr.constData.STAGE_UnitType + 1; // the first one with the second background, which the field doesn't show yet
        new DailyRun(ClosedDungeon, idgdiff: 0).StartDungeon();
        ExpectCampaign();
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText(message) }));
        Assert.That(Battle.Field.BackgroundName, Is.EqualTo(DataMgr.worldDataList[0].BGNames[1]));
    }

    [Test]
    public void An_absence_after_a_refused_entry_leaves_no_door_closed()
    {
        (Player.Stage, Player.StageBest) = (100, 400);
        UntilBattleIsReady();
        new DailyRun(ClosedDungeon, idgdiff: 0).StartDungeon();
        while (Stages.Mode != BattleMode.Stage) // until the server has refused
        {
            World.RunFrames(1);
            Thread.Sleep(1);
        }
        Stages.OfflineBattle(3600);
        ExpectCampaign();
    }
}
