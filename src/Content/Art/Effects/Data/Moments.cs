using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>Short effects without cues that the game plays by name: hits, arrivals and deaths in battles, and rewards on screens.</summary>
public static class Moments
{
    public static readonly EffectRecipe[] All =
    [
        new("ptcDamage", Seconds: 0.4) { Layers = Hit(0, Ramp.Fire, 26) },
        new("ptcDamageIce", Seconds: 0.5)
        {
            Layers =
            [
                new Burst(At: 0, Duration: 0.24, Ramp.Ice) { Size = 26, Y = Chest },
                new Bits(0, 0.45, Ramp.Ice, Bit.Flake, Flight.Out, 6) { Size = 42, Y = Chest },
            ],
        },
        new("ptcDamageStar", 0.5)
        {
            Layers =
            [
                new Burst(0, 0.24, Ramp.Rose) { Size = 26, Y = Chest, Points = 5 },
                new Bits(0, 0.45, Ramp.Sun, Bit.Star, Flight.Out, 6) { Size = 44, Y = Chest, BitSize = 7 },
            ],
        },
        new("ptcDamageBubble", 0.6)
        {
            Layers =
            [
                new Burst(0, 0.22, Ramp.Water) { Size = 22, Y = Chest, Points = 7 },
                new Bits(0, 0.55, Ramp.Water, Bit.Bubble, Flight.Out, 8) { Size = 40, Y = Chest, Gravity = -0.4f, BitSize = 7 },
            ],
        },
        new("ptcSpawn", 0.8)
        {
            Layers =
            [
                new Rune(0, 0.7, Ramp.Sun) { Size = 40 },
                new Pillar(0, 0.5, Ramp.Sun) { Size = 140, TopHalfWidth = 20 },
                new Puffs(0.05, 0.6, Ramp.Smoke) { Size = 38, Flat = 0.3f },
                new Bits(0.1, 0.65, Ramp.Sun, Bit.Spark, Flight.Rise, 7) { Size = 90 },
            ],
        },
        new("ptcEnemyBossDie", 2.0)
        {
            Layers =
            [
                Darken(0, 1.2, Ramp.Void, strength: 0.5f),
                .. Repeat(6, i =>
                [
                    new Burst(i * 0.13, 0.3, i % 2 == 0 ? Ramp.Dark : Ramp.Fire) { Size = 40 + i * 3, X = Scatter(i, step: 37, range: 90) - 45, Y = -30 - Scatter(i, step: 53, range: 90) },
                ]),
                new Rays(0.5, 1.2, Ramp.Sun) { Size = 170, Y = -60, Count = 16 },
                new Burst(0.86, 0.5, Ramp.Sun) { Size = 120, Y = -60, Points = 16 },
                new Flash(0.86, 0.3, Ramp.Sun) { Strength = 0.5f },
                new Ring(0.88, 0.7, Ramp.Sun) { Size = 190, LineWidth = 11 },
                new Bits(0.9, 1.0, Ramp.Dark, Bit.Moth, Flight.Rise, 12) { Size = 180, HalfSpan = 80, BitSize = 10 },
                new Bits(0.88, 1.0, Ramp.Sun, Bit.Coin, Flight.Up, 14) { Size = 130, Y = -40, BitSize = 9 },
            ],
        },
        DestroyedBase("ptcEnemySpDie", Ramp.Dark, Bit.Flame),
        DestroyedBase("ptcFriendlySpDie", Ramp.Storm, Bit.Shard),

        // On screens and popups, with the middle at the origin
        new("ptcGoodsGetRes", 1.4)
        {
            Layers =
            [
                new Rays(0, 1.3, Ramp.Sun) { Size = 110, Count = 14 },
                new Bits(0, 0.75, Ramp.Sun, Bit.Coin, Flight.Out, 10) { Size = 110, BitSize = 9, Gravity = 0.4f },
                new Bits(0, 0.6, Ramp.Sun, Bit.Spark, Flight.Out, 5) { Size = 77, BitSize = 6, Gravity = 0 },
            ],
        },
        new("psConfetti", 1.6)
        {
            Layers =
            [
                .. new[] { Ramp.Rose, Ramp.Storm, Ramp.Sun, Ramp.Heal }.Select((ramp, i) =>
                    new Bits(i * 0.02, 1.4, ramp, i % 2 == 0 ? Bit.Petal : Bit.Shard, Flight.Up, 7) { Size = 140 * (1 + i * 0.1f), BitSize = 9 }),
            ],
        },
    ];

    static EffectRecipe DestroyedBase(string name, Ramp ramp, Bit bit) => new(name, 1.8)
    {
        Layers =
        [
            .. Repeat(7, i => [new Burst(i * 0.11, 0.3, ramp) { Size = 44, X = Scatter(i, step: 47, range: 120) - 60, Y = -20 - Scatter(i, step: 61, range: 110) }]),
            new Stain(0.5, 1.2, ramp, StainKind.Crack) { Size = 100 },
            new Puffs(0.6, 1.0, Ramp.Smoke) { Size = 90, Y = -10, Count = 14, Plane = Plane.Front },
            new Puffs(0.7, 1.0, ramp) { Size = 70, Y = -40, Count = 9 },
            new Ring(0.6, 0.6, ramp) { Size = 160, LineWidth = 10 },
            new Bits(0.6, 1.0, Ramp.Earth, Bit.Rock, Flight.Up, 14) { Size = 150, Y = -30, BitSize = 11 },
            new Bits(0.7, 1.0, ramp, bit, Flight.Rise, 12) { Size = 160, HalfSpan = 80, BitSize = 11 },
        ],
    };
}
