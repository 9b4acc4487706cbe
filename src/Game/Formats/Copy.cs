using System.Collections.Concurrent;
using System.Reflection;
using Engine;

namespace Game;

/// <summary>Takes values from a record into one of another family, in which the same things have the same names.</summary>
public static class Copy
{
    static readonly ConcurrentDictionary<(Type Source, Type Target, string Without), (FieldInfo Source, FieldInfo Target)[]> Known = [];

    /// <summary>
    /// A new record with the values of another; arrays become its own. Each of its fields needs a twin of the same name and type,
    /// except those named in <paramref name="without"/>. So a forgotten field fails the first test of the conversion.
    /// Database rows hold big numbers as texts, and the texts of an <see cref="IWireText"/> are made when it travels.
    /// </summary>
    public static T To<T>(object record, params string[] without) where T : new()
    {
        var copy = new T();
        Into(copy, record, without);
        return copy;
    }

    /// <summary>A new record for each, in the same order.</summary>
    public static T[] All<T>(IEnumerable<object> records, params string[] without) where T : new()
        => [.. records.Select(record => To<T>(record, without))];

    /// <summary>The same into a record that is just being made.</summary>
    public static void Into(object copy, object record, params string[] without)
    {
        foreach (var (source, target) in Known.GetOrAdd((record.GetType(), copy.GetType(), string.Join(' ', without)), types => Pairs(types.Source, types.Target, without)))
            target.SetValue(copy, Carry(source.GetValue(record), target.FieldType));
    }

    /// <summary>Gives arrays the length that the record's constructor gives them: a reply can bring any other.</summary>
    public static T Fit<T>(T record) where T : new()
    {
        var made = new T();
        foreach (var field in Fields.Of(typeof(T)))
        {
            if (field.GetValue(made) is not Array { Length: > 0 } row || field.GetValue(record) is not Array given || given.Length == row.Length)
                continue;
            Array.Copy(given, row, Math.Min(given.Length, row.Length));
            field.SetValue(record, row);
        }
        return record;
    }

    static (FieldInfo Source, FieldInfo Target)[] Pairs(Type source, Type target, string[] without) =>
    [
        .. from field in Fields.Of(target)
           where !without.Contains(field.Name) && !WireText.IsText(field, target)
           let twin = source.GetField(field.Name)
           select twin != null && Fits(twin.FieldType, field.FieldType)
               ? (twin, field)
               : throw new InvalidOperationException($"{source.Name} has no {field.FieldType.Name} {field.Name} for {target.Name}"),
    ];

    static bool Fits(Type source, Type target)
        => source == target || source == Nullable.GetUnderlyingType(target)
            || (source, target) == (typeof(BigInteger), typeof(string)) || (source, target) == (typeof(string), typeof(BigInteger));

    static object? Carry(object? value, Type target) => value switch
    {
        Array row => row.Clone(),
        BigInteger number when target == typeof(string) => number.ToString(),
        string digits when target == typeof(BigInteger) => Stored(digits),
        _ => value,
    };

    /// <summary>A damaged row costs one total, not the game.</summary>
    static BigInteger Stored(string digits)
    {
        try
        {
            return new(digits);
        }
        catch (ArgumentException)
        {
            Log.Warning($"The database holds \"{digits}\" in place of a number");
            return 0;
        }
    }
}
