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
        item.Prices[QuestItem.OneLevel] = price > 0 ? price : 1; // price 0 would mean that it can't be bought
        if (item is { bMultiLvOpen: true, IsOpen: true })
            for (var step = QuestItem.TenLevels; step < item.Prices.Length; step++)
                item.Prices[step] = GetMultiLvUpPrice(item.Data, QuestItem.Steps[step]);
        item.Changed();
    }

    /// <param name="iaddlv">Number of levels. Levels beyond the maximum aren't charged.</param>
    static BigInteger GetMultiLvUpPrice(sQuestData quest, long iaddlv)
    {
        var left = DataMgr.constData.QUEST_MaxLevel - quest.Level;
        var levels = iaddlv == QuestItem.ToHighest ? left : Math.Min(iaddlv, left);
        return PriceOf(DataMgr.CalcQuestPriceAccum(quest.BasePrice, quest.Level, levels));
    }

    /// <summary>Handles a press on a purchase button of an errand.</summary>
    internal void LvUpGold(QuestItem item, int step)
    {
        if (bLoading)
            return;
        item.InputMultiLv();
        SetPrice(item); // this press may have brought the larger steps, which have no prices yet
        if (item.IsOpenedByAds)
            OpenByAds(item);
        else if (HasGoldFor(item, step))
            LvUpQuest(item, step);
        else
            ReInitItems(); // enables the larger steps that the gold is enough for
    }

    void LvUpQuest(QuestItem item, int step)
    {
        GameMgr.SubGold(item.Prices[step]);
        var levels = QuestItem.Steps[step];
        var highest = DataMgr.constData.QUEST_MaxLevel;
        SetLevel(item, levels == QuestItem.ToHighest ? highest : Math.Min(item.Data.Level + levels, highest));
    }

    /// <summary>Sets a higher level than before. An errand that was locked starts its first cycle.</summary>
    void SetLevel(QuestItem item, long level)
    {
        var (quest, wasOpen) = (item.Data, item.IsOpen);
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
        if (!wasOpen)
            item.Timer.SetTime(ben: true, CycleOf(quest));
    }

    // Advertisements that unlock an errand

    void OpenByAds(QuestItem item)
    {
        iCurQuestAds = Array.IndexOf(questItemList, item);
        ReInitItems();
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_OPEN_QUEST, AdsMgr.ZN_OPEN_QUEST);
    }

    void SuccOpenAds()
    {
        if (iCurQuestAds < 0)
            return;
        var item = questItemList[iCurQuestAds];
        iCurQuestAds = -1;
        if (!item.IsOpen) // it may be open already: a rebirth while the advertisement ran unlocks the first errand
            SetLevel(item, 1);
    }

    void FailOpenAds() => LaterInRealTime(ResetBtnOpenAds, AdsPause);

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
        GameMgr.AddGold(questItemList[0].Prices[QuestItem.OneLevel]);
    }

    /// <summary>Gives the gold for automating the next errand.</summary>
    public void OnAutoTutorial() => GameMgr.AddGold(AutoPrice);

    /// <summary>Buys a level, even while the screen is busy.</summary>
    public void LvUpForce(int index) => LvUpQuest(questItemList[index], QuestItem.OneLevel);
}
