using System.Numerics;

namespace Game;

/// <summary>
/// A unit in battle. The battle creates one for each slot of a side and prepares it anew for every fight. This file holds what the other
/// parts share. In names, Actv and Pasv stand for active and passive skills, and Kano for the skill that the unit has as the player's partner.
/// </summary>
public sealed partial class CharFSM : FSMBase
{
    /// <summary>Given as the skill that causes a change, if the change shows no mark on the unit.</summary>
    internal const int NoMark = -1;

    readonly BattleMgr battleMgr;

    public readonly int iTeam;

    /// <summary>The unit's slot.</summary>
    public readonly int iIndex;

    /// <summary>Index in the table of characters, -1 for all others.</summary>
    public int iCharIndex = -1;

    /// <summary>Size and rank of a monster, <see cref="Global.MTYPE_Normal"/> to <see cref="Global.MTYPE_LastBoss"/>.</summary>
    public int iMType { get; private set; }

    /// <summary>Kind of its damage, one of <c>Global.CTYPE_...</c>.</summary>
    public int iCType;

    /// <summary>Element, one of <c>Global.ATYPE_...</c>.</summary>
    public int iAType;

    /// <summary>Role in the party, one of <c>Global.PTYPE_...</c>.</summary>
    public int iPType = -1;

    public bool bChallange, bPvp;

    /// <summary>The unit also walks to other lanes, not only along its own.</summary>
    public bool bMoveAllAxis = true;

    /// <summary>The unit is a base.</summary>
    public bool bSpawnObject;

    /// <summary>Bonuses change the unit's stats. They don't change those of a base.</summary>
    public bool bSubInc = true;

    /// <summary>The unit fights in a dungeon of any kind, or in that of an event.</summary>
    bool bDungeon, bEvDungeon;

    /// <summary>The unit takes part in the fight. Otherwise its effects stand still, and nothing can hit it.</summary>
    bool bBattleNow;

    /// <summary>The health bar. The battle puts its node into the layer of all bars.</summary>
    public HpBar hpBar { get; }

    public CharFSM(BattleMgr battle, int team, int slot)
    {
        battleMgr = battle;
        iTeam = team;
        iIndex = slot;
        hpBar = HpBar.Make(team);
        actives = [ownActive, kanoActive];
        passives = [ownPassive, kanoPassive];
        slots = [.. actives, .. passives];
        marks = new(this, battle);
        Add(trfRig);
        trfRig.Attach(animator);
        Add(head);
        Attach(asAttack);
    }

    public void SetDungeon(bool bdg, bool bevdg) => (bDungeon, bEvDungeon) = (bdg, bevdg);

    /// <summary>On the field and alive. Reading this kills a unit that has no health left, see <see cref="IsDead"/>.</summary>
    public bool IsOnField => Active && !IsDead();

    /// <summary>On the field and not dying. Has no side effect, unlike <see cref="IsOnField"/>, so drawing can use it.</summary>
    public bool IsStanding => Active && state != eState.Die;

    /// <summary>
    /// Side effect: a unit that has no health left dies here, with all that its death sets off. Hits kill at once, so this only happens to a unit
    /// whose last bit of health became 0 when it was recalculated.
    /// </summary>
    public override bool IsDead()
    {
        if (bDead)
            return true;
        var hasNoHealth = biBtlHp.IsZero || biBtlHp.IsNegative;
        if (hasNoHealth)
            SetDead(bforce: false);
        return hasNoHealth;
    }

    bool IsFighting => bBattleNow && !IsDead();

    /// <summary>The account's bonuses count for friendly units outside the arena. All others have their own.</summary>
    bool UsesAccountBonuses => iTeam == BattleMgr.TEAM_FRIENDLY && !bPvp;

    public Vector3 GetPosition() => WorldPosition;

    Attack AttackWith(BigInteger damage) => new(iTeam, iIndex, iCType, iAType, iCriticalRate, fCriticalPow, fDefIgn, damage);

    /// <summary>Multiplies a stat or damage by a rate. In the arena they have 64 bits, and the result is calculated in single precision.</summary>
    BigInteger Times(BigInteger amount, float rate)
        => bPvp ? (long)(rate * (float)BigInteger.ToInt64(amount)) : BigInteger.MultiplyFloat(amount, rate);

    void ReportHealth()
    {
        if (iTeam == BattleMgr.TEAM_FRIENDLY)
            battleMgr.UpdateCharItem(iIndex);
        else
            battleMgr.UpdateEnemyItem(iIndex);
    }
}
