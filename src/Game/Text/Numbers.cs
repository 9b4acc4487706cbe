using System.Globalization;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Writes numbers as the player's language does: "6,000" or "6.000". For all numbers that the player reads. Those that are stored, sent,
/// logged or compared have to be the same in every language and don't go through here.
/// </summary>
public static class Numbers
{
    static readonly NumberFormatInfo
        Commas = NumberFormatInfo.InvariantInfo, Points = With(groups: ".", decimals: ","), Spaces = With(groups: "\u00A0", decimals: ",");

    /// <summary>The separators of the player's language.</summary>
    public static NumberFormatInfo Format { get; private set; } = Commas;

    /// <param name="groups">
    /// Separator of groups of three digits. If it is a space, it has to be a no-break one, of which the game's font has only U+00A0.
    /// </param>
    static NumberFormatInfo With(string groups, string decimals)
        => new() { NumberGroupSeparator = groups, NumberDecimalSeparator = decimals };

    internal static void SetLanguage(string language) => Format = language switch
    {
        "DE" or "ES" or "PT" or "IT" or "IN" => Points, // IN is Indonesian
        "FR" or "RU" => Spaces,
        _ => Commas,
    };

    /// <summary>Writes the numbers in an interpolated text, such as <c>Numbers.Text($"{held:#,0} / {most:#,0}")</c>.</summary>
    public static string Text(NumberTextHandler text) => text.ToStringAndClear();

    [InterpolatedStringHandler]
    public ref struct NumberTextHandler(int literalLength, int formattedCount)
    {
        DefaultInterpolatedStringHandler text = new(literalLength, formattedCount, Format);

        public void AppendLiteral(string part) => text.AppendLiteral(part);
        public void AppendFormatted<T>(T value, string? format = null) => text.AppendFormatted(value, format);
        internal string ToStringAndClear() => text.ToStringAndClear();
    }
}
