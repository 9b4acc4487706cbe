/*
 * Draws the weapon of a figure, the light of its hit and its shield, as layered shapes in the
 * colours of the recipe. DrawWeapon chooses the shapes, with DrawTube for the barrels of several
 * heavy guns. DrawStrike is a separate step that finds the place of the light from MuzzleX and
 * HangingY, so these have to be kept in step with the lengths and heights of the drawn weapons.
 * DrawWeapon moves or turns the canvas for some weapons and leaves it so: the caller must save it
 * before and restore it after, as Puppet.DrawParts does around each part.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Weapons: the grip is the origin and the weapon points to +x.</summary>
public static class WeaponArt
{
    /// <summary>Distance by which heavy guns hang below the hand.</summary>
    const float HangingY = 31;

    /// <summary>Whether the weapon hangs below the hand, so that it doesn't cover chest and face.</summary>
    static bool HangsBelowHand(CharacterRecipe who) => who.WeaponKind == WeaponKind.Heavy && who.Weapon != Weapon.Horn;

    /// <summary>
    /// Later shapes cover earlier ones, and many cases rely on this: guards, sockets and rims come
    /// after the parts whose ends they hide. A weapon without a case draws nothing of its own, as
    /// the switch has no default.
    /// </summary>
    public static void DrawWeapon(CelPainter cel, CharacterRecipe who)
    {
        var (accent, trim, main) = (who.Accent, who.Trim, who.Main);
        var steel = Palette.Silver;
        if (HangsBelowHand(who))
        {
            // Drawn before the canvas moves, because the handle stays in the hand at the origin
            // while the gun hangs lower.
            cel.Shape("M-21 16 L-17 -3 H19 L23 16 H15 L12 4.5 H-10 L-13 16 Z", Palette.Slate, 2); // handle above the gun
            // The rim of the mortar reaches 29 units up from its axis, so with the axis at 35 it
            // stays 6 below the grip. The cannon, with 21 units and its axis at 31, stays 10
            // below.
            var gunY = who.Weapon == Weapon.Mortar ? HangingY + 4 : HangingY; // the mortar is thicker
            // Everything after this line is relative to the axis of the gun. The factor matters
            // when the part is stretched: without it the gun would come loose from the handle,
            // whose height does change.
            cel.Canvas.Translate(0, gunY * cel.Stretch.ScaleY); // Stretch applies to shapes, not to the canvas
        }
        // Takes the two ends along the weapon, not a width: DrawGrip(-13, 8) is a box 21 long. It
        // is 6 high and lies evenly about the axis.
        void DrawGrip(float from, float to) => cel.Shape(Shapes.Box(from, -3, to - from, 6, 3), Palette.Bark, 1.4f);
        switch (who.Weapon)
        {
            case Weapon.Blade:
                DrawGrip(-13, 8);
                cel.Shape("M12 -6.5 L78 -6.5 L92 0 L78 6.5 L12 6.5 Z", steel, 3); // blade
                cel.Mark("M14 -1.6 H74 L80 0 L74 1.6 H14 Z", accent); // glowing stripe
                // Reaches from x 6 to 18 and so closes the gap between the grip, which ends at 8,
                // and the blade, which starts at 12. The guards of the other swords do the same.
                cel.Shape("M6 -15 Q11 -12 12 0 Q11 12 6 15 L13 15 Q18 8 18 0 Q18 -8 13 -15 Z", trim, 2); // guard
                cel.Shape(Shapes.Oval(-14, 0, 4.4f, 4.4f), accent, 1.4f); // pommel
                break;
            case Weapon.GreatSword:
                DrawGrip(-24, 12);
                cel.Shape("M16 -11 L30 -14 L96 -15 L118 0 L96 15 L30 14 L16 11 Z", steel, 6); // blade
                cel.Mark("M24 -4 L92 -4 L102 0 L92 4 L24 4 Z", accent); // glowing stripe
                cel.Shape("M10 -20 L20 -14 L24 0 L20 14 L10 20 L8 0 Z", trim, 3); // guard
                break;
            case Weapon.Katana:
                DrawGrip(-22, 8);
                cel.Shape("M10 -4 Q60 -6 104 -20 Q72 6 10 4.5 Z", steel, 2); // blade
                cel.Line("M14 2 Q62 2 92 -12", accent, 1.6f); // glowing edge
                // Covers x 7 to 12, and with it the gap from 8 to 10 between grip and blade.
                cel.Shape(Shapes.Box(7, -9, 5, 18, 2), trim, 1.4f); // guard
                break;
            case Weapon.Rapier:
                DrawGrip(-12, 8);
                cel.Shape("M10 -2.6 L98 0 L10 2.6 Z", steel, 1); // blade
                cel.Shape("M6 -12 C18 -12 22 -5 22 0 C22 5 18 12 6 12 C10 4 10 -4 6 -12 Z", trim, 3); // guard
                cel.Shape(Shapes.Oval(-13, 0, 4, 4), accent, 1.2f); // pommel
                break;
            case Weapon.Spear:
                cel.Shape(Shapes.Box(-52, -2.8f, 122, 5.6f, 2.8f), main, 1.4f); // pole
                cel.Shape("M66 0 L74 -13 L112 0 L74 13 Z", steel, 4); // head
                cel.Mark("M76 -2 L100 0 L76 2 Z", accent); // glowing stripe
                // Hides the place where the end of the pole, at x 70, runs into the head, which
                // starts at 66.
                cel.Shape("M62 -10 L70 -6 V6 L62 10 L58 0 Z", trim, 2); // socket
                cel.Shape("M56 3 Q48 12 52 24 Q58 16 64 20 Q62 8 62 3 Z", accent, 2); // pennant
                break;
            case Weapon.Scythe:
                cel.Shape(Shapes.Box(-50, -2.8f, 128, 5.6f, 2.8f), Palette.Coal, 1.4f); // pole
                cel.Shape("M66 -6 L82 -8 C86 20 66 52 28 62 C52 42 62 22 66 -6 Z", steel, 5); // blade
                cel.Line("M78 2 C76 24 60 46 40 56", accent, 2.2f); // glowing edge
                // Covers the upper end of the blade and the tip of the pole, which ends at x 78.
                cel.Shape(Shapes.Oval(74, 0, 9, 9), trim, 3); // joint with a gem
                cel.Shape(Shapes.Oval(74, 0, 4, 4), accent, 1);
                break;
            case Weapon.Hammer:
                cel.Shape(Shapes.Box(-26, -3.4f, 88, 6.8f, 3), Palette.Bark, 1.6f); // pole
                cel.Shape(Shapes.Box(50, -27, 32, 54, 7), main, 6); // head
                // The rims are 3 units longer than the head on both sides and reach 3 beyond its
                // faces, so they have to be drawn over it.
                cel.Shape(Shapes.Box(47, -30, 38, 11, 4), trim, 3); // its rims
                cel.Shape(Shapes.Box(47, 19, 38, 11, 4), trim, 3);
                cel.Shape(Shapes.Star(66, 0, 11, 5, 5), accent, 2); // star
                break;
            case Weapon.Axe:
                cel.Shape(Shapes.Box(-46, -3.2f, 118, 6.4f, 3), Palette.Bark, 1.6f); // pole
                cel.Shape("M50 -5 L58 -9 C62 -32 82 -42 98 -36 C86 -16 86 16 98 34 C82 40 62 32 58 9 L50 5 Z", steel, 6); // blade
                cel.Line("M90 -32 C80 -14 80 14 90 30", accent, 2.4f); // glowing edge
                cel.Shape("M50 -8 H64 V8 H50 Z", trim, 2); // socket
                break;
            case Weapon.Anchor:
                cel.Shape(Shapes.Box(-26, -4.4f, 104, 8.8f, 4), Palette.Slate, 2); // shaft
                // A line and not a filled shape, since the ring must stay open in the middle. Its
                // radius of 8 round x -34 lets it touch the shaft, which begins at -26.
                cel.OutlinedLine(Shapes.Oval(-34, 0, 8, 8), Palette.Steel, 4, Palette.Slate.Line(), 7); // ring
                cel.Shape(Shapes.Box(14, -22, 9, 44, 4), Palette.Bark, 3); // stock
                cel.Shape("M50 -46 L70 -38 C98 -24 98 24 70 38 L50 46 L55 26 C76 16 76 -16 55 -26 Z", Palette.Slate, 6); // arms
                cel.Line("M72 -30 C88 -18 88 18 72 30", accent, 2.2f); // glowing edge
                break;
            case Weapon.Pan:
                DrawGrip(-10, 30);
                // Overlaps the grip by 6 units and runs on under the pan, whose rim begins at x
                // 41, so no gap shows at either end.
                cel.Shape(Shapes.Box(24, -2.4f, 22, 4.8f, 2), Palette.Steel, 1); // neck
                cel.Shape(Shapes.Oval(66, 0, 25, 22), Palette.Slate, 5); // pan
                cel.Shape(Shapes.Oval(66, 0, 19, 16), Palette.Night, 2);
                cel.Mark("M55 -3 C58 -11 74 -11 78 -2 C80 7 70 10 66 8 C58 11 52 5 55 -3 Z", SKColors.White); // fried egg
                cel.Mark(Shapes.Oval(67, 0, 5.4f, 5), Palette.Amber);
                break;
            case Weapon.Pistol:
                cel.Shape("M-6 -3 L6 -3 L3 14 L-7 14 Z", Palette.Bark, 2); // grip
                cel.Shape("M-8 -12 H36 Q40 -12 40 -8 V-2 H10 L6 3 H-8 Z", main, 3); // barrel
                cel.Shape(Shapes.Box(30, -14, 12, 13, 3), trim, 2); // muzzle
                cel.Mark(Shapes.Box(4, -9, 20, 3, 1.5f), accent); // light
                break;
            case Weapon.Rifle:
                cel.Shape("M-44 -4 L-10 -7 L8 -6 L2 12 L-7 12 L-8 4 L-42 14 Q-48 6 -44 -4 Z", Palette.Bark, 3); // butt
                // Goes in before receiver and muzzle, which cover its two ends at x 38 and 88.
                cel.Shape(Shapes.Box(38, -9, 50, 7, 2), Palette.Steel, 2); // barrel
                cel.Shape("M-12 -12 H44 V1 H8 L4 5 H-12 Z", main, 3); // receiver
                cel.Shape(Shapes.Box(84, -11, 10, 11, 2), trim, 2); // muzzle
                cel.Shape(Shapes.Box(2, -21, 28, 8, 4), Palette.Slate, 2); // scope
                cel.Mark(Shapes.Oval(28, -17, 2.4f, 3), accent);
                cel.Mark(Shapes.Box(12, -7, 22, 3, 1.5f), accent); // light
                break;
            case Weapon.Bow:
                // Bent back to x -24 in the middle, where the arrow also begins, so the bow looks
                // drawn. String and arrow have to change together.
                cel.Line("M-14 -56 L-24 0 L-14 56", Palette.Snow, 1.4f); // string
                cel.Shape("M-16 -60 C6 -50 20 -24 8 0 C20 24 6 50 -16 60 C-2 42 8 22 -1 0 C8 -22 -2 -42 -16 -60 Z", main, 3); // bow
                cel.Shape(Shapes.Box(-4, -9, 12, 18, 4), trim, 2); // grip
                cel.Shape("M-24 -1.4 H44 V-6 L58 0 L44 6 V1.4 H-24 Z", accent, 1); // arrow
                break;
            case Weapon.Staff:
                cel.Shape(Shapes.Box(-58, -3, 122, 6, 3), Palette.Bark, 1.4f); // pole
                // crescent, and the gem in it
                cel.Shape("M58 -5 C64 -26 92 -28 100 -10 C90 -18 76 -14 74 0 C76 14 90 18 100 10 C92 28 64 26 58 5 Z", trim, 3);
                // Comes before the gem, which would otherwise be veiled by its own light.
                cel.Glow(90, 0, 24, accent);
                cel.Shape(Shapes.Oval(89, 0, 9.5f, 9.5f), accent, 3);
                cel.Mark(Shapes.Oval(86, -3, 2.6f, 3), SKColors.White);
                break;
            case Weapon.Lantern:
                cel.Shape(Shapes.Box(-58, -3, 122, 6, 3), Palette.Bark, 1.4f); // pole
                // Moves to the hook first, so that the turn pivots there and not at the grip. The
                // distance is multiplied by the stretch, since the canvas itself isn't stretched.
                cel.Canvas.Translate(62 * cel.Stretch.ScaleX, 0);
                // The frame at (26, 20) lands near (45, 28) in the coordinates of an unstretched
                // weapon, beside the pole. If the weapon is turned by -84 degrees, so that the
                // pole points up, both turns cancel out and the lantern hangs straight.
                cel.Canvas.RotateDegrees(84); // the pole stands upright, the lantern hangs from it
                cel.Line("M0 0 Q2 -16 16 -14 Q26 -12 26 0", Palette.Coal, 4.4f); // hook
                cel.Glow(26, 20, 46, accent, 0.75f);
                cel.Shape(Shapes.Hexagon(26, 20, 40, 2), Palette.Coal, 2); // frame
                cel.Shape(Shapes.Hexagon(26, 20, 28, 2), accent, 0); // pane
                cel.Mark(Shapes.Oval(26, 21, 6, 9), SKColors.White); // flame
                cel.Line("M26 6 V34 M14 13 L38 27", Palette.Coal.Fade(0.5f), 1.4f); // bars
                break;
            case Weapon.Book:
                // Turns the whole book about the grip, including the glow and the star above it.
                cel.Canvas.RotateDegrees(14);
                cel.Glow(24, -4, 46, accent, 0.6f);
                cel.Shape("M-8 -26 L24 -20 L56 -26 V20 L24 26 L-8 20 Z", main, 3); // cover
                cel.Shape("M-4 -24 Q12 -30 24 -18 Q36 -30 52 -24 V16 Q36 10 24 22 Q12 10 -4 16 Z", Palette.Cream, 3); // pages
                // lines of text
                cel.Line("M24 -18 V22 M2 -14 Q10 -18 18 -12 M2 -4 Q10 -8 18 -2 M30 -12 Q38 -18 46 -14 M30 -2 Q38 -8 46 -4", Palette.Bark.Fade(0.7f), 1.5f);
                cel.Shape(Shapes.Star(24, -38, 9, 3.4f, 4), accent, 1); // star above the book
                break;
            case Weapon.Wand:
                cel.Shape(Shapes.Box(-14, -2.6f, 52, 5.2f, 2.6f), Palette.Snow, 1.2f); // stick
                cel.Glow(52, 0, 30, accent);
                cel.Shape("M40 -3 Q28 -20 24 -14 Q26 -4 38 0 Q26 4 24 14 Q28 20 40 3 Z", trim, 2); // bow below the star
                // Last, because it covers the middle of the glow and lies over whatever of the bow
                // reaches it.
                cel.Shape(Shapes.Star(52, 0, 18, 8.4f, 5, turn: 0), accent, 3);
                break;
            case Weapon.Syringe:
                cel.Shape(Shapes.Box(-36, -2.6f, 26, 5.2f, 2), Palette.Steel, 1.2f); // plunger
                cel.Shape(Shapes.Box(-40, -11, 6, 22, 3), trim, 1.6f);
                // Goes in before the tip, which covers its root at x 68.
                cel.Shape("M68 -1.4 L96 0 L68 1.4 Z", Palette.Steel, 0.5f); // needle
                cel.Shape(Shapes.Box(-12, -12, 74, 24, 6), Palette.Snow, 4); // glass
                // Starts at x 14 although the glass starts at -12, so the syringe looks partly
                // emptied; the marks of the scale lie within the liquid.
                cel.Mark(Shapes.Box(14, -9, 45, 18, 4), accent); // liquid
                cel.Line("M20 -9 V-3 M30 -9 V-3 M40 -9 V-3 M50 -9 V-3", Palette.Ink.Fade(0.6f), 1.2f); // scale
                cel.Shape(Shapes.Box(59, -7, 10, 14, 3), trim, 2); // tip
                break;
            case Weapon.Cannon:
                DrawTube(cel, who, from: -44, to: 66, backRadius: 17, frontRadius: 21);
                cel.Shape(Shapes.Box(-22, -24, 30, 8, 4), trim, 2); // sight
                cel.Shape(Shapes.Star(8, 0, 10, 5, 4), accent, 2); // star
                break;
            case Weapon.Harpoon:
                // Drawn before the tube, whose rim (x 40 to 56) and dark muzzle then cover the
                // back of the shaft, so the harpoon seems to stick in the barrel.
                cel.Shape("M46 -3 H86 L80 -13 L118 0 L80 13 L86 3 H46 Z", steel, 3); // harpoon
                DrawTube(cel, who, from: -44, to: 46, backRadius: 13, frontRadius: 16);
                cel.Line("M-28 13 Q-20 30 -4 24 Q12 18 10 13", Palette.Sand, 3); // rope
                break;
            case Weapon.Launcher:
                cel.Shape(Shapes.Box(-40, -22, 92, 42, 9), main, 7); // box
                cel.Shape(Shapes.Box(44, -25, 17, 48, 6), trim, 4); // front
                // Both have to come after the front, which spans x 44 to 61 and would hide them.
                foreach (var (x, y) in new[] { (53f, -13f), (53, 11) }) // muzzles
                {
                    cel.Shape(Shapes.Oval(x, y, 6.6f, 8.6f), Palette.Night, 1);
                    cel.Glow(x, y, 9, accent);
                }
                cel.Mark(Shapes.Box(-32, -14, 34, 5, 2.5f), accent); // light
                cel.Mark("M-8 -2 L4 -2 L-4 14 L-16 14 Z M14 -2 L26 -2 L18 14 L6 14 Z", trim); // stripes
                break;
            case Weapon.Mortar:
                DrawTube(cel, who, from: -30, to: 44, backRadius: 22, frontRadius: 29);
                // Reaches back to x -42 and covers the flat end of the tube, so it must follow it.
                cel.Shape(Shapes.Oval(-30, 0, 12, 21), trim, 5); // rounded back
                cel.Line("M-6 -22 V22 M12 -23 V23", trim, 3.4f); // rings
                break;
            case Weapon.Horn:
                // Held at its axis and not below the hand, so the canvas hasn't been moved here
                // and the horn needs its own handle.
                cel.Shape("M-44 -5 L-10 -7 Q30 -12 58 -34 Q72 0 58 34 Q30 12 -10 7 L-44 5 Z", trim, 6); // horn
                cel.Shape(Shapes.Oval(60, 0, 11, 34), trim.Mix(Palette.Bark, 0.5f), 3); // opening
                cel.Glow(61, 0, 26, accent, 0.9f);
                cel.Shape(Shapes.Box(-50, -8, 9, 16, 4), main, 2); // mouthpiece
                cel.Shape("M-14 6 C-14 26 18 26 18 8 L11 8 C11 17 -7 18 -7 6 Z", main, 2); // handle
                cel.Line("M2 -8 V8 M10 -10 V10", accent, 2.4f); // rings
                break;
        }
    }

    /// <summary>The barrel of a heavy gun, which gets wider to the front.</summary>
    static void DrawTube(CelPainter cel, CharacterRecipe who, float from, float to, float backRadius, float frontRadius)
    {
        // The back bulges by 7 units, half the distance of the control point. For the cannon the
        // path runs from (-44, -13.6) round x -51 to (-44, 13.6), then widens to about 18 at x 66.
        // Invariant formatting is needed: a culture with decimal commas would write 13,6, which
        // SVG reads as two numbers.
        cel.Shape(Shapes.Svg(FormattableString.Invariant($"M{from} {-backRadius * 0.8f} Q{from - 14} 0 {from} {backRadius * 0.8f} L{to} {frontRadius * 0.86f} V{-frontRadius * 0.86f} Z")),
            who.Main, 8);
        // Has the full front radius, while the tube ends at 0.86 of it, so the rim stands out. It
        // reaches from 6 units before the end of the tube to 10 beyond.
        cel.Shape(Shapes.Box(to - 6, -frontRadius, 16, frontRadius * 2, 6), who.Trim, 5); // rim of the muzzle
        cel.Shape(Shapes.Oval(to + 9, 0, frontRadius * 0.3f, frontRadius * 0.78f), Palette.Night, 1); // muzzle
        cel.Glow(to + 9, 0, frontRadius * 0.8f, who.Accent, 0.9f);
        // Slightly higher than the tube at this place: for the cannon about 16 units from the axis
        // against 14.
        cel.Shape(Shapes.Box(from + 12, -backRadius * 0.95f, 9, backRadius * 1.9f, 4), who.Trim, 3); // ring at the back
    }

    /// <summary>X at which shots and spells leave the weapon.</summary>
    static float MuzzleX(Weapon weapon) => weapon switch
    {
        Weapon.Pistol => 50,
        Weapon.Rifle => 104,
        Weapon.Bow => 60,
        Weapon.Staff or Weapon.Lantern => 90,
        Weapon.Book => 30,
        Weapon.Wand => 52,
        Weapon.Syringe => 100,
        Weapon.Cannon => 92,
        Weapon.Launcher => 72,
        Weapon.Mortar => 72,
        _ => 78,
    };

    /// <summary>Draws the light of a hit: a sweep for blades, fire at the muzzle for guns, a burst of magic for staffs. Origin: the grip.</summary>
    public static void DrawStrike(CelPainter cel, CharacterRecipe who, float strike)
    {
        // Light gets no outline, so the outline pass is skipped, as are poses without a hit.
        if (strike <= 0 || cel.OutlineOnly)
            return;
        var light = who.Accent.Mix(SKColors.White, 0.55f);
        if (who.WeaponKind == WeaponKind.Swung)
        {
            // Sweeps from above the grip round to the front. Its size is fixed, and only the
            // opacity follows the strike, unlike the burst below, which also shrinks.
            cel.Mark("M108 6 C112 -66 58 -126 -18 -118 C44 -104 84 -58 78 4 Z", who.Accent.Fade(0.75f * strike)); // the sweep, and its bright core
            cel.Mark("M106 4 C108 -62 56 -118 -8 -116 C48 -102 92 -58 92 4 Z", light.Fade(strike));
            return;
        }
        // Harpoon and Horn have no entry in MuzzleX and get its default of 78.
        var x = MuzzleX(who.Weapon);
        // Includes the drop of hanging guns itself, so the canvas must not still be moved by
        // DrawWeapon, or the drop would count twice. Pistol and Rifle have their barrels above the
        // grip, hence the negative value.
        var y = HangsBelowHand(who) ? HangingY
            : who.Weapon is Weapon.Pistol or Weapon.Rifle ? -6
            : 0;
        // Falls from 1.1 to 0.5 as strike goes from 1 to 0. For a heavy weapon it starts at 1.35 *
        // 1.1 = 1.485, which gives the outer star a radius of about 50 instead of 37.
        var size = (who.WeaponKind == WeaponKind.Heavy ? 1.35f : 1) * (0.5f + strike * 0.6f);
        var isMagic = who.Weapon is Weapon.Staff or Weapon.Wand or Weapon.Lantern or Weapon.Book;
        var points = isMagic ? 4 : 7;
        cel.Glow(x, y, 46 * size, who.Accent, 0.8f * strike);
        cel.Mark(Shapes.Star(x, y, 34 * size, 12 * size, points, turn: 0), who.Accent.Fade(strike));
        // Turned against the outer star, so that its points don't lie on the same lines.
        cel.Mark(Shapes.Star(x, y, 22 * size, 9 * size, points, turn: 12), light.Fade(strike));
    }

    /// <summary>
    /// Independent of DrawWeapon and of the kind of weapon. The origin is near the middle of the
    /// shield, not at a grip.
    /// </summary>
    public static void DrawShield(CelPainter cel, CharacterRecipe who)
    {
        var shield = Shapes.Svg("M-24 -28 Q0 -38 24 -28 Q28 8 0 36 Q-28 8 -24 -28 Z");
        cel.Shape(shield, who.Trim, 4);
        var field = Shapes.Svg("M-18.5 -23 Q0 -31 18.5 -23 Q21 6 0 28 Q-21 6 -18.5 -23 Z");
        cel.Shape(field, who.Main, 5);
        // The bars are longer than the shield is wide and high; limited to the field, they end at
        // its edge and leave the rim whole. The gem drawn next covers their crossing at about y
        // -6.
        cel.Mark("M-3.4 -34 H3.4 V34 H-3.4 Z M-30 -9 H30 V-2.4 H-30 Z", who.Second, field); // cross with a gem
        cel.Shape("M0 -17 L9 -6 L0 6 L-9 -6 Z", who.Accent, 3);
    }
}
