/*
 * Builds the recipes for the player's own skills: five attacks that sweep the field and three
 * boosts that differ only in what they pass to Banner. The attacks use Repeat to lay out a row of
 * falling things, and a second Repeat with the same index to put the impacts where and when those
 * land. MeteorX and SwordTime exist so that both passes get the same place or time, hence they
 * must give the same answer for the same index. Damage is dealt once, near the first impacts,
 * while later ones are only picture and shaking.
 */
using SkiaSharp;
using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>The player's eight lantern skills. Their effects are larger than all others. The game finds them by their names, also where these don't fit the picture: "PlayerHeli" is an owl.</summary>
public static partial class Skills
{
    /// <summary>
    /// SKRect takes edges, not a width and height: this is 430 wide and 280 high, and starts at the
    /// origin, so nothing behind it is included. The rows drawn by the recipes that use it stay
    /// inside: the last parcel falls at 60 + 4 * 70 = 340, the last sword at 30 + 8 * 44 = 382.
    /// </summary>
    static SKRect WholeField => new(0, -140, 430, 140);

    /// <summary>Where the meteors of "PlayerVolcano" fall.</summary>
    static int MeteorX(int i) => 50 + Scatter(i, step: 173, range: 330);

    /// <summary>When a sword of "PlayerSwordSummons" appears. They land 0.28 s later.</summary>
    static double SwordTime(int i) => 0.5 + Scatter(i, step: 173, range: 9) * 0.05;

    /// <summary>
    /// Built anew on every read. In "PlayerVolcano" meteor i starts at 0.3 + i * 0.15 and falls for
    /// 0.6, so its burst, crack and rocks start at 0.9 + i * 0.15. For i = 5 that is 1.65, and the
    /// crack ends at 2.15 of 2.2 seconds, so a seventh meteor would need a longer effect.
    /// </summary>
    static EffectRecipe[] Player =>
    [
        new("PlayerHeli", Seconds: 2.2)
        {
            // Damage comes with the first parcel, which lands at 0.5 + 0.4 = 0.9; the second
            // shake, at 1.2, goes with the third, at 1.22. The steps 0.16 and 70 must stay equal
            // in both Repeat blocks, or parcels burst beside their landing place. The last puffs
            // end at 0.94 + 0.64 + 0.56 = 2.14 of 2.2 seconds.
            Aim = Aim.Range, Box = WholeField, Hits = [Damage(0.9), Shake(0.9), Shake(1.2)],
            Layers =
            [
                new Thing(At: 0, Duration: 2.1, Item.Owl, Ramp.Storm) { Size = 92, X = -190, Y = -195, GoX = 620, Turn = 8, Sway = 3 },
                .. Repeat(5, i =>
                [
                    new Thing(0.5 + i * 0.16, 0.4, Item.Parcel, Ramp.Storm) { Size = 58, X = 60 + i * 70, Y = -14, FromX = -56, FromY = -170, Spin = 120, Turn = 60 },
                ]),
                .. Repeat(5, i =>
                [
                    new Burst(0.9 + i * 0.16, 0.3, Ramp.Fire) { Size = 52, X = 60 + i * 70, Y = -26 },
                    new Puffs(0.94 + i * 0.16, 0.56, Ramp.Fire) { Size = 42, X = 60 + i * 70, Y = -8 },
                    new Ring(0.9 + i * 0.16, 0.4, Ramp.Fire) { Size = 72, X = 60 + i * 70 },
                ]),
            ],
        },
        // The game aims the next two from the front of the own side at the enemy's base (SkillTargetings.FromFront), and requires a flight for that.
        // But nothing is seen to fly: the pieces stay at the front, at Spot.Start.
        new("PlayerVolcano", 2.2)
        {
            Aim = Aim.All, Status1 = Status.Burn, Fly = new(At: 0, For: 0.1), Hits = [Damage(0.9), Shake(0.9), Status1(0.92), Shake(1.2)],
            Layers =
            [
                Darken(0, 2.0, Ramp.Ember, strength: 0.34f),
                .. On(Spot.Start,
                [
                    .. Repeat(6, i =>
                    [
                        new Thing(0.3 + i * 0.15, 0.6, Item.Meteor, Ramp.Ember)
                            { Size = 66 + i % 2 * 18, X = MeteorX(i), Y = -20, FromX = -130, FromY = -290, Spin = 300 },
                    ]),
                    .. Repeat(6, i =>
                    [
                        new Burst(0.9 + i * 0.15, 0.32, Ramp.Ember) { Size = 58, X = MeteorX(i), Y = -24 },
                        new Stain(0.9 + i * 0.15, 0.5, Ramp.Ember, StainKind.Crack) { Size = 52, X = MeteorX(i) },
                        new Bits(0.9 + i * 0.15, 0.5, Ramp.Ember, Bit.Rock, Flight.Up, 6) { Size = 80, X = MeteorX(i) },
                    ]),
                    new Flames(1.0, 1.1, Ramp.Fire) { Size = 62, X = 210, HalfWidth = 180, Count = 17 },
                ]),
            ],
        },
        new("PlayerThunderstroke", 1.6)
        {
            Aim = Aim.All, Fly = new(At: 0.2, For: 0.3), Hits = [Damage(0.7), Shake(0.4), Shake(0.7)],
            Layers =
            [
                Darken(0, 1.4, Ramp.Void, strength: 0.5f),
                .. On(Spot.Start,
                [
                    .. Repeat(6, i =>
                    [
                        new Bolt(0.3 + i * 0.1, 0.4, Ramp.Volt) { Size = 290, X = 50 + i * 62, Y = i % 2 * 22 - 12, Width = 9, Wild = 1.4f },
                        new Burst(0.32 + i * 0.1, 0.26, Ramp.Volt) { Size = 42, X = 50 + i * 62, Y = i % 2 * 22 - 24 },
                        new Ring(0.32 + i * 0.1, 0.36, Ramp.Volt) { Size = 56, X = 50 + i * 62, Y = i % 2 * 22 - 12 },
                    ]),
                    new Bolt(0.86, 0.56, Ramp.Volt) { Size = 300, X = 200, Width = 16, Wild = 1.6f },
                    new Burst(0.88, 0.4, Ramp.Volt) { Size = 90, X = 200, Y = -30, Points = 14 },
                    new Ring(0.88, 0.5, Ramp.Volt) { Size = 180, X = 200, LineWidth = 10 },
                ]),
                new Flash(0.86, 0.24, Ramp.Volt) { Strength = 0.4f },
            ],
        },
        new("PlayerTornado", 2.2)
        {
            Aim = Aim.Range, Box = WholeField, Status1 = Status.Push, Hits = [Damage(0.8), Shake(0.8), Status1(0.82)],
            Layers =
            [
                new Whirl(0, 2.1, Ramp.Steel) { Size = 210, TopRadius = 84, X = 10, GoX = 330 },
                new Puffs(0.1, 1.0, Ramp.Earth) { Size = 60, X = 30, GoX = 150, Flat = 0.24f, Count = 12 },
                new Puffs(0.9, 1.1, Ramp.Earth) { Size = 60, X = 150, GoX = 170, Flat = 0.24f, Count = 12 },
                new Bits(0.1, 1.9, Ramp.Leaf, Bit.Leaf, Flight.Orbit, 9) { HalfSpan = 90, X = 10, Y = -90, GoX = 330, BitSize = 10 },
                new Bits(0.1, 1.9, Ramp.Earth, Bit.Rock, Flight.Orbit, 7) { HalfSpan = 70, X = 10, Y = -40, GoX = 330, BitSize = 8 },
            ],
        },
        new("PlayerSwordSummons", 2.2)
        {
            Aim = Aim.Range, Box = WholeField, Status1 = Status.Blood, Status2 = Status.Push,
            Hits = [Damage(0.86), Shake(0.86), Status1(0.88), Status2(0.9)],
            Layers =
            [
                Darken(0, 1.9, Ramp.Moon, strength: 0.4f),
                new Rune(0, 1.0, Ramp.Storm) { Size = 130, X = 200, Y = -236, Flat = 0.18f, Plane = Plane.Back },
                .. Repeat(9, i =>
                {
                    // Also the index into the array of three items below, so a fourth kind needs a
                    // new modulus and a new item together. The bursts further down repeat i % 3 to
                    // follow the same rows.
                    var kind = i % 3; // three kinds of swords in turn, each further in front than the one before
                    // Repeat joins the lists it gets, so even a single sword is returned as a
                    // list.
                    return
                    [
                        new Thing(SwordTime(i), 1.3, new[] { Item.GreatSword, Item.Blade, Item.Katana }[kind], Ramp.Storm)
                        {
                            // Kinds 0, 1 and 2 get sizes 96, 88, 80, heights -44, -30, -16 and
                            // turns 92, 97, 102. The fall takes 0.22 of the 1.3 seconds, about
                            // 0.286, which the bursts match with their + 0.28: change one and the
                            // other must follow.
                            Size = 96 - kind * 8, X = 30 + i * 44, FromY = -240, Y = -44 + kind * 14, Turn = 92 + kind * 5, MoveShare = 0.22f,
                            Plane = kind == 2 ? Plane.Front : Plane.Back,
                        },
                    ];
                }),
                .. Repeat(9, i => [new Burst(SwordTime(i) + 0.28, 0.26, Ramp.Storm) { Size = 30, X = 30 + i * 44, Y = -6 + i % 3 * 8, Flat = 0.6f }]),
                new Ring(0.86, 0.6, Ramp.Storm) { Size = 230, X = 200, Flat = 0.22f },
            ],
        },
        new("PlayerPhysicalUp", 1.6) { Layers = Banner(Item.Heart, Ramp.Heal, Bit.Heart) },
        new("PlayerOffensePower", 1.6) { Layers = Banner(Item.GreatSword, Ramp.Fire, Bit.ArrowUp) },
        new("PlayerOffenseSpeed", 1.6) { Layers = Banner(Item.Wings, Ramp.Storm, Bit.Feather) },
    ];

    /// <summary>A large sign above the field that shows what all units receive.</summary>
    static Layer[] Banner(Item sign, Ramp ramp, Bit bit) =>
    [
        new Rays(0, 1.4, ramp) { Size = 130, Y = -170, Count = 16 },
        new Rune(0, 1.4, ramp) { Size = 62, Y = -170, Flat = 1, Plane = Plane.Back },
        new Thing(0.08, 1.36, sign, ramp) { Size = 92, Y = -170, Turn = sign == Item.GreatSword ? -90 : 0, Sway = 4 },
        new Ring(0.2, 0.7, ramp) { Size = 230, Flat = 0.22f, LineWidth = 9 },
        new Ring(0.5, 0.7, ramp) { Size = 250, Flat = 0.22f, LineWidth = 5 },
        new Bits(0.2, 1.3, ramp, bit, Flight.Rise, 18) { Size = 150, HalfSpan = 210, BitSize = 10 },
    ];
}
