namespace Game;

/// <summary>Errands: what they pay and cost, and how far the player is.</summary>
public partial class DataMgr
{
    /// <summary>One more than the place of the last quest that works by itself.</summary>
    public static ref int iQuestAuto => ref mine.iQuestAuto;

    public static int iQuestCnt => questDataList?.Length ?? 0;

    public static void LoadBaseQuestData(dQuestData[] rows) => questDataList = dQuestData.ToSQuestDatas(rows);

    /// <summary>The progress of one side, and the other's where that has none.</summary>
    /// <param name="rows">The server's.</param>
    /// <param name="bserverfirst">Its progress stands.</param>
    /// <param name="paid">Both sides are in the same run: what works by itself on one of them has been paid for.</param>
    public static void LoadQuestData(jQuestData[]? rows = null, bool bserverfirst = true, bool paid = false)
    {
        if (questDataList == null)
            LoadXmlQuestData();
        var saved = ConnectDBMgr.GetQuestData();
        var first = (rows ?? []).Select(row => (row.ID, (row.Level, row.AutoReward)));
        var second = saved.Select(row => (row.ID, (row.Level, row.AutoReward)));
        if (!bserverfirst)
            (first, second) = (second, first);
        PlayerRows.Merge(questDataList!, quest => quest.ID, (quest, state) => (quest.Level, quest.AutoReward) = state, first, second);
        if (paid)
            PlayerRows.Merge(questDataList!, quest => quest.ID, (quest, auto) => quest.AutoReward |= auto, second.Select(row => (row.ID, row.Item2.AutoReward)));
        foreach (var quest in questDataList!)
            quest.Char1 = quest.Char2 = quest.Char3 = -1; // nobody works on quests any more
        QGoldMgr.Instance.AlterQChar(0);
        CountQuests();
        var missing = questDataList.ExceptBy(saved.Select(row => row.ID), quest => quest.ID);
        ConnectDBMgr.InsertQuestData([.. missing.Select(quest => new QuestData { ID = quest.ID, Level = quest.Level })]);
        ConnectDBMgr.UpdateQuestData(questDataList, false);
    }

    /// <summary>After a rebirth, which resets the rows of the save file.</summary>
    public static void ReloadQuestData()
    {
        foreach (var row in ConnectDBMgr.GetQuestData())
            if (Array.Find(questDataList!, quest => quest.ID == row.ID) is { } quest)
                (quest.Level, quest.AutoReward) = (row.Level, row.AutoReward);
        CountQuests();
    }

    static void CountQuests()
    {
        iQuestAuto = Array.FindLastIndex(questDataList!, quest => quest.AutoReward) + 1;
        foreach (var quest in questDataList!)
        {
            quest.CurReward = CalcQuestReward(quest.BaseReward, quest.Level);
            quest.CurPrice = CalcQuestPrice(quest.BasePrice, quest.Level);
        }
    }

    public static BigInteger CalcQuestRewardAdd(BigInteger basevalue) => BigInteger.MultiplyFloat(basevalue, 1 / constData.QUEST_RewConst);

    public static BigInteger CalcQuestReward(BigInteger basevalue, long level) => level switch
    {
        <= 0 => 0,
        1 => basevalue,
        _ => basevalue + CalcQuestRewardAdd(basevalue) * (level - 1),
    };

    /// <summary>The price of the level after this one.</summary>
    public static BigInteger CalcQuestPrice(BigInteger basevalue, long level)
        => level < 1 ? basevalue : AtLeastOne(BigInteger.MultiplyFloat(basevalue, level / constData.QUEST_PriceConst));

    public static BigInteger CalcQuestPriceAccum(BigInteger basevalue, long curlevel, long addlevel)
    {
        if (curlevel <= 0 || addlevel < 1)
            return 0;
        double last = curlevel + addlevel - 1, before = curlevel - 1;
        double levels = (last + 1) * (last / 2) - (before + 1) * (before / 2);
        return AtLeastOne(BigInteger.MultiplyDouble(basevalue, (levels <= 0 ? 1 : levels) / constData.QUEST_PriceConst));
    }

    static BigInteger AtLeastOne(BigInteger price) => price <= 0 ? 1 : price;

    /// <summary>For gold, the quest works by itself.</summary>
    public static BigInteger CalcQuestAutoPrice(int index) => constData.PRICE_QuestAutoGold * questDataList![index].BaseReward;
}
