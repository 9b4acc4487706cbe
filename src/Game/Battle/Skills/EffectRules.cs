using Engine;

namespace Game;

/// <summary>
/// Checks that effects and skills fit together. A value of a skill that no cue applies does nothing, and an effect that
/// never stops is lost for the whole scene.
/// </summary>
public static class EffectRules
{
    const string Stop = "StopSkill";

    static readonly string[] CuesWithoutValue = ["PlaySkillSound", "ShakeCamera", Stop];

    /// <summary>For each cue the entry of <see cref="EffectData.Kinds"/> that says which buff, state or damage it applies.</summary>
    static readonly Dictionary<string, string> EntryOf = new()
    {
        ["SetBuff1"] = "buffType1",
        ["SetBuff2"] = "buffType2",
        ["SetSubEfc1"] = "subEfcType1",
        ["SetSubEfc2"] = "subEfcType2",
        ["SetSubdamage"] = "skillSubDamType",
        ["SetSubdamageBtwHp"] = "skillSubDamType",
    };

    public static IEnumerable<string> Faults(EffectData[] skills, EffectData[] marks) =>
    [
        .. FaultsOfSet(skills, wanted: SkillUses.All.Values.Select(use => use.Pool), FaultsOfSkill),
        .. FaultsOfSet(marks, wanted: UnitMarks.All.Select(mark => mark.Name), FaultsOfMark),
    ];

    /// <summary>Checks that a set has exactly the effects with the names in <paramref name="wanted"/>, and then each effect.</summary>
    static IEnumerable<string> FaultsOfSet(EffectData[] effects, IEnumerable<string> wanted, Func<EffectData, IEnumerable<string>> faults)
    {
        var names = wanted.ToHashSet();
        foreach (var name in names.Except(effects.Select(effect => effect.Name)))
            yield return $"{name}: missing";
        foreach (var effect in effects)
        {
            var found = names.Contains(effect.Name) ? faults(effect) : ["nobody uses it"];
            foreach (var fault in found)
                yield return $"{effect.Name}: {fault}";
        }
    }

    static IEnumerable<string> FaultsOfSkill(EffectData effect)
    {
        var skills = SkillUses.All.Values.Where(use => use.Pool == effect.Name); // skills can share an effect
        foreach (var use in skills)
        {
            var targeting = use.Targeting;
            string[] cues = [.. use.SideEffects.SelectMany(sideEffect => sideEffect.Cues)];
            var range = (Global.eSkillRangeType)effect.Kinds["skillRangeType"];
            if (cues.Length > 0 || use.Strikes)
            {
                if (!targeting.Ranges.Contains(range))
                    yield return $"reaches {range}, not {string.Join(" or ", targeting.Ranges)}";
                if (range == Global.eSkillRangeType.Range && effect.Box.Length != 4)
                    yield return "has no box to reach into";
            }
            var flies = effect.Fly is not null;
            if (targeting.Flies != flies)
                yield return targeting.Flies ? "must fly from the caster" : "gets no start to fly from";
            if (effect.MaxTargets < targeting.Count)
                yield return $"marks {effect.MaxTargets} of {targeting.Count} targets";
            foreach (var sideEffect in use.SideEffects.Where(sideEffect => sideEffect.States.Length > 0))
            {
                var cue = sideEffect.Cues.Single(); // each state has its own cue
                var state = (Global.eSkillSubEfcType)effect.Kinds[EntryOf[cue]];
                if (!sideEffect.States.Contains(state))
                    yield return $"{cue} must bring {string.Join(" or ", sideEffect.States)}";
            }
            foreach (var fault in FaultsOfTimeline(effect, use.Strikes ? [.. cues, "SetDamage"] : cues))
                yield return fault;
        }
    }

    /// <summary>Two marks deal damage or change stats. All others only show something.</summary>
    static IEnumerable<string> FaultsOfMark(EffectData effect)
    {
        var mustLast = UnitMarks.All.Any(mark => mark.Name == effect.Name && mark.Lasts);
        if (effect.Lasts != mustLast)
            yield return effect.Lasts ? "nobody stops it" : "must stay until it is stopped";
        string[] cues = effect.Name switch
        {
            UnitMarks.TunaRain => ["SetDamage", "SetBuff1"],
            UnitMarks.CoconutBomb => ["SetBuff1", "SetSubEfc1"],
            _ => [],
        };
        foreach (var fault in FaultsOfTimeline(effect, cues))
            yield return fault;
    }

    /// <param name="wanted">The cues that apply the values of its skill. It must have exactly these.</param>
    static IEnumerable<string> FaultsOfTimeline(EffectData effect, string[] wanted)
    {
        string[] cues = [.. effect.Cues.Select(cue => cue.Name)];
        foreach (var name in wanted.Except(cues))
            yield return $"{name} is missing";
        foreach (var name in cues.Except(wanted).Except(CuesWithoutValue))
            yield return $"{name} applies a value that isn't set";
        foreach (var (name, entry) in EntryOf)
            if (cues.Contains(name) && effect.Kinds[entry] == 0)
                yield return $"{name} doesn't know its kind";
        if (cues is not [.., Stop] || cues.Count(name => name == Stop) != 1)
            yield return $"{Stop} must come once, at the end";
        if (effect.Cues.Any(cue => cue.At < 0 || cue.At > effect.Seconds + 0.001f))
            yield return "a cue lies outside its time";
        if (effect.Fly is not { } fly)
            yield break;
        var arrival = fly.At + fly.For;
        if (effect.Cues.Any(cue => cue.Name.StartsWith("Set", StringComparison.Ordinal) && cue.At < arrival - 0.001))
            yield return "strikes before it has arrived";
    }
}
