using Engine;

namespace Game;

/// <summary>
/// All that a slot's unit gets for a battle: art, weapon, types, skills and stats. Each mode has its own
/// records, from which the methods below build it.
/// </summary>
sealed record UnitSetup(string Path, int Weapon, int CType, int AType, int PType, SkillSet Skills, Action<CharFSM> SetStats)
{
    /// <summary>Index in the table of characters, -1 for any other unit.</summary>
    public int CharIndex { get; init; } = -1;

    /// <summary>Size and rank of a monster.</summary>
    public int MType { get; init; }

    public int QueueIndex { get; init; }

    /// <summary>The unit walks on all axes, not only along its lane. Those that shoot don't: heroes with guns, and monsters of the middle row.</summary>
    public bool MovesAllAxes { get; init; }

    /// <summary>The unit uses the large version of its art. Only the art of characters has one.</summary>
    public bool IsLarge { get; init; }

    /// <summary>Share of health that an earlier stage left, 0 or less if the unit died there. For a living unit <see cref="SetStats"/> applies it.</summary>
    public float Health { get; init; } = 1;

    public static UnitSetup Of(sCharData row) => new(
        row.Path, row.WType, row.CType, row.AType, row.PType, new(row.PassiveSkill, row.PasvLevel, row.ActiveSkill, row.ActvLevel) { Partner = row.KanoSkill },
        SetStats: unit => unit.SetCharInfo(
            row.BType, row.CurAtk, row.CurDef, row.CurHp, row.CrtRate, row.CrtPow, row.AvoidRate, row.DamDec, row.AtkTime, row.AtkRange, row.MoveSpd, row.AtkCnt))
    {
        CharIndex = DataMgr.CharIDToIndex(row.ID),
        QueueIndex = IsGunner(row.WType) ? 1 : 0, // gunners come in last
        MovesAllAxes = row.WType == Global.WTYPE_SWORD,
    };

    public static UnitSetup Of(sEnemyData row, BattleMode mode) => new(
        row.Path, Global.WTYPE_MONSTER, row.CType, row.AType, row.PType, new(row.PassiveSkill, PassiveLevel: 1, row.ActiveSkill, ActiveLevel: 1),
        SetStats: unit => ApplyStats(unit, row, GameRandom.Range(row.AtkRangeMin, row.AtkRangeMax)))
    {
        MType = row.MType,
        QueueIndex = QueueOf(row, mode),
        MovesAllAxes = row.PType != Global.PTYPE_MID,
        IsLarge = row.MType > Global.MTYPE_Normal && DataMgr.IsCharacterAnim(row.Path),
    };

    static int QueueOf(sEnemyData row, BattleMode mode)
    {
        if (mode == BattleMode.Stage)
            return row.MType;
        return row.PType is Global.PTYPE_MID or Global.PTYPE_BACK ? 1 : 0;
    }

    /// <summary>
    /// A unit of either side in the special dungeon. Health carries over from battle to battle, cooldowns only where <see cref="BattleMgr.KeepsCooldowns"/>
    /// says so.
    /// </summary>
    public static UnitSetup OfSpecial(sEnemyData row, bool isFriend, bool isBoss)
    {
        var isHero = isFriend || row.StageType == Global.ETYPE_Char;
        // MType is the weapon of a party member, but the rank of an enemy. For an enemy hero the rank also serves as the weapon: 0 is a sword, and 2, the
        // rank of a boss, a cannon. A monster has no weapon: its rank only chooses the stand-in for missing art.
        var weaponOrRank = row.MType;
        var isEnemyBoss = isBoss && !isFriend;
        return new(
            row.Path, weaponOrRank, row.CType, row.AType, row.PType,
            new(row.PassiveSkill, PassiveLevel: 1, row.ActiveSkill, ActiveLevel: 1) { Partner = row.KanoSkill, CooldownsLeft = (row.iActiveTime, row.iKanoTime) },
            SetStats: unit =>
            {
                ApplyStats(unit, row, row.AtkRangeMin); // other modes draw the range between min and max
                unit.SetCharHpForce(row.fCurHp);
            })
        {
            CharIndex = isFriend ? DataMgr.CharIDToIndex(row.ID) : -1,
            MType = isEnemyBoss ? Global.MTYPE_Boss : Global.MTYPE_Normal, // unlike row.MType always a rank
            QueueIndex = isHero && IsGunner(weaponOrRank) ? 1 : 0,
            MovesAllAxes = isHero ? weaponOrRank == Global.WTYPE_SWORD : row.PType != Global.PTYPE_MID,
            IsLarge = isEnemyBoss && DataMgr.IsCharacterAnim(row.Path),
            Health = row.fCurHp,
        };
    }

    /// <summary>
    /// A character of the arena. Art, types and base values come from the table, levels and bonuses from
    /// the saved record. Null for an empty place.
    /// </summary>
    public static UnitSetup? OfArena(sBattleCharInfo record)
    {
        var icharindex = DataMgr.CharIDToIndex(record.ID);
        if (icharindex < 0)
            return null;
        var row = DataMgr.charDataList[icharindex];
        return Of(row) with
        {
            Skills = new(row.PassiveSkill, record.PasvLevel, row.ActiveSkill, record.ActvLevel)
            {
                Partner = row.KanoSkill,
                PartnerLevel = record.KanoLevel,
                CooldownBonus = record.SRTime,
            },
            SetStats = unit => unit.SetCharInfoPvp(
                row.BType, row.AtkCnt, record.CurAtk, record.CurDef, record.CurHp,
                row.AvoidRate, row.CrtRate, row.CrtPow, row.DamDec, row.AtkRange, row.AtkTime, row.MoveSpd,
                iavdrateadd: record.AvdRate, icrtrateadd: record.CrtRate, fcrtpowadd: record.CrtPow, fdamdecadd: record.DamDec,
                fatkrangeadd: record.Range, fatktimeadd: record.Spd, fmovespdadd: record.Mov, fdefignadd: record.DefIgn, facpowadd: record.AcPow),
        };
    }

    static void ApplyStats(CharFSM unit, sEnemyData row, float range) => unit.SetCharInfo(
        row.BType, row.CurAtk, row.CurDef, row.CurHp, row.CrtRate, row.CrtPow, row.AvoidRate, row.DamDec, row.AtkTime, range, row.MoveSpd, row.AtkCnt);

    static bool IsGunner(int wtype) => wtype is Global.WTYPE_GUN or Global.WTYPE_CANNON;
}

/// <summary>The skills of a unit, as rows of the skill table. A row that the table doesn't have counts as no skill.</summary>
readonly record struct SkillSet(int Passive, int PassiveLevel, int Active, int ActiveLevel)
{
    public static readonly SkillSet None = new(Passive: -1, PassiveLevel: 0, Active: -1, ActiveLevel: 0);

    /// <summary>Row of the partner skill, which counts only while the character is one of the player's partners. Null for units that have none.</summary>
    public int? Partner { get; init; }

    /// <summary>Level of the partner skill from 1, 0 if it doesn't count. Outside the arena, heroes get theirs only when they come onto the field.</summary>
    public int PartnerLevel { get; init; }

    /// <summary>Seconds left of the cooldowns of the active skill and the partner skill, when the unit comes from another stage.</summary>
    public (int Active, int Partner)? CooldownsLeft { get; init; }

    /// <summary>Bonus on the speed of cooldowns: their lengths are divided by 1 + this.</summary>
    public float CooldownBonus { get; init; }

    public void ApplyTo(CharFSM unit)
    {
        var (passive, active) = (SkillOrNone(Passive), SkillOrNone(Active));
        var activeLeft = CooldownLeftOf(active, CooldownsLeft?.Active);
        unit.SetSkill(passive, PassiveLevel, CooldownOf(passive), active, ActiveLevel, CooldownOf(active), activeLeft, CooldownBonus);

        if (Partner == null)
        {
            // Without a skill both slots for the partner skill become empty, whatever the type.
            unit.SetKanoSkill(Global.SKILL_PASV, iskillindex: -1, iskilllevel: -1, fskillreuse: -1);
            return;
        }
        var partner = SkillOrNone(Partner.Value);
        var type = partner >= 0 ? DataMgr.skillDataList[partner].Type : -1;
        var partnerLeft = CooldownLeftOf(partner, CooldownsLeft?.Partner);
        unit.SetKanoSkill(type, partner, PartnerLevel, CooldownOf(partner), partnerLeft);
    }

    static int SkillOrNone(int skill) => skill < DataMgr.skillDataList?.Length ? skill : -1;

    static float CooldownOf(int skill) => skill >= 0 ? DataMgr.skillDataList[skill].ReuseTime : 0;

    /// <summary>
    /// Seconds left of a skill's cooldown, or its whole length if none were saved (-1). A rule: a skill that was ready (0) also has to wait for the whole
    /// length again.
    /// </summary>
    /// <param name="seconds">The saved number. Null if the unit doesn't come from another stage.</param>
    static int? CooldownLeftOf(int skill, int? seconds)
    {
        if (seconds == null)
            return null;
        return skill >= 0 && seconds > 0 ? seconds : (int)CooldownOf(skill);
    }
}
