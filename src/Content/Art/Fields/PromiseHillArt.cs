/*
 * Paints the hill with its great tree in two layers, the far islands and the tree itself, and
 * borrows Island and Crown from OrchardArt. The big crown is many small ones laid over a
 * hand-drawn trunk, and the lanterns are hung in front at the end.
 */
using Engine;

namespace Content.Art;

/// <summary>Promise Hill in the Sky Orchard: its oldest tree, with a lantern for each promise in the branches.</summary>
public static class PromiseHillArt
{
    public static void DrawFar(FieldBrush b)
    {
        foreach (var (x, y, s) in new[] { (120f, 330f, 0.8f), (1170, 300, 0.9f), (1030, 410, 0.4f) })
            OrchardArt.Island(b, x, y, s);
        for (var i = 0; i < 10; i++)
            b.Cloud(40 + i * 138, 500 + i * 7 % 3 * 14, 0.9f + i % 3 * 0.25f, Palette.Snow.Fade(0.8f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        b.Fill("M-20 630 C220 610 380 520 640 520 C900 520 1060 610 1300 630 Z", b.Land.Ground.Lighter(0.2f), b.Land.Ground); // the hill
        // the trunk and its shaded side, then the crown, from back to front
        var bark = Palette.Bark.Mix(b.Land.Hills, 0.25f);
        b.Fill("M548 556 C612 530 614 440 566 360 L400 250 H880 L714 360 C666 440 690 530 740 556 Q700 548 676 562 Q640 546 610 562 Q580 546 548 556 Z", bark);
        b.Fill("M714 360 C666 440 690 530 740 556 Q700 548 676 562 C636 500 640 420 680 340 Z", bark.Mix(bark.Shade(), 0.5f));
        // Each y is the foot of an imagined small tree, so its blossom appears well above that
        // point. Lower crowns come later and overlap the higher ones, and i % 3 varies the
        // brightness so that they stay distinct.
        foreach (var (i, (x, y, s)) in new[] { (640f, 266f, 2f), (500, 299, 1.9f), (780, 299, 1.9f), (390, 356, 1.7f), (890, 356, 1.7f), (640, 380, 2.2f), (320, 382, 1.2f), (960, 382, 1.2f), (500, 393, 1.6f), (780, 393, 1.6f), (410, 395, 1.1f), (870, 395, 1.1f), (640, 412, 1.5f) }.Index())
            OrchardArt.Crown(b, x, y, s, Palette.Rose.Lighter(0.25f + i % 3 * 0.08f).Mix(b.Land.Hills, 0.25f));
        foreach (var (x, y) in new[] { (306f, 480f), (366, 540), (428, 450), (500, 510), (790, 500), (850, 560), (912, 470), (952, 530) }) // lanterns
        {
            // The cord runs from 340, among the blossoms, down to the lantern's centre, so y must
            // be greater than 340; at 450 it is 110 long. The lantern then covers its lower end.
            b.Fill(Shapes.Box(x - 1.5f, 340, 3, y - 340), bark);
            b.Fill(Shapes.Hexagon(x, y, 40, 3), Palette.Amber);
            b.Fill(Shapes.Hexagon(x, y, 27, 2), Palette.Lemon);
            b.Light(x, y, 80, Palette.Amber);
        }
    }
}
