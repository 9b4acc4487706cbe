using System.Numerics;

namespace Game;

/// <summary>
/// A blow on its way: who deals it, and all of the dealer that the target's defence has to meet. In the arena, where stats have
/// 64 bits, the amount fits into them.
/// </summary>
/// <param name="iTeam">The dealer's side; the blow goes to the other one.</param>
/// <param name="iIndex">The dealer's slot, -1 when no unit deals it.</param>
/// <param name="iCType">Kind of damage, for the affinity; -1 for none.</param>
/// <param name="iCrtRate">Chance of a critical hit in thousandths.</param>
/// <param name="fDefIgn">The share of the target's defence that counts, 1 for all of it.</param>
/// <param name="biDamage">Before the target's defence.</param>
public readonly record struct Attack(int iTeam, int iIndex, int iCType, int iAType, int iCrtRate, float fCrtPow, float fDefIgn, BigInteger biDamage);

/// <summary>A skill as it leaves its caster; a skill reads what it needs of it.</summary>
/// <param name="Attack">With the caster's full attack as its amount.</param>
/// <param name="iskilllevel">From 0.</param>
/// <param name="v3pos">Where it starts, mostly where the caster stands.</param>
/// <param name="itarget">The caster's target, -1 for none.</param>
/// <param name="faddpow">What the caster's bonuses add to the power.</param>
/// <param name="fmulpow">What its passive skills multiply the power with.</param>
public readonly record struct Cast(Attack Attack, int iskilllevel, Vector3 v3pos, int itarget = -1, float faddpow = 0, float fmulpow = 1);
