namespace Game;

/// <summary>Loads the tables inside the program and the save file, where the server has sent none.</summary>
public partial class DataMgr
{
    /// <summary>Fills only what is still missing. The last step of each start and reload.</summary>
    public static void LoadDBData()
    {
        reinDataList ??= JsonReinData.LocalReinDatas();
        Without(worldDataList, () => LoadBaseWorldmapData(JsonWorldmapData.LocalWorldDatas()));
        Without(scenarioDataWList, () => LoadBaseScenarioData(JsonScenarioData.LocalScenarioDatas()));
        Without(indexDataDic, () => LoadBaseIndexData(JsonIndexData.LocalIndexDatas()));
        Without(indexBgDataList, () => SetBackgrounds(sIndexBgData.LocalDatas()));
        curioDataList ??= sCurioData.LocalCurioDatas();
        Without(charAchDatas, () => LoadCharAchData(null));
        Without(attendDataList, LoadXmlAttendData);
        Without(attendStarterList, LoadXmlAttendStarterData);
        Without(spDgEnemyList, () => LoadBaseSpDgEnemyData(dCharData.LocalSpDgEnemy()));
        if (sEnemyList.Count == 0)
            LoadXmlEnemyData();
        Without(dgEnemyList, LoadXmlDgEnemyData);
        dgTypeList ??= sDgTypeData.LoadDgTypeData();
        if (dungeonDataWList.Count == 0)
            LoadXmlDungeonData();
        Without(bootySetList, LoadXmlBootySetData);
        Without(skillDataList, LoadXmlSkillData);
        playerskillDataList ??= sPlayerSkillData.LocalPlayerSkillData();
        playerskillslotData ??= sPlayerSKillSlot.LocalPlayerSkillSlot();
        Without(questDataList, LoadXmlQuestData);
        Without(charDataList, LoadXmlCharData);
        Without(bootyDataList, LoadXmlBootyData);
        Without(gearDataList, LoadXmlGearData);
        Without(shopDataWList, LoadXmlShopData);
        coinShopDataList ??= [];
        Without(achieveDataList, LoadXmlAchieveData);
        Without(achieveStarterDataList, LoadXmlAchieveStarterData);
        missionDataList ??= sMissionData.LocalMissionDatas();
        Without(dailyQuestDataList, LoadXmlDailyQuestData);
        Without(goalDataList, LoadXmlGoalData);
        Without(helpTexts, () => LoadHelpText(null));
        gachfiftyDataList ??= sGachaFiftyData.LocalGachaFiftyData();
        opIconDataList ??= dPlayerIconData.LocalIconDatas();
        if (!bLoad)
            LoadSavedPlayer();
    }

    static void Without(object? table, Action load)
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
    public static void LoadXmlSkillData() => LoadBaseSkillData(BuiltInTable.Read<dSkillData>("SkillData", BuiltInTable.SkillNames));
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
