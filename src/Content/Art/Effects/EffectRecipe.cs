using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>How the events choose units: one, the whole side, several, those in a box (Range, Line).</summary>
public enum Aim { Single, All, Count, Range, Line }

public enum SubDam { None, Point, Rate }

public enum Buff { None, IncAtk, IncDef, IncAvoid, IncSpd, IncMov, DecAtk = 11, DecDef, DecAvoid, DecSpd, DecMov, IncCrt, DecCrt, IncPrime, DecPrime }

public enum Status { None, Stun, Silence, Burn, Poison, Blood, Push, Frozen, Damage }

/// <summary>The look and the timeline of one effect template.</summary>
public sealed record EffectRecipe(string Name, double Seconds)
{
    public Aim Aim { get; init; }
    public SubDam SubDam { get; init; }
    public Buff Buff1 { get; init; }
    public Buff Buff2 { get; init; }
    public Status Status1 { get; init; }
    public Status Status2 { get; init; }
    /// <summary>Trace points that stand on the targets.</summary>
    public int Trace { get; init; }
    /// <summary>The units' own marks that stay until the unit stops them.</summary>
    public bool Lasting { get; init; }
    /// <summary>Box of a Range aim, round the root.</summary>
    public SKRect Box { get; init; }
    /// <summary>How high over the ground the battle puts the root, for sheets that show it as there.</summary>
    public float Lift { get; init; }
    public EffectData.Flight? Fly { get; init; }
    public Cue[] Hits { get; init; } = [];
    public Layer[] Layers { get; init; } = [];

    /// <summary>The whole timeline. StopSkill is always last; a lasting mark repeats, and the unit lets it be heard and stops it.</summary>
    public IEnumerable<Cue> Events => [.. Sounds.Concat(Hits).OrderBy(cue => cue.At), new((float)Seconds, "StopSkill")];

    IEnumerable<Cue> Sounds => Lasting || EffectSounds.Of(Name) == null ? [] : [new(Hits.Select(cue => cue.At).DefaultIfEmpty(0).Min(), "PlaySkillSound", 0)];
}
