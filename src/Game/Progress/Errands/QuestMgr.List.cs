namespace Game;

/// <summary>The errands with all bonuses: rewards, prices, durations, and which purchases the player can make.</summary>
public partial class QuestMgr : IQuestScreen
{
    QuestItem[] questItemList = [];

    internal IReadOnlyList<QuestItem> Items => questItemList;

    /// <summary>True while a request or the set-up runs. Presses on purchase buttons then do nothing.</summary>
    bool bLoading = true;

    /// <summary>Index of the next errand to unlock, and so the number of unlocked ones.</summary>
    int iNewItemIndex;

    static sPlayData Player => DataMgr.playData;

    protected override void OnCreated()
    {
        curMgr = this;
        IQuestScreen.Current = this;
    }

    protected override void OnStarted()
    {
        CreateItems();
        ShowList();
        SetQuestAuto();
        SetAutoQComp();
        bMoveToCur = true;
        bLoading = false;
    }

    void CreateItems()
    {
        questItemList = [.. DataMgr.questDataList.Select(quest => new QuestItem(quest))];
        RefreshAll();
        foreach (var (item, left) in questItemList.Zip(DataMgr.PlayerState.ErrandsLeft))
            item.Timer.SetRemainTime(left);
    }

    protected override void OnRemoved() => DataMgr.PlayerState.ErrandsLeft = [.. questItemList.Select(item => item.Timer.fRemainTime)];

    /// <summary>Updates the list after a rebirth has reset the errands.</summary>
    public void ResetItems()
    {
        SetQuestAuto();
        RefreshAll();
        bMoveToFirst = true;
        if (GameUIMgr.curMgr?.iCurMenu == GameUIMgr.Menu_Quest)
            CheckMoveToFirst();
    }

    /// <summary>Restarts every cycle and computes every price anew.</summary>
    void RefreshAll()
    {
        foreach (var item in questItemList)
        {
            item.CloseMultiLv();
            Array.Clear(item.Prices);
            item.Timer.SetAuto(item.Data.AutoReward);
            item.Timer.SetTime(item.IsOpen, CycleOf(item.Data));
            SetPrice(item);
        }
        ReInitReward();
        ReInitItems();
    }

    static BigInteger PriceOf(BigInteger basevalue) => BigInteger.MultiplyFloat(basevalue, 1 / QPriceMgr.Instance.fTotalPercent);

    /// <summary>Seconds of an errand's cycle with the time bonus, at least one.</summary>
    static float CycleOf(sQuestData quest) => Math.Max(1, 1 / QTimeMgr.Instance.fTotalPercent * quest.RewardTime);

    /// <summary>Updates the rewards after a change of the gold bonus.</summary>
    public void ReInitReward()
    {
        foreach (var item in questItemList)
            item.SetReward(QGoldMgr.Instance.fTotalPercent);
        DataMgr.biCurQuestGold = 0;
        foreach (var item in questItemList)
            DataMgr.biCurQuestGold += item.Reward;
    }

    /// <summary>Updates the durations after a change of the time bonus.</summary>
    public void ReInitTime()
    {
        foreach (var item in questItemList)
            item.Timer.ReInitTime(CycleOf(item.Data));
    }

    /// <summary>Updates the prices after a change of the price bonus.</summary>
    public void ReInitPrice()
    {
        foreach (var item in questItemList)
            SetPrice(item);
        ReInitItems();
    }

    /// <summary>Updates which steps the player's gold pays for. An errand can only be unlocked after the one before it.</summary>
    void ReInitItems()
    {
        iNewItemIndex = 0;
        var isPreviousOpen = true;
        for (var i = 0; i < questItemList.Length; i++)
        {
            var item = questItemList[i];
            var isBelowMax = !item.IsMax;
            // An errand that an advertisement unlocks costs no gold. Its button is only disabled while the advertisement runs.
            var canPay = item.IsOpenedByAds ? iCurQuestAds != i : HasGoldFor(item, QuestItem.OneLevel);
            item.SetBtnLvUp(QuestItem.OneLevel, isBelowMax && isPreviousOpen && canPay);
            for (var step = QuestItem.TenLevels; step < QuestItem.Steps.Length; step++)
                item.SetBtnLvUp(step, isBelowMax && item.IsOpen && item.bMultiLvOpen && HasGoldFor(item, step));
            if (item.IsOpen)
                iNewItemIndex = i + 1;
            else
                isPreviousOpen = false;
        }
    }

    static bool HasGoldFor(QuestItem item, int step)
    {
        var price = item.Prices[step];
        return price > 0 && Player.GameGold >= price;
    }
}
