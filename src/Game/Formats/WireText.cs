using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Engine;

namespace Game;

/// <summary>
/// A record with numbers of any size or dates, which don't travel. Each has a text field that travels in its place: "_EndAt" for "EndAt",
/// or the one that names it in a <see cref="TextOfAttribute"/>. A value without such a field stays behind.
/// <para>
/// An empty text leaves the value that the record's constructor set: the constructor decides whether nothing said means 0, a price or no value.
/// A text that is no number or date ends the reading of the whole reply.
/// </para>
/// </summary>
public interface IWireText : IJsonSteps
{
    void IJsonSteps.BeforeWrite() => WireText.Write(this);
    void IJsonSteps.AfterRead() => WireText.Read(this);
}

/// <summary>The text travels in place of the named value; a text named like its value behind a "_" needs no such mark.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextOfAttribute(string value) : Attribute
{
    public string Value => value;
}

/// <summary>The texts of an <see cref="IWireText"/>; a record calls them itself where its own steps do more.</summary>
public static class WireText
{
    sealed record Kind(Func<object, object> Write, Func<object, object> Read);

    static readonly Dictionary<Type, Kind> Kinds = new()
    {
        [typeof(DateTime)] = new(date => Of((DateTime)date), text => Date((string)text)),
        [typeof(BigInteger)] = new(number => number.ToString()!, text => Number((string)text)),
        [typeof(BigInteger?)] = new(number => number.ToString()!, text => Number((string)text)),
        [typeof(BigInteger[])] = new(row => Array.ConvertAll((BigInteger[])row, number => number.ToString()), texts => Array.ConvertAll((string[])texts, Number)),
    };

    static readonly ConcurrentDictionary<Type, (FieldInfo Value, FieldInfo Text, Kind Kind)[]> Known = [];

    public static void Write(object record)
    {
        foreach (var (value, text, kind) in PairsOf(record.GetType()))
        {
            if (value.GetValue(record) is { } set)
                text.SetValue(record, kind.Write(set));
        }
    }

    public static void Read(object record)
    {
        foreach (var (value, text, kind) in PairsOf(record.GetType()))
        {
            if (text.GetValue(record) is { } told and not "")
                value.SetValue(record, kind.Read(told));
        }
    }

    public static string Of(DateTime date) => date.ToString(Global.FORMAT_DateTimeParse, CultureInfo.InvariantCulture);

    public static DateTime Date(string text)
        => text == "0000-00-00 00:00:00" ? default // a database's way to say "never"
            : DateTime.TryParseExact(text, Global.FORMAT_DateTimeParse, CultureInfo.InvariantCulture, default, out var date) ? date
            : throw new JsonException($"\"{text}\" is no date like {Global.FORMAT_DateTimeParse}");

    static BigInteger Number(string text)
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

    /// <summary>The field travels in place of a value of its record.</summary>
    public static bool IsText(FieldInfo field, Type record)
        => record.IsAssignableTo(typeof(IWireText)) && PairsOf(record).Any(pair => pair.Text.Name == field.Name);

    static (FieldInfo Value, FieldInfo Text, Kind Kind)[] PairsOf(Type record) => Known.GetOrAdd(record, type =>
    [
        .. from text in Fields.Of(type)
           let name = text.GetCustomAttribute<TextOfAttribute>()?.Value ?? (text.Name[0] == '_' ? text.Name[1..] : "")
           let value = type.GetField(name)
           where value != null && Kinds.ContainsKey(value.FieldType)
           select (value, text, Kinds[value.FieldType]),
    ]);
}
