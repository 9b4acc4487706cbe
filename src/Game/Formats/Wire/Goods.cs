namespace Game;

/// <summary>
/// The player's currencies after a request. They replace those of the game. Only diamonds and relic points may be missing; they then stay.
/// </summary>
public class jGoodsData : IWireText
{
    // "Use" marks what was spent so far. NSummons and SSummons are tickets for normal and special summons.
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
    public BigInteger? UseDreamCoin; // never sent, as it has no text field
    public BigInteger? GameDia, UseDia, GameArtfPoint, UseArtfPoint;
    /// <summary>Free and bought diamonds, counted separately, as texts to display.</summary>
    public string _FreeGameDia = "", _FreeUseDia = "", _PreGameDia = "", _PreUseDia = "";
    /// <summary>The texts from which the values of the same names are read; empty if the reply doesn't contain the value.</summary>
    public string _GameDia = "", _UseDia = "", _GameArtfPoint = "", _UseArtfPoint = "";

    /// <summary>Whether the reply contains the diamonds. Most requests count a reply without them as incomplete.</summary>
    public bool HasDiamonds => GameDia != null;
}

/// <summary>The goods that a request gave, not the player's totals.</summary>
public class jAllGoodsData : IWireText
{
    /// <summary>A count for each kind of equipment box. There may be fewer counts than kinds.</summary>
    public int[] EBoxes = new int[8];
    public int NSummons, SSummons;
    public long ChallengeCoin;
    public int DreamCoin, PvpJoin, ArenaCoin;
    public BigInteger GameDia = 0, GameArtfPoint = 0;
    public string _GameDia = "", _GameArtfPoint = "";
}

/// <summary>The reply for a returning player. The gifts are in the mailbox; the game doesn't read the flag.</summary>
public class jComeback
{
    public bool IsComeback;
}

public class jVoiceRwData
{
    /// <summary>True when the reward was granted.</summary>
    public bool SummonGet;
}

/// <summary>A reward of the slot machine.</summary>
public class jsonSlotRewards
{
    public int ItemType, SubType, ItemCount;
}
