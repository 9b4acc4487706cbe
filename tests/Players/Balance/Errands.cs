using Game;

namespace Players;

/// <summary>A simulated player who looks at the errands every few seconds.</summary>
sealed class Errands
{
    /// <summary>Seconds between two looks. A finished errand that doesn't start by itself waits for half of them on average.</summary>
    const int SecondsBetweenLooks = 10;

    int secondsPlayed;

    static QuestMgr Screen => QuestMgr.curMgr!;

    /// <summary>Call this once for each second of play.</summary>
    public void PassSecond()
    {
        secondsPlayed++;
        if (secondsPlayed % SecondsBetweenLooks > 0)
            return;
        foreach (var item in Screen.Items.Where(item => item.Timer.bReward))
            Screen.QuestIconPressed(item.m_Index);
    }

    /// <summary>Purchases for errands, each with the gold that it brings in a second.</summary>
    /// <returns>For each purchase also what is new by it; an empty text for more levels of an errand that is open.</returns>
    public static IEnumerable<(BigInteger Price, double GoldPerSecond, string News, Action Buy)> Offers()
    {
        foreach (var item in Screen.Items)
        {
            var index = item.m_Index;
            double automaticTime = item.Timer.fTime, manualTime = automaticTime + SecondsBetweenLooks / 2;
            var step = StepOf(item);
            var price = item.IsOpenedByAds ? 0 : item.Prices[step];
            var rewardPerLevel = ToDouble(item.IsOpen ? item.RewardPerLevel : item.RewardWhenUnlocked);
            var goldPerSecond = rewardPerLevel * QuestItem.Steps[step] / (item.Timer.bAuto ? automaticTime : manualTime);
            var news = item.IsOpen ? "" : $"errand {index}";
            yield return (price, goldPerSecond, news, () => Screen.LvUpGold(item, step));
            if (!item.IsOpen)
                yield break; // errands can only be opened in their order
            var canBeAutomated = index == DataMgr.iQuestAuto;
            if (canBeAutomated)
            {
                var gainByAutomation = ToDouble(item.Reward) * (1 / automaticTime - 1 / manualTime);
                yield return (DataMgr.CalcQuestAutoPrice(index), gainByAutomation, $"errand {index} by itself", Screen.BuyQuestAutoGold);
            }
        }
    }

    /// <summary>
    /// Returns how many levels to buy at once, as an index of <see cref="QuestItem.Steps"/>: few enough that the last costs hardly more than the first.
    /// </summary>
    static int StepOf(QuestItem item)
    {
        if (!item.bMultiLvOpen)
            return 0;
        var step = Array.FindLastIndex(QuestItem.Steps, levels => levels != QuestItem.ToHighest && levels <= item.Data.Level / 10);
        return Math.Max(0, step);
    }

    public static double ToDouble(BigInteger number) => double.Parse(number.ToString()); // BigInteger has no conversion to double
}
