using Engine;

namespace Game;

// Tables of the save file whose rows the server never sees. Fields are columns, in their order.

public sealed class DatabaseInfo
{
    [Key] public int ID;
    [Required, Default(0)] public int DBVer;
    /// <summary>Whose state the file holds; empty before anybody has played.</summary>
    public string? Owner;
}

/// <summary>A game day on which the player came.</summary>
public sealed class AttendData
{
    [Key] public DateTime AttendDate;
    [Required, Default(0)] public int Attend1, Attend2;
}

public sealed class QuestData
{
    [Key] public int ID;
    [Required, Default(0)] public long Level;
    [Required, Default(0)] public bool AutoReward;
    [Required, Default(-1)] public int Char1 = -1, Char2 = -1, Char3 = -1;
}

public sealed class CharData
{
    [Key] public int ID;
    public int Level, ReinStep, CurStar, CharCount, BestLevel, PasvLevel, ActvLevel, KanoLevel;
    public int AbilLevel1, AbilLevel2, AbilLevel3, AbilLevel4, AbilLevel5;
    /// <summary>The gear in each slot by its <c>ID</c>, -1 for none.</summary>
    public int EquipLevel1 = -1, EquipLevel2 = -1, EquipLevel3 = -1, EquipLevel4 = -1, EquipLevel5 = -1;
    [Required, Default(0)] public bool KanoPlay, SayoPlay, SummonGet;
    public int CharState;
}

/// <summary>A place of the pick-up summon.</summary>
public sealed class CharBuyData
{
    [Key] public int ID;
    [Required, Default(-1)] public int CharIndex;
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
    [Required, Default(0)] public int IHave, EquipCount;
}

/// <summary>The best difficulty cleared in a type of dungeon.</summary>
public sealed class DgClearData
{
    [Key] public int ID;
    public int Type, DgDiff;
    public DateTime UpdatedAt;
}
