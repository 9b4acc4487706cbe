namespace Game;

/// <summary>What a start without a server's tables or state begins with: the tables in the program, and the save file.</summary>
public partial class DataMgr
{
    /// <summary>Fills whatever is still missing; what is there stays. The last step of each start and reload.</summary>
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

    /// <summary>Gear before characters, who wear it.</summary>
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

    /// <summary>The beginners' chain exists only on the server.</summary>
    public static void LoadXmlAchieveStarterData() => LoadBaseAchieveStarterData([]);

    /// <summary>A price of 4.99 must not be cut to 4.98 when it is shown.</summary>
    public static void LoadXmlShopData()
    {
        var products = BuiltInTable.Read<dShopData>("ShopData");
        foreach (var product in products)
            product.BuyPrice += 0.00001f;
        LoadBaseShopData(products);
    }

    /// <summary>A month has 30 days, also when the table ends earlier.</summary>
    public static void LoadXmlAttendData() => LoadBaseAttendData(Days(30));

    /// <summary>A beginner's week gives the same things as the month begins with, twice.</summary>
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
