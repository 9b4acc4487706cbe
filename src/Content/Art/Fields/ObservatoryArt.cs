/*
 * Paints the observatory scene in three layers, one public method for each: the far hills and
 * domes, the things behind the path, and the floor in front of it. The class keeps no state;
 * everything goes through the FieldBrush that is passed in, so the order of calls alone decides
 * what covers what. Path strings are drawn round a local origin, mostly at an object's foot, and
 * are then moved, scaled and turned into place, while boxes and ovals are mostly given in finished
 * coordinates.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The observatory of the Clockwork Terraces: copper domes, a telescope that looks at the moon, and a dial of the planets in the floor.</summary>
public static class ObservatoryArt
{
    public static void DrawFar(FieldBrush b)
    {
        // hills
        b.Fill("M480 560 C560 470 700 440 880 440 C1060 440 1200 470 1300 540 V600 H480 Z M-20 500 C80 470 300 460 460 560 V600 H-20 Z", b.Distant(0.5f));
        Dome(b, 900, 496, 1.16f, isOpen: true);
        Dome(b, 190, 500, 0.72f, isOpen: false);
        Dome(b, 1190, 494, 0.6f, isOpen: false);
    }

    static void Dome(FieldBrush b, float x, float y, float s, bool isOpen)
    {
        var wall = b.Distant(0.25f).Mix(Palette.Cream, 0.5f);
        var copper = b.Distant(0.5f).Mix(Palette.Teal, 0.5f);
        var brass = b.Distant(0.4f).Mix(Palette.Gold, 0.6f);
        // This swap has to come before the first fill, because the shaded sides, the slit and the
        // windows are all mixed from these three colours.
        if (b.Hour == Hour.Night) // moonlight, without which the domes merge with the hills
            (wall, copper, brass) = (Palette.Snow, Palette.Mint, Palette.Lemon);
        if (isOpen) // the telescope, which looks out of the slit
        {
            // The tube goes in before the dome, which then hides its lower end. It is 150 long and
            // leans 46 degrees to the left from (-8, -130), so its tip lands near (-116, -234) in
            // local units, outside the dome's outline, where it stays visible.
            b.Fill("M-20 10 L-15 -150 H15 L20 10 Z", x - 8 * s, y - 130 * s, s, brass, turn: -46);
            b.Fill("M7 10 L5 -150 H15 L20 10 Z M-20 -150 H20 V-168 H-20 Z M-19 -80 H19 V-70 H-19 Z", x - 8 * s, y - 130 * s, s, brass.Mix(brass.Shade(), 0.5f), turn: -46);
        }
        b.Fill("M-104 -100 C-104 -236 104 -236 104 -100 Z", x, y, s, copper);
        b.Fill("M40 -100 C44 -160 30 -190 0 -202 C60 -202 104 -168 104 -100 Z", x, y, s, copper.Mix(copper.Shade(), 0.35f));
        // the slit
        b.Fill("M-66 -104 C-64 -160 -40 -190 -6 -200 C-30 -180 -44 -150 -46 -104 Z", x, y, s, isOpen ? Palette.Navy.Mix(copper, 0.3f) : copper.Lighter(0.3f));
        // The upper band hides the dome's flat lower edge at -100 and starts at -104, where the
        // slit ends. The wall then begins at -88, right below the band.
        b.Fill("M-114 -104 H114 V-88 H-114 Z M-108 -6 H108 V8 H-108 Z", x, y, s, brass);
        b.Fill("M-98 -88 H98 V-6 H-98 Z", x, y, s, wall);
        b.Fill("M44 -88 H98 V-6 H44 Z", x, y, s, wall.Mix(wall.Shade(), 0.3f));
        foreach (var dx in new[] { -72f, -22, 28, 72 })
        {
            // A box is not scaled by Fill, so s is applied by hand. For x 190, s 0.72 and dx -72
            // the left edge is 190 - 81 * 0.72 = 131.68 and the width 12.96.
            b.Fill(Shapes.Box(x + (dx - 9) * s, y - 70 * s, 18 * s, 42 * s, 9 * s), Palette.Lemon.Mix(copper, 0.25f));
            b.Light(x + dx * s, y - 50 * s, 34 * s, Palette.Amber);
        }
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        // The sphere comes first so that the balustrade stands in front of its foot.
        Sphere(b, 520, 602, 1);
        var marble = Palette.Cream.Mix(b.Land.Hills, 0.25f);
        // The balusters run from x 10 to 1297. Their tops, at y 560, end inside the rail from 552
        // to 562, which is drawn next and hides them.
        for (var i = 0; i < 34; i++) // a balustrade
            b.Fill("M-6 0 V-6 Q-10 -20 -3 -30 V-36 H3 V-30 Q10 -20 6 -6 V0 Z", 10 + i * 39, 596, 1, marble);
        b.Fill(Shapes.Box(-20, 552, 1320, 10), marble.Lighter(0.25f));
        for (var i = 0; i < 6; i++) // round trees on its posts
        {
            // A step of 234 is six balusters of 39, and 88 is the place of the third one, so each
            // post covers a baluster exactly. Change the two spacings together.
            var x = 88 + i * 234;
            b.Fill(Shapes.Box(x - 15, 544, 30, 60), marble.Lighter(0.12f));
            b.Fill(Shapes.Oval(x, 526, 20, 20), Palette.Leaf.Mix(b.Land.Hills, 0.5f));
            b.Fill(Shapes.Oval(x - 4, 521, 13, 12), Palette.Leaf.Mix(b.Land.Hills, 0.36f));
        }
    }

    /// <summary>An armillary sphere: brass rings round a small sun, on a foot.</summary>
    static void Sphere(FieldBrush b, float x, float y, float s)
    {
        var brass = Palette.Gold.Mix(b.Land.Hills, 0.3f);
        b.Fill("M-30 0 Q-8 -10 -7 -44 H7 Q8 -10 30 0 Z", x, y, s, brass.Mix(brass.Shade(), 0.4f));
        foreach (var (radiusX, turn) in new[] { (62f, 0f), (20, 24), (62 * 0.36f, -62) })
        {
            using var ring = Shapes.Oval(0, 0, radiusX, 62);
            // Cutting out an oval that is 6 smaller in both radii leaves a hollow band, so the
            // scene behind shows through. The upright ring is darker, to set it off from the two
            // tilted ones.
            b.Fill(ring.Op(Shapes.Oval(0, 0, radiusX - 6, 56), SKPathOp.Difference).Moved(x, y - 106 * s, s, turn), turn == 0 ? brass.Mix(brass.Shade(), 0.25f) : brass);
        }
        b.Fill(Shapes.Oval(x, y - 106 * s, 15 * s, 15 * s), Palette.Lemon);
        b.Light(x, y - 106 * s, 70 * s, Palette.Amber);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([300, 990], Palette.Teal.Mix(Palette.Bark, 0.4f).Mix(b.Land.Path, 0.2f));
        var tile = b.Land.Ground;
        for (var row = 0; row < 9; row++) // a chessboard of tiles
        {
            // Each row starts 4 below the end of the one before: row 0 covers 838 to 864, row 1
            // starts at 868 and ends at 902, row 2 starts at 906.
            var y = 838 + row * (26 + row * 4f);
            var height = 26 + row * 8f;
            for (var i = 0; i < 15; i++)
            {
                // Tiles widen from 90 to 170 towards the viewer. Subtracting 7.5 of the 15 columns
                // keeps every row centred on x 640, so the joints fan out as in perspective.
                var width = 90 + row * 10f;
                if ((i + row) % 2 == 0)
                    b.Fill(Shapes.Box(640 + (i - 7.5f) * width, y, width, height), tile.Mix(b.Shade, 0.28f));
            }
        }
        var (brass, night) = (Palette.Gold.Mix(tile, 0.12f), Palette.Navy.Mix(b.Shade, 0.3f));
        // the dial in the floor: orbits, stars, planets and the sun. It is seen at an angle, so circles are flat by this factor
        const float Flat = 0.224f;
        b.Fill(Shapes.Oval(640, 944, 424, 98), brass);
        b.Fill(Shapes.Oval(640, 944, 412, 92), night);
        // Every orbit is a brass disc with a slightly smaller dark disc on top. The radii must go
        // from large to small, or a later dark disc would wipe out the smaller orbits.
        foreach (var r in new[] { 320f, 220, 120 })
        {
            b.Fill(Shapes.Oval(640, 944, r, r * Flat), brass);
            b.Fill(Shapes.Oval(640, 944, r - 5, r * Flat - 2.4f), night);
        }
        const float goldenAngle = 137.5f; // spreads the stars evenly, without visible rows
        for (var i = 0; i < 34; i++)
        {
            // The distance grows from 60 to 390, which keeps the stars inside the dark oval of 412
            // by 92, as 390 * 0.224 is about 87.
            var place = Shapes.Polar(i * goldenAngle, 60 + i * 10, Flat);
            b.Fill(Shapes.Star(640 + place.X, 944 + place.Y, 7 + i % 3 * 2, 2.4f, 4), Palette.Cream.Fade(0.8f));
        }
        // The radii repeat those of the orbits above and use the same Flat, which is what puts the
        // planets on their rings.
        foreach (var (r, turn, size, color) in new[] { (120f, 200f, 13f, Palette.Coral), (220, 330, 17, Palette.Mint), (320, 232, 22, Palette.Orchid), (320, 300, 12, Palette.Sky) })
        {
            var place = Shapes.Polar(turn, r, Flat);
            b.Fill(Shapes.Oval(640 + place.X, 944 + place.Y, size, size * 0.8f), color);
        }
        b.Fill(Shapes.Oval(640, 944, 34, 22), Palette.Lemon);
        b.Light(640, 944, 110, Palette.Amber);
        Telescope(b, 150, 930, side: 1);
        Telescope(b, 1130, 930, side: -1);
    }

    static void Telescope(FieldBrush b, float x, float y, int side)
    {
        var brass = Palette.Gold.Mix(b.Land.Ground, 0.15f);
        // the tripod, the tube, and its rings
        b.Fill("M-3 -66 L-34 0 H-27 L3 -62 L27 0 H34 L5 -66 Z M-3 -66 H3 V0 H-3 Z", x, y, 0.8f, Palette.Bark);
        // Only the tube and its rings are mirrored, as the tripod looks the same from both sides.
        // With side 1 the raised end points right, so the two telescopes both face the dial. The
        // scale of 0.8 must match the tripod's.
        b.Fill(Shapes.Sided("M-44 -50 L-48 -62 L34 -104 L42 -88 Z", side).Moved(x, y, 0.8f), brass);
        b.Fill(Shapes.Sided("M30 -108 L38 -112 L50 -88 L42 -84 Z M-52 -48 L-56 -58 L-46 -63 L-41 -52 Z", side).Moved(x, y, 0.8f), Palette.Teal);
    }
}
