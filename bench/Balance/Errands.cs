using Game;

namespace Bench;

/// <summary>The errands of the harbour town, as a player runs them who looks at them every now and then.</summary>
sealed class Errands
{
    /// <summary>Seconds until the player sees that one is done and starts it again.</summary>
    const int Tap = 10;

    int[] waits = [];

    static sQuestData[] Rows => DataMgr.questDataList!;

    static float Bonus => QGoldMgr.Instance.fTotalPercent;

    /// <summary>What they pay in this second.</summary>
    public BigInteger Pay()
    {
        BigInteger gold = 0;
        Array.Resize(ref waits, Rows.Length);
        for (var i = 0; i < waits.Length; i++)
        {
            if (Rows[i].Level < 1 || ++waits[i] < Rows[i].RewardTime + (Rows[i].AutoReward ? 0 : Tap))
                continue;
            waits[i] = 0;
            gold += BigInteger.MultiplyFloat(Rows[i].CurReward, Bonus);
        }
        return gold;
    }

    /// <summary>What can be bought for them, with the gold that it brings in a second.</summary>
    public static IEnumerable<(BigInteger Price, double Gain, string What, Action Buy)> Offers()
    {
        for (var i = 0; i < Rows.Length; i++)
        {
            var (quest, index) = (Rows[i], i);
            double time = quest.RewardTime, patient = time + Tap;
            var next = Number(DataMgr.CalcQuestReward(quest.BaseReward, quest.Level + 1)) - Number(quest.CurReward);
            yield return (quest.CurPrice, next / (quest.AutoReward ? time : patient), quest.Level == 0 ? $"errand {i}" : "", () => SetLevel(quest, quest.Level + 1));
            if (quest.Level == 0)
                yield break; // one opens after the other
            if (!quest.AutoReward)
                yield return (DataMgr.CalcQuestAutoPrice(index), Number(quest.CurReward) * (1 / time - 1 / patient), $"errand {i} by itself", () => quest.AutoReward = true);
        }
    }

    /// <summary>As a rebirth leaves them.</summary>
    public void Reset()
    {
        foreach (var quest in Rows)
        {
            SetLevel(quest, quest == Rows[0] ? 1 : 0);
            quest.AutoReward = quest == Rows[0];
        }
        Array.Clear(waits);
    }

    static void SetLevel(sQuestData quest, long level)
    {
        quest.Level = level;
        quest.CurReward = DataMgr.CalcQuestReward(quest.BaseReward, level);
        quest.CurPrice = DataMgr.CalcQuestPrice(quest.BasePrice, level);
        DataMgr.biCurQuestGold = 0;
        foreach (var row in Rows)
            DataMgr.biCurQuestGold += BigInteger.MultiplyFloat(row.CurReward, Bonus);
    }

    public static double Number(BigInteger number) => double.Parse(number.ToString());
}
