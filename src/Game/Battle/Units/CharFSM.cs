using System.Numerics;

namespace Game;

/// <summary>
/// A unit in battle, with all that its scene object needs. The battle makes each once, for one slot of a side, and dresses it
/// anew for every fight. This file holds what the others share.
/// </summary>
public sealed partial class CharFSM : FSMBase
{
    readonly BattleMgr battleMgr;
    public readonly int iTeam, iIndex;

    /// <summary>Its place in the table of characters, -1 for others.</summary>
    public int iCharIndex = -1;
    /// <summary>Size and rank of a monster, <see cref="Global.MTYPE_Normal"/> to <see cref="Global.MTYPE_LastBoss"/>.</summary>
    public int iMType { get; private set; }
    public int iCType, iAType, iPType = -1;
    public bool bChallange, bPvp, bMoveAllAxis = true, bSpawnObject, bSubInc = true;
    bool bDungeon, bEvDungeon;

    /// <summary>It fights; else its effects stand still, and nothing can hit it.</summary>
    bool bBattleNow;

    /// <summary>Follows the unit; the battle puts its object into the layer of the bars.</summary>
    public HpBar hpBar { get; }

    public CharFSM(BattleMgr battle, int team, int slot)
    {
        (battleMgr, iTeam, iIndex) = (battle, team, slot);
        hpBar = HpBar.Make(team);
        (actives, passives) = ([active, kanoActive], [passive, kanoPassive]);
        slots = [.. actives, .. passives];
        marks = new(this, battle);
        Add(trfRig);
        trfRig.Attach(animator);
        Add(trfHead);
        Attach(asAttack);
    }

    public void SetDungeon(bool bdg, bool bevdg) => (bDungeon, bEvDungeon) = (bdg, bevdg);

    /// <summary>On the field and alive. Asking lets a unit without health die.</summary>
    public bool Stands => Active && !IsDead();

    public override bool IsDead()
    {
        if (!bDead && !biBtlHp.IsZero && !biBtlHp.IsNegative)
            return false;
        if (!bDead)
            SetDead(false);
        return true;
    }

    /// <summary>It can be helped and hurt.</summary>
    bool Fights => bBattleNow && !IsDead();

    /// <summary>A friend outside the arena has the account's bonuses; all others bring their own along.</summary>
    bool HasAccount => iTeam == BattleMgr.TEAM_FRIENDLY && !bPvp;

    public Vector3 GetPosition() => WorldPosition;

    /// <summary>A blow of this unit, with an amount.</summary>
    Attack Blow(BigInteger damage) => new(iTeam, iIndex, iCType, iAType, iCriticalRate, fCriticalPow, fDefIgn, damage);

    /// <summary>A stat or an amount of damage times a rate. In the arena all of them have 64 bits and go through single precision.</summary>
    BigInteger Times(BigInteger amount, float rate)
        => bPvp ? (long)(rate * (float)BigInteger.ToInt64(amount)) : BigInteger.MultiplyFloat(amount, rate);

    /// <summary>Tells the screen of the mode how the unit is.</summary>
    void ReportHealth()
    {
        if (iTeam == BattleMgr.TEAM_FRIENDLY)
            battleMgr.UpdateCharItem(iIndex);
        else
            battleMgr.UpdateEnemyItem(iIndex);
    }
}
