namespace Game;

/// <summary>An errand in the list: what it pays and costs with all bonuses, which steps can be paid, and whether the larger ones are offered.</summary>
public sealed class QuestItem(sQuestData data) : ListRow
{
    /// <summary>What each of its buttons adds. The last one goes to the highest level.</summary>
    public static readonly long[] Steps = [1, 10, 100, 1_000, 10_000, 100_000, 1_000_000, ToHighest];

    public const long ToHighest = -1;

    int iMultiLvCnt;
    float fMultiLvLeft;

    public sQuestData Data => data;
    public QuestItemgr Timer { get; } = new();

    /// <summary>The gold of a cycle; nothing while the errand is closed.</summary>
    public BigInteger Reward { get; private set; } = 0;

    /// <summary>What it will pay when it is open, and what one more level adds.</summary>
    public BigInteger Promise { get; private set; } = 0;
    public BigInteger More { get; private set; } = 0;

    /// <param name="bonus">Multiplies all that errands pay.</param>
    public void SetReward(float bonus)
    {
        Reward = BigInteger.MultiplyFloat(data.CurReward, bonus);
        Promise = BigInteger.MultiplyFloat(data.BaseReward, bonus);
        More = BigInteger.MultiplyFloat(DataMgr.CalcQuestRewardAdd(data.BaseReward), bonus);
        Changed();
    }

    /// <summary>By step. Without a price a step can't be bought.</summary>
    public BigInteger[] Prices { get; } = new BigInteger[Steps.Length];

    readonly bool[] isPayable = new bool[Steps.Length];

    /// <summary>Counts the changes: who shows the errand looks whether it is still up to date.</summary>
    public int Version { get; private set; }

    /// <summary>Counts the levels bought, each of which is celebrated.</summary>
    public int Raises { get; private set; }

    public bool IsOpen => data.Level > 0;
    public bool IsMax => data.Level >= DataMgr.constData.QUEST_MaxLevel;

    /// <summary>A film opens it, not gold.</summary>
    public bool IsOpenedByAds => !IsOpen && data.OpenAds;

    public bool CanPay(int step) => isPayable[step];

    public void Changed() => Version++;

    public void SetBtnLvUp(int step, bool bable)
    {
        if (isPayable[step] == bable)
            return;
        isPayable[step] = bable;
        Changed();
    }

    // The larger steps.

    public bool bMultiLvOpen { get; private set; }

    /// <summary>The one offered beside the ten: the largest that can be paid, but no less than a hundred.</summary>
    public int LargeStep => Math.Max(2, Array.FindLastIndex(isPayable, static on => on));

    public void InputMultiLv()
    {
        if (!bMultiLvOpen && ++iMultiLvCnt < Global.I_MultiLvCnt)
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
        Raises++;
        Changed();
    }

    /// <summary>Game time goes by.</summary>
    public void Pass(float seconds)
    {
        if (bMultiLvOpen && (fMultiLvLeft -= seconds) <= 0)
            CloseMultiLv();
    }
}
