using Engine;

namespace Game;

/// <summary>
/// Uses the skills of units. Most take an effect from a pool, which applies damage, heals and the like at the cues of
/// its timeline. Some change units at once.
/// </summary>
public partial class BattleMgr
{
    /// <summary>Delays in seconds by which <see cref="StrikeEach"/> hits the opponents one after the other.</summary>
    static readonly float[] StrikeDelays = [0, 0.15f, 0.3f];

    readonly Node skillEffects = new() { Name = "Skills" };

    readonly Dictionary<string, SkillController[]> pools = [];

    /// <summary>Uses a skill. The caster has to check its conditions and cooldown.</summary>
    /// <param name="iskillindex">Row of the skill table.</param>
    public void UseSkill(int iskillindex, CasterValues caster)
    {
        var use = SkillUses.All.GetValueOrDefault(iskillindex);
        SkillValues values = new(use?.Row ?? iskillindex, caster.iskilllevel);
        SkillInUse skill = new(this, caster, values);
        if (iskillindex == Global.Actv_CollAt2)
            StrikeEach(use!, skill); // the only skill with an effect for each opponent
        else if (use != null)
            PlaySkill(use, skill, iskillindex);
        ApplyToUnits(iskillindex, skill);
        PlanSecondStep(iskillindex, skill);
    }

    /// <summary>Starts the effect of a skill. False when there is no target, or when all effects of its pool are in use.</summary>
    bool PlaySkill(SkillUse use, SkillInUse skill, int cause)
    {
        if (use.Targeting.Find(skill) is not { } aim)
            return false;
        var shotCount = use.ShotInterval > 0 ? Math.Max(1, skill.Values.I0) : 1; // each shot is an effect of its own
        var started = 0;
        foreach (var effect in PoolOf(use))
        {
            if (effect.bPlaying)
                continue;
            PresetValues(effect, use, skill, cause);
            // The last shot gets its effect first: if too few are free, the first shots are left out.
            var shot = shotCount - 1 - started;
            effect.PlaySkill(AttackOf(use, skill), aim, fdelay: shot * use.ShotInterval);
            started++;
            if (started == shotCount)
                break;
        }
        return started > 0;
    }

    /// <summary>Hits the opponents one after the other, first the one nearest to the middle of the field.</summary>
    void StrikeEach(SkillUse use, SkillInUse skill)
    {
        var maxHits = enemy.LivingCount; // a rule: the enemy's units are counted even if an enemy uses the skill, whose targets are heroes
        var targets = GetTargets(skill.Team, v3pos: default, maxHits);
        var hits = 0;
        foreach (var effect in PoolOf(use))
        {
            if (effect.bPlaying)
                continue;
            if (hits == targets.Length || targets[hits] < 0)
                return;
            PresetValues(effect, use, skill, cause: Global.Actv_CollAt2);
            var aim = SkillTargetings.AtFoe(skill, targets[hits]);
            effect.PlaySkill(AttackOf(use, skill), aim, StrikeDelays[hits % StrikeDelays.Length]);
            hits++;
        }
    }

    /// <summary>Stores the values of a skill in its effect, whose cues apply them later.</summary>
    static void PresetValues(SkillController effect, SkillUse use, SkillInUse skill, int cause)
    {
        effect.iSkillIndex = use.Cause ?? cause;
        foreach (var sideEffect in use.SideEffects)
            sideEffect.Preset(effect, skill);
    }

    /// <summary>The hit of a skill. Those that don't strike only need it to know their caster.</summary>
    static Attack AttackOf(SkillUse use, SkillInUse skill)
        => skill.Caster.Attack with { biDamage = use.Strikes ? skill.Power : 0, iCType = use.CType ?? skill.Caster.Attack.iCType };

    SkillController[] PoolOf(SkillUse use)
    {
        if (pools.TryGetValue(use.Pool, out var pool))
            return pool;
        pool = new SkillController[use.PoolSize];
        for (var i = 0; i < pool.Length; i++)
            pool[i] = skillEffects.Add(new SkillController(this, EffectBook.Skills, use.Pool));
        pools[use.Pool] = pool;
        return pool;
    }

    void PreloadSkills(SkillSet skills)
    {
        foreach (var skill in new[] { skills.Active, skills.Passive, skills.Partner ?? -1 })
            PreloadSkill(skill);
    }

    /// <summary>Loads the pictures of a skill and of the marks that it leaves on units. Otherwise its first use would wait for them.</summary>
    void PreloadSkill(int iskillindex)
    {
        if (SkillUses.All.TryGetValue(iskillindex, out var use))
        {
            PoolOf(use);
            Art?.PreloadEffect(EffectBook.Skills, use.Pool);
        }
        foreach (var mark in UnitMarks.NamesOf(iskillindex))
            Art?.PreloadEffect(EffectBook.Marks, mark);
    }

    /// <summary>Stops the effect that stays on the ground for two seconds after its hit. It would still be seen when the battle is over.</summary>
    void StopSkillLong()
    {
        if (pools.TryGetValue("ElectSonic", out var pool))
            foreach (var effect in pool)
                effect.StopSkill();
    }

    /// <summary>Stops all skills of the last battle, so that they can't act in the next one.</summary>
    void StopAllSkills()
    {
        foreach (var pool in pools.Values)
            foreach (var effect in pool)
                effect.StopSkill();
        CancelSecondSteps();
    }
}
