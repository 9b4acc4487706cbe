using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Engine;

namespace Game;

/// <summary>
/// A record with big numbers or dates, which JSON contains as texts. Each such value has a text field: "_EndAt" for "EndAt",
/// or a field that names the value in a <see cref="TextOfAttribute"/>. A value without a text field isn't sent.
/// <para>
/// An empty text leaves the value that the record's constructor set. A text that isn't a valid number or date makes the reading of the whole
/// reply fail.
/// </para>
/// </summary>
public interface IWireText : IJsonSteps
{
    void IJsonSteps.BeforeWrite() => WireText.Write(this);
    void IJsonSteps.AfterRead() => WireText.Read(this);
}

/// <summary>Marks the text field of the named value. Not needed when the field's name is "_" and the value's name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextOfAttribute(string value) : Attribute
{
    public string Value => value;
}

/// <summary>Converts the values of an <see cref="IWireText"/> to texts and back. Records with their own read and write steps call it themselves.</summary>
public static class WireText
{
    sealed record Conversion(Func<object, object> Write, Func<object, object> Read);

    static readonly Dictionary<Type, Conversion> Conversions = new()
    {
        [typeof(DateTime)] = new(date => FormatDate((DateTime)date), text => ParseDate((string)text)),
        [typeof(BigInteger)] = new(number => number.ToString()!, text => ParseNumber((string)text)),
        [typeof(BigInteger?)] = new(number => number.ToString()!, text => ParseNumber((string)text)),
        [typeof(BigInteger[])] = new(
            Write: row => Array.ConvertAll((BigInteger[])row, number => number.ToString()),
            Read: texts => Array.ConvertAll((string[])texts, ParseNumber)),
    };

    static readonly ConcurrentDictionary<Type, (FieldInfo Value, FieldInfo Text, Conversion Conversion)[]> KnownPairs = [];

    public static void Write(object record)
    {
        foreach (var (value, text, conversion) in PairsOf(record.GetType()))
        {
            if (value.GetValue(record) is { } set)
                text.SetValue(record, conversion.Write(set));
        }
    }

    public static void Read(object record)
    {
        foreach (var (value, text, conversion) in PairsOf(record.GetType()))
        {
            if (text.GetValue(record) is { } sent and not "")
                value.SetValue(record, conversion.Read(sent));
        }
    }

    public static string FormatDate(DateTime date) => date.ToString(Global.FORMAT_DateTimeParse, CultureInfo.InvariantCulture);

    public static DateTime ParseDate(string text)
    {
        if (text == "0000-00-00 00:00:00") // databases write "never" so
            return default;
        return DateTime.TryParseExact(text, Global.FORMAT_DateTimeParse, CultureInfo.InvariantCulture, default, out var date)
            ? date
            : throw new JsonException($"\"{text}\" is no date like {Global.FORMAT_DateTimeParse}");
    }

    static BigInteger ParseNumber(string text)
    {
        try
        {
            return new(text);
        }
        catch (ArgumentException)
        {
            throw new JsonException($"\"{text}\" is no whole number");
        }
    }

    /// <summary>True when the field holds the text of another value of its record.</summary>
    public static bool IsTextField(FieldInfo field, Type record)
        => record.IsAssignableTo(typeof(IWireText)) && PairsOf(record).Any(pair => pair.Text.Name == field.Name);

    /// <summary>Name of the value whose text the field holds; empty for any other field.</summary>
    static string NameOfValue(FieldInfo field)
    {
        if (field.GetCustomAttribute<TextOfAttribute>() is { } attribute)
            return attribute.Value;
        return field.Name[0] == '_' ? field.Name[1..] : "";
    }

    static (FieldInfo Value, FieldInfo Text, Conversion Conversion)[] PairsOf(Type record) => KnownPairs.GetOrAdd(record, type =>
    [
        .. from text in Fields.Of(type)
           let value = type.GetField(NameOfValue(text))
           where value != null && Conversions.ContainsKey(value.FieldType)
           select (value, text, Conversions[value.FieldType]),
    ]);
}
