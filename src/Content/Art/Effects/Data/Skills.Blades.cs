using static Content.Art.Effects.Parts;
using Plane = Engine.EffectPlane;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>Swords, spears, daggers, saws.</summary>
public static partial class Skills
{
    static EffectRecipe[] Blades =>
    [
        new("Swing", Seconds: 0.7)
        {
            Aim = Aim.Range, Box = Ahead(150), Hits = [Damage(0.16)],
            Layers =
            [
                new Slash(At: 0.04, Duration: 0.36, Ramp.Steel) { Size = 108, Y = -34, Flat = 0.6f, Sweep = 190 },
                new Slash(0.22, 0.4, Ramp.Steel) { Size = 88, Y = -30, Flat = 0.5f, Sweep = -180 },
                new Puffs(0.16, 0.5, Ramp.Earth) { Size = 30, X = 74, Flat = 0.3f },
            ],
        },
        new("Wield", 0.9)
        {
            Aim = Aim.Range, Box = Around(85), Hits = [Damage(0.3), Shake(0.3)],
            Layers =
            [
                new Thing(0, 0.55, Item.GreatSword, Ramp.Ember) { Size = 92, X = -62, Y = -40, Reach = 46, Turn = 34, Spin = 175, MoveShare = 0.55f },
                new Slash(0.18, 0.42, Ramp.Fire) { Size = 122, X = -62, Y = -40, Turn = -30, Sweep = 150, ThicknessShare = 0.34f },
                new Stain(0.3, 0.6, Ramp.Earth, StainKind.Crack) { Size = 62 },
                new Bits(0.3, 0.5, Ramp.Earth, Bit.Rock, Flight.Up, 8) { Size = 62 },
                new Ring(0.3, 0.36, Ramp.Fire) { Size = 88 },
            ],
        },
        new("DamSwing", 1.0)
        {
            Aim = Aim.Range, Box = Around(130), Hits = [Damage(0.36), Shake(0.36)],
            Layers =
            [
                new Thing(0, 0.5, Item.Hammer, Ramp.Earth) { Size = 84, Y = -44, Reach = 44, Turn = 52, Spin = 400, MoveShare = 0.72f },
                new Slash(0.1, 0.4, Ramp.Fire) { Size = 124, Y = -34, Flat = 0.42f, Sweep = 320, Turn = 40, ThicknessShare = 0.3f },
                new Stain(0.36, 0.62, Ramp.Earth, StainKind.Crack) { Size = 96, X = 62 },
                new Ring(0.36, 0.42, Ramp.Fire) { Size = 140, X = 40, LineWidth = 10 },
                new Spikes(0.36, 0.56, Ramp.Earth) { Size = 48, X = 84, GroundHalfWidth = 40, SpikeHalfWidth = 9, Count = 5 },
                new Bits(0.36, 0.55, Ramp.Earth, Bit.Rock, Flight.Up, 10) { Size = 84, X = 62, BitSize = 7 },
            ],
        },
        new("CruelWield", 1.1)
        {
            Status1 = Status.Stun, Hits = [Damage(0.34), Status1(0.36)],
            Layers =
            [
                new Slash(0.02, 0.36, Ramp.Blood) { Size = 92, X = -40, Y = -34, Sweep = 160, ThicknessShare = 0.3f },
                new Slash(0.18, 0.36, Ramp.Blood) { Size = 92, X = 40, Y = -34, Turn = 180, Sweep = 160, ThicknessShare = 0.3f },
                Cut(0.32, Ramp.Blood, turn: 48, size: 150),
                Cut(0.35, Ramp.Blood, turn: 132, size: 150),
                .. Hit(0.34, Ramp.Blood, 40),
                new Spikes(0.36, 0.6, Ramp.Blood) { Size = 44, GroundHalfWidth = 36, SpikeHalfWidth = 4.5f, Lean = 55 },
                new Crown(0.5, 0.6, Ramp.Sun, Bit.Star) { Size = 19, Y = -62 },
            ],
        },
        new("SwordWave", 1.0)
        {
            Aim = Aim.Range, Box = Ahead(270), Buff1 = Buff.DecDef, Hits = [Damage(0.3), Buff1(0.32)],
            Layers =
            [
                new Slash(0, 0.3, Ramp.Steel) { Size = 74, X = 6, Y = -38, Sweep = 180 },
                new Slash(0.14, 0.55, Ramp.Steel) { Size = 70, X = 24, Y = -38, GoX = 190, KeepsShape = true, Sweep = 150, ThicknessShare = 0.5f },
                new Slash(0.24, 0.55, Ramp.Steel) { Size = 48, X = 18, Y = -36, GoX = 190, KeepsShape = true, Sweep = 150, ThicknessShare = 0.5f },
                new Puffs(0.2, 0.6, Ramp.Earth) { Size = 30, X = 40, GoX = 150, Flat = 0.2f, Rise = 8 },
                new Bits(0.2, 0.7, Ramp.Steel, Bit.Streak, Flight.Ahead, 8) { Size = 250, Y = -36, HalfSpan = 30 },
            ],
        },
        new("Cutting", 0.9)
        {
            Aim = Aim.Range, Box = Around(90), Buff1 = Buff.DecAtk, Hits = [Damage(0.34), Buff1(0.36)],
            Layers =
            [
                Cut(0.02, Ramp.Rose, turn: -18, size: 200),
                Cut(0.09, Ramp.Rose, turn: 24, size: 190, x: 12),
                Cut(0.16, Ramp.Rose, turn: 158, size: 200, x: -10, y: -40),
                Cut(0.23, Ramp.Rose, turn: -64, size: 150, x: 30),
                Cut(0.3, Ramp.Rose, turn: 4, size: 240),
                new Ring(0.34, 0.36, Ramp.Rose) { Size = 100 },
                new Bits(0.34, 0.55, Ramp.Rose, Bit.Petal, Flight.Out, 14) { Size = 88, Y = Chest },
            ],
        },
        new("SwordTechnique", 1.4)
        {
            Aim = Aim.Range, Box = Around(90), SubDam = SubDam.Rate, Hits = [Damage(0.78), ExtraDamage(0.8), Shake(0.78)],
            Layers =
            [
                Darken(0.05, 0.85, Ramp.Moon, strength: 0.4f),
                new Rune(0.05, 0.9, Ramp.Moon) { Size = 78 },
                Cut(0.14, Ramp.Moon, turn: -30, size: 150),
                Cut(0.24, Ramp.Moon, turn: 205, size: 150, x: 20),
                Cut(0.34, Ramp.Moon, turn: 62, size: 140, x: -14),
                Cut(0.44, Ramp.Moon, turn: 150, size: 150, x: 10, y: -44),
                Cut(0.52, Ramp.Moon, turn: -80, size: 140, x: -24),
                Cut(0.6, Ramp.Moon, turn: 12, size: 160, y: -20),
                new Slash(0.72, 0.46, Ramp.Moon) { Size = 108, Y = -30, Flat = 0.5f, Sweep = 300, Turn = 90, ThicknessShare = 0.3f },
                .. Hit(0.78, Ramp.Moon, 52),
                new Bits(0.8, 0.6, Ramp.Moon, Bit.Petal, Flight.Rise, 10) { Size = 90, HalfSpan = 60 },
            ],
        },
        new("DeepPoke", 0.8)
        {
            Status1 = Status.Blood, Hits = [Damage(0.24), Status1(0.26)],
            Layers =
            [
                new Thing(0, 0.4, Item.Spear, Ramp.Blood) { Size = 64, FromX = -110, X = -16, Y = Chest, MoveShare = 0.6f },
                new Thrust(0.16, 0.4, Ramp.Blood) { Size = 190, X = -84, Y = Chest, HalfWidth = 9 },
                .. Hit(0.24, Ramp.Blood, 34),
                new Bits(0.26, 0.5, Ramp.Blood, Bit.Drop, Flight.Out, 8) { Size = 64, Y = Chest, Spread = 80, Gravity = 0.9f },
            ],
        },
        new("SurpriseAttack", 1.0)
        {
            Status1 = Status.Blood, Hits = [Damage(0.4), Status1(0.42)],
            Layers =
            [
                new Puffs(0, 0.5, Ramp.Void) { Size = 36, X = 38, Y = -26, Flat = 0.9f },
                new Thing(0.14, 0.34, Item.Dagger, Ramp.Blood) { Size = 70, X = 8, Y = Chest, FromX = 52, FromY = -34, Turn = 148, MoveShare = 0.8f },
                Cut(0.36, Ramp.Blood, turn: 148, size: 140),
                Cut(0.44, Ramp.Blood, turn: 38, size: 110),
                .. Hit(0.4, Ramp.Blood, 38),
                new Bits(0.42, 0.5, Ramp.Blood, Bit.Drop, Flight.Out, 9) { Size = 62, Y = Chest, Turn = 180, Spread = 110, Gravity = 0.9f },
            ],
        },
        new("SpearRetribute", 1.1)
        {
            Hits = [Damage(0.3)],
            Layers =
            [
                new Pillar(0.05, 0.5, Ramp.Sun) { Size = 240, TopHalfWidth = 9 },
                new Thing(0.05, 0.95, Item.Spear, Ramp.Sun) { Size = 96, FromX = 20, FromY = -220, Y = -52, Turn = 96, MoveShare = 0.26f, Sway = 3, Plane = Plane.Back },
                new Stain(0.3, 0.7, Ramp.Sun, StainKind.Crack) { Size = 52 },
                new Ring(0.3, 0.4, Ramp.Sun) { Size = 74 },
                .. Hit(0.3, Ramp.Sun, 42),
            ],
        },
        new("WhiteSpear", 1.1)
        {
            Aim = Aim.Range, Box = Ahead(330), Status1 = Status.Push, Hits = [Damage(0.46), Shake(0.46), Status1(0.48)],
            Layers =
            [
                new Rays(0, 0.5, Ramp.Ice) { Size = 56, X = 10, Y = -44 },
                new Thing(0, 0.36, Item.Spear, Ramp.Ice) { Size = 110, X = 26, Y = -44 },
                new Thing(0.34, 0.36, Item.Spear, Ramp.Ice) { Size = 120, X = 30, Y = -42, GoX = 330 },
                new Thrust(0.34, 0.55, Ramp.Ice) { Size = 400, X = 0, Y = -42, HalfWidth = 15 },
                new Ring(0.36, 0.4, Ramp.Ice) { Size = 32, X = 60, Y = -42, Flat = 1, Plane = Plane.Back },
                new Ring(0.46, 0.4, Ramp.Ice) { Size = 40, X = 150, Y = -42, Flat = 1, Plane = Plane.Back },
                new Bits(0.4, 0.6, Ramp.Ice, Bit.Feather, Flight.Ahead, 10) { Size = 280, Y = -42, HalfSpan = 40 },
            ],
        },
        new("DeathScythe", 1.2)
        {
            Aim = Aim.Range, Box = Around(85), SubDam = SubDam.Rate, Hits = [Damage(0.46), ExtraDamage(0.48), Shake(0.46)],
            Layers =
            [
                Darken(0, 0.8, Ramp.Void, strength: 0.45f),
                new Thing(0, 0.66, Item.Scythe, Ramp.Dark) { Size = 108, X = 14, Y = -46, Reach = 44, Turn = 128, Spin = -330, MoveShare = 0.74f, Plane = Plane.Back },
                new Slash(0.3, 0.46, Ramp.Dark) { Size = 118, Y = -34, Flat = 0.5f, Sweep = -260, Turn = 90, ThicknessShare = 0.3f },
                .. Hit(0.46, Ramp.Dark, 42),
                new Thing(0.5, 0.62, Item.Skull, Ramp.Dark) { Size = 40, Y = -86, GoY = -22, Opacity = 0.85f },
                new Bits(0.46, 0.7, Ramp.Dark, Bit.Moth, Flight.Rise, 7) { Size = 90, HalfSpan = 46 },
            ],
        },
        new("DarkSwordKill", 1.5)
        {
            SubDam = SubDam.Rate, Hits = [ExtraDamage(0.52), Shake(0.52)],
            Layers =
            [
                Darken(0, 1.1, Ramp.Void, strength: 0.55f),
                new Rune(0, 0.9, Ramp.Dark) { Size = 58 },
                new Thing(0.1, 1.25, Item.GreatSword, Ramp.Dark) { Size = 165, FromY = -190, Y = -86, Turn = 90, MoveShare = 0.33f, Plane = Plane.Back },
                new Pillar(0.5, 0.5, Ramp.Dark) { Size = 230, TopHalfWidth = 20 },
                new Spikes(0.52, 0.8, Ramp.Void) { Size = 58, GroundHalfWidth = 48 },
                .. Hit(0.52, Ramp.Dark, 50),
                new Ring(0.52, 0.5, Ramp.Dark) { Size = 120, LineWidth = 9 },
                new Bits(0.6, 0.8, Ramp.Dark, Bit.Flame, Flight.Rise, 10) { Size = 100, HalfSpan = 44 },
            ],
        },
        new("SummDagger", 1.1)
        {
            Aim = Aim.Count, MaxTargets = 3, Status1 = Status.Silence, Hits = [Damage(0.5), Status1(0.52)],
            Layers = On(Spot.Each,
                new Rune(0, 0.5, Ramp.Moon) { Size = 26, Y = -118, Flat = 0.4f, Plane = Plane.Back },
                new Thing(0, 0.34, Item.Dagger, Ramp.Moon) { Size = 62, Y = -112, Turn = 90, Sway = 5 },
                new Thing(0.34, 0.5, Item.Dagger, Ramp.Moon) { Size = 66, FromY = -80, Y = -36, Turn = 90, MoveShare = 0.26f },
                new Thrust(0.38, 0.34, Ramp.Moon) { Size = 110, Y = -122, Turn = 90 },
                new Burst(0.46, 0.26, Ramp.Moon) { Size = 26, Y = Chest },
                new Bits(0.46, 0.4, Ramp.Moon, Bit.Spark, Flight.Out, 3) { Size = 46, Y = Chest }),
        },
        new("DivineJudge", 1.5)
        {
            Aim = Aim.Count, MaxTargets = 4, Status1 = Status.Stun, Hits = [Damage(0.62), Shake(0.62), Status1(0.64)],
            Layers =
            [
                new Rune(0, 1.1, Ramp.Sun) { Size = 62 },
                new Rays(0, 0.9, Ramp.Sun) { Size = 70, Y = -46 },
                .. On(Spot.Each,
                    new Pillar(0.4, 0.36, Ramp.Sun) { Size = 240, TopHalfWidth = 5 },
                    new Thing(0.4, 0.7, Item.Blade, Ramp.Sun) { Size = 74, FromY = -190, Y = -40, Turn = 90, MoveShare = 0.24f, Plane = Plane.Back },
                    new Burst(0.57, 0.24, Ramp.Sun) { Size = 24, Y = Chest, Points = 6 },
                    new Crown(0.74, 0.55, Ramp.Sun, Bit.Star) { Size = 16, Y = -62 }),
            ],
        },
        new("SawWave", 1.0)
        {
            Aim = Aim.Range, Box = Around(75), Status1 = Status.Blood, Fly = new(At: 0.06, For: 0.34), Hits = [Damage(0.42), Status1(0.44)],
            Layers =
            [
                new Thing(0, 0.56, Item.Saw, Ramp.Blood) { Size = 62, Y = -30 },
                new Bits(0.06, 0.4, Ramp.Fire, Bit.Streak, Flight.Out, 9) { Size = 50, Y = -4, Turn = 200, Spread = 50 },
                new Bits(0.4, 0.4, Ramp.Fire, Bit.Streak, Flight.Out, 14) { Size = 74, Y = Chest, Turn = -150, Spread = 130 },
                new Slash(0.4, 0.4, Ramp.Blood) { Size = 50, Y = Chest, Sweep = 300, ThicknessShare = 0.3f },
                new Bits(0.44, 0.5, Ramp.Blood, Bit.Drop, Flight.Out, 8) { Size = 58, Y = Chest, Gravity = 0.9f },
            ],
        },
        new("Throwing", 1.0)
        {
            Layers =
            [
                new Thing(0, 0.62, Item.Dagger, Ramp.Leaf) { Size = 62, FromX = -44, X = 30, Y = -48, ArcHeight = 80, Spin = 740, Turn = 20 },
                new Thing(0.1, 0.62, Item.Dagger, Ramp.Leaf) { Size = 62, FromX = 44, X = -30, Y = -48, ArcHeight = 102, Spin = -740, Turn = 160 },
                new Thing(0.2, 0.62, Item.Dagger, Ramp.Leaf) { Size = 62, FromX = -44, X = 32, Y = -48, ArcHeight = 124, Spin = 740, Turn = 20 },
                new Bits(0.2, 0.78, Ramp.Leaf, Bit.ArrowUp, Flight.Rise, 6) { Size = 90, HalfSpan = 30, BitSize = 7, Plane = Plane.Back },
                new Ring(0.1, 0.5, Ramp.Leaf) { Size = 50 },
            ],
        },
    ];
}
