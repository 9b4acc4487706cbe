using System.Globalization;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Numbers as the player's language writes them: "6,000" or "6.000". All that he reads goes through here; what is stored, sent, logged
/// or compared doesn't, and is the same in every language.
/// </summary>
public static class Numbers
{
    static readonly NumberFormatInfo Commas = NumberFormatInfo.InvariantInfo, Points = With(".", ","), Spaces = With("\u00A0", ",");

    public static NumberFormatInfo Form { get; private set; } = Commas;

    /// <param name="groups">A space has to be one that never breaks; of these the game's font has only the usual one.</param>
    static NumberFormatInfo With(string groups, string decimals) => new() { NumberGroupSeparator = groups, NumberDecimalSeparator = decimals };

    internal static void SetLanguage(string language) => Form = language switch
    {
        "DE" or "ES" or "PT" or "IT" or "IN" => Points,
        "FR" or "RU" => Spaces,
        _ => Commas,
    };

    /// <summary>Of an interpolated text, such as <c>Numbers.Text($"{held:#,0} / {most:#,0}")</c>.</summary>
    public static string Text(Written text) => text.Whole();

    [InterpolatedStringHandler]
    public ref struct Written(int letters, int values)
    {
        DefaultInterpolatedStringHandler text = new(letters, values, Form);

        public void AppendLiteral(string part) => text.AppendLiteral(part);
        public void AppendFormatted<T>(T value, string? format = null) => text.AppendFormatted(value, format);
        internal string Whole() => text.ToStringAndClear();
    }
}
