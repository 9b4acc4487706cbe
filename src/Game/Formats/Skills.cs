namespace Game;

/// <summary>
/// A character's skill. Each array holds up to two effects: "Base..." is the value at level 1, "Inc..." what each further level adds. "I" marks whole
/// numbers and "F" fractions, which are percentages in the table.
/// </summary>
public class sSkillData
{
    public int ID;
    public string Path = "", Name = "", Con = "";
    /// <summary>Seconds until it can be used again.</summary>
    public float ReuseTime;
    /// <summary>Passive, active or of a partner: <c>Global.SKILL_...</c></summary>
    public int Type;
    public int[] BaseValueI = new int[2], IncValueI = new int[2];
    public float[] BaseValueF = new float[2], IncValueF = new float[2];
    public float BaseTime, IncTime; // seconds that the effect lasts
}

/// <summary>A character's skill as the server sends it.</summary>
public class dSkillData : sSkillData
{
    public static sSkillData[] ToSSkillDatas(dSkillData[] rows)
        => Array.ConvertAll(rows, row => RecordMapper.FitArrays(RecordMapper.To<sSkillData>(row)));
}

/// <summary>A skill of the operator, the figure that stands for the player.</summary>
public class sPlayerSkillData
{
    /// <summary>In the server's table also the index of the row.</summary>
    public int ID;
    public string Path = "", Name = "", Con = "";
    public float ReuseTime;
    public int Type;
    public float BaseValueF, BaseTime;
    public int Price; // in diamonds
    public int SHave; // 1 if the player owns it
    public int BaseLevel; // the level with which it begins

    /// <summary>Seven placeholders with Korean texts, all with the ID 0, used when the server sends no table. The player owns the first.</summary>
    public static sPlayerSkillData[] LocalPlayerSkillData()
        => [.. Enumerable.Range(1, 7).Select(number => new sPlayerSkillData
        {
            Path = "none",
            Name = $"스킬{number}",
            Con = $"아픈공격{number}",
            ReuseTime = 10,
            BaseValueF = 100,
            BaseTime = 10,
            Price = number * 100,
            SHave = number == 1 ? 1 : 0,
            BaseLevel = number == 1 ? 1 : 0,
        })];
}

public class dPlayerskillData : sPlayerSkillData
{
    public static sPlayerSkillData[] ToSPlayerSkillDatas(dPlayerskillData[] rows) => RecordMapper.ToArray<sPlayerSkillData>(rows);
}

/// <summary>The operator skills on the three buttons, -1 for none.</summary>
public class sPlayerSKillSlot
{
    public const int Count = 3;

    public int Slot1, Slot2, Slot3;

    /// <summary>The skill on a button; <paramref name="slot"/> counts from 0.</summary>
    public int this[int slot]
    {
        get => slot switch { 0 => Slot1, 1 => Slot2, _ => Slot3 };
        set
        {
            switch (slot)
            {
                case 0: Slot1 = value; break;
                case 1: Slot2 = value; break;
                default: Slot3 = value; break;
            }
        }
    }

    public static sPlayerSKillSlot LocalPlayerSkillSlot() => new() { Slot1 = 0, Slot2 = -1, Slot3 = -1 };
}
