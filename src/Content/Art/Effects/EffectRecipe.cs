using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>How an effect chooses its targets: one, the whole side, several, or those in a box (Range, Line).</summary>
public enum Aim { Single, All, Count, Range, Line }

public enum SubDam { None, Point, Rate }

public enum Buff { None, IncAtk, IncDef, IncAvoid, IncSpd, IncMov, DecAtk = 11, DecDef, DecAvoid, DecSpd, DecMov, IncCrt, DecCrt, IncPrime, DecPrime }

public enum Status { None, Stun, Silence, Burn, Poison, Blood, Push, Frozen, Damage }

/// <summary>The layers and the timeline of one effect.</summary>
public sealed record EffectRecipe(string Name, double Seconds)
{
    public Aim Aim { get; init; }
    public SubDam SubDam { get; init; }
    public Buff Buff1 { get; init; }
    public Buff Buff2 { get; init; }
    public Status Status1 { get; init; }
    public Status Status2 { get; init; }
    /// <summary>Number of points that follow the targets.</summary>
    public int Trace { get; init; }
    /// <summary>Whether it is a mark on a unit that stays until the unit removes it.</summary>
    public bool Lasting { get; init; }
    /// <summary>Box of a Range aim, relative to the root.</summary>
    public SKRect Box { get; init; }
    /// <summary>Height at which the battle puts the root. Sheets show the effect there too.</summary>
    public float Lift { get; init; }
    public EffectData.Flight? Fly { get; init; }
    public Cue[] Hits { get; init; } = [];
    public Layer[] Layers { get; init; } = [];

    /// <summary>All cues of the timeline. StopSkill is always last. A lasting mark has no sound cue: its unit plays the sound and stops the mark.</summary>
    public IEnumerable<Cue> Cues => [.. Sounds.Concat(Hits).OrderBy(cue => cue.At), new((float)Seconds, "StopSkill")];

    IEnumerable<Cue> Sounds
        => Lasting || EffectSounds.Of(Name) == null ? [] : [new(Hits.Select(cue => cue.At).DefaultIfEmpty(0).Min(), "PlaySkillSound", 0)];
}
