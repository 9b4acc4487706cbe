using System.Text.RegularExpressions;
using Engine;

namespace Game;

/// <summary>Builds texts, so that the same goods, time or effect reads the same on every screen.</summary>
public static partial class StringMgr
{
    public const string BREAKLINE = "\n";

    /// <summary>
    /// Puts values into the placeholders of a pattern. Patterns are downloaded texts: one with a stray brace, or with more
    /// placeholders than values, is returned as it is.
    /// </summary>
    public static string Fill(string pattern, params ReadOnlySpan<object?> values) => TryFill(pattern, values) ?? pattern;

    static string? TryFill(string pattern, ReadOnlySpan<object?> values)
    {
        try
        {
            if (HugePlaceholder().IsMatch(pattern))
                throw new FormatException();
            return string.Format(TextFormat.Instance, pattern, values);
        }
        catch (FormatException)
        {
            Log.Warning($"A text can't be filled: {pattern}");
            return null;
        }
    }

    /// <summary>Finds a placeholder with a width or precision of thousands of characters. A pattern of only 14 characters once filled the memory.</summary>
    [GeneratedRegex(@"\{[^{}]*[1-9][0-9]{3}")]
    private static partial Regex HugePlaceholder();

    /// <summary>
    /// Writes single precision with its seven reliable digits: 1.3, not the 1.3000001 that a sum can leave. Times, which come in UTC, are written in
    /// the player's time zone.
    /// </summary>
    sealed class TextFormat : IFormatProvider, ICustomFormatter
    {
        public static readonly TextFormat Instance = new();

        public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

        public string Format(string? format, object? arg, IFormatProvider? formatProvider) => arg switch
        {
            float number when string.IsNullOrEmpty(format) => number.ToString("0.#######", Numbers.Format),
            DateTime time => time.ToLocalTime().ToString(format, Numbers.Format),
            IFormattable value => value.ToString(format, Numbers.Format),
            _ => arg?.ToString() ?? "",
        };
    }

    // The game doesn't use these three methods.

    public static string CombineAllString(params ReadOnlySpan<string?> strs) => string.Concat(strs);
    public static string CombineAll(params ReadOnlySpan<object?> objs) => string.Concat(objs);

    /// <summary>Appends zeros to the digits of a number.</summary>
    public static string CombineStringNumeric(string strnum, int iaddzero) => strnum.PadRight(strnum.Length + iaddzero, '0');

    const long KB = 1 << 10, MB = 1 << 20, GB = 1 << 30;

    /// <summary>A file size in whole units. Less than 1 KB becomes "0KB".</summary>
    public static string FileSize(long size) => size switch
    {
        < MB => $"{size / KB}KB",
        < GB => $"{size / MB}MB",
        _ => $"{size / GB}GB",
    };

    /// <summary>A file size with one decimal, such as "1.3MB".</summary>
    public static string FileSizeF1(long size)
    {
        float bytes = size;
        return bytes switch
        {
            < KB => Numbers.Text($"{size:#,0}bytes"),
            < MB => Numbers.Text($"{bytes / KB:#,0.0}KB"),
            < GB => Numbers.Text($"{bytes / MB:#,0.0}MB"),
            _ => Numbers.Text($"{bytes / GB:#,0.0}GB"),
        };
    }

    /// <summary>A size such as "1.3MB" as the player's language writes it: with a space, or with other letters.</summary>
    public static string TranslateSize(string size)
    {
        var number = size.TrimEnd([.. "KMGBbytes"]); // all letters that units have
        return LocalizationText.GetText("size_" + size[number.Length..].ToLowerInvariant(), number);
    }

    /// <summary>Length of a name: 1 for an ASCII character, 2 for any other.</summary>
    public static int GetLengthFH(string strtext) => strtext.Sum(letter => char.IsAscii(letter) ? 1 : 2);

    static readonly Global.Days[] Week =
    [
        Global.Days.Monday, Global.Days.Tuesday, Global.Days.Wednesday, Global.Days.Thursday, Global.Days.Friday, Global.Days.Saturday,
        Global.Days.Sunday,
    ];

    public static string GetDays(Global.Days days)
        => string.Join('・', Week.Where(day => days.HasFlag(day)).Select(day => LocalizationText.GetText($"all_{day}".ToLowerInvariant())));

    /// <summary>Name of the version of a picture for the current language. For pictures that contain text.</summary>
    public static string LocalizeImage(string strname) => Global.arStrLangNameSpr[Global.iLanguage] + strname;

    /// <summary>The same, or the plain name if the atlas has no version for the current language.</summary>
    public static string LocalizeImage(Atlas? atlas, string strname)
        => atlas?[LocalizeImage(strname)]?.Name ?? strname;
}
