using Engine;

namespace Game;

/// <summary>Achievements, the beginner's chain, missions, daily quests and stage goals.</summary>
public partial class DataMgr
{
    static IdIndex indexOfAchievement = IdIndex.Empty, indexOfStarterAchievement = IdIndex.Empty, indexOfDailyQuest = IdIndex.Empty;

    /// <summary>Index of the row that counts a condition, -1 for none.</summary>
    public static int AchCondToIndex(int icond) => indexOfAchievement[icond];
    public static int AchStCondToIndex(int icond) => indexOfStarterAchievement[icond];
    public static int DQCondToIndex(int icond) => indexOfDailyQuest[icond];

    public static void LoadBaseAchieveData(dAchieveData[] rows)
    {
        achieveDataList = dAchieveData.ToSAchieveDatas(rows);
        indexOfAchievement = IdIndex.Of(achieveDataList, row => row.CondType);
    }

    public static void LoadAchieveData(jAchieveData[]? rows = null)
    {
        if (achieveDataList == null)
            LoadXmlAchieveData();
        var saved = ConnectDBMgr.GetAchieveData();
        var fromServer = (rows ?? []).Select(row => (row.ID, (row.Level, row.IHave)));
        var fromFile = saved.Select(row => (row.ID, (row.Level, row.IHave)));
        PlayerRows.Merge(achieveDataList!, id: row => row.ID, apply: SetState, fromServer, fromFile);
        for (var index = 0; index < achieveDataList!.Length; index++)
        {
            // Opens an achievement again whose last level was claimed before the table got more levels. Its level isn't raised here: the server has done that in
            // its rows, and without a server nothing can be claimed.
            if (achieveDataList[index] is { IHave: Global.IHAVE_HAVE } row && row.Level < row.MaxLevel)
                row.IHave = Global.IHAVE_LOCK;
            CalcAchieveCond(index);
        }
        var missing = achieveDataList.ExceptBy(saved.Select(row => row.ID), row => row.ID);
        ConnectDBMgr.InsertAchieveData([.. missing.Select(row => new AchieveData { ID = row.ID, Level = row.Level, IHave = row.IHave })]);

        static void SetState(sAchieveData achievement, (int Level, int IHave) state)
        {
            achievement.Level = Math.Max(1, state.Level); // without a row it is 0, but the first level is 1
            achievement.IHave = state.IHave;
        }
    }

    public static void CalcAchieveCond(int index)
    {
        if (achieveDataList?.ElementAtOrDefault(index) is { } row)
            row.TargetCond = row.TargetAt(row.Level);
    }

    public static void LoadBaseAchieveStarterData(dAchieveStarterData[] rows)
    {
        achieveStarterDataList = dAchieveStarterData.ToSAchieveStarterDatas(rows);
        indexOfStarterAchievement = IdIndex.Of(achieveStarterDataList, row => row.CondType);
    }

    /// <summary>Loads the progress of the beginner's chain, which only the server stores.</summary>
    public static void LoadAchieveStarterData(jAchieveStarterData[]? rows = null)
    {
        if (achieveStarterDataList == null)
            LoadXmlAchieveStarterData();
        PlayerRows.Merge(achieveStarterDataList!, id: row => row.ID, apply: (row, state) => (row.IHave, row.Progress) = state,
            (rows ?? []).Select(row => (row.ID, (row.IHave, row.Progress))));
    }

    public static void LoadBaseMissionData(dMissionData[] rows) => missionDataList = dMissionData.ToMissionDatas(rows);

    /// <summary>
    /// Loads the server's states. A mission without a row stays as it is. The server sends a row for each mission, in the order of the table. Other
    /// rows are logged, as game and server then have different tables.
    /// </summary>
    public static void LoadMissionData(jMissionData[]? rows)
    {
        if (missionDataList is null or [] || rows is null or [])
        {
            var problem = missionDataList == null ? "missionDataList is null"
                : missionDataList.Length <= 0 ? "missionDataList.Length <=0"
                : "jMissionData is empty";
            Log.Message("  --- Error " + problem);
            return;
        }
        var sent = PlayerRows.ById(rows, row => row.ID);
        foreach (var (index, mission) in missionDataList.Index())
        {
            if (rows.ElementAtOrDefault(index)?.ID != mission.ID)
                Log.Warning($"Mission {mission.ID} isn't the server's row {index}");
            if (sent.TryGetValue(mission.ID, out var state))
                (mission.IHave, mission.Progress) = (state.IHave, state.Progress);
        }
    }

    public static void LoadBaseDailyQuestData(dDailyQuestData[] rows)
    {
        dailyQuestDataList = dDailyQuestData.ToSDailyQuestDatas(rows);
        indexOfDailyQuest = IdIndex.Of(dailyQuestDataList, row => row.CondType);
    }

    public static void LoadDailyQuestData(jDailyQuestData[]? rows = null)
    {
        if (dailyQuestDataList == null)
            LoadXmlDailyQuestData();
        var saved = ConnectDBMgr.GetDailyQuestData();
        var fromServer = (rows ?? []).Select(row => (row.ID, row.IHave));
        var fromFile = saved.Select(row => (row.ID, row.IHave));
        PlayerRows.Merge(dailyQuestDataList!, id: row => row.ID, apply: (row, have) => row.IHave = have, fromServer, fromFile);
        var missing = dailyQuestDataList!.ExceptBy(saved.Select(row => row.ID), row => row.ID);
        ConnectDBMgr.InsertDailyQuestData([.. missing.Select(row => new DailyQuestData { ID = row.ID, IHave = row.IHave })]);
    }

    public static void LoadBaseGoalData(dGoalData[] rows) => goalDataList = dGoalData.ToSGoalDatas(rows);

    public static void LoadGoalData(jGoalData[]? rows = null)
    {
        if (goalDataList == null)
            LoadXmlGoalData();
        var saved = ConnectDBMgr.GetGoalData();
        var fromServer = (rows ?? []).Select(row => (row.ID, row.IHave));
        var fromFile = saved.Select(row => (row.ID, row.IHave));
        PlayerRows.Merge(goalDataList!, id: row => row.ID, apply: (row, have) => row.IHave = have, fromServer, fromFile);
        var missing = goalDataList!.ExceptBy(saved.Select(row => row.ID), row => row.ID);
        ConnectDBMgr.InsertGoalData([.. missing.Select(row => new GoalData { ID = row.ID, IHave = row.IHave })]);
    }

    // Attendance and gifts for summons

    public static void LoadBaseAttendData(dAttendData[] rows) => attendDataList = dAttendData.ToSAttendDatas(rows);
    public static void LoadBaseAttendStarterData(dAttendStarterData[] rows)
        => attendStarterList = dAttendStarterData.ToSAttendStarterDatas(rows);
    public static void LoadBaseAttendChar(int[] ids) => attendCharList = ids;
    public static void LoadGachaFiftyData(dGachaFiftyData[] rows) => gachfiftyDataList = dGachaFiftyData.ToSGachaFiftyDatas(rows);
}
