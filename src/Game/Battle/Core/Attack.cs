using System.Numerics;

namespace Game;

/// <summary>A hit by a unit: the attacker, and those of its stats that the damage formula needs. In the arena all values fit into 64 bits.</summary>
/// <param name="iTeam">The attacker's side. The target belongs to the other one.</param>
/// <param name="iIndex">The attacker's slot, -1 when no unit deals the damage.</param>
/// <param name="iCType">Kind of damage, for the affinity; -1 for none.</param>
/// <param name="iAType">Element, for the affinity.</param>
/// <param name="iCrtRate">Chance of a critical hit in thousandths.</param>
/// <param name="fCrtPow">Factor of the damage of a critical hit.</param>
/// <param name="fDefIgn">The share of the target's defence that counts, 1 for all of it.</param>
/// <param name="biDamage">Damage before the target's defence.</param>
public readonly record struct Attack(int iTeam, int iIndex, int iCType, int iAType, int iCrtRate, float fCrtPow, float fDefIgn, BigInteger biDamage)
{
    /// <summary>A hit that has no affinity and is never critical.</summary>
    public static Attack Neutral(int iteam, int iindex, BigInteger bidamage, float defenceShare)
        => new(iteam, iindex, Global.CTYPE_NONE, Global.ATYPE_NONE, iCrtRate: 0, fCrtPow: 1, defenceShare, bidamage);
}

/// <summary>The values that a skill gets from its caster. Each skill reads only those that it needs.</summary>
/// <param name="Attack">A hit by the caster, with its full attack as the damage.</param>
/// <param name="iskilllevel">Level of the skill, counted from 0.</param>
/// <param name="v3pos">Where the skill starts, mostly the caster's position.</param>
/// <param name="itarget">Slot of the caster's target, -1 for none.</param>
/// <param name="faddpow">What the caster's bonuses add to the power.</param>
/// <param name="fmulpow">Factor of the power from the caster's passive skills. It is 1 for all skills but <see cref="Global.Pasv_SearchDestroyEX"/>.</param>
public readonly record struct CasterValues(Attack Attack, int iskilllevel, Vector3 v3pos, int itarget = -1, float faddpow = 0, float fmulpow = 1);
