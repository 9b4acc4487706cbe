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
    /// <param name="isSameRun">True when both are of the same run. An errand automated on either side then stays so, as it was paid for.</param>
    public static void LoadQuestData(jQuestData[]? rows = null, bool bserverfirst = true, bool isSameRun = false)
    {
        if (questDataList == null)
            LoadXmlQuestData();
        var saved = ConnectDBMgr.GetQuestData();
        var fromServer = (rows ?? []).Select(row => (row.ID, State: (row.Level, row.AutoReward)));
        var fromFile = saved.Select(row => (row.ID, State: (row.Level, row.AutoReward)));
        var (preferred, other) = bserverfirst ? (fromServer, fromFile) : (fromFile, fromServer);
        PlayerRows.Merge(questDataList!, id: quest => quest.ID, apply: (quest, state) => (quest.Level, quest.AutoReward) = state, preferred, other);
        if (isSameRun)
        {
            var automated = other.Select(row => (row.ID, row.State.AutoReward));
            PlayerRows.Merge(questDataList!, id: quest => quest.ID, apply: (quest, auto) => quest.AutoReward |= auto, automated);
        }
        foreach (var quest in questDataList!)
            quest.Char1 = quest.Char2 = quest.Char3 = -1; // characters can't be sent on errands any more
        QGoldMgr.Instance.AlterQChar(icharcnt: 0);
        UpdateQuestPrices();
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
        UpdateQuestPrices();
    }

    /// <summary>Computes the price and the reward of each errand, and which one can be automated next.</summary>
    static void UpdateQuestPrices()
    {
        iQuestAuto = Array.FindLastIndex(questDataList, quest => quest.AutoReward) + 1;
        foreach (var quest in questDataList)
        {
            quest.CurReward = CalcQuestReward(quest.BaseReward, quest.Level);
            quest.CurPrice = CalcQuestPrice(quest.BasePrice, quest.Level);
        }
    }

    /// <summary>What each further level adds to the reward.</summary>
    public static BigInteger CalcQuestRewardAdd(BigInteger basevalue) => BigInteger.MultiplyFloat(basevalue, 1 / constData.QUEST_RewConst);

    public static BigInteger CalcQuestReward(BigInteger basevalue, long level) => level switch
    {
        <= 0 => 0,
        1 => basevalue,
        _ => basevalue + CalcQuestRewardAdd(basevalue) * (level - 1),
    };

    /// <summary>Price of the next level. It grows with the number of the present one.</summary>
    public static BigInteger CalcQuestPrice(BigInteger basevalue, long level)
        => level < 1 ? basevalue : AtLeastOne(BigInteger.MultiplyFloat(basevalue, level / constData.QUEST_PriceConst));

    /// <summary>
    /// Price of several levels together. 0 at level 0: the first level unlocks the errand and is only sold alone, so there is no price for more.
    /// </summary>
    public static BigInteger CalcQuestPriceAccum(BigInteger basevalue, long curlevel, long addlevel)
    {
        if (curlevel <= 0 || addlevel < 1)
            return 0;
        // The sum of all numbers from curlevel to curlevel + addlevel - 1.
        var sum = SumUpTo(curlevel + addlevel - 1) - SumUpTo(curlevel - 1);
        return AtLeastOne(BigInteger.MultiplyDouble(basevalue, sum / constData.QUEST_PriceConst));

        static double SumUpTo(double number) => (number + 1) * (number / 2);
    }

    /// <summary>A small price can be rounded down to 0, but nothing is free.</summary>
    static BigInteger AtLeastOne(BigInteger price) => price <= 0 ? 1 : price;

    /// <summary>Price for automating an errand with gold. It can also be paid in diamonds.</summary>
    public static BigInteger CalcQuestAutoPrice(int index) => constData.PRICE_QuestAutoGold * questDataList[index].BaseReward;
}
