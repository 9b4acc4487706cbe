/*
 * Checks what players can buy, earn and be given: the shop and its packs, goals and quests, and
 * the gifts for attendance. CheckShop and CheckGoals each go through their tables, first testing
 * rules about a table as a whole and then single rows, whose goods go to CheckReward and whose
 * text keys go to RequireText. The list passed as "allowed" widens or narrows the goods that a
 * place may give. RequireUnique serves the tables in which two rows must not share a value, and
 * writes straight to the list of faults.
 */
using Game;

namespace Content.Check;

/// <summary>Checks of the shop and of rewards.</summary>
partial class TableCheck
{
    void CheckShop()
    {
        RequireAscending("ShopData", tables.shopDatas!, row => row.ID);
        Require(tables.shopDatas!.Count(row => row is { ItemType: Global.TYPE_DIA, BuyType: Global.TYPE_ADS }) == 1, "ShopData", "exactly one row must give diamonds for an advertisement");
        foreach (var row in tables.shopDatas!)
        {
            string place = $"ShopData {row.ID}";
            // Decides which rows must also pass the two tests for packs below. It relies on the
            // numbers of these shop types being SHOP_TYPE_CHECK or higher.
            bool isOutsideTabs = row.ShopType >= Global.SHOP_TYPE_CHECK; // packs and time deals
            Require(row.ShopType is (>= Global.SHOP_TYPE_ITEM and <= Global.SHOP_TYPE_PACK)
                or Global.SHOP_TYPE_DAY or Global.SHOP_TYPE_WEEK or Global.SHOP_TYPE_LIMIT or Global.SHOP_TYPE_TIME_DEAL,
                place, $"no part of the shop shows ShopType {row.ShopType}");
            // BuyPrice is shown, BuyPriceKO is paid.
            Require(row.BuyPriceKO >= 0, place, "a price below 0 would pay the player");
            Require(row.BuyPrice == row.BuyPriceKO, place, $"the shop shows the price {row.BuyPrice} and takes {row.BuyPriceKO}");
            if (isOutsideTabs)
            {
                Require(row.BuyMulti >= 1, place, "a pack without a limit shows as sold out");
                Require(row.RewType1 >= 0, place, "an empty pack");
            }
            if (row.ShopType == Global.SHOP_TYPE_LIMIT)
                Require(row.BuyType == Global.TYPE_DIA, place, "limited packs are sold for diamonds only");
            // A row has up to four rewards, and each goes through the same check. For packs, the
            // test above has already asked that the first one be filled.
            CheckReward(place, row.RewType1, row.ItemCount1, allowed: GoodsByMail);
            CheckReward(place, row.RewType2, row.ItemCount2, allowed: GoodsByMail);
            CheckReward(place, row.RewType3, row.ItemCount3, allowed: GoodsByMail);
            CheckReward(place, row.RewType4, row.ItemCount4, allowed: GoodsByMail);
            RequireText(place, row.Name);
            if (row.Desc != "")
                RequireText(place, row.Desc);
        }
        // The operator's level follows from the stage reached, so the last stage of the furthest
        // land gives the highest level possible. A row with MaxStage -1, which ends the list of
        // lands, can't affect this maximum.
        var highestLevel = sPlayData.OperatorLevelAt(tables.worldmapDatas!.Max(land => land.MaxStage));
        foreach (var (pack, levels) in PackRules.Levels)
            Require(levels.All(level => level <= highestLevel), $"ShopData, pack {pack}", $"its last parts never come: the operator's highest level is {highestLevel}");
        // A deal and its goods are joined by number alone, so a new deal needs a shop row with the
        // same ID and the type for time deals.
        foreach (var deal in tables.timeDealDatas!)
            Require(tables.shopDatas!.Any(row => row.ID == deal.ID && row.ShopType == Global.SHOP_TYPE_TIME_DEAL), $"TimeDealData {deal.ID}", "the shop has no row of that number and type 41");
        Require(tables.sysCoinShopDatas!.Count(row => row.SortOrder == 0) == 1, "CoinShopData", "exactly one row must have the SortOrder 0, the featured one");
        foreach (var row in tables.sysCoinShopDatas!)
            CheckReward($"CoinShopData {row.ID}", row.ItemType, row.ItemCount, allowed: GoodsByMail);
        // A Prob of 1000 is therefore a chance of 1 %. Whoever raises one chance must lower others
        // by the same amount.
        Require(tables.sysDreamSlotRewards!.Sum(row => row.Prob) == 100_000, "DreamSlotData", "the chances must add up to 100000");
    }

    void CheckGoals()
    {
        RequireUnique("AchieveData", tables.achieveDatas!, row => row.CondType);
        foreach (var row in tables.achieveDatas!)
        {
            CheckReward($"AchieveData {row.ID}", row.RewType, row.RewCnt);
            RequireText($"AchieveData {row.ID}", row.Name);
        }
        RequireUnique("DailyQuestData", tables.dailyQuestDatas!, row => row.CondType);
        // Two rows with the same condition have already failed the test for unique conditions;
        // this one finds a row of each kind side by side.
        Require(tables.dailyQuestDatas!.Count(row => row.CondType is Global.COND_CharRein or Global.COND_ReinCntDay) < 2, "DailyQuestData",
            $"the conditions {Global.COND_CharRein} and {Global.COND_ReinCntDay} have one counter, so keep only one of them");
        RequireUnique("DailyQuestData", tables.dailyQuestDatas!, row => row.SortOrder);
        // The table needs at least one row, as there is no last quest to look at otherwise. The
        // order is that of SortOrder, not that of the rows.
        Require(tables.dailyQuestDatas!.MaxBy(row => row.SortOrder)!.CondType == Global.COND_DailyQuestAllClear, "DailyQuestData", "the quest for all quests must come last");
        foreach (var row in tables.dailyQuestDatas!)
        {
            // CountOf gives null for a condition without a counter. A quest with such a condition
            // could not make progress.
            Require(DailyQuestMgr.CountOf(row.CondType) != null, $"DailyQuestData {row.ID}", $"nothing counts the condition {row.CondType}");
            CheckReward($"DailyQuestData {row.ID}", row.RewType, row.RewCnt);
            RequireText($"DailyQuestData {row.ID}", row.Name);
        }
        RequireUnique("AchieveStarterData", tables.sysStarterDatas!, row => row.CondType);
        Require(tables.sysStarterDatas!.MaxBy(row => row.SortOrder)!.CondType == Global.COND_ClearAll, "AchieveStarterData", "the line for all lines must come last");
        foreach (var row in tables.sysStarterDatas!)
        {
            CheckReward($"AchieveStarterData {row.ID}", row.RewType1, row.RewCnt1, allowed: GoodsByMail);
            RequireText($"AchieveStarterData {row.ID}", row.Name, row.Con);
        }
        foreach (var row in tables.missionDatas!)
            RequireText($"MissionData {row.ID}", row.Name, row.Con);
        RequireAscending("GoalData", tables.goalDatas!, row => row.CondCnt);
        foreach (var row in tables.goalDatas!)
            CheckReward($"GoalData {row.ID}", row.RewType, row.RewCnt);
        foreach (var row in tables.charAchDatas.items!)
            RequireText($"CharAchData {row.ID}", row.Name, row.Desc);

        Require(tables.attendDatas!.Length == 30, "AttendData", "there must be a row for each of 30 days");
        // The kinds of gear boxes that players can get, from two sources: days whose gift is a
        // box, where SubType is the kind, and the box of each type of dungeon.
        var boxes = tables.attendDatas!.Where(row => row.RewType == Global.TYPE_EBOX).Select(row => row.SubType)
            .Concat(tables.dgTypeDatas!.Select(type => type.EBoxType)).ToHashSet();
        // Kinds are indexes into arStrEBoxName, so a new name there needs a day or a dungeon that
        // brings the box.
        for (int kind = 0; kind < Global.arStrEBoxName.Length; kind++)
            Require(boxes.Contains(kind), "AttendData", $"neither a day nor a dungeon brings gear boxes of kind {kind}, and the storage has a place for them");
        foreach (var row in tables.attendDatas!)
        {
            bool hasSpecialGift = row.ID is 15 or 30; // only these gifts, in the middle and at the end of the month, may be heroes or relics
            CheckReward($"AttendData {row.ID}", row.RewType, row.RewCnt, allowed: hasSpecialGift ? GoodsByMail : GoodsForAllLists);
        }
        Require(tables.attendStarterDatas!.Length == 7, "AttendStarterData", "there must be a row for each of 7 days");
        // Each day has three gifts. They are put into one list, because the ban on relics holds
        // for whichever place a gift stands in.
        var starterGifts = tables.attendStarterDatas!.SelectMany(row => new[] { row.RewType1, row.RewType2, row.RewType3 });
        Require(!starterGifts.Contains(Global.TYPE_CBOOTY), "AttendStarterData", "relics can't be shown here");
        foreach (string tip in tables.helpTextDatas!)
            RequireText("HelpTextData", tip);
    }

    /// <summary>Checks that no two rows share a value: the later one would hide the other.</summary>
    void RequireUnique<T>(string table, IEnumerable<T> rows, Func<T, int> valueOf)
    {
        // Gives one fault for each shared value, not for each row: the values 4, 4, 4 and 7 lead
        // to a single message about 3 rows with the value 4.
        foreach (var twins in rows.GroupBy(valueOf).Where(rows => rows.Count() > 1))
            faults.Add($"{table}: {twins.Count()} rows share the value {twins.Key}");
    }
}
