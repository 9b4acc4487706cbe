namespace Game;

/// <summary>
/// The player's totals after a request. They replace the client's; only diamonds and relic points may be missing and then stay as they are.
/// </summary>
public class jGoodsData : IWireText
{
    public int NSummons;
    public long UseNSummons;
    public int SSummons;
    public long UseSSummons;
    public long ChallengeCoin, UseChallengeCoin;
    public int PvpJoin;
    public long UsePvpJoin;
    public int ArenaCoin;
    public long UseArenaCoin;
    public int PayEventGoods, UsePayEventGoods;
    public int DreamCoin;
    public BigInteger? UseDreamCoin;
    public BigInteger? GameDia, UseDia, GameArtfPoint, UseArtfPoint;
    /// <summary>How the diamonds divide into given and bought ones; texts to show.</summary>
    public string _FreeGameDia = "", _FreeUseDia = "", _PreGameDia = "", _PreUseDia = "";
    public string _GameDia = "", _UseDia = "", _GameArtfPoint = "", _UseArtfPoint = "";
}

/// <summary>What a request gave, not the totals.</summary>
public class jAllGoodsData : IWireText
{
    /// <summary>A number for each kind of equipment box.</summary>
    public int[] EBoxes = new int[8];
    public int NSummons, SSummons;
    public long ChallengeCoin;
    public int DreamCoin, PvpJoin, ArenaCoin;
    public BigInteger GameDia = 0, GameArtfPoint = 0;
    public string _GameDia = "", _GameArtfPoint = "";
}

/// <summary>The presents for a returning player lie in the mailbox. The flag is of no interest.</summary>
public class jComeback
{
    public bool IsComeback;
}

public class jVoiceRwData
{
    /// <summary>The reward was granted.</summary>
    public bool SummonGet;
}

/// <summary>A reward of the slot machine.</summary>
public class jsonSlotRewards
{
    public int ItemType, SubType, ItemCount;
}
