using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>Bullets in flight, with their middle at the origin. Tables name them by their index.</summary>
static class BulletArt
{
    public static readonly Action<SKCanvas>[] All =
    [
        // Fighters: pistol, rifle, bow, staff, wand, syringe, lantern, book, cannon, launcher, mortar, horn, harpoon
        Light(Ramp.Fire, 5), Light(Ramp.Sun, 4, 5), Dart(Palette.Bark, Ramp.Leaf), Light(Ramp.Moon, 8), Small(Bit.Star, Ramp.Sun, 1.1f), Dart(Palette.Snow, Ramp.Rose),
        Small(Bit.Moth, Ramp.Sun, 0.9f), Small(Bit.Hex, Ramp.Storm, 1.1f), Ball(Palette.Coal, Ramp.Fire, 8), Solid(Item.Rocket, Ramp.Fire),
            Solid(Item.Bomb, Ramp.Ember),
        Small(Bit.Note, Ramp.Rose, 1.3f), Dart(Palette.Steel, Ramp.Steel),
        // Monsters: spore, stone, feather, thorn, flame, leaf, drop, coin, blood, dust, petal
        Ball(Palette.Teal, Ramp.Poison, 6), Small(Bit.Rock, Ramp.Earth, 1.3f), Small(Bit.Feather, Ramp.Smoke, 0.9f), Dart(Palette.Leaf, Ramp.Leaf), Light(Ramp.Ember, 8),
        Small(Bit.Leaf, Ramp.Leaf, 1.3f), Small(Bit.Drop, Ramp.Water, 1.3f), Small(Bit.Coin, Ramp.Sun, 1.2f), Light(Ramp.Blood, 6), Small(Bit.Spark, Ramp.Sun, 1.2f),
        Small(Bit.Petal, Ramp.Rose, 1.3f),
        // Ice, star and bubble. The game shows a hit effect of its own for each.
        Small(Bit.Flake, Ramp.Ice, 1.4f), Small(Bit.Star, Ramp.Rose, 1.2f), Small(Bit.Bubble, Ramp.Water, 1.4f),
    ];

    static Action<SKCanvas> Light(Ramp ramp, float size, float tail = 2.6f)
        => canvas => new Orb(0, 1, ramp) { Size = size, Tail = tail }.Draw(canvas, default, 0.5f);

    static Action<SKCanvas> Small(Bit bit, Ramp ramp, float scale) => canvas =>
    {
        Trail(canvas, ramp);
        BitArt.Draw(canvas, bit, ramp, 6, 0, 0, scale);
    };

    static Action<SKCanvas> Solid(Item item, Ramp ramp)
        => canvas => canvas.At(4, 0, 0.36f, () => ItemArt.Draw(canvas, item, ramp, default, 90, canvas.Pixels(), 1));

    static Action<SKCanvas> Ball(SKColor color, Ramp ramp, float size) => canvas =>
    {
        Trail(canvas, ramp);
        new CelPainter(canvas) { LineWidth = 0.8f }.Shape(Shapes.Oval(4, 0, size, size), color, 2);
    };

    static Action<SKCanvas> Dart(SKColor color, Ramp ramp) => canvas =>
    {
        Trail(canvas, ramp);
        var cel = new CelPainter(canvas) { LineWidth = 0.7f };
        cel.Shape(Shapes.Box(-12, -1.3f, 26, 2.6f, 1), color, 0.6f);
        cel.Shape("M12 -4.6 L22 0 L12 4.6 L14 0 Z", Palette.Silver, 1);
        cel.Shape("M-14 -4 L-7 0 L-14 4 L-11 0 Z", ramp.Main, 0.6f);
    };

    static void Trail(SKCanvas canvas, Ramp ramp)
    {
        using var trail = Shapes.Polygon(1, new(4, -4), new(4, 4), new(-26, 0));
        canvas.Fill(trail, Paints.Across(new(-26, -4, 4, 4), ramp.Light.Fade(0), ramp.Light.Fade(0.75f)));
    }
}
