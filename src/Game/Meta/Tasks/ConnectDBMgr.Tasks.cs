/*
 * Reads, inserts and updates the saved states of achievements, daily quests and goals, each kind
 * in a table of its own. An update finds its row by ID and writes the state, for achievements also
 * the level, so the other columns keep their values. DailyQuestMgr and GoalStageMgr change the
 * object in memory first and then pass it here.
 */
namespace Game;

/// <summary>Rows of achievements, daily quests and goals in the save file.</summary>
public partial class ConnectDBMgr
{
    public static void InsertAchieveData(List<AchieveData> insertList) => Insert(insertList);
    public static List<AchieveData> GetAchieveData() => Rows<AchieveData>();
    /// <summary>
    /// The values fill the question marks in order, so both must change together.
    /// </summary>
    public static void UpdateAchieveData(sAchieveData data, bool bnothread = false)
        => Write(waits: bnothread, "UPDATE AchieveData SET Level = ?, IHave = ? WHERE ID = ?", data.Level, data.IHave, data.ID);

    public static void InsertDailyQuestData(List<DailyQuestData> insertList) => Insert(insertList);
    public static List<DailyQuestData> GetDailyQuestData() => Rows<DailyQuestData>();
    public static void UpdateDailyQuestData(sDailyQuestData data, bool bnothread = false)
        => Write(waits: bnothread, "UPDATE DailyQuestData SET IHave = ? WHERE ID = ?", data.IHave, data.ID);
    /// <summary>
    /// Without a WHERE this covers all rows. The quests in memory need their own reset.
    /// </summary>
    public static void ResetDailyQuestData() => Write(waits: true, "UPDATE DailyQuestData SET IHave = 0"); // could run in the background, but comes only once a day

    public static void InsertGoalData(List<GoalData> insertList) => Insert(insertList);
    public static List<GoalData> GetGoalData() => Rows<GoalData>();
    public static void UpdateGoalData(sGoalData data, bool bnothread = false)
        => Write(waits: bnothread, "UPDATE GoalData SET IHave = ? WHERE ID = ?", data.IHave, data.ID);
}
