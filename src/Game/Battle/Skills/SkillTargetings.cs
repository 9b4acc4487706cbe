using System.Numerics;
using Reach = Game.Global.eSkillRangeType;

namespace Game;

/// <summary>The ways in which skills find their position and targets.</summary>
static class SkillTargetings
{
    /// <summary>Range of <see cref="Global.Actv_LavaErupt"/>.</summary>
    const float LavaRange = 5;

    /// <summary>Highest rank of monster that can be chosen: any, or at most the middle one.</summary>
    const int AnyRank = Global.MTYPE_LastBoss, MiddleRank = Global.MTYPE_Middle;

    public static readonly SkillTargeting
        AtTarget = new(cast => AtFoe(cast, cast.Cast.itarget), Reach.Single, Reach.Range),
        ToTarget = new(cast => AtFoe(cast, cast.Cast.itarget) with { v3from = DrawnPosition(cast) }, Reach.Single, Reach.Range) { Flies = true },
        OverTarget = new(cast => new(cast.Target with { Y = 0.33f }), Reach.Range),
        AtCaster = new(cast => new(cast.Cast.v3pos) { aside = cast.Aside }, Reach.Range),
        AtNearest = new(cast => AtFoe(cast, cast.Battle.GetTarget(cast.Team, cast.Cast.v3pos)), Reach.Single, Reach.Range),
        AtWeakest = new(cast => AtFoe(cast, cast.Battle.GetEnemyLowHp(cast.Team)), Reach.Single, Reach.Range),
        AtWeakestFriend = new(cast => new(cast.Battle.Own(cast.Team).arChar[cast.Battle.GetTeamLowHp(cast.Team)]), Reach.Single, Reach.Range),
        AtAnybody = new(cast => AtRandom(cast, AnyRank), Reach.Single, Reach.Range),
        AtAnyMonster = new(cast => AtRandom(cast, MiddleRank), Reach.Single, Reach.Range),
        ToAnybody = new(cast => AtRandom(cast, AnyRank) is { } aim ? Several(cast, [aim.itarget]) : null, Reach.Count) { Count = 1 },
        AtFrontOfField = new(cast => new(cast.Cast.v3pos with { Y = 0, Z = 0 }) { aside = cast.Aside }, Reach.Range),

        AtThree = new(cast => Several(cast, cast.Battle.GetTargets(cast.Team, cast.Cast.v3pos, 3)), Reach.Count) { Count = 3 },
        AtFour = new(cast => Several(cast, cast.Battle.GetTargets(cast.Team, cast.Cast.v3pos, 4)), Reach.Count) { Count = 4 },
        AtFiveNear = new(cast => Several(cast, cast.Battle.GetTargets(cast.Team, cast.Cast.v3pos, 5, DataMgr.CalcAtkRange(LavaRange))), Reach.Count) { Count = 5 },
        AtEight = new(cast => Several(cast, cast.Battle.GetTargets(cast.Team, cast.Cast.v3pos, 8)), Reach.Count) { Count = 8 },
        AtMany = new(Many, Reach.Count),
        FromRacket = new(cast => Many(cast) is { } aim ? Thrown(cast, aim, new(0.078f, 0.145f, 0)) : null, Reach.Count) { Flies = true },
        FromHand = new(cast => Many(cast) is { } aim ? Thrown(cast, aim, new(0.196f, 0.008f, 0)) : null, Reach.Count) { Flies = true },

        // For the operator's skills: at the front of his side, from there to the enemy's base, and where the fighting is.
        AtFront = new(cast => new(Front(cast)), Reach.Range, Reach.All),
        FromFront = new(cast => new(cast.Target) { v3from = Front(cast) }, Reach.Range, Reach.All) { Flies = true },
        AtFight = new(cast => new(cast.Battle.FightPosition), Reach.Range),

        // Above the position where dead units come back.
        AtReturn = new(cast => cast.Battle.bBattle ? new(new Vector3(cast.Battle.GetRevivePosX(cast.Team), 0.27f, -0.3f)) : null, Reach.Range);

    public static SkillAim AtFoe(SkillCast cast, int slot)
    {
        SkillAim aim = new(cast.Battle.GetTargetPos(cast.Team, slot), slot);
        if (cast.Battle.Foes(cast.Team).UnitAt(slot) is not { } foe)
            return aim;
        return aim with { size = SkillAim.SizeOn(foe), aside = foe.Aside };
    }

    /// <summary>Position at which the caster is drawn.</summary>
    static Vector3 DrawnPosition(SkillCast cast) => cast.Cast.v3pos + new Vector3(cast.Aside, 0, 0);

    static SkillAim? AtRandom(SkillCast cast, int highestRank)
    {
        var slot = cast.Battle.GetTargetRandom(cast.Team, bspawn: true, highestRank);
        return slot >= 0 ? AtFoe(cast, slot) : null;
    }

    /// <summary>Aims at the nearest opponents. Their number is in the skill's row.</summary>
    static SkillAim? Many(SkillCast cast)
    {
        var count = cast.Values.I0;
        if (count <= 0)
            return null;
        var slots = cast.Battle.GetTargets(cast.Team, cast.Cast.v3pos, count);
        return slots[0] >= 0 ? Several(cast, slots) : null;
    }

    /// <summary>Places the effect at the caster and marks each target. If there are fewer, the first one is marked again.</summary>
    static SkillAim Several(SkillCast cast, int[] slots) => new(cast.Cast.v3pos)
    {
        aside = cast.Aside,
        targets = slots,
        arv3targetpos = Array.ConvertAll(slots, slot => DrawnPositionOf(AtFoe(cast, slot >= 0 ? slot : slots[0]))),
    };

    static Vector3 DrawnPositionOf(SkillAim aim) => aim.v3to with { X = aim.v3to.X + aim.aside };

    /// <summary>Throws the effect from the caster's hand to the nearest target. The hand is to the right of the caster on both sides.</summary>
    static SkillAim Thrown(SkillCast cast, SkillAim aim, Vector3 hand)
        => aim with { v3from = DrawnPosition(cast) + hand, v3to = aim.arv3targetpos[0], aside = 0 };

    static Vector3 Front(SkillCast cast) => cast.Battle.GetFrontestTeamPos(cast.Team) with { Y = 0 };
}
