using Game;

namespace Bench;

/// <summary>A player who looks at the errands every now and then.</summary>
sealed class Errands
{
    /// <summary>Seconds until the player sees that one waits and sends somebody again.</summary>
    const int Tap = 10;

    int seen;

    static QuestMgr Screen => QuestMgr.curMgr!;

    /// <summary>A second goes by.</summary>
    public void Look()
    {
        if (++seen % Tap > 0)
            return;
        foreach (var item in Screen.Items.Where(item => item.Timer.bReward))
            Screen.QuestIconPressed(item.m_Index);
    }

    /// <summary>What can be bought for them, with the gold that it brings in a second.</summary>
    public static IEnumerable<(BigInteger Price, double Gain, string What, Action Buy)> Offers()
    {
        foreach (var item in Screen.Items)
        {
            var (quest, timer, index) = (item.Data, item.Timer, item.m_Index);
            double time = timer.fTime, patient = time + Tap / 2;
            var more = Number(item.IsOpen ? item.More : item.Promise);
            yield return (item.IsOpenedByAds ? 0 : item.Prices[0], more / (timer.bAuto ? time : patient), item.IsOpen ? "" : $"errand {index}", () => Screen.LvUpGold(item, 0));
            if (!item.IsOpen)
                yield break; // one opens after the other
            if (index == DataMgr.iQuestAuto)
                yield return (DataMgr.CalcQuestAutoPrice(index), Number(item.Reward) * (1 / time - 1 / patient), $"errand {index} by itself", Screen.BuyQuestAutoGold);
        }
    }

    public static double Number(BigInteger number) => double.Parse(number.ToString());
}
