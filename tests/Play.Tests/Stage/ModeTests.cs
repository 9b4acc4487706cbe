using Engine;
using Game;

namespace Play.Tests.Stage;

class ModeTests : OnTheField
{
    /// <summary>How the manager of each mode begins and ends a run.</summary>
    static readonly Dictionary<string, (BattleMode Mode, Action<GameMgr> Enter, Action<GameMgr> Leave)> Modes = new()
    {
        ["daily dungeon"] = (BattleMode.Dungeon, stages => stages.StartDungeon(OpenDungeon, idgdiff: 0), stages => stages.FinishDungeon()),
        ["event dungeon"] = (BattleMode.Dungeon, EnterEventDungeon, stages => stages.FinishEvDungeon()),
        ["boss challenge"] = (BattleMode.Challange, stages => stages.StartBossChallenge(), stages => stages.FinishBossChallenge(bnormal: true)),
        ["special dungeon"] = (BattleMode.SpDungeon, EnterSpDungeon, stages => stages.FinishSpDungeon()),
        ["arena"] = (BattleMode.Pvp, stages => stages.StartPvp(), stages => stages.FinishPvp()),
    };

    static IEnumerable<string> Names => Modes.Keys;

    /// <summary>Index of a daily dungeon that is open today. The one after it is closed.</summary>
    static int OpenDungeon => Array.FindIndex(DataMgr.dgTypeList, type => (type.OpenDays & TimeUtils.GetCurDays()) != 0);

    static int ClosedDungeon => (OpenDungeon + 1) % DataMgr.dgTypeList.Length;

    static void EnterEventDungeon(GameMgr stages)
        => stages.StartEvDungeon(DataMgr.eventDungeon.ID, idgdiff: 0, idgjoin: DataMgr.playEvDgData!.DgJoin, ilefttime: 0);

    /// <summary>Covers the screen first, as the mode's manager does. The arena has its card of the two players instead.</summary>
    static void EnterSpDungeon(GameMgr stages)
    {
        CoverSceneMgr.Instance.CoverOn();
        stages.StartSpDungeon();
    }

    [SetUp]
    public void OpenAllModes()
    {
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
    void ExpectOpenField()
    {
        Until(() => !Stages.IsSpJoining);
        var curtains = Stages.Hud.Curtains;
        Assert.That((curtains.goGroupDoor.Active, curtains.goGroupDoorViolet.Active), Is.EqualTo((false, false)), "no door hides the field");
        Assert.That((curtains.Find("sprCoverOneSide")!.Alpha, CoverSceneMgr.Instance.IsCoverOn()), Is.EqualTo((0f, false)), "no cover hides the field");
    }

    [Test]
    public void Each_mode_takes_the_field_and_gives_it_back([ValueSource(nameof(Names))] string name, [Values] bool isSeen)
    {
        var (mode, enter, leave) = Modes[name];
        StartCampaign();
        Stages.Hud.Active = isSeen; // doors and covers move also while another screen hides the field
        UntilBattleIsReady();
        enter(Stages);
        Assert.That(Stages.bStageChange);
        UntilBattleIsReady();
        Assert.That((Stages.Mode, Battle.Mode), Is.EqualTo((mode, mode)), string.Join(" ", Messages));
        ExpectOpenField();
        leave(Stages);
        ExpectCampaign();
    }

    [Test]
    public void A_run_can_be_left_at_any_moment([ValueSource(nameof(Names))] string name)
    {
        StartCampaign();
        foreach (var frames in new[] { 0, 1, 5, 12, 20, 35, 50, 70, 100 })
        {
            UntilBattleIsReady();
            Modes[name].Enter(Stages);
            for (var frame = 0; frame < frames; frame++)
            {
                World.RunFrames(1);
                Thread.Sleep(1); // the server works in real time
            }
            Modes[name].Leave(Stages);
            ExpectCampaign();
        }
    }

    [TestCase(true, "error_invalidrequest")]
    [TestCase(false, "msg_network")]
    public void After_a_refused_entry_the_current_stage_is_back(bool hasServer, string message)
    {
        StartCampaign();
        UntilBattleIsReady();
        if (!hasServer)
            StopServer();
        Player.Stage = DataMgr.constData.STAGE_UnitType + 1; // the first one with the second background, which the field doesn't show yet
        Stages.StartDungeon(ClosedDungeon, idgdiff: 0);
        ExpectCampaign();
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText(message) }));
        Assert.That(Battle.Field.BackgroundName, Is.EqualTo(DataMgr.worldDataList[0].BGNames[1]));
    }

    [Test]
    public void An_absence_after_a_refused_entry_leaves_no_door_closed()
    {
        (Player.Stage, Player.StageBest) = (100, 400);
        StartCampaign();
        UntilBattleIsReady();
        Stages.StartDungeon(ClosedDungeon, idgdiff: 0);
        while (Stages.Mode != BattleMode.Stage) // until the server has refused
        {
            World.RunFrames(1);
            Thread.Sleep(1);
        }
        Stages.OfflineBattle(3600);
        ExpectCampaign();
    }
}
