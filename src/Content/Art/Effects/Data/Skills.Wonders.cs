/*
 * Describes, as plain data, effects built around drawn objects: ghosts, a hand, a basket,
 * lanterns, tuna, coconuts and a surprise box, beside a few made of slashes and flames. Wonders
 * yields one recipe per skill, and an object that changes its course is made of two Thing layers,
 * the second starting about when the first ends. The Damage time is set to the moment the object
 * arrives or opens, so travel times and hit times must be edited together. "TunaRain" reads
 * TunaJumps twice, for the fish and for their splashes, and relies on both reads giving the same
 * places in the same order.
 */
using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>Spirits, lanterns, tuna and other odd objects.</summary>
public static partial class Skills
{
    /// <summary>Where the tuna of "TunaRain" jump up, one after the other. The further from the middle, the more they jump outwards.</summary>
    static int[] TunaJumps => [-44, 34, -14, 58, 8];

    /// <summary>
    /// Builds new recipes on each read. Several times are linked by arithmetic. In "Basket" 0.46 *
    /// 0.74 gives about 0.34, the time of the damage, and the second basket starts at 0.46, when
    /// the first ends. In "SurpBox" box and lid last 1.4 and 0.66, but shares of 0.2 and 0.42 make
    /// both products about 0.28, so they drop as one. In "TunaGhost" the flight ends at 0.15 + 0.6
    /// = 0.75, damage follows at 0.76, and there the first tuna gives way to one placed at
    /// Spot.End. In "TunaRain" x = -44 gives a turn of -84 - 13.2 = -97.2, and x = 58 gives -66.6.
    /// </summary>
    static EffectRecipe[] Wonders =>
    [
        new("Noise", Seconds: 1.1)
        {
            // The silence comes at 0.32, just after the damage at 0.3, an order and gap that the
            // other recipes here with a buff or status also keep. Status1 must be set whenever
            // Hits contains a Status1 call, since the call carries only the time and not the kind
            // of status. The hit and the crack below start at 0.3 too, so they move with the
            // damage. The slashes are staggered by 0.12 and grow by 5 per step: at i = 2 one
            // starts at 0.24 with size 50 in the dark ramp, as even steps are dark and odd ones
            // rose.
            Aim = Aim.Range, Box = Around(100), Status1 = Status.Silence, Hits = [Damage(0.3), Status1(0.32)],
            Layers =
            [
                .. Repeat(5, i =>
                [
                    new Slash(At: i * 0.12, Duration: 0.5, i % 2 == 0 ? Ramp.Dark : Ramp.Rose)
                        { Size = 40 + i * 5, X = -130, Y = -38, GoX = 190, KeepsShape = true, Sweep = 110, ThicknessShare = 0.26f },
                ]),
                new Bits(0.05, 0.85, Ramp.Dark, Bit.Note, Flight.Ahead, 6) { Size = 210, X = -110, Y = -40, HalfSpan = 40, BitSize = 9 },
                .. Hit(0.3, Ramp.Dark, 40),
                new Stain(0.3, 0.7, Ramp.Dark, StainKind.Crack) { Size = 70 },
            ],
        },
        new("DeathGrip", 1.3)
        {
            Aim = Aim.Range, Box = Around(60), Buff1 = Buff.DecMov, Hits = [Damage(0.44), Shake(0.44), Buff1(0.46)],
            Layers =
            [
                new Stain(0, 1.2, Ramp.Void, StainKind.Pool) { Size = 62 },
                new Thing(0.08, 1.1, Item.Hand, Ramp.Dark) { Size = 128, FromY = 60, Y = -52, MoveShare = 0.26f, Sway = 3, Plane = Plane.Back },
                new Vines(0.34, 0.8, Ramp.Void) { Size = 52, X = -42, Y = 2, Turn = -12, Spread = 16, Count = 2, RootHalfWidth = 5 },
                new Vines(0.34, 0.8, Ramp.Void) { Size = 52, X = 42, Y = 2, Turn = 192, Spread = 16, Count = 2, RootHalfWidth = 5 },
                .. Hit(0.44, Ramp.Dark, 42),
                new Bits(0.4, 0.8, Ramp.Dark, Bit.Flame, Flight.Rise, 8) { Size = 92, HalfSpan = 46, BitSize = 8 },
            ],
        },
        new("Ghost", 1.4)
        {
            Aim = Aim.Range, Box = Around(80), Status1 = Status.Silence, Hits = [Damage(0.6), Status1(0.62)],
            Layers =
            [
                Darken(0, 1.2, Ramp.Void, strength: 0.35f),
                new Thing(0, 0.62, Item.Ghost, Ramp.Moon) { Size = 78, X = -92, Y = -58, GoX = 92, GoY = 16, Opacity = 0.8f, Sway = 8 },
                new Thing(0.12, 0.56, Item.Ghost, Ramp.Moon) { Size = 50, X = 74, Y = -96, GoX = -66, GoY = 56, Opacity = 0.8f, Sway = 8 },
                .. Hit(0.6, Ramp.Moon, 46),
                new Thing(0.64, 0.68, Item.Ghost, Ramp.Moon) { Size = 92, Y = -70, GoY = -60, Opacity = 0.7f, Sway = 6 },
                new Bits(0.5, 0.85, Ramp.Moon, Bit.Flame, Flight.Rise, 9) { Size = 110, HalfSpan = 56, BitSize = 9 },
            ],
        },
        new("Basket", 1.3)
        {
            Status1 = Status.Stun, Hits = [Damage(0.34), Shake(0.34), Status1(0.36)],
            Layers =
            [
                new Thing(0, 0.46, Item.Basket, Ramp.Earth) { Size = 76, FromY = -190, Y = -50, MoveShare = 0.74f },
                new Burst(0.34, 0.26, Ramp.Sun) { Size = 40, Y = -62 },
                new Thing(0.46, 0.6, Item.Basket, Ramp.Earth) { Size = 76, X = 84, Y = -20, FromX = -84, FromY = -30, ArcHeight = 54, Spin = 300 },
                new Puffs(0.34, 0.6, Ramp.Earth) { Size = 40, Flat = 0.3f },
                new Crown(0.5, 0.76, Ramp.Sun, Bit.Star) { Size = 20, Y = -62 },
            ],
        },
        new("Lady", 1.2)
        {
            Aim = Aim.Range, Box = Ahead(270), Status1 = Status.Push, Hits = [Damage(0.34), Status1(0.36)],
            Layers =
            [
                new Thing(0, 0.8, Item.Fan, Ramp.Rose) { Size = 92, X = 30, Y = -44, Turn = 26, Spin = 120, MoveShare = 0.42f },
                .. Repeat(3, i =>
                [
                    new Slash(0.22 + i * 0.1, 0.56, Ramp.Rose) { Size = 60 - i * 8, X = 30, Y = -38, GoX = 210, KeepsShape = true, Sweep = 120, ThicknessShare = 0.3f },
                ]),
                new Bits(0.2, 0.95, Ramp.Rose, Bit.Petal, Flight.Ahead, 18) { Size = 290, X = 20, Y = -42, HalfSpan = 50, BitSize = 9 },
                new Puffs(0.3, 0.7, Ramp.Earth) { Size = 36, X = 60, GoX = 140, Flat = 0.2f, Rise = 8 },
            ],
        },
        new("CollAt1", 1.4)
        {
            Aim = Aim.Range, Box = Around(95), Hits = [Damage(0.6), Shake(0.6)],
            Layers =
            [
                // three lanterns that set out one after the other and meet at 0.6
                new Thing(0, 0.6, Item.Lantern, Ramp.Rose) { Size = 56, FromX = -150, FromY = -90, Y = -42, Spin = 200 },
                new Thing(0.05, 0.6 - 0.05, Item.Lantern, Ramp.Sun) { Size = 56, FromX = 0, FromY = -180, Y = -42, Spin = 200 },
                new Thing(0.1, 0.6 - 0.1, Item.Lantern, Ramp.Storm) { Size = 56, FromX = 150, FromY = -90, Y = -42, Spin = 200 },
                new Flash(0.6, 0.2, Ramp.Sun) { Strength = 0.4f },
                new Rays(0.6, 0.7, Ramp.Sun) { Size = 130, Y = -40 },
                .. Hit(0.6, Ramp.Sun, 66),
                new Ring(0.6, 0.5, Ramp.Rose) { Size = 130 }, new Ring(0.68, 0.5, Ramp.Sun) { Size = 110 }, new Ring(0.76, 0.5, Ramp.Storm) { Size = 90 },
                new Bits(0.62, 0.75, Ramp.Sun, Bit.Hex, Flight.Out, 14) { Size = 110, Y = -40, BitSize = 8 },
            ],
        },
        new("CollAt2", 1.0)
        {
            Buff1 = Buff.DecDef, Hits = [Damage(0.36), Shake(0.36), Buff1(0.38)],
            Layers =
            [
                new Thing(0, 0.36, Item.Lantern, Ramp.Sun) { Size = 50, FromX = -60, FromY = -210, Y = Chest, Spin = 260 },
                new Thrust(0.05, 0.4, Ramp.Sun) { Size = 190, X = -52, Y = -206, Turn = 74, HalfWidth = 5 },
                .. Hit(0.36, Ramp.Fire, 42),
                new Flames(0.36, 0.56, Ramp.Fire) { Size = 36, HalfWidth = 26, Count = 5 },
                new Ring(0.36, 0.4, Ramp.Sun) { Size = 62 },
            ],
        },
        new("CollAt3", 1.6)
        {
            Aim = Aim.Range, Box = Around(90), Status1 = Status.Burn, Hits = [Damage(0.6), Shake(0.6), Status1(0.62)],
            Layers =
            [
                new Bits(0, 1.3, Ramp.Fire, Bit.Moth, Flight.Orbit, 6) { HalfSpan = 74, Y = -46, BitSize = 10 },
                new Bits(0.1, 0.5, Ramp.Fire, Bit.Moth, Flight.Gather, 8) { Size = 120, Y = -40, BitSize = 9 },
                .. Hit(0.6, Ramp.Fire, 52),
                new Flames(0.6, 0.9, Ramp.Fire) { Size = 66, HalfWidth = 70, Count = 9 },
                new Ring(0.6, 0.5, Ramp.Fire) { Size = 110 },
                new Bits(0.66, 0.85, Ramp.Fire, Bit.Moth, Flight.Rise, 6) { Size = 130, HalfSpan = 70, BitSize = 9 },
            ],
        },
        new("TunaRain", 1.5)
        {
            Layers =
            [
                new Stain(0, 1.4, Ramp.Water, StainKind.Pool) { Size = 74 },
                .. TunaJumps.Select((x, i) => new Thing(0.1 + i * 0.13, 0.6, Item.Tuna, Ramp.Storm)
                    { Size = 58, X = x, Y = -24, Turn = -84 + x * 0.3f, GoX = x, GoY = -270, Plane = i % 2 == 0 ? Plane.Back : Plane.Front }),
                .. TunaJumps.Select((x, i) => new Bits(0.1 + i * 0.13, 0.6, Ramp.Water, Bit.Drop, Flight.Up, 7) { Size = 74, X = x, BitSize = 7 }),
                new Ring(0.1, 0.6, Ramp.Water) { Size = 110 }, new Ring(0.5, 0.6, Ramp.Water) { Size = 110, LineWidth = 5 },
            ],
        },
        new("TunaGhost", 1.5)
        {
            Aim = Aim.Range, Box = Around(80), Fly = new(At: 0.15, For: 0.6), Hits = [Damage(0.76), Shake(0.76)],
            Layers =
            [
                Darken(0, 1.3, Ramp.Void, strength: 0.32f),
                new Thing(0, 0.76, Item.Tuna, Ramp.Moon) { Size = 112, Y = -46, Opacity = 0.6f, Sway = 6 },
                new Bits(0.1, 0.7, Ramp.Moon, Bit.Bubble, Flight.Out, 10) { Size = 60, X = -60, Y = -44, Turn = 180, Spread = 80, Gravity = -0.4f, BitSize = 8 },
                .. Hit(0.72, Ramp.Moon, 56, Spot.End),
                .. On(Spot.End,
                    new Thing(0.76, 0.6, Item.Tuna, Ramp.Moon) { Size = 120, Y = -46, GoX = 150, GoY = -50, Turn = -14, Opacity = 0.5f },
                    new Ring(0.72, 0.5, Ramp.Moon) { Size = 110 },
                    new Bits(0.74, 0.7, Ramp.Moon, Bit.Flame, Flight.Rise, 9) { Size = 110, HalfSpan = 56, BitSize = 9 }),
            ],
        },
        new("TunaLaser", 1.6)
        {
            Aim = Aim.Range, Box = Ahead(420), Status1 = Status.Push, Hits = [Damage(0.72), Shake(0.72), Status1(0.74)],
            Layers =
            [
                new Thing(0, 1.5, Item.Tuna, Ramp.Storm) { Size = 112, FromX = -60, FromY = 50, Y = -52, ArcHeight = 40, Turn = -4, MoveShare = 0.26f, Sway = 2, Plane = Plane.Back },
                new Bits(0.34, 0.36, Ramp.Rose, Bit.Streak, Flight.Gather, 12) { Size = 62, X = 66, Y = -52 },
                new Orb(0.36, 0.38, Ramp.Rose) { Size = 15, X = 68, Y = -52, Tail = 0 },
                new Beam(0.7, 0.7, Ramp.Rose) { Size = 400, X = 66, Y = -52, HalfWidth = 16 },
                new Ring(0.7, 0.4, Ramp.Rose) { Size = 46, X = 90, Y = -52, Flat = 1.2f, Plane = Plane.Back },
                new Bits(0.72, 0.6, Ramp.Water, Bit.Drop, Flight.Up, 9) { Size = 70, Y = -30, BitSize = 7 },
            ],
        },
        new("CoconutBomb", 1.5)
        {
            Layers =
            [
                new Tree(0, 1.4, Ramp.Leaf) { Size = 136, Count = 6, BranchHalfWidth = 7, Hang = 0.42f },
                .. new[] { -40, 30, -10, 56, 10 }.Select((x, i) =>
                    new Thing(0.16 + i * 0.12, 0.6, Item.Coconut, Ramp.Earth) { Size = 54, X = x, Y = -50, GoX = x * 1.5f, GoY = -250, Spin = 500 }),
                new Bits(0.2, 0.7, Ramp.Leaf, Bit.Leaf, Flight.Up, 12) { Size = 90, Y = -30, BitSize = 9 },
                new Ring(0.16, 0.5, Ramp.Leaf) { Size = 90 },
            ],
        },
        new("SurpBox", 1.5)
        {
            Aim = Aim.Range, Box = Ahead(230), Hits = [Damage(0.66), Shake(0.66)],
            Layers =
            [
                new Thing(0, 1.4, Item.Box, Ramp.Rose) { Size = 84, X = 100, FromY = -170, Y = -30, MoveShare = 0.2f, Sway = 7, Plane = Plane.Back },
                new Thing(0, 0.66, Item.Lid, Ramp.Rose) { Size = 84, X = 100, FromY = -170, Y = -54, MoveShare = 0.42f, Sway = 7, Plane = Plane.Back },
                new Thing(0.64, 0.7, Item.Lid, Ramp.Rose) { Size = 74, X = 160, Y = -150, FromX = -60, FromY = 104, ArcHeight = 50, Spin = 500 },
                new Rays(0.64, 0.6, Ramp.Sun) { Size = 130, X = 100, Y = -50 },
                new Burst(0.64, 0.32, Ramp.Sun) { Size = 76, X = 100, Y = -54, Points = 12 },
                new Ring(0.66, 0.5, Ramp.Rose) { Size = 130, X = 100, LineWidth = 9 },
                new Bits(0.66, 0.8, Ramp.Sun, Bit.Star, Flight.Up, 14) { Size = 130, X = 100, Y = -40, BitSize = 9 },
                new Bits(0.66, 0.8, Ramp.Storm, Bit.Shard, Flight.Up, 14) { Size = 140, X = 100, Y = -40 },
                new Bits(0.66, 0.8, Ramp.Rose, Bit.Heart, Flight.Up, 9) { Size = 120, X = 100, Y = -40, BitSize = 8 },
            ],
        },
    ];
}
