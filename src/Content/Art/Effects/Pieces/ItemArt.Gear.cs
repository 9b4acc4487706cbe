/*
 * Paints one weapon or projectile around the origin, pointing to +x, from back to front, as later
 * calls cover earlier ones. Draw sends it the items after Hammer up to Bomb and runs it twice for
 * a cached picture, first for the outline and then for the item, so both runs must make the same
 * calls. Only the saw uses phase.
 */
using Engine;

namespace Content.Art.Effects;

public static partial class ItemArt
{
    /// <summary>Draws weapons that no unit carries, and projectiles.</summary>
    static void DrawGear(CelPainter cel, Item item, Ramp ramp, float phase)
    {
        switch (item)
        {
            case Item.Dagger:
                cel.Box(-34, -4, 26, 8, 4, ramp.Deep); // grip
                cel.Shape("M-6 -8 L26 -7 L50 0 L26 7 L-6 8 Z", Palette.Silver, 3); // blade
                cel.Mark("M-2 -2 L30 -2 L38 0 L30 2 L-2 2 Z", ramp.Main); // groove
                // Drawn last to cover the gap between the grip, which ends at x -8, and the blade,
                // which starts at -6.
                cel.Shape("M-12 -15 L-5 -12 V12 L-12 15 Z", ramp.Light, 2); // guard
                break;
            case Item.Saw:
                // Twelve teeth repeat every 360 / 12 = 30 degrees, so a cycle turns by one tooth
                // and the step from phase 0.9 back to 0 doesn't show.
                cel.Shape(Shapes.Star(0, 0, 50, 36, 12, phase * 30), Palette.Silver, 6);
                cel.Round(0, 0, 20, 20, ramp.Main, 4); // hub
                cel.Dot(0, 0, 7, Palette.Ink);
                break;
            case Item.Bullet:
                cel.Shape("M-22 -10 H10 Q30 -8 38 0 Q30 8 10 10 H-22 Z", ramp.Main, 4);
                cel.Box(-28, -11, 9, 22, 2, ramp.Deep, 2); // base
                break;
            case Item.Rocket:
                cel.Shape("M-34 -8 L-52 -24 L-24 -18 Z M-34 8 L-52 24 L-24 18 Z", ramp.Deep, 3); // fins
                cel.Shape("M-40 -13 H12 Q40 -10 52 0 Q40 10 12 13 H-40 Q-46 0 -40 -13 Z", Palette.Snow, 5); // body
                cel.Mark("M14 -14 Q40 -10 53 0 Q40 10 14 14 Z", ramp.Main); // tip
                cel.Dot(-8, 0, 6, ramp.Deep); // window
                cel.Glow(-50, 0, 26, Palette.Amber, 0.9f); // engine
                break;
            case Item.Bomb:
                cel.Line("M14 -30 Q20 -46 34 -44", Palette.Tan, 4); // fuse
                // The neck hides the fuse's lower end, and the ball drawn next hides the neck's.
                cel.Shape("M4 -34 L22 -28 L18 -18 L0 -24 Z", Palette.Steel, 2); // neck
                cel.Round(0, 4, 32, 32, ramp.Deep, 8);
                cel.Mark("M-20 -6 C-18 -16 -10 -22 -2 -22 C-8 -16 -12 -10 -13 -2 Z", ramp.Light); // gleam
                cel.Mark(Shapes.Star(35, -45, 14, 5, 4), Palette.Lemon); // spark
                break;
        }
    }
}
