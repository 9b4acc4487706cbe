using Engine;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>Short forms for the effect data: cues of the timeline, and groups of layers that are often used together.</summary>
public static class Parts
{
    // Cues. Each applies what the skill or the field of the same name says.
    public static Cue Damage(double at) => new((float)at, "SetDamage");
    public static Cue ExtraDamage(double at) => new((float)at, "SetSubdamage");
    /// <summary>The additional damage, for targets that have lost half of their health.</summary>
    public static Cue ExtraDamageIfWeak(double at) => new((float)at, "SetSubdamageBtwHp");
    public static Cue Heal(double at) => new((float)at, "SetHeal");
    public static Cue Buff1(double at) => new((float)at, "SetBuff1");
    public static Cue Buff2(double at) => new((float)at, "SetBuff2");
    public static Cue Status1(double at) => new((float)at, "SetSubEfc1");
    public static Cue Status2(double at) => new((float)at, "SetSubEfc2");
    public static Cue Shake(double at) => new((float)at, "ShakeCamera");

    /// <summary>Height at which skills hit: the middle of a usual monster.</summary>
    public const float Chest = -30;

    public static Layer[] On(Spot spot, params Layer[] layers) => [.. layers.Select(layer => layer with { Spot = spot })];

    public static IEnumerable<Layer> Repeat(int count, Func<int, Layer[]> layers) => Enumerable.Range(0, count).SelectMany(layers);

    /// <summary>A number from 0 to below <paramref name="range"/> that jumps by <paramref name="step"/> each time, for things without visible order.</summary>
    public static int Scatter(int i, int step, int range) => i * step % range;

    /// <summary>A straight cut through the middle of a unit, or through another point.</summary>
    public static Thrust Cut(double at, Ramp ramp, float turn, float size = 130, float x = 0, float y = Chest)
    {
        var toEnd = Shapes.Polar(turn, size / 2);
        return new(at, 0.3, ramp) { Size = size, Turn = turn, X = x - toEnd.X, Y = y - toEnd.Y, HalfWidth = 6 };
    }

    /// <summary>Darkens the field behind the units, which makes light look stronger.</summary>
    public static Flash Darken(double at, double duration, Ramp ramp, float strength) => new(at, duration, ramp) { Plane = EffectPlane.Back, Strength = strength };

    public static Layer[] Hit(double at, Ramp ramp, float size = 34, Spot spot = Spot.Root, float y = Chest) =>
    [
        new Burst(at, 0.26, ramp) { Size = size, Y = y, Spot = spot },
        new Bits(at, 0.36, ramp, Bit.Streak, Flight.Out, 8) { Size = size * 1.7f, Y = y, Spot = spot, BitSize = 5, Gravity = 0.2f },
    ];

    public static Layer[] Blast(double at, Ramp ramp, float size = 60, Spot spot = Spot.Root) =>
    [
        new Stain(at, 0.9, ramp, StainKind.Scorch) { Size = size * 0.9f, Spot = spot },
        new Ring(at, 0.4, ramp) { Size = size * 1.5f, Spot = spot },
        new Puffs(at + 0.05, 0.6, ramp) { Size = size * 0.9f, Y = -10, Spot = spot },
        new Burst(at, 0.3, ramp) { Size = size, Y = -26, Spot = spot, Points = 11 },
    ];

    /// <summary>A bonus for a unit: light behind it, small things beside it.</summary>
    public static Layer[] Bless(double at, Ramp ramp, Bit bit, float size = 62) =>
    [
        new Ring(at, 0.45, ramp) { Size = size * 0.8f, LineWidth = 5 },
        new Pillar(at, 0.62, ramp.Soft) { Size = size * 2.1f, TopHalfWidth = 24 },
        new Bits(at + 0.05, 0.8, ramp, bit, Flight.Rise, 9) { Size = size * 1.5f },
    ];

    /// <summary>A unit grows stronger: flames stream up behind it.</summary>
    public static Layer[] Rouse(double at, Ramp ramp, Bit bit, float size = 92) =>
    [
        new Ring(at, 0.45, ramp) { Size = size * 0.7f },
        new Aura(at, 0.8, ramp) { Size = size },
        new Bits(at + 0.05, 0.8, ramp, bit, Flight.Rise, 7) { Size = size * 1.1f, BitSize = 7 },
    ];
}
