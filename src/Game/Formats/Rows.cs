using Engine;

namespace Game;

/// <summary>The player's progress on a world map. <see cref="ID"/> and <see cref="WorldMap"/> are the same number.</summary>
public class StageData
{
    [Key] public int ID;
    [Required, Default(1)] public int WorldMap;
    [Required, Default(0)] public long StageBest;
    [Required, Default(0)] public bool AllClear;
}

/// <summary>
/// The counters of a game day, for the daily quests. <c>Col1</c> counts operator skills and <c>Col2</c> speed boosts. No quest reads <c>StageCnt</c>,
/// <c>DgWinCnt</c> and <c>Event2</c>. Nothing raises <c>PvpCnt</c>, <c>PvpWinCnt</c>, <c>Col3</c>, <c>Event1</c> and <c>Event3</c>.
/// </summary>
public record DailyData
{
    [Key] public int ID;
    [Default(0)] public int StageCnt, ReinCnt, DgCnt, DgWinCnt, PvpCnt, PvpWinCnt, AdsCnt, CharGacha, EquipUp, CurioRwdCnt, EquipOn;
    [Default(0)] public int Col1, Col2, Col3, Event1, Event2, Event3;
}

/// <summary>A character that the general summon offers.</summary>
public class CharPickData
{
    /// <summary>The place in the offer.</summary>
    public int ID;
    /// <summary>The character's <c>ID</c>, not an index.</summary>
    public int CharIndex;
}

/// <summary>A relic in the current offer.</summary>
public class BootyBuyData
{
    /// <summary>The place in the offer.</summary>
    [Key] public int ID;
    /// <summary>The relic's <c>ID</c>, not an index. -1 once it is bought.</summary>
    [Required, Default(-1)] public int BootyIndex;
}

/// <summary>An operator skill. The table exists in the database, but nothing writes to it.</summary>
public class OSkillData
{
    [Key] public int ID;
    [Required, Default(0)] public int Level;
    [Required, Default(-1)] public int UseSlot;
}

/// <summary>The result row of the query whether a table exists.</summary>
public class TableData
{
    [Key] public int CheckTable;
}
