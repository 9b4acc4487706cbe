using Engine;

namespace Game;

/// <summary>The errands' time: pays finished cycles, also those of an absence.</summary>
public partial class QuestMgr
{
    /// <summary>Seconds until the helper from the shop finishes a random errand at once.</summary>
    int iAutoQComp = -1;

    /// <summary>True when the player has bought that helper.</summary>
    bool bAutoQComp;

    protected override void OnFrame()
    {
        foreach (var item in questItemList)
            item.CountDownLargeSteps(Clock.Step);
    }

    /// <summary>Pays one cycle.</summary>
    static void GetTimeReward(QuestItem item) => GameMgr.AddGold(item.Reward);

    /// <summary>Restarts an errand that waits for the player. It has paid when its cycle ended.</summary>
    public void QuestIconPressed(int index) => questItemList[index].Timer.ResetQuest();

    /// <summary>Advances all errands by the time of a frame or of an absence, and pays the cycles that end in it.</summary>
    void DecreaseTime(double totalsec)
    {
        biOfflineQuest = 0;
        var seconds = (float)Math.Min(totalsec, Global.OfflineCalcMax);
        foreach (var item in questItemList)
        {
            var cycles = item.Timer.Advance(seconds);
            if (cycles > 0)
                biOfflineQuest += item.Reward * cycles;
        }
        if (biOfflineQuest > 0)
            GameMgr.AddGold(biOfflineQuest);
    }

    /// <summary>What an absence would pay, if the player starts all errands before it. When he reads this after an absence, some wait for him.</summary>
    BigInteger GetOfflineQGold(int seconds)
    {
        BigInteger gold = 0;
        var countedSeconds = Math.Min(seconds, Global.OfflineCalcMax);
        foreach (var item in questItemList.TakeWhile(item => item.IsOpen)) // errands are unlocked in order, and locked ones pay nothing
            gold += item.Reward * (item.Timer.bReward ? 1 : item.Timer.CyclesWithin(countedSeconds).Times);
        return gold;
    }

    // The helper from the shop

    /// <summary>Starts the helper's countdown if the player has bought one.</summary>
    void SetAutoQComp()
    {
        iAutoQComp = QCompMgr.Instance.GetTotalTime();
        bAutoQComp = iAutoQComp > 0;
    }

    /// <summary>Called every second.</summary>
    void LoopShowEvent()
    {
        if (!bAutoQComp)
            SetAutoQComp();
        if (!bAutoQComp || ReinMgr.SIsRein)
            return;
        iAutoQComp--;
        if (iAutoQComp > 0)
            return;
        iAutoQComp = QCompMgr.Instance.GetTotalTime();
        QCompRandom();
    }

    void QCompRandom()
    {
        var unlockedErrands = Math.Max(1, iNewItemIndex); // if there are none, the first errand is used
        var item = questItemList[GameRandom.Range(0, unlockedErrands)];
        item.Timer.ResetQuest();
        GetTimeReward(item);
    }
}
