using Engine;

namespace Game;

/// <summary>The errands earn by the clock, with the player or without.</summary>
public partial class QuestMgr
{
    /// <summary>A frame of so many seconds was none: the program had been put aside.</summary>
    internal const double Absence = 60;

    /// <summary>The true time of the last frame.</summary>
    double last = Clock.TrueTime;

    /// <summary>Seconds until a bought helper finishes the next errand at once.</summary>
    int iAutoQComp = -1;
    bool bAutoQComp;

    protected override void OnFrame()
    {
        var passed = Clock.TrueTime - last;
        last = Clock.TrueTime;
        if (ReinMgr.SIsRein)
            return; // what is earned now would belong to no evening
        if (passed >= Absence)
            return; // paid with the rest of the absence
        foreach (var item in questItemList)
        {
            if (item.Timer.Pass((float)passed))
                GetTimeReward(item);
            item.Pass(Clock.Step);
        }
    }

    static void GetTimeReward(QuestItem item) => GameMgr.AddGold(item.Reward);

    /// <summary>The player sends somebody on an errand that waits. It was paid when it ended.</summary>
    public void QuestIconPressed(int index) => questItemList[index].Timer.ResetQuest();

    /// <summary>Pays an absence.</summary>
    void DecreaseTime(long totalsec)
    {
        biOfflineQuest = 0;
        foreach (var item in questItemList)
        {
            var (times, remain) = item.Timer.Away(Math.Min(totalsec, Global.OfflineCalcMax));
            biOfflineQuest += item.Reward * times;
            item.Timer.SetRemainTime(remain);
        }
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
