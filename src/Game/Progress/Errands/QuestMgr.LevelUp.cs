namespace Game;

/// <summary>Unlocking errands and buying levels of them.</summary>
public partial class QuestMgr
{
    /// <summary>Index of the errand that the running advertisement unlocks, -1 for none.</summary>
    int iCurQuestAds = -1;

    /// <summary>Computes the price of the next level, and those of the larger steps while they are offered.</summary>
    static void SetPrice(QuestItem item)
    {
        var price = PriceOf(item.Data.CurPrice);
        item.Prices[0] = price > 0 ? price : 1;
        if (item is { bMultiLvOpen: true, IsOpen: true })
            for (var step = 1; step < item.Prices.Length; step++)
                item.Prices[step] = GetMultiLvUpPrice(item.Data, QuestItem.Steps[step]);
        item.Changed();
    }

    /// <param name="iaddlv">Number of levels. Levels beyond the maximum aren't charged.</param>
    static BigInteger GetMultiLvUpPrice(sQuestData quest, long iaddlv)
    {
        var left = DataMgr.constData.QUEST_MaxLevel - quest.Level;
        return PriceOf(DataMgr.CalcQuestPriceAccum(quest.BasePrice, quest.Level, iaddlv == QuestItem.ToHighest ? left : Math.Min(iaddlv, left)));
    }

    /// <summary>Handles a press on a purchase button of an errand.</summary>
    internal void LvUpGold(QuestItem item, int step)
    {
        if (bLoading)
            return;
        item.InputMultiLv();
        SetPrice(item);
        if (item.IsOpenedByAds)
            OpenByAds(item);
        else if (IsPayable(item, step))
            LvUpQuest(item, step);
        else
            ReInitItems();
    }

    void LvUpQuest(QuestItem item, int step)
    {
        var (quest, wasOpen, add) = (item.Data, item.IsOpen, QuestItem.Steps[step]);
        var highest = DataMgr.constData.QUEST_MaxLevel;
        GameMgr.SubGold(item.Prices[step]);
        SetLevel(item, add == QuestItem.ToHighest ? highest : Math.Min(quest.Level + add, highest));
        if (!wasOpen)
            item.Timer.SetTime(true, CycleOf(quest));
    }

    void SetLevel(QuestItem item, long level)
    {
        var quest = item.Data;
        quest.Level = level;
        quest.CurReward = DataMgr.CalcQuestReward(quest.BaseReward, level);
        quest.CurPrice = DataMgr.CalcQuestPrice(quest.BasePrice, level);
        ConnectDBMgr.UpdateQuestData(quest.ID, level);
        DataMgr.biCurQuestGold -= item.Reward;
        item.SetReward(QGoldMgr.Instance.fTotalPercent);
        DataMgr.biCurQuestGold += item.Reward;
        SetPrice(item);
        ReInitItems();
        ReInitQuestAuto(); // the next errand to automate may have been unlocked just now
        item.ShowLvUpEfc();
    }

    // Advertisements that unlock an errand

    void OpenByAds(QuestItem item)
    {
        iCurQuestAds = Array.IndexOf(questItemList, item);
        ReInitItems();
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_OPEN_QUEST, AdsMgr.ZN_OPEN_QUEST, -1, "1", 0, 0);
    }

    void SuccOpenAds()
    {
        if (iCurQuestAds < 0)
            return;
        var item = questItemList[iCurQuestAds];
        iCurQuestAds = -1;
        if (item.IsOpen)
            return; // unlocked while the advertisement ran: a rebirth unlocks the first errand
        SetLevel(item, 1);
        item.Timer.SetTime(true, CycleOf(item.Data));
    }

    void FailOpenAds() => Later(ResetBtnOpenAds, AdsPause);

    void ResetBtnOpenAds()
    {
        iCurQuestAds = -1;
        ReInitItems();
    }

    // The first tutorial

    /// <summary>Gives the gold for the level that the player is about to buy.</summary>
    public void OnLvUpTutorial()
    {
        MoveTo(0);
        GameMgr.AddGold(questItemList[0].Prices[0]);
    }

    /// <summary>Gives the gold for automating the next errand.</summary>
    public void OnAutoTutorial() => GameMgr.AddGold(AutoPrice);

    public void LvUpForce(int index) => LvUpQuest(questItemList[index], 0);
}
