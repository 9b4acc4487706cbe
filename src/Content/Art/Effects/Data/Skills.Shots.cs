/*
 * Builds the recipes for skills that reach their target from a distance, by a flight, a beam or
 * something dropping in from above. Where a recipe sets Fly, the flight runs from At for the given
 * time, and its layers fall into three groups: Spot.Start for the shooter's side, Spot.End for the
 * impact, and layers without a spot for what travels. Recipes without Fly draw the approach
 * themselves, with moving orbs, turned beams or rockets. Nothing derives the hit times from the
 * flight, so damage is set by hand at or after the flight's end, and the impact layers are timed
 * to agree.
 */
using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>Bullets, beams, rockets and what is thrown.</summary>
public static partial class Skills
{
    /// <summary>
    /// Each read builds all recipes anew. Beams are aimed by hand: in "ChargeLaser" one of length
    /// 150 starts at (-116, -118) with Turn 37, so it ends near (-116 + 120, -118 + 90) = (4, -28),
    /// on the target's body. Moving its start means working out Turn and Size again, and moving the
    /// rune and orb along. In "SearchDestroyEX" side gives a rocket's direction and i its delay:
    /// the falling ones start at 0.62, 0.70 and 0.78 and take 0.3, so the first two end at 0.92 and
    /// 1.0, where the two bursts start, and the third runs into the blast at 1.06.
    /// </summary>
    static EffectRecipe[] Shots =>
    [
        new("HeadShot", Seconds: 0.9)
        {
            // The flight ends at 0.42 + 0.06 = 0.48, exactly when damage, shake and the Hit layers
            // start, so these times must move together. It is too short to watch, so no layer
            // travels: all are fixed to one end. The shot is instead a streak at the target that
            // begins 118 before it and is 118 long, shown from 0.42 as if left by the bullet. The
            // muzzle burst comes slightly earlier, at 0.4, and the sight stays until 0.52 so that
            // it is still there on impact. The last streak ends at 0.78 of 0.9 seconds.
            Fly = new(At: 0.42, For: 0.06), Hits = [Damage(0.48), Shake(0.48)],
            Layers =
            [
                new Sight(At: 0, Duration: 0.52, Ramp.Blood) { Size = 17, Y = -44, Spot = Spot.End },
                new Burst(0.4, 0.2, Ramp.Fire) { Size = 20, X = 34, Y = -40, Spot = Spot.Start, Points = 6 },
                new Thrust(0.42, 0.3, Ramp.Sun) { Size = 118, X = -118, Y = -42, HalfWidth = 4, Spot = Spot.End },
                .. Hit(0.48, Ramp.Fire, 38, Spot.End, y: -44),
                new Thrust(0.48, 0.3, Ramp.Fire) { Size = 84, Y = -44, Turn = -6, Spot = Spot.End },
            ],
        },
        new("ContFiring", 0.6)
        {
            Fly = new(At: 0, For: 0.12), Hits = [Damage(0.12)],
            Layers =
            [
                new Burst(0, 0.14, Ramp.Fire) { Size = 17, X = 36, Y = -38, Spot = Spot.Start, Points = 6 },
                new Thing(0, 0.12, Item.Bullet, Ramp.Sun) { Size = 42, Y = -34 },
                new Thrust(0, 0.22, Ramp.Sun) { Size = 66, X = -66, Y = -34, HalfWidth = 3.5f },
                new Burst(0.12, 0.22, Ramp.Fire) { Size = 26, Y = -34, Spot = Spot.End, Points = 7 },
                new Bits(0.12, 0.36, Ramp.Sun, Bit.Streak, Flight.Out, 6) { Size = 42, Y = -34, Spot = Spot.End, Turn = 180, Spread = 130, BitSize = 4 },
            ],
        },
        new("BoundShot", 1.3)
        {
            Buff1 = Buff.DecMov, Fly = new(At: 0.05, For: 0.24), Hits = [Damage(0.3), Buff1(0.34)],
            Layers =
            [
                new Thing(0, 0.3, Item.Bullet, Ramp.Moon) { Size = 54, Y = -36 },
                new Thrust(0.04, 0.26, Ramp.Moon) { Size = 70, X = -74, Y = -36, HalfWidth = 4 },
                .. Hit(0.3, Ramp.Moon, 32, Spot.End),
                .. On(Spot.End,
                    new Chain(0.32, 0.9, Ramp.Moon) { FromX = -54, FromY = 18, Y = -24 },
                    new Chain(0.36, 0.88, Ramp.Moon) { FromX = 54, FromY = 18, Y = -24 },
                    new Chain(0.4, 0.86, Ramp.Moon) { FromX = -44, FromY = -48, Y = -30 },
                    new Chain(0.44, 0.84, Ramp.Moon) { FromX = 46, FromY = -46, Y = -30 },
                    new Rune(0.34, 0.9, Ramp.Moon) { Size = 56 }),
            ],
        },
        new("PhotonShot", 1.0)
        {
            Aim = Aim.Range, Box = Around(75), SubDam = SubDam.Point, Fly = new(At: 0.16, For: 0.24), Hits = [Damage(0.4), ExtraDamageIfWeak(0.43)],
            Layers =
            [
                new Bits(0, 0.18, Ramp.Storm, Bit.Spark, Flight.Gather, 8) { Size = 40, X = 30, Y = -38, Spot = Spot.Start },
                new Orb(0.06, 0.35, Ramp.Storm) { Size = 13, Y = -36, Tail = 4.2f },
                new Ring(0.16, 0.3, Ramp.Storm) { Size = 24, X = 36, Y = -38, Flat = 1.3f, LineWidth = 4, Plane = Plane.Front, Spot = Spot.Start },
                .. On(Spot.End,
                    new Ring(0.4, 0.5, Ramp.Storm) { Size = 70, Y = Chest, Flat = 1, Plane = Plane.Back },
                    new Ring(0.46, 0.5, Ramp.Storm) { Size = 92, Y = Chest, Flat = 1, LineWidth = 4, Plane = Plane.Back },
                    new Ring(0.4, 0.45, Ramp.Storm) { Size = 86 },
                    new Bits(0.42, 0.5, Ramp.Storm, Bit.Hex, Flight.Out, 9) { Size = 74, Y = Chest, Gravity = 0 }),
                .. Hit(0.4, Ramp.Storm, 46, Spot.End),
            ],
        },
        new("DeclareDeath", 1.4)
        {
            Aim = Aim.Range, Box = Around(65), Status1 = Status.Silence, Fly = new(At: 0.72, For: 0.06), Hits = [Damage(0.78), Shake(0.78), Status1(0.8)],
            Layers =
            [
                Darken(0, 1.0, Ramp.Void, strength: 0.45f),
                .. On(Spot.End,
                    new Thing(0.08, 0.7, Item.Hourglass, Ramp.Blood) { Size = 52, Y = -104, Spin = 180, MoveShare = 0.6f },
                    new Sight(0.2, 0.56, Ramp.Blood) { Size = 26, Y = Chest },
                    new Thrust(0.72, 0.4, Ramp.Blood) { Size = 240, X = -140, Y = Chest, HalfWidth = 11 },
                    new Thing(0.82, 0.54, Item.Skull, Ramp.Dark) { Size = 58, Y = -94, GoY = -14 }),
                .. Hit(0.78, Ramp.Blood, 52, Spot.End),
            ],
        },
        new("FlameAmulet", 1.3)
        {
            Status1 = Status.Burn, Fly = new(At: 0.05, For: 0.36) { Arc = 36 }, Hits = [Damage(0.62), Status1(0.64)],
            Layers =
            [
                new Thing(0, 0.64, Item.Amulet, Ramp.Fire) { Size = 52, Y = -38, Spin = 720, MoveShare = 0.62f },
                new Bits(0.05, 0.5, Ramp.Fire, Bit.Flame, Flight.Out, 8) { Size = 34, Y = -38, Gravity = -0.4f, BitSize = 5 },
                new Rune(0.38, 0.8, Ramp.Fire) { Size = 46, Spot = Spot.End },
                new Flames(0.6, 0.68, Ramp.Fire) { Size = 62, HalfWidth = 36, Spot = Spot.End },
                .. Hit(0.62, Ramp.Fire, 44, Spot.End),
            ],
        },
        new("FlameExplos", 1.4)
        {
            Aim = Aim.Range, Box = Around(85), Status1 = Status.Burn, Fly = new(At: 0.08, For: 0.36) { Arc = 30 }, Hits = [Damage(0.44), Shake(0.44), Status1(0.46)],
            Layers =
            [
                new Orb(0, 0.45, Ramp.Fire) { Size = 16, Y = -36, Tail = 3.6f },
                new Bits(0.08, 0.4, Ramp.Fire, Bit.Flame, Flight.Out, 8) { Size = 30, Y = -36, Gravity = -0.5f, BitSize = 4 },
                .. Blast(0.44, Ramp.Fire, 72, Spot.End),
                new Flames(0.48, 0.8, Ramp.Fire) { Size = 74, HalfWidth = 66, Count = 9, Spot = Spot.End },
                new Bits(0.46, 0.8, Ramp.Fire, Bit.Flame, Flight.Rise, 10) { Size = 110, HalfSpan = 60, Spot = Spot.End },
            ],
        },
        new("FireShot", 1.0)
        {
            Aim = Aim.Range, Box = Around(70), Buff1 = Buff.DecDef, Hits = [Damage(0.3), Buff1(0.32)],
            Layers =
            [
                new Orb(0, 0.26, Ramp.Fire) { Size = 11, X = -120, Y = -150, GoX = 120, GoY = 120, Turn = 45, Tail = 5 },
                new Orb(0.08, 0.26, Ramp.Fire) { Size = 9, X = -90, Y = -170, GoX = 112, GoY = 146, Turn = 52, Tail = 5 },
                new Orb(0.15, 0.26, Ramp.Fire) { Size = 9, X = -146, Y = -130, GoX = 120, GoY = 108, Turn = 42, Tail = 5 },
                .. Hit(0.26, Ramp.Fire, 38),
                new Burst(0.34, 0.24, Ramp.Fire) { Size = 26, X = 24, Y = -20 }, new Burst(0.4, 0.24, Ramp.Fire) { Size = 26, X = -26, Y = -20 },
                new Flames(0.3, 0.66, Ramp.Fire) { Size = 46, HalfWidth = 42 },
            ],
        },
        new("ChargeLaser", 1.4)
        {
            Hits = [Damage(0.74), Shake(0.74)],
            Layers =
            [
                new Rune(0, 1.2, Ramp.Rose) { Size = 30, X = -116, Y = -118, Flat = 1, Plane = Plane.Back },
                new Bits(0.05, 0.34, Ramp.Rose, Bit.Streak, Flight.Gather, 9) { Size = 56, X = -116, Y = -118 },
                new Bits(0.34, 0.34, Ramp.Rose, Bit.Streak, Flight.Gather, 12) { Size = 62, X = -116, Y = -118 },
                new Orb(0.1, 0.62, Ramp.Rose) { Size = 15, X = -116, Y = -118, Tail = 0 },
                new Beam(0.7, 0.56, Ramp.Rose) { Size = 150, X = -116, Y = -118, Turn = 37, HalfWidth = 13 },
                .. Hit(0.74, Ramp.Rose, 46), new Burst(0.9, 0.26, Ramp.Rose) { Size = 36, Y = Chest },
                new Stain(0.74, 0.62, Ramp.Rose, StainKind.Scorch) { Size = 40 },
            ],
        },
        new("TripleLaser", 1.0)
        {
            Aim = Aim.Count, MaxTargets = 3, Hits = [Damage(0.4)],
            Layers = On(Spot.Each,
                new Sight(0, 0.36, Ramp.Storm) { Size = 20, Y = Chest },
                new Orb(0.06, 0.34, Ramp.Storm) { Size = 8, X = -52, Y = -166, Tail = 0 },
                new Beam(0.34, 0.4, Ramp.Storm) { Size = 148, X = -52, Y = -166, Turn = 69, HalfWidth = 6 },
                new Burst(0.38, 0.26, Ramp.Storm) { Size = 28, Y = Chest },
                new Bits(0.4, 0.42, Ramp.Storm, Bit.Spark, Flight.Out, 4) { Size = 50, Y = Chest }),
        },
        new("PenetBeam", 1.2)
        {
            Aim = Aim.Range, Box = Ahead(420), Status1 = Status.Push, Hits = [Damage(0.45), Shake(0.45), Status1(0.47)],
            Layers =
            [
                new Bits(0, 0.42, Ramp.Storm, Bit.Streak, Flight.Gather, 12) { Size = 60, X = 36, Y = -38 },
                new Orb(0.04, 0.42, Ramp.Storm) { Size = 14, X = 36, Y = -38, Tail = 0 },
                new Beam(0.42, 0.66, Ramp.Storm) { Size = 430, X = 36, Y = -38, HalfWidth = 17 },
                new Ring(0.42, 0.4, Ramp.Storm) { Size = 44, X = 52, Y = -38, Flat = 1.2f, Plane = Plane.Back },
                new Ring(0.54, 0.4, Ramp.Storm) { Size = 36, X = 120, Y = -38, Flat = 1.2f, Plane = Plane.Back },
                new Puffs(0.45, 0.6, Ramp.Smoke) { Size = 34, X = 20, Flat = 0.3f },
            ],
        },
        new("SearchDestroy", 1.75)
        {
            Aim = Aim.Count, MaxTargets = 1, SubDam = SubDam.Rate, Hits = [Damage(0.84), ExtraDamage(0.86), Shake(0.84)],
            Layers =
            [
                new Thing(0.1, 0.4, Item.Rocket, Ramp.Blood) { Size = 62, Y = -60, Turn = -78, GoX = 30, GoY = -230 },
                new Puffs(0.1, 0.5, Ramp.Smoke) { Size = 30, Y = -10 },
                .. On(Spot.Each, [
                    new Sight(0, 0.82, Ramp.Blood) { Size = 30, Y = Chest },
                    new Thing(0.46, 0.38, Item.Rocket, Ramp.Blood) { Size = 74, FromX = -60, FromY = -170, Y = Chest, Turn = 72 },
                    .. Blast(0.84, Ramp.Fire, 54),
                    new Bits(0.84, 0.5, Ramp.Fire, Bit.Streak, Flight.Out, 12) { Size = 92, Y = Chest }]),
            ],
        },
        new("SearchDestroyEX", 2.0)
        {
            Aim = Aim.Count, MaxTargets = 1, SubDam = SubDam.Rate, Hits = [Damage(1.06), ExtraDamage(1.08), Shake(1.06)],
            Layers =
            [
                .. new[] { -1, 0, 1 }.Select((side, i) =>
                    new Thing(0.1 + i * 0.08, 0.4, Item.Rocket, Ramp.Dark) { Size = 62, X = side * 24, Y = -60, Turn = -90 + side * 24, GoX = side * 48, GoY = -230 }),
                new Puffs(0.1, 0.6, Ramp.Smoke) { Size = 40, Y = -10 },
                Darken(0.5, 0.9, Ramp.Void, strength: 0.4f),
                .. On(Spot.Each, [
                    new Sight(0, 0.6, Ramp.Dark) { Size = 44, Y = Chest }, new Sight(0.3, 0.74, Ramp.Blood) { Size = 26, Y = Chest },
                    .. new[] { -1, 0, 1 }.Select((side, i) =>
                        new Thing(0.62 + i * 0.08, 0.3, Item.Rocket, Ramp.Dark) { Size = 72, FromX = side * 128, FromY = -230, Y = Chest, Turn = 90 + side * 28.8f }),
                    new Burst(0.92, 0.22, Ramp.Dark) { Size = 40, X = -16, Y = Chest }, new Burst(1.0, 0.22, Ramp.Dark) { Size = 40, X = 16, Y = -44 },
                    .. Blast(1.06, Ramp.Dark, 72),
                    new Pillar(1.06, 0.5, Ramp.Dark) { Size = 200, TopHalfWidth = 22 },
                    new Bits(1.06, 0.6, Ramp.Fire, Bit.Streak, Flight.Out, 16) { Size = 120, Y = Chest }]),
            ],
        },
        new("BeachServe", 1.2)
        {
            Aim = Aim.Count, Fly = new(At: 0.2, For: 0.24), Hits = [Damage(0.46)],
            Layers =
            [
                .. On(Spot.Start, // the ball is thrown up from the hand, then struck
                    new Thing(0, 0.2, Item.Ball, Ramp.Sun) { Size = 50, FromX = -26, FromY = 52, ArcHeight = 16, Spin = 200, MoveShare = 0.9f },
                    new Burst(0.19, 0.2, Ramp.Sun) { Size = 26, Points = 7 }),
                new Thing(0.2, 0.25, Item.Ball, Ramp.Sun) { Size = 50, GoY = Chest, Spin = 700, MoveShare = 0.99f }, // with 1 it would vanish at the end instead of shrinking
                new Thrust(0.2, 0.3, Ramp.Sun) { Size = 74, X = -72, Y = -22, GoY = Chest, Turn = 17, HalfWidth = 5 },
                .. Hit(0.45, Ramp.Water, 44, Spot.End),
                .. On(Spot.End,
                    new Thing(0.46, 0.66, Item.Ball, Ramp.Sun) { Size = 50, FromX = -86, X = 86, Y = -30, GoX = 30, ArcHeight = 70, Spin = 600 },
                    new Ring(0.46, 0.46, Ramp.Water) { Size = 110 }, new Ring(0.54, 0.46, Ramp.Water) { Size = 80, LineWidth = 5 },
                    new Bits(0.46, 0.6, Ramp.Water, Bit.Drop, Flight.Up, 10) { Size = 90, Y = -8 }),
            ],
        },
        new("DishKnock", 1.3)
        {
            Aim = Aim.Count, Status1 = Status.Stun, Fly = new(At: 0.18, For: 0.18) { Arc = 14 },
            Hits = [Damage(0.37), Status1(0.39)],
            Layers =
            [
                .. On(Spot.Start, // skips off the ground like a flat stone
                    new Thing(0, 0.19, Item.Dish, Ramp.Storm) { Size = 52, FromX = -98, FromY = -34, ArcHeight = 12, Y = -8, Spin = 500, MoveShare = 0.95f },
                    new Ring(0.17, 0.34, Ramp.Steel) { Size = 46, LineWidth = 5 },
                    new Puffs(0.17, 0.4, Ramp.Earth) { Size = 20, Flat = 0.3f, Count = 5 }),
                new Thing(0.18, 0.19, Item.Dish, Ramp.Storm) { Size = 52, Y = -8, GoY = -28, Spin = 500, MoveShare = 0.99f }, // with 1 it would vanish at the end instead of shrinking
                .. Hit(0.36, Ramp.Steel, 38, Spot.End, y: -36),
                .. On(Spot.End,
                    new Bits(0.36, 0.6, Ramp.Steel, Bit.Shard, Flight.Out, 10) { Size = 92, Y = -36, Gravity = 0.6f, BitSize = 8 },
                    new Ring(0.36, 0.4, Ramp.Steel) { Size = 90 },
                    new Crown(0.48, 0.8, Ramp.Sun, Bit.Star) { Size = 20, Y = -62, Count = 4 }),
            ],
        },
    ];
}
