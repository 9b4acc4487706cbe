using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Engine;

public partial class Label
{
    /// <summary>
    /// Smallest readable size. Instead of shrinking further, a text of the game sticks out, so that the fault is noticed; a player's text is cut.
    /// </summary>
    const float Smallest = 11;

    /// <summary>Letters of the same colour and link, and their distance from the beginning of the line.</summary>
    readonly record struct Piece(Line Line, float X, SKColor? Color, string? Link);

    readonly record struct Row(Piece[] Pieces, float Width);

    Row[]? rows;
    (float Width, float Height, string Language) fittedFor;
    TextStyle fittedStyle;
    SKShader? gradient;
    (SKColor Top, SKColor Bottom, float LetterSize) gradientOf;

    float LineHeight => fittedStyle.Size * TextStyle.LineHeight;

    protected override void Arrange()
    {
        var rows = FitRows();
        var width = 0f;
        foreach (var row in rows)
            width = MathF.Max(width, row.Width);
        Measure(width, rows.Length * LineHeight);
    }

    /// <summary>The lines of the text, in the largest letters with which they fit into the label.</summary>
    Row[] FitRows()
    {
        var width = HasWidth ? Width
            : MaxWidth > 0 ? MaxWidth
            : float.MaxValue;
        var height = HasHeight ? Height : float.MaxValue;
        if (rows != null && fittedFor == (width, height, TextRenderer.Language))
            return rows;
        fittedFor = (width, height, TextRenderer.Language);
        var (visibleText, spans) = Plain ? Markup.Plain(Text) : Markup.Read(Text);
        fittedStyle = Style;
        const float tolerance = 0.5f; // can't be seen; without it, texts that change, such as times, flicker between two sizes
        while (true)
        {
            var lines = TextRenderer.SplitLines(visibleText, Lines == 1 ? float.MaxValue : width, fittedStyle, BreaksWords);
            rows = new Row[lines.Count];
            var widest = 0f;
            for (var i = 0; i < rows.Length; i++)
            {
                rows[i] = LayOutRow(visibleText, lines[i], spans);
                widest = MathF.Max(widest, rows[i].Width);
            }
            var isTooWide = widest > width + tolerance && !BreaksWords;
            var isTooHigh = rows.Length * LineHeight > height * 1.2f; // letters are lower than their line
            // Line breaks in the text itself are always kept.
            var hasTooManyLines = Lines > 1 && rows.Length > Math.Max(Lines, visibleText.AsSpan().Count('\n') + 1);
            var shrink = isTooWide ? width / widest : 1;
            if (isTooHigh || hasTooManyLines)
                shrink = MathF.Min(shrink, 0.97f); // a little in each round, because the lines break elsewhere then
            if (shrink == 1 || fittedStyle.Size <= Smallest)
                break;
            var size = MathF.Floor(fittedStyle.Size * shrink * 2) / 2; // whole and half sizes only
            fittedStyle = fittedStyle with { Size = MathF.Max(Smallest, size) };
        }
        // A player's text, which is the plain kind, is cut if it still doesn't fit.
        if (Plain && Lines == 1 && rows.Length == 1 && rows[0].Width > width + tolerance)
        {
            visibleText = Cut(visibleText, width);
            rows[0] = LayOutRow(visibleText, 0..visibleText.Length, spans);
        }
        return rows;
    }

    /// <summary>As much of the text as fits, with "…" behind it.</summary>
    string Cut(string text, float width)
    {
        foreach (var end in StringInfo.ParseCombiningCharacters(text).Reverse())
        {
            var shortened = text[..end].TrimEnd() + "…";
            if (TextRenderer.Measure(shortened, fittedStyle) <= width)
                return shortened;
        }
        return "…";
    }

    Row LayOutRow(string visibleText, Range line, Markup.Span[] spans)
    {
        var (start, end) = (line.Start.Value, line.End.Value);
        List<Piece> pieces = new(1);
        var x = 0f;
        for (var i = 0; i < spans.Length; i++)
        {
            var from = Math.Max(start, spans[i].Start);
            var to = i + 1 < spans.Length ? Math.Min(end, spans[i + 1].Start) : end;
            if (from >= to)
                continue;
            // A space before a text that runs from right to left would move to its other end, so the piece begins behind it.
            var isLeftwards = ReadingOrder.HasLeftwardLetters(visibleText.AsSpan(from, to - from));
            while (isLeftwards && visibleText[from] == ' ')
            {
                x += TextRenderer.Measure(" ", fittedStyle);
                from++;
            }
            // The first letter of a paragraph decides the direction of all its lines. But each span has its own direction, so that a name in one script and a
            // text in another don't mix.
            var paragraphStart = visibleText.AsSpan(0, from).LastIndexOf('\n') + 1;
            var directionStart = Math.Max(paragraphStart, spans[i].Start);
            var text = ReadingOrder.MarkedLine(visibleText, directionStart, from, to);
            if (to == end)
                text = TextRenderer.ShownLine(text); // at the end of the line a soft hyphen becomes visible, and spaces are removed
            var letters = TextRenderer.Shape(text, fittedStyle);
            pieces.Add(new(letters, x, spans[i].Color, spans[i].Link));
            x += letters.Width;
        }
        return new([.. pieces], x);
    }

    /// <summary>Left end of a line, and the height of its middle, y downwards.</summary>
    SKPoint PlaceOf(int row)
    {
        var box = Box;
        var free = Width - rows![row].Width;
        var indent = Align switch { Align.Left => 0, Align.Right => free, _ => free / 2 };
        var linesBelowMiddle = row - (rows.Length - 1) / 2f;
        return new(box.Left + indent, box.MidY + linesBelowMiddle * LineHeight);
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var rows = FitRows();
        var color = Color;
        var skipsHidden = rows.Length > 1; // a chat is far longer than its view
        var visible = skipsHidden ? canvas.LocalClipBounds.Grow(LineHeight) : SKRect.Empty;
        if (Italic)
        {
            canvas.Save();
            canvas.Skew(-0.22f, 0);
        }
        for (var i = 0; i < rows.Length; i++)
        {
            var place = PlaceOf(i);
            if (skipsHidden && (place.Y < visible.Top || place.Y > visible.Bottom))
                continue;
            DrawEffects(canvas, rows[i], place, alpha);
            if (Gradient != null)
                DrawGradient(canvas, rows[i], place, alpha);
            else
                DrawRow(canvas, rows[i], place, color, alpha);
        }
        if (Italic)
            canvas.Restore();
    }

    void DrawEffects(SKCanvas canvas, in Row row, SKPoint place, float alpha)
    {
        var isPlainText = fittedStyle.Outline == 0 && ownColor == null;
        if (Shadow != default)
            DrawRow(canvas, row, new(place.X + Shadow.X, place.Y - Shadow.Y), EffectColor, alpha, ownColors: false);
        else if (isPlainText && TextHue is { } hue)
        {
            // On the face of a button, dark letters look engraved, light ones raised.
            var hasDarkLetters = hue == Hue.Gold;
            var edge = hasDarkLetters ? SKColors.White : Palette.Abyss;
            DrawRow(canvas, row, new(place.X, place.Y + 1.6f), edge.Fade(0.45f), alpha, ownColors: false);
        }
        if (fittedStyle.Outline <= 0)
            return;
        foreach (var piece in row.Pieces)
        {
            var y = place.Y + piece.Line.HalfCapital + fittedStyle.Outline * 0.2f; // a little lower than the letters, so that it is thicker below them
            piece.Line.Draw(canvas, place.X + piece.X, y, Paints.Paint(EffectColor.Fade(alpha), fittedStyle.Outline));
        }
    }

    static void DrawRow(SKCanvas canvas, in Row row, SKPoint place, SKColor color, float alpha, bool ownColors = true)
    {
        foreach (var piece in row.Pieces)
        {
            var pieceColor = ownColors && piece.Color is { } own ? own : color;
            piece.Line.Draw(canvas, place.X + piece.X, place.Y + piece.Line.HalfCapital, Paints.Paint(pieceColor.Fade(alpha)));
        }
    }

    void DrawGradient(SKCanvas canvas, in Row row, SKPoint place, float alpha)
    {
        var (top, bottom) = Gradient!.Value;
        if (gradient == null || gradientOf != (top, bottom, fittedStyle.Size))
        {
            gradient?.Dispose();
            gradient = Paints.Down(new(0, -fittedStyle.Size * 0.4f, 1, fittedStyle.Size * 0.4f), top, bottom);
            gradientOf = (top, bottom, fittedStyle.Size);
        }
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        var paint = Paints.Paint(SKColors.White.Fade(alpha));
        paint.Shader = gradient;
        foreach (var piece in row.Pieces)
            piece.Line.Draw(canvas, piece.X, piece.Line.HalfCapital, paint);
        paint.Shader = null;
        canvas.Restore();
    }

    /// <summary>The size to which the letters have shrunk, and their rectangle in the world, y upwards: its <c>Top</c> is the lower edge.</summary>
    public (float Size, SKRect Place) GetShownText()
    {
        var lines = FitRows().Select((row, i) => (Start: PlaceOf(i), row.Width)).ToArray();
        var left = lines.Min(line => line.Start.X);
        var right = lines.Max(line => line.Start.X + line.Width);
        var top = lines[0].Start.Y - fittedStyle.Size / 2;
        var bottom = lines[^1].Start.Y + fittedStyle.Size / 2;
        var (from, to) = (ToWorld(new(left, -bottom, 0)), ToWorld(new(right, -top, 0)));
        return (fittedStyle.Size, new(from.X, from.Y, to.X, to.Y));
    }

    /// <summary>The link at a point of the screen, or null.</summary>
    public string? LinkAt(Vector3 point)
    {
        var at = ToLocal(point);
        var rows = FitRows();
        for (var i = 0; i < rows.Length; i++)
        {
            var place = PlaceOf(i);
            if (MathF.Abs(-at.Y - place.Y) > LineHeight / 2)
                continue;
            foreach (var piece in rows[i].Pieces)
                if (at.X >= place.X + piece.X && at.X < place.X + piece.X + piece.Line.Width)
                    return piece.Link;
        }
        return null;
    }
}
