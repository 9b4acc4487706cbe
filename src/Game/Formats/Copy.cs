using System.Collections.Concurrent;
using System.Reflection;
using Engine;

namespace Game;

/// <summary>Takes values from a record into one of another family, in which the same things have the same names.</summary>
public static class Copy
{
    static readonly ConcurrentDictionary<(Type Source, Type Target), (FieldInfo Source, FieldInfo Target)[]> Known = [];

    /// <summary>
    /// A new record with the values of another; arrays become its own. Each of its fields needs a twin of the same name and type,
    /// except those named in <paramref name="without"/>. So a forgotten field fails the first test of the conversion.
    /// </summary>
    public static T To<T>(object record, params string[] without) where T : new()
    {
        var copy = new T();
        foreach (var (source, target) in Known.GetOrAdd((record.GetType(), typeof(T)), types => Pairs(types.Source, types.Target, without)))
        {
            var value = source.GetValue(record);
            target.SetValue(copy, value is Array row ? row.Clone() : value);
        }
        return copy;
    }

    static (FieldInfo Source, FieldInfo Target)[] Pairs(Type source, Type target, string[] without) =>
    [
        .. from field in Fields.Of(target)
           where !without.Contains(field.Name)
           let twin = source.GetField(field.Name)
           select twin?.FieldType == field.FieldType
               ? (twin, field)
               : throw new InvalidOperationException($"{source.Name} has no {field.FieldType.Name} {field.Name} for {target.Name}"),
    ];
}
