/*
 * Simulates starts of the game in which a server reply meets a save file, and checks which values
 * end up in DataMgr and in the database. WriteSaveFile stores a player by loading an older reply
 * and then changing its rows, and Load runs the merge to its end and returns the flag that the
 * callback delivers. DataMgr and the save file outlive a single Load, so a test that needs a fresh
 * start in between calls ForgetPlayer and LoadTables. Some tests skip the full merge and call the
 * loader of one table directly.
 */
using System.Collections;

namespace Game.Tests;

/// <summary>Merges the player's state on the server with that of the save file.</summary>
public class MergeTests : FreshSave
{
    static readonly DateTime Noon = new(2026, 5, 1, 12, 0, 0);

    /// <summary>
    /// NUnit runs the base class's SetUp first, so the save file exists and DataMgr is reset before
    /// the tables arrive. Gear gets SortOrder 9 - id, so piece 3 sorts with 6 ahead of piece 0 with
    /// 9, and a piece's index differs from its ID. The twelve characters are enough to overfill a
    /// party of eight.
    /// </summary>
    [SetUp]
    public static void LoadTables() => Run(DataMgr.LoadSystemData(new()
    {
        worldmapDatas = [new() { MaxStage = 500 }, new() { MaxStage = 1000 }, new() { MaxStage = 2000 }, new() { MaxStage = -1 }], // -1 ends the table
        scenarioDatas = [new() { WorldMap = 1, PostStage = 100, ScenarioName = "after 100" }],
        charDatas = [.. Enumerable.Range(0, 12).Select(id => new dCharData { ID = id, BaseStar = 3 })],
        questDatas = Rows(id => new dQuestData { ID = id }),
        gearDatas = Rows(id => new dGearData { ID = id, BaseStar = id, SortOrder = 9 - id }),
        bootySetDatas = [],
        bootyDatas = [],
        shopDatas = Rows(id => new dShopData { ID = id }),
        achieveDatas = Rows(id => new dAchieveData { ID = id, CondType = id, MaxLevel = 3, arBaseCond = [10, 20, 30] }),
        dailyQuestDatas = Rows(id => new dDailyQuestData { ID = id }),
        goalDatas = Rows(id => new dGoalData { ID = id }),
        dungeonDatas = Rows(id => new dDungeonData { Type = id }),
    }));

    /// <summary>Four rows with the IDs from 0 to 3.</summary>
    static T[] Rows<T>(Func<int, T> create) => [.. Enumerable.Range(0, 4).Select(create)];

    static void Run(IEnumerator steps)
    {
        // The loaders are iterators that do a part of their work in each step. Draining them here
        // runs the steps back to back; yielded values are ignored, so an iterator yielded by a
        // step would not be run.
        while (steps.MoveNext()) { }
    }

    /// <summary>Loads the player. Returns whether the save file was newer than the reply.</summary>
    static bool Load(JsonAllData reply, bool ignoresSaveFile = false)
    {
        var isSaveFileNewer = false;
        // The flag arrives through the callback while the steps run, so it can be read only after
        // Run. It stays false if the callback isn't called.
        Run(DataMgr.LoadPlayData(reply, ignoresSaveFile, isNewer => isSaveFileNewer = isNewer));
        return isSaveFileNewer;
    }

    /// <param name="hour">When it was saved, in hours after noon.</param>
    static JsonAllData ServerState(int hour = 0, long stage = 20) => new()
    {
        playData = new() { Stage = stage, GameDia = 900, CurWorldmap = 1, MaxWorldmap = 1, OperatorLevel = 1, LatestConnect = Noon.AddHours(hour) },
        stageDatas = [new() { ID = 1, WorldMap = 1, StageBest = stage }],
        charDatas = new() { items = [new() { ID = 0, Level = 5, CurStar = 3 }] },
        questDatas = new() { items = [new() { ID = 0, Level = 7, AutoReward = true }] },
    };

    /// <summary>Writes a save file that was played until noon.</summary>
    static void WriteSaveFile(long stage)
    {
        // This reply of 11 o'clock puts rows into the empty save file, which the updates below
        // then change. Without it there would be no player row to read back.
        Load(ServerState(hour: -1));
        ConnectDBMgr.UpdateQuestData(1, autoreward: true, bnothread: true); // this errand was automated
        ConnectDBMgr.UpdateQuestData(0, level: 44, bnothread: true);
        // The player's row is read, changed and written back whole. Each value differs from what
        // the server sends (stage 20, 900 diamonds, no gold), so a test can tell from the result
        // which side a value came from.
        var player = ConnectDBMgr.GetPlayData();
        player.Stage = stage;
        player.GameGold = 555;
        player.GameDia = 1;
        // This is the time that the merge compares with the reply's, so the hour of ServerState is
        // also its distance from the save file.
        player.LatestConnect = Noon;
        ConnectDBMgr.UpdatePlayData(player, bnothread: true);
        // Only the database may carry progress into the next Load. The lists built from the tables
        // hold progress too, such as the level in questDataList, so they are built anew as well.
        DataMgr.ForgetPlayer();
        LoadTables();
    }

    /// <param name="stage">30 in the save file, 20 on the server.</param>
    /// <param name="questLevel">44 in the save file, 7 on the server.</param>
    [TestCase(-1, false, 30, 44, true, TestName = "The save file is an hour newer")]
    [TestCase(0, false, 20, 7, false, TestName = "Both states are of the same time")]
    [TestCase(1, false, 20, 7, false, TestName = "The server's state is an hour newer")]
    [TestCase(-1, true, 20, 7, false, TestName = "The account was just transferred to this device")]
    public void The_newer_state_wins(int hour, bool wasTransferred, long stage, long questLevel, bool isSaveFileNewer)
    {
        WriteSaveFile(stage: 30);
        // The reply's time is noon plus the hour: -1 makes the save file newer, and 0 is a tie,
        // which goes to the server. In the last case the save file is newer too, but
        // ignoresSaveFile overrules the comparison.
        Assert.That(Load(ServerState(hour), ignoresSaveFile: wasTransferred), Is.EqualTo(isSaveFileNewer));
        // Replies carry no gold, so 0 shows that the server's row was taken whole and 555 that the
        // save file's was.
        var gold = isSaveFileNewer ? "555" : "0";
        Assert.Multiple(() =>
        {
            Assert.That((DataMgr.playData.Stage, DataMgr.playData.GameGold.ToString()), Is.EqualTo((stage, gold)));
            // Diamonds don't follow the winner: the save file has 1, yet 900 is expected in all
            // four cases.
            Assert.That(DataMgr.playData.GameDia.ToString(), Is.EqualTo("900"), "the server counts diamonds");
            Assert.That(DataMgr.questDataList[0].Level, Is.EqualTo(questLevel));
            // The merge also has to write its result back, or the next start would compare the
            // reply with outdated rows.
            Assert.That((ConnectDBMgr.GetPlayData().Stage, ConnectDBMgr.GetPlayData().GameDia.ToString()), Is.EqualTo((stage, "900")), "the save file follows");
            Assert.That(ConnectDBMgr.GetQuestData().Single(row => row.ID == 0).Level, Is.EqualTo(questLevel));
        });
    }

    [TestCase(1, false, TestName = "Stories played on another device aren't repeated")]
    [TestCase(-1, true, TestName = "Stories of a transferred account aren't repeated")]
    public void Stories_seen_on_another_device_arent_repeated(int hour, bool wasTransferred)
    {
        WriteSaveFile(stage: 30);
        // The only scene follows stage 100. The save file ends at stage 30, before it, while the
        // server is at 200, past it. Judged by the save file alone, the scene would still be due.
        Load(ServerState(hour, stage: 200), ignoresSaveFile: wasTransferred);
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(DataMgr.NoScene));
    }

    /// <summary>The server has automated the first errand, but the reply got lost. The save file has only the second one automated.</summary>
    /// <param name="rebirths">Rebirths that the server has carried out meanwhile.</param>
    [TestCase(0, 30, true, true, TestName = "A lost purchase is added to the progress of the save file")]
    [TestCase(1, 20, true, false, TestName = "A lost rebirth ends the run in which the second errand was automated")]
    public void Purchases_and_rebirths_known_only_to_the_server_are_kept(int rebirths, long stage, bool isFirstAutomated, bool isSecondAutomated)
    {
        WriteSaveFile(stage: 30);
        // Loading the reply in WriteSaveFile has automated this errand in the save file too.
        // Taking that back leaves the purchase known only to the server.
        SaveFile.Db.Run("UPDATE QuestData SET AutoReward = 0 WHERE ID = 0");
        // The reply is an hour older, so by time alone the save file would win in both cases. With
        // one rebirth the server's count is ahead of the save file's 0, and its stage 20 is
        // expected instead of 30.
        var reply = ServerState(hour: -1);
        reply.playData!.ReinCount = rebirths;
        // The second errand is sent as not automated. Without a rebirth the two sides are
        // combined, so a true from either one is kept. After a rebirth the save file's true
        // belongs to the finished run and is dropped.
        reply.questDatas.items = [.. reply.questDatas.items!, new() { ID = 1 }];
        Load(reply);
        Assert.That((DataMgr.playData.ReinCount, DataMgr.playData.Stage), Is.EqualTo(((long)rebirths, stage)));
        Assert.That(DataMgr.questDataList.Take(2).Select(quest => quest.AutoReward), Is.EqualTo(new[] { isFirstAutomated, isSecondAutomated }));
    }

    [Test]
    public void An_empty_save_file_never_wins()
    {
        // The reply is more than a year older than noon, so a plain comparison of times could
        // favour a save file without any progress.
        Assert.That(Load(ServerState(hour: -9999)), Is.False);
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(20));
    }

    [Test]
    public void An_aborted_start_doesnt_make_the_save_file_newer()
    {
        WriteSaveFile(stage: 30);
        // The clock stands at 14:00, an hour after the reply. If the aborted start were saved with
        // this time, the save file would look newer than the same reply at the next start.
        TimeUtils.SetNetworkTime(Noon.AddHours(2));
        // A single MoveNext runs the loader up to its first yield and leaves the merge unfinished.
        DataMgr.LoadPlayData(ServerState(hour: 1), ignoresSaveFile: false, _ => { }).MoveNext(); // only the first step
        ConnectDBMgr.UpdateDataAndTime(); // the window closes before quests and characters came
        DataMgr.ForgetPlayer();
        LoadTables();
        Assert.That(Load(ServerState(hour: 1)), Is.False);
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(20));
        Assert.That(DataMgr.questDataList[0].Level, Is.EqualTo(7));
    }

    /// <summary>A few wrong bits in a value, which the database can't detect.</summary>
    [TestCase("UPDATE CharData SET AbilLevel1 = -123")]
    [TestCase("UPDATE PlayData SET ID = -5")]
    public void A_damaged_number_blocks_neither_loading_nor_saving(string damage)
    {
        WriteSaveFile(stage: 30);
        SaveFile.Db.Run(damage);
        for (var stage = 30; stage < 32; stage++) // the second round loads what the first has saved
        {
            // The reply is older than the save file and has stage 20, so the expected stages 30
            // and 31 can't come from it. The second round shows that the state was not only loaded
            // despite the damage but also saved.
            var reply = ServerState(hour: -1);
            reply.charDatas.items![0].AbilLevel1 = 2;
            Assert.That(Load(reply));
            Assert.That(DataMgr.playData.Stage, Is.EqualTo(stage));
            DataMgr.playData.Stage++;
            ConnectDBMgr.UpdateDataAndTime();
        }
    }

    [Test]
    public void Progress_made_after_the_clock_was_set_back_still_wins()
    {
        Load(ServerState(hour: 9000));
        TimeUtils.SetNetworkTime(Noon);
        DataMgr.playData.Stage = 50;
        // The clock is 9000 hours behind the reply just loaded, yet the time stored here has to be
        // later than the reply's. An equal time wouldn't do, because a tie goes to the server.
        ConnectDBMgr.UpdateDataAndTime();
        DataMgr.ForgetPlayer();
        LoadTables();
        Assert.That(Load(ServerState(hour: 9000)));
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(50));
    }

    [Test]
    public void Rows_missing_in_the_newer_state_come_from_the_other()
    {
        WriteSaveFile(stage: 30);
        // The save file stays the newer side, as its player row remains, but it has no errands or
        // world maps left to offer. These have to be filled from the older reply.
        SaveFile.Db.Run("DELETE FROM QuestData");
        SaveFile.Db.Run("DELETE FROM StageData");
        var reply = ServerState(hour: -1);
        // 77 occurs nowhere else, so it can't be mistaken for the stage 20 or 30 of either player
        // row.
        reply.stageDatas = [new() { ID = 1, WorldMap = 1, StageBest = 77 }];
        Load(reply);
        Assert.That((DataMgr.questDataList[0].Level, DataMgr.stageDatas[0].StageBest), Is.EqualTo((7L, 77L)));
    }

    /// <summary>
    /// The expected values are those for bserverfirst: false. Rebirth steps end at the higher of
    /// both sides, as in 3 and 5 giving 5, but levels don't: 12 sent and 7 saved give 7, since a
    /// rebirth lowers the level.
    /// </summary>
    static readonly TestCaseData[] Levels =
    [
        // Level 0 means that the player doesn't own the character, so the rebirth steps have no effect.
        Merge("Only the server knows who is owned", sentLevel: 0, savedLevel: 7, sentRein: 0, savedRein: 5, level: 0, rein: 5),
        Merge("Levels follow the save file, also down after a rebirth", sentLevel: 12, savedLevel: 7, sentRein: 3, savedRein: 5, level: 7, rein: 5),
        Merge("A character that the save file never had comes whole from the server", sentLevel: 12, savedLevel: 0, sentRein: 3, savedRein: 0, level: 12, rein: 3),
    ];

    /// <summary>
    /// The values are passed by position, so their order has to match the parameters of the test
    /// method.
    /// </summary>
    static TestCaseData Merge(string name, int sentLevel, int savedLevel, int sentRein, int savedRein, int level, int rein)
        => new TestCaseData(sentLevel, savedLevel, sentRein, savedRein, level, rein).SetName(name);

    [TestCaseSource(nameof(Levels))]
    public void Levels_of_a_character_are_merged(int sentLevel, int savedLevel, int sentRein, int savedRein, int level, int rein)
    {
        ConnectDBMgr.InsertCharData([new() { ID = 4, Level = savedLevel, ReinStep = savedRein, BestLevel = 50 }]);
        jCharData[] sent = [new() { ID = 4, Level = sentLevel, ReinStep = sentRein, BestRein = sentRein, BestLevel = 60, CurStar = 5 }];
        DataMgr.LoadCharData(sent, bserverfirst: false);
        var character = DataMgr.charDataList[4];
        Assert.That((character.Level, character.ReinStep, character.CurStar), Is.EqualTo((level, rein, 5)));
        // The best level is the higher of 50 and 60. The saved row sets no BestRein, so where 5 is
        // expected, it has to come from the saved ReinStep.
        Assert.That((character.BestLevel, character.BestRein), Is.EqualTo((60, Math.Max(sentRein, savedRein))));
        // The flag is set in the first two cases, with 5 steps against 0 and 3, and not in the
        // third, with 0 against 3.
        Assert.That(character.UpdateLv, Is.EqualTo(savedRein > sentRein), "the server has to get a better value");

        // With the server first, nothing from the save file or the previous call may remain: even
        // BestRein drops from 5 to 3 in the second case, and the flag is cleared.
        DataMgr.LoadCharData(sent, bserverfirst: true);
        Assert.That((character.Level, character.ReinStep, character.BestRein), Is.EqualTo((sentLevel, sentRein, sentRein)));
        Assert.That(character.UpdateLv, Is.False);
    }

    [Test]
    public void Rows_are_matched_by_ID_and_missing_ones_are_added()
    {
        // Exactly the three rows inserted next remain. They are out of order, 99 is unknown to the
        // table, and 0 and 2 are missing, so matching rows by position would give wrong states.
        SaveFile.Db.Run("DELETE FROM GoalData");
        ConnectDBMgr.InsertGoalData(
        [
            new() { ID = 99, IHave = Global.IHAVE_HAVE }, new() { ID = 3, IHave = Global.IHAVE_HAVE }, new() { ID = 1, IHave = Global.IHAVE_GET },
        ]);
        ConnectDBMgr.InsertGearData([new() { ID = -5, IHave = 1 }, new() { ID = 2, IHave = 8 }]);
        DataMgr.LoadGoalData([new() { ID = 1, IHave = Global.IHAVE_HAVE }]);
        Assert.That(DataMgr.goalDataList[1].IHave, Is.EqualTo(Global.IHAVE_HAVE), "the server's state comes first");
        DataMgr.LoadGoalData(); // only from the save file, where the first call has changed no row
        Assert.That(DataMgr.goalDataList.Select(goal => goal.IHave), Is.EqualTo(new[] { Global.IHAVE_LOCK, Global.IHAVE_GET, Global.IHAVE_LOCK, Global.IHAVE_HAVE }));
        // The rows 0 and 2 were added, and the unknown row 99 was left in place.
        Assert.That(ConnectDBMgr.GetGoalData().Select(row => row.ID), Is.EquivalentTo(new[] { 0, 1, 2, 3, 99 }));

        DataMgr.LoadGearData();
        Assert.That(DataMgr.gearDataList.Select(gear => (gear.ID, gear.IHave)), Is.EqualTo(new[] { (3, 0), (2, 8), (1, 0), (0, 0) }), "sorted by SortOrder");
        // The index is the place after sorting, so piece 3 is at 0. An ID that the table lacks
        // gives -1.
        Assert.That((DataMgr.GearIDToIndex(3), DataMgr.GearIDToIndex(4)), Is.EqualTo((0, -1)));
        Assert.That(DataMgr.playData.HighestEquipLv, Is.EqualTo(2), "the grade of the only piece that the player has");
    }

    [TestCase(0, Global.IHAVE_LOCK, 1, Global.IHAVE_LOCK, "10", TestName = "A server without levels yet")]
    [TestCase(2, Global.IHAVE_GET, 2, Global.IHAVE_GET, "20", TestName = "A reward that waits stays")]
    [TestCase(2, Global.IHAVE_HAVE, 2, Global.IHAVE_LOCK, "20", TestName = "Claimed, but there are more levels")]
    [TestCase(3, Global.IHAVE_HAVE, 3, Global.IHAVE_HAVE, "30", TestName = "All claimed")]
    public void An_achievement_gets_its_current_level_and_target(int sentLevel, int sentState, int level, int state, string target)
    {
        // The target of level n is arBaseCond[n - 1], and level 0 is raised to 1. A claimed reward
        // is locked again as long as the level is below MaxLevel: level 2 of 3 goes back to
        // IHAVE_LOCK, while level 3 stays claimed.
        DataMgr.LoadAchieveData([new() { ID = 1, Level = sentLevel, IHave = sentState }]);
        var row = DataMgr.achieveDataList[1];
        Assert.That((row.Level, row.IHave, row.TargetCond.ToString()), Is.EqualTo((level, state, target)));
    }

    [Test]
    public void A_party_has_three_to_eight_members()
    {
        jCharData[] all = [.. Enumerable.Range(0, 12).Select(id => new jCharData
        {
            ID = id,
            Level = 1,
            CharState = id < 9 ? Global.CSTATE_Battle : Global.CSTATE_Quest,
        })];
        // Nine characters claim a place in battle. The ninth, index 8, moves to the idle list
        // together with 9 to 11, who were on quests.
        DataMgr.LoadCharData(all, bserverfirst: true);
        Assert.That(DataMgr.iCharBattleList, Is.EqualTo(Enumerable.Range(0, 8)));
        Assert.That(DataMgr.iCharNoneList, Is.EqualTo(new[] { 8, 9, 10, 11 }), "nobody is left on a quest that no longer exists");

        // Now only character 6 fights. He keeps the first place, and the others join in the order
        // of their index.
        foreach (var row in all)
            row.CharState = row.ID == 6 ? Global.CSTATE_Battle : Global.CSTATE_NONE;
        DataMgr.LoadCharData(all, bserverfirst: true);
        Assert.That(DataMgr.iCharBattleList, Is.EqualTo(new[] { 6, 0, 1, 2, 3, 4, 5, 7 }), "a start fills a party that is too small up to eight");
        Assert.That(DataMgr.iCharNoneList.Select(index => DataMgr.charDataList[index].IndexAtState), Is.EqualTo(new[] { 0, 1, 2, 3 }));

        // A level of 0 would mean that the character isn't owned, so 1 keeps everybody available
        // for the party. Only the rows in the save file change here, and ReloadCharData has to
        // read them from there.
        SaveFile.Db.Run($"UPDATE CharData SET CharState = {Global.CSTATE_NONE}, Level = 1 WHERE ID <> 6");
        DataMgr.ReloadCharData();
        Assert.That(DataMgr.iCharBattleList, Is.EqualTo(new[] { 6, 0, 1 }), "a rebirth adds only those who are needed");
    }

    [Test]
    public void World_maps_that_are_new_get_their_rows()
    {
        var reply = ServerState(hour: 1, stage: 40);
        (reply.playData!.CurWorldmap, reply.playData.MaxWorldmap, reply.playData.StageRein) = (9, 9, 60);
        // World map 9 is cut down to 3, because the table's fourth row only marks its end. The
        // player's best stage becomes 60, taken from StageRein, as the present stage is only 40.
        Load(reply);
        Assert.That((DataMgr.playData.CurWorldmap, DataMgr.playData.StageBest), Is.EqualTo((3, 60L)), "the table ends at the third");
        Assert.That(DataMgr.stageDatas.Select(map => (map.ID, map.StageBest, map.AllClear)), Is.EqualTo(new[] { (1, 40L, true), (2, 0L, true), (3, 40L, false) }),
            "the present map gets the present stage, and those before it count as won");
        Assert.That(ConnectDBMgr.GetStageDatas().Count, Is.EqualTo(3));
    }

    [Test]
    public void A_partly_loaded_state_is_never_saved()
    {
        Load(ServerState());
        // This stops after the first step, so DataMgr holds a mixture of the old and the new state
        // until the remaining steps have run.
        DataMgr.LoadPlayData(ServerState(hour: 1), ignoresSaveFile: true, _ => { }).MoveNext(); // only the first step
        var lastSave = ConnectDBMgr.GetPlayData().LatestConnect;
        ConnectDBMgr.UpdateDataAndTime(); // the player closes the game now
        Assert.That(ConnectDBMgr.GetPlayData().LatestConnect, Is.EqualTo(lastSave), "the server's state must win at the next start");
    }

    [Test]
    public void A_reload_counts_no_bonus_twice()
    {
        // Ability types belong to the rows that LoadTables creates, so this has to come after it.
        // Index 4 is the fifth ability, whose level is AbilLevel5.
        DataMgr.charDataList[0].arAbilType[4] = Global.EFC_IndexIncAtkAll;
        var reply = ServerState();
        reply.charDatas.items![0].AbilLevel5 = 5;
        Load(reply);
        var attackFactor = AAtkMgr.Instance.fTotalPercent;
        // Without a real bonus the comparison at the end would hold trivially.
        Assert.That(attackFactor, Is.GreaterThan(1.1f));
        // The attack factor lives in AAtkMgr, outside the tables, so loading them again wouldn't
        // clear the bonus that the first Load added. LoadTables then replaces the character rows,
        // which is why the ability type is set a second time.
        DataMgr.ResetAllValuemgr();
        LoadTables();
        DataMgr.charDataList[0].arAbilType[4] = Global.EFC_IndexIncAtkAll;
        Load(reply);
        Assert.That(AAtkMgr.Instance.fTotalPercent, Is.EqualTo(attackFactor));
    }
}
