namespace Game;

/// <summary>An errand and the player's progress with it.</summary>
public class sQuestData
{
    public int ID;
    public string Path = "", Name = "";
    /// <summary>The length of a cycle in seconds.</summary>
    public int RewardTime;
    /// <summary>True when an advertisement unlocks it.</summary>
    public bool OpenAds;
    public BigInteger BaseReward = 0, BasePrice = 0;
    /// <summary>The price of the next level and the reward of the present one.</summary>
    public BigInteger CurPrice = 0, CurReward = 0;
    public long Level;
    public bool AutoReward;
    /// <summary>Always -1: characters can't be sent on errands any more.</summary>
    public int Char1, Char2, Char3;
}

/// <summary>An errand as the server sends it.</summary>
public class dQuestData : sQuestData, IWireText
{
    public string _BaseReward = "", _BasePrice = "";

    /// <summary>Sets the default for a price that the JSON doesn't contain.</summary>
    public dQuestData() => BasePrice = 100_000_000;

    public static sQuestData[] ToSQuestDatas(dQuestData[] rows) => RecordMapper.ToArray<sQuestData>(rows);
}
