/*
 * Loads small tables and player rows into DataMgr and checks what it derives from them: indexes,
 * groups and sort orders, the next story, bonus factors, purchase counts and trophy sums. Where
 * player rows refer to a table, the table is loaded first, because they are matched to its rows by
 * ID. Bonuses are read from the shared instances of AAtkMgr, ADefMgr and AGoldMgr, which keep
 * their values between calls, so several tests check that loading again or removing an item leaves
 * nothing behind.
 */
using Engine;

namespace Game.Tests;

/// <summary>Lookups in the tables, and the changes that purchases and relics make there.</summary>
public class StoreTests : FreshSave
{
    [Test]
    public void An_identifier_finds_its_row()
    {
        DataMgr.LoadBaseCharData(
        [
            new() { ID = 1, BaseStar = 5, PType = Global.PTYPE_BACK },
            new() { ID = 2, BaseStar = 3, Rairity = 2 },
            new() { ID = 5, BaseStar = 5, Area = 4, CrtPow = 150 },
        ]);
        // The IDs have gaps, so an ID can't serve as an index: 5 is at index 2. The others asked
        // for lie below the range, in a gap or above it, and give -1.
        Assert.That(new[] { -1, 1, 3, 5, 6 }.Select(DataMgr.CharIDToIndex), Is.EqualTo(new[] { -1, 0, -1, 2, -1 }));
        Assert.That(DataMgr.arICharIDBookSort, Is.EqualTo(new[] { 5, 1, 2 }), "in the book the best come first, then the roles in their order");
        // This is the inverse of the list before, by character index: ID 1 at index 0 stands
        // second in the book, ID 2 third and ID 5 first.
        Assert.That(DataMgr.arICharIDBookSortIndex, Is.EqualTo(new[] { 1, 2, 0 }));
        // The lists hold indexes, not IDs. Rarity 1 has no character but keeps its empty list, so
        // that the position still equals the rarity.
        Assert.That(DataMgr.newCharIndexWList, Is.EqualTo(new int[][] { [0, 2], [], [1] }), "grouped by rarity");
        Assert.That(DataMgr.iMaxArea, Is.EqualTo(4));
        Assert.That(DataMgr.charDataList[2].CrtPow, Is.EqualTo(1.5f), "the table has it in percent");

        DataMgr.LoadBaseDailyQuestData([new() { CondType = 7 }, new() { CondType = 2 }, new() { CondType = 7 }]);
        Assert.That(new[] { -2, 2, 3, 7, 8 }.Select(DataMgr.DQCondToIndex), Is.EqualTo(new[] { -1, 1, -1, 2, -1 }), "of two rows with the same condition the last is found");
    }

    [Test]
    public void Enemies_are_grouped_by_stage_type()
    {
        DataMgr.LoadBaseEnemyData(
        [
            new() { StageType = 2, MType = Global.MTYPE_LastBoss, ID = 1 },
            new() { StageType = 2, MType = Global.MTYPE_LastBoss, ID = 2 },
            new() { StageType = 2, MType = 5 }, // an unknown rank
            new() { StageType = 0, MType = Global.MTYPE_Middle, DamDec = 20 },
        ]);
        // A group's position is its stage type, so type 1, which no row uses, still gets an empty
        // group. The enemy of rank 5 appears in none of the lists.
        var groups = DataMgr.sEnemyList.Select(group => (group.Normals.Count, group.Middles.Count, group.LastBoss?.ID));
        Assert.That(groups, Is.EqualTo(new (int, int, int?)[] { (0, 1, null), (0, 0, null), (0, 0, 2) }), "of two last bosses the later row counts");
        // The expected value is computed in float, as 20 * 0.01f needn't equal the literal 0.2f.
        Assert.That(DataMgr.sEnemyList[0].Middles[0].DamDec, Is.EqualTo(20 * 0.01f));
    }

    [TestCase(120, false, 1, TestName = "A scene at the best stage is still to come")]
    [TestCase(200, false, DataMgr.NoScene, TestName = "All stories have been played")]
    [TestCase(120, true, DataMgr.StoryOver, TestName = "The last world map is won: no more stories")]
    public void The_next_story(long best, bool allClear, int index)
    {
        // The scenes follow the stages 100, 120 and 150. A best stage of 120 is past the first
        // only, so index 1 is next, and 200 is past them all. A won last map gives StoryOver
        // whatever the best stage is.
        StartWithStories(best, allClear);
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(index));
    }

    [Test]
    public void An_unfinished_story_is_repeated_at_the_next_start([Values] bool allClear)
    {
        // At a best of 110 the scene after 120 is next, and that has to reach the save file. The
        // second start, with a best of 200, would otherwise find no scene to play.
        StartWithStories(best: 110);
        StartWithStories(best: 200, allClear);
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(1), "the player hasn't seen the scene yet");
        // Beginning a scene moves the index on in memory only. The index saved is still 1, so the
        // next start returns to it.
        BeginStory();
        StartWithStories(best: 200, allClear);
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(1), "a story that was interrupted is shown again");
        BeginStory();
        // Only this call saves the advanced index, which makes the start below continue with scene
        // 2.
        EndStory();
        StartWithStories(best: 200, allClear);
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(2));
        // Scene 2 is the last in the table, so moving on from it ends the stories.
        BeginStory();
        Assert.That(DataMgr.iScenarioIndex, Is.EqualTo(DataMgr.StoryOver), "no other land follows");

        static void BeginStory() => DataMgr.CalcScenarioIndexNext();
        static void EndStory() => DataMgr.SaveNextScene();
    }

    static void StartWithStories(long best, bool allClear = false)
    {
        // The tables and the player are replaced in memory, but the save file is left alone, so
        // two calls in one test act as two starts of the game. The player comes last, as the next
        // scene depends on both tables.
        DataMgr.LoadBaseWorldmapData([new() { MaxStage = 500 }, new() { MaxStage = -1 }]); // -1 ends the table
        DataMgr.LoadBaseScenarioData([[.. new[] { 100, 120, 150 }.Select(stage => new JsonScenarioData { PostStage = stage, ScenarioName = $"after {stage}" })]]);
        DataMgr.LoadBaseData(
            new dPlayData { CurWorldmap = 1, MaxWorldmap = 1 }, [new() { ID = 1, WorldMap = 1, StageBest = best, AllClear = allClear }],
            edata: null, kdata: null, ddata: null);
    }

    [Test]
    public void Only_a_complete_relic_set_has_its_effect()
    {
        // The set of relics 1 and 2 raises attack by 200 %, and each of them raises gold by 20 %.
        DataMgr.LoadBaseBootySetData(
        [
            new() { BaseStar = 1, Proper = 100, arSetItem = [1, 2, 0, 0], arEfcType = [Global.EFC_IndexIncAtkAll, Global.EFC_IndexStage2, -1, -1] },
        ]);
        DataMgr.LoadBaseBootyData([RelicForGold(id: 1), RelicForGold(id: 2)]);
        // The gold factor of 1.2 expected below is that of one relic at level 1, so the second
        // entry for relic 1, with level 9, has to be ignored like the unknown ID 7.
        DataMgr.LoadBootyData([new() { ID = 1, Level = 1 }, new() { ID = 1, Level = 9 }, new() { ID = 7, Level = 1 }]); // a relic twice, and an unknown one
        var attackWithoutSet = AAtkMgr.Instance.fTotalPercent;
        Assert.That(attackWithoutSet, Is.EqualTo(1).Within(0.0001));
        Assert.That(AGoldMgr.Instance.fTotalPercent, Is.EqualTo(1.2).Within(0.0001));
        Assert.That(DataMgr.iHaveBootyList, Is.EqualTo(new[] { 1 }));
        // The list holds IDs despite its name: relic 2 is at index 1. Its position 0 stands for
        // the lowest grade, BaseStar 1.
        Assert.That(DataMgr.newBootyIndexWList[0], Is.EqualTo(new[] { 2 }), "the player can still get this one");

        // Loading again has to replace the earlier bonuses. Two relics give 1 + 0.2 + 0.2 = 1.4
        // for gold, where adding to the previous 1.2 would give 1.6, and the complete set raises
        // attack from 1 to 3.
        DataMgr.LoadBootyData([new() { ID = 1, Level = 1 }, new() { ID = 2, Level = 1 }]);
        Assert.That(AAtkMgr.Instance.fTotalPercent, Is.EqualTo(3).Within(0.0001));
        Assert.That(AGoldMgr.Instance.fTotalPercent, Is.EqualTo(1.4).Within(0.0001));
        // Level 0 takes relic 2 out of set 0, which is now incomplete, so the whole 200 % have to
        // go and not just a share.
        DataMgr.CheckSetItem(ibootyid: 2, ilevel: 0, isetid: 0); // the second relic is lost
        Assert.That(AAtkMgr.Instance.fTotalPercent, Is.EqualTo(attackWithoutSet));
        // The first effect, gold, gets an index. The second, critical power, is refused with -1
        // like the empty third slot.
        Assert.That(DataMgr.bootyDataList[0].arEfcBootyIndex, Is.EqualTo(new[] { 0, -1, -1 }), "a relic can't raise what only characters have");

        static dBootyData RelicForGold(int id)
            => new() { ID = id, BaseStar = 1, Proper = 10, arEfcType = [Global.EFC_IndexIncAGold, Global.EFC_IndexIncCrtPow, -1] };
    }

    [Test]
    public void Gear_strengthens_its_wearer_or_everybody()
    {
        DataMgr.LoadBaseCharData([new() { ID = 1 }, new() { ID = 2 }]);
        DataMgr.LoadBaseGearData([new() { ID = 3, EfcValue1 = 50 }]);
        DataMgr.LoadGearDataOnly([]);
        // The first character wears piece 3 as weapon, which strengthens only him, and in the last two slots, which strengthen everybody.
        DataMgr.LoadCharData([new() { ID = 1, Level = 1, EquipLevel1 = 3, EquipLevel2 = -1, EquipLevel3 = -1, EquipLevel4 = 3, EquipLevel5 = 3 }], bserverfirst: true);
        // Each worn piece adds 50 %. The wearer gets 1 + 0.5 from the weapon + 0.5 from the fourth
        // slot = 2, and the other character only the fourth slot's share, 1.5. The fifth slot does
        // the same for defence.
        Assert.That(AAtkMgr.Instance.GetTotalPercentEquip(icharindex: 0, bpvp: false), Is.EqualTo(2f));
        Assert.That(AAtkMgr.Instance.GetTotalPercentEquip(icharindex: 1, bpvp: false), Is.EqualTo(1.5f));
        Assert.That(ADefMgr.Instance.GetTotalPercentEquip(icharindex: 1, bpvp: false), Is.EqualTo(1.5f));

        // The slot has to be emptied first, because SetEfcCharEquip works out the bonus from what
        // the slot holds when it is called. Index 3 is the slot of EquipLevel4.
        DataMgr.charDataList[0].arEquipLevel[3] = -1;
        DataMgr.SetEfcCharEquip(icharindex: 0, iequipindex: 3);
        Assert.That(AAtkMgr.Instance.GetTotalPercentEquip(icharindex: 1, bpvp: false), Is.EqualTo(1f), "the bonus ends when the gear is taken off");
    }

    /// <summary>Products with these IDs. Those from 20 to 29 are weekly packs, and the last digit of the others is their tab.</summary>
    static dShopData[] Products(params int[] ids)
        => [.. ids.Select(id => new dShopData { ID = id, ShopType = id / 10 == 2 ? Global.SHOP_TYPE_WEEK : id % 10 })];

    [Test]
    public void A_renewed_shop_takes_the_servers_purchase_counts()
    {
        // By the rule of Products, 2 and 12 go to tab 2, while 20 is a weekly pack and goes to
        // shopWeekList, which is why the tabs below lack it.
        DataMgr.LoadBaseShopData(Products(2, 20, 12));
        Assert.That(DataMgr.shopDataWList.Select(tab => tab.Select(product => product.ID)), Is.EqualTo(new int[][] { [], [], [2, 12] }));
        ConnectDBMgr.InsertShopData([new() { ID = 2, BuyCount = 4 }, new() { ID = 20, BuyCount = 2 }]);
        DataMgr.LoadShopData([new() { ID = 2, BuyCount = 1 }]);
        // BuyCounts lists tab 2 before the weekly packs, so the numbers belong to the products 2,
        // 12 and 20.
        Assert.That(BuyCounts(), Is.EqualTo(new[] { 1, 0, 2 }), "the server's count, and that of the save file where the server has none");

        // Neither another order of the products nor a missing count for product 20 is a change.
        Assert.That(DataMgr.ReloadAllShopData(Products(12, 20, 2), [new() { ID = 2, BuyCount = 1 }]), Is.EqualTo(DataMgr.Unchanged), "the shop hasn't changed");
        Assert.That(DataMgr.ReloadAllShopData(Products(12, 20, 2), [new() { ID = 2, BuyCount = 0 }, new() { ID = 20, BuyCount = 0 }]), Is.EqualTo(DataMgr.OtherPurchases), "a new week");
        Assert.That(BuyCounts(), Is.All.Zero);
        // This sets a count in memory, so that the reload has one that it could wrongly carry
        // over.
        DataMgr.shopWeekList[0].BuyCount = 2;
        // Product 21 takes the place of 12, so the rows themselves differ. That is reported as
        // OtherRows even though a purchase count differs as well.
        Assert.That(DataMgr.ReloadAllShopData(Products(2, 20, 21), [new() { ID = 2, BuyCount = 9 }]), Is.EqualTo(DataMgr.OtherRows));
        Assert.That(DataMgr.shopWeekList.Select(pack => pack.BuyCount), Is.EqualTo(new[] { 0, 0 }), "counts of last week don't come back from the save file");
        // Rows of products no longer sold, like 12, stay in the save file, and new ones like 21
        // are added.
        Assert.That(ConnectDBMgr.GetShopData().Select(row => row.ID), Is.EquivalentTo(new[] { 2, 12, 20, 21 }));

        static IEnumerable<int> BuyCounts() => DataMgr.shopDataWList[2].Concat(DataMgr.shopWeekList).Select(product => product.BuyCount);
    }

    [Test]
    public void A_dungeon_clear_without_a_date_doesnt_count()
    {
        DataMgr.LoadBaseDungeonData([.. new[] { 0, 1, 2, 3, 5 }.Select(type => new dDungeonData { Type = type })]);
        // A clear belongs to the dungeon type at its position in the reply. The third has
        // difficulty 8 but no UpdatedTime, so the highest stays 3.
        DataMgr.LoadDgClearData([new() { DgDiff = 3, UpdatedTime = new(2026, 1, 1) }, null, new() { DgDiff = 8 }]);
        Assert.That(DataMgr.iHighestDgDiff, Is.EqualTo(3));
        var saved = ConnectDBMgr.GetDgClearData().Select(row => (row.ID, row.Type, row.DgDiff));
        // The row ID is the type plus 1. The null entry is saved as difficulty 0, and the undated
        // 8 is saved too, although it doesn't count for the highest.
        Assert.That(saved, Is.EqualTo(new[] { (1, 0, 3), (2, 1, 0), (3, 2, 8), (4, 3, 0), (5, 4, 0), (6, 5, 0) }), "also a row for the missing type 4");
    }

    [Test]
    public void Dungeon_progress_without_its_lists_is_ignored()
    {
        DataMgr.LoadPlayEvDgData(Json.Read<jPlayEvDgData>("""{"MatCount":5,"arRewCount":[0]}"""));
        DataMgr.LoadPlaySpDgData(Json.Read<jPlaySpDgData>("""{"arICharIndex":[],"arFEnemyHp":[],"arIEnemySTime":[]}"""));
        Assert.That(DataMgr.playEvDgData?.MatCount, Is.EqualTo(5));
        Assert.That(DataMgr.spDgPlayData, Is.Not.Null);

        // Valid progress is still in memory from the calls above, so null shows that an incomplete
        // reply clears it instead of leaving the old one.
        DataMgr.LoadPlayEvDgData(Json.Read<jPlayEvDgData>("""{"MatCount":5}"""));
        DataMgr.LoadPlaySpDgData(Json.Read<jPlaySpDgData>("""{"arICharIndex":[],"arIEnemySTime":[]}"""));
        Assert.That(DataMgr.playEvDgData, Is.Null);
        Assert.That(DataMgr.spDgPlayData, Is.Null);
    }

    [Test]
    public void Trophies_by_grade()
    {
        DataMgr.LoadBaseCharData([new() { ID = 1, BaseStar = 4 }, new() { ID = 2, BaseStar = 1 }]);
        DataMgr.LoadCharAchData(
        [
            new() { ID = 1, RewCnt1 = 5 },
            new() { ID = 2, CondType = Global.COND_CharStar, CondValue = 4, RewCnt1 = 2 }, // not for those who have four stars from birth
            new() { ID = 3, CondType = Global.COND_CharGet, CondValue = 60 }, // pays 20
            new() { ID = 4, CondType = Global.COND_CharGet, CondValue = 15, RewCnt1 = 3 }, // isn't counted, as 15 copies have no reward by grade
        ]);
        // The index is the grade a character has from birth. From grade 4 on, the 2 trophies of
        // the second row drop out, which leaves 25.
        Assert.That(DataMgr.arITrophyMaxGrade, Is.EqualTo(new[] { 0, 27, 27, 27, 25, 25, 25 }), "5 + 2 + 20, and 5 + 20 from four stars on");
        // The row sets no RewCnt1, so the 20 is derived from its 60 copies. The row for 15 copies
        // pays the 3 it states, though the sums above leave it out.
        Assert.That(DataMgr.GetCharAchRewCnt1(icharindex: 0, iachindex: 2), Is.EqualTo(20));
        Assert.That(DataMgr.GetCharAchRewCnt1(icharindex: 0, iachindex: 3), Is.EqualTo(3));
        Assert.That(DataMgr.GetCharAchRewCnt1(icharindex: -1, iachindex: 0), Is.Zero);
        Assert.That(DataMgr.GetCharAchRewCnt1(icharindex: 0, iachindex: -1), Is.Zero);

        // The count has to be set before the next call, which adds it up by grade. It lands at
        // index 4, the character's BaseStar.
        DataMgr.charDataList[0].TrophyCnt = 30;
        DataMgr.LoadCharAchPlayData([new() { ID = 2, achDatas = [] }]);
        Assert.That(DataMgr.arITrophyCnt[4], Is.EqualTo(30));
        // Character 1 gets the trophies 1, 3 and 4, as 2 is not for his grade. Character 2 is in
        // the reply, so his empty list stays empty.
        Assert.That(DataMgr.charAchList!.Select(character => character!.achDatas!.Select(trophy => trophy.AchId)), Is.EqualTo(new int[][] { [1, 3, 4], [] }),
            "a character that the reply lacks gets all trophies of its grade");
    }

    [Test]
    public void ReloadEventData_reports_only_changed_events()
    {
        DataMgr.LoadEventData([new() { ID = 1 }, new() { ID = 2 }]);
        // Events are compared by content, not by position. A null reply, as in the next check,
        // also counts as unchanged.
        Assert.That(DataMgr.ReloadEventData([new() { ID = 2 }, new() { ID = 1 }]), Is.EqualTo(DataMgr.Unchanged));
        Assert.That(DataMgr.ReloadEventData(null), Is.EqualTo(DataMgr.Unchanged));
        Assert.That(DataMgr.ReloadEventData([new() { ID = 2 }]), Is.EqualTo(DataMgr.OtherRows));
        // The changed list has to be taken over as well as reported.
        Assert.That(DataMgr.eventDatas, Has.Length.EqualTo(1));
    }
}
