namespace Game;

/// <summary>Enumerations that tables, filters and units share.</summary>
public static partial class Global
{
    [Flags]
    public enum Days
    {
        None = 0,
        Sunday = 1,
        Monday = 2,
        Tuesday = 4,
        Wednesday = 8,
        Thursday = 16,
        Friday = 32,
        Saturday = 64,
    }

    /// <summary>Grades from which a summon chooses a character.</summary>
    [Flags]
    public enum RangeGrade
    {
        Grade1 = 1,
        Grade2 = 2,
        Grade3 = 4,
        Grade4 = 8,
        Grade5 = 16,
    }

    /// <summary>
    /// Ways to obtain a character, as flags. The record of a character has those that are closed to it. Constants instead of an enum, as the tables hold
    /// them as numbers.
    /// </summary>
    public static class LimitGetType
    {
        public const int
            CHAR_BUY = 1, // not used
            CHAR_DIA = 2, // summons for diamonds, also in events
            CHAR_N_SUMMONS = 4, // summons with normal tickets
            CHAR_S_SUMMONS = 8, // summons with special tickets
            CHAR_11_DIA = 16, // eleven summons at once for diamonds
            CHAR_C_SUMMONS = 32, // chosen from a mail
            CHAR_GRADE_RANDOM_SUMMONS = 64; // drawn by a mail from some grades
    }

    // Filters by grade, weapon, role, kind of damage and region. Not used, as FilterMgr has masks of its own.

    [Flags]
    public enum FilterStar
    {
        Full = 0,
        Star1 = 2,
        Star2 = 4,
        Star3 = 8,
        Star4 = 16,
        Star5 = 32,
        Star6 = 64,
    }

    [Flags]
    public enum FilterWType
    {
        Full = 0,
        Sword = 1,
        Gun = 2,
        Cannon = 4,
    }

    [Flags]
    public enum FilterPType
    {
        Full = 0,
        Defender = 1,
        Attacker = 2,
        Supporter = 4,
    }

    [Flags]
    public enum FilterCType
    {
        Full = 0,
        Physic = 1,
        Magic = 2,
    }

    public enum FilterArea
    {
        Full = 0,
    }

    /// <summary>Words that rise above a unit in battle.</summary>
    public enum eSubText
    {
        Miss = 0,
        Unusual = 1, // a state such as stun has begun
        ImPhysic = 2, // immune to physical damage
        ImMagic = 3,
        Die = 4,
    }

    /// <summary>Text keys, indexed by <see cref="eSubText"/>.</summary>
    public static readonly string[] arSTR_SubEfc = ["battle_miss", "battle_unusual", "battle_imphysic", "battle_immagic", "battle_Die"];

    public enum eSkillType
    {
        Passive = 0,
        Active = 1,
    }

    public enum eSkillSubType
    {
        Buff = 0,
        Attack = 1,
    }

    /// <summary>Whom a skill hits.</summary>
    public enum eSkillRangeType
    {
        Single = 0,
        All = 1,
        Count = 2, // a number of units
        Range = 3, // the units in a box
        Line = 4, // the same
    }

    /// <summary>Additional damage of a skill: a fixed amount, or a fraction of the health.</summary>
    public enum eSkillSubDamType
    {
        None = 0,
        Point = 1,
        Rate = 2,
    }

    public enum eSkillBuffType
    {
        None = 0,
        IncAtk = 1,
        IncDef = 2,
        IncAvoid = 3,
        IncSpd = 4, // speed of attacks
        IncMov = 5, // speed of walking
        DecAtk = 11,
        DecDef = 12,
        DecAvoid = 13,
        DecSpd = 14,
        DecMov = 15,
        IncCrt = 16,
        DecCrt = 17,
        IncPrime = 18, // attack, defence and health
        DecPrime = 19,
    }

    /// <summary>States that a skill can cause.</summary>
    public enum eSkillSubEfcType
    {
        None = 0,
        Stun = 1,
        Silence = 2,
        Burn = 3,
        Poison = 4,
        Blood = 5,
        Push = 6,
        Frozen = 7,
        Damage = 8, // the attack hits again every second
    }
}
