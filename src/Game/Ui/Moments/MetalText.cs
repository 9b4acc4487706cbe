using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Draws words and numbers that look like metal, and can grow and count. Words and single digits are kept as pictures, so that a counting number
/// allocates no text.
/// </summary>
public static class MetalText
{
    /// <summary>The size in which letters are painted. The kept pictures are scaled from it.</summary>
    const float PaintedSize = 110;

    /// <summary>The size of a large headline, for which the greatest width of a word is given.</summary>
    const float HeadlineSize = 104.5f;

    /// <summary>Draws a word, which may swell: <paramref name="size"/> is its height at this moment.</summary>
    /// <param name="maxWidthAsHeadline">
    /// The greatest width at <see cref="HeadlineSize"/>. At half this size the word may be half as wide, so that a long one can swell, too.
    /// </param>
    public static void Word(SKCanvas canvas, string text, float x, float y, float size, IconMaterial material, float alpha = 1, float maxWidthAsHeadline = 660)
    {
        var width = TextRenderer.Measure(text, new(PaintedSize));
        var widthAsHeadline = width * (HeadlineSize / PaintedSize);
        var shrinkage = MathF.Min(1, maxWidthAsHeadline / widthAsHeadline);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size * shrinkage / PaintedSize);
        canvas.DrawShared((text, material), Rects.Around(0, 0, width + 80, PaintedSize + 90), detail: 1, alpha,
            static (canvas, key) => TextRenderer.MetalText(canvas, key.text, 0, 0, PaintedSize, key.material));
        canvas.Restore();
    }

    /// <summary>A number with its separators, centred; returns its width.</summary>
    /// <param name="sign">Stands before the number, such as '+'.</param>
    public static float Number(SKCanvas canvas, long value, float x, float y, float size, IconMaterial material, float alpha = 1, char sign = '\0', float maxWidth = 640)
    {
        const int maxLength = 28; // enough for 19 digits, 6 separators and 2 signs
        Span<char> digits = stackalloc char[maxLength];
        var signLength = sign == '\0' ? 0 : 1;
        if (signLength > 0)
            digits[0] = sign;
        value.TryFormat(digits[signLength..], out var numberLength, "#,0", Numbers.Format);
        var count = signLength + numberLength;
        var paintedWidth = 0f;
        for (var i = 0; i < count; i++)
            paintedWidth += WidthOf(digits[i]);
        var scale = MathF.Min(size / PaintedSize, maxWidth / paintedWidth);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        // All rims first, or each digit would cut into the one before it.
        foreach (var isRim in (ReadOnlySpan<bool>)[true, false])
        {
            var left = -paintedWidth / 2;
            for (var i = 0; i < count; i++)
            {
                var digitWidth = WidthOf(digits[i]);
                canvas.Save();
                canvas.Translate(left + digitWidth / 2, 0);
                canvas.DrawShared((Digit: digits[i], material, isRim), Rects.Around(0, 0, 150, PaintedSize + 70), detail: 1, alpha,
                    static (canvas, key) => DrawDigit(canvas, key.Digit, key.material, key.isRim));
                canvas.Restore();
                left += digitWidth;
            }
        }
        canvas.Restore();
        return paintedWidth * scale;
    }

    static void DrawDigit(SKCanvas canvas, char digit, IconMaterial material, bool isRim)
    {
        var line = TextRenderer.Shape(digit.ToString(), new(PaintedSize));
        using var path = line.Outline(-line.Width / 2, line.HalfCapital);
        if (!isRim)
        {
            canvas.Solid(path, material, contour: 0);
            return;
        }
        canvas.Blur(path, material.Body.Fade(0.5f), 13);
        canvas.Line(path, 24, Palette.Abyss);
        canvas.Line(path, 11, material.Shade.Darker(0.55f));
    }

    static readonly float DigitWidth = TextRenderer.Measure("0", new(PaintedSize)),
        SeparatorWidth = TextRenderer.Measure(",", new(PaintedSize));

    static float WidthOf(char letter) => letter is ',' or '.' or '\u00A0' ? SeparatorWidth : DigitWidth;
}
