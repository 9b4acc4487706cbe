namespace Game;

/// <summary>Loads the tables inside the program and the save file, where the server has sent none.</summary>
public partial class DataMgr
{
    /// <summary>Fills only what is still missing. The last step of each start and reload.</summary>
    public static void LoadDBData()
    {
        reinDataList ??= JsonReinData.LocalReinDatas();
        IfMissing(worldDataList, () => LoadBaseWorldmapData(JsonWorldmapData.LocalWorldDatas()));
        IfMissing(scenarioDataWList, () => LoadBaseScenarioData(JsonScenarioData.LocalScenarioDatas()));
        IfMissing(indexDataDic, () => LoadBaseIndexData(JsonIndexData.LocalIndexDatas()));
        IfMissing(indexBgDataList, () => SetBackgrounds(sIndexBgData.LocalDatas()));
        curioDataList ??= sCurioData.LocalCurioDatas();
        IfMissing(charAchDatas, () => LoadCharAchData(rows: null));
        IfMissing(attendDataList, LoadXmlAttendData);
        IfMissing(attendStarterList, LoadXmlAttendStarterData);
        IfMissing(spDgEnemyList, () => LoadBaseSpDgEnemyData(dCharData.LocalSpDgEnemy()));
        if (sEnemyList.Count == 0)
            LoadXmlEnemyData();
        IfMissing(dgEnemyList, LoadXmlDgEnemyData);
        dgTypeList ??= sDgTypeData.LoadDgTypeData();
        if (dungeonDataWList.Count == 0)
            LoadXmlDungeonData();
        IfMissing(bootySetList, LoadXmlBootySetData);
        IfMissing(skillDataList, LoadXmlSkillData);
        playerskillDataList ??= sPlayerSkillData.LocalPlayerSkillData();
        playerskillslotData ??= sPlayerSKillSlot.LocalPlayerSkillSlot();
        IfMissing(questDataList, LoadXmlQuestData);
        IfMissing(charDataList, LoadXmlCharData);
        IfMissing(bootyDataList, LoadXmlBootyData);
        IfMissing(gearDataList, LoadXmlGearData);
        IfMissing(shopDataWList, LoadXmlShopData);
        coinShopDataList ??= [];
        IfMissing(achieveDataList, LoadXmlAchieveData);
        IfMissing(achieveStarterDataList, LoadXmlAchieveStarterData);
        missionDataList ??= sMissionData.LocalMissionDatas();
        IfMissing(dailyQuestDataList, LoadXmlDailyQuestData);
        IfMissing(goalDataList, LoadXmlGoalData);
        IfMissing(helpTexts, () => LoadHelpText(strdatas: null));
        gachfiftyDataList ??= sGachaFiftyData.LocalGachaFiftyData();
        opIconDataList ??= dPlayerIconData.LocalIconDatas();
        if (!bLoad)
            LoadSavedPlayer();
    }

    static void IfMissing(object? table, Action load)
    {
        if (table == null)
            load();
    }

    /// <summary>Loads the player from the save file. Gear comes before characters, as they wear it.</summary>
    static void LoadSavedPlayer()
    {
        LoadBaseData();
        LoadLimitTimeData(jLimitTimeData.LocalDatas());
        LoadDgClearData();
        LoadQuestData();
        LoadGearData();
        LoadCharData();
        LoadBootyData();
        LoadBootyBuyData();
        LoadShopData();
        LoadAchieveData();
        LoadAchieveStarterData();
        LoadDailyQuestData();
        LoadGoalData();
        LoadRandMailData();
        LoadIndexBgDataTemp(playData.StageRein);
        bLoad = true;
    }

    public static void LoadXmlCharData() => LoadBaseCharData(BuiltInTable.Read<dCharData>("CharData"));
    public static void LoadXmlEnemyData() => LoadBaseEnemyData(BuiltInTable.Read<dEnemyData>("EnemyData"));
    public static void LoadXmlDgEnemyData() => LoadBaseDgEnemyData(BuiltInTable.Read<dEnemyData>("DgEnemyData"));
    public static void LoadXmlDungeonData() => LoadBaseDungeonData(BuiltInTable.Read<dDungeonData>("DungeonData"));
    public static void LoadXmlSkillData() => LoadBaseSkillData(BuiltInTable.Read<dSkillData>("SkillData", BuiltInTable.RenamedSkillFields));
    public static void LoadXmlQuestData() => LoadBaseQuestData(BuiltInTable.Read<dQuestData>("QuestData"));
    public static void LoadXmlBootyData() => LoadBaseBootyData(BuiltInTable.Read<dBootyData>("BootyData"));
    public static void LoadXmlBootySetData() => LoadBaseBootySetData(BuiltInTable.Read<dBootySetData>("BootySetData"));
    public static void LoadXmlGearData() => LoadBaseGearData(BuiltInTable.Read<dGearData>("GearData"));
    public static void LoadXmlAchieveData() => LoadBaseAchieveData(BuiltInTable.Read<dAchieveData>("AchieveData"));
    public static void LoadXmlDailyQuestData() => LoadBaseDailyQuestData(BuiltInTable.Read<dDailyQuestData>("DailyQuestData"));
    public static void LoadXmlGoalData() => LoadBaseGoalData(BuiltInTable.Read<dGoalData>("GoalData"));

    /// <summary>Empty, as only the server has a beginner's chain.</summary>
    public static void LoadXmlAchieveStarterData() => LoadBaseAchieveStarterData([]);

    /// <summary>Loads the shop. Adds a little to each price, otherwise 4.99 would be shown as 4.98.</summary>
    public static void LoadXmlShopData()
    {
        var products = BuiltInTable.Read<dShopData>("ShopData");
        foreach (var product in products)
            product.BuyPrice += 0.00001f;
        LoadBaseShopData(products);
    }

    /// <summary>Loads a month of 30 days. Days that the table lacks are empty.</summary>
    public static void LoadXmlAttendData() => LoadBaseAttendData(Days(30));

    /// <summary>Loads the beginner's week: the rewards of the month's first days, doubled.</summary>
    public static void LoadXmlAttendStarterData() => attendStarterList = Array.ConvertAll(Days(7), day => new sAttendStarterData
    {
        ID = day.ID,
        arRewType = [day.RewType, day.RewType, -1],
        arSubType = [day.SubType, day.SubType, -1],
        arRewCnt = [day.RewCnt, day.RewCnt, 0],
    });

    static dAttendData[] Days(int count)
    {
        var days = BuiltInTable.Read<dAttendData>("AttendData");
        return [.. Enumerable.Range(0, count).Select(day => days.ElementAtOrDefault(day) ?? new())];
    }
}
