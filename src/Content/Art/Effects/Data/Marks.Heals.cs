using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>
/// Short signs on a unit: heals, revivals, and delayed hits. Each heal moves in its own way, so only RecoveryLight uses <see cref="Bless"/>,
/// the plain pillar of light.
/// </summary>
public static partial class Marks
{
    static EffectRecipe[] Heals =>
    [
        new("RecoveryLight", Seconds: 1.1) { Layers = [new Rune(At: 0, Duration: 0.9, Ramp.Heal) { Size = 44 }, .. Bless(0.1, Ramp.Heal, Bit.Spark)] },
        new("FirstAid", 1.1)
        {
            Layers =
            [
                new Thing(0, 0.9, Item.Plaster, Ramp.Rose) { Size = 62, Y = AboveHead, Spin = 200, Turn = -24, MoveShare = 0.3f },
                new Ring(0.3, 0.36, Ramp.Rose) { Size = 56, Y = Middle, Flat = 1, LineWidth = 4, Plane = Plane.Back },
                new Ring(0.52, 0.4, Ramp.Rose) { Size = 62, Y = Middle, Flat = 1, LineWidth = 4, Plane = Plane.Back },
                new Bits(0.3, 0.75, Ramp.Rose, Bit.Heart, Flight.Rise, 6) { Size = 90, BitSize = 8 },
            ],
        },
        new("NaturalForce", 1.2)
        {
            Layers =
            [
                new Vines(0, 1.1, Ramp.Leaf) { Size = 84, Turn = -90, Spread = 130, Count = 5, Buds = Bit.Leaf, Plane = Plane.Back },
                .. new[] { (X: -54f, Y: -44f), (-36, -84), (38, -88), (56, -48) }.Select((place, i) =>
                    new Thing(0.3 + i * 0.07, 0.6, Item.Camellia, Ramp.Rose) { Size = 34, X = place.X, Y = place.Y, Plane = Plane.Back }),
                new Bits(0.2, 0.9, Ramp.Leaf, Bit.Leaf, Flight.Orbit, 6) { HalfSpan = 46, Y = -14, BitSize = 8 },
            ],
        },
        new("UncleanForce", 1.1)
        {
            Layers =
            [
                new Rune(0, 1.0, Ramp.Dark) { Size = 44 },
                .. Rouse(0.1, Ramp.Dark, Bit.Moth),
                new Bits(0.2, 0.8, Ramp.Blood, Bit.ArrowUp, Flight.Rise, 4) { Size = 90, HalfSpan = 34, BitSize = 8 },
            ],
        },
        new("VitalSeaHeal", 1.1)
        {
            Layers =
            [
                new Wave(0, 0.9, Ramp.Water) { Size = 52, X = -34, GoX = 70 },
                new Stain(0, 1.0, Ramp.Water, StainKind.Pool) { Size = 42 },
                new Bits(0.1, 0.9, Ramp.Water, Bit.Bubble, Flight.Rise, 11) { Size = 96, HalfSpan = 32, BitSize = 8 },
            ],
        },
        new("SustainRecov", 1.1)
        {
            Layers =
            [
                new Whirl(0, 0.9, Ramp.Heal) { Size = 84, TopRadius = 44 },
                new Ring(0, 0.5, Ramp.Heal) { Size = 50 },
                new Bits(0.15, 0.9, Ramp.Heal, Bit.ArrowUp, Flight.Rise, 6) { Size = 100, HalfSpan = 34, BitSize = 8 },
            ],
        },
        new("SustainRecovUp", 1.2)
        {
            Layers =
            [
                new Whirl(0, 1.0, Ramp.Storm) { Size = 104, TopRadius = 52 },
                new Ring(0, 0.5, Ramp.Storm) { Size = 62 },
                new Bits(0.1, 0.9, Ramp.Storm, Bit.Feather, Flight.Rise, 6) { Size = 100, HalfSpan = 40, BitSize = 8 },
                new Bits(0.2, 0.9, Ramp.Storm, Bit.ArrowUp, Flight.Rise, 6) { Size = 110, HalfSpan = 34, BitSize = 9 },
            ],
        },
        new("OffenceAurora", 1.2)
        {
            Layers =
            [
                new Thing(0, 0.9, Item.Blade, Ramp.Fire) { Size = 62, FromY = 40, Y = -128, Turn = -90, MoveShare = 0.3f, Plane = Plane.Back },
                .. Rouse(0.1, Ramp.Fire, Bit.ArrowUp),
            ],
        },
        new("ProtectGodnsHeal", 1.2)
        {
            Layers =
            [
                new Rays(0, 1.1, Ramp.Rose) { Size = 66, Y = Middle },
                new Ring(0.1, 0.9, Ramp.Rose) { Size = 26, Y = AboveHead, LineWidth = 6, Plane = Plane.Back },
                new Bits(0, 1.1, Ramp.Rose, Bit.Feather, Flight.Fall, 8) { Size = 130, HalfSpan = 62, BitSize = 8, Plane = Plane.Back },
            ],
        },
        new("CollSu1", 1.2)
        {
            Layers =
            [
                new Thing(0, 1.1, Item.Lantern, Ramp.Heal) { Size = 28, FromY = -60, Y = AboveHead - 8, MoveShare = 0.25f, Sway = 6 },
                new Pillar(0.26, 0.8, Ramp.Heal.Soft) { Size = 116, TopHalfWidth = 9, Flare = 1 },
                new Bits(0.3, 0.8, Ramp.Heal, Bit.Heart, Flight.Rise, 3) { Size = 80, BitSize = 8 },
            ],
        },
        new("CollSu3Heal", 1.2)
        {
            Layers =
            [
                .. new[] { -1, 1 }.Select(side =>
                    new Thing(0, 1.1, Item.Lantern, Ramp.Sun) { Size = 34, X = side * 46, FromY = 54, Y = -66, MoveShare = 0.4f, Sway = side * 7 }),
                new Ring(0.3, 0.6, Ramp.Sun) { Size = 56 },
                new Bits(0.1, 1.0, Ramp.Sun, Bit.Hex, Flight.Rise, 8) { Size = 110, HalfSpan = 30, BitSize = 8, Plane = Plane.Back },
            ],
        },
        new("Vacance", 1.3)
        {
            Layers =
            [
                new Stain(0, 1.3, Ramp.Water, StainKind.Pool) { Size = 48 },
                new Thing(0, 1.2, Item.Parasol, Ramp.Rose) { Size = 82, X = -6, Y = -104, Spin = -60, Turn = -8, MoveShare = 0.3f, Sway = 3, Plane = Plane.Back },
                new Bits(0.1, 0.5, Ramp.Water, Bit.Drop, Flight.Up, 8) { Size = 44, Y = -4, BitSize = 7, Plane = Plane.Back },
                new Bits(0.4, 0.85, Ramp.Water, Bit.Bubble, Flight.Rise, 5) { Size = 70, BitSize = 7 },
            ],
        },
        new("Parfait", 1.2)
        {
            Layers =
            [
                new Thing(0, 1.1, Item.Parfait, Ramp.Rose) { Size = 56, FromY = -50, Y = -124, MoveShare = 0.25f, Sway = 8 },
                new Burst(0.24, 0.3, Ramp.Rose) { Size = 40, Y = -124, Plane = Plane.Back },
                .. new[] { Ramp.Rose, Ramp.Sun, Ramp.Water }.Select((ramp, i) =>
                    new Bits(0.26 + i * 0.08, 0.75, ramp, Bit.Star, Flight.Fall, 4) { Size = 110, HalfSpan = 62, BitSize = 7, Plane = Plane.Back }),
            ],
        },
        new("SummSun", 1.2)
        {
            Layers =
            [
                new Rays(0.1, 1.0, Ramp.Sun) { Size = 86, Y = -120, Count = 12 },
                new Thing(0, 1.1, Item.Sun, Ramp.Sun) { Size = 50, FromY = 70, Y = -124, MoveShare = 0.3f, Plane = Plane.Back },
                new Aura(0.3, 0.8, Ramp.Fire) { Size = 34, HalfWidth = 34 },
                new Bits(0.3, 0.85, Ramp.Sun, Bit.Spark, Flight.Fall, 8) { Size = 110, HalfSpan = 60, BitSize = 8, Plane = Plane.Back },
            ],
        },
        new("SeaFreg", 1.2)
        {
            Layers =
            [
                new Bits(0, 1.1, Ramp.Water, Bit.Drop, Flight.Orbit, 7) { HalfSpan = 48, Y = -40, BitSize = 8 },
                new Ring(0, 0.5, Ramp.Water) { Size = 56 },
                new Ring(0.3, 0.5, Ramp.Water) { Size = 56, Y = -40 },
                new Bits(0.1, 1.0, Ramp.Water, Bit.Bubble, Flight.Rise, 7) { Size = 100, HalfSpan = 34 },
            ],
        },
        new("WeekMaid", 1.1)
        {
            Layers =
            [
                new Thing(0, 0.9, Item.Broom, Ramp.Storm) { Size = 62, X = 30, Y = -18, Turn = 64, Spin = 80, MoveShare = 0.5f, Sway = 12 },
                new Puffs(0.1, 0.7, Ramp.Smoke) { Size = 40, X = 20, Flat = 0.25f },
                new Bits(0.2, 0.85, Ramp.Sun, Bit.Spark, Flight.Rise, 9) { Size = 90, HalfSpan = 40, BitSize = 8 },
            ],
        },
        new("CallAngelRevive", 1.6) { Layers = Revival(Item.Wings, Ramp.Sun, Bit.Feather, y: Middle, size: 66) },
        new("WonderReturnRevive", 1.6) { Layers = Revival(Item.Moon, Ramp.Moon, Bit.Star, y: -132, size: 56) },
        new("CollSu2", 1.6) { Layers = Revival(Item.Lantern, Ramp.Fire, Bit.Moth, y: -128, size: 52) },
    ];

    static Layer[] Revival(Item sign, Ramp ramp, Bit bit, float y, float size) =>
    [
        new Rune(0, 1.4, ramp) { Size = 54 },
        new Pillar(0.1, 1.0, ramp.Soft) { Size = 260, TopHalfWidth = 26 },
        new Rays(0.1, 1.3, ramp) { Size = 84, Y = y },
        new Thing(0.2, 1.3, sign, ramp) { Size = size, Y = y, Sway = 4, Plane = Plane.Back },
        new Burst(0.42, 0.34, ramp) { Size = 56, Y = Middle },
        new Bits(0.4, 1.1, ramp, bit, Flight.Rise, 10) { Size = 130, HalfSpan = 36, BitSize = 7 },
    ];

    /// <summary>Delayed hits. "TunaRain" and "CoconutBomb" are also names of skills, whose own effect at the caster comes first.</summary>
    static EffectRecipe[] Strikes =>
    [
        new("Acid", 0.8)
        {
            Layers = [new Bits(0, 0.5, Ramp.Poison, Bit.Drop, Flight.Fall, 9) { Size = 130, HalfSpan = 30, BitSize = 10 },
                new Burst(0.34, 0.3, Ramp.Poison) { Size = 42, Y = -52 }, new Stain(0.3, 0.5, Ramp.Poison, StainKind.Pool) { Size = 42 },
                new Bits(0.36, 0.4, Ramp.Poison, Bit.Drop, Flight.Up, 7) { Size = 52, Y = -40 }],
        },
        new("FrozenTime", 1.5)
        {
            Layers = [new Rune(0, 1.3, Ramp.Ice) { Size = 56 }, new Thing(0, 1.4, Item.Hourglass, Ramp.Ice) { Size = 46, Y = -124, Spin = 180, MoveShare = 0.5f },
                new Ring(0.5, 0.5, Ramp.Ice) { Size = 62, Y = Middle, Flat = 1, Inward = true, Plane = Plane.Back },
                new Burst(0.7, 0.3, Ramp.Ice) { Size = 46, Y = Middle, Plane = Plane.Back },
                new Bits(0.6, 0.8, Ramp.Ice, Bit.Flake, Flight.Rise, 8) { Size = 90, HalfSpan = 40, BitSize = 8 }],
        },
        new("TunaRain", 1.1)
        {
            Buff1 = Buff.DecDef, Hits = [Damage(0.3), Buff1(0.32)],
            Layers = [new Thing(0, 0.34, Item.Tuna, Ramp.Storm) { Size = 74, FromX = -50, FromY = -230, Y = -56, Turn = 76 },
                new Thing(0.34, 0.6, Item.Tuna, Ramp.Storm) { Size = 74, X = 58, Y = -10, FromX = -52, FromY = -60, ArcHeight = 40, Spin = 300, Turn = 20 },
                .. Hit(0.3, Ramp.Water, 44, y: -60), new Bits(0.3, 0.6, Ramp.Water, Bit.Drop, Flight.Up, 11) { Size = 76, Y = -50, BitSize = 8 },
                new Ring(0.34, 0.46, Ramp.Water) { Size = 66 }],
        },
        new("CoconutBomb", 1.2)
        {
            Buff1 = Buff.DecPrime, Status1 = Status.Stun, Hits = [Buff1(0.36), Status1(0.38)],
            Layers = [new Thing(0, 0.36, Item.Coconut, Ramp.Earth) { Size = 62, FromX = -30, FromY = -230, Y = -100, Spin = 400 },
                new Burst(0.34, 0.28, Ramp.Earth) { Size = 46, Y = -92 }, new Bits(0.34, 0.6, Ramp.Earth, Bit.Rock, Flight.Up, 8) { Size = 70, Y = -92, BitSize = 9 },
                new Bits(0.34, 0.6, Ramp.Water, Bit.Drop, Flight.Up, 8) { Size = 66, Y = -92, BitSize = 7 },
                new Crown(0.46, 0.7, Ramp.Sun, Bit.Star) { Size = 26, Y = -98 }],
        },
    ];
}
