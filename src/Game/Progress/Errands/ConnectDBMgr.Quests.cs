using Engine;

namespace Game;

/// <summary>The errands in the save file. What is bought for gold is written together with the player's row, which holds the gold.</summary>
public partial class ConnectDBMgr
{
    public static void InsertQuestData(List<QuestData> insertList) => Insert(insertList);
    public static List<QuestData> GetQuestData() => Rows<QuestData>();
    public static void UpdateQuestData(int id, long level, bool bnothread = false)
        => Write(waits: bnothread, new("UPDATE QuestData SET Level = ? WHERE ID = ?", level, id), RenewPaidTimeAndGetPlayer());
    public static void UpdateQuestData(int id, bool autoreward, bool bnothread = false)
        => Write(waits: bnothread, new("UPDATE QuestData SET AutoReward = ? WHERE ID = ?", autoreward, id), RenewPaidTimeAndGetPlayer());
    public static void UpdateQuestData(sQuestData[] datas, bool bnothread = false) => Write(waits: bnothread, [.. UpdatesOf(datas)]);

    static IEnumerable<SqlStatement> UpdatesOf(sQuestData[] datas)
        => datas.Select(data => new SqlStatement("UPDATE QuestData SET Level = ?, AutoReward = ? WHERE ID = ?", data.Level, data.AutoReward, data.ID));
}
