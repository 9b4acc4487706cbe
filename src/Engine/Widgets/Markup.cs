using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>Reads texts with colours and links: "[E80000]red[-] and [url=page]a link[/url]". Any other bracket is an ordinary character.</summary>
static class Markup
{
    /// <summary>A stretch of text with the same colour and link.</summary>
    /// <param name="Start">Its index in the text without markup.</param>
    internal readonly record struct Span(int Start, SKColor? Color, string? Link);

    static readonly Span[] OneSpan = [new(0, null, null)];

    /// <summary>A text in which all brackets are ordinary characters.</summary>
    public static (string VisibleText, Span[] Spans) Plain(string text) => (text, OneSpan);

    /// <summary>The text without markup, and the stretches in which it looks the same.</summary>
    public static (string VisibleText, Span[] Spans) Read(string text)
    {
        if (!text.Contains('['))
            return Plain(text);
        var visibleText = new System.Text.StringBuilder(text.Length);
        List<Span> spans = [];
        Stack<SKColor> colors = [];
        string? link = null;
        var i = 0;
        while (i < text.Length)
        {
            var markLength = text[i] == '[' ? ApplyMark(text.AsSpan(i), colors, ref link) : 0;
            if (markLength > 0)
            {
                i += markLength;
                continue;
            }
            SKColor? color = colors.Count > 0 ? colors.Peek() : null;
            var looksLikeLast = spans.Count > 0 && spans[^1].Color == color && spans[^1].Link == link;
            if (!looksLikeLast)
                spans.Add(new(visibleText.Length, color, link));
            visibleText.Append(text[i]);
            i++;
        }
        return (visibleText.ToString(), spans.Count > 0 ? [.. spans] : OneSpan);
    }

    /// <summary>Applies the markup at the beginning of a text. Returns its length, or 0 if there is none.</summary>
    static int ApplyMark(ReadOnlySpan<char> text, Stack<SKColor> colors, ref string? link)
    {
        if (text.StartsWith("[-]"))
        {
            colors.TryPop(out _);
            return 3;
        }
        if (text.StartsWith("[/url]"))
        {
            link = null;
            return 6;
        }
        if (text.StartsWith("[url=") && text.Contains(']'))
        {
            var end = text.IndexOf(']');
            link = text[5..end].ToString();
            return end + 1;
        }
        // What is left is a colour, such as "[E80000]".
        if (text.Length >= 8 && text[7] == ']' && uint.TryParse(text[1..7], NumberStyles.AllowHexSpecifier, null, out var rgb))
        {
            colors.Push(Palette.C(rgb));
            return 8;
        }
        return 0;
    }
}
