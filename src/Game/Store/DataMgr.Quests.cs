namespace Game;

/// <summary>Errands: rewards, prices and the player's progress.</summary>
public partial class DataMgr
{
    /// <summary>Index of the next errand to automate.</summary>
    public static ref int iQuestAuto => ref PlayerState.iQuestAuto;

    public static int iQuestCnt => questDataList?.Length ?? 0;

    public static void LoadBaseQuestData(dQuestData[] rows) => questDataList = dQuestData.ToSQuestDatas(rows);

    /// <summary>Merges the progress of server and save file. One of them has priority; the other fills the gaps.</summary>
    /// <param name="rows">The server's progress.</param>
    /// <param name="bserverfirst">True when the server has priority.</param>
    /// <param name="paid">True when both are of the same run. An errand automated on either side then stays so, as it was paid for.</param>
    public static void LoadQuestData(jQuestData[]? rows = null, bool bserverfirst = true, bool paid = false)
    {
        if (questDataList == null)
            LoadXmlQuestData();
        var saved = ConnectDBMgr.GetQuestData();
        var first = (rows ?? []).Select(row => (row.ID, State: (row.Level, row.AutoReward)));
        var second = saved.Select(row => (row.ID, State: (row.Level, row.AutoReward)));
        if (!bserverfirst)
            (first, second) = (second, first);
        PlayerRows.Merge(questDataList!, quest => quest.ID, (quest, state) => (quest.Level, quest.AutoReward) = state, first, second);
        if (paid)
        {
            var automated = second.Select(row => (row.ID, row.State.AutoReward));
            PlayerRows.Merge(questDataList!, quest => quest.ID, (quest, auto) => quest.AutoReward |= auto, automated);
        }
        foreach (var quest in questDataList!)
            quest.Char1 = quest.Char2 = quest.Char3 = -1; // characters can't be sent on errands any more
        QGoldMgr.Instance.AlterQChar(0);
        CountQuests();
        var missing = questDataList.ExceptBy(saved.Select(row => row.ID), quest => quest.ID);
        ConnectDBMgr.InsertQuestData([.. missing.Select(quest => new QuestData { ID = quest.ID, Level = quest.Level })]);
        ConnectDBMgr.UpdateQuestData(questDataList);
    }

    /// <summary>Reads the errands again after a rebirth has reset them in the save file.</summary>
    public static void ReloadQuestData()
    {
        foreach (var row in ConnectDBMgr.GetQuestData())
            if (Array.Find(questDataList, quest => quest.ID == row.ID) is { } quest)
                (quest.Level, quest.AutoReward) = (row.Level, row.AutoReward);
        CountQuests();
    }

    static void CountQuests()
    {
        iQuestAuto = Array.FindLastIndex(questDataList, quest => quest.AutoReward) + 1;
        foreach (var quest in questDataList)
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

    /// <summary>Price of the next level.</summary>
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

    /// <summary>Price in gold for automating the errand.</summary>
    public static BigInteger CalcQuestAutoPrice(int index) => constData.PRICE_QuestAutoGold * questDataList[index].BaseReward;
}
