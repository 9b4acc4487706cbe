using System.Globalization;
using Number = System.Numerics.BigInteger;

namespace Game;

/// <summary>Forms for labels. Numbers are stored and sent as <see cref="ToString()"/>.</summary>
public readonly partial struct BigInteger
{
    const string charUnit = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>
    /// Up to three digits, or one decimal (cut, not rounded) and a unit letter: "999", "12.3A" for thousands, "1.0B" for millions.
    /// </summary>
    /// <param name="isubtype">3 if the value is counted in thousands, 6 in millions; 0 for the value itself. Gold has this number as its sub type.</param>
    public string ToStringFormat(int isubtype)
    {
        var magnitude = Number.Abs(value);
        if (isubtype > 0)
            magnitude *= PowerOfTen(isubtype);
        return WithUnit(magnitude, Numbers.Format);
    }

    /// <summary>All digits if there are at most nine, otherwise as <see cref="ToStringFormat"/>.</summary>
    public string ToStringFormatL() => CountDigits(Number.Abs(value)) < 10 ? ToStringFormatComma() : ToStringFormat(0);

    /// <summary>All digits, in groups of three.</summary>
    public string ToStringFormatComma() => value.ToString("N0", Numbers.Format);

    /// <summary>
    /// As <see cref="ToStringFormat"/>, but in English whatever the player's language is. Requests send rebirth
    /// points and the rewards of advertisements so.
    /// </summary>
    public string ToSentFormat() => WithUnit(Number.Abs(value), NumberFormatInfo.InvariantInfo);

    string WithUnit(Number magnitude, NumberFormatInfo form)
    {
        int digits = CountDigits(magnitude);
        var sign = IsNegative ? "-" : "";
        if (digits < 4)
            return $"{sign}{(int)magnitude}";
        int unit = (digits - 1) / 3;
        int tenths = (int)(magnitude / PowerOfTen(unit * 3 - 1));

        // The letters count on like the columns of a sheet: A is 1, Z 26, AA 27, ZZ 702, AAA 703.
        Span<char> letters = stackalloc char[8];
        int first = letters.Length;
        for (; unit > 0; unit = (unit - 1) / 26)
        {
            first--;
            letters[first] = charUnit[(unit - 1) % 26];
        }
        return $"{sign}{tenths / 10}{form.NumberDecimalSeparator}{tenths % 10}{letters[first..]}";
    }
}
