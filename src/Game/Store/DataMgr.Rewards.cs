namespace Game;

/// <summary>Achievements, the beginner chain, missions, daily quests and stage goals.</summary>
public partial class DataMgr
{
    static IdIndex achieveConditions = IdIndex.Empty, starterConditions = IdIndex.Empty, dailyConditions = IdIndex.Empty;

    /// <summary>The row that counts a condition; -1 when none does.</summary>
    public static int AchCondToIndex(int icond) => achieveConditions[icond];
    public static int AchStCondToIndex(int icond) => starterConditions[icond];
    public static int DQCondToIndex(int icond) => dailyConditions[icond];

    public static void LoadBaseAchieveData(dAchieveData[] rows)
    {
        achieveDataList = dAchieveData.ToSAchieveDatas(rows);
        achieveConditions = IdIndex.Of(achieveDataList, row => row.CondType);
    }

    public static void LoadAchieveData(jAchieveData[]? rows) => MergeAchievements((rows ?? []).DistinctBy(row => row.ID).ToDictionary(row => row.ID, row => (row.Level, row.IHave)));
    public static void LoadAchieveData() => MergeAchievements([]);

    static void MergeAchievements(Dictionary<int, (int Level, int Have)> sent)
    {
        if (achieveDataList == null)
            LoadBaseAchieveData(BuiltInTable.Read<dAchieveData>("AchieveData"));
        var saved = ConnectDBMgr.GetAchieveData().ToDictionary(row => row.ID, row => (row.Level, row.IHave));
        for (var index = 0; index < achieveDataList!.Length; index++)
        {
            var achieve = achieveDataList[index];
            if (!sent.TryGetValue(achieve.ID, out var state))
                state = saved.GetValueOrDefault(achieve.ID);
            (achieve.Level, achieve.IHave) = (Math.Max(1, state.Level), state.Have);
            if (achieve.IHave == Global.IHAVE_GET && achieve.Level < achieve.MaxLevel)
                achieve.IHave = Global.IHAVE_LOCK;
            CalcAchieveCond(index);
        }
        ConnectDBMgr.InsertAchieveData([.. achieveDataList.Where(row => !saved.ContainsKey(row.ID)).Select(row => new AchieveData { ID = row.ID, Level = row.Level, IHave = row.IHave })]);
    }

    /// <summary>The target of the achievement's present level.</summary>
    public static void CalcAchieveCond(int index)
    {
        if (achieveDataList?.ElementAtOrDefault(index) is not { } row)
            return;
        var known = row.arBaseCond.Length;
        row.TargetCond = row.CondType switch
        {
            2 => BigInteger.MultiplyDouble(row.arBaseCond[0], Math.Pow(2, row.Level - 1)),
            6 => BigInteger.MultiplyDouble(row.arBaseCond[0], Math.Pow(row.Level, 2)),
            _ when row.Level <= known => row.arBaseCond[row.Level - 1],
            _ => row.arBaseCond[^1] + (long)(row.Level - known) * row.AddCond,
        };
    }

    public static void LoadBaseAchieveStarterData(dAchieveStarterData[] rows)
    {
        achieveStarterDataList = dAchieveStarterData.ToSAchieveStarterDatas(rows);
        starterConditions = IdIndex.Of(achieveStarterDataList, row => row.CondType);
    }

    /// <summary>The chain exists only on the server; without its rows nothing is reached yet.</summary>
    public static void LoadAchieveStarterData(jAchieveStarterData[]? rows)
    {
        if (achieveStarterDataList == null)
            LoadBaseAchieveStarterData([]);
        var sent = (rows ?? []).DistinctBy(row => row.ID).ToDictionary(row => row.ID);
        foreach (var row in achieveStarterDataList!)
            (row.IHave, row.Progress) = sent.TryGetValue(row.ID, out var state) ? (state.IHave, state.Progress) : (0, 0L);
    }

    public static void LoadBaseMissionData(dMissionData[] rows) => missionDataList = dMissionData.ToMissionDatas(rows);

    public static void LoadMissionData(jMissionData[]? rows)
    {
        var sent = (rows ?? []).DistinctBy(row => row.ID).ToDictionary(row => row.ID);
        foreach (var mission in missionDataList ?? [])
            if (sent.TryGetValue(mission.ID, out var state))
                (mission.IHave, mission.Progress) = (state.IHave, state.Progress);
    }

    public static void LoadBaseDailyQuestData(dDailyQuestData[] rows)
    {
        dailyQuestDataList = dDailyQuestData.ToSDailyQuestDatas(rows);
        dailyConditions = IdIndex.Of(dailyQuestDataList, row => row.CondType);
    }

    public static void LoadDailyQuestData(jDailyQuestData[]? rows = null)
    {
        if (dailyQuestDataList == null)
            LoadBaseDailyQuestData(BuiltInTable.Read<dDailyQuestData>("DailyQuestData"));
        var missing = Claims((rows ?? []).Select(row => (row.ID, row.IHave)), ConnectDBMgr.GetDailyQuestData().Select(row => (row.ID, row.IHave)),
            dailyQuestDataList!.Select(row => row.ID), (index, have) => dailyQuestDataList![index].IHave = have);
        ConnectDBMgr.InsertDailyQuestData([.. missing.Select(row => new DailyQuestData { ID = row.ID, IHave = row.Have })]);
    }

    public static void LoadBaseGoalData(dGoalData[] rows) => goalDataList = dGoalData.ToSGoalDatas(rows);

    public static void LoadGoalData(jGoalData[]? rows = null)
    {
        if (goalDataList == null)
            LoadBaseGoalData(BuiltInTable.Read<dGoalData>("GoalData"));
        var missing = Claims((rows ?? []).Select(row => (row.ID, row.IHave)), ConnectDBMgr.GetGoalData().Select(row => (row.ID, row.IHave)),
            goalDataList!.Select(row => row.ID), (index, have) => goalDataList![index].IHave = have);
        ConnectDBMgr.InsertGoalData([.. missing.Select(row => new GoalData { ID = row.ID, IHave = row.Have })]);
    }

    /// <summary>Sets each row's claim: the server's, else the save file's, else none. Gives the rows that the save file lacks.</summary>
    static List<(int ID, int Have)> Claims(IEnumerable<(int ID, int Have)> sent, IEnumerable<(int ID, int Have)> saved, IEnumerable<int> ids, Action<int, int> set)
    {
        var (here, there) = (saved.ToDictionary(), sent.DistinctBy(row => row.ID).ToDictionary());
        List<(int, int)> missing = [];
        foreach (var (index, id) in ids.Index())
        {
            var have = there.TryGetValue(id, out var claim) ? claim : here.GetValueOrDefault(id);
            set(index, have);
            if (!here.ContainsKey(id))
                missing.Add((id, have));
        }
        return missing;
    }
}
