/*
 * Describes, as plain data, skill effects that heal, raise or lower a fighter's values, or show a
 * large sign such as an eye, wings or a moon. Signs yields one recipe per skill: a total time,
 * optional aim, box and timed hits, and a list of layers that each have their own start and
 * duration. Hits and layers are tied together by their numbers alone, so moving one moment means
 * moving the other entries that belong to it. No Hits list here contains a Damage entry; they use
 * Heal, Buff1 and Shake. Nothing is played or stored here.
 */
using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>Effects of skills that help the own side, and large signs above the field.</summary>
public static partial class Skills
{
    /// <summary>
    /// Builds a new array with new recipes on each read, so a change to a returned recipe does not
    /// show up in the next read. Each layer ends before its recipe's total time; the tightest is
    /// the notes of "VitalSong", 0.05 + 1.4 = 1.45 of 1.5. A longer layer needs a longer total. In
    /// "WonderReturn" the ground layers repeat the Lift value as Y 174, so all of these change
    /// together. In "BatBlood" i runs from 0 to 4: the last bat starts at 0.08 + 4 * 0.08 = 0.4 and
    /// ends at 1.4, together with the darkening, and sizes alternate between 46 and 58.
    /// </summary>
    static EffectRecipe[] Signs =>
    [
        new("UncleanProtect", Seconds: 1.3)
        {
            // The two uses of Buff1 differ: on the left it is a property of the recipe, in Hits it
            // is a call that gets only a time. The call cannot see the property, because the right
            // side of an initializer does not look into the object being built, so the two must be
            // kept paired by hand: one says which buff, the other when. Here the buff comes at
            // 0.4, just after the shield appears at 0.3. The two vines below mirror each other: X
            // -36 and 36, with turns 10 to either side of -90.
            Aim = Aim.Range, Box = Around(110), Buff1 = Buff.IncDef, Hits = [Buff1(0.4)],
            Layers =
            [
                new Rune(At: 0, Duration: 1.2, Ramp.Dark) { Size = 104 },
                new Vines(0.1, 1.0, Ramp.Dark) { Size = 84, X = -36, Turn = -100, Spread = 50, Count = 3, Plane = Plane.Back },
                new Vines(0.1, 1.0, Ramp.Dark) { Size = 84, X = 36, Turn = -80, Spread = 50, Count = 3, Plane = Plane.Back },
                new Shield(0.3, 0.9, Ramp.Dark, Shell.Hex) { Size = 50, Y = -44 },
                new Bits(0.1, 1.1, Ramp.Dark, Bit.Moth, Flight.Orbit, 5) { HalfSpan = 60, Y = -40, BitSize = 8 },
            ],
        },
        new("VitalSong", 1.5)
        {
            Aim = Aim.Range, Box = Around(70), Buff1 = Buff.IncAtk, Hits = [Heal(0.4), Buff1(0.42)],
            Layers =
            [
                new Rays(0, 1.2, Ramp.Heal) { Size = 70, Y = -46 },
                new Ring(0.1, 0.6, Ramp.Heal) { Size = 70 }, new Ring(0.36, 0.6, Ramp.Heal) { Size = 84, LineWidth = 5 },
                new Ring(0.62, 0.6, Ramp.Heal) { Size = 70, LineWidth = 4 },
                new Bits(0.05, 1.4, Ramp.Heal, Bit.Note, Flight.Rise, 9) { Size = 120, HalfSpan = 48, BitSize = 11 },
                new Bits(0.3, 1.1, Ramp.Rose, Bit.Heart, Flight.Rise, 5) { Size = 100, HalfSpan = 36, BitSize = 8 },
            ],
        },
        new("VitalSea", 1.8)
        {
            Layers =
            [
                new Stain(0, 1.6, Ramp.Water, StainKind.Pool) { Size = 130 },
                new Wave(0.1, 1.4, Ramp.Water) { Size = 116, X = -150, GoX = 330 },
                new Thing(0.1, 1.3, Item.Shell, Ramp.Rose) { Size = 54, Y = -118, Sway = 8 },
                new Ring(0.2, 0.7, Ramp.Water) { Size = 150 }, new Ring(0.6, 0.7, Ramp.Water) { Size = 170, LineWidth = 5 },
                new Bits(0.2, 1.5, Ramp.Water, Bit.Bubble, Flight.Rise, 16) { Size = 150, HalfSpan = 130, BitSize = 8 },
            ],
        },
        new("CallAngel", 2.0)
        {
            Layers =
            [
                Darken(0, 1.8, Ramp.Moon, strength: 0.3f),
                new Pillar(0.1, 1.4, Ramp.Sun) { Size = 280, TopHalfWidth = 30 },
                new Rays(0.2, 1.6, Ramp.Sun) { Size = 130, Y = -70, Count = 14 },
                new Thing(0.25, 1.6, Item.Wings, Ramp.Sun) { Size = 84, Y = -66, Plane = Plane.Back },
                new Ring(0.3, 1.3, Ramp.Sun) { Size = 30, Y = -126, Flat = 0.32f, LineWidth = 6, Plane = Plane.Front },
                new Bits(0.3, 1.6, Ramp.Ice, Bit.Feather, Flight.Fall, 14) { Size = 240, HalfSpan = 150, BitSize = 10 },
                new Ring(0.3, 0.8, Ramp.Sun) { Size = 170 },
            ],
        },
        new("Terror", 1.8)
        {
            Hits = [Shake(0.4)],
            Layers =
            [
                Darken(0, 1.7, Ramp.Void, strength: 0.62f),
                new Vines(0.16, 1.4, Ramp.Void) { Size = 130, X = 60, Y = -166, Turn = 90, Spread = 300, Count = 9, RootHalfWidth = 7, Plane = Plane.Back },
                new Thing(0.2, 1.4, Item.Eye, Ramp.Blood) { Size = 150, X = 60, Y = -166, Sway = 2, Plane = Plane.Back },
                new Ring(0.4, 0.6, Ramp.Blood) { Size = 240, X = 60, LineWidth = 9 }, new Ring(0.7, 0.6, Ramp.Blood) { Size = 260, X = 60, LineWidth = 6 },
                new Bits(0.5, 1.2, Ramp.Blood, Bit.ArrowDown, Flight.Fall, 12) { Size = 130, X = 150, HalfSpan = 130, BitSize = 9 },
            ],
        },
        new("CollSu3", 2.0)
        {
            Layers =
            [
                new Rune(0, 1.8, Ramp.Sun) { Size = 120 },
                new Rays(0.3, 1.5, Ramp.Sun) { Size = 120, Y = -130, Count = 12 },
                new Thing(0.1, 1.8, Item.Lantern, Ramp.Sun) { Size = 84, FromY = 80, Y = -130, MoveShare = 0.3f, Sway = 6 },
                new Ring(0.6, 0.7, Ramp.Sun) { Size = 170 }, new Ring(1.0, 0.7, Ramp.Heal) { Size = 190, LineWidth = 5 },
                new Bits(0.4, 1.5, Ramp.Heal, Bit.Heart, Flight.Rise, 14) { Size = 140, HalfSpan = 140, BitSize = 9 },
            ],
        },
        new("WonderReturn", 1.6)
        {
            Lift = 174, // so the ground is at Y 174
            Layers =
            [
                new Rune(0, 1.4, Ramp.Moon) { Size = 52, Flat = 0.9f, Plane = Plane.Back },
                new Rays(0, 1.4, Ramp.Moon) { Size = 100 },
                new Thing(0.1, 1.3, Item.Moon, Ramp.Sun) { Size = 72, Spin = -220, MoveShare = 0.4f, Sway = 8 },
                new Pillar(0.36, 1.0, Ramp.Moon) { Size = 166, Y = 174, TopHalfWidth = 20 },
                new Rune(0.36, 1.1, Ramp.Moon) { Size = 62, Y = 174 },
                new Bits(0.3, 1.2, Ramp.Sun, Bit.Star, Flight.Fall, 14) { Size = 168, Y = 174, HalfSpan = 44, BitSize = 9 },
            ],
        },
        new("BatBlood", 1.5)
        {
            Aim = Aim.Range, Box = Around(200), Buff1 = Buff.DecDef, Hits = [Buff1(0.6)],
            Layers =
            [
                Darken(0, 1.4, Ramp.Void, strength: 0.45f),
                new Thing(0, 1.4, Item.Moon, Ramp.Blood) { Size = 92, X = 40, Y = -156, Plane = Plane.Back },
                // Bats start close together at the caster and spread out over the field in front
                .. new[] { (X: -15f, GoX: 40f, GoY: -56f), (9, 120, -90), (25.8f, 176, -44), (39, 220, -80), (-3, 80, -20) }.Select((bat, i) =>
                    new Thing(0.08 + i * 0.08, 1.0, Item.Bat, Ramp.Blood) { Size = 46 + i % 2 * 12, X = bat.X, Y = -40, GoX = bat.GoX, GoY = bat.GoY, Sway = 8 }),
                new Ring(0.5, 0.6, Ramp.Blood) { Size = 200 },
                new Bits(0.6, 0.8, Ramp.Blood, Bit.Drop, Flight.Rise, 14) { Size = 110, X = 90, HalfSpan = 120, BitSize = 7 },
            ],
        },
        new("Twilight", 1.8)
        {
            Aim = Aim.Range, Box = Around(200), Buff1 = Buff.IncAvoid, Hits = [Buff1(0.6)],
            Layers =
            [
                Darken(0, 1.7, Ramp.Moon, strength: 0.42f),
                new Thing(0, 1.6, Item.Sun, Ramp.Fire) { Size = 74, X = -66, Y = -176, GoY = 96, Plane = Plane.Back },
                new Thing(0.2, 1.5, Item.Moon, Ramp.Moon) { Size = 74, X = 66, Y = -90, GoY = -90, Plane = Plane.Back },
                new Ring(0.3, 0.8, Ramp.Moon) { Size = 200 },
                new Bits(0.2, 1.5, Ramp.Moon, Bit.Spark, Flight.Rise, 18) { Size = 150, HalfSpan = 170, BitSize = 8 },
                new Bits(0.5, 1.2, Ramp.Sun, Bit.Moth, Flight.Rise, 7) { Size = 120, HalfSpan = 150, BitSize = 8 },
            ],
        },
    ];
}
