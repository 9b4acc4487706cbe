namespace Game;

/// <summary>A prize of the slot machine and its weight in the draw.</summary>
public class sDreamSlotRewardData
{
    public int ItemType, SubType, ItemCount, Prob;
}

/// <summary>The player's state at the slot machine.</summary>
public class sDreamSlotPlayData
{
    public int SlotCount; // spins so far
    public int AddDailyCoin; // free coins a day
    public int IsDailyCoin; // 1 when those of today are taken
}

/// <summary>The prizes of a spin and the currencies after it.</summary>
public class sDreamSlotGetReward
{
    public jsonSlotRewards[]? slotRewards;
    public jGoodsData? goods;
}

/// <summary>The currencies after the day's free coins.</summary>
public class JsonDreamSlotDailyCoin
{
    public jGoodsData? goods;
}
