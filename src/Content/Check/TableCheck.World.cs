/*
 * Checks the world that players move through: lands and their stories, dungeons, errands, gear,
 * relics, and the modes and events that run for a time. Each Check method takes one area, tests
 * the order and size of its tables, and then follows the references of each row to monsters,
 * pictures, songs, texts or goods. Permanent content comes from the loaded tables, timed content
 * from TimedModes. CheckDungeons and CheckModes share CheckDungeonMonsters, which tests that
 * references are valid, and RequireUse, which looks the other way for monsters that nothing refers
 * to. Many rows are named by their place in a table, so inserting or moving one can break others.
 */
using Content.Baking;
using Content.Tables;
using Game;

namespace Content.Check;

/// <summary>Checks of lands, dungeons, errands, gear, relics and timed modes.</summary>
partial class TableCheck
{
    void CheckWorld()
    {
        // The pattern also fails for a null or empty table. The following checks need the table to
        // be there.
        Require(tables.reinDatas is [{ ReinStage: 0 }, ..], "ReinData", "the first row must be for stage 0");
        RequireAscending("ReinData", tables.reinDatas!, row => row.ReinStage);
        // The row for stage 0 is left out. For each other row, PointsAt is asked for the row's own
        // stage and for one 100 higher, which needs no row of its own. If a stage gave 7 embers,
        // 70 would be too few 100 stages later, and 71 enough.
        foreach (var stage in tables.reinDatas!.Skip(1).Select(row => row.ReinStage))
            Require(JsonReinData.PointsAt(tables.reinDatas!, stage + 100) > 10 * JsonReinData.PointsAt(tables.reinDatas!, stage), $"ReinData {stage}",
                "100 stages further on there must be over ten times as many embers, as \"return_further\" says");
        long endBefore = 0;
        // Rows after the first negative MaxStage are not looked at, so a new land must stand
        // before that row.
        for (int i = 0; i < tables.worldmapDatas!.Length && tables.worldmapDatas[i].MaxStage >= 0; i++) // -1 ends the list
        {
            var land = tables.worldmapDatas[i];
            string place = $"WorldmapData {i + 1}";
            // The ends 100, 300, 400 pass. 250 fails because it is not a full hundred, and a
            // second 300 fails because its land would have no stages.
            Require(land.MaxStage > endBefore && land.MaxStage % 100 == 0, place, "MaxStage must rise from land to land, in hundreds, so that each ends with a boss");
            Require(land.BGNames.Length > 0, place, "it needs a background");
            RequireSong(place, land.BGMName);
            foreach (string background in land.BGNames)
                RequireBattlefield(place, background);
            // Text keys count from 0 while messages and scenarios count lands from 1: the first
            // land is "WorldmapData 1" but has the text "episode000".
            RequireText(place, $"episode{i:000}");
            endBefore = land.MaxStage;
        }
        // WorldMap counts from 1, hence the step down by one for the index. GroupBy keeps the rows
        // of a group in the order of the table, which is what makes the test of their order
        // possible.
        foreach (var scenes in tables.scenarioDatas!.GroupBy(scene => scene.WorldMap))
        {
            // For a land that doesn't exist the last stage becomes -1. No PostStage can be above
            // -1 and not above it at once, so every scene of such a land is reported.
            var lastStage = tables.worldmapDatas.ElementAtOrDefault(scenes.Key - 1)?.MaxStage ?? -1;
            long before = -1;
            foreach (var scene in scenes)
            {
                Require(scene.PostStage > before && scene.PostStage <= lastStage,
                    $"ScenarioData {scene.ScenarioName}", $"scenes must stand in the order of their stages, and land {scene.WorldMap} ends at stage {lastStage}");
                before = scene.PostStage;
            }
        }
        foreach (var background in tables.sysIndexBg!)
        {
            Require(AssetRecipes.Backgrounds.ContainsKey(background.Path), $"home background {background.ID}", $"AssetRecipes has no background \"{background.Path}\"");
            RequireText($"home background {background.ID}", background.Name);
        }
    }

    void CheckDungeons()
    {
        var strengths = GameTables.ConstData().arF_DgConstDiff;
        foreach (var type in tables.dungeonDatas!.GroupBy(row => row.Type))
        {
            // The rows of one type must also stand in rising order: 0, 1, 2 passes, while 0, 2, 1
            // and 1, 2, 3 fail.
            Require(type.Select(row => row.DgDiff).SequenceEqual(Enumerable.Range(0, type.Count())), $"DungeonData, type {type.Key}", "difficulties must count from 0 without a gap");
            // Difficulties are places in arF_DgConstDiff, so a type with 10 of them needs at least
            // 10 strengths. Add a strength there before adding a difficulty.
            Require(type.Count() <= strengths.Length, $"DungeonData, type {type.Key}", "arF_DgConstDiff has no strength for the last difficulties");
        }
        // A new row in dgTypeDatas needs rows with a new Type in dungeonDatas, or the two counts
        // differ.
        Require(tables.dungeonDatas!.Select(row => row.Type).Distinct().Count() == tables.dgTypeDatas!.Length, "DungeonData", "every kind of dungeon must have difficulties");
        foreach (var row in tables.dungeonDatas!)
            CheckDungeonMonsters($"DungeonData {row.Type}, {row.DgDiff}", row.arEnemyIndex, row.arEnemyCnt, tables.dgEnemyDatas!);
        RequireUse("DgEnemyData", tables.dgEnemyDatas!, tables.dungeonDatas!.SelectMany(row => row.arEnemyIndex));
    }

    /// <param name="used">Indexes of the monsters that dungeons have.</param>
    void RequireUse(string table, dEnemyData[] enemies, IEnumerable<int> used)
    {
        // Except works on sets, so a monster in several dungeons counts once. Indexes outside the
        // table have no effect here; CheckDungeonMonsters reports those.
        foreach (int unused in Enumerable.Range(0, enemies.Length).Except(used))
            faults.Add($"{table} {unused}: no dungeon has this monster");
    }

    /// <summary>Checks the monsters of a dungeon. The field has room for 19.</summary>
    void CheckDungeonMonsters(string place, int[] indexes, int[] counts, dEnemyData[] enemies)
    {
        // The two arrays belong together place by place: indexes [3, 5] with counts [2, 1] mean
        // two of monster 3 and one of monster 5.
        Require(indexes.Length == counts.Length && indexes.All(index => index >= 0 && index < enemies.Length), place, $"monsters must be named by their place in the table, 0 to {enemies.Length - 1}, each with a count");
        Require(counts.Sum() is > 0 and <= 19, place, "there must be 1 to 19 monsters");
    }

    /// <summary>
    /// Tests that errands are numbered without gaps and that their rewards can grow. For the limit
    /// of 6: 6 / 5.2 is 1.15, which leaves 1 after rounding down, while 5 / 5.2 is 0.96 and leaves
    /// 0.
    /// </summary>
    void CheckQuests()
    {
        for (int i = 0; i < tables.questDatas!.Length; i++)
        {
            var quest = tables.questDatas[i];
            string place = $"QuestData {quest.ID}";
            Require(quest.ID == i, place, $"errands open in the order of their numbers, so this one must have the number {i}");
            Require(quest.RewardTime >= 1, place, "a cycle must take a second or more");
            // Each level adds the reward / 5.2 (QUEST_RewConst), rounded down. Of a smaller reward that would be 0.
            Require(quest.BaseReward >= 6, place, "the reward must be 6 or more to grow");
            Require(quest.BasePrice > 0, place, "every errand needs a price");
            RequireText(place, quest.Name);
        }
    }

    void CheckGear()
    {
        Require(tables.gearDatas!.Length == 90, "GearData", "there must be 90 rows: six grades for three roles and five slots");
        foreach (var gear in tables.gearDatas)
        {
            string place = $"GearData {gear.ID}";
            // Grade 2, role 1 and slot 3 give 2 x 15 + 1 x 5 + 3 = 38. A grade spans 15 numbers
            // because it has three roles with five slots each.
            Require(gear.ID == gear.BaseStar * 15 + gear.PType * 5 + gear.GType, place, "the number must be grade x 15 + role x 5 + slot");
            // The same role and slot one grade lower is always 15 numbers back: piece 38 is forged
            // from piece 23.
            int pieceBelow = gear.BaseStar == 0 ? -1 : gear.ID - 15; // the lowest grade is forged from none
            Require(gear.MaterialID == pieceBelow, place, "it must be forged from the same piece of the grade below");
            RequireText(place, gear.Name);
        }
    }

    void CheckRelics()
    {
        // Whether an effect changes anything in a relic. Those that are missing here are a hero's own stats, or nothing reads them.
        static bool Works(int effect) => effect
            is -1 // none
            or (>= Global.EFC_IndexIncQGold and <= Global.EFC_IndexDecCPrice and not UselessEffect)
            or (>= Global.EFC_IndexReinStage and <= Global.EFC_IndexDecMonLevel)
            or (>= Global.EFC_IndexIncAtkBsCh and <= Global.EFC_IndexIncBattleSpdBsCh);

        // Lets the sets further down find their relics by identifier. ToDictionary throws if two
        // relics have the same one.
        var relics = tables.bootyDatas!.ToDictionary(relic => relic.ID);
        var constants = GameTables.ConstData();
        RequireAscending("BootyData", tables.bootyDatas!, relic => relic.ID);
        Require(tables.bootyDatas!.Length <= constants.BOOTY_SlotMax, "BootyData", "nobody has room for all relics, see BOOTY_SlotMax");
        foreach (var relic in tables.bootyDatas!)
        {
            string place = $"BootyData {relic.ID}";
            // There is room for 50 identifiers of relics and 15 of sets. In a set, 0 is an empty place.
            Require(relic.ID is >= 1 and < 50 && relic.BaseStar is >= 1 and <= 6, place, "the identifier must be 1 to 49, the stars 1 to 6");
            // A number of stars beyond the end of the list yields 0, so it fails in the same way
            // as a rate of 0.
            Require(constants.arI_BootyBuyRate.ElementAtOrDefault(relic.BaseStar) > 0, place, $"relics of {relic.BaseStar} stars are never offered, see arI_BootyBuyRate");
            // Relics and sets name each other, and both directions are tested: here that the set
            // lists the relic, and below that each relic in a set names that set. A negative
            // SetType means that the relic belongs to none.
            Require(relic.SetType < 0 || tables.bootySetDatas!.Any(set => set.ID == relic.SetType && set.arSetItem.Contains(relic.ID)), place, $"set {relic.SetType} doesn't hold it");
            foreach (int effect in relic.arEfcType)
            {
                Require(Works(effect), place, $"effect {effect} does nothing in a relic");
                // An effect of -1 is an empty place and needs no bonus. For others the product can
                // be too small: a base value of 0.3 with 3 stars and a Proper of 1 gives 0.9,
                // which is rounded down to 0.
                Require(effect < 0 || FirstBonus(effect) > 0, place, $"effect {effect} is rounded down to nothing; give it a larger Proper or more stars");
            }
            // Each further level adds the first bonus divided by this constant. The game rounds the sum down to whole percent, so a level that adds less than 1
            // may change nothing.
            double addedByLevel = relic.arEfcType.Max(FirstBonus) / constants.F_BootyEfcConst1;
            // Only the largest of the relic's bonuses counts, so one effect that grows with each
            // level is enough. If the divisor were 4, a first bonus of 4 would pass with 1, and
            // one of 3 would fail with 0.75.
            Require(addedByLevel >= 1, place, "some of its levels cost shards and change nothing; give it a larger Proper or another effect");
            RequireText(place, relic.Name);

            // Bonus of the first level in percent, rounded down as in the game.
            double FirstBonus(int effect) => effect < 0 ? 0 : Math.Floor(constants.arF_BootyBaseValue[effect] * relic.BaseStar * relic.Proper);
        }
        foreach (var set in tables.bootySetDatas!)
        {
            string place = $"BootySetData {set.ID}";
            Require(set.ID is >= 0 and < 15, place, "the identifier must be 0 to 14");
            // An identifier that no relic has yields null, which equals no set's number, so it
            // fails like a relic that names another set.
            Require(set.arSetItem.All(id => id < 1 || relics.GetValueOrDefault(id)?.SetType == set.ID), place, "its relics must name this set");
            Require(set.arEfcType.All(Works), place, "one of its effects does nothing in a relic");
            RequireText(place, set.Name);
        }
    }

    /// <summary>
    /// Checks the event dungeon, the Archive, the groups of bosses and the arena's rewards. They
    /// refer to opponents in two ways: the event dungeon and the Archive by place in the table, the
    /// groups of bosses by ID.
    /// </summary>
    void CheckModes()
    {
        foreach (var stage in TimedModes.EventDungeonStages())
        {
            CheckDungeonMonsters($"EvDgStageData {stage.DgDiff}", stage.arEnemyIndex, stage.arEnemyCnt, tables.evDgEnemyDatas!);
            RequireBattlefield($"EvDgStageData {stage.DgDiff}", stage.BGName);
        }
        RequireUse("EvDgEnemyData", tables.evDgEnemyDatas!, TimedModes.EventDungeonStages().SelectMany(stage => stage.arEnemyIndex));
        var rooms = TimedModes.ArchiveStages();
        Require(rooms.Length == 28, "SpDgStageData", "there must be 28 rows, for four floors of seven rooms, or the Archive stays closed");
        for (int i = 0; i < rooms.Length; i++)
        {
            var room = rooms[i];
            string place = $"SpDgStageData {room.DgDiff}, {room.DgStage}";
            // Floors and rooms both count from 0: room 3 of floor 2 must be at 2 x 7 + 3 = 17, and
            // the last room, 6 of floor 3, at 27.
            Require(i == room.DgDiff * 7 + room.DgStage, place, "rooms must stand floor by floor");
            // The last boss is kept apart from the other opponents but points into the same table,
            // so it is tested along with them.
            var opponents = room.arEnemy.Append(room.LastBossIndex);
            Require(room.MaxEnemy >= 1 && opponents.All(index => index >= 0 && index < tables.spDgEnemyDatas!.Length),
                place, "opponents must be named by their place in SpDgEnemyData, and one at least must fall");
            RequireBattlefield(place, room.BGName);
            RequireSong(place, room.BGMName);
            RequireText(place, room.StageName);
        }
        foreach (var group in TimedModes.BossGroups())
        {
            string place = $"BossGroupData {group.ID}";
            // All is true for an empty list, which is why the next test also asks for at least one
            // enemy.
            bool areBossesKnown = group.Enemies.All(id => tables.bossEnemyDatas!.Any(boss => boss.ID == id));
            Require(group.Stages.Length > 0 && group.Enemies.Length > 0 && areBossesKnown, place, "it needs stages, and bosses of BossEnemyData");
            RequireBattlefield(place, group.BgName);
            RequireSong(place, group.Bgm);
            RequireText(place, group.Name);
        }
        RequireAscending("PvpRewardData", TimedModes.ArenaRewards(), reward => reward.ID);
        foreach (var reward in TimedModes.ArenaRewards())
        {
            foreach (var goods in reward.Rewards)
                CheckReward($"PvpRewardData {reward.ID}", goods.ItemType, goods.ItemCount, allowed: GoodsByMail);
        }
    }

    /// <summary>
    /// Checks the banners of events, and the monthly event with its hero, its goods and the rewards
    /// for its points.
    /// </summary>
    void CheckEvents()
    {
        foreach (var banner in TimedModes.Events())
        {
            string place = $"EventData {banner.ID}";
            RequireText(place, banner.EventName);
            foreach (string path in new[] { banner.SmallPath, banner.Path, banner.LargePath })
                Require(ArtFiles.EventPictures.Any(file => file.Name == path), place, $"there is no event picture \"{path}\"");
            // Without a record of rewards the length is null, which isn't 8, so a missing record
            // is reported too. Other banners may go without one; the loop below then has nothing
            // to do.
            if (banner.MoveType == Global.MOVE_ATTENDSP)
                Require(banner.Rewards?.items?.Length == 8, place, "the record of the special attendance must have eight entries: seven gifts, and a last one that isn't used");
            foreach (var goods in banner.Rewards?.items ?? [])
                CheckReward(place, goods.dataId, goods.dataLv2, allowed: GoodsByMail); // dataLv2 is their number
        }
        foreach (var month in TimedModes.MonthEvents())
        {
            string place = $"MonthEventData {month.ID}";
            RequireText(place, month.Name);
            RequireSprite("shopicon_atlas", place, month.PointImage);
            Require(month.CharID >= 0, place, "its hero is not in CharData"); // an index here; -1 if the hero wasn't found
            Require(ArtFiles.EventPictures.Any(file => file.Name == month.Banner), place, $"there is no event picture \"{month.Banner}\"");
            // The steps of the rewards are the same for each month, so every month must offer
            // enough points for the highest. With a last step at 500, a MaxPoint of 500 passes and
            // 499 fails.
            Require(TimedModes.MonthEventRewards().Max(step => step.CondPoint) <= month.MaxPoint, place, "nobody can get enough points for the last reward");
        }
        // These rows only add goods to something that the shop already sells, and the ID is the
        // link between them.
        foreach (var row in TimedModes.MonthEventGoods())
            Require(tables.shopDatas!.Any(item => item.ID == row.ID) && row.Goods > 0, $"MonthEventItemData {row.ID}", "the shop has no such row, or no goods come with it");
        RequireAscending("MonthEventRewardData", TimedModes.MonthEventRewards(), step => step.CondPoint);
        foreach (var step in TimedModes.MonthEventRewards())
            CheckReward($"MonthEventRewardData {step.ID}", step.ItemType, step.ItemCount, allowed: GoodsWithPicture);
    }
}
