using System.Numerics;

namespace Game;

readonly record struct SkillInUse(BattleMgr Battle, CasterValues Caster, SkillValues Values)
{
    public int Team => Caster.Attack.iTeam;

    /// <summary>The damage of the skill.</summary>
    public BigInteger Power => AttackTimes((Values.F0 + Caster.faddpow) * Caster.fmulpow);

    public BigInteger AttackTimes(float rate) => BigInteger.MultiplyFloat(Caster.Attack.biDamage, rate);

    /// <summary>Position of the caster's target. Without a target, that of the opposing base.</summary>
    public Vector3 TargetPosition => Battle.GetTargetPos(Team, Caster.itarget);

    /// <summary>X offset at which the caster is drawn.</summary>
    public float CasterOffsetX => Battle.SideOf(Team).UnitAt(Caster.Attack.iIndex)?.OffsetX ?? 0;
}

/// <summary>How a skill finds its position and its targets.</summary>
/// <param name="Find">Returns null when there is no target.</param>
/// <param name="Ranges">The ranges that the skill's effect may have.</param>
sealed record SkillTargeting(Func<SkillInUse, SkillAim?> Find, params Global.eSkillRangeType[] Ranges)
{
    /// <summary>The effect flies there from the caster.</summary>
    public bool Flies { get; init; }

    /// <summary>Number of targets that the effect has to mark; 0 if it marks none, or if the skill's row decides.</summary>
    public int Count { get; init; }
}

/// <summary>Something that a skill does besides its direct damage, such as a buff, a state or a heal.</summary>
/// <param name="Preset">Stores its values in the effect.</param>
/// <param name="Cues">Names of the cues that apply it.</param>
sealed record SkillSideEffect(Action<SkillController, SkillInUse> Preset, params string[] Cues)
{
    /// <summary>The states that the effect may have for it. Empty if it is no state.</summary>
    public Global.eSkillSubEfcType[] States { get; init; } = [];
}

/// <summary>How a skill is used: with which effect, on whom, and with which values.</summary>
/// <param name="Pool">Name of the effect and of its pool.</param>
sealed record SkillUse(string Pool, SkillTargeting Targeting, params SkillSideEffect[] SideEffects)
{
    /// <summary>The skill deals direct damage.</summary>
    public bool Strikes { get; init; } = true;

    /// <summary>The row of the skill table with its values, if that isn't its own.</summary>
    public int? Row { get; init; }

    /// <summary>The skill that counts as the cause of its buffs and states, if that isn't itself. It decides which marks the units show.</summary>
    public int? Cause { get; init; }

    /// <summary>Kind of its damage, if that isn't the caster's.</summary>
    public int? CType { get; init; }

    /// <summary>Seconds between its shots, 0 for a single one. Their number is in the skill's row.</summary>
    public float ShotInterval { get; init; }

    /// <summary>Number of effects in its pool. Both sides share them, and a skill that finds none free is lost.</summary>
    public int PoolSize { get; init; } = 8;
}
