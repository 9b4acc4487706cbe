using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>Bullets in flight, with their middle at the origin. Tables name them by their index.</summary>
static class BulletArt
{
    public static readonly Action<SKCanvas>[] All =
    [
        // Fighters
        Light(Ramp.Fire, 5), // pistol
        Light(Ramp.Sun, 4, tail: 5), // rifle
        Dart(Palette.Bark, Ramp.Leaf), // bow
        Light(Ramp.Moon, 8), // staff
        Small(Bit.Star, Ramp.Sun, 1.1f), // wand
        Dart(Palette.Snow, Ramp.Rose), // syringe
        Small(Bit.Moth, Ramp.Sun, 0.9f), // lantern
        Small(Bit.Hex, Ramp.Storm, 1.1f), // book
        Ball(Palette.Coal, Ramp.Fire, 8), // cannon
        Solid(Item.Rocket, Ramp.Fire), // launcher
        Solid(Item.Bomb, Ramp.Ember), // mortar
        Small(Bit.Note, Ramp.Rose, 1.3f), // horn
        Dart(Palette.Steel, Ramp.Steel), // harpoon

        // Monsters
        Ball(Palette.Teal, Ramp.Poison, 6), // spore
        Small(Bit.Rock, Ramp.Earth, 1.3f),
        Small(Bit.Feather, Ramp.Smoke, 0.9f),
        Dart(Palette.Leaf, Ramp.Leaf), // thorn
        Light(Ramp.Ember, 8), // flame
        Small(Bit.Leaf, Ramp.Leaf, 1.3f),
        Small(Bit.Drop, Ramp.Water, 1.3f),
        Small(Bit.Coin, Ramp.Sun, 1.2f),
        Light(Ramp.Blood, 6),
        Small(Bit.Spark, Ramp.Sun, 1.2f), // dust
        Small(Bit.Petal, Ramp.Rose, 1.3f),

        // The game shows a hit effect of its own for each of these.
        Small(Bit.Flake, Ramp.Ice, 1.4f),
        Small(Bit.Star, Ramp.Rose, 1.2f),
        Small(Bit.Bubble, Ramp.Water, 1.4f),
    ];

    /// <summary>A ball of light, as in the middle of its flight.</summary>
    static Action<SKCanvas> Light(Ramp ramp, float size, float tail = 2.6f)
        => canvas => new Orb(At: 0, Duration: 1, ramp) { Size = size, Tail = tail }.Draw(canvas, clock: default, t: 0.5f);

    static Action<SKCanvas> Small(Bit bit, Ramp ramp, float scale) => canvas =>
    {
        Trail(canvas, ramp);
        BitArt.Draw(canvas, bit, ramp, x: 6, y: 0, turn: 0, scale);
    };

    /// <summary>An item at the scale 0.36. The size given to <see cref="ItemArt"/> decides only how thick its lines are.</summary>
    static Action<SKCanvas> Solid(Item item, Ramp ramp)
        => canvas => canvas.At(4, 0, 0.36f, () => ItemArt.Draw(canvas, item, ramp, clock: default, size: 90, detail: canvas.Detail(), alpha: 1));

    static Action<SKCanvas> Ball(SKColor color, Ramp ramp, float size) => canvas =>
    {
        Trail(canvas, ramp);
        new CelPainter(canvas) { LineWidth = 0.8f }.Shape(Shapes.Oval(4, 0, size, size), color, shadowDepth: 2);
    };

    static Action<SKCanvas> Dart(SKColor color, Ramp ramp) => canvas =>
    {
        Trail(canvas, ramp);
        var cel = new CelPainter(canvas) { LineWidth = 0.7f };
        cel.Shape(Shapes.Box(-12, -1.3f, 26, 2.6f, 1), color, shadowDepth: 0.6f); // the shaft
        cel.Shape("M12 -4.6 L22 0 L12 4.6 L14 0 Z", Palette.Silver, shadowDepth: 1); // the point
        cel.Shape("M-14 -4 L-7 0 L-14 4 L-11 0 Z", ramp.Main, shadowDepth: 0.6f); // the feathers
    };

    /// <summary>A streak of light that narrows and fades behind the bullet.</summary>
    static void Trail(SKCanvas canvas, Ramp ramp)
    {
        using var trail = Shapes.Polygon(radius: 1, new(4, -4), new(4, 4), new(-26, 0));
        canvas.Fill(trail, Paints.Across(new(-26, -4, 4, 4), ramp.Light.Fade(0), ramp.Light.Fade(0.75f)));
    }
}
