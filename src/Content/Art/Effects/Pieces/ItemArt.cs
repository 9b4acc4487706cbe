using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>The solid objects of effects. Each line has its own method that draws them, so new ones belong inside a line.</summary>
public enum Item
{
    Blade, GreatSword, Katana, Spear, Scythe, Hammer, // named like the same weapons of units
    Dagger, Saw, Bullet, Rocket, Bomb,
    Carrot, Coconut, Tuna, Tofu, Parfait, Dish, Ball, Basket, Purse, Camellia, Box, Parcel, Lid, Fan, Parasol, Mug, Broom, Plaster,
    Skull, Ghost, Bat, Hand, Eye, Wings, Amulet, Lantern, Sun, Moon, Crown, Hourglass, Meteor, Owl, Cloud, Shell, Heart,
}

/// <summary>Draws the solid objects of effects in the scale of the puppets (a young hero is 220 high), with the middle at 0, pointing to +x. The last number of a shape is the depth of its shadow.</summary>
public static partial class ItemArt
{
    static readonly SKRect Bounds = new(-134, -84, 134, 84);

    /// <summary>Number of cached pictures for a cycle of an item that moves by itself.</summary>
    const int Steps = 10;

    /// <summary>Seconds of an item's cycle; 0 if it doesn't move by itself.</summary>
    static float CycleOf(Item item) => item switch
    {
        Item.Saw => 0.13f,
        Item.Bat => 0.24f,
        Item.Owl => 0.44f,
        Item.Wings => 0.9f,
        Item.Sun => 0.72f,
        _ => 0,
    };

    /// <summary>
    /// Draws an item by copying its cached picture, of which there is one for each size and step. Lines are as thick as the units' at every size.
    /// </summary>
    /// <param name="size">Size in the effect, where 100 is the scale of the puppets.</param>
    /// <param name="detail">Pixels per unit of the drawing when the item has its full size. The canvas may be scaled further, as for an item that appears.</param>
    public static void Draw(SKCanvas canvas, Item item, Ramp ramp, LayerClock clock, float size, float detail, float alpha)
    {
        var cycle = CycleOf(item);
        var step = 0;
        if (cycle > 0)
        {
            var cyclesPassed = clock.Spin(360 / cycle) / 360; // each counts as a turn of 360 degrees, so that a loop ends with a whole one
            step = (int)(cyclesPassed % 1 * Steps);
        }
        canvas.DrawCachedMoving((item, ramp, size, step), Bounds, detail, alpha, static (canvas, key) =>
        {
            var (item, ramp, size, step) = key;
            var cel = new CelPainter(canvas) { LineWidth = 95 / size, OuterWidth = 190 / size }; // 0.95 and 1.9 in the effect, whatever the size
            foreach (var isOutline in new[] { true, false }) // first the line round the whole item, then the item
            {
                cel.OutlineOnly = isOutline;
                canvas.Save();
                Draw(cel, item, ramp, step / (float)Steps);
                canvas.Restore();
            }
        });
    }

    /// <param name="phase">The part of its cycle, 0 to 1, for an item that moves by itself.</param>
    static void Draw(CelPainter cel, Item item, Ramp ramp, float phase)
    {
        if (item <= Item.Hammer)
            DrawWeapon(cel, Enum.Parse<Weapon>(item.ToString()), ramp);
        else if (item <= Item.Bomb)
            DrawGear(cel, item, ramp, phase);
        else if (item <= Item.Plaster)
            DrawWare(cel, item, ramp);
        else
            DrawSign(cel, item, ramp, phase);
    }

    static void DrawWeapon(CelPainter cel, Weapon weapon, Ramp ramp)
    {
        cel.Canvas.Translate(-35, 0); // the weapon's origin is its grip
        WeaponArt.DrawWeapon(cel, new CharacterRecipe(Id: "", Name: "") { Weapon = weapon, Main = ramp.Deep, Trim = ramp.Light, Accent = ramp.Main });
    }

    static void Round(this CelPainter cel, float x, float y, float rx, float ry, SKColor color, float shadowDepth = -1)
        => cel.Shape(Shapes.Oval(x, y, rx, ry), color, shadowDepth);

    static void Box(this CelPainter cel, float x, float y, float w, float h, float round, SKColor color, float shadowDepth = -1)
        => cel.Shape(Shapes.Box(x, y, w, h, round), color, shadowDepth);

    static void Dot(this CelPainter cel, float x, float y, float r, SKColor color) => cel.Mark(Shapes.Oval(x, y, r, r), color);
}
