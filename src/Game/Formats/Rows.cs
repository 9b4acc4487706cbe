using Engine;

namespace Game;

/// <summary>The progress on a world map, whose number is the <c>ID</c> too.</summary>
public class StageData
{
    [Key] public int ID;
    [Required, Default(1)] public int WorldMap;
    [Required, Default(0)] public long StageBest;
    [Required, Default(0)] public bool AllClear;
}

/// <summary>The day's counters; <c>Col1</c> counts operator skills and <c>Col2</c> speed boosts.</summary>
public record DailyData
{
    [Key] public int ID;
    [Default(0)] public int StageCnt, ReinCnt, DgCnt, DgWinCnt, PvpCnt, PvpWinCnt, AdsCnt, CharGacha, EquipUp, CurioRwdCnt, EquipOn;
    [Default(0)] public int Col1, Col2, Col3, Event1, Event2, Event3;
}

/// <summary>A character that the general summon offers, read from a wider table.</summary>
public class CharPickData
{
    public int ID, CharIndex;
}

/// <summary>A relic on offer.</summary>
public class BootyBuyData
{
    [Key] public int ID;
    [Required, Default(-1)] public int BootyIndex;
}

/// <summary>An operator skill. The table exists, but nothing writes it.</summary>
public class OSkillData
{
    [Key] public int ID;
    [Required, Default(0)] public int Level;
    [Required, Default(-1)] public int UseSlot;
}

/// <summary>The answer to the question whether a table exists.</summary>
public class TableData
{
    [Key] public int CheckTable;
}
