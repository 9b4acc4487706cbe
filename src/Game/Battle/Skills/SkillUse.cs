using System.Numerics;

namespace Game;

/// <summary>A skill that is being used.</summary>
readonly record struct SkillCast(BattleMgr Battle, Cast Cast, SkillValues Row)
{
    public int Team => Cast.Attack.iTeam;

    /// <summary>The caster's full attack, and what the skill makes of it.</summary>
    public BigInteger Attack => Cast.Attack.biDamage;
    public BigInteger Power => Times((Row.F0 + Cast.faddpow) * Cast.fmulpow);

    public BigInteger Times(float rate) => BigInteger.MultiplyFloat(Attack, rate);

    public Vector3 Target => Battle.GetTargetPos(Team, Cast.itarget);

    /// <summary>How far the caster is drawn beside its place.</summary>
    public float Aside => Battle.Own(Team) is var own && own.Has(Cast.Attack.iIndex) ? own.arChar[Cast.Attack.iIndex].Aside : 0;
}

/// <summary>How a skill finds its place and its targets.</summary>
/// <param name="Find">Nothing when there is nobody to use it on.</param>
/// <param name="Ranges">The ranges that an effect can have for it.</param>
sealed record SkillWay(Func<SkillCast, SkillAim?> Find, params Global.eSkillRangeType[] Ranges)
{
    /// <summary>The effect flies there from the caster.</summary>
    public bool Flies { get; init; }

    /// <summary>How many targets the effect marks; 0 when the skill's row says that.</summary>
    public int Count { get; init; }
}

/// <summary>What a skill brings besides its blow.</summary>
/// <param name="Preset">Gives it to the effect.</param>
/// <param name="Events">The cues that hand it out.</param>
sealed record SkillGift(Action<SkillController, SkillCast> Preset, params string[] Events)
{
    /// <summary>The states that fit it, if it is one.</summary>
    public Global.eSkillSubEfcType[] States { get; init; } = [];
}

/// <summary>How a skill goes out into the battle.</summary>
/// <param name="Pool">The name of its effect.</param>
sealed record SkillUse(string Pool, SkillWay Way, params SkillGift[] Gifts)
{
    /// <summary>It brings a blow of its own.</summary>
    public bool Strikes { get; init; } = true;

    /// <summary>The row that it is told by, if that isn't its own.</summary>
    public int? Row { get; init; }

    /// <summary>The skill that all it does is put down to, if that isn't itself.</summary>
    public int? Source { get; init; }

    /// <summary>The kind of its damage, if that isn't the caster's.</summary>
    public int? CType { get; init; }

    /// <summary>Seconds between its shots, which its row counts.</summary>
    public float Volley { get; init; }

    /// <summary>Effects in its pool. Both sides share them, and a skill that gets none is lost.</summary>
    public int Size { get; init; } = 8;
}
