using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>Where one cast takes place. To is the place the use operation aims at; From where the flight begins, when there is one.</summary>
public sealed record Cast(SKPoint From, SKPoint To, SKPoint[] Traces)
{
    /// <summary>The figures' scale against <see cref="Player.Figure"/>.</summary>
    public float Scale { get; init; } = 1;
    /// <summary>Team 1 casts to the left.</summary>
    public bool Mirrored { get; init; }

    /// <summary>Whether the effect's hit reaches a unit with its feet here.</summary>
    public bool Reaches(Effect effect, SKPoint feet) => effect.Aim switch
    {
        Aim.All => true,
        Aim.Count => Traces.Take(effect.Trace > 0 ? effect.Trace : 3).Contains(feet),
        Aim.Single => feet == To,
        _ => effect.Box.Contains((feet.X - To.X) / Scale * (Mirrored ? -1 : 1), (feet.Y - To.Y) / Scale),
    };
}

/// <summary>An effect under way, this many seconds after its start.</summary>
public readonly record struct Play(Effect Effect, Cast Cast, double Time)
{
    /// <summary>Seconds since this unit was hit; negative when it was not.</summary>
    public double SinceHit(SKPoint feet) => Cast.Reaches(Effect, feet) ? Time - Effect.HitAt : -1;
}
