using Engine;

namespace Game;

/// <summary>The errands earn by the clock, with the player or without.</summary>
public partial class QuestMgr
{
    /// <summary>Seconds until a bought helper finishes the next errand at once.</summary>
    int iAutoQComp = -1;
    bool bAutoQComp;

    protected override void OnFrame()
    {
        foreach (var item in questItemList)
            item.Pass(Clock.Step);
    }

    static void GetTimeReward(QuestItem item) => GameMgr.AddGold(item.Reward);

    /// <summary>The player sends somebody on an errand that waits. It was paid when it ended.</summary>
    public void QuestIconPressed(int index) => questItemList[index].Timer.ResetQuest();

    /// <summary>Pays what has ended within so many seconds: in a frame, or in an absence.</summary>
    void DecreaseTime(double totalsec)
    {
        biOfflineQuest = 0;
        foreach (var item in questItemList)
            if (item.Timer.Pass((float)Math.Min(totalsec, Global.OfflineCalcMax)) is > 0 and var times)
                biOfflineQuest += item.Reward * times;
        if (biOfflineQuest > 0)
            GameMgr.AddGold(biOfflineQuest);
    }

    BigInteger GetOfflineQGold(int seconds)
    {
        BigInteger gold = 0;
        foreach (var item in questItemList.TakeWhile(item => item.IsOpen))
            gold += item.Reward * item.Timer.Away(Math.Min(seconds, Global.OfflineCalcMax)).Times;
        return gold;
    }

    // The helper from the shop.

    /// <summary>One that is bought meanwhile begins in the next second.</summary>
    void SetAutoQComp()
    {
        iAutoQComp = QCompMgr.Instance.iAddShopAll;
        bAutoQComp = iAutoQComp > 0;
    }

    /// <summary>Each second.</summary>
    void LoopShowEvent()
    {
        if (!bAutoQComp)
            SetAutoQComp();
        if (!bAutoQComp || ReinMgr.SIsRein || --iAutoQComp > 0)
            return;
        iAutoQComp = QCompMgr.Instance.iAddShopAll;
        QCompRandom();
    }

    void QCompRandom()
    {
        var item = questItemList[Chance.Range(0, Math.Max(1, iNewItemIndex))];
        item.Timer.ResetQuest();
        GetTimeReward(item);
    }
}
