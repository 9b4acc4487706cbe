/*
 * Builds the puppet for either side's base and computes its pose at a given time. Build sets up
 * the bones and hands the puppet to AddFortress or AddDarkBase, which attach drawing callbacks to
 * the bones Flag and Body. Sample returns a pose for the same bone names, so one animation serves
 * both looks and the names must match in all these places. In the drawings the ground is y 0 of
 * Body and up is negative. Within a callback later shapes cover earlier ones.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The bases of both sides: a bright fortress and a dark one with a mouth, about 230 units high. Bones: Root, Body, Flag.</summary>
public static class BaseArt
{
    public static Puppet Build(bool friendly)
    {
        var puppet = new Puppet();
        puppet.Add(new Bone("Root", null, 0, 0));
        puppet.Add(new Bone("Body", "Root", 0, 0));
        // The flag hangs on Body, so it goes along when the walls shake or sink. The fortress
        // value lies 2 units below the tip of the middle roof (168 + 66 = 234); the dark one lies
        // at the top of the skull. Move it when those heights change.
        puppet.Add(new Bone("Flag", "Body", friendly ? 4 : 0, friendly ? -232 : -150));
        if (friendly)
            AddFortress(puppet);
        else
            AddDarkBase(puppet);
        return puppet;
    }

    /// <summary>
    /// Radians per second in the sine of the flag. One sway takes Tau / 3, about 2.1 seconds. The
    /// shaking in Sample uses 60, a multiple of this, so with steady hit and fallen the whole pose
    /// repeats after FlagSway; keep it a multiple for a smooth loop.
    /// </summary>
    const float FlagSpeed = 3;

    /// <summary>Seconds in which the flag sways to both sides once.</summary>
    public const float FlagSway = MathF.Tau / FlagSpeed;

    /// <summary>The pose at a time: the flag sways, a hit shakes the walls, and a defeated base sinks.</summary>
    /// <param name="hit">Strength of the shaking from 0 to 1.</param>
    /// <param name="fallen">How far the base has sunk, from 0 to 1.</param>
    public static Pose Sample(float seconds, float hit = 0, float fallen = 0)
    {
        // The square keeps the base visible for long while it sinks: at half way alpha is still
        // 0.75, and at 1 it is 0. Both shares are used as given, so callers keep them from 0 to 1.
        var pose = new Pose { Alpha = 1 - fallen * fallen };
        pose["Flag"] = new(MathF.Sin(seconds * FlagSpeed) * 5);
        // A full hit rocks the walls by 1.5 to either side, about 9.5 times a second. A fully
        // fallen base is tilted by 9, 60 lower, a tenth wider and only 0.6 as high.
        pose["Body"] = new(Angle: MathF.Sin(seconds * 60) * 1.5f * hit + fallen * 9, X: 0, Y: fallen * 60, Wide: 1 + fallen * 0.1f, High: 1 - fallen * 0.4f);
        return pose;
    }

    static void AddFortress(Puppet puppet)
    {
        var (wall, roof, trim) = (Palette.Cream, Palette.Azure, Palette.Gold);
        puppet.Add("Flag", 0, (cel, _) =>
        {
            cel.Shape(Shapes.Box(-2, -44, 4, 52, 2), Palette.Bark, 1); // pole
            cel.Shape("M2 -42 Q22 -50 36 -42 Q48 -36 62 -42 L52 -28 L62 -14 Q46 -8 34 -16 Q20 -22 2 -16 Z", Palette.Rose, 4); // cloth
            cel.Mark(Shapes.Star(24, -30, 8, 4, 5), Palette.Lemon); // star on it
        });
        puppet.Add("Body", 1, (cel, _) =>
        {
            // Draws a tower standing on y 0 with its middle at x. The ledge comes before the roof,
            // whose lower edge overlaps it.
            void DrawTower(float x, float width, float height, float roofHeight)
            {
                var (left, right, tip) = (x - width / 2, x + width / 2, -height - roofHeight);
                cel.Shape(Shapes.Box(left, -height, width, height, 3), wall, width * 0.2f);
                cel.Shape(Shapes.Box(left - 5, -height - 3, width + 10, 13, 4), Palette.Sand, 3); // ledge below the roof
                var bend = -height - roofHeight * 0.4f;
                // The roof juts out 11 on both sides and curves inwards, since its control points
                // lie close to the middle at 40% of its height. For the middle tower it spans x
                // -38 to 46, with bend -194.4 and tip -234. Invariant formatting keeps the decimal
                // point; a comma from the user's culture would spoil the path.
                cel.Shape(Shapes.Svg(FormattableString.Invariant($"M{left - 11} {-height} Q{x - width * 0.2f} {bend} {x} {tip} Q{x + width * 0.2f} {bend} {right + 11} {-height} Q{x} {-height + 9} {left - 11} {-height} Z")), roof, 8);
            }
            void DrawWindow(float x, float y)
            {
                cel.Shape(Shapes.Svg("M-7 10 V-4 Q0 -14 7 -4 V10 Z").Moved(x, y), Palette.Night, 0);
                cel.Glow(x, y, 13, Palette.Lemon, 0.9f);
            }
            // Takes the top left corners of the bricks. Call it after the wall that carries them,
            // or that wall covers them.
            void DrawBricks(params (float X, float Y)[] at)
            {
                foreach (var (x, y) in at)
                    cel.Mark(Shapes.Box(x, y, 13, 7, 2), wall.Mix(Palette.Tan, 0.45f));
            }
            DrawTower(4, width: 62, height: 168, roofHeight: 66);
            DrawWindow(4, -138);
            DrawBricks((-20, -120), (14, -158), (18, -112));
            DrawTower(-62, width: 42, height: 112, roofHeight: 50);
            DrawWindow(-62, -84);
            DrawBricks((-78, -60), (-62, -46), (-76, -30));
            DrawTower(66, width: 42, height: 124, roofHeight: 52);
            DrawWindow(66, -96);
            DrawBricks((54, -70), (66, -50), (52, -34));
            // The front wall comes after the towers because it hides their lower parts.
            cel.Shape("M-52 0 V-84 H-40 V-96 H-24 V-84 H-10 V-96 H14 V-84 H28 V-96 H46 V-84 H58 V0 Z", wall, 8); // front wall
            DrawBricks((-44, -66), (-36, -56), (38, -70), (40, -26), (-46, -22));
            cel.Shape("M-26 0 V-40 C-26 -70 32 -70 32 -40 V0 Z", Palette.Sand, 4); // arch
            // Arch, gate, planks, handles and star share the middle x 3, not 0: the gate spans -18
            // to 24 and the handles sit at -1 and 7. Shift them together.
            cel.Shape("M-18 0 V-38 C-18 -60 24 -60 24 -38 V0 Z", Palette.Bark, 5); // gate
            cel.Line("M3 -54 V0 M-8 -50 V0 M14 -50 V0", Palette.Bark.Line(), 1.6f); // planks
            cel.Mark(Shapes.Oval(-1, -24, 2.6f, 2.6f), trim); // handles
            cel.Mark(Shapes.Oval(7, -24, 2.6f, 2.6f), trim);
            cel.Shape(Shapes.Star(3, -74, 12, 5.6f, 5), trim, 3); // star above the gate
            foreach (var x in new[] { -70f, 74 }) // bushes with blossoms
            {
                cel.Shape(Shapes.Svg("M-16 0 C-24 -14 -10 -24 -2 -20 C6 -30 22 -18 16 0 Z").Moved(x, 0), Palette.Leaf, 4);
                cel.Mark(Shapes.Oval(x - 4, -11, 3, 3), Palette.Blush);
                cel.Mark(Shapes.Oval(x + 7, -8, 3, 3), Palette.Blush);
            }
        });
    }

    static void AddDarkBase(Puppet puppet)
    {
        var (rock, horn, fire) = (Palette.Night, Palette.Cream, Palette.Orchid);
        // The flames use the bone Flag, so Sample sways them like the cloth of the fortress.
        puppet.Add("Flag", 0, (cel, _) => // flames instead of a flag
        {
            // The big flame is last in the list so that it covers the two at its sides.
            foreach (var (x, size, color) in new[] { (-26f, 0.8f, Palette.Violet), (30, 0.9f, Palette.Violet), (2, 1.25f, fire) })
            {
                cel.Glow(x, -26 * size, 44 * size, fire, 0.5f);
                cel.Shape(Shapes.Svg("M-18 10 C-30 -16 -10 -24 -12 -48 C4 -40 2 -28 10 -34 C10 -24 26 -10 16 10 Z").Moved(x, 0, size), color, 4);
                cel.Mark(Shapes.Svg("M-8 10 C-14 -8 0 -10 -2 -24 C10 -14 12 -2 8 10 Z").Moved(x, 0, size), Palette.Blush);
            }
        });
        puppet.Add("Body", 1, (cel, _) =>
        {
            // Horns and spikes come before the skull, which hides their roots. A side of -1
            // mirrors the x values.
            foreach (var side in new[] { -1, 1 }) // horns and spikes
            {
                cel.Shape(Shapes.Band(new(62 * side, -8), new(104 * side, -50), new(104 * side, -130), new(70 * side, -196), Shapes.Horn(24)), horn, 9);
                cel.Line(Shapes.Sided("M104 -66 L74 -58 M108 -98 L82 -92 M102 -130 L84 -124", side), horn.Shade(), 3);
                cel.Shape(Shapes.Band(new(44 * side, -120), new(56 * side, -140), new(66 * side, -160), new(54 * side, -186), Shapes.Horn(13)), Palette.Steel, 4);
            }
            var skull = Shapes.Svg("M-84 0 L-92 -42 L-74 -74 L-78 -112 L-46 -132 L-34 -152 L-12 -142 L4 -156 L20 -142 L40 -152 L50 -130 L80 -110 L76 -72 L94 -42 L86 0 Z");
            cel.Shape(skull, rock, 12);
            // These cracks start at corners of the skull outline, such as (-74, -74), so a moved
            // corner needs its crack moved too.
            cel.Line("M-74 -74 L-56 -66 M76 -72 L58 -64 M-46 -132 L-36 -118 M50 -130 L42 -116 M-92 -42 L-76 -36 M94 -42 L78 -36", Palette.Steel.Fade(0.8f), 2.4f,
                skull);
            foreach (var side in new[] { -1, 1 }) // eyes
            {
                cel.Glow(36 * side, -98, 36, fire, 0.8f);
                cel.Shape(Shapes.Sided("M58 -112 L20 -94 Q24 -80 40 -82 Q56 -88 58 -112 Z", side), fire, 0);
                cel.Mark(Shapes.Oval(35 * side, -92, 5, 5), SKColors.White);
            }
            var mouth = Shapes.Svg("M-50 0 L-58 -44 Q0 -82 58 -44 L50 0 Z");
            cel.Shape(mouth, Palette.Ink, 0);
            // The glow fills the mouth before the teeth are drawn, so they stand out against it.
            // The upper teeth hang from the curve of the mouth: at x 2 its edge is at y -63, which
            // is the y of that tooth.
            cel.Glow(0, -8, 54, fire, 0.85f);
            // upper teeth
            foreach (var (x, y, height) in new[] { (-44f, -52f, 22f), (-22, -60, 28), (2, -63, 24), (26, -60, 28), (46, -51, 22) })
                cel.Shape(Shapes.Svg(FormattableString.Invariant($"M-10 0 L10 0 L0 {height} Z")).Moved(x, y), horn, 3);
            foreach (var (x, height) in new[] { (-36f, 18f), (-12, 14), (14, 14), (38, 18) }) // lower teeth
                cel.Shape(Shapes.Svg(FormattableString.Invariant($"M-9 1 L9 1 L0 {-height} Z")).Moved(x, 0), horn, 3);
        });
    }
}
