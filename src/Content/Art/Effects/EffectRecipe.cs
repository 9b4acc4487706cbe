using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>The layers and the timeline of one effect.</summary>
public sealed record EffectRecipe(string Name, double Seconds)
{
    public Aim Aim { get; init; }
    public SubDam SubDam { get; init; }
    public Buff Buff1 { get; init; }
    public Buff Buff2 { get; init; }
    public Status Status1 { get; init; }
    public Status Status2 { get; init; }
    /// <summary>The highest number of targets that get the layers at <see cref="EffectSpot.Each"/>.</summary>
    public int MaxTargets { get; init; }
    /// <summary>Whether it is a mark on a unit that stays until the unit removes it.</summary>
    public bool Lasting { get; init; }
    /// <summary>Box of a Range aim, relative to the root.</summary>
    public SKRect Box { get; init; }
    /// <summary>Height above the ground at which the battle puts the root. Sheets show the effect there too.</summary>
    public float Lift { get; init; }
    /// <summary>The flight of the root from the caster to its target.</summary>
    public EffectData.Flight? Fly { get; init; }
    /// <summary>The cues that apply damage, heals, buffs and states, and those that shake the camera.</summary>
    public Cue[] Hits { get; init; } = [];
    public Layer[] Layers { get; init; } = [];

    /// <summary>All cues of the timeline. StopSkill is always last. Lasting marks have no sound cue, and the game ignores their StopSkill: their unit plays the sound and stops them.</summary>
    public IEnumerable<Cue> Cues => [.. SoundCues.Concat(Hits).OrderBy(cue => cue.At), new((float)Seconds, "StopSkill")];

    IEnumerable<Cue> SoundCues
    {
        get
        {
            if (Lasting || EffectSounds.SoundOf(Name) == null)
                return [];
            var firstCue = Hits.Select(cue => cue.At).DefaultIfEmpty(0).Min();
            return [new(firstCue, "PlaySkillSound", Number: 0)]; // the first sound; an effect has only one
        }
    }
}
