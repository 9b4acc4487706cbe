/*
 * Paints the items that follow Plaster in the enum, each from back to front around the origin.
 * Draw runs it once for the outline and once for the item itself, so a case must give the same
 * shapes both times and leave the canvas transform as it found it; hence the pairs of Save and
 * Restore. The phase comes in tenths from 0 to 0.9, and the bat, wings, sun and owl turn it into
 * motion that is back at its start when phase would reach 1. The owl also calls DrawWare for the
 * parcel it carries.
 */
using Engine;

namespace Content.Art.Effects;

public static partial class ItemArt
{
    /// <summary>Draws spirits, lights and large signs.</summary>
    static void DrawSign(CelPainter cel, Item item, Ramp ramp, float phase)
    {
        switch (item)
        {
            case Item.Skull:
                cel.Shape("M-32 -4 C-34 -46 34 -46 32 -4 C32 8 22 12 20 18 V32 Q0 40 -20 32 V18 C-22 12 -32 8 -32 -4 Z", ramp.Core, 8);
                cel.Mark("M-25 -2 Q-14 -16 -5 -2 Q-8 10 -17 9 Q-25 8 -25 -2 Z M25 -2 Q14 -16 5 -2 Q8 10 17 9 Q25 8 25 -2 Z M0 8 L5 17 H-5 Z", Palette.Ink); // eyes and nose
                // The glints follow the sockets because they lie inside them: a dot of radius 4 at
                // x 14 fits the socket from 5 to 25.
                cel.Dot(-14, 0, 4, ramp.Light);
                cel.Dot(14, 0, 4, ramp.Light);
                cel.Line("M-8 24 V34 M0 25 V36 M8 24 V34", Palette.Ink, 2); // teeth
                break;
            case Item.Ghost:
                cel.Shape("M-32 30 V-8 C-32 -50 32 -50 32 -8 V30 Q24 20 16 32 Q8 44 0 32 Q-8 20 -16 32 Q-24 42 -32 30 Z", ramp.Core, 8);
                // The face is centred on x 1, not 0, with eyes at -11 and 13 and a mouth from -6
                // to 8, so its parts have to be moved together.
                cel.Mark(Shapes.Oval(-11, -8, 6, 9), Palette.Ink);
                cel.Mark(Shapes.Oval(13, -8, 6, 9), Palette.Ink);
                cel.Mark("M-6 8 Q1 4 8 8 Q10 22 1 22 Q-8 22 -6 8 Z", ramp.Deep); // open mouth
                break;
            case Item.Bat:
                // Height of the wings, between 0.3 and 1.2 over a cycle. It stays above 0, so the
                // wings never collapse to a line or flip over.
                var beat = 0.75f + 0.45f * MathF.Sin(phase * MathF.Tau);
                foreach (var side in new[] { -1, 1 }) // wings
                {
                    cel.Canvas.Save();
                    // A side of -1 mirrors the wing to the left. The beat stretches it from y 0,
                    // so the wing tip at y -22 moves between about -7 and -26 while the root stays
                    // behind the body.
                    cel.Canvas.Scale(side, beat);
                    cel.Shape("M6 -4 Q22 -30 58 -22 Q48 -10 54 6 Q42 0 34 9 Q24 2 14 12 Q8 8 6 8 Z", ramp.Deep, 4);
                    cel.Canvas.Restore();
                }
                cel.Shape("M-13 -2 L-12 -20 L-4 -11 H4 L12 -20 L13 -2 Q14 16 0 18 Q-14 16 -13 -2 Z", ramp.Main, 4); // body with two ears
                cel.Dot(-5, -1, 3, Palette.Lemon);
                cel.Dot(5, -1, 3, Palette.Lemon);
                break;
            case Item.Hand:
                // Each finger has the x of its root, its length and its lean in degrees. The
                // negative leans on the left and positive ones on the right spread the fingers.
                foreach (var (x, length, lean) in new[] { (-26f, 40f, -22f), (-10, 58, -8), (8, 60, 6), (25, 44, 20) }) // fingers with claws
                {
                    cel.Canvas.Save();
                    cel.Canvas.Translate(x, 8);
                    // Turning after the move makes the finger lean about its own root instead of
                    // the middle of the hand.
                    cel.Canvas.RotateDegrees(lean);
                    // The invariant format keeps the point as decimal sign. In a culture with
                    // decimal commas, -34.8 (length 58 times 0.6) would be written as -34,8 and
                    // read as two numbers of the path.
                    cel.Shape(FormattableString.Invariant($"M-8 6 L-8 {-length * 0.6f} Q-4 {-length * 0.94f} 10 {-length} Q7 {-length * 0.7f} 8 6 Z"), ramp.Main, 4);
                    cel.Canvas.Restore();
                }
                // Comes after the fingers to cover their roots.
                cel.Shape("M-36 4 Q-34 -12 0 -12 Q34 -12 36 4 Q32 30 18 46 H-18 Q-32 30 -36 4 Z", ramp.Main, 8); // palm
                cel.Shape("M-34 16 Q-58 2 -54 -18 Q-44 -10 -28 0 Z", ramp.Main, 3); // thumb
                break;
            case Item.Eye:
                // A quadratic curve gets only halfway to its control point, so the -50 puts the
                // upper rim at y -25, which leaves just enough room for the iris of radius 23.
                cel.Shape("M-62 0 Q0 -50 62 0 Q0 50 -62 0 Z", Palette.Cream, 7);
                cel.Round(0, 0, 23, 23, ramp.Main, 5); // iris
                cel.Mark("M0 -20 Q8 0 0 20 Q-8 0 0 -20 Z", Palette.Ink); // slit pupil
                cel.Dot(-8, -9, 4.4f, Palette.Snow);
                cel.Line("M-64 -4 Q0 -56 64 -4", ramp.Deep, 6); // upper lid
                break;
            case Item.Wings:
                foreach (var side in new[] { -1, 1 })
                {
                    cel.Canvas.Save();
                    cel.Canvas.Scale(side, 1);
                    // As the mirroring is set before this turn, both wings rise and fall together,
                    // by up to 5 degrees. In the other order they would tilt the same way, like a
                    // seesaw.
                    cel.Canvas.RotateDegrees(MathF.Sin(phase * MathF.Tau) * 5);
                    // Counting down puts the longest feather on top, with each shorter one partly
                    // behind the next.
                    for (var i = 4; i >= 0; i--) // feathers, from the short low ones to the long high ones
                    {
                        // For i = 4 the feather runs from (8, 12) to (52, 58), and for i = 0 from
                        // (8, -4) to (112, -30). The roots stay close together while the tips fan
                        // out.
                        var feather = Shapes.Band(new(8, -4 + i * 4), new(44 - i * 3, -58 + i * 20), new(88 - i * 8, -56 + i * 22), new(112 - i * 15, -30 + i * 22),
                            Shapes.Plume(13 - i));
                        cel.Shape(feather, i % 2 == 0 ? Palette.Snow : Palette.Snow.Mix(ramp.Light, 0.4f), 3);
                    }
                    cel.Canvas.Restore();
                }
                break;
            case Item.Amulet:
                cel.Line("M-12 -34 Q0 -64 12 -34", Palette.Gold, 3); // cord
                cel.Shape("M0 -40 L34 -20 V20 L0 40 L-34 20 V-20 Z", Palette.Gold, 5);
                cel.Shape("M0 -29 L25 -15 V15 L0 29 L-25 15 V-15 Z", ramp.Deep, 3);
                cel.Mark("M0 -20 C14 -8 16 4 10 14 C6 20 -8 20 -11 12 C-14 4 -6 2 -6 -6 C0 -4 2 -10 0 -20 Z", ramp.Light); // flame
                break;
            case Item.Lantern:
                cel.Line("M-9 -44 Q0 -64 9 -44", ramp.Deep, 4); // handle
                // The light comes before the frame and the glass, so that it shines round them and
                // doesn't wash out the flame.
                cel.Glow(0, 0, 74, ramp.Light, 0.75f);
                cel.Shape("M0 -42 L36 -21 V21 L0 42 L-36 21 V-21 Z", ramp.Deep, 3); // frame
                cel.Shape("M0 -32 L27 -16 V16 L0 32 L-27 16 V-16 Z", ramp.Light, 4); // glass
                cel.Mark("M1 -20 C14 -7 15 6 9 14 C5 19 -7 19 -11 12 C-14 4 -4 -2 1 -20 Z", ramp.Main); // flame
                cel.Mark("M1 -6 C8 2 8 8 5 12 C2 15 -4 15 -6 11 C-7 6 -1 3 1 -6 Z", ramp.Core); // its bright core
                cel.Shape("M-15 -38 L-9 -48 H9 L15 -38 L0 -45 Z", ramp.Deep, 1); // lid
                break;
            case Item.Sun:
                // Ten rays repeat every 36 degrees, so a cycle turns by one ray and loops without
                // a jump. The disc drawn next hides the star's middle and leaves just the rays.
                cel.Shape(Shapes.Star(0, 0, 54, 33, 10, phase * 36), Palette.Amber, 3);
                cel.Round(0, 0, 31, 31, Palette.Gold, 6);
                cel.Mark("M-20 -8 C-16 -20 -4 -24 2 -23 C-6 -18 -12 -12 -14 -4 Z", Palette.Cream); // gleam
                break;
            case Item.Moon:
                // The crescent is a single path with a hollow inner side, not a disc with a part
                // painted over, so the hollow stays transparent.
                cel.Shape("M14 -46 C-20 -44 -44 -20 -40 10 C-36 38 -2 52 26 38 C0 32 -14 14 -12 -8 C-10 -26 0 -38 14 -46 Z", ramp.Light, 8);
                break;
            case Item.Crown:
                cel.Shape("M-36 20 L-42 -18 L-20 0 L0 -30 L20 0 L42 -18 L36 20 Z", Palette.Gold, 5);
                cel.Box(-37, 14, 74, 12, 4, Palette.Amber, 3); // band
                cel.Dot(0, 2, 6, ramp.Main);
                cel.Dot(-42, -19, 5, ramp.Main); // on the tips
                cel.Dot(42, -19, 5, ramp.Main);
                cel.Dot(0, -31, 5, ramp.Main);
                break;
            case Item.Hourglass:
                cel.Shape("M-24 -38 H24 Q24 -14 5 0 Q24 14 24 38 H-24 Q-24 14 -5 0 Q-24 -14 -24 -38 Z", Palette.Snow.Mix(Palette.Sky, 0.35f), 4);
                cel.Mark("M-15 -18 H15 Q10 -8 0 -2 Q-10 -8 -15 -18 Z M-18 36 Q-12 18 0 16 Q12 18 18 36 Z", ramp.Main); // sand above and below
                // Both caps follow the glass because they overlap it by 2 units and hide its ends
                // at y -38 and 38.
                cel.Box(-33, -48, 66, 12, 4, ramp.Deep, 3);
                cel.Box(-33, 36, 66, 12, 4, ramp.Deep, 3);
                break;
            case Item.Meteor:
                cel.Shape("M-34 -14 L-16 -36 L14 -36 L38 -14 L36 16 L14 36 L-18 34 L-38 12 Z", Palette.Coal, 8);
                cel.Mark("M-24 -8 L-8 -14 L-2 2 L14 -2 L28 10 L12 8 L2 16 L-8 6 L-20 8 Z M6 -28 L16 -22 L10 -14 Z", ramp.Light); // glowing cracks
                break;
            case Item.Owl:
                cel.Canvas.Save();
                cel.Canvas.Translate(0, 50); // hangs from its claws
                // Drawn before the body, which then covers the knot of the bow. Like the owl
                // itself, the parcel has fixed colours, so the ramp changes neither.
                DrawWare(cel, Item.Parcel, ramp);
                cel.Canvas.Restore();
                foreach (var side in new[] { -1, 1 })
                {
                    cel.Canvas.Save();
                    cel.Canvas.Scale(side, 1);
                    // Swings from 28 degrees up to 16 down. At the top the outer end of the wing
                    // is at a y of about -76, near the -84 where Bounds ends, so there is little
                    // room for a wider swing.
                    cel.Canvas.RotateDegrees(-6 + 22 * MathF.Sin(phase * MathF.Tau));
                    cel.Shape("M16 -16 C40 -42 84 -44 112 -26 Q108 -12 94 -10 Q90 4 74 2 Q66 16 50 12 Q34 22 16 10 Z", Palette.Bark, 5); // wing
                    cel.Line("M52 -22 Q72 -26 92 -20 M44 -8 Q60 -12 74 -8", Palette.Tan, 3); // its feathers
                    cel.Canvas.Restore();
                    // Drawn after Restore so that the ear doesn't swing with the wing; Sided does
                    // the mirroring instead.
                    cel.Shape(Shapes.Sided("M10 -36 Q20 -58 34 -62 Q38 -44 32 -28 Z", side), Palette.Bark, 3); // ear
                }
                cel.Shape("M-36 -8 C-38 -54 38 -54 36 -8 C36 22 20 38 0 38 C-20 38 -36 22 -36 -8 Z", Palette.Bark, 8); // body
                cel.Mark("M-20 10 Q0 4 20 10 Q18 34 0 36 Q-18 34 -20 10 Z", Palette.Cream); // breast
                foreach (var side in new[] { -1, 1 }) // eyes
                {
                    cel.Round(side * 15, -16, 15, 15, Palette.Gold, 3);
                    cel.Mark(Shapes.Oval(side * 14, -16, 8, 9), Palette.Ink);
                    // The 3 is subtracted on both sides, not mirrored, so the light falls from the
                    // left on both eyes, at x -17 and 11.
                    cel.Dot(side * 14 - 3, -20, 3, Palette.Snow);
                }
                cel.Shape("M-7 -8 H7 L0 8 Z", Palette.Amber, 2); // beak
                break;
            case Item.Cloud:
                cel.Shape("M-58 20 C-78 14 -70 -14 -48 -12 C-46 -36 -12 -44 0 -26 C14 -42 46 -34 46 -10 C70 -12 76 16 56 20 Z", ramp.Main, 9);
                break;
            case Item.Shell:
                cel.Shape("M0 34 L-14 34 L-16 24 Q-48 10 -44 -18 Q-24 -42 0 -38 Q24 -42 44 -18 Q48 10 16 24 L14 34 Z", ramp.Light, 7);
                cel.Line("M-8 24 Q-28 0 -26 -26 M0 24 V-34 M8 24 Q28 0 26 -26", ramp.Main, 2.6f); // ribs
                break;
            case Item.Heart:
                cel.Shape("M0 44 C-70 2 -46 -46 0 -18 C46 -46 70 2 0 44 Z", ramp.Main, 9);
                cel.Mark("M-34 -6 C-36 -22 -22 -28 -12 -22 C-22 -18 -28 -10 -28 -2 Z", ramp.Core); // gleam
                break;
        }
    }
}
