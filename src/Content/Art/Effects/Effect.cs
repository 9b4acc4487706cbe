using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>How the events choose units: one, the whole side, several, those in a box (Range, Line).</summary>
public enum Aim { Single, All, Count, Range, Line }

public enum SubDam { None, Point, Rate }

public enum Buff { None, IncAtk, IncDef, IncAvoid, IncSpd, IncMov, DecAtk = 11, DecDef, DecAvoid, DecSpd, DecMov, IncCrt, DecCrt, IncPrime, DecPrime }

public enum Status { None, Stun, Silence, Burn, Poison, Blood, Push, Frozen, Damage }

/// <summary>A timeline event by the name that the effect object knows.</summary>
public readonly record struct Event(double At, string Name, int? Index = null)
{
    public override string ToString() => $"{At:0.00} {Name}{(Index is { } i ? $"({i})" : "")}";
}

/// <summary>The flight of the root from the caster to the target (the template's position tween).</summary>
public sealed record Tween(double At, double For) { public float Arc { get; init; } }

/// <summary>The look and the timeline of one effect template.</summary>
public sealed record Effect(string Name, double Seconds)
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
    /// <summary>How high over the ground the use operation puts the root.</summary>
    public float Lift { get; init; }
    public Tween? Fly { get; init; }
    /// <summary>Where the flight begins, seen from the caster's feet. The use operations don't turn it round for team 1.</summary>
    public SKPoint Start { get; init; }
    public Event[] Hits { get; init; } = [];
    public Layer[] Layers { get; init; } = [];

    /// <summary>The second at which units are hurt; far away for effects that hurt nobody.</summary>
    public double HitAt => Hits.Where(e => e.Name is "SetDamage" or "SetSubdamage").Select(e => e.At).DefaultIfEmpty(double.MaxValue).Min();

    /// <summary>The whole timeline. StopSkill is always last; a lasting mark repeats and waits for the unit to stop it.</summary>
    public IEnumerable<Event> Events => [.. Hits.OrderBy(e => e.At), new(Seconds, "StopSkill")];
}
