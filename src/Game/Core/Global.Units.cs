namespace Game;

/// <summary>Classes of characters, monsters and gear, with their text keys. The numbers are those of the tables.</summary>
public static partial class Global
{
    /// <summary>Who fights: a character or a monster.</summary>
    public const int
        ETYPE_Char = 0,
        ETYPE_Mon = 1;

    /// <summary>Ranks of monsters. Every tenth stage has a middle boss, every hundredth a boss, and the last one of a world map the last boss.</summary>
    public const int
        MTYPE_Normal = 0,
        MTYPE_Middle = 1,
        MTYPE_Boss = 2,
        MTYPE_LastBoss = 3;

    public const int
        WTYPE_MONSTER = -1,
        WTYPE_SWORD = 0,
        WTYPE_GUN = 1,
        WTYPE_CANNON = 2;

    public static readonly string[] arStr_WType = ["type_sword", "type_gun", "type_cannon"];

    /// <summary>Roles, which decide the place in the party: tankers in front, healers at the back.</summary>
    public const int
        PTYPE_NONE = -1,
        PTYPE_FRONT = 0,
        PTYPE_MID = 1,
        PTYPE_BACK = 2;

    public static readonly string[] arStr_PType = ["type_tanker", "type_dealer", "type_healer"];

    /// <summary>Kinds of damage that a unit deals and resists.</summary>
    public const int
        CTYPE_NONE = -1,
        CTYPE_PHYSIC = 0,
        CTYPE_MAGIC = 1;

    public static readonly string[] arStr_CType = ["type_physic", "type_magic"];

    public const int
        ATYPE_NONE = 0,
        ATYPE_FIRE = 1,
        ATYPE_WATER = 2,
        ATYPE_EARTH = 3,
        ATYPE_WIND = 4;

    /// <summary>
    /// Text keys of a character's whole class, indexed by kind of damage, role and weapon. They consist of the first letters: "char_pts" is a physical
    /// tanker with a sword.
    /// </summary>
    public static readonly string[][][] arStr_CPWType =
    [
        [["char_pts", "char_ptg", "char_ptc"], ["char_pds", "char_pdg", "char_pdc"], ["char_phs", "char_phg", "char_phc"]],
        [["char_mts", "char_mtg", "char_mtc"], ["char_mds", "char_mdg", "char_mdc"], ["char_mhs", "char_mhg", "char_mhc"]],
    ];

    /// <summary>Present activity of a character.</summary>
    public const int
        CSTATE_Invalid = -1, // while a character moves from one list to another
        CSTATE_NONE = 0, // waiting
        CSTATE_Battle = 1,
        CSTATE_Quest = 2;

    /// <summary>Skills of a character: passive, active, and the one that a partner lends.</summary>
    public const int
        SKILL_NONE = -1,
        SKILL_PASV = 0,
        SKILL_ACTV = 1,
        SKILL_KANO = 2;

    public static readonly string[] arStrAbilName = ["abil1", "abil2", "abil3", "abil4", "abil5"];

    /// <summary>Kinds of gear. Each has a slot of its own.</summary>
    public const int
        GTYPE_WEAPON = 0,
        GTYPE_ARMOR = 1,
        GTYPE_NECKLACE = 2,
        GTYPE_RING = 3,
        GTYPE_EARING = 4;

    /// <summary>Kinds of equipment boxes by their content.</summary>
    public const int
        EBoxAll = 0,
        EBoxTank = 1,
        EBoxDeal = 2,
        EBoxHeal = 3,
        EBoxWeapon = 4,
        EBoxArmor = 5,
        EBoxNecklace = 6,
        EBoxRing = 7,
        EBoxEar = 8;

    static readonly string[] EBoxTexts = ["all", "tank", "deal", "heal", "weapon", "armor", "necklace", "ring", "ear"];

    public static readonly string[] arStrEBoxName = [.. EBoxTexts.Select(text => "ebox_" + text)];
    /// <summary>Text keys of the same names on two lines.</summary>
    public static readonly string[] arStrEBox2Name = [.. EBoxTexts.Select(text => "ebox2_" + text)];
}
