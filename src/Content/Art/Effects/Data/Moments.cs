using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>Particles that the game's code plays by name: hits, arrivals, deaths, drops, rewards. They have no cues.</summary>
public static partial class Moments
{
    static EffectRecipe[] Battle =>
    [
        new("ptcDamage", 0.4) { Layers = Hit(0, Ramp.Fire, 26) },
        new("ptcDamageIce", 0.5)
        {
            Layers =
            [
                new Burst(0, 0.24, Ramp.Ice) { Size = 26, Y = Chest },
                new Bits(0, 0.45, Ramp.Ice, Bit.Flake, Flight.Out, 6) { Size = 42, Y = Chest },
            ],
        },
        new("ptcDamageStar", 0.5)
        {
            Layers =
            [
                new Burst(0, 0.24, Ramp.Rose) { Size = 26, Y = Chest, Points = 5 },
                new Bits(0, 0.45, Ramp.Sun, Bit.Star, Flight.Out, 6) { Size = 44, Y = Chest, Grain = 7 },
            ],
        },
        new("ptcDamageBubble", 0.6)
        {
            Layers =
            [
                new Burst(0, 0.22, Ramp.Water) { Size = 22, Y = Chest, Points = 7 },
                new Bits(0, 0.55, Ramp.Water, Bit.Bubble, Flight.Out, 8) { Size = 40, Y = Chest, Weight = -0.4f, Grain = 7 },
            ],
        },
        new("ptcSpawn", 0.8)
        {
            Layers =
            [
                new Rune(0, 0.7, Ramp.Sun) { Size = 40 },
                new Pillar(0, 0.5, Ramp.Sun) { Size = 140, Thick = 20 },
                new Puffs(0.05, 0.6, Ramp.Smoke) { Size = 38, Flat = 0.3f },
                new Bits(0.1, 0.65, Ramp.Sun, Bit.Spark, Flight.Rise, 7) { Size = 90 },
            ],
        },
        new("ptcEnemyBossDie", 2.0)
        {
            Layers =
            [
                new Flash(0, 1.2, Ramp.Void) { Plane = Plane.Back, Strength = 0.5f },
                .. Enumerable.Range(0, 6).Select(i => new Burst(i * 0.13, 0.3, i % 2 == 0 ? Ramp.Dark : Ramp.Fire) { Size = 40 + i * 3, X = i * 37 % 90 - 45,
                    Y = -30 - i * 53 % 90 }),
                new Rays(0.5, 1.2, Ramp.Sun) { Size = 170, Y = -60, Count = 16 },
                new Burst(0.86, 0.5, Ramp.Sun) { Size = 120, Y = -60, Points = 16 }, new Flash(0.86, 0.3, Ramp.Sun) { Strength = 0.5f },
                new Ring(0.88, 0.7, Ramp.Sun) { Size = 190, Thick = 11 },
                new Bits(0.9, 1.0, Ramp.Dark, Bit.Moth, Flight.Rise, 12) { Size = 180, Wide = 80, Grain = 10 },
                    new Bits(0.88, 1.0, Ramp.Sun, Bit.Coin, Flight.Up, 14) { Size = 130, Y = -40, Grain = 9 },
            ],
        },
        Fall("ptcEnemySpDie", Ramp.Dark, Bit.Flame),
        Fall("ptcFriendlySpDie", Ramp.Storm, Bit.Shard),
        new("DropGold", 0.9)
        {
            Layers =
            [
                new Bits(0, 0.8, Ramp.Sun, Bit.Coin, Flight.Up, 2) { Size = 84, Y = -10, Grain = 10 },
                new Bits(0.05, 0.8, Ramp.Sun, Bit.Spark, Flight.Rise, 5) { Size = 54 },
            ],
        },
        new("DropCoin", 1.1)
        {
            Layers =
            [
                new Burst(0, 0.26, Ramp.Sun) { Size = 36, Y = -20 },
                new Bits(0, 1.0, Ramp.Fire, Bit.Coin, Flight.Up, 7) { Size = 120, Y = -10, Grain = 11 },
                new Bits(0.05, 1.0, Ramp.Sun, Bit.Spark, Flight.Rise, 9) { Size = 84, Wide = 50 },
            ],
        },
        new("ptcGoodsGet", 1.6)
        {
            Layers =
            [
                new Rays(0, 1.5, Ramp.Sun) { Size = 120, Y = -50, Count = 14 },
                new Ring(0, 0.6, Ramp.Sun) { Size = 90, Y = -50, Flat = 1 },
                new Bits(0, 1.0, Ramp.Sun, Bit.Spark, Flight.Out, 14) { Size = 100, Y = -50, Grain = 9, Weight = 0.2f },
                new Bits(0.3, 1.2, Ramp.Sun, Bit.Hex, Flight.Rise, 9) { Size = 120, Wide = 80 },
            ],
        },
        new("ptcResultWinEfc", 2.0)
        {
            Layers = [new Rays(0, 1.8, Ramp.Sun) { Size = 150, Y = -60, Count = 18 },
                new Burst(0, 0.4, Ramp.Sun) { Size = 80, Y = -60, Points = 14, Plane = Plane.Back },
                .. new[] { Ramp.Rose, Ramp.Storm, Ramp.Heal,
                Ramp.Sun }.Select((r, i) => new Bits(i * 0.08, 1.6, r, i == 3 ? Bit.Star : Bit.Petal, Flight.Up, 10) { Size = 180, X = i * 40 - 60, Grain = 9,
                Weight = 0.5f })],
        },
    ];

    /// <summary>A base is destroyed.</summary>
    static EffectRecipe Fall(string name, Ramp ramp, Bit bit) => new(name, 1.8)
    {
        Layers =
        [
            .. Enumerable.Range(0, 7).Select(i => new Burst(i * 0.11, 0.3, ramp) { Size = 44, X = i * 47 % 120 - 60, Y = -20 - i * 61 % 110 }),
            new Stain(0.5, 1.2, ramp, Ground.Crack) { Size = 100 },
            new Puffs(0.6, 1.0, Ramp.Smoke) { Size = 90, Y = -10, Count = 14, Plane = Plane.Front }, new Puffs(0.7, 1.0, ramp) { Size = 70, Y = -40, Count = 9 },
            new Ring(0.6, 0.6, ramp) { Size = 160, Thick = 10 },
            new Bits(0.6, 1.0, Ramp.Earth, Bit.Rock, Flight.Up, 14) { Size = 150, Y = -30, Grain = 11 },
                new Bits(0.7, 1.0, ramp, bit, Flight.Rise, 12) { Size = 160, Wide = 80, Grain = 11 },
        ],
    };
}
