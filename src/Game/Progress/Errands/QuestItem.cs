namespace Game;

/// <summary>An errand as a row of the list: reward and prices with all bonuses, which steps the player can buy, and whether larger steps are offered.</summary>
public sealed class QuestItem(sQuestData data) : ListRow
{
    /// <summary>Numbers of levels that can be bought at once. A "step" is an index of this array. The last one buys all levels up to the maximum.</summary>
    public static readonly long[] Steps = [1, 10, 100, 1_000, 10_000, 100_000, 1_000_000, ToHighest];

    public const int OneLevel = 0, TenLevels = 1, HundredLevels = 2;

    public const long ToHighest = -1;

    public sQuestData Data => data;

    /// <summary>The errand's cycle: how long it still runs, and whether it starts again by itself.</summary>
    public QuestItemgr Timer { get; } = new();

    /// <summary>Gold for each cycle; 0 while the errand is locked.</summary>
    public BigInteger Reward { get; private set; } = 0;

    /// <summary>Gold for each cycle at level 1, which a locked errand shows.</summary>
    public BigInteger RewardWhenUnlocked { get; private set; } = 0;

    public BigInteger RewardPerLevel { get; private set; } = 0;

    /// <param name="bonus">Factor of all rewards of errands.</param>
    public void SetReward(float bonus)
    {
        Reward = BigInteger.MultiplyFloat(data.CurReward, bonus);
        RewardWhenUnlocked = BigInteger.MultiplyFloat(data.BaseReward, bonus);
        RewardPerLevel = BigInteger.MultiplyFloat(DataMgr.CalcQuestRewardAdd(data.BaseReward), bonus);
        Changed();
    }

    /// <summary>Prices by step. A step with price 0 can't be bought.</summary>
    public BigInteger[] Prices { get; } = new BigInteger[Steps.Length];

    readonly bool[] canBuy = new bool[Steps.Length];

    /// <summary>Rises with each change, so that the row knows when to redraw.</summary>
    public int Version { get; private set; }

    /// <summary>Number of purchases, so that the row knows when to play its effect.</summary>
    public int Purchases { get; private set; }

    public bool IsOpen => data.Level > 0;
    public bool IsMax => data.Level >= DataMgr.constData.QUEST_MaxLevel;

    /// <summary>True when an advertisement unlocks it instead of gold.</summary>
    public bool IsOpenedByAds => !IsOpen && data.OpenAds;

    public bool CanBuy(int step) => canBuy[step];

    public void Changed() => Version++;

    public void SetBtnLvUp(int step, bool bable)
    {
        if (canBuy[step] == bable)
            return;
        canBuy[step] = bable;
        Changed();
    }

    // Larger steps: offered after some presses, until the player has pressed nothing for some seconds

    /// <summary>Presses since the larger steps were hidden.</summary>
    int iMultiLvCnt;

    /// <summary>Seconds until the larger steps are hidden.</summary>
    float fMultiLvLeft;

    /// <summary>True while the larger steps are offered.</summary>
    public bool bMultiLvOpen { get; private set; }

    /// <summary>The step offered beside 10 levels: the largest that the player can buy, at least 100 levels.</summary>
    public int LargeStep => Math.Max(HundredLevels, Array.FindLastIndex(canBuy, static on => on));

    /// <summary>Counts a press on a purchase button. After some presses it offers the larger steps, and each further press keeps them longer.</summary>
    public void InputMultiLv()
    {
        iMultiLvCnt++;
        if (!bMultiLvOpen && iMultiLvCnt < Global.I_MultiLvCnt)
            return;
        (bMultiLvOpen, fMultiLvLeft) = (true, Global.F_MultiLvShow);
        Changed();
    }

    public void CloseMultiLv()
    {
        iMultiLvCnt = 0;
        if (!bMultiLvOpen)
            return;
        bMultiLvOpen = false;
        Changed();
    }

    public void ShowLvUpEfc()
    {
        Purchases++;
        Changed();
    }

    public void CountDownLargeSteps(float seconds)
    {
        if (!bMultiLvOpen)
            return;
        fMultiLvLeft -= seconds;
        if (fMultiLvLeft <= 0)
            CloseMultiLv();
    }
}
