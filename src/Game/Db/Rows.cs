using Engine;

namespace Game;

// Tables of the save file that replies don't contain. Fields are columns, in the same order.
// "IHave" is the state of a reward, as in Global.IHAVE_..., except in GearData.

public sealed class DatabaseInfo
{
    [Key] public int ID;
    [Required, Default(0)] public int DBVer;
    /// <summary>The user whose state the file holds; empty for a new file.</summary>
    public string? Owner;
}

/// <summary>A game day on which the player has played.</summary>
public sealed class AttendData
{
    [Key] public DateTime AttendDate;
    /// <summary>Not used.</summary>
    [Required, Default(0)] public int Attend1, Attend2;
}

public sealed class QuestData
{
    [Key] public int ID;
    [Required, Default(0)] public long Level;
    [Required, Default(0)] public bool AutoReward;
    /// <summary>Characters on the errand. They can't be sent on errands any more, so these are always -1.</summary>
    [Required, Default(-1)] public int Char1 = -1, Char2 = -1, Char3 = -1;
}

public sealed class CharData
{
    [Key] public int ID;
    public int Level, ReinStep, CurStar, CharCount, BestLevel, PasvLevel, ActvLevel, KanoLevel;
    public int AbilLevel1, AbilLevel2, AbilLevel3, AbilLevel4, AbilLevel5;
    /// <summary><c>ID</c> of the gear in each slot, -1 for none.</summary>
    public int EquipLevel1 = -1, EquipLevel2 = -1, EquipLevel3 = -1, EquipLevel4 = -1, EquipLevel5 = -1;
    [Required, Default(0)] public bool KanoPlay, SayoPlay, SummonGet;
    public int CharState;
}

/// <summary>A character offered by the general summon.</summary>
public sealed class CharBuyData
{
    /// <summary>Number of the place in the offer.</summary>
    [Key] public int ID;
    /// <summary>The character's <c>ID</c>, not an index. -1 for an empty place.</summary>
    [Required, Default(-1)] public int CharIndex;
    /// <summary>Not used.</summary>
    [Required] public bool CharBuy;
}

public sealed class BootyData
{
    [Key] public int ID;
    [Required, Default(0)] public int Level;
}

public sealed class ShopData
{
    [Key] public int ID;
    [Required, Default(0)] public int BuyCount;
}

public sealed class AchieveData
{
    [Key] public int ID;
    [Required, Default(1)] public int Level;
    [Default(1)] public int IHave;
}

public sealed class DailyQuestData
{
    [Key] public int ID;
    [Default(1)] public int IHave;
}

public sealed class GoalData
{
    [Key] public int ID;
    [Default(1)] public int IHave;
}

public sealed class GearData
{
    [Key] public int ID;
    /// <summary>Pieces owned, and how many of them are worn.</summary>
    [Required, Default(0)] public int IHave, EquipCount;
}

/// <summary>The highest difficulty cleared in a type of dungeon.</summary>
public sealed class DgClearData
{
    [Key] public int ID;
    public int Type, DgDiff;
    public DateTime UpdatedAt;
}
