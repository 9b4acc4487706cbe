namespace Game;

/// <summary>The errands with all bonuses: what they pay, what they cost, how long they take, and which buttons work.</summary>
public partial class QuestMgr : IQuestScreen
{
    QuestItem[] questItemList = [];

    internal IReadOnlyList<QuestItem> Items => questItemList;

    /// <summary>An operation of the screen runs; presses do nothing.</summary>
    bool bLoading = true;

    /// <summary>The next errand to open, which is also how many are open.</summary>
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
        questItemList = [.. DataMgr.questDataList!.Select(quest => new QuestItem(quest))];
        RefreshAll();
        foreach (var (item, left) in questItemList.Zip(DataMgr.mine.ErrandsLeft))
            item.Timer.SetRemainTime(left);
    }

    protected override void OnRemoved() => DataMgr.mine.ErrandsLeft = [.. questItemList.Select(item => item.Timer.fRemainTime)];

    /// <summary>A rebirth has reset the errands.</summary>
    public void ResetItems()
    {
        SetQuestAuto();
        RefreshAll();
        bMoveToFirst = true;
        if (GameUIMgr.curMgr?.iCurMenu == GameUIMgr.Menu_Quest)
            CheckMoveToFirst();
    }

    /// <summary>Every cycle begins anew, and every price is asked for again.</summary>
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
    static float CycleOf(sQuestData quest) => Math.Max(1, 1 / QTimeMgr.Instance.fTotalPercent * quest.RewardTime);

    /// <summary>The gold bonus has changed.</summary>
    public void ReInitReward()
    {
        foreach (var item in questItemList)
            item.SetReward(QGoldMgr.Instance.fTotalPercent);
        DataMgr.biCurQuestGold = 0;
        foreach (var item in questItemList)
            DataMgr.biCurQuestGold += item.Reward;
    }

    /// <summary>The time bonus has changed.</summary>
    public void ReInitTime()
    {
        foreach (var item in questItemList)
            item.Timer.ReInitTime(CycleOf(item.Data));
    }

    /// <summary>The price bonus has changed.</summary>
    public void ReInitPrice()
    {
        foreach (var item in questItemList)
            SetPrice(item);
        ReInitItems();
    }

    /// <summary>Which steps can be paid with the gold that is there. Errands open one after the other.</summary>
    void ReInitItems()
    {
        iNewItemIndex = 0;
        var isReached = true;
        for (var i = 0; i < questItemList.Length; i++)
        {
            var item = questItemList[i];
            var isRaised = !item.IsMax;
            item.SetBtnLvUp(0, isRaised && isReached && (item.IsOpenedByAds ? iCurQuestAds != i : IsPayable(item, 0)));
            for (var step = 1; step < QuestItem.Steps.Length; step++)
                item.SetBtnLvUp(step, isRaised && item.IsOpen && item.bMultiLvOpen && IsPayable(item, step));
            if (item.IsOpen)
                iNewItemIndex = i + 1;
            else
                isReached = false;
        }
    }

    static bool IsPayable(QuestItem item, int step) => item.Prices[step] is var price && price > 0 && Player.GameGold >= price;
}
