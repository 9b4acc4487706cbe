/*
 * Describes, as plain data, attack effects made of lightning, storms, light and exploding stars.
 * Skies yields one recipe per skill, and most of them follow one course: layers gather or darken
 * the scene, then a blast moment brings bolts, bursts or rings together with the Damage entry in
 * Hits. That moment is written out again in each layer that takes part, so shifting it means
 * editing all of them. "ElecStorm" instead takes its strike places from ElecStormStrikes, which is
 * read once for the bolts and once for the bursts at their feet, so that both stay at the same X
 * and in the same order.
 */
using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>Lightning, storms and stars.</summary>
public static partial class Skills
{
    /// <summary>Where the lightning of "ElecStorm" strikes, one after the other.</summary>
    static int[] ElecStormStrikes => [60, 150, 105, 230, 180, 80, 255];

    /// <summary>
    /// Builds new recipes on each read. Entries with two dots insert a whole sequence of layers,
    /// while Darken and the constructors give a single one. In "LightningTofu" the Lift value 213
    /// is repeated in the box, the ring, the hit and the bolts, so they change together: Around(70)
    /// lowered by 213 has its top at -110 + 213 = 103 and its bottom at 110 + 213 = 323. In
    /// "ElecStorm" bolt i starts at 0.34 + i * 0.09 and its burst 0.02 later, so the seventh pair
    /// starts at 0.88 and 0.9; each cloud's duration shrinks by its delay, so all three end at 1.2.
    /// </summary>
    static EffectRecipe[] Skies =>
    [
        new("Lightning", Seconds: 0.6)
        {
            // The hit at 0.1 falls while the bolt is visible, from 0.05 to 0.47, and matches the
            // time given to Hit below. The later recipes keep the same pattern: Shake has the time
            // of Damage, and a buff or status follows 0.02 after it, as with 0.5 and 0.52 in
            // "DarkStorm". Charged blasts also chain their durations: in "Supernova" the orb ends
            // at 0.1 + 0.78 = 0.88, exactly when burst and flash start, and damage comes at 0.9.
            // In "SupernovaEX" the same chain gives 0.1 + 1.08 = 1.18 and damage at 1.2. Delaying
            // the blast therefore also means lengthening the orb.
            Hits = [Damage(0.1)],
            Layers =
            [
                new Stain(At: 0.08, Duration: 0.5, Ramp.Volt, StainKind.Scorch) { Size = 32 },
                new Bolt(0.05, 0.42, Ramp.Volt) { Size = 240, Width = 8 },
                .. Hit(0.1, Ramp.Volt, 38),
                new Bits(0.14, 0.4, Ramp.Volt, Bit.Spark, Flight.Out, 7) { Size = 48, Y = Chest },
            ],
        },
        new("LightningTofu", 1.3)
        {
            Lift = 213, // so the ground is at Y 213
            Aim = Aim.Range, Box = new(-70, 103, 70, 323), Hits = [Damage(0.62), Shake(0.62)], // the box is Around(70), lowered to the ground
            Layers =
            [
                new Thing(0, 1.2, Item.Tofu, Ramp.Volt) { Size = 78, Y = 50, FromY = -90, MoveShare = 0.25f, Sway = 5 },
                new Bits(0.1, 0.5, Ramp.Volt, Bit.Spark, Flight.Gather, 10) { Size = 70, Y = 50 },
                new Bolt(0.3, 0.2, Ramp.Volt) { Size = 60, X = -34, Y = 102, Turn = 30, Width = 3 },
                new Bolt(0.42, 0.2, Ramp.Volt) { Size = 60, X = 34, Y = 102, Turn = -30, Width = 3 },
                new Bolt(0.58, 0.5, Ramp.Volt) { Size = 146, Y = 213, Width = 10 }, new Bolt(0.64, 0.4, Ramp.Volt) { Size = 150, X = -42, Y = 215, Turn = 14 },
                new Bolt(0.7, 0.4, Ramp.Volt) { Size = 150, X = 42, Y = 215, Turn = -14 },
                new Ring(0.62, 0.4, Ramp.Volt) { Size = 90, Y = 213 },
                .. Hit(0.62, Ramp.Volt, 48, y: 213 + Chest),
            ],
        },
        new("ElecStorm", 1.4)
        {
            Aim = Aim.Range, Box = Ahead(300), Buff1 = Buff.DecSpd, Hits = [Damage(0.5), Shake(0.5), Buff1(0.52)],
            Layers =
            [
                Darken(0, 1.2, Ramp.Storm, strength: 0.3f),
                .. new[] { 70, 150, 235 }.Select((x, i) =>
                    new Thing(i * 0.06, 1.2 - i * 0.06, Item.Cloud, Ramp.Smoke) { Size = 68 + i % 2 * 14, X = x, Y = -168 + i % 2 * 14, Sway = 3, Plane = Plane.Back }),
                .. ElecStormStrikes.Select((x, i) => new Bolt(0.34 + i * 0.09, 0.26, Ramp.Storm) { Size = 154, X = x, Width = 8 }),
                .. ElecStormStrikes.Select((x, i) => new Burst(0.36 + i * 0.09, 0.22, Ramp.Storm) { Size = 24, X = x, Y = -12, Flat = 0.6f }),
                new Ring(0.5, 0.5, Ramp.Storm) { Size = 150, X = 150 },
            ],
        },
        new("DarkStorm", 1.5)
        {
            Aim = Aim.Range, Box = Around(190), Buff1 = Buff.DecAtk, Hits = [Damage(0.5), Shake(0.5), Buff1(0.52)],
            Layers =
            [
                Darken(0, 1.3, Ramp.Void, strength: 0.42f),
                new Rune(0, 1.2, Ramp.Dark) { Size = 110, X = 90 },
                new Whirl(0.1, 1.2, Ramp.Dark) { Size = 170, TopRadius = 96, X = 90, Plane = Plane.Back },
                new Bits(0.2, 1.0, Ramp.Dark, Bit.Moth, Flight.Orbit, 8) { HalfSpan = 100, X = 90, Y = -60, BitSize = 8 },
                new Bolt(0.46, 0.34, Ramp.Dark) { Size = 190, X = 60 }, new Bolt(0.6, 0.34, Ramp.Dark) { Size = 190, X = 134 },
                new Bolt(0.76, 0.34, Ramp.Dark) { Size = 190, X = 96 },
                new Ring(0.5, 0.5, Ramp.Dark) { Size = 170, X = 90 },
            ],
        },
        new("ElectSonic", 2.3)
        {
            Aim = Aim.Range, Box = Around(90), Status1 = Status.Stun, Hits = [Damage(0.3), Shake(0.3), Status1(0.32)],
            Layers =
            [
                new Rune(0, 2.2, Ramp.Storm) { Size = 84 },
                .. Hit(0.3, Ramp.Volt, 46),
                .. Repeat(6, i =>
                [
                    new Ring(0.3 + i * 0.3, 0.46, i % 2 == 0 ? Ramp.Storm : Ramp.Volt) { Size = 92 - i * 4, Y = Chest, Flat = 0.8f, LineWidth = 5, Plane = Plane.Back },
                ]),
                .. Repeat(6, i =>
                [
                    new Bolt(0.36 + i * 0.3, 0.24, Ramp.Storm) { Size = 84, X = i % 2 == 0 ? -48 : 48, Y = -10, Turn = i % 3 * 24 - 24, Width = 3.6f },
                ]),
                new Bits(0.4, 1.7, Ramp.Volt, Bit.Note, Flight.Rise, 9) { Size = 100, HalfSpan = 60, BitSize = 8 },
            ],
        },
        new("WrathOfGod", 1.6)
        {
            Aim = Aim.Range, Box = Around(95), Status1 = Status.Stun, Hits = [Damage(0.6), Shake(0.6), Status1(0.62)],
            Layers =
            [
                Darken(0, 1.2, Ramp.Moon, strength: 0.42f),
                new Rune(0.05, 0.7, Ramp.Sun) { Size = 66, Y = -168, Flat = 0.3f, Plane = Plane.Back },
                new Rune(0.1, 1.2, Ramp.Sun) { Size = 92 },
                new Pillar(0.52, 0.8, Ramp.Sun) { Size = 260, TopHalfWidth = 46 },
                new Bits(0.56, 0.9, Ramp.Sun, Bit.Feather, Flight.Rise, 12) { Size = 150, HalfSpan = 70 },
                new Stain(0.6, 0.9, Ramp.Sun, StainKind.Crack) { Size = 96 },
                new Ring(0.6, 0.5, Ramp.Sun) { Size = 140, LineWidth = 10 },
                .. Hit(0.6, Ramp.Sun, 60),
                new Flash(0.6, 0.2, Ramp.Sun) { Strength = 0.4f },
            ],
        },
        new("FlashExplos", 1.0)
        {
            Aim = Aim.Range, Box = Around(110), Hits = [Damage(0.3), Shake(0.3)],
            Layers =
            [
                new Bits(0, 0.28, Ramp.Sun, Bit.Spark, Flight.Gather, 12) { Size = 90, Y = Chest },
                new Flash(0.28, 0.28, Ramp.Sun) { Strength = 0.6f },
                new Rays(0.28, 0.6, Ramp.Sun) { Size = 170, Y = Chest, Count = 16 },
                new Burst(0.28, 0.36, Ramp.Sun) { Size = 92, Y = Chest, Points = 14 },
                new Ring(0.32, 0.5, Ramp.Sun) { Size = 150, LineWidth = 10 }, new Ring(0.32, 0.5, Ramp.Sun) { Size = 110, Y = Chest, Flat = 1, Plane = Plane.Back },
                new Bits(0.34, 0.6, Ramp.Sun, Bit.Spark, Flight.Out, 14) { Size = 120, Y = Chest, Gravity = 0 },
            ],
        },
        new("Supernova", 1.9)
        {
            Aim = Aim.Range, Box = Around(130), Hits = [Damage(0.9), Shake(0.9)],
            Layers =
            [
                Darken(0, 1.5, Ramp.Moon, strength: 0.5f),
                new Bits(0, 0.8, Ramp.Sun, Bit.Star, Flight.Gather, 16) { Size = 150, Y = -70, BitSize = 8 },
                new Orb(0.1, 0.78, Ramp.Sun) { Size = 26, Y = -70, Tail = 0 },
                new Ring(0.55, 0.34, Ramp.Sun) { Size = 120, Y = -70, Flat = 1, Inward = true, Plane = Plane.Back },
                new Burst(0.88, 0.42, Ramp.Sun) { Size = 120, Y = -60, Points = 16 },
                new Flash(0.88, 0.24, Ramp.Sun) { Strength = 0.5f },
                new Rays(0.9, 0.8, Ramp.Sun) { Size = 220, Y = -60, Count = 18 },
                new Ring(0.9, 0.7, Ramp.Moon) { Size = 190, Y = -60, Flat = 0.36f, LineWidth = 11, Plane = Plane.Back },
                new Ring(0.98, 0.6, Ramp.Sun) { Size = 150, LineWidth = 9 },
                new Bits(0.92, 0.9, Ramp.Sun, Bit.Star, Flight.Out, 18) { Size = 180, Y = -60, BitSize = 10, Gravity = 0.2f },
            ],
        },
        new("SupernovaEX", 2.3)
        {
            Aim = Aim.Range, Box = Around(160), Hits = [Damage(1.2), Shake(1.2)],
            Layers =
            [
                Darken(0, 2.0, Ramp.Void, strength: 0.62f),
                new Rune(0, 1.4, Ramp.Rose) { Size = 130 },
                new Bits(0, 0.6, Ramp.Rose, Bit.Star, Flight.Gather, 16) { Size = 170, Y = -80, BitSize = 9 },
                new Bits(0.5, 0.6, Ramp.Storm, Bit.Star, Flight.Gather, 18) { Size = 190, Y = -80, BitSize = 9 },
                new Orb(0.1, 1.08, Ramp.Rose) { Size = 32, Y = -80, Tail = 0 },
                new Ring(0.3, 0.4, Ramp.Rose) { Size = 150, Y = -80, Flat = 1, Inward = true, Plane = Plane.Back },
                new Ring(0.76, 0.42, Ramp.Storm) { Size = 170, Y = -80, Flat = 1, Inward = true, Plane = Plane.Back },
                new Burst(1.18, 0.36, Ramp.Rose) { Size = 150, Y = -66, Points = 18 }, new Burst(1.22, 0.26, Ramp.Storm) { Size = 90, Y = -66, Points = 12 },
                new Flash(1.18, 0.3, Ramp.Rose) { Strength = 0.55f },
                new Rays(1.2, 0.9, Ramp.Rose) { Size = 260, Y = -66, Count = 22 },
                new Ring(1.2, 0.8, Ramp.Storm) { Size = 230, Y = -66, Flat = 0.36f, LineWidth = 12, Plane = Plane.Back },
                new Ring(1.26, 0.8, Ramp.Rose) { Size = 230, Y = -66, Flat = 0.9f, LineWidth = 7, Plane = Plane.Back },
                new Ring(1.2, 0.7, Ramp.Rose) { Size = 190, LineWidth = 10 },
                new Bits(1.22, 1.0, Ramp.Rose, Bit.Star, Flight.Out, 22) { Size = 220, Y = -66, BitSize = 11, Gravity = 0.2f },
            ],
        },
    ];
}
