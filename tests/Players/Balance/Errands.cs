using Game;

namespace Players;

/// <summary>A simulated player who looks at the errands every few seconds.</summary>
sealed class Errands
{
    /// <summary>Seconds between two looks, in which a finished errand waits to be started again.</summary>
    const int Tap = 10;

    int seen;

    static QuestMgr Screen => QuestMgr.curMgr!;

    /// <summary>Call this once for each second of play.</summary>
    public void Look()
    {
        if (++seen % Tap > 0)
            return;
        foreach (var item in Screen.Items.Where(item => item.Timer.bReward))
            Screen.QuestIconPressed(item.m_Index);
    }

    /// <summary>Purchases for errands, each with the gold that it brings in a second.</summary>
    public static IEnumerable<(BigInteger Price, double Gain, string What, Action Buy)> Offers()
    {
        foreach (var item in Screen.Items)
        {
            var (quest, timer, index) = (item.Data, item.Timer, item.m_Index);
            double time = timer.fTime, patient = time + Tap / 2;
            var (more, step) = (Number(item.IsOpen ? item.RewardPerLevel : item.RewardWhenUnlocked), StepOf(item));
            var worth = more * QuestItem.Steps[step] / (timer.bAuto ? time : patient);
            yield return (item.IsOpenedByAds ? 0 : item.Prices[step], worth, item.IsOpen ? "" : $"errand {index}", () => Screen.LvUpGold(item, step));
            if (!item.IsOpen)
                yield break; // errands can only be opened in their order
            if (index == DataMgr.iQuestAuto)
                yield return (DataMgr.CalcQuestAutoPrice(index), Number(item.Reward) * (1 / time - 1 / patient), $"errand {index} by itself", Screen.BuyQuestAutoGold);
        }
    }

    /// <summary>How many levels to buy at once: few enough that the last costs hardly more than the first.</summary>
    static int StepOf(QuestItem item)
        => item.bMultiLvOpen
            ? Math.Max(0, Array.FindLastIndex(QuestItem.Steps, levels => levels != QuestItem.ToHighest && levels <= item.Data.Level / 10))
            : 0;

    public static double Number(BigInteger number) => double.Parse(number.ToString());
}
