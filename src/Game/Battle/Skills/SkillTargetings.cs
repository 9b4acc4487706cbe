using System.Numerics;
using Reach = Game.Global.eSkillRangeType;

namespace Game;

/// <summary>
/// The ways in which skills find their position and targets. With To... and From... the effect flies. With Mark... it stays at the caster and marks its
/// targets from there. With the others it plays where it hits.
/// </summary>
static class SkillTargetings
{
    const float LavaRange = 5;

    const int AnyRank = Global.MTYPE_LastBoss, MiddleRank = Global.MTYPE_Middle;

    /// <summary>Y position of the cloud over the target of <see cref="Global.Actv_LightningTofu"/>.</summary>
    const float CloudHeight = 0.33f;

    /// <summary>Y position of the light of <see cref="Global.Pasv_WonderReturn"/>, above the place where the unit comes back.</summary>
    const float LightHeight = 0.27f;

    public static readonly SkillTargeting
        AtTarget = new(skill => AtFoe(skill, skill.Caster.itarget), Reach.Single, Reach.Range),
        ToTarget = new(skill => AtFoe(skill, skill.Caster.itarget) with { v3from = DrawnCasterPosition(skill) }, Reach.Single, Reach.Range) { Flies = true },
        OverTarget = new(skill => new(skill.TargetPosition with { Y = CloudHeight }), Reach.Range),
        AtCaster = new(skill => new(skill.Caster.v3pos) { offsetX = skill.CasterOffsetX }, Reach.Range),
        AtNearest = new(skill => AtFoe(skill, skill.Battle.GetTarget(skill.Team, skill.Caster.v3pos)), Reach.Single, Reach.Range),
        AtWeakest = new(skill => AtFoe(skill, skill.Battle.GetEnemyLowHp(skill.Team)), Reach.Single, Reach.Range),
        AtWeakestFriend = new(skill => new(skill.Battle.SideOf(skill.Team).Slots[skill.Battle.GetTeamLowHp(skill.Team)]), Reach.Single, Reach.Range),
        AtAnybody = new(skill => AtRandom(skill, AnyRank), Reach.Single, Reach.Range),
        AtAnyButBoss = new(skill => AtRandom(skill, MiddleRank), Reach.Single, Reach.Range),
        MarkAnybody = new(MarkRandom, Reach.Count) { Count = 1 },
        InMiddleLane = new(skill => new(skill.Caster.v3pos with { Y = 0, Z = 0 }) { offsetX = skill.CasterOffsetX }, Reach.Range),
        AtReturn = new(OverRevivePlace, Reach.Range),

        MarkThree = new(skill => MarkNearestFoes(skill, 3), Reach.Count) { Count = 3 },
        MarkFour = new(skill => MarkNearestFoes(skill, 4), Reach.Count) { Count = 4 },
        MarkFiveNear = new(MarkFiveInRange, Reach.Count) { Count = 5 },
        MarkEight = new(skill => MarkNearestFoes(skill, 8), Reach.Count) { Count = 8 },
        MarkMany = new(MarkManyFoes, Reach.Count),
        FromRacket = new(skill => ThrownAtFoes(skill, hand: new(0.078f, 0.145f, 0)), Reach.Count) { Flies = true },
        FromHand = new(skill => ThrownAtFoes(skill, hand: new(0.196f, 0.008f, 0)), Reach.Count) { Flies = true },

        // For the operator's skills, which have no target: at the front of his side, from there to the enemy's base, and where the fighting is.
        AtFront = new(skill => new(Front(skill)), Reach.Range, Reach.All),
        FromFront = new(skill => new(skill.TargetPosition) { v3from = Front(skill) }, Reach.Range, Reach.All) { Flies = true },
        AtFight = new(skill => new(skill.Battle.FightPosition), Reach.Range);

    public static SkillAim AtFoe(SkillInUse skill, int slot)
    {
        SkillAim aim = new(skill.Battle.GetTargetPos(skill.Team, slot), slot);
        var foe = skill.Battle.Foes(skill.Team).UnitAt(slot);
        if (foe == null)
            return aim;
        return aim with { size = SkillAim.SizeOn(foe), offsetX = foe.OffsetX };
    }

    static Vector3 DrawnCasterPosition(SkillInUse skill) => skill.Caster.v3pos + new Vector3(skill.CasterOffsetX, 0, 0);

    static SkillAim? AtRandom(SkillInUse skill, int highestRank)
    {
        var slot = skill.Battle.GetTargetRandom(skill.Team, bspawn: true, highestRank);
        return slot >= 0 ? AtFoe(skill, slot) : null;
    }

    static SkillAim? MarkRandom(SkillInUse skill)
    {
        return AtRandom(skill, AnyRank) is { } aim ? MarkEach(skill, [aim.itarget]) : null;
    }

    static SkillAim? OverRevivePlace(SkillInUse skill)
    {
        if (!skill.Battle.bBattle)
            return null; // after the battle nobody comes back
        return new(new Vector3(skill.Battle.GetRevivePosX(skill.Team), LightHeight, 0));
    }

    static SkillAim? MarkFiveInRange(SkillInUse skill)
    {
        var range = DataMgr.CalcAtkRange(LavaRange);
        return MarkEach(skill, skill.Battle.GetTargets(skill.Team, skill.Caster.v3pos, icnt: 5, range));
    }

    static SkillAim MarkNearestFoes(SkillInUse skill, int count) => MarkEach(skill, skill.Battle.GetTargets(skill.Team, skill.Caster.v3pos, count));

    static SkillAim? MarkManyFoes(SkillInUse skill)
    {
        var count = skill.Values.I0;
        if (count <= 0)
            return null;
        var slots = skill.Battle.GetTargets(skill.Team, skill.Caster.v3pos, count);
        return slots[0] >= 0 ? MarkEach(skill, slots) : null;
    }

    /// <summary>Places the effect at the caster and marks each target. If there are fewer, the first one is marked again.</summary>
    static SkillAim MarkEach(SkillInUse skill, int[] slots)
    {
        var marked = Array.ConvertAll(slots, slot => slot >= 0 ? slot : slots[0]);
        return new(skill.Caster.v3pos)
        {
            offsetX = skill.CasterOffsetX,
            targets = slots,
            arv3targetpos = Array.ConvertAll(marked, slot => DrawnPositionOf(AtFoe(skill, slot))),
        };
    }

    static Vector3 DrawnPositionOf(SkillAim aim) => aim.v3to with { X = aim.v3to.X + aim.offsetX };

    /// <param name="hand">Offset from the caster: to the right, also for an enemy, who looks to the left.</param>
    static SkillAim? ThrownAtFoes(SkillInUse skill, Vector3 hand)
    {
        return MarkManyFoes(skill) is { } aim
            ? aim with { v3from = DrawnCasterPosition(skill) + hand, v3to = aim.arv3targetpos[0], offsetX = 0 } // these positions include the offsets
            : null;
    }

    static Vector3 Front(SkillInUse skill) => skill.Battle.GetFrontestTeamPos(skill.Team) with { Y = 0 };
}
