using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Draws words and numbers that look like metal, and can grow and count. Each letter is a kept picture, so that a counting number allocates no text.
/// </summary>
public static class MetalText
{
    const float Detail = 110;

    /// <summary>A word that may swell; <paramref name="size"/> is its height at rest.</summary>
    public static void Word(SKCanvas canvas, string text, float x, float y, float size, IconMaterial material, float alpha = 1, float room = 660)
    {
        var width = TextRenderer.Measure(text, new(Detail));
        // Long words are made smaller, so that they fit at rest.
        size *= MathF.Min(1, room / (width * 0.95f));
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / Detail);
        canvas.DrawShared((text, material), Rects.Around(0, 0, width + 80, Detail + 90), 1, alpha, static (canvas, what) => canvas.MetalText(what.text, 0, 0, Detail, what.material));
        canvas.Restore();
    }

    /// <summary>A number with its separators, centred; returns its width.</summary>
    public static float Number(SKCanvas canvas, long value, float x, float y, float size, IconMaterial material, float alpha = 1, char sign = '\0', float room = 640)
    {
        Span<char> digits = stackalloc char[28];
        var start = 0;
        if (sign != '\0')
            digits[start++] = sign;
        value.TryFormat(digits[start..], out var count, "#,0", Numbers.Form);
        count += start;
        var width = 0f;
        for (var i = 0; i < count; i++)
            width += WidthOf(digits[i]);
        var scale = size / Detail * MathF.Min(1, room / MathF.Max(1, width * size / Detail));
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        // All rims first, or each digit would cut into the one before it.
        foreach (var isRim in (ReadOnlySpan<bool>)[true, false])
        {
            var left = -width / 2;
            for (var i = 0; i < count; i++)
            {
                var digitWidth = WidthOf(digits[i]);
                canvas.Save();
                canvas.Translate(left + digitWidth / 2, 0);
                canvas.DrawShared((Digit: digits[i], material, isRim), Rects.Around(0, 0, 150, Detail + 70), 1, alpha, static (canvas, what) => DrawDigit(canvas, what.Digit, what.material, what.isRim));
                canvas.Restore();
                left += digitWidth;
            }
        }
        canvas.Restore();
        return width * scale;
    }

    static void DrawDigit(SKCanvas canvas, char digit, IconMaterial material, bool isRim)
    {
        var line = TextRenderer.Shape(digit.ToString(), new(Detail));
        using var path = line.Outline(-line.Width / 2, line.HalfCapital);
        if (!isRim)
        {
            canvas.Solid(path, material, 0);
            return;
        }
        canvas.Blur(path, material.Body.Fade(0.5f), 13);
        canvas.Line(path, 24, Palette.Abyss);
        canvas.Line(path, 11, material.Shade.Darker(0.55f));
    }

    static readonly float Digit = TextRenderer.Measure("0", new(Detail)), Comma = TextRenderer.Measure(",", new(Detail));

    static float WidthOf(char digit) => digit is ',' or '.' or '\u00A0' ? Comma : Digit;
}
