using System.Collections.Concurrent;
using System.Reflection;
using Engine;

namespace Game;

/// <summary>Copies values between records of different families whose fields have the same names.</summary>
public static class RecordMapper
{
    static readonly ConcurrentDictionary<(Type Source, Type Target, string Without), (FieldInfo Source, FieldInfo Target)[]> KnownPairs = [];

    /// <summary>
    /// Creates a record with the values of another; arrays are cloned. Each field needs a field of the same name and type in the source,
    /// except those named in <paramref name="without"/>: a forgotten field throws at the first conversion.
    /// Big numbers may be texts on one side, as in database rows. The text fields of an <see cref="IWireText"/> are skipped.
    /// </summary>
    public static T To<T>(object record, params string[] without) where T : new()
    {
        var copy = new T();
        Fill(copy, from: record, without);
        return copy;
    }

    public static T[] ToArray<T>(IEnumerable<object> records, params string[] without) where T : new()
        => [.. records.Select(record => To<T>(record, without))];

    /// <summary>Like <see cref="To{T}"/>, but into an existing record.</summary>
    public static void Fill(object record, object from, params string[] without)
    {
        var key = (from.GetType(), record.GetType(), string.Join(' ', without));
        foreach (var (source, target) in KnownPairs.GetOrAdd(key, types => PairFields(types.Source, types.Target, without)))
            target.SetValue(record, Convert(source.GetValue(from), target.FieldType));
    }

    /// <summary>
    /// Gives each array the length that the record's constructor gives it, as a reply may contain longer or shorter ones. Arrays that the constructor leaves
    /// empty may have any length.
    /// </summary>
    public static T FitArrays<T>(T record) where T : new()
    {
        var blank = new T();
        foreach (var field in Fields.Of(typeof(T)))
        {
            var fitting = field.GetValue(blank) as Array; // has the right length
            var received = field.GetValue(record) as Array;
            if (fitting == null || received == null || fitting.Length == 0 || fitting.Length == received.Length)
                continue;
            Array.Copy(received, fitting, Math.Min(received.Length, fitting.Length));
            field.SetValue(record, fitting);
        }
        return record;
    }

    static (FieldInfo Source, FieldInfo Target)[] PairFields(Type source, Type target, string[] without)
    {
        List<(FieldInfo, FieldInfo)> pairs = [];
        foreach (var field in Fields.Of(target))
        {
            if (without.Contains(field.Name) || WireText.IsTextField(field, target))
                continue;
            var sourceField = source.GetField(field.Name);
            if (sourceField == null || !IsConvertible(sourceField.FieldType, field.FieldType))
                throw new InvalidOperationException($"{source.Name} has no {field.FieldType.Name} {field.Name} for {target.Name}");
            pairs.Add((sourceField, field));
        }
        return [.. pairs];
    }

    static bool IsConvertible(Type source, Type target)
        => source == target || source == Nullable.GetUnderlyingType(target)
            || (source, target) == (typeof(BigInteger), typeof(string)) || (source, target) == (typeof(string), typeof(BigInteger));

    static object? Convert(object? value, Type target) => value switch
    {
        Array array => array.Clone(),
        BigInteger number when target == typeof(string) => number.ToString(),
        string digits when target == typeof(BigInteger) => ReadNumber(digits),
        _ => value,
    };

    /// <summary>Reads a number from a database row. A damaged one becomes 0, so that the game still starts.</summary>
    static BigInteger ReadNumber(string digits)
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
