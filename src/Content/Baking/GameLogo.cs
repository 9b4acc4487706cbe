/*
 * Builds the game's name as a single bent path and paints it with its ornaments in layers. Draw
 * gets the path from Word, then strokes, fills and clips with it, and places the hexagon, the star
 * and the lanterns by its bounds. Later layers cover earlier ones, so the order of the calls
 * decides what is in front. No state is kept between calls.
 */
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>The game's name in letters of its own: cut like glass, larger towards both ends, lit from the upper left.</summary>
public static class GameLogo
{
    /// <summary>
    /// Size in units of the canvas that Draw is laid out for. Draw doesn't scale to it; the name is
    /// 592 wide, which leaves 24 on either side.
    /// </summary>
    public const float Width = 640, Height = 320;

    /// <summary>Outlines of the letters, each 100 high, and the distance from its left edge to the next letter's.</summary>
    static readonly (string Svg, float Next)[] Letters =
    [
        ("M0 0 H32 L26 12 V74 H50 L66 62 V100 H0 L5 88 V12 Z", 72),
        ("M0 0 H31 L26 12 V68 L34 77 H50 L58 68 V12 L53 0 H84 L79 12 V80 L62 100 H22 L5 80 V12 Z", 91),
        ("M0 0 H28 L58 52 V12 L53 0 H84 L79 12 V100 H58 L26 46 V88 L31 100 H0 L5 88 V12 Z", 95),
        ("M33 0 H59 L90 88 L97 100 H62 L64 90 L60 79 H32 L28 90 L30 100 H-5 L2 88 Z M46 30 L53.5 58 H38.5 Z", 72),
        ("M-5 0 H30 L28 10 L46 68 L64 10 L62 0 H97 L90 12 L59 100 H33 L2 12 Z", 99),
        ("M0 0 H62 V32 L50 24 H26 V39 H48 V59 H26 V76 H50 L66 66 V100 H0 L5 88 V12 Z", 76),
        ("M0 0 H50 L72 18 V42 L56 58 L75 89 L82 100 H50 L49 92 L32 64 H26 V88 L31 100 H0 L5 88 V12 Z M26 22 H42 L48 27 V38 L42 43 H26 Z", 86),
        ("M0 0 H62 V32 L50 24 H26 V39 H48 V59 H26 V76 H50 L66 66 V100 H0 L5 88 V12 Z", 66),
    ];

    /// <summary>
    /// Sets the letters in a straight row and bends every corner as it is copied. The caller
    /// disposes the path.
    /// </summary>
    static SKPath Word(float middle, float top, float width)
    {
        // The distances add up to 657, so a width of 592 gives a scale of about 0.9. The last
        // distance is the last letter's own width, so the word ends exactly at the right end.
        var lettersWidth = Letters.Sum(letter => letter.Next);
        var scale = width / lettersWidth;
        using var word = new SKPathBuilder();
        var letterX = 0f;
        foreach (var (svg, next) in Letters)
        {
            using var letter = Shapes.Svg(svg).Moved(letterX, 0);
            using var segments = letter.CreateRawIterator();
            var points = new SKPoint[4];
            // Only moves, straight lines and closings are copied. A curve in an outline would be
            // dropped without an error.
            for (var verb = segments.Next(points); verb != SKPathVerb.Done; verb = segments.Next(points))
                switch (verb)
                {
                    case SKPathVerb.Move: word.MoveTo(Bent(points[0])); break;
                    case SKPathVerb.Line: AddEdge(points[0], points[1]); break;
                    case SKPathVerb.Close: word.Close(); break;
                }
            letterX += next;
        }
        var path = word.Detach();
        // The holes in the fourth and seventh letters run in the same direction as their outer
        // outlines. The winding rule would fill them; even-odd keeps them open.
        path.FillType = SKPathFillType.EvenOdd;
        return path;

        // Adds a straight edge in six pieces, so that it can be bent.
        void AddEdge(SKPoint from, SKPoint to)
        {
            // Starts at 1 because the path already stands at the first point. The sixth piece ends
            // exactly on the corner.
            for (var i = 1; i <= 6; i++)
                word.LineTo(Bent(new(from.X + (to.X - from.X) * i / 6, from.Y + (to.Y - from.Y) * i / 6)));
        }

        // Where a point of the straight word lies in the bent one. Towards both ends the letters get taller, and their upper edge rises a little.
        SKPoint Bent(SKPoint p)
        {
            var side = p.X / lettersWidth * 2 - 1; // from -1 at the left end to 1 at the right one
            const float tallness = 1.22f;
            // In the middle a letter is 100 * 0.9 * 1.22, about 110 high. At both ends the factor
            // 1.3 makes it about 143, and its top lies 6 higher.
            var growth = 1 + 0.3f * side * side;
            var y = p.Y * scale * tallness * growth;
            var rise = 6 * side * side;
            return new(middle + side * width / 2, top + y - rise);
        }
    }

    public static void Draw(SKCanvas canvas)
    {
        const float middle = Width / 2, top = 124, width = 592;
        using var word = Word(middle, top, width);
        // Bounds of the bent word: its top is 118 rather than 124, because of the rise at the
        // ends.
        var box = word.Bounds;
        // The hexagon of glass behind the name
        using (var glass = Shapes.Hexagon(middle, box.MidY - 24, 250, 10))
        {
            canvas.Blur(glass, Palette.Gold.Fade(0.35f), 26);
            canvas.Fill(glass, Paints.Down(glass.Bounds, Palette.C(0x4A3FA6).Fade(0.9f), Palette.C(0x1B1850).Fade(0.9f)));
            canvas.Line(glass, 9, Palette.C(0x2A1640));
            canvas.Line(glass, 5, Paints.Down(glass.Bounds, Palette.C(0xFFF0B0), Palette.C(0xC9762A)));
            using var inner = Shapes.Hexagon(middle, box.MidY - 24, 224, 8);
            canvas.Line(inner, 1.5f, Palette.Lemon.Fade(0.55f));
        }
        canvas.Glow(middle, box.Top - 26, 120, Palette.Gold, 0.45f);
        using (var star = Shapes.Star(middle, box.Top - 26, 50, 11, points: 4, round: 1))
        using (var small = Shapes.Star(middle, box.Top - 26, 24, 8, points: 4, turn: -45, round: 1))
        {
            canvas.Fill(small, Palette.C(0xFFD56E));
            canvas.Fill(star, Paints.Down(star.Bounds, SKColors.White, Palette.C(0xFFE08A)));
        }
        // From here the strokes get narrower, each leaving a rim of the one before. The gold fill
        // comes after them and covers the halves that lie inside the letters.
        canvas.Blur(word, Palette.C(0x12092E).Fade(0.7f), 7, 9);
        canvas.Line(word, 17, Palette.C(0x241338));
        // Moved down by 5, this stroke shows below the letters more than above, which makes them
        // look thick.
        using (var deep = word.Moved(0, 5))
            canvas.Line(deep, 11, Palette.C(0x7A3413));
        canvas.Line(word, 6.5f, Paints.Down(box, Palette.C(0xFFE9A6), Palette.C(0xB4611F)));
        canvas.Line(word, 2.6f, Palette.C(0x7A3413));
        // A gradient like polished gold, with a hard line in the middle
        using (var gold = SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom),
            [Palette.C(0xFFFBE2), Palette.C(0xFFDF7E), Palette.C(0xFFC24A), Palette.C(0xE98A22), Palette.C(0xFFB23E), Palette.C(0xFFE58C)], [0, 0.3f, 0.53f, 0.535f, 0.8f, 1], SKShaderTileMode.Clamp))
            canvas.Fill(word, gold);
        canvas.Inside(word, () =>
        {
            // A copy moved to the upper left leaves the lower right edges uncovered, and these get
            // the shade. The next call does the opposite for the light.
            Bevel(dx: -1.6f, dy: -2.2f, Palette.C(0x9A4A14).Fade(0.75f));
            Bevel(dx: 1.6f, dy: 2f, SKColors.White.Fade(0.9f));
            using var sheen = Shapes.Polygon(0, new(middle - 60, box.Top - 10), new(middle - 22, box.Top - 10), new(middle - 96, box.Bottom + 10), new(middle - 134, box.Bottom + 10));
            canvas.Fill(sheen, SKColors.White.Fade(0.3f));
        });
        // Eight lanterns on a string
        var bottom = box.Bottom - 2;
        // Invariant formatting keeps the decimal point; a decimal comma would split a number in
        // two in the path. The curve's middle is at bottom + 3, above its ends at bottom + 12.
        var line = Shapes.Svg(FormattableString.Invariant($"M{middle - width * 0.43f} {bottom + 12} Q{middle} {bottom - 6} {middle + width * 0.43f} {bottom + 12}"));
        canvas.Line(line, 5, Palette.C(0x241338));
        canvas.Line(line, 2, Palette.C(0xFFCF6A));
        for (var i = 0; i < 8; i++)
        {
            // Runs from -1 to 1. With eight lanterns none is in the middle: the nearest are at
            // about -0.14 and 0.14. The size falls from about 20 there to 16 at the ends, and the
            // centers follow the arch of the string a little below it.
            var side = (i - 3.5f) / 3.5f;
            var x = middle + side * width * 0.38f;
            var y = bottom + 14 - 8 * (1 - side * side);
            var size = 21 - 5 * MathF.Abs(side);
            canvas.Glow(x, y, size * 1.6f, Palette.Amber, 0.6f);
            using var lamp = Shapes.Hexagon(x, y, size, 1.5f);
            canvas.Line(lamp, 6, Palette.C(0x241338));
            canvas.Line(lamp, 2.4f, Palette.C(0xD98A2E));
            canvas.Fill(lamp, Paints.Down(lamp.Bounds, Palette.C(0xFFFBE2), Palette.Amber));
        }

        // Colors the part of the word that its moved copy doesn't cover, a thin strip along the
        // edges on the side away from the shift. Restoring the canvas keeps this clip from cutting
        // the next bevel.
        void Bevel(float dx, float dy, SKColor color)
        {
            using var moved = word.Moved(dx, dy);
            // The copy needs the same rule as the word, or the holes would count as covered and
            // their edges would get no bevel.
            moved.FillType = SKPathFillType.EvenOdd;
            canvas.Save();
            canvas.ClipPath(moved, SKClipOperation.Difference, antialias: true);
            canvas.Fill(word, color);
            canvas.Restore();
        }
    }
}
