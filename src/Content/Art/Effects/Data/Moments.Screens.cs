using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>Particles on screens and popups, with their middle at the origin.</summary>
public static partial class Moments
{
    public static readonly EffectRecipe[] All = [.. Battle, .. Screens];

    static EffectRecipe[] Screens =>
    [
        // Loops beside something that waits for the player
        Lasting("goPtcGl", new Rays(0, 2, Ramp.Sun) { Size = 110, Count = 12 }),
        Lasting("goPtcTw", new Bits(0, 2, Ramp.Sun, Bit.Spark, Flight.Rise, 7) { Size = 80, Y = 40, Wide = 130, Grain = 8 }),
        Lasting("goYelloptc", new Rays(0, 2, Ramp.Sun) { Size = 120, Count = 14 },
            new Bits(0, 2, Ramp.Sun, Bit.Spark, Flight.Rise, 9) { Size = 150, Y = 70, Wide = 70, Grain = 9 }),
        Lasting("psSlotMachineEffect", new Bits(0, 2, Ramp.Moon, Bit.Star, Flight.Rise, 10) { Size = 200, Y = 90, Wide = 170, Grain = 9 }),
        Lasting("trfEfcHexagon", new Shield(0, 2, Ramp.Storm, Shell.Hex) { Size = 58 }, new Ring(0, 1, Ramp.Storm) { Size = 70, Flat = 1, Thick = 4 }),

        // Rewards
        new("EfcPlayPtc", 0.8) { Layers = [new Burst(0, 0.3, Ramp.Sun) { Size = 46 }, .. Sparks(0.02, Ramp.Sun, Bit.Spark, 70, 9)] },
        new("ptcGoodsGetRes", 1.4) { Layers = [new Rays(0, 1.3, Ramp.Sun) { Size = 110, Count = 14 }, .. Sparks(0, Ramp.Sun, Bit.Coin, 110, 10)] },
        new("ptcEquipGet", 1.2)
        {
            Layers =
            [
                new Ring(0, 0.5, Ramp.Sun) { Size = 90, Flat = 1 },
                new Burst(0, 0.35, Ramp.Sun) { Size = 60, Points = 12 },
                .. Sparks(0.05, Ramp.Steel, Bit.Shard, 100, 10),
            ],
        },
        new("ptcGetRemain", 1.4) { Layers = [new Rays(0, 1.3, Ramp.Rose) { Size = 120 }, .. Sparks(0, Ramp.Rose, Bit.Star, 110, 12)] },
        new("ptcAttendStarter", 2.0) { Layers = [new Rays(0, 1.8, Ramp.Sun) { Size = 170, Count = 16 }, .. Confetti(0, 1.8, 170)] },
        new("ptcResultSuccEfc", 1.8)
        {
            Layers =
            [
                new Rays(0, 1.6, Ramp.Heal) { Size = 150, Count = 14 },
                new Burst(0, 0.4, Ramp.Sun) { Size = 80, Points = 14, Plane = Plane.Back },
                .. Confetti(0.05, 1.6, 140),
            ],
        },
        new("psConfetti", 1.6) { Layers = Confetti(0, 1.5, 140) },
        new("psConfettiFive", 2.2) { Layers = [.. Confetti(0, 1.6, 150), .. Confetti(0.4, 1.7, 190)] },
        new("ptcKanoRose", 2.4)
        {
            Layers =
            [
                new Rays(0, 2.2, Ramp.Rose) { Size = 200, Count = 12 }, new Burst(0, 0.5, Ramp.Rose) { Size = 90, Points = 12 },
                new Bits(0, 1.8, Ramp.Rose, Bit.Petal, Flight.Out, 18) { Size = 220, Grain = 12, Weight = 0.5f },
                    new Bits(0.3, 2, Ramp.Rose, Bit.Heart, Flight.Rise, 8) { Size = 200, Wide = 120, Grain = 10 },
            ],
        },

        // A door of light opens. It takes as long as the way into a dungeon.
        new("ptcDoorOpen", 1.2)
        {
            Layers =
            [
                new Pillar(0, 1.1, Ramp.Moon) { Size = 220, Thick = 50, Y = 110 },
                new Ring(0, 0.6, Ramp.Moon) { Size = 130, Y = 110 },
                .. Sparks(0.1, Ramp.Moon, Bit.Spark, 130, 12),
            ],
        },
        // Trail of light behind the finger.
        new("ptcTouchTrail", 0.6) { Layers = [new Bits(0, 0.55, Ramp.Storm, Bit.Hex, Flight.Out, 4) { Size = 22, Grain = 4, Weight = 0.3f }] },
    ];

    static EffectRecipe Lasting(string name, params Layer[] layers) => new(name, 2)
    {
        Lasting = true,
        Layers = [.. layers.Select(layer => layer with { Loops = true })]
    };

    static Layer[] Sparks(double at, Ramp ramp, Bit bit, float size, int count) =>
    [
        new Bits(at, 0.75, ramp, bit, Flight.Out, count) { Size = size, Grain = 9, Weight = 0.4f },
        new Bits(at, 0.6, Ramp.Sun, Bit.Spark, Flight.Out, count / 2) { Size = size * 0.7f, Grain = 6, Weight = 0 },
    ];

    static Layer[] Confetti(double at, double length, float size)
        => [.. new[] { Ramp.Rose, Ramp.Storm, Ramp.Sun,
            Ramp.Heal }.Select((ramp, i) => new Bits(at + i * 0.02, length - 0.1, ramp, i % 2 == 0 ? Bit.Petal : Bit.Shard, Flight.Up,
            7) { Size = size * (1 + i * 0.1f), Wide = 60, Grain = 9 })];
}
