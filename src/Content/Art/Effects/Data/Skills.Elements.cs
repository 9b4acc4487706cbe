/*
 * Builds the effect recipes for ground, weather and plant skills as plain data: a name, a total
 * length in seconds, whom it aims at, when hits count and what is drawn. Pictures and hits share
 * one clock but aren't linked, so damage meets its picture only because the same times are written
 * in both places. Layers are written out or spliced in from the Parts helpers Hit, Blast, Cut and
 * On, which return layers to spread into the list. Recipes with Aim.Count draw their strikes
 * through On(Spot.Each, ...), while those with Aim.Range take a Box from Around and draw the
 * strike once.
 */
using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>Fire, ice, water, glass, leaves and flowers.</summary>
public static partial class Skills
{
    /// <summary>
    /// Every read builds a new array with new recipes and layers, so keep the result if identity or
    /// cost matters. A layer written here ends (start plus duration) before its recipe's Seconds:
    /// in "IceBomb" the pool ends at 0.48 + 1.0 = 1.48 of 1.5. Retiming an impact means moving
    /// several numbers: that bomb's 0 + 0.5 must equal the start of the spikes and the damage.
    /// Status1 = ... picks the status, whereas Status1(0.64) in Hits is a Parts call that says when
    /// it strikes; buffs work alike. "CarrotBomb" cuts Blast with [1..], so the stain must stay
    /// Blast's first layer.
    /// </summary>
    static EffectRecipe[] Elements =>
    [
        new("LavaErupt", Seconds: 1.3)
        {
            // Damage and shake share 0.42, after the ground has given warning: the crack opens at
            // 0, the pool wells up at 0.26, the pillar starts at 0.32, then rocks at 0.34 and the
            // burst at 0.36. The burst lasts until 0.64, so the damage falls inside it. Moving
            // only the hits would let targets suffer before the lava shows. On(Spot.Each) gives
            // all five layers to each target, thus up to 5 x 5 = 25 at once, which is why a target
            // gets just 4 rocks. The crack ends last, at 1.1 of 1.3 seconds.
            Aim = Aim.Count, MaxTargets = 5, Hits = [Damage(0.42), Shake(0.42)],
            Layers = On(Spot.Each,
                new Stain(At: 0, Duration: 1.1, Ramp.Ember, StainKind.Crack) { Size = 46 },
                new Stain(0.26, 0.8, Ramp.Ember, StainKind.Pool) { Size = 34 },
                new Pillar(0.32, 0.7, Ramp.Ember) { Size = 116, TopHalfWidth = 15, Waves = 1 },
                new Burst(0.36, 0.28, Ramp.Ember) { Size = 28, Y = -18, Flat = 0.7f },
                new Bits(0.34, 0.66, Ramp.Ember, Bit.Rock, Flight.Up, 4) { Size = 92, Y = -50, BitSize = 7 }),
        },
        new("IceBomb", 1.5)
        {
            Aim = Aim.Range, Box = Around(90), Buff1 = Buff.DecSpd, Buff2 = Buff.DecAtk, Hits = [Damage(0.5), Shake(0.5), Buff1(0.52), Buff2(0.52)],
            Layers =
            [
                new Thing(0, 0.5, Item.Bomb, Ramp.Ice) { Size = 62, FromX = -120, FromY = -40, ArcHeight = 120, Spin = 400, Y = -24 },
                new Stain(0.48, 1.0, Ramp.Ice, StainKind.Pool) { Size = 96 },
                new Spikes(0.5, 0.95, Ramp.Ice) { Size = 92, GroundHalfWidth = 74, Count = 11, Lean = 50, SpikeHalfWidth = 8 },
                new Puffs(0.5, 0.6, Ramp.Ice) { Size = 62 },
                .. Hit(0.5, Ramp.Ice, 62),
                new Bits(0.54, 0.9, Ramp.Ice, Bit.Flake, Flight.Out, 14) { Size = 110, Y = -40, BitSize = 8, Gravity = 0.2f },
            ],
        },
        new("FreezShot", 1.2)
        {
            Aim = Aim.Range, Box = Around(70), Buff1 = Buff.DecSpd, Buff2 = Buff.DecMov, Hits = [Damage(0.32), Buff1(0.34), Buff2(0.34)],
            Layers =
            [
                new Orb(0, 0.32, Ramp.Ice) { Size = 12, X = -150, Y = -70, GoX = 150, GoY = 40, Turn = 15, Tail = 5 },
                new Bits(0, 0.34, Ramp.Ice, Bit.Flake, Flight.Gather, 9) { Size = 66, Y = Chest },
                new Stain(0.3, 0.85, Ramp.Ice, StainKind.Pool) { Size = 52 },
                new Spikes(0.3, 0.85, Ramp.Ice) { Size = 66, GroundHalfWidth = 42 },
                .. Hit(0.32, Ramp.Ice, 42),
                new Bits(0.36, 0.7, Ramp.Ice, Bit.Flake, Flight.Up, 8) { Size = 66, Y = -20 },
            ],
        },
        new("MagicExplos", 1.4)
        {
            Aim = Aim.Range, Box = Around(90), Status1 = Status.Burn, Hits = [Damage(0.62), Shake(0.62), Status1(0.64)],
            Layers =
            [
                new Rune(0, 1.1, Ramp.Dark) { Size = 88 },
                new Rune(0.16, 0.5, Ramp.Dark) { Size = 54, Y = -84, Flat = 0.26f, Plane = Plane.Back },
                new Bits(0.1, 0.5, Ramp.Dark, Bit.Star, Flight.Gather, 12) { Size = 96, Y = -40, BitSize = 8 },
                new Pillar(0.6, 0.5, Ramp.Dark) { Size = 150, TopHalfWidth = 34 },
                .. Hit(0.62, Ramp.Dark, 66),
                new Ring(0.62, 0.46, Ramp.Dark) { Size = 130, LineWidth = 9 },
                new Bits(0.64, 0.7, Ramp.Dark, Bit.Star, Flight.Out, 14) { Size = 110, Y = -40, BitSize = 9, Gravity = 0.3f },
            ],
        },
        new("Geyser", 1.4)
        {
            Aim = Aim.Range, Box = Around(80), Hits = [Damage(0.4), Shake(0.4)],
            Layers =
            [
                new Stain(0, 1.3, Ramp.Water, StainKind.Pool) { Size = 66 },
                new Bits(0.05, 0.4, Ramp.Water, Bit.Bubble, Flight.Rise, 8) { Size = 26, HalfSpan = 40, BitSize = 5 },
                new Pillar(0.36, 0.85, Ramp.Water) { Size = 210, TopHalfWidth = 30, Waves = 1 },
                new Bits(0.4, 0.85, Ramp.Water, Bit.Drop, Flight.Up, 18) { Size = 190, Y = -20, BitSize = 8, Gravity = 0.55f },
                new Burst(0.38, 0.3, Ramp.Water) { Size = 62, Y = -16, Flat = 0.6f },
                new Ring(0.4, 0.5, Ramp.Water) { Size = 120, LineWidth = 9 },
            ],
        },
        new("GlassRain", 1.3)
        {
            Aim = Aim.Range, Box = Around(95), Hits = [Damage(0.56)],
            Layers =
            [
                new Bits(0, 0.62, Ramp.Ice, Bit.Shard, Flight.Fall, 18) { Size = 230, HalfSpan = 88, BitSize = 15, Drift = 50 },
                new Bits(0.2, 0.66, Ramp.Rose, Bit.Shard, Flight.Fall, 10) { Size = 230, HalfSpan = 88, BitSize = 11, Drift = 50 },
                .. new[] { -56, 10, 62, -20, 38 }
                    .Select((x, i) => new Burst(0.44 + i * 0.08, 0.24, Ramp.Ice) { Size = 26, X = x, Y = -10 - i * 5, Points = 6 }),
                new Bits(0.56, 0.7, Ramp.Ice, Bit.Spark, Flight.Up, 14) { Size = 76, Y = -10, BitSize = 7 },
                new Ring(0.56, 0.5, Ramp.Ice) { Size = 110, LineWidth = 5 },
            ],
        },
        new("PoisonSwamp", 1.6)
        {
            Status1 = Status.Poison, Hits = [Status1(0.5)],
            Layers =
            [
                new Stain(0, 1.5, Ramp.Poison, StainKind.Pool) { Size = 62 },
                new Bits(0.2, 1.3, Ramp.Poison, Bit.Bubble, Flight.Rise, 14) { Size = 92, HalfSpan = 46, BitSize = 8 },
                new Puffs(0.44, 0.9, Ramp.Poison) { Size = 44, Y = -22, Rise = 30 },
                new Thing(0.5, 0.9, Item.Skull, Ramp.Poison) { Size = 38, Y = -84, GoY = -18, Opacity = 0.9f },
            ],
        },
        new("LeafAttack", 1.1)
        {
            Aim = Aim.Count, MaxTargets = 8, Hits = [Damage(0.5)],
            Layers = On(Spot.Each, // for eight targets at once, so each gets only one cut and few leaves
                new Bits(0, 0.42, Ramp.Leaf, Bit.Leaf, Flight.Gather, 2) { Size = 110, Y = Chest, BitSize = 9, Turn = -150, Spread = 30 },
                Cut(0.4, Ramp.Leaf, turn: 30, size: 84),
                new Burst(0.46, 0.2, Ramp.Leaf) { Size = 20, Y = Chest, Points = 6 },
                new Bits(0.44, 0.34, Ramp.Leaf, Bit.Leaf, Flight.Out, 2) { Size = 44, Y = Chest, BitSize = 8, Turn = 30, Spread = 90 }),
        },
        new("SnowWillow", 1.3)
        {
            Aim = Aim.Count, MaxTargets = 5, Hits = [Damage(0.44)],
            Layers =
            [
                new Tree(0, 1.2, Ramp.Ice) { Size = 140, Count = 11 },
                .. On(Spot.Each, // the branches strike all targets
                    new Slash(0.32, 0.32, Ramp.Ice) { Size = 50, X = -12, Y = Chest, Turn = -20, Sweep = 140, ThicknessShare = 0.28f },
                    new Burst(0.42, 0.24, Ramp.Ice) { Size = 22, Y = Chest, Points = 6 },
                    new Bits(0.44, 0.6, Ramp.Ice, Bit.Flake, Flight.Up, 2) { Size = 44, Y = Chest, BitSize = 7 }),
            ],
        },
        new("CamelliaPurse", 1.4)
        {
            Aim = Aim.Count, MaxTargets = 5, Hits = [Damage(0.64)],
            Layers =
            [
                new Thing(0, 0.8, Item.Purse, Ramp.Blood) { Size = 56, Y = -112, Sway = 12 },
                new Bits(0.2, 0.5, Ramp.Blood, Bit.Petal, Flight.Out, 14) { Size = 110, Y = -116, Turn = -50, Spread = 120, BitSize = 8 },
                .. On(Spot.Each,
                    new Thing(0.34, 0.3, Item.Camellia, Ramp.Blood) { Size = 50, FromX = -50, FromY = -170, Y = Chest, Spin = 300 },
                    new Burst(0.6, 0.26, Ramp.Blood) { Size = 26, Y = Chest, Points = 6 },
                    new Bits(0.62, 0.6, Ramp.Blood, Bit.Petal, Flight.Out, 4) { Size = 54, Y = Chest, BitSize = 8 }),
            ],
        },
        new("CarrotBomb", 1.4)
        {
            Aim = Aim.Range, Box = Around(75), Status1 = Status.Stun, Hits = [Damage(0.54), Shake(0.54), Status1(0.56)],
            Layers =
            [
                new Thing(0, 0.54, Item.Carrot, Ramp.Fire) { Size = 82, Turn = 80, FromX = -120, FromY = -190, Spin = 380, Y = -30, MoveShare = 0.6f, Sway = 10 },
                .. Blast(0.54, Ramp.Fire)[1..], // without its stain, which would last longer than the effect. A shorter one follows.
                new Bits(0.54, 0.55, Ramp.Fire, Bit.Leaf, Flight.Up, 9) { Size = 78, Y = -14 },
                new Stain(0.54, 0.8, Ramp.Fire, StainKind.Scorch) { Size = 54 },
                new Crown(0.74, 0.62, Ramp.Sun, Bit.Star) { Size = 20, Y = -62 },
            ],
        },
    ];
}
